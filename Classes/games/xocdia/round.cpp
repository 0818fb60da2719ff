// A round from its start until the betting ends.
#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/SoundManager.h"
#include "core/StringUtil.h"
#include "core/bounded.h"
#include "core/managers.h"
#include "engine/log.h"
#include "games/xocdia/XocDiaGameView.h"
#include "games/xocdia/XocDiaRoad.h"
#include "games/xocdia/board.h"
#include "network/SocketSend.h"
#include "network/roundClock.h"
#include "table/Player.h"
#include "table/bets/AreaChips.h"
#include "table/bets/NodeMucCuoc.h"
#include "table/view/TableCountdown.h"
#include "table/view/layers.h"
#include "table/view/parts.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr float openingSeconds = 4, bannerSeconds = 0.86f;
constexpr int shakes = 6, hurrySeconds = 5;
constexpr float shakeLift = 20, shakeGrowth = 1.2f, clockPulse = 1.2f;
constexpr float myBetPlateHeight = 26;
constexpr size_t mostListedSeats = 100, mostListedBets = 100;

}  // namespace

// The round as it stands. The players' balances have already paid for the bets that it lists.
void XocDiaGameView::handleStable(const Document& table) {
    GameView::handleStable(table);
    // Replaces the results shown so far, so a repeated "stable" doesn't add them twice.
    history->addCurHistory(json::text(table, "H"));
    const int seconds = bounded::seconds(table, "T");
    deadline.tell(float(seconds));
    // Has to be set before startCountDown, which takes its starting number from the countdown tied
    // to it.
    session().timeDice = roundClock::secondsLeft(seconds) - 1;
    startCountDown();
    for (auto& seat : bounded::list(table, "ArrP", mostListedSeats)) {
        const Player* const player = getPlayer(json::text(seat, "N"));
        if (!player) continue;
        for (auto& bet : bounded::list(seat, "Arr", mostListedBets)) {
            // Books the bet and lays its chips, but without the sound and the payment that onBet
            // adds.
            playerBetting(*player,
                          {bounded::count(bet, "N", xocdia::doorCount + 1), bounded::balance(bet, "M")});
        }
    }
    updateBetMOney();
}

// --- The start

void XocDiaGameView::startGame(int clockSeconds) {
    // Those steps pay out from book and then empty it, so they must be over before this round's
    // bets come in.
    timeline->finish();  // what is left of the last round's result
    resetRound();
    stateGame = WAITING;  // until my first bet
    updateViewPostions();
    chipSelector->resetAffterBet();
    session().timeDice = roundClock::secondsLeft(clockSeconds);

    // A start that is told late skips the opening: the bet banner and the clock come at 0.01
    // seconds instead of 4.01.
    const float opening = roundClock::isFromBefore() ? 0 : openingSeconds;
    if (opening > 0) {
        startTimeline->at(0.01f, [this] {
            SoundManager::playSFX(SOUNDS_START_GAME_MP3);
            announce("start");
        });
        startTimeline->at(1.01f, [this] { runAnimationShake(); });
        startTimeline->at(2.01f, [] { SoundManager::playSFX(SOUNDS_BAUCUA_SHAKE_MP3); });
    }
    startTimeline->at(opening + 0.01f, [this] {
        announce("bet");
        startCountDown();
    });
}

void XocDiaGameView::announce(const char* name) {
    // Kept with startTimeline, which closeBetting cancels when the round is cut short.
    startTimeline->keep(showAnimation(ANIMATION_XOCDIA_SKELETON_JSON, animationInLanguage(name),
                                      ui::at(0.5f, 0.42f), layers::results, bannerSeconds));
}

void XocDiaGameView::runAnimationShake() {
    const auto swing = [this](float lift, float growth) {
        return easeIn(
            together(moveTo(0.25f, plateHome + Point{0, lift}), scaleTo(0.25f, growth * boardScale)), 0.5f);
    };
    // Six swings up and down at 0.25 seconds each way take 3 seconds. Begun at 1.01, they end at
    // 4.01, just when the bets are called. Every move aims at a fixed place and scale, so the
    // plate ends exactly at plateHome.
    plateSprite->run(repeat(shakes, sequence(swing(shakeLift, shakeGrowth), swing(0, 1))));
}

// --- The clock. Betting opens with its first tick, and only the result closes it.

