// Bets the smallest chip at BlackJack, and plays as the bots do.
#include "core/managers.h"
#include "games/blackjack/BlackJackGameView.h"
#include "practice/games/blackjack/rules.h"
#include "table/Player.h"
#include "tests/support/players/player.h"

namespace {

bool canTap(const engine::Button* button) {
    return button->isShown() && button->isEnabled();
}

// A bet takes two calls: the first taps a chip, which makes pendingBet positive, and the next taps
// the deal button. Once the first box holds a bet there is nothing more to do.
engine::Button* blackJackBet(const BlackJackGameView& table) {
    if (table.me->handBoxes[0]->betAmount > 0) return nullptr;
    return table.pendingBet > 0 ? table.dealButton : table.chipButtons[0];
}

// Null while there is nothing to decide: fewer than two cards, no dealer's card yet, or a total
// that has reached `best`.
engine::Button* blackJackMove(const BlackJackGameView& table) {
    using namespace practice::blackjack;
    const auto& boxes = table.me->handBoxes;
    Cards hand;
    // After a split the second box may be the one in play, and then its cards count instead of the
    // first hand's.
    for (auto& card : boxes.size() > 1 && boxes[1]->isForward ? table.me->splitCards : table.me->cards) {
        hand.push_back(card->code);
    }
    if (hand.size() < 2 || table.dealerCards.empty() || totalOf(hand) >= best) return nullptr;
    // Doubling needs money for a second stake as large as that of the last box.
    const bool canDouble = canTap(table.doubleButton) && table.me->money >= boxes.back()->betAmount;
    const Move move = bestMove(hand, table.dealerCards[0]->code, canDouble, canTap(table.splitButton));
    // Indexed by the value of Move, so the order here must stay that of the enum.
    const std::array buttons = {table.hitButton, table.standButton, table.doubleButton, table.splitButton};
    return buttons[size_t(move)];
}

void takeBlackJackTurn(Bench& bench) {
    const auto* const table = engine::as<BlackJackGameView>(screens().gameView.get());
    if (!table || !table->me || table->me->handBoxes.empty()) return;
    engine::Button* const button =
        table->betControlsNode->isVisible() ? blackJackBet(*table) : blackJackMove(*table);
    if (button && canTap(button)) bench.tap(button);
}

}  // namespace

TapPlayer blackJackPlayer() {
    return {.gameId = 9501, .takeTurn = takeBlackJackTurn};
}
