// What the players of the two dice tables share.
#pragma once

#include "core/managers.h"
#include "table/bets/ResultOverlay.h"
#include "tests/support/players/player.h"

// His win or loss covers the back button for some seconds.
template <class View>
void tapBackAfterResult(Bench& bench) {
    const auto table = [] { return engine::as<View>(screens().gameView.get()); };
    bench.runUntil([&] { return !table() || !table()->resultOverlay->isVisible(); });
    if (table()) bench.tap(table()->btnBack.get());
}
