/*
 * Sets up the controls and the banker's marks of the table where players draw in turn, and
 * restores them between rounds and after a reconnect. The banker is held as a name: setDealerName
 * stores it and works out isSystemDealer, and placeBanker looks the player up and moves or hides
 * the marker and frame. Drawing has two pairs of buttons, one that calls choose at once and one
 * that only notes a choice in heldChoice. initView has to run before the rest, which works on the
 * widgets made there.
 */
#include "games/shan/ShanPlusGameView.h"

#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/SoundManager.h"
#include "core/StringUtil.h"
#include "core/managers.h"
#include "games/shan/layout.h"
#include "games/shan/rules.h"
#include "network/SocketSend.h"
#include "table/Player.h"
#include "table/view/parts.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr float tipRestSeconds = 4.5f;
constexpr int maxBetStakes = 200;
constexpr Size bankerFrameSize{160, 176};
constexpr Point bankerFrameFromSeat{0, -16}, bankerCrown{-38, 0}, bankerWord{-12, 0};
constexpr float bankerCrownScale = 0.6f, bankerWordWidth = 76;

}  // namespace

void ShanPlusGameView::initView() {
    addDealer(tipRestSeconds);
    ShanTable::initView();
    initTableView();
    initNodeBtn();
}

void ShanPlusGameView::initTableView() {
    const auto frame = ui::plate(packResourcePath(IMG_GAME_SHAN2_BG_DEALER_PNG), bankerFrameSize);
    add(frame);
    bankerFrame = frame;

    const auto marker = Node::create();
    const auto crown = loopingAnimation(ANIMATION_SHANKOEMEE_DEALER_SKELETON_JSON);
    crown->setScale(bankerCrownScale);
    marker->add(crown, bankerCrown);
    const auto word = ui::leftLabel(CFS("shan_banker"), 24, ui::gold);
    ui::fit(word, bankerWordWidth);
    marker->add(word, bankerWord);
    marker->setScale(narrowing());
    add(marker, shan::z::bankerMarker);
    bankerMarker = marker;
    // Needs both the frame and the marker, so it stands after they have been stored.
    placeBanker();
}

void ShanPlusGameView::initNodeBtn() {
    // The button that acts and the toggle for the same choice get the same picture, text and
    // place, so they lie on one spot. showDrawButtons and showToggles switch the two pairs
    // separately.
    const auto addButton = [this](Choice choice, Action act) {
        const auto button =
            choice == DRAW ? rowButton(IMG_POPUP_BASE_BTN_GREEN_PNG, CFS("txt_draw"), std::move(act))
                           : rowButton(IMG_POPUP_BASE_BTN_ORANGE_PNG, CFS("txt_not_draw"), std::move(act));
        button->setVisible(false);
        add(button, shan::buttonFromRight(choice), shan::z::buttons);
        return button;
    };
    for (const Choice choice : {DRAW, STAND}) {
        (choice == DRAW ? drawButton : noDrawButton) = addButton(choice, [this, choice] {
            ui::clicked();
            choose(choice);
        });
        const auto toggle = addButton(choice, [this, choice] { onClickBtnCheck(choice, false); });
        heldChoice.add(choice, toggle);
        (choice == DRAW ? autoDrawToggle : autoNoDrawToggle) = toggle;
    }
}

// --- Controls

void ShanPlusGameView::setGameConfig(int64_t bet, int table, int seconds) {
    ShanTable::setGameConfig(bet, table, seconds);
    createListBetBtn();
}

void ShanPlusGameView::createListBetBtn() {
    // The panel and the list are emptied together, because the size of the list gives the next
    // button its place, starting from 0.
    betPanel->removeAll();
    betButtons.clear();
    const auto addButton = [this](const char* picture, const std::string& caption, int64_t amount) {
        const auto button = rowButton(
            picture, caption, [this, amount] { sendBet(std::min(amount, user().ag), SOUNDS_CLICK_MP3); });
        betPanel->add(button, shan::buttonFromLeft(int(betButtons.size())));
        betButtons.push_back(button);
    };
    for (const int64_t level : shan::betLevelsFor(betMoney)) {
        addButton(IMG_POPUP_BASE_BTN_BROWN_PNG, StringUtil::formatMoneyNumber(level), level);
    }
    // At a table bet of 100 this asks for 200 * 100 = 20000, cut to the balance like the other
    // buttons.
    addButton(IMG_POPUP_BASE_BTN_GREEN_PNG, CFS("shan_max_bet"), maxBetStakes * betMoney);
}

