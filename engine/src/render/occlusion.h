// Takes out of a frame what nobody would see: what opaque tiles cover, and the transparent parts of tiles.
#pragma once

#include <vector>

#include "engine/src/render/drawlist.h"

namespace engine {

class Occlusion {
public:
    // Smaller tiles, in square pixels, cost less than it takes to look at them.
    static constexpr float smallestTile = 64 * 64;

    // Primitives keep their order; a hidden one is left with no quads. Large tiles that are opaque all over
    // lose their blending.
    void apply(DrawList& list);

private:
    bool isCovered(const Box& bounds);
    void trim(Primitive& primitive, const Tile& tile, DrawList& list);
    void subtract(const Box& hole);
    bool addCovers(const Tile& tile);
    void addCover(const Box& box);

    // Both in whole pixels.
    std::vector<Box> covers;       // opaque, above what is looked at; the largest first
    std::vector<Box> parts, rest;  // that still show of what is looked at
};

}  // namespace engine
