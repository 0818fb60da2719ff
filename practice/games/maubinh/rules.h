// Mau Binh as the practice tables score it. Ranks, fouls and special hands are those that the client shows.
#pragma once

#include <array>
#include <cstddef>
#include <vector>

#include "games/maubinh/rules.h"

namespace practice::binh {

using Cards = std::vector<int>;  // codes; of a hand, in slot order

// In points, as the snapshots list them. The client reads some bonuses at two places, so neighbours are
// equal.
inline const std::vector<int> bonusScores = {3, 3, 2, 8, 8, 10, 10, 10, 4, 4, 5, 5, 5};
inline const std::vector<int> instantWins = {52, 26, 20, 8, 7, 6};
inline constexpr int scoopPoints = 3, sweepPoints = 6;  // beside the rows' own

CardValues valuesOf(const Cards& cards);

// Orders any two rows. Where the client sees no difference between equal pairs, the other cards decide.
int strengthOf(const CardValues& row);

Cards bestArrangement(const Cards& cards);  // never a foul; a special hand if there is one
bool winsJackpot(const Cards& hand);        // a royal flush in the back row

struct Hand {
    Cards cards;
    bool isDeclared = false;
};

struct Result {
    struct Win {
        size_t loser;
        int points;
    };
    bool isFouled = false;
    int special = 0;
    std::array<int, 3> rowPoints{}, rowBonuses{};  // from front to back, against all whose rows are compared
    std::vector<Win> wins;                         // by a special hand, or in all three rows
    int total = 0;                                 // those of a round add up to 0

    bool isNormal() const { return !isFouled && !special; }
};

// Everybody against everybody. A row is worth a point, and its bonus; who fouls loses all three.
std::vector<Result> score(const std::vector<Hand>& hands);
bool isSweep(const Result& result, size_t players);

}  // namespace practice::binh
