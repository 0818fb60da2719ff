// The buttons, the chips to bet with and the countdown: where they stand and what they send.
#include "games/blackjack/controls.h"

#include <algorithm>

#include "core/ConfigLoader.h"
#include "games/blackjack/BlackJackGameView.h"
#include "games/blackjack/layout.h"
#include "network/SocketSend.h"
#include "table/view/parts.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr Size buttonSize{130, 60};
// Centre to centre: 156 between decisions and 169 between Rebet and Max Bet, which leaves gaps of
// 26 and 39.
constexpr float decisionSpacing = 1.2f * buttonSize.width, betSpacing = 1.3f * buttonSize.width;
constexpr float besideBox = 40;    // from the box's middle plus its width to Clear and Deal
constexpr float besideSeat = 150;  // at least, from my seat to Max Bet

// In fractions of the screen.
constexpr float decisionsX = 0.25f, betButtonsY = 0.085f;
constexpr float decisionsY = 0.232f;  // below the bets of a split
constexpr float firstChipX = 0.61f, chipSpacing = 0.085f, chipsY = 0.08f;

constexpr int disabledOpacity = 130;  // of what is written on a button

// Its words on the left, the seconds on the right.
constexpr Size countdownSize{420, 112};
constexpr float countdownWordsX = 152, countdownWordsWidth = 250, countdownSecondsX = 342;

// The button itself is silent; a click sound comes from wrapping `act` in withClick.
Ref<Button> addControl(Node* group, const char* picture, const char* text, Point place, ui::Action act) {
    const auto button = ui::silentTextButton(picture, CFS(text), buttonSize, std::move(act));
    group->add(button, place);
    return button;
}

// The sound comes before the action, so it is heard even when the action decides to send nothing.
ui::Action withClick(ui::Action act) {
    return [act = std::move(act)] {
        ui::clicked("", SOUNDS_CLICK_FEATURE_MP3);
        act();
    };
}

// On a plate that looks out from behind the button.
Ref<Label> addAmount(Button* button) {
    // In the button's own coordinates, above its top edge: 1.3 * 60 = 78 high for the amount, with
    // the plate 6 lower.
    const Point place = ui::at(button, 0.5f, 1.3f);
    const auto plate = ui::plate(packResourcePath(IMG_GAME_BLACKJACK_BOX_INSURANCE_BET_PNG), buttonSize);
    button->add(plate, place - Point{0, 6}, -1);
    const auto amount = ui::label("0", 30, ui::gold);
    button->add(amount, place);
    return amount;
}

}  // namespace

void blackjack::enable(Button* button, bool isEnabled) {
    ui::enable(button, isEnabled);
    // Only direct children are paled, which covers the words and, on Clear and Deal, the amount
    // and its plate.
    for (auto& child : button->children()) child->setOpacity(isEnabled ? 255 : disabledOpacity);
}

// The four decisions stand in a row, mirrored about the screen's middle. At a width of 1280 and a
// narrowing of 1, outer is 640 - 320 = 320 and inner 320 - 156 = 164, which puts them at 320, 476,
// 804 and 960.
void BlackJackGameView::initButton() {
    const auto addDecision = [this](const char* text, Point place, Action act) {
        const auto button =
            addControl(decisionControlsNode, IMG_POPUP_BASE_BTN_BLUE_PNG, text, place, std::move(act));
        // The same factor shrinks the spacing below, so neighbours keep their proportions and
        // don't overlap on a narrow screen.
        button->setScale(narrowing());
        return button;
    };
    const float middle = ui::at(0.5f, 0).x, y = ui::at(0, decisionsY).y;
    const float outer = middle - ui::at(decisionsX, 0).x;
    const float inner = outer - narrowing() * decisionSpacing;
    doubleButton = addDecision("txt_double", {middle - outer, y}, [this] { onClickDouble(); });
    splitButton = addDecision("blackjack_split", {middle - inner, y},
                              withClick([this] { decide(SocketSend::sendSplitBlackJack); }));
    standButton = addDecision("blackjack_stand", {middle + inner, y}, withClick([this] {
                                  // The row disappears only if decide reports success; otherwise
                                  // the player can still choose.
                                  if (decide(SocketSend::sendStandBlackJack))
                                      decisionControlsNode->setVisible(false);
                              }));
    hitButton = addDecision("blackjack_hit", {middle + outer, y},
                            withClick([this] { decide(SocketSend::sendHitBlackJack); }));
    // Split stays off until updateSplitButtons finds a pair that can be split.
    blackjack::enable(splitButton, false);
    initBetButtons();
}

