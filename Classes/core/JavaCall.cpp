/*
 * Connects the game with the Java side in both directions. Outgoing calls become a function number
 * with text parameters and leave through CallAndroid. Incoming codes enter at handlerCallC, which
 * may run on any thread, and end in the handlers table. Codes that can't be handled at once wait
 * in a locked list, which start() has emptied on every frame of the main thread. Handlers can
 * therefore touch screens, settings and the socket without locks of their own.
 */
#include "core/JavaCall.h"

#include <map>
#include <mutex>
#include <thread>

#include "core/HandlerAndroidCallC.h"
#include "core/InterfaceJNI.h"
#include "core/StringUtil.h"
#include "core/V2Utils.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/clock.h"
#include "engine/json.h"
#include "engine/log.h"
#include "engine/store.h"
#include "lobby/gamelist/GameListView.h"
#include "network/SocketSend.h"
#include "table/view/GameView.h"

namespace json = engine::json;

namespace {

// These two are treated specially on arrival: the network answer never waits, and the purchase is
// stored before anything else.
constexpr int answerNetwork = 5, answerPurchase = 66;

int number(const std::string& text) {
    return StringUtil::stringToInt(text);
}

void setSimCodes(const std::string& digits) {
    // "123" gives 1 and 23. With a single digit simProv2 keeps its old value.
    config().simProv1 = number(digits.substr(0, 1));
    if (digits.size() > 1) config().simProv2 = number(digits.substr(1, 2));
}

void setCarrier(const std::string& codes) {
    const auto parts = StringUtil::split(codes, '_');
    for (auto& part : parts) engine::trace("str: %s\n", part.c_str());
    // A missing part leaves the old number in place.
    if (!parts.empty()) config().mcc = number(parts[0]);
    if (parts.size() > 1) config().mnc = number(parts[1]);
}

void setDeviceInfo(const std::string& info) {
    engine::trace("device info: %s", info.c_str());
    auto parts = StringUtil::split(info, ';');
    // Makes the three reads below valid: missing parts become empty and surplus ones are dropped.
    // "en;X1;Acme" puts "en" in deviceInfo2, "X1" in deviceInfo1 and "Acme" in deviceInfo3.
    parts.resize(3);
    config().deviceInfo2 = parts[0];
    config().deviceInfo1 = parts[1];
    config().deviceInfo3 = parts[2];
}

void closeVideoAd(const std::string& result) {
    engine::trace("video close call back");
    engine::trace("on back video callin %s", result.c_str());
    GamePlayManager::getInstance()->handleCallbackAdmob(number(result));
}

void rememberClick(int id) {
    engine::store::set("idClickNotification", id);
    engine::store::set("idClickNotificationInApp", id);
}

void openedByGiftCode(const std::string& code) {
    // Logs the length only, which keeps the code itself out of the log.
    engine::trace("======> GIFT CODE NOTI:   %zu letters", code.size());
    rememberClick(2);
    // An empty code doesn't wipe one that was stored earlier.
    if (!code.empty()) engine::store::set("giftcodenoti", code);
}

void clickedNotification(const std::string& text) {
    const json::Document click = json::parse(text);
    engine::trace("======>CLICK_NOTIFICATION:   %s", json::text(click, "TypeAction").c_str());
    if (click.IsNull()) return;
    screens().onClickNotification(json::text(click, "TypeAction"), json::text(click, "Data"), false);
}

void share(const std::string& file) {
    // The text is either "-1", reported as a failed share, or the file for the screenshot.
    if (number(file) == -1) {
        screens().showResultShareFB(-1);
    } else {
        V2Utils::captureScreenshot(file);
    }
}

void openGiftCode(const std::string& code) {
    // Nothing opens here. The code and the flag are left for the screens to pick up.
    screens().pendingGiftCode = code;
    screens().isShowGiftCode = true;
    engine::trace("===== Show giftcode");
}

void openFreeChips() {
    screens().isShowFreeChip = true;
    engine::trace("============Show free chip");
}

void closedWebPage() {
    config().isSkipConfirmMoney = true;
    SocketSend::sendUAG();
    GameListView* const games = screens().gameListView;
    // Brings back a game list that was hidden, but not while a table is open.
    if (games && !games->isVisible() && !screens().gameView) games->setVisible(true);
}

using Text = const std::string&;
// Keys are the codes that Java sends, a numbering apart from the functions of CallAndroid: 109
// arriving here asks for sendUAG, while function 109 shows a video ad. Handlers run on the main
// thread, except that of the network answer, which may only touch the atomic isInternet.
const std::map<int, void (*)(Text)> handlers = {
    {0, [](Text token) { HandlerAndroidCallC::LoginFacebook(token); }},
    {1, [](Text id) { config().deviceId = id; }},
    {2, setSimCodes},
    {answerNetwork, [](Text answer) { GamePlayManager::getInstance()->isInternet = number(answer) != 0; }},
    {9, [](Text) { config().checkInternetConnection(); }},
    {15, [](Text version) { config().osVersion = version; }},
    {16, [](Text package) { config().bundleID = package; }},
    {17, [](Text version) { config().versionGame = version; }},
    {22, setCarrier},
    {answerPurchase, [](Text proof) { HandlerAndroidCallC::handleIAPRespone(proof); }},
    {109, [](Text) { SocketSend::sendUAG(); }},
    {111, closeVideoAd},
    {117, openedByGiftCode},
    {118, [](Text) { rememberClick(1); }},
    {143, clickedNotification},
    {202, [](Text player) { engine::store::set("onesignal_playerid", player); }},
    {203, [](Text token) { engine::store::set("onesignal_tokenid", token); }},
    {401, share},
    {403, [](Text result) { screens().showResultShareFB(number(result)); }},
    {500, [](Text friends) { screens().updateDataInvite(friends); }},
    {501, [](Text friends) { DataPopupManager::getInstance()->updateFriendInvited(friends); }},
    {1070,
     [](Text result) {
         if (number(result) == 1) SocketSend::sendUAG();
     }},
    {1308, [](Text) { openFreeChips(); }},
    {1309, openGiftCode},
    {6636, setDeviceInfo},
    {6954, [](Text phoneNumber) { screens().showResultVerifyNumber(phoneNumber); }},
    {6957, [](Text) { closedWebPage(); }},
};

void handle(int code, const std::string& text) {
    // The Java side writes settings too, and then calls: what it wrote counts from here on.
    if (code != answerNetwork) engine::store::refresh();
    // Codes without a handler are ignored.
    if (const auto handler = handlers.find(code); handler != handlers.end()) handler->second(text);
}

// What other threads brought, or came while the game wasn't running, until the next frame.
struct Waiting {
    // Guards both codes and mainThread.
    std::mutex mutex;
    std::vector<std::pair<int, std::string>> codes;
    std::thread::id mainThread;
};
Waiting& waiting() {
    // Not deleted, so a Java thread that still calls during exit finds a living mutex.
    static auto* const waiting = new Waiting;
    return *waiting;
}

void handleWaiting() {
    std::vector<std::pair<int, std::string>> codes;
    {
        std::lock_guard lock(waiting().mutex);
        // The swap keeps the lock short, and the handlers run after it is released. A handler that
        // led back into handlerCallC would otherwise lock the same mutex twice. Codes that arrive
        // meanwhile wait for the next frame.
        codes.swap(waiting().codes);
    }
    for (auto& [code, text] : codes) handle(code, text);
}

}  // namespace

