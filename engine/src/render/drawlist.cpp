/*
 * Converts between a tile's box on the screen and the part of the picture stretched over it. The
 * same step, picture pixels for each screen pixel, serves `onScreen` in one direction and `part`
 * in the other.
 */
#include "engine/src/render/drawlist.h"

#include <cmath>

namespace engine {

Box Tile::onScreen(const Box& ofPicture) const {
    const Point step{(high.x - low.x) / box.width(), (high.y - low.y) / box.height()};
    const float reach = picture->reach(std::max(std::abs(step.x), std::abs(step.y)));
    const Box sure = ofPicture.grown(-reach, -reach);
    // The empty box says that nothing is sure; a step of 0 couldn't be divided by either.
    if (sure.isEmpty() || step.x == 0 || step.y == 0) return {};

    // A mirrored tile has a negative step, which swaps the corners; `include` puts them in order
    // again.
    Box shown = Box::nothing();
    shown.include(box.left + (sure.left - low.x) / step.x, box.bottom + (sure.bottom - low.y) / step.y);
    shown.include(box.left + (sure.right - low.x) / step.x, box.bottom + (sure.top - low.y) / step.y);
    return shown.within(box);
}

Tile Tile::part(const Box& part) const {
    const Point step{(high.x - low.x) / box.width(), (high.y - low.y) / box.height()};
    // With 200 picture pixels over a box of 100, a part that starts 25 further right starts 50
    // further in the picture.
    return {part, low + Point{(part.left - box.left) * step.x, (part.bottom - box.bottom) * step.y},
            high + Point{(part.right - box.right) * step.x, (part.top - box.top) * step.y}, picture, color};
}

void Tile::write(graphics::Vertex* quad) const {
    const GpuTexture::Placement on = picture ? picture->placement() : GpuTexture::Placement{};
    const Point from = on.toHolder(low), to = on.toHolder(high);
    quad[0] = {box.left, box.bottom, 1, from.x, from.y, color};
    quad[1] = {box.right, box.bottom, 1, to.x, from.y, color};
    quad[2] = {box.right, box.top, 1, to.x, to.y, color};
    quad[3] = {box.left, box.top, 1, from.x, to.y, color};
}

}  // namespace engine
