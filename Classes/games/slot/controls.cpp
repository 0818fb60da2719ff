// The bet buttons, and the two ways to spin: a tap, and holding the button for auto-spin.
#include "core/SoundManager.h"
#include "core/managers.h"
#include "games/slot/SlotView.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr float holdTime = 1, holdInterval = 0.05f;
constexpr const char* holdTick = "updatetimepress";

}  // namespace

// --- Bets

int SlotView::findIdxMaxbet() const {
    return betLevels().highest(user().ag);
}

// False while the bet can't be changed.
bool SlotView::startBetChange(const char* report) {
    // Refused too when the chips don't cover the lowest level. The list can have changed since
    // lineBet was chosen, so indexBet is first set to the level closest to it, and the buttons
    // step from there.
    if (isSpinning || isAutoSpin || isFreeSpin || listMarkBet.empty()) return false;
    if (user().ag < betLevels().total(0)) return false;
    ui::clicked(report, nullptr);
    chooseBet(betLevels().closest(lineBet));
    return true;
}

void SlotView::onMinus() {
    if (!startBetChange("ClickSubChipBet_%s")) return;
    // Minus stops the effects and still lowers the bet; for plus and max bet, stopping them uses
    // up the tap.
    if (isRunningEff) stopAllEffectSauFN();
    chooseBet(betLevels().next(indexBet, -1, user().ag));
}

void SlotView::onPlus() {
    if (!startBetChange("ClickAddChipBet_%s")) return;
    if (isRunningEff) return stopAllEffectSauFN();
    chooseBet(betLevels().next(indexBet, 1, user().ag));
}

void SlotView::onMaxBet() {
    if (!startBetChange("ClickMaxBet_%s")) return;
    btnMaxBet->rest(ui::glance);  // the next tap may spin
    if (isRunningEff) return stopAllEffectSauFN();
    // The first tap raises the bet to the highest level the chips allow, and a tap when it is
    // already there spins.
    const bool isHighest = indexBet == findIdxMaxbet();
    SoundManager::playSFX(isHighest ? SOUNDS_CLICK_MP3 : SOUNDS_SLOT_SND_MAX_BET_MP3);
    isHighest ? onSpin() : chooseBet(findIdxMaxbet());
}

// --- Spins

void SlotView::onPanelClick() {
    if (isFreeSpin || isAutoSpin) return;
    ui::clicked("ClickSpin_%s", nullptr);
    onSpin();
}

void SlotView::onSpinTouch(TouchPhase phase) {
    if (!isConfigured || phase == TouchPhase::moved) return;
    if (phase == TouchPhase::began) {
        timePress = 0;
        return every(holdInterval, holdTick, [this](float seconds) { updatetimepress(seconds); });
    }
    stopTick(holdTick);
    // After a full hold the release does nothing, as updatetimepress() has dealt with it. A
    // shorter press spins, or ends auto-spin; during a series of free spins it goes to onSpin()
    // even in auto-spin.
    if (phase == TouchPhase::cancelled || timePress >= holdTime) return;
    if (!isAutoSpin || (isFreeSpinResult && isFreeSpin)) return onSpin();
    isAutoSpin = false;
    showSpinMode();
}

void SlotView::updatetimepress(float seconds) {
    timePress += seconds;
    // While a spin is unfinished the tick keeps running, so a button held through its end starts
    // auto-spin then.
    if (timePress < holdTime || isAutoSpin || isFreeSpin || !isFinish) return;
    stopTick(holdTick);
    isAutoSpin = true;
    onSpin();
}
