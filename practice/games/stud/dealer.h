// A hand of five-card stud as the practice tables deal it. The lowest open card puts in half a stake and acts
// first; in later streets the best open cards do. There is no limit, and a raise is at least one stake.
//
// A player's stack lies on his `Seat`. It moves only when the hand is settled, so his bets still count in it.
#pragma once

#include "practice/games/stud/rules.h"
#include "practice/table.h"

namespace practice {

class Stud : public TableGame {
public:
    using TableGame::TableGame;
    void deal() override;
    bool answer(Person& person, const engine::json::Value& request) override;
    void act(Person& person, const engine::json::Value& request) override;

    // --- Stacks, snapshots (seats.cpp)
    void seated(Person& person) override;
    void roundPlanned(double seconds) override;
    bool canAfford(const Seat& seat) const override;
    void arrived(Person& person) override;
    void describeSeat(engine::json::Object& record, const Seat& seat, const Person& viewer) const override;
    void describeTable(engine::json::Object& facts, const Person& viewer) const override;

private:
    struct Hand {
        Person* person;
        stud::Cards cards;
        int64_t streetBet = 0, bet = 0;
        bool hasFolded = false;
        bool hasDecided = false;  // since the last raise; or about the swap
        const char* status = "";  // his last move in this street
    };
    enum class Phase { dealing, betting, swapping };

    const Hand* handOf(const Person& person) const { return findHand(hands, person); }  // or null
    int64_t stackOf(const Person& person) const;
    int64_t pot() const;
    std::vector<Hand*> liveHands();
    bool isOpening() const;  // nobody has called or raised yet

    // Betting
    void openBetting();
    void startStreet();
    bool mustAct(const Hand& hand) const;
    void passTurn(const Hand* mover, size_t from);
    void playForCurrent();
    void fold();
    void stay(int64_t raise);  // checks, calls or raises
    void pay(Hand& hand, int64_t chips);
    engine::json::Object betEvent(const Hand* mover, const Hand* next) const;
    engine::json::Object openingEvent() const;

    // Cards
    void dealStreet();
    void chooseSwap(Hand& hand, bool swaps);
    void showFourthCards();
    void showdown();

    // Stacks
    void tip(Person& person);
    engine::json::Object stackEvent(const Person& person) const;
    void repeatStreet(const Person& viewer);

    std::vector<Hand> hands;
    stud::Cards deck;
    Phase phase = Phase::dealing;
    size_t turn = 0, opener = 0;
    int turnNumber = 0, raises = 0;
    int64_t level = 0;    // that a call matches
    int64_t turnEnd = 0;  // on the server's clock
};

}  // namespace practice
