// How the renderer clips to a node. A rectangle or a convex shape cuts the polygons, and a picture with a
// threshold is a mask in the shader: both have smooth edges. All else takes the stencil buffer, which has
// not.
#include <algorithm>

#include "engine/node.h"
#include "engine/shape.h"
#include "engine/src/render/renderer.h"
#include "engine/src/scene/tree.h"

namespace engine {

namespace {

uint8_t toAlpha(float threshold) {
    return uint8_t(std::clamp(threshold, 0.0f, 1.0f) * 255 + 0.5f);
}

}  // namespace

void Renderer::pushClip(Rect place) {
    clipper.push();
    clipToRectangle(place, false);
}

void Renderer::pushClip(Node* stencil, float threshold, bool inverted) {
    clipper.push();
    if (purpose != Purpose::showing) return;  // a stencil's own clips don't count
    const Transform space = transform;
    const bool isAlone = stencil->children().empty(), hasThreshold = threshold > 0;
    const bool isPicture = isAlone && as<Sprite>(stencil);
    if (!hasThreshold && (isPicture || (isAlone && as<ColorLayer>(stencil)))) {
        transform = space * Tree::placeOf(stencil);
        clipToRectangle({{}, stencil->size()}, inverted);
    } else if (isPicture && clipper.hasRoomForMask()) {
        clipToPicture(stencil, threshold, inverted);
    } else if (isAlone && !hasThreshold && as<Shape>(stencil) && countPolygons(stencil) == 1) {
        clipToOutline(inverted);
    } else {
        clipToMarks(stencil, threshold, inverted);
    }
    transform = space;
}

void Renderer::drawStencil(Node* stencil, Purpose why) {
    const Transform space = transform;
    purpose = why;
    Tree::drawAlone(stencil, *this, space);
    purpose = Purpose::showing;
    transform = space;
}

// The last one stays as the outline.
int Renderer::countPolygons(Node* stencil) {
    polygonCount = 0;
    drawStencil(stencil, Purpose::counting);
    return polygonCount;
}

void Renderer::clipToRectangle(Rect place, bool inverted) {
    setOutline(nullptr, cornersOf(place));
    const std::optional<Tile> level = outlineAsTile(nullptr);
    level && !inverted ? clipper.narrow(level->box) : clipToOutline(inverted);
}

void Renderer::clipToOutline(bool inverted) {
    outline.makeCounterClockwise();
    if (outline.isEmpty()) return inverted ? void() : clipper.narrow(Box::nothing());
    clipper.beginWindow();
    inverted ? clipper.addOutside(outline, true) : clipper.addInside(outline);
    clipper.endWindow();
}

// The picture may be drawn in several parts.
void Renderer::clipToPicture(Node* stencil, float threshold, bool inverted) {
    const Transform space = transform;
    clipper.beginWindow();
    if (inverted) {
        transform = space * Tree::placeOf(stencil);
        setOutline(nullptr, cornersOf({{}, stencil->size()}));
        transform = space;
        outline.makeCounterClockwise();
        if (outline.isEmpty() || !as<Sprite>(stencil)->hasPicture()) return;
        clipper.addOutside(outline, false);
    }
    mask = {.threshold = toAlpha(threshold), .isInverted = inverted};
    drawStencil(stencil, Purpose::masking);
    clipper.endWindow();
}

void Renderer::addToMask(GpuTexture* picture) {
    Box opaque;
    if (const std::optional<Tile> tile = outlineAsTile(picture);
        tile && !tile->box.isEmpty() && !mask.isInverted)
        for (const Box& box : picture->alpha().opaque())
            if (const Box shown = tile->onScreen(box); shown.area() > opaque.area()) opaque = shown;
    if (mask.isInverted)
        for (Polygon::Corner& corner : outline.corners) corner.isSmooth = false;  // the outside goes on there
    outline.makeCounterClockwise();
    if (!outline.isEmpty()) clipper.addMask(outline, *picture, mask, opaque);
}

// Each such clip has a bit of its own in the stencil buffer.
void Renderer::clipToMarks(Node* stencil, float threshold, bool inverted) {
    const graphics::Stencil outer = clipper.stencil();
    const uint8_t bit = uint8_t(~outer.test & (outer.test + 1));
    if (!bit) return;

    list.primitives.push_back({.material = {.stencil = {.mark = bit, .isClearing = true}}, .bounds = screen});
    clipper.stencil() = {outer.test, outer.wanted, bit, toAlpha(threshold)};
    drawStencil(stencil, Purpose::marking);
    clipper.stencil() = {uint8_t(outer.test | bit), uint8_t(inverted ? outer.wanted : outer.wanted | bit)};
}

}  // namespace engine
