#include "core/V2Utils.h"

#include <openssl/evp.h>

#include <functional>

#include "core/Deployment.h"
#include "core/GameConfigManager.h"
#include "core/GamePlayManager.h"
#include "core/InterfaceJNI.h"
#include "core/JavaCall.h"
#include "core/StringUtil.h"
#include "core/Util.h"
#include "engine/capture.h"
#include "engine/device.h"
#include "engine/files.h"
#include "engine/format.h"
#include "engine/label.h"
#include "engine/log.h"
#include "engine/store.h"
#include "lobby/gamelist/GameListView.h"
#include "resources/ResourceCatalogue.h"
#include "ui/manager/GameUIManager.h"

namespace {

constexpr int sharePicture = 402;

// Draws the picture, with its children, into a file and shares that.
void share(engine::Sprite* picture, std::function<void(const std::string&)> saved) {
    auto target =
        engine::RenderTarget::create(static_cast<int>(picture->width()), static_cast<int>(picture->height()));
    picture->setPlace(picture->centre());
    target->draw(picture);
    const std::string file =
        engine::format("%simg_%lld.png", engine::files::writableFolder(), Util::getSecondTimestamp());
    target->save(file, false, [saved = std::move(saved)](bool isSaved, const std::string& path) {
        if (!isSaved) return;
        saved(path);
        JavaCall::CallAndroid(sharePicture, {path, ""});
    });
}

}  // namespace

// --- The social network

void V2Utils::onFacebookLogin(int mode) {
    JavaCall::loginFace(mode);
}
void V2Utils::onFacebookShare() {
    JavaCall::CallAndroid(401);
}
void V2Utils::onFacebookShare(const std::string&) {}
void V2Utils::onFacebookInvite(const std::string&) {}

void V2Utils::onShareFacebookWithData(const std::string& path, const std::string& text) {
    auto picture = engine::Sprite::create(path);
    if (!picture->hasPicture()) return;
    auto caption = engine::Label::create(text, getLanguageFont(), 50);
    picture->add(caption, {picture->width() * 0.225f, picture->height() * 0.6f});
    share(picture, [](const std::string& file) {
        engine::trace("--------->onShareFacebookWithData PATH     %s", file.c_str());
    });
}

void V2Utils::onShareFacebookWithImage(const std::string& path) {
    auto picture = engine::Sprite::create(path);
    if (!picture->hasPicture()) return;
    share(picture, [](const std::string& file) {
        engine::trace("--------->onShareFacebookWithImage PATH     %s", file.c_str());
    });
}

// The name comes from outside, so the picture stays in a folder of its own, whatever path it asks for.
void V2Utils::captureScreenshot(const std::string& file) {
    const std::string name = file.substr(file.find_last_of("/\\") + 1);
    const std::string folder = engine::files::writableFolder() + "screenshots/";
    engine::files::createFolder(folder);
    engine::captureScreen(folder + name, [](bool isSaved, const std::string& path) {
        engine::trace("===LOG Take Screenshot success! %d,   hash Tag%s", isSaved, "");
        if (isSaved) {
            JavaCall::CallAndroid(sharePicture, {path, ""});
        } else {
            GameUIManager::getInstance()->showConfirmDialog("Save screenshot error!");
        }
    });
}

void V2Utils::openMessageFacebook(const std::string& first, const std::string& second) {
    JavaCall::openMessageFacebook(first, second);
}
void V2Utils::openMessageFacebookSupport() {
    const std::string& link = GameConfigManager::getInstance()->u_chat_fb;
    engine::trace("=-=-=-=-=-====== clmn:   %s", link.c_str());
    GamePlayManager::getInstance()->openUrl(link);
}
void V2Utils::getFriendInfo(const std::string&) {
    JavaCall::CallAndroid(131, {""});
}
void V2Utils::sendInviteFriend(const std::vector<std::string>& friends) {
    engine::trace("native fb sdk show send invite");
    JavaCall::sendInvite(friends);
}
void V2Utils::sendShareRefrenceCode(const std::string& code) {
    JavaCall::sendShareRefrenceCode(code);
}
void V2Utils::onFacebookFanpage() {
    JavaCall::CallAndroid(1432017, {GameConfigManager::getInstance()->fanpageID, ""});
}
void V2Utils::onFacebookGroup() {
    JavaCall::CallAndroid(29692, {GameConfigManager::getInstance()->groupID, ""});
}

