// Every refusal ends at a screen on which the player can go on.
#include "core/managers.h"
#include "lobby/JoinTable.h"
#include "tests/support/lobby_fixture.h"
#include "tracking/TrackingManager.h"

namespace {

// Takes a player through login, game list and lobby against practice servers that refuse him, are
// full or can't be reached, and checks what he is shown and where he can go on. A test sets up the
// obstacle through the server, the web answers or the session, taps its way into it and waits for
// the notice. Where the obstacle is lifted afterwards, the second try runs in the same app, so it
// also shows that nothing left over from the first stands in the way.
struct Refusals : testing::Test, LobbyFixture {
    // A failed ASSERT_TRUE returns from this helper only, so the calling test goes on and may
    // report further failures after a missing notice.
    void confirm() {
        ASSERT_TRUE(bench.runUntil([this] { return bench.shows("OK"); }, 40));
        bench.run(0.5);
        bench.tap("OK");
        bench.run(0.5);
    }
    // To the strip, with this game's pack in place.
    void enterFor(int gameId) {
        enter();
        // Has to be set before the game is chosen. The test of the pack that can't be loaded calls
        // plain enter() instead, so that its choice leads to the manifest.
        session().mapGameUpdated[gameId] = true;
    }
    bool sitsDownAfterAll() {
        bench.tap("img/lobby/btn_playnow.png");
        return bench.runUntil([] { return screens().gameView; });
    }
};

}  // namespace

TEST_F(Refusals, AWrongPasswordCanBeCorrected) {
    createAccount(1, 1000);
    signInWith("wrod");
    ASSERT_TRUE(bench.runUntil([this] { return bench.shows("The name or the password is wrong"); }));
    confirm();
    // Emptied before typing, so that "word" is all the box holds and not an addition to "wrod".
    screens().loginView->passwordBox->setText("");
    bench.tap(screens().loginView->passwordBox.get());
    bench.type("word");
    bench.tap("img/login/btn_confirm.png");
    EXPECT_TRUE(bench.runUntil([] { return screens().gameListView; }));
}

// The form is checked before a link is opened: the server counts no link, and the login type is
// not remembered for the next start.
TEST_F(Refusals, AnEmptyFieldIsAskedForAndNothingIsSent) {
    openForm();
    bench.tap("img/login/btn_confirm.png");
    EXPECT_TRUE(bench.shows(CFS("login_empty")));
    EXPECT_EQ(server.links, 0);
    EXPECT_EQ(engine::store::getInt("LAST_LOGIN_TYPE"), 0);
}

TEST_F(Refusals, ARefusedNewcomerGetsTheButtons) {
    server.refusal = {-1, "We are closed"};
    bench.start<AppDelegate>();
    bench.runUntil([] { return screens().loginView; });
    bench.run(1.5);
    // No login button has been tapped up to here; choosing the language is enough to start the
    // login that the server refuses.
    bench.tap("EN");
    ASSERT_TRUE(bench.runUntil([this] { return bench.shows("We are closed"); }));
    confirm();
    server.refusal.reset();
    bench.run(5);
    bench.tap("img/login/btn_playnow.png");
    EXPECT_TRUE(bench.runUntil([] { return screens().gameListView; }));
}

TEST_F(Refusals, WithoutAServerTheLoginScreenStays) {
    start();
    const std::string address = std::exchange(session().curGameIp, "127.99.99.99");
    bench.tap("img/login/btn_playnow.png");
    ASSERT_TRUE(bench.runUntil([this] { return bench.shows(CFS("low_network")); }, 30));
    bench.run(0.5);
    bench.tap(CFS("label_cancel"));
    // Put back only after the notice was cancelled, so it is the new tap on the button that gets
    // through, not a retry from the notice.
    session().curGameIp = address;
    bench.run(0.5);
    bench.tap("img/login/btn_playnow.png");
    EXPECT_TRUE(bench.runUntil([] { return screens().gameListView; }));
}

