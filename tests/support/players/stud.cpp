// Plays five-card stud: stays in cheaply, and raises with a pair.
#include "core/managers.h"
#include "games/stud/NodeBet.h"
#include "games/stud/ShowView.h"
#include "practice/games/stud/rules.h"
#include "table/Player.h"
#include "tests/support/players/player.h"

namespace {

// Cards without a face are left out, so the result may be shorter than the hand.
practice::stud::Cards facesOf(const Player& player) {
    practice::stud::Cards codes;
    for (auto& card : player.cards) {
        if (card->hasFace()) codes.push_back(card->code);
    }
    return codes;
}

engine::Button* chooseStudButton(const ShowView& table) {
    const auto cards = facesOf(*table.me);
    if (table.btnSwap) {
        // The swap is weighed on four known cards; with fewer he keeps what he has.
        return cards.size() == 4 && practice::stud::wantsToSwap(cards) ? table.btnSwap : table.btnKeep;
    }
    const NodeBet& panel = *table.nodeBet.get();
    if (!panel.isMyTurn) return nullptr;
    if (panel.btnConfirm->isShown()) return panel.btnConfirm;
    // Any kind from a pair upwards counts, so stronger hands raise too.
    const bool hasPair = practice::stud::strengthOf(cards).kind >= practice::stud::Kind::pair;
    if (hasPair && panel.btnBet->isShown()) return panel.btnBet;
    if (panel.btnCheck->isShown()) return panel.btnCheck;
    // With a betMoney of 100 and 100 staked, he folds without a pair if the highest bet is 500, as
    // 400 is more than 300. At 400 he still calls.
    if (!hasPair && table.maxChipBet - table.myChipBet > 3 * table.betMoney) return panel.btnFold;
    // Without a call button, all-in is what remains for staying in.
    return panel.btnCall->isShown() ? panel.btnCall : panel.btnAllIn;
}

void takeStudTurn(Bench& bench) {
    const auto* const table = engine::as<ShowView>(screens().gameView.get());
    engine::Button* const button = table && table->me ? chooseStudButton(*table) : nullptr;
    if (button && button->isShown()) bench.tap(button);
}

}  // namespace

TapPlayer studPlayer() {
    return {.gameId = 8808, .takeTurn = takeStudTurn};
}
