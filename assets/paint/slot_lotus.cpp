// Lotus Fortune: a pond under the moon. Brush letters, porcelain, and what lives by the water.
#include "assets/paint/shapes.h"
#include "assets/paint/slots.h"

#include <cmath>
#include <map>

using namespace palette;

namespace {

// Eight petals.
Shape flowerTile() {
    // Every petal is one curve between two joints, 33 to either side of its axis and 79.7 out.
    // That is 22.5 degrees off the axis, so a petal ends exactly where the next, turned by 45
    // degrees, begins. Changing one of the two numbers alone would leave the joints uneven.
    Shape tile;
    tile.moveTo(-33, -79.7);
    for (int i = 0; i < 8; i++) {
        const double angle = i * 3.14159265 / 4, sin = std::sin(angle), cos = std::cos(angle);
        // These turn petal coordinates into canvas ones: out leads away from the centre, and along
        // runs clockwise across the petal. For i = 0 out points up, for i = 2 to the right.
        const auto x = [&](double along, double out) { return along * cos + out * sin; };
        const auto y = [&](double along, double out) { return along * sin - out * cos; };
        tile.curveTo(x(-22, 102), y(-22, 102), x(22, 102), y(22, 102), x(33, 79.7), y(33, 79.7));
    }
    return tile.close().scaled(1.06, 1);
}

// Letters are open strokes that get their body from line(). Only these four exist, and at() throws
// for any other.
void brushLetter(Canvas& canvas, char letter, Colour colour) {
    static const std::map<char, const char*> strokes = {
        {'K', "M-34 -58 C-30 -20 -32 20 -38 58 M42 -58 C24 -30 -2 -8 -30 4 M-6 -8 C8 16 22 48 48 56"},
        {'J', "M-14 -56 C4 -60 26 -60 42 -58 M18 -56 C22 -20 24 20 16 40 C6 66 -36 66 -38 32"},
        {'A', "M-48 58 C-30 30 -14 -20 0 -58 C14 -20 28 30 50 58 M-30 24 C-10 16 14 16 32 20"},
        {'Q', "M0 -58 C62 -58 62 50 0 50 C-62 50 -62 -58 0 -58 M2 22 C16 32 28 60 56 60"},
    };
    const Shape stroke = svg(strokes.at(letter));
    const Shape leaf = svg("M0 0 C10 -14 30 -14 42 0 C30 12 10 12 0 0 Z");
    // The widths decrease from layer to layer: 34 for the pale body and 25 for the enamel leave a
    // pale rim of 4.5 on each side. The shadow at 36 has the letter's colour and works as a glow.
    canvas.shadow(stroke.line(36), faded(colour, 0.55), 14);
    lift(canvas, stroke.line(34), 5, 0.6);
    canvas.fill(stroke.line(34), Ink::down({white, rgb(0xffe6f0), rgb(0xd9b4d8)}));
    enamel(canvas, stroke.line(25), lighter(colour, 0.1), 5);
    // The blossom sits where a stroke leaves room: right of the tip for A, at the left end of the
    // bar for J, and at the upper left for K and Q.
    const Spot place = letter == 'A' ? Spot{26, -46} : letter == 'J' ? Spot{-30, -52} : Spot{-52, -48};
    // The leaves grow from the origin, so they are turned first and moved second. The blossom
    // follows and covers the point where they meet.
    for (const double turn : {110.0, -60.0})
        canvas.fill(leaf.turned(turn).moved(place.x, place.y), Ink::slanted({rgb(0x8fe08a), rgb(0x1d8a52)}));
    blossom(canvas, place.x, place.y, 24, pink);
}

// Painted on a dish that floats on a leaf.
void porcelainSuit(Canvas& canvas, const Shape& suit, Colour colour) {
    // The turn of 140 puts the leaf's notch at the lower right. With a radius of 86 against the
    // dish's 68, a rim of 18 stays visible.
    lilyPad(canvas, 0, 2, 86, 140);
    const Shape dish = circle(0, 0, 68);
    lift(canvas, dish, 5, 0.6);
    canvas.fill(dish, Ink::round({white, white, mix(sheetShade, colour, 0.18)}, 0.42, 0.36, 0.7));
    // Half circles that open towards the rim, 20 of them at steps of 18 degrees, make a scalloped
    // border all the way round.
    for (int i = 0; i < 20; i++)
        canvas.fill(arc(0, -66, 8, 90, 270).line(2).turned(i * 18), faded(colour, 0.7));
    metal(canvas, dish.line(4.5), 1.2);
    // Same rule as for the pearl brooch: the suit's own height, before scaling, decides whether it
    // moves down or up.
    const Shape mark = suit.scaled(0.98).moved(0, suit.bounds().height < 88 ? 4 : -2);
    canvas.shadow(mark, faded(darker(colour, 0.5), 0.5), 3, 0, 2);
    enamel(canvas, mark, colour, 4);
}

void butterfly(Canvas& canvas) {
    const Shape upper = svg("M4 -6 C16 -56 62 -88 94 -74 C104 -46 84 -4 56 4 C36 8 14 6 4 -6 Z"),
                lower =
                    svg("M4 4 C34 0 70 8 74 38 C76 56 64 62 58 72 C56 82 60 90 54 92 C46 86 48 76 40 74 C18 "
                        "68 6 40 4 4 Z");
    canvas.at(0, 0, 0.98, -10, [&] {
        for (const double side : {-1.0, 1.0}) {
            // The lower wing comes first, so the upper one overlaps it where they meet.
            for (const Shape& half : {lower, upper}) {
                const Shape wing = half.scaled(side, 1);
                lift(canvas, wing, 4);
                // The light starts at the body on both sides: the centre is 0, the left edge, for
                // the right wing and 1 for the left wing.
                canvas.fill(wing, Ink::round({white, rgb(0x62f0ff), rgb(0x1f8bf0), rgb(0x2a2fb0)},
                                             0.5 - side * 0.5, 0.6, 1));
                canvas.inside(wing, [&] {
                    // Veins fan out from the body at 28 to 156 degrees. They are turned before
                    // they are mirrored, so the left wing is a true reflection of the right.
                    for (int i = 0; i < 9; i++)
                        canvas.fill(svg("M0 0 Q8 -60 0 -130").line(1.8).turned(28 + i * 16).scaled(side, 1),
                                    faded(deep, 0.55));
                    // Half of this line falls outside the wing and is clipped, leaving a dark
                    // border 7.5 wide. It covers the ends of the veins, and the white dots go on
                    // top of it.
                    canvas.fill(wing.line(15), rgb(0x171450));
                });
                canvas.fill(wing.line(2.2), gold);
            }
            for (const Spot spot :
                 {Spot{88, -66}, {90, -51}, {85, -36}, {76, -22}, {74, -71}, {67, 36}, {63, 52}, {48, 66}})
                canvas.fill(circle(side * spot.x, spot.y, 3.2), white);
            gem(canvas, side * 38, 36, 7, orange);
        }
        canvas.fill(bothSides(svg("M2 -34 C6 -56 14 -70 26 -74").line(2.6) + circle(26, -74, 4)), goldLight);
        gilded(canvas, ellipse(0, 22, 7, 32) + ellipse(0, -10, 9, 18) + circle(0, -31, 8.5), 2);
    });
}

// From above, in a turn.
void koi(Canvas& canvas) {
    for (const double radius : {62.0, 84.0})
        canvas.fill(arc(0, 0, radius, 200, 290).line(3), faded(white, 0.35));
    // Rays leave the root in all directions, every 12 degrees, and the clip keeps those within the
    // fin. The root therefore has to lie where the fin joins the body, or the rays would run
    // across it.
    const auto fin = [&](const Shape& shape, Spot root) {
        lift(canvas, shape, 3, 0.35);
        canvas.fill(shape, Ink::slanted({white, rgb(0xffd9a8), rgb(0xff9a4a)}));
        canvas.inside(shape, [&] {
            for (int i = 0; i < 30; i++)
                canvas.fill(svg("M0 0 L0 90").line(1.3).turned(i * 12).moved(root.x, root.y),
                            faded(orange, 0.55));
        });
    };
    // Fins are painted before the body, which then hides their roots.
    fin(svg("M30 48 C12 54 -22 38 -58 58 C-38 70 -20 70 -6 70 C-14 80 -20 90 -22 102 C10 98 34 78 30 48 Z"),
        {30, 50});
    fin(svg("M-26 -30 C-48 -28 -66 -12 -66 8 C-42 14 -22 2 -12 -18 Z"), {-18, -28});
    fin(svg("M8 -70 C28 -92 58 -92 74 -78 C62 -56 42 -48 24 -50 Z"), {12, -60});
    fin(svg("M52 -8 C70 -6 82 8 82 24 C68 26 56 20 50 12 Z"), {50, -4});
    const Shape fish = svg(
        "M-58 -74 C-36 -98 20 -82 46 -36 C64 -2 56 42 22 66 C26 36 16 12 -6 -6 C-36 -24 -72 -48 -58 -74 Z");
    lift(canvas, fish, 6, 0.55);
    canvas.fill(fish, Ink::slanted({white, rgb(0xfff1e0)}));
    canvas.inside(fish, [&] {
        const Shape patches =
            circle(-32, -64, 15) +
            svg("M-6 -46 C4 -70 44 -64 52 -28 C40 -14 30 -26 20 -14 C6 -8 -14 -26 -6 -46 Z") +
            svg("M22 10 C34 -2 58 2 58 22 C50 44 34 44 26 36 Z");
        canvas.fill(patches, Ink::slanted({rgb(0xf0301c), rgb(0xff7a14)}));
        // Rows are 11 apart and odd ones shifted by half a scale: row 3 with i = 2 is at x = 27.5,
        // y = -3. The whole grid is then turned by -32 degrees to run along the body, and the clip
        // trims what sticks out.
        for (int row = 0; row < 9; row++) {
            for (int i = -4; i <= 4; i++)
                canvas.fill(arc(i * 11 + row % 2 * 5.5, row * 11 - 36, 6, 100, 260)
                                .line(1.2)
                                .turned(-32)
                                .moved(22, -6),
                            faded(goldDark, 0.35));
        }
    });
    // Shading goes over patches and scales, so that it rounds the whole body; the highlight and
    // the eyes come after it to stay bright.
    canvas.inner(fish, rgb(0x8a3a20, 0.55), 7, 2, -4);
    canvas.fill(svg("M2 -50 C26 -34 42 -6 40 24").line(3.5), faded(white, 0.8));
    for (const Spot eye : {Spot{-52, -52}, {-26, -81}}) {
        canvas.fill(circle(eye.x, eye.y, 5.5), goldLight);
        canvas.fill(circle(eye.x, eye.y, 3.8), night);
    }
    canvas.fill(svg("M-59 -70 C-70 -70 -76 -64 -78 -56 M-50 -81 C-54 -90 -50 -96 -44 -100").line(2), white);
}

void fullMoon(Canvas& canvas) {
    const Shape disc = circle(0, 0, 82);
    // A pale shadow without an offset serves as the moon's halo.
    canvas.shadow(disc, rgb(0xfff0b0), 13);
    canvas.fill(disc, Ink::round({white, rgb(0xfff4c4), rgb(0xf5c65c)}, 0.4, 0.35, 0.72));
    canvas.inside(disc, [&] {
        // The craters are drawn as shadows alone, which gives them soft edges. Joined into one
        // shape, they take a single call.
        canvas.shadow(circle(30, -34, 17) + circle(-34, -18, 11) + circle(6, 10, 20) + circle(54, 2, 9) +
                          circle(-14, -54, 8),
                      rgb(0xd9a040, 0.4), 3);
    });
    const Shape cloud =
        circle(-22, 0, 17) + circle(4, -10, 23) + circle(28, 2, 15) + box(-52, 2, 108, 17, 8.5);
    // The left cloud keeps its size; the right one is mirrored and reduced to 0.85, so the two
    // don't look like copies.
    for (const Spot place : {Spot{-56, 36}, {58, 20}}) {
        const Shape one =
            cloud.scaled(place.x < 0 ? 1 : -0.85, place.x < 0 ? 1 : 0.85).moved(place.x, place.y);
        lift(canvas, one, 3);
        // The gold reaches 2 beyond the cloud. Lines around the single circles also cross the
        // inside, but the next fill covers them, and only the outer edge remains.
        canvas.fill(one + one.line(4), gold);
        canvas.fill(one, Ink::down({white, rgb(0xf3b6e0), rgb(0xa070d8)}));
        canvas.fill(svg("M-10 4 C-12 -18 18 -20 16 -4 C14 4 2 4 3 -4").line(2.4).moved(place.x, place.y),
                    faded(purple, 0.7));
    }
}

}  // namespace

