// A table: who sits at it, who waits for the next round, who comes and goes. The game itself is a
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

    virtual void deal() = 0;  // starts a round; `Table::finish` ends it
    // What a player asks for. Whatever he may not do now is left out.
    virtual void act(Person& person, const engine::json::Value& request) = 0;
    // What someone who comes to the running round has to know: of a player, and of the table.
    virtual void describe(engine::json::Object& seat, const Person& player, const Person& viewer) const = 0;
    virtual void describe(engine::json::Object& table) const = 0;

protected:
    Table& table;
};

struct GameRules {
    int id;
    int seats;
    int players;  // that a round needs
    int turnSeconds;
    int worst;  // what a round may cost, in stakes: who has less gets no seat
    std::unique_ptr<TableGame> (*make)(Table& table);
};
std::span<const GameRules> allRules();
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
    std::string password;
    std::vector<Seat> seats;  // in the order of turns
    bool isRunning = false;   // a round is
    int64_t openUntil = 0;    // also without a human player
    std::vector<int> deck;    // for tests: the next round is dealt from its front, without shuffling

    void step();
    Seat* seatOf(const Person& person);
    bool hasHumans() const;
    int64_t leastChips() const { return stake * rules.worst; }

    // --- Coming and going. Who comes during a round watches it; who leaves a round stays to its end.
    bool join(Person& person);  // false: no seat for him
    void welcomeBack(Person& person);
    void leave(Person& person);
    void invite(Person& person);
    void fill(int people);                                          // with bots, at once
    void hear(Person& person, const engine::json::Value& request);  // what he asks for at the table

    // --- For the games
    void tell(const Person& person, const engine::json::Object& event);
    void tellAll(const engine::json::Object& event);
    void say(const Person& person, const char* english);     // a line that the game shows
    std::vector<Person*> players() const;                    // of the running round
    void after(double seconds, std::function<void()> step);  // forgotten when the round ends
    bool isHere(const Person& person) const;                 // a bot, or a player with a link
    // The round is over; the game shows the result for so many seconds.
    void finish(double seconds);

private:
    struct ScheduledTask {
        int64_t time;
        bool isOfRound;
        std::function<void()> step;
    };
    void later(double seconds, std::function<void()> step, bool isOfRound = false);
    void start();
    void remove(Person& person, const char* reason = "");
    void planRound();
    void letPeopleCome();
    void letPeopleTalk();
    void chat(const Person& person, const std::string& line, const std::string& sign,
              const std::string& target = "");
    Person* anyBot();
    int secondsToStart() const;
    engine::json::Object describe(const Person& person) const;
    std::string describeTable(const Person& viewer, bool withAll) const;
    void tellArrival(Person& person);

    std::unique_ptr<TableGame> game;
    std::vector<ScheduledTask> tasks;
    int64_t startTime = 0;  // of the next round, if one is planned
    int64_t visitTime = 0, talkTime = 0;
};

}  // namespace practice
