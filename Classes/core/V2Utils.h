// What the screens ask of the device: signing in, sharing, buying, calling, web pages.
#pragma once

#include <string>
#include <vector>

class V2Utils {
public:
    static void onFacebookLogin(int mode);
    static void onFacebookShare();
    static void onFacebookShare(const std::string&);
    static void onFacebookInvite(const std::string&);
    static void onShareFacebookWithData(const std::string& path, const std::string& text);
    static void onShareFacebookWithImage(const std::string& path);
    static void captureScreenshot(const std::string& file);
    static void openMessageFacebook(const std::string& first, const std::string& second);
    static void openMessageFacebookSupport();
    static void verifyPhoneNumber();
    static void onRate();
    static void onFeedback();
    static void initOneSignal(const std::string&);
    static void onPurchaseIAP(const std::string& id);
    static void openURL(const std::string& url);
    static void sendTagOneSignal(const std::string& key, const std::string& value);
    static void getFriendInfo(const std::string&);
    static void sendInviteFriend(const std::vector<std::string>& friends);
    static void playVoiceChat(const std::string& text);
    static void startRecord();
    static void stopRecord();
    static std::string stringToMd5(const std::string& text);
    static void sendShareRefrenceCode(const std::string& code);
    static void onFacebookFanpage();
    static void onFacebookGroup();
    static void sendLogEvent(const std::vector<std::string>& texts);
    static void onCall(const std::string& number);
    static void onShowP1(const std::string& first, const std::string& second);
    static void removeAllHandleNoti();
    static void onPushNotiLocal(const std::string& title, const std::string& text, const std::string& kind,
                                const std::string& id, const std::string& data, int seconds, bool isGiftCode);
    static void getDeviceID();
    static void sendCheck2Sim();
    static void sendCheck1Sim();
    static void chooseImageFromDevice();
    static void openWebViewNative(const std::string& url, int = 0, int = 0, bool = false, int = 0, int = 0);
    static void openWebLink(const std::string& url);
    static void signWithApple();
    static bool getAPI_AVAILABLE();
};

// Fills %sessionid%, %logintype% and %userid% of a web address, each once. The session goes only to addresses
// that are encrypted and belong to the game.
std::string fillSession(const std::string& url, const std::string& userId);
