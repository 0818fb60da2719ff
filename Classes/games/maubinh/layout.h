// Where cards lie: on the arrangement panel, as a fan at a seat, and spread out there in the showdown. Seats
// count round the table: 0 mine, 1 on the right, 2 across, 3 on the left.
#pragma once

#include "engine/geometry.h"

namespace maubinh {

inline constexpr int seatCount = 4;
inline constexpr float panelScale = 0.95f, fanScale = 0.6f, pulseScale = 0.65f;
inline constexpr engine::Point fanPivot{0.5f, -0.5f};  // half a card below the card

// What lies above what. All of it stays below the table's buttons, its menu and its popups.
namespace z {
inline constexpr int fan = 50, shownRow = 70;  // and the card's slot, or its column
inline constexpr int seatState = 75, scoreBox = 80, effect = 200, tank = 205;
inline constexpr int panel = 210, panelTouches = 211, panelCard = 220;  // and the card's slot
inline constexpr int selectedCard = 240, clock = 241, flash = 242, overlay = 245;
}  // namespace z

struct CardGeometry {
    engine::Size screen, card;  // the card at scale 1

    engine::Point getPositionSortCard(int slot) const;
    // Of the card's pivot, at a seat's anchor.
    engine::Point getPositionThisPlayerCard(int slot, engine::Point anchor) const;
    engine::Point getPositionShowCard(int slot, engine::Point anchor) const;
};

float setGocQuay(int slot);  // how far the card is turned in its fan

}  // namespace maubinh
