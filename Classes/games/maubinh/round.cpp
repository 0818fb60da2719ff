// A round up to its showdown: the countdown, the deal, the clock, and who has submitted his hand.
#include <numeric>

#include "core/SoundManager.h"
#include "core/bounded.h"
#include "engine/random.h"
#include "games/maubinh/BinhGameView.h"
#include "network/SocketSend.h"
#include "network/roundClock.h"
#include "table/Player.h"
#include "ui/widgets.h"

using namespace engine;
using namespace maubinh;

namespace {

constexpr float deckScale = 0.4f, deckAboveMiddle = 0.15f;  // of a card
constexpr float dealGap = 0.1f, dealTime = 0.2f, shuffleTime = 0.2f;
constexpr int dealSeconds = 5;  // of the table's time, which the clock doesn't get
constexpr float fullCircle = 60, sendAt = 1;
constexpr int calmAbove = 45, shakeAt = 10;

}  // namespace

// --- Before the round

void BinhGameView::countDownStart(int seconds) {
    resetRound();
    startPanel->setVisible(true);
    const auto tick = [this, seconds](int left) {
        startCountdownLabel->setText(std::to_string(left));
        // The first tick, with all the seconds still left, only shows the number; a registered
        // wish to leave goes out from the next one on.
        if (left < seconds) updateTimeBinhStart();
    };
    startCountdown->start(seconds, tick, [this] {
        updateTimeBinhStart();
        stopCountDownStart();
    });
}

void BinhGameView::updateTimeBinhStart() {
    stateGame = WAITING;
    sendRegisteredLeave();
}

void BinhGameView::sendRegisteredLeave() {
    // Takes the wish and clears it in one step, so the calls at later ticks send nothing.
    if (!std::exchange(isRegisterLeave, false)) return;
    SocketSend::sendBackGame();
    btnBack->setFlipX(false);
    btnBack->setOpacity(255);
}

void BinhGameView::stopCountDownStart() {
    startCountdown->stop();
    startPanel->setVisible(false);
}

// Who is left alone gets no countdown, which would have sent his wish to leave.
void BinhGameView::handleLtable(const std::string& name, int errorCode, const std::string& message) {
    GameView::handleLtable(name, errorCode, message);
    if (listPlayer.size() > 1) return;
    stopCountDownStart();
    if (!mustStay()) sendRegisteredLeave();
}

// --- The deal

void BinhGameView::startGame(const std::vector<int>& codes) {
    resetRound();
    stopCountDownStart();
    SoundManager::playSFX(SOUNDS_START_GAME_MP3);
    startAnimation->setVisible(true);
    startAnimation->play("animation", false);
    hasResult = false;
    autoFlag = true;
    for (auto& player : listPlayer) {
        player->setReady(true);  // he may have watched the last round
        // Only my own codes are known; the others get as many cards, each with code 0.
        giveCards(player, player == me ? codes : std::vector<int>(codes.size()));
        for (auto& card : player->cards) {
            card->setScale(deckScale);
            card->setPlace(ui::at(0.5f, 0.5f) + Point{0, deckAboveMiddle * card->height()});
        }
        // Emptied as it is read, so the next round can't pay the same amount again.
        const int64_t parked = std::exchange(player->pendingAm, 0);
        if (parked <= 0) continue;
        player->money = bounded::sum(player->money, parked);
        player->updateMoneyAmForBinh(parked);
    }
    // With 60 seconds left the clock gets 55. It starts only after the deal, just before the panel
    // opens.
    const int seconds = roundClock::secondsLeft(turnTime) - dealSeconds;
    timeline->at(1.5f, [this] { chiaBai(); });
    timeline->then(2, [this, seconds] {
        countDown(seconds);
        initSortLayer();
    });
}

void BinhGameView::chiaBai() {
    startAnimation->setVisible(false);
    for (int slot = 0; slot < handSize; ++slot) {
        // One sound for each slot, not for each card, because the players get their cards of the
        // same slot together: slot 3 leaves the deck at 0.3 seconds and arrives at 0.5.
        timeline->at(dealGap * float(slot), [] { SoundManager::playSFX(SOUNDS_DEAL_CARD_MP3); });
    }
    for (auto& player : playersWithCards()) {
        for (int slot = 0; slot < handSize; ++slot) {
            Card* const card = player->cards[slot];
            // The card leaves the deck held by its old anchor and takes the fan's pivot, below the
            // card, early in its flight, since places in the fan are meant for that pivot.
            const auto turnPivot = after(0.05f, [card] { card->setAnchor(fanPivot); });
            Steps steps = {wait(dealGap * float(slot)),
                           together(moveIntoFan(player, slot, dealTime), turnPivot)};
            if (player == me) {
                // Turns my card face up: its width shrinks to nothing, the picture changes while
                // there is nothing to see, and the width grows back.
                steps.push_back(sequence(
                    wait(0.15f), scaleTo(0.05f, 0, fanScale),
                    [card] { card->setTextureWithCode(card->code); }, scaleTo(0.15f, fanScale)));
            }
            card->setVisible(true);
            card->run(sequence(steps));
        }
    }
}

// --- The clock

void BinhGameView::countDown(int seconds) {
    // Clears away an earlier clock with its tint and shaking before the new one starts.
    stopCountDown();
    clockSecondsLeft = float(seconds);
    // No second on the clock equals -1, so the first tick is sure to show its number.
    clockSecond = -1;
    clockLabel->setText("");
    clockTimer->setColor(colors::green);
    clockTimer->setPercent(100 * clockSecondsLeft / fullCircle);
    clockTimer->setVisible(true);
    clockTimer->every(0, "clock", [this](float passed) { updateBinhTime(passed); });
}

