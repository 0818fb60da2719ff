/*
 * Fills in the one record that describes this game: its view, its event handler, and its three
 * seats with their places.
 */
#include "games/blackjack/BlackJackGameView.h"
#include "games/blackjack/BlackJackJsonParser.h"
#include "games/blackjack/BlackJackPlayerView.h"
#include "games/rows.h"
#include "resources/ResourceCatalogue.h"

// The bet limit is a number of stakes, not an amount. It is the same constant that highestBet
// multiplies by the stake.
GameRow blackJackRow() {
    return {.id = 9501,
            .pack = "blackjack",
            .guide = IMG_GAME_BLACKJACK_BLACKJACKRULE_PNG,
            .createView = makeView<BlackJackGameView>,
            .handleEvent = BlackJackJsonParser::handleBlackJackGameData,
            .createSeat = makeSeat<BlackJackPlayerView>,
            .seats = {{0.5f, 0.17f}, {0.08f, 0.32f}, {0.922f, 0.317f}},
            .seating = Seating::inOrder,
            .keepsReadyMarks = true,
            .keepsSeats = true,
            .maxBet = blackjack::mostStakes,
            .chipRow = ChipRow::centred};
}
