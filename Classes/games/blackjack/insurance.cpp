// The side bet that the dealer's hidden card makes a blackjack.
#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "core/bounded.h"
#include "core/managers.h"
#include "games/blackjack/BlackJackGameView.h"
#include "games/blackjack/layout.h"
#include "network/SocketSend.h"
#include "table/Player.h"
#include "table/PlayerView.h"
#include "table/view/parts.h"
#include "ui/DialogUtil.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

// Above my question, which reaches the others' seats on a narrow screen.
constexpr Point insuranceFromSeat{160, 42};
constexpr float insuranceTextWidth = 88;
// This seat's mark goes to its left; the others have theirs on the right.
constexpr int rightSeat = 2;
// Slightly longer than the peek itself, which takes 0.2 + 5 * 0.3 + 0.2 = 1.9 seconds, so the
// outcome never shows before he has looked.
constexpr float peekSeconds = 2;
constexpr int peekAction = 1;

constexpr Size questionSize{580, 220};
constexpr float questionY = 122, answersY = 54, answerWidth = 218, answerGap = 20;

// Below the hands: the answer depends on them.
void moveBelowCards(DialogUtil* question) {
    question->setBgContenSize(questionSize);
    question->bgDialog->setPlace({ui::at(0.5f, 0).x, questionY});
    // Half a button and half the gap to either side of the middle: 290 - 119 = 171 and 290 + 119 =
    // 409.
    const Point middle = {questionSize.width / 2, answersY}, aside = {(answerWidth + answerGap) / 2, 0};
    question->setButtonContentSize({answerWidth, 0}, 1)->setPlace(middle - aside);
    question->setButtonContentSize({answerWidth, 0}, 2)->setPlace(middle + aside);
}

// The dealer looks at it without showing it.
void peekAt(Card* card) {
    // resultsInsurance calls this for each insured player. Stopping the earlier peek keeps several
    // from pulling at the card together, and the number spares its other actions.
    card->stopActions(peekAction);
    card->run(sequence(scaleTo(0.2f, 0.8f), repeat(5, sequence(rotateTo(0.15f, 20), rotateTo(0.15f, -20))),
                       rotateTo(0, 0), scaleTo(0.2f, blackjack::restingScale)),
              peekAction);
}

}  // namespace

// No answer is a no.
void BlackJackGameView::timeInsurance(int seconds) {
    // There is no question without time to answer, outside a running game, without a bet of mine,
    // or once turnHasBlackjack is set.
    if (seconds == 0 || stateGame != PLAYING || myBet() == 0 || turnHasBlackjack) return;
    closeInsuranceQuestion();
    screens().showWarningDialogHaveDelayTime(CFS("blackjack_insurance_question"), CFS("blackjack_confirm"),
                                             SocketSend::sendInsuranceBlackJack, DIALOG_TYPE::TWO_BUTTONS,
                                             CFS("blackjack_close"), nullptr, "", nullptr, float(seconds));
    // The dialog isn't handed back, so it is picked up as the last in the list, which may be empty
    // if none was opened.
    if (screens().listDialog.empty()) return;
    insuranceQuestion = screens().listDialog.back();
    moveBelowCards(insuranceQuestion);
}

void BlackJackGameView::closeInsuranceQuestion() {
    // The pointer is cleared after closing, so repeated calls do nothing; endTurns, resetRound and
    // a new question all come through here.
    if (insuranceQuestion) insuranceQuestion->onClose();
    insuranceQuestion = nullptr;
}

void BlackJackGameView::clearInsurance() {
    closeInsuranceQuestion();
    insuranceNode->removeAll();
}

void BlackJackGameView::chipInsurance(int64_t playerId, int64_t amount) {
    const Hand hand = handOf(playerId, 0);
    // The mark, named after its player, is also the record that he has paid. A repeated message
    // finds it and takes no money a second time.
    if (!hand || insuranceNode->child(hand.player->name)) return;
    const auto mark = packSprite(IMG_GAME_BLACKJACK_BOX_INSURANCE_BET_PNG);
    mark->setName(hand.player->name);
    const float side = hand.box->seatIndex == rightSeat ? -1 : 1;
    insuranceNode->add(
        mark, getViewPos()[hand.box->seatIndex] + Point{side * insuranceFromSeat.x, insuranceFromSeat.y});

    const auto label = ui::label(std::to_string(amount), 30);
    ui::fit(label, insuranceTextWidth);
    mark->add(label, ui::at(mark, 0.63f, 0.5f));
    const auto chip = packSprite(IMG_GAME_BLACKJACK_CHIP_INSURANCE_PNG);
    // The same name as the mark's, one level down: resultsInsurance finds the mark by it, then the
    // chip inside.
    chip->setName(hand.player->name);
    mark->add(chip, {chip->width() / 2 + 3, mark->height() / 2});
    hand.player->updateMoney(hand.player->money - amount, true);
}

// A won insurance is paid with the end of the round, which follows.
void BlackJackGameView::resultsInsurance(const Document& results) {
    closeInsuranceQuestion();
    for (auto& result : bounded::list(results, blackjack::seatCount)) {
        const Player* const player = getPlayerByID(json::int64(result, "pid"));
        Node* const mark = player ? insuranceNode->child(player->name) : nullptr;
        // No mark means he took no insurance, so nothing is shown for him.
        if (!mark) continue;
        if (dealerCards.size() == 2) peekAt(dealerCards[1]);
        if (json::boolean(result, "blackjack")) {
            // The won mark stays where it is until clearInsurance removes it at the end of the
            // round.
            handEffects->at(peekSeconds, [this] { dealerHand().box->showAnimBlackJack(); });
            continue;
        }
        // The chip is a child of the mark, so the tray's place is converted to the mark's
        // coordinates.
        const auto toTray = elasticIn(moveTo(0.8f, mark->fromWorld(chipTableSprite->worldPlace())), 1);
        mark->child(player->name)
            ->run(sequence(wait(peekSeconds), together(toTray, rotateBy(0.5f, 360)), fadeOut(0.05f)));
        // The chip needs 2 + 0.8 + 0.05 = 2.85 seconds. Removing the mark any sooner would take
        // the chip away in mid-flight.
        mark->run(after(peekSeconds + 0.85f, removeSelf()));
    }
}
