// Signs in to a game server: with an account, as a guest, through Facebook or Apple.
#pragma once

#include <string>

class LoginManager {
public:
    // After a server hasn't answered, the next attempt goes to another one of the configuration.
    static void leaveSilentServer();
    static void loginGame(const std::string& host);
    static void regGame();
    static void playNow();  // as the guest of this device, a new one if there is none
    static void reconnect();
    static void receivedDataLogin();

    static bool isClickedPlayNow;
};
