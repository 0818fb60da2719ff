#include "games/rows.h"
#include "games/xocdia/XocDiaGameView.h"
#include "games/xocdia/XocDiaJsonParser.h"

GameRow xocDiaRow() {
    return {.id = 8813,
            .pack = "sesku",
            .guide = "img/game/xocdia/guide.png",
            .createView = makeView<XocDiaGameView>,
            .handleEvent = XocDiaJsonParser::handleXOCDIAGameData,
            .seats = {{0.338f, 0.122f},  // beside the chips to bet with
                      {0.07f, 0.41f},
                      {0.07f, 0.68f},
                      {0.22f, 0.875f},  // the upper four below the ticker
                      {0.36f, 0.875f},
                      {0.64f, 0.875f},
                      {0.78f, 0.875f},
                      {0.93f, 0.68f},
                      {0.93f, 0.41f}},
            .myPicture = 0.8f,
            .theirPictures = 0.7f,
            .holdAfterRound = 20,  // at most: the table lets them go when it has shown the money
            .staysWhileAway = true,
            .hasLobby = false,
            .played = Played::byMoney,
            .keepsReadyMarks = true,
            .chipRow = ChipRow::centred};
}