// At its end an open panel sends the hand as it lies.
void BinhGameView::updateBinhTime(float seconds) {
    clockSecondsLeft -= seconds;
    clockTimer->setPercent(100 * clockSecondsLeft / fullCircle);
    // The clock ends with a second still left, so a shown number is at least 1. Stopping it here
    // also keeps the hand from being sent again at the next tick.
    if (clockSecondsLeft <= sendAt) {
        if (sortEnabled && isMyRound()) {
            (declareButton->isVisible() ? SocketSend::sendDeclareBinh : SocketSend::sendSoBaiBinh)(me->cards,
                                                                                                   autoFlag);
        }
        return stopCountDown();
    }
    const int second = int(clockSecondsLeft);
    // Ticks come faster than seconds; the number, sound and tint change only when the whole second
    // does.
    if (std::exchange(clockSecond, second) != second) showClockSecond(second);
    for (auto& player : listPlayer) {
        if (player != me && !player->arranged && !player->cards.empty()) swapCard(player, second);
    }
}

// At 10 the clock still ticks and turns yellow but begins to shake; from 9 on it hurries and turns
// red. Above 45 only the number and the ticking sound change.
void BinhGameView::showClockSecond(int second) {
    clockLabel->setText(std::to_string(second));
    const bool isUrgent = second < shakeAt;
    SoundManager::playSFX(isUrgent ? SOUNDS_CLOCK_HURRY_MP3 : SOUNDS_CLOCK_TICK_MP3);
    if (second > calmAbove) return;
    clockTimer->stopActions();
    clockTimer->run(isUrgent ? tintTo(1.5f, colors::red) : tintTo(3, colors::yellow));
    // Tested for one exact second because the shaking runs forever, and starting it each second
    // would pile it up.
    if (second == shakeAt) clockLabel->run(forever(sequence(moveBy(0.01f, {0, 2}), moveBy(0.01f, {0, -2}))));
}

void BinhGameView::stopCountDown() {
    clockTimer->stopTicks();
    clockTimer->stopActions();
    clockTimer->setVisible(false);
    clockLabel->stopActions();
    // The shaking may have been cut off halfway, with the label out of place.
    clockLabel->setPlace(clockTimer->centre());
}

// The others only seem to move cards: every few seconds some pairs cross, and jump back.
void BinhGameView::swapCard(Player* player, int second) {
    // A shuffleCountdown of 0 means that nothing is planned yet; then, or while the first card
    // still moves, only a new time is set. Planned at second 40 with a draw of 3, the cards cross
    // at 37, and the next time lies at least a second later, so the other ticks of second 37 do
    // nothing.
    const bool isPlanned = player->shuffleCountdown != 0 && player->cards.front()->actionCount() == 0;
    if (isPlanned && second > player->shuffleCountdown) return;
    player->shuffleCountdown = second - engine::random(1, 4);
    if (!isPlanned) return;

    Slots slots(handSize);
    std::iota(slots.begin(), slots.end(), 0);
    shuffle(slots);
    // An even number of different slots, so that each has a partner: i ^ 1 pairs 0 with 1, 2 with
    // 3 and so on. A draw of 3 makes three pairs.
    slots.resize(2 * engine::random(2, 5));
    for (size_t i = 0; i < slots.size(); ++i) {
        // Only the pictures move. The cards keep their slots in the hand, and the second move
        // takes no time, which is the jump back.
        player->cards[slots[i]]->run(
            sequence(moveIntoFan(player, slots[i ^ 1], shuffleTime), moveIntoFan(player, slots[i], 0)));
    }
}

// --- Submitting, declaring, taking back

void BinhGameView::noteClick(const char* report, const char* sound) {
    // The flag is set at the deal and goes out with the hand. A button or a finished drag clears
    // it, while merely tapping cards does not.
    autoFlag = false;
    ui::clicked(report, sound);
}

// The panel stays open after the click and closes only when the answer reaches soBaiResponse or
// declareResponse.
void BinhGameView::onSoBaiClick(Node*) {
    noteClick("ClickShowCard_%s", SOUNDS_CLICK_MP3);
    if (isMyRound()) SocketSend::sendSoBaiBinh(me->cards, autoFlag);
}

void BinhGameView::onDeclareClick(Node*) {
    noteClick("ClickDeclare_%s", SOUNDS_CLICK_MP3);
    if (isMyRound()) SocketSend::sendDeclareBinh(me->cards, autoFlag);
}

void BinhGameView::onXepLaiClick(Node* sender) {
    // Without a sender no button was pressed, and no sound is given.
    noteClick("ClickSortAgain_%s", sender ? SOUNDS_CLICK_MP3 : nullptr);
    SocketSend::sendXepLaiBinh();
}

// Nobody else learns of a declaration before the showdown.
void BinhGameView::declareResponse(const std::string& name) {
    if (isMyRound() && isMyName(name)) hideSortLayer();
}

void BinhGameView::soBaiResponse(const std::string& name) {
    Player* const player = getPlayer(name);
    // An answer that comes after the result is dropped, as it would disturb the showdown.
    if (!player || hasResult) return;
    if (player == me) return declareResponse(name);
    for (auto& card : player->cards) {
        // The wait of 0.3 seconds lets a crossing begun by swapCard, which takes 0.2, come to its
        // end first.
        card->run(sequence(wait(0.3f), scaleTo(0.3f, pulseScale), scaleTo(0.3f, fanScale)));
    }
    // Also stops updateBinhTime from moving this player's cards about; xepLaiResponse lets it
    // begin again.
    player->arranged = true;
    showArrangeStates();
}

void BinhGameView::xepLaiResponse(const std::string& name) {
    Player* const player = getPlayer(name);
    if (!player || hasResult) return;
    if (player == me) return initSortLayer();
    player->arranged = false;
    showArrangeStates();
}
