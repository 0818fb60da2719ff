// Whose hand is played, and what he does with it.
#include "core/ConfigLoader.h"
#include "core/bounded.h"
#include "core/managers.h"
#include "games/blackjack/BlackJackGameView.h"
#include "games/blackjack/NodeToggle.h"
#include "games/blackjack/controls.h"
#include "network/SocketSend.h"
#include "network/roundClock.h"
#include "resources/ResourceCatalogue.h"
#include "table/Player.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

// Seconds after the move.
constexpr float markDelay = 1, bustAmountDelay = 1.8f, splitCardDelay = 0.7f, putBackDelay = 1.5f;
constexpr float cardSeconds = 0.65f;  // from the shoe until its score shows
constexpr float blackJackPaidDelay = 0.5f, blackJackTakenDelay = 1.5f;

float turnLeft(const json::Value& turn) {
    return roundClock::exactlyLeft(float(bounded::secondsFromMilliseconds(turn, "time")));
}

// Gives 0 unless there are exactly two codes.
int secondCardOf(const json::Value& hand) {
    const std::vector<int> codes = bounded::cards(hand, "cardsCode", 2);
    return codes.size() == 2 ? codes[1] : 0;
}

}  // namespace

// --- A turn begins

void BlackJackGameView::timeAction(const Document& turn) {
    const int64_t id = json::int64(turn, "pid");
    const int index = json::integer(turn, "hand") != 0;
    const float seconds = turnLeft(turn);
    // Kept in a field because showTurn reads it too, so it must be set before that call.
    turnHasBlackjack = json::boolean(turn, "blackjack");
    clearInsurance();
    // Ends the former turn first. If the player isn't found below, nobody is shown in turn.
    setTurn("", nullptr, 0);

    Player* const player = getPlayerByID(id);
    if (player && player->cards.size() < 2) timeline->finish();  // the deal is behind
    const bool hasDecided = actionPanel->updateStatusButton(player && player == me, stateGame == PLAYING);
    if (!player) return;

    // The split kept the second hand's new card back until now. Clearing the id first makes sure
    // that it is dealt once, even if this turn is announced again.
    if (index == 1 && id == splitPlayerId) {
        splitPlayerId = 0;
        ChiaCardPlayer2Hand(id, pendingSecondHandCard, pendingSecondHandScore);
        markIfTwentyOne(id, 1, pendingSecondHandScore);
    }
    // Timers keep the player's id and the hand's index and look the hand up when they fire, since
    // he may have left or the round may have ended by then.
    handEffects->at(seconds, [=, this] {
        if (const Hand hand = handOf(id, index)) hand.box->splitStr();
    });
    showTurn(player, index);
    // Comes after showTurn, which opens the decision again through awaitDecision.
    if (hasDecided) awaitAnswer();
    if (seconds == 0) decisionControlsNode->setVisible(false);
    setTurn(player->name, nullptr, seconds);
    // After a split a player has two boxes, and 21 isn't paid as a blackjack.
    if (turnHasBlackjack && player->handBoxes.size() == 1) {
        payBlackJack(player, bounded::balance(turn, "AG", player->money));
    }
}

// The light over the hand. My own comes forward, with the buttons, unless it is a blackjack.
void BlackJackGameView::showTurn(Player* player, int index) {
    const Hand hand = handOf(player, index);
    const bool isMine = hand && player == me && stateGame == PLAYING && !hand.cards->empty();
    for (auto& seated : listPlayer) {
        for (auto& box : seated->handBoxes) {
            box->turnLight->setVisible(box.get() == hand.box);
            // Other hands make room at once when mine comes forward, and otherwise go back after
            // 1.5 seconds.
            if (box.get() != hand.box) box->putBack(isMine ? 0 : putBackDelay);
        }
    }
    const bool mustDecide = isMine && !(turnHasBlackjack && player->handBoxes.size() == 1);
    // Must come before the next lines, because it compares with the old visibility and the old
    // hand: the buttons rest when they have just appeared or when they now serve my other hand.
    if (!decisionControlsNode->isVisible() || index != myHandInTurn) decisionControlsNode->rest(ui::glance);
    decisionControlsNode->setVisible(mustDecide);
    if (!mustDecide) return;
    myHandInTurn = index;
    hand.box->bringForward();
    awaitDecision();
    // Doubling is open only until the third card.
    blackjack::enable(doubleButton, hand.cards->size() <= 2);
    updateSplitButtons();
}

