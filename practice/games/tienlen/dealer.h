// A round of Tien Len as the practice tables deal it: turns, chops, and what each player pays.
#pragma once

#include "practice/games/tienlen/rules.h"
#include "practice/table.h"

namespace practice {

class TienLen : public TableGame {
public:
    using TableGame::TableGame;
    void deal() override;
    void act(Person& person, const engine::json::Value& request) override;
    void describeSeat(engine::json::Object& record, const Seat& seat, const Person& viewer) const override;
    void describeTable(engine::json::Object& facts, const Person& viewer) const override;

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
    int64_t pay(Person& from, Person& to, int64_t stakes);  // as far as he can; gives back how many chips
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
