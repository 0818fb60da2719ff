// The events of the slot machines.
#pragma once

#include "engine/json.h"

class HandlerSlotData {
public:
    static void handleSlotData(const engine::json::Value& event);
};
