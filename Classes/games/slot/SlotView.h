// The screen of the three slot machines. A spin goes through these states:
//
//   ready                isFinish
//   reels turn           isSpinning; until the server answers, also isAwaitingResult
//   its result is shown  isRunningEff; a tap cuts that short
//
// In auto-spin and free spins the end of one starts the next.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/shape.h"
#include "games/slot/ReelCol.h"
#include "games/slot/layout.h"
#include "games/slot/rules.h"
#include "table/view/GameView.h"

class SlotView : public GameView {
public:
    static engine::Ref<SlotView> create();
    void initView() override;
    void update(float seconds) override;

    bool isConfigured = false, isFinish = true, isSpinning = false, isRunningEff = false;
    bool isAutoSpin = false;
    bool isFreeSpin = false;        // some are left
    bool isFreeSpinResult = false;  // the last spin was one
    int freeSpinLeft = 0;

    // --- The screen (SlotView.cpp)
    void handleSpin(bool tap, bool autoSpin, bool freeSpin);  // the look of the spin button

    // --- Bets and buttons (controls.cpp)
    std::vector<int64_t> listMarkBet;  // on each line
    int indexBet = 0;
    int64_t totalBet = 0;
    int findIdxMaxbet() const;
    void updatetimepress(float seconds);

    // --- Spinning (spin.cpp)
    void resetMachine();  // before the server tells its state, again after a lost link
    void genslot(const slot::Grid& grid);
    void CtableFreeSpin(int freeSpinCount, int64_t singleLineBet);
    void onSpin();
    void abortSpin();  // no result will come
    void setfinish(int64_t win, const slot::Grid& grid, const std::vector<int>& lines,
                   const std::vector<int64_t>& lineWins, int spinsLeft, int type, int64_t balance,
                   bool wasFree);
    void stop(int type);
    void stopAllEffectSauFN();

    // --- The result (result.cpp)
    slot::Grid slotViews;
    std::vector<int> winningLine;  // indices of pay lines
    std::vector<int64_t> listLineWin;
    int64_t agWin = 0, agAtResult = 0, agAfterSpin = 0, totalFreeSpinWin = 0;
    int winType = 0, freeSpinWinType = 0;
    bool isFiveOfKind = false, isWildScatter = false, isBigWin = false, isMegaWin = false;
    void finish();

    // --- Pay lines and the status line (lines.cpp, status.cpp)
    std::vector<slot::PayLine> payLine;
    std::vector<std::vector<int>> payTable;
    int lineCycleCount = 0;
    void savePayLinePayTable(const Document& table);
    enum Status { noStatus = -1, spinPrompt, linesPlayed, winPays };
    void updateResult(Status kind, const slot::Symbols& symbols = {}, int64_t amount = 0);

    // --- Celebrations (celebrations.cpp)
    void effectFreeSpin();
    void effect5ofKind();
    void effectBigWin();
    void effectMegaWin();
    static void updateMoney(engine::Label* label, int64_t newAmount, int64_t oldAmount);

    // --- Leaving, rules, menu (menus.cpp)
    void onBackClick(engine::Node* sender) override;
    void showRule() override;
    void showGroupMenu() override;
    void setData(int page);
    int rulePage = 0;

    // --- What stands on the screen
    engine::Weak<engine::NineSlice> bgHeader, bgFooter, bgFreeSpin;
    engine::Weak<engine::Sprite> bgTableBlack, bgPopupRule;
    engine::Weak<engine::Node> bgRule;
    engine::Weak<engine::Button> btnTable, btnSpin, btnShop, btnRule, btnMinus, btnPlus, btnMaxBet;
    engine::Weak<engine::Label> lbMoney, lbTotalBet, lbTotalBetTitle, lbWin, lbWinTitle, lbFreeSpin, lbStatus,
        lbLineLeft, lbLineRight;
    engine::Weak<engine::Skeleton> animSpin, animRound, animFreeBg, animFreeBorder;
    std::vector<engine::Ref<ReelCol>> listReelCol;
    std::vector<engine::Ref<engine::Shape>> listLineDraw;  // by place in `winningLine`
    std::vector<engine::Ref<engine::Node>> listLineHighlight;
    std::vector<engine::Ref<engine::Sprite>> listStatusIcon;
    engine::Weak<engine::Node> celebration;  // the latest

protected:
    void left() override;

private:
    void hideCommonTable();
    void addHeader();
    void addFreeSpinBar();
    void addFooter();
    void addBetControls();
    void addSpinButton();
    void addReelPanel();
    engine::Ref<engine::Label> addLineCount(float x);
    engine::Point reelPlace(int reel) const;  // on the panel
    void showSpinMode();
    void showMoney();
    void showWin(int64_t amount, const char* caption);
    void showFreeSpinCount(int count);
    void showFreeSpinMode(bool isOn);

    slot::BetLevels betLevels() const { return {listMarkBet, std::ssize(payLine)}; }
    void chooseBet(int index);
    void showBetCaption();
    bool startBetChange(const char* report);
    void onMinus();
    void onPlus();
    void onMaxBet();
    void onPanelClick();
    void onSpinTouch(engine::TouchPhase phase);

    bool charge();
    void startReels();

    slot::Symbols runOf(int line) const { return slot::runOf(slotViews, payLine[size_t(line)]); }
    void find5ofKind(const std::vector<int>& lines);
    void findScatter();
    void findWild(const std::vector<int>& lines);
    void chooseCelebration();
    void showAmounts();
    void setWinningScatter();
    void setWinningWild(const std::vector<int>& lines);
    void animateSymbol(int reel, int row);
    void getReady();

    engine::Point symbolPlace(int reel, int row) const;
    engine::Ref<engine::Skeleton> symbolAnimation(int symbol) const;
    void setWinningLine(const std::vector<int>& lines);
    void effectAllLine();
    void effectTungLine();
    void runWinningLineAll();
    void runWinningLine();
    void showLine(size_t index);
    void clearLines();

    engine::Ref<engine::Skeleton> celebrate(const char* skeleton, const char* name, const char* sound,
                                            float seconds, bool loop = false);
    engine::Label* addWinCounter(engine::Node* overlay, int steps);
    void updateShade();
    void buildRules();

    const slot::Machine& machine = slot::machine(game.id);
    std::string animPath;
    const engine::Ref<engine::Node> celebrationLayer = engine::Node::create();
    // From the server's answer to the next spin; and the winning lines, which take turns beyond that.
    const engine::Ref<Timeline> resultSteps = Timeline::addTo(this), lineSteps = Timeline::addTo(this);
    int64_t lineBet = 0;  // the chosen level; it outlasts a change of the list
    int64_t shownMoney = -1;
    float timePress = 0;

    bool isAwaitingResult = false;
    int64_t chargedChips = 0;  // for that spin
    int spinLink = 0;          // the link that its request went over
};
