// My hand and my turn: picking cards, moving them, playing them.
#include <algorithm>
#include <limits>

#include "core/ConfigLoader.h"
#include "core/SoundManager.h"
#include "engine/touch.h"
#include "games/tienlen/TienLenGameView.h"
#include "games/tienlen/rules.h"
#include "network/SocketSend.h"
#include "table/Player.h"
#include "table/view/parts.h"
#include "ui/widgets.h"

using namespace engine;
using namespace tienlen;

namespace {

constexpr float raised = 30;       // what a chosen card stands out
constexpr float tapShare = 0.25f;  // of a card's width: a finger that goes farther drags
constexpr float gatherTime = 0.1f, restTime = 0.2f, spreadTime = 0.2f;
constexpr int handZ = 70, fanZ = 85, draggedZ = 550;
constexpr int movingHand = 2;  // the tag of its timeline

// A move still running is stopped first; otherwise two moves would pull the card to different
// places.
void glide(Card* card, Point place) {
    card->stopActions();
    card->run(easeOut(moveTo(0.1f, place), 2));
}

}  // namespace

// --- The three buttons

void TienLenGameView::onClickDanhBai() {
    // Only sends the choice. The cards stay in the hand here, and handleDanhBai acts on the
    // server's answer.
    CardList cards = selectedCards();
    if (cards.empty()) return;
    // The codes go out in order 0, whatever order the player has chosen for his hand. This sorts a
    // copy, so the hand itself doesn't move.
    sortVector(cards, 0);
    std::vector<int> codes;
    for (auto& card : cards) codes.push_back(card->code);
    SocketSend::sendDanhBai_TIENLEN(codes, roundCount);
    showSignOfLife();
}

void TienLenGameView::onClickBoLuot() {
    SocketSend::sendBoLuot_TIENLEN(roundCount);
    showSignOfLife();
}

void TienLenGameView::onClickSortCard() {
    if (!me || handBusy) return;
    // Steps through the orders 0, 1, 2 and back to 0. The tag is kept on the button, so the next
    // press goes on from there.
    sortButton->setTag((sortButton->tag() + 1) % 3);
    sortVector(me->cards, sortButton->tag());
    SoundManager::playSFX(SOUNDS_DEAL_CARD_MP3);
    moveMyHand();
    showSignOfLife();
}

void TienLenGameView::setVisibleButton() {
    playButton->setVisible(false);
    passButton->setVisible(false);
}

void TienLenGameView::enablePlay() {
    ui::enable(playButton, !selectedCards().empty());
}

// --- Where the cards go

void TienLenGameView::sortCardViewOnHand(Player* player, bool isAnimated, bool isFanned, Action done) {
    // Lays out a whole hand by the order of its list. An empty hand returns at once, without
    // calling done. Every card is also turned upright, made opaque and unselected, so a choice
    // doesn't survive a new layout.
    const int seat = seatOf(player), count = int(player->cards.size());
    const bool isMine = player == me;
    if (count == 0) return;
    for (int i = 0; i < count; ++i) {
        const Ref<Card> card = player->cards[size_t(i)];
        const Point place = inHand(sizes, seat, i, count, isFanned);
        // In a fan the direction decides which end lies on top: the card at index 3 gets 88 with
        // direction 1 and 82 with -1. A plain hand always rises with the index, and touchBegan
        // relies on that.
        const int z = isFanned ? fanZ + i * fanDirection(seat) : handZ + i;
        card->stopActions();
        card->setRotation(0);
        card->setOpacity(255);
        card->isSelected = false;
        if (!isAnimated) {
            card->setZ(z);
            isMine ? glide(card, place) : card->setPlace(place);
            continue;
        }
        // The new depth is set only when the card has arrived, so the overlap doesn't jump at the
        // start of the move.
        const auto spread =
            sequence(easeIn(moveTo(spreadTime, place), 0.6f), [card = card.get(), z] { card->setZ(z); });
        // My cards first gather in one place, rest and then spread, 0.5 seconds in all. The
        // others' cards spread at once, in 0.2.
        card->run(isMine ? sequence(moveTo(gatherTime, handPlace(sizes, 0)), wait(restTime), spread)
                         : spread);
    }
    // The choice has just been cleared, so the play button must be brought into line.
    if (isMine) enablePlay();
    if (!done) return;
    if (!isAnimated) return done();
    // The wait runs on the layer rather than on a card, so stopping one card's actions can't lose
    // the call.
    cardLayer->run(after(isMine ? gatherTime + restTime + spreadTime : spreadTime, done));
}

// Gathers my cards and spreads them again. Touches wait as long, whatever happens to the cards.
void TienLenGameView::moveMyHand() {
    sortCardViewOnHand(me, true);
    handBusy = true;
    // A second call stops the first wait. Without this the older one would end early and let
    // touches in while the cards still move.
    stopActions(movingHand);
    run(after(gatherTime + restTime + spreadTime, [this] { handBusy = false; }), movingHand);
}

// --- Choosing

CardList TienLenGameView::selectedCards() const {
    CardList chosen;
    if (!me) return chosen;
    std::copy_if(me->cards.begin(), me->cards.end(), std::back_inserter(chosen),
                 [](auto& card) { return card->isSelected; });
    return chosen;
}

void TienLenGameView::select(Card* card, bool isSelected) {
    // The place is worked out from the card's index, not from where it is now, so a card caught in
    // mid-glide still ends up in its slot.
    const int index = Player::getIndexCardByCode(me->cards, card->code);
    const Point place = inHand(sizes, 0, index, int(me->cards.size()));
    card->isSelected = isSelected;
    glide(card, place + Point{0, isSelected ? raised : 0});
}

