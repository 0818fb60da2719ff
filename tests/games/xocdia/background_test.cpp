// The tables whose rounds go on while the player is away.
#include <gtest/gtest.h>

#include "games/baccarat/BaccaratGameView.h"
#include "games/baucua/BauCuaView.h"
#include "games/roulette/RoultteView.h"
#include "games/xocdia/XocDiaGameView.h"
#include "table/Player.h"
#include "tests/support/players/play_fixture.h"

namespace {

// Against their practice dealers, where the betting clock runs in `timeDice`.
struct BettingClock : testing::TestWithParam<int>, PlayFixture {
    BettingClock() : PlayFixture({.framesPerSecond = 10}) {
        player = tapPlayer(GetParam());
        signIn();
    }

    static bool showsResult() { return session().listDelayEvt.isHeld(); }
    double secondsUntil(const std::function<bool()>& isSo) {
        const double start = bench.now();
        EXPECT_TRUE(bench.runUntil(isSo, 60));
        return bench.now() - start;
    }
    // How much longer the betting lasts than the clock says.
    double spareSeconds() {
        const int shown = session().timeDice;
        return secondsUntil(showsResult) - shown;
    }
};

}  // namespace

INSTANTIATE_TEST_SUITE_P(OpenTables, BettingClock, testing::Values(8803, 8813, 9500),
                         testing::PrintToStringParamName());

TEST_P(BettingClock, IsRightForARoundThatStartedInTheBackground) {
    ASSERT_TRUE(takeSeat());
    ASSERT_TRUE(playRound());
    secondsUntil(showsResult);
    const double pause = secondsUntil([] { return !showsResult() && session().timeDice > 5; });
    bench.run(6);
    const double usual = spareSeconds();

    bench.toBackground();
    bench.run(pause + 7);
    bench.toForeground();
    bench.run(2);
    ASSERT_FALSE(showsResult());
    const int first = session().timeDice;
    secondsUntil([first] { return session().timeDice < first; });
    EXPECT_NEAR(spareSeconds(), usual, 1.6);
}

namespace {

// Nobody else plays here, so nothing but the start tells of the new round.
struct LonelyTable {
    int gameId;
    std::string finish, start;
    double pause;         // from the result to the next start, as the practice dealers have it
    double betSeconds;    // from the start on
    double startSeconds;  // that the table takes until it accepts bets
    bool (*isBetting)();
};
void PrintTo(const LonelyTable& table, std::ostream* out) {
    *out << table.gameId;
}

template <class View>
View& openView() {
    return *engine::as<View>(screens().gameView.get());
}

const LonelyTable lonelyTables[] = {
    {9500,
     R"({"evt": "finish", "data": {"playerCards": [{"code": 9}, {"code": 13}],
         "bankerCards": [{"code": 4}, {"code": 17}], "player": true, "results": []}})",
     R"({"evt": "start", "data": {"finishAfter": 15000}})", 16.2, 15, 0,
     [] { return openView<BaccaratGameView>().betOpen; }},
    {8803, R"({"evt": "finish", "dice1": 1, "dice2": 2, "dice3": 3, "data": []})",
     R"({"evt": "startgame", "time": 23})", 15.5, 23, 3.5, [] { return openView<BauCuaView>().bettingOpen; }},
    {8813, R"({"evt": "finish", "result": 1, "data": []})", R"({"evt": "startgame", "time": 25})", 11, 25, 5,
     [] { return openView<XocDiaGameView>().bettingOpen; }},
    {1111, R"({"evt": "finish", "result": 7, "data": []})", R"({"evt": "timeToStart", "data": "60"})", 25, 60,
     1, [] { return openView<RoultteView>().isBetTime; }}};

struct Absence : testing::TestWithParam<LonelyTable>, PlayFixture {
    Absence() : PlayFixture({.framesPerSecond = 10}) {
        signIn();
        server.hasDealer = false;
        sitDown(GetParam().gameId);
        server.tellTable(engine::format(
            R"({"evt": "stable", "data": {"M": 100, "Id": 7, "ArrP": [{"N": "%s", "AG": 5000, "id": %lld}]}})",
            user().name, user().userId));
        bench.run(1);
    }

    // The time for bets that is left when the table accepts them, if he leaves and comes back so many seconds
    // after the result.
    double timeToBet(double leaves, double comesBack) {
        const LonelyTable& table = GetParam();
        const double result = bench.now() + 1, start = result + table.pause;
        server.tellTable(table.finish, 1);
        server.tellTable(table.start, 1 + table.pause);
        bench.runTo(result + leaves);
        goAway(comesBack - leaves);
        bench.runTo(std::max(start, bench.now()) + 0.5);  // what came meanwhile follows event by event
        EXPECT_TRUE(bench.runUntil(table.isBetting, 60));
        return start + table.betSeconds - bench.now();
    }
};

}  // namespace

INSTANTIATE_TEST_SUITE_P(OpenTables, Absence, testing::ValuesIn(lonelyTables),
                         testing::PrintToStringParamName());

TEST_P(Absence, DuringAResultCostsNoTimeToBetAfterwards) {
    const LonelyTable& table = GetParam();
    // When he leaves and comes back, in seconds after the result.
    const std::pair<double, double> cases[] = {
        {1, table.pause + 1},      // the next round has just begun
        {1, table.pause + 4},      // some time ago
        {1, table.pause - 1},      // is about to begin
        {-0.5, table.pause + 2}};  // the result, too, came while he was away
    for (auto& [leaves, comesBack] : cases) {
        const double late = std::max(comesBack - table.pause, 0.0), left = timeToBet(leaves, comesBack);
        EXPECT_GE(left, table.betSeconds - table.startSeconds - late - 1) << comesBack;
    }
}

TEST_P(Absence, IsWhatCutsAResultShort) {
    const LonelyTable& table = GetParam();
    server.tellTable(table.finish);
    server.tellTable(table.start, table.pause - 4);
    bench.run(table.pause - 3.2);
    EXPECT_TRUE(session().listDelayEvt.isHeld());
    EXPECT_FALSE(table.isBetting());
}

TEST_P(Absence, DuringAResultStillTellsMeWhatIHaveWon) {
    const LonelyTable& table = GetParam();
    const std::string mine = engine::format(
        R"([{"N": "%s", "pid": %lld, "playerId": %lld, "AG": 7000, "ag": 7000, "M": 2000, "agWin": 2000}])",
        user().name, user().userId, user().userId);
    server.tellTable(StringUtil::replaceAll(table.finish, "[]", mine));
    server.tellTable(table.start, table.pause);
    bench.run(1);
    goAway(table.pause);
    EXPECT_TRUE(bench.runUntil([this] { return bench.shows("+2K"); }, 2));
    EXPECT_EQ(screens().gameView->me->money, 7000);
}
