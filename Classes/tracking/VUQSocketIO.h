// The tracking channel: reports what happens in the game, and hears of banners, news and new configurations.
#pragma once

#include <string>

#include "engine/json.h"

class VUQSocketIO {
public:
    static VUQSocketIO* getInstance();

    void startSIO();
    bool getIsConnected() const;
    bool getIsConnecting() const;
    // Offers one packet's JSON to the channel; it goes out only if the server's filter asks for it.
    void emitSIOWithValue(const engine::json::Value& value, const std::string& packetName, bool isSend);
    // A click. Those of the category "behavior", nearly all, stay here.
    void emitSIOCCC(const std::string& category, const std::string& name);
    void emitLogin();
    void emitUpdateInfo();
};
