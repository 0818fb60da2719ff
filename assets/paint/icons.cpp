/*
 * Builds icons and card suits as shapes without colour, for the caller to scale, move and fill.
 * Each is drawn about (0, 0) with y growing downwards and reaches some 50 units from there. `line`
 * turns a path into an area of that thickness, + joins areas, and - cuts one out of what stands to
 * its left, so the order of the terms often decides what is seen. suitShape and suitColour choose
 * by the word for a suit.
 */
#include "assets/paint/icons.h"

#include <cmath>

namespace icon {

Shape back() {
    // The filled arrow joined with its own outline, 8 wide, comes out 4 thicker on every side.
    // send, megaphone, speaker and star use the same means.
    return svg("M-40 0 L2 -38 L2 -18 L40 -18 L40 18 L2 18 L2 38 Z").line(8) +
           svg("M-40 0 L2 -38 L2 -18 L40 -18 L40 18 L2 18 L2 38 Z");
}
Shape next() {
    return svg("M-16 -34 L18 0 L-16 34").line(16);
}
Shape down() {
    return svg("M-36 -16 L0 18 L36 -16").line(16);
}
Shape close() {
    return svg("M-28 -28 L28 28").line(17) + svg("M28 -28 L-28 28").line(17);
}
Shape check() {
    return svg("M-34 4 L-10 28 L36 -24").line(18);
}
Shape plus() {
    return svg("M-32 0 L32 0").line(18) + svg("M0 -32 L0 32").line(18);
}
Shape minus() {
    // The same bar as in plus, so the two match side by side.
    return svg("M-32 0 L32 0").line(18);
}
Shape menu() {
    return svg("M-34 -26 L34 -26").line(14) + svg("M-34 0 L34 0").line(14) + svg("M-34 26 L34 26").line(14);
}

Shape gear() {
    Shape wheel = circle(0, 0, 33);
    // One tooth is drawn at the top and turned in eight steps of 45 degrees. Its foot at y -26
    // lies inside the wheel's radius of 33, so no gap shows between them.
    for (int i = 0; i < 8; i++)
        wheel = wheel + rounded({{-10, -46}, {10, -46}, {13, -26}, {-13, -26}}, 4).turned(i * 45);
    return wheel - circle(0, 0, 14);
}
Shape mail() {
    return box(-44, -31, 88, 62, 9) - svg("M-38 -23 L0 7 L38 -23").line(7) - svg("M-37 23 L-14 2").line(4) -
           svg("M37 23 L14 2").line(4);
}
Shape chat() {
    return box(-44, -38, 88, 62, 20) + svg("M-26 18 L-30 44 L0 20 Z") - circle(-20, -7, 6) -
           circle(0, -7, 6) - circle(20, -7, 6);
}
Shape emoticon() {
    // Cutting the mouth's outline as well widens it by 2 all round.
    return circle(0, 0, 43) - ellipse(-15, -12, 5.5, 8) - ellipse(15, -12, 5.5, 8) -
           svg("M-23 9 Q0 40 23 9 Z") - svg("M-23 9 Q0 40 23 9 Z").line(4);
}
Shape phrases() {
    return box(-44, -38, 88, 62, 16) + svg("M-26 18 L-30 44 L0 20 Z") - svg("M-26 -17 L26 -17").line(8) -
           svg("M-26 3 L10 3").line(8);
}
Shape history() {
    // Angles count clockwise from the top, so the ring from -75 to 245 leaves 40 degrees open at
    // the left. The arrowhead sits where the ring begins.
    return arc(2, 0, 36, -75, 245).line(10) + svg("M-46 -26 L-20 -18 L-38 4 Z") +
           svg("M-46 -26 L-20 -18 L-38 4 Z").line(4) + svg("M2 -20 L2 2 L18 12").line(9);
}
Shape send() {
    return svg("M-42 -36 L46 0 L-42 36 L-30 6 L12 0 L-30 -6 Z") +
           svg("M-42 -36 L46 0 L-42 36 L-30 6 L12 0 L-30 -6 Z").line(5);
}

Shape ticket() {
    return (box(-46, -28, 92, 56, 8) - circle(-46, 0, 10) - circle(46, 0, 10) -
            svg("M16 -20 L16 20").line(4)) -
           starShape(-12, 0, 17, 7.5, 5);
}
Shape cup() {
    return svg("M-26 -42 L26 -42 C26 -10 20 10 4 14 L5 28 L20 32 L20 42 L-20 42 L-20 32 L-5 28 L-4 14 C-20 "
               "10 -26 -10 -26 -42 Z") +
           svg("M-26 -32 C-46 -34 -44 -4 -18 -2").line(7) + svg("M26 -32 C46 -34 44 -4 18 -2").line(7);
}
Shape crown() {
    // The bar begins at y 30, 4 below the crown's lower edge, and so stays a separate band.
    return rounded({{-44, -24}, {-20, -2}, {0, -38}, {20, -2}, {44, -24}, {34, 26}, {-34, 26}}, 4) +
           box(-34, 30, 68, 10, 4) + circle(0, -38, 7) + circle(-44, -24, 6) + circle(44, -24, 6);
}
Shape clock() {
    // The hands are added after the inner circle is cut, or they would be cut away with it.
    return circle(0, 0, 43) - circle(0, 0, 33) + svg("M0 -20 L0 2 L14 12").line(9);
}
Shape hourglass() {
    return box(-32, -45, 64, 12, 5) + box(-32, 33, 64, 12, 5) +
           svg("M-24 -31 L24 -31 C24 -12 6 -8 6 0 C6 8 24 12 24 31 L-24 31 C-24 12 -6 8 -6 0 C-6 -8 -24 -12 "
               "-24 -31 Z");
}
Shape lock() {
    return box(-32, -8, 64, 50, 10) + svg("M-19 -8 L-19 -22 C-19 -46 19 -46 19 -22 L19 -8").line(11) -
           circle(0, 12, 7) - svg("M0 12 L0 26").line(7);
}
Shape person() {
    return circle(0, -20, 21) + svg("M-38 42 C-38 10 -20 6 0 6 C20 6 38 10 38 42 Z");
}
Shape people() {
    const Shape one = circle(0, -20, 17) + svg("M-30 34 C-30 8 -16 2 0 2 C16 2 30 8 30 34 Z");
    // The two at the back are joined first. The outline of the front one then cuts a margin of 6
    // into them, and only then is the front one added; otherwise the three would run together.
    return one.scaled(0.8).moved(-24, -4) + one.scaled(0.8).moved(24, -4) - one.line(12).moved(0, 6) +
           one.moved(0, 6);
}
Shape share() {
    return svg("M-26 0 L24 -28").line(8) + svg("M-26 0 L24 28").line(8) + circle(-28, 0, 15) +
           circle(26, -29, 15) + circle(26, 29, 15);
}
Shape headset() {
    return arc(0, 0, 36, -95, 95).line(9) + box(-46, -4, 20, 32, 9) + box(26, -4, 20, 32, 9) +
           svg("M37 26 C36 42 20 42 8 42").line(6) + ellipse(3, 42, 9, 6);
}
Shape megaphone() {
    return svg("M-42 -12 L-16 -14 L26 -36 L26 34 L-16 14 L-42 12 Z") +
           svg("M-42 -12 L-16 -14 L26 -36 L26 34 L-16 14 L-42 12 Z").line(5) +
           svg("M-24 16 L-18 40").line(12) + svg("M38 -14 C45 -6 45 6 38 14").line(7);
}
Shape speaker() {
    return svg("M-42 -14 L-24 -14 L-2 -34 L-2 34 L-24 14 L-42 14 Z") +
           svg("M-42 -14 L-24 -14 L-2 -34 L-2 34 L-24 14 L-42 14 Z").line(6) +
           svg("M14 -16 C24 -8 24 8 14 16").line(8) + svg("M28 -29 C46 -14 46 14 28 29").line(8);
}
Shape note() {
    return ellipse(-22, 30, 15, 11) + ellipse(26, 22, 15, 11) +
           svg("M-11 30 L-11 -30 L37 -38 L37 22").line(8) + svg("M-11 -26 L37 -34").line(15);
}
Shape globe() {
    return circle(0, 0, 42).line(7) + ellipse(0, 0, 19, 42).line(6) + svg("M-40 -14 L40 -14").line(6) +
           svg("M-40 14 L40 14").line(6);
}
Shape camera() {
    // Cutting a radius of 21 and adding 13 back leaves a ring 8 wide round the lens.
    return box(-44, -24, 88, 60, 12) + rounded({{-20, -24}, {-12, -38}, {12, -38}, {20, -24}}, 4) -
           circle(0, 6, 21) + circle(0, 6, 13) - circle(32, -12, 4);
}
Shape bin() {
    return rounded({{-30, -20}, {30, -20}, {25, 44}, {-25, 44}}, 7) + svg("M-38 -30 L38 -30").line(9) +
           svg("M-11 -36 L11 -36").line(12) - svg("M-11 -6 L-9 30").line(6) - svg("M11 -6 L9 30").line(6);
}
Shape pencil() {
    // Drawn upright, with gaps of 5 and 4 between end, shaft and tip, then turned as a whole.
    // Without the outer brackets only the tip would turn.
    return (rounded({{-11, -46}, {11, -46}, {11, -34}, {-11, -34}}, 4) + box(-11, -29, 22, 52) +
            svg("M-11 27 L11 27 L0 48 Z"))
        .turned(40);
}
Shape magnifier() {
    // The rim reaches 27 + 5.5 = 32.5 from its centre at (-9, -9), and the handle begins at (14,
    // 14), just as far away.
    return circle(-9, -9, 27).line(11) + svg("M14 14 L36 36").line(15);
}
Shape phone() {
    return svg(
        "M-30 -40 L-14 -42 L-6 -20 L-16 -10 C-10 4 -2 12 12 18 L22 8 L43 17 L41 32 C38 42 28 44 20 42 "
        "C-14 32 -34 8 -40 -22 C-42 -32 -38 -38 -30 -40 Z");
}
Shape download() {
    return svg("M0 -40 L0 10").line(16) + svg("M-24 -8 L0 18 L24 -8").line(16) +
           svg("M-36 38 L36 38").line(13);
}
Shape play() {
    return rounded({{-26, -38}, {40, 0}, {-26, 38}}, 8);
}
Shape door() {
    return svg("M4 -40 L-34 -40 L-34 40 L4 40").line(9) + svg("M-8 0 L38 0").line(10) +
           svg("M22 -18 L40 0 L22 18").line(10);
}
Shape book() {
    // The pages end at x -4 and 4, which leaves a gap of 8 for the spine.
    return svg("M-4 -28 C-16 -38 -34 -38 -45 -34 L-45 30 C-34 26 -16 26 -4 36 Z") +
           svg("M4 -28 C16 -38 34 -38 45 -34 L45 30 C34 26 16 26 4 36 Z") -
           svg("M-35 -18 C-28 -20 -20 -19 -14 -15").line(5) - svg("M-35 0 C-28 -2 -20 -1 -14 3").line(5) -
           svg("M35 -18 C28 -20 20 -19 14 -15").line(5) - svg("M35 0 C28 -2 20 -1 14 3").line(5);
}
Shape swap() {
    return svg("M-34 -16 L24 -16").line(11) + svg("M10 -36 L32 -16 L10 4").line(11) +
           svg("M34 20 L-24 20").line(11) + svg("M-10 0 L-32 20 L-10 40").line(11);
}
Shape coin() {
    // From the outside in: a ring from 43 to 34, a gap of 5, and a disc with a star cut out. The
    // disc has to come after the cut of 34, or it would vanish.
    return circle(0, 0, 43) - circle(0, 0, 34) + circle(0, 0, 29) - starShape(0, 0, 20, 9, 5);
}
Shape sad() {
    return circle(0, 0, 43) - ellipse(-15, -10, 5.5, 8) - ellipse(15, -10, 5.5, 8) -
           svg("M-20 24 Q0 4 20 24").line(7);
}
Shape video() {
    return box(-45, -30, 90, 60, 13) - rounded({{-12, -17}, {20, 0}, {-12, 17}}, 4);
}
Shape star() {
    // The centre is at y 3 because a star with its tip up reaches 45 upwards but only about 36
    // downwards. It thus spans y -42 to 39 before the outline is added.
    return starShape(0, 3, 45, 20, 5) + starShape(0, 3, 45, 20, 5).line(5);
}
Shape heart() {
    return svg(
        "M0 42 C-18 24 -45 8 -45 -16 C-45 -32 -34 -42 -22 -42 C-11 -42 -3 -35 0 -26 C3 -35 11 -42 22 -42 "
        "C34 -42 45 -32 45 -16 C45 8 18 24 0 42 Z");
}
Shape spade() {
    return svg(
        "M0 -45 C10 -24 43 -10 43 14 C43 28 33 35 23 35 C14 35 6 30 3 22 C4 34 8 41 18 45 L-18 45 "
        "C-8 41 -4 34 -3 22 C-6 30 -14 35 -23 35 C-33 35 -43 28 -43 14 C-43 -10 -10 -24 0 -45 Z");
}
Shape club() {
    // The small circle in the middle fills the gap between the three leaves, whose edges pass 1 to
    // 4 units from the centre.
    return circle(0, -22, 21) + circle(-22, 11, 21) + circle(22, 11, 21) + circle(0, 0, 12) +
           svg("M-4 6 L4 6 C4 28 8 40 19 45 L-19 45 C-8 40 -4 28 -4 6 Z");
}
Shape diamond() {
    return svg("M0 -45 C9 -28 22 -12 36 0 C22 12 9 28 0 45 C-9 28 -22 12 -36 0 C-22 -12 -9 -28 0 -45 Z");
}
Shape bolt() {
    return rounded({{8, -46}, {-28, 8}, {-4, 8}, {-10, 46}, {28, -12}, {4, -12}}, 3);
}
Shape flame() {
    return svg("M4 -46 C10 -24 36 -12 34 16 C32 36 16 45 0 45 C-18 45 -34 34 -34 14 C-34 0 -26 -8 -20 -20 "
               "C-16 -10 -12 -6 -6 -4 "
               "C-10 -20 -6 -36 4 -46 Z") -
           svg("M2 12 C10 20 14 26 12 34 C10 41 -10 41 -12 33 C-13 26 -2 22 2 12 Z");
}
Shape fold() {
    const Shape card = box(-18, -27, 36, 54, 6);
    // The right card's outline cuts a margin of 3.5 into the left card before the right one goes
    // on top. The cross is cut last, centred at x 14 like the right card, or that card would fill
    // it again.
    return card.turned(-14).moved(-14, 0) - card.line(7).turned(14).moved(14, 0) +
           card.turned(14).moved(14, 0) - svg("M4 -14 L24 14").line(6) - svg("M24 -14 L4 14").line(6);
}
Shape swords() {
    const Shape one = (rounded({{0, -50}, {7, -40}, {7, 16}, {-7, 16}, {-7, -40}}, 2) +
                       box(-17, 17, 34, 8, 3) + box(-4.5, 25, 9, 17, 3) + circle(0, 44, 6))
                          .turned(42);
    // The mirrored sword lies on top, with a margin of 2.5 cut into the first one so that the
    // blades stay apart where they cross.
    return one - one.mirrored().line(5) + one.mirrored();
}

}  // namespace icon

Shape suitShape(std::string_view word) {
    if (word == "bich") return icon::spade();
    if (word == "tep") return icon::club();
    if (word == "ro") return icon::diamond();
    // The word co ends up here, and so does any word that isn't listed above.
    return icon::heart();
}
Colour suitColour(std::string_view word) {
    // Any word other than these two gives black, an unknown one too.
    return word == "ro" || word == "co" ? palette::cardRed : palette::cardBlack;
}
