/*
 * Draws shapes, light and shadow on an image, partly through cairo and partly by changing bytes
 * directly. A shape of one part is filled as a path; for several parts, shadows and inner edges it
 * first becomes a mask in canvas pixels, through which the colour is laid under the identity
 * matrix. Effects on whole drawings collect what a callback paints in a cairo group and lay it
 * down at once. Direct access to pixels needs a flush before and a dirty mark after, or cairo and
 * the memory disagree.
 */
#include "assets/paint/canvas.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <random>

namespace {

// Cairo gets at least one pixel each way. The surface is freed with its last owner, so a copied
// Canvas shares the pixels of the first.
std::shared_ptr<cairo_surface_t> makeSurface(cairo_format_t format, int width, int height) {
    return {cairo_image_surface_create(format, std::max(1, width), std::max(1, height)),
            cairo_surface_destroy};
}
std::shared_ptr<cairo_t> makeCairo(cairo_surface_t* surface) {
    return {cairo_create(surface), cairo_destroy};
}

// Three passes of a running average along one line come close to the real bell curve. `step` leads to the
// next byte.
void blurLine(uint8_t* line, int count, int step, int radius, std::vector<uint8_t>& scratch) {
    scratch.resize(count);
    const int width = radius * 2 + 1;
    for (int pass = 0; pass < 3; pass++) {
        for (int i = 0; i < count; i++) scratch[i] = line[i * step];
        int sum = 0;
        // The window slides: one value enters and one leaves, so the cost per pixel doesn't grow
        // with the radius. Past the ends the edge value repeats. With radius 1, 0 0 90 0 0 becomes
        // 0 30 30 30 0, then 10 20 30 20 10, then 13 20 23 20 13.
        for (int i = -radius; i <= radius; i++) sum += scratch[std::clamp(i, 0, count - 1)];
        for (int i = 0; i < count; i++) {
            line[i * step] = static_cast<uint8_t>((sum + width / 2) / width);
            sum += scratch[std::min(i + radius + 1, count - 1)] - scratch[std::max(i - radius, 0)];
        }
    }
}

// `bytes` is the size of a pixel, 1 for a mask and 4 for a picture; each byte is blurred on its
// own. Rows and then columns add up to a blur in both directions. A blur of 4 has radius 2; below
// 1 nothing changes.
void blurSurface(cairo_surface_t* surface, double blur, int bytes) {
    const int radius = static_cast<int>(std::lround(blur / 2));
    if (radius < 1) return;
    cairo_surface_flush(surface);
    const int width = cairo_image_surface_get_width(surface),
              height = cairo_image_surface_get_height(surface);
    const int stride = cairo_image_surface_get_stride(surface);
    uint8_t* data = cairo_image_surface_get_data(surface);
    std::vector<uint8_t> scratch;
    for (int channel = 0; channel < bytes; channel++) {
        for (int y = 0; y < height; y++) blurLine(data + y * stride + channel, width, bytes, radius, scratch);
        for (int x = 0; x < width; x++) blurLine(data + x * bytes + channel, height, stride, radius, scratch);
    }
    cairo_surface_mark_dirty(surface);
}

void setColour(cairo_t* cairo, Colour colour) {
    cairo_set_source_rgba(cairo, colour.red, colour.green, colour.blue, colour.alpha);
}

// The root of the determinant is the factor by which lengths grow, whatever the turn. Size 2 at 90
// degrees has xx = yy = 0, xy = -2 and yx = 2: the root of 4 is 2.
double scaleOf(cairo_t* cairo) {
    cairo_matrix_t matrix;
    cairo_get_matrix(cairo, &matrix);
    return std::sqrt(std::abs(matrix.xx * matrix.yy - matrix.xy * matrix.yx));
}

}  // namespace

// The form of a shape in grey steps, cropped to its surroundings; x and y are pixels of the canvas.
struct Canvas::Mask {
    std::shared_ptr<cairo_surface_t> surface;
    int x, y;
};

