// What the first three of a game's leaderboard get at the end of a week. The pictures of the leaderboards
// show these amounts.
#pragma once

#include <cstdint>

namespace practice {

inline constexpr int64_t leaderboardPrizes[] = {100'000, 50'000, 20'000};

}  // namespace practice
