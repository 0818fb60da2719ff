// Overlays for great moments. Each takes all touches, and removes itself.
#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/SoundManager.h"
#include "core/StringUtil.h"
#include "engine/application.h"
#include "games/slot/SlotView.h"
#include "ui/TextRunningHandler.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr float counterSize = 120, counterY = -30, counterWidth = 740;
constexpr ColorA counterOutline{255, 0, 126};
constexpr int bigWinSteps = 25, megaWinSteps = 50;
constexpr float startScale = 0.9f, bigScale = 1.15f, megaScale = 1.25f;
constexpr Color shadeTint{128, 128, 128};  // as dark as behind a popup
constexpr Color reelsTint{150, 150, 150};  // in addition

// A node with a colour of its own keeps that to itself.
void passColorDown(Node* node, const Node* except) {
    // White counts as having no colour of its own. A child of another colour is skipped together
    // with all that hangs below it, and `except` keeps the celebrations themselves out of the
    // tint.
    node->passColor();
    for (auto& child : node->children()) {
        if (child.get() != except && child->color() == colors::white) passColorDown(child, except);
    }
}

}  // namespace

// With `seconds` at 0 the overlay stays until the caller removes it. The shade is brought up to
// date last, since it depends on the overlay already being in celebrationLayer.
Ref<Skeleton> SlotView::celebrate(const char* skeleton, const char* name, const char* sound, float seconds,
                                  bool loop) {
    SoundManager::playSFX(sound);
    const auto overlay = animation(skeleton);
    overlay->play(name, loop);
    if (seconds > 0) overlay->run(after(seconds, removeSelf()));
    celebrationLayer->add(overlay);
    const auto backdrop = ui::shade(screenSize() * 2);
    backdrop->setOpacity(0);
    overlay->add(backdrop, -1);
    celebration = overlay;
    updateShade();
    return overlay;
}

// Tints take the place of the backdrop's picture and of the reels' shade: large translucent layers are slow.
void SlotView::updateShade() {
    // Asks whether the layer has children, not which overlay came or went, so with two overlapping
    // overlays the shade stays until both are gone.
    const bool isShaded = !celebrationLayer->children().empty();
    // Has to come before btnTable is tinted: once that is no longer white, passColorDown() would
    // skip it and its reels.
    if (isShaded) passColorDown(this, celebrationLayer);
    setColor(isShaded ? shadeTint : colors::white);
    btnTable->setColor(isShaded ? reelsTint : colors::white);
    if (bgTableBlack) bgTableBlack->setVisible(!isShaded);
}

// Counts to the spin's win, or to that of the series that has just ended.
Label* SlotView::addWinCounter(Node* overlay, int steps) {
    // In the middle of a series the counter stays at 0.
    const int64_t amount = !isFreeSpinResult ? agWin : !isFreeSpin ? totalFreeSpinWin : 0;
    // Created with the final amount so that fit() measures the widest text; only then is it set
    // back to 0.
    const auto counter =
        Label::create(StringUtil::formatNumber(amount), FONTS_UVNHUONGQUE_N_0_TTF, counterSize);
    counter->setOutline(counterOutline, 4);
    ui::fit(counter, counterWidth);
    counter->setText("0");
    overlay->add(counter, {0, counterY});
    // A win of 1000 in 25 steps grows by 40 at a time. A win of 10 would give 0, hence the minimum
    // of 1.
    TextRunningHandler::create()->handleTextRunning2(counter, 0, amount, "",
                                                     std::max<int64_t>(amount / steps, 1));
    return counter;
}

void SlotView::effectFreeSpin() {
    celebrate(ANIMATION_SLOT_FREESPIN_SKELETON_JSON, "animation", SOUNDS_SLOT_SND_FREE_SPIN_MP3, 1.5f);
}

void SlotView::effect5ofKind() {
    celebrate(ANIMATION_SLOT_5OFAKIND_SKELETON_JSON, "1o", SOUNDS_TIP_MP3, 2.33f, true);
}

void SlotView::effectBigWin() {
    // Passes 0 because the sequence below removes the overlay itself, after the caption has been
    // set. The growth runs beside that sequence and ends a second earlier.
    const auto overlay = celebrate(ANIMATION_SLOT_WIN_NEW_SKELETON_JSON, "bigwin", SOUNDS_CHIP_ONLINE_MP3, 0);
    addWinCounter(overlay, bigWinSteps);
    overlay->setScale(startScale);
    overlay->run(scaleTo(3.5f, bigScale));
    overlay->run(sequence(
        wait(4.5f), [this] { lbWinTitle->setText(CFS("txt_big_win")); }, removeSelf()));
}

void SlotView::effectMegaWin() {
    // Weak, because the overlay's own sequence holds this capture; a Ref there would let the
    // overlay keep itself alive. Until its removal celebrationLayer owns it.
    const Weak<Skeleton> overlay =
        celebrate(ANIMATION_SLOT_WIN_NEW_SKELETON_JSON, "bigwin", SOUNDS_CHIP_ONLINE_MP3, 7.5f);
    Label* const counter = addWinCounter(overlay, megaWinSteps);
    overlay->setScale(startScale);
    overlay->run(sequence(
        scaleTo(3, bigScale),
        [overlay] {
            overlay->play("megawin", false);
            SoundManager::playSFX(SOUNDS_SLOT_SND_MEGA_WIN_MP3);
        },
        scaleTo(3.5f, megaScale)));
    // The counter has shrunk away after 7.2 seconds, before the overlay goes at 7.5, and both fit
    // into the 8 seconds that finish() allows.
    counter->run(sequence(
        wait(7), [this] { lbWinTitle->setText(CFS("txt_mega_win")); }, backIn(scaleTo(0.2f, 0))));
}

void SlotView::updateMoney(Label* label, int64_t newAmount, int64_t oldAmount) {
    // The two amounts change places here: the handler takes the old one first.
    TextRunningHandler::create()->handleTextRunningSlot(label, oldAmount, std::max<int64_t>(newAmount, 0));
}
