// Behaviour events: which screen is shown, what was clicked.
#pragma once

class Tracking {
public:
    static void logEvent();
};
