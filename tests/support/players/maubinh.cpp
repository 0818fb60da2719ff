// Plays Mau Binh with the button that arranges, and now and then drags a card or takes his hand back.
#include "core/managers.h"
#include "engine/random.h"
#include "games/maubinh/BinhGameView.h"
#include "tests/support/players/player.h"

namespace {

BinhGameView* binhView() {
    return engine::as<BinhGameView>(screens().gameView.get());
}

// One step of the hand for each call. The view is looked up again after taps, because the table
// goes on during them and may close.
void arrangeAndSubmit(Bench& bench) {
    const auto isOpen = [] { return binhView() && binhView()->sortEnabled; };
    if (!isOpen()) {
        // The hand is locked but can still be taken back; one call in sixty does so.
        const bool canTakeBack = binhView() && binhView()->rearrangeButton->isShown();
        if (canTakeBack && engine::random(1, 60) == 1) bench.tap(binhView()->rearrangeButton.get());
        return;
    }
    if (binhView()->declareButton->isShown()) return bench.tap(binhView()->declareButton.get());
    if (engine::random(1, 3) == 1) {
        // Any of the 13 slots, 0 to 12. Both draws may give the same one, and then the card goes
        // nowhere.
        const auto anySlot = [] { return binhView()->geometry.getPositionSortCard(engine::random(0, 12)); };
        const engine::Point from = anySlot(), to = anySlot();
        bench.press(from);
        bench.move(to);
        return bench.lift();
    }
    bench.tap(binhView()->arrangeButton.get());
    // Time may have run out during the tap before.
    if (isOpen()) bench.tap(binhView()->submitButton.get());
}

}  // namespace

TapPlayer mauBinhPlayer() {
    return {.gameId = 8044, .takeTurn = arrangeAndSubmit};
}
