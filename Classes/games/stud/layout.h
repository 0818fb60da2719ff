// Where things lie, counted from the middle of their seat. Seats count round the table: 0 mine, 1 and 2 up
// the left side, 3 and 4 down the right. On a narrow screen all of it is smaller, and closer to its seat.
#pragma once

#include <cstddef>

#include "engine/geometry.h"
#include "table/view/narrowing.h"

namespace stud {

inline constexpr int cardsZ = 50, betsZ = 100, flyingChipsZ = 110, handKindZ = 250, swapZ = 250;
inline constexpr int betPanelZ = 290;  // under the chat panel and the menu
inline constexpr int noticeZ = 1300;

inline constexpr float cardBaseScale = 0.67f;

struct CardSpot {
    engine::Point offset;
    float scale;  // times the base scale
    int z;
};
CardSpot cardSpot(size_t seat, size_t index, bool isMine);

struct SeatLayout {
    engine::Point actionIcon, betBox, dealerMark, handKind, swapStatus;
};
SeatLayout seatLayout(size_t seat);

// So far to the right of and above the middle of the pot.
engine::Point fromPot(engine::Point offset);

// Of the pile of one share of the pot, from the middle of the row.
float shareOffset(size_t index, size_t count);

}  // namespace stud
