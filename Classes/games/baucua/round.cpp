// The dealer, his bowl and the clock, and a round from its start until the betting ends.
#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/SoundManager.h"
#include "core/managers.h"
#include "engine/format.h"
#include "games/baucua/BauCuaView.h"
#include "network/roundClock.h"
#include "table/Player.h"
#include "table/bets/NodeMucCuoc.h"
#include "table/view/TableCountdown.h"
#include "table/view/layers.h"
#include "table/view/parts.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

// From the middle of the screen's upper edge.
constexpr Point dealerOffset{0, -73}, clockOffset{-128, -126}, restingBowlOffset{132, -84};
constexpr float dealerScale = 0.58f, shakingDealerScale = 0.72f, dealerLean = 13, clockScale = 0.82f;
constexpr Point clockFace{0, 52};
// From the middle of the screen: on the open bowl's plate.
constexpr Point diceOffsets[] = {{-106, -46}, {0, -60}, {106, -46}};

constexpr float openingSeconds = 3, bannerSeconds = 1.26f, shakeSeconds = 2.6f;
constexpr int hurrySeconds = 5;

}  // namespace

// Creates the lasting figures once; later steps only move, play or hide them. The dealer and the
// bowl are created without a place of their own, because restBowl at the end gives them one. It
// has to come last, as it uses both figures and all the dice plates.
void BauCuaView::initAnimation() {
    const Point top = ui::at(0.5f, 1);
    dealerSkeleton = showAnimation(ANIMATION_BAUCUA_MODEL_SKELETON_JSON, "bt", {}, 0, 0, true);
    shakeSkeleton = showAnimation(ANIMATION_SHAKE_ANIM_XUCXAC_JSON, "xocdia", {}, layers::chips);

    clockSkeleton = showAnimation(ANIMATION_DEMGIO_CLOCK_JSON, "animation", top + clockOffset, 0);
    clockSkeleton->setScale(clockScale);
    clockSkeleton->setVisible(false);
    const auto seconds = ui::boldLabel("0", 42);
    clockSkeleton->add(seconds, clockFace);
    countdownLabel = seconds;

    for (size_t i = 0; i < dicePlates.size(); ++i) {
        const auto plate = packSprite(IMG_GAME_TAVREK_DICE_PNG);
        const auto face = packSprite(format(IMG_GAME_TAVREK_D_PNG, 1));
        // The fades are run on the plate alone, and the face has to follow them.
        plate->passOpacity();
        plate->add(face, plate->centre());
        add(plate, ui::at(0.5f, 0.5f) + diceOffsets[i], layers::chips);
        dicePlates[i] = plate;
        diceFaces[i] = face;
    }
    restBowl();
}

// Closed, beside the dealer.
void BauCuaView::restBowl() {
    // Running moves, scalings and fades are stopped first, or they would go on to overwrite what
    // is set here. That makes it fit to be called in the middle of a shake, as gameEnd may do.
    dealerSkeleton->stopActions();
    dealerSkeleton->setScale(dealerScale);
    dealerSkeleton->setPlace(ui::at(0.5f, 1) + dealerOffset);
    // Played only if another animation is on, so that a repeated call doesn't start the loop anew.
    if (dealerSkeleton->animation() != "bt") dealerSkeleton->play("bt", true);
    shakeSkeleton->stopActions();
    shakeSkeleton->setOpacity(255);
    shakeSkeleton->setPlace(ui::at(0.5f, 1) + restingBowlOffset);
    if (shakeSkeleton->animation() != "xocdia") shakeSkeleton->play("xocdia", false);
    for (auto& plate : dicePlates) {
        plate->stopActions();
        plate->setOpacity(0);
    }
}

// --- The start

void BauCuaView::setTimeStart(int seconds) {
    session().timeDice = std::max(seconds, 0);
}

