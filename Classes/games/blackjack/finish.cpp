// The end of a round: the dealer's cards, each player's settlement, and the clearing of the table. Later
// events wait until its last step.
#include "core/SoundManager.h"
#include "core/StringUtil.h"
#include "core/bounded.h"
#include "games/blackjack/BlackJackGameView.h"
#include "games/blackjack/NodeToggle.h"
#include "games/blackjack/layout.h"
#include "table/Player.h"
#include "table/PlayerView.h"
#include "table/view/parts.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

// Seconds.
constexpr float dealerStep = 1, settlementLead = 1, settlementGap = 2;
// Counted from the moment a hand is settled. settledDelay is winTakenDelay plus the 0.5 seconds
// that chipsToSeat takes, so the balance is settled just as the chips arrive; change them
// together.
constexpr float chipsMoveDelay = 0.5f, winTakenDelay = 1.7f, settledDelay = 2.2f;
constexpr float seatResultSeconds = 2.5f, gatherSeconds = 1.5f;

constexpr float loseMarkScale = 0.8f;
constexpr Point loseMarkPlace{0, -18};  // on the seat, below the eyes

}  // namespace

// What was still to be dealt comes at once.
void BlackJackGameView::endTurns() {
    // First of all, because the rest relies on the full hands: showDealersCards asks how many
    // cards the dealer has.
    timeline->finish();
    if (countdown->isCounting()) stopCountDownStart();
    // Card animations outlive the timeline's steps, and those that end after this write the final
    // total.
    roundFinished = true;
    actionPanel->onFinish();
    decisionControlsNode->setVisible(false);
    clearInsurance();
    for (auto& player : listPlayer) {
        player->endTurn();
        for (auto& box : player->handBoxes) {
            box->turnLight->setVisible(false);
            box->splitStr();
            box->putBack(dealerStep);
        }
    }
}

// The whole end is laid out on the timeline in advance: the dealer's cards, then two seconds for
// each packet, then the closing. With three dealer cards, the second already on the table, two
// packets and cards in my hand, the dealer is done at 4.5, the hands are settled at 5.5 and 7.5,
// and the round closes at 10.5.
void BlackJackGameView::onFinish(const std::vector<int>& cards, const std::vector<int>& scores,
                                 const Document& packets) {
    endTurns();
    const bool haveIPlayed = stateGame == PLAYING && me && !me->cards.empty();
    float time = showDealersCards(haveIPlayed ? 1.5f : 1, cards, scores);

    for (auto& packet : bounded::list(packets, blackjack::seatCount)) {
        if (const Player* const player = getPlayerByID(json::int64(packet, "pid"))) {
            const int64_t id = player->userId, money = bounded::balance(packet, "AG", player->money);
            for (const int hand : {0, 1}) {
                const char* const key = hand == 0 ? "hand0" : "hand1";
                // Only a missing hand is skipped. A change of 0 is a push and is settled like the
                // others.
                if (json::member(packet, key).IsNull()) continue;
                const int64_t change =
                    bounded::amount(StringUtil::stringToLongLong(json::textOrNumber(packet, key)));
                timeline->at(time + settlementLead, [=, this] { settleHand(id, hand, change, money); });
            }
            // Once for each player, not for each hand: the balance already includes both.
            settleMoney(time + settlementLead + settledDelay, id, money);
        }
        // Also for a packet whose player isn't here, so the later ones keep their times.
        time += settlementGap;
    }
    closeRound(time + settlementGap, true);
}

// The end when the dealer has a blackjack. There is nothing to draw, so his second card is shown
// without a turn and the settlements start straight away, for the first hand alone.
void BlackJackGameView::onIrFinish(int holeCard, const Document& results) {
    endTurns();
    if (dealerCards.size() >= 2) dealerCards[1]->setTextureWithCode(holeCard);
    dealerHand().box->setScoreInGame(std::to_string(blackjack::bestTotal));
    markBlackJack(dealerHand());

    float time = 0;
    for (auto& result : bounded::list(results, blackjack::seatCount)) {
        if (const Player* const player = getPlayerByID(json::int64(result, "pid"))) {
            const int64_t id = player->userId, money = bounded::balance(result, "AG", player->money);
            const int64_t change = bounded::amount(result, "agAdd");
            timeline->at(time + settlementLead, [=, this] { settleHand(id, 0, change, money); });
            settleMoney(time + settlementLead + settledDelay, id, money);
        }
        time += settlementGap;
    }
    closeRound(time + settlementGap, false);
    // Must follow closeRound, because secondsLeft counts the steps already laid out. The extra
    // second keeps the hold from running out before the last step.
    holdEvents(timeline->secondsLeft() + 1);  // the last step lets them go on
}

