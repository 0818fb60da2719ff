// What the server tells the BlackJack table.
#pragma once

#include "engine/json.h"

class BlackJackJsonParser {
public:
    static void handleBlackJackGameData(const engine::json::Value& event);
};
