// What the server tells the two Shan tables. Times come in milliseconds.
#pragma once

#include "engine/json.h"

class ShanPlusJsonParse {
public:
    static void handleShanPlusData(const engine::json::Value& event);
};

class ShanPlusJsonParse2 {
public:
    static void handleShanPlus2Data(const engine::json::Value& event);
};
