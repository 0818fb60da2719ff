// The game list: the strip of games, with the player's purse and rewards around it. A game that has a table
// lobby opens it in place of the strip.
#pragma once

#include <string>

#include "engine/label.h"
#include "engine/skeleton.h"
#include "engine/widget.h"
#include "lobby/gamelist/NodeGameList.h"

class Avatar;
class LobbyView;

class GameListView : public engine::Layer, public GameItemDelegate {
public:
    static engine::Ref<GameListView> create();
    bool init();

    // --- Choosing a game (GameSelection.cpp)
    void onGameItemClick(int gameId) override;
    void onSelectGame(engine::Node* sender, int gameId);
    void onPlayNow(engine::Node* sender = nullptr);  // asks for a seat in the current game
    void onLobby();
    void onGameList();
    // The server that the player is about to change to can't be reached or refuses him.
    void giveServerUp(const std::string& message);
    // The bet levels are new, or the player is back from a table.
    void updateListBet();

    // --- What the server and the configuration change
    void updateUIWithConfig();
    void updateStateGameItems();
    void updateMoney(int kind);   // 0 to 5: the reward that was paid
    void updateDotRed(int kind);  // 1: mails, 2: chat
    void updatePromotionInfo();
    void setTimeGetMoney();  // counts down to the next timed reward, or asks for it
    void effectPromotionDay();
    void checkBtnBanner();
    void reloadTopFamous() {}

    // --- Clicks. Without a sender they make no sound.
    void onAddGold(engine::Node* sender = nullptr);  // the shop
    void onDt(engine::Node* sender = nullptr);       // the cash-out
    void onClickAvata(engine::Node* sender = nullptr);
    void onSetting(engine::Node* sender = nullptr);
    void onFeedBack(engine::Node* sender = nullptr);
    void onFanpage(engine::Node* sender = nullptr);
    void onRankNew(engine::Node* sender = nullptr);
    void onRank(engine::Node* sender = nullptr);
    void onMail(engine::Node* sender = nullptr);
    void onChat(engine::Node* sender = nullptr);
    void onTop(engine::Node* sender = nullptr);
    void onSendGift(engine::Node* sender = nullptr);
    void onFreeChip(engine::Node* sender = nullptr);
    void onGiftCode(engine::Node* sender = nullptr);
    void onMission(engine::Node* sender = nullptr);
    void onMessenger(engine::Node* sender = nullptr);
    void onLuckySpin(engine::Node* = nullptr) {}
    void onGift(engine::Node* sender = nullptr);  // the timed reward
    void onMoneyOnline(engine::Node* sender = nullptr);

    engine::Weak<NodeGameList> gameStrip;    // with both bars
    engine::Weak<engine::Node> lobbyHolder;  // shows while a table lobby is open
    bool gameSelected = false;

    engine::Weak<engine::Node> topBar, bottomBar;
    engine::Weak<engine::Button> shopButton, freeChipButton, sendGiftButton, giftCodeButton, menuButton,
        chatButton, mailButton, onlineRewardButton, topButton, supportButton, cashOutButton, bannerButton,
        missionButton;
    engine::Weak<Avatar> avatarNode;
    engine::Weak<engine::Label> nameLabel, chipLabel, vipLabel, onlineRewardLabel;
    engine::Weak<engine::Sprite> mailBadge, chatBadge, logoSprite;
    engine::Weak<engine::Label> mailBadgeLabel, chatBadgeLabel;
    engine::Weak<engine::Skeleton> onlineRewardSkeleton, shopSkeleton, freeChipSkeleton;
    bool countdownRunning = false;
    bool hasGreeted = false;  // the daily bonus and the reminders have had their turn

private:
    void initListGame();
    void initTopBotUI();
    void arrangeTopBar();
    void initTopGameList();  // the two bars: GameListBars.cpp
    void initBotGameList();
    void initPlayer();
    void showChips();
    void greet();
    void askForName();
    void countDownTime();
    void rainChips();
    void openBanners();
    void changeServer(const std::string& server);
    void openLobby(int gameId);

    std::string formerServer;  // with its game: where a failed change of server leads back to
    int formerGame = 0;
};
