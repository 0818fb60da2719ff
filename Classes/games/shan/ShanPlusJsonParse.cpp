/*
 * Connects the names of server events with calls on the two Shan tables. Each of the two handlers
 * builds its list of events once, from its own entries and those added by withSharedEvents, and
 * passes it to handleTableEvent with the message. Small helpers turn fields into what the views
 * take, such as seconds from milliseconds or a list of PlayerShan. No state of the game is kept
 * here; it goes straight to the view.
 */
#include "games/shan/ShanPlusJsonParse.h"

#include "games/shan/ShanPlusGameView.h"
#include "games/shan/ShanPlusGameView2.h"
#include "network/roundClock.h"
#include "table/Player.h"
#include "table/view/events.h"

namespace {

constexpr int startLead = 5;  // seconds of "timeToStart" that aren't counted

// For times that run against the round clock. readWaitTime takes its seconds without this step.
int secondsOf(const TableEvent& event, const char* key) {
    return roundClock::secondsLeft(bounded::secondsFromMilliseconds(event.all, key));
}

std::vector<PlayerShan> shanHandsOf(const TableEvent& event) {
    std::vector<PlayerShan> hands;
    for (auto& entry : bounded::list(event.data, shan::mostEntries)) {
        hands.push_back(PlayerShan::read(entry, "arr", "score"));
    }
    return hands;
}

// Works for both tables through the base class, since each overrides startGame. The score is
// passed on raw here, whereas "bc" converts it first.
void dealHands(ShanTable& table, const TableEvent& event) {
    table.startGame(event.cards("arr", 2), event.integer("rate"), event.integer("score"));
}

// Before the table is rebuilt, which starts a clock with it.
void readWaitTime(ShanPlusGameView2& table, const TableEvent& event) {
    const int seconds = bounded::secondsFromMilliseconds(event.data, "waitTime");
    // A missing or zero time keeps the last one, which is 25 seconds at the start.
    if (seconds > 0) table.waitSeconds = seconds;
    handleCommonEvent(table, event);
}

template <class View>
EventTable<View> withSharedEvents(EventTable<View> own) {
    // The lambdas are generic, so one set serves both views. No name here occurs in a view's own
    // list; "lc", "timeout" and "pokpok" stand there because the tables treat them differently.
    own.insert({
        {"sgame", [](auto& table, auto&) { table.btnStart->setVisible(false); }},
        {"startdealer", [](auto& table, auto& event) { table.beforeStartGame(event.all); }},
        {"bm", [](auto& table, auto& event) { table.datCuoc(event.text("N"), event.balance("AG")); }},
        {"bc",
         [](auto& table, auto& event) {
             table.bocBai(event.text("N"), event.integer("rate"), event.integer("C"),
                          shan::tinhDiem(event.integer("score")));
         }},
        {"finish", [](auto& table, auto& event) { table.onFinish(event.data); }},
        {"am",
         [](auto& table, auto& event) {
             // The name may belong to nobody at the table, and then the event is dropped. "M" is a
             // change, not a balance: 500 and an M of 200 give 700.
             Player* const player = table.getPlayer(event.text("N"));
             if (player) player->updateMoney(player->money + event.amount("M"), false);
         }},
    });
    return own;
}

}  // namespace

void ShanPlusJsonParse::handleShanPlusData(const engine::json::Value& all) {
    // Static, so it is built at the first event and used again. The lambdas capture nothing and
    // get the table as an argument, so the list isn't tied to one table.
    static const auto events = withSharedEvents<ShanPlusGameView>({
        {"ltable",
         [](auto& table, auto& event) {
             handleCommonEvent(table, event);
             // After the common handling, so the banker is looked up among the players who are
             // then at the table.
             table.updatePosDealer();
         }},
        {"lc", [](auto& table, auto& event) { dealHands(table, event); }},
        {"pokpok",
         [](auto& table, auto& event) {
             for (auto& hand : shanHandsOf(event)) table.pokDeng(hand);
         }},
        {"timeout",
         [](auto& table, auto& event) { table.setTurnReceiveCard(event.text("NN"), secondsOf(event, "T")); }},
    });
    handleTableEvent(all, events);
}

void ShanPlusJsonParse2::handleShanPlus2Data(const engine::json::Value& all) {
    static const auto events = withSharedEvents<ShanPlusGameView2>({
        {"ctable", readWaitTime},
        {"stable", readWaitTime},
        {"vtable", readWaitTime},
        {"rjtable", readWaitTime},
        {"timeToStart",
         [](auto& table, auto& event) {
             // 12 seconds left count down from 7. With 3 left this gives -2, which setTimeStart
             // raises to 0.
             table.setTimeStart(table.START, secondsOf(event, "time") - startLead);
         }},
        {"lc",
         [](auto& table, auto& event) {
             // Stored before the deal, so it is already in place when startGame runs.
             table.phaseSeconds = secondsOf(event, "T");
             dealHands(table, event);
         }},
        {"timeout", [](auto& table, auto&) { table.setTurnReceiveCard(); }},
        {"pokpok",
         [](auto& table, auto& event) {
             for (auto& hand : shanHandsOf(event)) table.addPlayerShan(hand);
         }},
        {"bankerTakeCard", [](auto& table, auto& event) { table.setTurnDealer(secondsOf(event, "time")); }},
    });
    handleTableEvent(all, events);
}
