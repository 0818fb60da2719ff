/*
 * Describes roulette for the list of games: one GameRow holds its id, pack, guide picture and
 * seat, the maker of its view, the handler of its events and the switches for its table.
 */
#include "games/roulette/RoultteJsonParser.h"
#include "games/roulette/RoultteView.h"
#include "games/rows.h"
#include "resources/ResourceCatalogue.h"

GameRow rouletteRow() {
    return {.id = 1111,
            .pack = "roulette",
            .guide = IMG_GAME_ROULETTE_ROULETTERULE_PNG,
            .createView = makeView<RoultteView>,
            .handleEvent = RoultteJsonParser::handleRoultteGameData,
            .mySeat = {1.75f, 1},
            .showsOthers = false,
            .staysWhileAway = true,
            .hasLobby = false,
            .hasProfiles = false,
            .keepsReadyMarks = true,
            .chipRow = ChipRow::centred};
}
