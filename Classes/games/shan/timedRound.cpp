// A round at the timed table, from the deal to the last chip.
#include <algorithm>

#include "core/SoundManager.h"
#include "core/managers.h"
#include "games/shan/ShanPlusGameView2.h"
#include "games/shan/layout.h"
#include "network/SocketSend.h"
#include "network/roundClock.h"
#include "resources/ResourceCatalogue.h"
#include "table/Player.h"
#include "table/chat/QuickChat.h"
#include "table/view/InvitePlayerView.h"
#include "table/view/layers.h"

using namespace engine;

namespace {

// Losers pay at once and their last chip lands after 2.5 seconds. The winners' chips therefore
// leave the tray only when it has taken in the others.
constexpr float payWinnersTime = 3.2f, houseLossTime = 3.5f, timedRoundEnd = 7;
constexpr float middleChipSeconds = 2.4f;  // of its whole way
constexpr Point winningsFromTray{0, 44};   // they hop there first, clear of the house's cards

void closePopupsOverTheTable() {
    for (const auto kind : {POPUP_TYPE::BINH_JACKPOT, POPUP_TYPE::PLAYER_PROFILE, POPUP_TYPE::CHAT_FRIEND}) {
        if (BasePopup* const popup = GameUIManager::livePopup(kind)) popup->onBack();
    }
    if (BasePopup* const invitations = InvitePlayerView::getInstance()) invitations->onBack();
}

}  // namespace

// My cards stay face down on the table until the chooser closes.
void ShanPlusGameView2::startGame(const std::vector<int>& myCodes, int rate, int score) {
    closeChooser();
    drawPhaseStarted = false;
    pokList.clear();
    const int seconds = roundClock::secondsLeft(waitSeconds);
    // The callback reads myCardCodes through createNodeSelectCard or hideNodeSelectCard, yet they
    // are stored only after this call. It counts on the cards landing later. If the waiting time
    // is already over, the faces are shown without a chooser.
    dealCards(myCodes, firstRightOfHouse(), true, [this, seconds](Card*, size_t number) {
        if (number == 1) seconds > 0 ? createNodeSelectCard(seconds) : hideNodeSelectCard();
    });
    myCardCodes = stateGame == PLAYING ? myCodes : std::vector<int>();
    myScoreCode = score;
    myRate = rate;
}

void ShanPlusGameView2::setTurnReceiveCard() {
    // Only the first call of a round starts the players' clock. startGame lowers the flag again.
    if (!std::exchange(drawPhaseStarted, true)) setTimeStart(PLAYERS, roundClock::secondsLeft(waitSeconds));
}

void ShanPlusGameView2::bocBai(const std::string& name, int rate, int code, int value) {
    // The code and value are taken in only once the card has landed, so the chooser doesn't give
    // the card away while it is still flying.
    dealThirdCard(name, code, [=, this](Card*) { takeThirdCard(code, value, rate); });
}

// It is peeked at in a new chooser, with the time that the last one had left.
void ShanPlusGameView2::takeThirdCard(int code, int value, int rate) {
    if (myCardCodes.size() != 2) return;
    SoundManager::playSFX(SOUNDS_DEAL_ONECARD_MP3);
    // Closing the chooser stores the seconds it had left, so it must come before they are tested.
    // The new chooser must open before the third code is stored, because createNodeSelectCard
    // accepts exactly two. It gets the third through addCardForSlide; without a chooser all three
    // faces are shown instead.
    closeChooser();
    if (chooserSeconds > 0 && CardValue{.code = code}.hasFace()) createNodeSelectCard(chooserSeconds);
    myCardCodes.push_back(code);
    myScoreCode = value;
    myRate = rate;
    chooserNode ? chooserNode->addCardForSlide(code) : hideNodeSelectCard();
}

// --- The chooser

// The way off the table stays open.
void ShanPlusGameView2::createNodeSelectCard(int seconds) {
    if (myCardCodes.size() != 2 || std::ranges::count(myCardCodes, 0) > 0) return;
    closeChooser();
    closePopupsOverTheTable();
    if (quickChat->scale() > 0) quickChat->onClose();
    const auto chooser = make<CardChooser>(myCardCodes, seconds);
    // My turn ends with the answer, while the chooser itself goes away later through its closed
    // callback.
    chooser->chosen = [this](bool draws) {
        SocketSend::sendRecieveCard(draws ? "1" : "0");
        if (me) me->endTurn();
    };
    chooser->closed = [this] { hideNodeSelectCard(); };
    add(chooser, shan::z::chooser);
    chooserNode = chooser;
    // The back button is lifted above the chooser. closeChooser puts it back in its usual layer,
    // so the chooser should be removed through that method alone.
    btnBack->setZ(shan::z::chooser + 1);
}

void ShanPlusGameView2::closeChooser() {
    if (!chooserNode) return;
    // The time has to be read before the chooser is removed, since takeThirdCard gives it to the
    // next one.
    chooserSeconds = chooserNode->secondsLeft();
    chooserNode->remove();
    chooserNode = nullptr;
    btnBack->setZ(layers::buttons);
}

