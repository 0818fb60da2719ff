// Royal Elephant: a palace at sunset. Ivory reels, printed capitals, pearls and regalia.
#include "assets/paint/shapes.h"
#include "assets/paint/slots.h"

using namespace palette;

namespace {

constexpr Colour crimson = rgb(0xb81e38);

// Serves as the tile behind the symbols and, shrunk and stretched, as the palace doors. It is
// symmetrical about x = 0, so scaling keeps it centred.
Shape archTile() {
    return svg(
        "M-94 94 V-30 C-94 -48 -84 -54 -72 -56 C-68 -84 -22 -76 0 -98 C22 -76 68 -84 72 -56 C84 -54 94 -48 "
        "94 -30 V94 Z");
}

// Knows K, J and A; any other letter comes out as the Q at the end. Each glyph is a filled
// outline, unlike the open brush strokes of Lotus Fortune, so callers add line() to thicken it.
// The inner contour of the Q runs against the outer one, which keeps its middle open.
Shape serifLetter(char letter) {
    if (letter == 'K') {
        return svg("M-58 -62 H-4 V-54 C-14 -53 -16 -50 -16 -42 V42 C-16 50 -14 53 -4 54 V62 H-58 V54 C-48 53 "
                   "-46 50 -46 42 "
                   "V-42 C-46 -50 -48 -53 -58 -54 Z") +
               svg("M14 -62 H58 V-54 C48 -53 42 -49 36 -43 L-18 14 L-18 -2 L22 -44 C26 -49 23 -53 14 -54 Z") +
               svg("M-12 0 L10 -20 L50 44 C54 50 58 53 64 54 V62 H8 V54 C17 53 19 50 15 44 Z");
    }
    if (letter == 'J') {
        return svg(
            "M-12 -62 H48 V-54 C38 -53 35 -50 35 -42 V22 C35 50 18 64 -8 64 C-32 64 -46 50 -46 34 C-46 12 "
            "-14 12 -14 32 "
            "C-14 40 -20 44 -18 50 C-14 58 5 56 5 34 V-42 C5 -50 0 -53 -12 -54 Z");
    }
    if (letter == 'A') {
        return svg("M-9 -64 H11 L52 44 C55 51 58 53 66 54 V62 H8 V54 C20 53 22 50 20 44 L-8 -28 L-35 42 C-38 "
                   "50 -33 53 -22 54 "
                   "V62 H-64 V54 C-55 53 -51 50 -48 42 Z") +
               box(-28, 14, 46, 11);
    }
    return svg("M0 -64 C78 -64 78 52 0 52 C-78 52 -78 -64 0 -64 Z M0 -53 C-36 -53 -36 41 0 41 C36 41 36 -53 "
               "0 -53 Z") +
           svg("M-20 34 C-6 18 14 26 24 40 C34 54 48 58 64 48 C58 74 24 74 10 54 C2 42 -8 34 -20 34 Z");
}

// Over a gold scroll.
void royalLetter(Canvas& canvas, char letter, Colour colour) {
    const Shape scroll = svg("M0 76 C24 66 44 86 66 76 C80 68 76 54 67 56 C62 58 63 65 68 64").line(4.5);
    gilded(canvas, bothSides(scroll), 1.2);
    gem(canvas, 0, 76, 6, colour);
    // Raised by 12 to leave room for the scroll and its stone at y = 76.
    const Shape glyph = serifLetter(letter).moved(0, -12);
    lift(canvas, glyph + glyph.line(11), 5, 0.4);
    // Each layer is smaller than the one below and leaves a rim of it. A line lies half outside
    // the outline, so widths of 12 and 8.5 show 1.75 of dark gold around the bright gold. The
    // enamel has to come last.
    canvas.fill(glyph.line(12), darker(goldDark, 0.25));
    canvas.fill(glyph.line(8.5), Ink::down({goldLight, gold, goldLight, gold}));
    enamel(canvas, glyph, darker(colour, 0.12), 4);
}

// A brooch: enamel on gold, in a ring of pearls.
void pearlSuit(Canvas& canvas, const Shape& suit, Colour colour) {
    const Shape plate = starShape(0, 0, 86, 70, 12), ground = circle(0, 0, 57);
    gilded(canvas, plate + plate.line(5), 2.5);
    // 24 pearls at steps of 15 degrees close the circle. They reach from 58.4 to 71.6, just clear
    // of the enamel ground with its radius of 57.
    for (int i = 0; i < 24; i++)
        canvas.fill(circle(0, -65, 6.6).turned(i * 15),
                    Ink::round({white, rgb(0xf3e6dc), rgb(0x9a7a6a)}, 0.38, 0.32, 0.7));
    canvas.fill(ground, Ink::round({lighter(colour, 0.25), colour, darker(colour, 0.5)}, 0.45, 0.35, 0.65));
    canvas.inner(ground, faded(night, 0.7), 5, 0, 3);
    // Low suits are set down a little and tall ones up, to look centred. The height tested is that
    // of the suit before scaling: 80 moves it down by 4, 90 up by 2.
    const Shape mark = suit.scaled(0.88).moved(0, suit.bounds().height < 88 ? 4 : -2);
    lift(canvas, mark, 3, 0.6);
    canvas.fill(mark, Ink::down({white, white, goldLight}));
    canvas.inner(mark, faded(goldDark, 0.7), 2.5, 0, -2.5);
}

void peacock(Canvas& canvas) {
    // The root is at the origin, so turning the feather spreads the fan from one point.
    const Shape feather = svg("M0 0 C-8 -40 -22 -70 -19 -92 C-16 -114 16 -114 19 -92 C22 -70 8 -40 0 0 Z");
    const auto fan = [&](int half, double step, double size) {
        // Goes from the outermost pair to the middle, so that each feather overlaps its outer
        // neighbour and the upright one lies on top. With half 5 and step 21 the fan reaches 105
        // degrees to either side.
        for (int i = half; i >= 0; i--) {
            for (const double side : {-1.0, 1.0}) {
                canvas.at(0, 32, size, side * i * step, [&] {
                    canvas.shadow(feather, faded(night, 0.4), 3);
                    canvas.fill(feather, Ink::down({rgb(0x7ad648), rgb(0x12a070), rgb(0x075a50)}));
                    canvas.fill(ellipse(0, -88, 13, 16), Ink::down({goldLight, orange}));
                    canvas.fill(ellipse(0, -86, 9, 11), rgb(0x22d0e0));
                    canvas.fill(ellipse(0, -84, 5.5, 6.5), rgb(0x1a1a80));
                });
            }
        }
    };
    // The large fan is drawn first, as the small one has to cover its lower part.
    canvas.at(0, 0, 0.9, 0, [&] { fan(5, 21, 1.08), fan(3, 31, 0.7); });
    const Shape bird =
        svg("M-4 -26 C10 -32 20 -20 14 -4 C8 14 28 34 26 62 C24 98 -26 98 -26 62 C-26 36 -4 22 -4 0 C-14 -4 "
            "-16 -20 -4 -26 Z");
    lift(canvas, bird, 5, 0.6);
    enamel(canvas, bird, rgb(0x1c58e8), 5);
    canvas.inside(bird, [&] {
        // Four rows of five scales, with odd rows shifted by half a scale. For i = 7 that is
        // column 2 of row 1, at x = 22 - 24 + 5.5 = 3.5 and y = 56. Scales that cross the edge are
        // clipped by the body.
        for (int i = 0; i < 20; i++)
            canvas.fill(arc(i % 5 * 11 - 24 + i / 5 % 2 * 5.5, 46 + i / 5 * 10, 5.5, 90, 270).line(1.4),
                        rgb(0x70f0ff, 0.6));
    });
    canvas.fill(svg("M-11 -17 L-27 -8 L-9 -7 Z"), gold);
    canvas.fill(ellipse(-1, -15, 6, 4.2), white);
    canvas.fill(circle(-2, -15, 2.8), night);
    // Each crest feather is turned about its foot before it is moved to the head; the other order
    // would swing it around the canvas centre.
    for (const double turn : {-18.0, 8.0, 34.0})
        canvas.fill((svg("M0 0 L0 -15").line(1.6) + circle(0, -17, 3.8)).turned(turn).moved(4, -27),
                    goldLight);
}

// Built from back to front: cap, hoops, orb, leaves, jewelled band and fur. Each later piece hides
// the ends of those before it.
void stateCrown(Canvas& canvas) {
    const Shape cap = svg("M-66 50 C-104 -10 -66 -62 0 -48 C66 -62 104 -10 66 50 Z");
    lift(canvas, cap, 6);
    canvas.fill(cap, Ink::round({lighter(red, 0.25), crimson, darker(crimson, 0.6)}, 0.5, 0.35, 0.55));
    // Kept as a bare path because it is used twice: widened with line() for the metal, and sampled
    // with spots() for the pearls.
    const Shape hoop = svg("M64 46 C102 -12 64 -64 0 -48");
    gilded(canvas, bothSides(hoop.line(12)) + box(-9, -52, 18, 98), 2.5);
    // The handles of this curve add up to about 200, so a spacing of 15 gives 14 pieces and 15
    // spots, each used on both sides.
    for (const Spot spot : hoop.spots(15)) {
        for (const double side : {-1.0, 1.0})
            canvas.fill(circle(side * spot.x, spot.y, 4.2),
                        Ink::round({white, white, rgb(0xb8a090)}, 0.4, 0.3, 0.7));
    }
    gilded(canvas, circle(0, -63, 13) + icon::diamond().scaled(0.34).moved(0, -87), 2);
    gem(canvas, 0, -63, 6.5, blue);
    const Shape leaf =
        svg("M-24 46 C-10 38 -24 20 -12 16 C-12 4 -4 0 0 -10 C4 0 12 4 12 16 C24 20 10 38 24 46 Z");
    gilded(canvas, leaf.scaled(1.15).moved(0, -6) + bothSides(leaf.scaled(0.9).turned(10).moved(54, 4)));
    gilded(canvas, svg("M-72 40 Q0 50 72 40 L68 68 Q0 78 -68 68 Z"));
    gem(canvas, 0, 20, 9, red);
    // Subtracting i * i lifts the outer stones to follow the curved band: 59 in the middle, 55 at
    // the ends. In C++ -1 % 2 is -1, which still counts as true, so both odd places get the accent
    // colour.
    for (int i = -2; i <= 2; i++) gem(canvas, i * 26, 59 - i * i, i == 0 ? 8 : 6, i % 2 ? accent : blue);
    const Shape fur = svg("M-68 66 Q0 76 68 66 C80 68 80 86 68 88 Q0 98 -68 88 C-80 86 -80 68 -68 66 Z");
    lift(canvas, fur, 3);
    canvas.fill(fur, Ink::down({white, rgb(0xd8ccc8)}));
    for (int i = -2; i <= 2; i++)
        canvas.fill(icon::diamond().scaled(0.09, 0.13).moved(i * 27, 82 - i * i), night);
}

// In a medallion.
void palace(Canvas& canvas) {
    const Shape disc = circle(0, 0, 86);
    canvas.shadow(disc, faded(orange, 0.9), 10);
    gilded(canvas, starShape(0, 0, 101, 88, 24), 2.5);
    canvas.fill(disc, Ink::down({royal, rgb(0xd8407a), orange, goldLight}));
    canvas.inside(disc, [&] {
        rays(canvas, 0, 10, 120, goldLight, 16, 0.5);
        // The first entry names its type, from which the bare ones take theirs. The large middle
        // tower comes last because its trim overlaps that of the side towers.
        for (const auto& [x, y, size] : {std::tuple{-52.0, 16.0, 0.44}, {52, 16, 0.44}, {0, 0, 0.76}}) {
            // All walls are 90 high whatever their size, so they run past the disc's lower edge
            // and the clip gives them their end.
            const Shape wall = box(x - 42 * size, y, 84 * size, 90);
            lift(canvas, wall, 4);
            canvas.fill(wall, Ink::across({white, rgb(0xffefd8), rgb(0xd8b090)}));
            gilded(canvas, onionDome().scaled(size).moved(x, y) + box(x - 48 * size, y - 2, 96 * size, 7, 3));
            canvas.fill(archTile().scaled(0.2 * size, 0.36 * size).moved(x, y + 52 * size),
                        Ink::down({darker(royal, 0.4), crimson}));
        }
    });
    canvas.inner(disc, faded(night, 0.7), 5, 0, 2);
}

}  // namespace

