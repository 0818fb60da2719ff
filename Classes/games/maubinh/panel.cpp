// The arrangement panel. A tap selects a card, up to five of them; a drag takes the selection along and swaps
// it with the cards where it is dropped.
#include <algorithm>
#include <numeric>

#include "engine/log.h"
#include "engine/random.h"
#include "games/maubinh/BinhGameView.h"
#include "resources/ResourceCatalogue.h"
#include "table/Player.h"
#include "table/rules/LogicManager.h"
#include "ui/widgets.h"

using namespace engine;
using namespace maubinh;

namespace {

constexpr size_t mostSelected = 5;
constexpr float shortestDrag = 5;                                                        // points
constexpr float slideTime = 0.2f, dropTime = 0.15f, closeTime = 0.25f, swapRest = 0.3f;  // seconds

Slots countUpTo(int count) {
    Slots numbers(count);
    std::iota(numbers.begin(), numbers.end(), 0);
    return numbers;
}

}  // namespace

// --- Opening and closing

void BinhGameView::showPanel(bool isOpen) {
    // They share their places.
    for (Button* const button : {submitButton.get(), declareButton.get(), rearrangeButton.get()}) {
        // Compared before sortEnabled changes, so the buttons rest only when the panel really
        // opens or closes.
        if (isOpen != sortEnabled) button->rest(ui::glance);
    }
    // Must run while sortEnabled still has its old value: markSlot touches the cards only on an
    // open panel, so after the switch a closing panel would leave selected cards dark and on top.
    cleanMarkCard();
    sortEnabled = isOpen;
    sortTouches->setEnabled(isOpen);
    placeClock();
    for (Node* const node : std::initializer_list<Node*>{sortMask, sortLayer, arrangeButton, swapRowsButton,
                                                         submitButton, declareButton}) {
        // This shows declareButton for any hand; updateTextBinh, which initSortLayer calls next,
        // hides it again unless the hand is special.
        node->setVisible(isOpen);
    }
    rearrangeButton->setVisible(!isOpen);
    for (const Row row : allRows) nodesOf(row).flash->setVisible(false);
}

void BinhGameView::initSortLayer() {
    if (!isMyRound()) return;
    showPanel(true);
    pointsPanel->setVisible(false);
    updateTextBinh();
    showArrangeStates();
    for (int slot = 0; slot < handSize; ++slot) {
        Card* const card = me->cards[slot];
        card->setVisible(true);
        card->setAnchor({0.5f, 0.5f});
        card->setTextureWithCode(card->code);
        moveOntoPanel(slot, false);
    }
    setZoderSortCard();
}

// moveBack has to come first, because it needs the selection that showPanel clears. It puts cards
// caught in the middle of a drag back on their slots, and from there they slide into the fan.
void BinhGameView::hideSortLayer() {
    moveBack();
    showPanel(false);
    if (!me) return;
    for (int slot = 0; slot < std::ssize(me->cards); ++slot) {
        Card* const card = me->cards[slot];
        card->setVisible(true);
        card->setAnchor(fanPivot);
        card->stopActions();
        card->run(
            sequence(moveIntoFan(me, slot, closeTime), scaleTo(0.2f, pulseScale), scaleTo(0.2f, fanScale)));
        card->setZ(z::fan + slot);
    }
    resetColorCard();
}

// --- Moving cards

void BinhGameView::moveOntoPanel(int slot, bool isDropped) {
    const float seconds = isDropped ? dropTime : slideTime;
    const auto move = moveTo(seconds, geometry.getPositionSortCard(slot));
    // Ends a move still under way, which would otherwise pull the card towards its former slot at
    // the same time.
    me->cards[slot]->stopActions();
    me->cards[slot]->run(together(isDropped ? easeIn(move, 2) : cubicInOut(move), rotateTo(seconds, 0),
                                  scaleTo(seconds, panelScale)));
}

void BinhGameView::setZoderSortCard() {
    for (int slot = 0; slot < handSize; ++slot) me->cards[slot]->setZ(z::panelCard + slot);
}

