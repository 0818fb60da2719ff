// Signing in, being refused, and never hanging in between.
#include "core/ConfigLoader.h"
#include "network/Socket.h"
#include "network/guest.h"
#include "network/purchases.h"
#include "tests/network/network_fixture.h"

using namespace io_protocol;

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
    config.listTextConfig = {std::make_shared<TextConfig>(TextConfig{"KH", ""})};
    LoginManager::loginGame(server.address());
    bench.step();
    ASSERT_EQ(logins().size(), 1u);
    const auto request = logins()[0];
    EXPECT_EQ(request.user, R"({"Userid":1,"From":"plomek","gameid":9009,"deviceId":"device","Signid":")" +
                                Deployment::get().clientSignature +
                                R"(","loginCount":1,"versionCode":"1.00","language":"cam","Username":"an",)"
                                R"("Usertype":1})");
    EXPECT_EQ(request.password, "word");
    EXPECT_EQ(request.operatorId, 7000);
    EXPECT_EQ(request.credentials, (wire::WireBuffer{1}));
    EXPECT_FALSE(bench.hasLogged(Deployment::get().clientSignature));
}

TEST_F(Login, FillsThePlayerAndAsksForTheFirstLists) {
    LoginManager::loginGame(server.address());
    bench.step();
    server.forget();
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
    for (auto& request : server.requests) {
        const auto json = engine::json::parse(request);
        names.push_back(
            engine::json::text(json, "evt", std::to_string(engine::json::integer(json, "idevt"))));
    }
    names.resize(std::min<size_t>(names.size(), 10));
    EXPECT_EQ(names,
              (std::vector<std::string>{"ref", "getChatWorld", "promotion_info", "200", "topfamous", "15",
                                        "messagelist", "cashOutHistory", "selectG2", "displayrule"}));
}

TEST_F(Login, ANewGuestIsKeptOnceTheServerKnowsHim) {
    session().isLoginPlayNow = true;
    LoginManager::playNow();
    bench.step();
    ASSERT_EQ(logins().size(), 1u);
    EXPECT_TRUE(logins()[0].credentials.empty());
    EXPECT_NE(logins()[0].user.find(R"("Reg":1,"Username":"Te.)"), std::string::npos);
    EXPECT_EQ(logins()[0].password.size(), 26u);
    EXPECT_EQ(guest::name(), "");
    acceptLogin();
    answer();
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
    refuseLogin(-3, "Who?");
    answer();
    ASSERT_EQ(logins().size(), 2u);
    EXPECT_TRUE(logins()[1].credentials.empty());
    EXPECT_FALSE(bench.shows("Who?"));
    refuseLogin(-3, "No more guests");
    bench.run(3);
    EXPECT_EQ(logins().size(), 2u);
    EXPECT_TRUE(bench.shows("No more guests"));
}

TEST_F(Login, ARefusalIsShownAndNotRepeated) {
    LoginManager::loginGame(server.address());
    bench.step();
    refuseLogin(5, "Wrong password");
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
    LoginManager::reconnect();
    bench.step();
    EXPECT_EQ(logins().size(), 1u);
    LoginManager::reconnect();  // one is under way
    bench.step();
    EXPECT_EQ(logins().size(), 1u);
}

TEST_F(Login, ASilentServerLeavesTheLoginScreen) {
    LoginManager::loginGame(server.address());
    bench.run(90);
    EXPECT_TRUE(screens().loginView);
    EXPECT_FALSE(screens().gameListView);
    EXPECT_EQ(server.links, 1);
}

TEST_F(Login, SendsWhatWasPaidUntilTheServerConfirmsIt) {
    purchases::setPlayer(7);
    for (const char* name : {"a", "b", "c"}) purchases::keep({std::string("data ") + name, name, ""});
    enter();
    const auto proof = [](const std::string& name) {
        return R"({"evt":"iap","signedData":"data )" + name + R"(","signature":")" + name + R"("})";
    };
    for (const char* name : {"a", "b", "c"}) EXPECT_EQ(count(proof(name)), 1) << name;
    server.tell(R"({"evt": "iapResult", "goldPlus": 100, "signature": "a", "vip": 1})");
    server.tell(R"({"evt": "iapResult", "goldPlus": 0, "signature": "x", "vip": 1})");
    answer();
    EXPECT_EQ(user().ag, 5100);

    server.forget();
    enter();
    EXPECT_EQ(count(proof("a")), 0);
    EXPECT_EQ(count(proof("b")), 1);
    EXPECT_EQ(count(proof("c")), 1);
}
