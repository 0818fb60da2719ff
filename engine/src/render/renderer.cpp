#include "engine/src/render/renderer.h"

#include <algorithm>
#include <cmath>

#include "engine/node.h"
#include "engine/src/scene/tree.h"

namespace engine {

namespace {

uint16_t share(float whole) {
    return uint16_t(int(whole * 65535 + 0.5f));
}

// What was cut may lie a hair outside.
uint16_t safeShare(float whole) {
    return share(std::clamp(whole, 0.0f, 1.0f));
}

}  // namespace

// --- Collecting

inline graphics::Vertex Renderer::pack(const Spot& spot) const {
    return {spot.x,
            spot.y,
            spot.distance,
            safeShare(spot.u),
            safeShare(spot.v),
            safeShare(spot.maskU),
            safeShare(spot.maskV),
            spot.color,
            textureNumber,
            maskNumber,
            clip.threshold,
            0};
}

[[gnu::always_inline]] inline graphics::Vertex Renderer::unmasked(Point at, float distance, uint16_t u,
                                                                  uint16_t v, ColorA color) const {
    return {at.x, at.y, distance, u, v, 0, 0, color, textureNumber, graphics::plain, 0, 0};
}

void Renderer::add(GpuTexture* texture, const Spot (&ring)[4]) {
    if (purpose == masking) return addMask(texture, ring);
    const float left = std::min(std::min(ring[0].x, ring[1].x), std::min(ring[2].x, ring[3].x));
    const float right = std::max(std::max(ring[0].x, ring[1].x), std::max(ring[2].x, ring[3].x));
    const float bottom = std::min(std::min(ring[0].y, ring[1].y), std::min(ring[2].y, ring[3].y));
    const float top = std::max(std::max(ring[0].y, ring[1].y), std::max(ring[2].y, ring[3].y));
    if (right <= clip.left || left >= clip.right || top <= clip.bottom || bottom >= clip.top) return;
    const bool isInside =
        left >= clip.left && right <= clip.right && bottom >= clip.bottom && top <= clip.top;
    if (!isInside || clip.cuts || clip.isMasked) return addCut(texture, ring);

    graphics::Vertex* to = room(texture, nullptr);
    for (const Spot& spot : ring)
        *to++ = unmasked({spot.x, spot.y}, spot.distance, share(spot.u), share(spot.v), spot.color);
}

// --- What nodes draw

// Colours go to the GPU multiplied by their alpha. Light that is only added has none of its own.
inline ColorA Renderer::shade(ColorA color) {
    if (color == shadeOf) return shaded;
    return shadeNew(color);
}

ColorA Renderer::shadeNew(ColorA color) {
    shadeOf = color;
    if (tint.a == 255 && color == ColorA() && !isGlowing) return shaded = tint;
    const uint8_t alpha = product(color.a, tint.a);
    return shaded = {product(product(color.r, tint.r), alpha), product(product(color.g, tint.g), alpha),
                     product(product(color.b, tint.b), alpha), isGlowing ? uint8_t(0) : alpha};
}

void Renderer::setTint(ColorA color) {
    tint = purpose == drawing ? color : ColorA();
    shadeOf = {0, 0, 0, 0};
    shaded = {0, 0, 0, 0};
}

void Renderer::setGlow(bool glow) {
    isGlowing = glow;
    setTint(tint);
}

// Where a rectangle's corners stand on the screen.
void Renderer::outline(Rect place, Spot (&ring)[4]) const {
    const Point vertices[] = {place.origin,
                              {place.right(), place.bottom()},
                              {place.right(), place.top()},
                              {place.left(), place.top()}};
    const bool isFlat = transform.isFlat();
    for (int i = 0; i < 4; ++i) {
        const Point spot = isFlat ? transform.apply(vertices[i]) : transform.project(vertices[i]);
        ring[i].x = spot.x;
        ring[i].y = spot.y;
        ring[i].distance = isFlat ? 1 : 1 / transform.nearness(vertices[i]);
    }
}

void Renderer::picture(const Frame& frame, Rect place, bool flipX, bool flipY) {
    if (!frame.texture) return;
    auto* texture = static_cast<GpuTexture*>(frame.texture.get());
    const GpuTexture::Spot& on = texture->spot();
    float left = on.left + frame.area.left() * on.perColumn,
          right = left + frame.area.size.width * on.perColumn;
    float top = on.top + frame.area.bottom() * on.perRow, bottom = top + frame.area.size.height * on.perRow;
    if (flipX) std::swap(left, right);
    if (flipY) std::swap(top, bottom);

    stretch(on.gpuTexture, place, {left, bottom}, {right, top}, shade({}));
}

void Renderer::rectangle(Rect place, ColorA color) {
    stretch(nullptr, place, {}, {}, shade(color));
}

// Over a rectangle, from its lower left to its upper right corner.
void Renderer::stretch(GpuTexture* texture, Rect place, Point low, Point high, ColorA color) {
    if (tint.a == 0 || place.size.width == 0 || place.size.height == 0) return;
    if (transform.isFlat() && purpose != masking && !clip.cuts && !clip.isMasked) {
        const Point start = transform.apply(place.origin);
        const Point across{transform.a * place.size.width, transform.b * place.size.width};
        const Point up{transform.c * place.size.height, transform.d * place.size.height};
        const float left = start.x + std::min(across.x, 0.0f) + std::min(up.x, 0.0f);
        const float right = start.x + std::max(across.x, 0.0f) + std::max(up.x, 0.0f);
        const float bottom = start.y + std::min(across.y, 0.0f) + std::min(up.y, 0.0f);
        const float top = start.y + std::max(across.y, 0.0f) + std::max(up.y, 0.0f);
        if (left >= clip.left && right <= clip.right && bottom >= clip.bottom && top <= clip.top) {
            graphics::Vertex* to = room(texture, nullptr);
            const uint16_t u[] = {share(low.x), share(high.x)}, v[] = {share(low.y), share(high.y)};
            to[0] = unmasked(start, 1, u[0], v[0], color);
            to[1] = unmasked(start + across, 1, u[1], v[0], color);
            to[2] = unmasked(start + across + up, 1, u[1], v[1], color);
            to[3] = unmasked(start + up, 1, u[0], v[1], color);
            return;
        }
    }

    Spot ring[4];
    outline(place, ring);
    for (Spot& spot : ring) spot.color = color;
    ring[0].u = ring[3].u = low.x;
    ring[1].u = ring[2].u = high.x;
    ring[0].v = ring[1].v = low.y;
    ring[2].v = ring[3].v = high.y;
    add(texture, ring);
}

void Renderer::quads(Texture* texture, std::span<const Vertex> vertices) {
    if (tint.a == 0 || vertices.size() < 4) return;
    auto* gpuTexture = static_cast<GpuTexture*>(texture);
    GpuTexture::Spot on{};
    if (gpuTexture) on = gpuTexture->spot();
    const Point wide =
        gpuTexture ? Point{on.perColumn * gpuTexture->width(), on.perRow * gpuTexture->height()} : Point{};
    if (quadsInside(on, wide, vertices)) return;

    const bool isFlat = transform.isFlat();
    Spot ring[4];
    for (size_t first = 0; first + 3 < vertices.size(); first += 4) {
        for (int i = 0; i < 4; ++i) {
            const Vertex& vertex = vertices[first + i];
            const Point place = isFlat ? transform.apply(vertex.place) : transform.project(vertex.place);
            ring[i] = {place.x,
                       place.y,
                       isFlat ? 1 : 1 / transform.nearness(vertex.place),
                       on.left + vertex.u * wide.x,
                       on.top + vertex.v * wide.y,
                       shade(vertex.color)};
        }
        add(on.gpuTexture, ring);
    }
}

// Most texts lie wholly inside the screen: all their letters at once, and taken back if one doesn't.
bool Renderer::quadsInside(const GpuTexture::Spot& on, Point wide, std::span<const Vertex> vertices) {
    const uint32_t count = uint32_t(vertices.size() / 4);
    if (!transform.isFlat() || purpose == masking || clip.cuts || clip.isMasked || count > 1000) return false;
    graphics::Vertex* to = room(on.gpuTexture, nullptr, count);
    float left = clip.right, right = clip.left, bottom = clip.top, top = clip.bottom;
    for (const Vertex& vertex : vertices.first(count * 4)) {
        const Point place = transform.apply(vertex.place);
        left = std::min(left, place.x);
        right = std::max(right, place.x);
        bottom = std::min(bottom, place.y);
        top = std::max(top, place.y);
        *to++ = unmasked(place, 1, share(on.left + vertex.u * wide.x), share(on.top + vertex.v * wide.y),
                         shade(vertex.color));
    }
    if (left >= clip.left && right <= clip.right && bottom >= clip.bottom && top <= clip.top) return true;
    used -= count * 4;
    calls.back().count -= count;
    return false;
}

void Renderer::triangles(Texture* texture, std::span<const Vertex> vertices) {
    for (size_t first = 0; first + 2 < vertices.size(); first += 3) {
        const Vertex ring[] = {vertices[first], vertices[first + 1], vertices[first + 2],
                               vertices[first + 2]};
        quads(texture, ring);
    }
}

// --- What isn't quite inside

void Renderer::addCut(GpuTexture* texture, const Spot (&whole)[4]) {
    const auto cutAll = [this, &whole](const Cut* mask) {
        ring.assign(std::begin(whole), std::end(whole));
        cutRing({1, 0, -clip.left});
        cutRing({-1, 0, clip.right});
        cutRing({0, 1, -clip.bottom});
        cutRing({0, -1, clip.top});
        for (size_t i = 0; i < clip.cuts; ++i)
            for (const Edge& edge : cuts[i].edges) cutRing(edge);
        if (!mask) return;
        for (const Edge& edge : mask->edges) cutRing(edge);
        for (Spot& spot : ring) {
            spot.maskU = mask->u.x * spot.x + mask->u.y * spot.y + mask->u.base;
            spot.maskV = mask->v.x * spot.x + mask->v.y * spot.y + mask->v.base;
        }
    };
    if (!clip.isMasked) {
        cutAll(nullptr);
        addRing(texture, nullptr);
    }
    for (size_t i = clip.firstMask; i < clip.endMask; ++i) {
        const Cut mask = masks[i];
        cutAll(&mask);
        addRing(texture, &mask);
    }
}

// Keeps the part of the ring on the inner side of an edge.
void Renderer::cutRing(const Edge& edge) {
    const auto inside = [&edge](const Spot& spot) { return edge.x * spot.x + edge.y * spot.y + edge.base; };
    if (std::all_of(ring.begin(), ring.end(), [&](const Spot& spot) { return inside(spot) >= 0; })) return;
    cutOpen.clear();
    for (size_t i = 0; i < ring.size(); ++i) {
        const Spot &from = ring[i], &to = ring[(i + 1) % ring.size()];
        const float a = inside(from), b = inside(to);
        if (a >= 0) cutOpen.push_back(from);
        if ((a >= 0) == (b >= 0)) continue;

        // Half the way on the screen isn't half the way in a plane that is seen at an angle.
        const float way = a / (a - b), near = (1 - way) / from.distance + way / to.distance;
        const float share = way / to.distance / near;
        const auto between = [share](float a, float b) { return a + (b - a) * share; };
        const auto mixed = [&](uint8_t a, uint8_t b) { return uint8_t(between(a, b) + 0.5f); };
        cutOpen.push_back({from.x + (to.x - from.x) * way,
                           from.y + (to.y - from.y) * way,
                           1 / near,
                           between(from.u, to.u),
                           between(from.v, to.v),
                           {mixed(from.color.r, to.color.r), mixed(from.color.g, to.color.g),
                            mixed(from.color.b, to.color.b), mixed(from.color.a, to.color.a)}});
    }
    ring.swap(cutOpen);
}

void Renderer::addRing(GpuTexture* texture, const Cut* mask) {
    if (ring.size() < 3) return;
    for (size_t next = 1; next + 1 < ring.size(); next += 2) {
        const size_t last = std::min(next + 2, ring.size() - 1);
        graphics::Vertex* to = room(texture, mask ? mask->texture : nullptr);
        for (const size_t i : {size_t(0), next, next + 1, last}) *to++ = pack(ring[i]);
    }
}

// Room for the next quads, in a call that knows both textures.
graphics::Vertex* Renderer::room(GpuTexture* texture, GpuTexture* mask, uint32_t count) {
    if (calls.back().count + count > graphics::quadLimit) newCall();
    if (texture != lastTexture || mask != lastMask) choose(texture, mask);
    if (used + count * 4 > vertices.size()) vertices.resize(vertices.size() * 2 + 4096);
    calls.back().count += count;
    used += count * 4;
    return &vertices[used - count * 4];
}

void Renderer::choose(GpuTexture* texture, GpuTexture* mask) {
    textureNumber = numberOf(texture);
    maskNumber = numberOf(mask);
    if (textureNumber > graphics::plain || maskNumber > graphics::plain) {
        newCall();
        textureNumber = numberOf(texture);
        maskNumber = numberOf(mask);
    }
    calls.back().hasMask |= mask != nullptr;
    lastTexture = texture;
    lastMask = mask;
}

uint8_t Renderer::numberOf(GpuTexture* texture) {
    if (!texture) return graphics::plain;
    graphics::Call& call = calls.back();
    for (uint8_t i = 0; i < call.textureCount; ++i)
        if (call.textures[i] == texture) return i;
    if (call.textureCount == graphics::textureLimit) return graphics::plain + 1;
    call.textures[call.textureCount] = texture;
    return call.textureCount++;
}

void Renderer::newCall() {
    if (!calls.empty() && calls.back().count == 0 && !calls.back().isClearing) calls.pop_back();
    graphics::Call& call = calls.emplace_back();
    call.first = uint32_t(used / 4);
    call.test = clip.test;
    call.wanted = clip.wanted;
    call.mark = mark;
    call.floor = floor;
    textureNumber = maskNumber = graphics::plain;
    lastTexture = lastMask = nullptr;
}

// --- Clipping

void Renderer::pushClip(Rect place) {
    clips.push_back(clip);
    if (place.size.width == 0 || place.size.height == 0) {
        clip.right = clip.left;  // nothing is inside
        return;
    }
    Spot ring[4];
    outline(place, ring);
    pushCut(ring);
}

void Renderer::pushCut(const Spot (&ring)[4]) {
    const auto [left, right] = std::minmax({ring[0].x, ring[1].x, ring[2].x, ring[3].x});
    const auto [bottom, top] = std::minmax({ring[0].y, ring[1].y, ring[2].y, ring[3].y});
    clip.left = std::max(clip.left, left);
    clip.bottom = std::max(clip.bottom, bottom);
    clip.right = std::max(std::min(clip.right, right), clip.left);
    clip.top = std::max(std::min(clip.top, top), clip.bottom);
    const bool isLevel = (ring[0].y == ring[1].y && ring[1].x == ring[2].x && ring[2].y == ring[3].y) ||
                         (ring[0].x == ring[1].x && ring[1].y == ring[2].y && ring[2].x == ring[3].x);
    if (isLevel) return;
    cuts.resize(clip.cuts);
    cuts.push_back(cutAlong(ring));
    ++clip.cuts;
}

Renderer::Cut Renderer::cutAlong(const Spot (&ring)[4]) {
    Cut cut;
    float area = 0;
    for (int i = 0; i < 4; ++i) {
        const Spot &from = ring[i], &to = ring[(i + 1) % 4];
        area += from.x * to.y - to.x * from.y;
        cut.edges[i] = {from.y - to.y, to.x - from.x, from.x * to.y - to.x * from.y};
    }
    if (area < 0)
        for (Edge& edge : cut.edges) edge = {-edge.x, -edge.y, -edge.base};
    return cut;
}

void Renderer::pushClip(Node* stencil, float threshold, bool inverted) {
    const Transform space = transform;
    const bool isPicture = as<Sprite>(stencil) != nullptr;
    const bool isAlone = stencil->children().empty() && !inverted && purpose == drawing;
    if (isAlone && isPicture && threshold > 0 && !clip.isMasked) {
        pushMask(stencil, threshold);
    } else if (isAlone && threshold <= 0 && (isPicture || as<ColorLayer>(stencil))) {
        transform = space * Tree::placeOf(stencil);
        pushClip(Rect{{}, stencil->size()});
    } else {
        pushMarks(stencil, threshold, inverted);
    }
    transform = space;
}

// A picture's alpha decides in the shader, for smooth edges. The picture may be drawn in several parts.
void Renderer::pushMask(Node* stencil, float threshold) {
    clips.push_back(clip);
    masks.resize(clip.endMask);
    purpose = masking;
    Tree::drawAlone(stencil, *this, transform);
    purpose = drawing;
    clip.firstMask = clip.endMask;
    clip.endMask = masks.size();
    clip.isMasked = true;
    clip.threshold = uint8_t(std::clamp(threshold, 0.0f, 1.0f) * 255 + 0.5f);
}

void Renderer::addMask(GpuTexture* texture, const Spot (&ring)[4]) {
    Cut mask = cutAlong(ring);
    const float rightX = ring[1].x - ring[0].x, rightY = ring[1].y - ring[0].y;
    const float upX = ring[3].x - ring[0].x, upY = ring[3].y - ring[0].y;
    const float area = rightX * upY - rightY * upX;
    if (area == 0) return;

    const auto along = [&](float start, float right, float up) {
        const float byRight = (right - start) / area, byUp = (up - start) / area;
        const float x = upY * byRight - rightY * byUp, y = rightX * byUp - upX * byRight;
        return Edge{x, y, start - x * ring[0].x - y * ring[0].y};
    };
    mask.texture = texture;
    mask.u = along(ring[0].u, ring[1].u, ring[3].u);
    mask.v = along(ring[0].v, ring[1].v, ring[3].v);
    masks.push_back(mask);
}

// Any shape: it sets a bit of its own in the stencil buffer.
void Renderer::pushMarks(Node* stencil, float threshold, bool inverted) {
    clips.push_back(clip);
    const uint8_t bit = uint8_t(~clip.test & (clip.test + 1));
    if (purpose != drawing || !bit) return;

    const Transform space = transform;
    newCall();
    calls.back().isClearing = true;
    calls.back().mark = mark = bit;
    purpose = marking;
    floor = std::max(threshold, 0.0f);
    newCall();
    Tree::drawAlone(stencil, *this, space);
    purpose = drawing;
    mark = 0;
    floor = 0;

    clip.test |= bit;
    if (!inverted) clip.wanted |= bit;
    newCall();
}

void Renderer::popClip() {
    const uint8_t test = clip.test;
    clip = clips.back();
    clips.pop_back();
    if (clip.test != test) newCall();
}

// --- The frame

void Renderer::begin(Size shown) {
    area = shown;
    clip = {.left = 0, .bottom = 0, .right = area.width, .top = area.height};
    clips.clear();
    used = 0;
    calls.clear();
    isGlowing = false;
    newCall();
}

void Renderer::end() {
    if (calls.back().count == 0) calls.pop_back();
    counted = {.quads = int(used / 4)};
    for (const graphics::Call& call : calls) counted.drawCalls += call.count > 0;
}

void Renderer::show(graphics::Canvas* canvas, bool isOpaque) {
    graphics::draw({vertices.data(), used}, calls, area, canvas, isOpaque);
}

}  // namespace engine
