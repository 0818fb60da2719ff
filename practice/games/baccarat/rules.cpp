/*
 * Deals a hand by the fixed drawing rules and works out what it means for each gate. dealHand
 * takes cards from a callback, so it needs to know nothing of the shoe; the methods of Hand then
 * derive winner, pairs and payments from the cards alone.
 */
#include "practice/games/baccarat/rules.h"

#include <array>

namespace practice::tableau {

using namespace baccarat;

namespace {

constexpr int natural = 8, mostToDraw = 5;

// In hundredths of the bet, as the gates print them.
constexpr std::array<int, gateCount> odds = {1100, 800, 1100, 100, 95};

// Codes of one rank lie a multiple of 13 apart, such as 1 and 14. Only the first two cards count,
// so a third can't make a pair.
bool isPair(const std::vector<int>& cards) {
    return (cards[0] - cards[1]) % 13 == 0;
}

// After the player has drawn a card worth `third`.
bool bankerDraws(int points, int third) {
    if (points <= 2) return true;
    if (points == 3) return third != 8;
    // The lower bound rises with the points: at 4 the banker draws against a third card of 2 to 7,
    // at 5 against 4 to 7, at 6 against 6 or 7.
    return points <= 6 && third >= 2 * (points - 3) && third <= 7;
}

}  // namespace

Hand dealHand(const std::function<int()>& nextCard) {
    Hand hand;
    for (size_t i = 0; i < firstCards; ++i) {
        hand.playerCards.push_back(nextCard());
        hand.bankerCards.push_back(nextCard());
    }
    const int playerPoints = pointsOf(hand.playerCards), bankerPoints = pointsOf(hand.bankerCards);
    // A natural on either side ends the hand before anyone draws.
    if (playerPoints >= natural || bankerPoints >= natural) return hand;
    const bool playerDraws = playerPoints <= mostToDraw;
    if (playerDraws) hand.playerCards.push_back(nextCard());
    if (playerDraws ? bankerDraws(bankerPoints, pointsOf(hand.playerCards.back()))
                    : bankerPoints <= mostToDraw)
        hand.bankerCards.push_back(nextCard());
    return hand;
}

Winner Hand::winner() const {
    const int lead = pointsOf(playerCards) - pointsOf(bankerCards);
    return lead == 0 ? tied : lead > 0 ? playerWins : bankerWins;
}

bool Hand::wins(Gate gate) const {
    if (gate == playerPair || gate == bankerPair)
        return isPair(gate == playerPair ? playerCards : bankerCards);
    return winner() == (gate == tie ? tied : gate == player ? playerWins : bankerWins);
}

int Hand::resultCode() const {
    return winner() + (wins(bankerPair) ? bankerPairMark : 0) + (wins(playerPair) ? playerPairMark : 0);
}

int64_t Hand::changeOf(Gate gate, int64_t chips) const {
    // Division drops the fraction: 10 on Banker win 9, and 1 wins 0.
    if (wins(gate)) return chips * odds[gate] / 100;
    // On a tie, bets on the two sides come back; a losing pair is still lost.
    return winner() == tied && (gate == player || gate == banker) ? 0 : -chips;
}

}  // namespace practice::tableau
