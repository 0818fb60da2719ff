/*
 * Paints a figure's hat, or nothing if it has none. paintHat finds the painter by the value of
 * Hat, and the painter lays its parts from back to front with shared helpers for fabric, stones
 * and brims. Parts that pass through `turned` or `path` follow the turn of the head, while plain
 * svg parts stay where they are drawn. Colours come from the figure or the palette, and nothing is
 * kept between calls.
 */
#include "assets/paint/figure.h"
#include "assets/paint/icons.h"
#include "assets/paint/materials.h"

namespace {

using namespace palette;

void cloth(Canvas& canvas, const Shape& shape, Colour colour) {
    // Light before the middle and dark at the far edge, so that a flat outline looks round.
    canvas.fill(shape, Ink::across({colour, lighter(colour, 0.14), colour, darker(colour, 0.35)}));
    canvas.inner(shape, faded(lighter(colour, 0.6), 0.4), 1.5, 1, 1.5);
}

// A part that stands out, and shades the forehead.
void brim(Canvas& canvas, const Figure& figure, const Shape& shape, Colour colour) {
    // Held inside the head, so that no shadow falls on what is beside it, and painted before the
    // brim, which covers part of it.
    canvas.inside(figure.outline(),
                  [&] { canvas.shadow(shape, faded(darker(figure.shade(), 0.2), 0.7), 3, 0, 6); });
    // A dark copy 2.2 lower shows below the edge as its thickness.
    canvas.fill(shape.moved(0, 2.2), darker(colour, 0.5));
    cloth(canvas, shape, colour);
}

void gem(Canvas& canvas, const Shape& shape, Colour colour) {
    canvas.fill(shape.line(1.8), goldDark);
    canvas.fill(shape, Ink::round({lighter(colour, 0.7), colour, darker(colour, 0.3)}, 0.35, 0.3, 0.7));
}

void crown(Canvas& canvas, const Figure& figure) {
    cloth(canvas, svg("M-38 -54 C-44 -98 44 -98 38 -54 Z"), figure.dressColour);
    const Shape points = figure.path(
        "M-41 -48 L-49 -86 Q-32 -60 -25 -93 Q-11 -60 0 -100 Q11 -60 25 -93 Q32 -60 49 -86 L41 -48 Z");
    lift(canvas, points, 1.5);
    metal(canvas, points, 1.5);
    for (const Spot spot : {Spot{-49, -87}, {-25, -94}, {0, -101}, {25, -94}, {49, -87}})
        canvas.fill(figure.turned(circle(spot.x, spot.y, 4)), Ink::slanted({goldLight, gold, goldDark}));
    const Shape band = figure.path("M-43 -53 Q0 -64 43 -53 L42 -40 Q0 -51 -42 -40 Z");
    lift(canvas, band, 1.5);
    metal(canvas, band, 1.5);
    // The gems stand at x -32 to 32 in steps of 16, and i * i * 0.8 lowers the outermost by 3.2 to
    // follow the bend of the band. Odd i gives teal, even i red.
    for (int i = -2; i <= 2; i++)
        gem(canvas, figure.turned(ellipse(i * 16, -52 + i * i * 0.8, 3.8, 3.2)), i % 2 ? teal : red);
}

void tiara(Canvas& canvas, const Figure& figure) {
    const Shape shape = figure.path(
        "M-34 -60 L-36 -80 Q-25 -68 -19 -90 Q-9 -72 0 -100 Q9 -72 19 -90 Q25 -68 36 -80 L34 -60 Q0 -76 -34 "
        "-60 Z");
    lift(canvas, shape, 1.5);
    metal(canvas, shape, 1.4);
    for (const Spot spot : {Spot{-36, -81}, {-19, -91}, {0, -100}, {19, -91}, {36, -81}})
        canvas.fill(figure.turned(circle(spot.x, spot.y, 3)), Ink::slanted({white, mist}));
    // Scaled before it is moved: the other way round, the 78 would shrink to about 10.
    gem(canvas, figure.turned(icon::diamond().scaled(0.13).moved(0, -78)), figure.dressColour);
}

void peak(Canvas& canvas, const Figure& figure) {
    const Shape shape =
        svg("M-42 -38 C-26 -58 26 -58 42 -38 C52 -30 48 -27 40 -30 C16 -41 -16 -41 -40 -30 C-48 -27 -52 -30 "
            "-42 -38 Z");
    // Slides the peak towards the side that the head turns to. Spots at y -44 stay and lower ones
    // move more: with a turn of 0.5, one at y -29 moves by 4.5.
    brim(canvas, figure, figure.turned(shape).bent([&](Spot spot) {
        return Spot{spot.x + figure.turn * (spot.y + 44) * 0.6, spot.y};
    }),
         darker(figure.accentColour, 0.14));
}

void cap(Canvas& canvas, const Figure& figure) {
    cloth(canvas, svg("M-44 -32 C-50 -100 50 -100 44 -32 C20 -50 -20 -50 -44 -32 Z"), figure.accentColour);
    canvas.fill(figure.turned(both(svg("M3 -82 C18 -78 25 -64 26 -48"))).line(1), faded(night, 0.3));
    canvas.fill(figure.turned(icon::spade().scaled(0.19).moved(0, -66)), white);
    peak(canvas, figure);
}

// A band without a dome. coversCrown is false for it, so the hair above stays visible.
void visor(Canvas& canvas, const Figure& figure) {
    cloth(canvas, figure.path("M-45 -46 C-24 -68 24 -68 45 -46 L44 -33 C20 -50 -20 -50 -44 -33 Z"), paper);
    peak(canvas, figure);
}

void beret(Canvas& canvas, const Figure& figure) {
    // Scaling x by -1 mirrors the drawing, so the beret hangs to the side that the head turns to
    // and the plume stands on the other. A turn of 0 counts as a positive one.
    const double side = figure.turn < 0 ? 1 : -1;
    const auto path = [&](const char* text) { return svg(text).scaled(side, 1); };
    // Painted before the cloth, which hides its root.
    paintLock(canvas, path("M26 -52 C34 -84 52 -100 76 -94"), 20, mix(gold, goldLight, 0.3));
    const Shape top = path("M-44 -42 C-74 -56 -44 -92 4 -90 C44 -88 58 -62 43 -44 Q0 -58 -44 -42 Z");
    cloth(canvas, top, figure.dressColour);
    for (const char* fold :
         {"M-34 -52 Q-42 -62 -38 -74", "M-12 -56 Q-16 -70 -8 -82", "M12 -56 Q16 -68 22 -78"})
        canvas.fill(stroke(path(fold), 2.4), faded(night, 0.3));
    const Shape band = figure.path("M-44 -47 Q0 -63 44 -47 L43 -39 Q0 -55 -43 -39 Z");
    lift(canvas, band, 1.5);
    metal(canvas, band, 1.2);
    gem(canvas, circle(side * 28, -49, 5), red);
}

void fedora(Canvas& canvas, const Figure& figure) {
    const Colour colour = figure.accentColour;
    cloth(canvas, figure.path("M-40 -46 C-40 -76 -32 -96 -16 -93 Q0 -86 16 -93 C32 -96 40 -76 40 -46 Z"),
          colour);
    canvas.fill(figure.turned(both(stroke(svg("M16 -86 Q24 -78 20 -66"), 4))), faded(night, 0.22));
    cloth(canvas, svg("M-39 -61 Q0 -56 39 -61 L40 -44 L-40 -44 Z"), cardBlack);
    // The brim comes last and covers the lower edge of the ribbon, which ends at y -44.
    brim(canvas, figure,
         figure.path("M-66 -46 C-56 -54 -36 -46 0 -47 C36 -46 56 -56 66 -48 C58 -34 28 -31 0 -31 C-28 -31 "
                     "-58 -34 -66 -46 Z"),
         colour);
}

void topHat(Canvas& canvas, const Figure& figure) {
    const Colour silk = lighter(cardBlack, 0.07);
    cloth(canvas, svg("M-36 -46 L-40 -100 Q0 -110 40 -100 L36 -46 Z"), silk);
    // 37.4 is half the width of the tube at y -65: it narrows from 40 at y -100 to 36 at y -46,
    // and 36 + 4 * 19 / 54 is 37.4. If the tube changes, this has to follow.
    cloth(canvas, svg("M-37.4 -65 Q0 -60 37.4 -65 L36 -46 L-36 -46 Z"), figure.accentColour);
    brim(canvas, figure,
         svg("M-58 -54 C-50 -58 -36 -49 0 -49 C36 -49 50 -58 58 -54 C58 -42 30 -39 0 -39 C-30 -39 -58 -42 "
             "-58 -54 Z"),
         silk);
}

// Bands that cross above the forehead and come down over the ears.
void turban(Canvas& canvas, const Figure& figure) {
    const Colour colour = figure.accentColour;
    cloth(canvas,
          figure.path("M-42 -8 C-62 -50 -40 -92 0 -92 C40 -92 62 -50 42 -8 Q30 -38 0 -50 Q-30 -38 -42 -8 Z"),
          darker(colour, 0.15));
    for (const double side : {-1.0, 1.0}) {
        // From the top band down, so each covers the edge of the one above. The side 1.0 comes
        // second and crosses over the other.
        for (const char* line : {"M47 -38 C48 -66 26 -86 -12 -89", "M46 -22 C46 -52 18 -76 -28 -81",
                                 "M42 -4 C42 -38 10 -56 -34 -73"}) {
            const Shape band = figure.turned(stroke(svg(line), 17).scaled(side, 1));
            canvas.shadow(band, faded(darker(colour, 0.7), 0.5), 2, 0, 1);
            cloth(canvas, band, colour);
        }
    }
    metal(canvas, figure.turned(ellipse(0, -55, 7, 8.5)), 1.2);
    gem(canvas, figure.turned(ellipse(0, -55, 4, 5.2)), teal);
}

void headset(Canvas& canvas, const Figure& figure) {
    canvas.fill(svg("M-48 -16 C-56 -102 56 -102 48 -16").line(5), Ink::down({white, mist}));
    canvas.fill(figure.path("M-47 0 C-44 20 -32 26 -22 26").line(2.6), mist);
    canvas.fill(figure.turned(ellipse(-21, 26, 5, 3.6)), cardBlack);
    // Each ear piece covers x 41 to 53 on its side, and so hides the ends of the headband at 48
    // and the start of the microphone's arm at 47.
    for (const double x : {-47.0, 47.0}) enamel(canvas, box(x - 6, -22, 12, 27, 6), sheet, 1.5);
}

}  // namespace

void paintHat(Canvas& canvas, const Figure& figure) {
    // In the order of Hat.
    constexpr void (*painters[])(Canvas&, const Figure&) = {nullptr, crown,  tiara,  cap,   beret,
                                                            fedora,  turban, topHat, visor, headset};
    // The value of Hat is the index, so a new hat needs its painter at the same place in the list.
    // The first entry is null and paints nothing.
    if (const auto paint = painters[static_cast<int>(figure.hat)]) paint(canvas, figure);
}
