// The end of a round that the link has held up, at every table.
#include <gtest/gtest.h>

#include <set>

#include "core/StringUtil.h"
#include "practice/table.h"
#include "table/Player.h"
#include "table/PlayerView.h"
#include "table/view/aboveTable.h"
#include "tests/support/players/play_fixture.h"
#include "tests/system/faulty_link.h"

namespace {

constexpr double longestSilence = 18;  // a longer one is a lost link

void findAmounts(const engine::Node* node, std::set<std::string>& found) {
    const auto* const label = engine::as<const engine::Label>(node);
    if (label && (label->text().starts_with('+') || label->text().starts_with('-')))
        found.insert(label->text());
    for (auto& child : node->children()) findAmounts(child, found);
}

struct LateResult : testing::TestWithParam<int>, PlayFixture {
    LateResult() : PlayFixture({.framesPerSecond = FaultyLink::framesPerSecond}), link(servers, 1) {
        bench.alongside([this] { link.step(); });
        player = tapPlayer(GetParam());
        signIn();
        EXPECT_TRUE(takeSeat());
        link.setDelay(1);  // so that a round's end is still on its way when the server has ended it
    }

    // The next round that I play ends, and nothing is heard for so long. Gives back my net result.
    int64_t endRoundInSilence(double seconds) {
        const int64_t before = me().chips + me().onTable;
        EXPECT_TRUE(playRound());
        link.stall(seconds);
        return me().chips + me().onTable - before;
    }
    // Gives back the amounts that the table has shown meanwhile.
    std::set<std::string> runUntilNextRound() {
        std::set<std::string> seen;
        const auto hasStarted = [&] {
            findAmounts(screens().gameView.get(), seen);
            return myTable()->isRunning && !link.isStalled();
        };
        EXPECT_TRUE(bench.runUntil(hasStarted, 90));
        bench.run(1.5);
        return seen;
    }

    FaultyLink link;
};

}  // namespace

INSTANTIATE_TEST_SUITE_P(Tables, LateResult,
                         testing::Values(9009, 8044, 9501, 9500, 8808, 8802, 1004, 8803, 8813, 1111),
                         testing::PrintToStringParamName());

TEST_P(LateResult, TakesNoTimeFromTheNextRoundAndIsToldInAll) {
    double pause = 0;  // from a result to the next start
    for (int round = 0; round < 2; ++round) {
        endRoundInSilence(0);
        const double end = bench.now();
        runUntilNextRound();
        pause = bench.now() - end;
    }
    for (const double untilStart : {4, 1, -1}) {  // from the end of the silence
        const double silence = std::min(pause - untilStart, longestSilence);
        const int64_t change = endRoundInSilence(silence);
        const std::set<std::string> seen = runUntilNextRound();
        EXPECT_FALSE(session().listDelayEvt.isHeld()) << untilStart;

        std::set<std::string> told;
        bench.runUntil(
            [&told] {
                findAmounts(aboveTable(screens().gameView->me->view->nameBar), told);
                return false;
            },
            4);
        const std::string sign = change < 0 ? "" : "+";
        const std::string written[] = {sign + StringUtil::formatNumber(change),
                                       sign + StringUtil::formatMoneyNumber(double(change))};
        const auto isNet = [&](const std::string& text) { return std::ranges::count(written, text) > 0; };
        EXPECT_EQ(std::ranges::count_if(told, std::not_fn(isNet)), 0) << *told.begin() << ", not " << change;
        // Or he has read it before.
        EXPECT_TRUE(change == 0 || told.size() == 1 || std::ranges::any_of(seen, isNet))
            << told.size() << " amounts, " << untilStart << " s before the start";
    }
}
