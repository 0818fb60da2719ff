/*
 * Paints single pictures round 0, 0 on a canvas that the caller has already placed and scaled; the
 * slot themes use some of them as symbols. Nothing is kept between calls, so a picture depends on
 * its arguments alone. Depth comes from the order of painting: what lies behind goes first, and a
 * part usually gets its shadow from `lift` before `body`, `metal` or a gradient fills it. Fine
 * marks such as scales, eyes and jewels follow on top, some of them clipped to the part they
 * belong to.
 */
#include "assets/paint/symbols.h"

#include "assets/paint/icons.h"
#include "assets/paint/materials.h"
#include "assets/paint/things.h"

using namespace palette;

namespace {

Shape both(const Shape& one) {
    return one + one.mirrored();
}

// Light from above and an edge in shade, for anything that lives.
void body(Canvas& canvas, const Shape& shape, Colour colour, double depth = 6) {
    canvas.fill(shape, Ink::down({lighter(colour, 0.3), colour, darker(colour, 0.3)}));
    // The two inner shadows pull opposite ways: the dark one shifts up and gathers along the lower
    // edge, the light one shifts down and lines the upper edge. `depth` drives both, so slighter
    // parts pass 4 instead of 6.
    canvas.inner(shape, faded(darker(colour, 0.7), 0.7), depth, 0, -depth);
    canvas.inner(shape, faded(lighter(colour, 0.8), 0.7), depth * 0.6, 0, depth * 0.5);
}

}  // namespace

void lotus(Canvas& canvas, Colour colour) {
    const Shape petal = svg("M0 10 C-30 -14 -30 -66 0 -104 C30 -66 30 -14 0 10 Z");
    const Shape leaf = ellipse(0, 62, 92, 24);
    canvas.shadow(leaf, faded(night, 0.5), 8, 0, 5);
    body(canvas, leaf, mix(accent, teal, 0.3), 4);
    const auto row = [&](const std::vector<double>& angles, double size, Colour tint) {
        for (const double angle : angles) {
            // The order counts: size and turn work about 0, 0, near the petal's foot, and only
            // then does the petal move down to 52. Moved first, the foot would swing round too and
            // the fan would fall apart.
            const Shape shape = petal.scaled(size).turned(angle).moved(0, 52);
            canvas.shadow(shape, faded(darker(colour, 0.6), 0.5), 6, 0, 2);
            canvas.fill(shape, Ink::down({lighter(tint, 0.12), lighter(tint, 0.55), white}));
            canvas.inner(shape, faded(darker(tint, 0.2), 0.65), 7);
            canvas.inner(shape, faded(white, 0.8), 2, 0, 2);
        }
    };
    // Each list goes from the outer pair inwards, so inner petals lie over outer ones. Rows shrink
    // towards the front, which keeps the tips behind in sight: an upright petal ends at 52 - 130 =
    // -78 in the back row and at about -23 in the front one.
    row({-78, 78, -52, 52, -26, 26, 0}, 1.25, darker(colour, 0.05));
    row({-62, 62, -34, 34}, 1.08, colour);
    canvas.fill(ellipse(0, 20, 22, 16), Ink::round({goldLight, gold, goldDark}));
    row({-84, 84, -17, 17}, 0.86, colour);
    row({-46, 46, 0}, 0.72, lighter(colour, 0.1));
}

