// The end of a round: cards, winners, chips and balances, in that order.
#include <algorithm>

#include "core/SoundManager.h"
#include "core/bounded.h"
#include "games/baccarat/BaccaratGameView.h"
#include "resources/ResourceCatalogue.h"
#include "table/Player.h"
#include "table/PlayerView.h"
#include "table/bets/AreaChips.h"

using namespace engine;

namespace {

constexpr size_t mostResults = 20;
// In the order of baccarat::Gate, since effWinSide picks by gate.
constexpr std::array<const char*, baccarat::gateCount> gateAnimations = {"PlayerPair", "tie", "BankerPair",
                                                                         "playerwin", "bankerwin"};

// Nulls are skipped, so a side sent as two cards and a null has two codes and draws no third. At
// most three codes are kept.
std::vector<int> readCodes(const json::Value& result, const char* side) {
    std::vector<int> codes;
    for (auto& card : bounded::list(result, side, 2 * baccarat::mostCards)) {
        if (card.IsNull() || codes.size() == baccarat::mostCards) continue;
        codes.push_back(bounded::face(card, "code"));
    }
    return codes;
}

}  // namespace

void BaccaratGameView::handleFinish(const Document& result) {
    if (!result.IsObject() || result.ObjectEmpty()) return handleUnreadableFinish(result);
    timeline->finish();  // what is left of the last round's result: it counts on its own cards
    closeBetting();
    readResult(result);
    readHistory(result);

    const bool thirdCardRound =
        std::max(playerSide.codes.size(), bankerSide.codes.size()) == baccarat::mostCards;
    // Added up, the waits come to 14 seconds, or 16.1 with a third card. A deal must be over
    // before its points show: two third cards take 0.8 + 0.5 + 0.2 = 1.5 seconds, and get 1.6.
    timeline->at(thirdCardRound ? 1 : 1.5f, [this] { chiabai(); });
    timeline->then(3.2f, [this] { tinhdiem(); });
    if (thirdCardRound) {
        timeline->then(1.5f, [this] { chialathu3(); });
        timeline->then(1.6f, [this] { tinhdiem(); });
    }
    timeline->then(0.3f, [this] { showResult(); });
    timeline->then(2, [this] { thuTienCuaThua(); });
    timeline->then(1.5f, [this] { payGateWin(); });
    timeline->then(thirdCardRound ? 1.5f : 2, [this] { payForPlayer(); });
    timeline->then(3.5f, [this] {
        updateHis();
        resetGame();
        handleFinishGame(1);
    });
}

void BaccaratGameView::readResult(const Document& result) {
    roundResults.clear();
    for (auto& record : bounded::list(result, "results", mostResults)) {
        const Player* const player = getPlayerByID(json::int64(record, "pid"));
        // Records of players who are not at the table are left out.
        if (!player) continue;
        roundResults.push_back({player->userId, bounded::balance(record, "AG", player->money),
                                bounded::amount(record, "agWin"), bounded::amount(record, "agAdd")});
        if (player == me) setMyResult(roundResults.back().ag - me->money - bets.mine().total());
    }
    playerSide.codes = readCodes(result, "playerCards");
    bankerSide.codes = readCodes(result, "bankerCards");

    const auto isTrue = [&result](baccarat::Gate gate) {
        return json::boolean(result, baccarat::gateKeys[gate]);
    };
    // The tie is asked first, and the banker is what remains when neither flag is set.
    winSide = isTrue(baccarat::tie)      ? baccarat::tie
              : isTrue(baccarat::player) ? baccarat::player
                                         : baccarat::banker;
    // The winner goes first: effsideWinPair takes all that follows it for pairs, and needs the
    // list not to be empty.
    winningGates = {winSide};
    for (const baccarat::Gate pair : {baccarat::playerPair, baccarat::bankerPair}) {
        if (isTrue(pair)) winningGates.push_back(pair);
    }
}

// --- Who has won

void BaccaratGameView::showResult() {
    SoundManager::playSFX(SOUNDS_COMPARE_WIN_MP3);
    effWinSide(winSide);
    effsideWinPair();
}

void BaccaratGameView::effsideWinPair() {
    for (const baccarat::Gate pair : std::span(winningGates).subspan(1)) effWinSide(pair);
}

