// What the server tells outside the tables: lobby, account, mails, rewards, shop, leaderboards. The events
// change the stores and refresh whatever screen is open.
#pragma once

#include <string>
#include <vector>

#include "engine/json.h"

class HandleServicePacket {
    using Event = const engine::json::Value&;

public:
    static void handle(Event event);    // by its name, "evt"
    static void handleId(Event event);  // by its number, "idevt"
    static void handleDataLogin(Event login);
    static void handlerMailData(Event event);
    static void handlerMessageCmd(Event event);
    static void handlerDataChatWorld(Event event, bool isHistory);
    static void convertStringToArray(const std::string&, int) {}
};
