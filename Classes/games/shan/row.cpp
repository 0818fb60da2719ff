#include "games/rows.h"

namespace {

const std::vector<engine::Point> shanSeats = {{0.42f, 0.28f}, {0.11f, 0.28f}, {0.07f, 0.53f},
                                              {0.12f, 0.79f}, {0.31f, 0.8f},  {0.69f, 0.8f},
                                              {0.88f, 0.79f}, {0.93f, 0.53f}, {0.89f, 0.28f}};

const std::vector<engine::Point> shanCards = {{0.57f, 0.1f}, {0.14f, 0.19f}, {0.1f, 0.44f},
                                              {0.15f, 0.7f}, {0.34f, 0.71f}, {0.66f, 0.71f},
                                              {0.85f, 0.7f}, {0.9f, 0.44f},  {0.86f, 0.19f}};
const std::vector<engine::Point> shanBets = {{0.42f, 0.41f}, {0.24f, 0.3f},  {0.2f, 0.46f},
                                             {0.24f, 0.6f},  {0.32f, 0.58f}, {0.68f, 0.58f},
                                             {0.76f, 0.6f},  {0.8f, 0.46f},  {0.76f, 0.3f}};

}  // namespace

GameRow shanRow() {
    return {.id = 8802,
            .pack = "shan",
            .seats = shanSeats,
            .theirPictures = 0.9f,
            .cardPlaces = shanCards,
            .betPlaces = shanBets,
            .holdAfterRound = 1.7f,
            .cardReading = CardReading::shan,
            .chipsOnBet = 3};
}

GameRow timedShanRow() {
    return {.id = 1004,
            .pack = "shan",
            .seats = shanSeats,
            .theirPictures = 0.9f,
            .cardPlaces = shanCards,
            .betPlaces = shanBets,
            .holdAfterRound = 20,
            .cardReading = CardReading::shan};
}
