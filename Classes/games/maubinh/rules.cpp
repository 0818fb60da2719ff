/*
 * Ranks rows and whole hands and compares rows with each other. A row's kind comes from
 * LogicManager; compareRank sets two ranks side by side and, if they are equal, passes the sorted
 * numbers to the tie-break for that rank. The checks on the order of the rows are built on
 * compareRank, and no state is kept between calls.
 */
#include "games/maubinh/rules.h"

#include <algorithm>

namespace maubinh {

namespace {

template <class Value>
int threeWay(const Value& a, const Value& b) {
    // Vectors compare element by element, so the first number that differs decides.
    return a == b ? 0 : a > b ? 1 : -1;
}

// The lowest number that occurs so often.
int repeatedNumber(const ValueList& values, size_t times) {
    // The values must be ascending, so that equal numbers are neighbours and comparing the two
    // ends of a window is enough. In 3, 5, 5, 9, 12 with times 2 it stops at index 1 and gives 5.
    for (size_t i = 0; i + times <= values.size(); ++i) {
        if (values[i] == values[i + times - 1]) return values[i];
    }
    return 0;
}

// The higher pair, the lower pair, the odd card.
ValueList pairsFirst(const ValueList& values) {
    ValueList ordered(values.rbegin(), values.rend());
    // Stable, so both groups stay descending: 4, 4, 9, 9, 12 is reversed to 12, 9, 9, 4, 4 and
    // becomes 9, 9, 4, 4, 12.
    std::ranges::stable_partition(ordered, [&](int value) { return std::ranges::count(values, value) > 1; });
    return ordered;
}

}  // namespace

MauBinhRank getMauBinhRank(const CardValues& row) {
    // Ranks lie one above LogicManager's types to leave 0 for NO_SPECIAL; this sum relies on
    // NOTHING being 0.
    return MauBinhRank(HIGH_CARD + int(LogicManager::getTypeCard(row, rowSize(BACK))));
}

MauBinhRank checkMauBinh(const CardValues& hand) {
    // Tested from the highest kind down, so a hand that fits several gets the best one.
    if (LogicManager::checkBinhGrandDragon(hand)) return GRAND_DRAGON;
    if (LogicManager::checkBinhDragon(hand)) return DRAGON;
    if (LogicManager::checkBinhSameColor(hand)) return SAME_COLOR;
    if (LogicManager::checkBinhSixPairs(hand)) return SIX_PAIRS;
    const CardValues front = cardsOfRow(hand, FRONT), middle = cardsOfRow(hand, MIDDLE),
                     back = cardsOfRow(hand, BACK);
    if (LogicManager::checkBinhThreeStraights(front, middle, back)) return THREE_STRAIGHTS;
    return LogicManager::checkBinhThreeFlushes(front, middle, back) ? THREE_FLUSHES : NO_SPECIAL;
}

std::vector<bool> combinationOf(const CardValues& row) {
    const MauBinhRank rank = getMauBinhRank(row);
    const bool takesAll = rank == STRAIGHT || rank == FLUSH || rank == STRAIGHT_FLUSH;
    const auto highest = std::ranges::max_element(row, {}, &CardValue::number);
    std::vector<bool> isPart;
    for (auto& card : row) {
        const bool isRepeated = std::ranges::count(row, card.number, &CardValue::number) > 1;
        // Comparing addresses marks a single card as the high card, even if numbers were equal. In
        // a pair, 5, 5, 9 gives true, true, false.
        isPart.push_back(rank == HIGH_CARD ? &card == &*highest : takesAll || isRepeated);
    }
    return isPart;
}

// --- Comparing

ValueList getListCardValue(const CardValues& row) {
    ValueList values;
    // The two fillers differ, so they can't pass for a pair.
    if (std::ssize(row) == rowSize(FRONT)) values = {-2, -1};
    for (auto& card : row) values.push_back(card.number);
    LogicManager::sortVector(values);
    return values;
}

int compareRank(const CardValues& a, const CardValues& b) {
    static constexpr int (*tieBreaks[])(const ValueList&, const ValueList&) = {
        compareMauThau, compareDoi,  compareThu,   compareSamCo, compareSanh,
        compareThung,   compareCuLu, compareTuQuy, compareTPS};
    const MauBinhRank rank = getMauBinhRank(a), other = getMauBinhRank(b);
    if (rank != other) return threeWay(rank, other);
    // The rank is the index, so the table above must keep the order of the enum.
    return tieBreaks[rank - HIGH_CARD](getListCardValue(a), getListCardValue(b));
}

int compareMauBinh(int a, int b) {
    return threeWay(a, b);
}

int compareMauThau(const ValueList& a, const ValueList& b) {
    return threeWay(ValueList(a.rbegin(), a.rend()), ValueList(b.rbegin(), b.rend()));
}

int compareDoi(const ValueList& a, const ValueList& b) {
    // Fours are compared here too: their fifth card occurs once and isn't found.
    return repeatedNumber(a, 2) > repeatedNumber(b, 2) ? 1 : -1;
}

int compareThu(const ValueList& a, const ValueList& b) {
    return threeWay(pairsFirst(a), pairsFirst(b));
}

int compareSamCo(const ValueList& a, const ValueList& b) {
    return repeatedNumber(a, 3) > repeatedNumber(b, 3) ? 1 : -1;
}

int compareSanh(const ValueList& a, const ValueList& b) {
    // The lowest number is in front. 2 to 6 against 3 to 7 compares false with true and gives -1.
    const int byTwo = threeWay(a.front() != 2, b.front() != 2);
    return byTwo ? byTwo : compareMauThau(a, b);
}

// --- The order of the rows

bool isFoul(const CardValues& hand, Row row) {
    // The back row is ruled out first, as there is no row behind it to compare with.
    return row != BACK && compareRank(cardsOfRow(hand, row), cardsOfRow(hand, Row(row + 1))) > 0;
}

bool isFoul(const CardValues& hand) {
    return isFoul(hand, FRONT) || isFoul(hand, MIDDLE);
}

bool isValidOrder(const CardValues& hand) {
    const CardValues middle = cardsOfRow(hand, MIDDLE);
    return compareRank(middle, cardsOfRow(hand, FRONT)) >= 0 &&
           compareRank(cardsOfRow(hand, BACK), middle) >= 0;
}

int bonusIndex(Row row, MauBinhRank rank) {
    static constexpr struct {
        Row row;
        MauBinhRank rank;
        int index;
    } bonuses[] = {{FRONT, THREE_OF_A_KIND, 0}, {MIDDLE, FULL_HOUSE, 2},   {MIDDLE, FOUR_OF_A_KIND, 3},
                   {MIDDLE, STRAIGHT_FLUSH, 5}, {BACK, FOUR_OF_A_KIND, 8}, {BACK, STRAIGHT_FLUSH, 10}};
    for (auto& bonus : bonuses) {
        if (bonus.row == row && bonus.rank == rank) return bonus.index;
    }
    return -1;
}

}  // namespace maubinh
