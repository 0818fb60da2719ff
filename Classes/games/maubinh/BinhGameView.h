// The Mau Binh table. Everybody gets thirteen cards and arranges them into three rows, on a panel over the
// table (panel.cpp, hints.cpp) and against a clock (round.cpp). Then the server tells all results at once,
// and the table shows them row by row (showdown.cpp, settlement.cpp). What a row is worth stands in rules.h,
// where cards lie in layout.h.
//
// A player has thirteen cards or none: who has none only watches the round.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "engine/progress.h"
#include "games/maubinh/arrangement.h"
#include "games/maubinh/layout.h"
#include "table/cards/Card.h"
#include "table/view/GameView.h"
#include "table/view/TableCountdown.h"

class BinhGameView : public GameView {
public:
    using MauBinhRank = maubinh::MauBinhRank;
    using Row = maubinh::Row;
    template <class T>
    using PerSeat = std::array<engine::Weak<T>, maubinh::seatCount>;

    void initView() override;
    void showRule() override;
    void resetRound() override;
    void setGameConfig(int64_t bet, int table, int seconds) override;

    // --- The round (round.cpp)
    void countDownStart(int seconds);
    void stopCountDownStart();
    void startGame(const std::vector<int>& codes);
    void countDown(int seconds);  // the time to arrange
    void onSoBaiClick(engine::Node* sender);
    void onXepLaiClick(engine::Node* sender);
    void onDeclareClick(engine::Node* sender);
    void soBaiResponse(const std::string& name);
    void xepLaiResponse(const std::string& name);
    void declareResponse(const std::string& name);
    void handleLtable(const std::string& name, int errorCode, const std::string& message) override;
    bool mustStay() const override { return GameView::mustStay() && !hasResult; }

    // --- Arranging (panel.cpp)
    void onXepBaiClick(engine::Node* sender);
    void onDoiChiClick(engine::Node* sender);

    // --- Its end (showdown.cpp, settlement.cpp)
    void finishGame(const Document& results);
    void handleFinishGame(float delay) override;
    void congTienAm(const std::string& name, int64_t amount) override;

    // --- Coming to a table (snapshots.cpp)
    void handleCtable(const Document& table) override;
    void handleStable(const Document& table) override;
    void handleVtable(const Document& table) override;
    void handleRjtable(const Document& table) override;
    void initPlayerCard();
    void updateViewPostions() override;

    std::vector<int> bonusScores;  // see maubinh::bonusIndex
    std::vector<int> instantWins;  // what each special hand wins, from the grand dragon down
    bool hasResult = false;        // the snapshot came after the showdown
    bool autoFlag = true;          // the player hasn't touched his hand
    bool sortEnabled = false;      // the panel is open
    maubinh::Slots selectedCards;  // by column, then by row
    maubinh::Slots targetSlots;    // where they would land now
    maubinh::CardGeometry geometry;

    // --- What stands on the table
    engine::Weak<engine::NineSlice> startPanel, specialOverlay;
    engine::Weak<engine::Progress> clockTimer;
    engine::Weak<engine::Label> startCountdownLabel, clockLabel;
    engine::Weak<engine::Node> sortLayer, pointsPanel;
    engine::Weak<engine::Button> sortMask, arrangeButton, swapRowsButton, submitButton, rearrangeButton,
        declareButton;
    engine::Weak<engine::Sprite> panelSpecialSprite;
    std::array<engine::Weak<Card>, maubinh::handSize> sortCards;  // a faint copy stays where a card is taken
    std::array<engine::Weak<engine::Sprite>, maubinh::handSize> sortCardBorders;
    std::array<engine::Weak<engine::Sprite>, 3> rowCheckIcons;
    engine::Weak<engine::Label> frontRankLabel, middleRankLabel, backRankLabel;
    engine::Weak<engine::Label> frontPointLabel, middlePointLabel, backPointLabel;
    engine::Weak<engine::Skeleton> startAnimation, compareAnimation, frontFlash, middleFlash, backFlash;
    PerSeat<engine::NineSlice> seatScoreBoxes;
    PerSeat<engine::Label> seatScoreLabels;
    PerSeat<engine::Sprite> seatReadySprites, seatArrangingSprites, seatFoulSprites, seatSpecialSprites;
    PerSeat<engine::Sprite> seatFrontRankSprites, seatMiddleRankSprites, seatBackRankSprites;

protected:
    bool touchBegan(const engine::Touch& touch) override;
    void touchMoved(const engine::Touch& touch) override;
    void touchEnded(const engine::Touch& touch) override;
    void touchCancelled(const engine::Touch& touch) override { touchEnded(touch); }

private:
    using Players = std::vector<engine::Ref<Player>>;
    struct RowNodes {
        engine::Weak<engine::Label>&rankLabel, &pointLabel;
        engine::Weak<engine::Skeleton>& flash;
        PerSeat<engine::Sprite>& rankSprites;
    };

