/*
 * Pairs the names of the server's events with what the table does on each, and hands both to
 * handleTableEvent. Only an accepted bet needs more than a line or two: it is paid from the
 * player's money before the table shows it.
 */
#include "games/baccarat/BaccaratJsonParser.h"

#include "core/ConfigLoader.h"
#include "core/managers.h"
#include "games/baccarat/BaccaratGameView.h"
#include "table/Player.h"
#include "table/view/events.h"

namespace json = engine::json;

namespace {

void acceptBet(BaccaratGameView& table, const TableEvent& event) {
    Player* const player = table.getPlayerByID(json::int64(event.data, "pid"));
    if (!player) return;
    // Never negative, so a bet can't raise the player's money.
    const int64_t amount = bounded::balance(event.data, "chipBet");
    player->updateMoney(player->money - amount, false);
    table.playerBetting(player, json::text(event.data, "side"), amount);
}

const EventTable<BaccaratGameView> events = {
    {"start",
     [](auto& table, auto& event) {
         table.handleBetTime(bounded::secondsFromMilliseconds(event.data, "finishAfter"));
         table.handleBeforeStartGame();
     }},
    {"betAccepted", acceptBet},
    {"betError",
     [](auto&, auto& event) {
         // Other refusals pass without a message.
         if (json::text(event.data, "actionResult") == "MAX_BET")
             screens().showToast(CFS("baccarat_over_limit"));
     }},
    {"finish", [](auto& table, auto& event) { table.handleFinish(event.data); }},
    {"rjtable", ignoreEvent},
    {"tip", ignoreEvent},
};

}  // namespace

void BaccaratJsonParser::handleBaccaratGameData(const json::Value& event) {
    handleTableEvent(event, events);
}
