/*
 * Builds outlines as lists of steps, measures and reshapes them, and turns SVG path text and
 * laid-out writing into the same form. The step methods append to the newest part of a Shape and
 * chain, while +, - and the transforms return changed copies, so a finished shape can be reused.
 * The ready-made figures end in those same steps: an ellipse starts as a rounded box, a star as a
 * polygon, a slice as an arc. y points down, and angles are degrees clockwise from the top.
 */
#include <pango/pangocairo.h>

#include <cmath>
#include <cstdlib>
#include <iostream>
#include <numbers>

#include "assets/paint/canvas.h"

namespace {

// This equals 4/3 * tan(22.5 degrees), which is what addArc's formula gives for a step of 90
// degrees and a radius of 1.
constexpr double curve = 0.5522847498;  // how far a quarter circle's handles reach

// 0 degrees is straight up and 90 is to the right: the sine goes to x, and the cosine is
// subtracted because y grows downwards.
Spot onCircle(double x, double y, double radius, double degrees) {
    const double angle = degrees * std::numbers::pi / 180;
    return {x + radius * std::sin(angle), y - radius * std::cos(angle)};
}

// Continues a shape whose pen already stands at the angle from; it makes no move of its own. If to
// is smaller than from, step and reach turn negative and the arc runs anticlockwise, which pie
// needs for its inner edge. From 90 to 270 gives four pieces of 45 degrees.
void addArc(Shape& shape, double x, double y, double radius, double from, double to) {
    const int pieces = std::max(1, static_cast<int>(std::ceil(std::abs(to - from) / 45)));
    const double step = (to - from) / pieces;
    // A handle is 4/3 * tan(step / 4) * radius long; dividing by 720 combines that quarter with
    // the change to radians. A 45 degree piece of radius 100 gets handles of about 26.5.
    const double reach = 4.0 / 3 * std::tan(step * std::numbers::pi / 720) * radius;
    for (int i = 0; i < pieces; i++) {
        const double a = from + i * step, b = a + step;
        const Spot start = onCircle(x, y, radius, a), end = onCircle(x, y, radius, b);
        // The direction along the circle is the angle plus 90, so these are offsets along the
        // tangents, added at the start and subtracted at the end.
        const Spot first = onCircle(0, 0, reach, a + 90), second = onCircle(0, 0, reach, b + 90);
        shape.curveTo(start.x + first.x, start.y + first.y, end.x - second.x, end.y - second.y, end.x, end.y);
    }
}

}  // namespace

// A moveTo opens a new contour but not a new part, so contours drawn in a row share one line width
// and one cut mark. After a + or -, further steps go into the part that was appended last.
Shape::Part& Shape::last() {
    if (parts.empty()) parts.emplace_back();
    return parts.back();
}

Shape& Shape::moveTo(double x, double y) {
    last().steps.push_back({'M', {{x, y}}});
    return *this;
}
Shape& Shape::lineTo(double x, double y) {
    last().steps.push_back({'L', {{x, y}}});
    return *this;
}
Shape& Shape::curveTo(double x1, double y1, double x2, double y2, double x, double y) {
    last().steps.push_back({'C', {{x1, y1}, {x2, y2}, {x, y}}});
    return *this;
}
Shape& Shape::close() {
    last().steps.push_back({'Z', {}});
    return *this;
}

// Parts are appended and not merged, so each keeps its own line width and cut mark.
Shape Shape::operator+(const Shape& other) const {
    Shape both = *this;
    both.parts.insert(both.parts.end(), other.parts.begin(), other.parts.end());
    return both;
}
// The loop takes each part by value, so marking it as cut leaves the other shape as it was.
Shape Shape::operator-(const Shape& other) const {
    Shape rest = *this;
    for (Part part : other.parts) {
        part.isCut = true;
        rest.parts.push_back(part);
    }
    return rest;
}

