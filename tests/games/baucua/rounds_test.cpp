/*
 * Follows rounds at the Bau Cua table from the shake to the settlement, together with the history
 * and the list of players. Times are measured from the start or the finish event, which pins down
 * when betting opens, when each part of the settlement appears and how long later events are held
 * back. Several tests send events on top of a running result, to show that money and bets still
 * land in the right round.
 */
#include "games/baucua/HistoryDice.h"
#include "tests/games/baucua/table_fixture.h"

namespace {

struct BauCuaRounds : testing::Test, BauCuaTable {
    BauCuaRounds() { sitDown({"an", "binh"}); }

    // "" while it is hidden.
    std::string clock() { return view().countdownLabel->isShown() ? view().countdownLabel->text() : ""; }
    // What the gate says that it has won: "300 x2.png".
    std::string winMark(int betId) {
        // The label is there only while the gate shows a win, so it has to be checked before it is
        // read.
        if (!gate(betId).winAmountLabel) return "";
        const std::string picture = gate(betId).multiplierImage->pictureName();
        return gate(betId).winAmountLabel->text() + " " + picture.substr(picture.rfind('/') + 1);
    }
    std::string rate(int face) { return view().history->faceRateLabels[size_t(face - 1)]->text(); }
};

}  // namespace

TEST_F(BauCuaRounds, BettingOpensAfterTheShakeAndOnlyTheResultClosesIt) {
    EXPECT_EQ(sent.count("history"), 1);
    say("{'evt': 'startgame', 'time': null}");
    const double start = bench.now();
    bench.runTo(start + 3.3);
    // At 3.3 seconds the shake still runs, and the tap must leave nothing pending.
    tapGate(1);
    EXPECT_TRUE(view().book.pending().empty());
    bench.runTo(start + 4.7);
    EXPECT_EQ(clock(), "17");

    // Moving the start back by 12 seconds acts like time spent away: 17 becomes 5, and one second
    // later the clock says 4.
    session.timeDice -= 12;  // in the background
    bench.run(1);
    EXPECT_EQ(clock(), "4");
    EXPECT_EQ(bench.playedSounds.back(), SOUNDS_CLOCK_HURRY_MP3);
    bench.run(5);
    EXPECT_EQ(clock(), "");
    // The clock has run out, but without a result the gate still takes bets.
    tapGate(1);
    EXPECT_EQ(gate(1).lbMyBet->text(), "100");

    finish({1, 2, 3});
    tapGate(1);
    EXPECT_EQ(gate(1).lbMyBet->text(), "");
    EXPECT_FALSE(view().dealBetButton->isVisible());
}

TEST_F(BauCuaRounds, ANewcomerMayBetOnlyWhileTheTableSaysSo) {
    // Betting is open with S at 1 and T above 0. With T at 2 the clock has nothing left to show
    // after the wait, yet the gates stay open.
    const std::tuple<const char*, bool, const char*> cases[] = {
        {"'T': 40, 'S': 1", true, "11"}, {"'T': 9, 'Time': 23, 'S': 1", true, "5"},
        {"'T': 2, 'S': 1", true, ""},    {"'T': 9, 'S': 0", false, ""},
        {"'T': 0, 'S': 1", false, ""},
    };
    for (auto& [state, isOpen, seconds] : cases) {
        sitDown({"binh", "an"}, state);
        bench.run(1.1);
        EXPECT_EQ(view().bettingOpen, isOpen) << state;
        EXPECT_EQ(view().dealBetButton->isVisible(), isOpen) << state;
        EXPECT_EQ(clock(), seconds) << state;
    }
}

