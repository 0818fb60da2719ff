// The chips to bet with, the requests, and the bets that the server has accepted.
#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/SoundManager.h"
#include "core/StringUtil.h"
#include "core/bounded.h"
#include "core/managers.h"
#include "engine/log.h"
#include "games/baccarat/BaccaratGameView.h"
#include "network/SocketSend.h"
#include "table/Player.h"
#include "table/bets/AreaChips.h"
#include "table/bets/Chip.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr float chipScale = 0.8f, selectedChipScale = 0.9f, chipValueWidth = 62;
constexpr float amountSize = 30, maxBetSize = 27, myBetMargin = 16;
constexpr float doubleRest = 0.5f;  // seconds after each of my bets
constexpr int unusableOpacity = 150;
// The most records of playerBet that hasBetsOfMine and readBets look at.
constexpr size_t mostBettors = 20;

void setUsable(Button* button, bool isUsable) {
    ui::enable(button, isUsable);
    button->setOpacity(isUsable ? 255 : unusableOpacity);
}

// One request for each area. Nothing changes on the table yet: the bets return one by one through
// playerBetting.
void sendBets(const Bets& wanted) {
    for (auto& [gate, amount] : wanted.byArea()) SocketSend::betBaccarat(amount, baccarat::gateNames[gate]);
}

}  // namespace

// --- The chip selector

void BaccaratGameView::showChipSelector(int chipIndex) {
    // The values come first, as setChipBet chooses its pictures by them.
    updateValueCasinoCoins(myMoney());
    setChipBet(chipIndex);
    chipSelectorNode->setVisible(true);
}

void BaccaratGameView::updateValueCasinoCoins(int64_t money) {
    for (size_t i = 0; i < chipValues.size(); ++i) {
        // Depends on the table's betMoney, so a chip's value isn't fixed: a stake of 5 at a
        // betMoney of 100 is worth 500.
        const int64_t value = chipValues[i] = betMoney * baccarat::chipStakes[i];
        setUsable(chipButtons[i], money >= value);
        Label* const label = chipButtons[i]->child<Label>("value");
        // Only a value without a chip type of its own has its number written on it.
        label->setText(chips::typeOf(value) ? "" : StringUtil::formatMoneyNumber(double(value)));
        // After setUsable, whose opacity the label copies, so that both dim together.
        label->setOpacity(chipButtons[i]->opacity());
        ui::fit(label, chipValueWidth);
    }
}

void BaccaratGameView::setChipBet(int chipIndex) {
    selectedChipIndex = chipIndex;
    for (int i = 0; i < std::ssize(chipValues); ++i) {
        const CHIP_TYPE type = chips::typeOf(chipValues[i]);
        chipButtons[i]->setNormal(i == chipIndex ? Chip::getChipTextureBIG(type)
                                                 : Chip::getChipTexture(type));
        chipButtons[i]->setScale(i == chipIndex ? selectedChipScale : chipScale);
    }
    chipLight->setPlace(chipButtons[chipIndex]->place());
}

void BaccaratGameView::setDoubleEnabled(bool enabled) {
    // Drops the delayed enabling that playerBetting may have started. Otherwise Double could come
    // back to life after the bets are closed.
    doubleButton->stopActions();
    setUsable(doubleButton, enabled);
}

// --- Requests

void BaccaratGameView::onClickGate(int gate) {
    // betOpen alone isn't enough, as it stays true after the time has run out; the deadline turns
    // late taps down.
    if (!betOpen || deadline.isOver()) return;
    gates[gate].button->stopActions();
    gates[gate].button->run(sequence(fadeIn(0.2f), fadeOut(0.2f)));
    const int64_t amount = std::min(chipValues[selectedChipIndex], myMoney());
    if (amount > 0) SocketSend::betBaccarat(amount, baccarat::gateNames[gate]);
}

void BaccaratGameView::onClickRebet() {
    if (!betOpen || deadline.isOver()) return;
    // Checked against the whole sum before the first request, so that a round's bets aren't sent
    // only in part for want of money.
    if (!checkReBet()) return screens().showToast(CFS("not_enought_money_rebet"));
    sendBets(bets.lastRound());
    rebetButton->setVisible(false);
}

