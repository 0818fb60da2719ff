// What every table shares: seats, common events, chips and effects, menu, chat, leaving. A game derives from
// it, lays out its own things in `initView`, and replaces what it does differently.
//
//   class TienLenGameView : public GameView {
//       void initView() override;                     // after the common table stands
//       void handleFinish(...);                       // the round's end on `timeline`, then handleFinishGame
//       void resetRound() override;                   // takes the round off the table
//   };
//
// Its events come through the table in events.h. Steps that run later find their player again by name, with
// `getPlayer`: he may have left. Numbers and lists from the server are read with core/bounded.h. To build on:
// Timeline, TableCountdown, rules/BetBook, bets/flights and bets/AreaChips.
#pragma once

#include <cstdint>
#include <functional>
#include <limits>
#include <span>
#include <string>
#include <vector>

#include "engine/json.h"
#include "engine/label.h"
#include "engine/picture.h"
#include "engine/skeleton.h"
#include "engine/widget.h"
#include "table/GameRow.h"
#include "table/view/Timeline.h"

namespace engine {
class Progress;
}
class ChatHistory;
class Chip;
class InvitePlayerView;
class Player;
class QuickChat;

class GameView : public engine::Layer {
public:
    using Action = std::function<void()>;
    using Document = engine::json::Value;

    GameView();
    ~GameView() override;
    bool init();
    virtual void initView() {}
    virtual void onResume() {}

    const GameRow& game;  // what its game's row says

    enum State { WAITING, PLAYING, VIEWING };
    int stateGame = WAITING;
    int tableId = 0;
    int64_t betMoney = 0;
    int turnTime = 20;
    bool isRegisterLeave = false;  // when the round is over
    bool isShowJoinText = false;
    std::string leaveReason;
    virtual void setGameConfig(int64_t bet, int table, int seconds);
    virtual void updateButtonAfterChangeBet() {}
    virtual void setStateGame() {}

    // --- Players (seats.cpp). Seats count from me: I am 0.
    std::vector<engine::Ref<Player>> listPlayer;
    engine::Ref<Player> me;  // null until a table event seats me
    // My login as it was when the table opened. All that is mine is kept under it, and events come with it.
    const std::string myName;
    bool isMyName(const std::string& name) const { return name == myName; }
    Player* getPlayer(const std::string& name) const;  // by login name; an empty one finds nobody
    Player* getPlayerByID(int64_t id) const;
    int getIndexOriginal(const Player* player) const;   // in the list
    int getIndexOf(const Player* player) const;         // from me on
    int getDynamicIndexOf(const Player* player) const;  // of his place on the table; past the last: none
    engine::Point getPosDynamic(const std::vector<engine::Point>& places, int index) const;
    const std::vector<engine::Point>& getViewPos() const { return seatPlaces; }
    const std::vector<engine::Point> cardPlaces, betPlaces;  // of the seats
    engine::Point getViewPositionOfPlayer(const Player* player) const;
    // Other places of a game, from fractions of the screen to points.
    static std::vector<engine::Point> onScreen(std::vector<engine::Point> fractions);
    void sortVectorPlayers();
    virtual void updateViewPostions();
    void removePlayer(const std::string& name, bool keepLayout);
    void setReadyForPlayer(const std::string& name);
    void checkShowButtonReady();
    virtual void updateReadyStatus();
    virtual void updateVip();
    void resetStateNewGame();
    std::vector<engine::Ref<Player>> listPlayerLeftOut;  // gone, but their cards still lie there
    void handleLeftOutPlayersCard();
    void clearAllCard();

    // --- Common events (events.cpp)
    virtual void handleStable(const Document& table);
    virtual void handleCtable(const Document& table);
    virtual void handleVtable(const Document& table);
    virtual void handleRjtable(const Document& table);
    virtual void handleJtable(const Document& seat);
    virtual void handleLtable(const std::string& name, int errorCode, const std::string& message);
    virtual void handleLtableInGame(const std::string& name, int64_t amount, int64_t = 0);
    void handleCCtable(const std::string& name);
    virtual void handleChatTable(const Document& event);
    void sayAsDealer(const std::string& text);  // into the chat
    void sayAsDealer(const std::string& text, const std::vector<int>& cards, bool separator);

    // --- Rounds (rounds.cpp). Events that follow a round's end wait until `handleFinishGame` has run out and
    // `timeline` has no step left, so call it at the end of every round, whatever the data was.
    virtual void handleBeforeStartGame();
    virtual void handleFinishGame(float delay);
    // Takes the round off the table at once, at whatever moment. Here: the timeline, turns, cards,
    // `listChip`. A game adds its countdown, bets, chips and open betting. It may come twice in a row.
    virtual void resetRound();
    // A "finish" whose "data" is broken; its other members may still tell the result. Here: reset and go on.
    virtual void handleUnreadableFinish(const Document& event);
    virtual void takeRefusal() {}  // in words, which may be about what I have just asked for
    float secondsOfShowLeft() const { return timeline->secondsLeft(); }
    void skipEndOfRound();  // the table is a round behind: the timeline's steps at once, a reset
    // What I have won or lost in all by the round that ends, and that the table shows it now. A show that is
    // cut short before I can have read it tells it once more, at my seat.
    void setMyResult(int64_t change) { myResult = {change}; }
    void myResultShown();
    static void holdEvents(float seconds);   // from now on; 0 lets them go on
    static void pauseEvents(float seconds);  // the next event waits so long, whenever it comes
    void setTurn(const std::string& name, Action ended, float seconds);

