// Whole evenings at the practice tables, on a bad line.
#include <gtest/gtest.h>

#include "tests/practice/evening.h"

// Plays on through cuts of the line made at different moments after sitting down, using the
// evening fixture for the player and his server. The link count is read before each cut, so that a
// higher one proves a new link. After that the client's table screen and the server's seat must
// match.
TEST(BadLine, WheneverItIsCutThePlayerFindsBackToHisSeat) {
    Evening evening;
    evening.signIn();
    int seatsKept = 0;
    for (const double second : {0.0, 0.1, 0.7, 3.0, 11.0}) {
        if (!screens().gameView) evening.sitDown(9009);
        evening.bench.run(second);
        const int links = evening.server.links;
        evening.server.cut();
        ASSERT_TRUE(evening.bench.runUntil([&] { return evening.server.links > links; }, 30)) << second;
        evening.bench.run(3);
        const bool hasSeat = evening.server.tableOf(evening.me());
        EXPECT_EQ(bool(screens().gameView), hasSeat) << second;
        EXPECT_FALSE(screens().loginView) << second;
        seatsKept += hasSeat;
    }
    EXPECT_GT(seatsKept, 0);
}

TEST(BadLine, AMoveThatWasSwallowedIsNotRepeated) {
    Evening evening;
    evening.signIn();
    evening.sitDown(9009);
    evening.server.cut();
    SocketSend::sendTipDealer();
    evening.bench.run(40);
    // One link from signing in and one that replaced it; more would mean needless reconnecting.
    EXPECT_EQ(evening.server.links, 2);
    EXPECT_EQ(evening.server.count("tip"), 0);
}
