// What lies above what on a table, from below.
#pragma once

#include <limits>

namespace layers {

inline constexpr int chips = 100, bubbles = 200, buttons = 250, results = 280, chatPanel = 300, menu = 300,
                     invitations = 400, guide = 401, jackpot = 420, tips = std::numeric_limits<int>::max();

}  // namespace layers
