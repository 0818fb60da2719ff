// Plays Tien Len as the bots do.
#include <algorithm>

#include "core/managers.h"
#include "games/tienlen/TienLenGameView.h"
#include "practice/games/tienlen/rules.h"
#include "table/Player.h"
#include "tests/support/players/player.h"

namespace {

namespace rules = practice::tienlen;

TienLenGameView* view() {
    return engine::as<TienLenGameView>(screens().gameView.get());
}

// While handBusy is set the hand isn't his to touch, even if the play button shows.
bool isMyTurn() {
    return view() && view()->me && view()->playButton->isShown() && !view()->handBusy;
}

// Leaves out codes outside 1 to 52. The sorting matters: takeTurn reads the front card as the
// lowest one.
rules::Cards codesOf(const CardList& cards) {
    rules::Cards codes;
    for (auto& card : cards) {
        if (card->code >= 1 && card->code <= 52) codes.push_back(card->code);
    }
    rules::sort(codes);
    return codes;
}

// Tries every card until those that he wants are raised, as the table raises some by itself.
void raiseCards(Bench& bench, const rules::Cards& wanted) {
    for (int tries = 0; tries < 3 && isMyTurn(); ++tries) {
        // Walks over a copy, because a tap may change the player's own list.
        for (auto& card : CardList(view()->me->cards)) {
            if (!isMyTurn()) return;
            // Already as wanted, raised or not. A tap would turn it the wrong way.
            if (card->isSelected == (std::ranges::count(wanted, card->code) > 0)) continue;
            bench.tap(card->toWorld({0.2f * card->width(), 0.4f * card->height()}));
        }
    }
}

void takeTurn(Bench& bench) {
    if (!isMyTurn()) return;
    const rules::Cards hand = codesOf(view()->me->cards);
    if (hand.empty()) return;
    // The opening play of a game has to contain the three of spades, if he holds it. In all other
    // cases 0 is passed, which demands no card.
    const bool isFirst = view()->playedCards.empty() && hand.front() == rules::threeOfSpades;
    const auto cards = rules::choose(hand, codesOf(view()->tableCards), false, isFirst ? hand.front() : 0);
    raiseCards(bench, cards);
    // No cards chosen means a pass. The turn is asked for again, as raising the cards took time.
    if (isMyTurn()) bench.tap(cards.empty() ? view()->passButton.get() : view()->playButton.get());
}

}  // namespace

TapPlayer tienLenPlayer() {
    return {.gameId = 9009, .takeTurn = takeTurn};
}