void lilyPad(Canvas& canvas, double x, double y, double radius, double turn, double flatness) {
    // The order matters: turning comes before flattening, so the pad lies level however its notch
    // is turned. Pad and veins share this function and so stay aligned.
    const auto placed = [&](const Shape& shape) {
        return shape.turned(turn).scaled(1, flatness).moved(x, y);
    };
    // From 9 to 351 degrees leaves a notch of 18 degrees, at the top before turning.
    const Shape pad = placed(pie(0, 0, radius, 9, 351));
    lift(canvas, pad, 4, 0.6);
    canvas.fill(pad, Ink::down({rgb(0x4cc07c), rgb(0x1c8a5c), rgb(0x0e5c48)}));
    // Starts at 1 because a vein at 0 degrees would lie in the notch. The vein is 0.95 long in
    // units of the radius, about 82 for a pad of 86. Its line width is set last, as scaling by the
    // radius would multiply it.
    for (int i = 1; i < 12; i++)
        canvas.fill(placed(svg("M0 0 L0 -0.95").scaled(radius).turned(i * 30)).line(1.5), rgb(0xb0f0b0, 0.3));
    canvas.inner(pad, rgb(0xc8ffc0, 0.6), 2, 0, 2);
}

const SlotTheme& lotusTheme() {
    // Built on the first call and kept. The wild's lambda draws the lotus slightly smaller and 6
    // higher than it would stand by itself.
    static const SlotTheme theme = {
        .game = 1008,
        .colour = rgb(0x8c2c74),
        .reel = rgb(0x171a5c),
        .letter = brushLetter,
        .suit = porcelainSuit,
        .tile = flowerTile,
        .treasures = {{[](Canvas& canvas) { lantern(canvas); }, rgb(0x5a2ca8)},
                      {butterfly, rgb(0xe8862a)},
                      {koi, rgb(0x0f9cc0)}},
        .wild = {[](Canvas& canvas) { canvas.at(0, -6, 0.92, 0, [&] { lotus(canvas); }); }, rgb(0x3c48d0)},
        .scatter = fullMoon};
    return theme;
}
