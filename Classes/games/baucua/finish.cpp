// The end of a round. The dice tell which gates light up and where chips fly; my balance is the server's.
#include <algorithm>

#include "core/SoundManager.h"
#include "core/bounded.h"
#include "core/managers.h"
#include "engine/format.h"
#include "engine/log.h"
#include "games/baucua/BauCuaHistory.h"
#include "games/baucua/BauCuaView.h"
#include "table/Player.h"
#include "table/bets/Chip.h"
#include "table/bets/ResultOverlay.h"
#include "table/bets/flights.h"
#include "tracking/VUQSocketIO.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr float chipSeconds = 0.55f, chipEase = 0.5f;
constexpr float dealerHeight = 0.82f;  // of the screen: where he takes and gives chips
constexpr size_t mostResults = 1000;

// The dealer's spot is chosen as a fraction of the screen, but chips fly within the board, so the
// point is turned into the board's own coordinates.
Point dealerOn(const Node* board) {
    return board->fromWorld(ui::at(0.5f, dealerHeight));
}

}  // namespace

// What must hold at once is done here; the show follows as timed steps. The last round's steps are
// finished first, so that none of them runs into this round's. The steps carry copies of what they
// need, because the documents are only references and need not outlive the call.
void BauCuaView::gameEnd(const Document& event, const Document& results) {
    timeline->finish();
    closeBetting();
    restBowl();
    const baucua::Dice dice = {json::integer(event, "dice1"), json::integer(event, "dice2"),
                               json::integer(event, "dice3")};
    const auto result = findMyResult(results);
    if (result) setMyResult(result->change);
    // A single number outside 1 to 6 spoils the throw, since the gates' factors come from the
    // dice. No step is scheduled then: the table is reset at once, and my balance is still taken
    // over, with 0 shown as the change.
    if (!std::ranges::all_of(dice, baucua::isFace)) {
        engine::log("the dice of this round can't be read");
        resetRound();
        if (result) showMyResult({result->balance, 0}, 0);
        return handleFinishGame(0);
    }
    setDice(dice);

    timeline->at(0.01f, [this] { announce(timeline, "open"); });
    timeline->at(1.02f, [this] { runAnimationOpen(); });
    timeline->at(2.02f, [this] { showEffectResult(); });
    timeline->at(5.02f, [this] { collect_gate_lost(); });
    timeline->at(6.52f, [this] { pay_gate_win(); });
    // The stake is read now, after closeBetting has dropped what wasn't confirmed, and not when
    // the step runs.
    timeline->at(8.52f, [this, result, stake = book.mine().total()] {
        pay_to_player();
        if (result) showMyResult(*result, stake);
    });
    timeline->at(11.52f, [this] {
        resetRound();
        stateGame = WAITING;
        handleFinishGame(3);
    });
}

// The dice stand outside the broken data.
void BauCuaView::handleUnreadableFinish(const Document& event) {
    gameEnd(event, Document());
}

std::optional<BauCuaView::MyResult> BauCuaView::findMyResult(const Document& results) const {
    // The first entry whose name leads to me counts. Without me at the table each entry is
    // skipped, and gameEnd shows no result.
    for (auto& entry : bounded::list(results, mostResults)) {
        if (!me || getPlayer(json::text(entry, "N")) != me) continue;
        return MyResult{bounded::balance(entry, "AG", me->money), bounded::amount(entry, "M")};
    }
    return std::nullopt;
}

// Goes from gate index to bet id to factor, with the dice that setDice has stored. For dice 4, 4,
// 2, gate 0 has bet id 4 and gives 2; gate 6 has bet id 13, the pair of 2 and 4, and gives 5. The
// index must be 0 to 20.
int BauCuaView::factorOf(int gate) const {
    return baucua::winFactor(baucua::gateTags[size_t(gate)], diceValues);
}

// --- The dice

void BauCuaView::setDice(const baucua::Dice& dice) {
    diceValues = dice;
    for (size_t i = 0; i < dice.size(); ++i) {
        diceFaces[i]->setPicture(packResourcePath(format(IMG_GAME_TAVREK_D_PNG, dice[i])));
    }
}