TEST_F(Refusals, ALostLinkIsMendedWhoeverWasSigningIn) {
    start();
    const std::string address = session().curGameIp;
    const auto loseTheLink = [&](const char* button) {
        session().curGameIp = "127.99.99.99";
        bench.tap(button);
        ASSERT_TRUE(bench.runUntil([this] { return bench.shows(CFS("low_network")); }, 30));
        bench.run(0.5);
        // The order matters: the address is right again before "OK" is tapped, because that tap
        // must repeat the interrupted login without the player entering anything again.
        session().curGameIp = address;
        bench.tap("OK");
        EXPECT_TRUE(bench.runUntil([] { return screens().gameListView; }));
        session().logout();
        bench.run(0.5);
    };
    loseTheLink("img/login/btn_playnow.png");  // a newcomer, whom no server knows yet

    // The account is made only after the first round, which needs a newcomer. In the second round
    // "wrod" is refused first, so the retry reaches the game list only if it carries the corrected
    // "word".
    createAccount(1, 1000);
    bench.tap("img/login/btn_login.png");
    bench.run(1.1);
    screens().loginView->accountBox->setText("dara");
    screens().loginView->passwordBox->setText("wrod");
    bench.tap("img/login/btn_confirm.png");
    confirm();
    screens().loginView->passwordBox->setText("word");
    loseTheLink("img/login/btn_confirm.png");  // refused before, and signed out before that
}

