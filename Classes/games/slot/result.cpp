// What is shown once the reels stand, step by step.
#include <algorithm>
#include <numeric>
#include <set>

#include "core/SoundManager.h"
#include "core/bounded.h"
#include "core/managers.h"
#include "games/slot/SlotView.h"
#include "network/SocketSend.h"
#include "resources/ResourceCatalogue.h"
#include "tracking/VUQSocketIO.h"

using namespace engine;

namespace {

// Seconds that each step takes.
constexpr float symbolsTime = 2, allLinesTime = 3, fiveOfAKindTime = 2.33f, freeSpinsTime = 2,
                bigWinTime = 4.5f, megaWinTime = 8, dimTime = 0.1f;
constexpr float symbolEffectScale = 0.95f;  // of the panel's

}  // namespace

// Takes in the result at once, then plans its display on resultSteps. isSpinning ends here, but
// isFinish stays false until getReady(), the last step.
void SlotView::finish() {
    for (auto& column : listReelCol) column->land();  // after long frames one may still be on its way
    if (session().roundsPlayed > 1 && user().vip == 0) SocketSend::upVip();
    const bool goesOn = isFreeSpin || isAutoSpin;
    if (!goesOn) updateResult(spinPrompt);
    showFreeSpinCount(freeSpinLeft);
    // Has to be compared before the next line overwrites the player's chips with the balance after
    // the spin.
    if (user().ag != agAtResult) SocketSend::sendUAG();  // chips have come while the reels turned
    user().ag = agAfterSpin;
    VUQSocketIO::getInstance()->emitUpdateInfo();
    find5ofKind(winningLine);
    findScatter();
    findWild(winningLine);
    isSpinning = false;
    isRunningEff = true;
    chooseCelebration();

    float time = 0.01f;
    // Steps that don't apply take no time; one of 0 seconds shares its start with the next. Two
    // lines and a big win, without scatters or wilds: lines at 0.01, big win at 3.01, lines in
    // turn at 7.51, getReady() at 12.51, or already at 7.51 if another spin follows. Conditions
    // are read now, but the steps' bodies run later.
    const auto step = [&](bool applies, float seconds, Timeline::Step show) {
        if (!applies) return;
        resultSteps->at(time, std::move(show));
        time += seconds;
    };
    const size_t lines = winningLine.size();
    step(true, isWildScatter ? symbolsTime : 0, [this] {
        showAmounts();
        setWinningScatter();
        setWinningWild(winningLine);
    });
    step(lines > 0, lines > 1 ? allLinesTime : slot::lineTime, [this] {
        setWinningLine(winningLine);
        effectAllLine();
        bgTableBlack->run(fadeIn(dimTime));
    });
    step(isFiveOfKind, fiveOfAKindTime, [this] { effect5ofKind(); });
    step(slot::bringsFreeSpins(winType), freeSpinsTime, [this] {
        effectFreeSpin();
        showFreeSpinMode(true);
    });
    step(!isFreeSpin, 0, [this] { showFreeSpinMode(false); });
    step(isBigWin, bigWinTime, [this] { effectBigWin(); });
    step(isMegaWin, megaWinTime, [this] { effectMegaWin(); });
    // Shows nothing; it leaves the single line on the screen for another 2.5 seconds.
    step(lines == 1, slot::lineTime, [] {});
    step(lines > 1, goesOn ? 0 : float(lines) * slot::lineTime, [this] { effectTungLine(); });
    step(true, 0, [this] { getReady(); });
}

// --- What there is to show

void SlotView::find5ofKind(const std::vector<int>& lines) {
    // Here and in the two searches below the flag is only ever raised, so a true from before
    // remains.
    isFiveOfKind |=
        std::ranges::any_of(lines, [&](int line) { return runOf(line).size() == slot::reelCount; });
}

void SlotView::findScatter() {
    isWildScatter |= slot::countScatters(slotViews) >= 2;
}

void SlotView::findWild(const std::vector<int>& lines) {
    for (const int line : lines) isWildScatter |= std::ranges::count(runOf(line), slot::wild) > 0;
}