// The money is set on every call, but the marks and the chips' way run once: the animation on the
// box shows that the hand has been paid already.
void BlackJackGameView::payBlackJack(Player* player, int64_t newMoney) {
    player->endTurn();
    player->updateMoney(newMoney, true);
    const Hand hand = handOf(player, 0);
    if (hand.box->blackjackAnim) return;
    markBlackJack(hand);
    const int64_t id = player->userId;
    // The chips reach the box after 0.5 seconds and go on to the player after 1.5, so the order of
    // the two delays matters.
    handEffects->at(blackJackPaidDelay, [=, this] { traBoxWin(getPlayerByID(id), 0); });
    handEffects->at(blackJackTakenDelay, [=, this] { traPlayerWin(getPlayerByID(id), 0, newMoney); });
    if (player == me) showAnimBlackJack();
}

// --- My decisions

bool BlackJackGameView::decide(void (*send)()) {
    if (decision.isOpen()) return false;
    send();
    awaitAnswer();
    return true;
}

// Hit is grey until its card has come. It can be tapped all the same, in case that nothing comes.
void BlackJackGameView::awaitAnswer() {
    decision.sent();
    // A timer left by awaitCard would otherwise open the decision again before the answer is here.
    hitButton->stopActions();
    blackjack::enable(hitButton, false);
    // Undoes only the part of the greying that blocks taps; the look stays grey.
    hitButton->setEnabled(true);
}

// Opens the decision again when the card has had time to arrive. A newer call replaces the older
// timer.
void BlackJackGameView::awaitCard(float seconds) {
    hitButton->stopActions();
    hitButton->run(after(seconds, [this] { awaitDecision(); }));
}

// A refusal that comes when no request is open only ends the rebet; the buttons stay as they are.
void BlackJackGameView::takeRefusal() {
    endRebet();
    if (!decision.isOpen()) return;
    awaitDecision();
    decisionControlsNode->rest(ui::glance);
}

void BlackJackGameView::awaitDecision() {
    decision.answered();
    hitButton->stopActions();
    blackjack::enable(hitButton, true);
}

void BlackJackGameView::onClickDouble() {
    const Hand hand = handOf(me.get(), myHandInTurn);
    if (!hand) return;
    // Doubling costs the hand's bet once more: with a bet of 500 and 400 left, only the message
    // appears and nothing is sent.
    if (me->money < hand.box->betAmount) return screens().showToast(CFS("blackjack_not_enough_chips"));
    if (decide(SocketSend::sendDoubleBlackJack)) blackjack::enable(doubleButton, false);
}

// --- Moves. Cards that are still to be dealt come first.

void BlackJackGameView::handleHit(const Draw& draw) {
    const Hand hand = handOf(draw.playerId, draw.hand);
    if (!hand) return;
    // The old marks must go before showDraw, which may set a timer for new ones if the hand has 21
    // again.
    removeCardVang(*hand.cards);  // a soft 21 may be hit
    hand.box->setBadge(IMG_GAME_BLACKJACK_BOX_NORMAL_PNG);
    showDraw(draw);
    // The rest concerns my own buttons, which stay untouched when others draw.
    if (hand.player != me) return;
    awaitCard(cardSeconds);
    blackjack::enable(doubleButton, false);
    hand.box->playerHitHitHit();
    if (draw.isBusted) decisionControlsNode->setVisible(false);
}

