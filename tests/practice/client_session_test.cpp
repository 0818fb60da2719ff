// The game and the practice servers together: from the login screen to a table and back.
#include "tests/support/game_fixture.h"

#include <gtest/gtest.h>

#include "core/ConfigLoader.h"
#include "engine/clock.h"
#include "popups/rewards/DailyBonus.h"
#include "practice/table.h"
#include "ui/ProgressLayer.h"

// The link is cut in the middle of a round. The game must open a second link by itself and show
// the table again, while the server keeps the seat and the round goes on.
TEST(ClientSession, ALostLinkLeadsBackToTheTable) {
    GameFixture fixture;
    fixture.signIn();
    fixture.sitDown(9009);
    // The server's own table, not what the game shows of it, so it can be read while the link is
    // down.
    practice::Table& table = *fixture.server.tableOf(fixture.me());
    EXPECT_TRUE(fixture.bench.runUntil([&] { return table.isRunning; }, 20));
    fixture.bench.run(8);
    fixture.server.cut();
    EXPECT_TRUE(fixture.bench.runUntil([&] { return fixture.server.links > 1; }, 40));
    EXPECT_TRUE(fixture.bench.runUntil([&] { return screens().gameView; }, 5));
    EXPECT_TRUE(table.seatOf(fixture.me()));
    EXPECT_TRUE(table.isRunning);
}

TEST(ClientSession, NobodyWaitsForTheAnswerOfALostLink) {
    GameFixture fixture;
    fixture.signIn();
    fixture.server.cut();
    const int links = fixture.server.links;
    // The layer is given 30 seconds and the loop below lasts 1.5, so if it is gone by then, the
    // new link took it away and not its own time limit.
    screens().showProgressLayer(true, 30);
    for (int i = 0; i < 3; ++i) {  // the first request still seems to go out
        // A request on a dead link is what makes the game notice the loss and connect again.
        SocketSend::sendPlayNow(9009);
        fixture.bench.run(0.5);
    }
    EXPECT_GT(fixture.server.links, links);
    EXPECT_FALSE(screens().progressLayer);
    EXPECT_TRUE(screens().gameListView);
}

TEST(ClientSession, NothingCoversTheTableOfWhoComesBackToIt) {
    GameFixture fixture;
    Bench& bench = fixture.bench;
    fixture.signIn();
    fixture.sitDown(9009);
    const practice::Table& table = *fixture.server.tableOf(fixture.me());
    ASSERT_TRUE(bench.runUntil([&] { return table.isRunning; }, 20));
    fixture.me().gift = 2000;  // of which a dialog reminds at the game list
    bench.toBackground();
    // Moves the clock on by 61 seconds while the game is in the background. Back in front it must
    // take the link for lost and say so at once.
    bench.setClock(engine::milliseconds() + 61'000);
    bench.toForeground();
    EXPECT_TRUE(bench.shows(CFS("low_network")));
    ASSERT_TRUE(bench.runUntil([] { return screens().gameView; }));
    // Long enough for a late warning or the reminder of the gift to turn up over the table, which
    // neither may do.
    bench.run(5);
    EXPECT_FALSE(bench.shows(CFS("low_network")));
    EXPECT_FALSE(bench.shows(CFS("has_mail_show_gold")));
    screens().gameView->leave();
    // The reminder was only put off: it comes when he is back at the game list.
    EXPECT_TRUE(bench.runUntil([&] { return bench.shows(CFS("has_mail_show_gold")); }, 30));
}

TEST(ClientSession, AServerThatWasFrozenLeavesNoWarningOverTheTable) {
    GameFixture fixture;
    Bench& bench = fixture.bench;
    fixture.signIn();
    fixture.sitDown(9009);
    const practice::Table& table = *fixture.server.tableOf(fixture.me());
    ASSERT_TRUE(bench.runUntil([&] { return table.isRunning; }, 20));
    // The link stays open but each answer is 30 seconds late. The game gives up the table and
    // warns, then has to find its way back and take the warning down unaided.
    fixture.server.delay = 30;
    ASSERT_TRUE(bench.runUntil([&] { return bench.shows(CFS("low_network")); }, 60));
    EXPECT_FALSE(screens().gameView);
    ASSERT_TRUE(bench.runUntil([] { return screens().gameView; }, 30));
    EXPECT_FALSE(bench.shows(CFS("low_network")));
}

TEST(ClientSession, ANewcomerSitsDownPlaysAndLeaves) {
    GameFixture fixture;
    fixture.signIn();
    EXPECT_EQ(user().ag, fixture.me().chips);
    EXPECT_EQ(user().vip, 0);

    fixture.sitDown(9009);
    ASSERT_TRUE(screens().gameView);
    const practice::Table& table = *fixture.server.tableOf(fixture.me());
    EXPECT_TRUE(fixture.bench.runUntil([&] { return table.isRunning; }, 20));
    // One full round has to end before the game asks for the first VIP level with "uvip".
    EXPECT_TRUE(fixture.bench.runUntil([&] { return !table.isRunning; }, 300));
    EXPECT_TRUE(fixture.bench.runUntil([&] { return fixture.server.count("uvip") == 1; }, 30));

    SocketSend::sendBackGame();
    // Leaving may have to wait for the end of a running round, hence the long limit.
    EXPECT_TRUE(fixture.bench.runUntil([&] { return !screens().gameView; }, 300));
    EXPECT_TRUE(fixture.bench.runUntil([&] { return fixture.bench.shows(CFS("archive_vip1")); }));
    EXPECT_EQ(user().vip, 1);
    // After all the wins and losses of the table, the game and the server must still agree on the
    // balance.
    EXPECT_EQ(user().ag, fixture.me().chips);
}

TEST(ClientSession, AGuestWhoComesBackMeetsOnePopupAtATime) {
    GameFixture fixture;
    Bench& bench = fixture.bench;
    fixture.signIn();
    bench.run(3);
    // A newcomer is greeted by no popup, so whatever opens after the reconnect belongs to coming
    // back.
    EXPECT_FALSE(BasePopup::isAnyOpen());

    screens().reconnectGame();
    ASSERT_TRUE(bench.runUntil([] { return DailyBonus::getInstance(); }));
    bench.run(3);
    // The second popup has to wait until the first is dealt with; it comes only after the bonus
    // has been taken.
    EXPECT_FALSE(bench.shows(CFS("txt_protect_account")));
    bench.tap(CFS("receive"));
    EXPECT_TRUE(bench.runUntil([&] { return bench.shows(CFS("txt_protect_account")); }));
    EXPECT_EQ(user().ag, 16'000);
}