// Handles are changed along with end points. For moving, scaling and turning that gives the exact
// curve; for a free change the curve between the points is an approximation. Line widths are no
// points, so they need a factor of their own.
Shape Shape::transformed(const std::function<Spot(Spot)>& change, double lineScale) const {
    Shape result = *this;
    for (Part& part : result.parts) {
        part.lineWidth *= lineScale;
        for (Step& step : part.steps)
            for (Spot& spot : step.spots) spot = change(spot);
    }
    return result;
}
Shape Shape::moved(double x, double y) const {
    return transformed([=](Spot spot) { return Spot{spot.x + x, spot.y + y}; }, 1);
}
// One line width can't follow two factors, so it takes their geometric mean: scaled(4, 1) doubles
// it. The absolute value lets negative factors mirror a shape. Call line() afterwards to get an
// exact width.
Shape Shape::scaled(double x, double y) const {
    return transformed([=](Spot spot) { return Spot{spot.x * x, spot.y * y}; }, std::sqrt(std::abs(x * y)));
}
// Turns about the origin, clockwise for positive degrees: (0, -1) turned by 90 becomes (1, 0).
// Shapes are therefore turned first and moved into place afterwards.
Shape Shape::turned(double degrees) const {
    const double sine = std::sin(degrees * std::numbers::pi / 180),
                 cosine = std::cos(degrees * std::numbers::pi / 180);
    return transformed(
        [=](Spot spot) {
            return Spot{spot.x * cosine - spot.y * sine, spot.x * sine + spot.y * cosine};
        },
        1);
}
Shape Shape::bent(const std::function<Spot(Spot)>& change) const {
    return transformed(change, 1);
}
Shape Shape::line(double width) const {
    Shape result = *this;
    for (Part& part : result.parts) part.lineWidth = width;
    return result;
}

// Counts handles as if they were points and ignores line widths, so the box may be larger than the
// curve. A curve from (0, 0) to (10, 0) with handles at y = -40 rises only 30, yet counts as 40
// high. Cut parts can't enlarge a shape and are skipped.
Box Shape::bounds() const {
    double left = 1e9, top = 1e9, right = -1e9, bottom = -1e9;
    for (const Part& part : parts) {
        if (part.isCut) continue;
        for (const Step& step : part.steps) {
            const int count = step.kind == 'C' ? 3 : step.kind == 'Z' ? 0 : 1;
            for (int i = 0; i < count; i++) {
                left = std::min(left, step.spots[i].x);
                right = std::max(right, step.spots[i].x);
                top = std::min(top, step.spots[i].y);
                bottom = std::max(bottom, step.spots[i].y);
            }
        }
    }
    // The limits are still crossed only if no point was found.
    if (left > right) return {};
    return {left, top, right - left, bottom - top};
}

// Flattens the first contour of the first part. The shape must have a part that begins with a
// moveTo, since a curve takes its start from the point before it. Straight sides are not divided;
// spacing applies to curves alone.
std::vector<Spot> Shape::spots(double spacing) const {
    std::vector<Spot> result;
    const auto add = [&](Spot spot) {
        if (result.empty() || distance(result.back(), spot) > 0.01) result.push_back(spot);
    };
    for (const Step& step : parts.at(0).steps) {
        if (step.kind == 'Z') break;
        if (step.kind != 'C') {
            add(step.spots[0]);
            continue;
        }
        const Spot a = result.back(), b = step.spots[0], c = step.spots[1], d = step.spots[2];
        // The way along the handles is never shorter than the curve, so pieces average less than
        // spacing: 100 long at a spacing of 15 gives 1 + 6 = 7 pieces.
        const int pieces = 1 + static_cast<int>((distance(a, b) + distance(b, c) + distance(c, d)) / spacing);
        for (int i = 1; i <= pieces; i++) {
            const double t = static_cast<double>(i) / pieces, s = 1 - t;
            add({s * s * (s * a.x + 3 * t * b.x) + t * t * (3 * s * c.x + t * d.x),
                 s * s * (s * a.y + 3 * t * b.y) + t * t * (3 * s * c.y + t * d.y)});
        }
    }
    // A closed outline often ends where it began; dropping the repeat keeps neighbouring spots
    // apart, also across the end of the list.
    if (distance(result.front(), result.back()) <= 0.01) result.pop_back();
    return result;
}

double distance(Spot from, Spot to) {
    return std::sqrt((to.x - from.x) * (to.x - from.x) + (to.y - from.y) * (to.y - from.y));
}

