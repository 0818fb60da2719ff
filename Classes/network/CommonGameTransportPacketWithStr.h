// Events that are the same at every table.
#pragma once

#include "engine/json.h"

class CommonGameTransportPacketWithStr {
public:
    static bool SolveCommonevt(const engine::json::Value& event);
    static void updateUAG(const engine::json::Value& event);
    static void updateUVIP(const engine::json::Value& event);
};
