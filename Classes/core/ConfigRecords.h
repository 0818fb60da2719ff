// The records that the configuration holds: games, shop, cash-out, benefits, rewards, news, banners.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "engine/geometry.h"
#include "network/records.h"

// --- Games and texts
// A game, and the server that runs it.
struct ServerIP {
    int id = 0;
    std::string ip;
    int v_tb = 11;          // VIP level that may create a table
    int64_t agSvipMin = 0;  // chips that open the VIP rooms
};

struct TextConfig {
    std::string lang, url;
};

struct ItemTop {
    std::string url_img;
    int id_game = 0;
};

// A notification that the device shows while the game is closed.
struct PushNotiData {
    int time = 0;  // seconds
    std::string title, text;
    int64_t ag = 0;
    std::string data;
    int type = 0;  // 1 gift code, else free chips
};

// --- Bet levels of the current game
struct LtvData {
    int64_t mark = 0, ag = 0, minAgCon = 0, maxAgCon = 0;
    int room = 0, currplay = 0;
};

struct CreateTableStruct {
    int64_t mark = 0;
    int d = 0;
    int currplay = 0;
    int64_t mark2 = 0, ag = 0;
};

// --- Free chips
struct OnlinePolicy {
    int numberP = 0;
    std::vector<int> timeWaiting, chipBonus;
};

struct PromotionInfo {
    int64_t notEnoughMoney = 0, adminMoney = 0, upVip = 0, online = 0, video = 0;
    int64_t c = 0;  // chips of a gift code
    int t = 0;      // seconds to the next online reward
    int64_t vc = 0, vm = 0, oc = 0, om = 0, nv = 0;
    int64_t no = 0;  // chips of the next online reward
    int64_t niv = 0, inviteMark = 0;
    int inviteNum = 0;
    OnlinePolicy onlinePolicy;
};

struct DataFreeChip {
    int icon = 0;
    std::string text;
    int64_t amount = 0;
    int type = 0;
};

// --- Shop
struct ItemPM {
    std::string url, txtPromo, txtChip, txtBuy, txtBonus;
};

struct TextBoxPM {
    std::string placeHolder, key;
};

struct ItemDataPM {
    std::string type, title, title_img;
    std::vector<TextBoxPM> textBox;
    std::vector<ItemDataPM> child;
    std::vector<ItemPM> items;
};

// --- Cash-out
struct ItemDT {
    int64_t ag = 0;
    float m = 0;  // money
};

struct TextBoxDT {
    std::string key_placeHolder;
};

struct ItemDataDT {
    std::string type, title, title_img;
    int telco = 0;
    std::vector<ItemDT> items;
    std::vector<ItemDataDT> child;
    std::vector<TextBoxDT> textBox;
};

struct InfoAgency {
    std::string id, name, tel, msg_fb;
};

// --- Benefits
struct BenefitItem {
    std::string key_title;
    std::vector<int64_t> values;  // by VIP level
    std::vector<bool> flags;
};

struct JackPotItem {
    int gameid = 0;
    std::vector<int64_t> mark, chip;
};

// --- News
struct NotiViewButtonVermal {
    std::string add, syntax, urlBtn;
};

struct NotiViewButton {
    std::string btn, urlPopup, urllink;
    engine::Size size;
    bool isFull = false;
    std::string value;
    int ccost = 0;
    std::string bonus, itemID, amount;
    int styleButton = 1;
    int suggestBet = 0;
    bool showTextButton = true;
    bool isClose = false;
    std::string type;
    engine::Point pos;  // from the picture's centre, as a fraction of its size
    std::vector<NotiViewButtonVermal> options;
};

struct NotiViewData {
    int type = 0;
    std::string url, _id;
    bool allowClose = false;
    engine::Point posButtonClose{-10, -10};
    std::vector<NotiViewButton> arrButton;
};

struct ViewBanner {
    std::string id;
    int showCount = 0, clickCount = 0;
};

// --- Banners
struct BannerButtonData {
    std::string type, urlBtn, urlLink;
    int gameID = 0;
    engine::Point pos;  // from the picture's lower left corner, as a fraction of its size
    std::string titlePM;
};

struct BannerViewData {
    std::string urlImg;
    std::vector<BannerButtonData> arrButton;
    std::string _id, id, title;
    bool isClose = false, isViewAgain = false;
    bool isOnList = false;        // a page of the game list's carousel, else a popup
    bool isShowGameView = false;  // may stay over a table
    bool hasShowGameView = false;
};
