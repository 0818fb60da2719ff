// The table as I find it when I come, or come back.
#include "core/ConfigLoader.h"
#include "core/bounded.h"
#include "engine/application.h"
#include "games/blackjack/BlackJackGameView.h"
#include "table/Player.h"
#include "table/view/WaitingLabel.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr float waitingY = 0.78f;  // of the screen: above the words on the felt
constexpr float waitingMargin = 80, besideLimits = 15;
constexpr size_t mostListed = 20;

}  // namespace

void BlackJackGameView::handleCTable(const Document& table) {
    setUpBetting(blackjack::Ladder::byLastDigit, json::text(table, "status"));
}

void BlackJackGameView::handleSTable(const Document& table) {
    setUpBetting(blackjack::Ladder::byFirstDigit, json::text(table, "status"));
}

// Both kinds of table and the view of a running round come through here. They differ in the chip
// ladder and in the status, and only "STOPPED" brings up the waiting label.
void BlackJackGameView::setUpBetting(blackjack::Ladder ladder, const std::string& status) {
    isWatching = stateGame == VIEWING;
    chipValues = blackjack::chipLadder(betMoney, ladder);
    updateMucCuoc();
    // A second snapshot would otherwise put a new label over the old one.
    if (waitingLabel) waitingLabel->remove();
    if (status != "STOPPED") return;
    const auto label = waitingDots(CFS("blackjack_waiting"), 40);
    add(label, ui::at(0.5f, waitingY));
    const Rect limits = lbTableInfo->box();
    // True when the box with the limits reaches down past the label's upper edge. The label is
    // centred, so it must then keep clear of that box by the same width on both sides: a right
    // edge at 200 takes 2 * 215 = 430 from the screen's width.
    const bool isBeside = limits.bottom() < label->box().top();
    ui::fit(label, screenSize().width - 2 * (isBeside ? limits.right() + besideLimits : waitingMargin));
    waitingLabel = label;
}

// A player's "AG" still holds the bets of his hands.
void BlackJackGameView::handleViewTable(int dealersOpenCard, const Document& players,
                                        const std::string& status) {
    // The empty status means that no waiting label is shown here. The real status is only compared
    // below.
    setUpBetting(blackjack::Ladder::byLastDigit, "");
    if (status != "BET_TIME") {
        // The snapshot names only the open card, so the second one gets code 0.
        dealerCards = {makeCard(dealersOpenCard), makeCard(0)};
        dealerHand().box->layCards(dealerCards);
        dimFeltRules(true);
    }
    for (auto& record : bounded::list(players, mostListed)) {
        Player* const player = getPlayerByID(json::int64(record, "id"));
        for (auto& hand : bounded::list(record, "playerHands", 2)) {
            if (handOf(player, 0) && hand.IsObject()) restoreHand(player, hand);
        }
    }
    updateSplitButtons();
}

void BlackJackGameView::restoreHand(Player* player, const Document& record) {
    // Anything but 0 counts as the second hand, so the index stays within 0 and 1.
    const int index = json::integer(record, "hand") != 0;
    // The second box must exist before handOf is asked for it again below.
    if (!handOf(player, index)) addSplitBox(player);
    const Hand hand = handOf(player, index);
    // A hand that already has cards is left as it is. A record that comes twice would otherwise
    // add its chips and cards once more.
    if (!hand.cards->empty()) return;
    cutChip(player->userId, bounded::balance(record, "chip"), index);
    for (const int code : bounded::cards(record, "cardsCode", blackjack::mostCards)) {
        hand.cards->push_back(makeCard(code));
    }
    hand.box->layCards(*hand.cards);
    // A single card gets neither a score nor a mark.
    if (hand.cards->size() < 2) return;
    const int total = json::integer(record, "score");
    hand.box->setScoreInGame(std::to_string(total));
    markTotal(hand, total);
}
