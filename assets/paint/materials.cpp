/*
 * Gives flat shapes depth by three means: soft shadows beneath, gradients on the face, inner
 * shadows along the edges. The surface functions paint on a canvas they are given, while the
 * picture functions make one, inset a shape so that its shadow has room, and return the result.
 * Paint goes from back to front, so the order of calls decides which layer stays visible.
 */
#include "assets/paint/materials.h"

#include "assets/paint/icons.h"

// Shared by the rim and the shape it encloses, so that both round their corners alike. It must
// stay above 6, the largest inset in popupRim, or that line would have no corner radius left.
constexpr double popupRadius = 22;

// Paints shadows alone, so it belongs before the shape's own fill. A height of 10 gives a wide
// shadow, blurred by 16 and 8 lower, and a tighter one, blurred by 4 and 2.5 lower.
void lift(Canvas& canvas, const Shape& shape, double height, double strength) {
    canvas.shadow(shape, faded(palette::night, strength), height * 1.6, 0, height * 0.8);
    canvas.shadow(shape, faded(palette::night, strength * 0.7), height * 0.4, 0, height * 0.25);
}

void enamel(Canvas& canvas, const Shape& shape, Colour colour, double depth) {
    const Colour rim = darker(colour, 0.45);
    canvas.fill(shape, Ink::down({lighter(colour, 0.24), colour, darker(colour, 0.22)}));
    // Moved up, the dark inner shadow shows along the lower edge; the light one after it moves
    // down and shows along the upper edge.
    canvas.inner(shape, faded(rim, 0.9), depth * 0.8, 0, -depth);
    canvas.inner(shape, faded(lighter(colour, 0.75), 0.85), depth * 0.5, 0, depth * 0.5);
}

void metal(Canvas& canvas, const Shape& shape, double depth, Colour colour) {
    const Colour light = lighter(colour, 0.62), dark = mix(colour, rgb(0x5c2a00), 0.5);
    canvas.fill(shape, Ink::down({light, colour, mix(colour, dark, 0.45), colour, light}));
    canvas.inner(shape, faded(dark, 0.95), depth, 0, -depth);
    canvas.inner(shape, faded(palette::white, 0.9), depth * 0.6, 0, depth * 0.6);
}

void sunk(Canvas& canvas, const Shape& shape, Colour colour) {
    // Goes first, so that below the filled shape a line one pixel high remains, like light on the
    // lower lip of a hole.
    canvas.shadow(shape, faded(palette::white, 0.10), 0, 0, 1);
    canvas.fill(shape, colour);
    canvas.inner(shape, faded(palette::black, 0.55), 5, 0, 3);
}

void board(Canvas& canvas, const Shape& shape, Colour colour) {
    canvas.fill(shape, Ink::down({lighter(colour, 0.07), colour, darker(colour, 0.22)}));
    canvas.inner(shape, faded(lighter(colour, 0.6), 0.45), 1.5, 0, 1.5);
    canvas.inner(shape, faded(palette::night, 0.5), 3, 0, -2);
}

void sign(Canvas& canvas, const Shape& shape, const Ink& ink, double height) {
    canvas.shadow(shape, faded(palette::night, 0.5), height, 0, height);
    canvas.fill(shape, ink);
}

void title(Canvas& canvas, const Shape& text, Colour colour, double depth) {
    const Colour seat = mix(mix(colour, rgb(0x5c1a00), 0.7), palette::night, 0.35);
    const Shape around = text + text.line(depth * 3);
    canvas.shadow(around, faded(palette::night, 0.6), depth * 4, 0, depth * 2);
    canvas.fill(around.moved(0, depth), darker(seat, 0.4));
    canvas.fill(around, seat);
    canvas.fill(text, Ink::down({lighter(colour, 0.85), lighter(colour, 0.5), colour,
                                 mix(colour, palette::orange, 0.22)}));
    canvas.inner(text, faded(seat, 0.55), depth * 0.6, 0, -depth * 0.6);
    canvas.inner(text, faded(palette::white, 0.9), depth * 0.4, 0, depth * 0.45);
}

Shape popupShape(Box bounds) {
    return box(bounds.x, bounds.y, bounds.width, bounds.height, popupRadius);
}

