// The BlackJack table: three seats against the dealer. The server decides every card, total and payout.
//
// A round is: bets against a countdown, two cards each, insurance if the server offers it, a turn for each
// hand, the dealer's cards, and the settlement. A player's seat follows his hand box, which he keeps for the
// round whoever comes or goes. Hands count from 0; hand 1 exists after a split.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "games/blackjack/BoxCardBlackJack.h"
#include "games/blackjack/rules.h"
#include "network/pending.h"
#include "table/view/GameView.h"
#include "table/view/TableCountdown.h"

class DialogUtil;
class NodeToggle;

class BlackJackGameView : public GameView {
public:
    // --- The table and its seats (BlackJackGameView.cpp)
    void initView() override;
    void updateViewPostions() override;
    void handleVtable(const Document& table) override;
    void handleLtable(const std::string& name, int errorCode, const std::string& message) override;
    bool mustStay() const override;

    // --- Snapshots (snapshots.cpp), after the common handlers have seated the players
    void handleCTable(const Document& table);
    void handleSTable(const Document& table);
    void handleViewTable(int dealersOpenCard, const Document& players, const std::string& status);

    // --- Betting (betting.cpp)
    void countDownStart(int seconds);
    void stopCountDownStart();
    void handleBetAccepted(int64_t playerId, int64_t amount);

    // --- Dealing (dealing.cpp)
    void chiaBai(int dealerOpenCard, const Document& playerCards);

    // --- Turns (turns.cpp)
    struct Draw {
        int64_t playerId = 0;
        int hand = 0, card = 0;
        std::string score;
        bool isBusted = false;
        int64_t change = 0;  // if it is
    };
    void timeAction(const Document& turn);
    void handleHit(const Draw& draw);
    void handleDouble(const Draw& draw, int64_t bet);
    void handleStand(int64_t playerId, int hand);
    void playerSlpitBlackJack(const Document& split);
    static std::string readScore(const Document& hand);

    // --- Insurance (insurance.cpp)
    void timeInsurance(int seconds);
    void chipInsurance(int64_t playerId, int64_t amount);
    void resultsInsurance(const Document& results);

    // --- The end of a round (finish.cpp)
    void onFinish(const std::vector<int>& cards, const std::vector<int>& scores, const Document& packets);
    void onIrFinish(int holeCard, const Document& results);  // the dealer has a blackjack
    void resetRound() override;
    void takeRefusal() override;

    // --- What stands on the table
    std::array<engine::Weak<BoxCardBlackJack>, 4> handBoxes;  // of the seats, then the dealer's
    CardList dealerCards;
    engine::Weak<engine::Node> chipSelectorNode, betControlsNode, decisionControlsNode, insuranceNode;
    engine::Weak<NodeToggle> actionPanel;
    std::vector<engine::Weak<engine::Button>> chipButtons;
    engine::Weak<engine::Button> maxBetButton, rebetButton, clearButton, dealButton;
    engine::Weak<engine::Button> doubleButton, splitButton, standButton, hitButton;
    engine::Weak<engine::Label> countdownLabel, dealAmountLabel, clearAmountLabel, waitingLabel;
    engine::Weak<engine::Sprite> chipTableSprite, leftDeckSprite, rightDeckSprite, feltRules;
    engine::Weak<engine::NineSlice> countdownBox;
    engine::Weak<engine::Skeleton> chipLight;

    int64_t pendingBet = 0;  // chips that I have picked and not yet sent

protected:
    void left() override;

private:
    // False if the player has left, has no box, or hasn't split. Not to be kept: find it again by its ids.
    struct Hand {
        Player* player = nullptr;
        BoxCardBlackJack* box = nullptr;
        CardList* cards = nullptr;
        explicit operator bool() const { return box; }
    };
    static Hand handOf(Player* player, int index);
    Hand handOf(int64_t playerId, int index) const;
    Hand dealerHand();
    int64_t myBet() const;  // on my first hand

