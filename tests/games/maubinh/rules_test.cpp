// Ranks, comparisons, special hands, and arranging.
#include <numeric>
#include <random>

#include "tests/games/maubinh/table_fixture.h"

using namespace maubinh;

namespace {

// How many rows of this size have each rank. Suits only matter for flushes, so each list of numbers is ranked
// once in mixed suits and once in one suit, and counted as often as it can be dealt.
void countRanks(std::vector<int> numbers, size_t size, std::map<int, int>& counts) {
    // A list that is still short is extended by one number and handed on, so the counting below
    // runs only for full lists.
    if (numbers.size() < size) {
        // Starting from the last number keeps each list in rising order, so a set such as 3, 3, 8
        // is built once and not again as 8, 3, 3. An ace is 14 here, the highest.
        for (int next = numbers.empty() ? 2 : numbers.back(); next <= 14; ++next) {
            std::vector<int> more = numbers;
            more.push_back(next);
            // A deck holds four cards of a number, so five of a kind must be dropped before it is
            // counted.
            if (std::ranges::count(more, next) <= 4) countRanks(more, size, counts);
        }
        return;
    }
    CardValues mixed, suited;
    for (const int number : numbers) {
        // The suit goes round with the position and the number gives the place within the suit: 2,
        // 2, 3 becomes cards 1, 14 and 28. Equal numbers are neighbours in the list and number at
        // most four, so no card comes twice, and five cards never share one suit.
        mixed.push_back(readCard(13 * int(mixed.size() % 4) + number - 1, CardReading::standard));
        suited.push_back(readCard(number - 1, CardReading::standard));
    }
    // The ways to choose the suits of 0, 1, 2, 3 or 4 cards of one number.
    constexpr int suitChoices[] = {1, 4, 6, 4, 1};
    int ways = 1;
    // For 5, 5, 9 this gives 6 * 4 = 24 ways; numbers that are absent multiply by 1.
    for (int number = 2; number <= 14; ++number) ways *= suitChoices[std::ranges::count(numbers, number)];
    // Only a list without a repeated number can lie in one suit, once for each of the four. Equal
    // numbers stand side by side, so comparing neighbours finds every repeat.
    const int inOneSuit = std::ranges::adjacent_find(numbers) == numbers.end() ? 4 : 0;
    // Five different numbers can be dealt in 1,024 ways: 1,020 are counted under the mixed rank
    // here and the other 4 under the suited rank.
    counts[getMauBinhRank(mixed)] += ways - inOneSuit;
    if (inOneSuit) counts[getMauBinhRank(suited)] += inOneSuit;
}

// Deals the first cards of a freshly shuffled deck with the codes 1 to 52. Each call starts from a
// full deck, so two hands of one round may hold the same card. A fixed seed repeats the hands,
// though another standard library may shuffle differently.
std::vector<int> randomHand(std::mt19937& chance) {
    std::vector<int> deck(52);
    std::iota(deck.begin(), deck.end(), 1);
    std::ranges::shuffle(deck, chance);
    deck.resize(handSize);
    return deck;
}

}  // namespace