Shape box(double x, double y, double width, double height, double radius) {
    Shape shape;
    // Half the shorter side is the largest radius that fits, so a bigger one yields a pill: a box
    // 108 x 17 stops at 8.5.
    radius = std::min({radius, width / 2, height / 2});
    if (radius <= 0) {
        return shape.moveTo(x, y)
            .lineTo(x + width, y)
            .lineTo(x + width, y + height)
            .lineTo(x, y + height)
            .close();
    }
    // Handles are measured here from the corner and not from the curve's end: a radius of 10 puts
    // them about 4.5 from the corner.
    const double far = radius * (1 - curve), right = x + width, bottom = y + height;
    shape.moveTo(x + radius, y).lineTo(right - radius, y);
    shape.curveTo(right - far, y, right, y + far, right, y + radius).lineTo(right, bottom - radius);
    shape.curveTo(right, bottom - far, right - far, bottom, right - radius, bottom)
        .lineTo(x + radius, bottom);
    shape.curveTo(x + far, bottom, x, bottom - far, x, bottom - radius).lineTo(x, y + radius);
    return shape.curveTo(x, y + far, x + far, y, x + radius, y).close();
}

Shape ellipse(double x, double y, double radiusX, double radiusY) {
    // The box with radius 1 is a unit circle. Scaling works from the origin, so it has to come
    // before the move.
    return box(-1, -1, 2, 2, 1).scaled(radiusX, radiusY).moved(x, y);
}
Shape circle(double x, double y, double radius) {
    return ellipse(x, y, radius, radius);
}
// The width goes inwards: radius 50 and width 10 cover 40 to 50.
Shape ring(double x, double y, double radius, double width) {
    return circle(x, y, radius) - circle(x, y, radius - width);
}

Shape polygon(const std::vector<Spot>& spots) {
    Shape shape;
    // The first spot is recognised by its address, so the loop variable must stay a reference.
    for (const Spot& spot : spots)
        &spot == &spots[0] ? shape.moveTo(spot.x, spot.y) : shape.lineTo(spot.x, spot.y);
    return shape.close();
}

// The radius is the length taken off each side at a corner, not that of a circle. It is limited to
// half the side so that neighbouring corners can't overlap: a side of 20 gives up at most 10 at
// each end. Neighbouring spots must differ, because the side's length is a divisor.
Shape rounded(const std::vector<Spot>& spots, double radius) {
    Shape shape;
    const size_t count = spots.size();
    for (size_t i = 0; i < count; i++) {
        // Adding count first keeps the unsigned index from wrapping below zero at the first
        // corner.
        const Spot before = spots[(i + count - 1) % count], corner = spots[i], after = spots[(i + 1) % count];
        const auto towards = [&](Spot end) {
            const double length = std::hypot(end.x - corner.x, end.y - corner.y);
            const double part = std::min(radius, length / 2) / length;
            return Spot{corner.x + (end.x - corner.x) * part, corner.y + (end.y - corner.y) * part};
        };
        const Spot start = towards(before), end = towards(after);
        i == 0 ? shape.moveTo(start.x, start.y) : shape.lineTo(start.x, start.y);
        // 0 would cut the corner straight, and 1 would put both handles on the corner itself.
        constexpr double pull = 0.6;
        shape.curveTo(start.x + (corner.x - start.x) * pull, start.y + (corner.y - start.y) * pull,
                      end.x + (corner.x - end.x) * pull, end.y + (corner.y - end.y) * pull, end.x, end.y);
    }
    return shape.close();
}

Shape starShape(double x, double y, double outer, double inner, int points, double turn) {
    std::vector<Spot> spots;
    for (int i = 0; i < points * 2; i++) {
        spots.push_back(onCircle(x, y, i % 2 ? inner : outer, turn + i * 180.0 / points));
    }
    return polygon(spots);
}

Shape arc(double x, double y, double radius, double from, double to) {
    Shape shape;
    const Spot start = onCircle(x, y, radius, from);
    shape.moveTo(start.x, start.y);
    addArc(shape, x, y, radius, from, to);
    return shape;
}

