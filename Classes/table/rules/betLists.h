// Several bets as the dice tables send and receive them: two texts of numbers with ";" between, paired by
// position. "1;7" and "500;1000" are 500 on area 1 and 1000 on area 7.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

struct ListedBet {
    int id = 0;  // the server's number of the bet area
    int64_t amount = 0;
    friend bool operator==(const ListedBet&, const ListedBet&) = default;
};
using BetList = std::vector<ListedBet>;

struct BetTexts {
    std::string ids, amounts;
};

// The positions that both texts have, at most 100. What is no number, or below 0, reads as 0.
BetList readBets(const BetTexts& texts);
BetTexts writeBets(const BetList& bets);
