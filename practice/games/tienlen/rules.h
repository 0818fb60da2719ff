// The rules of Tien Len, and how a sensible player plays it. Whoever first plays all his cards wins, and the
// others pay for what they still hold.
//
//   Combinations   a card, 2 to 4 of a kind, 3 or more in a row without twos, 3 or more pairs in a row
//   What beats     the same kind and length with a higher top card; of 3, 4 and 5 an equal will do. Suits
//                  rise from spades over clubs and diamonds to hearts; twos are highest
//   Chops          a two falls to 3 pairs in a row, to four of a kind and to 4 pairs in a row, two twos to
//                  the last two of these, and each of the three to the next. The chopped pays at once, also
//                  for what was chopped in the same trick before
//   Passing        is for the rest of the trick
//   Paying         a stake for each card left, double for who never played, more for twos
//   Paying for all who lets the last card of the next player through with a single card, though he held a
//                  higher one that stops it, pays the others' losses
//   Winning        at once, before the first card: four twos, all ranks from 3 to ace, six pairs, four
//                  triples, five pairs in a row, and in a table's first round four threes
#pragma once

#include <cstddef>
#include <vector>

namespace practice::tienlen {

using Cards = std::vector<int>;  // codes 1 to 52
inline constexpr int threeOfSpades = 2;

int rankOf(int card);      // 3 to 15, which is the two
int strengthOf(int card);  // orders all cards
void sort(Cards& cards);   // by strength
Cards without(Cards cards, const Cards& played);

enum class Kind { none, single, pair, triple, four, row, pairs };
struct Combination {
    Kind kind = Kind::none;
    size_t length = 0;
    int top = 0;  // its highest card
};
Combination combine(Cards cards);
bool beats(const Cards& cards, const Cards& table);
bool isBomb(const Cards& cards);                      // what chops
int worthOf(const Cards& cards);                      // when chopped, in stakes
int winAtOnce(const Cards& hand, bool isFirstRound);  // 0, or 1 to 6 in the order above
int lossOf(const Cards& hand, bool hasPlayed);        // in stakes

// What a sensible player does: nothing means pass. `isClose`: the next one holds a single card.
Cards choose(const Cards& hand, const Cards& table, bool isClose, int mustHold = 0);

}  // namespace practice::tienlen