void ShanPlusGameView::onClickBtnCheck(int which, bool silent) {
    if (silent) return;
    // Anything but DRAW counts as STAND.
    heldChoice.toggle(which == DRAW ? DRAW : STAND);
    ui::clicked();
}

void ShanPlusGameView::onClickSetDealer() {
    ui::clicked();
    // Flips at the click, without waiting for an answer, so the next click sends the opposite
    // request. resetRound leaves it alone.
    dealerRequested = !dealerRequested;
    dealerRequested ? SocketSend::sendChangeDealer() : SocketSend::sendCancelDealer();
}

void ShanPlusGameView::showDrawButtons(bool shown) {
    for (Button* const button : {drawButton.get(), noDrawButton.get()}) {
        // Only for a button that was hidden; showing a visible one again doesn't start the rest
        // anew.
        if (!button->isVisible()) button->rest(ui::glance);
        button->setVisible(shown);
    }
}

void ShanPlusGameView::showToggles(bool shown) {
    autoDrawToggle->setVisible(shown);
    autoNoDrawToggle->setVisible(shown);
}

// --- The banker

void ShanPlusGameView::setDealerName(const std::string& name) {
    dealerName = name;
    // The house is the banker whenever the name leads to its own hand.
    isSystemDealer = handOf(name) == dealerHand;
    placeBanker();
}

void ShanPlusGameView::placeBanker() {
    // Looked up afresh on each call, so no pointer to a player is kept who might have left.
    // Without such a player both marks are hidden.
    const Player* const banker = getPlayer(dealerName);
    bankerMarker->setVisible(banker);
    bankerFrame->setVisible(banker);
    if (!banker) return;
    const int seat = getDynamicIndexOf(banker);
    bankerMarker->setPlace(shan::betPlace(seat));
    // Relative to theirPictures, so a picture of that scale gets a frame of scale 1. If mine were
    // 0.9 and theirs 0.6, the frame would get 1.5 and its offset of -16 would become -24. The
    // place reads this scale, so it is set afterwards.
    bankerFrame->setScale(shan::pictureScale(banker == me) / game.theirPictures);
    bankerFrame->setPlace(shan::seatPlace(seat) + bankerFrameFromSeat * bankerFrame->scale());
}

void ShanPlusGameView::updatePosDealer() {
    placeBanker();
    // Silent when no player is the banker.
    if (bankerMarker->isVisible()) SoundManager::playSFX(SOUNDS_ALERT_MP3);
}

void ShanPlusGameView::updateViewPostions() {
    ShanTable::updateViewPostions();
    // After the base class, since the marks follow the seats it has just updated.
    placeBanker();
}

// --- Out of a round, and into a running one

void ShanPlusGameView::resetRound() {
    ShanTable::resetRound();
    // Steps left from the last turn must not run on into the next round.
    turnSteps->cancel();
    showDrawButtons(false);
    showToggles(false);
    heldChoice.clear();
    drawAsked = hasPok = false;
    turnPlayerName.clear();
    dealDuration = 0;
    setDealerName("");
}

void ShanPlusGameView::reconnectGame(const Document& table) {
    setDealerName(json::text(table, "Dealer"));
    ShanTable::reconnectGame(table);
    // A player who is banker has his cards at his own seat, so the house's place is emptied, and
    // only after the base class has rebuilt the table.
    if (!isSystemDealer) dealerHand->clear();
}

void ShanPlusGameView::restoreHand(ShanHand& hand, const PlayerShan& told) {
    hand.lay(told.cardCodes);
    if (!told.hasFace()) return;
    hand.setValueResult(told.value(), told.rate, told.cardCodes.size());
    if (&hand != myHand()) return;
    hasPok = shan::isShan(told.value(), told.cardCodes.size());
    drawAsked = told.cardCodes.size() == shan::mostCards;
}
