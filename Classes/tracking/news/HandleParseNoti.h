// Turns a "news" message into news popups. No channel delivers such messages yet.
#pragma once

#include <string>

class HandleParseNoti {
public:
    // Button types and members for paying by text message or by card, as a server has to spell them.
    static constexpr const char *smsType = "sms", *cardType = "card";
    static constexpr const char *smsPopupKey = "urlSmsPopup", *smsOptionsKey = "arrSms",
                                *smsPictureKey = "urlBtnSms";

    static void handle(const std::string& text);
    static void showNotiView(int index);  // builds the view of that record
    // A second later builds the next view, or after the last one shows them.
    static void continueAfter(int index);
};