TEST_F(BauCuaRounds, TheSettlementShowsWhatEachGatePaysAndThenTheServersBalance) {
    openBetting();
    bet("an", "6;2;15;1;7", "100;200;50;10;20");
    // The record of binh comes first, so mine has to be found by its name and not by its place.
    finish({6, 6, 2}, result("binh", 1, 1) + "," + result("an", 5620, 620));
    const double end = bench.now();
    bench.runTo(end + 2.2);
    // Stake and win together: 100 * (2 + 1) on the face and 50 * (5 + 1) on the pair.
    EXPECT_EQ(winMark(6), "300 x2.png");
    EXPECT_EQ(winMark(15), "300 x5.png");
    // A factor of 1 gets no mark, though gate 2 is paid as well.
    EXPECT_EQ(winMark(2), "");
    EXPECT_EQ(gate(2).lbMyBet->text(), "200");
    EXPECT_EQ(view().diceFaces[2]->pictureName(), "img/game/tavrek/2.png");
    // The history holds this one throw, in which two of three dice are sixes.
    EXPECT_EQ(rate(6), "66.67%");

    bench.runTo(end + 5.2);
    // The chips of the losing gates 1 and 7 are gone. By 8.4 seconds the three winning gates have
    // their payout beside the stake, which makes six.
    EXPECT_EQ(view().allChips.size(), 3u);
    EXPECT_EQ(gate(1).lbMyBet->text(), "");
    bench.runTo(end + 8.4);
    EXPECT_EQ(view().allChips.size(), 6u);
    // 5,000 less the bets of 380; the server's balance is taken over only at the end of the
    // payout.
    EXPECT_EQ(table->me->money, 4620);
    bench.runTo(end + 8.7);
    EXPECT_EQ(table->me->money, 5620);
    EXPECT_EQ(session.user->ag, 5620);
    EXPECT_EQ(overlayText(), "WIN\n+1K");  // what the three gates pay
    bench.runTo(end + 11.7);
    EXPECT_EQ(overlayText(), "");
    EXPECT_EQ(winMark(6), "");
    // The overlay has closed, but later events wait about three seconds more.
    EXPECT_TRUE(session.listDelayEvt.isHeld());
    bench.runTo(end + 14.7);
    EXPECT_FALSE(session.listDelayEvt.isHeld());
}

TEST_F(BauCuaRounds, ALossShowsAsItIsAndAnEvenRoundShowsNothing) {
    for (const auto& [change, text] : {std::pair{-1500, "LOSE\n-1.5K"}, {0, ""}}) {
        openBetting();
        finish({1, 2, 3}, result("an", 777 - change, change));
        bench.run(9);
        EXPECT_EQ(overlayText(), text);
        EXPECT_EQ(table->me->money, 777 - change);
    }
}

TEST_F(BauCuaRounds, HalfAResultShowsWhatCanBeRead) {
    openBetting();
    bet("an", "4", "100");
    // The list of results cannot be read, but the dice can, so the gate still shows 100 * (3 + 1).
    say("{'evt': 'finish', 'dice1': 4, 'dice2': 4, 'dice3': 4, 'data': '[{'}");
    bench.run(2.2);
    EXPECT_EQ(winMark(4), "400 x3.png");

    openBetting();
    // Here the dice are impossible but my record is good. The balance is taken, the history keeps
    // its one entry, and nothing is held back for a settlement.
    finish({1, 0, 7}, result("an", 6000, 1000));
    EXPECT_EQ(table->me->money, 6000);
    EXPECT_EQ(view().history->historyEntries.size(), 1u);
    bench.run(0.3);
    EXPECT_FALSE(session.listDelayEvt.isHeld());
}

// As after a while in the background.
TEST_F(BauCuaRounds, BetsOfTheNextRoundCutTheResultShortAndLandInTheirOwnRound) {
    openBetting();
    bet("an", "1", "100");
    receive(finishEvent({1, 1, 2}, result("an", 5200, 200)));
    receive(quoted("{'evt': 'startgame'}"));
    receive(betEvent("binh", "3", "700"));
    bench.run(1);
    // The result is cut short, but its balance still counts, and the new 700 must outlive the
    // clearing of the old bets.
    EXPECT_EQ(table->me->money, 5200);
    EXPECT_EQ(gate(3).lbTotalBet->text(), "700/1");
    EXPECT_EQ(gate(1).lbTotalBet->text(), "");
    EXPECT_EQ(overlayText(), "");
    bench.run(3);
    EXPECT_TRUE(view().bettingOpen);
}

