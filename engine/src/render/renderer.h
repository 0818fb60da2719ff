// Collects vertices in drawing order and hands them to the GPU in as few calls as possible. A node's
// `draw` speaks in its own space: the tree has set where it stands and what colour reaches it.
#pragma once

#include <span>
#include <vector>

#include "engine/src/render/graphics.h"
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

class Renderer {
public:
    struct Vertex {
        Point place;   // in the node's space
        float u, v;    // in the texture, 0 to 1 from the upper left
        ColorA color;  // multiplied by the tint
    };

    // Set by the tree before each node's `draw`.
    void setTransform(const Transform& world) { transform = world; }
    void setTint(ColorA color);
    const Transform& currentTransform() const { return transform; }
    ColorA currentTint() const { return tint; }

    // Without a texture: plain colour.
    void picture(const Frame& frame, Rect place, bool flipX = false, bool flipY = false);
    void rectangle(Rect place, ColorA color);
    void quads(Texture* texture, std::span<const Vertex> vertices);      // four vertices each, in a ring
    void triangles(Texture* texture, std::span<const Vertex> vertices);  // three each
    void setGlow(bool glow);                                             // adds light in place of covering

    // A rectangle in the current node's space.
    void pushClip(Rect place);
    void pushClip(Node* stencil, float threshold, bool inverted);
    void popClip();

    // One frame, and then to the GPU: on a canvas, or without one in the window.
    void begin(Size area);
    void end();
    void show(graphics::Canvas* canvas, bool isOpaque);

    struct Numbers {
        int drawCalls = 0, quads = 0;
    };
    const Numbers& numbers() const { return counted; }

private:
    // A vertex on the screen, before it is packed.
    struct Spot {
        float x = 0, y = 0, distance = 1, u = 0, v = 0;
        ColorA color{};
        float maskU = 0, maskV = 0;
    };
    struct Edge {
        float x, y, base;  // inside: x * spot.x + y * spot.y + base >= 0
    };
    // A slanted rectangle on the screen that cuts what is drawn, or one part of a mask.
    struct Cut {
        Edge edges[4];
        GpuTexture* texture = nullptr;
        Edge u{}, v{};  // from the screen into that texture
    };
    struct Clip {
        float left, bottom, right, top;
        size_t cuts = 0;                    // how many of `cuts` hold
        size_t firstMask = 0, endMask = 0;  // the parts of the mask
        bool isMasked = false;
        uint8_t threshold = 0;
        uint8_t test = 0, wanted = 0;  // bits of the stencil buffer
    };

    ColorA shade(ColorA color);
    ColorA shadeNew(ColorA color);
    void stretch(GpuTexture* texture, Rect place, Point low, Point high, ColorA color);
    void add(GpuTexture* texture, const Spot (&ring)[4]);
    void addCut(GpuTexture* texture, const Spot (&ring)[4]);
    void addRing(GpuTexture* texture, const Cut* mask);
    void cutRing(const Edge& edge);
    graphics::Vertex pack(const Spot& spot) const;
    graphics::Vertex unmasked(Point at, float distance, uint16_t u, uint16_t v, ColorA color) const;
    graphics::Vertex* room(GpuTexture* texture, GpuTexture* mask, uint32_t count = 1);
    bool quadsInside(const GpuTexture::Spot& on, Point wide, std::span<const Vertex> vertices);
    void choose(GpuTexture* texture, GpuTexture* mask);
    uint8_t numberOf(GpuTexture* texture);
    void newCall();

    void outline(Rect place, Spot (&ring)[4]) const;
    void pushCut(const Spot (&ring)[4]);
    static Cut cutAlong(const Spot (&ring)[4]);
    void pushMask(Node* stencil, float threshold);
    void addMask(GpuTexture* texture, const Spot (&ring)[4]);
    void pushMarks(Node* stencil, float threshold, bool inverted);

    Transform transform;
    ColorA tint, shadeOf, shaded;  // the last shade is the likeliest next
    bool isGlowing = false;
    enum { drawing, marking, masking } purpose = drawing;
    uint8_t mark = 0;
    float floor = 0;

    Clip clip{};
    std::vector<Clip> clips;  // the outer ones
    std::vector<Cut> cuts, masks;
    std::vector<Spot> ring, cutOpen;  // room for cutting

    std::vector<graphics::Vertex> vertices;  // more than are used
    size_t used = 0;
    std::vector<graphics::Call> calls;
    uint8_t textureNumber = 0, maskNumber = 0;
    GpuTexture *lastTexture = nullptr, *lastMask = nullptr;
    Size area;
    Numbers counted;
};

}  // namespace engine
