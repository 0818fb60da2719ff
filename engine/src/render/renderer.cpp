/*
 * Turns what nodes draw into quads in screen pixels. `picture`, `rectangle` and `quads` lead to
 * `polygon`, which fills the shared `outline` and then, by `purpose`, adds it to a mask, counts it
 * or draws it. A level rectangle becomes a tile, and what a clip cuts otherwise goes through the
 * clipper; letters are tried all at once before that. Between `begin` and `end` everything gathers
 * in `list`; `end` removes what is hidden and sorts the rest into batches, which `show` then
 * draws.
 */
#include "engine/src/render/renderer.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace engine {

namespace {

constexpr float levelWithin = 0.02f;  // pixels; a half turn leaves that much after rounding

// One direction of a picture: where it starts and ends in the node, and which of its pixels lie there.
struct Span {
    // `first` is larger than `last` where the picture runs against the node's direction.
    float start, end, first, last;
    bool startsAtSeam, endsAtSeam;

    // Keeps the pixels between the two; false if there are none. A cut in the transparent needs no smoothing.
    bool crop(float low, float high) {
        if (std::max(first, last) < low || std::min(first, last) > high || low > high) return false;
        const float newFirst = std::clamp(first, low, high), newLast = std::clamp(last, low, high);
        if (newFirst == first && newLast == last) return true;
        // With 0 to 50 of the picture over 0 to 100 of the node, this is 2, and a crop from pixel
        // 10 on moves the start to 20. It is negative when the picture runs backwards, and the
        // sums still hold. If `first` equals `last`, one of the returns above was taken, so
        // nothing divides by zero.
        const float perPixel = (end - start) / (last - first);
        *this = {start + (newFirst - first) * perPixel, end + (newLast - last) * perPixel, newFirst, newLast,
                 startsAtSeam || newFirst != first,     endsAtSeam || newLast != last};
        return true;
    }
};

// Whether the GPU may take a mipmap for it.
bool isShrunk(const Polygon& outline, GpuTexture* picture) {
    if (!picture || !picture->placement().canShrink) return false;
    const auto square = [](Point way) { return way.x * way.x + way.y * way.y; };
    for (size_t i = 0; i < outline.corners.size(); ++i) {
        const Polygon::Corner &from = outline.corners[i], &to = outline.next(i);
        // Compares squares, which spares the roots. One side with enough picture pixels for its
        // length on the screen is enough.
        if (square(to.inPicture - from.inPicture) > square((to.place - from.place) * GpuTexture::shrunkFrom))
            return true;
    }
    return false;
}

// Where a picture fades out by itself, its side needs no smoothing.
bool isOnTransparentRim(GpuTexture* picture, const Renderer::Vertex& from, const Renderer::Vertex& to) {
    if (!picture) return false;
    if (picture->kind == GpuTexture::Kind::page) return true;  // letters
    // A side lies on the texture's edge if both its ends have the same u, or the same v, and that
    // is 0 or 1 but for rounding.
    const auto isOnRim = [](float a, float b) { return a == b && (a < 1e-5f || a > 1 - 1e-5f); };
    return picture->alpha().hasTransparentRim() && (isOnRim(from.u, to.u) || isOnRim(from.v, to.v));
}

}  // namespace

// --- Colour

void Renderer::setTint(ColorA color) {
    tint = purpose == Purpose::showing ? color : ColorA();
    // Forgets the colour that `shade` remembers, as it was made with the old tint. Four zeros give
    // four zeros under any tint, so they are a true entry to start with.
    shadeOf = shaded = {0, 0, 0, 0};
}

void Renderer::setGlow(bool glow) {
    isGlowing = glow;
    // The remembered shade depends on the glow too, and setting the tint again drops it.
    setTint(tint);
}

