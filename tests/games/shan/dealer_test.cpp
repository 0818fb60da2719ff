// The practice dealers, at the protocol.
#include <set>

#include "tests/support/protocol_client.h"

namespace {

namespace json = engine::json;

// Two clients talk to a practice server, and the tests look only at messages and balances. Setting
// the deck fixes the cards: two to each player, then two to the bank, then those drawn.
struct ShanDealers : testing::Test {
    // Without chips binh is signed in but does not sit down. The game must be a known one, as its
    // rules are dereferenced unchecked.
    practice::Table& sitDown(int gameId, int64_t ansChips, int64_t binhsChips = 0) {
        an.signIn("anna", "word", true, gameId);
        binh.signIn("binh", "word", true, gameId);
        an.person().chips = ansChips;
        binh.person().chips = binhsChips;
        practice::Table& table = room.openTable(*practice::gameRules(gameId));
        an.join(table);
        if (binhsChips) binh.join(table);
        return table;
    }
    static void bet(ProtocolClient& player, int64_t chips) {
        player.act(json::Object().add("M", chips).add("evt", "bm").text());
    }
    static void choose(ProtocolClient& player, const char* choice) {
        player.act(json::Object().add("evt", "ac").add("A", choice).text());
    }

    // The room comes first because both clients are built on it and must be gone before it is.
    ServerFixture room;
    ProtocolClient an{room}, binh{room};
};

}  // namespace

// Anna holds the bank with 6000 chips, and a hand can win five times its bet, so 20,000 is lowered
// to 6000 / 5 = 1200. Three twos then take exactly 5 * 1200 = 6000 from her.
TEST_F(ShanDealers, ABetIsLoweredToWhatTheBankerCanPayFiveTimes) {
    practice::Table& table = sitDown(8802, 6000, 1'000'000);
    table.deck = {2, 15, 7, 26, 28};  // binh's pair, the banker's seven points, binh's third two
    ASSERT_TRUE(binh.runUntil("startdealer"));
    EXPECT_EQ(json::text(binh.last("startdealer"), "Dealer"), "anna");
    bet(an, 100);
    bet(binh, 20'000);
    bet(binh, 100);
    // One answer for three requests: the banker's own bet and the second bet of binh are ignored.
    EXPECT_EQ(binh.count("bm"), 1);
    EXPECT_EQ(json::int64(binh.last("bm"), "AG"), 1200);

    ASSERT_TRUE(binh.runUntil("lc"));
    choose(an, "1");  // out of turn
    choose(binh, "1");
    an.receive();
    EXPECT_EQ(json::integer(binh.last("bc"), "C"), 28);
    EXPECT_EQ(an.count("bc"), 1);
    // The others learn that binh drew, but not what: the card is -1 here and 0 in the snapshot
    // below.
    EXPECT_EQ(json::write(an.last("bc")), R"({"evt":"bc","N":"binh","C":-1})");
    const auto seen = json::parse(json::text(table.snapshot(an.person()).value(), "data"));
    EXPECT_EQ(json::write(json::member(json::at(json::array(seen, "ArrP"), 1), "Arr")), "[0,0,0]");
    choose(an, "0");
    ASSERT_TRUE(binh.runUntil("finish"));
    EXPECT_EQ(an.person().chips, 0);
    EXPECT_EQ(binh.person().chips, 1'006'000);
}

// Between players the chips only change hands, so the results add up to zero and the account of
// the house stays as it was.
TEST_F(ShanDealers, RoundsWithAPlayerAsBankerSumToZeroAndTheBankMovesOn) {
    practice::Table& table = sitDown(8802, 1'000'000);
    table.fill(9);
    std::set<std::string> bankers;
    for (int round = 0; round < 10; ++round) {
        ASSERT_TRUE(an.runUntil("startdealer"));
        bet(an, 500);
        const int64_t house = room.servers.accounts.house;
        ASSERT_TRUE(an.runUntil("finish"));
        const auto results = an.lastData("finish");
        int64_t sum = 0;
        for (auto& result : json::elements(results)) sum += json::int64(result, "M");
        EXPECT_EQ(sum, 0);
        EXPECT_EQ(room.servers.accounts.house, house);
        bankers.insert(json::text(an.last("startdealer"), "Dealer"));
    }
    // Ten rounds must bring at least four different bankers.
    EXPECT_GE(bankers.size(), 4u);
}

// The huge bet is lowered to the 50,000 that binh has. The house's seven counts double against his
// five points, yet he can lose no more than those 50,000 and ends at 0.
TEST_F(ShanDealers, TheTimedTableTakesAllInAndKeepsAShanSecretUntilTheBankersTurn) {
    practice::Table& table = sitDown(1004, 50'000, 50'000);
    table.deck = {9, 26, 2, 16, 7, 10};  // a Shan, five points, and the house's suited seven
    ASSERT_TRUE(an.runUntil("startdealer"));
    bet(binh, INT64_MAX);
    ASSERT_TRUE(binh.runUntil("timeout"));
    choose(an, "1");  // a Shan takes no card
    binh.run(3);
    // The betting is over, but the Shan must stay unannounced as long as binh has to choose.
    EXPECT_EQ(binh.count("pokpok"), 0);
    choose(binh, "0");
    ASSERT_TRUE(binh.runUntil("finish"));
    EXPECT_EQ(binh.count("pokpok"), 1);
    EXPECT_EQ(an.person().chips, 50'100);  // she bet nothing in time: the stake
    EXPECT_EQ(binh.person().chips, 0);
}

// Anna would win 2 * 50,000, but she had only 50,000 to lose and gets no more, which makes
// 100,000. For binh 2 * 20,000 = 40,000 stays below his 50,000 and is paid in full.
TEST_F(ShanDealers, NobodyWinsMoreThanHeCouldHaveLost) {
    practice::Table& table = sitDown(1004, 50'000, 50'000);
    table.deck = {9, 13, 22, 26, 7, 36};  // two suited Shans, which pay double, and the house's seven
    ASSERT_TRUE(an.runUntil("startdealer"));
    bet(an, 50'000);
    bet(binh, 20'000);
    ASSERT_TRUE(an.runUntil("finish"));
    EXPECT_EQ(an.person().chips, 100'000);
    EXPECT_EQ(binh.person().chips, 90'000);
}

// Both makers bet 30,000 at a stake of 100. The table with a limit lowers it to 10,000, a hundred
// times the stake, and the other takes it whole.
TEST_F(ShanDealers, ATimedTableHasALimitIfItsMakerAsksForOne) {
    for (auto [player, isUnlimited] : {std::pair{&an, false}, {&binh, true}}) {
        player->signIn(isUnlimited ? "binh" : "anna", "word", true, 1004);
        player->person().vip = 1;
        player->person().chips = 50'000;
        player->ask(json::Object().add("idevt", 1).add("noLimited", isUnlimited).add("M", 100).text());
        ASSERT_TRUE(player->runUntil("startdealer"));
        bet(*player, 30'000);
        EXPECT_EQ(json::int64(player->last("bm"), "AG"), isUnlimited ? 30'000 : 10'000);
    }
}
