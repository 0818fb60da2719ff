#include "engine/src/render/occlusion.h"

#include <algorithm>
#include <cmath>
#include <ranges>

namespace engine {

namespace {

constexpr size_t mostCovers = 48, mostParts = 64;
constexpr float smallestCover = 48 * 48;
constexpr float smallestUnblended = 256 * 256;  // worth a draw call of its own

// What a cut costs, in square pixels: GPUs shade blocks of pixels, and those on an edge once for each side.
constexpr float costOfPart = 600, costOfEdge = 4;

// A pixel is drawn if its centre is inside. The GPU rounds corners a little, so a centre that lies on a side
// may count or not.
constexpr float doubt = 0.07f;

Box pixelsTouched(const Box& box) {
    const Box wide = box.grown(0.5f + doubt, 0.5f + doubt);
    return {std::ceil(wide.left), std::ceil(wide.bottom), std::floor(wide.right), std::floor(wide.top)};
}

Box pixelsFilled(const Box& box) {
    return pixelsTouched(box.grown(-2 * doubt, -2 * doubt));
}

}  // namespace

void Occlusion::apply(DrawList& list) {
    covers.clear();
    for (Primitive& primitive : std::views::reverse(list.primitives)) {
        const graphics::Stencil& stencil = primitive.material.stencil;
        if (stencil.mark) continue;
        if (primitive.tile < 0) {
            if (isCovered(primitive.bounds)) primitive.count = 0;
            continue;
        }
        const Tile& tile = list.tiles[size_t(primitive.tile)];
        trim(primitive, tile, list);
        if (primitive.count == 0 || tile.color.a != 255 || stencil.test) continue;
        const bool isOpaque = addCovers(tile);
        primitive.material.isBlended = !isOpaque || primitive.bounds.area() < smallestUnblended;
    }
}

bool Occlusion::isCovered(const Box& bounds) {
    const auto first = std::ranges::find_if(covers, [&](const Box& cover) { return cover.overlaps(bounds); });
    if (first == covers.end()) return false;
    parts.assign(1, pixelsTouched(bounds));
    for (auto cover = first; cover != covers.end() && !parts.empty(); ++cover) subtract(*cover);
    return parts.empty();
}

void Occlusion::trim(Primitive& primitive, const Tile& tile, DrawList& list) {
    parts.assign(1, pixelsTouched(tile.box));
    for (const Box& cover : covers) subtract(cover);
    if (tile.picture && !parts.empty())
        for (const Box& hole : tile.picture->alpha().transparent())
            subtract(pixelsFilled(tile.onScreen(hole)));

    primitive.first = list.quadCount();
    primitive.bounds = Box::nothing();
    for (const Box& part : parts) {
        const Box shown = part.within(tile.box);
        if (shown.isEmpty()) continue;
        tile.part(shown).write(list.addQuads(1));
        primitive.bounds.include(shown);
    }
    primitive.count = list.quadCount() - primitive.first;
}

// Each part falls into at most four around the hole, where that saves more than it costs.
void Occlusion::subtract(const Box& hole) {
    if (std::ranges::none_of(parts, [&](const Box& part) { return part.overlaps(hole); })) return;
    rest.clear();
    for (const Box& part : parts) {
        const Box cut = part.within(hole);
        if (cut.isEmpty()) {
            rest.push_back(part);
            continue;
        }
        const Box around[] = {{part.left, part.bottom, part.right, cut.bottom},
                              {part.left, cut.top, part.right, part.top},
                              {part.left, cut.bottom, cut.left, cut.top},
                              {cut.right, cut.bottom, part.right, cut.top}};
        int count = 0;
        float cost = -costOfPart - costOfEdge * (part.width() + part.height());
        for (const Box& side : around) {
            if (side.isEmpty()) continue;
            ++count;
            cost += costOfPart + costOfEdge * (side.width() + side.height());
        }
        if (count > 1 && (cost > cut.area() || parts.size() >= mostParts))
            rest.push_back(part);
        else
            std::ranges::remove_copy_if(around, std::back_inserter(rest), &Box::isEmpty);
    }
    parts.swap(rest);
}

// True if the tile is opaque all over.
bool Occlusion::addCovers(const Tile& tile) {
    if (!tile.picture) {
        addCover(tile.box);
        return true;
    }
    for (const Box& opaque : tile.picture->alpha().opaque()) {
        const Box cover = tile.onScreen(opaque);
        addCover(cover);
        if (cover.contains(tile.box)) return true;
    }
    return false;
}

void Occlusion::addCover(const Box& box) {
    const Box cover = pixelsFilled(box);
    if (cover.area() < smallestCover) return;
    covers.insert(std::ranges::upper_bound(covers, cover.area(), std::greater(), &Box::area), cover);
    if (covers.size() > mostCovers) covers.pop_back();
}

}  // namespace engine
