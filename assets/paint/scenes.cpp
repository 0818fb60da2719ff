/*
 * Paints whole backgrounds of 1280 by 720 from back to front, and a fan pattern for a canvas of
 * any size. Each scene makes its canvas, lays down sky or walls, adds what stands before them
 * through helpers that draw on the canvas they get, and calls finish last. The one random
 * generator has a fixed seed, so a scene comes out the same in every run.
 */
#include "assets/paint/scenes.h"

#include <cmath>
#include <random>
#include <tuple>

#include "assets/paint/icons.h"
#include "assets/paint/materials.h"
#include "assets/paint/table.h"
#include "assets/paint/things.h"

void fanPattern(Canvas& canvas, double size, Colour colour) {
    const double radius = size / 2;
    Shape lines = arc(0, 0, radius, -90, 90).line(size / 50) + arc(0, 0, radius * 0.86, -100, 100).line(1);
    for (int i = -2; i <= 2; i++)
        lines = lines + Shape()
                            .moveTo(0, 0)
                            .lineTo(0, -radius * 1.62)
                            .turned(i * 13.0)
                            .moved(0, radius * 0.9 + i * i * radius * 0.02)
                            .line(1);
    // One fan, painted once and then stamped. Two spare pixels on each side hold the width of its
    // outline; the stamping takes them off again.
    Canvas one(static_cast<int>(size) + 4, static_cast<int>(size) + 4);
    one.at(radius + 2, radius + 2, 1, 0, [&] {
        // Cuts away what the two fans of the next row will cover, so that their lines don't cross
        // these.
        one.fill(lines - circle(-radius, radius, radius) - circle(radius, radius, radius), colour);
    });
    // Starts a row above the picture, so that the lower half of those fans fills the top. Rows lie
    // half a fan apart, and odd ones, -1 among them, start half a fan further left.
    for (int row = -1; row * radius < canvas.height(); row++) {
        // Lines the pattern up with the middle: at width 1280 and size 96, 640 % 96 - 96 gives
        // -32, and seven steps later a fan begins at 640. A size below 1 would make the remainder
        // divide by zero.
        for (double x = canvas.width() / 2 % static_cast<int>(size) - size - (row & 1) * radius;
             x < canvas.width(); x += size)
            canvas.put(one, x - 2, row * radius - 2);
    }
}