// Runs out along the outer arc and back along the inner one, as a single contour. With inner at 0,
// onCircle returns the centre, and the line there and the close make the two straight edges.
Shape pie(double x, double y, double radius, double from, double to, double inner) {
    Shape shape = arc(x, y, radius, from, to);
    const Spot end = onCircle(x, y, inner, to);
    shape.lineTo(end.x, end.y);
    if (inner > 0) addArc(shape, x, y, inner, to, from);
    return shape.close();
}

// Reads M, L, H, V, C, S, Q and Z, in capitals for absolute and small letters for relative
// positions; paths must keep to these. A command stays in force until the next letter, so further
// numbers repeat it.
Shape svg(std::string_view path) {
    Shape shape;
    // A string_view need not end in a zero, which strtod and the loop below rely on.
    const std::string text(path);
    const char* at = text.c_str();
    char command = 'M';
    Spot pen, start, handle;
    const auto number = [&] {
        while (*at == ' ' || *at == ',' || *at == '\n') at++;
        char* end;
        const double value = std::strtod(at, &end);
        if (end == at) std::abort();  // a mistyped path
        at = end;
        return value;
    };
    while (true) {
        while (*at == ' ' || *at == ',' || *at == '\n') at++;
        if (!*at) return shape;
        if (std::isalpha(static_cast<unsigned char>(*at))) command = *at++;
        const bool isRelative = std::islower(static_cast<unsigned char>(command));
        // The pen moves only after a command has read its points, so relative points of one curve
        // all count from where the curve starts.
        const auto spot = [&] {
            const double x = number(), y = number();
            return isRelative ? Spot{pen.x + x, pen.y + y} : Spot{x, y};
        };
        const char kind = static_cast<char>(std::toupper(static_cast<unsigned char>(command)));
        if (kind == 'Z') {
            shape.close();
            pen = handle = start;
            continue;
        }
        if (kind == 'C' || kind == 'S') {
            // S mirrors the previous curve's second handle in the pen: pen (10, 0) and handle (8,
            // -4) give (12, 4). After other commands the handle equals the pen, and so does the
            // result.
            const Spot first = kind == 'C' ? spot() : Spot{2 * pen.x - handle.x, 2 * pen.y - handle.y};
            const Spot second = spot(), end = spot();
            shape.curveTo(first.x, first.y, second.x, second.y, end.x, end.y);
            handle = second;
            pen = end;
            continue;
        }
        if (kind == 'Q') {
            const Spot middle = spot(), end = spot();
            // Handles two thirds of the way to the single control point describe the same curve as
            // a cubic.
            shape.curveTo(pen.x + (middle.x - pen.x) * 2 / 3, pen.y + (middle.y - pen.y) * 2 / 3,
                          end.x + (middle.x - end.x) * 2 / 3, end.y + (middle.y - end.y) * 2 / 3, end.x,
                          end.y);
            pen = handle = end;
            continue;
        }
        if (kind == 'H') pen.x = number() + (isRelative ? pen.x : 0);
        if (kind == 'V') pen.y = number() + (isRelative ? pen.y : 0);
        if (kind == 'M' || kind == 'L') pen = spot();
        handle = pen;
        if (kind == 'M') {
            shape.moveTo(pen.x, pen.y);
            start = pen;
            // More pairs after a move are lines, as SVG has it.
            command = isRelative ? 'l' : 'L';
        } else {
            shape.lineTo(pen.x, pen.y);
        }
    }
}

// A missing font would give every picture other letters without a word.
static void requireFont(PangoLayout* layout, const PangoFontDescription* wanted) {
    // Pango answers with a substitute when a family is missing, so the name it found has to be
    // compared.
    PangoFont* font = pango_context_load_font(pango_layout_get_context(layout), wanted);
    PangoFontDescription* found = pango_font_describe(font);
    const std::string name = pango_font_description_get_family(found),
                      family = pango_font_description_get_family(wanted);
    pango_font_description_free(found);
    g_object_unref(font);
    if (name.starts_with(family)) return;
    std::cerr << "The font " << family << " is missing (packages fonts-lato and fonts-noto-core)\n";
    std::exit(1);
}

