// Who gets in, under which name, and what each day brings him.
#include "tests/support/protocol_client.h"

namespace json = engine::json;

namespace {

// Signs one client in again and again and compares three places that must agree: the login data,
// the stored account and its chips. visit unpacks what a sign-in answers, me reads the account
// behind the client, and passDays moves the fixture's clock, which the daily bonus goes by. A
// sign-in has to come first, since me looks the account up by the client's playerId and uses the
// result unchecked.
struct SignIn : testing::Test {
    // The login data.
    json::Document visit(const std::string& name, const std::string& password = "word") {
        const auto bytes = client.signIn(name, password, false).credentials;
        // The credentials are JSON whose "data" is itself JSON kept as text, hence two parses.
        return json::parse(json::text(json::parse(std::string(bytes.begin(), bytes.end())), "data"));
    }
    practice::Person& me() { return *fixture.servers.accounts.find(client.playerId); }
    int64_t takeDailyBonus() {
        const int64_t before = me().chips;
        client.ask(R"({"evt": "dp"})");
        return me().chips - before;
    }
    void passDays(int days) { fixture.now += days * 24 * 3'600'000LL; }

    ServerFixture fixture;
    ProtocolClient client{fixture};
};

}  // namespace

TEST_F(SignIn, AnUnknownNameIsRefused) {
    EXPECT_EQ(client.signIn("nobody", "word", false).code, -1);
    EXPECT_FALSE(fixture.servers.accounts.find("nobody"));
}

TEST_F(SignIn, RegisteringChangesTheShownNameAndPaysOnce) {
    client.signIn("Te.5_phone", "word", true);
    client.ask(R"({"idevt": 202, "name": "Malis", "pass": "new", "oldpass": "word"})");
    EXPECT_EQ(json::text(visit("Malis", "new"), "displayName"), "Malis");
    client.ask(R"({"evt": "RUF", "U": "Kolab"})");
    EXPECT_EQ(json::text(visit("Kolab", "new"), "displayName"), "Kolab");
    // Read after both renames, so a second payment would show.
    EXPECT_EQ(me().chips, 20'000);
}

TEST_F(SignIn, ASocialAccountIsFoundAgainAfterARename) {
    const io_protocol::LoginRequestPacket login(R"({"Username": 1, "Usertype": 2})", "token", 7000, {});
    client.send(login);
    client.ask(R"({"evt": "RUF", "U": "Kolab"})");
    client.send(login);
    EXPECT_EQ(me().name, "Kolab");
}

TEST_F(SignIn, TheDailyBonusGoesByTheDate) {
    client.signIn("malis", "word", true);
    struct Visit {
        int daysLater;
        int64_t bonus;
    };
    // Day by day: 1000, nothing more that day, 1500 on the next. Going back a day and forward
    // again pays nothing. After 2000 a day is skipped and the row restarts at 1000; its seventh
    // day pays 10,000, and then it starts over.
    constexpr Visit visits[] = {{0, 1000}, {0, 0},    {1, 1500},   {-1, 0},   {1, 0},
                                {1, 2000}, {2, 1000}, {1, 1500},   {1, 2000}, {1, 2500},
                                {1, 3000}, {1, 4000}, {1, 10'000}, {1, 1000}};
    for (auto& [daysLater, bonus] : visits) {
        passDays(daysLater);
        // The login must announce what the request then pays. The default of -1 tells a missing
        // field from a bonus of 0.
        EXPECT_EQ(json::int64(visit("malis"), "PD", -1), bonus);
        EXPECT_EQ(takeDailyBonus(), bonus);
    }

    me().bonusesOnline = 6;
    passDays(1);
    client.ask(R"({"evt": "promotion_info"})");
    EXPECT_EQ(json::integer(client.last("promotion_info"), "NO"), 500) << "also without a new sign-in";
}

TEST_F(SignIn, APromotionWaitsUntilHeLeavesTheTable) {
    client.signIn("malis", "word", true);
    fixture.server.hasDealer = false;
    client.ask(R"({"evt": "searchT", "gameid": 9009})");
    me().rounds = 1;
    client.ask(R"({"evt": "uvip", "vip": 1})");
    client.run(10);
    EXPECT_EQ(client.count("uvip"), 0);
    client.act(R"({"evt": "autoExit"})");
    client.run(2);
    EXPECT_EQ(json::int64(client.last("uvip"), "AG"), 10'000);
}

TEST_F(SignIn, APromotionThatWasNeverAnsweredComesWithTheNextVisit) {
    client.signIn("malis", "word", true);
    // Set by hand, in place of playing a round.
    me().rounds = 1;
    EXPECT_EQ(json::integer(visit("malis"), "VIP"), 1);
    EXPECT_EQ(me().gift, 10'000);
}

TEST_F(SignIn, EarlierChatComesAsAListAndNotAsNewLines) {
    client.signIn("malis", "word", true);
    fixture.server.isLively = true;
    client.run(0.1);
    // Emptied together with the events, so what is counted below came after this point.
    fixture.servers.accounts.worldChat.clear();
    client.events.clear();
    client.ask(R"({"evt": "getChatWorld"})");
    EXPECT_EQ(json::size(client.lastData("getChatWorld")), 5u);
    EXPECT_EQ(client.count("16"), 0);
}
