// What a game server believes, refuses and keeps in its accounts.
#include "core/StringUtil.h"
#include "practice/services/services.h"
#include "tests/support/protocol_client.h"

namespace json = engine::json;
using namespace practice;
using namespace io_protocol;

namespace {

// The room owns the servers, and both the reference and the client rest on it, so it has to stay
// the first member.
struct Server : testing::Test {
    ServerFixture room;
    GameServer& server = room.server;
    ProtocolClient client{room};
    // Searched anew at each call by the client's current id, so it follows the client if he signs
    // in as somebody else.
    Person& me() { return *room.servers.accounts.find(client.playerId); }
    Person& bot() { return *room.servers.accounts.people.front(); }
    // Compares the account before and after one request. It reads the server's account and not the
    // answer, so a reply that merely promises chips doesn't count.
    int64_t claim(const std::string& request) {
        const int64_t before = me().chips;
        client.ask(request);
        return me().chips - before;
    }
};

}  // namespace

TEST_F(Server, KnowsWhoSignsIn) {
    EXPECT_EQ(client.signIn("Te.5_phone", "secret", false).code, -3);
    EXPECT_EQ(client.signIn("Te.5_phone", "secret", true).status, 0);
    EXPECT_EQ(me().vip, 0);
    const std::string name = me().name;

    ProtocolClient other(room);
    EXPECT_EQ(other.signIn(name, "wrong", false).code, -3);
    EXPECT_EQ(other.signIn(name, "wrong", true).code, -3);
    // A bot's account refuses with a code of its own, -1, where a wrong password gives -3.
    EXPECT_EQ(other.signIn(bot().name, "", false).code, -1);
    // The same person on a second link keeps his id, and the first link is told to go.
    EXPECT_EQ(other.signIn(name, "secret", false).playerId, client.playerId);
    client.run(0.1);
    EXPECT_NE(client.lastOf<ForcedLogoutPacket>().message, "");
    EXPECT_EQ(claim(R"({"evt": "GiftCode", "C": "WELCOME"})"), 0);
}

