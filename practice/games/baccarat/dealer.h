// Deals Baccarat from a shoe of eight packs.
#pragma once

#include "practice/games/baccarat/rules.h"
#include "practice/table/house_game.h"

namespace practice {

class Baccarat : public HouseGame {
public:
    explicit Baccarat(Table& table);

    void act(Person& person, const engine::json::Value& request) override;
    void describeTable(engine::json::Object& facts, const Person& viewer) const override;

private:
    void bettingOpened() override;
    void betsPlaced(const Person& person, const Bets& bets) override;
    void betsRefused(const Person& person, Refusal reason) override;
    void bettingClosed() override;
    Bets chooseBets(const Person& bot) override;

    int nextCard();
    void describeShoe(engine::json::Object& facts) const;

    std::vector<int> shoe;              // dealt from the back
    std::vector<tableau::Hand> played;  // from this shoe
};

}  // namespace practice