void BaccaratGameView::onClickDouble() {
    if (!betOpen || deadline.isOver()) return;
    if (!checkDouble()) return screens().showToast(CFS("not_enought_money_double"));
    // Before sending, so that a second tap can't ask for the same again. playerBetting enables it
    // once a bet of mine is accepted.
    setDoubleEnabled(false);
    sendBets(bets.mine());
}

// --- Accepted bets

void BaccaratGameView::playerBetting(const Player* player, const std::string& side, int64_t amount) {
    const auto gate = baccarat::getNumGate(side);
    if (!gate) return engine::log("a bet on a side that the table doesn't have");
    // What the book doesn't confirm gets no chips, no sound and no new state.
    if (!bets.confirm(player->name, *gate, amount)) return;
    if (player == me) {
        stateGame = PLAYING;
        // Calls setUsable and not setDoubleEnabled, which would stop the button's actions, this
        // one among them.
        doubleButton->run(after(doubleRest, [this] { setUsable(doubleButton, true); }));
    }
    UpdateBoxbet();
    chipLayer->bet(player->name, *gate, amount);
    SoundManager::playSFX(SOUNDS_BET_MP3);
}

// Reads the message and not bets, so it can be asked before readBets. The first record with my id
// decides; without me or such a record the answer is false.
bool BaccaratGameView::hasBetsOfMine(const Document& table) const {
    for (auto& record : bounded::list(table, "playerBet", mostBettors)) {
        if (!me || json::int64(record, "pid") != me->userId) continue;
        return std::ranges::any_of(baccarat::gateKeys,
                                   [&](const char* gate) { return bounded::balance(record, gate) > 0; });
    }
    return false;
}

// Used on coming back to a table whose bets are open. A record's player may be null here, which
// tachChip allows for.
void BaccaratGameView::readBets(const Document& table) {
    for (auto& record : bounded::list(table, "playerBet", mostBettors)) {
        const Player* const player = getPlayerByID(json::int64(record, "pid"));
        for (int gate = 0; gate < baccarat::gateCount; ++gate)
            tachChip(bounded::balance(record, baccarat::gateKeys[gate]), player, gate);
    }
    UpdateBoxbet();
    if (bets.mine().empty()) return;
    stateGame = PLAYING;
    setDoubleEnabled(true);
}

// The bet of a player without a seat counts in the total, and is nobody's.
void BaccaratGameView::tachChip(int64_t amount, const Player* player, int gate) {
    const std::string owner = player ? player->name : "";
    // Gates without a bet arrive here as 0 too; chips are laid only for what the book confirms.
    if (bets.confirm(owner, gate, amount)) chipLayer->lay(owner, gate, amount);
}

void BaccaratGameView::UpdateBoxbet() {
    for (int i = 0; i < baccarat::gateCount; ++i) {
        const GateView& gate = gates[i];
        const int64_t mine = bets.mine().on(i), total = bets.total(i);
        // A gate is full once my bet on it reaches the largest chip's value: at 50,000, a bet of
        // 49,999 still leaves it open. The test for more than 0 matters while chipValues are still
        // zero, when 0 >= 0 would close each gate.
        const bool isFull = mine > 0 && mine >= chipValues.back();
        gate.button->setEnabled(!isFull);
        gate.myBetBorder->setVisible(mine > 0);
        gate.myBetLabel->setText(isFull ? CFS("baccarat_max_bet")
                                        : StringUtil::formatMoneyNumber(double(mine)));
        gate.myBetLabel->setFontSize(isFull ? maxBetSize : amountSize);
        // Last, since the width depends on both the text and the font size.
        ui::fit(gate.myBetLabel, gate.myBetBorder->width() - myBetMargin);
        gate.totalLabel->setVisible(total > 0);
        gate.totalLabel->setText(StringUtil::formatMoneyNumber(double(total)));
    }
}