TEST_F(Server, PaysNothingForClaims) {
    client.signIn("Te.5_phone", "secret", true);
    client.ask(R"({"evt": "selectG2", "gameid": 9009})");
    // Nothing has been earned yet, so each kind must pay 0 whatever amount G asks for.
    for (const char* const kind : {"0", "1", "2", "3", "5", "6"}) {
        EXPECT_EQ(claim(std::string(R"({"evt": "promotion", "G": 1000000, "T": )") + kind + "}"), 0);
    }
    EXPECT_EQ(claim(R"({"evt": "dp", "day": 7})"), 0);
    EXPECT_EQ(claim(R"({"evt": "uvip", "vip": 9})"), 0);
    EXPECT_EQ(claim(R"({"idevt": 302, "chip": 500})"), 0);
    EXPECT_EQ(claim(R"({"idevt": 301, "chip": -500})"), 0);
    // More than he owns. The gift must fail as a whole and not send what is there.
    EXPECT_EQ(claim(R"({"idevt": 800, "toid": 1001, "toname": "", "chip": 9999999})"), 0);
    EXPECT_EQ(claim(R"({"idevt": 800, "toid": 1001, "toname": "", "chip": -100})"), 0);
    EXPECT_EQ(claim(R"({"evt": "rejectCashout", "status": 0, "id": 1})"), 0);

    // What is due comes once.
    EXPECT_EQ(claim(R"({"evt": "GiftCode", "C": "WELCOME"})"), 5000);
    EXPECT_EQ(claim(R"({"evt": "GiftCode", "C": "WELCOME"})"), 0);
    // The timed promotion needs a minute to fall due; one second more avoids standing right on the
    // border.
    room.run(61);
    client.ask(R"({"evt": "promotion_info"})");
    EXPECT_EQ(json::int64(client.last("promotion_info"), "O"), 500);
    EXPECT_EQ(claim(R"({"evt": "promotion", "T": 3, "G": 1000000})"), 500);
    EXPECT_EQ(claim(R"({"evt": "promotion", "T": 3, "G": 500})"), 0);
    // Set by hand in place of a round played, which is the condition for the first level.
    me().rounds = 1;
    EXPECT_EQ(claim(R"({"evt": "uvip", "vip": 1})"), 10'000);
    EXPECT_EQ(claim(R"({"evt": "uvip", "vip": 1})"), 0);
    const int64_t theirs = bot().chips;
    EXPECT_EQ(claim(R"({"idevt": 800, "toid": 1001, "toname": "", "chip": 1000})"), -1000);
    // The receiver gets 900 of the 1000, so a gift passed to and fro loses chips and can't make
    // any.
    EXPECT_EQ(bot().chips, theirs + 900);

    // Who can't pay the lowest stake any more is helped.
    me().chips = 3999;
    client.ask(R"({"evt": "promotion_info"})");
    EXPECT_EQ(json::int64(client.last("promotion_info"), "P"), 10'000);
    EXPECT_EQ(claim(R"({"evt": "promotion", "T": 0, "G": 1})"), 10'000);
}

TEST_F(Server, GivesSeatsToWhoMaySit) {
    client.signIn("host", "secret", true);
    me().vip = 1;
    client.ask(R"({"evt": "selectG2", "gameid": 9009})");
    client.ask(R"({"idevt": 1, "M": 500, "N": "", "P": "12"})");
    // Opening a table also seats its host, so a tableId of 0 means that he was turned away.
    EXPECT_EQ(client.tableId, 0) << "with too few chips";
    client.ask(R"({"idevt": 1, "M": 100, "N": "", "P": "12"})");
    ASSERT_NE(client.tableId, 0);
    EXPECT_EQ(json::int64(client.lastData("ctable"), "M"), 100);

    ProtocolClient guest(room);
    guest.signIn("guest", "secret", true);
    const std::string table = std::to_string(client.tableId);
    guest.ask(R"({"evt": "checkPass", "tableId": )" + table + "}");
    EXPECT_TRUE(json::boolean(guest.last("checkPass"), "checked"));
    // Builds the join request by hand: the "Pass" parameter holds a length of two bytes and then
    // exactly two characters. Gives true if the server let the guest in.
    const auto join = [&](const char* password) {
        wire::WireBuffer value = {0, 2};
        value.insert(value.end(), password, password + 2);
        guest.send(wire::make<JoinRequestPacket>(client.tableId, int8_t{-1},
                                                 std::vector<Param>{{"Pass", 0, value}}));
        return guest.lastOf<JoinResponsePacket>().status == 0;
    };
    // The right digits in the wrong order; the same guest may try again straight away.
    EXPECT_FALSE(join("21"));
    EXPECT_TRUE(join("12"));
    client.run(0.1);
    EXPECT_EQ(json::text(client.lastData("jtable"), "N"), "guest");
    // Seconds until the round starts, counted from the moment the second player sat down.
    EXPECT_EQ(json::integer(client.last("jtable"), "time"), 5);

    // In the running round he would only watch; so does whoever comes now.
    room.run(6);
    ProtocolClient late(room);
    late.signIn("late", "secret", true);
    // Taken away so that the next request leads a stranger to the table and doesn't merely tell
    // him that a password is needed.
    server.table(client.tableId)->password = "";
    late.ask(R"({"evt": "checkPass", "tableId": )" + table + "}");
    const auto seen = late.lastData("vtable");
    EXPECT_EQ(json::size(json::array(seen, "ArrP")), 2u);
    // A watcher leaves in the same way as a player and is told which table he left.
    late.act(R"({"evt": "autoExit"})");
    EXPECT_EQ(late.lastOf<LeaveResponsePacket>().tableId, client.tableId);
}

TEST_F(Server, SurvivesNonsense) {
    client.signIn("Te.5_phone", "secret", true);
    // A true length of 7 followed by three bytes that make no sense. Since the border of the
    // packet is clear, the server can drop it and read on.
    client.sendBytes({0, 0, 0, 7, 101, 255, 255});
    client.sendBytes({0, 0, 0, 5, 250});
    for (const char* const text :
         {"", "[", "[]", "{}", R"({"evt": 5})", R"({"evt": "15", "T": 2, "Arr": "x"})",
          R"({"evt": "message", "Id": "-1"})", R"({"evt": "ivp", "T": 1})"}) {
        // Each text goes out both as a request to the lobby and as a move at a table, because the
        // two are read in different places.
        client.ask(text);
        client.act(text);
    }
    client.ask(R"({"evt": "uag"})");
    EXPECT_EQ(json::int64(client.last("uag"), "ag"), me().chips);
    // A length that can't be true ends the link.
    client.sendBytes({0, 0, 0, 1, 1});
    EXPECT_FALSE(server.hasLink());
}

// Each request that anything here answers, with one wild value in every member that any of them reads.
TEST_F(Server, SurvivesWildValues) {
    const auto split = [](const std::string& names) { return StringUtil::split(names, ' '); };
    // Every member goes into every request, so a service meets the wild value in whichever of them
    // it reads. A service that reads a new member needs its name added here.
    const auto members = split(
        "A Arr Auto C CashValue D Data Gameid ID Id M Msg N NName NP OID OP P T U WingId amount arr betAG "
        "betAmount chip data gameid id idtable isChange isFreeSpin name noLimited numArr oldpass pass "
        "receipt_encoded64 side signature signedData singleLineBet status tableId tableid toid");
    // The moves that the tables of the different games understand. Each table is sent all of them,
    // so it also gets those of other games.
    const auto moves = split(
        "ac autoExit bet bm canceldealer cc chattable cs dc dealer declare fsc history insure make_bet "
        "pAllin pCall pCheck pFold spin tip ufsc");
    // Chosen for where reading goes wrong: the ends of the 64-bit range, a number far beyond it,
    // one just below it as text, a very long text, and lists and objects where a plain value is
    // expected.
    const std::string values[] = {"null",
                                  "true",
                                  "-1",
                                  "1",
                                  "9223372036854775807",
                                  "-9223372036854775808",
                                  "1e308",
                                  R"("")",
                                  R"("-9223372036854775809,1")",
                                  '"' + std::string(5000, 'x') + '"',
                                  "[0, -5, 99999, 1.5, null]",
                                  R"([[{"id": -1}], {"numArr": [99], "betAmount": -5}])",
                                  R"({"valueOf": 1})"};
    // For "302" and the value -1 this gives {"evt": "302", "idevt": 302, "A": -1, "Arr": -1, ...}.
    // Requests known by a number carry it in "idevt" as well, so they are built with both. The
    // name must not be empty, since its first character is looked at.
    const auto request = [&](std::string_view name, const std::string& value) {
        std::string text = R"({"evt": ")" + std::string(name) + '"';
        if (std::isdigit(name[0])) text += ", \"idevt\": " + std::string(name);
        for (auto& member : members) text += ", \"" + member + "\": " + value;
        return text + "}";
    };
    for (auto& value : values) {
        // Signed in anew for each value, so that each starts from a working session whatever the
        // one before it did.
        client.signIn("an", "secret", true);
        for (auto services : {lobbyServices(), accountServices(), socialServices(), rewardServices(),
                              transferServices(), leaderboardServices(), purchaseServices()}) {
            for (auto& service : services) {
                // Signing out would end the session, and the services after it would only see a
                // stranger.
                if (service.name != "logout") client.ask(request(service.name, value));
            }
        }
    }
    for (auto& rules : allRules()) {
        ProtocolClient player(room);
        // The game's id makes the name unique, so each game is played by a fresh account.
        player.signIn("player" + std::to_string(rules.id), "secret", true, rules.id);
        Table& table = room.openTable(rules);
        player.join(table);
        // Fills the seats up, so that the moves fall into a real round with others in it.
        table.fill(rules.seats);
        // Counted after all have sat down, because filling the table may bring in new accounts.
        const int64_t total = room.servers.accounts.totalChips();
        for (auto& value : values) {
            for (auto& move : moves) player.act(request(move, value));
        }
        // Moves may shift chips from one player to another, but no value may create or destroy
        // any. The id tells which game broke the rule.
        EXPECT_EQ(room.servers.accounts.totalChips(), total) << rules.id;
    }
    // The first client is still served after all this, and with the balance that his account
    // holds.
    client.ask(R"({"evt": "uag"})");
    EXPECT_EQ(json::int64(client.last("uag"), "ag"), me().chips);
}

// An exception in the middle of a move must stay with that move: the player gets an error, and the
// table plays on to its end.
TEST_F(Server, ARequestThatFailsGetsAnErrorAndEndsNothing) {
    client.signIn("an", "secret", true, 8813);
    client.join(room.openTable(*gameRules(8813)));
    ASSERT_TRUE(client.runUntil("startgame"));
    const int64_t total = room.servers.accounts.totalChips();
    // Throws when the table announces a bet, so the failure strikes while the client's own bet is
    // being handled.
    server.onTableEvent = [](const Person&, std::string_view event) {
        if (event.find(R"("evt":"bet")") != std::string_view::npos) throw std::runtime_error("a test's");
    };
    client.act(R"({"evt": "bet", "M": "100", "N": "1"})");
    // The error arrives as the event "10", once for the one failed request.
    EXPECT_EQ(client.count("10"), 1);

    // Taken away again so that the rest of the round can be announced.
    server.onTableEvent = nullptr;
    ASSERT_TRUE(client.runUntil("finish"));
    client.act(R"({"evt": "autoExit"})");
    client.run(30);
    // The seat, the mark on the account and the chips must all be in order again. A bet left half
    // booked would show in the total.
    EXPECT_FALSE(server.tableOf(me()));
    EXPECT_EQ(me().onTable, 0);
    EXPECT_EQ(room.servers.accounts.totalChips(), total);
}

// What a client doesn't read piles up at the server, so there has to be an end to it. Only the
// link that doesn't read may be closed.
TEST_F(Server, ClosesALinkThatNeverReads) {
    client.signIn("an", "secret", true);
    ProtocolClient other(room);
    other.signIn("other", "secret", true);
    const Person& reader = *room.servers.accounts.find(client.playerId);
    const Person& sleeper = *room.servers.accounts.find(other.playerId);
    const std::string event = R"({"evt": "10", "Cmd": ")" + std::string(100'000, 'x') + "\"}";
    // About 10 MB go to each of the two. Only the first client is run in between and takes its
    // share out; the other never gets a turn.
    for (int i = 0; i < 100; ++i) {
        server.tell(reader, event);
        server.tell(sleeper, event);
        client.run(0.05);
    }
    EXPECT_TRUE(server.sessionOf(reader));
    EXPECT_FALSE(server.sessionOf(sleeper));
}

// As they run behind the game, where nobody looks at the list of requests.
TEST(PracticeServers, ForgetEachRequestOnceItIsAnswered) {
    auto options = Servers::forTests();
    // The other options for tests stay, but this one gets the value it has outside them, where
    // requests aren't kept.
    options.keepsRequests = Servers::Options().keepsRequests;
    ServerFixture room{.servers = Servers(options)};
    ProtocolClient client(room);
    client.signIn("an", "secret", true);
    client.ask(R"({"evt": "uag"})");
    EXPECT_EQ(client.count("uag"), 1);
    // The sizes can't be negative, so a sum of 0 means that both lists are empty. The answer did
    // arrive, as the line before shows.
    EXPECT_EQ(room.server.packets.size() + room.server.requests.size(), 0u);
}

TEST_F(Server, SaysWhatATestTellsIt) {
    // Stands in the way of each sign-in until it is reset, so the same name and password succeed
    // right after.
    server.refusal = GameServer::Refusal{-6, "again"};
    EXPECT_EQ(client.signIn("an", "secret", true).code, -6);
    server.refusal.reset();
    client.signIn("an", "secret", true);

    server.answers["uag"] = {R"({"evt": "uag", "ag": 1})"};
    client.ask(R"({"evt": "uag"})");
    EXPECT_EQ(json::integer(client.last("uag"), "ag"), 1);
    EXPECT_EQ(server.count("uag"), 1);

    // With the dealer gone, ten seconds at a table pass without the start of a round, which would
    // otherwise disturb the order of events below.
    server.hasDealer = false;
    client.ask(R"({"gameid": 9009, "evt": "searchT"})");
    client.run(10);
    EXPECT_NE(client.tableId, 0);
    EXPECT_EQ(client.count("stable"), 0);
    server.tellTable(R"({"evt": "stable", "data": "{}"})", 2);
    server.tellTable(R"({"evt": "jtable"})");
    // Stops a tenth of a second short of the 2 that "stable" was given. The next 0.2 carry the
    // clock past it, to 2.1.
    client.run(1.9);
    EXPECT_EQ(client.events.back().first, "jtable");
    client.run(0.2);
    EXPECT_EQ(client.events.back().first, "stable");
    server.delay = 1;
    client.ask(R"({"evt": "uag"})");
    // The request is out but its answer is held back for a second, so the last event hasn't
    // changed yet.
    EXPECT_EQ(client.events.back().first, "stable");
    client.run(1);
    EXPECT_EQ(client.events.back().first, "uag");
}
