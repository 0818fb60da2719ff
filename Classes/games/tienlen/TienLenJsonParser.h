// What the server tells the Tien Len table.
#pragma once

#include "engine/json.h"

class TienLenJsonParser {
public:
    static void handleTienLenGameData(const engine::json::Value& event);
};
