// Behaviour events for the second tracking channel. As long as that never connects, none of them is built.
#pragma once

#include <cstdint>
#include <string>

#include "engine/json.h"

class Tracking {
public:
    static void logEvent();  // another screen is shown
    static void sendLQ(int lq);
    static void logEventSuggestBanner(int kind, const std::string& id);  // a button of a news popup, 1 to 15
    static void sendTrackBanner(int kind, const std::string& id, int number);
    static void sendLeaveTable(int64_t money, int stake);
    static void sendInfoFinish(const engine::json::Value& players);  // of a round
    static void sendVideoCount(int current, int max);
    static void sendCtable(int tableId, int stake);
    static void logReceiveGift(int kind, int amount);  // 0 to 7
    // By which ways a player can pay.
    static void sendStatePoayment(bool card, bool message, bool iap, bool isFromConfig);
    static void logHttp(const std::string&, const std::string&) {}
};