// --- The device

void V2Utils::verifyPhoneNumber() {
    JavaCall::verifyPhoneNumber();
}
void V2Utils::onRate() {}
void V2Utils::onFeedback() {}
void V2Utils::initOneSignal(const std::string&) {}
void V2Utils::onPurchaseIAP(const std::string& id) {
    engine::trace("===LOG IAP:    %s", id.c_str());
    JavaCall::buyIAP(id);
}
void V2Utils::openURL(const std::string&) {
    JavaCall::CallAndroid(5);
}
void V2Utils::sendTagOneSignal(const std::string& key, const std::string& value) {
    JavaCall::sendTagOneSignal(key, value);
}
void V2Utils::playVoiceChat(const std::string& text) {
    JavaCall::playVoice(text);
}
void V2Utils::startRecord() {
    JavaCall::CallAndroid(600);
}
void V2Utils::stopRecord() {
    JavaCall::CallAndroid(601);
}
void V2Utils::sendLogEvent(const std::vector<std::string>& texts) {
    JavaCall::CallAndroid(10305, texts);
}
void V2Utils::onCall(const std::string& number) {
    JavaCall::onCall(number);
}
void V2Utils::onShowP1(const std::string& first, const std::string& second) {
    JavaCall::onShowP1(first, second);
}
void V2Utils::removeAllHandleNoti() {
    JavaCall::CallAndroid(567);
}
void V2Utils::onPushNotiLocal(const std::string& title, const std::string& text, const std::string& kind,
                              const std::string& id, const std::string& data, int seconds, bool isGiftCode) {
    JavaCall::CallAndroid(678,
                          {title, text, kind, id, data, std::to_string(seconds), isGiftCode ? "1" : "0"});
}
void V2Utils::getDeviceID() {
    JavaCall::CallAndroid(1, {"", ""});
    JavaCall::getInfoDevice();
}
void V2Utils::sendCheck2Sim() {
    engine::trace("send check 2 sim");
    JavaCall::CallAndroid(2, {""});
}
void V2Utils::sendCheck1Sim() {
    engine::trace("send check 1 sim");
    JavaCall::CallAndroid(21, {""});
}
void V2Utils::chooseImageFromDevice() {
    engine::trace("=============> V2Utils::chooseImageFromDevice");
    JavaCall::chooseImageFromDevice();
}
void V2Utils::signWithApple() {}
bool V2Utils::getAPI_AVAILABLE() {
    return false;
}

std::string V2Utils::stringToMd5(const std::string& text) {
    unsigned char digest[16] = {};
    EVP_Digest(text.data(), text.size(), digest, nullptr, EVP_md5(), nullptr);
    std::string digits;
    for (const int byte : digest) digits += engine::format("%02x", byte);
    return digits;
}

// --- Web pages

std::string fillSession(const std::string& url, const std::string& userId) {
    const std::string session = engine::store::getText("sesstionID");
    const std::string loginType = session.substr(0, 2);
    std::string token;
    if (isTrustedAddress(url)) token = loginType == "FB" ? engine::store::getText("accestoken") : session;
    std::string filled = StringUtil::replace(url, "%sessionid%", token);
    filled = StringUtil::replace(filled, "%logintype%", loginType);
    return StringUtil::replace(filled, "%userid%", userId);
}

void V2Utils::openWebViewNative(const std::string& url, int, int, bool, int, int) {
    if (!isWebAddress(url)) return;
    const std::string userId = std::to_string(GamePlayManager::getInstance()->user->userId);
    JavaCall::CallAndroid(6957, {fillSession(url, userId)});
    if (GameListView* games = GameUIManager::getInstance()->gameListView) games->setVisible(false);
}

void V2Utils::openWebLink(const std::string& url) {
    GamePlayManager::getInstance()->openUrl(fillSession(url, engine::store::getText("userID")));
}
