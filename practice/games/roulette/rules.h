// What can be bet at the single-zero wheel, and what it pays. A bet is nothing but a set of pockets.
#pragma once

#include <cstdint>
#include <vector>

namespace practice::roulette {

using Pockets = int64_t;  // bit n stands for number n

inline constexpr int highestNumber = 36;

const std::vector<Pockets>& allBets();               // the 157 places of the board
Pockets pocketsOf(const std::vector<int>& numbers);  // 0 if one is no number, or is named twice
std::vector<int> numbersIn(Pockets pockets);         // ascending
int betTypeOf(Pockets pockets);                      // its code in the events

// What so many chips win, or lose (below 0), when this number comes.
int64_t changeOf(Pockets pockets, int64_t chips, int number);

}  // namespace practice::roulette
