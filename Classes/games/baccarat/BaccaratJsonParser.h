// What the server tells the Baccarat table.
#pragma once

#include "engine/json.h"

class BaccaratJsonParser {
public:
    static void handleBaccaratGameData(const engine::json::Value& event);
};
