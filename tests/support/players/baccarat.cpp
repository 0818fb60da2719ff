// Plays Baccarat: two small bets a round, on changing gates, or the last round's again.
#include "core/managers.h"
#include "engine/random.h"
#include "games/baccarat/BaccaratGameView.h"
#include "tests/support/players/player.h"

namespace {

// Acts once a call and stops when his bets reach twice the table's stake: with a betMoney of 100
// he taps at totals of 0 and 100, and rests at 200.
void betAtBaccarat(Bench& bench) {
    const auto* const table = engine::as<BaccaratGameView>(screens().gameView.get());
    if (!table || !table->betOpen || table->bets.mine().total() >= 2 * table->betMoney) return;
    // One call in four, while the button shows; otherwise a single gate is drawn afresh, so two
    // bets may land on the same one.
    if (table->rebetButton->isShown() && engine::random(0, 3) == 0)
        return bench.tap(table->rebetButton.get());
    engine::Node* const gate = table->gates[engine::random(0, baccarat::gateCount - 1)].button;
    bench.tap(gate->worldPlace());
}

}  // namespace

TapPlayer baccaratPlayer() {
    return {.gameId = 9500, .takeTurn = betAtBaccarat, .leftovers = [](const engine::Node* node) {
                return engine::as<const BaccaratHistoryView>(node) != nullptr;
            }};
}
