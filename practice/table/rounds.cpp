// A table's time: countdown, round, result, and the next countdown.
#include <algorithm>

#include "practice/table.h"

namespace practice {

Table::Table(GameServer& server, const GameRules& rules, int id, int64_t stake)
    : server(server),
      rules(rules),
      id(id),
      stake(stake),
      visitTime(timeIn(8)),
      talkTime(timeIn(15)),
      game(rules.make(*this)) {}

Table::~Table() {
    for (auto& seat : seats) takeBack(*seat.person);
}

void Table::step() {
    if (!server.hasDealer) return;
    runTasks();
    removeAbsent();
    // The countdown is announced once for each planned start, and not before the last result has
    // had its time. After a 10 second result with a countdown of 5, that is 10 seconds in, with 5
    // left.
    if (startTime && !isAnnounced && server.now() >= resultEndTime) {
        isAnnounced = true;
        game->roundPlanned(rules.countdown);
    }
    if (startTime && server.now() >= startTime) start();
    letBotCome();
    letBotTalk();
}

std::vector<Person*> Table::players() const {
    std::vector<Person*> found;
    for (auto& seat : seats) {
        if (seat.isPlaying) found.push_back(seat.person);
    }
    return found;
}

// A task of the round: `finish` throws it away if it hasn't run by then.
void Table::after(double seconds, std::function<void()> step) {
    tasks.push_back({timeIn(seconds), true, std::move(step)});
}

// Survives the end of the round, as the clearing of seats after a result must.
void Table::later(double seconds, std::function<void()> step) {
    tasks.push_back({timeIn(seconds), false, std::move(step)});
}

// In the order of their times, however long the step was. Each may change the others.
void Table::runTasks() {
    while (true) {
        const auto next = std::ranges::min_element(tasks, {}, &ScheduledTask::time);
        if (next == tasks.end() || next->time > server.now()) return;
        // Taken out of the list before it runs, because the step may add tasks or call `finish`,
        // which erases some. The next one is searched anew for the same reason.
        const auto task = std::move(next->step);
        tasks.erase(next);
        task();
    }
}

// Called whenever seats or the round change. A countdown that is already running is kept, so a
// newcomer doesn't restart it; too few seats cancel it.
void Table::planRound() {
    if (rules.rounds == Rounds::none || isRunning || std::ssize(seats) < rules.players) {
        startTime = 0;
    } else if (!startTime) {
        startTime = timeIn(rules.countdown) + std::max<int64_t>(resultEndTime - server.now(), 0);
        isAnnounced = false;
    }
}

int Table::secondsToStart() const {
    // Rounds to the nearest second: 4600 ms give 5, 4400 ms give 4.
    return startTime ? static_cast<int>((startTime - server.now() + 500) / 1000) : 0;
}

void Table::start() {
    // Goes over a copy, since `remove` erases from `seats`.
    for (auto& seat : std::vector(seats)) {
        if (!isHere(*seat.person)) remove(*seat.person);
    }
    // Cleared only after the removals. Each of them calls `planRound`, which would plan a new
    // countdown if it found 0 here.
    startTime = 0;
    if (std::ssize(seats) < rules.players) return;
    for (auto& seat : seats) seat.isPlaying = rules.rounds == Rounds::closed;
    isRunning = true;
    game->deal();
}

void Table::finish(double seconds) {
    std::erase_if(tasks, [](const ScheduledTask& task) { return task.isOfRound; });
    isRunning = false;
    for (auto& seat : seats) {
        seat.person->rounds += seat.isPlaying;
        seat.isPlaying = false;
    }
    // Must be set before `planRound`, which adds what is left of the result's time to the
    // countdown.
    resultEndTime = timeIn(seconds);
    planRound();
    later(seconds, [this] { clearSeats(); });
}

void Table::clearSeats() {
    const size_t before = seats.size();
    for (auto& seat : std::vector(seats)) {
        if (seat.isLeaving) {
            remove(*seat.person);
        } else if (!game->canAfford(seat)) {
            remove(*seat.person, "You don't have enough chips for this table.");
        }
    }
    // A bot may go only if this clearing has removed nobody else.
    if (seats.size() == before) letBotGo();
}

}  // namespace practice
