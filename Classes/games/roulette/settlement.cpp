// The result on the board: which cells have won, where my chips go, and what I have won or lost.
#include <algorithm>

#include "core/SoundManager.h"
#include "core/StringUtil.h"
#include "core/managers.h"
#include "games/roulette/RoultteView.h"
#include "games/roulette/rules.h"
#include "table/Player.h"
#include "table/PlayerView.h"
#include "table/bets/flights.h"
#include "table/view/layers.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr float fromBankSeconds = 0.5f;
constexpr ChipFlight offTheBoard = {.seconds = 0.5f, .delay = 0.9f};

constexpr float bannerY = 0.2f;  // of the table's height
constexpr Point amountPlace = {100, 0};
constexpr float amountSize = 50, amountWidth = 260;
constexpr Color amountOutline = {16, 32, 110};

}  // namespace

void RoultteView::onEffectFinish() {
    putWheelAway();
    if (resultData.balance) user().ag = *resultData.balance;
    const bool hasPlayed = resultData.won != 0 || resultData.staked != 0;
    if (roulette::isNumber(resultNumber)) {
        markCells();
        if (hasPlayed) payChips();
        updateHistory();
    }
    timeline->at(1.5f, [this, hasPlayed] {
        if (hasPlayed) showWinOrLoss();
        updateMoney();
        bankButton->setEnabled(false);
    });
    timeline->then(1.5f, [this] {
        onResetGame();
        handleFinishGame(0);
        stateGame = WAITING;
    });
}

// Every cell with the number stays light; the number itself and those with my chips also shine.
void RoultteView::markCells() {
    for (auto& gate : gates) {
        const int cell = gate->getNumGate();
        const bool hasWon = gate->containsGate(resultNumber);
        const bool isMine = std::ranges::count(listChipsBeted, cell, &Chip::tagIndex) > 0;
        gate->setWin(hasWon && (cell == resultNumber || isMine));
        gate->setResultWin(hasWon);
    }
}

// The bank lays a chip on each that has won, whatever the odds. Then those go to me, and the others to it.
void RoultteView::payChips() {
    bankButton->setEnabled(true);
    SoundManager::playSFX(SOUNDS_CHIP_LOSER_MP3);
    const Point bank = bankButton->place(), mySeat = me ? me->view->place() : Point();
    for (auto& chip : listChipsBeted) {
        const bool hasWon = gates[chip->tagIndex]->containsGate(resultNumber);
        flyChips({chip}, hasWon ? mySeat : bank, offTheBoard);
        if (!hasWon) continue;
        for (auto& copy : createChip(chip->getValue())) {
            copy->setPlace(bank);
            flyChips({copy}, mySeat, offTheBoard);
            copy->run(moveTo(fromBankSeconds, chip->place()));
        }
    }
}

void RoultteView::showWinOrLoss() {
    myResultShown();
    const bool hasWon = resultData.won != 0;
    if (winLoseAnimation) winLoseAnimation->remove();
    const auto banner = animation(ANIMATION_ROULETTE_EFFECT_WIN_LOSE_SPIN_JSON);
    tableNode->add(banner, {boardSprite->place().x, bannerY * tableNode->height()}, layers::results);
    banner->play(hasWon ? "win" : "lose", false);
    winLoseAnimation = banner;

    const std::string text = hasWon ? "+" + StringUtil::formatNumber(resultData.won)
                                    : "-" + StringUtil::formatNumber(resultData.staked);
    const auto amount = Label::create(text, FONTS_UVNHUONGQUE_N_0_TTF, amountSize);
    amount->setTextColor(hasWon ? ui::gold : colors::white);
    amount->setOutline(amountOutline, 2);
    ui::fit(amount, amountWidth);
    banner->add(amount, amountPlace);
    SoundManager::playSFX(hasWon ? SOUNDS_WIN_BANKER_MP3 : SOUNDS_BAUCUA_LOSE_BAUCUA_MP3);
}
