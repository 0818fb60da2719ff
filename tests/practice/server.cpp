// What a game server believes, refuses and keeps in its books.
#include "tests/practice/visitor.h"

namespace json = engine::json;
using namespace practice;
using namespace io_protocol;

namespace {

// A room with one visitor linked to its server. The room is declared first, because the server
// reference and the visitor both depend on it and must not outlive it.
struct Server : testing::Test {
    Room room;
    GameServer& server = room.server;
    Visitor visitor{room};
    // Looks the account up by the id that the sign-in gave, so it can be used only after one has
    // succeeded.
    Person& me() { return *room.house.books.find(visitor.playerId); }
    Person& regular() { return *room.house.books.people.front(); }
    // Gives what the account gained by the request, negative if it paid. A refused claim gives 0.
    int64_t claim(const std::string& request) {
        const int64_t before = me().chips;
        visitor.ask(request);
        return me().chips - before;
    }
};

}  // namespace

TEST_F(Server, KnowsWhoSignsIn) {
    // The last argument says whether an unknown name may be registered. Without it the name is
    // refused with -3, with it the same call makes the account.
    EXPECT_EQ(visitor.signIn("Te.5_phone", "secret", false).code, -3);
    EXPECT_EQ(visitor.signIn("Te.5_phone", "secret", true).status, 0);
    EXPECT_EQ(me().vip, 0);
    const std::string name = me().name;

    Visitor other(room);
    EXPECT_EQ(other.signIn(name, "wrong", false).code, -3);
    // Asking to register a name that is taken must not open the account or change its password.
    EXPECT_EQ(other.signIn(name, "wrong", true).code, -3);
    // The house's own players can't be signed in as, not even with an empty password.
    EXPECT_EQ(other.signIn(regular().name, "", false).code, -1);
    EXPECT_EQ(other.signIn(name, "secret", false).playerId, visitor.playerId);
    visitor.run(0.1);
    EXPECT_NE(visitor.lastOf<ForcedLogoutPacket>().message, "");
    // The second sign-in pushed out the first. Its link can't claim any more, though the code
    // would have paid 5000.
    EXPECT_EQ(claim(R"({"evt": "GiftCode", "C": "WELCOME"})"), 0);
}

