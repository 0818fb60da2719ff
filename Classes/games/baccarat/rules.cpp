/*
 * Turns names into gates, cards into points and a history into road maps, with no state kept
 * between calls. convertRsToMatrix walks the history once, growing the runs and the big road
 * together, and has addPattern mark the three other roads after each result.
 */
#include "games/baccarat/rules.h"

#include "core/StringUtil.h"
#include "table/rules/cards.h"

namespace baccarat {

namespace {

// For the latest result, if there are enough runs. `runs` has the length of each, the growing one last.
void addPattern(RoadGrid& road, const std::vector<int>& runs, size_t runsBack) {
    const bool isNewRun = runs.back() == 1;
    const size_t needed = runsBack + (isNewRun ? 2 : 1);
    if (runs.size() < needed) return;
    // With runs {3, 2, 1} and runsBack 1, the new run compares 2 with 3: it chops. With {3, 4}, 4
    // is 3 + 1 and chops too, while {3, 5} repeats.
    const int earlier = runs[runs.size() - needed];
    const bool isRepeat = isNewRun ? runs[runs.size() - 2] == earlier : runs.back() != earlier + 1;
    road.add(isRepeat ? repeats : chops);
}

}  // namespace

std::optional<Gate> getNumGate(const std::string& side) {
    for (int gate = 0; gate < gateCount; ++gate) {
        if (StringUtil::upperStr(side) == StringUtil::upperStr(gateNames[gate])) return Gate(gate);
    }
    return std::nullopt;
}

int pointsOf(int code) {
    const CardValue card = readCard(code, CardReading::standard);
    return card.hasFace() && card.shownNumber() < 10 ? card.shownNumber() : 0;
}

int pointsOf(std::span<const int> codes) {
    int sum = 0;
    for (const int code : codes) sum += pointsOf(code);
    return sum % 10;
}

Roads convertRsToMatrix(std::span<const int> history) {
    Roads roads;
    std::vector<int> runs;
    for (const int code : history) {
        // Drops the pair marks: 112 becomes 2, a win for the player. A tie is passed over and does
        // not break a run.
        const int winner = code % 10;
        if (winner != bankerWins && winner != playerWins) continue;
        if (runs.empty() || roads.bigRoadGrid.marks().back().value != winner) runs.push_back(0);
        ++runs.back();
        roads.bigRoadGrid.add(winner);
        addPattern(roads.bigEyeGrid, runs, 1);
        addPattern(roads.smallRoadGrid, runs, 2);
        addPattern(roads.cockroachGrid, runs, 3);
    }
    return roads;
}

}  // namespace baccarat
