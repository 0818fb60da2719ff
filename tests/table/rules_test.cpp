// The rules of card combinations.
#include <gtest/gtest.h>

#include "table/rules/LogicManager.h"
#include "table/rules/chips.h"
#include "table/rules/seating.h"
#include "tests/support/hands.h"

using namespace LogicManager;

namespace {

// Puts a space after each number, the last one included, so expected texts end in a space. A joker
// shows up as 60.
std::string numbers(const CardValues& cards) {
    std::string text;
    for (auto& card : cards) text += std::to_string(card.number) + " ";
    return text;
}

}  // namespace

TEST(Cards, AreReadAndWrittenInBothWays) {
    for (const CardReading reading : {CardReading::standard, CardReading::shan}) {
        // cardCode() isn't told the reading, so a card has to carry enough to find its own code
        // again under either of them.
        for (int code = 1; code <= 52; ++code) EXPECT_EQ(cardCode(readCard(code, reading)), code);
    }
    // A suit takes 13 codes in a row. The standard reading starts a suit at 2 and ends it with the
    // ace, shown as 1, so code 13 is 1bich. The shan reading goes from 1 to 13, and its suits come
    // in another order: code 1 is bich in the one and tep in the other.
    const auto text = [](int code, CardReading reading) {
        const CardValue card = readCard(code, reading);
        return std::to_string(card.shownNumber()) + card.suitWord();
    };
    EXPECT_EQ(text(1, CardReading::standard), "2bich");
    EXPECT_EQ(text(13, CardReading::standard), "1bich");
    EXPECT_EQ(text(52, CardReading::standard), "1co");
    EXPECT_EQ(text(1, CardReading::shan), "1tep");
    EXPECT_EQ(text(13, CardReading::shan), "13tep");
    EXPECT_EQ(text(52, CardReading::shan), "13bich");
}

TEST(Combinations, AreFoundInAnyOrder) {
    struct {
        // Lambdas without captures convert to this plain pointer. They also hide that some checks
        // take a count of cards and others don't.
        bool (*isSo)(const CardValues&);
        // The wrong hand mostly misses by little, to show where a rule ends. An ace may stand at
        // either end of a straight but not inside: A 2 3 4 5 is one and K A 2 3 4 isn't. The
        // checks ending in TL want the combination and nothing else: 9s 9h 9c is no pair for
        // checkDoiTL(), while checkDoi() finds the nines in 9s 4d 9h.
        const char *right, *wrong;
    } const cases[] = {
        {[](auto& cards) { return checkDoi(cards); }, "9s 4d 9h", "9s 4d 8h"},
        {[](auto& cards) { return checkThu(cards); }, "7s 7c 7d 7h", "7s 7c 7d 9h"},
        {[](auto& cards) { return checkThu(cards); }, "3s 7c 3d 9h 7h", "3s 3c 4h"},
        {[](auto& cards) { return checkXam(cards); }, "5s Kc 5d 5h", "5s Kc 5d Kh"},
        {[](auto& cards) { return checkTuQuy(cards); }, "5s Kc 5d 5h 5c", "5s 5c 5d"},
        {[](auto& cards) { return checkSanh(cards, 5); }, "As 4c 3d 2h 5c", "Ks Ac 2d 3h 4c"},
        {[](auto& cards) { return checkSanh(cards, 5); }, "Ks Ac 10d Jh Qc", "5s 5c 6d 7h 8c"},
        {[](auto& cards) { return checkSanh(cards, 3); }, "5s 5c 6d 7h", "5s 5c 6d 6h"},
        {[](auto& cards) { return checkThung(cards, 3); }, "5s 2s 6d Ks", "5s 2s 6d Kd"},
        {[](auto& cards) { return checkCulu(cards); }, "4s 9c 4d 9h 9d", "4s 4c 4d 4h 9d"},
        {[](auto& cards) { return checkCulu(cards); }, "2c 4s 9c 4d 9h 9d", "2c 4s 9c 5d 9h 9d"},
        {[](auto& cards) { return checkDauNguoi(cards); }, "Js Qs Kc", "Js Qs Ac"},
        {[](auto& cards) { return checkDoiTL(cards); }, "9s 9h", "9s 9h 9c"},
        {[](auto& cards) { return checkTuQuyTL(cards); }, "9s 9h 9c 9d", "9s 9h 9c 8d"},
        {[](auto& cards) { return checkHaiDoiThong(cards); }, "3s 2h 3c 2d", "As 2h Ac 2d"},
        {[](auto& cards) { return checkHaiDoiThong(cards); }, "As Kh Ac Kd", "As Kh Ac Kd 2c"},
        {[](auto& cards) { return checkBaDoiThong(cards); }, "3s 4h 3c 5d 4d 5h", "3s 4h 3c 6d 4d 6h"},
        {[](auto& cards) { return checkBonDoiThong(cards); }, "3s 4h 3c 5d 4d 5h 6s 6c",
         "3s 4h 3c 5d 4d 5h 7s 7c"},
        // Anywhere in the list; the poker rule wants the run in one suit.
        {[](auto& cards) { return checkThungPhaSanh(cards, 5); }, "2s 4s 6s 8s Ks 3d 5h",
         "2s 4s 6s 8s Kd 3d 5h"},
        {[](auto& cards) { return checkThungPhaSanhPoker(cards, 5); }, "As 2s 3s 4s 5s 9d",
         "2s 4s 6s 8s Ks 3d 5h"},
        {[](auto& cards) { return isStraight(cards); }, "3s 4d 5h", "4d 3s 5h"},
    };
    for (auto& one : cases) {
        // The rows have no names, so a failure prints the hand.
        EXPECT_TRUE(one.isSo(hand(one.right))) << one.right;
        EXPECT_FALSE(one.isSo(hand(one.wrong))) << one.wrong;
    }
}

