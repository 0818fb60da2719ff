#include "practice/table.h"

#include <algorithm>

#include "practice/words.h"

namespace json = engine::json;
using namespace io_protocol;

namespace practice {

namespace {

constexpr double countdown = 5;  // the game shows it before each round
constexpr int tooPoor = 1;       // why someone had to leave

const std::vector<const char*> lines = {"Hi all!",     "Good generator", "Nice one",  "Oh no...",
                                        "Well played", "One more round", "So close!", "What a hand"};

// "*e1" to "*e15" are faces, "*f0" to "*f6" things to throw.
bool isSign(const std::string& sign) {
    if (sign.size() < 3 || sign.size() > 4 || sign[0] != '*') return false;
    const int number = std::atoi(sign.c_str() + 2);
    return sign[1] == 'e' ? number >= 1 && number <= 15 : sign[1] == 'f' && number >= 0 && number <= 6;
}

}  // namespace

Table::Table(GameServer& server, const GameRules& rules, int id, int64_t stake)
    : server(server), rules(rules), id(id), stake(stake), game(rules.make(*this)) {
    visitTime = server.now() + 3000;
    talkTime = server.now() + 15'000;
}

void Table::step() {
    if (!server.hasDealer) return;
    for (size_t i = 0; i < tasks.size();) {
        if (tasks[i].time > server.now()) {
            ++i;
            continue;
        }
        const auto task = std::move(tasks[i].step);
        tasks.erase(tasks.begin() + static_cast<std::ptrdiff_t>(i));
        task();
        i = 0;  // it may have changed the others
    }
    if (startTime && server.now() >= startTime) start();
    letPeopleCome();
    letPeopleTalk();
}

Seat* Table::seatOf(const Person& person) {
    const auto found =
        std::find_if(seats.begin(), seats.end(), [&](const Seat& seat) { return seat.person == &person; });
    return found == seats.end() ? nullptr : &*found;
}

bool Table::hasHumans() const {
    return std::any_of(seats.begin(), seats.end(), [](const Seat& seat) { return seat.person->isHuman; });
}

bool Table::isHere(const Person& person) const {
    return !person.isHuman || server.sessionOf(person);
}

std::vector<Person*> Table::players() const {
    std::vector<Person*> found;
    for (auto& seat : seats) {
        if (seat.isPlaying) found.push_back(seat.person);
    }
    return found;
}

// --- Time

void Table::later(double seconds, std::function<void()> step, bool isOfRound) {
    tasks.push_back({server.now() + static_cast<int64_t>(seconds * 1000), isOfRound, std::move(step)});
}

void Table::after(double seconds, std::function<void()> step) {
    later(seconds, std::move(step), true);
}

void Table::planRound() {
    const bool isEnough = static_cast<int>(seats.size()) >= rules.players;
    if (isRunning || !isEnough) {
        startTime = 0;
    } else if (!startTime) {
        startTime = server.now() + static_cast<int64_t>(countdown * 1000);
    }
}

int Table::secondsToStart() const {
    return startTime ? static_cast<int>((startTime - server.now() + 500) / 1000) : 0;
}

void Table::start() {
    const auto sitting = seats;
    for (auto& seat : sitting) {
        if (!isHere(*seat.person)) remove(*seat.person);
    }
    startTime = 0;
    if (static_cast<int>(seats.size()) < rules.players) return;
    for (auto& seat : seats) seat.isPlaying = true;
    isRunning = true;
    game->deal();
}

void Table::finish(double seconds) {
    std::erase_if(tasks, [](const ScheduledTask& task) { return task.isOfRound; });
    isRunning = false;
    for (auto& seat : seats) {
        if (!seat.isPlaying) continue;
        ++seat.person->rounds;
        seat.isPlaying = false;
        // Bots go when they have had enough, and are never short of chips for long.
        if (seat.person->isHuman) continue;
        if (seat.person->chips < leastChips()) seat.person->chips += 2 * leastChips();
        seat.isLeaving = server.accounts.random(1, 12) == 1 && seats.size() > 2;
    }
    startTime = server.now() + static_cast<int64_t>((seconds + countdown) * 1000);
    later(seconds, [this] {
        const auto sitting = seats;
        for (auto& seat : sitting) {
            if (seat.isLeaving) {
                remove(*seat.person);
            } else if (seat.person->chips < leastChips()) {
                remove(*seat.person, "You don't have enough chips for this table.");
            }
        }
    });
}

// --- Coming and going

bool Table::join(Person& person) {
    if (static_cast<int>(seats.size()) >= rules.seats || person.chips < leastChips()) return false;
    seats.push_back({&person});
    planRound();
    json::Object arrival;
    arrival.add("evt", "jtable").add("data", describe(person).text()).add("time", secondsToStart());
    for (auto& seat : seats) {
        if (seat.person != &person) tell(*seat.person, arrival);
    }
    tellArrival(person);
    return true;
}

void Table::welcomeBack(Person& person) {
    seatOf(person)->isLeaving = false;
    tellArrival(person);
}

void Table::tellArrival(Person& person) {
    Session* const session = server.sessionOf(person);
    if (!session) return;
    const Seat* const seat = seatOf(person);
    const auto place = static_cast<int8_t>(seat - seats.data());
    server.send(*session, wire::make<JoinResponsePacket>(id, place, 0, 0));
    if (!server.hasDealer) return;
    const bool isWatching = isRunning && !seat->isPlaying;
    const char* const kind = seat->isPlaying     ? "rjtable"
                             : isWatching        ? "vtable"
                             : seats.size() == 1 ? "ctable"
                                                 : "stable";
    tell(person, json::Object()
                     .add("evt", kind)
                     .add("data", describeTable(person, !isRunning))
                     .add("time", secondsToStart()));
    if (!isRunning) return;
    for (auto& other : seats) {
        if (other.isPlaying || other.person == &person) continue;
        tell(person,
             json::Object().add("evt", "jtable").add("data", describe(*other.person).text()).add("time", 0));
    }
}

void Table::leave(Person& person) {
    Seat* const seat = seatOf(person);
    if (!seat) return;
    if (seat->isPlaying) {
        seat->isLeaving = true;
    } else {
        remove(person);
    }
}

void Table::remove(Person& person, const char* reason) {
    Session* const session = server.sessionOf(person);
    tellAll(json::Object()
                .add("evt", "ltable")
                .add("Name", person.name)
                .add("errorCode", *reason ? tooPoor : 0)
                .add("message", session ? words(*session, reason) : ""));
    std::erase_if(seats, [&](const Seat& seat) { return seat.person == &person; });
    if (session) server.send(*session, wire::make<LeaveResponsePacket>(id, 0, 0));
    planRound();
}

// Nobody plays for what he wouldn't feel, unless no one else is free.
Person* Table::anyBot() {
    std::vector<Person*> free, fitting;
    for (auto& person : server.accounts.people) {
        if (person->isHuman || person->chips < leastChips() || server.tableOf(*person)) continue;
        free.push_back(person.get());
        if (person->chips < 50 * leastChips()) fitting.push_back(person.get());
    }
    if (!fitting.empty()) return server.accounts.any(fitting);
    return free.empty() ? nullptr : server.accounts.any(free);
}

void Table::fill(int people) {
    while (static_cast<int>(seats.size()) < people) {
        Person* const person = anyBot();
        if (!person || !join(*person)) return;
    }
}

void Table::invite(Person& person) {
    if (person.isHuman || server.tableOf(person)) return;
    later(server.accounts.random(2, 5), [this, &person] {
        if (!server.tableOf(person)) join(person);
    });
}

void Table::letPeopleCome() {
    if (server.now() < visitTime) return;
    visitTime = server.now() + server.accounts.random(3000, 9000);
    const int sitting = static_cast<int>(seats.size());
    if (!password.empty() || sitting >= rules.seats) return;
    if (sitting > 2 && server.accounts.random(1, 4) > 1) return;
    if (Person* const person = anyBot()) join(*person);
}

// --- Talk

void Table::letPeopleTalk() {
    if (server.now() < talkTime || !server.isLively || seats.empty()) return;
    talkTime = server.now() + server.accounts.random(20'000, 60'000);
    const Seat& speaker = server.accounts.any(seats);
    const Seat& other = server.accounts.any(seats);
    if (speaker.person->isHuman) return;
    const int kind = server.accounts.random(1, 4);
    if (kind == 1 && other.person != speaker.person) {
        chat(*speaker.person, "", "*f" + std::to_string(server.accounts.random(0, 6)), other.person->name);
    } else if (kind == 2) {
        chat(*speaker.person, "", "*e" + std::to_string(server.accounts.random(1, 15)));
    } else {
        const Session* const listener = server.sessionOf(*other.person);
        const char* const line = server.accounts.any(lines);
        chat(*speaker.person, listener ? words(*listener, line) : line, "");
    }
}

void Table::chat(const Person& person, const std::string& line, const std::string& sign,
                 const std::string& target) {
    tellAll(json::Object()
                .add("evt", "chattable")
                .add("Name", person.name)
                .add("NName", target)
                .add("Data", line)
                .add("T", sign));
}

void Table::hear(Person& person, const json::Value& request) {
    const std::string name = json::text(request, "evt");
    if (name == "autoExit") return leave(person);
    if (name != "chattable") {
        if (isRunning && seatOf(person)->isPlaying) game->act(person, request);
        return;
    }
    const std::string sign = json::text(request, "T"), line = json::text(request, "Data");
    const Person* const target = server.accounts.find(json::text(request, "NName"));
    if (line.size() > 500 || (line.empty() && !isSign(sign))) return;
    chat(person, line, isSign(sign) ? sign : "", target && seatOf(*target) ? target->name : "");
    // Whoever is talked to soon answers.
    talkTime = std::min(talkTime, server.now() + server.accounts.random(2000, 6000));
}

// --- Telling

void Table::tell(const Person& person, const json::Object& event) {
    server.tellTable(person, id, event.text());
}

void Table::tellAll(const json::Object& event) {
    const std::string text = event.text();
    for (auto& seat : seats) server.tellTable(*seat.person, id, text);
}

void Table::say(const Person& person, const char* english) {
    Session* const session = server.sessionOf(person);
    if (!session) return;
    server.tell(*session, json::Object().add("evt", "10").add("Cmd", words(*session, english)).text());
}

json::Object Table::describe(const Person& person) const {
    json::Object seat;
    seat.add("N", person.name).add("AG", person.chips).add("FId", 0).add("Av", person.avatar);
    seat.add("VIP", person.vip).add("isStart", true).add("sIP", "127.0.0.1");
    seat.add("displayName", person.displayName).add("id", person.id);
    return seat;
}

// All that sit here, or only those who play.
std::string Table::describeTable(const Person& viewer, bool withAll) const {
    std::string people;
    for (auto& seat : seats) {
        if (!withAll && !seat.isPlaying) continue;
        json::Object record = describe(*seat.person);
        if (seat.isPlaying) game->describe(record, *seat.person, viewer);
        people += (people.empty() ? "" : ",") + record.text();
    }
    json::Object table;
    table.add("M", stake).add("Id", id).add("T", rules.turnSeconds).add("Time", rules.turnSeconds);
    table.add("ArrP", json::parse("[" + people + "]"));
    if (isRunning) game->describe(table);
    return table.text();
}

}  // namespace practice
