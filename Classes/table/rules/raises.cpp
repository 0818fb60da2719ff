/*
 * Turns a slider's percent into a raise between `least` and `most`, and into a number of lit marks
 * through `marksLit`, which must be set before marksAt() is called.
 */
#include "table/rules/raises.h"

#include <algorithm>

int64_t RaiseScale::amountAt(int percent, int64_t least, int64_t most) const {
    constexpr int singleSteps = 75;
    if (percent >= top) return most;
    if (percent < bottom || least <= 0) return least;
    if (most < shortRange * least) return std::max(percent * most / shortRange / least * least, least);
    if (percent <= singleSteps) return std::min(percent * least, most);

    const int64_t start = singleSteps * least;
    const int64_t exact = start + (most - start) * (percent - singleSteps) / (100 - singleSteps);
    const int64_t below = exact / least * least;
    // least 10, most 1990 at 76 percent: exact is 799, below 790, so it rounds to 800.
    const bool roundsUp = 2 * (exact - below) >= least || below + least > most;
    return std::min(roundsUp ? below + least : below, most);
}

int RaiseScale::marksAt(int percent) const {
    constexpr int full = 93;
    return std::min(marksLit(std::min(percent, full)), mostMarks);
}