// `from` tells for each slot where its card is now.
void BinhGameView::reorderHand(const Slots& from, bool isDropped) {
    // Works from a copy, as the loop overwrites the hand: from[0] == 7 puts the card of slot 7
    // into slot 0. `from` must name each slot once, or a card would be doubled and another lost.
    const CardList before = me->cards;
    for (int slot = 0; slot < handSize; ++slot) me->cards[slot] = before[from[slot]];
    for (int slot = 0; slot < handSize; ++slot) {
        // The place is compared too, since a dragged card may end in its old slot and still has to
        // slide home.
        if (me->cards[slot]->place() != geometry.getPositionSortCard(slot) || from[slot] != slot) {
            moveOntoPanel(slot, isDropped);
        }
    }
    setZoderSortCard();
    // The hints read the cards by row, so the rows must be split anew before updateTextBinh runs.
    splitChi(me);
}

// --- The selection

void BinhGameView::markSlot(int slot, bool isSelected) {
    sortCardBorders[slot]->setVisible(isSelected);
    sortCards[slot]->setVisible(isSelected);
    if (!sortEnabled || !isMyRound()) return;
    Card* const card = me->cards[slot];
    card->setDark(isSelected);
    card->setZ(isSelected ? z::selectedCard : z::panelCard + slot);
    if (isSelected) sortCards[slot]->setTextureWithCode(card->code);
}

void BinhGameView::cleanMarkCard() {
    for (int slot = 0; slot < handSize; ++slot) markSlot(slot, false);
    selectedCards.clear();
    targetSlots.clear();
}

void BinhGameView::moveBack() {
    if (!isMyRound()) return;
    for (const int slot : selectedCards) me->cards[slot]->setPlace(geometry.getPositionSortCard(slot));
}

// A sixth card doesn't join the five: they are all unmarked and the selection starts again with
// the new one. The list is kept ordered by column first, then by row.
void BinhGameView::selectCard(int slot) {
    if (selectedCards.size() == mostSelected) {
        for (const int selected : std::exchange(selectedCards, {})) markSlot(selected, false);
    }
    selectedCards.push_back(slot);
    std::ranges::sort(selectedCards, {}, [](int one) { return std::pair(columnOf(one), rowOf(one)); });
    markSlot(slot, true);
    trace("began so la bai da chon la: %zu", selectedCards.size());
}

// Gives -1 where no slot lies. The search runs from the last slot down, so where boxes overlap the
// card drawn on top wins. It tests sortCards and not the player's cards, which leave their slots
// during a drag.
int BinhGameView::slotAt(Point place) const {
    int slot = handSize - 1;
    while (slot >= 0 && !sortCards[slot]->box().contains(place)) --slot;
    return slot;
}

Point BinhGameView::getCenterMovingCard() const {
    Point sum;
    for (const int slot : selectedCards) sum += me->cards[slot]->place();
    // The selection must not be empty, as its size is the divisor; touchMoved checks that before
    // it calls.
    return sum * (1 / float(selectedCards.size()));
}

void BinhGameView::sortMovingCard() {
    // The list holds slots, so the numbers are looked up in the hand. This gives up selectCard's
    // order by column, which is fine at the drop because the selection is cleared right after.
    LogicManager::exchangeSort(selectedCards,
                               [this](int a, int b) { return me->cards[a]->number < me->cards[b]->number; });
}

// --- Touches

bool BinhGameView::touchBegan(const Touch& touch) {
    if (!sortEnabled || !isMyRound()) return false;
    const int slot = slotAt(touch.place);
    // A card that is still sliding can't be picked up.
    if (slot < 0 || me->cards[slot]->actionCount() > 0) return false;
    touchedCard = slot;
    touchOffset = touch.place - sortCards[slot]->place();
    touchDragged = false;
    // Noted before selectCard adds the slot, or touchEnded would take each first tap for a second
    // one and unmark the card at once.
    touchOnSelected = std::ranges::count(selectedCards, slot) > 0;
    if (!touchOnSelected) selectCard(slot);
    return true;
}

