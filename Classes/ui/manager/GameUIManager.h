// The screen manager: the one scene, its screens, dialogs, toasts and popups, and what they share. Its
// functions stand in a file for each subject: screens (GameUIManager.cpp), connection, dialogs, popups,
// pictures, banners, notifications, phone, players.
#pragma once

#include <cstdint>
#include <deque>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/http.h"
#include "engine/json.h"
#include "engine/label.h"
#include "engine/node.h"
#include "engine/picture.h"
#include "ui/types.h"

class AsyncData;
class Avatar;
class BannerView;
class BasePopup;
class DialogUtil;
class GameListView;
class GameView;
class HotUpdate;
class LoadingConfig;
class LobbyView;
class LoginView;
class Player;
class ProgressLayer;
struct FriendData;
struct PopupSubject;

class GameUIManager : public engine::Layer {
public:
    using Action = std::function<void()>;

    static GameUIManager* getInstance();
    bool init();  // builds the scene and starts the run
    void update(float seconds) override;

    // --- Screens
    engine::Weak<engine::Node> rootNode;  // carries them all
    engine::Weak<LoginView> loginView;
    engine::Weak<LobbyView> lobbyView;
    engine::Weak<GameListView> gameListView;
    engine::Weak<GameView> gameView;
    engine::Ref<HotUpdate> hotUpdate;
    engine::Ref<LoadingConfig> loadingConfig;
    void showLogin();
    void showGameList();
    void showGame();  // the table of the current game
    void updateMoney(int64_t delta);
    void setWakeLock(bool on);

    // --- Connection
    bool isLoginFailed = false;  // no reconnecting from the login screen until a login succeeds
    void reconnectGame();
    void backToLogin();  // from any screen; the dialogs stay
    void checkReconnect();
    void backToFormLogin_errorNetwork() {}
    void forceLogOut(const std::string& message);

    // --- Dialogs and toasts. An empty message shows nothing.
    void showConfirmDialog(const std::string& message, bool = false);
    DialogUtil* showWarningDialog(const std::string& message, const std::string& text1 = "",
                                  Action action1 = nullptr, DIALOG_TYPE type = DIALOG_TYPE::ONE_BUTTON,
                                  const std::string& text2 = "", Action action2 = nullptr,
                                  const std::string& text3 = "", Action action3 = nullptr, int tag = -1);
    // Its last button presses itself after so many seconds.
    void showWarningDialogHaveDelayTime(const std::string& message, const std::string& text1, Action action1,
                                        DIALOG_TYPE type, const std::string& text2, Action action2,
                                        const std::string& text3, Action action3, float seconds, int = 0);
    // Above the waiting layer.
    DialogUtil* showWarningDialogHigh(const std::string& message, const std::string& text1, Action action1,
                                      DIALOG_TYPE type, const std::string& text2 = "",
                                      Action action2 = nullptr, const std::string& text3 = "",
                                      Action action3 = nullptr);
    void closeLostWarnings();  // that the connection was lost, whoever has shown them
    void showToast(const std::string& text);
    std::vector<engine::Weak<DialogUtil>> listDialog;
    engine::Weak<DialogUtil> inviteDialog;  // the lobby's invitation to a table

    // --- Waiting for an answer. Once the layer has hidden itself the answer still counts, until he goes on
    // to something else.
    void waitFor(Answer answer, bool autoHide, float seconds);  // in place of what he waited for
    bool takeAnswer(Answer answer);                             // false: he doesn't wait for it any more
    void goOn();                                                // to another screen or popup
    void showProgressLayer(bool autoHide = true, float seconds = 10);  // a pause, which no answer ends
    void showProgressLayer_NoCheckConnection(bool autoHide, float seconds);
    void closeProgressLayer();
    engine::Weak<ProgressLayer> progressLayer;
    float timeOutProgress = 20;

    // --- Popups
    void addRunningPopup(POPUP_TYPE kind);
    static BasePopup* livePopup(POPUP_TYPE kind);  // the open one, or null
    POPUP_TYPE runningPopup = POPUP_TYPE::NONE;    // the last one
    void addPopupAvatar(int mode);                 // 1: to change the name
    void addPopupSetting();
    void addPopupFeedback();
    void addPopupMail(int tab);  // 1: from players
    void addPopupNT(int effect = 2);
    void addPopupJackPot();
    void addPopupBinhRule();
    void addPopupShanPlusRule();
    void addPopupTop();
    void addPopupChatWorld();
    void addPopupGiftCode(const std::string& code = "");
    void addPopupProfileUser(Player* player);
    void addPopupRegister(const std::string& mode);  // "REGISTER", "RENAME" or "CHANGEPASS"
    void addPopupSendGiftFriend(const std::string& name = "");
    void addPopupFriendProfileView(std::shared_ptr<FriendData> friendData);
    void addPopupCreateTable();
    void addPopupChatFriend(std::shared_ptr<FriendData> friendData);
    void addPopupCountDown();
    void addPopupJoinTable();
    void addPopupDailyBonus();
    void addPopupDt(int tab = 0);
    void addPopupFreeChip();
    void addPopupMission();
    void addPopupInviteFriend();
    void clearAllPopup(const engine::Node* keptScreen = nullptr);  // but for those on a screen that stays
    void clearAllSysPop();
    void showDialogNotiMail();
    // Offers to open unread mails, if there are any; `answered` hears of either answer.
    void askForMails(Action answered);
    bool mailCheckOnClose = false;  // the next popup that closes reminds of unread mails
    bool mailReminderAnswered = false;
    bool invitePlayersOpen = false;
    int unreadPlayerMail = 0;
    int worldChatCount = 0;
    // Kinds that the server still names. They open nothing.
    void addPopupRank() {}
    void addPopupRankGame() {}
    void addPopupShan2Rule() {}
    void addPopupFootBall() {}
    void addPopupRuongItem() {}
    void addPopupWheelResult() {}
    void addPopupMailChip(const std::string&, int) {}
    void updateDataInvite(const std::string&) {}

