// Keeps in the key-value store what a click on a push notification carried.
#pragma once

#include <string>

class HandlePushNoti {
public:
    static void bonusGoldFromPushNoti(const std::string& amount);
    static void giftCodeFromPushNoti(const std::string& code);
    static void brankasFromPushNoti();
    static void muachipFromPushNoti();
    static void showGift();
    static void getGold();  // asks the server for the chips of the click, once
};
