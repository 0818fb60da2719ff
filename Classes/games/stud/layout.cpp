#include "games/stud/layout.h"

namespace stud {

namespace {

constexpr float myFirstCard = 140, myCardStep = 50, myCardScale = 1.15f;
constexpr float leftFirstCard = 120, rightFirstCard = -280, theirCardStep = 40, theirCardScale = 0.8f;
constexpr float shareStep = 125;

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

}  // namespace

// Every hand grows to the right, so all ranks show, the closed card lies lowest and the newest on top.
CardSpot cardSpot(size_t seat, size_t index, bool isMine) {
    const int number = int(index);
    if (isMine) return {{myFirstCard + myCardStep * float(number), 0}, myCardScale, number};
    const float first = isOnTheRight(seat) ? rightFirstCard : leftFirstCard;
    return {{first + theirCardStep * float(number), 0}, theirCardScale, number};
}

const SeatLayout& seatLayout(size_t seat) {
    return seatLayouts[seat];
}

float shareOffset(size_t index, size_t count) {
    return shareStep * (float(index) - float(count - 1) / 2);
}

}  // namespace stud
