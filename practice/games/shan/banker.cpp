// The table at which players hold the bank.
#include <algorithm>

#include "practice/games/shan/dealer.h"

namespace practice {

namespace {

constexpr int roundsInARow = 3;
constexpr int leastCovered = 10, mostBet = 200;  // of each player, in stakes
constexpr double shanShownAfter = 4.5, pauseBeforeResult = 1.5, bankerResultSeconds = 6.2;

}  // namespace

// --- The bank

bool BankerShan::answer(Person& person, const engine::json::Value& request) {
    const std::string name = engine::json::text(request, "evt");
    if (name == "dealer" && !volunteer) volunteer = &person;
    if (name == "canceldealer" && volunteer == &person) volunteer = nullptr;
    return name == "dealer" || name == "canceldealer";
}

bool BankerShan::canBank(const Person& person) const {
    const int64_t others = std::ssize(table.players()) - 1;
    return others > 0 && person.chips >= others * leastCovered * shan::highestRate * table.stake;
}

// It passes to the left, or to who has asked for it; the house has it while nobody can cover the bets. The
// banker's cover lies on the table for the whole round.
Person* BankerShan::chooseBanker() {
    std::vector<Person*> players = table.players();
    const auto last = std::ranges::find(players, lastBanker);
    const bool stays = last != players.end() && roundsAsBanker < roundsInARow;
    if (last != players.end()) std::ranges::rotate(players, stays ? last : last + 1);
    if (!stays) {
        const auto asked = std::ranges::find(players, std::exchange(volunteer, nullptr));
        if (asked != players.end()) std::ranges::rotate(players, asked);
    }
    const auto able = std::ranges::find_if(players, [this](Person* player) { return canBank(*player); });
    Person* const banker = able == players.end() ? nullptr : *able;
    roundsAsBanker = stays && banker == lastBanker ? roundsAsBanker + 1 : 1;
    lastBanker = banker;

    coveredBet = mostBet * table.stake;
    if (!banker) return nullptr;
    const int64_t worst = (std::ssize(players) - 1) * shan::highestRate;
    coveredBet = std::min(coveredBet, banker->chips / worst / table.stake * table.stake);
    table.put(*banker, worst * coveredBet);
    return banker;
}

int64_t BankerShan::highestBet(const Person& player) const {
    return std::min(coveredBet, player.chips / shan::highestRate / table.stake * table.stake);
}

// --- Draw turns

void BankerShan::startDrawing() {
    openShans();
    turn = 0;
    const bool isOver = bank().isShan() || std::ranges::count(hands, false, &Hand::hasDecided) == 1;
    isOver ? finishIn(dealingTime() + shanShownAfter, bankerResultSeconds) : startTurn();
}

// The client starts every turn as late as its deal takes.
void BankerShan::startTurn() {
    while (hands[turn].hasDecided) ++turn;
    Hand& hand = hands[turn];
    setDeadline(table.rules.turnSeconds);
    table.tellAll(turnEvent());
    const bool isAsked = hand.person && hand.person->isHuman && table.isHere(*hand.person);
    const double thinking = isAsked ? table.rules.turnSeconds + latency : table.anyTime(0.6, 1.4);
    table.after(dealingTime() + thinking, [this, &hand] { decideByRule(hand); });
}

engine::json::Object BankerShan::turnEvent() const {
    return std::move(event("timeout").add("NN", hands[turn].name()).add("T", millisecondsLeft()));
}

void BankerShan::decided(const Hand& hand) {
    &hand == &bank() ? finishIn(pauseBeforeResult, bankerResultSeconds) : startTurn();
}

void BankerShan::arrived(Person& person) {
    ShanDealer::arrived(person);
    if (phase == Phase::drawing) table.tell(person, turnEvent());
}

}  // namespace practice
