// The machines share view and dealer, so one is soaked: that with the most lines and free spins. The others
// differ in their rows, pictures and strips, which a short visit covers.
#include "tests/support/soak/soak.h"

#include "tests/support/players/play_fixture.h"

INSTANTIATE_TEST_SUITE_P(Slot, Soak, soakRows({1009}), testing::PrintToStringParamName());

class SlotVisit : public testing::TestWithParam<int>, public PlayFixture {
protected:
    SlotVisit() : PlayFixture({.framesPerSecond = 10}) { player = tapPlayer(GetParam()); }
};

INSTANTIATE_TEST_SUITE_P(Slot, SlotVisit, testing::Values(9008, 1008), testing::PrintToStringParamName());

TEST_P(SlotVisit, FromTheIconThroughSpinsAndOut) {
    signIn();
    ASSERT_TRUE(takeSeat()) << bench.tree();
    for (int spin = 0; spin < 5; ++spin) {
        ASSERT_TRUE(playRound()) << bench.tree();
        ASSERT_EQ(watchResult(), "");
    }
    ASSERT_TRUE(leaveTable()) << bench.tree();
    bench.run(3);
    EXPECT_EQ(user().ag, me().chips);
    EXPECT_EQ(bench.missingFiles(), std::vector<std::string>());
}