void elephant(Canvas& canvas) {
    const Colour hide = rgb(0x8b9dc0);
    const Shape ear =
        svg("M-34 -44 C-70 -84 -102 -52 -98 -8 C-96 26 -72 46 -46 30 C-38 10 -34 -20 -34 -44 Z");
    for (const Shape& side : {ear, ear.mirrored()}) {
        lift(canvas, side, 5);
        body(canvas, side, darker(hide, 0.1));
    }
    const Shape lining =
        svg("M-44 -34 C-68 -60 -88 -40 -86 -8 C-84 14 -70 28 -52 18 C-46 2 -44 -16 -44 -34 Z");
    canvas.fill(both(lining), Ink::down({rgb(0xe5a7b4), rgb(0xb06b86)}));
    // Tusks lie behind the trunk.
    const Shape tusk = svg("M-28 22 C-34 50 -50 62 -64 56 C-52 72 -24 68 -14 34 Z");
    for (const Shape& side : {tusk, tusk.mirrored()}) {
        lift(canvas, side, 3);
        canvas.fill(side, Ink::down({white, rgb(0xe8dcc0)}));
    }
    const Shape head =
        svg("M0 -82 C34 -84 50 -56 46 -22 C43 4 32 18 26 30 C24 48 24 62 22 76 C20 98 -6 100 -16 90 C-8 92 "
            "-2 86 -4 74 "
            "C-7 58 -20 46 -26 30 C-32 18 -43 4 -46 -22 C-50 -56 -34 -84 0 -82 Z");
    lift(canvas, head, 5);
    body(canvas, head, hide);
    for (int i = 0; i < 5; i++)
        canvas.fill(svg("M-16 0 Q0 7 17 0").line(2.2).moved(4 + i * 1.0, 34 + i * 10),
                    faded(darker(hide, 0.5), 0.6));
    for (const double side : {-1.0, 1.0}) {
        canvas.fill(ellipse(side * 26, -14, 8, 9), white);
        // The pupils sit 1 nearer the middle than the whites. The glint is 2 to the left in both
        // eyes, not mirrored, as if one light fell on them.
        canvas.fill(circle(side * 25, -13, 6), rgb(0x2a1c18));
        canvas.fill(circle(side * 25 - 2, -16, 2.4), white);
        canvas.fill(svg("M-11 0 Q0 -9 11 0").line(3).moved(side * 26, -22), darker(hide, 0.5));
    }
    // A cloth with jewels on the forehead, a crown above.
    const Shape cloth_ =
        svg("M-32 -66 C-12 -78 12 -78 32 -66 C30 -44 14 -30 0 -14 C-14 -30 -30 -44 -32 -66 Z");
    lift(canvas, cloth_, 3);
    canvas.fill(cloth_, Ink::down({lighter(red, 0.15), darker(red, 0.25)}));
    canvas.fill(cloth_.line(4), Ink::down({goldLight, gold}));
    metal(canvas, icon::diamond().scaled(0.3).moved(0, -50), 2);
    canvas.fill(icon::diamond().scaled(0.19).moved(0, -50), Ink::down({white, teal}));
    const Shape crown = icon::crown().scaled(0.62).moved(0, -84);
    lift(canvas, crown, 3);
    metal(canvas, crown, 2.5);
}

