// The four-coin table. Players bet on how many of the coins under the bowl show white; each tap is a bet.
#pragma once

#include "games/xocdia/rules.h"
#include "table/bets/BetDeadline.h"
#include "table/rules/BetBook.h"
#include "table/rules/betLists.h"
#include "table/view/GameView.h"

class AreaChips;
class NodeMucCuoc;
class ResultOverlay;
class TableCountdown;
class XocDiaRoad;

// One player's row of a result.
struct END_GAME_DATA {
    std::string name;
    int64_t balance = 0, change = 0;
};

class XocDiaGameView : public GameView {
public:
    XocDiaGameView();
    ~XocDiaGameView() override;
    static std::string getFullPathPNG(const char* name);
    static std::string coinPicture(bool isWhite) { return getFullPathPNG(isWhite ? "white" : "black"); }

    // --- The table (XocDiaGameView.cpp)
    void initView() override;
    void resetRound() override;

    // --- The round and its bets (round.cpp)
    void handleStable(const Document& table) override;
    void startGame(int clockSeconds);
    void onBet(Player* player, const BetList& bets);

    // --- Its end (finish.cpp)
    void gameEnd(const Document& event, const Document& results);
    void handleUnreadableFinish(const Document& event) override;

    BetBook book;  // by door index
    BetDeadline deadline;
    bool bettingOpen = false;
    int resultCode = 0;
    std::vector<END_GAME_DATA> endRows;

    struct DoorButton {
        engine::Weak<engine::Button> button;
        engine::Weak<engine::Label> lblTotalBet, lblMyBet;
        engine::Weak<engine::NineSlice> bgMyBet;
    };
    std::array<DoorButton, xocdia::doorCount> doorButtons;
    engine::Weak<engine::Sprite> tableSprite, plateSprite, bowlSprite, clockSprite;
    std::array<engine::Weak<engine::Sprite>, xocdia::coinCount> coinSprites;
    engine::Weak<engine::Label> countdownLabel;
    engine::Weak<AreaChips> chipLayer;
    engine::Weak<NodeMucCuoc> chipSelector;
    engine::Weak<XocDiaRoad> history;
    engine::Weak<ResultOverlay> resultOverlay;

private:
    void initCasinoCoins();
    void initBetBtn();
    void addDoor(engine::Node* doors, int door);
    void initAnimation();
    void initDiceWin();
    void initCountDownClock();
    void restBowl();

    // The round
    void announce(const char* name);
    void runAnimationShake();
    void startCountDown();
    void scheduleUpdateTime(int secondsLeft);
    void closeBetting();
    void onDoorClick(int door);
    bool playerBetting(const Player& player, const ListedBet& bet);
    void updateBetMOney();

    // Its end
    void readResults(const Document& results);
    void updateListNumWin();
    void updateViewDiceWin();
    void runAnimationOpen();
    void earned();
    void payBetWin();
    void payForPlayer();
    void effWinLose();

    const engine::Ref<Timeline> startTimeline;  // apart from `timeline`: it holds no events
    const engine::Ref<TableCountdown> countdown;
    engine::Point plateHome;
    float boardScale = 1;
};
