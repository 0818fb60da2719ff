// Notifications that the device shows while the game is closed, and what a tap on one leads to.
#include "ui/manager/notifications.h"

#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "core/V2Utils.h"
#include "core/managers.h"
#include "engine/format.h"
#include "engine/log.h"
#include "engine/store.h"
#include "lobby/LoginView.h"
#include "lobby/gamelist/GameListView.h"

namespace store = engine::store;

namespace {

// They serve both as the kind sent out with a notification and as the type compared on a tap, so
// the two sides must keep the same words.
constexpr const char *freeChips = "FREECHIP", *giftCode = "GIFTCODE";

// How the player signs in when a notification opens the game.
int loginKind() {
    // The order decides if several flags are set: play now comes before Facebook, and Facebook
    // before Apple. With none set the result is 2.
    return session().isLoginPlayNow ? 1 : session().isLoginFace ? 3 : session().isLoginApple ? -2 : 2;
}

}  // namespace

void forgetNotificationClick() {
    // The fields and the stored keys are two copies of one click and have to go together.
    screens().idClickNotification = screens().idClickNotificationInApp = -1;
    store::remove("idClickNotification");
    store::remove("idClickNotificationInApp");
}

void GameUIManager::onPushLocalNotification() {
    if (!config().allowPushOffline || !session().isLogin) return;
    store::set("AUTO_LOGIN_NOTI", loginKind());
    engine::trace("notifications: %zu delayed, %zu daily", config().listDelayNoti.size(),
                  config().listEveryDayNoti.size());

    const PromotionInfo& reward = rewards();
    // Either the listed reminders or a single notification, not both: with t = 600 the player gets
    // one after 600 seconds and no reminder from the list.
    if (reward.t == 0 && reward.oc <= 5) {
        for (auto& reminder : config().listDelayNoti) {
            notify(reminder.title, StringUtil::replace(reminder.text, "%user%", user().name), freeChips, "",
                   reminder.time, false);
        }
    } else {
        notify("Talvora", CFS("txt_noti_free_chip"), freeChips, "", reward.t, false);
    }
    if (user().vip <= 0) return;
    for (auto& daily : config().listEveryDayNoti) {
        // A time of 0 switches an entry off.
        if (daily.time == 0) continue;
        const bool isGift = daily.type == 1;
        notify(daily.title, daily.text, isGift ? giftCode : freeChips, daily.data, daily.time, isGift);
    }
}

void GameUIManager::notify(const std::string& title, const std::string& text, const std::string& kind,
                           const std::string& data, int seconds, bool isGiftCode) {
    // One counter runs through both kinds, as in FREECHIP_1, GIFTCODE_2, FREECHIP_3, so no two
    // notifications share an id while it counts on.
    const std::string id = engine::format("%s_%d", kind, ++countNotifications);
    engine::trace("notification %s in %d s", id.c_str(), seconds);
    V2Utils::onPushNotiLocal(title, text, kind, id, data, seconds, isGiftCode);
}

void GameUIManager::onClickNotification(const std::string& type, const std::string& data, bool act) {
    const bool isGift = type == giftCode;
    if (!isGift && type != freeChips) return;
    // The gift code popup below reads the code back from the store. A tap without data leaves the
    // code stored earlier in place.
    if (isGift && !data.empty()) store::set("giftcodenoti", data);
    idClickNotification = isGift ? 2 : 1;
    store::set("idClickNotification", idClickNotification);
    engine::trace("notification clicked: %s, id %d", type.c_str(), idClickNotification);
    // The click is stored by now. If the caller doesn't want it acted on, or neither screen is
    // open, it stays there until forgetNotificationClick.
    if (!act) return;
    if (loginView) {
        loginView->autoLoginNoti();
    } else if (gameListView) {
        isGift ? addPopupGiftCode(store::getText("giftcodenoti")) : addPopupFreeChip();
        forgetNotificationClick();
    }
}
