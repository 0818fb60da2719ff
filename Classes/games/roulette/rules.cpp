/*
 * Works out what a cell covers, how a number is coloured and how an amount splits into chips,
 * keeping no state between calls. numbersOf sorts cells by range: main cells go to
 * numbersOfMainCell, small ones through gridPlaceOf to the number they belong to, whose neighbours
 * follow by fixed steps of 1 and 3. The cell ranges in the header must stay in ascending order, as
 * each test relies on the ones before it.
 */
#include "games/roulette/rules.h"

#include <algorithm>

namespace roulette {

namespace {

constexpr size_t mostChipsOfAmount = 10;

// Cells 43 to 47. Cell 48, the numbers 19 to 36, has no name and is what remains at the end of
// numbersOfMainCell.
enum Chance { low = firstChanceCell, even, red, black, odd };

std::vector<int> series(int first, int last, int step = 1) {
    std::vector<int> numbers;
    for (int number = first; number <= last; number += step) numbers.push_back(number);
    return numbers;
}

std::vector<int> numbersOfMainCell(int cell) {
    if (cell < firstColumnCell) return {cell};
    // The top row comes first: cell 37 gives 3, 6 to 36, and cell 39 gives 1, 4 to 34.
    if (cell < firstDozenCell) return series(rowCount - (cell - firstColumnCell), 36, rowCount);
    if (cell < firstChanceCell) {
        const int before = 12 * (cell - firstDozenCell);
        return series(before + 1, before + 12);
    }
    if (cell == low) return series(1, 18);
    if (cell == even) return series(2, 36, 2);
    if (cell == red) return {redNumbers.begin(), redNumbers.end()};
    if (cell == black) return {blackNumbers.begin(), blackNumbers.end()};
    return cell == odd ? series(1, 35, 2) : series(19, 36);
}

}  // namespace

bool isNumber(int number) {
    return number >= 0 && number < pocketCount;
}

PocketColor colorOf(int number) {
    if (number == 0) return PocketColor::green;
    // Whatever is neither 0 nor red counts as black, even a number that is not on the wheel.
    return std::ranges::count(redNumbers, number) ? PocketColor::red : PocketColor::black;
}

int wheelIndexOf(int number) {
    // A number that is not on the wheel gives 37, one past the last index.
    return int(std::ranges::find(wheelOrder, number) - wheelOrder.begin());
}

GridPlace gridPlaceOf(int smallCell) {
    // The remainder drops the group, since each has 36 cells: 62, 98 and 134 all give index 13,
    // which is row 1, column 1.
    const int index = (smallCell - mainCellCount) % (rowCount * columnCount);
    return {index / columnCount, index % columnCount};
}

// Zero lies left of the first column. The lower edge of the bottom row stands for whole columns.
std::vector<int> numbersOf(int cell) {
    if (cell < mainCellCount) return numbersOfMainCell(cell);
    const auto [row, column] = gridPlaceOf(cell);
    // Numbers grow upwards within a column and by 3 from column to column: row 1, column 1 gives 3
    // - 1 + 3 = 5.
    const int number = rowCount - row + rowCount * column;
    const bool isBottom = row == rowCount - 1;
    // Cell 62 gives 2 and 5. In the first column number - 3 is 0 or less, so max makes zero the
    // neighbour: cell 49 gives 0 and 3.
    if (cell < firstLowerEdgeCell) return {std::max(number - 3, 0), number};
    // Cell 98 gives 4 and 5; on the bottom row cell 109 gives the whole column 1, 2, 3.
    if (cell < firstCornerCell) return isBottom ? series(number, number + 2) : series(number - 1, number);
    // Two whole columns, as cell 146 gives 1 to 6; in the first column zero joins instead, and
    // cell 145 gives 0 to 3.
    if (isBottom) return series(std::max(number - 3, 0), number + 2);
    if (column == 0) return {0, number - 1, number};
    return {number - 4, number - 3, number - 1, number};
}

std::vector<int64_t> splitIntoChips(int64_t amount, std::span<const int64_t> values) {
    std::vector<int64_t> chips;
    while (chips.size() < mostChipsOfAmount) {
        const auto above = std::ranges::upper_bound(values, amount);
        // No value fits the rest. This also ends the loop for an amount of zero and for an empty
        // list of values.
        if (above == values.begin()) break;
        chips.push_back(*std::prev(above));
        amount -= chips.back();
    }
    return chips;
}

int percentOf(PocketColor color, std::span<const int> results) {
    // Guards the division below.
    if (results.empty()) return 0;
    return int(100 * std::ranges::count(results, color, colorOf) / std::ssize(results));
}

}  // namespace roulette
