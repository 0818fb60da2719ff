// Somebody who plays a game with his finger: he looks at the table and taps, and does nothing else. A game's
// player is a file in this folder, listed in players.cpp. It is the game's row in the soak, and plays its
// rounds in benchmarks and in tests of the whole system (see play_fixture.h).
//
//   TapPlayer coinPlayer() {
//       return {.gameId = 7, .takeTurn = [](Bench& bench) {
//           auto& table = *engine::as<CoinView>(screens().gameView.get());
//           if (table.isBetTime && table.myBet == 0) bench.tap(table.heads.get());
//       }};
//   }
#pragma once

#include <cstdint>
#include <functional>
#include <vector>

#include "tests/support/bench.h"

class Player;

struct TapPlayer {
    int gameId = 0;
    // Taps whatever there is to do at this moment, mostly nothing. It is called about three times a second
    // while the game's table is open, in any state: also before I am seated, and after damaged events. It
    // stakes something in nearly every round. A tap takes two frames, and the table goes on meanwhile.
    std::function<void(Bench&)> takeTurn = nullptr;

    // --- Only where a game differs
    // All the chips that the table shows a player to own, if not just those of his seat. Null: me without a
    // seat.
    std::function<int64_t(const Player*)> shownMoney = nullptr;
    // True of a node whose content outlasts the rounds and grows with them, such as a history.
    std::function<bool(const engine::Node*)> leftovers = nullptr;
    // Asks to leave, if not by one tap on the table's `btnBack`.
    std::function<void(Bench&)> tapBack = nullptr;
    // At a table without rounds, where the server doesn't know it: true until all that he played is shown.
    std::function<bool()> isShowingResult = nullptr;
};

const std::vector<TapPlayer>& tapPlayers();
const TapPlayer& tapPlayer(int gameId);  // throws if the game has none