TEST(Combinations, OfThirteenCards) {
    // Each of the thirteen numbers once, in mixed suits. That makes a dragon, and the grand one
    // needs a single suit as well.
    const CardValues dragon = hand("2s 9d 4h 3c 5s 6s 7h 8h 10c Js Qd Kh Ac");
    EXPECT_TRUE(checkBinhDragon(dragon));
    EXPECT_FALSE(checkBinhGrandDragon(dragon));
    EXPECT_TRUE(checkBinhGrandDragon(hand("2s 3s 4s 5s 6s 7s 8s 9s 10s Js Qs Ks As")));
    // The second 2 stands in for the 9, so one number is double and one is absent.
    EXPECT_FALSE(checkBinhDragon(hand("2s 2d 4h 3c 5s 6s 7h 8h 10c Js Qd Kh Ac")));

    const CardValues pairs = hand("3s 3c 3d 3h 5s 5c 7s 7c 9s 9c Js Jc 2d");
    EXPECT_TRUE(checkBinhSixPairs(pairs));  // four of a kind are two pairs
    // Taking three of the 3s as the triple would leave a single 3 and only four pairs.
    EXPECT_FALSE(checkBinhFivePairsOneTriple(pairs));
    EXPECT_TRUE(checkBinhFivePairsOneTriple(hand("3s 3c 4d 4h 5s 5c 7s 7c 9s 9c Js Jc Jd")));
    // Spades and clubs count as one colour, so the whole hand may mix the two.
    EXPECT_TRUE(checkBinhSameColor(hand("3s 3c 4s 4c 5s 5c 7s 7c 9s 9c Js Jc 2s")));
    EXPECT_FALSE(checkBinhSameColor(pairs));

    EXPECT_TRUE(checkBinhThreeStraights(hand("As 2c 3d"), hand("4s 5c 6d 7h 8s"), hand("10s Jc Qd Kh As")));
    // One spade among the hearts of the last hand is enough to spoil all three.
    EXPECT_FALSE(checkBinhThreeFlushes(hand("As 2s 3s"), hand("4d 5d 6d 7d 8d"), hand("10h Jh Qh Kh As")));
    EXPECT_TRUE(checkBinhFourTriples(hand("2s 2c 2d 3s 3c 3d 4s 4c 4d 5s 5c 5d 9h")));
    EXPECT_TRUE(checkBinh3TuQuy(hand("2s 2c 2d 2h 3s 3c 3d 3h 4s 4c 4d 4h 9h")));
}

TEST(Combinations, TakeNoBacksAndNoShortHands) {
    // Code 0 lies outside the 1 to 52 of real cards.
    const CardValues backs = readCards(std::vector<int>(13, 0), CardReading::standard);
    // Thirteen backs or thirteen default cards are all alike, so a check that only compares cards
    // with each other would find pairs and a single suit in them. The other two lists are too
    // short for any rule here.
    for (const CardValues& cards : {backs, CardValues(13), hand("2s 3s 4s"), CardValues()}) {
        EXPECT_FALSE(checkBinhDragon(cards) || checkBinhGrandDragon(cards) || checkBinhSameColor(cards) ||
                     checkBinhSixPairs(cards) || checkBinhAllSmall(cards) || checkBinhTwelveRoyals(cards));
        EXPECT_EQ(getTypeCard(cards, 5), NOTHING);
    }
    // Six real pairs, but only twelve cards: the rule wants the thirteenth too.
    EXPECT_FALSE(checkBinhSixPairs(hand("3s 3c 4d 4h 5s 5c 7s 7c 9s 9c Js Jc")));

    CardValues straight = hand("2s 3s 4s 5s");
    straight.push_back(backs[0]);  // it reads as a 1 of their suit
    // Taken at face value the back would complete 1 2 3 4 5 in one suit.
    EXPECT_EQ(getTypeCard(straight, 5), NOTHING);
    EXPECT_FALSE(checkDoiTL({backs[0], backs[1]}));
}

