// A spin from the tap to the moment when the reels stand.
#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/bounded.h"
#include "core/managers.h"
#include "games/slot/SlotView.h"
#include "lobby/gamelist/GameListView.h"
#include "network/Socket.h"
#include "network/SocketSend.h"
#include "table/view/parts.h"
#include "tracking/VUQSocketIO.h"
#include "ui/DialogUtil.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr int64_t spinsInPurse = 20;                 // at the suggested bet
constexpr float usualStep = 0.2f, quickStep = 0.1f;  // seconds of a reel's step
constexpr float undimTime = 0.1f;

bool hasLink() {
    return Socket::getInstance()->connected && !session().isLoggingIn &&
           session().timeWithoutPacket < GamePlayManager::linkLost;
}

void offerShop() {
    // The lobby's list is looked up when the button is tapped, not when the dialog opens, because
    // it may not be there then.
    DialogUtil* const dialog = screens().showWarningDialog(CFS("not_enought_gold"), CFS("shop"), [] {
        if (screens().gameListView) screens().gameListView->onAddGold();
    });
    if (dialog) dialog->addButtonClose();
}

}  // namespace

// --- Arriving

void SlotView::resetMachine() {
    // Does nothing unless a result is awaited, so the effects are stopped once more below, after
    // the flags are cleared.
    abortSpin();
    isAutoSpin = isSpinning = false;
    stopAllEffectSauFN();
}

void SlotView::genslot(const slot::Grid& grid) {
    slotViews = grid;
    // The list is emptied before the old columns are removed, and is then filled from the left, so
    // that an index in it is also a reel's number.
    for (auto& column : std::exchange(listReelCol, {})) column->remove();
    for (int reel = 0; reel < slot::reelCount; ++reel) {
        listReelCol.push_back(ReelCol::create(grid[size_t(reel)]));
        listReelCol.back()->setScale(slot::reelScale);
        btnTable->add(listReelCol.back(), reelPlace(reel));
    }
    // The ring and the shade are made once and outlast the reels, which are replaced at each call.
    if (!animRound) {
        const auto ring = loopingAnimation(ANIMATION_SLOT_ANIM_ROUND_SKELETON_JSON);
        btnTable->add(ring, reelPlace(slot::anticipatedReel), 1);
        animRound = ring;
        const auto shade = Sprite::create(slot::picture(BKG_TABLE_BLACK_PNG));
        shade->setSize(btnTable->size());
        shade->setOpacity(0);
        btnTable->add(shade, btnTable->centre(), 1);
        bgTableBlack = shade;
    }
    animRound->setVisible(false);
    lineCycleCount = 0;
    updateResult(spinPrompt);
}

// A player who is back after a lost link keeps his bet, and the total of his free spins.
void SlotView::CtableFreeSpin(int freeSpinCount, int64_t singleLineBet) {
    // Must come before the two flags are overwritten: they still tell whether a series was under
    // way, and only then is its total kept.
    if (!isFreeSpinResult || !isFreeSpin) totalFreeSpinWin = freeSpinWinType = 0;
    freeSpinLeft = freeSpinCount;
    isFreeSpin = isFreeSpinResult = freeSpinCount > 0;
    if (isFreeSpin) {
        chooseBet(betLevels().closest(singleLineBet));
    } else {
        // The first time, the bet is the highest whose total is at most a twentieth of the chips:
        // with 1,000,000 chips, up to 50,000 a spin.
        chooseBet(isConfigured ? betLevels().closest(lineBet)
                               : betLevels().highest(user().ag / spinsInPurse));
    }
    isConfigured = true;
    showMoney();
    showFreeSpinCount(freeSpinLeft);
    showFreeSpinMode(isFreeSpin);
    showSpinMode();
}

// --- Starting

// A single spin's result is only cut short; the next tap spins.
void SlotView::onSpin() {
    if (isRunningEff && !isAutoSpin && !isFreeSpin) return stopAllEffectSauFN();
    if (!isConfigured || isSpinning) return;
    if (!hasLink()) isAutoSpin = false;
    stopAllEffectSauFN();
    if (!hasLink()) return screens().showToast(CFS("err_network"));
    chooseBet(betLevels().closest(lineBet));
    if (!charge()) return offerShop();
    // Only the display counts down. freeSpinLeft stays until the result brings a new number, so
    // abortSpin can show the old count again.
    if (freeSpinLeft > 0) showFreeSpinCount(freeSpinLeft - 1);
    isAwaitingResult = true;
    // Noted before sending: if the number of links differs later, the connection that carried this
    // spin is gone, and update gives the spin up.
    spinLink = Socket::getInstance()->links();
    SocketSend::sendSpinSlot(lineBet, isFreeSpin);
    startReels();
}

// The bet falls to what he can pay. False if he can pay none.
bool SlotView::charge() {
    // Stays 0 for a free spin, so that abortSpin has nothing to give back.
    chargedChips = 0;
    if (isFreeSpin) return true;
    // If no level can be paid, highest returns indexBet and the bet stays as it is; the next check
    // then refuses the spin.
    if (user().ag < totalBet) chooseBet(betLevels().highest(user().ag, indexBet));
    if (user().ag < totalBet) return false;
    chargedChips = totalBet;
    user().ag -= chargedChips;
    showMoney();
    VUQSocketIO::getInstance()->emitUpdateInfo();
    return true;
}

