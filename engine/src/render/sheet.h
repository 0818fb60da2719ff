// Reads sheets, atlases included: a picture beside them, and names for its parts. Their file is described in
// picture.h.
#pragma once

#include <string>
#include <string_view>
#include <unordered_map>

#include "engine/picture.h"

namespace engine {

struct Sheet {
    std::string picture;
    Ref<Texture> texture;  // null if the sheet or its picture is missing or broken
    std::unordered_map<std::string, Rect> frames;
};
Sheet readSheet(std::string_view file);

// Whether the area, in pixels, holds something and lies inside the picture.
bool hasArea(const Texture* texture, Rect area);

// The path of a file that another one names as lying beside it.
std::string beside(std::string_view file, std::string_view name);

}  // namespace engine
