/*
 * Describes the game in one row: how its view is made, what takes its messages, and where the
 * seats lie, as fractions in the order mine, right, across, left.
 */
#include "games/rows.h"
#include "games/tienlen/TienLenGameView.h"
#include "games/tienlen/TienLenJsonParser.h"

GameRow tienLenRow() {
    return {.id = 9009,
            .pack = "tienlen",
            .createView = makeView<TienLenGameView>,
            .handleEvent = TienLenJsonParser::handleTienLenGameData,
            .seats = {{0.2f, 0.2f},
                      {0.925f, 0.475f},
                      {0.6f, 0.845f},  // below the ticker
                      {0.075f, 0.475f}},
            .seating = Seating::oppositeForTwo,
            .mySeat = {0.75f, 1.2f},
            .keepsReadyMarks = true};
}
