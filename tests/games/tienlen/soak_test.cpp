// Long sessions at the practice tables.
#include <gtest/gtest.h>
#include <malloc.h>

#include "table/PlayerView.h"
#include "table/chat/ChatHistory.h"
#include "tests/games/tienlen/player.h"

namespace {

using practice::Person;

// What the seats show is what the server has in its accounts.
void expectBalancesMatch(TienLenFixture& fixture) {
    for (auto& player : TienLenFixture::view()->listPlayer) {
        const Person* const person = fixture.servers.accounts.find(player->name);
        ASSERT_TRUE(person) << player->name;
        EXPECT_EQ(player->money, person->chips) << player->name;
        EXPECT_EQ(player->view->moneyLabel->text(), StringUtil::formatNumber(person->chips)) << player->name;
    }
}

}  // namespace

TEST(TienLenSoak, FromTheFirstStartToTheWayOutByTapsAlone) {
    TienLenFixture fixture;
    Bench& bench = fixture.bench;
    bench.start<AppDelegate>();
    ASSERT_TRUE(bench.runUntil([] { return screens().loginView; }));
    bench.run(2);
    bench.tap("img/login/EN.png");  // signs a newcomer in as a guest
    ASSERT_TRUE(bench.runUntil([] { return screens().gameListView; }, 20));
    bench.run(3);
    for (int round = 0; round < 5; ++round) {
        ASSERT_TRUE(fixture.playRound()) << bench.tree();
        ASSERT_TRUE(fixture.view());
        bench.run(1);
        expectBalancesMatch(fixture);
    }
    bench.tap(fixture.view()->btnBack.get());
    ASSERT_TRUE(bench.runUntil([] { return !TienLenFixture::view(); }, 300));
    bench.run(1);
    EXPECT_EQ(session().user->ag, fixture.me().chips);
}

// Each seed has its own cards, and its own moments at which the link goes.
class TienLenBadLink : public testing::TestWithParam<unsigned> {};
INSTANTIATE_TEST_SUITE_P(Seeds, TienLenBadLink, testing::Range(1u, 13u));

TEST_P(TienLenBadLink, CostsNobodyAChip) {
    TienLenFixture fixture({.seed = GetParam()});
    Bench& bench = fixture.bench;
    fixture.signIn();
    std::mt19937 chance(GetParam());
    double nextCut = bench.now();
    const auto plan = [&] { nextCut = bench.now() + std::uniform_real_distribution(0.5, 45.0)(chance); };
    plan();
    int cuts = 0;
    bench.alongside([&] {
        if (bench.now() < nextCut || !fixture.server.hasLink()) return;
        fixture.server.cut();
        ++cuts;
        plan();
    });
    while (cuts < 5) {
        fixture.act();
        ASSERT_LT(bench.now(), 1200) << bench.tree();
    }
    nextCut = 1e9;
    bench.run(40);
    ASSERT_TRUE(fixture.playRound()) << bench.tree();
    bench.run(1);
    expectBalancesMatch(fixture);
}

namespace {

// But for what was said.
int countNodes(const engine::Node* root) {
    if (dynamic_cast<const ChatHistory*>(root)) return 0;
    int count = 1;
    for (auto& child : root->children()) count += countNodes(child);
    return count;
}

}  // namespace

TEST(TienLenSoak, TwoHundredRoundsLeaveNothingBehind) {
    TienLenFixture fixture;
    fixture.pace = 0.5f;
    fixture.signIn();
    int nodes[2] = {};
    size_t memory[2] = {};
    for (int round = 0; round < 200; ++round) {
        fixture.me().chips += 5000;
        ASSERT_TRUE(fixture.playRound()) << fixture.bench.tree();
        fixture.bench.run(1);
        fixture.server.forget();
        fixture.bench.clearLog();
        const int half = round / 100;
        nodes[half] = std::max(nodes[half], countNodes(fixture.view()));
        memory[half] = std::max(memory[half], mallinfo2().uordblks);
    }
    EXPECT_EQ(nodes[0], nodes[1]);
    EXPECT_LT(memory[1], memory[0] + 2'000'000);
}
