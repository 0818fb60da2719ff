/*
 * Gives the area of each cell on the board, finds the cell under a point, and places pockets on
 * the wheel. Main cells are set out on a grid of number cells, while those on edges and corners
 * take their grid place from the rules. Gates are built from the same areas that touches are
 * tested against, so the two can't drift apart.
 */
#include "games/roulette/layout.h"

#include <cmath>
#include <numbers>

#include "games/roulette/rules.h"

using namespace engine;

namespace roulette {

namespace {

constexpr Size zeroCell = {63, 188}, numberCell = {75, 63}, dozenCell = {300, 63}, chanceCell = {150, 63};
constexpr Size leftEdgeCell = {20, 43}, lowerEdgeCell = {55, 20}, cornerCell = {30, 30};
constexpr float dozenRow = 3, chanceRow = 4;

constexpr float firstPocketAngle = 1.5f;
constexpr float pocketRadius = 0.45f;  // of the track's

// Columns and rows of numbers, counted from the upper left corner of the 3.
Rect centredOnGrid(float column, float row, Size size) {
    const Point middle = {zeroCell.width + column * numberCell.width,
                          boardSize.height - row * numberCell.height};
    return {middle - size.centre(), size};
}

Rect mainCellArea(int cell) {
    if (cell == 0) return {{0, boardSize.height - zeroCell.height}, zeroCell};
    if (cell < firstColumnCell) {
        // Cell 5 has column 1 and is 1 from the bottom, so it is centred at column 1.5, row 1.5.
        const int column = (cell - 1) / rowCount, rowFromBottom = (cell - 1) % rowCount;
        return centredOnGrid(column + 0.5f, rowCount - rowFromBottom - 0.5f, numberCell);
    }
    if (cell < firstDozenCell) {
        return centredOnGrid(columnCount + 0.5f, cell - firstColumnCell + 0.5f, numberCell);
    }
    if (cell < firstChanceCell) {
        return centredOnGrid(4 * (cell - firstDozenCell + 0.5f), dozenRow + 0.5f, dozenCell);
    }
    return centredOnGrid(2 * (cell - firstChanceCell + 0.5f), chanceRow + 0.5f, chanceCell);
}

}  // namespace

Rect cellArea(int cell) {
    if (cell < mainCellCount) return mainCellArea(cell);
    const auto [row, column] = gridPlaceOf(cell);
    if (cell < firstLowerEdgeCell) return centredOnGrid(column, row + 0.5f, leftEdgeCell);
    if (cell < firstCornerCell) return centredOnGrid(column + 0.5f, row + 1, lowerEdgeCell);
    return centredOnGrid(column, row + 1, cornerCell);
}

std::optional<int> cellAt(Point place) {
    // Backwards, because the small cells have the highest indexes and overlap the numbers; they
    // must be found first.
    for (int cell = cellCount - 1; cell >= 0; --cell) {
        if (cellArea(cell).contains(place)) return cell;
    }
    return std::nullopt;
}

Point onCircle(float angle, float radius) {
    const float radians = angle * std::numbers::pi_v<float> / 180;
    // Angle 0 points up and angles grow clockwise: 90 gives {radius, 0}.
    return {radius * std::sin(radians), radius * std::cos(radians)};
}

Point pocketPlace(int number, float trackRadius) {
    return onCircle(wheelIndexOf(number) * degreesPerPocket + firstPocketAngle, pocketRadius * trackRadius);
}

}  // namespace roulette
