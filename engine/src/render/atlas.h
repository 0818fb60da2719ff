// Small pictures and letters share a few large pages, so that hundreds of them are drawn in one call.
#pragma once

#include <cstdint>

#include "engine/picture.h"

namespace engine {

struct AtlasSpot {
    Ref<Texture> texture;  // the page; null if it is too large for one
    Rect area;             // in pixels, from the upper left
};

// Copies the pixels, RGBA from the upper left, to a free place. They stay until they are removed, or for the
// whole run. Works without any screen too.
AtlasSpot addToAtlas(int width, int height, const uint8_t* rgba);
void removeFromAtlas(const AtlasSpot& spot);

}  // namespace engine
