// Long sessions at the practice tables, on a bad link.
#include <gtest/gtest.h>

#include "tests/support/game_fixture.h"

// Cuts the link to the practice server during play and checks that the client links up again by
// itself, without falling back to the login screen. A seat may be lost in a round, but the table
// screen must agree with the server about it, and one seat at least must be kept over all rounds.
TEST(BadLink, WheneverItIsCutThePlayerFindsBackToHisSeat) {
    GameFixture fixture;
    fixture.signIn();
    int seatsKept = 0;
    for (const double second : {0.0, 0.1, 0.7, 3.0, 11.0}) {
        if (!screens().gameView) fixture.sitDown(9009);
        fixture.bench.run(second);
        const int links = fixture.server.links;
        fixture.server.cut();
        ASSERT_TRUE(fixture.bench.runUntil([&] { return fixture.server.links > links; }, 30)) << second;
        fixture.bench.run(3);
        const bool hasSeat = fixture.server.tableOf(fixture.me());
        EXPECT_EQ(bool(screens().gameView), hasSeat) << second;
        EXPECT_FALSE(screens().loginView) << second;
        seatsKept += hasSeat;
    }
    EXPECT_GT(seatsKept, 0);
}

TEST(BadLink, AMoveThatWasSwallowedIsNotRepeated) {
    GameFixture fixture;
    fixture.signIn();
    fixture.sitDown(9009);
    fixture.server.cut();
    // No bench time passes between cut and tip, and the tip must not be sent later over the second
    // link.
    SocketSend::sendTipDealer();
    fixture.bench.run(40);
    EXPECT_EQ(fixture.server.links, 2);
    EXPECT_EQ(fixture.server.count("tip"), 0);
}
