// Plays both Shan tables: small bets, and a third card on few points.
#include "core/managers.h"
#include "games/shan/ShanPlusGameView.h"
#include "games/shan/ShanPlusGameView2.h"
#include "practice/games/shan/rules.h"
#include "tests/support/players/player.h"

namespace {

// False also while the cards aren't known: there must be exactly two, both face up. A caller then
// taps the button for no third card.
bool wantsThirdCard(const CardList& cards) {
    const bool isKnown = cards.size() == 2 && cards[0]->hasFace() && cards[1]->hasFace();
    return isKnown && practice::shan::shouldDraw({cards[0]->code, cards[1]->code});
}

// No hand means no part in this round. While the bet panel shows, its first button is tapped; the
// choice of a third card comes after that.
void playWithBanker(Bench& bench) {
    auto* const table = engine::as<ShanPlusGameView>(screens().gameView.get());
    if (!table || !table->myHand()) return;
    if (table->betPanel->isShown()) return bench.tap(table->betButtons.front().get());
    if (!table->drawButton->isShown()) return;
    bench.tap(wantsThirdCard(table->myHand()->cards) ? table->drawButton.get() : table->noDrawButton.get());
}

// He peeks first.
void useChooser(Bench& bench, const CardChooser& chooser) {
    // The card must be seen before the decision, so a pending peek comes before either button.
    // What is left in the chooser is done in later calls.
    if (chooser.peekPending) return bench.drag(chooser.peekCard.get(), {0, -220}, 2);
    if (chooser.finishButton->isShown()) return bench.tap(chooser.finishButton.get());
    bench.tap(wantsThirdCard(chooser.chooserCards) ? chooser.drawButton.get() : chooser.noDrawButton.get());
}

void playTimed(Bench& bench) {
    auto* const table = engine::as<ShanPlusGameView2>(screens().gameView.get());
    if (!table) return;
    // An open chooser comes before the bet panel, and is the only thing handled in that call.
    if (table->chooserNode) return useChooser(bench, *table->chooserNode);
    if (table->betPanel->isShown()) bench.tap(table->quickBetButtons.front().get());
}

}  // namespace

TapPlayer shanPlayer() {
    return {.gameId = 8802, .takeTurn = playWithBanker};
}

TapPlayer timedShanPlayer() {
    return {.gameId = 1004, .takeTurn = playTimed};
}
