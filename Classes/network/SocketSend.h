// Requests to the game server.
#pragma once

#include <string>

#include "engine/json.h"

class SocketSend {
public:
    static void sendService(const engine::json::Value& value);

    static void sendUAG();  // how many chips are there now?
    static void sendIAPResult(const std::string& signedData, const std::string& signature);
};
