/*
 * Finds a game's row by its id with a linear search; unknown ids share one static fallback, so the
 * returned reference stays valid.
 */
#include "table/GameRow.h"

#include <algorithm>

#include "core/GamePlayManager.h"

const GameRow& gameRow(int gameId) {
    static const GameRow unknownGame = {.hasReadyButton = true};
    const auto rows = gameRows();
    const auto row = std::find_if(rows.begin(), rows.end(), [&](auto& game) { return game.id == gameId; });
    return row == rows.end() ? unknownGame : *row;
}

const GameRow* playableGame(int gameId) {
    const GameRow& row = gameRow(gameId);
    // The fallback row has no createView either, so unknown ids give null too.
    return row.createView ? &row : nullptr;
}

const GameRow& currentGame() {
    return gameRow(GamePlayManager::getInstance()->curGameId);
}
