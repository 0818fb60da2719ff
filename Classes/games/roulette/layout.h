// Where things lie on the board and on the wheel, as their pictures show them.
#pragma once

#include <optional>

#include "engine/geometry.h"

namespace roulette {

inline constexpr engine::Size boardSize = {1038, 315};

// Both count from the board's lower left corner. Small cells overlap the main ones and go first.
engine::Rect cellArea(int cell);
std::optional<int> cellAt(engine::Point place);

// Angles are degrees, clockwise from the top; places count from the wheel's centre.
inline constexpr float degreesPerPocket = 360.f / 37;
engine::Point onCircle(float angle, float radius);
engine::Point pocketPlace(int number, float trackRadius);  // where the ball rests

}  // namespace roulette
