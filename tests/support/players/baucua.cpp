// Bets on a face and a pair of the three-dice table, on others in each round.
#include "core/managers.h"
#include "games/baucua/BauCuaView.h"
#include "tests/support/players/dice.h"

namespace {

// Null unless I can bet.
BauCuaView* bettingDiceTable() {
    auto* const table = engine::as<BauCuaView>(screens().gameView.get());
    return table && table->bettingOpen ? table : nullptr;
}

void betOnDice(Bench& bench) {
    const BauCuaView* const table = bettingDiceTable();
    if (!table || !table->book.mine().empty() || !table->book.sent().empty()) return;
    const size_t turn = size_t(bench.now());
    const size_t pairs = baucua::gateCount - baucua::faceCount;
    for (const size_t gate : {turn % baucua::faceCount, baucua::faceCount + turn % pairs}) {
        if (bettingDiceTable()) bench.tap(bettingDiceTable()->gateButtons[gate].get());
    }
    if (bettingDiceTable()) bench.tap(bettingDiceTable()->dealBetButton.get());
}

}  // namespace

TapPlayer bauCuaPlayer() {
    return {.gameId = 8803, .takeTurn = betOnDice, .tapBack = tapBackAfterResult<BauCuaView>};
}
