// Golden Naga: a temple in the jungle. Carved stones, cut gems and the temple's gold.
#include "assets/paint/shapes.h"
#include "assets/paint/slots.h"

#include <cmath>

using namespace palette;

namespace {

// A square whose corners go in by steps, as the ground plan of a tower.
Shape steppedTile() {
    std::vector<Spot> corners;
    const Spot quarter[] = {{98, -66}, {86, -66}, {86, -80}, {72, -80}, {72, -93}};
    for (const Spot side : {Spot{1, 1}, {-1, 1}, {-1, -1}, {1, -1}}) {
        for (int i = 0; i < 5; i++) {
            // Mirroring in one axis reverses the direction of an outline, so the two quarters
            // whose signs differ read the table from its end. The first quarter ends at 72, -93
            // and the second begins at -72, -93, which gives the straight top edge; in plain order
            // the outline would cross itself.
            const Spot corner = quarter[side.x == side.y ? i : 4 - i];
            corners.push_back({corner.x * side.x, corner.y * side.y});
        }
    }
    return rounded(corners, 2);
}

void stoneLetter(Canvas& canvas, char letter, Colour colour) {
    const Colour stone = rgb(0x4d6660);
    const Shape slab =
        rounded({{-66, -76}, {58, -78}, {74, -62}, {76, 64}, {62, 78}, {-60, 76}, {-76, 60}, {-75, -66}}, 7);
    lift(canvas, slab, 7, 0.7);
    canvas.fill(slab, Ink::slanted({lighter(stone, 0.2), stone, darker(stone, 0.5)}));
    canvas.inside(slab, [&] {
        const Shape cracks = svg("M-76 -30 L-60 -24 L-54 -10 M40 78 L46 62 L60 56 M76 -34 L64 -38 L58 -50");
        // The variety comes from the letter's character code, not from chance, so a letter looks
        // the same each time it is painted. 'K' is 75 and 75 % 4 is 3, a turn of 270 degrees.
        canvas.fill(cracks.turned(letter % 4 * 90).line(2), faded(night, 0.5));
        for (int i = 0; i < 7; i++) {
            // The blobs shrink from 11 to 6.2 on their way in from the corner, and the remainder
            // raises each by 0 to 12 to make the moss uneven. An even code, such as 74 for 'J',
            // puts it in the opposite corner.
            const Shape moss = circle(-72 + i * 9, 76 - (i * 5 + letter) % 4 * 4 - (6 - i) * 2, 11 - i * 0.8);
            canvas.shadow(letter % 2 ? moss : moss.mirrored(), rgb(0x5c9a3a, 0.75), 2);
        }
    });
    canvas.inner(slab, faded(night, 0.85), 5, -3, -6);
    canvas.inner(slab, faded(white, 0.5), 3, 2, 4);
    const Shape glyph = letters(std::string(1, letter), 0, letter == 'Q' ? -6 : 0, letter == 'Q' ? 128 : 142);
    canvas.shadow(glyph + glyph.line(12), faded(colour, 0.7), 9);
    // The dark line is 13 wide and the gold one 8, which leaves a dark edge round the gold. The
    // enamel must come last, as it covers the parts of both lines that fall inside the glyph.
    canvas.fill(glyph.line(13).moved(0, 2), darker(stone, 0.85));
    canvas.fill(glyph.line(8), Ink::down({goldLight, gold, goldDark}));
    enamel(canvas, glyph, colour, 4);
}

// Facets run from the rim to a flat top; those that face the light are bright.
void cutGem(Canvas& canvas, const Shape& suit, Colour colour) {
    const Shape stone = suit.scaled(1.68), top = suit.scaled(0.92);
    canvas.shadow(stone, faded(colour, 0.55), 16);
    gilded(canvas, stone + stone.line(13), 2.5);
    canvas.inside(stone, [&] {
        for (int i = 0; i < 14; i++) {
            // 57.3 turns degrees into radians. Facet 0 gets 0.30 - 0.14 = 0.16 and is lightened;
            // facet 7 starts at 180 and gets -0.30 + 0.12 = -0.18 and is darkened. The alternating
            // term keeps neighbouring facets apart in tone.
            const double from = i * 360.0 / 14,
                         light = std::cos((from + 45) / 57.3) * 0.42 + (i % 2 ? 0.12 : -0.14);
            // A facet's share is 25.7 degrees. The extra 0.8 makes neighbours overlap, so the gold
            // underneath does not show through the seams.
            canvas.fill(pie(0, 0, 120, from, from + 26.5),
                        light > 0 ? lighter(colour, light) : darker(colour, -light));
        }
    });
    canvas.inner(stone, faded(darker(colour, 0.8), 0.9), 3);
    canvas.shadow(top, faded(white, 0.9), 1.5);
    canvas.fill(top,
                Ink::slanted({lighter(colour, 0.7), lighter(colour, 0.12), colour, lighter(colour, 0.3)}));
    sparkle(canvas, -22, -26, 24);
}

// A calm face with closed eyes under a crown in tiers.
void goldenMask(Canvas& canvas) {
    const Colour line = rgb(0x7a3d06);
    gilded(canvas,
           bothSides(svg("M40 -22 C62 -34 76 -56 78 -66 C88 -30 76 6 56 22 L58 58 C56 70 44 70 44 56 Z")));
    for (const double side : {-1.0, 1.0}) gem(canvas, side * 54, 70, 8, accent);
    const Shape face = svg("M-47 -24 L47 -24 C52 30 42 92 0 94 C-42 92 -52 30 -47 -24 Z");
    lift(canvas, face, 5);
    canvas.fill(face, Ink::round({lighter(goldLight, 0.4), gold, mix(gold, goldDark, 0.8)}, 0.45, 0.4, 0.62));
    canvas.inner(face, faded(line, 0.7), 7, 0, -4);
    canvas.fill(bothSides(svg("M5 14 C10 -2 30 -4 41 5").line(3.2)), line);
    canvas.fill(bothSides(svg("M10 22 C18 30 30 29 39 18 C30 24 20 25 10 22 Z").line(2.4)), line);
    canvas.shadow(svg("M5 16 L13 48 L0 53 Z"), faded(line, 0.6), 3);
    canvas.fill(svg("M-12 45 C-14 52 -6 51 0 54 C6 51 14 52 12 45").line(2.6), line);
    canvas.fill(svg("M-24 62 C-12 66 -6 59 0 63 C6 59 12 66 24 62 C16 80 -16 80 -24 62 Z"),
                Ink::down({rgb(0xb5560c), rgb(0xdf8a22)}));
    canvas.fill(svg("M-25 61 C-12 71 12 71 25 61").line(2.2), line);
    gilded(canvas, svg("M-9 -82 L0 -112 L9 -82 Z"), 2);
    // From the top down, so that each lower tier is painted over the one above. The points of tier
    // 0 reach up to -39 while the foot of tier 1 is at -32; in the other order that band would cut
    // them off.
    for (int tier = 3; tier >= 0; tier--) {
        const double half = 54 - tier * 12, y = -14 - tier * 19;
        Shape band = box(-half, y - 14, 2 * half, 15, 4);
        for (double x = -half + 6; x < half; x += 12)
            band = band + polygon({{x - 6, y - 12}, {x, y - 25}, {x + 6, y - 12}});
        gilded(canvas, band, 2);
        gem(canvas, 0, y - 8, 7.5 - tier, tier % 2 ? accent : red);
    }
    for (const double x : {-40.0, -22.0, 22.0, 40.0}) gem(canvas, x, -21, 3.6, accent);
}

// The naga's jewel in a wheel of flames.
void sunJewel(Canvas& canvas) {
    canvas.shadow(circle(0, 0, 84), faded(orange, 0.9), 12);
    Shape flames;
    // The flames are joined before they are filled, so one round gradient runs over the whole
    // wheel instead of starting again in each flame.
    for (int i = 0; i < 14; i++)
        flames =
            flames + svg("M-16 -66 C-18 -84 2 -86 2 -101 C16 -90 18 -78 16 -66 Z").turned(i * 360.0 / 14);
    canvas.fill(flames, Ink::round({goldLight, goldLight, goldLight, gold, red}));
    canvas.at(0, 0, 0.92, 0, [&] { pearl(canvas, rgb(0x0fc9a4)); });
}

}  // namespace