    // Building (building.cpp)
    void placeFans();
    bool isNarrow() const;  // the fans had to leave their places
    void addJackpotButton();
    void addStartPanel();
    void addPanel();
    void addPanelButtons();
    void addRowHints();
    void addClock();
    void placeClock();
    void addPointsPanel();
    void addSeatMarks(int seat);
    void addAnimations();
    float hintWidth() const;  // left of the rows' markers

    // Seats and their cards (BinhGameView.cpp)
    RowNodes nodesOf(Row row);
    Players playersWithCards() const;
    bool isMyRound() const;  // I hold cards that I may still arrange
    Players seatedPlayers() const;
    int seatNumberOf(const Player* player) const;
    void placePlayers();
    engine::Point anchorOf(const Player* player) const;  // of his fan
    void giveCards(Player* player, const std::vector<int>& codes);
    void splitChi(Player* player);
    void layFan(Player* player);
    engine::Step moveIntoFan(const Player* player, int slot, float seconds) const;
    void showArrangeStates();
    void hideSeatMarks();

    // Round
    void updateTimeBinhStart();
    void sendRegisteredLeave();
    void chiaBai();
    void updateBinhTime(float seconds);
    void showClockSecond(int second);
    void stopCountDown();
    void swapCard(Player* player, int second);
    void noteClick(const char* report, const char* sound);

    // Panel
    void initSortLayer();
    void hideSortLayer();
    void showPanel(bool isOpen);
    void cleanMarkCard();
    void moveBack();
    void markSlot(int slot, bool isSelected);
    void selectCard(int slot);
    int slotAt(engine::Point place) const;  // -1: none
    engine::Point getCenterMovingCard() const;
    void sortMovingCard();
    void reorderHand(const maubinh::Slots& from, bool isDropped);
    void moveOntoPanel(int slot, bool isDropped);
    void setZoderSortCard();

    // Hints
    void updateTextBinh();
    void setTextMauBinh(Row row, MauBinhRank rank);
    void setRowText(Row row, const std::string& text, engine::Color color);
    void setColorChi(Row row);
    void resetColorCard();
    void showEffectCard();
    void showEffectAtChi(Row row, MauBinhRank rank);

    // Showdown
    void readResults(const Document& results, bool hasBalances);
    void prepareFinishGame();
    void showBinhSpecial();
    void showBinhSpecial1();
    void showCardSpecial(Player* player);
    void showAnimationSpecialFull(const Player* player);
    void showChi(Row row);
    void showRowOf(Player* player, Row row);
    void reZOrder();
    void setPointAtChi(engine::Label* label, int factor, int bonus);
    void setPointTotal(const Player* player);
    void movePoints(Player* winner, Player* loser, int points);
    void hideSpriteRank(Row row);
    void initSpritePlayer(const Player* player);

    // Settlement
    void doEndGameFlow();
    float checkWinAll();
    float checkSapHam(float wait);
    void createShootingEffect(const std::string& shooter, const std::vector<std::string>& targets);
    void createBomEffect(const std::string& shooter, const std::string& target);
    void showExchangeMoney();
    static int winOver(const Player* winner, const Player* loser);

    // Snapshots
    void readBonuses(const Document& table);
    void restoreRound(const Document& table);
    void showLastResult(const Document& results);
    void showResultMarks();

    std::array<engine::Point, maubinh::seatCount> fanPlaces;
    engine::Weak<TableCountdown> startCountdown;
    engine::Weak<engine::TouchListener> sortTouches;
    float clockSecondsLeft = 0;
    int clockSecond = 0;  // that the label shows
    int touchedCard = 0;
    engine::Point touchOffset;
    bool touchDragged = false, touchOnSelected = false;
};
