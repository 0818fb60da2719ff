// Tien Len: whoever first plays all his cards wins, and the others pay for what they still hold.
//
//   Combinations   a card, 2 to 4 of a kind, 3 or more in a row without twos, 3 or more pairs in a row
//   What beats     the same kind and length with a higher top card; of 3, 4 and 5 an equal will do.
//                  Suits rise from spades over clubs and diamonds to hearts; twos are highest
//   Chops          a two falls to 3 pairs in a row, to four of a kind and to 4 pairs in a row, two twos to
//   the
//                  last two of these, and each of the three to the next. The chopped pays at once, also for
//                  what was chopped in the same trick before
//   Passing        is for the rest of the trick
//   Paying         a stake for each card left, double for who never played, more for twos
//   Paying for all who lets the last card of the next player through with a single card, though he held a
//                  higher one that stops it, pays the others' losses
//   Winning at once, before the first card: four twos, all ranks from 3 to ace, six pairs, four triples, five
//                  pairs in a row, and in a table's first round four threes
#pragma once

#include "practice/table.h"

namespace practice {

namespace tienlen {

using Cards = std::vector<int>;  // codes 1 to 52

int rankOf(int card);      // 3 to 15, which is the two
int strengthOf(int card);  // orders all cards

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

}  // namespace tienlen

class TienLen : public TableGame {
public:
    using TableGame::TableGame;
    void deal() override;
    void act(Person& person, const engine::json::Value& request) override;
    void describe(engine::json::Object& seat, const Person& player, const Person& viewer) const override;
    void describe(engine::json::Object& table) const override;

private:
    struct Hand {
        Person* person;
        tienlen::Cards cards;
        bool hasPassed = false, hasPlayed = false;
    };
    Hand& current() { return hands[turn]; }
    Hand& next();  // who comes after him, in this trick
    void startTurn(double delay = 0);
    void playForCurrent(bool isTimeUp);
    bool play(const tienlen::Cards& cards);  // false: not allowed
    void pass();
    void chop(Hand& chopper, Hand& chopped, int worth);
    void watchLastCard(const Hand& player, const Hand& follower, const tienlen::Cards& cards);
    void finish(const Hand& winner, int specialWin);

    std::vector<Hand> hands;
    size_t turn = 0, lastPlayer = 0;
    int turnNumber = 0, trick = 0;
    bool isOver = false;  // but for the result
    tienlen::Cards onTable;
    int mustHold = 0;          // a card that the first play needs
    int choppedInTrick = 0;    // in stakes
    Person* winner = nullptr;  // of the last round
    struct {
        Person* person = nullptr;  // who pays for all, if the next player wins now
        int kept = 0;              // with a lower card than this
    } careless;
};

}  // namespace practice
