// The numbered requests to the app's Java side, and the codes that come back from it.
#pragma once

#include <string>
#include <vector>

class JavaCall {
public:
    // Makes the calling thread the one on which codes are handled.
    static void start();

    static void CallAndroid(int function, const std::vector<std::string>& params = {});
    // Handles a code at once on the main thread, and in the next frame if it comes from another thread or
    // between two runs.
    static void handlerCallC(int code, const std::string& text);
    // The Java side answers inside the call.
    static bool checkInternetConnection();

    static void loginFace(int mode);
    static void sendInvite(const std::vector<std::string>& friends);
    static void getFriendInfo(const std::string& text);
    static void pushNotiSendEmail(const std::string& text);
    static void playVoice(const std::string& text);
    static void sendTagOneSignal(const std::string& key, const std::string& value);
    static void setPrivateFbAppId(const std::string& id);
    static void sendShareRefrenceCode(const std::string& code);
    static void setWakeLook(bool on);
    static void showVideoAd();
    static void pathForImage();
    static void sendLogEvent(const std::string& name);
    static void goShareImageFacebook(const std::string& first, const std::string& second);
    static void buyIAP(const std::string& id);
    static void onCall(const std::string& number);
    static void onShowP1(const std::string& first, const std::string& second);
    static void getInfoClickNotification();
    static void verifyPhoneNumber();
    static void openMessageFacebook(const std::string& first, const std::string& second);
    static void chooseImageFromDevice();
    static void getInfoDevice();
};
