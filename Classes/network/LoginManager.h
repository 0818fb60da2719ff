// Signs in to a game server.
#pragma once

#include <string>

class LoginManager {
public:
    static void loginGame(const std::string& host);
    static void regGame();
    static void playNow();
    static void reconnect();
    static void receivedDataLogin();
    static bool isClickedPlayNow;
};