Canvas::Canvas(int width, int height)
    : columns(width),
      rows(height),
      pixels(makeSurface(CAIRO_FORMAT_ARGB32, width, height)),
      cairo(makeCairo(pixels.get())) {}

// Whoever writes through the pointer must mark the surface dirty afterwards, as shade() and
// grain() do.
uint32_t* Canvas::row(int y) const {
    cairo_surface_flush(surface());
    return reinterpret_cast<uint32_t*>(cairo_image_surface_get_data(surface()) +
                                       y * cairo_image_surface_get_stride(surface()));
}

// Points pass through the matrix that `to` has now, the line width through the one it has when
// stroked, so the matrix must stay the same in between.
void Canvas::trace(cairo_t* to, const Shape::Part& part) const {
    cairo_new_path(to);
    for (const Shape::Step& step : part.steps) {
        const Spot* spots = step.spots;
        if (step.kind == 'M') cairo_move_to(to, spots[0].x, spots[0].y);
        if (step.kind == 'L') cairo_line_to(to, spots[0].x, spots[0].y);
        if (step.kind == 'C') {
            cairo_curve_to(to, spots[0].x, spots[0].y, spots[1].x, spots[1].y, spots[2].x, spots[2].y);
        }
        if (step.kind == 'Z') cairo_close_path(to);
    }
    cairo_set_line_cap(to, CAIRO_LINE_CAP_ROUND);
    cairo_set_line_join(to, CAIRO_LINE_JOIN_ROUND);
    cairo_set_line_width(to, part.lineWidth);
}

Canvas::Mask Canvas::mask(const Shape& shape, double room) const {
    cairo_matrix_t matrix;
    cairo_get_matrix(cairo.get(), &matrix);
    double left = 1e9, top = 1e9, right = -1e9, bottom = -1e9;
    for (const Shape::Part& part : shape.parts) {
        if (part.isCut) continue;
        cairo_save(cairo.get());
        trace(cairo.get(), part);
        // The path keeps its place on the canvas when the matrix changes, so its extents now come
        // out in pixels. They leave out the thickness of lines, which is added below.
        cairo_identity_matrix(cairo.get());
        double x1, y1, x2, y2;
        cairo_path_extents(cairo.get(), &x1, &y1, &x2, &y2);
        cairo_restore(cairo.get());
        const double line = part.lineWidth * scaleOf(cairo.get());
        left = std::min(left, x1 - line);
        top = std::min(top, y1 - line);
        right = std::max(right, x2 + line);
        bottom = std::max(bottom, y2 + line);
    }
    cairo_new_path(cairo.get());
    // Nothing outside the canvas matters, but for the shadows that reach in.
    left = std::floor(std::max(left, 0.0) - room), top = std::floor(std::max(top, 0.0) - room);
    right = std::ceil(std::min<double>(right, columns) + room),
    bottom = std::ceil(std::min<double>(bottom, rows) + room);
    const int width = std::max(1, static_cast<int>(right - left)),
              height = std::max(1, static_cast<int>(bottom - top));
    Mask mask{makeSurface(CAIRO_FORMAT_A8, width, height), static_cast<int>(left), static_cast<int>(top)};
    const auto pen = makeCairo(mask.surface.get());
    // Cairo applies the latest transformation first: points go through the canvas's matrix, then
    // move by the corner of the mask.
    cairo_translate(pen.get(), -mask.x, -mask.y);
    cairo_transform(pen.get(), &matrix);
    // Order counts: a cut clears only what the parts before it have drawn, and a later part can
    // cover the hole again.
    for (const Shape::Part& part : shape.parts) {
        trace(pen.get(), part);
        cairo_set_operator(pen.get(), part.isCut ? CAIRO_OPERATOR_CLEAR : CAIRO_OPERATOR_OVER);
        part.lineWidth > 0 ? cairo_stroke(pen.get()) : cairo_fill(pen.get());
    }
    return mask;
}

