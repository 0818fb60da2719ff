// Behaviour events: which screen is shown, what was clicked.
#pragma once

#include <cstdint>

class Tracking {
public:
    static void logEvent();
    static void sendLeaveTable(int64_t money, int stake);
};
