// Random taps, drags, keys, absences, link cuts and damaged events on all screens, from the first start on.
//
// A run is a series of episodes, two in three of which begin at a table. After each, a player must find his
// way back to the game list, no asset may have been missing, and the balance shown there must be the
// server's. The game has to believe a damaged event, so after an episode with such events (every second) the
// link is cut, and the balance is compared after the new login. After all others it is compared as it stands,
// and before that the amounts on the seats of a table that is still open.
//
// Each step is logged with its seed and number, so the last such line before a failure or a crash says where
// it happened. SOAK_SEED=7 repeats the run of seed 7 in the first case (the others take the seeds after it),
// and SOAK_LENGTH=20 makes it 20 times as long. Start the test program itself for that, with
// --gtest_filter=*/0: ctest ends a case after two minutes.
#include <gtest/gtest.h>

#include "tests/support/soak/settings.h"
#include "tests/system/random_input.h"
#include "tests/system/way_back.h"
#include "ui/layers.h"
#include "ui/widgets.h"

namespace {

constexpr int randomCases = 4, episodesInRun = 6, tablesInRun = 4, stepsInEpisode = 75;
constexpr double linkDelays[] = {0.01, 0.01, 0.3, 1.5};  // seconds
constexpr int64_t balances[] = {0, 900, 15'000, 400'000, 5'000'000, 3'000'000'000};
constexpr int damageWeights[] = {40, 150, 600};
constexpr int vipLevels[] = {0, 1, 2, 5, 10};

class RandomRun : public testing::TestWithParam<int> {
protected:
    ~RandomRun() override { std::cout << input.report() << std::endl; }

    void playEpisode(int episode) {
        input.link.setDelay(input.anyOf(linkDelays));
        if (episode % 3 != 0) {
            input.player = tapPlayers()[nextPlayer++ % tapPlayers().size()];
            ASSERT_TRUE(input.takeSeat()) << "No seat at game " << input.player.gameId << "\n"
                                          << bench.tree();
        }
        const bool hasDamage = episode % 2 == 1;
        input.damageWeight = hasDamage ? input.anyOf(damageWeights) : 0;
        const int length = 1 + episode / episodesInRun % 3;  // a long run also stays for longer
        for (int i = 0; i < length * stepsInEpisode; ++i) ASSERT_NO_FATAL_FAILURE(takeStep());
        input.link.stopDamage();
        bench.runUntil([this] { return !input.link.isStalled(); }, 60);
        // The shop asks for the balance when it closes.
        ASSERT_TRUE(closePopups(bench, input.chance)) << "It can't be closed.\n" << bench.tree();
        if (!hasDamage && screens().gameView) {
            ASSERT_EQ(tableDifference(input), "") << bench.tree();
            ++input.counts["table checks"];
        }
        ASSERT_TRUE(findWayBack(input, input.chance)) << "No way to the game list.\n" << bench.tree();
        if (hasDamage) {
            ASSERT_NO_FATAL_FAILURE(signInWithOtherAccountValues());
        }
        ASSERT_EQ(balanceDifference(input), "");
        ASSERT_EQ(bench.missingFiles(), std::vector<std::string>());
        ++input.counts["balance checks"];
        forgetRecords();
    }

    // An episode ends in few of the popups, so each is closed on purpose once, and any of them now and then.
    void takeStep() {
        const size_t knownViews = input.views.size();
        input.step();
        if (input.views.size() == knownViews && input.anyBelow(60) > 0) return;
        ASSERT_TRUE(closePopups(bench, input.chance)) << "It can't be closed.\n" << bench.tree();
        ++input.counts["popup checks"];
    }

    // Lobbies and some popups are only for players of a VIP level, some dialogs only for the poor.
    void signInWithOtherAccountValues() {
        input.cutLink();
        input.me().chips = input.anyOf(balances);
        input.me().vip = input.anyOf(vipLevels);
        ASSERT_TRUE(findWayBack(input, input.chance)) << "No new login.\n" << bench.tree();
    }

    void forgetRecords() {
        bench.clearLog();
        bench.playedSounds.clear();
        input.server.forget();
        input.servers.binhServer.forget();
        input.servers.web.requests.clear();
    }

    RandomInput input{soak::seed() + unsigned(GetParam())};
    Bench& bench = input.bench;
    size_t nextPlayer = input.seed * tablesInRun;  // the four cases visit all games between them
};

}  // namespace

TEST_P(RandomRun, LeavesAWayBackAndTheRightBalance) {
    bench.start<AppDelegate>();
    for (int episode = 0; episode < soak::times(episodesInRun); ++episode) {
        ASSERT_NO_FATAL_FAILURE(playEpisode(episode))
            << "Seed " << input.seed << ", after step " << input.steps;
    }
    EXPECT_GE(std::ssize(input.games), tablesInRun);
    EXPECT_GE(std::ssize(input.views), 12) << "The input stays on the surface.";
}
INSTANTIATE_TEST_SUITE_P(Seeded, RandomRun, testing::Range(0, randomCases));

TEST(FaultyLink, StaysOpenWhenItDamagesEvents) {
    PlayFixture fixture({.framesPerSecond = FaultyLink::framesPerSecond});
    FaultyLink link(fixture.servers, 1);
    fixture.bench.alongside([&] { link.step(); });
    fixture.signIn();
    link.damageNextEvents(20);
    fixture.bench.run(10);
    EXPECT_GT(link.damagedEvents, 0);
    EXPECT_EQ(fixture.server.links, 1);
}

TEST(WayBack, NoticesAWrongBalanceAndABlockedScreen) {
    PlayFixture fixture({.framesPerSecond = FaultyLink::framesPerSecond});
    std::mt19937 chance;
    fixture.start();
    ASSERT_TRUE(findWayBack(fixture, chance, 30));
    EXPECT_EQ(balanceDifference(fixture), "");
    ++fixture.me().chips;
    EXPECT_NE(balanceDifference(fixture), "");
    fixture.bench.add(ui::touchCatcher(), layers::top);
    EXPECT_FALSE(findWayBack(fixture, chance, 30));
}
