// The places where the slot machines stand. The reels cover the middle, and a wide screen stretches it: what
// is to be seen lies in the outer 320 pixels, between the heights 115 and 630.
#include <cmath>
#include <random>

#include "assets/paint/shapes.h"
#include "assets/paint/slots.h"

namespace {

using namespace palette;

constexpr int width = 1280, height = 720;

// Lays what drawLeft paints over the canvas twice, as it is and flipped. Things drawn straight
// onto the canvas beforehand are not mirrored, which suits a single moon or an uneven ridge.
// Whatever the side holds beyond x 640 reaches into the other half and meets its own mirror image
// there.
Canvas mirroredOnto(Canvas canvas, const std::function<void(Canvas&)>& drawLeft) {
    Canvas side(width, height);
    drawLeft(side);
    canvas.put(side, 0, 0);
    canvas.put(side.flipped(), 0, 0);
    // Last, so that one grain covers both halves instead of a mirrored pattern.
    canvas.grain(1.6);
    return canvas;
}

void halo(Canvas& canvas, double x, double y, double radius, Colour colour) {
    canvas.fill(circle(x, y, radius),
                Ink::round({colour, faded(colour, 0.35), faded(colour, 0.1), faded(colour, 0)}));
}

void fireflies(Canvas& canvas, int count, Box field, Colour colour) {
    // With a fixed seed, and % in place of a standard distribution, whose results differ between
    // libraries, the same numbers come on every run. A field must be at least 1 wide and high, or
    // % divides by zero.
    std::minstd_rand random(5);
    for (int i = 0; i < count; i++) {
        const double x = field.x + random() % int(field.width), y = field.y + random() % int(field.height);
        const double size = 0.8 + random() % 100 / 70.0;
        halo(canvas, x, y, size * 6, faded(colour, 0.5));
        canvas.fill(circle(x, y, size * 0.8), lighter(colour, 0.6));
    }
}

// Down to the lower edge.
Shape hills(double y, double rise, double length, double phase) {
    // The two lower corners come first, so the outline runs on from the left one along the ridge.
    // The waves add at most 0.53 to either side of 0.55, which keeps the ridge between 0.02 and
    // 1.08 times rise above y: for y 450 and rise 130, between the heights 447.4 and 309.6. One
    // wave is about 6.3 times length wide.
    std::vector<Spot> spots = {{width, height}, {0, height}};
    for (double x = 0; x <= width; x += 4) {
        const double along = x / length + phase;
        spots.push_back({x, y - rise * (0.55 + 0.35 * std::sin(along) + 0.18 * std::sin(along * 2.7 + 1))});
    }
    return polygon(spots);
}

// --- Golden Naga

// A palm leaf from 0, 0 to the right, 200 long.
void frond(Canvas& canvas, Colour colour) {
    Shape leaf = svg("M0 0 C70 -26 140 -20 200 16").line(3);
    for (int i = 1; i < 17; i++) {
        // y follows the curve of the stem closely, -14 against about -15 in the middle, and meets
        // its end at 16. If the path changes, these factors have to change with it, or the blades
        // leave the stem.
        const double along = i / 17.0, x = along * 200, y = -72 * along + 88 * along * along;
        const Shape blade =
            svg("M0 0 C14 -7 40 -6 62 0 C40 5 14 6 0 0 Z").scaled(0.45 + 0.7 * std::sin(along * 2.7));
        // The blades stand 62 degrees off the stem near its foot and close towards 26 at the tip;
        // along * 40 - 14 turns the pair with the bending stem.
        for (const double side : {-1.0, 1.0})
            leaf = leaf + blade.turned(side * (62 - along * 36) + along * 40 - 14).moved(x, y);
    }
    canvas.shadow(leaf, faded(night, 0.6), 6, 0, 4);
    canvas.fill(leaf, Ink::down({lighter(colour, 0.2), colour, darker(colour, 0.5)}));
}

void nagaStatue(Canvas& canvas) {
    const Colour stone = rgb(0x3c5c50);
    halo(canvas, 76, 250, 170, faded(gold, 0.5));
    const Shape neck =
        svg("M76 290 C72 340 108 370 92 414 C80 444 30 436 40 470 C48 490 110 486 118 470").line(36);
    lift(canvas, neck, 6, 0.7);
    metal(canvas, neck, 7);
    canvas.inside(neck, [&] {
        // Twenty rows of 14 scales, every second row shifted by half a step: i = 15 is the second
        // scale of the second row, at 10 + 11 + 5.5 = 26.5 and 296 + 10.5 = 306.5. The clip drops
        // what falls outside the neck.
        for (int i = 0; i < 280; i++)
            canvas.fill(arc(10 + i % 14 * 11 + i / 14 % 2 * 5.5, 296 + i / 14 * 10.5, 6, 90, 270).line(1.4),
                        faded(goldDark, 0.8));
    });
    canvas.at(76, 250, 0.74, 0, [&] { naga(canvas); });
    for (const Box step : {Box{22, 520, 108, 90}, {8, 498, 136, 24}, {-4, 596, 160, 40}}) {
        const Shape block = box(step.x, step.y, step.width, step.height, 4);
        lift(canvas, block, 5, 0.7);
        enamel(canvas, block, stone, 4);
    }
    gem(canvas, 76, 558, 13, accent);
}

Canvas jungle() {
    Canvas canvas(width, height);
    canvas.fill(Ink::down({rgb(0x03201e), rgb(0x0b4a40), rgb(0x3f9a6a), rgb(0x0e4434), rgb(0x031612)}));
    canvas.fill(hills(450, 130, 60, 1), rgb(0x14604a, 0.8));
    return mirroredOnto(canvas, [](Canvas& side) {
        halo(side, 236, 340, 220, rgb(0xf0f0a0, 0.6));
        side.faint(0.62, [&] { side.at(236, 396, 1.15, 0, [&] { temple(side); }); });
        for (int i = 0; i < 4; i++) {
            // Shafts of light, 30 wide at the top and 70 at the foot. The feet are 90 apart and
            // the tops 70, so they spread. The .0 makes the corners double, as braces refuse to
            // narrow a computed int.
            side.fill(polygon({{300.0 - i * 70, 100},
                               {330.0 - i * 70, 100},
                               {230.0 - i * 90, 620},
                               {160.0 - i * 90, 620}}),
                      Ink::down({rgb(0xe8ffb0, 0.16), rgb(0xe8ffb0, 0)}));
        }
        // hills() spans the full width. Without the clip its flipped copy would lay a second ridge
        // over the first.
        side.inside(box(0, 0, width / 2.0, height), [&] {
            side.fill(hills(530, 50, 22, 0), Ink::down({rgb(0x0c4434), rgb(0x020e0c), rgb(0x020e0c)}));
        });
        for (int i = 0; i < 5; i++) {
            // The remainder mixes the lengths: 70, 123, 86, 139, 102.
            const double x = 150 + i * 38, length = 70 + i * 53 % 90;
            // Stretched before it gets its line, so the stem stays 2 thick at any length.
            side.fill(svg("M0 0 C8 0.3 -8 0.7 0 1").scaled(1, length).line(2).moved(x, 110), rgb(0x0a3a28));
            // The step is odd, so int(y) switches between even and odd, and the leaves change
            // sides.
            for (double y = 10; y < length; y += 13)
                side.fill(ellipse(7, 0, 8, 3.6).turned(int(y) % 2 ? 30 : 150).moved(x, 110 + y),
                          rgb(0x1f7a44));
        }
        side.at(-20, 120, 1.1, 14, [&] { frond(side, rgb(0x167040)); });
        side.at(-30, 420, 0.9, -34, [&] { frond(side, rgb(0x0e5234)); });
        nagaStatue(side);
        halo(side, 236, 490, 130, faded(orange, 0.6));
        side.at(236, 520, 0.56, 0, [&] { fireBowl(side); });
        side.at(-30, 668, 1, -26, [&] { frond(side, rgb(0x1c8448)); });
        fireflies(side, 34, {0, 150, 400, 450}, rgb(0xd8ff70));
    });
}

// --- Lotus Fortune

Shape pagoda() {
    Shape shape = box(-1.5, -200, 3, 40);
    // The storeys stand 0, 45.5, 88 and 127.5 above the foot, scaled by 1, 0.86, 0.72 and 0.58.
    // pond() repeats this rise for its lamps, so the two have to change together.
    for (int floor = 0; floor < 4; floor++) {
        const Shape storey =
            box(-26, -30, 52, 32) + svg("M-54 -36 C-36 -32 -22 -42 -14 -54 H14 C22 -42 36 -32 54 -36 C46 -24 "
                                        "36 -24 26 -24 H-26 C-36 -24 -46 -24 -54 -36 Z");
        shape = shape + storey.scaled(1 - floor * 0.14).moved(0, -floor * (47 - floor * 1.5));
    }
    return shape;
}

Canvas pond() {
    constexpr double shore = 440;
    Canvas canvas(width, height);
    canvas.fill(box(0, 0, width, shore), Ink::down({night, rgb(0x1c1c66), rgb(0x4a34a0), rgb(0xd070b0)}));
    fireflies(canvas, 110, {0, 100, width, 220}, rgb(0x9ab0ff, 0.6));
    halo(canvas, 52, 232, 210, rgb(0xffe8c0, 0.7));
    canvas.fill(circle(52, 232, 44), Ink::round({white, rgb(0xfff0c8)}));
    canvas.fill(hills(shore, 120, 46, 2.6), Ink::down({rgb(0x5a3ca0), rgb(0x9a5cb0), rgb(0x9a5cb0)}));
    canvas.fill(hills(shore, 52, 34, 0.4), rgb(0x2c2270));
    for (const auto& [x, size] : {std::pair{1226.0, 1.0}, {250, 0.6}}) {
        canvas.fill(pagoda().scaled(size).moved(x, shore - 10), rgb(0x1a1450));
        for (int floor = 0; floor < 4; floor++) {
            const double y = shore - 10 - (floor * (47 - floor * 1.5) + 12) * size;
            halo(canvas, x, y, 26 * size, faded(orange, 0.7));
            canvas.fill(box(x - 5 * size, y - 7 * size, 10 * size, 14 * size, 3), goldLight);
        }
    }
    canvas.fill(box(0, shore, width, height - shore),
                Ink::down({rgb(0x7a4cb0), rgb(0x242c88), rgb(0x101650), night}));
    std::minstd_rand random(3);
    for (int i = 0; i < 260; i++) {
        // The first 40 streaks lie between x 22 and 81, below the moon at 52; the rest spread over
        // the whole width.
        const bool isMoonlight = i < 40;
        const double y = shore + 3 + random() % 190,
                     x = isMoonlight ? 22.0 + random() % 60 : random() % width;
        canvas.fill(ellipse(x, y, 8 + random() % 26, 1.1),
                    isMoonlight ? rgb(0xfff0c8, 0.55) : rgb(0xc0a8ff, 0.2));
    }
    return mirroredOnto(canvas, [](Canvas& side) {
        // From the farthest pad to the nearest, so that lower ones overlap those behind; the
        // flowers come after them.
        for (const auto& [x, y, radius] : {std::tuple{130.0, 478.0, 30.0},
                                           {270, 492, 36},
                                           {20, 512, 40},
                                           {196, 540, 48},
                                           {126, 606, 62},
                                           {290, 612, 54}})
            lilyPad(side, x, y, radius, x * 3, 0.32);
        for (const auto& [x, y, size] : {std::tuple{200.0, 512.0, 0.36}, {62, 562, 0.6}}) {
            halo(side, x, y, 200 * size, faded(pink, 0.55));
            side.at(x, y, size, 0, [&] { lotus(side); });
        }
        fireflies(side, 16, {0, 380, 360, 220}, goldLight);
    });
}

// --- Royal Elephant

void drape(Canvas& canvas) {
    const Colour velvet = rgb(0xa8142e);
    // The curved edge from 150, 100 to 52, 640 returns in the folds and in the metal hem below;
    // the three have to change together.
    const Shape cloth = svg("M0 100 H150 C140 220 70 330 26 372 C44 450 50 540 52 640 H0 Z");
    lift(canvas, cloth, 10, 0.7);
    canvas.fill(cloth, darker(velvet, 0.2));
    canvas.inside(cloth, [&] {
        // Each fold is the edge squeezed towards x 0 by 0.04 to 0.96, so the folds gather at the
        // waist, between x 1 and 25, and spread from 6 to 144 at the top.
        for (int fold = 0; fold < 12; fold++) {
            const Shape line =
                svg("M150 100 C140 220 70 330 26 372 C44 450 50 540 52 640").scaled(fold / 12.0 + 0.04, 1);
            canvas.shadow(line.line(5), fold % 2 ? faded(lighter(red, 0.15), 0.8) : faded(night, 0.6), 4);
        }
    });
    metal(canvas, svg("M150 100 C140 220 70 330 26 372 C44 450 50 540 52 640").line(5), 1.2);
    gilded(canvas, box(-6, 364, 42, 14, 7), 2);
}

Canvas palaceTerrace() {
    constexpr double floorTop = 540;
    Canvas canvas(width, height);
    canvas.fill(box(0, 0, width, floorTop),
                Ink::down({rgb(0x2a1050), rgb(0x5a1c6c), rgb(0xc83c5c), rgb(0xff9a3c), rgb(0xffe090)}));
    return mirroredOnto(canvas, [](Canvas& side) {
        halo(side, 190, 430, 260, faded(goldLight, 0.8));
        for (int i = 0; i < 6; i++)
            side.shadow(ellipse(120 + i * 97 % 220, 190 + i * 32, 80, 5), rgb(0xffb890, 0.45), 6);
        // The shafts end between 536 and 580; railing and floor, painted later, hide the ends.
        for (const auto& [x, y, size] :
             {std::tuple{300.0, 400.0, 0.4}, {150, 410, 0.4}, {228, 396, 0.95}, {92, 440, 0.6}}) {
            const Shape tower = onionDome().scaled(size).moved(x, y) + box(x - 40 * size, y, 80 * size, 140) +
                                box(x - 48 * size, y, 96 * size, 5);
            side.fill(tower, Ink::down({rgb(0x7a2458), rgb(0xb8485a), rgb(0xe8885a)}));
            for (const double offset : {-22.0, 0.0, 22.0})
                side.fill(box(x + (offset - 5) * size, y + 22 * size, 10 * size, 30 * size, 5 * size),
                          faded(goldLight, 0.85));
        }
        Shape railing = box(0, 484, 640, 10, 2) + box(0, floorTop - 8, 640, 10);
        for (double x = 8; x < 640; x += 22)
            railing = railing + ellipse(x, 520, 7, 13) + box(x - 3, 490, 6, 46);
        enamel(side, railing, rgb(0xf0c8a0), 2);
        side.fill(box(0, floorTop, 640, height - floorTop), Ink::down({rgb(0xc87850), rgb(0x5a1c28), night}));
        for (int i = 0; i < 80; i++) {
            // i / 16 is a whole number, the row from 0 to 4. The rows lie at 549, 566.6, 589.4,
            // 617.4 and 650.6 while the diamonds grow from 0.5 to 1.06, and both make the floor
            // run towards the viewer.
            const double row = i / 16, y = floorTop + 9 + row * (15 + row * 2.6), size = 0.5 + row * 0.14;
            side.fill(
                icon::diamond().scaled(size, size * 0.36).moved((i % 16 + i / 16 % 2 * 0.5) * 76 * size, y),
                faded(goldLight, 0.16));
        }
        drape(side);
        side.shadow(ellipse(92, 612, 36, 7), faded(night, 0.7), 5);
        gilded(side, box(89.5, 470, 5, 136) + svg("M70 612 C84 606 88 598 92 588 C96 598 100 606 114 612 Z"),
               1.5);
        side.at(92, 470, 0.56, 0, [&] { parasol(side); });
    });
}

}  // namespace

void make(const Folder& folder) {
    // JPEG has no transparency, so each backdrop has to cover the whole canvas.
    folder.picture("img/game/slot/9008/bkg_slot.jpg", jungle());
    folder.picture("img/game/slot/1008/bkg_slot.jpg", pond());
    folder.picture("img/game/slot/1009/bkg_slot.jpg", palaceTerrace());
}
