/*
 * Ties the names of server events to calls on the three-dice table. `handleBauCuaGameData` passes
 * the event on with this list, and each entry takes the fields it needs out of the event.
 */
#include "games/baucua/BauCuaJsonParser.h"

#include "games/baucua/BauCuaHistory.h"
#include "games/baucua/BauCuaView.h"
#include "network/roundClock.h"
#include "table/view/events.h"

namespace {

// The clock leaves out what the start takes; a late one has no opening.
constexpr int usualRoundSeconds = 23, startSeconds = 5, lateStartSeconds = 2;

const EventTable<BauCuaView> events = {
    {"startgame",
     [](auto& table, auto& event) {
         table.turnTime = event.seconds("time", usualRoundSeconds);
         table.deadline.tell(float(event.seconds("time")));
         // If 23 seconds are left, the clock gets 18, or 21 when the start is from before.
         table.setTimeStart(roundClock::secondsLeft(table.turnTime) -
                            (roundClock::isFromBefore() ? lateStartSeconds : startSeconds));
         table.gameStart();
     }},
    {"bet",
     [](auto& table, auto& event) {
         Player* const player = table.getPlayer(event.text("N"));
         // A bet by someone who isn't at the table is dropped, because `onBet` uses the player
         // without a check.
         if (player) table.onBet(player, readBets({event.text("Num"), event.text("M")}));
     }},
    {"unbet", [](auto& table, auto& event) { table.unBet(event.text("N")); }},
    {"finish", [](auto& table, auto& event) { table.gameEnd(event.all, event.data); }},
    {"history", [](auto& table, auto& event) { table.history->addCurHistory(event.data); }},
    {"rtable", ignoreEvent},  // nobody has to get ready here
};

}  // namespace

void BauCuaJsonParser::handleBauCuaGameData(const engine::json::Value& event) {
    handleTableEvent(event, events);
}