    // --- Avatars
    void buildAvatar(Avatar* avatar, const std::string& url);
    void buildAvatarWithID(Avatar* avatar, int id);
    void buildMyAvatar(Avatar* avatar);
    engine::Ref<engine::Texture> getTextureAvatarWithId(int n);
    bool checkAvatarExist(int n);
    void downloadAvatarSaveClient(int n, Action saved = nullptr);
    void getListAvatarSaveClient();
    std::map<std::string, engine::Ref<engine::Texture>> mapTextureAvatar;  // built-in ones, by address

    // --- Downloaded pictures, kept as files
    std::string getFilePathSaveImg(const std::string& url);
    std::string createPathImg(const std::string& url);
    void downloadAndSave(const std::string& url, Action saved);  // one at a time
    engine::Ref<engine::Texture> getFileExist(const std::string& url);
    void preLoadUrl(const std::string& url);  // for the next time
    engine::Ref<engine::Texture> getFileExistUrl(const std::string& url);
    std::deque<engine::Ref<engine::HttpRequest>> listRequestDownload;  // the first is on its way

    // --- Players: names, stars, prompts
    // Text in a window around that place, rolling if it is too long. 0 left, 1 middle, 2 right.
    engine::Label* addShowFullName(const std::string& text, engine::Node* parent, engine::Size size,
                                   engine::Point place, int fontSize, int align, bool = false);
    // Draws the five stars, or changes those that `node` has.
    void updateStarVip(int vip, engine::Node* node, engine::Point place, float spacing,
                       bool horizontal = true);
    bool showConfirmEnoughMoney();
    void updateUIWithConfig();
    void getDataTopGamer(float = 0);
    void openWebViewNew(std::string url);
    void showResultShareFB(int result);
    void sendInviteFriendWithFacebook(int count);
    int resultShareFB = -2;  // 1 shared, 0 cancelled, -1 failed, -2 none
    float timeResultShareFB = 0;

    // --- Banners and news. Their views tell when they have loaded, failed and closed.
    void handleBannerSIO(const engine::json::Value& banners);
    void showBanner(bool stop = false);  // makes the next popup banner
    void createBannerFull();             // makes the next page of the carousel
    void showAllBannerView();
    void showAllNotiView();
    void clearBanners();               // forgets them all, with their counters
    bool areBannersFullReady() const;  // each page has loaded or failed
    bool checkBannerExist(const std::string& name);
    void downloadBannerSaveClient(const std::string& name, int a, int b, Action saved);
    std::vector<engine::Ref<BannerView>> listBannerViewLoading;  // all that were made
    std::vector<engine::Ref<BannerView>> listFBannerView;        // popups ready to be shown
    std::vector<engine::Ref<BannerView>> listBannerViewFull;     // pages that have loaded
    std::vector<engine::Ref<engine::Node>> listNotiView, listNotiViewAll;
    size_t indexBanner = 0, indexBannerFull = 0;
    int countBannerFull = 0, countBannerFullFail = 0;
    bool isShowNotiView = false, isShowBanner = false, isShowBannerFull = false;
    std::vector<std::string> listBannerIdSent;

    // --- Notifications that opened the app, or were clicked while it ran
    void onPushLocalNotification();
    void onClickNotification(const std::string& type, const std::string& data, bool act);
    int idClickNotification = -1, idClickNotificationInApp = -1;  // 1 free chips, 2 gift code
    bool isShowFreeChip = false, isShowGiftCode = false;
    std::string pendingGiftCode;

    // --- Phone numbers
    void showInputText(const std::string& price);
    void showOTP(const std::string& txid);
    void showResultVerifyNumber(const std::string& result);

    // --- Kept for others
    int64_t timeStartApp = 0;
    std::string pendingLeaveReport;   // of the table that was left last
    std::string savedTrackingRecord;  // sent again when the tracking channel is back

private:
    GameUIManager();
    void forgetFormerRun();
    void start();
    void restartTracking(float seconds);
    void actOnNotification();
    void tellShareResult(float seconds);
    void showNetworkIcon();
    void tellNetworkState();
    struct Message {
        std::string text;
        DIALOG_TYPE type;
        struct {
            std::string text{};
            Action act{};
        } buttons[3];
    };
    DialogUtil* showDialog(const Message& message, int z, int tag = -1);
    void open(POPUP_TYPE kind);
    void open(POPUP_TYPE kind, const PopupSubject& subject, bool isView = false);
    void savePicture(const std::string& url, engine::Image* image, const Action& saved);
    std::map<std::string, std::vector<Action>> avatarDownloads;  // who waits for built-in ones, by address
    void notify(const std::string& title, const std::string& text, const std::string& kind,
                const std::string& data, int seconds, bool isGiftCode);

    Answer awaited = Answer::none;
    float timeWithoutTracking = 0;
    int countNotifications = 0;
};
