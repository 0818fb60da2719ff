// What the server tells the five-card stud table.
#pragma once

#include "engine/json.h"

class ShowJson {
public:
    static void handleShowGameData(const engine::json::Value& event);
};
