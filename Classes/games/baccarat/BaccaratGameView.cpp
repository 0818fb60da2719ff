// The table's state, and the time for bets.
#include "games/baccarat/BaccaratGameView.h"

#include <limits>

#include "core/ConfigLoader.h"
#include "core/SoundManager.h"
#include "core/bounded.h"
#include "core/managers.h"
#include "games/baccarat/layout.h"
#include "network/roundClock.h"
#include "table/Player.h"
#include "table/view/TableCountdown.h"
#include "table/view/WaitingLabel.h"
#include "ui/widgets.h"

namespace json = engine::json;
using namespace engine;

namespace {

// From this many seconds left on, the hurry sound replaces the tick.
constexpr int hurrySeconds = 4;
constexpr float countdownDip = 30, countdownRise = 300;  // as its box leaves

}  // namespace

BaccaratGameView::BaccaratGameView() : bets(baccarat::gateCount, myName) {}

void BaccaratGameView::initView() {
    countdown = TableCountdown::addTo(this, TableCountdown::Last::zero);
    countdown->countIn(session().timeDice);  // the time in the background counts too
    initTableView();
    initCasinoCoins();
    initGateBet();
    initHis();
}

// --- Coming to the table

void BaccaratGameView::handleCtable(const Document& table) {
    GameView::handleCtable(table);
    showChipSelector(0);
    updateHis();
}

// My open bets are looked for in the message itself, as bets is filled only later, by readBets.
// The chip selector is shown in any case and hidden again below for ACT_TIME.
void BaccaratGameView::handleStable(const Document& table) {
    const std::string status = json::text(table, "gameStatus");
    // If my bets are still open, their round isn't over: Rebet keeps those of the round before.
    if (status == "BET_TIME" && hasBetsOfMine(table)) bets.clear();
    GameView::handleStable(table);
    showChipSelector(0);
    if (status == "BET_TIME") {
        // The deadline keeps the fraction and the countdown takes whole seconds: 12,700 gives 12.7
        // to the one and 12 to roundClock.
        const int milliseconds = bounded::count(table, "timeLeft", 1000 * bounded::mostSeconds);
        deadline.tell(float(milliseconds) / 1000);
        countDownStart(roundClock::secondsLeft(milliseconds / 1000));
        betOpen = true;
        readBets(table);
        if (bets.mine().empty()) rebetButton->setVisible(!bets.lastRound().empty());
    } else if (status == "ACT_TIME") {
        chipSelectorNode->setVisible(false);
        showWaitingLabel();
    }
    readHistory(table);
    updateHis();
}

// The label is remembered so that handleBetTime or closeBetting can take it away.
void BaccaratGameView::showWaitingLabel() {
    const auto label = waitingDots(CFS("baccarat_wait"), 40);
    label->setScale(narrowing());
    add(label, baccarat::layout::cardRow());
    waitingLabel = label;
}

// --- The betting window

void BaccaratGameView::handleBetTime(int secondsTold) {
    // The deadline gets the seconds as the server told them; the countdown and the players' turns
    // run on what roundClock makes of them.
    const int seconds = roundClock::secondsLeft(secondsTold);
    deadline.tell(float(secondsTold));
    rebetButton->setVisible(!bets.lastRound().empty());
    setDoubleEnabled(false);
    if (waitingLabel) waitingLabel->remove();
    // Keeps the chip chosen before, and works out anew which chips my money still allows.
    showChipSelector(selectedChipIndex);
    betOpen = true;
    countDownStart(seconds);
    for (auto& player : listPlayer) {
        player->setReady(true);
        player->startTurn(float(seconds));
    }
}

void BaccaratGameView::closeBetting() {
    betOpen = false;
    setDoubleEnabled(false);
    chipSelectorNode->setVisible(false);
    if (waitingLabel) waitingLabel->remove();
    // The countdown may have run out by itself and already sent the box away. Without this check
    // the box would dip and rise a second time.
    if (countdown->isCounting()) stopCountDownStart();
    for (auto& player : listPlayer) player->endTurn();
}

void BaccaratGameView::countDownStart(int seconds) {
    // The box may still be leaving from an earlier countdown; its pending hide would otherwise
    // make the new one vanish.
    countdownBox->stopActions();
    countdownBox->setPlace(baccarat::layout::cardRow());
    countdownBox->setVisible(true);
    // The starting number is silent. From 10 on, 9 to 5 tick and 4 and below hurry.
    const auto updateTimeStart = [this, seconds](int left) {
        countdownLabel->setText(std::to_string(left));
        if (left == seconds) return;
        SoundManager::playSFX(left > hurrySeconds ? SOUNDS_CLOCK_TICK_MP3 : SOUNDS_CLOCK_HURRY_MP3);
    };
    // Running out only sends the box away. betOpen stays true, which is why the taps also ask the
    // deadline.
    countdown->start(seconds, updateTimeStart, [this] { stopCountDownStart(); });
}

// The box drops by countdownDip at once, then rises and hides. countDownStart puts it back in its
// place.
void BaccaratGameView::stopCountDownStart() {
    countdown->stop();
    countdownBox->setY(countdownBox->place().y - countdownDip);
    countdownBox->run(sequence(moveBy(0.4f, {0, countdownRise}), hide()));
}

// --- The shoe's results

// What isn't told stays as it is. A history replaces the old one whole: a new shoe's is shorter.
void BaccaratGameView::readHistory(const Document& table) {
    // The present count is its own fallback, so a missing field changes nothing; a negative one
    // becomes 0.
    const auto read = [&table](const char* name, int& count) {
        count = bounded::count(table, name, std::numeric_limits<int>::max(), count);
    };
    read("bankerWinCount", totals.bankerWinCount);
    read("playerWinCount", totals.playerWinCount);
    read("tieWinCount", totals.tieWinCount);
    read("playerPairCount", totals.playerPairCount);
    read("bankerPairCount", totals.bankerPairCount);
    // Without this check a message that has no history would give an empty list and wipe the
    // roads.
    if (json::member(table, "history").IsArray())
        resultHistory = bounded::ints(table, "history", baccarat::longestHistory);
}

// The same totals stand on the table and in the history panel, so both are set here.
void BaccaratGameView::updateHis() {
    bankerWinCountLabel->setText(std::to_string(totals.bankerWinCount));
    playerWinCountLabel->setText(std::to_string(totals.playerWinCount));
    tieWinCountLabel->setText(std::to_string(totals.tieWinCount));
    historyView->updateHistory(totals, resultHistory);
}