TEST(Combinations, NameThreeCards) {
    // Some hands fit several names, and the order of the checks decides. J Q K is a straight flush
    // in one suit but three court cards in mixed ones, although it is still a run. Three jacks are
    // three of a kind before they are court cards.
    EXPECT_EQ(getTypeCardZelmo4q(hand("Js Qs Ks"), 3), STRAIGHT_FLUSH);
    EXPECT_EQ(getTypeCardZelmo4q(hand("Js Qc Ks"), 3), THREE_COURT_CARDS);
    EXPECT_EQ(getTypeCardZelmo4q(hand("Js Jc Jd"), 3), THREE_OF_A_KIND);
    EXPECT_EQ(getTypeCardZelmo4q(hand("2s 5s 9s"), 3), FLUSH);
    EXPECT_EQ(getTypeCardZelmo4q(hand("2s 5s 9d"), 3), NOTHING);
    EXPECT_EQ(getTypeCard(hand("2s 2d 9d 9c 4h"), 5), TWO_PAIRS);
    EXPECT_EQ(getTypeCardPoker(hand("10s Js Qs Ks As"), 5), ROYAL_FLUSH);
}

TEST(Combinations, SortingLeavesEqualCardsWhereItsExchangesPutThem) {
    CardValues cards = hand("9d 2s 5d");
    sortVector(cards, false);
    EXPECT_EQ(cards, hand("2s 5d 9d"));
    cards = hand("4s 4c 3d 4h 2s");
    sortVector(cards, true);
    // A stable sort would leave the fours as 4s 4c 4h. Replacing the sort with one would therefore
    // change the order of the cards and fail here.
    EXPECT_EQ(cards, hand("2s 3d 4s 4h 4c"));
}

TEST(TaLa, MeldsAreSetsAndRunsWithoutTheAce) {
    // The result holds only the cards from the hand, the nearest to the new card first, and not
    // the 7c itself.
    EXPECT_EQ(getArrCardLieng(hand("5c 6c 9h"), card("7c")), hand("6c 5c"));
    // A run needs three cards, and 6c with 7c is one short.
    EXPECT_TRUE(getArrCardLieng(hand("6c 9h"), card("7c")).empty());
    EXPECT_TRUE(getArrCardLieng(hand("Kc Ac"), card("Qc")).empty());
    EXPECT_TRUE(isHavePhom(hand("5c 9h 6c 2d 7c")));
    EXPECT_FALSE(isHavePhom(hand("5c 9h 6c 2d 7d")));
    const auto melds = getArrayInArrayP(hand("5c 9h 6c 9d 7c 9s"));
    ASSERT_EQ(melds.size(), 2u);
    // Melds come back as card codes and not as card values. The run is listed before the three
    // nines.
    EXPECT_EQ(melds[0], std::vector<int>({card("5c").code, card("6c").code, card("7c").code}));

    const CardValues mine = hand("5c 6c 9h 9d Ks");
    EXPECT_EQ(cardsThatMeld(mine, card("7c"), {}), hand("6c 5c"));
    // The third argument bars cards from use. Without the 5c only the 6c is left beside the 7c,
    // and that is no meld.
    EXPECT_TRUE(cardsThatMeld(mine, card("7c"), hand("5c")).empty());
}

TEST(Rummy, GroupsTakeJokers) {
    struct {
        const char* cards;
        // A joker fills one gap, so 4 6 J* is a group and 4 7 J* isn't. The ace may stand low, as
        // in A 3 J*, or high, as in K A J*. One card marked with ! still leaves a run pure, while
        // two of them break the group.
        RummyGroup type;
    } const cases[] = {
        {"J* J* J*", IMPURE},     {"4s 5s 6s", PURE},     {"Qs Ks As", PURE},     {"4s 4s 4s", PURE},
        {"4s 6s J*", IMPURE},     {"4s 7s J*", NO_GROUP}, {"As 3s J*", IMPURE},   {"Ks As J*", IMPURE},
        {"8s 8d J*", SET},        {"8s J* J*", IMPURE},   {"8s 8d 9c", NO_GROUP}, {"4s! 5s 6s", PURE},
        {"4s! 5s! 6s", NO_GROUP}, {"4s 5s", NO_GROUP},
    };
    for (auto& one : cases) EXPECT_EQ(getTypeCardRummy(hand(one.cards)), one.type) << one.cards;

    CardValues group = hand("6s J* 4s");
    sortImpure(group, true);
    // The joker has moved to the place of the 5 that it stands for.
    EXPECT_EQ(numbers(group), "4 60 6 ");
}

