/*
 * Maps the names of table events to handlers that read the event's data and call the table's view.
 * An event enters at handleBinhGameData and goes with the map to handleTableEvent. Short answers
 * are plain forwarding calls, while joining, returning, planning and dealing have functions of
 * their own, because there the order of the calls matters.
 */
#include "games/maubinh/BinhJsonParser.h"

#include "engine/log.h"
#include "games/maubinh/BinhGameView.h"
#include "network/roundClock.h"
#include "table/view/events.h"

namespace json = engine::json;

namespace {

constexpr int secondsLostOnReturn = 5;

int secondsLeftIn(const TableEvent& event) {
    return roundClock::secondsLeft(bounded::seconds(event.data, "T"));
}

void watchRound(BinhGameView& table, const TableEvent& event) {
    table.handleVtable(event.data);
    // Tested after handleVtable has taken in the data: a table that already has its result gets
    // neither a hand to arrange nor a countdown.
    if (table.hasResult) return;
    table.initPlayerCard();
    table.countDown(secondsLeftIn(event));
}

// The server is asked to take my arrangement back; its answer opens the panel.
void returnToRound(BinhGameView& table, const TableEvent& event) {
    table.handleRjtable(event.data);
    if (table.hasResult) return;
    table.initPlayerCard();
    // The clock of a returning player runs short on purpose: with 20 seconds left it starts at 15.
    table.countDown(secondsLeftIn(event) - secondsLostOnReturn);
    table.onXepLaiClick(nullptr);
}

void startRound(BinhGameView& table, const TableEvent& event) {
    // The event's data is the card list itself, while bounded::cards looks under a key, so the
    // list is first wrapped in an object.
    const std::vector<int> codes =
        bounded::cards(json::Object().add("cards", event.data).value(), "cards", maubinh::handSize);
    // This check stands before the first change to the table, so a hand of the wrong size leaves
    // the state, the turn time and the cards as they were.
    if (codes.size() != maubinh::handSize) return engine::log("event lc has no whole hand");
    table.stateGame = GameView::PLAYING;
    table.handleBeforeStartGame();
    // The present turnTime is passed along as the value to fall back on when the event names none.
    table.turnTime = event.seconds("T", table.turnTime);
    table.startGame(codes);
}

void planRound(BinhGameView& table, const TableEvent& event) {
    // The data is a bare number here. It is clamped before the clock sees it, so -3 counts as 0
    // and a huge value as mostSeconds.
    table.countDownStart(
        roundClock::secondsLeft(std::clamp(json::asInt(event.data), 0, bounded::mostSeconds)));
}

const EventTable<BinhGameView> binhEvents = {
    {"vtable", watchRound},
    {"rjtable", returnToRound},
    {"countdowntostart", planRound},
    {"lc", startRound},
    {"fsc", [](auto& table, auto& event) { table.soBaiResponse(event.text("Name")); }},
    {"ufsc", [](auto& table, auto& event) { table.xepLaiResponse(event.text("Name")); }},
    {"declare", [](auto& table, auto& event) { table.declareResponse(event.text("Name")); }},
    {"finish", [](auto& table, auto& event) { table.finishGame(event.data); }},
    {"tip", ignoreEvent},  // this table has no dealer
};

}  // namespace

void BinhJsonParser::handleBinhGameData(const json::Value& event) {
    engine::trace("\n\n*** evt BINH GAME DATA %s***\n\n", json::text(event, "evt").c_str());
    handleTableEvent(event, binhEvents);
}
