// The game and the practice house together: from the login screen to a table and back.
#include "tests/practice/evening.h"

#include <gtest/gtest.h>

#include "practice/table.h"

TEST(EveningTest, ANewcomerSitsDownPlaysAndLeaves) {
    Evening evening;
    evening.signIn();
    EXPECT_EQ(evening.session().user->ag, evening.me().chips);
    EXPECT_EQ(evening.session().user->vip, 0);

    evening.sitDown(9009);
    ASSERT_TRUE(evening.screens().gameView);
    const practice::Table& table = *evening.server.tableOf(evening.me());
    EXPECT_TRUE(evening.bench.runUntil([&] { return table.isRunning; }, 20));
    EXPECT_TRUE(evening.bench.runUntil([&] { return !table.isRunning; }, 300));
    EXPECT_TRUE(evening.bench.runUntil([&] { return evening.me().vip == 1; }, 30));

    SocketSend::sendBackGame();
    EXPECT_TRUE(evening.bench.runUntil([&] { return !evening.screens().gameView; }, 300));
    evening.bench.run(1);
    EXPECT_EQ(evening.session().user->ag, evening.me().chips);
}
