// What is reported to the analytics service, each kind once a run.
#pragma once

#include <map>
#include <string>
#include <vector>

// A name that ends in "_" gets the current game id.
enum class TRACKING_TYPE {
    // The values count up from 0 and serve as indexes into the table of names and the list of
    // flags. It must stay first, since onReset spares index 0.
    AppLauncher,
    RegisterClick,
    RegisterFail,
    RegisterSuccess,
    LoginClick,
    LoginSuccess,
    LoginFail,
    LoginPlayNowClick,
    LoginPlayNowFail,
    LoginPlayNowSuccess,
    ContinueClick,
    ContinueFail,
    ContinueSuccess,
    FacebookClick,
    FacebookFail,
    FacebookSuccess,
    UserActive,
    ClickPlayGame_,
    JoinTable_,
    PlayGame_,
    ClickChatWorld,
    ClickTopRick,
    ClickProfile,
    ClickRename,
    ClickBank,
    ClickFriend,
    ClickShareFB,
    ClickShareMesFriend,
    ClickShareLine,
    ClickMailBox,
    ClickFreeChip,
    ClickVideo,
    ClickInvite,
    ClickFeedback,
    ClickCode,
    ClickUrl,
    ClickDt,
    ClickDt_FullChip,
    ClickDt_NotEnoughChip,
    Dt_Succes,
    Dt_Fail,
    ClickSetting_Button,
    ClickSetting_Group,
    ClickSetting_Fanpage,
    ClickSetting_Quit,
    ClickPayment_Button,
    ClickPayment_IAP,
    ClickPayment_IAP_Item,
    IAP_Cancel,
    IAP_Success,
    IAP_Fail,
    ClickPC,
    ClickPS,
    ClickPCI,
    PCS,
    PCF,
    ClickPSI,
    ClickBack_,
    ClickCreateInTable_,
    ClickChangeTable_,
    ClickGuide_,
    KickNotEnoughChip_,
    ClickPlayNow,
    ClickPlayNowSuccess,
    ClickPlayNowFail,
    ClickPlayNow_,
    ClickPlayNowSuccess_,
    ClickPlayNowFail_,
    ClickCreateTable,
    CreateTableSuccess,
    CreateTableFail,
    ClickCreateTable_,
    CreateTableSuccess_,
    CreateTableFail_,
    ClickOffer,
    // A new kind goes in before this one, with its row at the same position in the table.
    ClickHelpVip,
};

class TrackingManager {
public:
    // What the text is for depends on the kind: a message, an item id or an ending of the name.
    // The other kinds ignore it.
    static void SendTracking(TRACKING_TYPE kind, const std::string& text = "");
    // Gives the bare name from the table, without "ANDROID_" or a game id, and an empty string for
    // a value outside the enum.
    static std::string toStringTrackingType(TRACKING_TYPE kind);
    // Without perGame: whether the kind is still unreported in this run.
    static bool isTracking(TRACKING_TYPE kind, bool perGame = false, const std::string& key = "");
    static void onReset();

private:
    // Indexed by the value of the kind.
    static std::vector<bool> listBoolTracking;
    static std::map<std::string, std::vector<int>> listGameIDWithKey;
};
