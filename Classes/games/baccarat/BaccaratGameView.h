// The Baccarat table. The server decides cards, winners and balances; the view shows them. A tap only asks
// for a bet: chips and amounts change when the server has accepted it.
#pragma once

#include <array>

#include "games/baccarat/BaccaratHistoryView.h"
#include "games/baccarat/rules.h"
#include "table/bets/BetDeadline.h"
#include "table/cards/Card.h"
#include "table/rules/BetBook.h"
#include "table/view/GameView.h"

class AreaChips;
class TableCountdown;

// How a round went for one player.
struct resuls_game_data {
    int64_t pid = 0;
    int64_t ag = 0;  // his balance after it
    int64_t agWin = 0, agAdd = 0;
};

class BaccaratGameView : public GameView {
public:
    BaccaratGameView();
    void initView() override;

    // --- The table's state and the betting window (BaccaratGameView.cpp)
    void handleCtable(const Document& table) override;
    void handleStable(const Document& table) override;
    void handleBetTime(int seconds);
    bool betOpen = false;  // until "finish", also when the countdown has run out

    // --- Bets (betting.cpp)
    void playerBetting(const Player* player, const std::string& side, int64_t amount);
    BetBook bets;
    BetDeadline deadline;
    int selectedChipIndex = 0;
    std::array<int64_t, baccarat::chipStakes.size()> chipValues{};

    // --- The end of a round (finish.cpp)
    void handleFinish(const Document& result);
    void resetRound() override;

    // --- What stands on the table (layout.cpp)
    struct Side {
        float direction;         // from the middle to its cards
        std::vector<int> codes;  // of the whole round
        CardList cards;          // dealt so far
        engine::Weak<engine::Node> plaque, scoreBadge;
        engine::Weak<engine::Label> scoreLabel;
    };
    Side playerSide{-1, {}, {}, {}, {}, {}}, bankerSide{1, {}, {}, {}, {}, {}};

    struct GateView {
        engine::Weak<engine::Button> button;  // its picture is the gate's light
        engine::Weak<engine::Node> myBetBorder;
        engine::Weak<engine::Label> myBetLabel, totalLabel;
    };
    std::array<GateView, baccarat::gateCount> gates;
    engine::Weak<AreaChips> chipLayer;

    engine::Weak<engine::Node> chipSelectorNode, chipLight;
    std::vector<engine::Weak<engine::Button>> chipButtons;
    engine::Weak<engine::Button> rebetButton, doubleButton;

    engine::Weak<engine::Node> chipTableSprite, leftDeckSprite, rightDeckSprite, countdownBox;
    engine::Weak<engine::Label> countdownLabel, waitingLabel;
    engine::Weak<engine::Label> bankerWinCountLabel, playerWinCountLabel, tieWinCountLabel;
    engine::Weak<engine::Button> miniResultBox;
    engine::Weak<engine::Skeleton> spinAnimation;
    engine::Weak<BaccaratHistoryView> historyView;

private:
    // BaccaratGameView.cpp
    void countDownStart(int seconds);
    void stopCountDownStart();
    void closeBetting();
    void showWaitingLabel();
    void readHistory(const Document& table);
    void updateHis();
    engine::Weak<TableCountdown> countdown;
    BaccaratHistoryView::Totals totals;
    std::vector<int> resultHistory;

    // layout.cpp
    void initTableView();
    void initResultBox();
    void initCountdownBox();
    void initScoreBadge(Side& side);
    void initCasinoCoins();
    void initGateBet();
    void initHis();

    // betting.cpp
    void showChipSelector(int chipIndex);
    void updateValueCasinoCoins(int64_t money);
    void setChipBet(int chipIndex);
    void setDoubleEnabled(bool enabled);
    void onClickGate(int gate);
    void onClickRebet();
    void onClickDouble();
    bool checkReBet() const { return myMoney() >= bets.lastRound().total(); }
    bool checkDouble() const { return myMoney() >= bets.mine().total(); }
    bool hasBetsOfMine(const Document& table) const;
    void readBets(const Document& table);
    void tachChip(int64_t amount, const Player* player, int gate);
    void UpdateBoxbet();

    // dealing.cpp
    void chiabai();
    void chialathu3();
    void effChiaBai(Side& side, float delay);
    void tinhdiem();
    void hideScores();
    void initAnim(const std::string& name);
    void showSpin(bool isShown);
    void gatherCards();
    CardList dealtCards;

    // finish.cpp
    void readResult(const Document& result);
    void showResult();
    void effWinSide(baccarat::Gate gate);
    void effsideWinPair();
    void thuTienCuaThua();
    void payGateWin();
    void payForPlayer();
    void effTienWin();
    void effTienLose();
    void hideAmounts(int gate);
    void resetGame();
    void forgetRound();
    baccarat::Gate winSide = baccarat::banker;
    std::vector<baccarat::Gate> winningGates;  // the side, then the pairs
    std::vector<resuls_game_data> roundResults;
};
