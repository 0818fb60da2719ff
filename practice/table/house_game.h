// The base of games against the house: a betting window, limits, bots who bet, and settling. A game adds its
// bet areas, its draw and its events. Its row has `Rounds::open`.
//
//   class Coin : public HouseGame {
//   public:
//       explicit Coin(Table& table) : HouseGame(table, {.areas = {1, 2}, .bettingSeconds = 20}) {}
//       void act(Person& person, const json::Value& request) override {
//           if (json::text(request, "evt") != "bet") return;
//           placeBets(person, {{json::int64(request, "N"), json::int64(request, "M")}});
//       }
//       void bettingOpened() override { table.tellAll(event("startgame")); }
//       void betsPlaced(const Person& person, const Bets& bets) override { table.tellAll(event("bet")...); }
//       void bettingClosed() override {
//           const int side = table.draw(1, 2);
//           const auto results = settleBets([=](const Bet& bet) {
//               return bet.area == side ? bet.chips : -bet.chips;
//           });
//           table.tellAll(event("finish", arrayOf(results, describeResult)).add("result", side));
//           table.finish(10);
//       }
//   };
//
// Where the round goes on after the betting, `bettingClosed` only starts that, and hands that end at times of
// their own are paid with `Table::settle` and `Table::takeBack`.
#pragma once

#include <map>

#include "practice/table.h"

namespace practice {

class HouseGame : public TableGame {
public:
    struct Bet {
        int64_t area = 0;  // the game's own code: a number, or a set of pockets as bits
        int64_t chips = 0;
    };
    using Bets = std::vector<Bet>;
    struct Terms {
        std::vector<int64_t> areas;
        double bettingSeconds = 20;  // a little longer than the client's clock: bets are still on their way
        int leastOnArea = 0, mostOnArea = 100, mostInRound = 1000;  // of one player, in stakes
        double botsFrom = 3;                // seconds after the start; they stop 2 seconds before the end
        int betsOfBot = 3;                  // how often each bets in a round, at most
        double botsUntil = bettingSeconds;  // if they are to stop earlier than that
    };
    enum class Refusal { closed, invalid, belowLimit, overLimit, tooPoor };
    struct Result {
        const Person* person;
        int64_t staked, change;  // what he gets back is their sum
    };

    HouseGame(Table& table, Terms terms) : TableGame(table), terms(std::move(terms)) {}
    void deal() final;
    std::string arrivalEvent(const Seat&) const override { return "stable"; }

protected:
    // --- What the game fills in
    virtual void bettingOpened() = 0;
    virtual void betsPlaced(const Person& person, const Bets& bets) = 0;  // his purse has paid for them
    virtual void betsRefused(const Person& person, Refusal reason);       // as a rule, a line that says why
    virtual void bettingClosed() = 0;                                     // also if nobody has bet
    virtual Bets chooseBets(const Person& bot);                           // a few stakes on any area

    // --- What it calls
    bool placeBets(Person& person, const Bets& bets);  // all or none; they may come straight from a request
    bool cancelBets(Person& person);                   // false: he has none, or it is too late
    void closeBetting();                               // before the time is up
    bool isBetting() const { return closingTime > 0; }
    int millisecondsLeft() const;
    Bets betsOf(const Person& person) const;  // one for each area, in the order in which he began them
    // `changeOf` gives what a bet wins, 0 if it only comes back, or `-bet.chips`. A result for each player
    // who has bet; his purse holds it.
    std::vector<Result> settleBets(const std::function<int64_t(const Bet&)>& changeOf);
    // {"N", "AG", "M"}: name, balance and change, as most tables read a result.
    static engine::json::Object describeResult(const Result& result);

    const Terms terms;

private:
    std::optional<Refusal> judge(const Person& person, const Bets& bets) const;
    void planBets(Person& bot);

    std::map<const Person*, Bets> placed;
    int64_t closingTime = 0;
};

}  // namespace practice
