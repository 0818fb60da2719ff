// The practice dealer, as a client sees him.
#include "tests/support/protocol_client.h"

namespace {

// Seats one client with 20,000 chips at a practice table and waits for the start, so that a test
// begins while bets are taken.
struct BaccaratDealer : testing::Test {
    BaccaratDealer() {
        an.signIn("an", "word", true, 9500);
        an.person().chips = 20'000;
        table = &room.openTable(*practice::gameRules(9500));
        an.join(*table);
        an.runUntil("start");
    }
    void bet(const char* side, int64_t chips) {
        an.act(engine::json::Object().add("evt", "bet").add("betAG", chips).add("side", side).text());
    }
    // Gives the value as JSON text, so strings come back with their quotes.
    std::string member(const char* event, const char* name) {
        return engine::json::write(engine::json::member(an.lastData(event), name));
    }

    // Must stand before the client, which is constructed from it and destroyed before it.
    ServerFixture room;
    ProtocolClient an{room};
    practice::Table* table = nullptr;
};

}  // namespace

TEST_F(BaccaratDealer, TakesBetsUpToTheLimitAndTellsTheHand) {
    // Cards are dealt in turn, so the first and third go to the player's side: 8 points against 9,
    // and the banker wins.
    table->deck = {3, 8, 16, 12};  // two fours against a nine and a king
    bet("Banker", 10'000);
    bet("Banker", 100);
    EXPECT_EQ(member("betError", "actionResult"), R"("MAX_BET")");
    bet("PlayerPair", 200);
    bet("Tie", 500);
    bet("Dragon", 100);
    bet("Player", -100);
    // 10,000 + 200 + 500 are already staked, which leaves 9300.
    bet("Player", 10'000);  // more than he has left
    EXPECT_EQ(an.count("betAccepted"), 3);

    const std::string id = R"([{"pid":)" + std::to_string(an.playerId);
    table->welcomeBack(an.person());
    an.run(0.1);
    EXPECT_EQ(member("stable", "gameStatus"), R"("BET_TIME")");
    // Gates without a bet are listed with 0.
    EXPECT_EQ(member("stable", "playerBet"),
              id + R"(,"playerPair":200,"tie":500,"bankerPair":0,"player":0,"banker":10000}])");

    ASSERT_TRUE(an.runUntil("finish"));
    // The banker's win brings 9500 and the pair 2200, together 11,700. Less the lost 500 on the
    // tie that is 11,200, on top of the first 20,000.
    EXPECT_EQ(member("finish", "results"), id + R"(,"AG":31200,"agWin":11700,"agAdd":11200}])");
    EXPECT_EQ(member("finish", "playerCards"), R"([{"code":3},{"code":16}])");
    EXPECT_EQ(member("finish", "history"), "[101]");
    EXPECT_EQ(member("finish", "playerPairCount"), "1");
    EXPECT_EQ(member("finish", "player"), "false");

    // Comes after the finish and must be ignored, as the unchanged chips show at the end.
    bet("Player", 100);
    table->welcomeBack(an.person());
    an.run(0.1);
    EXPECT_EQ(member("stable", "gameStatus"), R"("ACT_TIME")");
    EXPECT_EQ(an.person().chips, 31'200);
}

TEST_F(BaccaratDealer, StartsANewHistoryWithEachShoe) {
    size_t hands = 0, cards = 0;
    while (true) {
        ASSERT_TRUE(an.runUntil("finish"));
        const auto result = an.lastData("finish");
        const auto sizeOf = [&](const char* name) {
            return engine::json::size(engine::json::array(result, name));
        };
        // A history of one result means a new shoe, except at the very first hand. The loop leaves
        // before adding that hand's cards, so the sum belongs to one shoe.
        if (hands > 0 && sizeOf("history") == 1) break;
        ASSERT_EQ(sizeOf("history"), ++hands);
        cards += sizeOf("playerCards") + sizeOf("bankerCards");
    }
    EXPECT_GE(cards, 400u);
    // Eight packs hold 416 cards. The lower bound shows that the shoe is nearly used up before it
    // is changed.
    EXPECT_LE(cards, 416u);
}
