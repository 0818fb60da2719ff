#include "games/rows.h"

GameRow xocDiaRow() {
    return {.id = 8813,
            .pack = "sesku",
            .seats = {{0.35f, 0.13f},  // left of the chips to bet with
                      {0.07f, 0.41f},
                      {0.07f, 0.68f},
                      {0.22f, 0.92f},
                      {0.36f, 0.92f},
                      {0.64f, 0.92f},
                      {0.78f, 0.92f},
                      {0.93f, 0.68f},
                      {0.93f, 0.41f}},
            .myPicture = 0.8f,
            .theirPictures = 0.7f,
            .holdAfterRound = 20,  // at most: the table lets them go when it has shown the money
            .staysWhileAway = true,
            .hasLobby = false,
            .played = Played::byMoney,
            .hasRulesInMenu = false,
            .keepsReadyMarks = true,
            .betAreas = 6};
}
