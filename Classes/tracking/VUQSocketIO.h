// The tracking channel: reports what happens in the game, and hears of banners, news and new configurations.
#pragma once

#include <string>

#include "engine/json.h"

class VUQSocketIO {
public:
    static VUQSocketIO* getInstance();

    void startSIO();
    // Offers one packet's JSON to the channel; it goes out only if the server's filter asks for it.
    void emitSIOWithValue(const engine::json::Value& value, const std::string& packetName, bool isSend);
    void emitLogin();
    void emitUpdateInfo();
};