// The board goes dark, or its printed dice would pass for the thrown ones.
void BauCuaView::runAnimationOpen() {
    for (auto& gate : gateButtons) gate->setDimmed(true);
    shakeSkeleton->setPlace(ui::at(0.5f, 0.5f));
    shakeSkeleton->play("mobat", false);
    shakeSkeleton->run(after(1.99f, fadeOut(0.15f)));
    // The waits and the fade-in add up to 1.99 seconds, so the dice begin to fade at the same
    // moment as the open bowl.
    for (auto& plate : dicePlates) plate->run(sequence(wait(0.3), fadeIn(0.15f), wait(1.54), fadeOut(0.15f)));
    timeline->at(0.5f, [] { SoundManager::playSFX(SOUNDS_BAUCUA_OPEN_MP3); });
}

// A face that only one die shows has no factor to speak of, and keeps my bet's label.
void BauCuaView::showEffectResult() {
    history->addHistory(diceValues);
    for (int gate = 0; gate < baucua::gateCount; ++gate) {
        BauCuaGate& button = *gateButtons[size_t(gate)];
        const int factor = factorOf(gate);
        const int64_t stake = book.mine().on(gate);
        button.setDimmed(factor == 0);
        if (factor > 0) button.blinkAsWinner();
        // The stake comes back beside the win, hence the 1: a stake of 100 on a face that two dice
        // show reads 300.
        if (factor > 1 && stake > 0) button.showWin((factor + 1) * stake, factor);
    }
}

// --- The chips

void BauCuaView::collect_gate_lost() {
    for (int gate = 0; gate < baucua::gateCount; ++gate) {
        if (factorOf(gate) == 0) gateButtons[size_t(gate)]->showMyBet("");
    }
    // Moves the chips of winning gates to the front, in their old order, and returns the rest as
    // the lost ones.
    const auto lost =
        std::ranges::stable_partition(allChips, [this](auto& chip) { return factorOf(chip->tag()) > 0; });
    if (lost.empty()) return;
    SoundManager::playSFX(SOUNDS_CHIP_LOSER_MP3);
    // The flight gets its own list of the lost chips, as the erasing below ends the range.
    flyChips({lost.begin(), lost.end()}, dealerOn(tableSprite),
             {.seconds = chipSeconds, .easeOut = chipEase});
    allChips.erase(lost.begin(), lost.end());
}

// One chip for each that is left.
void BauCuaView::pay_gate_win() {
    if (!allChips.empty()) SoundManager::playSFX(SOUNDS_CHIP_WINNER_MP3);
    // The lost chips are gone by now, so each one here lies on a winning gate. The loop walks a
    // copy, which stays valid if addChip appends to allChips.
    for (auto& won : std::vector(allChips)) {
        const BauCuaGate& gate = *gateButtons[size_t(won->tag())];
        flyChips({addChip(won->getValue(), won->tag(), dealerOn(tableSprite))}, gate.chipsPlace(),
                 {.seconds = chipSeconds,
                  .spread = baucua::chipSpread * 1.5f,
                  .easeOut = chipEase,
                  .end = ChipFlight::End::stay});
    }
}

void BauCuaView::pay_to_player() {
    sendChipsHome(chipSeconds);
    clearGates();
}

void BauCuaView::clearGates() {
    for (auto& gate : gateButtons) {
        gate->showMyBet("");
        gate->showTotal(0, 0);
        gate->setDimmed(false);
    }
}

// A win is shown as what the dealer pays: the sum of the winning gates, by which my balance grows now.
void BauCuaView::showMyResult(const MyResult& result, int64_t stake) {
    stateGame = WAITING;
    user().ag = result.balance;
    if (me) me->updateMoney(result.balance, false);
    VUQSocketIO::getInstance()->emitUpdateInfo();
    // With a change of 150 after a stake of 150 in all, 300 is shown. A loss or a zero is shown as
    // it is, without the stake.
    resultOverlay->show(result.change > 0 ? bounded::sum(result.change, stake) : result.change);
    myResultShown();
}
