#include "games/rows.h"

GameRow bauCuaRow() {
    return {.id = 8803,
            .pack = "baucua",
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
            .hasRulesInMenu = false,
            .chipRow = ChipRow::column};
}