// Colours go to the GPU multiplied by their alpha. Light that is only added has none of its own.
inline ColorA Renderer::shade(ColorA color) {
    // Neighbouring vertices often share a colour, so the last result is kept. Whatever changes
    // `tint` or `isGlowing` has to reset it.
    if (color == shadeOf) return shaded;
    shadeOf = color;
    const uint8_t alpha = product(color.a, tint.a);
    return shaded = {product(product(color.r, tint.r), alpha), product(product(color.g, tint.g), alpha),
                     product(product(color.b, tint.b), alpha), isGlowing ? uint8_t(0) : alpha};
}

// --- What nodes draw

void Renderer::picture(const Frame& frame, Rect place, bool flipX, bool flipY, Seams seams) {
    // A size of 0 must not get further: `visiblePart` divides by the length on the screen.
    if (!frame.texture || tint.a == 0 || place.size.width == 0 || place.size.height == 0) return;
    auto* texture = static_cast<GpuTexture*>(frame.texture.get());
    const Box visible = visiblePart(*texture, frame.area.size, place.size);

    Span across{place.left(), place.right(), frame.area.left(), frame.area.right(), seams.left, seams.right};
    // In a picture y grows downwards, so the area's larger y is the row at the node's lower side.
    Span up{place.bottom(), place.top(), frame.area.top(), frame.area.bottom(), seams.bottom, seams.top};
    // Flipping exchanges the picture's pixels and leaves the seams, which belong to the node's
    // sides.
    if (flipX) std::swap(across.first, across.last);
    if (flipY) std::swap(up.first, up.last);
    if (!across.crop(visible.left, visible.right) || !up.crop(visible.bottom, visible.top)) return;

    const float width = float(texture->width()), height = float(texture->height());
    const float left = across.first / width, right = across.last / width;
    const float bottom = up.first / height, top = up.last / height;
    // The last value of each vertex speaks of the side to the next one: lower, right, upper, left.
    polygon(texture, std::array<Vertex, 4>{{{{across.start, up.start}, left, bottom, {}, up.startsAtSeam},
                                            {{across.end, up.start}, right, bottom, {}, across.endsAtSeam},
                                            {{across.end, up.end}, right, top, {}, up.endsAtSeam},
                                            {{across.start, up.end}, left, top, {}, across.startsAtSeam}}});
}

// Without its transparent margins, but for what look-ups read of them.
Box Renderer::visiblePart(GpuTexture& picture, Size area, Size shown) const {
    // In perspective the shrinking changes from place to place, so one reach wouldn't do for the
    // whole picture; it then stays uncropped.
    if (purpose != Purpose::showing || !transform.isFlat()) return Box::everything();
    float shrink = 1;
    // Picture pixels for each screen pixel, in the direction where there are more: 400 pixels
    // shown over 100 give 4.
    if (picture.placement().canShrink)
        shrink = std::max(area.width / length(Point{transform.a, transform.b} * (shown.width * scale)),
                          area.height / length(Point{transform.c, transform.d} * (shown.height * scale)));
    const float reach = picture.reach(shrink);
    return picture.alpha().visible().grown(reach, reach);
}

void Renderer::rectangle(Rect place, ColorA color) {
    polygon(nullptr, cornersOf(place, color));
}

std::array<Renderer::Vertex, 4> Renderer::cornersOf(Rect place, ColorA color) {
    return {{{place.origin, 0, 0, color},
             {{place.right(), place.bottom()}, 0, 0, color},
             {{place.right(), place.top()}, 0, 0, color},
             {{place.left(), place.top()}, 0, 0, color}}};
}

void Renderer::quads(Texture* texture, std::span<const Vertex> vertices) {
    if (tint.a == 0 || vertices.size() < 4) return;
    // Vertices beyond a multiple of four are left out: ten make two quads. If this is false,
    // nothing of the letters is in the list, and each quad goes its own way.
    if (addLetters(static_cast<GpuTexture*>(texture), vertices.first(vertices.size() / 4 * 4))) return;
    for (size_t first = 0; first + 3 < vertices.size(); first += 4)
        polygon(texture, vertices.subspan(first, 4));
}