void popupRim(Canvas& canvas, Box bounds) {
    using namespace palette;
    const auto line = [&](double inset, double width, Colour colour) {
        // The corner radius shrinks with the inset, which keeps the lines parallel round the
        // corners: inset 6 leaves a radius of 16.
        canvas.fill(box(bounds.x + inset, bounds.y + inset, bounds.width - 2 * inset,
                        bounds.height - 2 * inset, popupRadius - inset)
                        .line(width),
                    colour);
    };
    line(6, 2, faded(darker(royal, 0.5), 0.55));
    line(3, 6, goldDark);
    line(2.8, 3.8, gold);
    line(2.2, 1.5, goldLight);
}

Canvas button(int width, int height, Colour colour, double radius) {
    Canvas canvas(width, height);
    // Five pixels stay free below: at height 60 the face ends at 55, its side at 57 and the
    // shadow, before its blur, at 58.
    const Shape shape = box(2, 1, width - 4, height - 6, radius);
    canvas.shadow(shape, faded(palette::night, 0.55), 3, 0, 3);
    canvas.fill(shape.moved(0, 2), darker(colour, 0.55));
    enamel(canvas, shape, colour, 2.5);
    // The upper half shines a little more than the lower one.
    const Shape gloss = box(5, 3.5, width - 10, (height - 6) * 0.42, radius * 0.75);
    canvas.fill(gloss, Ink::down({faded(palette::white, 0.26), faded(palette::white, 0.05)}));
    return canvas;
}

Canvas plate(int width, int height, Colour colour, double radius) {
    Canvas canvas(width, height);
    const Shape shape = box(2, 1, width - 4, height - 5, radius);
    canvas.shadow(shape, faded(palette::night, 0.5), 3, 0, 2.5);
    board(canvas, shape, colour);
    return canvas;
}

Canvas field(int width, int height, Colour colour, double radius) {
    Canvas canvas(width, height);
    sunk(canvas, box(0, 0, width, height - 1, radius), colour);
    return canvas;
}

Canvas frame(int width, int height, Colour colour, double line, double radius) {
    Canvas canvas(width, height);
    const double glow = line * 1.5;
    const Shape edge = box(glow, glow, width - 2 * glow, height - 2 * glow, radius).line(line);
    canvas.shadow(edge, faded(colour, 0.9), line * 1.6);
    canvas.fill(edge, Ink::down({lighter(colour, 0.7), colour, lighter(colour, 0.4)}));
    return canvas;
}

Canvas roundButton(int size, const Shape& icon, Colour colour, double iconSize) {
    Canvas canvas(size, size);
    const double middle = size / 2.0, radius = middle - 3;
    const Shape disc = circle(middle, middle - 1, radius);
    canvas.shadow(disc, faded(palette::night, 0.6), 3, 0, 2.5);
    enamel(canvas, disc, colour, size * 0.035);
    canvas.inside(disc, [&] {
        // The gloss rises above the disc and needs the clip: at size 70 it starts near y 0.8, the
        // disc at 2.
        canvas.fill(ellipse(middle, middle - radius * 0.62, radius * 0.8, radius * 0.45),
                    Ink::down({faded(palette::white, 0.30), faded(palette::white, 0.03)}));
    });
    sign(canvas, icon.scaled(size * iconSize / 100).moved(middle, middle - 1), palette::white, size * 0.025);
    return canvas;
}

Canvas closeButton() {
    Canvas canvas = roundButton(70, icon::close(), palette::red, 0.38);
    // These numbers belong to the size of 70 above: the disc's own centre, and radius 33 against
    // its 32, so that the ring covers the edge.
    metal(canvas, ring(35, 34, 33, 5), 1.2);
    return canvas;
}

Canvas signPicture(int width, int height, const Shape& icon, const Ink& ink) {
    Canvas canvas(width, height);
    const double size = std::min(width, height) - 5.0;
    sign(canvas, icon.scaled(size / 100).moved(width / 2.0, height / 2.0 - 1), ink, 1.5);
    return canvas;
}

Canvas iconPicture(int width, int height, const Shape& icon, Colour colour) {
    Canvas canvas(width, height);
    const double size = std::min(width, height) - 6.0;
    const Shape shape = icon.scaled(size / 100).moved(width / 2.0, height / 2.0 - 1);
    lift(canvas, shape, size * 0.03, 0.5);
    // For icons below about 33 pixels, 3 percent would be less than one pixel, so the depth stops
    // at 1.
    enamel(canvas, shape, colour, std::max(1.0, size * 0.03));
    return canvas;
}