// Stands on y = 0, so scaling keeps its foot in place and a move to the top of a wall is enough.
// Its foot is 38 to each side, slightly narrower than the palace's 42.
Shape onionDome() {
    return svg(
        "M-38 0 C-66 -36 -36 -58 -14 -72 C-6 -78 -2 -86 0 -104 C2 -86 6 -78 14 -72 C36 -58 66 -36 38 0 Z");
}

// In three tiers, with fringes.
void parasol(Canvas& canvas) {
    gilded(canvas, box(-4, -80, 8, 182, 4) + svg("M-8 -78 L0 -108 L8 -78 Z"), 1.5);
    // From the lowest and widest tier upwards, so that each smaller one overlaps the roof beneath
    // it. The pole is already drawn and shows only between them.
    for (const auto& [y, size] : {std::pair{36.0, 1.0}, {-14, 0.74}, {-56, 0.48}}) {
        canvas.at(0, y, size, 0, [&] {
            const Shape roof =
                svg("M0 -52 C20 -30 74 -34 88 -4 L88 18 Q0 32 -88 18 L-88 -4 C-74 -34 -20 -30 0 -52 Z");
            // Drawn before the roof, which hides the upper tips. The hem sinks from 18 at the ends
            // to 25 in the middle, and i * i * 0.19 follows it: almost 7 at i = 6.
            for (int i = -6; i <= 6; i++)
                canvas.fill(icon::diamond().scaled(0.14, 0.24).moved(i * 14, 35 - i * i * 0.19),
                            Ink::down({goldLight, gold}));
            lift(canvas, roof, 5);
            canvas.fill(roof, Ink::across({rgb(0xd8c0a8), white, rgb(0xfff4e0), rgb(0xc0a088)}));
            // One rib serves for all five: the factor spreads it, mirrors it when negative, and
            // flattens it to a straight line at 0. The line width is set after scaling, which
            // would otherwise change it, to nothing for the middle rib.
            for (int i = -2; i <= 2; i++)
                canvas.fill(svg("M0 -50 C8 -30 26 -28 31 2").scaled(i, 1).line(2), faded(goldDark, 0.6));
            const Shape band = svg("M-88 -4 Q0 10 88 -4 L88 18 Q0 32 -88 18 Z");
            canvas.fill(band, Ink::across({darker(crimson, 0.3), red, darker(crimson, 0.4)}));
            metal(canvas, band.line(4.5), 1);
            // The factor 0.52 keeps the studs halfway between the band's edges: 14 in the middle,
            // about 9.3 at i = 3.
            for (int i = -3; i <= 3; i++) canvas.fill(circle(i * 24, 14 - i * i * 0.52, 4), goldLight);
        });
    }
}

const SlotTheme& elephantTheme() {
    // Built on the first call and shared by later ones, so the returned reference stays valid.
    static const SlotTheme theme = {
        .game = 1009,
        .colour = rgb(0x8e1a2e),
        .reel = rgb(0xf6e4c0),
        .letter = royalLetter,
        .suit = pearlSuit,
        .tile = archTile,
        .treasures = {{parasol, rgb(0x108a86)}, {peacock, rgb(0xc02a78)}, {stateCrown, rgb(0x2a3cb8)}},
        .wild = {elephant, rgb(0xe0701c)},
        .scatter = palace};
    return theme;
}
