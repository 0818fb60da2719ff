/*
 * Plays one spin per request: draws a stop for each reel, lets the slot rules price what shows,
 * books the net chips and tells the player the result. `answer` decides whether a spin is free,
 * paid or refused, and `spin` carries it out. The last grid stays with the machine for
 * `describeTable`, while free spins lie on the person, by machine id.
 */
#include "practice/games/slot/dealer.h"

namespace json = engine::json;

namespace practice {

namespace {

const std::vector<int64_t> lineBets = {5,     10,    20,    50,     100,    200,   500,
                                       1'000, 2'000, 5'000, 10'000, 20'000, 50'000};
constexpr int64_t bigWinFrom = 400, megaWinFrom = 1000;  // line bets
constexpr int withFreeSpins = 100;                       // added to the win type

template <class Rows>
json::Document rowsToJson(const Rows& rows) {
    return json::parse(listOf(
        rows, [](auto& row) { return listOf(row, [](int number) { return std::to_string(number); }); }));
}

// Gives 0, 1 or 2 for the size of the win, plus 100 if the spin won free spins. At a line bet of
// 5, a win of 2'000 gives 1, and 5'000 with free spins gives 102.
int winTypeOf(const slot::Outcome& outcome, int64_t lineBet) {
    const int size = (outcome.win >= bigWinFrom * lineBet) + (outcome.win >= megaWinFrom * lineBet);
    return outcome.freeSpins > 0 ? withFreeSpins + size : size;
}

// At first the reels show the wild in the middle, and no win.
slot::Grid openingGrid(const slot::Machine& machine) {
    // A stop is the strip index of the top row, so one before the wild puts the wild in the middle
    // row.
    const int belowWild = int(machine.strips[2].find('W')) - 1;
    // The third reel stands still while the others move on together. Two scatters pay too, so they
    // also rule a grid out. `gridAt` wraps, so stops may run past a strip's end.
    for (int stop = 0;; ++stop) {
        const slot::Grid grid = slot::gridAt(machine, {stop, stop + 11, belowWild, stop + 25, stop + 30});
        if (slot::outcomeOf(machine, grid, 1, false).win == 0) return grid;
    }
}

}  // namespace

SlotMachine::SlotMachine(Table& table)
    : TableGame(table), machine(slot::machineOf(table.rules.id)), grid(openingGrid(machine)) {}

FreeSpins SlotMachine::freeSpinsOf(const Person& person) const {
    const auto found = person.freeSpins.find(machine.id);
    return found == person.freeSpins.end() ? FreeSpins() : found->second;
}

void SlotMachine::describeTable(json::Object& facts, const Person& viewer) const {
    std::vector<std::vector<int>> lines;
    for (int line = 0; line < machine.lines; ++line) lines.push_back(slot::rowsOfLine(line));
    const FreeSpins free = freeSpinsOf(viewer);
    facts.add("views", rowsToJson(grid)).add("payLine", rowsToJson(lines));
    facts.add("payTable", rowsToJson(machine.pays)).add("MarkBet", lineBets);
    facts.add("freeSpinCount", free.count).add("singleLineBet", free.bet);
}

// Free spins come first, at the bet that won them. A spin that can't be played costs nothing, and is answered
// with the machine's state.
bool SlotMachine::answer(Person& person, const json::Value& request) {
    if (json::text(request, "evt") != "spin") return false;
    const FreeSpins free = freeSpinsOf(person);
    // Only listed bets pass, which keeps 0 away from the division in `spin`. A paid spin needs the
    // bet for all lines: 5 on 20 lines takes 100 chips.
    const int64_t lineBet = json::int64(request, "singleLineBet");
    if (free.count > 0) {
        spin(person, free.bet, true);
    } else if (json::boolean(request, "isFreeSpin") || std::ranges::count(lineBets, lineBet) == 0 ||
               person.chips < lineBet * machine.lines) {
        table.tell(person, table.snapshot(person));
    } else {
        spin(person, lineBet, false);
    }
    return true;
}

void SlotMachine::spin(Person& person, int64_t lineBet, bool isFree) {
    slot::Stops stops;
    for (size_t reel = 0; reel < stops.size(); ++reel)
        stops[reel] = table.draw(0, int(machine.strips[reel].size()) - 1);
    grid = slot::gridAt(machine, stops);
    const slot::Outcome outcome = slot::outcomeOf(machine, grid, lineBet, isFree);
    table.settle(person, outcome.win - (isFree ? 0 : lineBet * machine.lines));
    table.takeBack(person);
    ++person.rounds;

    // The old count must be taken before it is overwritten. With 3 left, a free spin that wins 10
    // more leaves 3 - 1 + 10 = 12.
    const int left = freeSpinsOf(person).count - isFree + outcome.freeSpins;
    person.freeSpins[machine.id] = {left, lineBet};
    if (left == 0) person.freeSpins.erase(machine.id);

    std::vector<int> numbers;
    for (auto& line : outcome.lines) numbers.push_back(line.number);
    const auto detail = [](auto& line) { return std::move(json::Object().add("win", line.win)); };
    json::Object result = event("slotViews");
    result.add("slotViews", rowsToJson(grid))
        .add("creditWin", outcome.win / lineBet)
        .add("agWin", outcome.win);
    result.add("AG", person.chips).add("freeSpinLeft", left).add("winType", winTypeOf(outcome, lineBet));
    result.add("freeSpin", isFree)
        .add("winningLine", numbers)
        .add("lineDetail", arrayOf(outcome.lines, detail));
    table.tell(person, result.add("MarkBet", lineBets));
}

}  // namespace practice