TEST(MauBinhRules, RanksOccurAsOftenAsInPoker) {
    std::map<int, int> five, three;
    // The empty list starts the recursion, which then visits each rising list of five numbers
    // once.
    countRanks({}, 5, five);
    countRanks({}, 3, three);
    EXPECT_EQ(five, (std::map<int, int>{{HIGH_CARD, 1'302'540},
                                        {PAIR, 1'098'240},
                                        {TWO_PAIRS, 123'552},
                                        {THREE_OF_A_KIND, 54'912},
                                        {STRAIGHT, 10'200},
                                        {FLUSH, 5'108},
                                        {FULL_HOUSE, 3'744},
                                        {FOUR_OF_A_KIND, 624},
                                        {STRAIGHT_FLUSH, 40}}));
    // In a row of three, straights and flushes count as high cards: 286 sets of different numbers
    // times 64 suit choices make 18,304.
    EXPECT_EQ(three, (std::map<int, int>{{HIGH_CARD, 18'304}, {PAIR, 3'744}, {THREE_OF_A_KIND, 52}}));
}

TEST(MauBinhRules, RowsCompareByRankAndThenByItsOwnRule) {
    struct {
        const char *a, *b;
        // What compareRank answers for a against b and for b against a. Both are written down
        // because equal pairs answer -1 either way, so one can't be derived from the other. Full
        // rows of two equal pairs and an equal fifth card answer 0.
        int forth, back;
    } const cases[] = {
        {"7s 7c 7d", "5s 5c 5d Kh 2s", 1, -1},         {"Qs Qc 3d", "Qd Qh 9s 6s 4c", -1, -1},
        {"5s 5c 9s 9c Kd", "5d 5h 9d 9h Ad", -1, 1},   {"5s 5c 9s 9c Kd", "5d 5h 9d 9h Kh", 0, 0},
        {"2s 2c 10s 10c 3d", "8d 8h 9d 9h Ad", 1, -1}, {"2s 3c 4d 5h As", "3s 4c 5d 6h 7s", -1, 1},
        {"2s 3c 4d 5h As", "2c 3s 4c 5d 6h", 1, -1},   {"As 2s 3s 4s 5s", "9h 10h Jh Qh Kh", 1, -1},
        {"As Kc Qd", "Ac Kd Qh Js 9s", -1, 1},         {"As Kc Qd", "Ac Kd Jh 10s 9s", 1, -1},
        {"2s 5s 7s 9s Js", "3h 5h 7h 9h Jh", -1, 1},   {"4s 4c 4d 2s 2c", "3s 3c 3d As Ac", 1, -1},
        {"4s 4c 4d 4h 2c", "3s 3c 3d 3h Ac", 1, -1},
    };
    for (auto& one : cases) {
        EXPECT_EQ(compareRank(hand(one.a), hand(one.b)), one.forth) << one.a << " against " << one.b;
        EXPECT_EQ(compareRank(hand(one.b), hand(one.a)), one.back) << one.b << " against " << one.a;
        // The dealer compares by a difference of strengths, whose sign can't be negative in both
        // directions, so the equal pairs are left out.
        if (one.forth == -1 && one.back == -1) continue;
        const int lead = practice::binh::strengthOf(hand(one.a)) - practice::binh::strengthOf(hand(one.b));
        // Only the sign of the lead counts, brought to 1, 0 or -1 to match compareRank.
        EXPECT_EQ((lead > 0) - (lead < 0), one.forth) << "The dealer differs: " << one.a;
    }
    // Queens in front and queens in the middle, with a flush behind them. The two checks part
    // here: equal pairs are no foul, yet isValidOrder turns them down.
    const CardValues equalPairs = hand("Qs Qc Ad Qd Qh 9s 6s 4c 2h 3h 5h 7h 9h");
    EXPECT_FALSE(isFoul(equalPairs));
    EXPECT_FALSE(isValidOrder(equalPairs));
}

TEST(MauBinhRules, SpecialHands) {
    // Some hands fit more than one name, and the higher one must be reported: the black hand also
    // has six pairs. Four twos count as two of the six pairs. The hand without a special differs
    // from the three straights only by its ace and an eight having changed places, so the split
    // into rows matters and not just the thirteen cards.
    const std::pair<const char*, MauBinhRank> cases[] = {
        {"2h 3h 4h 5h 6h 7h 8h 9h 10h Jh Qh Kh Ah", GRAND_DRAGON},
        {"2h 3d 4h 5h 6h 7h 8h 9h 10h Jh Qh Kh Ah", DRAGON},
        {"2s 2c 4s 4c 6s 6c 8s 8c 10s 10c Qs Qc As", SAME_COLOR},
        {"2s 2c 2d 2h 6s 6c 8s 8c 10s 10c Qs Qc As", SIX_PAIRS},
        {"As 2c 3d 4s 5c 6d 7h 8s 8c 9d 10h Js Qc", THREE_STRAIGHTS},
        {"8s 2c 3d 4s 5c 6d 7h As 8c 9d 10h Js Qc", NO_SPECIAL},
        {"2d 5d 9d 3s 5s 7s 9s Js 2h 4h 8h Qh Kh", THREE_FLUSHES},
    };
    for (auto& [cards, special] : cases) EXPECT_EQ(checkMauBinh(hand(cards)), special) << cards;
}

TEST(MauBinhRules, ExtractorsTakeTheHighestCombinationAndLowCardsBesideIt) {
    // This hand has three fives, three nines, two sevens and six spades, but no straight and no
    // four of a kind. Most extractors are tried on it, so their choices can be compared: the flush
    // leaves out the two, the lowest of the six spades.
    const char* const groups = "2s 4s 5s 5c 5d 7h 7s 9s 9c 9d Js Qd Kh";
    struct {
        // An extractor gets the cards by reference and removes what it takes. When it finds
        // nothing it returns an empty list, written as "" below.
        CardValues (*extract)(CardValues&);
        const char *cards, *taken;
    } const cases[] = {
        {getDoi, groups, "9d 9c 2s 4s 5s"},
        {getThu, groups, "9d 9c 7s 7h 2s"},
        {getSamCo, groups, "9d 9c 9s 2s 4s"},
        {getCuLu, groups, "9d 9c 9s 7s 7h"},
        {getThung, groups, "4s 5s 7s 9s Js"},
        {getSanh, groups, ""},
        {getTuQuy, groups, ""},
        {getSanh, "2s 2c 3d 4h 4s 5c 7d 8s 8h 10c Js Kd Ah", "Ah 2s 3d 4h 5c"},
        {getSanh, "2s 3d 4h 5c 6d 7s 8s 8h 10c Js Kd Kh Ah", "4h 5c 6d 7s 8h"},
        {getTuQuy, "2s 2c 2d 2h 4s 5c 7d 8s 8h 10c Js Kd Ah", "2h 2d 2c 2s Ah"},
        {getTuQuy, "2s 4s 5c 7s 7c 7d 7h 8s 8h 10c Js Kd Ah", "7h 7d 7c 7s 2s"},
        {getMauThau, "3s 3c 3d 4s 6s 8s 9s Js", "3s 3d 4s"},
        {getMauThau, "3s 3c 4d 4s 6s 8s 9s Js", "3s 4d 6s"},
        // Sorting by exchange turns the two queens round.
        {getDoi, "Qs Qc 2s 3s 4s 5d 7d 8d 9h 10h Jc Kc Ac", "Qs Qc 2s 3s 4s"},
    };
    for (auto& one : cases) {
        CardValues rest = hand(one.cards);
        const CardValues taken = one.extract(rest);
        EXPECT_EQ(facesOf(taken), one.taken) << one.cards;
        // What was taken and what is left must together be the hand again, which shows that no
        // card is lost, doubled or left behind in both lists. The order of the rest is free.
        rest.insert(rest.end(), taken.begin(), taken.end());
        EXPECT_TRUE(std::ranges::is_permutation(rest, hand(one.cards))) << one.cards;
    }
}

TEST(MauBinhRules, AutoArrangeKeepsTheCardsAndNeverFouls) {
    std::mt19937 chance(1);
    std::vector<int> extractors = {0, 1, 2, 3, 4, 5, 6};
    int arrangedHands = 0;
    for (int i = 0; i < 1000; ++i) {
        const CardValues dealt = practice::binh::valuesOf(randomHand(chance));
        // The order of the extractors changes too, so the promise is tested for many orders and
        // not just for the usual one.
        std::ranges::shuffle(extractors, chance);
        const auto arranged = autoArrange(dealt, extractors);
        // An order of extractors may find no arrangement for a hand. That is allowed but counted,
        // since a function that always gave up would otherwise pass.
        if (!arranged) continue;
        ++arrangedHands;
        ASSERT_TRUE(std::ranges::is_permutation(*arranged, dealt)) << facesOf(dealt);
        ASSERT_FALSE(isFoul(*arranged)) << facesOf(*arranged);
    }
    EXPECT_GT(arrangedHands, 990);
    // Thirteen default cards are no real hand, and the answer must be empty.
    EXPECT_FALSE(autoArrange(CardValues(handSize), extractors));
}

TEST(MauBinhRules, ASelectionLandsInsideOneRowAndTheOthersMakeRoom) {
    // The arguments are the selected slots, the one under the finger and the slot it is dropped
    // on. The rows are slots 0 to 2, 3 to 7 and 8 to 12. Slots 1 and 4 dropped on 12 would reach
    // 13, so they move back to 11 and 12; in the next case 1, 2, 3 moves up to 3, 4, 5 to stay in
    // the middle row. Four cards don't fit in front, so nothing is offered.
    EXPECT_EQ(getListPickCard({1, 4}, 1, 12), (Slots{11, 12}));
    EXPECT_EQ(getListPickCard({1, 4, 9}, 9, 3), (Slots{3, 4, 5}));
    EXPECT_EQ(getListPickCard({1, 4, 9}, 4, 6), (Slots{5, 6, 7}));
    EXPECT_EQ(getListPickCard({3, 4, 5, 6}, 4, 1), Slots());
    // Each place of the result names the slot its card comes from. Slots 3, 4 and 5 receive 9, 4
    // and 1, while the cards pushed out of 3 and 5 go to the freed slots 9 and 1.
    EXPECT_EQ(slotsAfterDrop({9, 4, 1}, {3, 4, 5}), (Slots{0, 5, 2, 9, 4, 1, 6, 7, 8, 3, 10, 11, 12}));
}

TEST(MauBinhScores, BotsNeverFoulAndARoundSumsToZero) {
    std::mt19937 chance(2);
    for (int round = 0; round < 40; ++round) {
        std::vector<practice::binh::Hand> hands;
        // Two, three or four players take turns by round, and special hands are declared in every
        // second round. Only the first two are arranged below; the others stay as dealt and may
        // foul, which must not upset the sum.
        for (int i = 0; i < 2 + round % 3; ++i) hands.push_back({randomHand(chance), round % 2 == 0});
        const std::vector<int> dealt = hands[0].cards;
        hands[0].cards = practice::binh::bestArrangement(dealt);
        ASSERT_TRUE(std::ranges::is_permutation(hands[0].cards, dealt));
        hands[1].cards = practice::binh::bestArrangement(hands[1].cards);
        const auto results = practice::binh::score(hands);
        ASSERT_FALSE(results[0].isFouled || results[1].isFouled);
        int sum = 0;
        for (auto& result : results) sum += result.total;
        ASSERT_EQ(sum, 0);
    }
    // The cards come unsorted but hold three diamonds, five spades and five hearts, so the
    // arrangement has to find the special hand.
    const auto found = practice::binh::bestArrangement(codesOf("2d 3s 2h 5d 5s 4h 9d 7s 8h 9s Qh Js Kh"));
    EXPECT_EQ(checkMauBinh(practice::binh::valuesOf(found)), THREE_FLUSHES);
}

TEST(MauBinhScores, RowsBonusesScoopsSweepsAndSpecialHands) {
    const std::string mixedHand =
        "As Ac 2d 3s 3c 4d 4h 8s 6c 6d 7s 7d Kd";  // wins only the front from fairHand
    // Points follow from each pair of players: one per row, the bonuses, and 3 more for winning
    // all three rows. Fair against mixed is 2 - 1 = 1, and fair against weak is 3 + 3 = 6. With
    // three players, fair wins 6 from each and 3 more from each for beating everybody, which makes
    // 18. The dragon takes 26 from each, while strong still wins 13 from the fouled hand: 13 - 26
    // = -13.
    const std::pair<std::vector<std::string>, std::vector<int>> cases[] = {
        {{fairHand, mixedHand}, {1, -1}},
        {{fairHand, weakHand}, {6, -6}},
        {{strongHand, fairHand}, {13, -13}},  // three rows, bonuses of 2 and 5, and the scoop
        {{weakHand, fouledHand}, {6, -6}},
        {{fouledHand, fouledHand}, {0, 0}},
        {{fairHand, weakHand, fouledHand}, {18, -3, -15}},
        {{dragonHand, strongHand, fouledHand}, {52, -13, -39}},
        {{dragonHand, dragonHand}, {0, 0}},
    };
    for (auto& [cards, expected] : cases) {
        std::vector<practice::binh::Hand> hands;
        for (auto& one : cards) hands.push_back({codesOf(one), true});
        std::vector<int> totals;
        for (auto& result : practice::binh::score(hands)) totals.push_back(result.total);
        EXPECT_EQ(totals, expected) << cards[0] << " against " << cards[1];
    }
}
