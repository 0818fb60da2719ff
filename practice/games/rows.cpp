// The games that the practice servers deal, in the order of the game list.
#include <algorithm>

#include "practice/table/game.h"

namespace practice {

GameRules slotRules(int gameId);
GameRules tienLenRules();
GameRules bauCuaRules();
GameRules xocDiaRules();
GameRules shanRules();
GameRules timedShanRules();
GameRules mauBinhRules();
GameRules rouletteRules();
GameRules baccaratRules();
GameRules blackJackRules();
GameRules studRules();

std::span<const GameRules> allRules() {
    // Built on the first call and not changed after that, so the span and the pointers that
    // gameRules returns stay valid until the program ends.
    static const std::vector<GameRules> rows = {
        tienLenRules(),    // 9009
        bauCuaRules(),     // 8803
        xocDiaRules(),     // 8813
        mauBinhRules(),    // 8044
        baccaratRules(),   // 9500
        rouletteRules(),   // 1111
        blackJackRules(),  // 9501
        studRules(),       // 8808
        shanRules(),       // 8802
        timedShanRules(),  // 1004
        slotRules(9008),  slotRules(1008), slotRules(1009),
    };
    return rows;
}

const GameRules* gameRules(int gameId) {
    // Goes through the rows in order and gives null for an id that no row has. If two rows shared
    // an id, the first would be found.
    const auto found = std::ranges::find(allRules(), gameId, &GameRules::id);
    return found == allRules().end() ? nullptr : &*found;
}

}  // namespace practice
