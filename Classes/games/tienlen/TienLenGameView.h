// The Tien Len table. Events make its rounds (round.cpp, finish.cpp); the player picks cards with his finger
// (hand.cpp). What beats what stands in rules.h, where things lie in layout.h.
#pragma once

#include <string>
#include <vector>

#include "games/tienlen/layout.h"
#include "table/bets/flights.h"
#include "table/cards/Card.h"
#include "table/view/GameView.h"
#include "table/view/TableCountdown.h"

namespace tienlen {
inline constexpr size_t fullHand = 13;
struct RoundEnd;
}  // namespace tienlen

class TienLenGameView : public GameView {
public:
    void initView() override;
    void showRule() override;

    // --- The round (round.cpp)
    void timeToStart(int seconds);  // until the next one
    void handleBeforeStartGame() override;
    void handleStartGame(const std::vector<int>& codes, const std::string& firstTurn, int seconds,
                         bool isFirstRound);
    void handleDanhBai(const std::vector<int>& codes, const std::string& player, const std::string& next,
                       int round);
    void handleBoLuot(const std::string& player, const std::string& next, int round);
    void handleCalculatorPoint(const std::string& chopper, const std::string& chopped, int64_t chopperMoney,
                               int64_t choppedMoney, int64_t amount);

    // --- Its end (finish.cpp)
    void handleFinish(const Document& results);
    void handleFinishGame(float delay) override;
    void resetRound() override;

    // --- Who comes to a running round, or back to it, and who goes (round.cpp)
    void handleVtable(const Document& table) override;
    void handleRjtable(const Document& table) override;
    void handleLtable(const std::string& name, int errorCode, const std::string& message) override;
    void updateViewPostions() override;

    // --- My turn (hand.cpp)
    void onClickDanhBai();
    void onClickBoLuot();
    void onClickSortCard();
    void warningAutoQuit(bool show);

    std::string turnName, lastPlayName;
    int turnSeconds = 12;
    int roundCount = 0;          // as the server counts; goes back to it with every move
    int idleTurnCount = 0;       // turns of mine in a row without a sign of me
    bool autoQuitArmed = false;  // the player is asked whether he is still there; if not, he leaves
    bool handBusy = false;       // my cards are moving
    CardList tableCards;         // to beat
    CardList playedCards;        // all of this round

    engine::Weak<engine::Button> playButton, passButton, sortButton, autoQuitPanel;
    engine::Weak<engine::Label> playLabel, startCountdownLabel;
    engine::Weak<engine::Node> cardLayer;  // carries every card of a round
    engine::Weak<engine::NineSlice> firstTurnNotice;

protected:
    bool touchBegan(const engine::Touch& touch) override;
    void touchMoved(const engine::Touch& touch) override;
    void touchEnded(const engine::Touch& touch) override;
    void touchCancelled(const engine::Touch& touch) override { touchEnded(touch); }

private:
    // Building and helpers (TienLenGameView.cpp)
    void addTurnButtons();
    void addCountdown();
    void addAutoQuitPanel();
    engine::Ref<Card> addCard(int code, float scale, engine::Point place);
    int seatOf(const Player* player) const;            // on the table: 0 to 3
    engine::Point spotOf(const Player* player) const;  // where his plays lie
    void clearTable();                                 // of all cards, and of what is shown over them

    // Round
    void onTurn();
    void onTurn(float seconds);
    void dealCard(Player* player, int index, int count, int code, double delay);
    void endDeal();
    void beginPlay(bool isFirstRound, float firstTurnSeconds);
    void showFirstTurnNotice();
    void showCardCount(Player* player, int count);
    engine::Point cardCountPlace(const Player* player) const;
    void takeFromHand(Player* player, const std::vector<int>& codes);
    void layOnTable(Player* player);
    void showCombination(const CardValues& beaten, engine::Point spot);
    void genDataForConnectGame(const Document& table);
    void restoreHand(const Document& seat);
    void restorePlay(const std::vector<int>& codes);

    // End of the round, step by step
    void payForAll(const tienlen::RoundEnd& end);
    void showInstantWin(const tienlen::RoundEnd& end);
    void showSpecialCard(const std::vector<int>& codes, const std::string& name, int type, int points);
    void revealHands(const tienlen::RoundEnd& end);
    void showHand(Player* player, const std::vector<int>& codes);
    void markFullHand(Player* player);
    void collectLosses(const tienlen::RoundEnd& end);
    void payWinners(const tienlen::RoundEnd& end);
    ChipList addPile(int count, engine::Point place);

    // Hand
    void sortCardViewOnHand(Player* player, bool isAnimated, bool isFanned = false, Action done = nullptr);
    void setVisibleButton();  // neither play nor pass
    void moveMyHand();
    void select(Card* card, bool isSelected);
    CardList selectedCards() const;
    void tapCard(Card* card);
    void dragCard(float x);
    void enablePlay();
    void showSignOfLife();

    tienlen::TableSizes sizes;
    std::vector<engine::Point> playSpots;
    int playZOrder = 0;
    engine::Ref<Card> touchedCard;
    float touchedCardX = 0;
    bool isDragging = false;
    bool isDealing = false;
    engine::Weak<TableCountdown> startCountdown;
    engine::Weak<engine::Skeleton> finishAnimation, specialWinAnimation;
    ChipList centreChips;
};
