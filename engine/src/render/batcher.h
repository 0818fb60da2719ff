// Sorts the primitives of a frame into few draw calls. A primitive may join an earlier batch of its material
// if it overlaps nothing that is drawn after that batch, so the picture stays the same.
#pragma once

#include <array>
#include <span>
#include <vector>

#include "engine/src/render/drawlist.h"

namespace engine {

class Batcher {
public:
    void sort(const DrawList& list, const Box& screen);

    std::span<const graphics::Batch> batches() const { return sorted; }
    std::span<const graphics::Vertex> vertices() const { return {room.data(), size_t(quads) * 4}; }

private:
    uint32_t batchFor(const Primitive& primitive);
    void copyVertices(const DrawList& list);

    // Overlap is judged on a grid over the screen. Each cell holds the last batch that draws in it.
    static constexpr int columns = 64, rows = 36;
    std::array<std::array<uint32_t, columns>, rows> cells{};
    Point cellsPerPixel;

    std::vector<graphics::Batch> sorted;
    std::vector<uint32_t> chosen;        // the batch of each primitive
    std::vector<graphics::Vertex> room;  // more than are used
    uint32_t quads = 0;
};

}  // namespace engine
