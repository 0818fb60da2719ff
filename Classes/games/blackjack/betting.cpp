// The bet countdown, and the bet that I put together meanwhile. Nothing is staked until the server says so.
#include <algorithm>

#include "core/StringUtil.h"
#include "engine/format.h"
#include "games/blackjack/BlackJackGameView.h"
#include "games/blackjack/controls.h"
#include "games/blackjack/layout.h"
#include "network/SocketSend.h"
#include "table/Player.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr int countdownLead = 2;  // seconds by which it is shorter than the server's
// Of the screen's height: between the chip tray and the words on the felt.
constexpr float countdownShownY = 0.8f, countdownHiddenY = 1.5f, countdownSlide = 0.4f;

constexpr int noChip = -1;
constexpr float chipScale = 0.85f, chosenChipScale = 1;
constexpr float chipTextWidth = 62, amountWidth = 112;

constexpr size_t keptBets = 100;

}  // namespace

// --- The countdown

void BlackJackGameView::countDownStart(int seconds) {
    if (waitingLabel) waitingLabel->remove();
    countdownBox->stopActions();
    countdownBox->setVisible(true);
    countdownBox->run(elasticOut(moveTo(countdownSlide, ui::at(0.5f, countdownShownY)), 1));
    countdown->start(
        seconds - countdownLead, [this](int left) { countdownLabel->setText(std::to_string(left)); },
        [this] { stopCountDownStart(); });

    assignBoxes();
    for (auto& player : listPlayer) player->setReady(true);

    rebet.answered();
    showBetControls(bool(handOf(me.get(), 0)));
    blackjack::enable(rebetButton, !betHistory.empty() && betHistory.back() > 0);
    setPendingBet(0);
    setChipBet(noChip);
    if (seconds < countdownLead) stopCountDownStart();
}

void BlackJackGameView::stopCountDownStart() {
    countdown->stop();
    countdownBox->stopActions();
    countdownBox->run(
        sequence(elasticIn(moveTo(countdownSlide, ui::at(0.5f, countdownHiddenY)), 1), wait(1), hide()));
    decisionControlsNode->setVisible(false);
    showBetControls(false);
    for (auto& box : handBoxes) box->showAnimLoading(false);

    if (betHistory.size() == keptBets) betHistory.erase(betHistory.begin());
    betHistory.push_back(myBet());
    if (myBet() > 0 || stateGame == VIEWING) return;
    stateGame = VIEWING;
    if (isRegisterLeave) SocketSend::sendBackGame();
}

// The chat lies under them.
void BlackJackGameView::showBetControls(bool isShown) {
    if (isShown != betControlsNode->isVisible()) {
        for (Button* const button : {maxBetButton.get(), rebetButton.get(), btnChatBox.get()})
            button->rest(ui::glance);
    }
    betControlsNode->setVisible(isShown);
    chipSelectorNode->setVisible(isShown);
    btnChatBox->setVisible(!isShown);
}

// --- My bet

blackjack::Funds BlackJackGameView::myFunds() const {
    return {.stake = betMoney, .money = myMoney(), .placed = myBet()};
}

void BlackJackGameView::updateMucCuoc() {
    for (size_t i = 0; i < chipButtons.size(); ++i) {
        blackjack::enable(chipButtons[i], blackjack::canAddChip(myFunds(), pendingBet, chipValues[i]));
    }
}

void BlackJackGameView::onClickBtn(int index) {
    setChipBet(index);
    setPendingBet(pendingBet + chipValues[index]);
}

// A value that has no chip of its own is written on a plain one.
void BlackJackGameView::setChipBet(int index) {
    const float scale = narrowing();
    for (int i = 0; i < std::ssize(chipButtons); ++i) {
        Button* const button = chipButtons[i];
        const CHIP_TYPE type = Chip::getType(chipValues[i], false);
        const std::string picture = type ? Chip::getChipTexture(type) : format(IMG_GAME_CHIP_D_PNG, 1);
        button->setNormal(i == index ? Chip::getChipTextureBIG(type) : picture);
        button->setScale(scale * (i == index ? chosenChipScale : chipScale));
        Label* const amount = as<Label>(button->userObject());
        amount->setText(type ? "" : StringUtil::formatMoneyNumber(chipValues[i]));
        ui::fit(amount, chipTextWidth);
    }
    chipLight->setVisible(index != noChip);
    chipLight->setScale(scale);
    if (index != noChip) chipLight->setPlace(chipButtons[index]->place());
}

void BlackJackGameView::setPendingBet(int64_t amount) {
    pendingBet = amount;
    for (Label* const label : {clearAmountLabel.get(), dealAmountLabel.get()}) {
        label->setText(StringUtil::formatNumber(amount));
        ui::fit(label, amountWidth);
    }
    blackjack::enable(clearButton, amount > 0);
    blackjack::enable(dealButton, amount > 0);
    updateMucCuoc();
}

// My balance may have changed since the chips were picked.
void BlackJackGameView::sendBet(int64_t amount) {
    amount = std::min(amount, blackjack::highestBet(myFunds()));
    if (amount > myBet()) SocketSend::betBlackJack(amount);
    setPendingBet(0);
}

// From now on the button asks for the same once more.
void BlackJackGameView::endRebet() {
    if (rebet.isOpen()) rebetButton->rest(ui::glance);
    rebet.answered();
}

// A bet of the last moment is accepted when my countdown has made me a viewer already.
void BlackJackGameView::handleBetAccepted(int64_t playerId, int64_t amount) {
    cutChip(playerId, amount, 0);
    if (!me || getPlayerByID(playerId) != me) return;
    endRebet();
    if (myBet() > 0) {
        stateGame = PLAYING;
        isWatching = false;
    }
    // Chips that were picked before this answer may be too many now.
    const int64_t room = blackjack::highestBet(myFunds()) - myBet();
    setPendingBet(std::clamp<int64_t>(room, 0, pendingBet));
}