// Sets the text, copies its outline and shifts it: align 0 puts the left edge at x, 0.5 the
// middle, 1 the right edge. y is the middle of the capitals, or of the whole outline for Khmer.
Shape letters(std::string_view text, double x, double y, double size, Face face, double align) {
    const bool hasKhmer = text.find("\xE1\x9E") != text.npos;  // U+1780 to U+17BF: the consonants
    // Without bounds: letters that lie far outside a surface are left out of the path.
    static const std::shared_ptr<cairo_surface_t> scratch(
        cairo_recording_surface_create(CAIRO_CONTENT_ALPHA, nullptr), cairo_surface_destroy);
    const std::shared_ptr<cairo_t> cairo(cairo_create(scratch.get()), cairo_destroy);
    const std::shared_ptr<PangoLayout> layout(pango_cairo_create_layout(cairo.get()), g_object_unref);
    PangoFontDescription* font =
        pango_font_description_from_string(face == Face::text ? "Lato Bold" : "Lato Black");
    pango_font_description_set_absolute_size(font, size * (hasKhmer ? 1.1 : 1) * PANGO_SCALE);
    requireFont(layout.get(), font);
    if (hasKhmer) {
        pango_font_description_set_family(font, "Noto Sans Khmer");
        requireFont(layout.get(), font);
        // Set only after both checks, because requireFont compares a single family name.
        pango_font_description_set_family(font, "Lato,Noto Sans Khmer");  // digits and Latin stay in Lato
    }
    pango_layout_set_font_description(layout.get(), font);
    pango_font_description_free(font);
    pango_layout_set_text(layout.get(), text.data(), static_cast<int>(text.size()));
    cairo_font_options_t* options = cairo_font_options_create();
    // Hinting would snap outlines and advances to whole pixels; without it, letters keep their
    // proportions at every size.
    cairo_font_options_set_hint_style(options, CAIRO_HINT_STYLE_NONE);
    cairo_font_options_set_hint_metrics(options, CAIRO_HINT_METRICS_OFF);
    pango_cairo_context_set_font_options(pango_layout_get_context(layout.get()), options);
    cairo_font_options_destroy(options);
    // The layout must be told that its context changed after it was created.
    pango_layout_context_changed(layout.get());

    pango_cairo_layout_path(cairo.get(), layout.get());
    const std::shared_ptr<cairo_path_t> path(cairo_copy_path(cairo.get()), cairo_path_destroy);
    Shape shape;
    // A header's length counts itself and its points, so it leads to the next header, and the
    // points start at step[1].
    for (int i = 0; i < path->num_data; i += path->data[i].header.length) {
        const cairo_path_data_t* step = &path->data[i];
        if (step->header.type == CAIRO_PATH_MOVE_TO) shape.moveTo(step[1].point.x, step[1].point.y);
        if (step->header.type == CAIRO_PATH_LINE_TO) shape.lineTo(step[1].point.x, step[1].point.y);
        if (step->header.type == CAIRO_PATH_CURVE_TO) {
            shape.curveTo(step[1].point.x, step[1].point.y, step[2].point.x, step[2].point.y, step[3].point.x,
                          step[3].point.y);
        }
        if (step->header.type == CAIRO_PATH_CLOSE_PATH) shape.close();
    }
    const Box bounds = shape.bounds();
    // Latin letters stand on a common line; a script with signs above and below is centred as it comes.
    const double baseline = pango_layout_get_baseline(layout.get()) / static_cast<double>(PANGO_SCALE);
    // 0.36 of the size is about half a capital's height. At size 100 the baseline lands 36 below
    // y, whether or not a word has descenders.
    const double middle = hasKhmer ? bounds.y + bounds.height / 2 : baseline - size * 0.36;
    return shape.moved(x - bounds.x - bounds.width * align, y - middle);
}

// Only ever shrinks: text 250 wide in a width of 200 is scaled by 0.8. Setting it at the origin
// first keeps its anchor in place while scaling, and the lower limit of 1 avoids dividing by zero
// for empty text.
Shape fittedLetters(std::string_view text, double x, double y, double size, double width, Face face) {
    const Shape shape = letters(text, 0, 0, size, face);
    const double scale = std::min(1.0, width / std::max(1.0, shape.bounds().width));
    return shape.scaled(scale).moved(x, y);
}