void naga(Canvas& canvas) {
    // The flat foot of the flame at -36 goes out of sight once the hood, which starts at -72, is
    // painted over it.
    const Shape flame =
        svg("M0 -104 C12 -84 30 -82 26 -58 C46 -72 52 -52 44 -36 L-44 -36 C-52 -52 -46 -72 -26 -58 C-30 -82 "
            "-12 -84 0 -104 Z");
    lift(canvas, flame, 4);
    canvas.fill(flame, Ink::down({goldLight, orange, red}));
    canvas.inner(flame, faded(white, 0.7), 3, 0, 3);
    const Shape hood =
        svg("M0 -72 C44 -72 92 -40 88 8 C86 44 48 56 34 92 L-34 92 C-48 56 -86 44 -88 8 C-92 -40 -44 -72 0 "
            "-72 Z");
    lift(canvas, hood, 6);
    metal(canvas, hood, 5);
    canvas.inside(hood, [&] {
        for (int row = 0; row < 12; row++) {
            for (int column = -7; column <= 7; column++) {
                // Odd rows shift by 7.5, half the spacing of 15, so scales sit below the gaps of
                // the row above. The columns reach from -105 to 112.5, wider than the hood, and
                // the clip trims them.
                const double x = column * 15 + row % 2 * 7.5, y = -66 + row * 13;
                canvas.fill(arc(x, y, 9, 90, 270).line(1.8), faded(goldDark, 0.75));
            }
        }
    });
    const Shape belly = svg("M-24 -10 C-34 30 -20 60 -24 92 L24 92 C20 60 34 30 24 -10 Z");
    canvas.fill(belly, Ink::across({rgb(0xc98a2a), goldLight, white, goldLight, rgb(0xc98a2a)}));
    canvas.inside(belly, [&] {
        for (int i = 0; i < 8; i++)
            canvas.fill(svg("M-34 0 Q0 12 34 0").line(2.5).moved(0, 14 + i * 11), faded(goldDark, 0.8));
    });
    for (const double side : {-1.0, 1.0}) {
        canvas.fill(ellipse(side * 58, 2, 14, 20),
                    Ink::round({lighter(teal, 0.5), teal, mix(teal, night, 0.5)}, 0.4, 0.3, 0.7));
        canvas.fill(ellipse(side * 58, 2, 14, 20).line(3), Ink::down({goldLight, goldDark}));
    }
    const Shape head =
        svg("M0 -58 C30 -58 46 -40 42 -18 C38 4 20 26 0 28 C-20 26 -38 4 -42 -18 C-46 -40 -30 -58 0 -58 Z");
    lift(canvas, head, 6);
    body(canvas, head, mix(accent, teal, 0.35));
    canvas.fill(svg("M-30 2 Q0 24 30 2").line(3), rgb(0x0b4034));
    canvas.fill(both(svg("M-14 12 L-10 27 L-5 14 Z")), white);
    for (const double side : {-1.0, 1.0}) {
        // The flip by -1 works about x = 0 and must come before the move: an eye moved to -20 and
        // then flipped would land on the other one at 20. The brows keep the same order.
        const Shape eye =
            svg("M-13 4 C-10 -10 8 -12 14 -8 C12 6 -4 12 -13 4 Z").scaled(side, 1).moved(side * 20, -20);
        canvas.fill(eye, Ink::down({goldLight, orange}));
        // The slit is taller than the eye, so the clip lets the lids cut it off.
        canvas.inside(eye, [&] { canvas.fill(ellipse(side * 20, -20, 3.4, 11), rgb(0x1a0d08)); });
        canvas.fill(svg("M-15 2 L15 -11").line(5).scaled(side, 1).moved(side * 20, -31), rgb(0x0b4034));
        canvas.fill(circle(side * 7, 0, 2.2), rgb(0x0b4034));
    }
    metal(canvas, circle(0, -46, 10), 2);
    canvas.fill(circle(0, -46, 6.5), Ink::down({lighter(red, 0.6), red}));
}

void lantern(Canvas& canvas, Colour colour) {
    canvas.fill(svg("M0 -100 L0 -74").line(4), gold);
    const Shape globe = ellipse(0, -4, 76, 60);
    lift(canvas, globe, 6);
    canvas.fill(globe,
                Ink::round({goldLight, lighter(colour, 0.15), colour, darker(colour, 0.35)}, 0.5, 0.5, 0.56));
    // Both ribs keep the globe's full height of 60 and differ only in width, so they meet at its
    // top and bottom. The caps painted later cover those points.
    for (const double width : {22.0, 50.0})
        canvas.fill(ellipse(0, -4, width, 60).line(2.5), faded(goldLight, 0.6));
    canvas.inner(globe, faded(white, 0.6), 4, 0, 4);
    for (const double y : {-64.0, 50.0}) {
        const Shape cap = box(-30, y, 60, 13, 5);
        lift(canvas, cap, 2);
        metal(canvas, cap, 2.5);
    }
    for (const double x : {-14.0, 0.0, 14.0})
        canvas.fill(svg("M0 64 L0 98").line(5).moved(x, x == 0 ? 2 : 0),
                    Ink::down({gold, darker(colour, 0.1)}));
}

void temple(Canvas& canvas) {
    // The tower stands on y = 0, so scaling leaves its foot in place and one shift of 46 sets
    // towers of both sizes on the steps. The middle one rises to 46 - 132 = -86, the others to
    // about -46.
    const Shape tower = svg("M-17 0 L-15 -38 C-13 -58 -5 -70 0 -88 C5 -70 13 -58 15 -38 L17 0 Z");
    const Shape steps = box(-78, 46, 156, 14, 3) + box(-88, 60, 176, 15, 3) + box(-98, 75, 196, 16, 3);
    const Colour stone = rgb(0xe2b56a);
    for (const Shape& part : {tower.scaled(1.05).moved(-56, 46), tower.scaled(1.05).moved(56, 46),
                              tower.scaled(1.5).moved(0, 46), steps}) {
        lift(canvas, part, 4);
        body(canvas, part, stone, 4);
    }
    for (const double x : {-56.0, 0.0, 56.0}) {
        const double size = x == 0 ? 1.4 : 1;
        for (int i = 0; i < 3; i++)
            canvas.fill(svg("M-13 0 Q0 5 13 0").line(2).scaled(size).moved(x, 20 - i * 15 * size),
                        faded(darker(stone, 0.6), 0.6));
        // Top and height both grow with `size`, so a door always ends at 46: the middle one starts
        // at 18, those at the sides at 26.
        canvas.fill(box(x - 7 * size, 46 - 20 * size, 14 * size, 20 * size, 7 * size), darker(stone, 0.75));
    }
}

