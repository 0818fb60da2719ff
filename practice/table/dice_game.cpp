#include "practice/table/dice_game.h"

#include <numeric>

#include "table/rules/betLists.h"

namespace json = engine::json;

namespace practice {

namespace {

HouseGame::Terms diceTerms(int areas, double bettingSeconds) {
    std::vector<int64_t> ids(static_cast<size_t>(areas));
    std::iota(ids.begin(), ids.end(), 1);
    return {.areas = ids,
            .bettingSeconds = bettingSeconds,
            .mostOnArea = 1000,  // more than the largest chip that a player at this stake is offered
            .mostInRound = 5000,
            .botsFrom = 5.5};
}

}  // namespace

DiceGame::DiceGame(Table& table, int areas, double resultSeconds)
    : HouseGame(table, diceTerms(areas, table.rules.turnSeconds)), pauseAfterResult(resultSeconds) {}

void DiceGame::describeTable(json::Object& facts, const Person&) const {
    facts.add("T", millisecondsLeft() / 1000);
}

void DiceGame::bettingOpened() {
    table.tellAll(event("startgame").add("time", static_cast<int>(terms.bettingSeconds)));
}

void DiceGame::act(Person& person, const json::Value& request) {
    if (json::text(request, "evt") != "bet") return;
    Bets bets;
    for (auto& [id, amount] : readBets({json::text(request, "N"), json::text(request, "M")})) {
        bets.push_back({id, amount});
    }
    placeBets(person, bets);
}

void DiceGame::betsPlaced(const Person& person, const Bets& bets) {
    table.tellAll(betEvent(person, bets));
}

void DiceGame::finishRound(const std::function<int64_t(const Bet&)>& changeOf,
                           std::initializer_list<std::pair<const char*, int>> thrown) {
    auto finish = event("finish", arrayOf(settleBets(changeOf), describeResult));
    for (auto& [name, value] : thrown) finish.add(name, value);
    table.tellAll(finish);
    table.finish(pauseAfterResult);
}

json::Object DiceGame::betEvent(const Person& person, const Bets& bets) {
    BetList list;
    for (auto& bet : bets) list.push_back({static_cast<int>(bet.area), bet.chips});
    const BetTexts texts = writeBets(list);
    return std::move(event("bet").add("N", person.name).add("Num", texts.ids).add("M", texts.amounts));
}

}  // namespace practice
