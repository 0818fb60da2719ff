// What the slot machines work out for themselves: runs on a pay line, bet levels, when the reels stop.
#pragma once

#include <cstddef>
#include <cstdint>
#include <vector>

namespace slot {

inline constexpr int reelCount = 5, rowCount = 3;
inline constexpr int wild = 11, scatter = 12;  // the last two symbols

using Symbols = std::vector<int>;
using Grid = std::vector<Symbols>;  // reels from the left, each from the top
using PayLine = std::vector<int>;   // a row for each reel

enum WinType {
    noWin = -1,
    ordinaryWin = 0,
    bigWin = 1,
    megaWin = 2,
    freeSpins = 100,
    freeSpinsAndBigWin = 101,
    freeSpinsAndMegaWin = 102,
    quickStop = 1000,
};
bool bringsFreeSpins(int winType);
int winSize(int winType);  // `bigWin`, `megaWin`, or else `ordinaryWin`
// Of a whole series of free spins: the largest of its wins, or more if their total is worth it.
int seriesWinSize(int largestWin, int64_t total, int64_t lineBet);

// --- Symbols

// From the first reel on, as far as they are the same or wild.
Symbols runOf(const Grid& grid, const PayLine& line);
int countScatters(const Grid& grid, int firstReel = 0, int lastReel = reelCount - 1);

// --- Bet levels. Those of a line, in the server's order.

struct BetLevels {
    const std::vector<int64_t>& levels;
    int64_t lines;

    int64_t total(int index) const { return levels[size_t(index)] * lines; }
    // The last of those from the first on that the chips pay for.
    int highest(int64_t chips, int otherwise = 0) const;
    // The next one up (1) or down (-1) that the chips pay for, round the ends; else the first.
    int next(int index, int direction, int64_t chips) const;
    // That level, or else the highest below it; else the first.
    int closest(int64_t lineBet) const;
};

// --- Stopping. Seconds from the server's answer.

inline constexpr int anticipatedReel = 3;

struct StopTimes {
    std::vector<float> reels;
    float anticipation = 0;  // 0: there is none
    float finish = 0;
};
std::vector<float> delaycoltype(int type);
StopTimes stopTimes(const Grid& grid, int type);

}  // namespace slot