void SlotView::startReels() {
    isSpinning = true;
    isFinish = isFiveOfKind = isWildScatter = isBigWin = isMegaWin = false;
    // Needed before updateResult below, which shows the prompt instead of the lines played once
    // the count has passed its limit.
    lineCycleCount = 0;
    for (auto& column : listReelCol) {
        column->stopAllActionCol();
        column->speed = isAutoSpin || isFreeSpin ? quickStep : usualStep;
        column->isStop = false;
        column->spin();
    }
    showSpinMode();
    updateResult(linesPlayed);
}

void SlotView::stopAllEffectSauFN() {
    // Steps still planned for the last result must not reach into the next spin; setfinish relies
    // on this too when it starts the reels itself.
    resultSteps->cancel();
    clearLines();
    if (bgTableBlack) {
        bgTableBlack->stopActions();
        bgTableBlack->run(fadeOut(undimTime));
    }
    isFinish = true;
    isRunningEff = false;
    // True while a free spin's result is shown and more are to come. After the last one isFreeSpin
    // is false, so the total is captioned as a last win and the balance is shown again.
    const bool isInSeries = isFreeSpinResult && isFreeSpin;
    if (agWin > 0 || totalFreeSpinWin > 0) {
        showWin(isFreeSpinResult ? totalFreeSpinWin : agWin, isInSeries ? "txt_total_win" : "txt_last_win");
    }
    if (!isInSeries) showMoney();
    showFreeSpinMode(isFreeSpin);
    showSpinMode();
    showBetCaption();
    updateResult(spinPrompt);
}

// --- Waiting

// Between spins the balance also changes by purchases and gifts.
void SlotView::update(float) {
    updateShade();
    // The count of links also catches a connection that was lost and restored between two calls,
    // when hasLink is true again.
    if (isAwaitingResult && (!hasLink() || Socket::getInstance()->links() != spinLink)) abortSpin();
    if (!isFinish || isFreeSpin || shownMoney == user().ag) return;
    showMoney();
    showBetCaption();
}

// The reels go back to the last result. The stake comes back too, unless a new sign-in has already told the
// true balance.
void SlotView::abortSpin() {
    // Taking the flag down first makes this work once for each spin, so a stake is not returned
    // twice.
    if (!std::exchange(isAwaitingResult, false)) return;
    const bool isSignedInAnew = hasLink() && Socket::getInstance()->links() != spinLink;
    if (!isSignedInAnew) user().ag = bounded::sum(user().ag, chargedChips);
    if (hasLink()) SocketSend::sendUAG();
    for (size_t reel = 0; reel < listReelCol.size(); ++reel) {
        // The symbols are set before the stop flag, as in stop, so that the column has its target
        // when it is told to halt.
        listReelCol[reel]->stopSlots = slotViews[reel];
        listReelCol[reel]->isStop = true;
    }
    isSpinning = isAutoSpin = false;
    showFreeSpinCount(freeSpinLeft);
    stopAllEffectSauFN();
}

// --- Stopping

// A result that nobody waits for any more has been paid all the same: the reels turn to show it.
void SlotView::setfinish(int64_t win, const slot::Grid& grid, const std::vector<int>& lines,
                         const std::vector<int64_t>& lineWins, int spinsLeft, int type, int64_t balance,
                         bool wasFree) {
    if (!std::exchange(isAwaitingResult, false)) {
        stopAllEffectSauFN();
        startReels();
    }
    slotViews = grid;
    winningLine = lines;
    listLineWin = lineWins;
    agWin = win;
    agAtResult = user().ag;
    agAfterSpin = balance;
    freeSpinLeft = spinsLeft;
    // This flag is about the spin just played, isFreeSpin about the next one: the spin that wins a
    // series has false and true, its last one true and false.
    isFreeSpinResult = wasFree;
    // Type 0 without chips becomes noWin. Type 0 with 50 chips stays ordinaryWin, and type 100
    // stays freeSpins even with no chips.
    winType = type != slot::ordinaryWin || win != 0 ? type : slot::noWin;
    isFreeSpin = freeSpinLeft > 0;
    stop(winType);
}

void SlotView::stop(int type) {
    // setfinish has already set isFreeSpin for the next spin, so a spin that wins free spins also
    // stops quickly.
    const slot::StopTimes times =
        slot::stopTimes(slotViews, isAutoSpin || isFreeSpin ? slot::quickStop : type);
    for (size_t reel = 0; reel < listReelCol.size(); ++reel) {
        resultSteps->at(times.reels[reel], [this, reel] {
            listReelCol[reel]->stopSlots = slotViews[reel];
            listReelCol[reel]->isStop = true;
            animRound->setVisible(false);
        });
    }
    if (times.anticipation > 0) {
        // The column is restarted so that it turns at the quick step, as startReels does after
        // setting a speed. Its own stop, two seconds later, hides the ring.
        resultSteps->at(times.anticipation, [this] {
            ReelCol& column = *listReelCol[slot::anticipatedReel];
            column.stopAllActionCol();
            column.speed = quickStep;
            column.spin();
            animRound->setVisible(true);
        });
    }
    resultSteps->at(times.finish, [this] { finish(); });
}
