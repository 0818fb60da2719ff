/*
 * Adds to the shared dice table what tests of game 8813 need: doors by their number, counted from
 * 1, and the message that ends a round.
 */
#pragma once

#include "games/xocdia/XocDiaGameView.h"
#include "games/xocdia/XocDiaRoad.h"
#include "tests/support/dice_fixture.h"

struct XocDiaTable : DiceTable<XocDiaGameView, 8813> {
    using DiceTable::DiceTable;

    const XocDiaGameView::DoorButton& door(int number) { return view().doorButtons[size_t(number - 1)]; }
    void tapDoor(int number) { bench.tap(door(number).button.get()); }
    void finish(int code, const std::string& results = "") {
        say(engine::format("{'evt': 'finish', 'result': %d, 'data': [%s]}", code, results));
    }
};
