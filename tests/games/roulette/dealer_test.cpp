// The practice dealer, at the protocol.
#include "tests/support/protocol_client.h"

namespace json = engine::json;

// Plays through a real client connection against the practice server. The constructor waits for
// "timeToStart", so each test begins with the betting open and 50,000 chips.
struct RouletteDealer : testing::Test, ServerFixture {
    RouletteDealer() {
        an.signIn("anna", "word", true, 1111);
        an.person().chips = 50'000;
        table = &openTable(*practice::gameRules(1111));
        an.join(*table);
        an.runUntil("timeToStart");
    }

    // The bets are passed as a text inside the message, as the game sends them.
    void bet(const std::string& bets) {
        an.act(json::Object().add("evt", "make_bet").add("data", bets).text());
    }
    void spin() { an.act(R"({"evt": "spin"})"); }

    ProtocolClient an{*this};
    practice::Table* table;
};

TEST_F(RouletteDealer, PaysByTheNumbersWhateverTypeABetClaims) {
    // The deck decides where the wheel stops, which makes the round predictable.
    table->deck = {17};
    // Without a bet on the table a spin does nothing.
    spin();
    EXPECT_EQ(an.count("finish"), 0);
    // The claimed types are wrong for these numbers. The answer gives the types that fit, 1 for
    // two numbers and 0 for one, with the numbers sorted.
    bet(R"([{"betType":0,"betAmount":100,"numArr":[20,17]},{"betType":6,"betAmount":50,"numArr":[0]}])");
    EXPECT_EQ(
        json::text(an.last("make_bet"), "data"),
        R"([{"betType":1,"betAmount":100,"numArr":[17,20]},{"betType":0,"betAmount":50,"numArr":[0]}])");
    EXPECT_EQ(json::int64(an.last("make_bet"), "totalBet"), 150);
    spin();
    EXPECT_EQ(json::integer(an.last("finish"), "result"), 17);
    EXPECT_EQ(json::text(an.last("finish"), "data"),
              R"([{"playerId":)" + std::to_string(an.playerId) + R"(,"agWin":1800,"agBet":150,"ag":51650}])");
}

TEST_F(RouletteDealer, TakesNoBetThatTheBoardLacks) {
    // 3 and 4 follow each other but don't touch on the board. The others are a number named twice,
    // one past 36, a number given as text, no numbers, a negative amount and one chip above
    // 20,000.
    for (const char* members :
         {R"("betAmount":100,"numArr":[3,4])", R"("betAmount":100,"numArr":[5,5])",
          R"("betAmount":100,"numArr":[37])", R"("betAmount":100,"numArr":["0"])", R"("betAmount":100)",
          R"("betAmount":-100,"numArr":[5])", R"("betAmount":20001,"numArr":[5])"}) {
        bet(std::string("[{") + members + "}]");
        // The count runs on through the loop, so it stays zero only if every bet so far was
        // refused.
        EXPECT_EQ(an.count("make_bet"), 0) << members;
    }
    EXPECT_EQ(an.person().chips, 50'000);
}

TEST_F(RouletteDealer, WhoComesBackIsToldHisBetsAgain) {
    bet(R"([{"betAmount":300,"numArr":[5]}])");
    // The state gives the balance before the bet, and the repeated "make_bet" tells the 300. The
    // client can thus charge them once more from 50,000, as it did the first time.
    table->welcomeBack(an.person());
    an.run(0.1);
    const auto state = an.lastData("stable");
    EXPECT_EQ(json::integer(state, "S"), 1);
    EXPECT_EQ(json::int64(json::at(json::array(state, "ArrP"), 0), "AG"), 50'000);
    EXPECT_EQ(an.count("make_bet"), 2);
    EXPECT_EQ(json::int64(an.last("make_bet"), "totalBet"), 300);
}

// A second player joins, and the first already has 100 on number 5. Whether he bets, spins or
// leaves is up to each test.
struct RouletteForTwo : RouletteDealer {
    RouletteForTwo() {
        binh.signIn("binh", "word", true, 1111);
        binh.person().chips = 20'000;
        binh.join(*table);
        bet(R"([{"betAmount":100,"numArr":[5]}])");
    }
    void binhBets() {
        binh.act(
            json::Object().add("evt", "make_bet").add("data", R"([{"betAmount":200,"numArr":[6]}])").text());
    }

    ProtocolClient binh{*this};
};

TEST_F(RouletteForTwo, TheWheelWaitsForBothAndEachIsPaidHisOwn) {
    table->deck = {6};
    spin();
    EXPECT_EQ(an.count("10"), 1) << "She is told why nothing happens.";
    an.run(15);
    // Once he has bet, the wheel waits for his spin as well, even after another 15 seconds.
    binhBets();
    an.run(15);
    EXPECT_EQ(an.count("finish"), 0);
    binh.act(R"({"evt": "spin"})");
    EXPECT_EQ(binh.count("finish"), 1);
    // She loses her 100. He pays 200 and gets 36 times that back: 20,000 - 200 + 7,200 = 27,000.
    EXPECT_EQ(an.person().chips, 49'900);
    EXPECT_EQ(binh.person().chips, 27'000);
}

TEST_F(RouletteForTwo, WhoOnlyWatchesHoldsTheWheelForTwentySeconds) {
    spin();
    // She spins at once. After 18 seconds the wheel must still wait, and within 4 more it must
    // have finished.
    EXPECT_FALSE(an.runUntil("finish", 18));
    EXPECT_TRUE(an.runUntil("finish", 4));
}

TEST_F(RouletteForTwo, WhoHasLostHisLinkIsNotWaitedFor) {
    binhBets();
    spin();
    // He has a bet but hasn't spun, so only the broken link can release the wheel this soon.
    binh.hangUp();
    EXPECT_TRUE(an.runUntil("finish", 2));
}
