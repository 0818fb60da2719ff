#include "games/tienlen/TienLenJsonParser.h"

#include "core/managers.h"
#include "engine/log.h"
#include "games/tienlen/TienLenGameView.h"
#include "table/view/events.h"

namespace json = engine::json;

namespace {

constexpr float pauseAfterDeal = 0.5f;

// What follows a deal waits a moment.
void holdNextEvents() {
    session().listDelayEvt.push_back({{}, pauseAfterDeal});
}

// Who is at the table, and when it begins.
void gather(TienLenGameView& table, const TableEvent& event) {
    handleCommonEvent(table, event);
    table.timeToStart(event.integer("time"));
}

const EventTable<TienLenGameView> events = {
    {"stable", gather},
    {"jtable", gather},
    {"lc",
     [](auto& table, auto& event) {
         if (!event.has({"nameturn"}, {"arr"})) return;
         holdNextEvents();
         table.handleStartGame(event.ints("arr"), event.text("nameturn"), event.integer("T"),
                               event.boolean("firstRound"));
     }},
    {"dc",
     [](auto& table, auto& event) {
         if (!event.has({"nameturn", "nextturn"}, {"arr"})) return;
         table.handleDanhBai(event.ints("arr"), event.text("nameturn"), event.text("nextturn"),
                             event.integer("roundCount"));
     }},
    {"cc",
     [](auto& table, auto& event) {
         if (!event.has({"nameturn", "nextturn"})) return;
         table.handleBoLuot(event.text("nameturn"), event.text("nextturn"), event.integer("roundCount"));
     }},
    {"cutCard",
     [](auto& table, auto& event) {
         if (!event.has({"userCut", "user"})) return;
         table.handleCalculatorPoint(event.text("userCut"), event.text("user"), event.int64("agUserCut"),
                                     event.int64("agUser"), event.int64("ag"));
     }},
    {"finish", [](auto& table, auto& event) { table.handleFinish(event.data); }},
};

}  // namespace

void TienLenJsonParser::handleTienLenGameData(const json::Value& event) {
    engine::log("\n\n*** evt TIEN LEN GAME DATA %s***\n\n", json::text(event, "evt").c_str());
    handleTableEvent(event, events);
}