void Renderer::polygon(Texture* texture, std::span<const Vertex> vertices) {
    if (tint.a == 0) return;
    auto* picture = static_cast<GpuTexture*>(texture);
    setOutline(picture, vertices);
    if (purpose == Purpose::masking) return addToMask(picture);
    if (purpose == Purpose::counting) return void(++polygonCount);
    if (!outline.bounds().overlaps(clipper.box())) return;

    const bool isSmall = isShrunk(outline, picture);
    // `addTile` is false when the clip isn't plain there; the outline is still untouched then and
    // goes on to the clipper.
    if (const std::optional<Tile> tile = outlineAsTile(picture); tile && addTile(*tile, isSmall)) return;
    outline.makeCounterClockwise();
    clipper.add(outline, picture, isSmall, list);
}

// --- Onto the screen

void Renderer::setOutline(GpuTexture* picture, std::span<const Vertex> vertices) {
    const Point size = picture ? Point{float(picture->width()), float(picture->height())} : Point{};
    const bool isFlat = transform.isFlat();
    outline.corners.resize(vertices.size());
    for (size_t i = 0; i < vertices.size(); ++i) {
        const Vertex &vertex = vertices[i], &next = vertices[i + 1 < vertices.size() ? i + 1 : 0];
        outline.corners[i] = {
            (isFlat ? transform.apply(vertex.place) : transform.project(vertex.place)) * scale,
            isFlat ? 1 : 1 / transform.perspectiveScale(vertex.place),
            {vertex.u * size.x, vertex.v * size.y},
            shade(vertex.color),
            purpose != Purpose::marking && !vertex.isSeam && !isOnTransparentRim(picture, vertex, next)};
    }
}

// If it is a level rectangle of one colour, and its picture lies level in it.
std::optional<Tile> Renderer::outlineAsTile(GpuTexture* picture) const {
    // The corners must come in order around the rectangle, with the first side level. After a
    // quarter turn that side stands upright, so the outline is drawn as a polygon.
    if (outline.corners.size() != 4 || !transform.isFlat()) return {};
    const Polygon::Corner &a = outline.corners[0], &b = outline.corners[1], &c = outline.corners[2],
                          &d = outline.corners[3];
    const auto isRow = [](const Polygon::Corner& one, const Polygon::Corner& other) {
        return std::abs(one.place.y - other.place.y) < levelWithin && one.inPicture.y == other.inPicture.y &&
               one.color == other.color;
    };
    const auto isColumn = [](const Polygon::Corner& one, const Polygon::Corner& other) {
        return std::abs(one.place.x - other.place.x) < levelWithin && one.inPicture.x == other.inPicture.x &&
               one.color == other.color;
    };
    if (!isRow(a, b) || !isColumn(b, c) || !isRow(c, d) || !isColumn(d, a)) return {};

    Tile tile{{a.place.x, a.place.y, c.place.x, c.place.y}, a.inPicture, c.inPicture, picture, a.color};
    // A flipped or half turned node has its corners the wrong way round. The picture's corners are
    // exchanged along with the box's, so it still shows mirrored: a box from 100 to 0 becomes 0 to
    // 100, with `low.x` and `high.x` swapped.
    if (tile.box.left > tile.box.right) {
        std::swap(tile.box.left, tile.box.right);
        std::swap(tile.low.x, tile.high.x);
    }
    if (tile.box.bottom > tile.box.top) {
        std::swap(tile.box.bottom, tile.box.top);
        std::swap(tile.low.y, tile.high.y);
    }
    return tile;
}

