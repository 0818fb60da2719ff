// A table: who sits at it, when its rounds start, who comes and goes, and the chips that lie on it. The game
// itself is a `TableGame`: table/game.h tells how to add one.
#pragma once

#include <functional>

#include "practice/server.h"
#include "practice/table/game.h"

namespace practice {

struct Seat {
    Person* person;
    bool isPlaying = false;  // in the running round
    bool isLeaving = false;  // when its result has been shown
    int64_t chips = 0;       // that he has on the table: bets, or a stack
    int64_t seenTime = 0;    // when he last had a link
};

class Table {
public:
    Table(GameServer& server, const GameRules& rules, int id, int64_t stake);
    ~Table();  // all get back what they have on it

    GameServer& server;
    const GameRules& rules;
    const int id;
    const int64_t stake;
    std::string password;      // no bot comes to a table that has one, unless he is invited
    bool hasBetLimit = false;  // its maker has asked for one, at a game that has none as a rule
    std::vector<Seat> seats;   // in the order of turns
    int64_t openUntil = 0;     // also without a human player

    // --- Rounds (table/rounds.cpp)
    bool isRunning = false;  // a round is
    void step();
    std::vector<Person*> players() const;                    // of the running round
    int secondsToStart() const;                              // 0 if no round is planned
    void after(double seconds, std::function<void()> step);  // forgotten when the round ends
    void later(double seconds, std::function<void()> step);  // whatever happens; the players may have left
    // The round is over, and the client shows its result for so many seconds; then the countdown begins.
    void finish(double seconds);

    // --- Coming and going (table/seats.cpp). Who leaves a round that he plays stays to its end.
    Seat* seatOf(const Person& person);
    const Seat* seatOf(const Person& person) const;
    bool hasHumans() const;
    bool isHere(const Person& person) const;  // a bot, or a player with a link
    int64_t leastChips() const { return stake * rules.worst; }
    bool join(Person& person);  // false: no seat for him
    void welcomeBack(Person& person);
    void leave(Person& person);
    engine::json::Object snapshot(const Person& viewer) const;  // the event that he gets when he arrives

    // --- Requests and events (table/messages.cpp)
    void hear(Person& person, const engine::json::Value& request);
    void tell(const Person& person, const engine::json::Object& event);
    void tellAll(const engine::json::Object& event);
    void say(const Person& person, const char* english);  // a line of words.cpp that the client shows

    // --- Chips (table/chips.cpp), of players who sit here. Each gives back how many have moved. What lies on
    // the table stays its owner's until it is settled: he gets it back when he leaves or the servers end.
    int64_t put(Person& person, int64_t chips);                   // from his purse, as far as he has any
    int64_t takeBack(Person& person, int64_t chips = INT64_MAX);  // into his purse
    // The house adds a win to what he has on the table, or takes a loss (below 0) from that and then from his
    // purse. Where players win from each other, the changes add up to 0.
    int64_t settle(Person& person, int64_t change);

    // --- Chance (table/chips.cpp). Bots decide by `server.accounts.random`, which no test fixes.
    std::vector<int> deck;                          // for tests: the next cards, dice, pockets or reel stops
    int draw(int from, int to);                     // both included
    std::vector<int> shuffledCards(int packs = 1);  // codes 1 to 52, to be dealt from the front

    // --- Bots (table/bots.cpp)
    void fill(int people);  // at once
    void invite(Person& person);
    double anyTime(double from, double to) const;  // in seconds: how long one thinks

private:
    struct ScheduledTask {
        int64_t time;
        bool isOfRound;
        std::function<void()> step;
    };
    int64_t timeIn(double seconds) const { return server.now() + static_cast<int64_t>(seconds * 1000); }
    void runTasks();
    void planRound();
    void start();
    void clearSeats();

    void remove(Person& person, const char* reason = "");
    void removeAbsent();
    engine::json::Object describe(const Seat& seat, const Person& viewer) const;
    void tellArrival(Person& person);
    void tellOf(const Seat& newcomer, const Person& viewer);

    void hearChat(const Person& person, const engine::json::Value& request);
    void chat(const Person& person, const std::string& line, const std::string& sign,
              const std::string& target = "");
    void tip(Person& person);

    Person* anyBot();
    void letBotCome();
    void letBotGo();
    void letBotTalk();

    std::vector<ScheduledTask> tasks;
    int64_t resultEndTime = 0;  // until then the client shows the last round's result
    int64_t startTime = 0;      // of the next round, if one is planned
    bool isAnnounced = false;   // the game knows of that
    int64_t visitTime = 0, talkTime = 0;
    std::unique_ptr<TableGame> game;  // last: its constructor finds the table whole
};

}  // namespace practice
