/*
 * Carries out what changes the running session as a whole: logging out, switching the current
 * view, opening the shop, reporting a watched video and describing the device to the tracking
 * channel. The state lives in the public fields of the one GamePlayManager, while screens, socket
 * and settings are reached through their own singletons. setCurView records where the player is,
 * and getCurrentSceneName turns that into the name used in reports. Both kinds of logout show the
 * login screen first, then close the connection and drop the player's banners and the notification
 * click.
 */
#include "core/GamePlayManager.h"

#include <limits>
#include <map>

#include "core/Deployment.h"
#include "core/GameConfigManager.h"
#include "core/LoadingConfig.h"
#include "engine/application.h"
#include "engine/clock.h"
#include "engine/device.h"
#include "engine/format.h"
#include "engine/json.h"
#include "engine/log.h"
#include "engine/store.h"
#include "network/Socket.h"
#include "network/SocketSend.h"
#include "table/view/GameView.h"
#include "tracking/MySocketIO.h"
#include "tracking/Tracking.h"
#include "tracking/VUQSocketIO.h"
#include "tracking/news/HandleParseNoti.h"
#include "ui/BasePopup.h"
#include "ui/manager/GameUIManager.h"
#include "ui/manager/notifications.h"
#include "ui/manager/popups.h"

namespace json = engine::json;

namespace {

// Table views are missing here on purpose, as a table uses its game's id and gets its name in
// getCurrentSceneName.
const std::map<int, const char*> sceneNames = {
    {0, "LOGINVIEW"},        {1, "LOBBYVIEW"},      {2, "SHOPVIEW"},       {3, "MAILVIEW"},
    {4, "PERSONALVIEW"},     {5, "CHATLOBBYVIEW"},  {6, "RULEVIEW"},       {7, "GAMELISTVIEW"},
    {8, "FEEDBACKVIEW"},     {9, "NEWSVIEW"},       {13, "SETTINGVIEW"},   {14, "RANKVIEW"},
    {16, "DTVIEW"},          {18, "FRIENDVIEW"},    {19, "CHATWORLDVIEW"}, {20, "TOPVIEW"},
    {21, "CREATETABLEVIEW"}, {26, "GIFTCODEVIEW"},  {27, "MISSIONVIEW"},   {29, "KETVIEW"},
    {31, "GUIDEINGAMEVIEW"}, {32, "COUNTDOWNVIEW"}, {33, "REGISTERVIEW"},  {34, "JACKPOTVIEW"},
};

}  // namespace

GamePlayManager* GamePlayManager::getInstance() {
    static auto* const instance = [] {
        auto* const session = new GamePlayManager;
        // This reference isn't given back, so the session stays alive while others retain and
        // release it, such as timers bound to it.
        session->retain();
        return session;
    }();
    return instance;
}

void GamePlayManager::openUrl(const std::string& url) {
    engine::device::openUrl(url);
}

void GamePlayManager::closeConnection() {
    Socket::getInstance()->transport->closeSocket();
    // Called by hand after the socket is closed, so both logouts run through the same handling as
    // a lost connection.
    Socket::getInstance()->onDisconnected();
}

void GamePlayManager::logout(bool) {
    engine::store::set("alwayShowFormLogin", true);
    GameUIManager::getInstance()->showLogin();
    engine::trace("Thoat tai khoan!");
    // Has to be set before closeConnection, so that the handling of the disconnect already knows
    // that the user wanted it.
    isLogout = true;
    closeConnection();
    GameConfigManager::getInstance()->isTimeAllowExceeded = true;
    clearDataBanner();
    forgetNotificationClick();  // it would sign him in again
}

// Unlike logout, this leaves isLogout and isTimeAllowExceeded untouched, so it doesn't count as
// the user's own wish.
void GamePlayManager::forceLogout() {
    engine::store::set("alwayShowFormLogin", true);
    GameUIManager::getInstance()->showLogin();
    closeConnection();
    clearDataBanner();
    forgetNotificationClick();
}

void GamePlayManager::clearDataBanner() {
    GameConfigManager::getInstance()->listBannerManagerData.clear();
    GameUIManager::getInstance()->clearBanners();
}

