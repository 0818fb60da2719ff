// The whole game against the practice dealer, with me as the banker.
#include <gtest/gtest.h>

#include "games/shan/ShanPlusGameView.h"
#include "tests/support/players/play_fixture.h"

// Plays by taps until the bank comes to me, loses the link in the middle of my turn, and then
// finishes the round.
TEST(ShanBank, StaysMineOverANewLinkAndEndsWithTheRightBalances) {
    PlayFixture fixture({.framesPerSecond = 10});
    fixture.player = tapPlayer(8802);
    fixture.signIn();
    fixture.me().chips = 1'000'000;
    ASSERT_TRUE(fixture.takeSeat());
    // The view is looked up afresh on each call, because a new link may replace it.
    const auto isMyTurnAsBanker = [&fixture] {
        const auto* const table = engine::as<ShanPlusGameView>(screens().gameView.get());
        return table && table->dealerName == fixture.me().name && table->drawButton->isShown();
    };
    // The bank moves among the players, so the wait for it is long but has an end.
    const double end = fixture.bench.now() + 1800;
    while (!isMyTurnAsBanker() && fixture.bench.now() < end) fixture.act();
    ASSERT_TRUE(isMyTurnAsBanker());

    const int links = fixture.currentServer().links;
    fixture.bench.toBackground();
    fixture.bench.run(1);
    fixture.bench.toForeground();
    fixture.bench.run(4);
    // Proves that a new link was really made; otherwise the next check would show nothing.
    EXPECT_GT(fixture.currentServer().links, links);
    EXPECT_TRUE(isMyTurnAsBanker());
    ASSERT_TRUE(fixture.playRound());
    EXPECT_EQ(fixture.watchResult(), "");
}
