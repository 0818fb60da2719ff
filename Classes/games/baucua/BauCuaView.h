// The three-dice table. Players bet on faces and on pairs of faces; only I have a seat, the others are
// listed.
#pragma once

#include <optional>

#include "games/baucua/BauCuaGate.h"
#include "games/baucua/rules.h"
#include "network/pending.h"
#include "table/bets/BetDeadline.h"
#include "table/rules/BetBook.h"
#include "table/rules/betLists.h"
#include "table/view/GameView.h"

class BauCuaHistory;
class BauCuaPlayers;
class NodeMucCuoc;
class ResultOverlay;
class TableCountdown;

class BauCuaView : public GameView {
public:
    BauCuaView();
    ~BauCuaView() override;

    // --- The table and who is at it (BauCuaView.cpp)
    void initView() override;
    void handleStable(const Document& table) override;
    void handleCtable(const Document& table) override;
    void handleVtable(const Document& table) override;
    void handleRjtable(const Document& table) override;
    void handleJtable(const Document& seat) override;
    void handleLtable(const std::string& name, int errorCode, const std::string& message) override;
    void congTienAm(const std::string& name, int64_t amount) override;
    bool mustStay() const override;
    void resetRound() override;
    void takeRefusal() override;
    static int getIDchipByMoney(int64_t amount);  // its CHIP_TYPE; -1 for what is no standard chip

    // --- A rules panel of its own (panels.cpp). The menu opens the guide that all tables share instead.
    void initBauCuaRule();
    void hideBauCuaRule(engine::Node* sender);

    // --- Bets (bets.cpp)
    void onBet(Player* player, const BetList& bets);
    void unBet(const std::string& name);
    void updateStateBoxChip(int) {}  // this table has no such box

    // --- The start of a round (round.cpp)
    void setTimeStart(int seconds);
    void gameStart();

    // --- Its end (finish.cpp)
    void gameEnd(const Document& event, const Document& results);
    void handleUnreadableFinish(const Document& event) override;

    BetBook book;  // by gate index
    Pending deal;  // for which `book.sent` waits
    BetDeadline deadline;
    bool bettingOpen = false;
    int64_t selectedBet = 0;
    baucua::Dice diceValues{1, 1, 1};

    engine::Weak<engine::Sprite> tableSprite;
    std::vector<engine::Ref<BauCuaGate>> gateButtons;
    std::vector<engine::Ref<Chip>> allChips;  // mine and what the dealer pays me, each tagged with its gate
    engine::Weak<NodeMucCuoc> chipSelector;
    engine::Weak<engine::Button> cancelBetButton, dealBetButton;
    engine::Weak<engine::Label> cancelBetLabel, dealBetLabel, countdownLabel;
    engine::Weak<engine::Skeleton> dealerSkeleton, shakeSkeleton, clockSkeleton;
    std::array<engine::Weak<engine::Sprite>, 3> dicePlates, diceFaces;
    engine::Weak<BauCuaHistory> history;
    engine::Weak<BauCuaPlayers> morePlayers;
    engine::Weak<ResultOverlay> resultOverlay;
    engine::Weak<engine::Button> ruleOverlay;

private:
    void initTableView();
    void initCasinoCoins();
    void onChipSelected();
    void resumeRound(const Document& table);

    // Bets
    enum class Digits { grouped, shortened };  // 1,500 or 1.5K
    void initGateBet();
    void initBetButtons();
    void onGateClick(int gate);
    void onCancelBetClick();
    void onDealBetClick();
    void returnSentBets();
    void showBetButtons(bool isShown);
    void showPending();
    void showMyBet(int gate, Digits digits);
    void updatebetmoney(Digits digits = Digits::shortened);
    engine::Ref<Chip> addChip(int64_t amount, int gate, engine::Point from);
    void creatFlyChip(int64_t amount, int gate);
    void sendChipsHome(float seconds);
    engine::Point mySeatOnBoard() const;

    // The round
    void initAnimation();
    void announce(Timeline* show, const char* name);
    void runAnimationStart();
    void runAnimationShake();
    void runAnimationStartBet();
    void startCountDown();
    void updateTime(int secondsLeft);
    void closeBetting();
    void restBowl();

    // Its end
    struct MyResult {
        int64_t balance, change;
    };
    std::optional<MyResult> findMyResult(const Document& results) const;
    int factorOf(int gate) const;
    void setDice(const baucua::Dice& dice);
    void runAnimationOpen();
    void showEffectResult();
    void collect_gate_lost();
    void pay_gate_win();
    void pay_to_player();
    void showMyResult(const MyResult& result, int64_t stake);
    void clearGates();

    const engine::Ref<Timeline> startTimeline;  // apart from `timeline`: it holds no events
    const engine::Ref<TableCountdown> countdown;
    engine::Weak<engine::Batch> chipBatch;
};
