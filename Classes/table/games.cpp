#include "table/games.h"

#include <algorithm>
#include <vector>

namespace {

const std::vector<GameRow> rows = {};

}  // namespace

std::span<const GameRow> gameRows() {
    return rows;
}

const GameRow* gameRow(int gameId) {
    const auto row = std::find_if(rows.begin(), rows.end(), [&](auto& game) { return game.id == gameId; });
    return row == rows.end() ? nullptr : &*row;
}
