/*
 * Checks the betting rules as plain functions, without a table or a clock. The cases lie on both
 * sides of each limit: the stake as the lowest bet, 200 stakes as the highest, and the money in
 * hand. Amounts already placed count towards the limit but not against the money.
 */
#include "games/blackjack/rules.h"

#include <gtest/gtest.h>

TEST(BlackJackRules, TheChipsFollowTheStakeAndTheSnapshot) {
    using blackjack::ChipValues, blackjack::chipLadder, blackjack::Ladder;
    EXPECT_EQ(chipLadder(2, Ladder::byFirstDigit), (ChipValues{2, 10, 50, 100, 500}));
    EXPECT_EQ(chipLadder(1, Ladder::byLastDigit), (ChipValues{1, 5, 10, 50, 100}));
    EXPECT_EQ(chipLadder(50, Ladder::byLastDigit), (ChipValues{50, 250, 500, 2500, 5000}));
    // The chosen digit sets the first step: 5 as the first digit of 50 doubles it to 100, while 0
    // as its last makes it 250.
    EXPECT_EQ(chipLadder(50, Ladder::byFirstDigit), (ChipValues{50, 100, 500, 1000, 5000}));
    EXPECT_EQ(chipLadder(25, Ladder::byLastDigit), (ChipValues{25, 50, 250, 500, 2500}));
    EXPECT_EQ(chipLadder(15, Ladder::byFirstDigit), (ChipValues{15, 75, 150, 750, 1500}));
}

TEST(BlackJackRules, MaxBetAndRebetStayWithinTheLimitAndTheMoneyAndLowerNoBet) {
    struct Case {
        int64_t money, placed, last, highest, repeated;
    };
    for (const Case& bet : {Case{300'000, 0, 10'000, 200'000, 10'000},
                            {150'000, 0, 200'000, 150'000, 150'000},
                            {100'000, 5'000, 10'000, 105'000, 15'000},
                            {150'000, 100'000, 150'000, 200'000, 200'000},
                            {4'000, 10'000, 10'000, 14'000, 14'000}}) {
        // With 5,000 placed, 10,000 repeated make 15,000; with 100,000 placed, 150,000 more are
        // cut to the limit of 200,000.
        const blackjack::Funds funds = {1'000, bet.money, bet.placed};
        EXPECT_EQ(blackjack::highestBet(funds), bet.highest) << bet.money;
        EXPECT_EQ(blackjack::repeatedBet(funds, bet.last), bet.repeated) << bet.money;
    }
}

TEST(BlackJackRules, AChipMustFitTheMoneyAndTheLimit) {
    EXPECT_TRUE(blackjack::canAddChip({100, 1'000, 0}, 500, 500));
    EXPECT_FALSE(blackjack::canAddChip({100, 999, 0}, 500, 500));
    // 9,000 + 1,000 + 10,000 is exactly 200 stakes.
    EXPECT_TRUE(blackjack::canAddChip({100, 90'000, 9'000}, 1'000, 10'000));
    EXPECT_FALSE(blackjack::canAddChip({100, 90'000, 9'100}, 1'000, 10'000));
    EXPECT_FALSE(blackjack::canAddChip({100, 90'000, 0}, 0, 50));
}
