/*
 * Runs rounds at a practice table through protocol clients, with the coins laid out beforehand,
 * and compares every payout with a table of wins. Afterwards one player bets and is welcomed back,
 * to see that the table's state tells him the past results, the time left and his bet.
 */
#include <bit>

#include "games/xocdia/rules.h"
#include "tests/support/protocol_client.h"

namespace json = engine::json;

// Six players, each with 101 on a door of his own. A row of `wins` for each number of white coins.
TEST(XocDiaDealer, TellsEachOfTheSixteenThrowsAndPaysThePrintedOdds) {
    // 1414 is 14 times the stake, and 353 is 3.5 times with the half dropped. 0 means that the
    // door loses.
    const int64_t wins[5][xocdia::doorCount] = {
        {101, 0, 1414, 0, 0, 0}, {0, 101, 0, 0, 353, 0},  {101, 0, 0, 0, 0, 0},
        {0, 101, 0, 353, 0, 0},  {101, 0, 0, 0, 0, 1414},
    };
    ServerFixture room;
    std::vector<std::unique_ptr<ProtocolClient>> players;
    for (int door = 0; door < xocdia::doorCount; ++door) {
        players.push_back(std::make_unique<ProtocolClient>(room));
        players.back()->signIn("player" + std::to_string(door), "word", true, 8813);
    }
    practice::Table& table = room.openTable(*practice::gameRules(8813));
    for (auto& player : players) player->join(table);
    ProtocolClient& first = *players.front();

    std::string history;
    for (unsigned coins = 0; coins < 16; ++coins) {
        const int whites = std::popcount(coins);
        // The lowest bit is the first coin: 5 gives 1, 0, 1, 0 and so two whites. The deck must be
        // filled before the round throws.
        for (int coin = 0; coin < xocdia::coinCount; ++coin) table.deck.push_back(coins >> coin & 1);
        ASSERT_TRUE(first.runUntil("startgame"));
        for (size_t door = 0; door < players.size(); ++door) {
            // Doors count from 1 in the protocol.
            players[door]->act(R"({"evt": "bet", "M": "101", "N": ")" + std::to_string(door + 1) + R"("})");
        }
        ASSERT_TRUE(first.runUntil("finish"));
        EXPECT_EQ(xocdia::whiteCoinsOf(json::integer(first.last("finish"), "result")), whites);
        const auto results = first.lastData("finish");
        for (size_t door = 0; door < players.size(); ++door) {
            const int64_t win = wins[whites][door];
            EXPECT_EQ(json::int64(json::at(results, door), "M"), win ? win : -101) << whites << " " << door;
        }
        // The history has "1" for an odd number of whites and "2" for an even one.
        history += whites % 2 ? "1" : "2";
    }

    ASSERT_TRUE(first.runUntil("startgame"));
    first.act(R"({"evt": "bet", "M": "150", "N": "3"})");
    table.welcomeBack(first.person());
    first.run(0.1);
    const auto state = first.lastData("stable");
    EXPECT_EQ(json::text(state, "H"), history);
    EXPECT_EQ(json::integer(state, "T"), 24);
    EXPECT_EQ(json::write(json::member(json::at(json::array(state, "ArrP"), 0), "Arr")),
              R"([{"N":3,"M":150}])");
}
