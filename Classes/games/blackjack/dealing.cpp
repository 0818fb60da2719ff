// Cards on their way from the shoe into the hands. A card counts from the moment it leaves.
#include "core/SoundManager.h"
#include "core/StringUtil.h"
#include "core/bounded.h"
#include "games/blackjack/BlackJackGameView.h"
#include "games/blackjack/NodeToggle.h"
#include "games/blackjack/controls.h"
#include "games/blackjack/layout.h"
#include "resources/ResourceCatalogue.h"
#include "table/Player.h"

using namespace engine;

namespace {

constexpr float dealGap = 0.5f, dealFlight = 0.3f, secondHandSpin = 0.4f;  // seconds
constexpr size_t longestScore = 5;

}  // namespace

// A score of more than five characters counts as none: the empty string is shown in its place, so
// a malformed message can't overflow the score's label.
std::string BlackJackGameView::readScore(const Document& hand) {
    const std::string score = json::textOrNumber(hand, "score");
    return score.size() <= longestScore ? score : "";
}

// The code is decoded here, but the matching picture is set only in turnOver, so the card travels
// without showing its face.
Ref<Card> BlackJackGameView::makeCard(int code) {
    const auto card = Card::create(blackjack::cardBaseScale);
    card->decodeCard(code);
    card->setScale(blackjack::dealtScale);
    return card;
}

// Shows the face of the card's code after `half` seconds, and lies flat again a little after twice as long.
Ref<engine::Action> BlackJackGameView::turnOver(Card* card, float half, Action turned) {
    // The card narrows to nothing, changes its picture while it can't be seen, and widens again;
    // `turned` runs at that same moment. With a half of 0.1 the whole turn takes 0.1 + 0.1 + 0.05
    // = 0.25 seconds.
    return sequence(
        together(skewBy(half, {0, 15}), scaleTo(half, 0, blackjack::turningScale)),
        [card, turned = std::move(turned)] {
            card->setTextureWithCode(card->code);
            turned();
        },
        together(skewTo(half, {}), scaleTo(half, blackjack::turningScale)),
        scaleTo(0.05f, blackjack::restingScale));
}

void BlackJackGameView::clearCards() {
    clearAllCard();
    for (auto& card : std::exchange(dealerCards, {})) card->remove();
}

// Twice round the table; the dealer's second card lies face down.
void BlackJackGameView::chiaBai(int dealerOpenCard, const Document& playerCards) {
    stopCountDownStart();
    if (waitingLabel) waitingLabel->remove();
    // Steps left over from the last round are dropped, not run, since the cards they refer to are
    // removed next.
    timeline->cancel();
    clearCards();
    dimFeltRules(true);
    float time = 0;
    // With two players the cards leave at 0 and 0.5, the dealer's at 1, then the second round at
    // 1.5, 2 and 2.5.
    for (const size_t round : {0, 1}) {
        for (auto& hand : bounded::list(playerCards, blackjack::seatCount)) {
            const int64_t id = json::int64(hand, "pid");
            const std::string score = readScore(hand);
            std::vector<int> codes = bounded::cards(hand, "cardsCode", 2);
            // A short list is filled up with 0, so codes[round] exists in both rounds.
            codes.resize(2);
            // Twenty-one on my first two cards leaves me nothing to decide, so the panel is closed
            // for this round before the cards have even landed.
            if (me && me->userId == id && blackjack::isTwentyOne(score)) actionPanel->closedThisRound = true;
            timeline->at(time, [=, this] { ChiaCardPlayer(id, codes[round], score, 0); });
            time += dealGap;
        }
        // Code 0 tells ChiaCardDealer to leave the card unturned; turnHoleCard gives it its real
        // code at the end.
        timeline->at(time, [=, this] { ChiaCardDealer(round == 0 ? dealerOpenCard : 0, ""); });
        time += dealGap;
    }
}

