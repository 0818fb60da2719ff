// Bets on even or odd and on a side door of the four-coin table, on others in each round.
#include "core/managers.h"
#include "games/xocdia/XocDiaGameView.h"
#include "games/xocdia/XocDiaRoad.h"
#include "tests/support/players/dice.h"

namespace {

void betOnCoins(Bench& bench) {
    const auto* const table = engine::as<XocDiaGameView>(screens().gameView.get());
    if (!table || !table->bettingOpen) return;
    const auto doorsBetOn = std::ranges::distance(table->book.mine());
    if (doorsBetOn >= 2) return;
    const size_t turn = size_t(bench.now());
    bench.tap(table->doorButtons[doorsBetOn == 0 ? turn % 2 : xocdia::fourBlack + turn % 4].button.get());
}

}  // namespace

TapPlayer xocDiaPlayer() {
    return {
        .gameId = 8813,
        .takeTurn = betOnCoins,
        .leftovers = [](const engine::Node* node) { return engine::as<const XocDiaRoad>(node) != nullptr; },
        .tapBack = tapBackAfterResult<XocDiaGameView>};
}
