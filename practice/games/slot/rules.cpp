/*
 * Turns reel stops into a grid of symbol ids and prices that grid. `outcomeOf` reads the symbols
 * along each line, has `linePay` price them in line bets, and then adds what the scatters bring.
 */
#include "practice/games/slot/rules.h"

namespace practice::slot {

// Strips are rings: on one of 50 symbols, stop 49 shows 49, 0 and 1. An id is the letter's place
// in `symbolLetters`, so `W` becomes 11.
Grid gridAt(const Machine& machine, const Stops& stops) {
    Grid grid(reelCount);
    for (size_t reel = 0; reel < reelCount; ++reel) {
        const std::string_view strip = machine.strips[reel];
        for (int row = 0; row < rowCount; ++row)
            grid[reel].push_back(int(symbolLetters.find(strip[size_t(stops[reel] + row) % strip.size()])));
    }
    return grid;
}

std::vector<int> rowsOfLine(int line) {
    std::vector<int> rows;
    for (const char digit : payLines[line]) rows.push_back(digit - '0');
    return rows;
}

// The run ends at the first symbol that is neither the leftmost one nor wild. K W K A K has length
// 3 and takes the first pay of K. A leftmost scatter has no row in `pays`, hence the test against
// `wild`.
int linePay(const Machine& machine, const std::array<int, reelCount>& symbols) {
    const int first = symbols[0];
    const auto end =
        std::ranges::find_if(symbols, [&](int symbol) { return symbol != first && symbol != wild; });
    const auto length = end - symbols.begin();
    return first < wild && length >= shortestRun ? machine.pays[size_t(first)][size_t(length - shortestRun)]
                                                 : 0;
}

Outcome outcomeOf(const Machine& machine, const Grid& grid, int64_t lineBet, bool isFreeSpin) {
    const int64_t unit = lineBet * (isFreeSpin ? machine.freeSpinFactor : 1);
    Outcome outcome;
    for (int line = 0; line < machine.lines; ++line) {
        const std::vector<int> rows = rowsOfLine(line);
        std::array<int, reelCount> symbols;
        for (size_t reel = 0; reel < reelCount; ++reel) symbols[reel] = grid[reel][size_t(rows[reel])];
        const int64_t win = unit * linePay(machine, symbols);
        if (win > 0) outcome.lines.push_back({line, win});
        outcome.win += win;
    }
    size_t scatters = 0;  // no reel shows two
    for (auto& reel : grid) scatters += size_t(std::ranges::count(reel, scatter));
    // Scatters pay on the total bet: three on 9008 at a line bet of 5 give 5 * 20 * 3 = 300,
    // doubled in a free spin. This part is in no entry of `lines`.
    outcome.win += unit * machine.lines * machine.scatterPays.at(scatters);
    outcome.freeSpins = machine.freeSpins.at(scatters);
    return outcome;
}

}  // namespace practice::slot
