// Piles of chips that grow with their amounts.
#pragma once

#include <cstdint>
#include <span>
#include <string_view>

inline constexpr int largestPile = 7;

// From 1 to `largestPile`, by the amount's rank among those shown beside it. Equal amounts get equal piles.
int pileSize(int64_t amount, std::span<const int64_t> amounts);

// The first amount in a text such as "1,500,000", "1.500.000" or "1.5M chips"; 0 if there is none.
int64_t amountIn(std::string_view text);
