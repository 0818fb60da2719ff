// What rows and hands are worth. The server decides; the table uses these to guide the player and to name
// what it shows. A hand is thirteen cards in slot order: 0 to 2 the front row, 3 to 7 the middle, 8 to 12 the
// back.
#pragma once

#include <array>
#include <vector>

#include "table/rules/LogicManager.h"

namespace maubinh {

// --- Slots

inline constexpr int handSize = 13;
enum Row { FRONT, MIDDLE, BACK };
inline constexpr std::array<Row, 3> allRows = {FRONT, MIDDLE, BACK};

constexpr int firstSlot(Row row) {
    return row == FRONT ? 0 : row == MIDDLE ? 3 : 8;
}
constexpr int rowSize(Row row) {
    return row == FRONT ? 3 : 5;
}
constexpr int getChi(int slot) {  // its row, counted from 1
    return slot < firstSlot(MIDDLE) ? 1 : slot < firstSlot(BACK) ? 2 : 3;
}
constexpr Row rowOf(int slot) {
    return Row(getChi(slot) - 1);
}
constexpr int columnOf(int slot) {
    return slot - firstSlot(rowOf(slot));
}

// Of cards, values or codes; nothing of a hand that isn't whole.
template <class Cards>
Cards cardsOfRow(const Cards& hand, Row row) {
    if (hand.size() != handSize) return {};
    return {hand.begin() + firstSlot(row), hand.begin() + firstSlot(row) + rowSize(row)};
}

// --- Ranks

enum MauBinhRank {
    NO_SPECIAL,
    // Of a row: the common kinds of hand, counted from 1
    HIGH_CARD = 1 + LogicManager::NOTHING,
    PAIR = 1 + LogicManager::PAIR,
    TWO_PAIRS = 1 + LogicManager::TWO_PAIRS,
    THREE_OF_A_KIND = 1 + LogicManager::THREE_OF_A_KIND,
    STRAIGHT = 1 + LogicManager::STRAIGHT,
    FLUSH = 1 + LogicManager::FLUSH,
    FULL_HOUSE = 1 + LogicManager::FULL_HOUSE,
    FOUR_OF_A_KIND = 1 + LogicManager::FOUR_OF_A_KIND,
    STRAIGHT_FLUSH = 1 + LogicManager::STRAIGHT_FLUSH,
    // Of a whole hand, as the server numbers them
    THREE_FLUSHES = 10,
    THREE_STRAIGHTS,
    SIX_PAIRS,
    SAME_COLOR,
    DRAGON,
    GRAND_DRAGON
};

MauBinhRank getMauBinhRank(const CardValues& row);
MauBinhRank checkMauBinh(const CardValues& hand);        // its special value as it is arranged, or NO_SPECIAL
std::vector<bool> combinationOf(const CardValues& row);  // for each card: whether it makes the row's rank

// --- Comparing: 1 if the first is stronger, 0 if they are equal, else -1

using ValueList = std::vector<int>;
ValueList getListCardValue(const CardValues& row);  // ascending; a front row is filled up with -2 and -1

// Pairs, triples and fours count by their number alone, and an equal number gives -1 whichever comes first.
int compareRank(const CardValues& a, const CardValues& b);
int compareMauBinh(int a, int b);

int compareMauThau(const ValueList& a, const ValueList& b);
int compareDoi(const ValueList& a, const ValueList& b);
int compareThu(const ValueList& a, const ValueList& b);
int compareSamCo(const ValueList& a, const ValueList& b);
int compareSanh(const ValueList& a, const ValueList& b);  // one with a 2 loses to every one without
inline constexpr auto &compareThung = compareMauThau, &compareTPS = compareMauThau;
inline constexpr auto &compareCuLu = compareSamCo, &compareTuQuy = compareDoi;

// --- The order of the rows. Two rows with a pair of the same number are neither a foul nor in valid order.

bool isFoul(const CardValues& hand, Row row);  // it is stronger than the row behind it
bool isFoul(const CardValues& hand);
bool isValidOrder(const CardValues& hand);

// Where the server's "bonusScore" has the bonus for this rank in this row; -1 if there is none.
int bonusIndex(Row row, MauBinhRank rank);

}  // namespace maubinh
