// Shan as the practice tables score it. Cards are codes 1 to 52, each suit from the ace to the king.
#pragma once

#include <vector>

namespace practice::shan {

using Cards = std::vector<int>;

inline constexpr int highestRate = 5;

enum class Kind { points, straightFlush, faceCards, threeOfAKind, shan };  // from low to high

struct Value {
    Kind kind = Kind::points;
    int rank = 0;  // decides between hands of a kind: the points, or the highest card
    int rate = 1;  // what it wins, in bets
    int scoreCode() const;
};

Value valueOf(const Cards& cards);  // of two or three
// What a player wins from the banker, in bets. The winner's hand sets the rate.
int outcome(const Cards& player, const Cards& banker);
bool shouldDraw(const Cards& two);

}  // namespace practice::shan
