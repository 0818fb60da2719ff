/*
 * Runs the clock of the timed table and brings someone into a round already under way.
 * setTimeStart builds a new timer box, marks the players who have still to act and starts the
 * countdown; at its end endPhase clears all this through stopPhase, and after START it plays the
 * banner. The box owns countLabel, which each tick writes to, so box and countdown have to start
 * and stop together. On a reconnect hands are laid face down, and the codes of mine are kept
 * aside.
 */
#include "games/shan/ShanPlusGameView2.h"

#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/SoundManager.h"
#include "games/shan/layout.h"
#include "table/Player.h"
#include "table/view/parts.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr const char* timerPicture = "img/game/shan2/bg_timer.png";
constexpr const char* phaseTitles[] = {"shan2_starttime", "shan2_bettime", "shan2_bankertime",
                                       "shan2_player_takecard"};

constexpr Point timerFraction{0.5f, 0.478f};
constexpr Size timerSize{300, 60};
constexpr float timerCountWidth = 78, timerMargin = 20, bannerFadeSeconds = 2;
constexpr float rebetFromSlider = 10;

}  // namespace

void ShanPlusGameView2::initView() {
    addDealer();
    ShanTable::initView();
    if (spTableName) spTableName->setVisible(false);  // the clock stands there
    const auto timer = Node::create();
    timer->setScale(narrowing());
    add(timer, shan::z::timer);
    timerNode = timer;
    countdown->countIn(phaseSeconds);
    initNodeBtn();
}

void ShanPlusGameView2::resetRound() {
    ShanTable::resetRound();
    // The clock stops first, so that the end of an old phase can't come in the new round.
    stopPhase();
    closeChooser();
    myCardCodes.clear();
    pokList.clear();
    drawPhaseStarted = false;
}

// --- The clock

void ShanPlusGameView2::setTimeStart(int phase, int seconds) {
    // Relies on the order of Phase: a viewer gets no clock for START and BET, but does for BANKER
    // and PLAYERS.
    if (stateGame == VIEWING && phase <= BET) return;
    // The titles stand in the order of Phase, which starts at 1, so BET (2) takes index 1. Any
    // other number gets an empty title instead of reading outside the array.
    addTimerBox(phase >= START && phase <= PLAYERS ? CFS(phaseTitles[phase - START]) : "");
    for (auto& player : listPlayer) {
        if (player == me) continue;
        ShanHand* const hand = handOf(player->name);
        // Both lines also hide what an earlier phase had shown. A third card, a pok or a bet
        // already made ends the waiting.
        hand->betWaitAnimation->setVisible(phase == BET && player->handBet == 0 && !hand->sitsOut);
        hand->drawWaitAnimation->setVisible(phase == PLAYERS && !player->pok && hand->cards.size() == 2);
    }
    const auto tick = [this](int left) {
        // The label of a new box is empty, so the first tick makes no sound. 9 is written "09", 10
        // stays "10".
        if (!countLabel->text().empty()) SoundManager::playSFX(SOUNDS_CLOCK_TICK_MP3);
        countLabel->setText((left <= 9 ? "0" : "") + std::to_string(left));
        ui::fit(countLabel, timerCountWidth - timerMargin);
    };
    // Seconds may arrive negative, as when the lead before a start is longer than the time left.
    countdown->start(std::max(seconds, 0), tick, [this, phase] { endPhase(phase); });
}

// Neither the clock nor the button for the last bet lies across the edge of the open slider.
void ShanPlusGameView2::makeWayForSlider() {
    // Both go back to their usual places first, so a call after the slider has closed undoes the
    // shift.
    timerNode->setPlace(ui::at(timerFraction));
    rebetButton->setPlace(shan::buttonFromRight(1));
    if (!sliderPanel->isVisible()) return;
    const float edge = sliderPanel->box().left();
    // Moves the clock only to the left. With the edge at 700 and no narrowing, its middle is at
    // most 700 - 150 - 20 = 530.
    timerNode->setX(std::min(timerNode->place().x, edge - narrowing() * timerSize.width / 2 - timerMargin));
    if (rebetButton->box().left() < edge)
        rebetButton->setX(edge - rebetButton->width() / 2 - rebetFromSlider);
}

void ShanPlusGameView2::addTimerBox(const std::string& title) {
    timerNode->removeAll();
    const auto box = ui::plate(packResourcePath(timerPicture), timerSize);
    timerNode->add(box);
    // Leaves 300 - 78 - 20 = 202 for the title, centred at 121; the digits are centred at 257.
    const float titleWidth = timerSize.width - timerCountWidth - timerMargin;
    const auto label = ui::label(title, 28);
    ui::fit(label, titleWidth);
    box->add(label, {timerMargin + titleWidth / 2, box->centre().y});
    const auto count = clockDigits(44, ui::gold);
    box->add(count, {timerSize.width - timerCountWidth / 2 - 4, box->centre().y});
    countLabel = count;
}

void ShanPlusGameView2::stopPhase() {
    // Before the box goes, since a tick would write to its label.
    countdown->stop();
    timerNode->removeAll();
    for (ShanHand* const hand : allHands()) {
        hand->betWaitAnimation->setVisible(false);
        // The house's own animation runs on through the end of a phase; clearing its hand hides
        // it.
        if (hand != dealerHand) hand->drawWaitAnimation->setVisible(false);
    }
}

void ShanPlusGameView2::endPhase(int phase) {
    stopPhase();
    if (phase != START) return;
    startBanner->play(animationInLanguage("start"), chosenLanguage() != "EN");
    startBanner->stopActions();
    // An earlier fade may still be running or have left the banner invisible, so it is stopped and
    // the opacity restored before the new one.
    startBanner->setOpacity(255);
    startBanner->run(sequence(show(), fadeOut(bannerFadeSeconds), hide()));
    SoundManager::playSFX(SOUNDS_START_GAME_MP3);
}

// --- Into a running round

// With two cards I may still have to draw or stand, and only the chooser offers that.
void ShanPlusGameView2::reconnectGame(const Document& table) {
    ShanTable::reconnectGame(table);
    // Once the house shows its first card there is nothing left to choose, and no chooser is made.
    const bool isHouseOpen = !dealerHand->cards.empty() && dealerHand->cards.front()->hasFace();
    if (stateGame == PLAYING && !isHouseOpen) createNodeSelectCard(waitSeconds);
}

void ShanPlusGameView2::viewTable(const Document& table) {
    reconnectGame(table);
    const bool isDealt = std::ranges::any_of(allHands(), [](auto* hand) { return !hand->cards.empty(); });
    // PLAYERS comes after BET, so setTimeStart doesn't turn it away for a viewer.
    if (isDealt) setTimeStart(PLAYERS, waitSeconds);
}

void ShanPlusGameView2::restoreHand(ShanHand& hand, const PlayerShan& told) {
    if (told.cardCodes.size() == 2 && told.hasFace()) addPlayerShan(told);
    // A list of that many zeros, and 0 is face down: the number of cards is shown, but not what
    // they are.
    hand.lay(std::vector<int>(told.cardCodes.size()));
    if (&hand != myHand() || stateGame == VIEWING || !told.hasFace()) return;
    myCardCodes = told.cardCodes;
    myScoreCode = told.scoreCode;
    myRate = told.rate;
    showHand(told);
}
