#include "games/stud/layout.h"

namespace stud {

namespace {

constexpr float myFirstCard = 140, myCardStep = 50, myCardScale = 1.15f;
constexpr float theirFirstCard = 120, theirCardStep = 40, theirCardScale = 0.8f;
constexpr float shareStep = 125;

// Moves and bets lie between the upper and the lower hands: below those they would cover my picture.
constexpr SeatLayout seatLayouts[] = {
    {{154, 110}, {62, 110}, {55, 70}, {240, -50}, {}},
    {{98, 80}, {310, 80}, {55, 70}, {200, -36}, {315, 0}},
    {{98, -80}, {310, -80}, {55, 70}, {200, -36}, {315, 0}},
    {{-208, -80}, {-298, -80}, {-55, 70}, {-200, -36}, {-315, 0}},
    {{-208, 80}, {-298, 80}, {-55, 70}, {-200, -36}, {-315, 0}},
};

bool isOnTheRight(size_t seat) {
    return seat >= 3;
}

}  // namespace

// A hand grows away from its seat. Each card covers the right side of its neighbour, so every rank shows.
CardSpot cardSpot(size_t seat, size_t index, bool isMine) {
    const int number = int(index);
    if (isMine) return {{myFirstCard + myCardStep * float(number), 0}, myCardScale, number};
    const int way = isOnTheRight(seat) ? -1 : 1;
    return {{float(way) * (theirFirstCard + theirCardStep * float(number)), 0}, theirCardScale, way * number};
}

const SeatLayout& seatLayout(size_t seat) {
    return seatLayouts[seat];
}

float shareOffset(size_t index, size_t count) {
    return shareStep * (float(index) - float(count - 1) / 2);
}

}  // namespace stud
