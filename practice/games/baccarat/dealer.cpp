/*
 * Runs a betting round from the start event to the finish event, with HouseGame keeping the bets
 * and the betting clock. Requests reach act, which turns a side's name into a gate and hands the
 * bet to placeBets; the outcome comes back through betsPlaced or betsRefused. When betting closes,
 * a hand is dealt, remembered in played, settled and told to all. The shoe and played belong
 * together: both start afresh when the cards run low, so the counts and history in a snapshot
 * describe the current shoe.
 */
#include "practice/games/baccarat/dealer.h"

#include <algorithm>

namespace json = engine::json;

namespace practice {

using baccarat::Gate;

namespace {

constexpr int packs = 8;
// A hand takes at most six cards, so a shoe with more than 16 left can't run out in the middle of
// one.
constexpr size_t cardsBehindCut = 16;
constexpr int shownMilliseconds = 15'000,
              graceMilliseconds = 1000;  // the client's clock shows 0 for a second
constexpr double resultSeconds = 15.2, thirdCardResultSeconds = 17.3;

json::Document describeCards(const std::vector<int>& codes) {
    // The object leaves the lambda by value, so it is moved out of the temporary that add refers
    // to.
    return arrayOf(codes, [](int code) { return std::move(json::Object().add("code", code)); });
}

}  // namespace

// Betting lasts 16 seconds, 15 that the client shows and one of grace, so a bet sent as its clock
// reaches 0 can still count.
Baccarat::Baccarat(Table& table)
    : HouseGame(table, {.areas = {Gate::playerPair, Gate::tie, Gate::bankerPair, Gate::player, Gate::banker},
                        .bettingSeconds = (shownMilliseconds + graceMilliseconds) / 1000.0,
                        .leastOnArea = 1,
                        .mostOnArea = baccarat::chipStakes.back(),
                        .botsFrom = 1.5}) {}

// --- Bets

void Baccarat::bettingOpened() {
    table.tellAll(event("start", json::Object().add("finishAfter", shownMilliseconds)));
}

void Baccarat::act(Person& person, const json::Value& request) {
    if (json::text(request, "evt") != "bet") return;
    const auto gate = baccarat::getNumGate(json::text(request, "side"));
    // A side that names no gate is refused before anything reaches placeBets.
    if (!gate) return betsRefused(person, Refusal::invalid);
    placeBets(person, {{*gate, json::int64(request, "betAG")}});
}

void Baccarat::betsPlaced(const Person& person, const Bets& bets) {
    for (auto& [gate, chips] : bets) {
        json::Object bet;
        // The area of a bet is its gate's number, which also serves as the index into gateNames.
        bet.add("side", baccarat::gateNames[gate]).add("pid", person.id).add("chipBet", chips);
        table.tellAll(event("betAccepted", bet));
    }
}

void Baccarat::betsRefused(const Person& person, Refusal reason) {
    if (reason != Refusal::overLimit) return HouseGame::betsRefused(person, reason);
    table.tell(person, event("betError", json::Object().add("actionResult", "MAX_BET")));
}

// One of the two sides, which he then stays with, and now and then a stake on long odds.
HouseGame::Bets Baccarat::chooseBets(const Person& bot) {
    Accounts& accounts = table.server.accounts;
    const Bets earlier = betsOf(bot);
    // Long odds need an earlier bet, so the first bet of a round is always on Player or Banker.
    // The range from playerPair to bankerPair takes in the tie, because the gates are numbered in
    // that order.
    if (!earlier.empty() && accounts.random(1, 3) == 1)
        return {{accounts.random(Gate::playerPair, Gate::bankerPair), table.stake}};
    Bets bets = HouseGame::chooseBets(bot);
    bets.front().area = earlier.empty() ? accounts.random(Gate::player, Gate::banker) : earlier.front().area;
    return bets;
}

// --- The hand

int Baccarat::nextCard() {
    // While the table's deck holds anything, cards come from there and the shoe keeps its size.
    if (!table.deck.empty()) return table.draw(1, 52);
    const int card = shoe.back();
    shoe.pop_back();
    return card;
}

void Baccarat::bettingClosed() {
    // An empty shoe passes this test too, which is how the first one gets filled. The reversal
    // makes dealing from the back follow the shuffled order.
    if (shoe.size() <= cardsBehindCut) {
        shoe = table.shuffledCards(packs);
        std::ranges::reverse(shoe);
        played.clear();
    }
    const tableau::Hand hand = tableau::dealHand([this] { return nextCard(); });
    // The hand has to be in played before describeShoe runs below, or the counts and history would
    // lag one hand behind.
    played.push_back(hand);

    const auto changeOf = [&hand](const Bet& bet) { return hand.changeOf(Gate(bet.area), bet.chips); };
    const auto describePlayer = [&](const Result& result) {
        int64_t won = 0;
        // Only wins are summed here. With 100 lost on Player and 100 on a tie that pays 800, agWin
        // is 800, though the two bets together bring 700.
        for (auto& bet : betsOf(*result.person)) won += std::max<int64_t>(changeOf(bet), 0);
        json::Object record;
        record.add("pid", result.person->id).add("AG", result.person->chips);
        return std::move(record.add("agWin", won).add("agAdd", result.change));
    };
    json::Object outcome;
    outcome.add("results", arrayOf(settleBets(changeOf), describePlayer));
    describeShoe(outcome);
    outcome.add("playerCards", describeCards(hand.playerCards))
        .add("bankerCards", describeCards(hand.bankerCards));
    for (const Gate gate : {Gate::tie, Gate::player, Gate::playerPair, Gate::bankerPair})
        outcome.add(baccarat::gateKeys[gate], hand.wins(gate));
    table.tellAll(event("finish", outcome));

    // A third card on either side gives the client 2.1 seconds more to show the hand.
    const bool hasThirdCard = hand.playerCards.size() + hand.bankerCards.size() > 2 * baccarat::firstCards;
    table.finish(hasThirdCard ? thirdCardResultSeconds : resultSeconds);
}

// --- Snapshots

void Baccarat::describeShoe(json::Object& facts) const {
    const auto wins = [this](Gate gate) {
        return std::ranges::count_if(played, [gate](auto& hand) { return hand.wins(gate); });
    };
    facts.add("bankerWinCount", wins(Gate::banker)).add("playerWinCount", wins(Gate::player));
    facts.add("tieWinCount", wins(Gate::tie));
    facts.add("playerPairCount", wins(Gate::playerPair)).add("bankerPairCount", wins(Gate::bankerPair));
    std::vector<int> history;
    for (auto& hand : played) history.push_back(hand.resultCode());
    facts.add("history", history);
}

void Baccarat::describeTable(json::Object& facts, const Person&) const {
    describeShoe(facts);
    // After the first hand played is never empty between rounds, so WAIT_TIME appears only before
    // it.
    facts.add("gameStatus", isBetting() ? "BET_TIME" : played.empty() ? "WAIT_TIME" : "ACT_TIME");
    if (!isBetting()) return;
    // The grace is taken off again to match the client's clock: 16000 ms left are told as 15000,
    // and the last second as 0.
    facts.add("timeLeft", std::max(millisecondsLeft() - graceMilliseconds, 0));
    facts.add("playerBet", arrayOf(table.players(), [this](const Person* person) {
                  // Starting from zeros gives every gate a key in the record, even those without a
                  // bet.
                  std::array<int64_t, baccarat::gateCount> amounts{};
                  for (auto& [gate, chips] : betsOf(*person)) amounts[gate] = chips;
                  json::Object record;
                  record.add("pid", person->id);
                  for (int gate = 0; gate < baccarat::gateCount; ++gate)
                      record.add(baccarat::gateKeys[gate], amounts[gate]);
                  return record;
              }));
}

}  // namespace practice