    // --- Effects (effects.cpp)
    // From the game's pack. `showAnimation` also plays it at a place; it goes after so many seconds, or
    // stays.
    static engine::Ref<engine::Skeleton> animation(std::string_view skeletonFile);
    engine::Ref<engine::Skeleton> showAnimation(std::string_view skeletonFile, std::string_view name,
                                                engine::Point place, int z, float seconds = 0,
                                                bool loop = false);
    void setAnimationWinLose(const std::vector<engine::Point>& places);
    std::vector<engine::Weak<engine::Skeleton>> listAnimWin, listAnimLose, listAnimDraw;
    void showEffectWhenFinish(engine::Point place, int64_t amount);
    static constexpr const char* risingAmount = "rising amount";  // one that isn't on a seat
    virtual void setPot(int64_t amount);
    void setPot9P(int64_t) {}
    virtual void setJackPot(int64_t amount);
    void showJackpotWin(const std::string& name, int64_t amount);
    void flyChipToTable(engine::Point from, engine::Point to, int64_t amount, bool staysVisible,
                        Action landed = nullptr);
    void flyChipToPlayerWin(engine::Point target, float delay, bool throughPot, Action done = nullptr);
    std::vector<engine::Ref<Chip>> listChip;  // on the table
    virtual void congTienAm(const std::string& name, int64_t amount);
    void tipDealer(const std::string& name, int64_t amount);
    void showTipsThanks(const std::string& name);
    // Who deals at some tables, with the button that tips her; it rests for so many seconds after a tip.
    void addDealer(float tipRest = 0);
    void runActionDealer(const std::string& animation);
    void initCardStreng() {}
    void setCardStreng(int level);
    void showExpWhenSpin(engine::Point place, int points);

    // --- Menu, leaving, side buttons (menu.cpp, leaving.cpp)
    virtual void onBackClick(engine::Node* sender);
    virtual void leave();
    // Whether I can't leave before the end of the round: some games let go who has no bet in it.
    virtual bool mustStay() const { return stateGame == PLAYING; }
    void sendLeaveTracking();
    virtual void onDoiBanClick(engine::Node* sender);
    virtual void showGroupMenu();
    void hideGroupMenu();
    void onClickRule();
    virtual void showRule();  // the guide in the game's row
    void onInviteClick(engine::Node* sender);
    void createInviteButton();
    void onClickShareCaptureScreen(engine::Node* sender);
    void onChatClick(engine::Node* sender);
    void onChatClose(engine::Node* sender);
    void setBackground(const std::string& picture);

    // Empty hooks.
    void changeBetLabel() {}
    void showMessage(const std::string&) {}
    void showStatus(const std::string&) {}
    void checkLevelUp() {}
    void initChatView() {}
    void showChatView(engine::Node*) {}
    void showChat(const std::string&, const std::string&) {}
    void sendChat(const std::string&) {}

    // --- What stands on the table
    engine::Weak<engine::NineSlice> spTableLeft, spTableRight;
    engine::Weak<engine::Sprite> spTableName, spAutoExit;
    engine::Weak<engine::Label> lbTableInfo;
    engine::Weak<engine::Button> btnBack, btnMenu, btnCamera, btnReady, btnStart, btnChatBox, btnShowExtra;
    std::vector<engine::Weak<engine::Button>> listInviteButton;
    engine::Weak<engine::Node> nodeGroupMenu, nodeEffect;
    engine::Weak<QuickChat> quickChat;
    engine::Weak<ChatHistory> chatHistory;
    engine::Weak<InvitePlayerView> invitePopup;
    engine::Weak<engine::NineSlice> spPot, spJackpot, spJackpotWin;
    std::vector<engine::Weak<engine::Label>> listPotDigit, listPotComma, listJackpotDigit;
    engine::Weak<engine::Skeleton> animDealer, skeDealerAction;
    engine::Weak<engine::Node> spCardStreng;
    engine::Weak<engine::Progress> animCardStreng;

protected:
    void left() override;

    // The show of a round. What must not hold the events, or never ends, takes a Timeline of its own.
    const engine::Ref<Timeline> timeline;

    int64_t myMoney() const;  // at the table; 0 without a seat
    // Of those that `setAnimationWinLose` has made, the one for that change of money, from its beginning.
    void showWinLose(size_t seat, int64_t change, bool loop);
    void hideWinLose();

private:
    // Layout (GameView.cpp)
    void addBackground();
    void addCornerButtons();
    void addReadyButtons();
    void addChatBox();
    void addSideChatBox();

    // Seats
    bool isOverfull() const;
    bool isWatchingFullTable = false;  // until that round is over and a seat is free for me
    engine::Point seatOf(const Player* player) const;
    void place(Player* player);
    void takeOff(Player* player);  // the table, with his cards

    // Events
    void readConfig(const Document& table);
    void greet(bool isOnce);
    void endRound();
    void readTable(const Document& table, State state);
    void seatPlayers(std::span<const Document> records);
    Player* seat(const Document& record);  // null without a name, or without room
    void sitDown(Player* player);
    void seatMe();
    void showRunningRound();

    // Menu and leaving
    void buildGroupMenu();
    void close();
    void tellIfKicked() const;
    int leaveTries = 0;

    // Rounds
    struct MyResult {
        int64_t change = 0;
        double shownAt = std::numeric_limits<double>::infinity();  // by the engine's time
    } myResult;
    void tellMyResult();

    const engine::Ref<engine::Node> ownTicks;  // out of reach of games, which stop those of the view
    std::vector<engine::Point> seatPlaces;
};
