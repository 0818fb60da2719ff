// The screen manager: the one scene, its screens, dialogs, toasts and popups.
#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/node.h"
#include "ui/types.h"

// Declared by name only, since this header just points to them. A file that uses their members
// must include their own headers.
class Avatar;
class DialogUtil;
class GameListView;
class GameView;
class HotUpdate;
class LobbyView;
class LoginView;
struct FriendData;

// Holds the screens by weak pointers, so one that has gone reads as null and must be checked
// before use. Only hotUpdate is a strong reference, which keeps its object alive.
class GameUIManager : public engine::Layer {
public:
    static GameUIManager* getInstance();
    bool init();

    // Screens
    engine::Weak<LoginView> loginView;
    engine::Weak<GameListView> gameListView;
    engine::Weak<LobbyView> lobbyView;
    engine::Weak<GameView> gameView;
    engine::Ref<HotUpdate> hotUpdate;
    void showGame();
    void showGameList();
    void showLogin();

    // Connection
    bool isLoginFailed = false;
    // ProgressLayer closes itself and clears the session's isLoggingIn before it calls this,
    // unless it was given an action of its own.
    void reconnectGame();
    void backToFormLogin_errorNetwork();
    void forceLogOut(const std::string& text);
    void checkReconnect();

    // Dialogs and notices
    void showConfirmDialog(const std::string& message, bool = false);
    // Each text goes with the action after it, and the type stands between the first pair and the
    // second: message, "Yes", yes, TWO_BUTTONS, "No", no. A DialogUtil removes itself after a
    // press, so keep the result in a weak pointer if it is needed later.
    DialogUtil* showWarningDialog(const std::string& message, const std::string& text1 = "",
                                  std::function<void()> action1 = nullptr,
                                  DIALOG_TYPE type = DIALOG_TYPE::ONE_BUTTON, const std::string& text2 = "",
                                  std::function<void()> action2 = nullptr, const std::string& text3 = "",
                                  std::function<void()> action3 = nullptr, int tag = -1);
    void showToast(const std::string& text);
    // A ProgressLayer heeds its own seconds only if it hides by itself; otherwise it waits for the
    // common timeout and then asks the player.
    void showProgressLayer(bool autoHide = true, float seconds = 10);
    void closeProgressLayer();

    // What changed
    void updateMoney(long long delta);
    void updateUIWithConfig();
    void showConfirmEnoughMoney();
    void showResultShareFB(int result);
    void showResultVerifyNumber(const std::string& result);
    void updateDataInvite(const std::string& data);
    int unreadPlayerMail = 0;
    int worldChatCount = 0;
    int resultShareFB = -2;
    std::string pendingLeaveReport;

    // Pictures
    void buildAvatar(Avatar* avatar, const std::string& url);
    void buildAvatarWithID(Avatar* avatar, int id);

    // Popups
    void addRunningPopup(POPUP_TYPE kind);
    void addPopupJoinTable();
    // A popup that keeps its copy of the pointer keeps the data alive, even after the caller has
    // dropped its own.
    void addPopupChatFriend(std::shared_ptr<FriendData> friendData);
    void addPopupFriendProfileView(std::shared_ptr<FriendData> friendData);
    void addPopupMail(int tab);
    void addPopupFreeChip();

    // Banners
    void clearBanners();  // forgets them all, with their counters

    // Notifications that opened the app, or were clicked while it ran
    int idClickNotification = -1, idClickNotificationInApp = -1;
    bool isShowFreeChip = false, isShowGiftCode = false;
    std::string pendingGiftCode;
    void onPushLocalNotification();
    void onClickNotification(const std::string& type, const std::string& data, bool act);
};
