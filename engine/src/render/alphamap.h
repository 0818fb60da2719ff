// Where a picture is opaque and where it is transparent, found from its pixels. Boxes are in the picture's
// pixels, with `bottom` as the first row. A box that reaches the picture's edge goes on without end, as the
// GPU repeats the edge.
#pragma once

#include <cstdint>
#include <vector>

#include "engine/src/render/box.h"

namespace engine {

class AlphaMap {
public:
    AlphaMap() = default;  // nothing is known: any pixel may have any alpha
    AlphaMap(int width, int height, const uint8_t* rgba);

    const Box& visible() const { return visibleBox; }  // all pixels outside are transparent
    bool hasTransparentRim() const { return isRimTransparent; }

    // A few large boxes, the largest first. They are worked out when they are first asked for.
    const std::vector<Box>& opaque() { return boxesOf(opaqueBlocks); }
    const std::vector<Box>& transparent() { return boxesOf(transparentBlocks); }

private:
    // The picture is divided into at most 64 x 64 blocks.
    struct Blocks {
        std::vector<uint64_t> rows;  // a bit for each block that isn't in a box yet
        std::vector<Box> boxes;
    };
    const std::vector<Box>& boxesOf(Blocks& blocks) const;
    Box toPixels(const Box& blocks) const;

    int blockWidth = 1, blockHeight = 1, columns = 0, rows = 0;
    Blocks opaqueBlocks, transparentBlocks;
    Box visibleBox = Box::everything();
    bool isRimTransparent = false;
};

}  // namespace engine
