// What is shown once the reels stand.
#include <cmath>

#include "tests/games/slot/table_fixture.h"

namespace {

// Starts with 4000 chips; a spin costs 200, so the balance reads 3,800 while a win is pending.
struct SlotResult : testing::Test, SlotTable {
    SlotResult() { sitDown(4000); }

    // The first row wins with three kings, one of them wild; the second with four hearts.
    const Result twoLines = {.reels = "Khs Whc Khd JhA Q12", .lines = {1, 0}};

    // The title and the amount are read together, since the same number may be a win, a last win
    // or a total.
    std::string win() { return view().lbWinTitle->text() + " " + view().lbWin->text(); }
    // Reel and row of each framed symbol.
    std::string framedCells() {
        std::string cells;
        for (auto& box : view().listLineHighlight) {
            // The numbers 0 to 14 are five reels of three rows: 7 is reel 2, row 1, and gives "21
            // ". A frame belongs to the cell whose place is less than one unit away.
            for (int i = 0; i < 15; ++i) {
                if (engine::distance(box->worldPlace(),
                                     view().listReelCol[size_t(i / 3)]->worldPlaceOf(i % 3)) < 1)
                    cells += engine::format("%d%d ", i / 3, i % 3);
            }
        }
        return cells;
    }
    // Each with the second at which it began, until the machine is ready or spins again.
    std::string celebrations() {
        std::string seen, last;
        const double start = bench.now();
        // Cut to tenths, so that a frame more or less rarely changes the text: 2.57 reads 2.5.
        const auto seconds = [&] { return std::floor((bench.now() - start) * 10) / 10; };
        for (; view().isRunningEff; bench.step()) {
            // Nothing, or a node that is no skeleton, counts as a gap with an empty name. After a
            // gap the same animation is listed again.
            const auto* const overlay = engine::as<engine::Skeleton>(view().celebration.get());
            const std::string name(overlay ? overlay->animation() : "");
            if (name != last && overlay) seen += engine::format("%s %.1f, ", name, seconds());
            last = name;
        }
        return seen + engine::format("end %.1f", seconds());
    }
};

}  // namespace

TEST_F(SlotResult, LinesShowTogetherThenInTurnsWithTheirRunsFramed) {
    spinTo(twoLines);
    const double start = bench.now();
    bench.runTo(start + 1);
    EXPECT_EQ(win(), "Win 100");
    EXPECT_EQ(view().listLineDraw.size(), 0u) << "the wild comes first";
    // At four seconds both lines are drawn at full strength, and no symbol is framed yet.
    bench.runTo(start + 4);
    for (auto& line : view().listLineDraw) EXPECT_EQ(line->opacity(), 255);
    EXPECT_EQ(framedCells(), "");

    // Now they take turns: the three kings in the top row, then the four hearts below, then the
    // kings again after ten seconds. The line that is not in turn is hidden.
    bench.runTo(start + 6);
    EXPECT_EQ(framedCells(), "00 10 20 ");
    EXPECT_EQ(view().listLineDraw.at(1)->opacity(), 0);
    EXPECT_TRUE(bench.shows("Pays 50 chips"));
    EXPECT_EQ(view().listStatusIcon.at(1)->pictureName(), "img/game/slot/9008/0.png");
    bench.runTo(start + 9.9);
    EXPECT_EQ(framedCells(), "01 11 21 31 ");
    // The 100 won join the balance only when both lines have had their turn: 3,800 just before ten
    // seconds, 3,900 just after.
    EXPECT_EQ(view().lbMoney->text(), "3,800");

    bench.runTo(start + 10.1);
    EXPECT_EQ(view().lbMoney->text(), "3,900");
    EXPECT_EQ(framedCells(), "00 10 20 ");
    bench.runTo(start + 15.1);
    EXPECT_TRUE(bench.shows("Press SPIN to play"));
}

TEST_F(SlotResult, ATapCutsItShortAndTheNextOneSpins) {
    spinTo(twoLines);
    bench.run(6);
    // While a result is showing, a tap ends it and pays it into the balance but sends no request.
    // Even 20 seconds later the count is still 1.
    tapSpin();
    EXPECT_EQ(framedCells(), "");
    EXPECT_EQ(win(), "Last win 100");
    EXPECT_EQ(view().lbMoney->text(), "3,900");
    bench.run(20);
    EXPECT_EQ(sent.count("spin"), 1);
    EXPECT_EQ(view().listLineDraw.size(), 0u);
    tapSpin();
    EXPECT_EQ(sent.count("spin"), 2);
}