TEST_F(Refusals, AFullHouseLeavesTheLobby) {
    createAccount(1, 45'000);
    enterFor(9009);
    openLobby(9009);
    // Sent by hand, since the seat below is asked for through the stake "1,000" and not through
    // the play-now button.
    TrackingManager::SendTracking(TRACKING_TYPE::ClickPlayNow);
    server.isFull = true;
    bench.tap("1,000");
    ASSERT_TRUE(bench.runUntil([this] { return bench.shows(CFS("show_join_error")); }));
    EXPECT_FALSE(TrackingManager::isTracking(TRACKING_TYPE::ClickPlayNowFail)) << "it is reported";
    EXPECT_FALSE(TrackingManager::isTracking(TRACKING_TYPE::ClickPlayNowFail_));
    confirm();
    server.isFull = false;
    EXPECT_TRUE(sitsDownAfterAll());
}

// The same refusal is sent three times, so the differing reactions come from the client's own
// state: whether a password attempt is open at that moment.
TEST_F(Refusals, ThePasswordIsDoubtedOnlyWhenOneWasTyped) {
    createAccount(1, 45'000);
    enterFor(9009);
    openLobby(9009);
    server.isScripted = true;
    const auto refuseJoin = [this] {
        io_protocol::JoinResponsePacket refusal;
        refusal.status = 1;
        server.send(refusal);
        bench.run(1);
    };
    screens().waitFor(Answer::seat, true, 5);
    server.tell(R"({"evt": "checkPass", "checked": true, "tid": 5})");
    // The popup has just opened and nothing was confirmed in it, so this refusal must neither
    // close it nor raise a notice.
    refuseJoin();
    ASSERT_TRUE(JoinTable::getInstance());
    EXPECT_FALSE(bench.shows("OK"));

    // Confirming the popup opens an attempt. The next refusal uses it up with the notice about the
    // password, and the one after that gets the general notice.
    bench.tap("img/popup/base/btn_green.png");
    refuseJoin();
    EXPECT_TRUE(bench.shows(CFS("txt_check_table_pass")));
    confirm();
    refuseJoin();
    EXPECT_TRUE(bench.shows(CFS("show_join_error")));
}

TEST_F(Refusals, ASeatInAnUnknownGameIsGivenUp) {
    practice::Person& me = createAccount(1, 45'000);
    enterFor(9009);
    openLobby(9009);
    // Changed after the lobby is open, so the server gives out a seat for 9009 while the client
    // believes itself in a game it can't show. It must then leave by itself, or the seat would
    // stay taken.
    session().curGameId = 4711;
    SocketSend::sendPlayNow(9009);
    ASSERT_TRUE(bench.runUntil([this] { return bench.shows(CFS("show_join_error")); }));
    bench.run(1);
    EXPECT_EQ(server.count("autoExit"), 1);
    EXPECT_FALSE(server.tableOf(me));
}

// Both refusals are made by the client before it asks the server. With 5000 chips the stake of
// 1,000 is turned down here, while 45,000 chips let the same tap through to the server in
// AFullHouseLeavesTheLobby.
TEST_F(Refusals, TooFewChipsAskForMore) {
    practice::Person& me = createAccount(1, 5000);
    enterFor(9009);
    openLobby(9009);
    bench.run(0.5);
    bench.tap("1,000");
    bench.run(0.5);
    EXPECT_TRUE(bench.shows(CFS("txt_not_enough_money_gl")));
    EXPECT_EQ(server.count("2"), 0);
    bench.tap("img/popup/base/btn_close.png");
    bench.run(0.5);
    bench.tap("img/lobby/btn_back.png");
    bench.run(0.5);

    // The server's record and the client's copy are both emptied, so that they agree on the
    // balance.
    me.chips = user().ag = 0;
    // Without this, requests from the first visit to the lobby could be counted as belonging to
    // the second choice.
    server.forget();
    choose(9009);
    bench.run(0.5);
    EXPECT_TRUE(bench.shows(CFS("txt_not_enough_money_gl")));
    EXPECT_EQ(server.count("selectG2"), 0);
}

TEST_F(Refusals, APackThatCantBeLoadedLeavesTheStrip) {
    createAccount(1, 45'000);
    enter();
    servers.web.answers["/packs/tienlen/project.manifest"] = {"", 404};
    choose(9009);
    confirm();
    EXPECT_FALSE(screens().hotUpdate);
    servers.web.answers.clear();
    choose(9009);
    EXPECT_TRUE(bench.runUntil([] { return screens().lobbyView; }, 30));
}

TEST_F(Refusals, AServerOutOfReachIsGivenUp) {
    createAccount(1, 45'000);
    enterFor(9009);
    session().mapGameUpdated[8044] = true;
    const std::string here = session().curGameIp;
    const auto goTo = [](const char* address) {
        // Inserted at the front, so the empty address of the second call stands before the
        // unreachable one of the first, which stays in the list.
        config().listServerIP.insert(config().listServerIP.begin(),
                                     std::make_shared<ServerIP>(ServerIP{8044, address}));
        screens().gameListView->onSelectGame(nullptr, 8044);
    };
    goTo("127.99.99.99");
    ASSERT_TRUE(bench.runUntil([this] { return bench.shows(CFS("show_join_error")); }, 20));
    confirm();
    // A failed move must restore the old address, since the later steps play on at the first
    // server.
    EXPECT_EQ(session().curGameIp, here);
    EXPECT_EQ(session().getCurrentSceneName(), "GAMELISTVIEW");

    goTo("");
    confirm();
    openLobby(9009);
    EXPECT_TRUE(sitsDownAfterAll());
}

TEST_F(Refusals, AGameOnTheOtherServerIsReachedOnceItLetsThePlayerIn) {
    createAccount(1, 45'000);
    enterFor(9009);
    session().mapGameUpdated[8044] = true;
    const auto goThere = [this] {
        const ServerIP other{8044, servers.binhServer.address()};
        config().listServerIP.push_back(std::make_shared<ServerIP>(other));
        screens().gameListView->onSelectGame(nullptr, 8044);
    };
    servers.binhServer.refusal = {-1, "We are closed"};
    goThere();
    ASSERT_TRUE(bench.runUntil([this] { return bench.shows("We are closed"); }));
    confirm();
    EXPECT_TRUE(screens().gameListView);
    EXPECT_EQ(session().curGameIp, server.address());
    // The refusal by the other server must not cost the player his session here.
    EXPECT_TRUE(server.sessionOf(*servers.accounts.find("dara")));

    servers.binhServer.refusal.reset();
    servers.accounts.find("dara")->chips = 46'000;  // of which only the new login tells
    goThere();
    EXPECT_TRUE(bench.runUntil([this] { return servers.binhServer.count("selectG2") > 0; }));
    EXPECT_EQ(screens().gameListView->chipLabel->text(), "46,000");
    // Time for anything late from the change of servers to show up: the new address must stay, and
    // no join error may follow.
    bench.run(11);
    EXPECT_EQ(session().curGameIp, servers.binhServer.address());
    EXPECT_FALSE(bench.shows(CFS("show_join_error")));
}