namespace {

using namespace palette;

constexpr int screenWidth = 1280, screenHeight = 720;

void glow(Canvas& canvas, double x, double y, double radiusX, double radiusY, Colour colour) {
    canvas.shade([=](Spot spot) {
        // Scaled so that the rim lies at 1. Half way out, 0.75 * 0.75 * 0.7 leaves about 0.39 of
        // the colour, and at the rim nothing is left, so no edge shows.
        const double far = distance({(spot.x - x) / radiusX, (spot.y - y) / radiusY}, {});
        return far > 1 ? clear : faded(colour, (1 - far * far) * (1 - far * far) * (1 - far * 0.6));
    });
}

void lamp(Canvas& canvas, double x, double y, double radius) {
    canvas.fill(circle(x, y, radius * 7),
                Ink::round({faded(gold, 0.5), faded(orange, 0.16), faded(orange, 0.04), faded(orange, 0)}));
    canvas.fill(circle(x, y, radius), Ink::round({white, goldLight, gold}));
}

// Darkens the outside by `vignette`, then adds the grain on top. cardRoom calls this after its
// blur, which would otherwise smooth the grain away.
void finish(Canvas& canvas, double vignette) {
    canvas.fill(Ink::round({faded(night, 0), faded(night, 0), faded(night, vignette)}, 0.5, 0.48, 0.66));
    canvas.grain(1.6);
}

// A temple's tower in tiers, 100 high, its foot at 0, 0.
Shape tower() {
    Shape shape = box(-20, -30, 40, 30) + polygon({{-3, -90}, {0, -104}, {3, -90}});
    for (int tier = 0; tier < 7; tier++) {
        // The cosine narrows the tiers slowly at first, then fast: from 20 to about 4.4 at the
        // seventh. An eighth would turn negative and flip its outline.
        const double half = 20 * std::cos(tier * 0.225), y = -30 - tier * 9.0;
        shape = shape + polygon({{-half + 2, y + 1},
                                 {-half - 1, y - 10},
                                 {-half + 4, y - 7},
                                 {0, y - 13},
                                 {half - 4, y - 7},
                                 {half + 1, y - 10},
                                 {half - 2, y + 1}});
    }
    return shape;
}

Shape temples() {
    Shape shape = box(-210, -26, 420, 40) + box(-140, -46, 280, 30) + box(-70, -66, 140, 30);
    // Each tower's foot sinks into the step that carries it, so that no gap shows between them.
    shape = shape + tower().scaled(1.3).moved(0, -50);
    for (const double side : {-1.0, 1.0})
        shape = shape + tower().moved(side * 66, -40) + tower().scaled(0.9).moved(side * 130, -22);
    return shape;
}

// A sugar palm, 100 high, its foot at 0, 0.
Shape palm(double lean) {
    Shape shape = Shape().moveTo(0, 0).curveTo(0, -40, lean * 0.4, -60, lean, -84).line(2.6);
    // Thirteen leaves, 25 degrees apart, run from -150 to 150 and leave a gap of 60 at the bottom
    // for the trunk.
    for (int i = 0; i < 13; i++) {
        const Shape leaf = starShape(0, -12, 8.5, 3.6, 9) + box(-0.5, -12, 1, 12);
        shape = shape + leaf.scaled(i % 2 ? 1 : 0.8).turned(i * 25.0 - 150).moved(lean, -84);
    }
    return shape;
}

void duskSky(Canvas& canvas, double horizon) {
    canvas.fill(night);
    canvas.fill(box(0, 0, screenWidth, horizon + 40),
                Ink::down({night, deep, mix(deep, royal, 0.5), royal, mix(royal, pink, 0.4),
                           mix(pink, orange, 0.55)}));
    glow(canvas, 640, horizon, 620, 170, faded(gold, 0.6));
    // Stars and clouds share this generator, so one more call among the stars moves every cloud.
    std::minstd_rand random(7);
    for (int i = 0; i < 150; i++) {
        const double x = random() % screenWidth, y = random() % 360, size = 0.5 + random() % 100 / 110.0;
        canvas.fill(circle(x, y, size), faded(mist, (1 - y / 380) * size * 0.6));
    }
    for (int i = 0; i < 12; i++) {
        const double x = random() % screenWidth, y = horizon - 50 - random() % 170;
        const double height = 5 + random() % 6;
        canvas.shadow(ellipse(x, y, 110 + random() % 130, height), faded(pink, 0.2), 8);
    }
}

void stringOfLights(Canvas& canvas, Spot from, Spot to, double sag) {
    // Both inner points hang `sag` below their ends, which lowers the middle of the curve by three
    // quarters of it: 52.5 for a sag of 70.
    const Shape wire = Shape()
                           .moveTo(from.x, from.y)
                           .curveTo(from.x * 0.67 + to.x * 0.33, from.y + sag, from.x * 0.33 + to.x * 0.67,
                                    to.y + sag, to.x, to.y);
    canvas.fill(wire.line(1.5), faded(edge, 0.5));
    canvas.shine([&] {
        for (const Spot& spot : wire.spots(58)) lamp(canvas, spot.x, spot.y + 5, 4.5);
    });
}

void pillar(Canvas& canvas, double x, double height, Colour wall) {
    const Shape shaft = box(x - 34, 0, 68, height);
    canvas.shadow(shaft, faded(night, 0.8), 20);
    for (int flute = 0; flute < 4; flute++) {
        canvas.fill(box(x - 34 + flute * 17, 0, 17, height),
                    Ink::across({darker(wall, 0.7), darker(wall, 0.15), darker(wall, 0.55)}));
    }
    for (const double side : {-35.0, 33.0})
        canvas.fill(box(x + side, 0, 2, height), Ink::down({goldDark, gold, goldDark, goldDark}));
    canvas.shine([&] { glow(canvas, x, 120, 150, 210, faded(orange, 0.36)); });
    canvas.fill(pie(x, 146, 34, -55, 55), Ink::down({white, goldLight, gold}));
    metal(canvas, polygon({{x - 13, 137}, {x + 13, 137}, {x, 170}}), 1.5);
}

// A table with its chairs and its lamp, from the side and a little above, round 0, 0.
void distantTable(Canvas& canvas, Colour cloth) {
    // The chairs come first, so that the table hides their lower parts. The outer ones start
    // lower, at about -67 against -78, along the curve of the table's far side.
    for (const double x : {-120.0, -42.0, 42.0, 120.0})
        canvas.fill(box(x - 25, -84 + std::abs(x) * 0.14, 50, 70, 18),
                    Ink::down({darker(feltRed, 0.3), night}));
    canvas.shadow(ellipse(0, 96, 200, 34), faded(night, 0.9), 16);
    canvas.fill(box(-110, 20, 220, 80, 12), darker(woodDark, 0.6));
    canvas.fill(ellipse(0, 16, 190, 52), darker(leather, 0.5));
    canvas.fill(ellipse(0, 0, 190, 52), Ink::down({lighter(wood, 0.2), leather}));
    canvas.fill(ellipse(0, -2, 166, 40), Ink::round({lighter(cloth, 0.3), cloth, darker(cloth, 0.4)}));
    canvas.fill(polygon({{-44, -230}, {44, -230}, {180, 0}, {-180, 0}}),
                Ink::down({faded(goldLight, 0.2), faded(goldLight, 0.06), faded(goldLight, 0)}));
    // Long enough to leave the picture at each size in cardRoom: for the farthest table, at y 335
    // and size 0.42, the upper end lies at -43.
    canvas.fill(box(-1.5, -900, 3, 640), faded(goldDark, 0.6));
    lamp(canvas, 0, -230, 14);
    // Flattening also pulls the half disc towards 0, from -230 to -161; moving it up by 70 brings
    // it back to the lamp.
    canvas.fill(pie(0, -230, 46, -90, 90).scaled(1, 0.7).moved(0, -70),
                Ink::across({goldDark, gold, goldDark, woodDark}));
}

}  // namespace

