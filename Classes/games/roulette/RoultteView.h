// The roulette table. The player lays chips on the board and sends them (bets.cpp); the server's result
// slides the wheel in (spin.cpp) and is then paid on the board (settlement.cpp). Which numbers a cell covers
// stands in rules.h, where it lies in layout.h.
#pragma once

#include <optional>
#include <vector>

#include "games/roulette/Gate.h"
#include "network/pending.h"
#include "table/bets/BetDeadline.h"
#include "table/bets/Chip.h"
#include "table/bets/NodeMucCuoc.h"
#include "table/rules/BetBook.h"
#include "table/view/GameView.h"

class RoultteView : public GameView {
public:
    using Chips = std::vector<engine::Ref<Chip>>;  // `tagIndex` is the cell of each

    RoultteView();
    void initView() override;
    static std::vector<int> getListGateWithGate(int cell);

    // --- Arriving and leaving (round.cpp)
    void handleStable(const Document& table) override;
    void handleCtable(const Document& table) override;
    void handleRjtable(const Document& table) override;
    void handleJtable(const Document&) override {}  // the others aren't shown
    void updateViewPostions() override;
    bool mustStay() const override;

    // --- The round (round.cpp)
    void onStartGame(int seconds);
    void onFinishGame(int result, const Document& players);
    void handleUnreadableFinish(const Document& event) override;
    void resetRound() override;
    void takeRefusal() override;
    void onResetGame();  // clears the board

    // --- Bets (bets.cpp)
    void onClickBetGate(Gate* gate);
    void onBetClient(int64_t amount, Gate* gate);
    void onClickClearBet();
    void onClickDealBet();
    void onClickDoubleBet();
    void onClickRebet();
    void handleBet(int64_t playerId, const Document& bets, int64_t totalBet);
    Chips createChip(int64_t amount);
    void setEnableButton(bool canDeal, bool canClear);
    void updateMoneyLabelClearDeal();
    void updateMoney();

    // --- The wheel (spin.cpp). Each spin ends with `onEffectFinish`.
    void onRoultte(int result);
    void onRoultte2(int result);

    // --- The result on the board (settlement.cpp), and those before it (history.cpp)
    void onEffectFinish();
    void updateHistory();
    void onClickHistory();

    bool isBetTime = false;
    bool isDealing = false;        // bets have just gone out
    bool hasBetThisRound = false;  // so last round's can't be repeated
    BetBook book;                  // mine only; its areas are the cells
    Pending deal;                  // for which `book.sent` waits
    int64_t roundBetTotal = 0;     // as the server tells it
    Chips clientChips;             // of bets that are pending or sent
    Chips listChipsBeted;          // of confirmed ones
    int resultNumber = -1;
    std::vector<int> historyResults;  // the newest first
    BetDeadline deadline;

    engine::Weak<engine::Node> tableNode;  // carries the whole table, and slides aside for the wheel
    engine::Weak<engine::Node> allChips;   // carries every chip
    engine::Weak<engine::Sprite> boardSprite, wheelFrame, wheelSprite, ballSprite, pocketBall;
    std::vector<engine::Weak<Gate>> gates;  // by cell
    engine::Weak<NodeMucCuoc> chipSelector;
    engine::Weak<engine::Button> doubleButton, rebetButton, dealButton, clearButton;
    engine::Weak<engine::Button> spinButton, bankButton;
    engine::Weak<engine::Widget> resultMask;
    engine::Weak<engine::Label> clearTotalLabel, dealTotalLabel, roundBetLabel, waitLabel;
    std::vector<engine::Weak<engine::Label>> historyLabels;  // each on its badge
    engine::Weak<engine::Skeleton> startAnimation, resultAnimation, winLoseAnimation;

protected:
    bool touchBegan(const engine::Touch& touch) override;
    void touchMoved(const engine::Touch& touch) override;
    void touchEnded(const engine::Touch& touch) override;
    void touchCancelled(const engine::Touch& touch) override { touchEnded(touch); }

private:
    // What the end of the round tells of me.
    struct MyResult {
        int64_t won = 0, staked = 0;
        std::optional<int64_t> balance;
    };

    // Building (RoultteView.cpp, history.cpp)
    void addTableNode();
    void addHeader();
    void addBoard();
    void initBetGateMain();
    void addChipSelector();
    void addBetTotal();
    void addSpinButton();
    void addWheel();
    void addHistoryStrip();

    // Round
    void setBetTime(bool isOpen);
    void takeBalanceAndPhase(const Document& table);
    void setRoundBetTotal(int64_t total);

    // Bets
    Gate* gateAt(engine::Point world) const;
    void highlight(Gate* gate, bool flash);
    void hideHighlights();
    Chips layChips(int cell, int64_t amount, Chips& list);
    void refreshClientBets();
    bool isOverLimit(int cell, int64_t amount) const;
    void repeatBets(const Bets& bets);
    bool canRepeat(const Bets& bets);
    void stopWaitingForServer();
    void returnSentBets();

    // Wheel
    void bringWheelIn();
    void slideTable(float x);
    void putWheelAway();
    void restBall(engine::Point placeOnWheel);
    void showResult(int result);
    void showNumber(int result);

    // Settlement
    void markCells();
    void payChips();
    void showWinOrLoss();

    float ballRadius = 0;  // of its track
    MyResult resultData;
    engine::Weak<Gate> hoverGate;
    bool touchOnBoard = false;
};