// With cards on the table the first tap proposes what beats them.
void TienLenGameView::tapCard(Card* card) {
    if (card->isSelected) {
        select(card, false);
    } else if (tableCards.empty() || !selectedCards().empty()) {
        select(card, true);
    } else {
        // The proposal may include more cards than the tapped one. If it is empty, nothing is
        // chosen and the play button stays disabled.
        for (auto& proposed : onTurnRecommend(*card, valuesOf(me->cards), valuesOf(tableCards))) {
            select(Player::getCardByCode(me->cards, proposed.code), true);
        }
    }
    enablePlay();
}

bool TienLenGameView::touchBegan(const Touch& touch) {
    touchedCard = nullptr;
    isDragging = false;
    if (!me || handBusy || stateGame != PLAYING) return false;
    const Point finger = cardLayer->fromWorld(touch.place);
    const auto isUnder = [&](auto& card) {
        Rect area = card->box();
        // A raised card is stretched down by 30: one whose box runs from 30 to 150 answers from 0
        // to 150.
        const float below = card->isSelected ? raised : 0;  // its foot still belongs to it
        area.origin.y -= below;
        area.size.height += below;
        return card->isUp && area.contains(finger);
    };
    // Searched from the back, because later cards lie on top. Where two overlap, the one the
    // player sees is found first.
    const auto card = std::find_if(me->cards.rbegin(), me->cards.rend(), isUnder);
    if (card == me->cards.rend()) return false;
    touchedCard = *card;
    touchedCardX = touchedCard->place().x;
    return true;
}

void TienLenGameView::touchMoved(const Touch& touch) {
    // The card may have left the hand while the finger was down, so it is checked on every move.
    const bool isInHand = touchedCard && me && Player::getCardByCode(me->cards, touchedCard->code);
    if (!isInHand || handBusy) return;
    // With cards 100 wide the finger must go more than 25 before a drag begins. From then on
    // isDragging stays set, so coming back near the start doesn't turn it into a tap.
    if (!isDragging && distance(touch.place, touch.start) <= tapShare * sizes.card.width) return;
    isDragging = true;
    dragCard(touchedCardX + touch.place.x - touch.start.x);
}

// The others make room.
void TienLenGameView::dragCard(float x) {
    CardList& hand = me->cards;
    const int count = int(hand.size());
    const auto slot = [&](int index) { return inHand(sizes, 0, index, count); };
    // The card can go one slot beyond either end, and no farther.
    x = std::clamp(x, slot(-1).x, slot(count).x);
    touchedCard->stopActions();
    touchedCard->setPlace({x, slot(0).y});
    touchedCard->setZ(draggedZ);
    touchedCard->setOpacity(200);

    // The card trades places with one neighbour at a time until its slot fits x. Dragged from
    // index 2 past slot 4, it swaps with 3 and then with 4. The list changes along with the
    // picture, so the new order holds when the finger lifts.
    int index = Player::getIndexCardByCode(hand, touchedCard->code);
    const auto swapWith = [&](int other) {
        Card* const neighbour = hand[size_t(other)];
        // The neighbour moves to the slot the dragged card leaves, so this must come before index
        // changes. If chosen, it stays raised.
        glide(neighbour, slot(index) + Point{0, neighbour->isSelected ? raised : 0});
        std::swap(hand[size_t(index)], hand[size_t(other)]);
        index = other;
    };
    while (index + 1 < count && x > slot(index + 1).x) swapWith(index + 1);
    while (index > 0 && x < slot(index - 1).x) swapWith(index - 1);
}

void TienLenGameView::touchEnded(const Touch&) {
    const Ref<Card> card = std::exchange(touchedCard, nullptr);
    // Comparing the cards themselves, and not just their codes, rules out a new card with the same
    // code that has replaced the touched one.
    const bool isInHand = card && me && Player::getCardByCode(me->cards, card->code) == card;
    if (!isInHand || handBusy) return;
    // After a drag the whole hand is laid out again, which restores the dragged card's depth and
    // opacity and clears the choice.
    isDragging ? sortCardViewOnHand(me, false) : tapCard(card);
}

// --- Is he still there?

void TienLenGameView::showSignOfLife() {
    idleTurnCount = 0;
    warningAutoQuit(false);
}

// Who only watches isn't asked. If the question is still open then, it goes.
void TienLenGameView::warningAutoQuit(bool show) {
    autoQuitArmed = show && stateGame != VIEWING;
    // The panel is built when the question is first asked; hiding one that was never built needs
    // no work.
    if (!autoQuitPanel && !autoQuitArmed) return;
    if (!autoQuitPanel) addAutoQuitPanel();
    autoQuitPanel->setVisible(autoQuitArmed);
}

void TienLenGameView::addAutoQuitPanel() {
    // The shade covers the screen, so a tap anywhere on it counts as an answer.
    const auto panel = ui::shade(sizes.screen, [this](Node*) { showSignOfLife(); });
    add(panel, ui::at(0.5f, 0.5f), std::numeric_limits<int>::max());
    const auto sleeper = packSprite(IMG_GAME_TIENLEN_ICON_FORMA_PNG);
    panel->add(sleeper, panel->centre() + Point{0, 85});  // the question stays clear of my buttons
    const auto question = ui::label(CFS("txt_warning_auto_quit"), 40);
    panel->add(question, sleeper->place() - Point{0, sleeper->height() / 2 + 30});
    autoQuitPanel = panel;
}
