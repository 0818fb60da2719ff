// By taps alone: from an empty purse back to a table, and out of one language into the other.
#include "core/managers.h"
#include "tests/support/lobby_fixture.h"

namespace {

struct PopupNavigation : testing::Test, LobbyFixture {
    void arrive(int64_t chips) {
        createAccount(1, chips);
        enter();
        session().mapGameUpdated[9009] = true;
    }
    void openSettings() {
        bench.tap("img/gamelist/btn_menu.png");
        bench.run(0.5);
    }
};

}  // namespace

TEST_F(PopupNavigation, APlayerWithoutChipsFindsTheWayBackToATable) {
    arrive(0);
    bench.run(0.5);
    bench.tap("OK");  // chips are waiting
    bench.run(1);
    EXPECT_TRUE(bench.shows("10,000 chips"));
    bench.tap("Collect");
    EXPECT_FALSE(bench.shows("10,000 chips"));
    bench.run(1);
    EXPECT_EQ(user().ag, 10'000);
    bench.tap("img/popup/base/btn_close.png");
    bench.run(1);
    EXPECT_TRUE(bench.shows("10,000"));

    choose(9009);
    ASSERT_TRUE(bench.runUntil([] { return screens().lobbyView; }));
    bench.run(1);
    bench.tap("100");
    EXPECT_TRUE(bench.runUntil([] { return screens().gameView; }));
}

TEST_F(PopupNavigation, WhoeverLosesAllAtATableIsLedToFreeChips) {
    arrive(50'000);
    screens().clearAllSysPop();
    sitDown(9009);
    me().chips = user().ag = 0;
    config().isHaveGold = true;
    screens().gameView->leave();
    ASSERT_TRUE(bench.runUntil([] { return !screens().gameView; }));
    bench.run(0.5);
    bench.tap(CFS("txt_free_chips"));
    bench.run(1);
    EXPECT_TRUE(bench.shows("10,000 chips"));
}

TEST_F(PopupNavigation, SignsOutChangesTheLanguageAndComesBack) {
    arrive(50'000);
    openSettings();
    bench.tap("img/popup/setting/bg_off.png");
    bench.run(0.2);
    bench.tap("ខ្មែរ");
    bench.run(0.5);
    bench.tap("OK");
    EXPECT_FALSE(screens().gameListView);
    ASSERT_TRUE(bench.runUntil([] { return screens().gameListView; }));
    bench.run(2.1);

    // His second visit begins with a bonus.
    bench.tap(CFS("receive"));
    bench.run(1);
    EXPECT_EQ(user().ag, 51'000);
    EXPECT_TRUE(bench.shows("51,000"));
    while (screens().listDialog.size() && screens().listDialog.back()) bench.tap(CFS("label_cancel"));
    openSettings();
    EXPECT_TRUE(bench.shows("សំឡេង"));
    bench.tap(CFS("txt_logout"));
    bench.run(1);
    EXPECT_TRUE(screens().loginView);
    EXPECT_FALSE(screens().gameListView);
    EXPECT_FALSE(server.hasLink());
    bench.run(20);
    EXPECT_TRUE(screens().loginView) << "only he himself signs him in again";

    bench.tap("img/login/btn_login.png");
    bench.run(1.1);
    bench.tap("img/login/btn_confirm.png");
    ASSERT_TRUE(bench.runUntil([] { return screens().gameListView; }));
    bench.run(2.1);
    EXPECT_EQ(engine::store::getText("language_client"), "KH");
    EXPECT_TRUE(bench.shows("51,000"));
}
