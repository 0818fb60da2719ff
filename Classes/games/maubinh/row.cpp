/*
 * Describes one game, id 8044, as a single record: the factories that make its table and seat
 * views, the function that takes its events, and its layout and behaviour settings. The four seats
 * and four card places are listed in matching order.
 */
#include "games/maubinh/BinhGameView.h"
#include "games/maubinh/BinhJsonParser.h"
#include "games/maubinh/BinhPlayerView.h"
#include "games/rows.h"

GameRow mauBinhRow() {
    return {.id = 8044,
            .pack = "maubinh",
            .createView = makeView<BinhGameView>,
            .handleEvent = BinhJsonParser::handleBinhGameData,
            .createSeat = makeSeat<BinhPlayerView>,
            .seats = {{0.36f, 0.18f}, {0.88f, 0.36f}, {0.36f, 0.825f}, {0.12f, 0.36f}},
            .seating = Seating::oppositeForTwo,
            .myPicture = 0.9f,
            .theirPictures = 0.9f,
            .cardPlaces = {{0.52f, 0.1f}, {0.88f, 0.5f}, {0.52f, 0.6f}, {0.12f, 0.5f}},
            .holdAfterRound = 50,
            .hasJackpot = true,
            .countsMoneyItself = true,
            .keepsReadyMarks = true,
            .hasOwnExit = true};
}
