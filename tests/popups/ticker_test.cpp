// The server's notices, one after the other.
#include "popups/social/SystemMessage.h"

#include "tests/support/lobby_fixture.h"

namespace {

struct Ticker : testing::Test, LobbyFixture {
    Ticker() {
        signIn();
        // Notices are dropped while this flag is off, so a test may not speak before it is set.
        bench.runUntil([] { return config().is_bl_salert; });
        bench.run(1);  // what greets him comes first
        // From here on the tests decide what the server says. Those that need real answers, to sit
        // down or sign in, switch this off first.
        server.isScripted = true;
    }
    void say(const char* event) {
        server.tell(event);
        bench.run(0.2);
    }
    // The notice on show, or nothing.
    std::string shown() {
        // A hidden or fully transparent bar counts as showing nothing, even if a label is still in
        // it.
        const engine::Node* const bar = ticker().child(6996);
        if (!bar->isVisible() || bar->opacity() == 0) return "";
        return engine::as<engine::Label>(bar->child(12111)->children().front())->text();
    }
    bool waitFor(const std::string& text) {
        return bench.runUntil([&] { return shown() == text; }, 20);
    }
    static SystemMessage& ticker() { return *SystemMessage::getInstance(); }
};

}  // namespace

// A notice that comes while the flag is off is dropped for good, and an empty one is passed over.
// The standing text fills the time between the others: "one", "standing", "two", then "standing"
// again and again.
TEST_F(Ticker, ShowsOneAfterTheOtherAndComesBackToTheStandingOne) {
    config().is_bl_salert = false;
    say(R"({"evt":"salert","data":"nobody asked"})");
    EXPECT_EQ(shown(), "");
    config().is_bl_salert = true;
    say(R"({"evt":"salert","data":"one"})");
    say(R"({"evt":"salert","data":""})");
    say(R"({"evt":"SAON","Cmd":"standing"})");
    say(R"({"evt":"salert","data":"two"})");
    EXPECT_EQ(shown(), "one");
    const engine::Point place = ticker().child(6996)->worldPlace();
    EXPECT_FLOAT_EQ(place.x, 704);
    EXPECT_FLOAT_EQ(place.y, 590.4f);
    // Taken 0.8 seconds after "one" was sent, since each of the four calls of say ran 0.2, so the
    // wait below measures what is left of its way.
    const double start = bench.now();
    EXPECT_TRUE(waitFor("standing"));
    EXPECT_NEAR(bench.now() - start, 2.3, 0.4) << "320 points and its own width, 142 a second";
    EXPECT_TRUE(waitFor("two"));
    for (int i = 0; i < 2; ++i) {
        EXPECT_TRUE(waitFor("standing"));
        bench.run(2);
    }
    ticker().standingText.clear();
    EXPECT_TRUE(waitFor(""));

    say(R"({"evt":"SAON","Cmd":"standing"})");
    EXPECT_EQ(shown(), "standing");
    // Switching the flag off ends the standing notice too, not just the queue.
    config().is_bl_salert = false;  // the next player's
    EXPECT_TRUE(waitFor(""));
}

TEST_F(Ticker, StaysAboveATableWhenTheBetLevelsCome) {
    server.isScripted = false;
    sitDown(9009);
    say(R"({"evt":"salert","data":"one"})");
    say(R"({"evt":"ltv","data":"[]"})");
    // The list turns empty once "ltv" has been handled, and only then is the place worth checking.
    ASSERT_TRUE(bench.runUntil([] { return config().listLtvData.empty(); }));
    // Half of the bar's 45 points below the top of a 720 point screen, at 697.5; over the game
    // list it lies at 590.4.
    EXPECT_FLOAT_EQ(ticker().child(6996)->worldPlace().y, 720 - 45 / 2.f);
}

// Signing out hides the notices but keeps them. "one" had already begun and still comes first
// afterwards, followed by the one added while nobody was signed in.
TEST_F(Ticker, WaitsWhileNobodyIsSignedIn) {
    say(R"({"evt":"salert","data":"one"})");
    say(R"({"evt":"salert","data":"two"})");
    screens().showLogin();
    EXPECT_EQ(shown(), "");
    ticker().addNoti("three");
    bench.run(1);
    EXPECT_EQ(shown(), "");
    // The sign-in needs the server's real answers again.
    server.isScripted = false;
    LoginManager::playNow();
    ASSERT_TRUE(bench.runUntil([] { return screens().gameListView; }));
    EXPECT_TRUE(waitFor("one"));
    EXPECT_TRUE(waitFor("two"));
    EXPECT_TRUE(waitFor("three"));
}
