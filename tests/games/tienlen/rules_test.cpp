// What the player's side knows of Tien Len: combinations, orders, and what it proposes.
#include "games/tienlen/rules.h"

#include <gtest/gtest.h>

#include "tests/support/hands.h"

using namespace tienlen;

namespace {

// Writes cards as `hand` reads them, to compare them as text. Numbers run from 2 to 14 with the
// ace on top, suits from 1 to 4 in the order s, c, d, h: number 14 of suit 4 is "Ah".
std::string write(const CardValues& cards) {
    std::string text;
    for (auto& card : cards) {
        const std::string rank =
            card.number <= 10 ? std::to_string(card.number) : std::string(1, "JQKA"[card.number - 11]);
        text += (text.empty() ? "" : " ") + rank + "scdh"[card.suit - 1];
    }
    return text;
}

}  // namespace

TEST(TienLenRules, TellWhatCardsAre) {
    // Two cards are enough for a straight. The ace goes above the king or below the two, but not
    // both at once, so Ks As 2c is nothing. Pairs need ranks without a gap: 7s 7h after 5s 5h
    // spoils the four. The order in which cards are given doesn't matter.
    const std::pair<const char*, Type> cases[] = {
        {"", NOTHING},
        {"2h", SINGLE},
        {"9s 9h", PAIR},
        {"9s 9h 9c", TRIPLE},
        {"2s 2h 2c 2d", FOUR_OF_A_KIND},
        {"6s 7h", STRAIGHT},
        {"6h 7h", STRAIGHT_FLUSH},
        {"As 2c", STRAIGHT},
        {"Ks Ac", STRAIGHT},
        {"As 2c 3c", STRAIGHT},
        {"Ks As 2c", NOTHING},
        {"5h 3s 4c", STRAIGHT},
        {"3c 4c 5c 6c 8c", NOTHING},
        {"3s 3h 4c 4d", TWO_PAIRS},
        {"3s 3h 3c 4d", NOTHING},
        {"3s 3h 5c 5d", NOTHING},
        {"3s 4s 5s 3h 4h 5h", THREE_PAIRS},
        {"Qs Qh Ks Kh As Ah", THREE_PAIRS},
        {"3s 3h 4s 4h 5s 5h 6s 6h", FOUR_PAIRS},
        {"3s 3h 4s 4h 5s 5h 7s 7h", NOTHING},
    };
    for (auto& [cards, type] : cases) EXPECT_EQ(getTypeCard(hand(cards)), type) << cards;
}

TEST(TienLenRules, SortInThreeWays) {
    CardValues cards = hand("3h As 2d 3s Kd 2s");
    // 0 sorts upwards by number and then suit, with the two lowest; 1 is the exact reverse; 2 goes
    // suit by suit, each from high to low.
    sortVector(cards, 0);
    EXPECT_EQ(write(cards), "2s 2d 3s 3h Kd As");
    sortVector(cards, 1);
    EXPECT_EQ(write(cards), "As Kd 3h 3s 2d 2s");
    sortVector(cards, 2);
    EXPECT_EQ(write(cards), "As 3s 2s Kd 2d 3h");
}

TEST(TienLenRules, TellWhatChops) {
    // Only certain pairings chop: four of a kind a single two, three pairs a pair of twos, four
    // pairs three pairs. A higher two merely beats, and on an empty table there is nothing to
    // chop.
    const struct {
        const char *beaten, *played;
        bool isChop;
    } cases[] = {
        {"2s", "9s 9h 9c 9d", true},
        {"2s 2h", "3s 3h 4s 4h 5s 5h", true},
        {"3s 3h 4s 4h 5s 5h", "6s 6h 7s 7h 8s 8h 9s 9h", true},
        {"2s 2h 2c", "9s 9h 9c 9d", false},
        {"As", "9s 9h 9c 9d", false},
        {"2s", "2h", false},
        {"", "9s 9h 9c 9d", false},
    };
    for (auto& one : cases) EXPECT_EQ(isChop(hand(one.beaten), hand(one.played)), one.isChop) << one.played;
}

TEST(TienLenRules, ProposeWhatBeatsTheTable) {
    // The touched card always belongs to the proposal, and comes back alone if there is none. On
    // 5s 6c 7h the hand 5c 6s 7c 7d has no higher seven, so 5c stays alone; on 5s 6c 7s it becomes
    // 5c 6s 7d.
    const struct {
        const char *table, *hand, *touched, *proposed;
    } cases[] = {
        // Singles and sets
        {"7c", "7s 7d 8s", "7d", "7d"},
        {"7c", "7s 7d 8s", "7s", "7s"},
        {"9s 9c", "10s 10c 10h", "10s", "10s 10h"},
        {"9s 9c", "10s 10c 10h", "10h", "10s 10h"},
        {"9s 9c", "8s 8c 10h", "8s", "8s"},
        {"9s 9h 9c", "2s 2c 2h 3s", "2c", "2s 2c 2h"},
        {"4h 4d", "4s 4c 8h", "4s", "4s 4c"},  // of low cards an equal pair will do
        {"2s", "2h 3s", "2h", "2h"},
        {"2s 2c", "2d 2h 3s", "2d", "2d"},
        // Four of a kind falls to pairs in a row; three of a kind doesn't
        {"9s 9c 9d 9h", "5s 5c 6s 6c 7s 7c 8s", "5s", "5s 5c 6s 6c 7s 7c"},
        {"9s 9c 9d 9h", "5s 5c 6s 6c 7s 7c 10s", "5s", "5s"},
        {"9s 9c 9d 9h", "5s 5c 5h 6s 6c 6d 7s 7c 8s", "5s", "5s 5h 6c 6d 7s 7c"},
        {"9s 9c 9d", "5s 5c 6s 6c 7s 7c 8s", "5s", "5s"},
        // Straights, to both sides of the card
        {"5s 6c 7d", "8s 9c 10s 10h", "8s", "8s 9c 10h"},
        {"5s 6c 7d", "6s 7c 8s 2h", "8s", "6s 7c 8s"},
        {"5s 6c 7h", "5c 6s 7c 7d", "5c", "5c"},
        {"5s 6c 7s", "5c 6s 7c 7d", "5c", "5c 6s 7d"},
        {"5s 6c 7d", "Ks As 2s 3s", "Ks", "Ks"},
        {"5c 6c 7c", "8s 9s 9h 10s", "8s", "8s 9s 10s"},
        {"5c 6c 7c", "4s 5s 6s 7s 8s", "4s", "4s"},
        // Pairs in a row are left to the player
        {"3s 3h 4c 4d", "5s 5h 6c 6d", "5s", "5s"},
    };
    for (auto& one : cases) {
        EXPECT_EQ(write(onTurnRecommend(card(one.touched), hand(one.hand), hand(one.table))), one.proposed)
            << one.touched << " of " << one.hand << " on " << one.table;
    }
}
