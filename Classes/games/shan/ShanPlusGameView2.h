// Timed Shan: the house is the banker, and all players bet, and then draw, at the same time.
#pragma once

#include "games/shan/CardChooser.h"
#include "games/shan/ShanTable.h"
#include "games/shan/rules.h"
#include "table/bets/RaiseSlider.h"
#include "table/view/TableCountdown.h"

class ShanPlusGameView2 : public ShanTable {
public:
    // --- The table and its clock (ShanPlusGameView2.cpp)
    enum Phase { START = 1, BET, BANKER, PLAYERS };
    void initView() override;
    void resetRound() override;
    void reconnectGame(const Document& table) override;
    void viewTable(const Document& table) override;
    void setTimeStart(int phase, int seconds);

    int phaseSeconds = 0;
    int waitSeconds = 25;  // to draw or stand
    engine::Weak<engine::Node> timerNode;

    // --- Bets (timedBets.cpp)
    void beforeStartGame(const Document& event) override;
    void resetBkgBet(bool = true) override;
    void setValueSlide(int64_t least, int64_t most);

    std::vector<int64_t> betOptions;
    shan::BetMemory bets;
    int64_t pendingBet = 0;  // on the open slider; it is sent when the time is up
    std::array<engine::Weak<engine::Button>, 3> quickBetButtons;
    engine::Weak<engine::Button> rebetButton, sliderButton, sliderConfirmButton;
    engine::Weak<RaiseSlider> sliderPanel;

    // --- Cards and results (timedRound.cpp)
    void startGame(const std::vector<int>& myCodes, int rate, int score) override;
    void setTurnReceiveCard();
    void bocBai(const std::string& name, int rate, int code, int value) override;
    void addPlayerShan(const PlayerShan& hand);
    void setTurnDealer(int seconds);
    void pokDeng(Player& player, const PlayerShan& hand);
    void createNodeSelectCard(int seconds);
    void hideNodeSelectCard();
    void onFinish(const Document& list) override;

    std::vector<int> myCardCodes;
    int myScoreCode = 0, myRate = 0;
    std::vector<PlayerShan> pokList;  // shown in the banker's turn
    bool drawPhaseStarted = false;
    engine::Weak<CardChooser> chooserNode;

private:
    void makeWayForSlider();
    void addTimerBox(const std::string& title);
    void endPhase(int phase);
    void stopPhase();
    void restoreHand(ShanHand& hand, const PlayerShan& told) override;

    void initNodeBtn();
    void initNodeSlide();
    void betShown(Player& player) override;

    void takeThirdCard(int code, int value, int rate);
    void closeChooser();  // without showing my hand
    void flyChip(engine::Point from, engine::Point to, int number);
    void payMoreChipForDealer(const std::string& name, int64_t change);
    void payMoreChipForPlayer(const std::string& name, int64_t change);

    const engine::Ref<TableCountdown> countdown = TableCountdown::addTo(this, TableCountdown::Last::one);
    engine::Weak<engine::Label> countLabel;
    int chooserSeconds = 0;  // that were left when it closed
};