TEST_F(Server, PaysNothingForClaims) {
    visitor.signIn("Te.5_phone", "secret", true);
    visitor.ask(R"({"evt": "selectG2", "gameid": 9009})");
    for (const char* const kind : {"0", "1", "2", "3", "5", "6"}) {
        // The amount a request names is never believed: a million is asked for and nothing is due
        // yet.
        EXPECT_EQ(claim(std::string(R"({"evt": "promotion", "G": 1000000, "T": )") + kind + "}"), 0);
    }
    EXPECT_EQ(claim(R"({"evt": "dp", "day": 7})"), 0);
    EXPECT_EQ(claim(R"({"evt": "uvip", "vip": 9})"), 0);
    EXPECT_EQ(claim(R"({"idevt": 302, "chip": 500})"), 0);
    EXPECT_EQ(claim(R"({"idevt": 301, "chip": -500})"), 0);
    EXPECT_EQ(claim(R"({"idevt": 800, "toid": 1001, "toname": "", "chip": 9999999})"), 0);
    // A negative gift would draw chips from the other account into his own.
    EXPECT_EQ(claim(R"({"idevt": 800, "toid": 1001, "toname": "", "chip": -100})"), 0);
    EXPECT_EQ(claim(R"({"evt": "rejectCashout", "status": 0, "id": 1})"), 0);

    // What is due comes once.
    EXPECT_EQ(claim(R"({"evt": "GiftCode", "C": "WELCOME"})"), 5000);
    EXPECT_EQ(claim(R"({"evt": "GiftCode", "C": "WELCOME"})"), 0);
    // Just over a minute, after which the timed promotion offers 500.
    room.run(61);
    visitor.ask(R"({"evt": "promotion_info"})");
    EXPECT_EQ(json::int64(visitor.last("promotion_info"), "O"), 500);
    // Pays the 500 that are due, not the million in the request. The second claim finds nothing
    // left, although it names the right amount.
    EXPECT_EQ(claim(R"({"evt": "promotion", "T": 3, "G": 1000000})"), 500);
    EXPECT_EQ(claim(R"({"evt": "promotion", "T": 3, "G": 500})"), 0);
    // One round played is what makes the first level due; before it the claim for level 9 paid
    // nothing.
    me().rounds = 1;
    EXPECT_EQ(claim(R"({"evt": "uvip", "vip": 1})"), 10'000);
    EXPECT_EQ(claim(R"({"evt": "uvip", "vip": 1})"), 0);
    const int64_t theirs = regular().chips;
    EXPECT_EQ(claim(R"({"idevt": 800, "toid": 1001, "toname": "", "chip": 1000})"), -1000);
    // A tenth of a gift stays with the house: 1000 leave the giver and 900 arrive.
    EXPECT_EQ(regular().chips, theirs + 900);

    // Who can't pay the lowest stake any more is helped.
    me().chips = 3999;
    visitor.ask(R"({"evt": "promotion_info"})");
    EXPECT_EQ(json::int64(visitor.last("promotion_info"), "P"), 10'000);
    // The offer of 10,000 is paid in full although the request names 1.
    EXPECT_EQ(claim(R"({"evt": "promotion", "T": 0, "G": 1})"), 10'000);
}

TEST_F(Server, GivesSeatsToWhoMaySit) {
    visitor.signIn("host", "secret", true);
    me().vip = 1;
    visitor.ask(R"({"evt": "selectG2", "gameid": 9009})");
    // He can't afford a table with this stake, so none is opened and tableId stays 0; with 100 the
    // same request succeeds.
    visitor.ask(R"({"idevt": 1, "M": 500, "N": "", "P": "12"})");
    EXPECT_EQ(visitor.tableId, 0) << "with too few chips";
    visitor.ask(R"({"idevt": 1, "M": 100, "N": "", "P": "12"})");
    ASSERT_NE(visitor.tableId, 0);
    EXPECT_EQ(json::int64(visitor.lastData("ctable"), "M"), 100);

    Visitor guest(room);
    guest.signIn("guest", "secret", true);
    const std::string table = std::to_string(visitor.tableId);
    guest.ask(R"({"evt": "checkPass", "tableId": )" + table + "}");
    EXPECT_TRUE(json::boolean(guest.last("checkPass"), "checked"));
    // The password goes out as two bytes of length and then its characters, so "12" becomes 0, 2,
    // '1', '2'. The length is fixed, so this works for passwords of two characters only.
    const auto join = [&](const char* password) {
        wire::WireBuffer value = {0, 2};
        value.insert(value.end(), password, password + 2);
        guest.send(wire::make<JoinRequestPacket>(visitor.tableId, int8_t{-1},
                                                 std::vector<Param>{{"Pass", 0, value}}));
        return guest.lastOf<JoinResponsePacket>().status == 0;
    };
    EXPECT_FALSE(join("21"));
    EXPECT_TRUE(join("12"));
    visitor.run(0.1);
    EXPECT_EQ(json::text(visitor.lastData("jtable"), "N"), "guest");
    EXPECT_EQ(json::integer(visitor.last("jtable"), "time"), 5);

    // In the running round he would only watch; so does whoever comes now.
    room.run(6);
    Visitor late(room);
    late.signIn("late", "secret", true);
    // Without a password, the same request that only checked it before now leads straight to the
    // table.
    server.table(visitor.tableId)->password = "";
    late.ask(R"({"evt": "checkPass", "tableId": )" + table + "}");
    const auto seen = late.lastData("vtable");
    // The two who were there are listed, and the latecomer isn't counted among the players.
    EXPECT_EQ(json::size(json::array(seen, "ArrP")), 2u);
    late.act(R"({"evt": "autoExit"})");
    EXPECT_EQ(late.lastOf<LeaveResponsePacket>().tableId, visitor.tableId);
}

TEST_F(Server, SurvivesNonsense) {
    visitor.signIn("Te.5_phone", "secret", true);
    // The first four bytes give the length of the whole packet, themselves included. These two are
    // well framed, 7 and 5 bytes long, but their contents make no sense, so the link must hold.
    visitor.sendBytes({0, 0, 0, 7, 101, 255, 255});
    visitor.sendBytes({0, 0, 0, 5, 250});
    for (const char* const text :
         {"", "[", "[]", "{}", R"({"evt": 5})", R"({"evt": "15", "T": 2, "Arr": "x"})",
          R"({"evt": "message", "Id": "-1"})", R"({"evt": "ivp", "T": 1})"}) {
        visitor.ask(text);
        visitor.act(text);
    }
    // An ordinary answer with the right balance shows that the link and the account came through.
    visitor.ask(R"({"evt": "uag"})");
    EXPECT_EQ(json::int64(visitor.last("uag"), "ag"), me().chips);
    // A length that can't be true ends the link.
    visitor.sendBytes({0, 0, 0, 1, 1});
    EXPECT_FALSE(server.hasLink());
}

TEST_F(Server, SaysWhatATestTellsIt) {
    // While this is set, a sign-in gets this code even if name and password are good.
    server.refusal = GameServer::Refusal{-6, "again"};
    EXPECT_EQ(visitor.signIn("an", "secret", true).code, -6);
    server.refusal.reset();
    visitor.signIn("an", "secret", true);

    // A prepared answer takes the place of the real balance, but the request is still counted.
    server.answers["uag"] = {R"({"evt": "uag", "ag": 1})"};
    visitor.ask(R"({"evt": "uag"})");
    EXPECT_EQ(json::integer(visitor.last("uag"), "ag"), 1);
    EXPECT_EQ(server.count("uag"), 1);

    // Without a dealer no round starts by itself, and a test can play the table's part.
    server.hasDealer = false;
    visitor.ask(R"({"gameid": 9009, "evt": "searchT"})");
    visitor.run(10);
    EXPECT_NE(visitor.tableId, 0);
    EXPECT_EQ(visitor.count("stable"), 0);
    // Sent first but due in 2 seconds, so the event without a delay overtakes it: after 1.9
    // seconds "jtable" is still the latest, after 2.1 it is "stable".
    server.tellTable(R"({"evt": "stable", "data": "{}"})", 2);
    server.tellTable(R"({"evt": "jtable"})");
    visitor.run(1.9);
    EXPECT_EQ(visitor.events.back().first, "jtable");
    visitor.run(0.2);
    EXPECT_EQ(visitor.events.back().first, "stable");
    // The answer now takes a second, so ask comes back while the latest event is still the old
    // one.
    server.delay = 1;
    visitor.ask(R"({"evt": "uag"})");
    EXPECT_EQ(visitor.events.back().first, "stable");
    visitor.run(1);
    EXPECT_EQ(visitor.events.back().first, "uag");
}
