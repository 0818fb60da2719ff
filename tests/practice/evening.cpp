// The game and the practice house together: from the login screen to a table and back.
#include "tests/practice/evening.h"

#include <gtest/gtest.h>

#include "core/ConfigLoader.h"
#include "engine/clock.h"
#include "practice/table.h"
#include "ui/ProgressLayer.h"

TEST(EveningTest, ALostLinkLeadsBackToTheTable) {
    Evening evening;
    evening.signIn();
    evening.sitDown(9009);
    // tableOf finds the table by the person, and me() finds the person by the id of the signed-in
    // user, so both need signIn and sitDown first.
    practice::Table& table = *evening.server.tableOf(evening.me());
    EXPECT_TRUE(evening.bench.runUntil([&] { return table.isRunning; }, 20));
    evening.bench.run(8);
    evening.server.cut();
    EXPECT_TRUE(evening.bench.runUntil([&] { return evening.server.links > 1; }, 40));
    // The short limit counts from the moment the second link is there: the table must follow it
    // without any tap.
    EXPECT_TRUE(evening.bench.runUntil([&] { return screens().gameView; }, 5));
    EXPECT_TRUE(table.seatOf(evening.me()));
    EXPECT_TRUE(table.isRunning);
}

TEST(EveningTest, NobodyWaitsForTheAnswerOfALostLink) {
    Evening evening;
    evening.signIn();
    evening.server.cut();
    // Remembered after the cut, so a higher number later means a link that was opened since.
    const int links = evening.server.links;
    screens().showProgressLayer(true, 30);
    // Three requests spread over 1.5 seconds leave time to notice the loss, to connect again and
    // to take the layer away.
    for (int i = 0; i < 3; ++i) {  // the first request still seems to go out
        SocketSend::sendPlayNow(9009);
        evening.bench.run(0.5);
    }
    EXPECT_GT(evening.server.links, links);
    EXPECT_FALSE(screens().progressLayer);
    EXPECT_TRUE(screens().gameListView);
}

TEST(EveningTest, NothingCoversTheTableOfWhoComesBackToIt) {
    Evening evening;
    Bench& bench = evening.bench;
    evening.signIn();
    evening.sitDown(9009);
    const practice::Table& table = *evening.server.tableOf(evening.me());
    ASSERT_TRUE(bench.runUntil([&] { return table.isRunning; }, 20));
    // Set only at the server. The game hears of it when it signs in again, which is just when the
    // dialog could cover the table.
    evening.me().gift = 2000;  // of which a dialog reminds at the game list
    bench.toBackground();
    // The bench's clock jumps 61 seconds ahead, as if the game had lain in the background all that
    // time.
    bench.setClock(engine::milliseconds() + 61'000);
    bench.toForeground();
    EXPECT_TRUE(bench.shows(CFS("low_network")));
    ASSERT_TRUE(bench.runUntil([] { return screens().gameView; }));
    bench.run(5);
    EXPECT_FALSE(bench.shows(CFS("low_network")));
    EXPECT_FALSE(bench.shows(CFS("has_mail_show_gold")));
    screens().gameView->leave();
    // He sees the dialog after leaving, so being at the table delayed it and didn't swallow it.
    EXPECT_TRUE(bench.runUntil([&] { return bench.shows(CFS("has_mail_show_gold")); }, 30));
}

// Follows a guest through one round. The account's VIP level rises from 0 to 1 when the game
// claims it after that round.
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
    // The table is gone before the last balance has reached the game, so the comparison waits
    // another second.
    evening.bench.run(1);
    EXPECT_EQ(user().ag, evening.me().chips);
}
