// A Baccarat table that the test tells what happens. I am "an"; a player's id is his first letter.
#pragma once

#include "core/StringUtil.h"
#include "games/baccarat/BaccaratGameView.h"
#include "resources/ResourceCatalogue.h"
#include "table/bets/AreaChips.h"
#include "table/bets/Chip.h"
#include "tests/support/hands.h"
#include "tests/support/table_fixture.h"

// Plays the server's part for the view. A round goes through sitDown, start, accept and finish;
// amounts and chipsOnTable then read back what the table shows.
struct BaccaratTable : GameTable<BaccaratGameView, 9500> {
    using GameTable::GameTable;

    void sitDown(const std::vector<std::string>& names, const std::string& more = "", int64_t stake = 100,
                 int64_t money = 5'000) {
        std::string records;
        // The comma goes before the second and later records, so an empty list of names still
        // gives a valid array.
        for (auto& name : names) records += (records.empty() ? "" : ", ") + seat(name, money);
        // `more` is appended as it stands, so it has to begin with a comma.
        say("stable", engine::format("'M': %lld, 'Id': 7, 'ArrP': [%s]%s", stake, records, more));
    }
    void start(int milliseconds = 15'000) { say("start", engine::format("'finishAfter': %d", milliseconds)); }
    void accept(const std::string& name, const char* side, int64_t amount) {
        // The id is the character code of the first letter, 97 for "an". Two names with the same
        // first letter would be one player.
        say("betAccepted",
            engine::format("'side': '%s', 'pid': %d, 'chipBet': %lld", side, int(name[0]), amount));
    }

    // One record for the `results` of finish; join several with commas.
    static std::string result(const std::string& name, int64_t balance, int64_t won) {
        return engine::format("{'pid': %d, 'AG': %lld, 'agWin': %lld, 'agAdd': 0}", int(name[0]), balance,
                              won);
    }
    // Cards as on their faces; `outcome` has the members that are true, and any others.
    static std::string finishOf(const char* player, const char* banker, const std::string& outcome,
                                const std::string& results = "") {
        const auto records = [](const char* cards) {
            std::string list;
            // Turns faces into the codes that the messages carry, such as 2s into 1.
            for (auto& card : hand(cards))
                list += engine::format("%s{'code': %d}", list.empty() ? "" : ", ", card.code);
            return list;
        };
        // `outcome` is set between two commas, so it must hold at least one member, while
        // `results` may be empty.
        return eventOf("finish",
                       engine::format("'playerCards': [%s], 'bankerCards': [%s], %s, 'results': [%s]",
                                      records(player), records(banker), outcome, results));
    }
    void finish(const char* player, const char* banker, const std::string& outcome,
                const std::string& results = "") {
        tellGame(finishOf(player, banker, outcome, results));
        // Read after the event has been told; this is the zero point for runTo.
        finishTime = bench.now();
    }
    // Goes to a moment, not on by a span: runTo(2) and then runTo(5) lets three more seconds pass.
    void runTo(double secondAfterFinish) { bench.runTo(finishTime + secondAfterFinish); }

    void tapGate(baccarat::Gate gate) { bench.tap(view().gates[gate].button->worldPlace()); }

    // What the gates show: my bet, and everybody's.
    std::string amounts() {
        std::string text;
        for (int i = 0; i < baccarat::gateCount; ++i) {
            const auto& gate = view().gates[i];
            if (!gate.totalLabel->isShown()) continue;
            const std::string mine = gate.myBetLabel->isShown() ? gate.myBetLabel->text() + " of " : "";
            text += engine::format("%s %s%s; ", baccarat::gateNames[i], mine, gate.totalLabel->text());
        }
        return text;
    }
    int64_t chipsOnTable() {
        int64_t sum = 0;
        // Reads every child of the layer as a Chip, so the layer must hold nothing else.
        for (auto& chip : view().chipLayer->children()) sum += engine::as<Chip>(chip)->getValue();
        return sum;
    }

    double finishTime = 0;
};
