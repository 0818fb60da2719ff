/*
 * Tests the odds of the three dice by going through all 216 throws, and then takes the practice
 * dealer through one round by way of a client. The dice of that round are set beforehand, so bets,
 * the return after a lost link, payout and history can be compared with exact numbers.
 */
#include <map>

#include "games/baucua/rules.h"
#include "tests/support/protocol_client.h"

namespace json = engine::json;

TEST(BauCuaRules, WinAsOftenAsThreeDiceLetThem) {
    // Begins below the first gate and ends one past the last, so that ids without a gate are tried
    // as well.
    for (int betId = 0; betId <= baucua::gateCount + 1; ++betId) {
        std::map<int, int> throwsByFactor;
        for (int i = 0; i < 216; ++i) {
            // Reads i as three digits to base 6: 0 is 1, 1, 1 and 215 is 6, 6, 6.
            ++throwsByFactor[baucua::winFactor(betId, {i % 6 + 1, i / 6 % 6 + 1, i / 36 + 1})];
        }
        // A face is missing from 5 * 5 * 5 = 125 throws. Two given faces are both there in 216 - 2
        // * 125 + 64 = 30.
        const std::map<int, int> face = {{0, 125}, {1, 75}, {2, 15}, {3, 1}}, pair = {{0, 186}, {5, 30}},
                                 none = {{0, 216}};
        EXPECT_EQ(throwsByFactor, baucua::isFace(betId)      ? face
                                  : betId > 0 && betId <= 21 ? pair
                                                             : none)
            << betId;
    }
}

TEST(BauCuaRules, EachPairHasItsGate) {
    const std::map<std::array<int, 2>, int> gates = {
        {{1, 2}, 15}, {{1, 3}, 7},  {{1, 4}, 14}, {{1, 5}, 12}, {{1, 6}, 19},
        {{2, 3}, 20}, {{2, 4}, 6},  {{2, 5}, 10}, {{2, 6}, 8},  {{3, 4}, 13},
        {{3, 5}, 9},  {{3, 6}, 17}, {{4, 5}, 18}, {{4, 6}, 11}, {{5, 6}, 16},
    };
    for (int betId = 7; betId <= 21; ++betId) {
        EXPECT_EQ(baucua::getIdGateByTag(betId), gates.at(baucua::facesOf(betId))) << betId;
    }
    EXPECT_EQ(baucua::getIdGateByTag(22), -1);
}

TEST(BauCuaDealer, TakesBetsRetellsThemAfterALostLinkAndPaysTheOdds) {
    ServerFixture room;
    ProtocolClient an(room);
    an.signIn("an", "word", true, 8803);
    practice::Table& table = room.openTable(*practice::gameRules(8803));
    table.deck = {6, 2, 6};
    an.join(table);
    const int64_t purse = an.person().chips;
    ASSERT_TRUE(an.runUntil("startgame"));
    an.act(R"({"evt": "bet", "M": "100;200;50;10", "N": "6;2;15;7"})");
    // Gate 22 does not exist, and none of this request is taken, not even the 100 on gate 1.
    an.act(R"({"evt": "bet", "M": "100;100", "N": "1;22"})");
    EXPECT_EQ(an.count("bet"), 1);
    EXPECT_EQ(an.person().chips, purse - 360);

    table.welcomeBack(an.person());
    an.run(0.1);
    const auto state = an.lastData("stable");
    EXPECT_EQ(json::integer(state, "S"), 1);
    // The state gives the purse before the bets, because the retold `bet` event takes the 360 off
    // again in the client.
    EXPECT_EQ(json::int64(json::at(json::array(state, "ArrP"), 0), "AG"), purse);
    EXPECT_EQ(an.events.back().second, R"({"evt":"bet","N":"an","Num":"6;2;15;7","M":"100;200;50;10"})");

    ASSERT_TRUE(an.runUntil("finish"));
    // On 6, 2, 6 the face 6 pays 2 * 100, the face 2 pays 200, the pair pays 5 * 50, and the 10 on
    // gate 7 is lost.
    EXPECT_EQ(json::int64(json::at(an.lastData("finish"), 0), "M"), 200 + 200 + 250 - 10);
    EXPECT_EQ(an.person().chips, purse + 640);
    an.act(R"({"evt": "history"})");
    EXPECT_EQ(json::write(an.lastData("history")), "[[6,2,6]]");
}