void pearl(Canvas& canvas, Colour colour) {
    rays(canvas, 0, 0, 100, lighter(colour, 0.5), 14, 0.5);
    const Shape holder = ring(0, 0, 74, 14);
    lift(canvas, holder, 5);
    metal(canvas, holder, 4);
    const Shape ball = circle(0, 0, 61);
    canvas.fill(ball,
                Ink::round({white, lighter(colour, 0.5), colour, darker(colour, 0.5)}, 0.36, 0.3, 0.78));
    canvas.inner(ball, faded(lighter(colour, 0.7), 0.8), 10, 0, -6);
    canvas.fill(ellipse(-20, -28, 20, 12).turned(-20), faded(white, 0.85));
    for (int i = 0; i < 4; i++) {
        // Here the shift comes before the turn, the reverse of the petals in `lotus`: the jewel is
        // set 82 above the middle and then carried round the ring by quarter turns.
        const Shape gem = icon::diamond().scaled(0.26).moved(0, -82).turned(i * 90);
        metal(canvas, gem, 2);
        canvas.fill(icon::diamond().scaled(0.15).moved(0, -82).turned(i * 90), Ink::down({white, red}));
    }
}

void chest(Canvas& canvas) {
    const Shape lid = svg("M-80 -22 C-82 -66 82 -66 80 -22 L72 -10 L-72 -10 Z"),
                trunk = rounded({{-78, 6}, {78, 6}, {72, 78}, {-72, 78}}, 8);
    lift(canvas, lid, 5);
    canvas.fill(lid, Ink::down({lighter(wood, 0.25), woodDark}));
    // The last colour fades to nothing, so the glow has no hard rim. The lid's gold edge goes over
    // it, and the coins after that.
    canvas.fill(ellipse(0, 0, 76, 34), Ink::round({white, goldLight, gold, faded(gold, 0)}, 0.5, 0.5, 0.55));
    canvas.fill(lid.line(7), Ink::down({goldLight, goldDark}));
    // The first entry names the type for the whole list. `x` serves as place and as turn, so the
    // coin at -44 turns by -44 and no two lean alike.
    for (const auto& [x, y, size] : {std::tuple{-44.0, 2.0, 52},
                                     {-8.0, -8.0, 56},
                                     {30.0, -2.0, 54},
                                     {54.0, 8.0, 44},
                                     {10.0, 8.0, 50},
                                     {-30.0, 12.0, 46}}) {
        canvas.put(coin(size), x, y, 1, x);
    }
    // The front comes after the coins and covers what hangs below its edge at 6, so they seem to
    // lie inside.
    lift(canvas, trunk, 6);
    canvas.fill(trunk, Ink::down({lighter(wood, 0.15), wood, woodDark}));
    for (const double y : {28.0, 52.0})
        canvas.fill(svg("M-76 0 L76 0").line(2).moved(0, y), faded(night, 0.4));
    // The trunk is not centred on 0, 0, so scaling alone would leave a border of 1.2 at the top
    // and 15.6 at the bottom. The shift of 8.5 evens them out to 7.3 and 7.1.
    metal(canvas, trunk - trunk.scaled(0.89, 0.80).moved(0, 8.5), 2.5);
    for (const double x : {-44.0, 44.0}) metal(canvas, box(x - 6, 6, 12, 72), 2);
    const Shape lock = box(-15, 0, 30, 34, 7);
    lift(canvas, lock, 3);
    metal(canvas, lock, 3);
    canvas.fill(circle(0, 14, 5) + box(-2, 14, 4, 11), rgb(0x3a1c0d));
}
