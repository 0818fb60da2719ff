// A player's seat: the name plate, the signs of his turn, and the badges.
#include "assets/paint/shapes.h"

namespace {

using namespace palette;

// A black name stands on the light upper part, yellow money on the dark lower one. The upper part has room
// for the marks above and below Khmer letters.
Canvas namePlate() {
    Canvas canvas(144, 64);
    const Shape shape = box(2, 1, 140, 59, 13);
    lift(canvas, shape, 2);
    canvas.fill(shape, Ink::down({mix(deep, night, 0.3), deep}));
    canvas.inside(shape, [&] { canvas.fill(box(0, 0, 144, 33), Ink::down({white, sheetShade})); });
    canvas.fill(shape.line(1.5), faded(gold, 0.75));
    return canvas;
}

// Ring and glow are white: the game tints them by the time that is left.
Canvas turnRing() {
    Canvas canvas(136, 136);
    canvas.fill(ring(68, 68, 67, 13), white);
    return canvas;
}

Canvas turnGlow() {
    Canvas canvas(220, 220);
    canvas.shadow(circle(110, 110, 80), white, 22);
    canvas.fill(circle(110, 110, 68), faded(night, 0.9));  // the track, where the ring has run out
    return canvas;
}

// Carries a number or an amount, whatever lies below.
Canvas badge(int width, int height, double rim) {
    Canvas canvas(width, height);
    const Shape shape = box(rim, rim, width - 2 * rim, height - 2 * rim, height / 2.0 - rim);
    canvas.fill(shape, Ink::down({deep, night}));
    canvas.fill(shape.line(rim), Ink::down({goldLight, gold, goldDark}));
    return canvas;
}

}  // namespace

void make(const Folder& folder) {
    folder.picture("img/game/common/bar_player.png", namePlate());
    folder.picture("img/game/cdtime_big.png", turnRing());
    folder.picture("img/game/common/turn_glow.png", turnGlow());
    folder.picture("img/game/common/card_count.png", badge(116, 116, 5));
    folder.picture("img/game/common/bar_amount.png", badge(152, 42, 2));
}
