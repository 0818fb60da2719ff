/*
 * Describes the two Shan games to the rest of the program: which view, event handler and seat each
 * uses, and where its players and bets lie. Both share the same nine places, given as fractions of
 * the screen and counted from mine. The functions in layout.cpp read them through currentGame(),
 * so a change here moves pictures, hands and chips on both tables.
 */
#include "games/rows.h"
#include "games/shan/ShanPlusGameView.h"
#include "games/shan/ShanPlusGameView2.h"
#include "games/shan/ShanPlusJsonParse.h"
#include "games/shan/ShanPlusPlayerView.h"

namespace {

// Those on the sides leave room for a winner's crown under the next one's plate.
const std::vector<engine::Point> shanSeats = {{0.42f, 0.255f}, {0.11f, 0.25f},  {0.07f, 0.526f},
                                              {0.12f, 0.8f},   {0.31f, 0.8f},   {0.69f, 0.8f},
                                              {0.88f, 0.8f},   {0.93f, 0.526f}, {0.89f, 0.25f}};

// Mine lies above my cards.
const std::vector<engine::Point> shanBets = {{0.58f, 0.39f},   {0.285f, 0.38f},  {0.27f, 0.52f},
                                             {0.228f, 0.635f}, {0.345f, 0.618f}, {0.665f, 0.618f},
                                             {0.782f, 0.635f}, {0.74f, 0.52f},   {0.735f, 0.38f}};

}  // namespace

// The fields must stand in the order in which GameRow declares them. Those left out keep their
// defaults.
GameRow shanRow() {
    return {.id = 8802,
            .pack = "shan",
            .createView = makeView<ShanPlusGameView>,
            .handleEvent = ShanPlusJsonParse::handleShanPlusData,
            .createSeat = makeSeat<ShanPlusPlayerView>,
            .seats = shanSeats,
            .theirPictures = 0.9f,
            .betPlaces = shanBets,
            .holdAfterRound = 1.7f,
            .cardReading = CardReading::shan,
            .keepsReadyMarks = true,
            .chipsOnBet = 3};
}

GameRow timedShanRow() {
    return {.id = 1004,
            .pack = "shan",
            .createView = makeView<ShanPlusGameView2>,
            .handleEvent = ShanPlusJsonParse2::handleShanPlus2Data,
            .createSeat = makeSeat<ShanPlusPlayerView2>,
            .seats = shanSeats,
            .theirPictures = 0.9f,
            .betPlaces = shanBets,
            .holdAfterRound = 20,
            .cardReading = CardReading::shan,
            .keepsReadyMarks = true};
}
