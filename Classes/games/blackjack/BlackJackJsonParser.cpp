// All that an event tells is in its "data", and times are milliseconds.
#include "games/blackjack/BlackJackJsonParser.h"

#include "core/ConfigLoader.h"
#include "core/managers.h"
#include "engine/log.h"
#include "games/blackjack/BlackJackGameView.h"
#include "network/roundClock.h"
#include "table/rules/cards.h"
#include "table/view/events.h"

namespace json = engine::json;

namespace {

int64_t playerIdIn(const TableEvent& event) {
    return json::int64(event.data, "pid");
}

// The event's "time" is turned into seconds before roundClock works on it, so the bet countdown
// and the insurance countdown both receive whole seconds.
int secondsLeftIn(const TableEvent& event) {
    return roundClock::secondsLeft(bounded::secondsFromMilliseconds(event.data, "time"));
}

// Reads the fields that a hit and a double have in common. "hand" becomes a yes or no: 0 gives
// false, any other number true. The initializers must keep the order in which Draw declares its
// members, or this does not compile.
BlackJackGameView::Draw drawIn(const TableEvent& event) {
    return {.playerId = playerIdIn(event),
            .hand = json::integer(event.data, "hand") != 0,
            .card = bounded::face(event.data, "cardsCode"),
            .score = BlackJackGameView::readScore(event.data),
            .isBusted = json::boolean(event.data, "busted"),
            .change = bounded::amount(event.data, "agAdd")};
}

// --- The table

void handleBlackJackCreateTable(BlackJackGameView& table, const TableEvent& event) {
    // Two separate methods whose names differ only in the case of one letter. Both get the same
    // data, one after the other, and the handler for "stable" works in the same way.
    table.handleCtable(event.data);
    table.handleCTable(event.data);
}

void handleBlackJackSTable(BlackJackGameView& table, const TableEvent& event) {
    table.handleStable(event.data);
    table.handleSTable(event.data);
}

// Serves "rjtable" directly and "vtable" through the next handler, so a change here reaches both.
// The handling shared with other events comes first, then the table gets the open card, the
// players and the status.
void handleBlackJackReconnect(BlackJackGameView& table, const TableEvent& event) {
    handleCommonEvent(table, event);
    table.handleViewTable(bounded::face(event.data, "dealersOpenCard"), json::array(event.data, "ArrP"),
                          json::text(event.data, "status"));
}

void handleBlackJackGameViewTable(BlackJackGameView& table, const TableEvent& event) {
    screens().showToast(CFS("txt_view_table"));
    handleBlackJackReconnect(table, event);
}

void handleBlackJackLeaveTable(BlackJackGameView& table, const TableEvent& event) {
    table.handleLtable(json::text(event.data, "Name"), event.integer("errorCode"),
                       json::text(event.data, "message"));
}

// --- The round

void handleBlackJackStartTime(BlackJackGameView& table, const TableEvent& event) {
    table.resetRound();  // a round without bets has no end of its own
    table.stateGame = GameView::PLAYING;
    table.handleBeforeStartGame();
    table.countDownStart(secondsLeftIn(event));
}

void handleBlackJackStartGame(BlackJackGameView& table, const TableEvent& event) {
    table.chiaBai(bounded::face(event.data, "dealersOpenCardCode"), json::array(event.data, "playerCard"));
}

void handlerBlackJackBet(BlackJackGameView& table, const TableEvent& event) {
    // For my own seat this does more than move chips: an accepted bet above zero turns me from a
    // viewer back into a player.
    table.handleBetAccepted(playerIdIn(event), bounded::balance(event.data, "agBet"));
}

void handleResultsInsuranceBlackJack(BlackJackGameView& table, const TableEvent& event) {
    table.resultsInsurance(json::array(event.data, "results"));
}

void handlePlayerHitBlackJack(BlackJackGameView& table, const TableEvent& event) {
    table.handleHit(drawIn(event));
}

// A double is a draw with a bet: the same fields as for a hit, and "agBet" besides.
void handlePlayerDoubleBlackJack(BlackJackGameView& table, const TableEvent& event) {
    table.handleDouble(drawIn(event), bounded::balance(event.data, "agBet"));
}

void handlePlayerStoodBlackJack(BlackJackGameView& table, const TableEvent& event) {
    // Here "hand" is passed on as the number itself, not as the yes or no that drawIn makes of it.
    table.handleStand(playerIdIn(event), json::integer(event.data, "hand"));
}

void handlerBlackJackIrFinish(BlackJackGameView& table, const TableEvent& event) {
    // An event that could not be read still has to end the round, so the table gets the whole of
    // it and none of the fields below are looked up.
    if (event.isUnreadable()) return table.handleUnreadableFinish(event.all);
    table.onIrFinish(bounded::face(json::member(event.data, "dealersSecondCard"), "code"),
                     json::array(event.data, "results"));
}

// The dealer's cards and scores are read as two lists under the same limit, mostCards; the
// players' results stay raw JSON for the table to take apart.
void handlerBlackJackFinish(BlackJackGameView& table, const TableEvent& event) {
    table.onFinish(bounded::cards(event.data, "cardsCode", blackjack::mostCards),
                   bounded::ints(event.data, "score", blackjack::mostCards),
                   json::array(event.data, "packets"));
}

// Maps each event name to its handler. Handlers of a single call are written in place, and events
// that need no answer here are listed with ignoreEvent.
const EventTable<BlackJackGameView> blackJackEvents = {
    {"ctable", handleBlackJackCreateTable},
    {"stable", handleBlackJackSTable},
    {"vtable", handleBlackJackGameViewTable},
    {"rjtable", handleBlackJackReconnect},
    {"ltable", handleBlackJackLeaveTable},
    {"rtable", [](auto& table, auto& event) { table.setReadyForPlayer(json::text(event.data, "Name")); }},
    {"cctable", [](auto& table, auto& event) { table.handleCCtable(json::text(event.data, "Name")); }},
    {"am", ignoreEvent},
    {"tip", ignoreEvent},

    {"start", handleBlackJackStartTime},
    {"betAccepted", handlerBlackJackBet},
    {"cards", handleBlackJackStartGame},
    {"insuranceTime", [](auto& table, auto& event) { table.timeInsurance(secondsLeftIn(event)); }},
    {"playerInsured",
     [](auto& table, auto& event) {
         table.chipInsurance(playerIdIn(event), bounded::balance(event.data, "chip"));
     }},
    {"insureErr", [](auto&, auto&) { screens().showToast(CFS("not_enought_money_insurance")); }},
    {"insuranceResult", handleResultsInsuranceBlackJack},
    {"decisionTurn", [](auto& table, auto& event) { table.timeAction(event.data); }},
    {"playerHit", handlePlayerHitBlackJack},
    {"playerDoubled", handlePlayerDoubleBlackJack},
    {"playerStood", handlePlayerStoodBlackJack},
    {"playerSplit", [](auto& table, auto& event) { table.playerSlpitBlackJack(event.data); }},
    {"irFinish", handlerBlackJackIrFinish},
    {"finish", handlerBlackJackFinish},
};

}  // namespace

// The only way in from outside: it logs the event's name, then lets handleTableEvent find the
// handler in the table above.
void BlackJackJsonParser::handleBlackJackGameData(const json::Value& event) {
    engine::trace("evt BLACKJACK %s", json::text(event, "evt").c_str());
    handleTableEvent(event, blackJackEvents);
}
