/*
 * Every drawing, clipping and frame call here returns without effect and leaves the counters
 * alone; only the transform and tint set through the header are kept.
 */
#include "engine/renderer.h"

namespace engine {

void Renderer::picture(const Frame&, Rect, bool, bool) {}

void Renderer::rectangle(Rect, ColorA) {}

void Renderer::quads(Texture*, std::span<const Corner>) {}

void Renderer::triangles(Texture*, std::span<const Corner>) {}

void Renderer::setGlow(bool) {}

void Renderer::pushClip(Rect) {}

void Renderer::pushClip(Node*, float, bool) {}

void Renderer::popClip() {}

Renderer& Renderer::ofScreen() {
    // Built on the first call and shared by all later ones, so transform and tint carry over
    // between callers.
    static Renderer renderer;
    return renderer;
}

void Renderer::begin() {}

void Renderer::end() {}

}  // namespace engine
