/*
 * Scores hands of Shan and sets a player's hand against the banker's. valueOf turns the codes into
 * sorted numbers and finds the kind, rank and rate of the hand; outcome compares kind and rank and
 * then takes the winner's rate. No state is kept between calls.
 */
#include "practice/games/shan/rules.h"

#include <algorithm>
#include <tuple>

namespace practice::shan {

namespace {

constexpr int ace = 1, jack = 11, queen = 12, king = 13, highAce = 14;

int numberOf(int code) {
    // One is taken off before the division, so 13 stays a king and 14 is the next suit's ace.
    return (code - 1) % 13 + 1;
}

bool isOneSuit(const Cards& cards) {
    return std::ranges::all_of(cards, [&](int code) { return (code - 1) / 13 == (cards[0] - 1) / 13; });
}

int pointsOf(const Cards& cards) {
    int sum = 0;
    for (const int code : cards) sum += std::min(numberOf(code), 10);
    return sum % 10;
}

// 0 if they are no row. The ace stands before the two or after the king.
int topOfRow(const Cards& sortedNumbers) {
    if (sortedNumbers == Cards{ace, queen, king}) return highAce;
    const int low = sortedNumbers[0];
    return sortedNumbers == Cards{low, low + 1, low + 2} ? low + 2 : 0;
}

}  // namespace

int Value::scoreCode() const {
    switch (kind) {
        case Kind::straightFlush:
            return 2000 + rank;
        case Kind::faceCards:
            return 3000;
        case Kind::threeOfAKind:
            return 4000 + rank;
        default:
            return rank;
    }
}

Value valueOf(const Cards& cards) {
    Cards numbers;
    for (const int code : cards) numbers.push_back(numberOf(code));
    std::ranges::sort(numbers);
    const bool isOneNumber = numbers.front() == numbers.back(), isSuited = isOneSuit(cards);
    const int points = pointsOf(cards);
    if (cards.size() == 2) {
        return {points >= 8 ? Kind::shan : Kind::points, points, isOneNumber || isSuited ? 2 : 1};
    }
    if (isOneNumber) return {Kind::threeOfAKind, numbers[0] == ace ? highAce : numbers[0], highestRate};
    const int top = isSuited ? topOfRow(numbers) : 0;
    // Tested before the straight flush: jack, queen and king of one suit stay face cards but pay
    // 5. Queen, king and ace go on to the next line, as the ace is 1 here.
    if (numbers[0] >= jack) return {Kind::faceCards, 0, top ? highestRate : 3};
    if (top) return {Kind::straightFlush, top, highestRate};
    return {Kind::points, points, isSuited ? 3 : 1};
}

int outcome(const Cards& player, const Cards& banker) {
    const Value own = valueOf(player), bank = valueOf(banker);
    // Kind goes first, so the order of the enum decides who wins. Rates don't: two hands of 7
    // points tie even if one is suited.
    const auto order = std::tie(own.kind, own.rank) <=> std::tie(bank.kind, bank.rank);
    return order > 0 ? own.rate : order < 0 ? -bank.rate : 0;
}

// Five points of one suit are worth the try for three times the bet.
bool shouldDraw(const Cards& two) {
    return pointsOf(two) <= (isOneSuit(two) ? 5 : 4);
}

}  // namespace practice::shan
