/*
 * Lets a test work the Bau Cua table by bet ids, which are turned into places among the gate
 * buttons. finish hands a result to the game at once, while finishEvent only builds the text, for
 * tests that send it themselves.
 */
#pragma once

#include "games/baucua/BauCuaHistory.h"
#include "games/baucua/BauCuaPlayers.h"
#include "games/baucua/BauCuaView.h"
#include "tests/support/dice_fixture.h"

struct BauCuaTable : DiceTable<BauCuaView, 8803> {
    using DiceTable::DiceTable;

    /* The id must have a gate: 22, for one, gives -1, which is no index. */
    BauCuaGate& gate(int betId) { return *view().gateButtons[size_t(baucua::getIdGateByTag(betId))]; }
    void tapGate(int betId) { bench.tap(&gate(betId)); }
    void tapDeal() { bench.tap(view().dealBetButton.get()); }

    static std::string finishEvent(const baucua::Dice& dice, const std::string& results) {
        return quoted(engine::format("{'evt': 'finish', 'dice1': %d, 'dice2': %d, 'dice3': %d, 'data': [%s]}",
                                     dice[0], dice[1], dice[2], results));
    }
    void finish(const baucua::Dice& dice, const std::string& results = "") {
        tellGame(finishEvent(dice, results));
    }
};
