// The GPU: textures, the surfaces that are drawn on, and the one call that draws a frame.
// Everything works without a GPU too, and then nothing is shown. For the engine's own files.
#pragma once

#include <array>
#include <cstdint>
#include <memory>
#include <span>
#include <vector>

#include "engine/src/render/atlas.h"

namespace engine {

// All textures are of this class. Pixels wait in memory until the first drawing; small pictures go to a
// shared page then.
class GpuTexture final : public Texture {
public:
    // A shared page, or a picture that is drawn on.
    GpuTexture(int width, int height) : columns(width), rows(height) {}
    GpuTexture(int width, int height, std::vector<uint8_t> rgba);
    ~GpuTexture() override;

    int width() const override { return columns; }
    int height() const override { return rows; }
    void setSmooth(bool smooth) override;

    // Copies RGBA pixels to a place, upper left corner first.
    void put(int x, int y, int width, int height, std::vector<uint8_t> rgba);

    // The texture that holds the pixels, and how this one's pixels lie in it, from 0 to 1.
    struct Spot {
        GpuTexture* gpuTexture;
        float left, top, perColumn, perRow;
    };
    const Spot& spot() {
        if (!place.gpuTexture) settle();
        return place;
    }
    // For the GPU's own calls; sends what still waits.
    unsigned handle();

private:
    struct Pixels {
        int x, y, width, height;
        std::vector<uint8_t> rgba;
    };
    void settle();

    int columns, rows;
    bool isSmooth = true, isSmoothStale = true, isPicture = false, hasCopies = false;
    unsigned id = 0;
    std::vector<Pixels> waiting;
    Spot place{};
    AtlasSpot onPage;
};

namespace graphics {

struct Vertex {
    float x, y, distance;  // on the screen; how far behind its plane, 1 = in it
    uint16_t u, v;         // 0 to 65535 over the texture
    uint16_t maskU, maskV;
    ColorA color;                            // multiplied by its alpha
    uint8_t texture, mask, threshold, none;  // numbers in the call's list; `plain` for none
};
constexpr int textureLimit = 8;
constexpr uint8_t plain = 8;
constexpr uint32_t quadLimit = 16384;

// A run of quads that go to the GPU at once.
struct Call {
    uint32_t first = 0, count = 0;
    std::array<GpuTexture*, textureLimit> textures{};
    uint8_t textureCount = 0;
    bool hasMask = false;
    // Stencil buffer: draws where the bits of `test` are as in `wanted`. With `mark` it only sets or clears
    // that bit, where the picture's alpha reaches `floor`.
    uint8_t test = 0, wanted = 0, mark = 0;
    bool isClearing = false;
    float floor = 0;
};

// Something to draw on that isn't the window.
class Canvas {
public:
    Canvas(int width, int height);
    ~Canvas();
    bool isReady() const { return frame != 0; }
    const Ref<GpuTexture>& texture() const { return picture; }
    void bind();
    void finish();  // brings what was drawn into the texture
    Ref<Image> read();

private:
    Ref<GpuTexture> picture;
    unsigned frame = 0, smoothFrame = 0, buffers[2]{};
};

// From when the window has made its context to the end of the process.
bool isReady();
void open();
bool canShrink();  // makes smaller copies of textures of any size

// Draws on a canvas, or without one in the window. `area` is what it shows, in points.
void draw(std::span<const Vertex> vertices, std::span<const Call> calls, Size area, Canvas* canvas,
          bool isOpaque);

}  // namespace graphics

}  // namespace engine
