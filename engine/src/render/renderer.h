// Turns what nodes draw into few and cheap calls to the GPU. A node's `draw` speaks in its own space: the
// tree has set where it stands and what colour reaches it.
//
// A frame is collected in a `DrawList`, cut by the `Clipper` on the way. Then `Occlusion` takes out what
// nobody would see, and the `Batcher` sorts the rest into draw calls. Nodes need do nothing for any of it.
#pragma once

#include <array>
#include <optional>
#include <span>

#include "engine/src/render/batcher.h"
#include "engine/src/render/clipper.h"
#include "engine/src/render/occlusion.h"
#include "engine/transform.h"

namespace engine {

// Of two parts of 255.
inline uint8_t product(unsigned a, unsigned b) {
    const unsigned sum = a * b + 128;
    return uint8_t((sum + (sum >> 8)) >> 8);
}
inline Color product(Color a, Color b) {
    return {product(a.r, b.r), product(a.g, b.g), product(a.b, b.b)};
}

// A seam is a side at which another part of the same thing goes on. It isn't smoothed when it is slanted, as
// that would show as a line.
struct Seams {
    bool left = false, bottom = false, right = false, top = false;
};

class Renderer {
public:
    struct Vertex {
        Point place;          // in the node's space
        float u, v;           // in the texture, 0 to 1 from the upper left
        ColorA color;         // multiplied by the tint
        bool isSeam = false;  // the side from here to the next vertex
    };

    // Set by the tree before each node's `draw`.
    void setTransform(const Transform& world) { transform = world; }
    void setTint(ColorA color);
    const Transform& currentTransform() const { return transform; }
    ColorA currentTint() const { return tint; }

    // Without a texture: plain colour.
    void picture(const Frame& frame, Rect place, bool flipX = false, bool flipY = false, Seams seams = {});
    void rectangle(Rect place, ColorA color);
    void quads(Texture* texture, std::span<const Vertex> vertices);    // four vertices each, in a ring
    void polygon(Texture* texture, std::span<const Vertex> vertices);  // a convex one
    void setGlow(bool glow);                                           // adds light in place of covering

    // A rectangle in the current node's space.
    void pushClip(Rect place);
    void pushClip(Node* stencil, float threshold, bool inverted);
    void popClip() { clipper.pop(); }

    // One frame, and then to the GPU: on a canvas, or without one in the window.
    void begin(Size pixels, float pixelsPerPoint = 1);
    void end();
    void show(graphics::Canvas* canvas, bool isOpaque);

    struct Numbers {
        int drawCalls = 0, quads = 0;
    };
    const Numbers& numbers() const { return counted; }
    // Of the last frame.
    std::span<const graphics::Batch> batches() const { return batcher.batches(); }
    float areaOf(const graphics::Batch& batch) const;  // in square pixels

private:
    ColorA shade(ColorA color);
    static std::array<Vertex, 4> cornersOf(Rect place, ColorA color = {});
    Box visiblePart(GpuTexture& picture, Size area, Size shown) const;
    void setOutline(GpuTexture* picture, std::span<const Vertex> vertices);
    std::optional<Tile> outlineAsTile(GpuTexture* picture) const;
    bool addTile(const Tile& tile, bool isShrunk);
    bool addLetters(GpuTexture* page, std::span<const Vertex> vertices);

    // stencils.cpp. A stencil is drawn like any node, but for another purpose.
    enum class Purpose { showing, masking, counting, marking };
    void drawStencil(Node* stencil, Purpose why);
    int countPolygons(Node* stencil);
    void clipToRectangle(Rect place, bool inverted);
    void clipToOutline(bool inverted);
    void clipToPicture(Node* stencil, float threshold, bool inverted);
    void addToMask(GpuTexture* picture);
    void clipToMarks(Node* stencil, float threshold, bool inverted);

    Transform transform;
    float scale = 1;               // pixels for a point
    ColorA tint, shadeOf, shaded;  // the last shade is the likeliest next
    bool isGlowing = false;

    Purpose purpose = Purpose::showing;
    graphics::Mask mask;   // while masking
    int polygonCount = 0;  // while counting

    Box screen;
    Polygon outline;  // of what is being drawn
    DrawList list;
    Clipper clipper;
    Occlusion occlusion;
    Batcher batcher;
    Numbers counted;
};

}  // namespace engine
