// The single-zero wheel, and the 157 cells of its board as lists of numbers. Cells 0 to 36 are the numbers
// themselves, 37 to 48 the columns, dozens and even chances. Three groups of 36 small cells follow, which lie
// on the left edge, the lower edge and the lower left corner of each number, row by row from the top.
#pragma once

#include <array>
#include <cstdint>
#include <span>
#include <vector>

namespace roulette {

inline constexpr int pocketCount = 37, rowCount = 3, columnCount = 12;
inline constexpr int firstColumnCell = 37, firstDozenCell = 40, firstChanceCell = 43;
inline constexpr int firstLeftEdgeCell = 49, firstLowerEdgeCell = 85, firstCornerCell = 121;
inline constexpr int mainCellCount = firstLeftEdgeCell, cellCount = 157;
inline constexpr int mostStakesOnCell = 200;

inline constexpr std::array redNumbers = {3, 9, 12, 18, 21, 27, 30, 36, 5, 14, 23, 32, 1, 7, 16, 19, 25, 34};
inline constexpr std::array blackNumbers = {6,  15, 24, 33, 2,  8,  11, 17, 20,
                                            26, 29, 35, 4,  10, 13, 22, 28, 31};
// Clockwise, from the top of the wheel's picture.
inline constexpr std::array wheelOrder = {4,  21, 2,  25, 17, 34, 6,  27, 13, 36, 11, 30, 8,
                                          23, 10, 5,  24, 16, 33, 1,  20, 14, 31, 9,  22, 18,
                                          29, 7,  28, 12, 35, 3,  26, 0,  32, 15, 19};

enum class PocketColor { green, red, black };

bool isNumber(int number);
PocketColor colorOf(int number);
int wheelIndexOf(int number);

// Where the number lies that a small cell belongs to. Row 0 is the top one.
struct GridPlace {
    int row, column;
};
GridPlace gridPlaceOf(int smallCell);

std::vector<int> numbersOf(int cell);  // in the order in which a bet sends them

// At most ten chips of these ascending values, the largest first. What remains has no chip.
std::vector<int64_t> splitIntoChips(int64_t amount, std::span<const int64_t> values);

int percentOf(PocketColor color, std::span<const int> results);  // rounded down

}  // namespace roulette
