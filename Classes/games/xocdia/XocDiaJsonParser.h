// What the server tells the four-coin table.
#pragma once

#include "engine/json.h"

class XocDiaJsonParser {
public:
    static void handleXOCDIAGameData(const engine::json::Value& event);
};
