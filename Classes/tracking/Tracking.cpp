/*
 * Turns what happens in the lobby and at the tables into JSON events and sends them through the
 * session. Each public method first asks `isHeard`; if the answer is no, the event is dropped and
 * not kept for later. Otherwise the method fills an object made by `event` and hands it to `send`.
 * Only `logEvent` goes another way: it describes the user and the current scene and emits that as
 * "changeScene". The code keeps no state of its own and reads the user and the table when it is
 * called.
 */
#include "tracking/Tracking.h"

#include "core/Deployment.h"
#include "core/managers.h"
#include "engine/log.h"
#include "table/Player.h"
#include "table/view/GameView.h"

namespace json = engine::json;

namespace {

// The order matters: `logEventSuggestBanner` looks up kind 1 in the first entry and kind 15 in the
// last. The texts are sent as they stand, so changing one changes what the receiver gets.
constexpr const char* bannerButtons[] = {
    "clickButtonTopUp",     "closeBanner",         "clickButtonIAP",         "clickButtonSms",
    "clickButtonCard",      "clickButonViewAd",    "clickButtonHaveNothing", "clickButtonOpenUrl",
    "clickButtonOpenShare", "clickButtonFootball", "clickButtonUpdate",      "clickButtonAggift",
    "clickButtonAgdaily",   "clickButtonRateApp",  "clickButtonWebView",
};
// Counted from 1 by the caller, as above: kind 3 is "clickpayment".
constexpr const char* bannerSteps[] = {"showbanner", "clickbutton", "clickpayment"};
// Counted from 0, unlike the banner lists: kind 2 is "upvip".
constexpr const char* gifts[] = {"hasnt_money", "gift_from_admin", "upvip",    "online",
                                 "facebook",    "video",           "giftcode", "luckyspin"};

// The size comes from the array itself, so a list can grow without a change here. An index outside
// it gives null: banner kind 0 becomes -1, and kind 16 becomes 15, one past the last of the 15
// buttons.
template <size_t count>
const char* nameOf(const char* const (&names)[count], int index) {
    return index >= 0 && index < int(count) ? names[index] : nullptr;
}

// By default an event also needs a user with a name; events that may come before that pass false.
bool isHeard(bool needsPlayer = true) {
    return session().checkSIO() && (!needsPlayer || !session().user->name.empty());
}

json::Object event(const char* name) {
    json::Object event;
    // For a kind that `nameOf` doesn't know the object has no "event" member, but what the caller
    // adds is still sent.
    if (name) event.add("event", name);
    return event;
}

void send(const json::Object& event) {
    session().emitSIO("event", event.text());
}

}  // namespace

void Tracking::logEvent() {
    if (!isHeard()) return;
    const User& user = *session().user;
    const std::string text = json::Object()
                                 .add("username", user.name)
                                 .add("userid", user.userId)
                                 .add("operator", operatorId)
                                 .add("logged_in_game_host", session().curGameIp)
                                 .add("gameid", session().curGameId)
                                 .add("vip", user.vip)
                                 .add("ag", user.ag)
                                 .add("lq", user.lq)
                                 .add("useridzing", session().partnerUserId)
                                 .add("logintype", session().loginTypeText)
                                 .add("scene_name", session().getCurrentSceneName())
                                 .text();
    engine::trace("LOG TRACKING EVENT CHANGE SCENE: %s", text.c_str());
    session().emitSIO("changeScene", text);
}

void Tracking::sendLQ(int lq) {
    if (isHeard()) send(event("sendLQ").add("lq", lq));
}

void Tracking::logEventSuggestBanner(int kind, const std::string& id) {
    // The first two kinds, "clickButtonTopUp" and "closeBanner", are reported even if no user name
    // is known.
    const bool isForAll = kind == 1 || kind == 2;
    if (isHeard(!isForAll)) send(event(nameOf(bannerButtons, kind - 1)).add("id", id));
}

void Tracking::sendTrackBanner(int kind, const std::string& id, int number) {
    if (isHeard(false)) send(event(nameOf(bannerSteps, kind - 1)).add("id", id).add("number", number));
}

void Tracking::sendLeaveTable(int64_t money, int stake) {
    if (!isHeard()) return;
    send(event("leaveTable").add("ag", money).add("stake", stake).add("aggift", 0).add("agdaily", 0));
}

void Tracking::sendInfoFinish(const json::Value& players) {
    if (!isHeard()) return;
    GameView* const table = screens().gameView;
    std::vector<std::string> names;
    std::vector<int> levels;
    for (auto& each : json::elements(players)) {
        names.push_back(json::text(each, "N"));
        // The level isn't taken from the event but from the player at the table, found by his
        // login name. Without a table the list of levels stays empty.
        if (const auto player = table ? table->getPlayer(names.back()) : nullptr)
            levels.push_back(player->vip);
    }
    json::Object finish = event("finish");
    finish.add("player", names).add("vip", levels);
    engine::trace("EVENT LOG: %s", finish.text().c_str());
    send(finish);
}

void Tracking::sendVideoCount(int current, int max) {
    if (isHeard()) send(event("videoCount").add("videoCurrent", current).add("videoMax", max));
}

void Tracking::sendCtable(int tableId, int stake) {
    if (isHeard()) send(event("ctable").add("tid", tableId).add("stake", stake));
}

void Tracking::logReceiveGift(int kind, int amount) {
    if (!isHeard()) return;
    json::Object gift = event("receivegift");
    // The kind becomes the name of the member and the amount its value: kind 6 with 500 gives
    // "giftcode": 500. For an unknown kind the event goes out without either.
    if (const char* const name = nameOf(gifts, kind)) gift.add(name, amount);
    send(gift);
}

void Tracking::sendStatePoayment(bool card, bool message, bool iap, bool isFromConfig) {
    if (!isHeard()) return;
    send(event("statePayment")
             .add("card", card)
             .add("sms", message)
             .add("iap", iap)
             .add("fromconfig", isFromConfig));
}
