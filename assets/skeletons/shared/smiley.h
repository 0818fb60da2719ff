// The face that all emoticons are made of.
#pragma once

#include "assets/skeletons/shared/effects.h"

// The head stands on the ground and hops from there; its features hang on a joint, so that they can run
// ahead.
class Smiley {
public:
    static constexpr Colour yellow = rgb(0xffc933), ink = rgb(0x4a2410);

    // The two offsets of 68 cancel out, so the head is centred on 0, 0 while `ground` lies near
    // its lower edge, where squashing and hopping start.
    Smiley(double seconds, Colour colour = yellow)
        : clip(puppet.clip("animation", seconds)),
          ground(puppet.joint({.y = -68})),
          head(puppet.part(ball(colour), {.y = 68}, ground)),
          features(puppet.joint({}, head)) {}

    // A radius of 71 on a canvas of 170 leaves 14 pixels on each side for the shadow. Canvas y
    // runs down, unlike the places of parts, so the highlight at -46 is at the top.
    static Canvas ball(Colour colour) {
        return drawn(170, 170, [&](Canvas& canvas) {
            const Shape disc = circle(0, 0, 71);
            canvas.shadow(disc, faded(palette::night, 0.55), 7, 0, 5);
            canvas.fill(disc, Ink::round({lighter(colour, 0.55), colour, mix(colour, palette::orange, 0.35),
                                          mix(colour, rgb(0xb04a08), 0.55)},
                                         0.42, 0.3, 0.82));
            canvas.inner(disc, faded(mix(colour, rgb(0x9a3a06), 0.7), 0.6), 11, -2, -7);
            canvas.fill(ellipse(-16, -46, 32, 14).turned(-8),
                        Ink::down({faded(palette::white, 0.6), faded(palette::white, 0.05)}));
        });
    }

    // The same shape for both eyes, seen from the left one.
    void eyes(int size, const std::function<void(Canvas&)>& draw, double y = 12) {
        // One picture serves both eyes; the right one is mirrored, so what points to the nose does
        // so on both sides.
        const Picture picture = puppet.paint(drawn(size, size, draw));
        left = puppet.part(picture, {.x = -25, .y = y}, features);
        right = puppet.part(picture, {.x = 25, .y = y, .isFlipped = true}, features);
    }
    void roundEyes() {
        eyes(50, [](Canvas& canvas) {
            canvas.fill(ellipse(0, 0, 9.5, 13), Ink::down({ink, rgb(0x2a1208)}));
            canvas.fill(circle(-2.5, -5, 4), palette::white);
            canvas.fill(circle(3, 5, 2), faded(palette::white, 0.7));
        });
    }
    void shape(Shape line, double width, double y = 12) {
        eyes(
            60, [&](Canvas& canvas) { canvas.fill(line.line(width), ink); }, y);
    }
    // The turn is negated for the mirrored brow, so both tilt symmetrically.
    void brows(double turn, double y = 34) {
        const Picture picture = puppet.paint(
            drawn(50, 30, [](Canvas& canvas) { canvas.fill(svg("M-12 3 C-6 -5 6 -5 12 3").line(6), ink); }));
        leftBrow = puppet.part(picture, {.x = -26, .y = y, .turn = turn}, features);
        rightBrow = puppet.part(picture, {.x = 26, .y = y, .turn = -turn, .isFlipped = true}, features);
    }
    Part mouth(const std::function<void(Canvas&)>& draw, double y = -24) {
        return puppet.part(drawn(110, 90, draw), {.y = y}, features);
    }
    Part mouthLine(Shape line, double y = -26) {
        return mouth([&](Canvas& canvas) { canvas.fill(line.line(6), ink); }, y);
    }
    // Needs `eyes`, `roundEyes` or `shape` first, which set `left` and `right`. Times must rise
    // and lie at least 0.15 apart, as each blink appends three keys: one at 1 is nearly shut at
    // 1.07 and open at 1.15.
    void blink(std::initializer_list<double> times) {
        for (const double at : times)
            for (const Part eye : {left, right})
                clip.key(eye, Value::height, {{at, 1}, {at + 0.07, 0.08}, {at + 0.15, 1}});
    }
    void cheeks() {
        puppet.part(
            drawn(
                130, 40,
                [](Canvas& canvas) {
                    // Both cheeks share one picture and part, so they move together. The colour
                    // fades to its own transparent form, which leaves no rim.
                    for (const double x : {-46.0, 46.0})
                        canvas.fill(ellipse(x, 0, 14, 9), Ink::round({rgb(0xff5a3c, 0.6), rgb(0xff5a3c, 0)}));
                }),
            {.y = -10}, features);
    }

    // Must stay declared before `clip` and the parts, as members are initialised in this order and
    // those are made from it.
    Puppet puppet{170, 170};
    // Lives inside `puppet`, so a copied Smiley would still refer to the clip of the first.
    Clip& clip;
    // The eyes and brows hold -1 until their methods have run.
    Part ground, head, features, left, right, leftBrow, rightBrow;
};
