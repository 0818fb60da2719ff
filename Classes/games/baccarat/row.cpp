/*
 * Describes Baccarat to the rest of the program as one row: its resources, its seats, and the
 * functions that make its views and take its events. The highest bet follows the last entry of
 * chipStakes, so a change there moves it too.
 */
#include "games/baccarat/BaccaratGameView.h"
#include "games/baccarat/BaccaratJsonParser.h"
#include "games/baccarat/BaccaratPlayerView.h"
#include "games/rows.h"
#include "resources/ResourceCatalogue.h"

GameRow baccaratRow() {
    return {.id = 9500,
            .pack = "baccarat",
            .guide = IMG_GAME_BACCARAT_BACCARATRULE_PNG,
            .createView = makeView<BaccaratGameView>,
            .handleEvent = BaccaratJsonParser::handleBaccaratGameData,
            .createSeat = makeSeat<BaccaratPlayerView>,
            .seats = {{0.36f, 0.2f}, {0.93f, 0.264f}, {0.938f, 0.6f}, {0.056f, 0.6f}, {0.07f, 0.264f}},
            .seating = Seating::oppositeForThree,
            .myPicture = 0.8f,
            .theirPictures = 0.8f,
            .staysWhileAway = true,
            .keepsReadyMarks = true,
            .maxBet = baccarat::chipStakes.back()};
}