void BinhGameView::touchMoved(const Touch& touch) {
    if (selectedCards.empty() || !isMyRound()) return;
    // Measured from where the card is now, so only the rest of the way is added each time. With
    // the finger 3 points off nothing moves yet; at 8 the cards move by 8, and at 11 by another 3.
    const Point way = touch.place - me->cards[touchedCard]->place() - touchOffset;
    if (!touchDragged && length(way) < shortestDrag) return;
    touchDragged = true;
    for (const int slot : selectedCards) me->cards[slot]->setPlace(me->cards[slot]->place() + way);

    // The middle of the selected cards picks the slot, not the finger. Outside all slots
    // targetSlots becomes empty, which touchEnded takes as a drop to be undone.
    const int drop = slotAt(getCenterMovingCard());
    targetSlots = drop < 0 ? Slots() : getListPickCard(selectedCards, touchedCard, drop);
    for (int slot = 0; slot < handSize; ++slot) {
        const bool isTarget = std::ranges::count(targetSlots, slot) > 0;
        sortCardBorders[slot]->setVisible(isTarget);
        me->cards[slot]->setDark(isTarget &&
                                 std::ranges::count(selectedCards, slot) == 0);  // it will make room
    }
}

// A tap ends here with the card left selected, or unmarked if it was selected before. After a drag
// the marks are cleared only once the cards have moved, because moveBack and slotsAfterDrop need
// the selection, and the hints come last, because clearing the marks takes the colours off.
void BinhGameView::touchEnded(const Touch&) {
    if (!isMyRound()) return;
    if (!touchDragged) {
        if (touchOnSelected) {
            markSlot(touchedCard, false);
            std::erase(selectedCards, touchedCard);
            trace("ended so la bai da chon la: %zu", selectedCards.size());
        }
        return updateTextBinh();
    }
    if (targetSlots.empty()) {
        moveBack();
    } else {
        sortMovingCard();
        reorderHand(slotsAfterDrop(selectedCards, targetSlots), true);
    }
    autoFlag = false;
    cleanMarkCard();
    updateTextBinh();
    showEffectCard();
}

// --- The buttons that move cards

void BinhGameView::onXepBaiClick(Node*) {
    if (!isMyRound()) return;
    noteClick("ClickSortCard_%s", SOUNDS_DEAL_ONECARD_MP3);
    cleanMarkCard();
    std::vector<int> extractors = countUpTo(extractorCount);
    // autoArrange is handed the extractors in a random order at each tap.
    shuffle(extractors);
    const auto arranged = autoArrange(valuesOf(me->cards), extractors);
    if (!arranged) return updateTextBinh();  // clearing the marks has taken the colours off
    Slots from = countUpTo(handSize);
    for (int slot = 0; slot < handSize; ++slot) {
        const auto isWanted = [&](int old) { return me->cards[old]->code == (*arranged)[slot].code; };
        // Builds `from` by swapping each wanted card forward, looking only at slots not yet
        // settled. To get C A B from A B C, 0 1 2 becomes 2 1 0 and then 2 0 1. The arrangement
        // must hold the very cards of the hand, or the search finds nothing to swap.
        std::iter_swap(from.begin() + slot, std::find_if(from.begin() + slot, from.end(), isWanted));
    }
    reorderHand(from, false);
    updateTextBinh();
    showEffectCard();
}

void BinhGameView::onDoiChiClick(Node*) {
    if (!isMyRound()) return;
    noteClick("ClickChangeHand_%s", SOUNDS_DEAL_ONECARD_MP3);
    cleanMarkCard();
    Slots from = countUpTo(handSize);
    // Exchanges the middle and back rows and leaves the front alone. With rows of three, five and
    // five, slots 3 to 7 take the cards of 8 to 12 and the other way round.
    std::rotate(from.begin() + firstSlot(MIDDLE), from.begin() + firstSlot(BACK), from.end());
    reorderHand(from, false);
    swapRowsButton->setTouchable(false);
    // The pause of 0.3 seconds outlasts the slide of 0.2, so the cards have landed before the rows
    // can be swapped again.
    swapRowsButton->run(after(swapRest, [this] { swapRowsButton->setTouchable(true); }));
    updateTextBinh();
    showEffectCard();
}
