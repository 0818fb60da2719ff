// What a frame shows, in drawing order, before anything is left out or sorted.
#pragma once

#include <vector>

#include "engine/src/render/box.h"
#include "engine/src/render/graphics.h"

namespace engine {

// A part of a picture that is stretched over a box on the screen, or a box of plain colour.
struct Tile {
    Box box;                        // in pixels
    Point low, high;                // the picture's pixels at the box's lower left and upper right corner
    GpuTexture* picture = nullptr;  // itself, not the page that holds it
    ColorA color;

    // Where a box of the picture's alpha map is sure to hold on the screen. Near its sides the GPU mixes in
    // the pixels around it, so these are left out.
    Box onScreen(const Box& ofPicture) const;
    Tile part(const Box& part) const;
    void write(graphics::Vertex* quad) const;
};

// Quads of one material that stay together: a tile, a turned picture, the letters of a text.
struct Primitive {
    graphics::Material material;
    Box bounds;
    uint32_t first = 0, count = 0;  // quads
    int tile = -1;                  // if it is a large one: its number in `tiles`
    bool isShrunk = false;
};

struct DrawList {
    std::vector<Primitive> primitives;
    std::vector<Tile> tiles;

    uint32_t quadCount() const { return used; }
    const graphics::Vertex* quad(uint32_t number) const { return &vertices[size_t(number) * 4]; }
    // Room for the vertices of so many more; it holds until the next call.
    graphics::Vertex* addQuads(uint32_t count) {
        used += count;
        if (size_t(used) * 4 > vertices.size()) vertices.resize(size_t(used) * 8);
        return &vertices[size_t(used - count) * 4];
    }
    void removeQuads(uint32_t count) { used -= count; }

    void clear() {
        primitives.clear();
        tiles.clear();
        used = 0;
    }

private:
    std::vector<graphics::Vertex> vertices;  // more than are used, so that none is set twice
    uint32_t used = 0;
};

}  // namespace engine