Canvas terrace() {
    constexpr double horizon = 540;
    Canvas canvas(screenWidth, screenHeight);
    duskSky(canvas, horizon);
    const Colour far = mix(royal, pink, 0.16), near = mix(deep, royal, 0.25);
    canvas.fill(temples().scaled(0.95).moved(640, horizon - 14),
                Ink::down({darker(far, 0.5), darker(far, 0.25)}));
    // Treetops whose radius grows away from x 680, so that they stay low before the temples and
    // rise at the sides.
    for (int i = 0; i < 66; i++)
        canvas.fill(circle(i * 20, horizon + 12, 20 + 9 * std::sin(i * 2.1) + std::abs(i - 34) * 0.8), near);
    canvas.fill(box(0, horizon, screenWidth, screenHeight), near);
    for (const auto& [x, size, lean] : {std::tuple{40.0, 2.5, 6.0},
                                        {118, 1.7, -5},
                                        {330, 1.2, 4},
                                        {960, 1.1, -4},
                                        {1170, 1.8, 5},
                                        {1240, 2.6, -5}})
        canvas.fill(palm(lean).scaled(size).moved(x, horizon), near);
    stringOfLights(canvas, {-20, 40}, {700, -14}, 70);
    stringOfLights(canvas, {980, -14}, {1300, 70}, 40);
    // The centre lies below the picture, at y 960, so just the far part of the table shows, from
    // about 530 down.
    paintTable(canvas, ellipse(640, horizon + 420, 1200, 430), {.railWidth = 34, .lamp = {{520, 690}}});
    finish(canvas, 0.45);
    return canvas;
}

Canvas foyer(Colour wall) {
    constexpr int wallHeight = 540;
    // A canvas of its own keeps the wall's gradient, pattern and glow within its 540 pixels.
    Canvas back(screenWidth, wallHeight);
    back.fill(Ink::round({lighter(wall, 0.08), darker(wall, 0.2), darker(wall, 0.66)}, 0.5, 0.6, 0.6));
    fanPattern(back, 96, faded(gold, 0.17));
    back.shine([&] { glow(back, 640, 330, 560, 330, faded(mix(wall, pink, 0.4), 0.4)); });
    for (const double x : {110.0, 1170.0}) pillar(back, x, wallHeight, wall);
    back.fill(box(0, wallHeight - 22, screenWidth, 22), darker(wall, 0.7));
    back.fill(box(0, wallHeight - 24, screenWidth, 2), Ink::across({goldDark, gold, goldDark}));

    Canvas canvas(screenWidth, screenHeight);
    canvas.put(back, 0, 0);
    const Shape ground = box(0, wallHeight, screenWidth, screenHeight - wallHeight);
    canvas.fill(ground, Ink::down({darker(wall, 0.45), darker(wall, 0.8)}));
    // The lines lie 90 apart at the wall and 210 at the lower edge, so all of them point to 640,
    // 405, which gives the floor its depth.
    for (int i = -12; i <= 12; i++) {
        canvas.fill(Shape().moveTo(640 + i * 90, wallHeight).lineTo(640 + i * 210, screenHeight).line(1.2),
                    faded(gold, 0.16));
    }
    for (const double y : {20.0, 52.0, 104.0})
        canvas.fill(box(0, wallHeight + y, screenWidth, 1.2), faded(gold, 0.16));
    canvas.shine([&] { glow(canvas, 640, wallHeight + 40, 620, 80, faded(mix(wall, pink, 0.4), 0.45)); });
    finish(canvas, 0.6);
    return canvas;
}

Canvas cardRoom() {
    constexpr int wallHeight = 300;
    const Colour wall = mix(deep, teal, 0.24);
    Canvas room(screenWidth, screenHeight);
    room.fill(Ink::down({darker(wall, 0.5), wall, wall}));
    for (int x = 40; x < screenWidth; x += 160) {
        // The windows reach down to 350; the floor, painted later from 300 on, cuts them off
        // straight.
        const Shape window = box(x, 90, 84, 260, 42);
        room.fill(window, Ink::down({mix(wall, blue, 0.2), mix(wall, teal, 0.5)}));
        room.fill(window.line(3), faded(gold, 0.4));
    }
    room.fill(box(0, wallHeight, screenWidth, screenHeight),
              Ink::down({darker(wall, 0.45), mix(carpet, deep, 0.5), night}));
    // From the farthest row to the nearest, so that near tables cover those behind. The size also
    // picks the cloth: exactly 0.7 gives blue, so whoever changes it here must change that
    // comparison too.
    for (const auto& [y, size, step, first] :
         {std::tuple{335.0, 0.42, 250.0, 10.0}, {440, 0.7, 420, 130}, {630, 1.15, 660, 430}}) {
        for (double x = first; x < screenWidth + 200; x += step)
            room.at(x, y, size, 0, [&] { distantTable(room, size == 0.7 ? feltBlue : felt); });
    }
    Canvas canvas = room.blurred(7);
    canvas.fill(faded(night, 0.3));
    finish(canvas, 0.6);
    return canvas;
}
