/*
 * Reduces a picture's alpha to two grids of bits, one for fully opaque blocks and one for fully
 * transparent ones, and finds large rectangles in them. The constructor reads each pixel once,
 * sets both grids and takes the visible box from the transparent one. The costlier search for
 * rectangles waits in `boxesOf`, which uses a grid up and keeps the boxes. Block numbers become
 * pixels only in `toPixels`.
 */
#include "engine/src/render/alphamap.h"

#include <bit>

namespace engine {

namespace {

constexpr int mostBlocks = 64;  // each way
constexpr size_t mostBoxes = 12;
constexpr float smallestBox = 0.01f;  // of the picture
constexpr uint8_t faintAlpha = 12;    // an edge of so little alpha shows no steps

int dividedUp(int number, int by) {
    return (number + by - 1) / by;
}

uint64_t bitsBetween(int first, int end) {
    // Shifting 64 bits by 64 is undefined, so a full row is a case of its own. Otherwise 2 to 5
    // gives binary 11100: `end` itself is left out.
    return (end - first == 64 ? ~uint64_t(0) : (uint64_t(1) << (end - first)) - 1) << first;
}

bool isRimFaint(int width, int height, const uint8_t* rgba) {
    const auto isFaint = [&](int x, int y) { return rgba[(size_t(y) * width + x) * 4 + 3] <= faintAlpha; };
    for (int x = 0; x < width; ++x)
        if (!isFaint(x, 0) || !isFaint(x, height - 1)) return false;
    for (int y = 0; y < height; ++y)
        if (!isFaint(0, y) || !isFaint(width - 1, y)) return false;
    return true;
}

// The largest rectangle of set bits.
Box largestBox(const std::vector<uint64_t>& rows) {
    Box largest;
    for (size_t first = 0; first < rows.size(); ++first) {
        uint64_t common = rows[first];
        for (size_t end = first + 1; common; ++end) {
            // `common` holds the columns set in each row from `first` up to `end`. While the next
            // row takes none away, every run can still grow, so nothing is measured yet. Past the
            // last row `next` is 0, which measures what is left and ends the loop.
            const uint64_t next = end < rows.size() ? common & rows[end] : 0;
            for (uint64_t rest = next == common ? 0 : common; rest;) {
                const int left = std::countr_zero(rest), right = left + std::countr_one(rest >> left);
                const Box box{float(left), float(first), float(right), float(end)};
                if (box.area() > largest.area()) largest = box;
                rest &= ~bitsBetween(left, right);
            }
            common = next;
        }
    }
    return largest;
}

}  // namespace

// Both sizes must be at least 1, as the block sizes are divisors. A width of 1000 gives blocks of
// 16 pixels and 63 columns, the last one only partly filled.
AlphaMap::AlphaMap(int width, int height, const uint8_t* rgba)
    : blockWidth(dividedUp(width, mostBlocks)),
      blockHeight(dividedUp(height, mostBlocks)),
      columns(dividedUp(width, blockWidth)),
      rows(dividedUp(height, blockHeight)),
      isRimTransparent(isRimFaint(width, height, rgba)) {
    opaqueBlocks.rows.assign(size_t(rows), bitsBetween(0, columns));
    transparentBlocks.rows = opaqueBlocks.rows;
    for (int y = 0; y < height; ++y) {
        const uint8_t* alpha = rgba + size_t(y) * width * 4 + 3;
        uint64_t notOpaque = 0, notTransparent = 0;
        for (int column = 0, x = 0; column < columns; ++column) {
            uint8_t all = 255, any = 0;
            for (const int end = std::min(x + blockWidth, width); x < end; ++x) {
                // The bytes joined by AND stay 255 only if all are 255; joined by OR they stay 0
                // only if all are 0.
                all &= alpha[x * 4];
                any |= alpha[x * 4];
            }
            notOpaque |= uint64_t(all != 255) << column;
            notTransparent |= uint64_t(any != 0) << column;
        }
        opaqueBlocks.rows[size_t(y / blockHeight)] &= ~notOpaque;
        transparentBlocks.rows[size_t(y / blockHeight)] &= ~notTransparent;
    }

    Box shown = Box::nothing();
    for (int row = 0; row < rows; ++row) {
        // The inversion also sets the bits beyond the last column, so they are masked off again.
        const uint64_t bits = ~transparentBlocks.rows[size_t(row)] & bitsBetween(0, columns);
        if (!bits) continue;
        shown.include({float(std::countr_zero(bits)), float(row), float(std::bit_width(bits)), row + 1.0f});
    }
    visibleBox = shown.isEmpty() ? Box::nothing() : toPixels(shown);
}

const std::vector<Box>& AlphaMap::boxesOf(Blocks& blocks) const {
    if (blocks.rows.empty()) return blocks.boxes;
    while (blocks.boxes.size() < mostBoxes) {
        const Box box = largestBox(blocks.rows);
        // Of 64 x 64 blocks, a box must cover at least 41. An empty box ends the search too, when
        // no bits are left.
        if (box.area() < smallestBox * float(columns * rows)) break;
        blocks.boxes.push_back(toPixels(box));
        for (int row = int(box.bottom); row < int(box.top); ++row)
            blocks.rows[size_t(row)] &= ~bitsBetween(int(box.left), int(box.right));
    }
    // Empty rows mark the search as done, so the next call returns the same boxes at once.
    blocks.rows = std::vector<uint64_t>();
    return blocks.boxes;
}

Box AlphaMap::toPixels(const Box& blocks) const {
    const auto side = [](float block, int count, int size) {
        return block == 0 ? -Box::far : block == float(count) ? Box::far : block * float(size);
    };
    return {side(blocks.left, columns, blockWidth), side(blocks.bottom, rows, blockHeight),
            side(blocks.right, columns, blockWidth), side(blocks.top, rows, blockHeight)};
}

}  // namespace engine
