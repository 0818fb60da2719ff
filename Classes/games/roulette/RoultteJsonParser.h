// What the server tells the roulette table.
#pragma once

#include "engine/json.h"

class RoultteJsonParser {
public:
    static void handleRoultteGameData(const engine::json::Value& event);
};
