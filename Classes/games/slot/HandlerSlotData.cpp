/*
 * Takes the events of a slot machine apart and hands checked values to the SlotView.
 * handleSlotData picks the events it knows from a table of handlers: one sets up the machine, one
 * delivers the result of a spin, and the rest go on to the handling common to all tables. A
 * machine has to be set up before a result can be shown, because the winning lines are checked
 * against its pay lines. Grids, amounts and list lengths are checked or bounded on the way.
 */
#include "games/slot/HandlerSlotData.h"

#include <algorithm>
#include <optional>

#include "core/managers.h"
#include "engine/log.h"
#include "games/slot/SlotView.h"
#include "table/view/events.h"

namespace json = engine::json;

namespace {

constexpr size_t mostBetLevels = 100, mostWinningLines = 100;
constexpr int mostFreeSpins = 9999;

// None unless it is five reels of three known symbols.
std::optional<slot::Grid> readGrid(const json::Value& event, const char* name) {
    const auto isSymbol = [](int id) { return id >= 0 && id <= slot::scatter; };
    if (json::size(json::array(event, name)) != slot::reelCount) return {};
    slot::Grid grid;
    for (auto& reel : json::array(event, name)) {
        if (json::size(reel) != slot::rowCount) return {};
        auto& symbols = grid.emplace_back();
        // Whatever isn't a number becomes -1, which fails the test below and makes the whole grid
        // unreadable.
        for (auto& symbol : json::elements(reel)) symbols.push_back(json::asInt(symbol, -1));
        if (!std::ranges::all_of(symbols, isSymbol)) return {};
    }
    return grid;
}

std::vector<int64_t> readBetLevels(const json::Value& event) {
    std::vector<int64_t> levels;
    for (auto& level : bounded::list(event, "MarkBet", mostBetLevels)) {
        // Levels of 0 or less are dropped, so the list may come back shorter than it was sent, or
        // empty.
        if (const int64_t chips = bounded::amount(json::asInt64(level)); chips > 0) levels.push_back(chips);
    }
    return levels;
}

// Without readable symbols the machine still works: its reels show any.
void configure(SlotView& table, const TableEvent& event) {
    static const slot::Grid anySymbols = {{0, 1, 2}, {3, 4, 5}, {6, 7, 8}, {9, 10, 0}, {1, 2, 3}};
    const json::Value& data = event.data;
    // The reset comes before any new value is set, so nothing of the former setup is mixed with
    // this one.
    table.resetMachine();
    table.stateGame = GameView::WAITING;
    table.setGameConfig(bounded::balance(data, "M"), json::integer(data, "Id"),
                        bounded::seconds(data, "Time"));
    table.genslot(readGrid(data, "views").value_or(anySymbols));
    table.savePayLinePayTable(data);
    table.listMarkBet = readBetLevels(data);
    // chooseBet reads the list by index without a test, so it must hold at least one level.
    if (table.listMarkBet.empty()) table.listMarkBet = {5};
    table.CtableFreeSpin(bounded::count(data, "freeSpinCount", mostFreeSpins),
                         bounded::balance(data, "singleLineBet"));
}

void takeResult(SlotView& table, const TableEvent& event) {
    const auto grid = readGrid(event.all, "slotViews");
    // A result that can't be shown still has to end the spin, so abortSpin is called instead of
    // just leaving.
    if (!grid || !table.isConfigured) {
        engine::log("the result of this spin can't be shown");
        return table.abortSpin();
    }
    std::vector<int> lines;
    std::vector<int64_t> wins;
    const std::vector<int> told = bounded::ints(event.all, "winningLine", mostWinningLines);
    for (size_t i = 0; i < told.size(); ++i) {
        if (told[i] < 0 || told[i] >= std::ssize(table.payLine)) continue;
        lines.push_back(told[i]);
        wins.push_back(bounded::balance(json::at(json::array(event.all, "lineDetail"), i), "win"));
    }
    const int64_t win = event.balance("agWin");
    // If the event brings no new balance, my present one plus the win takes its place.
    table.setfinish(win, *grid, lines, wins, bounded::count(event.all, "freeSpinLeft", mostFreeSpins),
                    event.integer("winType"), event.balance("AG", bounded::sum(user().ag, win)),
                    event.boolean("freeSpin"));
    // Without usable levels in the result the present ones stay.
    if (auto levels = readBetLevels(event.all); !levels.empty()) table.listMarkBet = std::move(levels);
}

void asAtAnyTable(SlotView& table, const TableEvent& event) {
    handleCommonEvent(table, event);
}

}  // namespace

void HandlerSlotData::handleSlotData(const json::Value& event) {
    static const EventTable<SlotView> own = {
        {"ctable", configure},    {"slotViews", takeResult}, {"stable", asAtAnyTable},
        {"jtable", asAtAnyTable}, {"ltable", asAtAnyTable},
    };
    // Events outside this table end here and never reach the common handling.
    if (own.contains(json::text(event, "evt"))) handleTableEvent(event, own);
}