// Needs boxPositions and handBoxes[0] to be set up already, because Clear and Deal are placed
// around my box.
void BlackJackGameView::initBetButtons() {
    const auto addBet = [this](const char* picture, const char* text, Point place, Action act) {
        return addControl(betControlsNode, picture, text, place, withClick(std::move(act)));
    };
    // The smaller x wins, so that Max Bet keeps clear of my seat. At a width of 1280 it is
    // min(450, 490) = 450; at 1000 it is min(380, 350) = 350. Rebet stands 169 further left in
    // either case.
    const Point maxBet = {
        std::min(ui::at(decisionsX, 0).x + buttonSize.width, ui::at(0.5f, 0).x - besideSeat),
        ui::at(0, betButtonsY).y};
    maxBetButton = addBet(IMG_POPUP_BASE_BTN_PURPLE_PNG, "blackjack_max_bet", maxBet, [this] {
        sendBet(blackjack::highestBet(myFunds()));
        showBetControls(false);
    });
    rebetButton =
        addBet(IMG_POPUP_BASE_BTN_GREEN_PNG, "blackjack_rebet", maxBet - Point{betSpacing, 0}, [this] {
            // Without an earlier bet there is nothing to repeat, and back() on an empty history
            // would be undefined. An open rebet blocks a second one until it is settled.
            if (betHistory.empty() || rebet.isOpen()) return;
            sendBet(blackjack::repeatedBet(myFunds(), betHistory.back()));
            rebet.sent();
        });

    // 0.62 * 60 = 37.2 below the middle of my box, with Clear and Deal equally far to its left and
    // right.
    const Point belowBox = boxPositions[0] - Point{0, 0.62f * buttonSize.height};
    const Point aside = {handBoxes[0]->width() + besideBox, 0};
    clearButton =
        addBet(IMG_POPUP_BASE_BTN_ORANGE_PNG, "txt_clear", belowBox - aside, [this] { setPendingBet(0); });
    // What is sent is the whole bet, not the addition: with 100 on the table and 50 pending it
    // sends 150.
    dealButton = addBet(IMG_POPUP_BASE_BTN_BLUE_PNG, "blackjack_deal", belowBox + aside,
                        [this] { sendBet(myBet() + pendingBet); });
    clearAmountLabel = addAmount(clearButton);
    dealAmountLabel = addAmount(dealButton);
    setPendingBet(0);
}

void BlackJackGameView::initCasinoCoins() {
    const auto light = loopingAnimation(ANIMATION_BAUCUA_BETCHIP_LIGHT_CHIP_JSON);
    light->setVisible(false);
    chipSelectorNode->add(light);
    chipLight = light;

    // Each button is made with the same picture and no amount, as a blank to be filled in later.
    // Its index goes into both the tag and the click handler, so it must stay in step with
    // chipValues. The third chip stands at 0.61 + 2 * 0.085 = 0.78 of the width.
    for (int i = 0; i < std::ssize(chipValues); ++i) {
        const auto button = ui::silentButton(Chip::getChipTexture(1), [this, i](Node*) { onClickBtn(i); });
        button->setSize(button->size());  // whatever picture it gets
        button->setTag(i);
        const auto amount = ui::boldLabel("", 34);
        button->add(amount, button->centre());
        // Keeps the label within reach of whoever has the button, so the amount can be changed
        // without searching the children.
        button->setUserObject(amount);
        chipSelectorNode->add(button, ui::at(firstChipX + chipSpacing * float(i), chipsY), 1);
        chipButtons.push_back(button);
    }
}

void BlackJackGameView::initCountdownBox() {
    const auto box = ui::plate(packResourcePath(IMG_GAME_BLACKJACK_TIME_BOX_PNG), countdownSize);
    box->setVisible(false);
    // At one and a half screen heights the box waits above the top edge, and it is hidden as well.
    add(box, ui::at(0.5f, 1.5f));
    countdownBox = box;

    box->add(ui::label(CFS("shan2_starttime"), 30), {countdownWordsX, 0.68f * box->height()});
    const auto seconds = clockDigits(60, colors::yellow);
    box->add(seconds, {countdownSecondsX, 0.52f * box->height()});
    countdownLabel = seconds;
    const auto hint = ui::label(CFS("blackjack_bet_hint"), 22, ui::gold);
    // A translation can be longer than the space left of the seconds, so the hint is fitted to
    // 250.
    ui::fit(hint, countdownWordsWidth);
    box->add(hint, {countdownWordsX, 0.34f * box->height()});
}
