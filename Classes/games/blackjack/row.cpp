#include "games/rows.h"
#include "resources/ResourceCatalogue.h"

GameRow blackJackRow() {
    return {.id = 9501,
            .pack = "blackjack",
            .guide = IMG_GAME_BLACKJACK_BLACKJACKRULE_PNG,
            .seats = {{0.5f, 0.17f}, {0.08f, 0.32f}, {0.922f, 0.317f}},
            .seating = Seating::inOrder,
            .keepsSeats = true,
            .maxBet = 200,
            .chipRow = ChipRow::centred};
}
