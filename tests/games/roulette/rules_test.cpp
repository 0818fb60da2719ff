// The board and the wheel as plain numbers, the client's beside the dealer's.
#include "games/roulette/rules.h"

#include <gtest/gtest.h>

#include <set>

#include "games/roulette/layout.h"
#include "practice/games/roulette/rules.h"
#include "table/rules/chips.h"

namespace dealerRules = practice::roulette;

// Each cell number stands for a group of pockets. The vectors are compared whole, so the order
// counts too: red, cell 45, gives the top row first (3 to 36), then the middle row from 5, then
// the bottom row from 1.
TEST(RouletteRules, CellsSendTheirNumbersInOrder) {
    const std::pair<int, std::vector<int>> cases[] = {
        {0, {0}},
        {37, {3, 6, 9, 12, 15, 18, 21, 24, 27, 30, 33, 36}},
        {39, {1, 4, 7, 10, 13, 16, 19, 22, 25, 28, 31, 34}},
        {41, {13, 14, 15, 16, 17, 18, 19, 20, 21, 22, 23, 24}},
        {44, {2, 4, 6, 8, 10, 12, 14, 16, 18, 20, 22, 24, 26, 28, 30, 32, 34, 36}},
        {45, {3, 9, 12, 18, 21, 27, 30, 36, 5, 14, 23, 32, 1, 7, 16, 19, 25, 34}},
        {49, {0, 3}},
        {50, {3, 6}},
        {85, {2, 3}},
        {109, {1, 2, 3}},
        {121, {0, 2, 3}},
        {122, {2, 3, 5, 6}},
        {145, {0, 1, 2, 3}},
        {156, {31, 32, 33, 34, 35, 36}}};
    for (auto& [cell, numbers] : cases) EXPECT_EQ(roulette::numbersOf(cell), numbers) << cell;
}

// Whatever a cell covers, 100 laid on it must bring back 3600 over the 37 pockets. A single number
// pays 100 + 3500 once and 100 - 100 otherwise; red pays 200 on 18 numbers, which is 3600 again.
TEST(RouletteRules, TheDealerTakesEveryCellAndEachReturns36Of37) {
    std::set<dealerRules::Pockets> cells;
    for (int cell = 0; cell < roulette::cellCount; ++cell) {
        const auto pockets = dealerRules::pocketsOf(roulette::numbersOf(cell));
        cells.insert(pockets);
        int64_t returned = 0;
        for (int number = 0; number <= 36; ++number)
            returned += 100 + dealerRules::changeOf(pockets, 100, number);
        EXPECT_EQ(returned, 3600) << cell;
    }
    // A set drops duplicates, so 157 entries mean that no two cells cover the same pockets.
    EXPECT_EQ(cells.size(), 157u);
    EXPECT_EQ(cells, std::set(dealerRules::allBets().begin(), dealerRules::allBets().end()));
}

// The pairs 54 and 52, 147 and 149, 243 and 241, 117 and 115 lie two units apart, on either side
// of where a line stops catching the point and the field next to it takes over. The value -1
// stands for a point outside every cell.
TEST(RouletteRules, LinesAndCornersGoBeforeNumbers) {
    const std::pair<engine::Point, int> cases[] = {
        {{30, 220}, 0},    {{100, 283}, 3},   {{100, 157}, 1},  {{925, 220}, 35}, {{1000, 283}, 37},
        {{1000, 157}, 39}, {{200, 94}, 40},   {{900, 94}, 42},  {{400, 30}, 45},  {{900, 30}, 48},
        {{54, 283}, 49},   {{52, 283}, 0},    {{147, 283}, 50}, {{149, 283}, 6},  {{100, 243}, 85},
        {{100, 241}, 2},   {{925, 117}, 120}, {{925, 115}, 42}, {{63, 252}, 121}, {{152, 266}, 122},
        {{63, 126}, 145},  {{888, 126}, 156}, {{30, 60}, -1},   {{1000, 60}, -1}, {{500, 320}, -1}};
    for (auto& [place, cell] : cases) {
        EXPECT_EQ(roulette::cellAt(place).value_or(-1), cell) << place.x << ", " << place.y;
    }
    // The centre of each cell must lead back to that cell, so no line or corner may hide the
    // middle of another one.
    for (int cell = 0; cell < roulette::cellCount; ++cell) {
        EXPECT_EQ(roulette::cellAt(roulette::cellArea(cell).centre()), cell);
    }
}

// Chips are taken from the highest value down, as in 1750 = 1000 + 500 + 100 + 100 + 50. After ten
// chips the rest is dropped, so a huge amount shows ten of the highest and the pile no longer adds
// up to it.
TEST(RouletteRules, AnAmountIsShownByAtMostTenChips) {
    using Values = std::vector<int64_t>;
    EXPECT_EQ(roulette::splitIntoChips(1750, chips::amounts), (Values{1000, 500, 100, 100, 50}));
    EXPECT_EQ(roulette::splitIntoChips(0, chips::amounts), Values());
    EXPECT_EQ(roulette::splitIntoChips(INT64_MAX, chips::amounts), Values(10, 500'000'000));
}