// The added chips are laid before the card. A double ends the hand, so the buttons vanish and no
// timer opens them again.
void BlackJackGameView::handleDouble(const Draw& draw, int64_t bet) {
    const Hand hand = handOf(draw.playerId, draw.hand);
    if (!hand) return;
    cutChip(draw.playerId, bet, draw.hand);
    showDraw(draw);
    hand.box->splitStr();
    if (hand.player == me) decisionControlsNode->setVisible(false);
}

// Shared by hit and double. The card goes out at once, the bust mark follows after 1 second and
// the amount after 1.8, each only if the hand is still there.
void BlackJackGameView::showDraw(const Draw& draw) {
    timeline->finish();
    ChiaCardPlayer(draw.playerId, draw.card, draw.score, draw.hand);
    markIfTwentyOne(draw.playerId, draw.hand, draw.score);
    if (!draw.isBusted) return;
    handEffects->at(markDelay, [=, this] { markBust(handOf(draw.playerId, draw.hand)); });
    handEffects->at(bustAmountDelay, [=, this] {
        if (const Hand hand = handOf(draw.playerId, draw.hand))
            showEffectWhenFinish(hand.box->amountPlace(), draw.change);
    });
}

// The score is judged now, but the mark waits a second, which is longer than the 0.65 seconds that
// the card needs.
void BlackJackGameView::markIfTwentyOne(int64_t playerId, int hand, const std::string& score) {
    if (!blackjack::isTwentyOne(score)) return;
    handEffects->at(markDelay, [=, this] { markTwentyOne(handOf(playerId, hand)); });
}

void BlackJackGameView::handleStand(int64_t playerId, int index) {
    const Hand hand = handOf(playerId, index);
    if (!hand) return;
    hand.box->showAnimStand();
    hand.box->splitStr();
    hand.box->putBack();
    hand.player->endTurn();
    if (hand.player == me) decisionControlsNode->setVisible(false);
}

void BlackJackGameView::playerSlpitBlackJack(const Document& split) {
    // Must come before the checks: cards that are still being dealt could leave the hand with
    // fewer than two.
    timeline->finish();
    const int64_t id = json::int64(split, "pid");
    const Hand first = handOf(id, 0);
    // A split hand already has its second box, so a repeated message changes nothing.
    if (!first || first.cards->size() < 2 || handOf(id, 1)) return;
    Player* const player = first.player;
    // These three fields wait for timeAction, which deals the card when the second hand's turn
    // comes. The first hand gets its card below.
    splitPlayerId = id;
    pendingSecondHandCard = secondCardOf(json::member(split, "secondHand"));
    pendingSecondHandScore = readScore(json::member(split, "secondHand"));
    setTurn(player->name, nullptr, turnLeft(split));

    addSplitBox(player);
    // The card is copied to the second hand before it is erased from the first; the other way
    // round it would be lost.
    player->splitCards = {player->cards[1]};
    player->cards.erase(player->cards.begin() + 1);
    handOf(player, 1).box->layCards(player->splitCards);
    first.box->layCards(player->cards);
    first.box->clearScore();
    // The second hand carries the same bet as the first.
    cutChip(id, first.box->betAmount, 1);
    updateSplitButtons();
    // Hit opens again after 0.7 + 0.65 = 1.35 seconds, when the first hand's new card lies and
    // shows its score.
    if (player == me) awaitCard(splitCardDelay + cardSeconds);

    const int card = secondCardOf(json::member(split, "firstHand"));
    const std::string score = readScore(json::member(split, "firstHand"));
    timeline->at(splitCardDelay, [=, this] { ChiaCardPlayer(id, card, score, 0); });
    // The mark's delay of 1 second starts now, like the card's 0.7, so the mark comes 0.3 seconds
    // after the card sets out.
    markIfTwentyOne(id, 0, score);
}