// False if a clip leaves no tile of it.
bool Renderer::addTile(const Tile& whole, bool isShrunk) {
    const Box shown = whole.box.within(clipper.box());
    // Nothing shows, so there is nothing left to do for the caller either.
    if (shown.isEmpty()) return true;
    if (!clipper.isPlain(shown)) return false;

    GpuTexture* const texture = whole.picture ? whole.picture->placement().holder : nullptr;
    const bool isLarge = shown.area() >= Occlusion::smallestTile;
    // `first` and `tile` are the places that the quad and the tile get below, so the primitive has
    // to be made before either is added. Small ones get -1: occlusion may hide them whole, but
    // neither trims them nor lets them cover others.
    list.primitives.push_back({.material = {.texture = texture, .stencil = clipper.stencil()},
                               .bounds = shown,
                               .first = list.quadCount(),
                               .count = 1,
                               .tile = isLarge ? int(list.tiles.size()) : -1,
                               .isShrunk = isShrunk});
    const Tile tile = whole.part(shown);
    if (isLarge) list.tiles.push_back(tile);
    tile.write(list.addQuads(1));
    return true;
}

// Most texts are cut by no clip: all their letters at once, and taken back if one is cut after all.
bool Renderer::addLetters(GpuTexture* page, std::span<const Vertex> vertices) {
    if (!page || page->kind != GpuTexture::Kind::page || !transform.isFlat()) return false;
    if (purpose != Purpose::showing) return false;
    Primitive letters{.material = {.texture = page, .stencil = clipper.stencil()},
                      .bounds = Box::nothing(),
                      .first = list.quadCount(),
                      .count = uint32_t(vertices.size() / 4)};
    // `to` points at the new quads in the list, so they are filled before more are added.
    graphics::Vertex* to = list.addQuads(letters.count);
    for (const Vertex& vertex : vertices) {
        const Point place = transform.apply(vertex.place) * scale;
        letters.bounds.include(place.x, place.y);
        *to++ = {place.x, place.y, 1, vertex.u, vertex.v, shade(vertex.color)};
    }
    if (clipper.box().contains(letters.bounds) && clipper.isPlain(letters.bounds)) {
        list.primitives.push_back(letters);
        return true;
    }
    // They are the last quads in the list, so taking them off leaves the other primitives' places
    // as they were.
    list.removeQuads(letters.count);
    // Text wholly outside the clip is done with. Text that is partly inside returns false, and
    // `quads` then sends it through `polygon` letter by letter.
    return !letters.bounds.overlaps(clipper.box());
}

// --- The frame

void Renderer::begin(Size pixels, float pixelsPerPoint) {
    screen = {0, 0, pixels.width, pixels.height};
    scale = pixelsPerPoint;
    isGlowing = false;
    list.clear();
    clipper.begin(screen);
}

void Renderer::end() {
    // Must come before sorting: it hides primitives, writes trimmed quads to new places and
    // switches blending off, all of which the batches depend on.
    occlusion.apply(list);
    batcher.sort(list, screen);
    counted = {.quads = int(batcher.vertices().size() / 4)};
    for (const graphics::Batch& batch : batches())
        counted.drawCalls += int((batch.count + graphics::mostQuads - 1) / graphics::mostQuads);
}

void Renderer::show(graphics::Canvas* canvas, bool isOpaque) {
    graphics::draw(batcher.vertices(), batches(), canvas, isOpaque);
}

float Renderer::areaOf(const graphics::Batch& batch) const {
    float twice = 0;
    for (size_t quad = batch.first; quad < batch.first + batch.count; ++quad) {
        const auto at = batcher.vertices().subspan(quad * 4, 4);
        // Twice a quad's area is the cross product of its diagonals: for 10 x 4 it is 10 * 4 + 4 *
        // 10 = 80, so 40 in the end. The absolute value makes the direction of the corners
        // irrelevant.
        twice +=
            std::abs((at[2].x - at[0].x) * (at[3].y - at[1].y) - (at[2].y - at[0].y) * (at[3].x - at[1].x));
    }
    return twice / 2;
}

}  // namespace engine
