// The table as the server describes it to who sits down, comes to watch, or is back after a lost link.
#include "core/ConfigLoader.h"
#include "core/bounded.h"
#include "core/managers.h"
#include "games/maubinh/BinhGameView.h"
#include "table/Player.h"
#include "table/view/events.h"

namespace json = engine::json;
using namespace engine;
using namespace maubinh;

namespace {

// Upper limits for the lists read from a message, passed along with each read.
constexpr size_t mostBonuses = 32, mostSeatRecords = 2 * seatCount;
constexpr float waitingToastGap = 2;  // seconds

// Until the next countdown cancels it.
void toastWhileWaiting(Timeline* timeline) {
    // Each toast plans the next one 2 s later on the same timeline, so cancelling the timeline
    // ends the chain.
    timeline->at(waitingToastGap, [timeline] {
        screens().showToast(CFS("txt_waiting_game"));
        toastWhileWaiting(timeline);
    });
}

}  // namespace

void BinhGameView::readBonuses(const Document& table) {
    bonusScores = bounded::ints(table, "bonusScore", mostBonuses);
    instantWins = bounded::ints(table, "instantWin", mostBonuses);
}

// --- Between rounds

void BinhGameView::handleCtable(const Document& table) {
    GameView::handleCtable(table);
    readBonuses(table);
}

void BinhGameView::handleStable(const Document& table) {
    GameView::handleStable(table);
    readBonuses(table);
}

// --- During a round, or its showdown

void BinhGameView::handleVtable(const Document& table) {
    screens().showToast(CFS("txt_view_table"));
    GameView::handleVtable(table);
    restoreRound(table);
}

void BinhGameView::handleRjtable(const Document& table) {
    screens().showToast(CFS("txt_reconnect_table"));
    GameView::handleRjtable(table);
    restoreRound(table);
}

void BinhGameView::restoreRound(const Document& table) {
    stopCountDownStart();
    autoFlag = true;
    for (auto& record : bounded::list(table, "ArrP", mostSeatRecords)) {
        Player* const player = getPlayer(json::text(record, "N"));
        if (!player || (player == me && stateGame == VIEWING)) continue;
        // "A" is true while he is still arranging, so it is turned round here.
        player->arranged = !json::boolean(record, "A");
        giveCards(player, bounded::cards(record, "Arr", handSize));
    }
    placePlayers();  // now it is known who only watches
    readBonuses(table);
    const json::Value& result = json::member(table, "result");
    // Set before the result is shown, because initPlayerCard reads it to leave out the arranging
    // marks.
    hasResult = result.IsObject();
    if (hasResult) showLastResult(TableEvent(result).data);
}

void BinhGameView::initPlayerCard() {
    for (auto& player : playersWithCards()) {
        layFan(player);
        for (auto& card : player->cards) card->setTextureWithCode(card->code);
    }
    if (!hasResult) showArrangeStates();
}

void BinhGameView::showLastResult(const Document& results) {
    // With balances: each player is put back to the money from before the round, so that
    // showExchangeMoney below can add the change once.
    readResults(results, true);
    const Players players = playersWithCards();
    for (auto& player : players) {
        // There is no step-by-step showdown here, so the whole total is added up at once. Rows
        // worth 3, a win of 6 and a loss of 2 make 7.
        for (const Row row : allRows) player->scoreTotal += player->rowFactor[row] + player->rowBonus[row];
        for (auto& other : players) player->scoreTotal += winOver(player, other) - winOver(other, player);
    }
    // Shows the earlier balance first; the exchange that follows moves it to the new one.
    for (auto& player : listPlayer) player->updateMoney();
    showResultMarks();
    initPlayerCard();
    showExchangeMoney();
    toastWhileWaiting(timeline);
}

void BinhGameView::showResultMarks() {
    for (auto& player : playersWithCards()) {
        initSpritePlayer(player);
        setPointTotal(player);
    }
}

// When somebody comes to watch or goes, the others may move to other seats. Their cards and marks go along.
void BinhGameView::updateViewPostions() {
    placePlayers();
    // The marks belong to seats, not players, so they are cleared and drawn again for the new
    // places.
    hideSeatMarks();
    for (auto& player : playersWithCards()) {
        // My own cards keep their place, and cards not yet visible are left alone.
        if (player != me && player->cards.front()->isVisible()) layFan(player);
    }
    if (hasResult) return showResultMarks();
    // The arranging marks have a meaning only while the clock runs.
    if (clockTimer->isVisible()) showArrangeStates();
}
