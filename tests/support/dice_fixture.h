// A dice table that the test tells what happens. Events have their texts in single quotes.
#pragma once

#include "resources/ResourceCatalogue.h"
#include "table/bets/Chip.h"
#include "table/bets/NodeMucCuoc.h"
#include "table/bets/ResultOverlay.h"
#include "tests/support/table_fixture.h"

template <class View, int gameId>
struct DiceTable : TableFixture {
    explicit DiceTable(const Bench::Options& options = {.framesPerSecond = 20}, const char* language = "EN")
        : TableFixture(options, language) {
        openGame(gameId);
    }

    View& view() { return *engine::as<View>(table); }

    // `more` are further members of the table's state.
    void sitDown(const std::vector<std::string>& names, const std::string& more = "'T': 0") {
        say("{'evt': 'stable', 'data': {'M': 100, 'Id': 7, " + more + ", 'ArrP': " + seats(names) + "}}");
    }
    void openBetting() {
        say("{'evt': 'startgame'}");
        ASSERT_TRUE(bench.runUntil([this] { return view().bettingOpen; }));
    }
    static std::string betEvent(const std::string& name, const std::string& ids, const std::string& amounts) {
        return quoted("{'evt': 'bet', 'N': '" + name + "', 'Num': '" + ids + "', 'M': '" + amounts + "'}");
    }
    void bet(const std::string& name, const std::string& ids, const std::string& amounts) {
        tellGame(betEvent(name, ids, amounts));
    }
    // One player's entry in the data of a "finish".
    static std::string result(const std::string& name, int64_t balance, int64_t change) {
        return engine::format("{'N': '%s', 'AG': %lld, 'M': %lld}", name, balance, change);
    }

    void chooseChip(size_t index) { bench.tap(view().chipSelector->chipButtons[index].get()); }
    // "" while no result of mine shows.
    std::string overlayText() {
        const ResultOverlay& overlay = *view().resultOverlay;
        if (!overlay.isVisible()) return "";
        return (overlay.winLabel->isVisible() ? overlay.winLabel : overlay.loseLabel)->text();
    }
};
