// Where things lie on both Shan tables. Seats count from mine, 0.
#pragma once

#include "engine/geometry.h"
#include "table/view/narrowing.h"

namespace shan {

inline constexpr int houseSeat = -1;

// Of closed cards, of open ones, and of mine.
inline constexpr float cardScaleOthers = 0.35f, cardScaleOpen = 0.46f, cardScaleMine = 0.75f;

namespace z {
inline constexpr int winAndLose = 40, cards = 51, bankerMarker = 60, chips = 120, buttons = 130, timer = 299,
                     betPanel = 300, banner = 310, chooser = 1300;
}

// On a narrow screen the other players are smaller, like the hands and the dealer.
float pictureScale(bool isMine);

engine::Point seatPlace(int seat);  // the last one for who has none
engine::Point handPlace(int seat);  // the middle of its cards
engine::Point betPlace(int seat);
float fanAngle(size_t card, size_t count);

engine::Point dealerPlace();  // her figure
engine::Point deckPlace();    // where cards start
engine::Point trayPlace();
engine::Point tipPlace();

// The row of buttons along the lower edge; each is so wide.
float buttonWidth();
engine::Point buttonFromLeft(int place);
engine::Point buttonFromRight(int place);

}  // namespace shan
