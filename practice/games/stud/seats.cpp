// The stacks at a stud table, and what a player is told who comes to it.
#include <algorithm>

#include "practice/games/stud/dealer.h"

namespace json = engine::json;

namespace practice {

namespace {

constexpr int64_t fullStack = 200, shortStack = 10;  // in stakes

}  // namespace

// --- Stacks

void Stud::seated(Person& person) {
    table.put(person, fullStack * table.stake);
}

bool Stud::canAfford(const Seat& seat) const {
    return seat.person->chips + seat.chips >= shortStack * table.stake;
}

void Stud::roundPlanned(double) {
    for (auto& seat : table.seats) {
        if (seat.chips >= shortStack * table.stake) continue;
        table.put(*seat.person, fullStack * table.stake - seat.chips);
        table.tellAll(stackEvent(*seat.person));
    }
}

// The client takes the stack for a part of the account: it charges every bet to both.
json::Object Stud::stackEvent(const Person& person) const {
    const int64_t stack = stackOf(person);
    return std::move(
        event("buyin").add("userName", person.name).add("chip", stack).add("ag", person.chips + stack));
}

bool Stud::answer(Person& person, const json::Value& request) {
    const std::string name = json::text(request, "evt");
    if (name == "tip") tip(person);
    return name == "tip" || (name == "autoExit" && std::exchange(table.seatOf(person)->isLeaving, false));
}

// One stake from his stack, never its last.
void Stud::tip(Person& person) {
    if (stackOf(person) < 2 * table.stake) return table.say(person, "You don't have enough chips.");
    table.settle(person, -table.stake);
    table.tellAll(event("tip").add("N", person.name).add("AGTip", table.stake));
}

// --- Snapshots

// They have no place for the bets of the running street, which `arrived` tells as events.
void Stud::describeTable(json::Object& facts, const Person&) const {
    if (!table.isRunning) return;
    int64_t collected = pot();
    for (auto& hand : hands) collected -= phase == Phase::betting ? hand.streetBet : 0;
    facts.add("pot", collected);
}

void Stud::describeSeat(json::Object& record, const Seat& seat, const Person& viewer) const {
    const Hand* const hand = handOf(*seat.person);
    const int64_t bet = hand && !isOpening() ? hand->bet : 0;  // the client takes off the opening bet itself
    record.add("chipStack", seat.chips - bet).add("AG", seat.person->chips + seat.chips - bet);
    record.add("isStart", hand || !table.isRunning);
    if (!hand) return;
    stud::Cards cards = hand->cards;
    if (seat.person != &viewer) {
        cards.front() = 0;
        if (phase == Phase::swapping && !hand->hasFolded) cards.pop_back();
    }
    record.add("totalChipBet", bet).add("Arr", cards).add("playerStatus", hand->hasFolded ? "Fold" : "Play");
}

void Stud::arrived(Person& person) {
    if (!table.isRunning) return;
    if (!handOf(person)) table.tell(person, stackEvent(person));  // a watcher's client only guesses it
    if (phase != Phase::betting) return;
    if (isOpening()) {
        table.tell(person, openingEvent());
    } else {
        repeatStreet(person);
    }
    table.tell(person, betEvent(nullptr, &hands[turn]));
}

// His own move comes first, as if nobody had bet more. Until he has heard them all, the turn is another's.
void Stud::repeatStreet(const Person& viewer) {
    const Hand* const own = handOf(viewer);
    const Hand* const other = &hands[own == hands.data() ? 1 : 0];
    const auto repeat = [&](const Hand& hand) {
        if (*hand.status) table.tell(viewer, betEvent(&hand, other));
    };
    if (own) repeat(*own);
    for (auto& hand : hands) {
        if (&hand != own) repeat(hand);
    }
}

}  // namespace practice
