// Where cards lie on the table. Seats count round it: 0 mine, 1 on the right, 2 across, 3 on the left.
#pragma once

#include <vector>

#include "engine/geometry.h"

namespace tienlen {

inline constexpr float myScale = 0.9f, otherScale = 0.55f;  // of cards in a hand; on the table the second

struct TableSizes {
    engine::Size screen, card, avatar;
    float nameBar = 0;                 // its height, under the avatar
    std::vector<engine::Point> seats;  // the middles of the avatars
};

// How far a card lies from the middle of its row, in steps from card to card.
float stepsFromMiddle(int index, int count);

// Where a seat's cards land on the table.
std::vector<engine::Point> playSpots(const TableSizes& sizes);
engine::Point inPlay(const TableSizes& sizes, engine::Point spot, int index, int count);

// The middle of my hand; the pile of the others, from which their hands fan out when the round is over.
engine::Point handPlace(const TableSizes& sizes, int seat);
engine::Point inHand(const TableSizes& sizes, int seat, int index, int count, bool isFanned = false);
int fanDirection(int seat);  // the side to which the fan opens

// The mark on the hand of who never played a card.
engine::Point onFullHand(const TableSizes& sizes, int seat);

}  // namespace tienlen
