// A table: who sits at it, who waits for the next round, and when things happen. The game itself is a
// `TableGame`; a new one is a file in games/ and a row in games.cpp.
#pragma once

#include <functional>
#include <span>

#include "practice/server.h"

namespace practice {

class Table;

// The rules of one game, and how the others play it.
class TableGame {
public:
    explicit TableGame(Table& table) : table(table) {}
    virtual ~TableGame() = default;

    virtual void deal() = 0;                                                   // starts a round
    virtual void act(Person& person, const engine::json::Value& request) = 0;  // what a player asks for
    virtual void addSnapshot(engine::json::Object& table,
                             const Person& for_) = 0;  // to the table's own facts

protected:
    Table& table;
};

struct GameRules {
    int id;
    int seats;
    int atLeast;  // players for a round
    int worst;    // what a round can cost, in stakes: who has less gets no seat
    std::unique_ptr<TableGame> (*make)(Table& table);
};
std::span<const GameRules> games();
const GameRules* gameRules(int gameId);

struct Seat {
    Person* person;
    bool isPlaying = false;  // in the running round
    bool isLeaving = false;  // when it ends
};

class Table {
public:
    Table(GameServer& server, const GameRules& rules, int id, int64_t stake);

    GameServer& server;
    const GameRules& rules;
    const int id;
    const int64_t stake;
    std::string name, password;
    std::vector<Seat> seats;  // in the order of turns
    bool isRunning = false;   // a round is
    std::unique_ptr<TableGame> game;
    std::vector<int> deck;  // for tests: dealt from the front instead of a shuffled one, once

    void step();
    Seat* seatOf(const Person& person);
    bool isFull() const { return static_cast<int>(seats.size()) >= rules.seats; }
    bool hasHumans() const;
    int64_t leastChips() const { return stake * rules.worst; }

    // --- Coming and going. Who comes during a round watches it; who leaves then stays to its end.
    void join(Person& person);
    void welcomeBack(Person& person);  // who has lost his link and is here again
    void leave(Person& person, int code = 0, const std::string& message = "");

    // --- For the games
    void after(double seconds, std::function<void()> step);  // forgotten at the round's end
    void tell(const Person& person, const engine::json::Object& event);
    void tellAll(const engine::json::Object& event);
    std::vector<Person*> players() const;  // of the running round
    // The round is over; the game shows the result for so many seconds.
    void finish(double seconds);

    void talk(Person& person, const engine::json::Value& request);  // a chat line or a thrown item
};

}  // namespace practice
