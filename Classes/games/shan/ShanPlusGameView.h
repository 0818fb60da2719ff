// Shan with a player, or the house, as banker. Players draw one after the other.
#pragma once

#include "games/shan/ShanTable.h"
#include "table/bets/HeldChoices.h"

class ShanPlusGameView : public ShanTable {
public:
    enum Choice { STAND, DRAW };  // as the server is told

    // --- Controls and banker (ShanPlusGameView.cpp)
    void initView() override;
    void setGameConfig(int64_t bet, int table, int seconds) override;
    void updateViewPostions() override;
    void resetRound() override;
    void reconnectGame(const Document& table) override;
    void createListBetBtn();
    void onClickBtnCheck(int which, bool silent);
    void onClickSetDealer();
    void updatePosDealer();

    // --- The round (bankerRound.cpp)
    void beforeStartGame(const Document& event) override;
    void startGame(const std::vector<int>& myCodes, int rate, int score) override;
    void pokDeng(const PlayerShan& hand);
    void setTurnReceiveCard(const std::string& name, int seconds);
    void bocBai(const std::string& name, int rate, int code, int value) override;
    void onFinish(const Document& list) override;
    void setWinLose(int, Player*) {}
    void nemChipCuoc(const std::string& name, int64_t);

    std::vector<engine::Weak<engine::Button>> betButtons;
    engine::Weak<engine::Button> drawButton, noDrawButton, autoDrawToggle, autoNoDrawToggle;
    engine::Weak<engine::Node> bankerMarker, bankerFrame;
    HeldChoices<Choice> heldChoice;

    std::string dealerName, turnPlayerName;
    bool isSystemDealer = true;
    bool drawAsked = false, hasPok = false;  // of me, in this round
    bool dealerRequested = false;
    int64_t autoBetAmount = 0;  // is bet when the time is up; no control sets it
    float dealDuration = 0;

private:
    void initTableView();
    void initNodeBtn();
    void setDealerName(const std::string& name);
    void placeBanker();
    void restoreHand(ShanHand& hand, const PlayerShan& told) override;

    void startDrawTurn(Player& player, int seconds);
    void choose(Choice choice);
    void showDrawButtons(bool shown);
    void showToggles(bool shown);

    using Chips = std::vector<engine::Weak<engine::Sprite>>;
    engine::Point bankPlace() const;
    void payIntoPot(engine::Point from, Chips& chips, const char* sound);
    void payMoreChipForDealer(const std::string& name);
    void payMoreChipForPlayer(const std::string& name);
    void emptyPot(const Chips& chips, engine::Point to, float secondsApart);

    Chips dealerPot;
    const engine::Ref<Timeline> turnSteps = Timeline::addTo(this);  // the next turn ends them
};
