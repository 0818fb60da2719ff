// Coming to the table, and how a round starts and ends.
#include "core/ConfigLoader.h"
#include "core/SoundManager.h"
#include "core/StringUtil.h"
#include "core/bounded.h"
#include "core/managers.h"
#include "engine/log.h"
#include "games/roulette/HistoryPanel.h"
#include "games/roulette/RoultteView.h"
#include "games/roulette/rules.h"
#include "table/Player.h"
#include "table/PlayerView.h"
#include "table/view/GuideView.h"
#include "table/view/layers.h"
#include "table/view/parts.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr float announceSeconds = 1;
constexpr float totalTextWidth = 0.6f;  // of its box
constexpr size_t mostResults = 1000;
constexpr int roundIsRunning = 1;  // "S" of the table's state

}  // namespace

// --- Arriving and leaving

void RoultteView::handleStable(const Document& table) {
    GameView::handleStable(table);
    // Without an ArrP array the balance, the phase and the bet time stay as they are; the two
    // handlers below take them in any case.
    if (json::member(table, "ArrP").IsArray()) takeBalanceAndPhase(table);
}

void RoultteView::handleCtable(const Document& table) {
    GameView::handleCtable(table);
    takeBalanceAndPhase(table);
}

void RoultteView::handleRjtable(const Document& table) {
    GameView::handleRjtable(table);
    takeBalanceAndPhase(table);
}

void RoultteView::takeBalanceAndPhase(const Document& table) {
    // me is read without a check, so it must be set by now; each of the three callers runs
    // GameView's handler first.
    user().ag = me->money;
    if (json::integer(table, "S") != roundIsRunning) return;
    // Whoever arrives in a running round can bet at once, without resetRound and without the start
    // animation.
    stateGame = PLAYING;
    deadline.tell(0);
    setBetTime(true);
}

void RoultteView::updateViewPostions() {
    // The parent changes before the base class sets places, since a place counts from the parent.
    // Under tableNode my view also slides along when the wheel comes in.
    if (me && me->view && me->view->parent() != tableNode.get()) me->view->changeParent(tableNode);
    GameView::updateViewPostions();
}

bool RoultteView::mustStay() const {
    // A player without chips on the board may go even while the round runs. onResetGame empties
    // listChipsBeted and so lifts the hold.
    return stateGame == PLAYING && !listChipsBeted.empty();
}

// --- The round

void RoultteView::setBetTime(bool isOpen) {
    isBetTime = isOpen;
    chipSelector->setVisible(isOpen);
    spinButton->setBright(isOpen);
    // Hidden whether betting opens or closes, so whoever wants the label must show it after this
    // call.
    waitLabel->setVisible(false);
    hideHighlights();
}

void RoultteView::onStartGame(int seconds) {
    resetRound();
    deadline.tell(float(seconds));
    waitLabel->setVisible(false);
    if (me) me->setReady(true);  // who only watched may bet from now on

    const auto start = animation(ANIMATION_XOCDIA_SKELETON_JSON);
    const auto dimmer = ui::shade(tableNode->size());
    start->add(dimmer, -1);
    tableNode->add(start, tableNode->centre(), layers::tips);
    start->play(animationInLanguage("start"), false);
    startAnimation = start;
    timeline->keep(start);
    SoundManager::playSFX(SOUNDS_START_GAME_MP3);

    timeline->at(announceSeconds, [this, seconds] {
        trace("-----> time bet: %d", seconds);
        startAnimation->remove();
        setBetTime(true);
    });
}

// Whatever the event lacks, the round comes to its end: without a number nothing spins, and without a word of
// me nothing is paid.
void RoultteView::onFinishGame(int result, const Document& players) {
    trace("----->  Vao finish");
    // A pending announcement would otherwise still call setBetTime(true) after the round has
    // ended.
    timeline->cancel();
    stateGame = PLAYING;
    resultNumber = result;
    // Cleared first, so that an event without my entry leaves nothing won or staked and
    // onEffectFinish takes me for a mere watcher.
    resultData = {};
    for (auto& player : bounded::list(players, mostResults)) {
        if (json::int64(player, "playerId", -1) != user().userId) continue;
        resultData = {bounded::balance(player, "agWin"), bounded::balance(player, "agBet"), std::nullopt};
        if (json::member(player, "ag").IsInt64()) resultData.balance = bounded::balance(player, "ag");
        // The net result. With 900 in user().ag, 100 staked and 300 won, a sent balance of 1200
        // gives 1200 - 900 - 100 = 200; without one, 900 + 300 takes its place and gives the same.
        // user().ag itself changes later, in onEffectFinish, so this must be reckoned against the
        // old value.
        setMyResult(resultData.balance.value_or(user().ag + resultData.won) - user().ag - resultData.staked);
    }

    setBetTime(false);
    stopWaitingForServer();
    book.endRound();
    refreshClientBets();
    putWheelAway();
    // The show is skipped, but onEffectFinish still takes over the balance and resets the board;
    // it marks no cells, pays no chips and leaves the history alone.
    if (!roulette::isNumber(result)) {
        log("the wheel has no number %d", result);
        return onEffectFinish();
    }
    hideGroupMenu();
    if (BasePopup* const guide = GuideView::getInstance()) guide->onBack();
    if (BasePopup* const history = roulette::HistoryPanel::getInstance()) history->onBack();
    bringWheelIn();
}

void RoultteView::handleUnreadableFinish(const Document& event) {
    // A missing result becomes -1, which is no pocket, and the empty document holds no players;
    // the round then just closes. A readable number still spins the wheel.
    onFinishGame(json::integer(event, "result", -1), Document());
}

void RoultteView::resetRound() {
    GameView::resetRound();
    hasBetThisRound = false;
    // Must come before onResetGame: this call hides waitLabel, and onResetGame shows it again.
    setBetTime(false);
    putWheelAway();
    onResetGame();
}

void RoultteView::onResetGame() {
    stopWaitingForServer();
    book.clear();
    listChipsBeted.clear();
    allChips->removeAll();
    refreshClientBets();
    setRoundBetTotal(0);
    if (winLoseAnimation) winLoseAnimation->remove();
    for (auto& gate : gates) gate->reset();
    bankButton->setEnabled(false);
    waitLabel->setVisible(true);
}

void RoultteView::setRoundBetTotal(int64_t total) {
    roundBetTotal = total;
    roundBetLabel->setText(StringUtil::formatMoneyNumber(total));
    // Fitted after each new text, because the width depends on the digits.
    ui::fit(roundBetLabel, totalTextWidth * roundBetLabel->parent()->width());
}

void RoultteView::updateMoney() {
    if (me) me->updateMoney(user().ag, false);
}
