/*
 * Checks the points of cards, the three derived roads and the practice dealer's tableau. Hands are
 * dealt from a scripted list of codes, which lets the chance test walk the whole tree of draws: it
 * deals the cards chosen so far, sees from the size of the hand whether they were enough, and then
 * either books the chance or tries every next value. The pair and payout checks use the same
 * scripted dealing.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "practice/games/baccarat/rules.h"
#include "tests/support/hands.h"

namespace {

using practice::tableau::dealHand;

// Fours follow the cards that are given.
practice::tableau::Hand dealFrom(const std::vector<int>& codes) {
    size_t next = 0;
    // The filler lets a hand that needs more cards than were given still be finished, so its size
    // can tell that cards were missing.
    return dealHand([&] { return next < codes.size() ? codes[next++] : 3; });
}

std::string patternsOf(const RoadGrid& road) {
    std::string text;
    for (auto& mark : road.marks()) text += mark.value == baccarat::repeats ? 'r' : 'c';
    return text;
}

// Adds up the chances of all hands that begin with these cards, from eight packs.
void addChances(std::vector<int>& dealt, double chance, std::array<double, 4>& ofWinner) {
    const auto hand = dealFrom(dealt);
    // A hand that took exactly the given cards is complete. A larger one has drawn filler, so its
    // chance is split over real next cards.
    if (hand.playerCards.size() + hand.bankerCards.size() == dealt.size()) {
        ofWinner[hand.winner()] += chance;
        return;
    }
    static const std::vector<int> oneOfEachValue = codesOf("As 2s 3s 4s 5s 6s 7s 8s 9s Ks");
    for (const int code : oneOfEachValue) {
        // The king stands for tens and court cards: 16 codes in 8 packs make 128, any other value
        // 4 times 8 = 32. Cards already dealt are taken off, so a third ace after two has 30 /
        // 414.
        const double left =
            (code == oneOfEachValue.back() ? 128 : 32) - double(std::ranges::count(dealt, code));
        const double share = left / double(416 - dealt.size());
        dealt.push_back(code);
        addChances(dealt, chance * share, ofWinner);
        dealt.pop_back();
    }
}

}  // namespace

TEST(BaccaratRules, CountTheLastDigitOfThePoints) {
    for (const auto& [cards, points] :
         {std::pair{"As Kd", 1}, {"9c 8s", 7}, {"10h Js Qd", 0}, {"9s 9h 9d", 7}})
        EXPECT_EQ(baccarat::pointsOf(codesOf(cards)), points) << cards;
    // Codes outside 1 to 52 count nothing.
    EXPECT_EQ(baccarat::pointsOf(std::vector{0, 53, -4}), 0);
}

TEST(BaccaratRules, MarkWhereTheBigRoadRepeatsItself) {
    struct Case {
        // The last digit is the outcome, 1 banker, 2 player, 3 tie; tens and hundreds mark pairs.
        // So 111, 3, 1, 102, 13, 12, 2, 11 comes down to 1, 1, 2, 2, 2, 1 and must give the same
        // roads.
        std::vector<int> history;
        const char *bigEye, *smallRoad, *cockroach;
    };
    for (const auto& [history, bigEye, smallRoad, cockroach] : std::vector<Case>{
             {{3, 0, 113, 4, -1}, "", "", ""},
             {{1, 1, 2, 2, 2, 1}, "rcc", "", ""},
             {{111, 3, 1, 102, 13, 12, 2, 11}, "rcc", "", ""},  // ties and pairs change nothing
             {{1, 2, 1, 2, 1, 2}, "rrrr", "rrr", "rr"},
             {{1, 2, 2, 2, 1, 1, 2, 2, 1, 1}, "crcrcrrr", "ccrcr", "ccr"},
         }) {
        SCOPED_TRACE(testing::PrintToString(history));
        const baccarat::Roads roads = baccarat::convertRsToMatrix(history);
        EXPECT_EQ(patternsOf(roads.bigEyeGrid), bigEye);
        EXPECT_EQ(patternsOf(roads.smallRoadGrid), smallRoad);
        EXPECT_EQ(patternsOf(roads.cockroachGrid), cockroach);
    }
}

TEST(BaccaratTableau, GivesTheKnownChancesOfEightPacks) {
    std::vector<int> dealt;
    std::array<double, 4> ofWinner{};
    addChances(dealt, 1, ofWinner);
    EXPECT_NEAR(ofWinner[baccarat::bankerWins], 0.458597, 5e-7);
    EXPECT_NEAR(ofWinner[baccarat::playerWins], 0.446247, 5e-7);
    EXPECT_NEAR(ofWinner[baccarat::tied], 0.095156, 5e-7);

    double pair = 0;
    // Cards go in turn to player and banker, so `first` and `second` are the player's. The same
    // code again has 7 copies left among 415, which adds up to 31 / 415 = 0.0747.
    for (int first = 1; first <= 52; ++first) {
        for (int second = 1; second <= 52; ++second) {
            if (dealFrom({first, 1, second, 2}).wins(baccarat::playerPair))
                pair += 8.0 / 416 * (first == second ? 7 : 8) / 415;
        }
    }
    EXPECT_NEAR(pair, 0.0747, 5e-5);
}

TEST(BaccaratTableau, PaysWhatTheGatesPrint) {
    struct Case {
        const char* cards;  // in the order of dealing
        int code;
        // Net of the stake: a pair pays 11 times, a tie 8 times, the banker 95%, where 104.5
        // becomes 104. On a tie both sides get their bets back, hence 0.
        std::array<int64_t, baccarat::gateCount> changes;  // of a bet of 110
    };
    for (const auto& [cards, code, changes] : {Case{"9s 8s Kd Qh", 2, {-110, -110, -110, 110, -110}},
                                               {"Ks 4s 10d 4h", 11, {-110, -110, 1210, -110, 104}},
                                               {"4s 9s 4d 9h", 113, {1210, 880, 1210, 0, 0}}}) {
        const auto hand = dealFrom(codesOf(cards));
        EXPECT_EQ(hand.resultCode(), code) << cards;
        for (int gate = 0; gate < baccarat::gateCount; ++gate)
            EXPECT_EQ(hand.changeOf(baccarat::Gate(gate), 110), changes[gate]) << cards << ", gate " << gate;
    }
}