void Canvas::source(const Ink& ink, const Box& bounds) {
    if (ink.way == 0) return setColour(cairo.get(), ink.colours[0]);
    const double right = bounds.x + bounds.width, bottom = bounds.y + bounds.height;
    const double x = bounds.x + bounds.width * ink.centre.x, y = bounds.y + bounds.height * ink.centre.y;
    cairo_pattern_t* pattern = nullptr;
    if (ink.way == 'd') pattern = cairo_pattern_create_linear(0, bounds.y, 0, bottom);
    if (ink.way == 'a') pattern = cairo_pattern_create_linear(bounds.x, 0, right, 0);
    if (ink.way == 's') pattern = cairo_pattern_create_linear(bounds.x, bounds.y, right, bottom);
    if (ink.way == 'r') {
        pattern =
            cairo_pattern_create_radial(x, y, 0, x, y, ink.size * std::max(bounds.width, bounds.height));
    }
    for (size_t i = 0; i < ink.colours.size(); i++) {
        const Colour& colour = ink.colours[i];
        cairo_pattern_add_color_stop_rgba(pattern, i / (ink.colours.size() - 1.0), colour.red, colour.green,
                                          colour.blue, colour.alpha);
    }
    cairo_set_source(cairo.get(), pattern);
    cairo_pattern_destroy(pattern);
}

void Canvas::fill(const Shape& shape, const Ink& ink) {
    if (shape.parts.empty()) return;
    source(ink, shape.bounds());
    if (shape.parts.size() == 1) {
        trace(cairo.get(), shape.parts[0]);
        return shape.parts[0].lineWidth > 0 ? cairo_stroke(cairo.get()) : cairo_fill(cairo.get());
    }
    // Parts join in the mask first. Where two overlap, ink of half opacity would otherwise be laid
    // twice and show at 0.75, and a cut would have to clear the canvas itself.
    const Mask form = mask(shape, 1);
    cairo_save(cairo.get());
    cairo_identity_matrix(cairo.get());
    // The ink was set in the canvas's own measure, and stays there.
    cairo_mask_surface(cairo.get(), form.surface.get(), form.x, form.y);
    cairo_restore(cairo.get());
}

void Canvas::fill(const Ink& ink) {
    fill(box(0, 0, columns, rows), ink);
}

void Canvas::shade(const std::function<Colour(Spot)>& colourAt) {
    const Canvas layer(columns, rows);
    for (int y = 0; y < rows; y++) {
        uint32_t* pixel = layer.row(y);
        for (int x = 0; x < columns; x++) {
            const Colour colour = colourAt({x + 0.5, y + 0.5});
            const double alpha = std::clamp(colour.alpha, 0.0, 1.0) * 255;
            // Pushes in alpha, red, green and blue, each multiplied by alpha. Red 1, green 0.5,
            // blue 0 at alpha 0.5 give 128, 128, 64 and 0.
            for (const double part : {1.0, colour.red, colour.green, colour.blue})
                pixel[x] = pixel[x] << 8 | static_cast<uint32_t>(std::clamp(part, 0.0, 1.0) * alpha + 0.5);
        }
    }
    cairo_surface_mark_dirty(layer.surface());
    cairo_save(cairo.get());
    cairo_identity_matrix(cairo.get());
    put(layer, 0, 0);
    cairo_restore(cairo.get());
}

