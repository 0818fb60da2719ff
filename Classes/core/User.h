// The signed-in player.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

struct User {
    int64_t userId = 0;
    int64_t lq = 0;
    int64_t ag = 0;        // chips
    int64_t chipBank = 0;  // chips in the bank
    int64_t ce = 0;
    int od = 0;                   // day of the daily bonus
    int64_t pd = 0;               // its chips, as long as they wait
    std::vector<int64_t> listDP;  // its chips by day
    int vipPoint = 0, vipPointMax = 0;
    int mVip = 0;
    int vip = 0;
    int countMail = 0, countMailGold = 0;  // unread
    int avatarId = 0;
    std::string usernameLQ;
    std::string name;
    std::string tinyurl;
    std::string avatarUrl;
    std::string status;
    std::string auth;
    // Statistics, only passed on.
    float lq0 = 0, co = 0, co0 = 0, lqSms = 0, lqIap = 0, lqOther = 0;
    float blq1 = 0, blq3 = 0, blq5 = 0, blq7 = 0, avg7 = 0;
    int group = 0;
    std::string displayName;

    const std::string& getDisplayName() const { return displayName.empty() ? name : displayName; }
};
