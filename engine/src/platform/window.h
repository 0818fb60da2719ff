// The system's window, or the hidden surface that stands for it. For the engine's own files.
#pragma once

#include <string_view>

#include "engine/geometry.h"

namespace engine::window {

bool open();   // as host::options() say
void close();  // hides it; textures live in it, and a later run takes it again
void setTitle(std::string_view title);

Size pixels();   // of the picture
Point margin();  // left of it and below
void setPixels(Size size);

void readEvents();  // hands them to the host's functions
void show();        // what was drawn

}  // namespace engine::window
