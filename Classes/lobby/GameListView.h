// The game list: the strip of games, with the player's purse and rewards around it.
#pragma once

#include "engine/label.h"
#include "engine/widget.h"

class Avatar;
class NodeGameList;

class GameListView : public engine::Layer {
public:
    static engine::Ref<GameListView> create();

    bool gameSelected = false;
    engine::Weak<engine::Label> chipLabel, nameLabel, onlineRewardLabel;
    engine::Weak<engine::Button> onlineRewardButton, bannerButton;
    engine::Weak<engine::Node> lobbyHolder;  // shows while a table lobby is open
    engine::Weak<Avatar> avatarNode;
    engine::Weak<NodeGameList> gameStrip;

    void onSelectGame(engine::Node* sender, int gameId);
    void onPlayNow(engine::Node* sender);
    void updateUIWithConfig();
    void checkBtnBanner();
    void updateListBet();
    void updateMoney(int kind);
    void updatePromotionInfo();
    void setTimeGetMoney();
    void updateDotRed(int kind);
    void effectPromotionDay();
    void reloadTopFamous();
};
