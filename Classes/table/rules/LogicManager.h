// Rules of card combinations, on plain values. Every test works on its own copy of the list. Numbers are 2 to
// 14, the ace 14. A card that is face down is part of no combination.
//
//   if (LogicManager::checkSanh(valuesOf(chosen), 5)) ...       valuesOf: see Card.h
#pragma once

#include <cstddef>
#include <utility>

#include "table/rules/cards.h"

namespace LogicManager {

constexpr int jack = 11, king = 13, ace = 14;

// What a hand is worth.
enum Type {
    NOTHING,
    PAIR,
    TWO_PAIRS,
    THREE_OF_A_KIND,
    STRAIGHT,
    FLUSH,
    FULL_HOUSE,
    FOUR_OF_A_KIND,
    STRAIGHT_FLUSH,
    THREE_COURT_CARDS,
    ROYAL_FLUSH
};

// --- Sorting. Cards of the same value stay in the order that these exchanges leave, and tables count on it.
template <class Items, class Less>
void exchangeSort(Items& items, Less isLess) {
    for (size_t i = 0; i < items.size(); ++i) {
        for (size_t j = i + 1; j < items.size(); ++j) {
            if (isLess(items[j], items[i])) std::swap(items[i], items[j]);
        }
    }
}

// By number, or else by suit and by number inside each suit. Sorts the caller's list: of values, or of cards.
inline const CardValue& valueOf(const CardValue& card) {
    return card;
}
template <class Pointer>
const CardValue& valueOf(const Pointer& card) {
    return *card;
}
template <class Cards>
void sortVector(Cards& cards, bool byNumber) {
    const auto number = [](auto& card) { return valueOf(card).number; };
    const auto suit = [](auto& card) { return valueOf(card).suit; };
    if (byNumber) return exchangeSort(cards, [&](auto& a, auto& b) { return number(a) < number(b); });
    exchangeSort(cards, [&](auto& a, auto& b) { return suit(a) < suit(b); });
    exchangeSort(cards, [&](auto& a, auto& b) { return suit(a) == suit(b) && number(a) < number(b); });
}
void sortVector(std::vector<int>& numbers);

bool checkCardInVectorCard(int code, const CardValues& cards);
bool checkCardInVectorCard(int code, const std::vector<int>& codes);

// --- Anywhere in a list
bool checkDoi(CardValues cards);                         // a pair
bool checkThu(CardValues cards);                         // two pairs; four of a kind counts
bool checkXam(CardValues cards);                         // three of a kind
bool checkTuQuy(CardValues cards);                       // four of a kind
bool checkSanh(const CardValues& cards, int n);          // n in a row; the ace is 1 or 14
bool checkThung(const CardValues& cards, int n);         // n of a suit
bool checkThungPhaSanh(const CardValues& cards, int n);  // both, not always with the same cards
bool checkCulu(CardValues cards);                        // a full house
bool checkDauNguoi(const CardValues& cards);             // court cards only

// --- The whole list, and nothing else: Tien Len
bool checkDoiTL(const CardValues& cards);
bool checkXamTL(const CardValues& cards);
bool checkTuQuyTL(const CardValues& cards);
bool checkHaiDoiThong(CardValues cards);  // two, three, four pairs in a row
bool checkBaDoiThong(CardValues cards);
bool checkBonDoiThong(CardValues cards);

// --- Thirteen cards: Mau Binh
bool checkBinhDragon(CardValues cards);
bool checkBinhGrandDragon(const CardValues& cards);
bool checkBinhSameColor(const CardValues& cards);
bool checkBinhSixPairs(CardValues cards);
bool checkBinhThreeStraights(const CardValues& front, const CardValues& middle, const CardValues& back);
bool checkBinhThreeFlushes(const CardValues& front, const CardValues& middle, const CardValues& back);
bool checkBinhThreeStraightFlush(const CardValues& front, const CardValues& middle, const CardValues& back);
bool checkBinhFivePairsOneTriple(CardValues cards);
bool checkBinhFourTriples(CardValues cards);
bool checkBinh3TuQuy(CardValues cards);
bool checkBinhTwelveRoyals(const CardValues& cards);
bool checkBinhAllSmall(const CardValues& cards);
bool checkBinhAllBig(const CardValues& cards);

// --- What a hand is
Type getTypeCardZelmo4q(const CardValues& cards, int n);
Type getTypeCard(const CardValues& cards, int n);
Type getTypeCardPoker(const CardValues& cards, int n);
Type getTypeCardLieng(const CardValues& cards);
Type getTypeCard_TeenPatti(const CardValues& cards);

bool checkThungPhaSanhPoker(const CardValues& cards, int n);  // in one suit
bool checkThungPhaSanhRongPoker(const CardValues& cards, int n);
bool checkThungPhaSanhBig(CardValues cards, int n);
bool checkThungPhaSanhSmall(CardValues cards, int n);
bool checkTuQuyAt(const CardValues& cards);
bool checkXamAt(const CardValues& cards);
bool checkKing(const CardValues& cards);
bool isPair(const CardValues& cards);
bool isThreeOfAKind(const CardValues& cards);
bool isFourOfAKind(const CardValues& cards);
bool isStraight(const CardValues& cards);
bool checkDay(const CardValues& cards);

// --- Ta La: sets of a number and runs of a suit
bool ComparisionTalaForS(const CardValue& a, const CardValue& b);    // by suit
bool ComparisionTalaForN(const CardValue& a, const CardValue& b);    // by number, the ace lowest
bool ComparisionTalaForN_2(const CardValue& a, const CardValue& b);  // by number, the ace highest
bool checkTuQuyTala(CardValues cards);
CardValues getArrCardTuQuy(const CardValues& cards, const CardValue& card);
CardValues getArrCardLieng(const CardValues& cards, const CardValue& card);
bool isHavePhom(const CardValues& cards);
std::vector<std::vector<int>> getArrayInArrayP(const CardValues& cards);
// The cards of a hand that could be laid down with the one on offer.
CardValues cardsThatMeld(const CardValues& hand, const CardValue& offered, CardValues taken);

// --- Rummy: groups of three or four, with jokers
enum RummyGroup { NO_GROUP, PURE, SET, IMPURE };
bool checkDoubleEat(const CardValues& cards);
bool checkJoker(const CardValues& cards);
bool checkPure_Xam(const CardValues& cards);
bool checkPure_TPS(const CardValues& cards);
bool checkImpure(const CardValues& cards);
bool checkSet(const CardValues& cards);
RummyGroup getTypeCardRummy(const CardValues& group);
int getScore(const CardValues& cards);
int checkListGetScore(std::vector<CardValues> groups, bool& complete, int needed);
void sortImpure(CardValues& group, bool aceLow);

// --- Shan points
bool checkBulay(const CardValues& cards);
bool checkBoogyi(const CardValues& first, const CardValues& second);
bool checkBaiTinhDiem(const CardValues& first, const CardValues& second);

}  // namespace LogicManager
