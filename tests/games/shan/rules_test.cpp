// What the client works out, and how the practice dealers score.
#include "games/shan/rules.h"

#include <gtest/gtest.h>

#include <map>

#include "practice/games/shan/rules.h"

namespace scoring = practice::shan;

// Up to 999 a code stands for itself. The codes from 1000 to 4999 give 11 to 14 by their
// thousands, and from 5000 on only the last digit counts: 5017 gives 7.
TEST(ShanRules, ScoreCodesGiveHandValues) {
    const std::pair<int, int> cases[] = {{-3, -3},   {999, 999}, {1000, 11}, {2999, 12}, {3000, 13},
                                         {4999, 14}, {5000, 0},  {5017, 7},  {12345, 5}};
    for (auto& [code, value] : cases) EXPECT_EQ(shan::tinhDiem(code), value) << code;
    EXPECT_EQ(shan::tinhTien(1'234'567'890), (std::vector{2, 2, 0, 3, 0, 4, 1, 0, 1, 1, 1, 2, 1, 3}));
}

// The five buttons are 1, 5, 10, 50 and 100 times the stake. An odd stake goes down to a chip
// value, as 7 does to 5, zero becomes 1, and nothing goes above 500,000,000.
TEST(ShanRules, BetButtonsStartAtTheStake) {
    using Levels = std::array<int64_t, 5>;
    constexpr int64_t last = 500'000'000;
    EXPECT_EQ(shan::betLevelsFor(100), (Levels{100, 500, 1000, 5000, 10'000}));
    EXPECT_EQ(shan::betLevelsFor(7)[0], 5);
    EXPECT_EQ(shan::betLevelsFor(0)[0], 1);
    EXPECT_EQ(shan::betLevelsFor(100'000'000), (Levels{100'000'000, last, last, last, last}));
    EXPECT_EQ(shan::betLevelsFor(2 * last)[0], last);
}

// The second and third amounts follow the last round, and my money is the upper bound. The calls
// keep the order of a round: bet, finish, my result, next opening.
TEST(ShanRules, QuickBetsFollowTheLastRoundAndNeverExceedMyMoney) {
    using Amounts = std::array<int64_t, 3>;
    const auto options = shan::betOptionsFor(1000);
    shan::BetMemory bets;
    const auto afterRound = [&](int64_t bet, int64_t change, int64_t money = 1'000'000) {
        bets.noteBet(bet, true);
        bets.noteFinish(true);
        bets.noteMyResult(change);
        bets.openRound(options, money);
        return bets.quickBetAmounts;
    };
    bets.noteFinish(false);  // a round that I watched
    bets.openRound(options, 3000);
    EXPECT_EQ(bets.quickBetAmounts, (Amounts{1000, 2000, 3000}));
    // After a win the second amount repeats the bet and the third doubles it.
    EXPECT_EQ(afterRound(2000, 2000), (Amounts{2000, 2000, 4000}));
    // After a loss the second is two and a half times the bet: 3000 gives 7500.
    EXPECT_EQ(afterRound(3000, -3000), (Amounts{2000, 7500, 10'000}));
    // A draw leaves the amounts as they were, however high the bet. In the next round only the
    // money, 8000, lowers the third.
    EXPECT_EQ(afterRound(50'000, 0), (Amounts{2000, 7500, 10'000}));
    EXPECT_EQ(afterRound(1000, 0, 8000), (Amounts{2000, 7500, 8000}));
    EXPECT_EQ(afterRound(300'000, 1, 500'000), (Amounts{2000, 300'000, 500'000}));
}

// Goes through all hands of two and three cards, with a > b > c so that none is counted twice, and
// compares the totals with known combinatorics.
TEST(ShanScoring, CountsTheKnownNumbersOfHands) {
    int shans = 0;
    std::map<scoring::Kind, int> triples;
    int suitedCourts = 0;
    for (int a = 1; a <= 52; ++a) {
        for (int b = 1; b < a; ++b) {
            shans += scoring::valueOf({a, b}).kind == scoring::Kind::shan;
            for (int c = 1; c < b; ++c) {
                const scoring::Value value = scoring::valueOf({a, b, c});
                ++triples[value.kind];
                suitedCourts += value.kind == scoring::Kind::faceCards && value.rate == 5;
            }
        }
    }
    // 128 pairs of cards make nine and 124 make eight.
    EXPECT_EQ(shans, 252);
    EXPECT_EQ(triples[scoring::Kind::shan], 0);
    EXPECT_EQ(triples[scoring::Kind::threeOfAKind], 52);
    // Twelve runs, from A-2-3 to Q-K-A, in four suits make 48. Four of them are J-Q-K and have to
    // be added from the face cards.
    EXPECT_EQ(triples[scoring::Kind::straightFlush] + suitedCourts, 48);  // J-Q-K ranks as face cards
    // Twelve court cards give 220 triples, of which 12 are three of a kind and count there.
    EXPECT_EQ(triples[scoring::Kind::faceCards], 220 - 12);
}

// The winner's own rate decides, not the loser's: a Shan of nine at rate 1 beats a Shan of eight
// at rate 2 and gets 1. With the hands swapped, the outcome must be the same number with a minus.
TEST(ShanScoring, EachKindBeatsTheNextAtItsOwnRate) {
    const std::pair<scoring::Cards, int> fromHighToLow[] = {
        {{9, 26}, 1},      {{8, 13}, 2},     {{1, 14, 27}, 5}, {{2, 15, 28}, 5},
        {{11, 24, 39}, 3}, {{12, 13, 1}, 5}, {{1, 2, 3}, 5},   {{2, 16, 30}, 1},
        {{7, 10}, 2},      {{13, 1, 2}, 3},  {{10, 23}, 2}};
    for (size_t i = 1; i < std::size(fromHighToLow); ++i) {
        const auto& [higher, rate] = fromHighToLow[i - 1];
        EXPECT_EQ(scoring::outcome(higher, fromHighToLow[i].first), rate) << i;
        EXPECT_EQ(scoring::outcome(fromHighToLow[i].first, higher), -rate) << i;
    }
}
