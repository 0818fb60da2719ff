/*
 * Maps the name of a server event to the call that carries it out on the Tien Len table.
 * handleTienLenGameData logs the event and passes it with the map to handleTableEvent; a handler
 * then reads the fields and calls the table. Deals, plays, passes and cuts that lack a field they
 * need are dropped before the table changes.
 */
#include "games/tienlen/TienLenJsonParser.h"

#include "engine/log.h"
#include "games/tienlen/TienLenGameView.h"
#include "network/roundClock.h"
#include "table/Player.h"
#include "table/view/events.h"

namespace json = engine::json;

namespace {

constexpr float pauseAfterDeal = 0.5f;

// Who is at the table, and when it begins.
void gather(TienLenGameView& table, const TableEvent& event) {
    handleCommonEvent(table, event);
    table.timeToStart(roundClock::secondsLeft(event.seconds("time")));
}

// The finish entry hands over its data unread, since handleFinish itself copes with data that
// isn't a list.
const EventTable<TienLenGameView> events = {
    {"stable", gather},
    {"ctable", gather},
    {"jtable", gather},
    {"lc",
     [](auto& table, auto& event) {
         // Both the name and the cards must be there, or no deal starts.
         if (!event.has({"nameturn"}, {"arr"})) return;
         table.pauseEvents(pauseAfterDeal);
         table.handleStartGame(event.cards("arr", tienlen::fullHand), event.text("nameturn"),
                               event.seconds("T"), event.boolean("firstRound"));
     }},
    {"dc",
     [](auto& table, auto& event) {
         if (!event.has({"nameturn", "nextturn"}, {"arr"})) return;
         table.handleDanhBai(event.cards("arr", tienlen::fullHand), event.text("nameturn"),
                             event.text("nextturn"), event.integer("roundCount"));
     }},
    {"cc",
     [](auto& table, auto& event) {
         // A pass carries no cards, so only the two names are asked for.
         if (!event.has({"nameturn", "nextturn"})) return;
         table.handleBoLuot(event.text("nameturn"), event.text("nextturn"), event.integer("roundCount"));
     }},
    {"cutCard",
     [](auto& table, auto& event) {
         if (!event.has({"userCut", "user"})) return;
         table.handleCalculatorPoint(event.text("userCut"), event.text("user"),
                                     toldBalance(table, event, "userCut", "agUserCut"),
                                     toldBalance(table, event, "user", "agUser"), event.amount("ag"));
     }},
    {"finish", [](auto& table, auto& event) { table.handleFinish(event.data); }},
};

}  // namespace

void TienLenJsonParser::handleTienLenGameData(const json::Value& event) {
    engine::trace("\n\n*** evt TIEN LEN GAME DATA %s***\n\n", json::text(event, "evt").c_str());
    handleTableEvent(event, events);
}
