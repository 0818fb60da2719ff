// The GPU: the surfaces that are drawn on, and the one function that draws a frame.
// Everything works without a GPU too, and then nothing is shown. For the engine's own files.
#pragma once

#include <array>
#include <cstdint>
#include <span>

#include "engine/src/render/texture.h"

namespace engine::graphics {

constexpr int mostMasks = 2;           // one inside the other
constexpr uint32_t mostQuads = 16384;  // in one draw call

struct Vertex {
    float x, y, distance;             // in pixels, y up; how far behind the screen's plane, 1 = in it
    float u, v;                       // 0 to 1 over the texture
    ColorA color;                     // multiplied by its alpha
    uint16_t maskAt[mostMasks][2]{};  // 0 to 65535 over the masks' textures
};

// A picture whose alpha multiplies what is drawn. Alpha below the threshold counts as 0.
struct Mask {
    GpuTexture* texture = nullptr;
    uint8_t threshold = 0;
    bool isInverted = false;
    friend bool operator==(const Mask&, const Mask&) = default;
};

// The stencil buffer: draws where the bits of `test` are as in `wanted`. With `mark` it shows nothing, and
// sets that bit where alpha reaches `threshold`, or clears it everywhere.
struct Stencil {
    uint8_t test = 0, wanted = 0, mark = 0, threshold = 0;
    bool isClearing = false;
    friend bool operator==(const Stencil&, const Stencil&) = default;
};

// What the quads of one draw call have in common.
struct Material {
    GpuTexture* texture = nullptr;        // none: plain colour
    std::array<Mask, mostMasks> masks{};  // those with a texture first
    Stencil stencil{};
    bool isBlended = true;
    friend bool operator==(const Material&, const Material&) = default;
};

struct Batch {
    Material material;
    bool isShrunk = false;          // some quads need the texture's mipmaps
    uint32_t first = 0, count = 0;  // quads
};

// Something to draw on that isn't the window.
class Canvas {
public:
    Canvas(int width, int height);
    ~Canvas();
    bool isReady() const { return frame != 0; }
    const Ref<GpuTexture>& texture() const { return picture; }
    void bind();
    Ref<Image> read();

private:
    Ref<GpuTexture> picture;
    unsigned frame = 0, stencil = 0;
};

// From when the window has made its context to the end of the process.
bool isReady();
void open();
bool hasMipmaps();  // for textures of any size

// Draws on a canvas, or without one in the window.
void draw(std::span<const Vertex> vertices, std::span<const Batch> batches, Canvas* canvas, bool isOpaque);
void upload(std::span<const Batch> batches);  // only their textures; `draw` does it by itself
void finish();                                // waits until the GPU has drawn it all

}  // namespace engine::graphics
