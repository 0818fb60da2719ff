/*
 * Gives each primitive a batch first and copies the vertices afterwards, when the size of every
 * batch is known. `batchFor` adds up the counts, and `copyVertices` turns them into places in one
 * array. Primitives keep their order within a batch, so those that overlap there are still drawn
 * in turn.
 */
#include "engine/src/render/batcher.h"

#include <algorithm>
#include <utility>

namespace engine {

void Batcher::sort(const DrawList& list, const Box& screen) {
    cells = {};
    cellsPerPixel = {columns / screen.width(), rows / screen.height()};
    sorted.clear();
    chosen.clear();
    for (const Primitive& primitive : list.primitives) {
        const bool isHidden = primitive.count == 0 && !primitive.material.stencil.isClearing;
        // Hidden ones get an entry too, as `chosen` must run parallel to the primitives.
        chosen.push_back(isHidden ? 0 : batchFor(primitive));
    }
    copyVertices(list);
}

uint32_t Batcher::batchFor(const Primitive& primitive) {
    const auto cell = [](float place, int count) { return std::clamp(int(place), 0, count - 1); };
    const Box& bounds = primitive.bounds;
    const int left = cell(bounds.left * cellsPerPixel.x, columns),
              right = cell(bounds.right * cellsPerPixel.x, columns);
    const int bottom = cell(bounds.bottom * cellsPerPixel.y, rows),
              top = cell(bounds.top * cellsPerPixel.y, rows);

    // Batches after the highest number in these cells draw nothing here, so any of them may be
    // joined. With 1 and 3 in the cells, the search for the material starts at 3.
    uint32_t number = 0;
    for (int row = bottom; row <= top; ++row)
        for (int column = left; column <= right; ++column) number = std::max(number, cells[row][column]);
    while (number < sorted.size() && sorted[number].material != primitive.material) ++number;
    if (number == sorted.size()) sorted.push_back({primitive.material});
    for (int row = bottom; row <= top; ++row)
        for (int column = left; column <= right; ++column) cells[row][column] = number;

    sorted[number].count += primitive.count;
    sorted[number].isShrunk |= primitive.isShrunk;
    return number;
}

void Batcher::copyVertices(const DrawList& list) {
    quads = 0;
    for (graphics::Batch& batch : sorted) {
        batch.first = quads;
        // The count starts again from 0, to serve as the write position below.
        quads += std::exchange(batch.count, 0);
    }
    if (size_t(quads) * 4 > room.size()) room.resize(size_t(quads) * 8);
    for (size_t i = 0; i < chosen.size(); ++i) {
        const Primitive& primitive = list.primitives[i];
        if (primitive.count == 0) continue;
        graphics::Batch& batch = sorted[chosen[i]];
        std::copy_n(list.quad(primitive.first), primitive.count * 4, &room[(batch.first + batch.count) * 4]);
        batch.count += primitive.count;
    }
}

}  // namespace engine
