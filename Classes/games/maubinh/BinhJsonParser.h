// Turns the events of a Mau Binh table into calls on its view.
#pragma once

#include "engine/json.h"

class BinhJsonParser {
public:
    static void handleBinhGameData(const engine::json::Value& event);
};
