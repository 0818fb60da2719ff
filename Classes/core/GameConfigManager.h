// Every value of the configuration, and what the Java side tells of the device.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "core/ConfigRecords.h"

// Holds settings as plain public fields that other code reads and writes directly, with defaults
// that count until a value arrives. No lock guards them, so they belong to the main thread.
// JavaCall.cpp keeps to this by queueing codes that come from other threads before its handlers
// write here. The two lists of disabled games and the two lists of bet levels are filled by the
// parse methods, which replace their old content.
class GameConfigManager {
public:
    static GameConfigManager* getInstance();

    std::string mobile;  // the verified phone number
    std::string deviceId;
    int disID = 1001;
    // Codes 16, 17 and 15 of the Java side fill these three, in this order. The "reginfo" report
    // sends them on.
    std::string bundleID, versionGame, osVersion;
    std::string publisher;
    // JavaCall::loginFace passes fbappid to the Java side, so it has to be set before that call.
    std::string fanpageID, groupID, fbappid;
    std::string avatar_build, avatar_fb;
    std::string u_chat_fb;
    std::string newest_versionUrl, newest_version;
    std::vector<PushNotiData> listDelayNoti, listEveryDayNoti;
    bool allowPushOffline = false;
    std::string fbprivateappid;
    std::string hotline;
    std::string u_SIO;
    int avatar_count = 0, avatar_change = 0;
    // GamePlayManager::logout sets this, while forceLogout leaves it as it is.
    bool isTimeAllowExceeded = false;
    // From the digits "123", simProv1 gets 1 and simProv2 gets 23.
    int simProv1 = 0, simProv2 = 0;
    bool isShowNoti = false;
    int countGameNo = 0;
    int64_t time_when_enter_bg = 0;
    bool ismaqt = false;
    int vip_rename = -1;
    int64_t ag_rename_verify_min = 20;
    bool isFirstLoginView = false;
    int secBgLogout = 60;
    bool isWaitLogoutEvt = true;
    bool isShowMailReminder = false;  // true: not again
    bool isHighLow = false;
    bool gamenotification = false;
    bool isRandomAvatar = true;
    int64_t agContactAd = 0, agSharePhoto = 0, agRename = 0;
    bool isContactAdmin = false;  // lists that mission
    bool is_bl_fb = false;
    bool is_mission = false;
    bool is_bl_salert = false;
    bool isBannerManagerOpen = false;
    std::vector<int> listGameId, listGameShown;
    // A game is disabled when either list holds its id.
    std::vector<int> listDisableGame, listDisableGameByUser;
    Records<LtvData> listLtvData;
    Records<ServerIP> listServerIP;
    std::vector<NotiViewData> listNotiViewData;
    // clearDataBanner empties listBannerManagerData on both kinds of logout, but not
    // listBannerViewData.
    Records<BannerViewData> listBannerViewData, listBannerManagerData;
    Records<DataFreeChip> listDataFreeChip;
    std::vector<CreateTableStruct> listPcTable, listCreateTable;
    std::vector<OfferData> listOfferData;
    Records<HistoryDT> listHistoryDT;
    int64_t chipPigBanh = -1, chipTotalPig = -1;
    bool isAcceptInvite = true;
    std::string shopTabName;
    Records<BenefitItem> listBenefit;
    std::vector<ItemTop> list_topgamer;
    Records<JackPotItem> listJackPot;
    std::string bannerCachePath;
    std::vector<std::string> listViewBannerId;
    std::vector<ViewBanner> listViewBanner;
    // The pointer is const and filled from the start, so it can't be null or replaced. Only the
    // contents change.
    const std::unique_ptr<PromotionInfo> promotionInfo = std::make_unique<PromotionInfo>();
    bool isHaveGold = false;
    bool isHavePromotion = false;
    bool is_login_guest = true, is_login_fb = true, is_reg = false;
    std::string videoButtonUrl;
    std::string deviceInfo2, deviceInfo1, deviceInfo3;  // language, model, brand
    // Both come from one text such as "452_10", which gives mcc 452 and mnc 10.
    int mcc = 0, mnc = 0;
    std::string url_rule;
    bool is_dt = false;
    bool isLeaveTable = false;
    // Set when the Java side reports that its web page was closed.
    bool isSkipConfirmMoney = false;
    Records<TextConfig> listTextConfig;
    bool data0 = false;
    bool ket = false, ketT = false;
    bool is_helpvip = false;
    std::string infoUser, infoChip, infoDT, infoBNF;
    std::string language = "EN";
    std::string shopItemKey;
    int64_t agSauCacTL = 10000;
    int time_request = 3;
    int ketPhe = 0;
    Records<ItemDataPM> listItemDataPM;
    Records<ItemDataDT> listDataDT;
    Records<InfoAgency> listInfoAgency;
    std::string lastNotiId;

    // Switches and texts that no configuration sets.
    bool isInviteFriend = false;
    std::string urlTopup, urlOtp, urlBanner;
    int64_t agInviteFriend = 500000, agInviteFriend2 = 10000;
    std::string sharePrefix;
    bool isFilterCE = false, isFilterLQ = false;
    bool isSmsButton = false, isSmsView = false;
    bool isNotiPopup = true;

    void getInfoGame();
    bool checkInternetConnection();
    bool isDisableGame(int gameId);
    void parseDisableGame(const std::string& list);
    void parseDfsByUser(const std::string& list);
    void setValueDefault();
    void handleLtvData(const std::string& json);

private:
    // Private, so that getInstance() stays the only way to make one.
    GameConfigManager();
};
