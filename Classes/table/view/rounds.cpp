// What the rounds of all games share: their start, turns, their end and the events that wait for it.
#include "core/managers.h"
#include "engine/clock.h"
#include "engine/log.h"
#include "network/SocketSend.h"
#include "table/Player.h"
#include "table/PlayerView.h"
#include "table/bets/Chip.h"
#include "table/view/GameView.h"
#include "tracking/TrackingManager.h"

namespace {

constexpr float queueTick = 0.1f;  // a hold may end so much too early
constexpr double secondsToRead = 2;

}  // namespace

void GameView::handleBeforeStartGame() {
    // Those who only watch are not reported as playing.
    if (stateGame != VIEWING) {
        TrackingManager::SendTracking(TRACKING_TYPE::PlayGame_);
        TrackingManager::SendTracking(TRACKING_TYPE::UserActive);
    }
    btnReady->setVisible(false);
    btnStart->setVisible(false);
    for (auto& player : listPlayer) player->clearState();
    updateViewPostions();
}

void GameView::holdEvents(float seconds) {
    session().listDelayEvt.hold(seconds);
}

void GameView::pauseEvents(float seconds) {
    session().listDelayEvt.pause(seconds);
}

// The timeline goes first, so that none of its remaining steps acts on the cards and chips that
// are cleared after it. `listChip` is emptied before its chips are removed, so the loop runs over
// a list that nobody else can change.
void GameView::resetRound() {
    timeline->cancel();
    for (auto& player : listPlayer) player->endTurn();
    clearAllCard();
    for (auto& chip : std::exchange(listChip, {})) chip->remove();
}

// Without a readable result there is nothing to show: the table is cleared and the round ends in
// the usual way, with no delay.
void GameView::handleUnreadableFinish(const Document&) {
    resetRound();
    handleFinishGame(0);
}

void GameView::skipEndOfRound() {
    timeline->finish();
    if (!isRunning()) return;  // its last step has closed the table
    resetRound();
    for (auto& player : listPlayer) {
        if (player->view) player->view->removeFlyingChips();
        player->updateMoney();
    }
    tellMyResult();
    handleFinishGame(0);
}

// In place of its parts, of which some have just been told.
void GameView::tellMyResult() {
    while (engine::Node* const part = child(risingAmount)) part->remove();
    // Has to be worked out before the next line resets `myResult`. A result shown at 10.0 is told
    // again if the player skips at 11.5, but not at 12.5. The reset happens even if nothing is
    // told, so no result comes twice.
    const bool isRead = engine::frameTime() - myResult.shownAt > secondsToRead;
    const int64_t change = std::exchange(myResult, {}).change;
    PlayerView* const seat = me ? me->view.get() : nullptr;
    if (!seat || isRead) return;
    seat->hideAmount();
    if (change != 0) showEffectWhenFinish(seat->place(), change);
}

void GameView::myResultShown() {
    myResult.shownAt = engine::frameTime();
}

void GameView::handleFinishGame(float delay) {
    for (auto& player : listPlayer) player->setTrangThai(0);
    session().listDelayEvt.extend(delay);
    engine::trace("delaytime = %f", session().listDelayEvt.secondsHeld());
    // The tick would repeat, so its first run stops it before ending the round.
    ownTicks->every(delay, "end of round", [this](float) {
        ownTicks->stopTick("end of round");
        endRound();
    });
}

void GameView::endRound() {
    // A wish to leave that was noted during the round by `onBackClick` is sent now.
    if (isRegisterLeave && !game.hasOwnExit) SocketSend::sendBackGame();
    for (auto& player : listPlayer) {
        // The host counts as ready from the start; the others have to say so again.
        // `checkShowButtonReady` reads these marks, so they are set before it is called.
        if (!game.keepsReadyMarks) player->setReady(player->host);
        player->endTurn();
    }
    engine::trace("Game Waiting");
    // While steps remain the player can still skip them, and `tellMyResult` then needs the result.
    if (!timeline->hasSteps()) myResult = {};
    stateGame = WAITING;
    checkShowButtonReady();
    // In these games `removePlayer` leaves the seats alone, so the gaps are closed here.
    if (game.keepsSeats) updateViewPostions();
    if (session().roundsPlayed >= 1 && user().vip == 0) SocketSend::upVip();
    // Steps that are added from now on don't lengthen the hold.
    holdEvents(timeline->hasSteps() ? timeline->secondsLeft() + queueTick : 0);
}

void GameView::setTurn(const std::string& name, Action ended, float seconds) {
    // Every turn ends first, so at most one player has the turn, and a name that isn't at the
    // table leaves nobody with it.
    for (auto& player : listPlayer) player->endTurn();
    Player* const player = getPlayer(name);
    if (!player) return;
    player->startTurn(seconds);
    if (ended && player->view) player->view->setEndTurnCallBack(std::move(ended));
    player->setTrangThai(0);
}