void XocDiaGameView::startCountDown() {
    const int from = countdown->secondsLeft();
    const auto tick = [this, from](int left) {
        // The starting number itself does nothing. From 20, the tick with 19 is the first to show
        // the clock and to open the betting.
        if (left < from) scheduleUpdateTime(left);
    };
    countdown->start(from, tick, [this] { clockSprite->setVisible(false); });
}

void XocDiaGameView::scheduleUpdateTime(int secondsLeft) {
    bettingOpen = true;
    countdownLabel->setText(std::to_string(secondsLeft));
    clockSprite->setVisible(true);
    const auto pulse = [](float seconds) {
        return sequence(scaleTo(seconds, clockPulse * xocdia::clockScale),
                        scaleTo(seconds, xocdia::clockScale));
    };
    // Until 5 seconds are left there is one pulse of 0.5 seconds and a tick at its end. From 5 on
    // there are two pulses, 4 * 0.22 = 0.88 seconds in all, so they are over before the next
    // second.
    if (secondsLeft > hurrySeconds) {
        clockSprite->run(sequence(pulse(0.25f), [] { SoundManager::playSFX(SOUNDS_CLOCK_TICK_MP3); }));
    } else {
        clockSprite->run(repeat(2, pulse(0.22f)));
        SoundManager::playSFX(SOUNDS_CLOCK_HURRY_MP3);
    }
}

void XocDiaGameView::closeBetting() {
    bettingOpen = false;
    // Needed besides the flag: a bet call still due on startTimeline would start the countdown,
    // whose ticks set bettingOpen again.
    startTimeline->cancel();
    countdown->stop();
    clockSprite->setVisible(false);
}

// --- Bets

void XocDiaGameView::onDoorClick(int door) {
    // The deadline is asked as well, because bettingOpen stays true after the clock has run out.
    if (!bettingOpen || deadline.isOver()) return;
    ui::clicked("ClickBet_%s", nullptr);
    Button* const button = doorButtons[size_t(door)].button;
    button->stopActions();
    button->setOpacity(255);
    button->run(fadeOut(0.5f));
    const int64_t selectedBet = std::min(chipSelector->getSelectedGold(), myMoney());
    if (selectedBet > 0) SocketSend::betXocDia(std::to_string(selectedBet), std::to_string(door + 1));
}

// Only the bets that playerBetting accepts are paid for. If 100 is accepted and 50 is refused, the
// player's money falls by 100; if none is accepted, it stays as it is and there is no sound.
void XocDiaGameView::onBet(Player* player, const BetList& bets) {
    int64_t total = 0;
    for (auto& bet : bets) {
        if (playerBetting(*player, bet)) total = bounded::sum(total, bet.amount);
    }
    if (total > 0) SoundManager::playSFX(SOUNDS_BET_MP3);
    player->updateMoney(player->money - total, false);
    updateBetMOney();
}

bool XocDiaGameView::playerBetting(const Player& player, const ListedBet& bet) {
    // Back from the server's number to the index that book, chipLayer and doorButtons share.
    const int door = bet.id - 1;
    // Comes before any change, so a refused bet leaves neither chips nor a new state behind.
    if (!book.confirm(player.name, door, bet.amount)) {
        engine::log("the bet on door %d is ignored", bet.id);
        return false;
    }
    // startGame set WAITING; my first accepted bet makes me a player of this round, also when it
    // is read from a "stable".
    if (&player == me) stateGame = PLAYING;
    chipLayer->bet(player.name, door, bet.amount);
    return true;
}

void XocDiaGameView::updateBetMOney() {
    for (int index = 0; index < xocdia::doorCount; ++index) {
        const DoorButton& door = doorButtons[size_t(index)];
        const int64_t mine = book.mine().on(index);
        door.lblTotalBet->setText(StringUtil::formatMoneyNumber(book.total(index)));
        door.lblMyBet->setText(mine > 0 ? StringUtil::formatMoneyNumber(mine) : "");
        for (Label* const label : {door.lblTotalBet.get(), door.lblMyBet.get()}) {
            // The two amounts share the foot of the door. On a button 344 wide each gets 172 - 21
            // = 151, which leaves a padding of 14 at both borders and 14 between them.
            ui::fit(label, door.button->width() / 2 - 1.5f * xocdia::doorPadding);
        }
        door.bgMyBet->setVisible(mine > 0);
        // Measured after the fitting above, so that the plate suits the text as it is shown.
        door.bgMyBet->setSize({door.lblMyBet->box().size.width + xocdia::doorPadding, myBetPlateHeight});
    }
}