TEST_F(BauCuaRounds, NeitherALateBetNorAnEarlyStartTakesMyResultAway) {
    openBetting();
    bet("an", "1", "100");
    finish({1, 1, 2}, result("an", 5200, 200));
    const double end = bench.now();
    // A fresh state of the table in the middle of the settlement must not wipe it, nor may the
    // late bet or the start at 7.3 seconds.
    receive(quoted("{'evt': 'stable', 'data': {'M': 100, 'T': 0, 'ArrP': " + seats({"an", "binh"}) + "}}"));
    receive(betEvent("binh", "3", "700"));
    bench.runTo(end + 7.3);
    receive(quoted("{'evt': 'startgame', 'time': 23}"));
    bench.runTo(end + 11.4);
    EXPECT_EQ(overlayText(), "WIN\n+300");

    ASSERT_TRUE(bench.runUntil([this] { return !clock().empty(); }));
    EXPECT_EQ(clock(), "10");  // the start has waited for 7 s
}

TEST_F(BauCuaRounds, TheHistoryKeepsTheLastTwelveAndNothingOfAnEarlierList) {
    // 0, 1, 2 and the bare 7 are no throws. The twelve that follow push out the three sixes, so
    // face 6 falls to zero and face 1 has two dice of three.
    std::string results = "[6,6,6], [0,1,2], 7";
    for (int i = 0; i < 12; ++i) results += ", [1,1,2]";
    say("{'evt': 'history', 'data': '[" + results + "]'}");
    EXPECT_EQ(rate(6), "0.00%");
    EXPECT_EQ(rate(1), "66.67%");

    say("{'evt': 'history', 'data': '[[1,2,3],[4,4,5]]'}");
    BauCuaHistory& history = *view().history;
    bench.tap(&history);
    // The new list has two throws, so the second column is filled and the third is empty, although
    // twelve stood there before.
    EXPECT_TRUE(history.historyColumnDice[1][0]->isShown());
    EXPECT_FALSE(history.historyColumnDice[2][0]->isShown());
    EXPECT_NEAR(history.newestFrame->place().x, history.historyColumnDice[1][0]->place().x, 0.1);
    EXPECT_EQ(history.historyStripDice[2]->pictureName(), "img/game/tavrek/history/5.png");
    bench.tap(IMG_POPUP_BASE_BTN_CLOSE_PNG);
    EXPECT_FALSE(history.historyOverlay->isVisible());
}

TEST_F(BauCuaRounds, TheListOfPlayersFollowsWhoComesAndGoes) {
    BauCuaPlayers& players = *view().morePlayers;
    bench.tap(&players);
    // The same player comes twice but counts once: binh and chi make +2, without me.
    for (int twice = 0; twice < 2; ++twice) say("{'evt': 'jtable', 'data': " + seat("chi", 1'234'567) + "}");
    EXPECT_EQ(players.moreBadgeLabel->text(), "+2");
    EXPECT_EQ(players.morePlayersList->rowCount(), 2);
    EXPECT_TRUE(bench.shows("1,234,567"));

    say("{'evt': 'ltable', 'Name': 'binh'}");
    EXPECT_FALSE(bench.shows("Player binh"));
    say("{'evt': 'ltable', 'Name': 'chi'}");
    // With chi the last of the others has gone, and the button goes too.
    EXPECT_FALSE(players.isVisible());
}

TEST_F(BauCuaRounds, TheHistoryWidgetKeepsTheNewestSums) {
    const auto widget = HistoryDice::create();
    table->add(widget, {300, 200}, 1000);
    // 23 sums go in and the oldest falls out, so 22 are kept. Three dice cannot reach 101, so
    // these texts cannot be mistaken for real sums.
    for (int sum = 101; sum <= 123; ++sum) widget->addResult(sum);
    for (int i = 0; i < 16; ++i) widget->addHistory(1, 2, 1 + i % 6);
    EXPECT_FALSE(bench.shows("101"));
    EXPECT_TRUE(bench.shows("102"));
    EXPECT_TRUE(bench.shows("123"));
}
