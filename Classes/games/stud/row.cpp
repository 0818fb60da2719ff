/*
 * Builds the table's entry as one plain record: it ties the id to a view, an event handler and a
 * seat type, and gives five seat places, as many as seatCount.
 */
#include "games/rows.h"
#include "games/stud/PlayerView_Show.h"
#include "games/stud/ShowJson.h"
#include "games/stud/ShowView.h"

GameRow studRow() {
    return {.id = 8808,
            .pack = "osphe",
            .createView = makeView<ShowView>,
            .handleEvent = ShowJson::handleShowGameData,
            .createSeat = makeSeat<PlayerView_Show>,
            .seats = {{0.36f, 0.24f}, {0.075f, 0.42f}, {0.075f, 0.75f}, {0.925f, 0.75f}, {0.925f, 0.42f}},
            .seating = Seating::oppositeForThree,
            .holdAfterRound = 13,
            .played = Played::byName,
            .isVipAtOnce = true,
            .keepsReadyMarks = true,
            .hasChipsApart = true};
}
