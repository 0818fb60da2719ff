// Signing in, being refused, and never hanging in between.
#include "core/ConfigLoader.h"
#include "core/HandlerAndroidCallC.h"
#include "core/LoadingConfig.h"
#include "network/Socket.h"
#include "network/guest.h"
#include "network/purchases.h"
#include "tests/network/network_fixture.h"

using namespace io_protocol;

// Gives the login tests the login packets that the game has sent, oldest first, and a short wait
// in which an answer is handled. The usual order is loginGame() or playNow(), one bench.step() so
// that the request leaves, then acceptLogin(), refuseLogin() or answerLogin(), and answer() before
// the outcome is checked. logins() filters the server's packets anew at each call and returns
// copies, so a result taken earlier doesn't grow.
class Login : public NetworkTest {
protected:
    std::vector<LoginRequestPacket> logins() const { return all<LoginRequestPacket>(); }
    void answer() { bench.run(0.25); }
};

TEST_F(Login, AnAccountIsDescribedInOrder) {
    auto& config = *GameConfigManager::getInstance();
    config.deviceId = "device";
    config.versionGame = "1.00";
    engine::store::set("language_client", "KH");
    // The client language KH has to appear as cam in the request below.
    config.listTextConfig = {std::make_shared<TextConfig>(TextConfig{"KH", ""})};
    LoginManager::loginGame(server.address());
    bench.step();
    ASSERT_EQ(logins().size(), 1u);
    const auto request = logins()[0];
    // The whole text is compared, so a field that moves, gets another name or turns from a number
    // into a string fails the test.
    EXPECT_EQ(request.user, R"({"Userid":1,"From":"plomek","gameid":9009,"deviceId":"device","Signid":")" +
                                Deployment::get().clientSignature +
                                R"(","loginCount":1,"versionCode":"1.00","language":"cam","Username":"an",)"
                                R"("Usertype":1})");
    EXPECT_EQ(request.password, "word");
    EXPECT_EQ(request.operatorId, 7000);
    // An account sends this one byte, while a new guest sends none.
    EXPECT_EQ(request.credentials, (wire::WireBuffer{1}));
    // The signature has just been sent as part of the user text, but it mustn't turn up in the
    // log.
    EXPECT_FALSE(bench.hasLogged(Deployment::get().clientSignature));
}

TEST_F(Login, FillsThePlayerAndAsksForTheFirstLists) {
    LoginManager::loginGame(server.address());
    bench.step();
    // Drops what was sent up to here, so that the names collected below begin with the requests
    // that follow the login.
    server.forget();
    // The data covers the awkward values: NM 305 has to give 3 gold mails and 5 others, AG doesn't
    // fit into 32 bits, and CO is null, which mustn't stop the rest from being read. In ListDP
    // both the semicolon and the underscore separate; the empty piece between two semicolons
    // counts as 0, and the semicolon at the end adds nothing.
    acceptLogin(R"({"Userid": 9, "VIP": 2, "A": 4, "NM": 305, "AG": 9000000000, "Username": "lan",
                         "ListDP": "5;;7_8;", "LQ0": 2, "CO": null})");
    answer();
    EXPECT_EQ(user().userId, 9);
    EXPECT_EQ(user().ag, 9'000'000'000);
    EXPECT_EQ(user().countMail, 5);
    EXPECT_EQ(user().countMailGold, 3);
    EXPECT_EQ(user().listDP, (std::vector<int64_t>{5, 0, 7, 8}));
    EXPECT_EQ(user().lq0, 2);
    EXPECT_TRUE(session().isLogin);
    EXPECT_FALSE(session().isLoggingIn);
    EXPECT_TRUE(screens().gameListView);

    std::vector<std::string> names;
    // A request goes by its evt, or by the number in idevt if it has no evt.
    for (auto& request : server.requests) {
        const auto json = engine::json::parse(request);
        names.push_back(
            engine::json::text(json, "evt", std::to_string(engine::json::integer(json, "idevt"))));
    }
    // Only the first ten are compared, so later requests may change freely. Without the minimum,
    // resize() would fill a shorter list with empty names.
    names.resize(std::min<size_t>(names.size(), 10));
    EXPECT_EQ(names,
              (std::vector<std::string>{"ref", "getChatWorld", "promotion_info", "200", "topfamous", "15",
                                        "messagelist", "cashOutHistory", "selectG2", "displayrule"}));
}

