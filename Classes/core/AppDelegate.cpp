/*
 * Carries the app through start, background and return. Launch prepares the view, stored defaults,
 * texts, sound and screens. Leaving and returning work as a pair: toBackground notes the time in
 * time_when_enter_bg and sets the stored flag DidEnterBackground, and toForeground acts only if
 * that flag is set, then judges from the time away whether the session may go on. Events from the
 * Java side also enter here and go on to JavaCall, to the store or to the log.
 */
#include "core/AppDelegate.h"

#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/Deployment.h"
#include "core/GameConfigManager.h"
#include "core/GamePlayManager.h"
#include "core/JavaCall.h"
#include "core/SoundManager.h"
#include "core/Util.h"
#include "core/V2Utils.h"
#include "engine/device.h"
#include "engine/files.h"
#include "engine/log.h"
#include "engine/store.h"
#include "table/GameRow.h"
#include "table/view/GameView.h"
#include "ui/DialogUtil.h"
#include "ui/manager/GameUIManager.h"

namespace store = engine::store;

// The Java side reports here.
extern "C" [[gnu::visibility("default"), gnu::used]] void
Java_morbrook_qyx_tienlen_dravenik_GameActivity_androidCallC(void* environment, void*, int code, void* text) {
    // The Java string is turned into the engine's text here, so handlerCallC needs no Java
    // environment.
    JavaCall::handlerCallC(code, engine::java::text(environment, text));
}

bool AppDelegate::launchFinished() {
    if (!engine::view()) engine::setView(engine::View::create("GameV2"));
    engine::view()->setDesignSize({1280, 720});
    // Set before the first files are read: writeFirstRunDefaults may fetch the deployment's
    // settings, and loadLookupData reads the text tables.
    engine::files::setSearchPath("UI_TALVORA");
    writeFirstRunDefaults();
    // A process that ended in the background leaves this flag true in the store. Without the
    // reset, the first toForeground would reckon with a time that no toBackground of this process
    // has noted.
    store::set("DidEnterBackground", false);
    store::set("AllowForBgCall", false);
    JavaCall::start();
    GamePlayManager::getInstance()->timeWithoutPacket = -1;  // no server is missed before the login
    ConfigLoader::getInstance()->loadLookupData();
    SoundManager::loadSetting();  // the login screen has sounds too
    GameUIManager::getInstance()->init();
    JavaCall::getInfoDevice();
    return true;
}

// The mark comes last: a start that was cut short is made up for by the next one.
void AppDelegate::writeFirstRunDefaults() {
    if (store::getBool("firstOpenApp")) return;
    store::set("loadconfig", true);
    store::set("count_load_config", 0);
    store::set("count_load_link", 0);
    store::set("alwayShowFormLogin", true);
    store::set("checkava", 1);
    store::set("RPconfig_1", Deployment::get().defaultConfig);
    store::set("firstOpenApp", true);
}

void AppDelegate::toBackground() {
    GameUIManager::getInstance()->onPushLocalNotification();
    const long long now = Util::getMillisecondTimestamp();
    engine::trace("background time in miliseconds is %lld", now);
    GameConfigManager::getInstance()->time_when_enter_bg = now;
    engine::trace("did_enter_bg: set time_when_enter_bg %lld", now);
    engine::stopDrawing();
    engine::pause();
    store::set("DidEnterBackground", true);
    JavaCall::setWakeLook(false);
}

void AppDelegate::toForeground() {
    if (!store::getBool("DidEnterBackground")) return;
    auto& config = *GameConfigManager::getInstance();
    auto& session = *GamePlayManager::getInstance();
    auto& screens = *GameUIManager::getInstance();

    // Cleared at once, so a second call without a toBackground in between returns early and does
    // not shorten timeDice again.
    store::set("DidEnterBackground", false);
    JavaCall::setWakeLook(true);
    JavaCall::getInfoClickNotification();
    screens.idClickNotificationInApp = store::getInt("idClickNotificationInApp", -1);
    V2Utils::removeAllHandleNoti();

    // Somebody may have set the clock back.
    const long long now = Util::getMillisecondTimestamp(),
                    away = std::max(0LL, now - static_cast<long long>(config.time_when_enter_bg));
    engine::trace("background old time in miliseconds is  %lld",
                  static_cast<long long>(config.time_when_enter_bg));
    engine::trace("foreground time in miliseconds is  %lld", now);
    engine::trace("foreground time in resume miliseconds is  %lld", away);
    engine::resume();
    engine::startDrawing();
    // The limit is in seconds and the time away in milliseconds. With secBgLogout at 60, an
    // absence of 60000 still passes and 60001 brings the warning.
    if (away <= config.secBgLogout * 1000LL) {
        engine::trace("foreground: resume_milisecond >= 0 || <=miSecBgLogout ");
    } else {
        engine::trace("foreground: resume_milisecond > miSecBgLogout => logout");
        config.isTimeAllowExceeded = true;
        screens.closeLostWarnings();
        screens.showWarningDialog(
            CFS("low_network"), CFS("ok"), [] { GameUIManager::getInstance()->reconnectGame(); },
            DIALOG_TYPE::ONE_BUTTON, "", nullptr, "", nullptr, 0);
    }
    // The added second makes up for the fraction that the division drops: 2500 ms away take 3 from
    // timeDice, and even 0 ms take 1.
    session.timeDice -= static_cast<int>(away / 1000) + 1;

    // This does not depend on the time away, so it can also happen when the warning above has just
    // been shown.
    if (screens.gameView && !currentGame().staysWhileAway) screens.reconnectGame();
    if (GameView* table = screens.gameView) table->onResume();  // reconnecting may have closed it
}

// Its texts may hold a gift code, so the log gets none of them.
void AppDelegate::HandleReceivedNotification(const char*, const char*, bool) {
    engine::trace("HandleReceivedNotification");
}

// Either argument may be null, and then the value stored earlier stays. The token goes to the
// store without a log line.
void AppDelegate::HandlePush(const char* userId, const char* pushToken) {
    engine::trace("HandlePush");
    engine::trace("userid: %s", userId ? userId : "");
    if (userId) store::set("onesignal_playerid", userId);
    if (pushToken) store::set("onesignal_tokenid", pushToken);
}

void AppDelegate::handleReceivedTags(const char* tags) {
    engine::trace("handleReceivedTags");
    // The tags go to the log and nowhere else; null becomes an empty text because %s needs a valid
    // pointer.
    engine::trace("tags: %s", tags ? tags : "");
}
