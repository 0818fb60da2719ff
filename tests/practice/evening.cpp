// The game and the practice house together: from the login screen to a table and back.
#include "tests/practice/evening.h"

#include <gtest/gtest.h>

#include "practice/table.h"

TEST(EveningTest, ALostLinkLeadsBackToTheTable) {
    Evening evening;
    evening.signIn();
    evening.sitDown(9009);
    practice::Table& table = *evening.server.tableOf(evening.me());
    EXPECT_TRUE(evening.bench.runUntil([&] { return table.isRunning; }, 20));
    evening.bench.run(8);
    evening.server.cut();
    EXPECT_TRUE(evening.bench.runUntil([&] { return evening.server.links > 1; }, 40));
    EXPECT_TRUE(evening.bench.runUntil([&] { return screens().gameView; }, 5));
    EXPECT_TRUE(table.seatOf(evening.me()));
    EXPECT_TRUE(table.isRunning);
}

TEST(EveningTest, ANewcomerSitsDownPlaysAndLeaves) {
    Evening evening;
    evening.signIn();
    EXPECT_EQ(user().ag, evening.me().chips);
    EXPECT_EQ(user().vip, 0);

    evening.sitDown(9009);
    ASSERT_TRUE(screens().gameView);
    const practice::Table& table = *evening.server.tableOf(evening.me());
    EXPECT_TRUE(evening.bench.runUntil([&] { return table.isRunning; }, 20));
    EXPECT_TRUE(evening.bench.runUntil([&] { return !table.isRunning; }, 300));
    EXPECT_TRUE(evening.bench.runUntil([&] { return evening.me().vip == 1; }, 30));

    SocketSend::sendBackGame();
    EXPECT_TRUE(evening.bench.runUntil([&] { return !screens().gameView; }, 300));
    evening.bench.run(1);
    EXPECT_EQ(user().ag, evening.me().chips);
}