void BauCuaView::gameStart() {
    timeline->finish();  // what is left of the last round's result
    resetRound();
    chipSelector->resetAffterBet();
    stateGame = WAITING;  // until my first bet
    for (auto& player : listPlayer) player->setReady(true);

    const float opening = roundClock::isFromBefore() ? 0 : openingSeconds;
    if (opening > 0) {
        startTimeline->at(0.01f, [this] { runAnimationStart(); });
        startTimeline->at(1.01f, [this] { runAnimationShake(); });
    }
    startTimeline->at(opening + 0.01f, [this] { runAnimationStartBet(); });
    startTimeline->at(opening + 0.51f, [this] { startCountDown(); });
}

void BauCuaView::announce(Timeline* show, const char* name) {
    show->keep(showAnimation(ANIMATION_BAUCUA_STARTBET_SKELETON_JSON, animationInLanguage(name),
                             ui::at(0.5f, 0.5f), layers::results, bannerSeconds));
}

void BauCuaView::runAnimationStart() {
    SoundManager::playSFX(SOUNDS_START_GAME_MP3);
    announce(startTimeline, "start");
}

// The dealer's animation has a bowl of its own.
void BauCuaView::runAnimationShake() {
    shakeSkeleton->setOpacity(0);
    shakeSkeleton->clear();
    dealerSkeleton->play("xocdia", false);
    // Scales and moves at once. A positive last number puts the dealer that far below his usual
    // place, and 0 brings him back to it.
    const auto lean = [](float seconds, float scale, float down) {
        return together(scaleTo(seconds, scale),
                        moveTo(seconds, ui::at(0.5f, 1) + dealerOffset - Point{0, down}));
    };
    // The lean takes 0.25 + 2.05 + 0.25 = 2.55 seconds, just under shakeSeconds, so he is back
    // before restBowl stops his actions.
    dealerSkeleton->run(
        sequence(lean(0.25f, shakingDealerScale, dealerLean), wait(2.05), lean(0.25f, dealerScale, 0)));
    startTimeline->at(0.7f, [] { SoundManager::playSFX(SOUNDS_BAUCUA_SHAKE_MP3); });
    startTimeline->at(shakeSeconds, [this] { restBowl(); });
}

void BauCuaView::runAnimationStartBet() {
    showBetButtons(true);
    announce(startTimeline, "bet");
}

// --- The clock. When it has run out, betting is still open: only the result closes it.

void BauCuaView::startCountDown() {
    // Bets count as open from here, half a second after the step that shows the buttons.
    bettingOpen = true;
    const int from = countdown->secondsLeft();
    // The tick that still equals the starting number is passed over: from 20, the clock first
    // appears at 19.
    const auto tick = [this, from](int left) {
        if (left < from) updateTime(left);
    };
    countdown->start(from, tick, [this] { clockSkeleton->setVisible(false); });
}

void BauCuaView::updateTime(int secondsLeft) {
    // From 5 seconds down the animation loops and the hurry sound comes at once. Above that the
    // animation plays once per tick, and the ticking sound follows half a second later.
    const bool isHurry = secondsLeft <= hurrySeconds;
    countdownLabel->setText(std::to_string(secondsLeft));
    clockSkeleton->setVisible(true);
    clockSkeleton->play("animation", isHurry);
    if (isHurry) return SoundManager::playSFX(SOUNDS_CLOCK_HURRY_MP3);
    startTimeline->at(0.5f, [] { SoundManager::playSFX(SOUNDS_CLOCK_TICK_MP3); });
}

// What the server hasn't confirmed by now isn't in play.
void BauCuaView::closeBetting() {
    bettingOpen = false;
    // If the result comes early, steps of the start may still be waiting. Left in place,
    // startCountDown would open the betting again and runAnimationStartBet would bring back the
    // buttons.
    startTimeline->cancel();
    countdown->stop();
    clockSkeleton->setVisible(false);
    dealBetButton->stopActions();
    book.returnSent();
    book.clearPending();
    showBetButtons(false);
    updatebetmoney(Digits::grouped);
}
