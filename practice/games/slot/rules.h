// What the reels show at their stops, and what that pays.
#pragma once

#include <cstdint>
#include <vector>

#include "practice/games/slot/machines.h"

namespace practice::slot {

using Stops = std::array<int, reelCount>;    // where on its strip each reel's top row is
using Grid = std::vector<std::vector<int>>;  // reels from the left, each from the top

Grid gridAt(const Machine& machine, const Stops& stops);
std::vector<int> rowsOfLine(int line);

// In line bets, for the five symbols along a line.
int linePay(const Machine& machine, const std::array<int, reelCount>& symbols);

struct Outcome {
    struct Line {
        int number;
        int64_t win;
    };
    std::vector<Line> lines;  // that pay
    int64_t win = 0;          // of these and the scatters
    int freeSpins = 0;
};
Outcome outcomeOf(const Machine& machine, const Grid& grid, int64_t lineBet, bool isFreeSpin);

}  // namespace practice::slot
