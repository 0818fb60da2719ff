// The running session: who plays, on which server, in which game, at which table.
#pragma once

#include <atomic>
#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "core/User.h"
#include "engine/object.h"
#include "network/records.h"
#include "table/EventQueue.h"

// What the player looks at. The .cpp names them all; popups have theirs in popups.cpp, a table has its game's
// id.
namespace views {
inline constexpr int login = 0, lobby = 1, gameList = 7;
}

class GamePlayManager : public engine::Object {
public:
    static GamePlayManager* getInstance();

    const std::unique_ptr<User> user = std::make_unique<User>();

    // Credentials
    std::string regAccount, regPassword;
    std::string curGameIp;
    std::string account, password, newPassword;
    std::string facebookToken, appleToken;
    std::string partnerUserId, loginTypeText;

    // Login
    bool isLogin = false;
    bool isLogout = false;  // by the user: no reconnecting until the next login
    bool isChangingServer = false;
    bool isLoggingIn = false;

    // Table
    bool isChangeTable = false;
    int tableId = 0;
    int64_t stake = 0;
    int leaveErrorCode = 0;
    int curGameId = 0;
    int curView = views::login;
    int joinedTableId = 0;
    int loginCount = 0;
    int roundsPlayed = 0;
    int subRoomId = 0;
    int passTableId = 0;
    bool isCheckPass = false;      // the server has asked for a table's password, and none is typed yet
    bool isPasswordSent = false;   // the next join answer is about one
    int64_t searchedPlayerId = 0;  // the last one
    int timeDice = 0;

    // Kind of login
    bool isLoginFace = false;
    bool isLoginApple = false;
    bool isReconnected = false;
    bool isLoginPlayNow = false;

    // Connection
    std::atomic<float> timeWithoutPacket = 0;  // seconds; below 0 nobody counts
    static constexpr float linkLost = 1000;    // in its place, when it is known that none can come
    std::atomic<bool> isInternet = false;      // the Java side answers on the thread that it likes
    bool isSlowNetwork = false;

    EventQueue listDelayEvt;
    std::vector<TableDataSubRoom> listTableSubRoom;
    std::vector<PlayersSubRoom> listPlayersSubRoom;
    int inviteTableId = 0;
    bool isPlayNowAfterLtv = false;
    int lastLoginType = -1;  // not read yet
    int64_t minBetShowNumCard = 200;
    bool isInLobby = false;
    int miniGameCount = 0;

    // Games whose pictures come from a downloaded pack
    const std::vector<int> listGameHotUpdate = {9009, 1111, 9500, 9501, 9008, 1009, 1008, 8044};
    std::map<int, bool> mapGameUpdated;
    bool isUpdating = false;
    std::string updateStoragePath, updateTempPath;

    void openUrl(const std::string& url);
    void logout(bool = false);
    void forceLogout();
    void clearDataBanner();
    std::string getCurrentSceneName();
    void setCurView(int view);
    void gotoNapGold(bool = false);
    void handleCallbackAdmob(int code);

    // Every 0.1 s: lets the waiting table events go on.
    void scheduleUpdateTime(float seconds);

    // The second tracking channel, which never connects.
    void startSIO();
    void stopSIO();
    void reconnectSIO();
    void emitSIO(const std::string& event, const std::string& payload);
    bool checkSIO();
    void sioevent(engine::Object* client, const std::string& text);
    void sioFireEvenConnectHandle();

private:
    void closeConnection();
};
