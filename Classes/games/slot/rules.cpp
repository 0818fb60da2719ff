/*
 * Works out win sizes, bet levels and stop times from the arguments alone, so no state is kept and
 * calls may come in any order. BetLevels walks a list that it only refers to, which must outlive
 * it. stopTimes takes the delays from delaycoltype and asks countScatters whether to hold back a
 * reel.
 */
#include "games/slot/rules.h"

#include <algorithm>

namespace slot {

namespace {

constexpr int64_t bigSeries = 400, megaSeries = 1000;  // line bets
constexpr float usualStopDelay = 0.5f, quickStopDelay = 0.2f, anticipationTime = 2, landingTime = 1;

}  // namespace

bool bringsFreeSpins(int winType) {
    return winType >= freeSpins && winType <= freeSpinsAndMegaWin;
}

int winSize(int winType) {
    // The codes with free spins repeat the plain ones 100 higher: 101 - 100 = 1, which is bigWin.
    if (bringsFreeSpins(winType)) return winType - freeSpins;
    return winType == bigWin || winType == megaWin ? winType : ordinaryWin;
}

int seriesWinSize(int largestWin, int64_t total, int64_t lineBet) {
    if (total >= megaSeries * lineBet) return megaWin;
    return std::max<int>(largestWin, total >= bigSeries * lineBet ? bigWin : ordinaryWin);
}

Symbols runOf(const Grid& grid, const PayLine& line) {
    Symbols run;
    // Leading wilds leave the symbol open: 11, 11, 5, 11, 7 gives a run of four, for symbol 5.
    int lineSymbol = wild;
    for (size_t reel = 0; reel < line.size(); ++reel) {
        const int symbol = grid[reel][size_t(line[reel])];
        if (lineSymbol == wild) lineSymbol = symbol;
        if (symbol != lineSymbol && symbol != wild) break;
        run.push_back(symbol);
    }
    return run;
}

int countScatters(const Grid& grid, int firstReel, int lastReel) {
    int count = 0;
    for (int reel = firstReel; reel <= lastReel; ++reel)
        count += int(std::ranges::count(grid[size_t(reel)], scatter));
    return count;
}

int BetLevels::highest(int64_t chips, int otherwise) const {
    int found = otherwise;
    for (int i = 0; i < std::ssize(levels) && total(i) <= chips; ++i) found = i;
    return found;
}

int BetLevels::next(int index, int direction, int64_t chips) const {
    const int count = int(levels.size());
    do {
        // Adding count keeps the index from going negative: of five levels, down from 0 is (0 - 1
        // + 5) % 5 = 4. Index 0 ends the search even if it is too dear, so the loop cannot run
        // forever.
        index = (index + direction + count) % count;
    } while (index != 0 && total(index) > chips);
    return index;
}

int BetLevels::closest(int64_t lineBet) const {
    size_t best = 0;
    for (size_t i = 1; i < levels.size(); ++i) {
        // A first level above the bet gives way to one that fits. For levels 100, 500, 1000 and a
        // bet of 600 this ends at index 1.
        if (levels[i] <= lineBet && (levels[i] >= levels[best] || levels[best] > lineBet)) best = i;
    }
    return int(best);
}

std::vector<float> delaycoltype(int type) {
    return std::vector<float>(reelCount, type == quickStop ? quickStopDelay : usualStopDelay);
}

StopTimes stopTimes(const Grid& grid, int type) {
    const bool isAnticipated = countScatters(grid, 1, anticipatedReel - 1) >= 2;
    StopTimes times;
    float time = 0;
    for (const float delay : delaycoltype(type)) {
        time += delay;
        // At the usual delay the reels stop at 0.5, 1, 1.5, 4 and 4.5 seconds, with the
        // anticipation from 2 on and the finish at 5.5.
        if (isAnticipated && times.reels.size() == anticipatedReel) {
            times.anticipation = time;
            time += anticipationTime;
        }
        times.reels.push_back(time);
    }
    times.finish = time + landingTime;
    return times;
}

}  // namespace slot
