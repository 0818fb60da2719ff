// What the server tells the three-dice table.
#pragma once

#include "engine/json.h"

class BauCuaJsonParser {
public:
    static void handleBauCuaGameData(const engine::json::Value& event);
};
