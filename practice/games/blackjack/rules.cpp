/*
 * Counts blackjack hands, settles them and picks the moves of basic strategy, in functions that
 * depend on their arguments alone. Totals start from hardTotal, on which isSoft and totalOf build.
 * bestMove looks up its answer in small tables, by the player's total or pair and the dealer's
 * card.
 */
#include "practice/games/blackjack/rules.h"

#include <algorithm>
#include <span>

namespace practice::blackjack {

namespace {

constexpr int dealerStands = 17, softBonus = 10;

int hardTotal(const Cards& hand) {
    int total = 0;
    for (const int card : hand) total += valueOf(card) == ace ? 1 : valueOf(card);
    return total;
}

// With this total, or a pair of this value, against the dealer's cards from one value to another.
struct Advice {
    // Both ends of the range are included, and an ace as the dealer's card is 11, just above the
    // tens.
    int mine, from, to;
};
constexpr Advice splits[] = {{2, 2, 7},   {3, 2, 7}, {4, 5, 6}, {6, 2, 6},    {7, 2, 7},
                             {8, 2, ace}, {9, 2, 6}, {9, 8, 9}, {ace, 2, ace}};
constexpr Advice softDoubles[] = {{13, 5, 6}, {14, 5, 6}, {15, 4, 6}, {16, 4, 6}, {17, 3, 6}, {18, 3, 6}};
constexpr Advice hardDoubles[] = {{9, 3, 6}, {10, 2, 9}, {11, 2, 10}};
constexpr Advice softStands[] = {{18, 2, 8}};
constexpr Advice hardStands[] = {{12, 4, 6}, {13, 2, 6}, {14, 2, 6}, {15, 2, 6}, {16, 2, 6}};
constexpr int softAlwaysStands = 19, hardAlwaysStands = 17;

}  // namespace

int valueOf(int card) {
    // Codes run in suits of 13 from the two to the ace: 1 gives 2, 10 gives 11 and so a jack worth
    // 10, 13 gives 14, the ace.
    const int number = (card - 1) % 13 + 2;
    return number == 14 ? ace : std::min(number, 10);
}

bool isSoft(const Cards& hand) {
    // One ace at most can count 11, since two would make 22, so a single bonus of 10 is enough.
    return std::ranges::count(hand, ace, valueOf) > 0 && hardTotal(hand) + softBonus <= best;
}

int totalOf(const Cards& hand) {
    return hardTotal(hand) + (isSoft(hand) ? softBonus : 0);
}

std::string scoreOf(const Cards& hand) {
    return (isSoft(hand) ? std::to_string(hardTotal(hand)) + "/" : "") + std::to_string(totalOf(hand));
}

bool isBlackJack(const Cards& hand) {
    return hand.size() == 2 && totalOf(hand) == best;
}

bool isPair(const Cards& hand) {
    return hand.size() == 2 && valueOf(hand[0]) == valueOf(hand[1]);
}

bool dealerDraws(const Cards& hand) {
    return totalOf(hand) < dealerStands;
}

int64_t resultOf(const Cards& hand, const Cards& dealer, int64_t bet) {
    const int mine = totalOf(hand), his = totalOf(dealer);
    // The player's bust is looked at first, so he loses even if the dealer goes over 21 too.
    if (mine > best) return -bet;
    if (his > best || mine > his) return bet;
    return mine == his ? 0 : -bet;
}

int64_t blackJackWin(int64_t bet) {
    // Whole chips, rounded down: a bet of 5 wins 7.
    return bet * 3 / 2;
}

Move bestMove(const Cards& hand, int dealersCard, bool canDouble, bool canSplit) {
    const auto advises = [shown = valueOf(dealersCard)](std::span<const Advice> list, int mine) {
        return std::ranges::any_of(list, [&](const Advice& line) {
            return line.mine == mine && shown >= line.from && shown <= line.to;
        });
    };
    const int total = totalOf(hand);
    // The pair goes first, because a split hand would otherwise be judged by its total: two eights
    // against a ten split instead of being played as 16.
    if (canSplit && advises(splits, valueOf(hand[0]))) return Move::split;
    if (isSoft(hand)) {
        if (canDouble && advises(softDoubles, total)) return Move::doubleDown;
        // Soft 18 stands against 2 to 8 and hits against 9, 10 or an ace.
        return total >= softAlwaysStands || advises(softStands, total) ? Move::stand : Move::hit;
    }
    if (canDouble && advises(hardDoubles, total)) return Move::doubleDown;
    return total >= hardAlwaysStands || advises(hardStands, total) ? Move::stand : Move::hit;
}

}  // namespace practice::blackjack
