#include "games/stud/layout.h"

#include "ui/widgets.h"

using engine::Point;

namespace stud {

namespace {

constexpr float myFirstCard = 140, myCardStep = 50, myCardScale = 1.15f;
constexpr float leftFirstCard = 120, rightFirstCard = -280, theirCardStep = 40, theirCardScale = 0.8f;
constexpr float shareStep = 125;
constexpr float potHeight = 0.595f;  // of the screen: under the dealer's hands
constexpr float raisePanelRoom = 176;

// Moves and bets lie between the upper and the lower hands: below those they would cover my picture.
constexpr SeatLayout seatLayouts[] = {
    {{154, 110}, {62, 110}, {55, 70}, {240, -50}, {}},
    {{98, 80}, {310, 80}, {55, 70}, {200, -36}, {315, 0}},
    {{98, -80}, {310, -80}, {55, 70}, {200, -36}, {315, 0}},
    {{-208, -80}, {-298, -80}, {-55, 70}, {-200, -36}, {-90, 14}},
    {{-208, 80}, {-298, 80}, {-55, 70}, {-200, -36}, {-90, 14}},
};

bool isOnTheRight(size_t seat) {
    return seat >= 3;
}

// The raise panel keeps its width on a narrow screen, and the hands on the right stay clear of it.
Point handShift(size_t seat) {
    return {isOnTheRight(seat) ? raisePanelRoom * (narrowing() - 1) : 0, 0};
}

}  // namespace

// Every hand grows to the right, so all ranks show, the closed card lies lowest and the newest on top.
CardSpot cardSpot(size_t seat, size_t index, bool isMine) {
    const int number = int(index);
    const float first = isMine ? myFirstCard : isOnTheRight(seat) ? rightFirstCard : leftFirstCard;
    const float x = first + (isMine ? myCardStep : theirCardStep) * float(number);
    const float scale = isMine ? myCardScale : theirCardScale;
    return {Point{x * narrowing(), 0} + handShift(seat), scale * narrowing(), number};
}

SeatLayout seatLayout(size_t seat) {
    const SeatLayout& wide = seatLayouts[seat];
    const float scale = narrowing();
    return {wide.actionIcon * scale, wide.betBox * scale, wide.dealerMark * scale,
            wide.handKind * scale + handShift(seat), wide.swapStatus * scale + handShift(seat)};
}

Point fromPot(Point offset) {
    return ui::at(0.5f, potHeight) + offset * narrowing();
}

float shareOffset(size_t index, size_t count) {
    return shareStep * (float(index) - float(count - 1) / 2);
}

}  // namespace stud
