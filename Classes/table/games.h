// A row for each game. A new game is its own folder and a row in games.cpp; whatever depends on the game id
// asks here.
#pragma once

#include <span>

#include "engine/json.h"
#include "engine/object.h"

class GameView;

struct GameRow {
    int id;
    const char* pack = "";  // its folder name among manifests and loading pictures
    engine::Ref<GameView> (*createView)() = nullptr;
    void (*handleEvent)(engine::json::Document& event) = nullptr;
    int seats = 0;
    float holdAfterRound = -1;    // seconds that later events wait; below 0: until the table says so
    bool staysWhileAway = false;  // its rounds go on without the player: no reconnecting on return
};

std::span<const GameRow> gameRows();
// Null for a game that isn't built.
const GameRow* gameRow(int gameId);