void JavaCall::start() {
    {
        std::lock_guard lock(waiting().mutex);
        // start() has to be called on the main thread, since its caller is remembered as such.
        // Until then no thread matches, and all codes but the network answer wait.
        waiting().mainThread = std::this_thread::get_id();
    }
    // An interval of 0 means every frame.
    engine::every(0, GamePlayManager::getInstance(), "java codes", [](float) { handleWaiting(); });
}

void JavaCall::handlerCallC(int code, const std::string& text) {
    // In the background the next frame may never come.
    if (code == answerPurchase) HandlerAndroidCallC::keepProof(text);
    {
        std::lock_guard lock(waiting().mutex);
        // Being on the main thread isn't enough: before the first scene exists the handlers have
        // no screens to work on.
        const bool canAct = waiting().mainThread == std::this_thread::get_id() && engine::scene();
        if (code != answerNetwork && !canAct) {
            waiting().codes.emplace_back(code, text);
            return;
        }
    }
    // Runs outside the lock. A code handled directly can overtake older ones that still wait for
    // the next frame.
    handle(code, text);
}

void JavaCall::CallAndroid(int function, const std::vector<std::string>& params) {
    // buyIAP("abc") sends functionName 8 and params ["abc"]. Without parameters the list is empty.
    InterfaceJNI::callOut(json::Object().add("functionName", function).add("params", params).text());
}

