// Collects corners in drawing order and hands them to the graphics card in as few calls as possible. A node's
// `draw` speaks in its own space: the tree has set where it stands and what colour reaches it.
#pragma once

#include <span>

#include "engine/picture.h"
#include "engine/transform.h"

namespace engine {

class Renderer {
public:
    struct Corner {
        Point place;   // in the node's space
        float u, v;    // in the texture, 0 to 1
        ColorA color;  // multiplied by the tint
    };

    // Set by the tree before each node's `draw`.
    void setTransform(const Transform& world) { transform = world; }
    void setTint(ColorA color) { tint = color; }
    const Transform& currentTransform() const { return transform; }
    ColorA currentTint() const { return tint; }

    // Without a texture: plain colour.
    void picture(const Frame& frame, Rect place, bool flipX = false, bool flipY = false);
    void rectangle(Rect place, ColorA color);
    void quads(Texture* texture, std::span<const Corner> corners);      // four corners each, in a ring
    void triangles(Texture* texture, std::span<const Corner> corners);  // three each
    void setGlow(bool glow);                                            // adds light in place of covering

    // A rectangle in the current node's space.
    void pushClip(Rect place);
    void pushClip(Node* stencil, float threshold, bool inverted);
    void popClip();

    // The screen's own, and its frame.
    static Renderer& ofScreen();
    void begin();
    void end();

    struct Numbers {
        int drawCalls = 0, quads = 0;
        double driverSeconds = 0;
    };
    const Numbers& numbers() const { return counted; }

protected:
    Transform transform;
    ColorA tint;
    Numbers counted;
};

}  // namespace engine
