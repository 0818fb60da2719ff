// Chips as plain numbers.
#pragma once

#include <array>
#include <cstdint>
#include <vector>

// 1 to 18 are the standard chips, 19 is all that a player has, 0 any other amount.
using CHIP_TYPE = int;

namespace chips {

inline constexpr CHIP_TYPE allIn = 19;
inline constexpr std::array<int64_t, 18> amounts = {
    1,      5,       10,      50,        100,       500,        1'000,      5'000,       10'000,
    50'000, 100'000, 500'000, 1'000'000, 5'000'000, 10'000'000, 50'000'000, 100'000'000, 500'000'000};

int64_t amountOf(CHIP_TYPE type);  // 0 for what is no standard chip
CHIP_TYPE typeOf(int64_t amount);  // 0 for what is no standard amount
// An amount in standard chips, the largest first; of an absurd one only as many as a table can show.
std::vector<CHIP_TYPE> split(int64_t amount);
// The five that a player with so much money is offered.
std::array<CHIP_TYPE, 5> offeredFor(int64_t money);

}  // namespace chips
