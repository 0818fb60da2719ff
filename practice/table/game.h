// What a game gives a practice table: a row, and a dealer who plays its rounds. Both lie in the game's folder
// under practice/games, and the row is listed in games/rows.cpp. The game list, the lobby's bet levels and
// the rule page follow from it. Tien Len is the example; games against the house start from house_game.h.
//
//   class HighCard : public TableGame {
//       void deal() override {
//           cards = table.shuffledCards();
//           for (Person* player : table.players()) table.put(*player, table.stake);
//           table.tellAll(event("lc").add("T", table.rules.turnSeconds));
//           table.after(table.rules.turnSeconds, [this] { showdown(); });
//       }
//       void showdown() {
//           for (Person* player : table.players()) {
//               table.settle(*player, changeOf(*player));
//               table.takeBack(*player);
//           }
//           table.tellAll(event("finish", arrayOf(table.players(), resultOf)));
//           table.finish(6);
//       }
//   };
//   GameRules highCardRules() { return {.id = 7, .seats = 4, .players = 2, .make = makeDealer<HighCard>}; }
#pragma once

#include <algorithm>
#include <memory>
#include <span>
#include <string>

#include "engine/json.h"
#include "practice/services/services.h"

namespace practice {

class Table;
struct Seat;

class TableGame {
public:
    explicit TableGame(Table& table) : table(table) {}
    virtual ~TableGame() = default;

    // --- Rounds
    // Enough players sit and the last result has been shown: the next round starts in so many seconds, unless
    // too many leave before.
    virtual void roundPlanned(double /*seconds*/) {}
    virtual void deal() {}  // starts a round; `Table::finish` ends it

    // --- Requests. Leave out whatever a player may not do now.
    // Hears every request first, also between rounds and from who only watches. True: it is dealt with, and
    // neither the table ("autoExit", "chattable", "tip") nor `act` hears it.
    virtual bool answer(Person&, const engine::json::Value& /*request*/) { return false; }
    // During a round, from who plays it; during an open round, from everybody.
    virtual void act(Person&, const engine::json::Value& /*request*/) {}

    // --- Coming and going
    virtual void seated(Person&) {}    // before anybody is told: the moment for a buy-in
    virtual void arrived(Person&) {}   // he has got the snapshot, as a newcomer or after a lost link
    virtual void unseated(Person&) {}  // he is gone, and has got back what he had on the table
    // Whether he can pay for the next round; asked when a result has been shown. Who can't loses his seat.
    virtual bool canAfford(const Seat& seat) const;
    virtual engine::json::Object leaveEvent(const Person& person, int errorCode,
                                            const std::string& message) const;

    // --- Snapshots, at any time. The game writes first; the table adds the usual members that are missing.
    // As a rule "rjtable" for who plays the running round, "vtable" for who watches it, "ctable" for who is
    // alone, and else "stable". During a round the first two list only its players.
    virtual std::string arrivalEvent(const Seat& seat) const;
    virtual void describeTable(engine::json::Object& /*facts*/, const Person& /*viewer*/) const {}
    // Of an element of "ArrP", and of the "data" of "jtable".
    virtual void describeSeat(engine::json::Object& /*record*/, const Seat&, const Person& /*viewer*/) const {
    }

protected:
    static constexpr double latency = 1.5;  // a request may still be on its way when the clock has run out

    Table& table;
};

enum class Rounds {
    closed,  // all who sit at the start play to the end; who comes later watches
    open,    // a player takes part from his first bet on; without one he leaves at once
    none,    // the dealer only answers requests, and counts `Person::rounds` himself
};

struct GameRules {
    int id = 0;
    int seats = 1;
    int players = 1;  // that a round needs
    Rounds rounds = Rounds::closed;
    double countdown = 5;  // seconds before each round
    int turnSeconds = 15;  // "T" and "Time" of the snapshots
    int worst = 1;         // what a round may cost, in stakes: who has less gets no seat
    // The first of the eight bet levels: 1, 5, 10, 50, 100, 500... A newcomer must be able to afford it.
    int64_t lowestStake = 100;
    const char* rulePage = "";  // the HTML body of what the table's rules button opens
    std::unique_ptr<TableGame> (*make)(Table& table) = nullptr;
};
template <class Dealer>
std::unique_ptr<TableGame> makeDealer(Table& table) {
    return std::make_unique<Dealer>(table);
}
std::span<const GameRules> allRules();
const GameRules* gameRules(int gameId);  // or null

// The element of a dealer's list whose `person` he is, or null.
template <class Hands>
auto* findHand(Hands& hands, const Person& person) {
    const auto found = std::ranges::find(hands, &person, &Hands::value_type::person);
    return found == hands.end() ? nullptr : &*found;
}

// Takes it off the front.
inline int takeCard(std::vector<int>& cards) {
    const int card = cards.front();
    cards.erase(cards.begin());
    return card;
}

// --- Writing events

inline engine::json::Object event(std::string_view name) {
    engine::json::Object object;
    object.add("evt", name);
    return object;
}
// With a "data" that travels as a text.
inline engine::json::Object event(std::string_view name, const engine::json::Value& data) {
    return std::move(event(name).add("data", engine::json::write(data)));
}
inline engine::json::Object event(std::string_view name, const engine::json::Object& data) {
    return event(name, data.value());
}
// An array with an object for each item.
template <class Items, class ToObject>
engine::json::Document arrayOf(const Items& items, ToObject toObject) {
    return engine::json::parse(listOf(items, [&](auto& item) { return toObject(item).text(); }));
}

}  // namespace practice
