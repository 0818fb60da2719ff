/*
 * Runs a round of Mau Binh from the deal to the showdown. deal fills the places and starts the
 * clock; requests in act and the bots' timers both lead to submit. When all have submitted or time
 * is up, close completes the missing hands, handles the jackpot and, after a pause, calls finish,
 * which scores, settles and tells the results. Places and results share their indexes, and both
 * outlive the round, because the snapshots read them while the showdown lasts.
 */
#include "practice/games/maubinh/dealer.h"

#include <algorithm>

#include "practice/table/jackpot.h"

namespace json = engine::json;

namespace practice {

using namespace binh;

namespace {

constexpr double fastestBot = 7, slowestBot = 20;  // seconds after the deal
constexpr double lastLook = 1, jackpotShow = 2.2;  // seconds before the results
constexpr int64_t prizeLevels[] = {10'000, 1'000, 100}, prizeInStakes = 500;

json::Object countdownEvent(int seconds) {
    return std::move(event("countdowntostart").add("data", std::to_string(seconds)));
}

}  // namespace

// The levels must stay in falling order, since the first that the stake reaches counts: a stake of
// 2,500 reaches 1,000 and gives 500,000, one below 100 gives nothing.
int64_t MauBinh::jackpotPrize(int64_t stake) {
    for (const int64_t level : prizeLevels) {
        if (stake >= level) return level * prizeInStakes;
    }
    return 0;
}

// --- Arranging

void MauBinh::roundPlanned(double seconds) {
    table.tellAll(countdownEvent(int(seconds)));
}

void MauBinh::deal() {
    const Cards deck = table.shuffledCards();
    places.clear();
    isClosed = false;
    for (Person* const person : table.players()) {
        // The number of places so far tells where the next hand starts: the third player gets the
        // cards from index 26 to 38.
        const auto start = deck.begin() + maubinh::handSize * std::ssize(places);
        places.push_back({person, {Cards(start, start + maubinh::handSize)}});
    }
    // A second loop, because the bots' timers keep references to their places, which a later
    // push_back could leave dangling.
    for (Place& place : places) {
        const std::string codes = listOf(place.hand.cards, [](int code) { return std::to_string(code); });
        table.tell(*place.person, event("lc").add("data", codes).add("T", table.rules.turnSeconds));
        if (place.person->isHuman) continue;
        // A bot's 20 seconds at most lie well within the 60 of the round, so it submits before the
        // time is up.
        table.after(table.anyTime(fastestBot, slowestBot), [this, &place] {
            arrangeFor(place);
            submit(place);
        });
    }
    closingTime = table.server.now() + table.rules.turnSeconds * 1000;
    table.after(table.rules.turnSeconds, [this] { close(); });
}

void MauBinh::arrangeFor(Place& place) {
    place.hand.cards = bestArrangement(place.hand.cards);
    // The check gives a kind of special hand or zero, so a bot, or a player who is arranged for,
    // declares whatever special hand comes out.
    place.hand.isDeclared = maubinh::checkMauBinh(valuesOf(place.hand.cards));
}

void MauBinh::act(Person& person, const json::Value& request) {
    if (isClosed) return;
    Place& place = *findHand(places, person);
    const std::string name = json::text(request, "evt");
    if (name == "ufsc") {
        // Only the submission is taken back. The hand and isArranged stay, so if time runs out
        // now, his last arrangement still counts.
        place.isSubmitted = false;
        return table.tellAll(event("ufsc").add("Name", person.name));
    }
    if (name != "fsc" && name != "declare") return;
    const Hand hand = {json::ints(json::array(request, "Arr")), name == "declare"};
    // A request may reorder the cards that were dealt but not swap, repeat or drop one.
    if (!std::ranges::is_permutation(hand.cards, place.hand.cards)) return;
    if (hand.isDeclared && !maubinh::checkMauBinh(valuesOf(hand.cards))) return;
    // This must be worked out before the next line replaces the old hand with the new one.
    const bool isUntouched = json::boolean(request, "Auto") && hand.cards == place.hand.cards;
    place.hand = hand;
    // A hand that he never touched doesn't foul for him.
    if (isUntouched && !hand.isDeclared && maubinh::isFoul(valuesOf(hand.cards))) {
        arrangeFor(place);
    }
    submit(place);
}

// The others don't learn that a hand is special.
void MauBinh::submit(Place& place) {
    place.isSubmitted = place.isArranged = true;
    for (auto& seat : table.seats) {
        const bool isOwnDeclaration = place.hand.isDeclared && seat.person == place.person;
        table.tell(*seat.person, event(isOwnDeclaration ? "declare" : "fsc").add("Name", place.person->name));
    }
    // A hand that was taken back holds up this early end until it is submitted again or the time
    // is up.
    if (std::ranges::all_of(places, &Place::isSubmitted)) close();
}

// --- The end

// Who never submitted a hand gets the best one.
void MauBinh::close() {
    // The last submission and the timer from deal can both lead here. The first call sets the flag
    // and goes on, a second one returns, so the jackpot isn't fed twice for one round.
    if (std::exchange(isClosed, true)) return;
    double wait = lastLook;
    feedJackpot(table, table.stake * std::ssize(places));
    for (Place& place : places) {
        // This asks for isArranged, not isSubmitted, so an arrangement that was taken back isn't
        // replaced.
        if (!place.isArranged) arrangeFor(place);
        if (!winsJackpot(place.hand.cards)) continue;
        payJackpot(table, *place.person, jackpotPrize(table.stake));
        wait = jackpotShow;
    }
    table.after(wait, [this] { finish(); });
}

// A point is worth a stake. If a loser hasn't enough, the winners share what there is.
void MauBinh::settle() {
    // The losers pay first, and pot gathers what they really paid. Take a stake of 100 and points
    // of 6, 3 and -9, where the loser has 600: the pot is 600, and the winners get 600 * 6 / 9 =
    // 400 and then 200 * 3 / 3 = 200.
    int64_t pot = 0, pointsWon = 0;
    for (size_t i = 0; i < places.size(); ++i) {
        const int points = results[i].total;
        places[i].change = points < 0 ? table.settle(*places[i].person, points * table.stake) : 0;
        pot -= places[i].change;
        pointsWon += std::max(points, 0);
    }
    for (size_t i = 0; i < places.size(); ++i) {
        const int points = results[i].total;
        if (points <= 0) continue;
        places[i].change = table.settle(*places[i].person, pot * points / pointsWon);
        table.takeBack(*places[i].person);
        // Pot and points shrink together, so the last winner divides by his own points and gets
        // the whole rest. If the shares are settled in full, 100 for three winners of a point each
        // becomes 33, 33 and 34.
        pot -= places[i].change;
        pointsWon -= points;
    }
}

void MauBinh::finish() {
    std::vector<Hand> hands;
    for (auto& place : places) hands.push_back(place.hand);
    results = score(hands);
    settle();
    // The event carries each player's change and his chips, so it has to be built after settle.
    table.tellAll(finishEvent());
    const double seconds = showdownTime();
    resultEndTime = table.server.now() + int64_t(seconds * 1000);
    table.finish(seconds);
}

json::Object MauBinh::finishEvent() const {
    const auto describe = [this](const Place& place) {
        // The index comes from the address, so describe must be given the elements of places
        // themselves, not copies.
        const Result& result = results[&place - places.data()];
        json::Object entry;
        entry.add("N", place.person->name).add("M", place.change).add("AG", place.person->chips);
        entry.add("BL", result.isFouled).add("MB", result.special).add("ArrCard", place.hand.cards);
        for (const maubinh::Row row : maubinh::allRows) {
            // Rows count from 0 here and from 1 in the event, so the front row is sent as hesochi1
            // and bonuschi1.
            const std::string number = std::to_string(row + 1);
            entry.add(("hesochi" + number).c_str(), result.rowPoints[row]);
            entry.add(("bonuschi" + number).c_str(), result.rowBonuses[row]);
        }
        entry.add(
            "ArrWin", arrayOf(result.wins, [this](const Result::Win& win) {
                return std::move(
                    json::Object().add("Name", places[win.loser].person->name).add("Score", win.points));
            }));
        return entry;
    };
    return event("finish", arrayOf(places, describe));
}

// What the client takes: to turn the cards, for fouls and special hands, the rows, sweep and scoops, the
// money.
double MauBinh::showdownTime() const {
    const auto normal = std::ranges::count_if(results, &Result::isNormal);
    // With four seats, four normal hands and no win in all three rows, this makes 2.5 + 15, and
    // 6.3 at the end, 23.8 seconds. One such win over a single player adds 2.
    double seconds = 2.5 + (normal < std::ssize(table.seats) ? 2 : 0) +
                     (normal > 1    ? 15
                      : normal == 1 ? 2
                                    : 0);
    for (auto& result : results) {
        if (!result.isNormal() || result.wins.empty()) continue;
        seconds += isSweep(result, results.size()) ? 3.5 : result.wins.size() == 1 ? 2 : 3.8;
    }
    return seconds + 6.3;
}

// --- Snapshots. Who comes during the showdown is told its result.

bool MauBinh::isResultShown() const {
    // resultEndTime starts at 0, so nothing counts as shown before the first finish.
    return table.server.now() < resultEndTime;
}

std::string MauBinh::arrivalEvent(const Seat& seat) const {
    if (!isResultShown()) return TableGame::arrivalEvent(seat);
    return placeOf(*seat.person) ? "rjtable" : "vtable";
}

void MauBinh::arrived(Person& person) {
    if (!isResultShown() && table.secondsToStart() > 0)
        table.tell(person, countdownEvent(table.secondsToStart()));
}

void MauBinh::describeTable(json::Object& facts, const Person&) const {
    facts.add("bonusScore", bonusScores).add("instantWin", instantWins);
    if (isResultShown()) facts.add("result", finishEvent());
    if (!table.isRunning) return;
    // Whole seconds until the closing, rounded down, and 0 once the hands are closed although the
    // round still runs.
    facts.add("T", isClosed ? 0 : (closingTime - table.server.now()) / 1000).add("result", json::Value());
}

void MauBinh::describeSeat(json::Object& record, const Seat& seat, const Person& viewer) const {
    const Place* const place = placeOf(*seat.person);
    if (!place || (!seat.isPlaying && !isResultShown())) return;
    const bool isOpen = isResultShown() || seat.person == &viewer;
    // Until the results are shown, the others' cards go out as 13 zeros, which keep the length but
    // tell nothing.
    record.add("A", !place->isSubmitted).add("Arr", isOpen ? place->hand.cards : Cards(maubinh::handSize));
}

}  // namespace practice