// Great wins in a series of free spins wait for its end.
void SlotView::chooseCelebration() {
    // An ordinary result starts the sums at zero, so the win of the spin that brings a series
    // isn't part of the series' total.
    if (!isFreeSpinResult) totalFreeSpinWin = freeSpinWinType = 0;
    if (isFreeSpinResult) totalFreeSpinWin = bounded::sum(totalFreeSpinWin, agWin);
    int size = slot::winSize(winType);
    // A spin that brings free spins has isFreeSpin set already, yet its own win is celebrated at
    // once unless it was a free spin itself.
    const bool waits = slot::bringsFreeSpins(winType) ? isFreeSpinResult : isFreeSpin;
    // The exchange remembers the greatest size so far and clears this spin's, so nothing is
    // celebrated yet. After the last free spin the size is chosen anew from that maximum and the
    // series' total.
    if (waits || isFreeSpinResult) freeSpinWinType = std::max(freeSpinWinType, std::exchange(size, 0));
    if (isFreeSpinResult && !isFreeSpin)
        size = slot::seriesWinSize(freeSpinWinType, totalFreeSpinWin, lineBet);
    isBigWin = size == slot::bigWin;
    isMegaWin = size == slot::megaWin;
}

// --- The steps

void SlotView::showAmounts() {
    // A free spin that wins nothing still shows the total so far. With 100 won before and 300 now,
    // the label counts from 100 to 400; an ordinary win counts from 0.
    if (agWin <= 0 && totalFreeSpinWin <= 0) return;
    const int64_t shown = isFreeSpinResult ? totalFreeSpinWin : agWin;
    updateMoney(lbWin, shown, shown - agWin);
    showWin(shown, isFreeSpinResult ? "txt_total_win" : "txt_win");
}

// What the lines don't explain of the win is the scatters'.
void SlotView::setWinningScatter() {
    const int count = slot::countScatters(slotViews);
    if (count < 2) return;
    for (int reel = 0; reel < slot::reelCount; ++reel) {
        for (int row = 0; row < slot::rowCount; ++row) {
            if (slotViews[size_t(reel)][size_t(row)] == slot::scatter) animateSymbol(reel, row);
        }
    }
    // The sum starts from a 64-bit zero, as a plain 0 would add up in int. With 500 won and lines
    // of 200 and 100, the scatters get 200.
    const int64_t ofLines = std::accumulate(listLineWin.begin(), listLineWin.end(), int64_t{0});
    updateResult(winPays, slot::Symbols(size_t(count), slot::scatter), std::max<int64_t>(agWin - ofLines, 0));
    SoundManager::playSFX(SOUNDS_SLOT_SND_WILD_SCATTER_MP3);
}

// Once for each wild, however many lines it is on.
void SlotView::setWinningWild(const std::vector<int>& lines) {
    std::set<std::pair<int, int>> cells;
    for (const int line : lines) {
        const slot::Symbols run = runOf(line);
        // A run is counted from the first reel, so its index is the reel, and the pay line gives
        // the row.
        for (size_t reel = 0; reel < run.size(); ++reel) {
            if (run[reel] == slot::wild) cells.emplace(int(reel), payLine[size_t(line)][reel]);
        }
    }
    for (const auto& [reel, row] : cells) animateSymbol(reel, row);
    if (!cells.empty()) SoundManager::playSFX(SOUNDS_SLOT_SND_WILD_SCATTER_MP3);
}

void SlotView::animateSymbol(int reel, int row) {
    const auto moving = symbolAnimation(slotViews[size_t(reel)][size_t(row)]);
    moving->setScale(symbolEffectScale * btnTable->scale());
    // Gone after the 2 seconds that finish() reserves for this step, when the lines begin.
    moving->run(after(symbolsTime, removeSelf()));
    add(moving, symbolPlace(reel, row), slot::layer::symbolEffects);
    resultSteps->keep(moving);
}

// The lines go on taking turns until the next spin.
void SlotView::getReady() {
    isFinish = true;
    isRunningEff = false;
    // Within a series the money stays as it was; it is brought up to date after the last free
    // spin.
    if (!isFreeSpinResult || !isFreeSpin) showMoney();
    showSpinMode();
    showBetCaption();
    // Must stay last: the flags and buttons have to be settled before the next spin starts.
    if (isAutoSpin || isFreeSpin) onSpin();
}