void Canvas::shadow(const Shape& shape, Colour colour, double blur, double x, double y) {
    if (shape.parts.empty()) return;
    const double scale = scaleOf(cairo.get());
    // Three passes with radius blur / 2 reach about 1.5 times the blur; the room is larger, so the
    // shadow isn't cut off. Blur 4 at scale 1 reaches 6 pixels and gets 10.
    const Mask form = mask(shape, blur * scale * 2 + 2);
    blurSurface(form.surface.get(), blur * scale, 1);
    cairo_save(cairo.get());
    cairo_identity_matrix(cairo.get());
    setColour(cairo.get(), colour);
    // The offset grows with the scale but doesn't turn, so inside a turned at() the shadow still
    // falls the same way.
    cairo_mask_surface(cairo.get(), form.surface.get(), form.x + x * scale, form.y + y * scale);
    cairo_restore(cairo.get());
}

void Canvas::inner(const Shape& shape, Colour colour, double blur, double x, double y) {
    if (shape.parts.empty()) return;
    const double scale = scaleOf(cairo.get());
    const double room = (blur + std::abs(x) + std::abs(y)) * scale + 2;
    const Mask form = mask(shape, room);
    const int width = cairo_image_surface_get_width(form.surface.get());
    const int height = cairo_image_surface_get_height(form.surface.get());

    // Everything round the shape throws light or shade over its edge; only what falls inside is kept.
    const auto around = makeSurface(CAIRO_FORMAT_A8, width, height);
    const auto pen = makeCairo(around.get());
    cairo_paint(pen.get());
    cairo_set_operator(pen.get(), CAIRO_OPERATOR_DEST_OUT);
    // Takes the moved shape out of the full surface. With y = 2 at scale 1, a strip two pixels
    // high along the shape's upper edge stays covered, and that is where the colour shows.
    cairo_set_source_surface(pen.get(), form.surface.get(), x * scale, y * scale);
    cairo_paint(pen.get());
    blurSurface(around.get(), blur * scale, 1);
    // After the blur, the unmoved shape limits the result to its inside; blurring later would
    // soften that edge too.
    cairo_set_operator(pen.get(), CAIRO_OPERATOR_DEST_IN);
    cairo_set_source_surface(pen.get(), form.surface.get(), 0, 0);
    cairo_paint(pen.get());

    cairo_save(cairo.get());
    cairo_identity_matrix(cairo.get());
    setColour(cairo.get(), colour);
    cairo_mask_surface(cairo.get(), around.get(), form.x, form.y);
    cairo_restore(cairo.get());
}

void Canvas::inside(const Shape& shape, const std::function<void()>& draw) {
    const Mask form = mask(shape, 1);
    // The group gathers what `draw` paints on a clear layer, so the mask trims only that and not
    // what was on the canvas.
    cairo_push_group(cairo.get());
    draw();
    cairo_pop_group_to_source(cairo.get());
    cairo_save(cairo.get());
    cairo_identity_matrix(cairo.get());
    cairo_mask_surface(cairo.get(), form.surface.get(), form.x, form.y);
    cairo_restore(cairo.get());
}

void Canvas::at(double x, double y, double size, double degrees, const std::function<void()>& draw) {
    // A point meets these from the last to the first: at(40, 40, 2, 90) takes 10, 0 to 20, 0, then
    // to 0, 20 and then to 40, 60.
    cairo_save(cairo.get());
    cairo_translate(cairo.get(), x, y);
    cairo_rotate(cairo.get(), degrees * std::numbers::pi / 180);
    cairo_scale(cairo.get(), size, size);
    draw();
    cairo_restore(cairo.get());
}

void Canvas::faint(double opacity, const std::function<void()>& draw) {
    // As one group, overlapping shapes fade together and don't show through each other.
    cairo_push_group(cairo.get());
    draw();
    cairo_pop_group_to_source(cairo.get());
    cairo_paint_with_alpha(cairo.get(), opacity);
}

void Canvas::shine(const std::function<void()>& draw) {
    cairo_push_group(cairo.get());
    draw();
    cairo_pop_group_to_source(cairo.get());
    cairo_save(cairo.get());
    // Restoring afterwards keeps the adding to this one paint, so later drawing covers again.
    cairo_set_operator(cairo.get(), CAIRO_OPERATOR_ADD);
    cairo_paint(cairo.get());
    cairo_restore(cairo.get());
}

