// What the dealers of the two dice tables share: the start of a round, and bets that travel as lists.
#pragma once

#include "practice/table/house_game.h"

namespace practice {

class DiceGame : public HouseGame {
public:
    // Bet areas count from 1. `bettingSeconds` include the start, which the client shows for about five.
    DiceGame(Table& table, int areas, int bettingSeconds);
    void act(Person& person, const engine::json::Value& request) override;

protected:
    void bettingOpened() override;
    void betsPlaced(const Person& person, const Bets& bets) override;

    static engine::json::Object betEvent(const Person& person, const Bets& bets);
    int secondsLeft() const { return millisecondsLeft() / 1000; }
};

}  // namespace practice