void BaccaratGameView::effWinSide(baccarat::Gate gate) {
    Button* const light = gates[gate].button;
    // A fade still running would fight the new opacity.
    light->stopActions();
    light->setOpacity(255);
    light->run(sequence(blink(1.5f, 5), wait(3), fadeOut(0.2f)));
    initAnim(gateAnimations[gate]);
}

// --- Chips

void BaccaratGameView::hideAmounts(int gate) {
    gates[gate].myBetBorder->setVisible(false);
    gates[gate].totalLabel->setVisible(false);
}

// A tie returns the bets on both sides: they stay until all chips go home.
void BaccaratGameView::thuTienCuaThua() {
    bool hasCollected = false;
    for (int gate = 0; gate < baccarat::gateCount; ++gate) {
        // On a tie these two gates are not in winningGates either, so payGateWin adds nothing to
        // them.
        const bool isReturned =
            winSide == baccarat::tie && (gate == baccarat::player || gate == baccarat::banker);
        if (isReturned || std::ranges::count(winningGates, gate) > 0) continue;
        hideAmounts(gate);
        hasCollected |= chipLayer->collect(gate);
        // Losses are kept below zero, the sign effTienLose looks for: when the player's side wins,
        // 50 on the tie and 100 on the banker make -150.
        for (auto& player : listPlayer) player->lostThisRound -= bets.of(player->name).on(gate);
    }
    if (hasCollected) SoundManager::playSFX(SOUNDS_CHIP_LOSER_MP3);
    effTienLose();
}

// As many chips again as each has bet, whatever the odds: what he has won is in the server's result.
void BaccaratGameView::payGateWin() {
    for (const baccarat::Gate gate : winningGates) {
        hideAmounts(gate);
        for (auto& [owner, amount] : bets.bettors(gate)) chipLayer->pay(gate, owner, amount);
    }
}

void BaccaratGameView::payForPlayer() {
    // After a tie the gates of both sides still show their amounts; the others have been cleared
    // by now.
    for (int gate = 0; gate < baccarat::gateCount; ++gate) hideAmounts(gate);
    if (chipLayer->sendHome()) SoundManager::playSFX(SOUNDS_CHIP_WINNER_MP3);
    effTienWin();
}

// --- Balances

void BaccaratGameView::effTienLose() {
    for (auto& result : roundResults) {
        const Player* const player = getPlayerByID(result.pid);
        if (player && player->lostThisRound < 0)
            showEffectWhenFinish(player->view->place(), player->lostThisRound);
    }
}

void BaccaratGameView::effTienWin() {
    for (auto& result : roundResults) {
        const Player* const player = getPlayerByID(result.pid);
        if (player && result.agWin > 0) showEffectWhenFinish(player->view->place(), result.agWin);
        if (player == me) myResultShown();
        // Holds a copy of the result and looks the player up again, because a second later
        // roundResults may have been refilled and the player may have left.
        timeline->at(1, [this, result] {
            if (Player* const seated = getPlayerByID(result.pid)) seated->updateMoney(result.ag, false);
        });
    }
}

// --- Ready for the next round

void BaccaratGameView::resetGame() {
    stateGame = WAITING;
    gatherCards();
    bets.endRound();
    forgetRound();
}

// Goes further than resetGame: it also clears the chips, hides the spin and stops the gate lights,
// as a round may be broken off while these are still running.
void BaccaratGameView::resetRound() {
    GameView::resetRound();
    closeBetting();
    chipLayer->clear();
    showSpin(false);
    for (auto& gate : gates) {
        // Stopped first, so that no blink or fade changes the look afterwards. Opacity 0 is also
        // how initGateBet leaves a gate.
        gate.button->stopActions();
        gate.button->setVisible(true);
        gate.button->setOpacity(0);
    }
    bets.mine().empty() ? bets.clear() : bets.endRound();  // Rebet keeps what `resetGame` has just left it
    forgetRound();
}

// Empties the lists but takes no card off the table; gathered cards remove themselves. With the
// lists empty, the next deal counts from index 0 again. The codes stay until readResult replaces
// them.
void BaccaratGameView::forgetRound() {
    for (auto* list : {&dealtCards, &playerSide.cards, &bankerSide.cards}) list->clear();
    for (auto& player : listPlayer) player->lostThisRound = 0;
    hideScores();
    UpdateBoxbet();
}
