// Plays roulette: a few chips anywhere on the board, Bet, Spin.
#include "core/managers.h"
#include "engine/random.h"
#include "games/roulette/RoultteView.h"
#include "games/roulette/rules.h"
#include "tests/support/players/player.h"

namespace {

RoultteView* view() {
    return engine::as<RoultteView>(screens().gameView.get());
}

// Asks again before each tap, since the one before took frames in which betting may have closed or
// the view gone.
void tapIfBetting(Bench& bench, engine::Node* node) {
    if (view() && view()->isBetTime) bench.tap(node->toWorld(node->centre()));
}

// One stage a call: wait for bets that are sent, confirm those that are pending, then spin once
// some are accepted, or place new ones if there are none.
void takeTurn(Bench& bench) {
    // The reference keeps the view alive through both taps below, even if the table closes between
    // them.
    const engine::Ref<RoultteView> table = view();
    if (!table || !table->me || !table->isBetTime || !table->book.sent().empty()) return;
    if (!table->book.pending().empty()) return tapIfBetting(bench, table->dealButton);
    if (!table->book.mine().empty()) {
        // Doubles in one case of six, when the draw is 0, and spins in the other five.
        return tapIfBetting(bench, engine::random(0, 5) ? table->spinButton : table->doubleButton);
    }
    if (table->rebetButton->isEnabled() && engine::random(0, 3) == 0) {
        return tapIfBetting(bench, table->rebetButton);
    }
    tapIfBetting(bench, table->gates[engine::random(0, roulette::cellCount - 1)]);
    // A second chip, drawn from the column cells up to the last main cell.
    tapIfBetting(bench, table->gates[engine::random(roulette::firstColumnCell, roulette::mainCellCount - 1)]);
}

// The spin and the start of a round take every touch.
void tapBack(Bench& bench) {
    bench.runUntil([] { return !view() || !(view()->resultMask->isVisible() || view()->startAnimation); },
                   60);
    if (view()) bench.tap(view()->btnBack.get());
}

}  // namespace

TapPlayer roulettePlayer() {
    return {.gameId = 1111,
            .takeTurn = takeTurn,
            .leftovers = [](const engine::Node* node) { return engine::as<const Gate>(node) != nullptr; },
            .tapBack = tapBack};
}
