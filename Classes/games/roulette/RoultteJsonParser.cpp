/*
 * Hands each server event for the roulette table to a lambda picked by the event's name, which
 * reads the fields it needs and calls one RoultteView method.
 */
#include "games/roulette/RoultteJsonParser.h"

#include "core/StringUtil.h"
#include "engine/log.h"
#include "games/roulette/RoultteView.h"
#include "table/view/events.h"

namespace json = engine::json;

namespace {

const EventTable<RoultteView> events = {
    {"timeToStart",
     [](auto& table, auto& event) { table.onStartGame(StringUtil::stringToInt(event.text("data"))); }},
    {"make_bet",
     [](auto& table, auto& event) {
         // -1 stands in for an id that can't be read; handleBet ignores bets whose id isn't mine.
         table.handleBet(json::int64(event.all, "playerId", -1), event.data, event.balance("totalBet"));
     }},
    {"finish", [](auto& table,
                  auto& event) { table.onFinishGame(json::integer(event.all, "result", -1), event.data); }},
    {"tip", ignoreEvent},  // nobody deals here
};

}  // namespace

void RoultteJsonParser::handleRoultteGameData(const json::Value& event) {
    engine::trace("\n\n*** evt ROULTTE GAME DATA %s***\n\n", json::text(event, "evt").c_str());
    handleTableEvent(event, events);
}