// --- The dealer

// Gives back the second at which he has them all.
float BlackJackGameView::showDealersCards(float time, const std::vector<int>& cards,
                                          const std::vector<int>& scores) {
    // Starts at 1 because the dealer's first card has been open since the deal. For three cards
    // and a start of 1.5, the hole card comes forward at 1.5 and turns at 2.5, the third is dealt
    // at 3.5, and 4.5 is given back.
    for (size_t i = 1; i < cards.size(); ++i) {
        // If there are fewer scores than cards, the total is 0.
        const int code = cards[i], total = i < scores.size() ? scores[i] : 0;
        // If the hole card was never dealt, there is nothing to turn and the card is dealt openly
        // like the later ones.
        if (i == 1 && dealerCards.size() == 2) {
            timeline->at(time, [this] { dealerHand().box->bringForward(); });
            time += dealerStep;
            timeline->at(time, [=, this] { turnHoleCard(code, total); });
        } else {
            timeline->at(time, [=, this] { ChiaCardDealer(code, std::to_string(total)); });
        }
        time += dealerStep;
    }
    timeline->at(time, [this] { dealerHand().box->putBack(); });
    return time;
}

void BlackJackGameView::turnHoleCard(int code, int total) {
    // Checked again because the step runs later and the cards may have been cleared meanwhile.
    if (dealerCards.size() < 2) return;
    Card* const card = dealerCards[1];
    // The card was dealt with code 0, and turnOver shows whatever code it has, so the real one
    // must be set first.
    card->decodeCard(code);
    card->run(sequence(scaleTo(0.05f, blackjack::turningScale), turnOver(card, 0.085f, [this, total] {
                           dealerHand().box->setScoreInGame(std::to_string(total));
                           if (total == blackjack::bestTotal) markBlackJack(dealerHand());
                       })));
}

// --- The players

void BlackJackGameView::settleHand(int64_t playerId, int index, int64_t change, int64_t newMoney) {
    using Result = BoxCardBlackJack::Result;
    const Hand hand = handOf(playerId, index);
    if (!hand) return;
    // The place and the amount are fixed now, while the box and its bet are at hand; the step
    // itself needs neither later on.
    const auto showAmount = [=, this, place = hand.box->amountPlace(),
                             amount = blackjack::shownResult(hand.box->betAmount, change)] {
        showEffectWhenFinish(place, amount);
        if (getPlayerByID(playerId) == me) myResultShown();
    };
    const auto takeChips = [=, this] { traPlayerWin(getPlayerByID(playerId), index, newMoney); };

    hand.box->showAnimFinish(change > 0 ? Result::win : change < 0 ? Result::lose : Result::push);
    // The delays count from this step. On a win the dealer pays at 0.5, and at 1.7 stake and
    // winnings go to the player as the amount appears. On a loss the stake goes to the tray at
    // 0.5. On a push it goes back to the player and no amount is shown.
    if (change > 0) {
        timeline->at(chipsMoveDelay, [=, this] { traBoxWin(getPlayerByID(playerId), index); });
        timeline->at(winTakenDelay, takeChips);
        timeline->at(winTakenDelay, showAmount);
    } else if (change < 0) {
        timeline->at(chipsMoveDelay, [=, this] { thuChip(getPlayerByID(playerId), index); });
        timeline->at(chipsMoveDelay, showAmount);
    } else {
        timeline->at(chipsMoveDelay, takeChips);
    }
}

// His balance after the round, as a step of its show: one that is cut short still changes it.
void BlackJackGameView::settleMoney(float time, int64_t playerId, int64_t money) {
    const Hand hand = handOf(playerId, 0);
    // Set at once, not at `time`: with 1000 at the start and 1250 now, my result is 250.
    if (hand && getPlayerByID(playerId) == me) setMyResult(money - seatMoneyAtStart[hand.box->seatIndex]);
    // traPlayerWin sets the same balance on handEffects. Both write the final sum, not an
    // addition, so the second changes nothing.
    setMoneyLater(timeline, time, playerId, money);
}

