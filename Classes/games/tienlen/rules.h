// The rules that the player's side needs: what a list of cards is, how a hand is sorted, and what to propose
// when a card is touched. Whether a play counts is up to the server.
//
// Numbers are 2 to 14. Suits rise from spades over clubs and diamonds to hearts.
#pragma once

#include <algorithm>
#include <tuple>

#include "table/rules/LogicManager.h"

namespace tienlen {

enum Type {
    NOTHING,
    SINGLE,
    PAIR,
    TRIPLE,
    FOUR_OF_A_KIND,
    STRAIGHT,
    STRAIGHT_FLUSH,
    TWO_PAIRS,  // in a row, as the next two
    THREE_PAIRS,
    FOUR_PAIRS
};
Type getTypeCard(const CardValues& cards);

// Whether a play beats a two, or what beats twos, by force.
bool isChop(const CardValues& beaten, const CardValues& played);

// How the hand is sorted: 0 from the lowest number, 1 from the highest, else by suit. Twos count as 2. Takes
// values or cards; equal ones keep their order.
template <class Cards>
void sortVector(Cards& cards, int mode) {
    using LogicManager::valueOf;
    const auto rank = [](const CardValue& card) { return std::tie(card.number, card.suit); };
    std::stable_sort(cards.begin(), cards.end(), [&](const auto& a, const auto& b) {
        if (mode == 0) return rank(valueOf(a)) < rank(valueOf(b));
        if (mode == 1) return rank(valueOf(b)) < rank(valueOf(a));
        return valueOf(a).suit < valueOf(b).suit;
    });
}

// The cards to raise when one of the hand is touched: with it they beat the table, or it comes alone.
CardValues onTurnRecommend(const CardValue& touched, const CardValues& hand, const CardValues& table);

// Its three searches. Each looks for a play with the touched card, and gives nothing back if there is none.
CardValues handleSelectCardDonDoiXamTuQuy(const CardValues& table, const CardValue& touched,
                                          const CardValues& hand);
CardValues handleSelectCardSanh(const CardValues& table, const CardValue& touched, const CardValues& hand);
CardValues handleSelectCardNDoiThong(const CardValue& touched, const CardValues& hand, size_t leastRun);

}  // namespace tienlen
