// Places on the Baccarat table that more than one file needs.
#pragma once

#include <cstddef>

#include "engine/geometry.h"
#include "table/view/narrowing.h"

namespace baccarat::layout {

inline constexpr float cardScale = 0.5f;
inline constexpr int cardsZ = 50;

engine::Point cardRow();  // its middle; while there are no cards, the countdown stands there
// `direction` is -1 for the player's cards, 1 for the banker's. The third card lies sideways.
engine::Point cardPlace(float direction, size_t index);
engine::Point scorePlace(float direction, size_t cards);

}  // namespace baccarat::layout