void BlackJackGameView::ChiaCardPlayer(int64_t playerId, int code, const std::string& score, int index) {
    const Hand hand = handOf(playerId, index);
    // The hand may have gone between the scheduling of this step and now. The limit also keeps a
    // flood of messages from piling up cards.
    if (!hand || hand.cards->size() >= blackjack::mostCards) return;
    const int place = int(hand.cards->size());
    const Ref<Card> card = makeCard(code);
    // Listed before it flies, because the next card takes its place from the size of this list,
    // even while this one is in the air.
    hand.cards->push_back(card);
    add(card, rightDeckSprite->place(), blackjack::flyingCardZ + place);

    // Held weakly, as the box can be removed while the card is flying; the steps that use it check
    // it first.
    const Weak<BoxCardBlackJack> box = hand.box;
    const Point target = blackjack::cardPlace(place, place + 1);
    // The two run side by side and the longer decides: a first hand's card arrives after 0.3
    // seconds, a second hand's after 0.4 because of its slower spin.
    const auto flight = together(moveTo(dealFlight, fromWorld(box->cardLayer->toWorld(target))),
                                 rotateTo(index == 0 ? dealFlight : secondHandSpin, 720));
    // The card flies as a child of the whole view and joins the box only here. Its place must then
    // be set again, in the card layer's coordinates, and its two full turns reset to 0. The raw
    // pointer avoids a card that holds itself through its own action.
    const auto arrive = [=, card = card.get()] {
        if (!box) return;
        SoundManager::playSFX(SOUNDS_DEAL_CARD_MP3);
        box->makeRoomFor(place);
        box->addCard(card, place);
        card->setPlace(target);
        card->setRotation(0);
    };
    const auto showScore = [=, this] {
        // One card alone shows no score. Once the round is over, the flag is read at this late
        // moment so that a card still landing shows the final total.
        if (!box || place == 0) return;
        box->setScoreInGame(roundFinished ? blackjack::highTotal(score) : score);
    };
    card->run(sequence(easeIn(flight, 0.3f), arrive, wait(0.1), scaleTo(0.05f, blackjack::turningScale),
                       turnOver(card, 0.075f, [this] { updateSplitButtons(); }), showScore));
}

void BlackJackGameView::ChiaCardPlayer2Hand(int64_t playerId, int code, const std::string& score) {
    ChiaCardPlayer(playerId, code, score, 1);
}

// His score shows from the third card on.
void BlackJackGameView::ChiaCardDealer(int code, const std::string& score) {
    if (dealerCards.size() >= blackjack::mostCards) return;
    BoxCardBlackJack* const box = dealerHand().box;
    const int place = int(dealerCards.size());
    const Ref<Card> card = makeCard(code);
    dealerCards.push_back(card);
    box->addCard(card, place);
    card->setPlace(box->cardLayer->fromWorld(rightDeckSprite->worldPlace()));
    SoundManager::playSFX(SOUNDS_DEAL_ONECARD_MP3);
    card->run(moveTo(dealFlight, blackjack::cardPlace(place, place + 1)));
    // A face-down card has no turn and no score to wait for, so only its flight runs and room is
    // made at once.
    if (code == 0) return box->makeRoomFor(place);

    const auto showScore = [=, this] {
        // Places 0 and 1 are skipped: the total of the first two cards is shown by turnHoleCard.
        if (place < 2) return;
        box->setScoreInGame(score);
        markTotal(dealerHand(), StringUtil::stringToInt(score));
    };
    // Runs beside the flight above, so the turn starts at 0.2, before the card lands at 0.3. The
    // score follows after 0.2 + 0.25 + 0.1 = 0.55 seconds.
    card->run(
        sequence(wait(0.2), turnOver(card, 0.1f, [=] { box->makeRoomFor(place); }), wait(0.1), showScore));
}

void BlackJackGameView::updateSplitButtons() {
    // A hand that is already split can't be split again, and the second hand needs a stake as
    // large as the first: with a bet of 100, at least 100 must be left.
    const bool canSplit = me && me->cards.size() == 2 && me->handBoxes.size() == 1 && me->money >= myBet() &&
                          blackjack::isPair(me->cards[0]->number, me->cards[1]->number);
    blackjack::enable(splitButton, canSplit);
    actionPanel->allowSplit(canSplit);
}
