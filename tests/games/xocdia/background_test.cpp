// All tables whose betting clock runs in `timeDice`, against their practice dealers.
#include <gtest/gtest.h>

#include "tests/support/players/play_fixture.h"

namespace {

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