TEST(Rummy, PenaltyCountsWhatIsNotLaidDown) {
    bool isComplete = true;
    // One group isn't enough here, so its cards count too: 4 + 5 + 6 for the run and 10 + 9 + 1
    // for the rest.
    EXPECT_EQ(checkListGetScore({hand("4s 5s 6s"), hand("Ks 9d Ac")}, isComplete, 2), 15 + 20);
    EXPECT_FALSE(isComplete);
    // The second group completes the hand, and only the loose 20 remain.
    EXPECT_EQ(checkListGetScore({hand("4s 5s 6s"), hand("7d 9d J*"), hand("Ks 9d Ac")}, isComplete, 2), 20);
    EXPECT_TRUE(isComplete);
    // Each hand is worth 30, which would make 120, but the penalty stops at 80.
    EXPECT_EQ(checkListGetScore(std::vector(4, hand("Ks Qd Jc")), isComplete, 2), 80);
}

TEST(Shan, PointsOfTwoHands) {
    EXPECT_TRUE(checkBulay(hand("As 2s 2d 2c 3d")));
    // This hand adds up to 10 just like the one above, but it has three cards and not five.
    EXPECT_FALSE(checkBulay(hand("4s 2s 4d")));
    EXPECT_TRUE(checkBoogyi(hand("4s 6s"), hand("Ks 7s")));
    EXPECT_TRUE(checkBaiTinhDiem(hand("4s 6s"), hand("Ks 8s")));
}

TEST(Chips, SuitThePurse) {
    struct {
        int64_t money;
        int first;
    } const cases[] = {{0, 1},      {99, 1},           {100, 1},         {101, 1},
                       {12'345, 5}, {500'000'000, 13}, {500'000'001, 14}};
    for (auto& one : cases) {
        const auto offered = chips::offeredFor(one.money);
        EXPECT_EQ(offered.front(), one.first) << one.money;
        // Five types in a row are offered, so 12'345 gets types 5 to 9. The offer moves up just
        // past a limit: 500'000'000 still starts at 13 and one more starts at 14.
        EXPECT_EQ(offered.back(), one.first + 4) << one.money;
    }
    EXPECT_EQ(chips::typeOf(5'000), 8);
    // Only an exact chip value has a type. Anything else gives 0, as does the amount of a type
    // that doesn't exist.
    EXPECT_EQ(chips::typeOf(5'001), 0);
    EXPECT_EQ(chips::amountOf(20), 0);
    EXPECT_EQ(chips::split(1'560), (std::vector<CHIP_TYPE>{7, 6, 4, 3}));
    // The biggest type comes first and the smallest is repeated to fill up the rest.
    EXPECT_EQ(chips::split(7), (std::vector<CHIP_TYPE>{2, 1, 1}));
    // A huge amount must not flood the table, so the list ends at 100 chips.
    EXPECT_EQ(chips::split(INT64_MAX).size(), 100u);
}

TEST(Seats, AFewPlayersSpreadOverTheTable) {
    struct {
        Seating seating;
        int players;
        // The place for each player by his index. Nine spread players fill 0 to 8, so the 9 that
        // onlyMe gives to the others is none of those places.
        std::vector<int> places;
    } const cases[] = {
        {Seating::oppositeForTwo, 2, {0, 2}},      {Seating::oppositeForTwo, 3, {0, 1, 2}},
        {Seating::oppositeForThree, 3, {0, 2, 3}}, {Seating::spread, 2, {0, 4}},
        {Seating::spread, 5, {0, 2, 4, 5, 7}},     {Seating::spread, 9, {0, 1, 2, 3, 4, 5, 6, 7, 8}},
        {Seating::onlyMe, 3, {0, 9, 9}},
    };
    for (auto& one : cases) {
        for (int i = 0; i < int(one.places.size()); ++i) {
            EXPECT_EQ(seatPlace(one.seating, i, one.players), one.places[i]) << one.players;
        }
    }
}