    // The table and its seats
    void initTable();
    void initHandBoxes();
    void dimFeltRules(bool isDimmed);
    bool isRoundOnTable() const;
    void assignBoxes();
    void giveBox(Player* player, int seat);
    void giveFreeBox(Player* player);
    void addSplitBox(Player* player);
    void emptyBoxes(Player* player);

    // Controls (controls.cpp)
    void initButton();
    void initBetButtons();
    void initCountdownBox();
    void initCasinoCoins();

    // Snapshots
    void setUpBetting(blackjack::Ladder ladder, const std::string& status);
    void restoreHand(Player* player, const Document& record);

    // Betting
    blackjack::Funds myFunds() const;
    void showBetControls(bool isShown);
    void updateMucCuoc();
    void onClickBtn(int index);
    void setChipBet(int index);
    void setPendingBet(int64_t amount);
    void sendBet(int64_t amount);
    void endRebet();

    // Chips (chips.cpp)
    void cutChip(int64_t playerId, int64_t amount, int hand);
    void playerBet(Player* player, int64_t amount, float delay, int hand);
    void thuChip(Player* player, int hand);
    void traBoxWin(Player* player, int hand);
    void traPlayerWin(Player* player, int hand, int64_t newMoney);
    void setMoneyLater(Timeline* steps, float seconds, int64_t playerId, int64_t money);

    // Dealing
    static engine::Ref<Card> makeCard(int code);
    static engine::Ref<engine::Action> turnOver(Card* card, float half, Action turned);
    void ChiaCardPlayer(int64_t playerId, int code, const std::string& score, int hand);
    void ChiaCardPlayer2Hand(int64_t playerId, int code, const std::string& score);
    void ChiaCardDealer(int code, const std::string& score);
    void updateSplitButtons();
    void clearCards();

    // Marks on hands (marks.cpp)
    void markTwentyOne(const Hand& hand);
    void markBust(const Hand& hand);
    void markBlackJack(const Hand& hand);
    void markTotal(const Hand& hand, int total);
    void showAnimBlackJack();
    void addCardVang(const CardList& cards);
    void removeCardVang(const CardList& cards);

    // Turns
    bool decide(void (*send)());  // false while the last one has no answer
    void awaitAnswer();
    void awaitDecision();
    void awaitCard(float seconds);  // that a decision of mine has brought: until I see it, nothing is decided
    void onClickDouble();
    void showTurn(Player* player, int hand);
    void payBlackJack(Player* player, int64_t newMoney);
    void showDraw(const Draw& draw);
    void markIfTwentyOne(int64_t playerId, int hand, const std::string& score);

    // Insurance
    void closeInsuranceQuestion();
    void clearInsurance();

    // The end of a round
    void endTurns();
    float showDealersCards(float from, const std::vector<int>& cards, const std::vector<int>& scores);
    void turnHoleCard(int code, int total);
    void settleHand(int64_t playerId, int hand, int64_t change, int64_t newMoney);
    void settleMoney(float time, int64_t playerId, int64_t money);
    void closeRound(float at, bool withSounds);
    void showSeatResult(Player* player, bool withSound);
    void resetGameView();
    void gatherCards(const Hand& hand);

    std::array<engine::Point, 4> boxPositions;
    blackjack::ChipValues chipValues{};
    std::vector<int64_t> betHistory;  // my bets of the last rounds, 0 for none
    std::array<int64_t, blackjack::seatCount> seatMoneyAtStart{};
    bool roundFinished = false, turnHasBlackjack = false;
    bool isWatching = false;  // I came to watch, and haven't bet since: my seat may be another player's
    int myHandInTurn = 0;
    Pending decision, rebet;

    // The second card of a split's second hand waits for that hand's turn.
    int64_t splitPlayerId = 0;
    int pendingSecondHandCard = 0;
    std::string pendingSecondHandScore;

    engine::Ref<TableCountdown> countdown;
    // What follows a move a little later. Unlike `timeline` it goes on beside the end of the round.
    engine::Ref<Timeline> handEffects;
    engine::Weak<DialogUtil> insuranceQuestion;
    std::vector<engine::Weak<engine::Node>> loseMarks, cardEffects;
};
