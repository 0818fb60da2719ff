#include "games/xocdia/XocDiaJsonParser.h"

#include "games/xocdia/XocDiaGameView.h"
#include "network/roundClock.h"
#include "table/view/events.h"

namespace {

// The clock leaves out what the start takes; a late one has no opening.
constexpr int usualRoundSeconds = 25, startSeconds = 5, lateStartSeconds = 1;

void startEvt(XocDiaGameView& table, const TableEvent& event) {
    const int seconds = event.seconds("time");
    table.deadline.tell(seconds > startSeconds ? float(seconds) : 0);
    table.startGame((seconds > startSeconds ? seconds : usualRoundSeconds) -
                    (roundClock::isFromBefore() ? lateStartSeconds : startSeconds));
}

void betEvt(XocDiaGameView& table, const TableEvent& event) {
    Player* const player = table.getPlayer(event.text("N"));
    if (player) table.onBet(player, readBets({event.text("Num"), event.text("M")}));
}

void finishEvt(XocDiaGameView& table, const TableEvent& event) {
    table.gameEnd(event.all, event.data);
}

const EventTable<XocDiaGameView> events = {
    {"startgame", startEvt},
    {"bet", betEvt},
    {"finish", finishEvt},
    // Common events that this table doesn't have. It is rebuilt only from "stable".
    {"vtable", ignoreEvent},
    {"rjtable", ignoreEvent},
    {"rtable", ignoreEvent},
    {"tip", ignoreEvent},
};

}  // namespace

void XocDiaJsonParser::handleXOCDIAGameData(const engine::json::Value& event) {
    handleTableEvent(event, events);
}
