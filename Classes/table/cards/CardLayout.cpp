/*
 * Works out where each card of a list goes and sends it there, or darkens the cards that can't be
 * laid down. The row, column and fan layouts compute one place per card and pass it to a shared
 * helper that replaces the card's running actions. The sorting layout orders its own copy of the
 * hand, so the caller's list keeps its order. Later cards get a higher z.
 */
#include "table/cards/CardLayout.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "table/rules/LogicManager.h"

using namespace engine;

namespace LogicManager {

namespace {

constexpr float moveTime = 0.2f;

// Degrees count from the y axis towards the x axis: 0 gives {0, distance}, 90 gives {distance, 0}.
Point along(float degrees, float distance) {
    const float angle = degrees * std::numbers::pi_v<float> / 180;
    return Point{std::sin(angle), std::cos(angle)} * distance;
}

void lay(Card* card, int z, Point place, float rotation) {
    // Older actions must end first, or a move still under way would compete with the new one.
    card->stopActions();
    card->setZ(z);
    card->isSelected = false;
    card->run(moveTo(moveTime, place));
    if (card->rotation() != rotation) card->run(rotateTo(moveTime, rotation));
}

}  // namespace

void sortPosViewCard(const CardList& cards, float spacing, Point start, int z) {
    for (size_t i = 0; i < cards.size(); ++i) {
        const float way = i * cards[i]->getContentSize(false).width * spacing;
        lay(cards[i], z + int(i), start + Point{way, 0}, 0);
    }
}

void sortPosViewCardHorizontal(const CardList& cards, float spacing, Point start, int z) {
    for (size_t i = 0; i < cards.size(); ++i) {
        const float way = i * cards[i]->getContentSize(false).height * spacing;
        // Passing the card its own rotation means that no turn is started.
        lay(cards[i], z + int(i), start - Point{0, way}, cards[i]->rotation());
    }
}

void sortPosViewCard_Shape(const CardList& cards, float radius, Point centre, int z) {
    constexpr float between = 20;  // degrees
    for (size_t i = 0; i < cards.size(); ++i) {
        // Centres the fan on 0: five cards stand at -40, -20, 0, 20 and 40 degrees, a single one
        // at 0.
        const float angle = (float(i) - (float(cards.size()) - 1) / 2) * between;
        lay(cards[i], z + int(i), centre + along(angle, radius), angle);
    }
}

void moveCard_Shape(Card* card, float distance, float) {
    card->run(moveBy(moveTime, along(card->rotation(), distance)));
}

void sortPosCard(CardList cards, float spacing, bool byNumber, Point start, const Ref<Action>& last) {
    if (cards.empty()) return;
    // Read before sorting, which may bring another card to the front.
    const int z = cards[0]->z();
    const auto isLess = byNumber ? ComparisionTalaForN : ComparisionTalaForS;
    std::stable_sort(cards.begin(), cards.end(), [&](auto& a, auto& b) { return isLess(*a, *b); });
    for (size_t i = 0; i < cards.size(); ++i) {
        const float way = i * cards[i]->getContentSize(false).width * spacing;
        const auto move = moveTo(moveTime, start + Point{way, 0});
        cards[i]->setZ(z + int(i));
        cards[i]->isSelected = false;
        // Only the final card's move carries `last`, so with an empty hand it never runs.
        cards[i]->run(last && i + 1 == cards.size() ? sequence(move, last) : move);
    }
}

void showCardAnDuocTala(const CardList& hand, const CardValue& offered, const CardList& taken) {
    const CardValues lit = cardsThatMeld(valuesOf(hand), offered, valuesOf(taken));
    for (auto& card : hand) card->setDark(!checkCardInVectorCard(card->code, lit));
}

}  // namespace LogicManager
