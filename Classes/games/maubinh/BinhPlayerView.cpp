/*
 * Shows a change of money as a heap of chips flying between a seat and the table's middle, and
 * passes the amount on to PlayerView along the way. updateMoney only starts the heap's actions;
 * effectLigtAvatar is one of them, and it makes the base class's update and lights the avatar. A
 * loss is shown as its flight starts, a gain when the chips have landed. The heaps carry a common
 * name, by which removeFlyingChips finds them.
 */
#include "games/maubinh/BinhPlayerView.h"

#include "core/SoundManager.h"
#include "core/managers.h"
#include "engine/random.h"
#include "table/Player.h"
#include "table/view/GameView.h"
#include "table/view/aboveTable.h"
#include "table/view/parts.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr int heapChips = 10, heapSpread = 30, heapTurn = 60;
constexpr float heapChipScale = 0.6f, heapStep = 0.5f, gainWaits = 1.6f;
constexpr float heapFromSeat = 115;  // towards the table's middle: it leaves the face free
constexpr float lightScale = 1.4f, lightTime = 2;
constexpr Point lightFromAvatar{-7, -210};
constexpr const char* heapName = "chips";

Ref<Node> chipHeap() {
    const auto heap = Node::create();
    const auto within = [](int most) { return float(engine::random(-most, most - 1)); };
    for (int i = 0; i < heapChips; ++i) {
        const auto chip = packSprite(IMG_GAME_MAUBINH_CHIP_PNG, heapChipScale);
        chip->setRotation(within(heapTurn));
        // The order falls from 10 to 1, so the chip made first lies on top.
        heap->add(chip, {within(heapSpread), within(heapSpread)}, heapChips - i);
    }
    // The heap draws nothing itself, so its opacity has to reach the chips for the fades to be
    // seen. It starts at 0 because the flight begins with fadeIn.
    heap->passOpacity();
    heap->setOpacity(0);
    heap->setName(heapName);
    return heap;
}

}  // namespace

// The losers' chips have reached the middle when the winners' set out from there.
void BinhPlayerView::updateMoney(int64_t newAmount, int64_t oldAmount, bool effect) {
    if (newAmount == oldAmount) return;
    const bool isLoss = newAmount < oldAmount;
    const Point middle = fromWorld(ui::at(0.5f, 0.5f));
    // In the seat's own coordinates the middle is also the direction to it, which is scaled to a
    // length of 115: a middle at (300, 400) is 500 away, the factor is 0.23, and the heap lies at
    // (69, 92).
    const Point beside = middle * (heapFromSeat / distance({}, middle));
    const auto heap = chipHeap();
    aboveTable(this)->add(heap, isLoss ? beside : middle);

    // The action runs later, when the seat may be gone, so it holds the seat weakly and then does
    // nothing.
    const auto light = [=, seat = Weak<BinhPlayerView>(this)] {
        if (seat) seat->effectLigtAvatar(newAmount, oldAmount, effect);
    };
    const auto clink = [] { SoundManager::playSFX(SOUNDS_BET_MP3); };
    const auto flight = sequence(fadeIn(heapStep), easeIn(moveTo(heapStep, isLoss ? middle : beside), 1.5f));
    if (isLoss) clink();
    // A lost heap takes 0.5 to appear and 0.5 to move, and has faded at 1.5; a won heap waits 1.6
    // and so sets out after that.
    heap->run(isLoss ? sequence(light, flight, fadeOut(heapStep), removeSelf())
                     : sequence(wait(gainWaits), clink, flight, light, fadeOut(heapStep), removeSelf()));
}

void BinhPlayerView::removeFlyingChips() {
    while (Node* const heap = aboveTable(this)->child(heapName)) heap->remove();
}

void BinhPlayerView::effectLigtAvatar(int64_t newAmount, int64_t oldAmount, bool effect) {
    // The base version is named outright, since a plain updateMoney would start another flight.
    PlayerView::updateMoney(newAmount, oldAmount, effect);
    if (const GameView* const table = screens().gameView) {
        for (auto& player : table->listPlayer) {  // his money may have changed again while the chips flew
            // If the amounts were 100 and 150 but the player holds 120 by now, the number rolls
            // from 100 to 120, not to the outdated 150.
            if (player->view.get() == this && player->money != newAmount) rollMoney(oldAmount, player->money);
        }
    }
    const auto light = GameView::animation(ANIMATION_MAUBINH_WIN_SKELETON_JSON);
    light->setScale(lightScale);
    light->play("animation", false);
    light->run(after(lightTime, removeSelf()));
    add(light, avatar->place() + lightFromAvatar, std::numeric_limits<int>::max());
}
