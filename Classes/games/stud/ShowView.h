// The five-card stud table. A hand runs through betting.cpp, swap.cpp and showdown.cpp; who sits where stands
// in seats.cpp, my buttons in NodeBet.h.
//
// Every player has two amounts: his stack on the table (`Player::money`), and his account.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "games/stud/rules.h"
#include "table/cards/Card.h"
#include "table/view/GameView.h"
#include "table/view/TableCountdown.h"

class BoxBetMoney;
class NodeBet;

namespace stud {
struct Result;
struct Showdown;
}  // namespace stud

class ShowView : public GameView {
public:
    static engine::Ref<ShowView> create() { return engine::make<ShowView>(); }
    void initView() override;
    void setGameConfig(int64_t bet, int table, int seconds) override;
    void show_noti_join();
    void showRule() override;
    void resetRound() override;
    void takeRefusal() override;
    void resetGame();  // and waits for the next hand

    // --- Coming and going (seats.cpp)
    void handleStable(const Document& table) override;
    void handleJtable(const Document& record) override;
    void handleRjtable(const Document& table) override;
    void handleVtable(const Document& table) override;
    void handleLtable(const std::string& name, int errorCode, const std::string& message) override;
    void bringMoreChip(const std::string& name, int64_t chip, int64_t ag);
    void onBackClick(engine::Node* sender) override;
    void updateViewPostions() override;

    // --- The first cards and the bets (betting.cpp)
    void handleBeforeStartGame() override;
    void startGame(const std::vector<int>& codes);
    void setIdFirstCard(const std::string& name, int code);
    void setOption(const stud::BetAction& action);
    void offerMyStack();  // on the bet panel
    void setScaleBetCallButton();

    // --- Later cards (swap.cpp)
    void addCard(const std::string& name, int code);
    void soldSwapCard(int code);

    // --- The end of a hand (showdown.cpp)
    void handleFinish(const Document& results);

    std::string firstBetName;  // the forced opening bet; it shows with the first turn
    int64_t firstBetChip = 0;
    int64_t maxChipBet = 0, myChipBet = 0;  // of this street
    int64_t totalPot = 0;
    bool isLeaveMarked = false;  // as the back button shows it; the server keeps the wish itself

    engine::Weak<NodeBet> nodeBet;
    engine::Weak<engine::Node> nodeCard, nodeChip, nodeSwap, nodeNotiJoin;
    engine::Weak<engine::Button> btnSwap, btnKeep;
    engine::Weak<engine::Label> lbTimeSwap;
    engine::Weak<engine::Skeleton> animStart;
    // By seat number
    std::vector<engine::Weak<BoxBetMoney>> listBoxBet;
    std::vector<engine::Weak<engine::Sprite>> listIconAction, listIconDealer;
    std::vector<engine::Weak<engine::NineSlice>> listBgResult;
    std::vector<engine::Weak<engine::Label>> listLbResult;
    std::vector<engine::Weak<engine::Skeleton>> listAnimSwap;  // from seat 1 on

protected:
    void left() override;

private:
    // Building (ShowView.cpp)
    void initTableView();
    void initAnimation();
    void addSeatItems(size_t seat);
    void hideSeatItems(size_t seat);
    void setState(stud::Move move, size_t seat);
    void showPot();

    // Seats. A hand knows only the players that these find, so it never meets a seat number beyond the lists.
    std::vector<Player*> seatedPlayers() const;  // in the order of the list
    Player* seatedPlayer(const std::string& name) const;
    size_t seatNumber(const Player* player) const;  // `seatCount` without a seat
    void giveSeat(Player* player);
    void dropLeave(const std::string& name);  // one that waits for the end of the hand
    void beginSnapshot(const Document& table);
    void restoreHand(const Document& table);

    // Cards and bets
    Card* addClosedCard(Player* player);
    engine::Step flightOf(const Card* card, const Player* player, const char* sound);
    engine::Point cardPlace(const Player* player, size_t index) const;
    void beginIfWatching();
    void dealCard(Player* player, int code, bool animate);
    void updateShowCard();
    void playerBet(const std::string& name, int64_t amount);
    void showBet(Player* player, const stud::BetAction& action);
    void showMove(Player* player, const stud::BetAction& action);
    void setTurnSelectOption(const std::string& name, float seconds, int64_t chipForCall);
    void offerTurn(bool isMine, float seconds, int64_t chipForCall);
    void markFoldedByCardCount();
    void showFolded(Player* player);
    int64_t allBets() const;
    void collectChips(Player* player);
    bool amInHand() const;

    // The swap
    void addFourthCard(Player* player, int code);
    void showFinalCard(Player* player, int code);
    void beginSwapTime();
    void updateTimeSwap(int seconds);
    void offerSwap(int code);
    void closeSwapOffer();
    void endSwapTime();

    // The showdown
    void finishGame(const std::vector<stud::Result>& results);
    void settle(Player* player, const stud::Result& result, stud::Showdown& showdown);
    void reveal(Player* player, const stud::Result& result);
    void splitPot(stud::Showdown& showdown);
    void payShare(const stud::Showdown& showdown, size_t index);
    void tellResult(const stud::Showdown& showdown);

    std::array<engine::Weak<Player>, stud::seatCount> seats;
    std::array<int, stud::seatCount> listIdFirstCard{};  // the open one of each seat's first two cards
    bool isHandOnTable = false;                          // until it is cleared, nobody changes his seat
    bool isHandFinished = false;                         // until the next one begins
    bool isWatching = false;  // since I came, or was left out of a hand: others have the seats first
    int64_t betsOfGone = 0;   // what players who left during the hand have in the pot
    bool isMeAllIn = false;
    bool isFirstBetShown = false;
    bool hasActionInHand = false;  // other than folding
    bool isFirstTurn = false;      // the turn has not yet gone from one player to another
    bool isSwapStarted = false;
    size_t countFinishSwap = 0;
    size_t guideTab;  // the one read last

    // None of these holds the events back.
    engine::Ref<Timeline> turnSteps, swapSteps, actionFinish;
    engine::Ref<TableCountdown> timeSwap;
};
