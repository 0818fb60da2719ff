// Who comes to a table, what he is told of it, and who leaves.
#include <algorithm>

#include "practice/table.h"

namespace json = engine::json;

namespace practice {

namespace {

constexpr int tooPoor = 1;                  // why someone had to leave
constexpr int64_t longestAbsence = 60'000;  // where no round starts, which would take the seat before

// Fills only the gaps: if the game has set "AG" itself, its value stays and the usual one is
// skipped, so no name appears twice.
void addMissing(json::Object& object, const json::Object& usual) {
    for (auto& member : usual.value().GetObject()) {
        const std::string name = json::asText(member.name);
        if (!json::has(object.value(), name.c_str())) object.add(name.c_str(), member.value);
    }
}

// The client adds a watcher's own seat itself, and hears of other watchers as newcomers.
bool isListed(const Table& table, const std::string& event, const Seat& seat, const Person& viewer) {
    // During a round, "vtable" and "rjtable" list only those who play. `tellArrival` then reports
    // the remaining seats one by one, so each other seat reaches the viewer once, by one way or
    // the other.
    if (event == "vtable" && seat.person == &viewer) return false;
    return seat.isPlaying || !table.isRunning || (event != "vtable" && event != "rjtable");
}

}  // namespace

// Points into `seats`, so it holds only until someone joins or is removed.
Seat* Table::seatOf(const Person& person) {
    const auto found = std::ranges::find(seats, &person, &Seat::person);
    return found == seats.end() ? nullptr : &*found;
}

const Seat* Table::seatOf(const Person& person) const {
    // The other overload merely searches, so nothing is changed through the cast.
    return const_cast<Table*>(this)->seatOf(person);
}

bool Table::hasHumans() const {
    return std::ranges::any_of(seats, [](const Seat& seat) { return seat.person->isHuman; });
}

bool Table::isHere(const Person& person) const {
    // Bots have no session and count as present all the time.
    return !person.isHuman || server.sessionOf(person);
}

// --- Coming

bool Table::join(Person& person) {
    if (std::ssize(seats) >= rules.seats || person.chips < leastChips()) return false;
    seats.push_back({.person = &person, .seenTime = server.now()});
    game->seated(person);
    // Comes before anyone is told, because this arrival may start the countdown that `tellOf` and
    // `snapshot` send as "time".
    planRound();
    for (auto& seat : seats) {
        if (seat.person != &person) tellOf(seats.back(), *seat.person);
    }
    tellArrival(person);
    return true;
}

void Table::welcomeBack(Person& person) {
    // Takes back a wish to leave made during the round; otherwise `clearSeats` would still remove
    // him at its end.
    seatOf(person)->isLeaving = false;
    tellArrival(person);
}

void Table::tellOf(const Seat& newcomer, const Person& viewer) {
    tell(viewer, event("jtable", describe(newcomer, viewer)).add("time", secondsToStart()));
}

void Table::tellArrival(Person& person) {
    Session* const session = server.sessionOf(person);
    if (!session) return;
    const Seat& own = *seatOf(person);
    // His place is the index of his seat in the list.
    const auto place = static_cast<int8_t>(&own - seats.data());
    server.send(*session, wire::make<io_protocol::JoinResponsePacket>(id, place, 0, 0));
    // Without a dealer he learns that he has joined, but gets no picture of the table.
    if (!server.hasDealer) return;
    tell(person, snapshot(person));
    const std::string name = game->arrivalEvent(own);
    for (auto& seat : seats) {
        if (&seat != &own && !isListed(*this, name, seat, person)) tellOf(seat, person);
    }
    game->arrived(person);
}

json::Object Table::describe(const Seat& seat, const Person& viewer) const {
    const Person& person = *seat.person;
    json::Object record, usual;
    // The game describes the seat first, so that `addMissing` can give its values precedence over
    // the usual ones.
    game->describeSeat(record, seat, viewer);
    usual.add("N", person.name).add("AG", person.chips).add("FId", 0).add("Av", person.avatar);
    usual.add("VIP", person.vip).add("isStart", true).add("sIP", "127.0.0.1");
    addMissing(record, usual.add("displayName", person.displayName).add("id", person.id));
    return record;
}

json::Object Table::snapshot(const Person& viewer) const {
    const std::string name = game->arrivalEvent(*seatOf(viewer));
    // A copy, so that filtering for this viewer leaves the real seats alone.
    std::vector<Seat> listed = seats;
    std::erase_if(listed, [&](const Seat& seat) { return !isListed(*this, name, seat, viewer); });
    json::Object facts, usual;
    game->describeTable(facts, viewer);
    usual.add("M", stake).add("Id", id).add("T", rules.turnSeconds).add("Time", rules.turnSeconds);
    usual.add("ArrP", arrayOf(listed, [&](const Seat& seat) { return describe(seat, viewer); }));
    addMissing(facts, usual);
    return std::move(event(name, facts).add("time", secondsToStart()));
}

// --- Going

void Table::leave(Person& person) {
    Seat* const seat = seatOf(person);
    if (!seat) return;
    if (seat->isPlaying) {
        // Whoever is in the round keeps his seat until `clearSeats` runs after the result.
        seat->isLeaving = true;
    } else {
        remove(person);
    }
}

void Table::remove(Person& person, const char* reason) {
    Session* const session = server.sessionOf(person);
    takeBack(person);
    // Told while he still has his seat, so that he hears it too. A code of 0 and no words mean
    // that he left without a stated reason.
    tellAll(game->leaveEvent(person, *reason ? tooPoor : 0, session ? words(*session, reason) : ""));
    std::erase_if(seats, [&](const Seat& seat) { return seat.person == &person; });
    if (session) server.send(*session, wire::make<io_protocol::LeaveResponsePacket>(id, 0, 0));
    // Counts the seats, so it has to follow the erasing: one player too few now stops the
    // countdown.
    planRound();
    game->unseated(person);
}

void Table::removeAbsent() {
    for (auto& seat : seats) {
        if (isHere(*seat.person)) seat.seenTime = server.now();
        // Removes one at a most, because `remove` erases from the list this loop walks; the next
        // step finds others. Those in a round are spared, and someone last seen 61 seconds ago
        // goes.
        if (!seat.isPlaying && server.now() - seat.seenTime > longestAbsence) return remove(*seat.person);
    }
}

}  // namespace practice
