/*
 * Paints small things from joined outlines, straight onto the canvas that the caller hands in. A
 * function builds its shapes round 0, 0 and lays them down from back to front, with highlights
 * over the body they belong to. A later fill lies over an earlier one, so the order of the lines
 * is the order of depth. Nothing is kept between calls. The two clapping hands come from one
 * function, called once for each side.
 */
#include "assets/paint/thrown.h"

#include "assets/paint/icons.h"
#include "assets/paint/materials.h"
#include "assets/paint/things.h"

using namespace palette;

namespace thrown {

void beer(Canvas& canvas) {
    const Shape handle = box(18, -14, 28, 40, 13).line(9),
                glass = rounded({{-32, -26}, {24, -26}, {21, 42}, {-29, 42}}, 7);
    // One shadow for both parts together, laid before either is filled; a shadow of its own for
    // the glass would darken the handle.
    canvas.shadow(handle + glass, faded(night, 0.5), 5, 0, 3);
    canvas.fill(handle, Ink::down({white, rgb(0xc7d3ee)}));
    canvas.fill(glass, Ink::across({rgb(0xffd65a), rgb(0xf7a51c), rgb(0xc96a08)}));
    canvas.inner(glass, faded(white, 0.8), 3, 1, 0);
    for (const double x : {-17.0, -4.0, 9.0}) canvas.fill(box(x - 3, -10, 6, 42, 3), faded(white, 0.35));
    // Comes last to hide the glass's upper edge: the box reaches from -30 to -16, the edge lies at
    // -26.
    const Shape foam = circle(-28, -28, 11) + circle(-12, -34, 14) + circle(6, -33, 13) +
                       circle(20, -27, 11) + box(-34, -30, 60, 14, 7);
    canvas.fill(foam, Ink::down({white, rgb(0xe9eaf4)}));
}
void bomb(Canvas& canvas) {
    canvas.fill(svg("M14 -26 C20 -44 34 -42 34 -34").line(5), Ink::down({rgb(0xd9b98a), rgb(0x7a5a34)}));
    const Shape ball = circle(-4, 10, 34), neck = box(4, -32, 18, 13, 3).turned(18).moved(-5, 3);
    lift(canvas, ball + neck, 4);
    // The neck goes before the ball, which then covers its foot.
    canvas.fill(neck, Ink::across({rgb(0x6b7396), rgb(0x272b40)}));
    canvas.fill(ball, Ink::round({rgb(0x7d87b0), rgb(0x33384f), rgb(0x11131f)}, 0.33, 0.28, 0.8));
    canvas.fill(ellipse(-16, -6, 9, 6).turned(-30).moved(-4, -12), faded(white, 0.75));
    // The glow is centred where the spark will be, next to the fuse's end at 34, -34, and has to
    // lie under the star.
    rays(canvas, 35, -36, 18, orange, 10, 0.9);
    canvas.fill(starShape(35, -36, 12, 5, 6), Ink::round({white, goldLight, orange}, 0.5, 0.5, 0.6));
}
void hand(Canvas& canvas, double side) {
    const Shape palm = rounded({{-18, -8}, {18, -8}, {20, 26}, {10, 42}, {-12, 42}, {-20, 26}}, 9);
    const Shape fingers = palm + svg("M-13 -6 L-13 -30").line(9) + svg("M-4 -8 L-4 -38").line(9) +
                          svg("M5 -8 L5 -37").line(9) + svg("M14 -6 L14 -28").line(8) +
                          svg("M-16 20 L-30 2").line(10);
    const Colour skin = rgb(0xffc93c);
    // Drawn with the thumb on the left. Side -1 keeps it so, side 1 mirrors it; tilt and shift
    // change sign too. Mirroring works about x = 0, so it must come before the move. Any size of
    // `side` but 1 would also stretch the hand.
    const Shape one = fingers.scaled(-side, 1).turned(-14 * side).moved(13 * side, 6);
    canvas.shadow(one, faded(night, 0.5), 4, 0, 2);
    canvas.fill(one, Ink::down({lighter(skin, 0.35), skin, mix(skin, orange, 0.5)}));
    canvas.inner(one, faded(rgb(0xb35a00), 0.6), 3, 0, -2.5);
}
void applause(Canvas& canvas) {
    hand(canvas, -1);
    // Each hand is moved only 13 from the middle, so the palms overlap, and this one lies on top
    // with its shadow on the other.
    hand(canvas, 1);
    canvas.fill(
        svg("M0 -46 L0 -38").line(4) + svg("M-22 -42 L-18 -35").line(4) + svg("M22 -42 L18 -35").line(4),
        goldLight);
}
void kiss(Canvas& canvas) {
    const Shape lips = svg("M-44 -2 C-32 -22 -16 -28 0 -16 C16 -28 32 -22 44 -2 C28 28 -28 28 -44 -2 Z");
    lift(canvas, lips, 4);
    enamel(canvas, lips, rgb(0xe3244f), 4);
    canvas.fill(svg("M-34 -1 C-18 -9 -8 -5 0 -2 C8 -5 18 -9 34 -1 C18 9 -18 9 -34 -1 Z"), rgb(0x7c0f2a));
    canvas.fill(ellipse(-14, -14, 9, 3.5).turned(-14).moved(-4, -4), faded(white, 0.6));
    canvas.fill(ellipse(4, 14, 14, 3), faded(white, 0.4));
    // The first tuple gives the type, so the second can go without it.
    for (const auto& [x, y, size] : {std::tuple{28.0, -32.0, 0.2}, {38.0, -14.0, 0.12}})
        enamel(canvas, icon::heart().scaled(size).moved(x, y), pink, 1);
}
void rose(Canvas& canvas) {
    canvas.fill(svg("M0 0 C4 18 -2 30 -6 46").line(5), Ink::down({accent, darker(accent, 0.4)}));
    const Shape leaf = svg("M-2 24 C-18 10 -32 14 -36 26 C-24 36 -10 34 -2 24 Z");
    enamel(canvas, leaf, accent, 2);
    // Mirroring takes the leaf's foot from x = -2 to 2, and the move brings it to 0, 30: still on
    // the stalk, but 6 lower than its twin.
    enamel(canvas, leaf.mirrored().moved(-2, 6), accent, 2);
    const Colour colour = rgb(0xd81f45);
    const Shape bloom =
        svg("M0 8 C-26 8 -36 -12 -28 -32 C-18 -28 -12 -34 0 -44 C12 -34 18 -28 28 -32 C36 -12 26 8 0 8 Z");
    lift(canvas, bloom, 3);
    enamel(canvas, bloom, colour, 3);
    // Mirror images that meet at the bloom's foot, 0, 8. Each is lifted just before its own fill,
    // so its shadow falls on what is already there.
    for (const Shape& petal : {svg("M-28 -32 C-16 -20 -12 0 0 8 C-24 10 -36 -8 -28 -32 Z"),
                               svg("M28 -32 C16 -20 12 0 0 8 C24 10 36 -8 28 -32 Z")}) {
        lift(canvas, petal, 2);
        enamel(canvas, petal, lighter(colour, 0.12), 2);
    }
    canvas.fill(svg("M-12 -26 C-4 -36 10 -34 10 -24 C10 -15 -4 -14 -4 -22").line(3), darker(colour, 0.45));
}
void tomato(Canvas& canvas) {
    const Shape fruit =
        svg("M0 -22 C20 -34 44 -20 42 8 C40 32 20 42 0 40 C-20 42 -40 32 -42 8 C-44 -20 -20 -34 0 -22 Z");
    lift(canvas, fruit, 4);
    canvas.fill(fruit, Ink::round({lighter(red, 0.4), red, darker(red, 0.45)}, 0.35, 0.3, 0.8));
    canvas.fill(ellipse(-20, -8, 9, 6).turned(-30).moved(-2, -8), faded(white, 0.65));
    const Shape crown = starShape(0, -24, 22, 8, 5) + svg("M0 -24 C0 -34 4 -40 8 -44").line(6);
    canvas.shadow(crown, faded(night, 0.4), 3, 0, 2);
    enamel(canvas, crown, accent, 2);
}
void water(Canvas& canvas) {
    const Shape pail = rounded({{-34, -14}, {34, -14}, {24, 42}, {-24, 42}}, 7);
    // The pail's top edge is at -14 and the handle ends at -12, so the pail, painted later, hides
    // both ends.
    canvas.fill(svg("M-32 -12 C-30 -54 30 -54 32 -12").line(4), Ink::down({white, rgb(0x8e98ba)}));
    lift(canvas, pail, 4);
    canvas.fill(pail, Ink::across({lighter(blue, 0.3), blue, darker(blue, 0.4)}));
    canvas.fill(ellipse(0, -14, 34, 10), Ink::across({white, rgb(0xb7c3e6)}));
    // Smaller than the rim and 1 lower, which leaves 3.5 of the rim at the back but 1.5 in front,
    // as seen from above.
    canvas.fill(ellipse(0, -13, 29, 7.5), Ink::down({rgb(0x8fe3ff), rgb(0x2aa3e8)}));
    const Shape drop = svg("M0 -12 C8 0 10 4 10 8 C10 14 5 18 0 18 C-5 18 -10 14 -10 8 C-10 4 -8 0 0 -12 Z");
    for (const auto& [x, y, size] : {std::tuple{-10.0, -32.0, 0.8}, {14.0, -38.0, 0.6}}) {
        // Scaled round 0, 0 first; the other way round the scale would shrink the position as
        // well.
        canvas.fill(drop.scaled(size).moved(x, y), Ink::down({white, rgb(0x4cc0f5)}));
    }
}

}  // namespace thrown