bool JavaCall::checkInternetConnection() {
    CallAndroid(9);
    // Code 5 brings the answer. If it comes after this line, the result is still that of an
    // earlier question.
    return GamePlayManager::getInstance()->isInternet;
}

void JavaCall::loginFace(int mode) {
    // The token comes back as code 0 and continues in HandlerAndroidCallC::LoginFacebook.
    CallAndroid(202, {config().fbappid, std::to_string(mode)});
}
void JavaCall::sendInvite(const std::vector<std::string>& friends) {
    CallAndroid(501, friends);
}
void JavaCall::getFriendInfo(const std::string& text) {
    // An empty text sends no parameter at all, rather than one empty parameter.
    CallAndroid(500, text.empty() ? std::vector<std::string>{} : std::vector{text});
}
void JavaCall::pushNotiSendEmail(const std::string& text) {
    CallAndroid(1000, {text, "", ""});
}
void JavaCall::playVoice(const std::string& text) {
    CallAndroid(602, {text});
}
void JavaCall::sendTagOneSignal(const std::string& key, const std::string& value) {
    CallAndroid(105, {key, value});
}
void JavaCall::setPrivateFbAppId(const std::string& id) {
    CallAndroid(3, {id});
}
void JavaCall::sendShareRefrenceCode(const std::string& code) {
    CallAndroid(502, {code});
}
void JavaCall::setWakeLook(bool on) {
    // Parameters are texts, so the switch travels as "1" or "0".
    CallAndroid(108, {on ? "1" : "0"});
}
void JavaCall::showVideoAd() {
    // Code 111 reports the result, which handleCallbackAdmob evaluates.
    CallAndroid(109);
}
void JavaCall::pathForImage() {
    CallAndroid(2030);
}
void JavaCall::sendLogEvent(const std::string& name) {
    CallAndroid(10305, {name});
}
void JavaCall::goShareImageFacebook(const std::string& first, const std::string& second) {
    CallAndroid(4020, {first, second});
}
void JavaCall::buyIAP(const std::string& id) {
    // The proof returns as code 66. It is stored on arrival and sent to the server once the
    // handler runs.
    CallAndroid(8, {id});
}
void JavaCall::onCall(const std::string& phoneNumber) {
    CallAndroid(69, {phoneNumber});
}
void JavaCall::onShowP1(const std::string& first, const std::string& second) {
    CallAndroid(13, {first, second});
}
void JavaCall::getInfoClickNotification() {
    CallAndroid(140317);
}
void JavaCall::verifyPhoneNumber() {
    // The number arrives under the same code, 6954, and goes to showResultVerifyNumber.
    CallAndroid(6954);
}
void JavaCall::openMessageFacebook(const std::string& first, const std::string& second) {
    CallAndroid(6955, {first, second});
}
void JavaCall::chooseImageFromDevice() {
    engine::trace("=============> JavaCall::chooseImageFromDevice");
    CallAndroid(6956);
}
void JavaCall::getInfoDevice() {
    // setDeviceInfo takes the answer, also under 6636.
    CallAndroid(6636);
}
