// A slot machine that the test tells what its reels show.
#pragma once

#include "core/StringUtil.h"
#include "games/slot/SlotView.h"
#include "practice/games/slot/rules.h"
#include "tests/support/hands.h"
#include "tests/support/table_fixture.h"

// Stands in for the server of a slot table. configure sends the state of the table and answer the
// result of a spin, both with reels written as letters, which grid turns into symbol numbers.
// shownReels goes the other way, from the pictures on the screen back to letters, so a test can
// compare what it sent with what is seen. sitDown sets the chips before the state arrives, because
// the first bet is reckoned from them.
struct SlotTable : TableFixture {
    explicit SlotTable(const Bench::Options& options = {}, const char* language = "EN")
        : TableFixture(options, language) {
        session.timeWithoutPacket = 0;
    }

    SlotView& view() { return *engine::as<SlotView>(table); }

    // Five reels of three, in the letters of the dealer's strips: "KJA Qhd sc1 23W SKJ".
    static std::string grid(const std::string& reels) {
        std::string text;
        // Four characters make a step, three letters and a space. A short last reel such as "JA"
        // yields a list of two, which the tests for unreadable results use.
        for (size_t start = 0; start < reels.size(); start += 4) {
            std::vector<int> ids;
            // A letter that is not in symbolLetters, such as "?", gives npos and so the number -1.
            for (const char letter : reels.substr(start, 3))
                ids.push_back(int(practice::slot::symbolLetters.find(letter)));
            text += (text.empty() ? "" : ",") + listed(ids);
        }
        return "[" + text + "]";
    }
    // Both the first picture of the table and the default result, so a default spin ends on the
    // symbols it started from.
    static constexpr const char* blank = "KJA Qhd sc1 23K JAQ";  // no win

    // With twenty lines; the first three are the middle, top and bottom row.
    void configure(const std::string& more = "'MarkBet': [5, 10, 20]", const std::string& reels = blank) {
        std::string lines;
        for (int line = 0; line < 20; ++line)
            lines += (line ? "," : "") + listed(practice::slot::rowsOfLine(line));
        // The text in `more` is put in as further members after a comma, so it must hold at least
        // one.
        say("{'evt': 'ctable', 'data': {'M': 5, 'Id': 7, 'views': " + grid(reels) + ", 'payLine': [" + lines +
            "], " + more + "}}");
    }
    void sitDown(int64_t chips, const std::string& more = "'MarkBet': [5, 10, 20]") {
        session.user->ag = chips;
        openGame(9008);
        configure(more);
    }

    // The defaults describe a paid spin that wins nothing; a test names just what differs.
    struct Result {
        std::string reels = blank;
        std::vector<int> lines{};  // each wins `lineWin`
        int64_t lineWin = 50, scatterWin = 0;
        int type = 0, freeSpinsLeft = 0;
        bool isFree = false;
        std::string levels = "[]";
    };
    void answer(const Result& result) {
        std::string details;
        for (size_t i = 0; i < result.lines.size(); ++i)
            details += engine::format("%s{'win': %lld}", i ? "," : "", result.lineWin);
        // Two lines at 50 and a scatter win of 30 make 130.
        const int64_t win = std::ssize(result.lines) * result.lineWin + result.scatterWin;
        // The stake has left session.user->ag when the request went out, so the new balance adds
        // the win and takes nothing off: 3,800 and 130 give 3,930.
        say(
            engine::format("{'evt': 'slotViews', 'slotViews': %s, 'agWin': %lld, 'AG': %lld, 'freeSpinLeft': "
                           "%d, 'winType': %d, "
                           "'freeSpin': %s, 'winningLine': %s, 'lineDetail': [%s], 'MarkBet': %s}",
                           grid(result.reels), win, session.user->ag + win, result.freeSpinsLeft, result.type,
                           result.isFree ? "true" : "false", listed(result.lines), details, result.levels));
    }

    void tapSpin() { bench.tap(view().btnSpin.get()); }
    // The finger stays down until the test calls bench.lift.
    void pressSpin() { bench.press(view().btnSpin->worldPlace()); }
    void spinTo(const Result& result) {
        tapSpin();
        answer(result);
        untilReelsStand();
    }
    // A failed ASSERT in a helper leaves the helper alone; the calling test runs on.
    void untilReelsStand() {
        ASSERT_TRUE(bench.runUntil([this] { return !view().isSpinning; }));
    }
    void untilNextRequest() {
        // Counted on entry, so a request that went out before the call does not satisfy the wait.
        const int before = sent.count("spin");
        ASSERT_TRUE(bench.runUntil([&] { return sent.count("spin") > before; }, 30));
    }

    // By the pictures that stand at the fifteen places; "?" where there is none.
    std::string shownReels() {
        std::string text;
        for (auto& column : view().listReelCol) {
            text += text.empty() ? "" : " ";
            for (int row = 0; row < 3; ++row) text += letterAt(*column, row);
        }
        return text;
    }
    // Looks through the strips of the column for a symbol within half a unit of the row's place. A
    // reel that stands between two places therefore gives "?".
    static char letterAt(const ReelCol& column, int row) {
        for (auto& strip : column.reelNodes) {
            for (auto& symbol : strip->symbols) {
                if (engine::distance(symbol->worldPlace(), column.worldPlaceOf(row)) > 0.5f) continue;
                const std::string& name = symbol->pictureName();
                // The file name begins with the symbol's number, and stoul stops at the first
                // character that is no digit: ".../7.png" is read as 7.
                return practice::slot::symbolLetters[std::stoul(name.substr(name.rfind('/') + 1))];
            }
        }
        return '?';
    }
};
