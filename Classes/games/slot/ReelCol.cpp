/*
 * Moves three strips of symbols down through a clipped window to look like an endless reel. Each
 * step of spin ends in endStep, which puts the lowest strip on top with new symbols and either
 * starts the next step or, once isStop is set, settles on stopSlots. The owner therefore has to
 * fill stopSlots before it sets isStop. land takes the short way to the same final position.
 */
#include "games/slot/ReelCol.h"

#include <algorithm>

#include "core/SoundManager.h"
#include "engine/random.h"
#include "engine/widget.h"
#include "games/slot/layout.h"
#include "games/slot/rules.h"
#include "resources/ResourceCatalogue.h"

using namespace engine;

namespace {

constexpr Size reelWindow{slot::cell.width, 578};
constexpr float stripHeight = slot::rowCount * slot::cell.height;
constexpr float stripTop = reelWindow.height - 15;  // of the one in the window
constexpr float symbolMargin = 8;                   // in its cell: at rest, nothing shows of the strip above
constexpr size_t stripCount = 3;
constexpr float settleTime = 0.4f, settleSoundDelay = 0.2f;
constexpr int clipperTag = 1221;

// Never a scatter.
slot::Symbols fillerSymbols() {
    slot::Symbols symbols(slot::rowCount);
    for (int& symbol : symbols) symbol = engine::random(0, slot::wild);
    return symbols;
}

}  // namespace

Ref<ReelCol> ReelCol::create(const std::vector<int>& symbols) {
    return make<ReelCol>(symbols);
}

bool ReelCol::init(const std::vector<int>& symbols) {
    setSize(reelWindow);
    setAnchor({0.5f, 0.5f});
    // The window ends 8 above the resting strip, at 571 of 578, which leaves room for the symbols'
    // upper edge.
    const auto clipper = Panel::create({reelWindow.width, stripTop + symbolMargin});
    clipper->setAnchor({0, 0});
    clipper->setClipping(true);
    clipper->setTag(clipperTag);
    add(clipper);
    for (size_t i = 0; i < stripCount; ++i) {
        // The first strip starts in the window and the others above it, one place higher than
        // after a stop.
        reelNodes.push_back(ReelNode::create(i == 0 ? symbols : fillerSymbols()));
        clipper->add(reelNodes.back(), restPlace(i + 1));
    }
    stopSlots = symbols;
    return true;
}

// Where a step takes that strip: the lowest below the window, the next into it.
Point ReelCol::restPlace(size_t strip) const {
    return {width() / 2, stripTop + (float(strip) - 1) * stripHeight};
}

Point ReelCol::worldPlaceOf(int row) const {
    return toWorld({width() / 2, stripTop - (row + 0.5f) * slot::cell.height});
}

void ReelCol::spin() {
    // Straight after a stop the strips already stand at these places. That first step moves
    // nothing and only turns their order for the next.
    reelNodes[0]->run(moveTo(speed, restPlace(0)));
    reelNodes[1]->run(moveTo(speed, restPlace(1)));
    reelNodes[2]->run(sequence(moveTo(speed, restPlace(2)), [this] { endStep(); }));
    // The trails go on once, halfway through the first step, and stay on until the reel settles.
    if (reelNodes[0]->isGhost) return;
    reelNodes[0]->run(after(speed / 2, [this] {
        for (auto& strip : reelNodes) strip->setGhost(true);
    }));
}

void ReelCol::endStep() {
    // The strips are put exactly on their places, so that small differences between the three
    // moves don't add up from step to step.
    stopAllActionCol();
    std::ranges::rotate(reelNodes, reelNodes.begin() + 1);
    for (size_t i = 0; i < stripCount; ++i) reelNodes[i]->setPlace(restPlace(i + 1));
    reelNodes.back()->setSlot(fillerSymbols());
    if (!isStop) return spin();
    // The second strip is still above the window here, so the change to the final symbols isn't
    // seen. spinback then brings it in.
    reelNodes[1]->setSlot(stopSlots);
    spinback();
}

void ReelCol::spinback() {
    for (size_t i = 0; i < stripCount; ++i) {
        reelNodes[i]->run(backOut(moveTo(settleTime, restPlace(i))));
        reelNodes[i]->setGhost(false);
    }
    reelNodes[0]->run(after(settleSoundDelay, [] { SoundManager::playSFX(SOUNDS_SLOT_SND_BTN_SPIN_MP3); }));
}

void ReelCol::stopAllActionCol() {
    for (auto& strip : reelNodes) strip->stopActions();
}

void ReelCol::land() {
    stopAllActionCol();
    // The flag is set here as well, so the reel counts as stopped although endStep never ran.
    isStop = true;
    for (size_t i = 0; i < stripCount; ++i) {
        reelNodes[i]->setPlace(restPlace(i));
        reelNodes[i]->setGhost(false);
    }
    reelNodes[1]->setSlot(stopSlots);
}