TEST_F(Login, TheNextPlayerFindsNothingOfTheLastWhoFindsAllAfterALostLink) {
    servers.web.answers["/infoUser"] = {"", 500};
    enter();
    const auto tell = [this](const char* event) {
        server.tell(event);
        bench.run(0.2);
    };
    tell(R"({"idevt": 200, "status": "Catch me"})");
    tell(R"({"idevt": 300, "chip": 700})");
    tell(R"({"evt": "messagelist", "data": "[{\"id\": 1, \"count\": 2}]"})");
    tell(R"({"evt": "promotion_info", "A": 500, "NO": 30, "T": 60})");
    tell(R"({"evt": "cashOutHistory", "data": [{"id": 1}]})");
    tell(R"({"evt": "16", "T": 1, "N": "lan", "D": "Hello"})");
    LoadingConfig::getInstance()->handleRQConfig_DT(
        R"([{"type": "agency", "items": [{"id": "1", "name": "Dara's shop"}]}])");
    config().is_dt = true;
    session().isChangeTable = true;
    // Ten flags, one for each thing the events and settings above have left behind, spread over
    // the user, screens, rewards, config and session. They are read anew at each call, so one
    // comparison with ten times true or false tells whether all was kept or all was dropped.
    const auto kept = [] {
        return std::vector<bool>{!user().status.empty(),
                                 user().chipBank > 0,
                                 screens().unreadPlayerMail > 0,
                                 screens().worldChatCount > 0,
                                 rewards().adminMoney > 0,
                                 config().isHaveGold,
                                 !config().listHistoryDT.empty(),
                                 !config().listInfoAgency.empty(),
                                 config().is_dt,
                                 session().isChangeTable};
    };
    // Loses the link, waits until the game has called again by itself, and answers that login with
    // the given data and id. An ASSERT in here leaves only the lambda; the test itself goes on.
    const auto signIn = [&](const char* data, int id) {
        server.cut();
        bench.step();
        ASSERT_TRUE(bench.runUntil([this] { return server.hasLink(); }));
        const std::string text = engine::json::Object().add("evt", "0").add("data", data).text();
        server.send(
            wire::make<LoginResponsePacket>("", id, 0, 0, "", wire::WireBuffer(text.begin(), text.end())));
        bench.run(0.25);
        ASSERT_TRUE(screens().gameListView);
    };
    signIn(R"({"Username": "an"})", 7);
    EXPECT_EQ(kept(), std::vector<bool>(10, true));
    // Neither a login answer nor a RUF event with an empty name may wipe out the name that is
    // known.
    signIn(R"({"Username": ""})", 7);
    tell(R"({"evt": "RUF", "U": ""})");
    EXPECT_EQ(user().name, "an");
    // Now another player signs in over the same kind of lost link, and nothing of the ten may be
    // left for him.
    signIn(R"({"Username": "lan"})", 8);
    EXPECT_EQ(kept(), std::vector<bool>(10, false));
    bench.run(1.1);  // the greeting counts the mails
    EXPECT_FALSE(screens().gameListView->mailBadge->isVisible());
}

TEST_F(Login, ALateTokenShowsTheNewPlayer) {
    enter();
    // Planted so that the last line can see the old player's friends disappear.
    lists().listFriend.push_back(std::make_shared<FriendData>());
    ASSERT_EQ(screens().gameListView->nameLabel->text(), "an");
    // The token comes while an is already in the game list. It has to start a new login, with the
    // token sent as the password.
    HandlerAndroidCallC::LoginFacebook("token");
    bench.step();
    ASSERT_EQ(logins().back().password, "token");
    // The display name differs from the login name, so the label shows which of the two was taken.
    acceptLogin(R"({"Userid": 8, "Username": "fb.8", "displayName": "Lan", "AG": 700})", 8);
    answer();
    EXPECT_EQ(screens().gameListView->nameLabel->text(), "Lan");
    EXPECT_EQ(screens().gameListView->chipLabel->text(), "700");
    EXPECT_TRUE(bench.shows("ID: 8"));
    EXPECT_FALSE(bench.shows("ID: 7"));
    EXPECT_TRUE(lists().listFriend.empty());
}

TEST_F(Login, ANewGuestIsKeptOnceTheServerKnowsHim) {
    session().isLoginPlayNow = true;
    LoginManager::playNow();
    bench.step();
    ASSERT_EQ(logins().size(), 1u);
    // Empty credentials and Reg 1 mark the request as a registration; the second playNow() below
    // sends one byte instead.
    EXPECT_TRUE(logins()[0].credentials.empty());
    EXPECT_NE(logins()[0].user.find(R"("Reg":1,"Username":"Te.)"), std::string::npos);
    EXPECT_EQ(logins()[0].password.size(), 26u);
    // Nothing is stored before the server has accepted, or a refused registration would leave a
    // guest who can't sign in.
    EXPECT_EQ(guest::name(), "");
    acceptLogin();
    answer();
    // The stored name is the one in the server's answer, not the Te. name that was asked for,
    // while the password is the one the game made up itself.
    EXPECT_EQ(guest::name(), "an");
    EXPECT_EQ(guest::password(), logins()[0].password);

    LoginManager::playNow();
    bench.step();
    ASSERT_EQ(logins().size(), 2u);
    EXPECT_EQ(logins()[1].password, logins()[0].password);
    EXPECT_EQ(logins()[1].credentials.size(), 1u);
}

TEST_F(Login, AForgottenGuestIsRenewedOnce) {
    guest::keep("old", "old word");
    session().isLoginPlayNow = true;
    LoginManager::playNow();
    bench.step();
    // Code -3 for a stored guest has to lead to a fresh registration at once, without showing him
    // the message.
    refuseLogin(-3, "Who?");
    answer();
    ASSERT_EQ(logins().size(), 2u);
    EXPECT_TRUE(logins()[1].credentials.empty());
    EXPECT_FALSE(bench.shows("Who?"));
    // The same code for the new guest has to end the matter. If it led to another registration, a
    // server that takes no guests would be asked without end.
    refuseLogin(-3, "No more guests");
    bench.run(3);
    EXPECT_EQ(logins().size(), 2u);
    EXPECT_TRUE(bench.shows("No more guests"));
}

TEST_F(Login, ARefusalIsShownAndNotRepeated) {
    LoginManager::loginGame(server.address());
    bench.step();
    refuseLogin(5, "Wrong password");
    // A minute is long enough to show that no second login follows by itself.
    bench.run(60);
    EXPECT_TRUE(bench.shows("Wrong password"));
    EXPECT_TRUE(screens().loginView);
    EXPECT_FALSE(session().isLogin);
    EXPECT_FALSE(session().isLoggingIn);
    EXPECT_EQ(logins().size(), 1u);
}

TEST_F(Login, ARefusalWithoutWordsIsShownToo) {
    LoginManager::loginGame(server.address());
    bench.step();
    refuseLogin(5, "");
    answer();
    EXPECT_TRUE(bench.shows(CFS("txt_login_failed")));
}

TEST_F(Login, AnAnswerWithoutLoginDataIsARefusal) {
    // Nothing at all, broken JSON, and sound JSON whose evt is 1 instead of the 0 that
    // acceptLogin() sends. Each has to end with the message about the network and without a game
    // list.
    for (const char* data : {"", "{", R"({"evt": "1", "data": "{}"})"}) {
        LoginManager::loginGame(server.address());
        bench.step();
        answerLogin(data);
        answer();
        EXPECT_FALSE(session().isLogin) << data;
        EXPECT_FALSE(screens().gameListView) << data;
        EXPECT_TRUE(bench.shows(CFS("low_network"))) << data;
    }
}

TEST_F(Login, WithoutAServerThePlayerMayTryAgain) {
    // Without a password there is nothing to sign in with, so reconnect() mustn't even open a
    // link.
    session().password = "";
    LoginManager::reconnect();  // he has never signed in
    EXPECT_EQ(server.links, 0);
    session().password = "word";
    LoginManager::loginGame("127.0.0.1");  // nobody listens there
    EXPECT_FALSE(Socket::getInstance()->connected);
    LoginManager::loginGame("no such host");
    EXPECT_FALSE(Socket::getInstance()->connected);
    bench.run(1);
    EXPECT_TRUE(screens().loginView);
    // The two failed calls mustn't leave the game believing that a login is still under way, or
    // this one would be ignored.
    LoginManager::reconnect();
    bench.step();
    EXPECT_EQ(logins().size(), 1u);
    LoginManager::reconnect();  // one is under way
    bench.step();
    EXPECT_EQ(logins().size(), 1u);
}

TEST_F(Login, AHostThatHoldsUpThePictureIsNotAskedAgainAtOnce) {
    session().curGameIp = "127.0.0.1";  // nobody listens there
    LoginManager::loginGame(session().curGameIp);
    bench.step(5);
    // The second attempt has to fall between 2.5 and 3.5 s after the step above: the count is
    // still 1 here and 2 one second later.
    bench.run(2.5);
    EXPECT_EQ(session().loginCount, 1);
    bench.run(1);
    EXPECT_EQ(session().loginCount, 2);
}

TEST_F(Login, ASilentServerLeavesTheLoginScreen) {
    LoginManager::loginGame(server.address());
    bench.run(90);
    EXPECT_TRUE(screens().loginView);
    EXPECT_FALSE(screens().gameListView);
    // One link in 90 s: without a word from the player the game doesn't call again.
    EXPECT_EQ(server.links, 1);
}

// Whoever played Mau Binh last begins at its server, also when both are no more.
TEST_F(Login, AfterASilentServerTriesAnotherOne) {
    servers.binhServer.isSilent = true;
    const std::string binh = servers.binhServer.address(), unknown = "127.0.0.1";
    struct {
        const char* what;
        int game;
        std::string host, lastHost;  // he has chosen his last game on that one
        bool isNewGuest;
        // Seconds the game should spend on the first server before it turns to the other one. The
        // check below accepts patience to patience + 20, so 18 means 18 to 38 s and 180 means 180
        // to 200 s.
        double patience;
    } const cases[] = {
        {"it may keep his seat", 8044, binh, binh, false, 180},
        {"he has played elsewhere", 8044, binh, server.address(), false, 18},
        {"the configuration doesn't name it", 1, unknown, unknown, false, 18},
        {"it has never heard of him", 8044, binh, binh, true, 18},
    };
    for (auto& [what, game, host, lastHost, isNewGuest, patience] : cases) {
        SCOPED_TRACE(what);
        // Has to be stored before the login starts, as the first two cases differ in nothing else
        // and yet expect 180 and 18 s.
        engine::store::set("curServerIp", lastHost);
        session().curGameId = game;
        session().curGameIp = host;
        session().isLoginPlayNow = isNewGuest;
        // tryAgainUntilLinked() stops as soon as this isn't 0, so the link of the case before
        // mustn't count.
        server.links = 0;
        const double start = bench.now();
        isNewGuest ? LoginManager::playNow() : LoginManager::loginGame(host);
        tryAgainUntilLinked(server);
        EXPECT_NEAR(bench.now() - start, patience + 10, 10);
        acceptLogin();
        bench.run(0.3);
        EXPECT_EQ(session().curGameIp, server.address());
        // The last game belonged to the server that was given up, so another one has to be chosen
        // along with the address.
        EXPECT_NE(session().curGameId, game);
        screens().backToLogin();
    }
}

TEST_F(Login, SendsWhatWasPaidUntilTheServerConfirmsIt) {
    // The proofs are kept for the player set here, who has to be the one that enter() signs in.
    purchases::setPlayer(7);
    for (const char* name : {"a", "b", "c"}) purchases::keep({std::string("data ") + name, name, ""});
    enter();
    const auto proof = [](const std::string& name) {
        return R"({"evt":"iap","signedData":"data )" + name + R"(","signature":")" + name + R"("})";
    };
    for (const char* name : {"a", "b", "c"}) EXPECT_EQ(count(proof(name)), 1) << name;
    server.tell(R"({"evt": "iapResult", "goldPlus": 100, "signature": "a", "vip": 1})");
    // No proof with the signature x was kept. This answer mustn't remove another one, and with 0
    // gold it leaves the balance at 5000 + 100 = 5100.
    server.tell(R"({"evt": "iapResult", "goldPlus": 0, "signature": "x", "vip": 1})");
    answer();
    EXPECT_EQ(user().ag, 5100);

    // From here on only the second login counts: b and c, still unconfirmed, are sent once more,
    // and a is gone.
    server.forget();
    enter();
    EXPECT_EQ(count(proof("a")), 0);
    EXPECT_EQ(count(proof("b")), 1);
    EXPECT_EQ(count(proof("c")), 1);
}