// A third card may be on its way, and is left to land.
void ShanPlusGameView2::hideNodeSelectCard() {
    // This may be called repeatedly, with or without a chooser. Once the codes are cleared at the
    // end of a round it closes the chooser and leaves the table as it is.
    closeChooser();
    ShanHand* const hand = myHand();
    if (!hand || myCardCodes.empty()) return;
    hand->showFaces(myCardCodes);
    hand->setValueResult(shan::tinhDiem2(myScoreCode), myRate, myCardCodes.size());
}

// --- The banker's turn

void ShanPlusGameView2::addPlayerShan(const PlayerShan& hand) {
    if (pokList.size() < shan::mostEntries) pokList.push_back(hand);
}

void ShanPlusGameView2::setTurnDealer(int seconds) {
    dealerHand->drawWaitAnimation->setVisible(true);
    setTimeStart(BANKER, seconds);
    if (chooserNode) chooserNode->endChoice();
    for (const PlayerShan& hand : pokList) {
        Player* const player = getPlayer(hand.name);
        // Someone who has drawn a third card no longer has two on the table and is passed over, so
        // that the full hand isn't replaced by the earlier one.
        if (player && handOf(hand.name)->cards.size() == 2) pokDeng(*player, hand);
    }
}

void ShanPlusGameView2::pokDeng(Player& player, const PlayerShan& hand) {
    player.pok = true;
    showHand(hand);
}

// --- Results

void ShanPlusGameView2::onFinish(const Document& list) {
    // The chooser goes first, so that my faces and value lie on the table before the results are
    // laid over them.
    hideNodeSelectCard();
    stopPhase();
    dealerHand->drawWaitAnimation->setVisible(false);
    bets.noteFinish(stateGame == PLAYING);
    for (const Result& result : beginSettlement(list)) {
        const int64_t change = result.change;
        if (handOf(result.name) == dealerHand) {
            onFinishSystem(result);
            // A loss of the house waits until the winners' chips have set out: 3.5 seconds against
            // 3.2. A gain is shown at 3.2.
            timeline->at(change < 0 ? houseLossTime : payWinnersTime, [=, this] { showHouseChange(change); });
        }
        const Player* const player = getPlayer(result.name);
        if (!player) continue;
        if (player == me) bets.noteMyResult(change);
        if (change < 0) payMoreChipForDealer(result.name, change);
        if (change > 0) {
            timeline->at(payWinnersTime,
                         [this, result] { payMoreChipForPlayer(result.name, result.change); });
        }
        showResult(result);
    }
    timeline->at(resetTime, [this] {
        endSettlement();
        for (ShanHand* const hand : allHands()) hand->clear();
        // With the codes gone, a late call of hideNodeSelectCard can't turn up cards of the
        // finished round.
        myCardCodes.clear();
    });
    handleFinishGame(timedRoundEnd);
}

// It hops twice, then leaves.
void ShanPlusGameView2::flyChip(Point from, Point to, int number) {
    // Each chip starts 0.15 seconds after the one before, waits 0.05 longer between its hops and
    // makes up for the delay on the last stretch. Chips 0, 1 and 2 take 2.5, 2.4 and 2.3 seconds
    // in all, and the middle one gives middleChipSeconds.
    const float late = 0.15f * float(number);
    addChip(from, number)
        ->run(sequence(after(late, elasticOut(moveBy(1 - late, {0, 5}))), wait(0.1 + 0.05 * number),
                       moveBy(0.2f, {0, -15}), easeOut(moveBy(0.4f, {0, 30}), 1.5f),
                       elasticIn(moveTo(0.8f - late, to), 1.5f), removeSelf()));
}

void ShanPlusGameView2::payMoreChipForDealer(const std::string& name, int64_t change) {
    const ShanHand* const hand = handOf(name);
    hand->betBox->setValue(0);
    showEffectWhenFinish(shan::seatPlace(hand->seat), change);
    for (int i = 0; i < 3; ++i) flyChip(shan::betPlace(hand->seat), shan::trayPlace(), i);
    SoundManager::playSFX(SOUNDS_CHIP_LOSER_MP3);
}

void ShanPlusGameView2::payMoreChipForPlayer(const std::string& name, int64_t change) {
    // This runs seconds after the result came, and the player may have left by then, so the name
    // is looked up again. The seat's place is copied for the step below, which then needs no
    // player at all.
    const Player* const player = getPlayer(name);
    if (!player) return;
    const Point seat = getViewPositionOfPlayer(player);
    for (int i = 0; i < 3; ++i) flyChip(shan::trayPlace() + winningsFromTray, seat, i);
    timeline->at(middleChipSeconds, [=, this] {
        showEffectWhenFinish(seat, change);
        SoundManager::playSFX(SOUNDS_CHIP_WINNER_MP3);
    });
}
