// What the dealers of the two dice tables share: the start and the end of a round, and bets that travel as
// lists.
#pragma once

#include "practice/table/house_game.h"

namespace practice {

class DiceGame : public HouseGame {
public:
    // Bet areas count from 1. The betting lasts the row's `turnSeconds`. They include the start, which the
    // client shows for about five. After `resultSeconds` it takes events again.
    DiceGame(Table& table, int areas, double resultSeconds);
    void act(Person& person, const engine::json::Value& request) override;
    void describeTable(engine::json::Object& facts, const Person& viewer) const override;  // the time left

protected:
    void bettingOpened() override;
    void betsPlaced(const Person& person, const Bets& bets) override;

    // Settles the bets, and tells the results with what was thrown: further members of the "finish" event.
    void finishRound(const std::function<int64_t(const Bet&)>& changeOf,
                     std::initializer_list<std::pair<const char*, int>> thrown);
    static engine::json::Object betEvent(const Person& person, const Bets& bets);

private:
    const double pauseAfterResult;
};

}  // namespace practice
