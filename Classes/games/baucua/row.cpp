/*
 * Describes the game as one GameRow: how its view is made, which function takes its events, where
 * the seats lie and which table options hold.
 */
#include "games/baucua/BauCuaJsonParser.h"
#include "games/baucua/BauCuaView.h"
#include "games/rows.h"
#include "resources/ResourceCatalogue.h"

// The first seat is at the lower middle; the next four go up the left side, four more go down the
// right, and the tenth is near the upper edge. The fields must keep the order in which GameRow
// declares them.
GameRow bauCuaRow() {
    return {.id = 8803,
            .pack = "baucua",
            .guide = IMG_GAME_TAVREK_LIST_GUIDE_PNG,
            .createView = makeView<BauCuaView>,
            .handleEvent = BauCuaJsonParser::handleBauCuaGameData,
            .seats = {{0.5f, 0.119f},
                      {0.065f, 0.265f},
                      {0.065f, 0.45f},
                      {0.065f, 0.633f},
                      {0.065f, 0.816f},
                      {0.935f, 0.836f},
                      {0.935f, 0.633f},
                      {0.935f, 0.45f},
                      {0.935f, 0.265f},
                      {0.273f, 0.926f}},
            .seating = Seating::onlyMe,
            .showsOthers = false,
            .myPicture = 0.7f,
            .holdAfterRound = 20,
            .staysWhileAway = true,
            .hasLobby = false,
            .played = Played::byMoney,
            .betsAtOnce = true,
            .keepsReadyMarks = true,
            .chipRow = ChipRow::column};
}