void fireBowl(Canvas& canvas) {
    const Shape flame =
        svg("M0 14 C-40 14 -62 -14 -46 -52 C-42 -38 -36 -32 -28 -32 C-34 -62 -8 -76 -2 -108 "
            "C22 -88 30 -66 24 -42 C34 -46 40 -54 42 -66 C66 -26 48 14 0 14 Z");
    canvas.shadow(flame, faded(orange, 0.9), 14);
    canvas.fill(flame, Ink::down({red, orange, gold}));
    // The negative scale mirrors the inner flame, so its tongues lean against the outer ones.
    // Scaling about 0, 0 lifts the foot from 14 to 10.1, and the shift of 4 brings it back to
    // 14.1, where the rim painted later hides it.
    canvas.fill(flame.scaled(-0.7, 0.72).moved(0, 4), Ink::down({gold, goldLight}));
    canvas.fill(flame.scaled(0.38, 0.42).moved(0, 6), Ink::down({goldLight, white}));
    gilded(canvas, bothSides(svg("M58 30 C90 34 96 0 80 -8 C72 -10 70 -2 76 0").line(8)), 2);
    gilded(canvas, svg("M-14 56 L14 56 C12 72 22 80 44 84 L46 96 L-46 96 L-44 84 C-22 80 -12 72 -14 56 Z"));
    const Shape bowl = svg("M-68 10 L68 10 C66 46 36 64 0 64 C-36 64 -66 46 -68 10 Z");
    gilded(canvas, bowl, 5);
    canvas.inside(bowl, [&] {
        for (int i = -3; i <= 3; i++)
            canvas.fill(
                svg("M-10 66 C-12 52 -6 46 0 40 C6 46 12 52 10 66").line(2).moved(i * 20, -std::abs(i) * 3),
                goldDark);
    });
    gilded(canvas, box(-74, 2, 148, 13, 6), 2);
    for (const double x : {-38.0, 0.0, 38.0}) gem(canvas, x, 28, x == 0 ? 8 : 5.5, x == 0 ? red : accent);
}

// Built on the first call and kept, so the reference stays good until the program ends. The order
// of the treasures is the order of symbols 8, 9 and 10 in `slotSymbol`.
const SlotTheme& nagaTheme() {
    static const SlotTheme theme = {
        .game = 9008,
        .colour = rgb(0x0d6b52),
        .reel = rgb(0x07332b),
        .letter = stoneLetter,
        .suit = cutGem,
        .tile = steppedTile,
        .treasures = {{fireBowl, rgb(0x1f4fb0)}, {goldenMask, rgb(0x7a2bb0)}, {chest, rgb(0xc0242e)}},
        .wild = {naga, rgb(0x10a868)},
        .scatter = sunJewel};
    return theme;
}