std::string GamePlayManager::getCurrentSceneName() {
    // At a table setCurView stores the game's id, so game 9009 gives "GAMEVIEW_9009".
    if (curView == curGameId) return engine::format("GAMEVIEW_%d", curGameId);
    const auto name = sceneNames.find(curView);
    // A view that isn't in the table gives an empty name, not an error.
    return name == sceneNames.end() ? "" : name->second;
}

void GamePlayManager::setCurView(int view) {
    // While a table is open the argument is ignored. Opening view 3 over game 9009 leaves curView
    // at 9009, so reports still name the table.
    curView = GameUIManager::getInstance()->gameView ? curGameId : view;
    GameUIManager::getInstance()->goOn();
    if (isLogin) VUQSocketIO::getInstance()->emitUpdateInfo();
    Tracking::logEvent();
}

// The shop lies over everything, also over the news that lead to it.
void GamePlayManager::gotoNapGold(bool) {
    constexpr int tag = 4;
    // A second shop isn't opened over a living one, and none is opened at a table.
    if (GameUIManager::livePopup(POPUP_TYPE::SHOP) || GameUIManager::getInstance()->gameView) return;
    // Read before the popup is created, so that it can build its rows from the stored list.
    LoadingConfig::getInstance()->readStoredShopList();
    auto popup = popupRow(POPUP_TYPE::SHOP)->create({}, EFFECT_TYPE::SLIDE);
    popup->setTag(tag);
    engine::scene()->add(popup, engine::screenSize().centre(), std::numeric_limits<int>::max());
}

void GamePlayManager::handleCallbackAdmob(int code) {
    constexpr int watched = 10;
    // Hour, minute, second, day, month and year without separators: 14:05:09 on 3 July 2024 gives
    // "14050903072024", which ends the result text.
    const std::string time = engine::formatTime(engine::seconds(), "%H%M%S%d%m%Y");
    // Codes other than 10 are only logged. They send nothing and leave "showVideo" as it was.
    if (code != watched) {
        engine::trace("Admob Callback: %d, Time = %s", code, time.c_str());
        return;
    }
    const std::string result = engine::format("RewardVideo-%s-%s", partnerUserId, time);
    engine::trace("%s", result.c_str());
    engine::store::set("showVideo", false);
    SocketSend::sendService(json::Object().add("evt", "promotion_video").add("result", result).value());
    engine::trace("Gui evt promotion_video");
}

void GamePlayManager::startSIO() {
    MySocketIO::getInstance()->startSIO();
}
void GamePlayManager::stopSIO() {
    MySocketIO::getInstance()->stopSIO();
}
void GamePlayManager::reconnectSIO() {
    MySocketIO::getInstance()->reconnectSIO();
}
void GamePlayManager::emitSIO(const std::string& event, const std::string& payload) {
    MySocketIO::getInstance()->emitSIO(event, payload);
}
bool GamePlayManager::checkSIO() {
    return MySocketIO::getInstance()->checkSIO();
}
void GamePlayManager::sioevent(engine::Object*, const std::string& text) {
    HandleParseNoti::handle(text);
}

void GamePlayManager::sioFireEvenConnectHandle() {
    auto& config = *GameConfigManager::getInstance();
    json::Object report;
    report.add("disid", config.disID)
        .add("bundle", config.bundleID)
        .add("app_version", config.versionGame)
        .add("operator", operatorId)
        .add("did", config.deviceId)
        .add("device_OS", "Android")
        .add("device_OS_version", config.osVersion);
    // The store uses the same names as the report, so one key serves for both.
    for (auto* key : {"onesignal_projectid", "onesignal_playerid", "onesignal_tokenid"}) {
        report.add(key, engine::store::getText(key));
    }
    // Before a login there is no name, and the report then describes the device alone.
    if (!user->name.empty()) {
        report.add("username", user->name)
            .add("userid", user->userId)
            .add("logged_in_game_host", curGameIp)
            .add("gameid", curGameId)
            .add("ag", user->ag)
            .add("vip", user->vip);
    }
    // The flag works once: the first report after it was set says "LOGIN_VIEW" and clears it, and
    // later reports name the current scene.
    const bool isFromLogin = engine::store::getBool("sio_fromlogin");
    if (isFromLogin) engine::store::set("sio_fromlogin", false);
    report.add("scene_name", isFromLogin ? "LOGIN_VIEW" : getCurrentSceneName()).add("provider", "unknown");
    emitSIO("reginfo", report.text());
}
