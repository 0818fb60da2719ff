#include "games/rows.h"

GameRow studRow() {
    return {.id = 8808,
            .pack = "osphe",
            .seats = {{0.36f, 0.24f}, {0.075f, 0.42f}, {0.075f, 0.75f}, {0.925f, 0.75f}, {0.925f, 0.42f}},
            .seating = Seating::oppositeForThree,
            .holdAfterRound = 13,
            .played = Played::byName,
            .isVipAtOnce = true,
            .hasChipsApart = true};
}
