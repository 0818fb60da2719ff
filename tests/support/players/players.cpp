// The player of each game.
#include <algorithm>
#include <stdexcept>

#include "tests/support/players/player.h"

// Each is defined in its game's own file and declared here alone. A new player needs a line here
// and an entry in the list below.
TapPlayer slotPlayer(int gameId);
TapPlayer tienLenPlayer();
TapPlayer bauCuaPlayer();
TapPlayer xocDiaPlayer();
TapPlayer shanPlayer();
TapPlayer timedShanPlayer();
TapPlayer mauBinhPlayer();
TapPlayer roulettePlayer();
TapPlayer baccaratPlayer();
TapPlayer blackJackPlayer();
TapPlayer studPlayer();

// Built at the first call and kept until the program ends, so references to its entries stay
// valid.
const std::vector<TapPlayer>& tapPlayers() {
    static const std::vector<TapPlayer> players = {
        tienLenPlayer(),    // 9009
        bauCuaPlayer(),     // 8803
        xocDiaPlayer(),     // 8813
        mauBinhPlayer(),    // 8044
        baccaratPlayer(),   // 9500
        roulettePlayer(),   // 1111
        blackJackPlayer(),  // 9501
        studPlayer(),       // 8808
        shanPlayer(),       // 8802
        timedShanPlayer(),  // 1004
        slotPlayer(9008),  slotPlayer(1008), slotPlayer(1009),
    };
    return players;
}

// Compares the gameId of each entry in turn: 9500 gives the Baccarat player, while 42 throws
// "nobody plays 42".
const TapPlayer& tapPlayer(int gameId) {
    const auto found = std::ranges::find(tapPlayers(), gameId, &TapPlayer::gameId);
    if (found == tapPlayers().end()) throw std::invalid_argument("nobody plays " + std::to_string(gameId));
    return *found;
}
