// What every table shares.
#pragma once

#include <string>

#include "engine/node.h"

class InvitePlayerView;
class Player;

class GameView : public engine::Layer {
public:
    GameView();
    ~GameView() override;

    enum State { WAITING, PLAYING, VIEWING };
    int stateGame = WAITING;
    int tableId = 0;
    // Held strongly, unlike invitePopup: the table keeps this player alive but not the popup, so
    // test invitePopup before each use.
    engine::Ref<Player> thisPlayer;
    engine::Weak<InvitePlayerView> invitePopup;

    Player* getPlayer(const std::string& name);
    virtual void leave();
    void sendLeaveTracking();
    virtual void handleFinishGame(float delay);
    virtual void setJackPot(long long amount);
    void showJackpotWin(const std::string& name, long long amount);
    virtual void onResume();
    virtual void updateVip();
};
