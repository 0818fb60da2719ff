/*
 * Turns a slot number into a card's place or angle. The slot becomes a distance in rows and
 * columns, which is scaled by the card's size and added to the panel's middle or a seat's anchor.
 * The showdown place is the fan's place plus a step sideways.
 */
#include "games/maubinh/layout.h"

#include "games/maubinh/rules.h"

using engine::Point;

namespace maubinh {

namespace {

constexpr Point panelMiddle{0.58f, 0.53f};  // of the screen
constexpr Point panelGap{15, 12};
constexpr Point seatStep{0.3f, 0.34f};  // of a card
constexpr float fanStep = 15;           // degrees

float rowsAboveMiddle(int slot) {
    return float(MIDDLE - rowOf(slot));
}

float columnsFromMiddle(int slot) {
    // In a row of five, 5 / 2 gives 2, so the columns run from -2 to 2 and the fan from -30 to 30
    // degrees.
    return float(columnOf(slot) - rowSize(rowOf(slot)) / 2);
}

}  // namespace

// The front row stands over the first three columns.
Point CardGeometry::getPositionSortCard(int slot) const {
    const Point step = Point{card.width, card.height} * panelScale + panelGap;
    return {panelMiddle.x * screen.width + float(columnOf(slot) - 2) * step.x,
            panelMiddle.y * screen.height + rowsAboveMiddle(slot) * step.y};
}

Point CardGeometry::getPositionThisPlayerCard(int slot, Point anchor) const {
    return anchor + Point{0, rowsAboveMiddle(slot) * seatStep.y * card.height};
}

Point CardGeometry::getPositionShowCard(int slot, Point anchor) const {
    return getPositionThisPlayerCard(slot, anchor) +
           Point{columnsFromMiddle(slot) * seatStep.x * card.width, 0};
}

float setGocQuay(int slot) {
    return columnsFromMiddle(slot) * fanStep;
}

}  // namespace maubinh