void Canvas::put(const Canvas& picture, double x, double y) {
    cairo_set_source_surface(cairo.get(), picture.surface(), x, y);
    cairo_paint(cairo.get());
}

void Canvas::put(const Canvas& picture, double x, double y, double size, double degrees, double opacity) {
    // Cairo's own filter skips pixels when it shrinks much, so halve first.
    if (size < 0.5) {
        const Canvas half = picture.resized((picture.width() + 1) / 2, (picture.height() + 1) / 2);
        // Using the real widths keeps the size right when an odd width was rounded up. A picture
        // 100 wide at size 0.2 becomes 50 wide at 0.4, then 25 wide at 0.8: still 20 pixels.
        return put(half, x, y, size * picture.width() / half.width(), degrees, opacity);
    }
    at(x, y, size, degrees, [&] {
        cairo_set_source_surface(cairo.get(), picture.surface(), -picture.width() / 2.0,
                                 -picture.height() / 2.0);
        cairo_pattern_set_filter(cairo_get_source(cairo.get()), CAIRO_FILTER_GOOD);
        cairo_paint_with_alpha(cairo.get(), opacity);
    });
}

// Works on the canvas's own pixels, so within the `draw` of inside(), faint() or shine() it
// changes what lies below and not the group. The same seed and size give the same noise.
void Canvas::grain(double strength, unsigned seed) {
    std::minstd_rand random(seed);
    for (int y = 0; y < rows; y++) {
        uint32_t* pixel = row(y);
        for (int x = 0; x < columns; x++, pixel++) {
            const int alpha = static_cast<int>(*pixel >> 24);
            // The sum of two even numbers is mostly small, as in real grain.
            const double noise = (random() % 1024 + random() % 1024) / 1023.0 - 1;
            // The three colours get the same change, scaled by alpha because they are stored
            // multiplied by it: noise 0.5 at strength 10 and alpha 128 gives about 2.51, rounded
            // to 3.
            const int change = static_cast<int>(std::lround(noise * strength * alpha / 255));
            uint32_t result = static_cast<uint32_t>(alpha) << 24;
            for (int shift = 0; shift < 24; shift += 8) {
                const int value = static_cast<int>(*pixel >> shift & 255) + change;
                // A colour multiplied by alpha may not exceed it; clear pixels therefore stay
                // clear.
                result |= static_cast<uint32_t>(std::clamp(value, 0, alpha)) << shift;
            }
            *pixel = result;
        }
    }
    cairo_surface_mark_dirty(surface());
}

Canvas Canvas::blurred(double blur) const {
    // A new canvas with pixels of its own; copying this one would share them and blur the
    // original.
    Canvas copy(columns, rows);
    copy.put(*this, 0, 0);
    blurSurface(copy.surface(), blur, 4);
    return copy;
}

Canvas Canvas::resized(int width, int height) const {
    Canvas copy(width, height);
    cairo_scale(copy.cairo.get(), static_cast<double>(width) / columns, static_cast<double>(height) / rows);
    cairo_set_source_surface(copy.cairo.get(), surface(), 0, 0);
    cairo_pattern_set_filter(cairo_get_source(copy.cairo.get()), CAIRO_FILTER_GOOD);
    cairo_paint(copy.cairo.get());
    cairo_identity_matrix(copy.cairo.get());
    return copy;
}

Canvas Canvas::flipped() const {
    Canvas copy(columns, rows);
    cairo_scale(copy.cairo.get(), -1, 1);
    // Mirroring sends x to -x, so the picture is laid from -columns to 0. In one 80 wide, the
    // point at 10 lies at -70 and ends at 70.
    cairo_set_source_surface(copy.cairo.get(), surface(), -columns, 0);
    cairo_paint(copy.cairo.get());
    cairo_identity_matrix(copy.cairo.get());
    return copy;
}
