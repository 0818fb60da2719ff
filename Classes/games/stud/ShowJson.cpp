/*
 * Turns the server's events for this table into calls on ShowView. The table of handlers is keyed
 * by event name; short events are handled in place and longer ones by the functions above it.
 * Handlers read the fields and pass them on, while the rules of a hand stay in the view.
 */
#include "games/stud/ShowJson.h"

#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "core/managers.h"
#include "engine/format.h"
#include "engine/log.h"
#include "games/stud/ShowView.h"
#include "network/roundClock.h"
#include "table/Player.h"
#include "table/view/events.h"

namespace json = engine::json;

namespace {

// How many cards the "lc" event is read for; startGame deals that many to each seated player.
constexpr size_t firstCards = 2;

float secondsLeftIn(const TableEvent& event) {
    return roundClock::exactlyLeft(float(bounded::secondsFromMilliseconds(event.all, "timeAction")));
}

void takeBetAction(ShowView& table, const TableEvent& event) {
    table.setOption({.userName = event.text("userName"),
                     .chipBet = event.balance("chipBet"),
                     .totalChipBet = event.balance("totalChipBet"),
                     .chipStack = toldBalance(table, event, "userName", "chipStack"),
                     .status = event.text("status"),
                     .nextName = event.text("nextName"),
                     .seconds = secondsLeftIn(event),
                     .chipForCall = event.balance("chipForCall")});
}

void takeTip(ShowView& table, const TableEvent& event) {
    // An event with "data" carries a message instead of a tip: it is shown, and no tip is played.
    if (!json::member(event.all, "data").IsNull()) return screens().showToast(event.text("data"));
    table.tipDealer(event.text("N"), event.balance("AGTip"));
    // The limits on the bet panel come from my stack, so they are set again after my own tip.
    if (table.isMyName(event.text("N")) && table.stateGame == GameView::PLAYING) table.offerMyStack();
}

// The chips go to the account, not to the table.
void takeGift(ShowView& table, const TableEvent& event) {
    if (!table.isMyName(event.text("N"))) return;
    screens().showToast(
        engine::format(CFS("nhan_ag_tu_server"), StringUtil::formatNumber(event.amount("M"))));
}

const EventTable<ShowView> studEvents = {
    {"vtable",
     [](auto& table, auto& event) {
         screens().showToast(CFS("txt_view_table"));
         table.handleVtable(event.data);
     }},
    {"lc",
     [](auto& table, auto& event) {
         // Clearing comes before startGame, because it would wipe the new cards and the flags that
         // startGame sets.
         table.stateGame = GameView::PLAYING;
         table.handleBeforeStartGame();
         table.startGame(event.cards("arr", firstCards));
     }},
    {"show_card",
     [](auto& table, auto& event) { table.setIdFirstCard(event.text("userName"), event.integer("idCard")); }},
    {"bm",
     [](auto& table, auto& event) {
         // The opening bet is only noted here. The first "cab" shows it, through setOption.
         table.firstBetName = event.text("userName");
         table.firstBetChip = event.balance("m");
     }},
    {"cab", takeBetAction},
    {"bc", [](auto& table, auto& event) { table.addCard(event.text("N"), event.integer("C")); }},
    {"finish",
     [](auto& table, auto& event) { table.handleFinish(json::member(event.all, "declarePacketsTrans")); }},
    {"buyin",
     [](auto& table, auto& event) {
         table.bringMoreChip(event.text("userName"), toldBalance(table, event, "userName", "chip"),
                             event.balance("ag"));
     }},
    {"tip", takeTip},
    {"am", takeGift},
};

}  // namespace

void ShowJson::handleShowGameData(const json::Value& event) {
    engine::trace("\n\n*** evt XI TO GAME DATA %s***\n\n", json::text(event, "evt").c_str());
    handleTableEvent(event, studEvents);
}