TEST_F(SlotResult, CelebrationsFollowEachOther) {
    // The times count from the moment the reels stand. A stake of 200 at 10 a line makes 20 lines,
    // so 20 and -1 name none, and the result still plays to its end. Five jacks in the middle row
    // bring "1o" ahead of the big win, a mega win begins as a big one, and three scatters play
    // "animation" first.
    const std::pair<Result, const char*> cases[] = {
        {{}, "end 0.0"},
        {{.reels = "KJA QJd sJ1 23K JAQ", .lines = {0, 20, -1}}, "end 5.0"},
        {{.reels = "KJA QJd sJ1 2JK AJQ", .lines = {0}, .type = 1}, "1o 2.5, bigwin 4.8, end 11.8"},
        {{.scatterWin = 30, .type = 2}, "bigwin 0.0, megawin 3.0, end 8.0"},
        {{.reels = "SJA Shd sc1 23S JAQ", .scatterWin = 9, .type = 101, .freeSpinsLeft = 5},
         "animation 2.0, bigwin 4.0, end 8.5"},
    };
    for (const auto& [result, expected] : cases) {
        spinTo(result);
        EXPECT_EQ(celebrations(), expected);
    }
    // The last case left five free spins, so the machine has asked for the next one itself.
    EXPECT_EQ(sent.last("spin"), R"({"evt":"spin","singleLineBet":10,"isFreeSpin":true})");
}

TEST_F(SlotResult, ASeriesAddsUpAndKeepsItsGreatestWinForTheEnd) {
    spinTo({.type = 100, .freeSpinsLeft = 3});
    untilNextRequest();
    answer({.scatterWin = 3000, .type = 2, .freeSpinsLeft = 2, .isFree = true});
    untilReelsStand();
    // Inside a series even a win of type 2 brings no celebration; it is kept for the end.
    EXPECT_EQ(celebrations(), "end 0.0");
    answer({.scatterWin = 2000, .type = 1, .freeSpinsLeft = 1, .isFree = true});
    untilNextRequest();
    bench.run(0.5);
    EXPECT_EQ(win(), "Total win 5,000");
    // The total grows to 5,000 while the balance stays at 4000 - 200 until the series is over.
    EXPECT_EQ(view().lbMoney->text(), "3,800");

    answer({.isFree = true});
    untilReelsStand();
    bench.run(6);
    EXPECT_NE(bench.treeOf(view().celebration).find("5,000"), std::string::npos);
    EXPECT_FALSE(view().color() == engine::colors::white);
    tapSpin();
    bench.run(3);
    EXPECT_TRUE(view().color() == engine::colors::white) << "the shade goes with the celebration";
    // The last spin won nothing, but the largest win of the series was a mega win, and that names
    // the total. The balance becomes 3,800 + 5,000.
    EXPECT_EQ(win(), "Mega win 5,000");
    EXPECT_EQ(view().lbMoney->text(), "8,800");
    EXPECT_FALSE(view().bgFreeSpin->isVisible());
    // One paid spin and three free ones; the tap above ended the celebration and did not spin.
    EXPECT_EQ(sent.count("spin"), 4);
}

TEST_F(SlotResult, ChipsBoughtWhileTheReelsTurnMakeItAskForTheBalance) {
    for (const int bought : {0, 1000}) {
        // Clears the requests of the pass before, so the count belongs to this one.
        sent.forget();
        tapSpin();
        answer({.reels = twoLines.reels});
        // The account changes between the answer and its showing. The balance on the screen can
        // then no longer be trusted to match, and one "uag" is sent; with 0 bought none is.
        session.user->ag += bought;
        bench.run(10);
        EXPECT_EQ(sent.count("uag"), bought ? 1 : 0);
    }
}

TEST_F(SlotResult, AWinCountsWhenHeLeavesBeforeItIsShown) {
    say("{'evt': 'stable', 'data': {'ArrP': " + seats({"an"}) + "}}");
    tapSpin();
    answer(twoLines);
    bench.tap(view().btnBack.get());
    EXPECT_EQ(sent.count("autoExit"), 1);
    table->remove();
    // 4000 - 200 + 100: the win reaches the account although the table went before showing it.
    EXPECT_EQ(session.user->ag, 3900);
}
