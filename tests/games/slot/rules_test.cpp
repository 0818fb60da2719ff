/*
 * Checks the slot rules as plain functions, with no table or server. Small grids and numbers go
 * in, and the results are compared with values worked out by hand: the run on a line, the bet
 * levels, the times at which reels stop, and the size of a series.
 */
#include "games/slot/rules.h"

#include <gmock/gmock.h>

TEST(SlotRules, ARunGoesFromTheFirstReelWithWildsStandingIn) {
    // 11 is the wild and 12 the scatter. Leading wilds join the first other symbol, so 11, 11, 5,
    // 5 is a run of four; a scatter ends a run even after a wild.
    const std::pair<slot::Symbols, size_t> cases[] = {{{3, 3, 3, 4, 3}, 3},
                                                      {{11, 11, 5, 5, 6}, 4},
                                                      {{11, 11, 11, 11, 11}, 5},
                                                      {{3, 11, 4, 4, 4}, 2},
                                                      {{3, 11, 3, 11, 12}, 4}};
    for (const auto& [symbols, length] : cases) {
        // The line bends and the other cells hold 9, so reading a wrong row gives a different run.
        const slot::PayLine line = {0, 1, 2, 1, 0};
        slot::Grid grid(5, {9, 9, 9});
        for (size_t reel = 0; reel < 5; ++reel) grid[reel][size_t(line[reel])] = symbols[reel];
        EXPECT_EQ(slot::runOf(grid, line), slot::Symbols(symbols.begin(), symbols.begin() + long(length)));
    }
}

TEST(SlotRules, BetLevelsWrapAndSkipWhatTheChipsDontPayFor) {
    const std::vector<int64_t> levels = {5, 10, 20, 50};
    // A level costs 20 times its value: 20 needs 400 chips, so 399 pay for 10 at most. With 99 not
    // even 5 can be paid, and the given index comes back. Stepping past the highest level that can
    // be paid goes to the first, and stepping below the first goes to the highest.
    const slot::BetLevels bets{levels, 20};
    EXPECT_EQ(bets.highest(400), 2);
    EXPECT_EQ(bets.highest(399), 1);
    EXPECT_EQ(bets.highest(99, 3), 3);
    EXPECT_EQ(bets.next(0, -1, 400), 2);
    EXPECT_EQ(bets.next(2, 1, 400), 0);
    EXPECT_EQ(bets.next(2, 1, 1000), 3);
    EXPECT_EQ(bets.next(3, 1, 1000), 0);
    EXPECT_EQ(bets.closest(20), 2);
    EXPECT_EQ(bets.closest(49), 2);
    EXPECT_EQ(bets.closest(1), 0);
}

TEST(SlotRules, TwoScattersOnTheSecondAndThirdReelDelayTheLastTwo) {
    const slot::Grid elsewhere = {{12, 0, 0}, {12, 0, 0}, {0, 0, 0}, {12, 0, 0}, {12, 0, 0}},
                     early = {{0, 0, 0}, {12, 0, 12}, {0, 0, 0}, {0, 0, 0}, {0, 0, 0}};
    const auto seconds = [](const slot::Grid& grid, int type) {
        slot::StopTimes times = slot::stopTimes(grid, type);
        times.reels.insert(times.reels.end(), {times.anticipation, times.finish});
        return times.reels;
    };
    const auto are = [](std::vector<float> expected) {
        return testing::Pointwise(testing::FloatEq(), expected);
    };
    EXPECT_THAT(seconds(elsewhere, 0), are({0.5, 1, 1.5, 2, 2.5, 0, 3.5}));
    EXPECT_THAT(seconds(early, 0), are({0.5, 1, 1.5, 4, 4.5, 2, 5.5}));
    EXPECT_THAT(seconds(early, slot::quickStop), are({0.2f, 0.4f, 0.6f, 2.8f, 3, 0.8f, 4}));
}

// At 10, a total of 4000 is big and 10,000 is mega. The last 5000 would be big by its total, but a
// single win of size 2 lifts it to mega.
TEST(SlotRules, ASeriesIsAsGreatAsItsLargestWinOrItsTotal) {
    EXPECT_EQ(slot::seriesWinSize(0, 3999, 10), slot::ordinaryWin);
    EXPECT_EQ(slot::seriesWinSize(0, 4000, 10), slot::bigWin);
    EXPECT_EQ(slot::seriesWinSize(1, 10'000, 10), slot::megaWin);
    EXPECT_EQ(slot::seriesWinSize(2, 5000, 10), slot::megaWin);
}
