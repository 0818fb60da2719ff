/*
 * Finds an arrangement for a hand and works out where cards go when they are dragged. autoArrange
 * tries the given extractors in turn: one takes five cards for the back row out of a copy of the
 * hand, getMauThau takes three for the front, and the five that remain are the middle. The first
 * result that passes isValidOrder is returned. For a drag, getListPickCard chooses the target
 * slots and slotsAfterDrop then tells which card each slot receives.
 */
#include "games/maubinh/arrangement.h"

#include <algorithm>
#include <numeric>

#include "table/rules/LogicManager.h"

namespace maubinh {

namespace {

constexpr size_t longRow = 5;
constexpr int suitCount = 4;

// Takes the cards at these places out of the list, in this order.
CardValues takeAt(CardValues& cards, std::vector<int> places) {
    CardValues taken;
    for (const int place : places) taken.push_back(cards[place]);
    // The cards are copied first, in the order asked for, and erased from the highest place down.
    // Erasing 2 before 5 would shift the card at 5 to 4 and remove the wrong one.
    std::ranges::sort(places, std::greater());
    for (const int place : places) cards.erase(cards.begin() + place);
    return taken;
}

// Groups of equal numbers of these sizes, each the highest that is left; then the lowest cards.
CardValues takeGroups(CardValues& cards, std::initializer_list<int> sizes) {
    LogicManager::sortVector(cards, true);
    CardValues taken;
    const auto take = [&](int place) { taken.push_back(takeAt(cards, {place}).front()); };
    for (const int size : sizes) {
        // In the sorted list equal numbers are neighbours, so comparing both ends of a window is
        // enough. For a pair in 3 5 5 9 the window 5 9 fails and 5 5 matches.
        int top = int(cards.size()) - 1;
        while (top >= size - 1 && cards[top].number != cards[top - size + 1].number) --top;
        if (top < size - 1) return {};
        // Taken from the top down, so that the places of the rest of the group do not shift.
        for (int i = 0; i < size; ++i) take(top - i);
    }
    // Beside a four that is the lowest number goes the highest card.
    const bool isLowestFour = *sizes.begin() == 4 && !cards.empty() && cards.front().number > taken[0].number;
    while (taken.size() < longRow && !cards.empty()) take(isLowestFour ? int(cards.size()) - 1 : 0);
    return taken;
}

// The places of at most `length` cards from `start` on, each one number further than the last.
std::vector<int> runFrom(const CardValues& sorted, int start, int step, size_t length) {
    std::vector<int> places = {start};
    for (int i = start + step; i >= 0 && i < std::ssize(sorted) && places.size() < length; i += step) {
        // Compared with the last card taken, which passes over duplicates: in 3 4 4 5 7, starting
        // from the 5 and going down, the places are 3, 2, 0. After a gap nothing matches any more
        // and the run just stays short.
        if (sorted[i].number == sorted[places.back()].number + step) places.push_back(i);
    }
    return places;
}

bool holdsSlot(const Slots& slots, int slot) {
    return std::ranges::count(slots, slot) > 0;
}

}  // namespace

CardValues getDoi(CardValues& cards) {
    // The check stands before takeGroups because that sorts the list at once, even if it then
    // finds no group.
    return LogicManager::checkDoi(cards) ? takeGroups(cards, {2}) : CardValues();
}

CardValues getThu(CardValues& cards) {
    return LogicManager::checkThu(cards) ? takeGroups(cards, {2, 2}) : CardValues();
}

CardValues getSamCo(CardValues& cards) {
    return LogicManager::checkXam(cards) ? takeGroups(cards, {3}) : CardValues();
}

CardValues getCuLu(CardValues& cards) {
    // The three is taken first and the pair from what is left, so the two can't share a card.
    return LogicManager::checkCulu(cards) ? takeGroups(cards, {3, 2}) : CardValues();
}

CardValues getTuQuy(CardValues& cards) {
    return LogicManager::checkTuQuy(cards) ? takeGroups(cards, {4}) : CardValues();
}

CardValues getSanh(CardValues& cards) {
    if (!LogicManager::checkSanh(cards, longRow)) return {};
    LogicManager::sortVector(cards, true);
    const int last = int(cards.size()) - 1;
    // Starting from the top card finds the highest straight first. The run is gathered downwards
    // and turned round on the way out, so the cards come back from low to high.
    for (int start = last; start >= 0; --start) {
        const std::vector<int> run = runFrom(cards, start, -1, longRow);
        if (run.size() == longRow) return takeAt(cards, {run.rbegin(), run.rend()});
    }
    std::vector<int> fromAce = runFrom(cards, 0, 1, longRow - 1);  // all that is left is A 2 3 4 5
    // The ace is sorted last but leads this straight, so its place goes in front of those of 2 3 4
    // 5.
    fromAce.insert(fromAce.begin(), last);
    return takeAt(cards, fromAce);
}

CardValues getThung(CardValues& cards) {
    if (!LogicManager::checkThung(cards, longRow)) return {};
    LogicManager::sortVector(cards, true);
    for (int suit = 1; suit <= suitCount; ++suit) {
        std::vector<int> places;
        for (int i = 0; i < std::ssize(cards); ++i) {
            if (cards[i].suit == suit) places.push_back(i);
        }
        // The list is sorted, so the last five places are the highest cards of the suit; with
        // seven of a suit the two lowest stay behind.
        if (places.size() >= longRow) return takeAt(cards, {places.end() - longRow, places.end()});
    }
    return {};
}

CardValues getMauThau(CardValues& cards) {
    if (cards.empty()) return {};
    std::vector<int> places = {0};
    // Takes three different numbers, so that the front row holds no pair: from 3 3 4 4 5 it takes
    // 3, 4 and 5 and leaves a 3 and a 4. When the numbers run out it returns fewer.
    for (int next : {1, 2}) {
        while (next < std::ssize(cards) && cards[next].number == cards[places.back()].number) ++next;
        if (next >= std::ssize(cards)) break;
        places.push_back(next);
    }
    CardValues taken = takeAt(cards, places);
    LogicManager::sortVector(taken, true);
    return taken;
}

std::optional<CardValues> autoArrange(const CardValues& hand, const std::vector<int>& extractors) {
    // Indexed by the numbers in `extractors`, so this order must match the one in the header: 3 is
    // getSanh. A number outside 0 to 6 is not allowed.
    static constexpr CardValues (*extract[extractorCount])(CardValues&) = {
        getDoi, getThu, getSamCo, getSanh, getThung, getCuLu, getTuQuy};
    if (!std::ranges::all_of(hand, &CardValue::hasFace)) return std::nullopt;
    for (const int extractor : extractors) {
        // A fresh copy for each try, because the extractors take cards out of the list they are
        // given.
        CardValues middle = hand;
        const CardValues back = extract[extractor](middle);
        if (back.size() != longRow) continue;
        CardValues arranged = getMauThau(middle);
        // Thirteen cards less five and three leave five. Another count means that getMauThau found
        // fewer than three different numbers.
        if (middle.size() != longRow) continue;
        arranged.insert(arranged.end(), middle.begin(), middle.end());
        arranged.insert(arranged.end(), back.begin(), back.end());
        if (arranged.size() == handSize && isValidOrder(arranged)) return arranged;
    }
    return std::nullopt;
}

// --- Dragging

Slots getListPickCard(const Slots& selection, int touched, int drop) {
    const Row row = rowOf(drop);
    const int spare = rowSize(row) - int(selection.size());
    // A selection longer than the row has no place there. Leaving here also keeps the bounds of
    // the clamp below in order.
    if (spare < 0 || !holdsSlot(selection, touched)) return {};
    const int before = int(std::ranges::find(selection, touched) - selection.begin());
    Slots run(selection.size());
    // The touched card goes to `drop` unless the run would stick out of the row: with selection 5,
    // 6, touched 6 and drop 0, the start would be -1 and becomes 0, so the targets are 0 and 1.
    std::iota(run.begin(), run.end(), std::clamp(drop - before, firstSlot(row), firstSlot(row) + spare));
    return run;
}

// Both lists need the same length and no slot twice; then there are as many freed slots as cards
// that make room. Selection 0, 1 on targets 1, 2 frees slot 0, and the result starts 2, 0, 1: the
// card from slot 2 moves to slot 0.
Slots slotsAfterDrop(const Slots& selection, const Slots& targets) {
    Slots from(handSize), freed = selection;
    std::iota(from.begin(), from.end(), 0);
    std::erase_if(freed, [&](int slot) { return holdsSlot(targets, slot); });
    auto nextFree = freed.begin();
    for (size_t i = 0; i < targets.size(); ++i) {
        from[targets[i]] = selection[i];
        if (!holdsSlot(selection, targets[i])) from[*nextFree++] = targets[i];
    }
    return from;
}

}  // namespace maubinh