void BlackJackGameView::closeRound(float time, bool withSounds) {
    timeline->at(time, [=, this] {
        for (auto& player : listPlayer) showSeatResult(player, withSounds && player == me);
    });
    timeline->at(time + seatResultSeconds, [this] { resetGameView(); });
    timeline->at(time + seatResultSeconds + gatherSeconds, [this] {
        clearAllCard();
        handleFinishGame(0);
    });
}

// Of the whole round, insurance and both hands together.
void BlackJackGameView::showSeatResult(Player* player, bool withSound) {
    const Hand hand = handOf(player, 0);
    // A bet of 0 means he sat this round out.
    if (!hand || hand.box->betAmount == 0) return;
    const int seat = hand.box->seatIndex;
    const int64_t change = player->money - seatMoneyAtStart[seat];
    showWinLose(seat, change, true);
    if (withSound && change != 0) {
        SoundManager::playSFX(change > 0 ? SOUNDS_COMPARE_WIN_MP3 : SOUNDS_BAUCUA_LOSE_BAUCUA_MP3);
    }
    if (change >= 0) return;
    const auto mark = packSprite(IMG_GAME_BLACKJACK_TEXT_LOSE_PNG, loseMarkScale);
    mark->setOpacity(0);
    mark->run(fadeIn(0.3f));
    player->view->add(mark, loseMarkPlace, 100);
    // Kept so that resetGameView can take it off the seat again.
    loseMarks.push_back(mark);
}

// --- Clearing the table

// The players' cards fly to the discard tray; all else goes at once.
void BlackJackGameView::resetGameView() {
    // Comes first, so that no delayed effect or balance step touches the table once it is cleared.
    handEffects->cancel();
    roundFinished = turnHasBlackjack = false;
    splitPlayerId = 0;
    for (auto* nodes : {&cardEffects, &loseMarks}) {
        for (auto& node : std::exchange(*nodes, {})) {
            // An entry may be empty by now.
            if (node) node->remove();
        }
    }
    hideWinLose();
    for (auto& card : std::exchange(dealerCards, {})) card->remove();
    for (auto& player : listPlayer) {
        // Must come before emptyBoxes, while the hands still list their cards. Both indexes are
        // tried; gatherCards ignores a hand that doesn't exist.
        for (const int hand : {0, 1}) gatherCards(handOf(player.get(), hand));
        emptyBoxes(player);
    }
    dealerHand().box->onFinishBox();
    dimFeltRules(false);
    setPendingBet(0);
}

void BlackJackGameView::gatherCards(const Hand& hand) {
    if (!hand) return;
    float delay = 0;
    for (const Ref<Card>& card : *hand.cards) {
        // Read before the card changes its parent, then set again, so that it doesn't jump. The
        // box's rotation is carried over for the same reason.
        const Point place = fromWorld(card->worldPlace());
        card->stopActions();
        // As a child of the view the card outlasts the emptying of its box, and it removes itself
        // at the end of its flight.
        card->changeParent(this, blackjack::flyingCardZ);
        card->setPlace(place);
        card->setRotation(hand.box->rotation());
        card->setDark(false);
        const auto turnDown = [card = card.get()] {
            card->setToDefault();
            SoundManager::playSFX(SOUNDS_DEAL_ONECARD_MP3);
        };
        const auto flight = together(moveTo(0.5f, leftDeckSprite->place()), rotateTo(0.5f, 270));
        card->run(sequence(wait(delay), turnDown, easeIn(flight, 0.5f), fadeOut(0.2f), removeSelf()));
        // The fifth card starts at 0.4 and is gone at 0.4 + 0.5 + 0.2 = 1.1, within the 1.5
        // seconds that closeRound allows.
        delay += 0.1f;
    }
}

// Can come at any stage, so it also stops what a finished round has already put away: the
// countdown, both groups of buttons and the insurance.
void BlackJackGameView::resetRound() {
    GameView::resetRound();
    resetGameView();
    countdown->stop();
    countdownBox->setVisible(false);
    showBetControls(false);
    decisionControlsNode->setVisible(false);
    actionPanel->onFinish();
    clearInsurance();
}
