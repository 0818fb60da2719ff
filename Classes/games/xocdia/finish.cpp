// The end of a round. The result tells which doors light up and where chips fly; the balances are the
// server's.
#include "core/SoundManager.h"
#include "core/bounded.h"
#include "core/managers.h"
#include "engine/random.h"
#include "games/xocdia/XocDiaGameView.h"
#include "games/xocdia/XocDiaRoad.h"
#include "resources/ResourceCatalogue.h"
#include "table/Player.h"
#include "table/PlayerView.h"
#include "table/bets/AreaChips.h"
#include "table/bets/ResultOverlay.h"
#include "tracking/VUQSocketIO.h"

using namespace engine;

namespace {

constexpr float openSeconds = 3, openLift = 200;
constexpr int winnerBlinks = 10;
constexpr size_t mostResults = 100;

}  // namespace

void XocDiaGameView::gameEnd(const Document& event, const Document& results) {
    timeline->finish();
    closeBetting();
    restBowl();
    resultCode = json::integer(event, "result");
    readResults(results);
    updateListNumWin();
    updateViewDiceWin();

    timeline->at(0.01f, [this] { runAnimationOpen(); });
    timeline->at(3.01f, [this] { earned(); });
    timeline->at(4.01f, [this] { payBetWin(); });
    timeline->at(5.01f, [this] { payForPlayer(); });
    timeline->at(6.01f, [this] { effWinLose(); });
    timeline->at(9.51f, [this] { resultOverlay->setVisible(false); });
}

// The result code stands outside the broken data.
void XocDiaGameView::handleUnreadableFinish(const Document& event) {
    gameEnd(event, Document());
}

void XocDiaGameView::readResults(const Document& results) {
    endRows.clear();
    for (auto& row : bounded::list(results, mostResults)) {
        const Player* const player = getPlayer(json::text(row, "N"));
        if (!player) continue;
        endRows.push_back(
            {player->name, bounded::balance(row, "AG", player->money), bounded::amount(row, "M")});
        if (player != me) continue;
        setMyResult(endRows.back().change);
        user().ag = endRows.back().balance;
        VUQSocketIO::getInstance()->emitUpdateInfo();
    }
}

// --- The coins

// The winners stay lit until the next round.
void XocDiaGameView::updateListNumWin() {
    for (int door = 0; door < xocdia::doorCount; ++door) {
        if (!xocdia::wins(door, resultCode)) continue;
        const auto blink = sequence(fadeTo(0.41f, 100), fadeTo(0.41f, 255));
        doorButtons[size_t(door)].button->run(after(1.5f, repeat(winnerBlinks, blink)));
    }
}

// The white ones lie side by side, from any coin on.
void XocDiaGameView::updateViewDiceWin() {
    const int whites = xocdia::whiteCoinsOf(resultCode).value_or(0);
    const int first = engine::random(0, xocdia::coinCount - 1);
    for (int i = 0; i < xocdia::coinCount; ++i) {
        coinSprites[size_t((first + i) % xocdia::coinCount)]->setPicture(coinPicture(i < whites));
    }
}

// Without a result that can be read, there are no coins to show.
void XocDiaGameView::runAnimationOpen() {
    if (!xocdia::whiteCoinsOf(resultCode)) return;
    SoundManager::playSFX(SOUNDS_BAUCUA_OPEN_MP3);
    bowlSprite->run(together(moveBy(openSeconds, {0, openLift}), fadeOut(openSeconds)));
}

// --- The chips

void XocDiaGameView::earned() {
    if (xocdia::whiteCoinsOf(resultCode)) history->addHistory(xocdia::parityOf(resultCode));
    bool hadChips = false;
    for (int door = 0; door < xocdia::doorCount; ++door) {
        if (xocdia::wins(door, resultCode)) continue;
        book.clearArea(door);
        hadChips |= chipLayer->collect(door);
    }
    if (hadChips) SoundManager::playSFX(SOUNDS_CHIP_LOSER_MP3);
    updateBetMOney();
}

void XocDiaGameView::payBetWin() {
    for (int door = 0; door < xocdia::doorCount; ++door) {
        for (auto& [owner, bet] : book.bettors(door)) chipLayer->pay(door, owner, xocdia::payout(door, bet));
    }
}

// The winning doors go on showing the round's amounts.
void XocDiaGameView::payForPlayer() {
    if (chipLayer->sendHome()) SoundManager::playSFX(SOUNDS_CHIP_WINNER_MP3);
    book.clear();
}

void XocDiaGameView::effWinLose() {
    handleFinishGame(1);
    for (auto& row : endRows) {
        Player* const player = getPlayer(row.name);
        if (!player) continue;
        showEffectWhenFinish(getViewPositionOfPlayer(player), row.change);
        if (player == me && row.change < 0) me->money = row.balance;  // my loss isn't counted down
        player->updateMoney(row.balance, false);
        if (player != me) continue;
        resultOverlay->show(row.change);
        myResultShown();
    }
}
