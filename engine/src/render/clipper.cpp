/*
 * Cuts each polygon to the current clip and writes the pieces as quads. A window is made between
 * `beginWindow` and `endWindow`, and its parts and sides lie on stacks whose heights the clip
 * records. `add` cuts to the clip's box first; then `cutToWindow` goes through the windows one by
 * one, and a piece that passes a part of each reaches `write`. There it becomes one primitive,
 * together with the fringes of its smooth sides.
 */
#include "engine/src/render/clipper.h"

#include <algorithm>

namespace engine {

namespace {

// The plane that has these values at the first, the second and the last corner.
Plane planeThrough(const Polygon& outline, float first, float second, float last) {
    const Point start = outline.corners.front().place;
    const Point a = outline.corners[1].place - start, b = outline.corners.back().place - start;
    // The cross product of the two edges, so the three corners must not lie on one line. With
    // corners (0, 0), (10, 0) and (0, 20) and values 0, 1 and 0 it is 200, and the plane becomes x
    // = 0.1, y = 0.
    const float area = a.x * b.y - a.y * b.x;
    const float alongA = (second - first) / area, alongB = (last - first) / area;
    const float x = b.y * alongA - a.y * alongB, y = a.x * alongB - b.x * alongA;
    return {x, y, first - x * start.x - y * start.y};
}

uint16_t toFixed(float share) {
    // The limits keep a share outside 0 to 1 from wrapping round, and the half rounds to the
    // nearest step: 0.5 gives 32768.
    return uint16_t(std::max(0.0f, std::min(share, 1.0f)) * 65535 + 0.5f);
}

}  // namespace

void Clipper::begin(const Box& screen) {
    // The first clip goes through `pop`, which also empties the three stacks. `outer` is empty
    // afterwards, so each later `pop` needs its own `push`.
    outer.assign(1, {.box = screen, .plain = Box::everything()});
    pop();
}

void Clipper::pop() {
    clip = outer.back();
    outer.pop_back();
    // The clip knows how high the stacks were when it held, so this drops just what was added
    // since.
    windows.resize(clip.windows);
    parts.resize(clip.parts);
    sides.resize(clip.sides);
}

// --- Windows

void Clipper::beginWindow() {
    windowBounds = windowPlain = Box::nothing();
}

void Clipper::addInside(const Polygon& outline) {
    const size_t first = sides.size();
    for (size_t i = 0; i < outline.corners.size(); ++i)
        sides.push_back({outline.side(i), outline.corners[i].isSmooth});
    // Parts name their sides by number, since the stack may move in memory as it grows.
    parts.push_back({first, sides.size()});
    windowBounds.include(outline.bounds().grown(1, 1));  // with the fringe
}

// A part beyond each side, between the rays from the middle through its ends.
void Clipper::addOutside(const Polygon& outline, bool isSmooth) {
    Point middle;
    for (const Polygon::Corner& corner : outline.corners)
        middle += corner.place * (1.0f / float(outline.corners.size()));
    for (size_t i = 0; i < outline.corners.size(); ++i) {
        const Point from = outline.corners[i].place, to = outline.next(i).place;
        if (from == to) continue;
        sides.push_back({-outline.side(i), isSmooth});
        sides.push_back({Plane::leftOf(middle, from), false});
        sides.push_back({-Plane::leftOf(middle, to), false});
        parts.push_back({sides.size() - 3, sides.size()});
    }
    windowBounds = Box::everything();
}

// Inside `opaque` the mask lets everything through, and needn't be looked at.
void Clipper::addMask(const Polygon& outline, GpuTexture& picture, graphics::Mask mask, const Box& opaque) {
    addInside(outline);
    // The plain area is a single box, so of several masks the largest opaque one counts.
    if (opaque.area() > windowPlain.area()) windowPlain = opaque;
    // The mask would change nothing within this outline, so the part stays one of sides alone and
    // takes up no texture.
    if (opaque.contains(outline.bounds())) return;

    const GpuTexture::Placement& on = picture.placement();
    const Point first = on.toHolder(outline.corners.front().inPicture);
    const Point second = on.toHolder(outline.corners[1].inPicture);
    const Point last = on.toHolder(outline.corners.back().inPicture);
    Part& part = parts.back();
    part.mask = mask;
    part.mask.texture = on.holder;
    part.u = planeThrough(outline, first.x, second.x, last.x);
    part.v = planeThrough(outline, first.y, second.y, last.y);
}

void Clipper::endWindow() {
    windows.push_back({clip.parts, parts.size()});
    // A window counts once however many of its parts have masks, because a piece passes through
    // one part of each window.
    clip.masks += std::any_of(parts.begin() + long(clip.parts), parts.end(),
                              [](const Part& part) { return part.mask.texture; });
    clip.box = clip.box.within(windowBounds);
    clip.plain = clip.plain.within(windowPlain);
    clip.windows = windows.size();
    clip.parts = parts.size();
    clip.sides = sides.size();
    // Room is made here and not while cutting, when `cutToWindow` holds references into this
    // vector.
    if (cutPolygons.size() < windows.size()) cutPolygons.resize(windows.size());
}

// --- Cutting

void Clipper::add(Polygon& polygon, GpuTexture* picture, bool isShrunk, DrawList& list) {
    const GpuTexture::Placement on = picture ? picture->placement() : GpuTexture::Placement{};
    const Box bounds = polygon.bounds().grown(1, 1);  // with the fringe
    const Job job{
        on, list, {.texture = on.holder, .stencil = clip.stencil}, isShrunk, !clip.box.contains(bounds)};
    polygon.insetSmoothSides();
    if (job.crossesBox) polygon.cut(clip.box);
    // A plain polygon starts behind the last window and so goes straight to `write`.
    cutToWindow(isPlain(bounds) ? windows.size() : 0, polygon, job);
}

void Clipper::cutToWindow(size_t window, const Polygon& polygon, const Job& job) {
    if (polygon.isEmpty()) return;
    if (window == windows.size()) return write(polygon, job);
    Polygon& inside = cutPolygons[window];
    for (size_t number = windows[window].firstPart; number < windows[window].endPart; ++number) {
        const Part& part = parts[number];
        // Each part starts from the whole polygon again. The room belongs to this window alone, so
        // deeper calls don't overwrite `polygon`.
        inside.corners = polygon.corners;
        for (size_t side = part.firstSide; side < part.endSide; ++side)
            inside.cut(sides[side].line, sides[side].isSmooth && !clip.stencil.mark);

        // A copy for each part, or the mask of one would stay on for the next.
        Job masked = job;
        if (part.mask.texture) {
            masked.material.masks[masked.maskCount] = part.mask;
            masked.masks[masked.maskCount++] = &part;
        }
        cutToWindow(window + 1, inside, masked);
    }
}

void Clipper::write(const Polygon& polygon, const Job& job) {
    const uint32_t first = job.list.quadCount();
    writeQuads(polygon, job);
    for (size_t i = 0; i < polygon.corners.size(); ++i) {
        if (!polygon.corners[i].isSmooth) continue;
        fringe.setFringe(polygon, i);
        // The fringe reaches beyond the polygon, which was cut before, so it needs a cut of its
        // own.
        if (job.crossesBox) fringe.cut(clip.box);
        writeQuads(fringe, job);
    }
    job.list.primitives.push_back({.material = job.material,
                                   .bounds = polygon.bounds().grown(1, 1).within(clip.box),
                                   .first = first,
                                   .count = job.list.quadCount() - first,
                                   .isShrunk = job.isShrunk});
}

// As a fan around the first corner.
void Clipper::writeQuads(const Polygon& polygon, const Job& job) {
    const size_t count = polygon.corners.size();
    for (size_t next = 1; next + 1 < count; next += 2) {
        graphics::Vertex* vertex = job.list.addQuads(1);
        // Each quad covers two triangles of the fan. Five corners give 0, 1, 2, 3 and then 0, 3,
        // 4, 4, where the last corner is repeated and the second triangle has no area.
        for (const size_t i : {size_t(0), next, next + 1, std::min(next + 2, count - 1)}) {
            const Polygon::Corner& corner = polygon.corners[i];
            const Point at = job.placement.toHolder(corner.inPicture);
            *vertex = {corner.place.x, corner.place.y, corner.distance, at.x, at.y, corner.color};
            for (size_t mask = 0; mask < job.maskCount; ++mask) {
                vertex->maskAt[mask][0] = toFixed(job.masks[mask]->u.at(corner.place));
                vertex->maskAt[mask][1] = toFixed(job.masks[mask]->v.at(corner.place));
            }
            ++vertex;
        }
    }
}

}  // namespace engine
