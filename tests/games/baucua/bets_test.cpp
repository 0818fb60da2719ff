/*
 * Tests how my bets at the Bau Cua table are gathered, sent, confirmed, refused and taken back.
 * Taps gather as pending amounts that cost nothing, the deal button sends them in one request, and
 * my money falls when the server's `bet` event with my name arrives. Scripted events play the
 * server, and the count of sent messages shows whether a request went out once, again or not at
 * all.
 */
#include "tests/games/baucua/table_fixture.h"

namespace {

// I have 5,000; the chips are 100, 500, 1K, 5K and 10K.
struct BauCuaBets : testing::Test, BauCuaTable {
    // Betting is already open when a test body begins, so its first tap counts.
    BauCuaBets() {
        sitDown({"an", "binh", "chi"});
        openBetting();
    }
    std::string myBet(int betId) { return gate(betId).lbMyBet->text(); }
    static std::string request(const std::string& amounts, const std::string& ids) {
        return quoted("{'evt':'bet','M':'" + amounts + "','N':'" + ids + "'}");
    }
};

}  // namespace

TEST(BetLists, PairWhatBothTextsHave) {
    // Pairs go as far as the shorter list. An empty or unreadable id becomes 0 but keeps its
    // place, or later amounts would slip to a wrong gate. Negative amounts become 0, and huge
    // numbers stop at INT_MAX and 10^15.
    const std::pair<BetTexts, BetList> cases[] = {
        {{"1;7", "500;1000"}, {{1, 500}, {7, 1000}}},
        {{"1;7;", "500"}, {{1, 500}}},
        {{"1;;x", "-5;3;4"}, {{1, 0}, {0, 3}, {0, 4}}},
        {{"4294967297", "9000000000000000000"}, {{INT_MAX, 1'000'000'000'000'000}}},
        {{"", ""}, {}},
    };
    for (auto& [texts, bets] : cases) EXPECT_EQ(readBets(texts), bets) << texts.ids << " " << texts.amounts;
}

TEST_F(BauCuaBets, GoOutTogetherInTheOrderOfTheirIdsAndCostChipsOnlyWhenConfirmed) {
    // Chips count from 0, so this is the 500. Three taps on gate 7 make 1,500 and one on gate 1
    // makes 500, together 2K.
    chooseChip(1);
    for (const int betId : {7, 1, 7, 7}) tapGate(betId);
    EXPECT_EQ(myBet(7), "1,500");
    EXPECT_EQ(view().dealBetLabel->text(), "2K");
    EXPECT_EQ(sent.count("bet"), 0);
    tapDeal();
    EXPECT_EQ(sent.last("bet"), request("500;1500", "1;7"));
    EXPECT_EQ(table->me->money, 5000);

    bet("an", "1;7", "500;1500");
    EXPECT_EQ(table->me->money, 3000);
    EXPECT_EQ(myBet(7), "1.5K");
    EXPECT_TRUE(bench.shows("Bet placed: 2K"));
    // Gives the chips time to land. There is one for each confirmed gate, so the second is on gate
    // 7.
    bench.run(0.4);
    ASSERT_EQ(view().allChips.size(), 2u);
    EXPECT_TRUE(gate(7).box().contains(view().allChips[1]->place()));
}

TEST_F(BauCuaBets, NoneGoesOutTwice) {
    tapGate(3);
    tapDeal();
    tapGate(4);  // before the answer
    bet("an", "3", "100");
    // The answer for gate 3 settles that gate alone; what was tapped meanwhile stays pending for
    // the next request.
    EXPECT_EQ(myBet(4), "100");
    tapDeal();
    EXPECT_EQ(sent.last("bet"), request("100", "4"));
    bench.run(30);  // on a link that stands still nothing is lost
    tapDeal();
    EXPECT_EQ(sent.count("bet"), 2);

    // Left unanswered, it can be sent again; but not once the answer has come after all.
    hearPings(7);
    // Pings without an answer show that the link is alive, so the request counts as lost and the
    // button opens again.
    EXPECT_TRUE(view().dealBetButton->isEnabled());
    bet("an", "4", "100");
    // The late answer has settled the amount, so there is nothing left to send; otherwise gate 4
    // would be paid for twice.
    tapDeal();
    EXPECT_EQ(sent.count("bet"), 2);
    EXPECT_EQ(myBet(4), "100");
}

// The words may be about something else, and the second tap of a double one comes at once.
TEST_F(BauCuaBets, ThatAreRefusedCanBeTakenBackOrSentAgain) {
    tapGate(3);
    tapDeal();
    EXPECT_FALSE(view().dealBetButton->isEnabled());
    refuse();
    // The refusal makes the 100 pending again, but the button takes no tap for a moment.
    EXPECT_EQ(view().dealBetLabel->text(), "100");
    tapDeal();
    EXPECT_EQ(sent.count("bet"), 1);
    bench.run(0.5);
    tapDeal();
    EXPECT_EQ(sent.count("bet"), 2);
    refuse();
    bench.tap(view().cancelBetButton.get());
    EXPECT_EQ(myBet(3), "");

    bench.run(0.5);
    tapGate(4);
    // No request is out here, so this refusal must not start that pause: the tap right after it
    // has to send.
    refuse();
    tapDeal();
    EXPECT_EQ(sent.count("bet"), 3) << "nothing was on its way";
}

TEST_F(BauCuaBets, EndWithTheServersTimeOnASilentLink) {
    say("{'evt': 'startgame', 'time': 20}");
    // Half a second past the given 20 a bet still goes out; one second later neither the button
    // nor a gate takes a tap.
    bench.run(20.5);
    tapGate(3);
    tapDeal();
    EXPECT_EQ(sent.count("bet"), 1);
    tapGate(4);
    bench.run(1);
    tapDeal();
    tapGate(5);
    EXPECT_EQ(myBet(5), "");
    EXPECT_EQ(sent.count("bet"), 1) << "it would be a bet in the next round";
    hearPings(1);  // the server goes on without a result
    tapDeal();
    EXPECT_EQ(sent.count("bet"), 2);
}

TEST_F(BauCuaBets, EndAtMyMoneyAndCancelLeavesTheConfirmedOnes) {
    // Leaves 4,700. Four taps of 1K bring that down to 700, so gate 3 gets the rest and gate 4
    // nothing.
    bet("an", "1", "300");
    chooseChip(2);
    for (const int betId : {1, 1, 2, 2}) tapGate(betId);
    tapDeal();
    for (const int betId : {3, 4}) tapGate(betId);
    EXPECT_EQ(myBet(3), "700");
    EXPECT_EQ(myBet(4), "");
    bench.tap(view().cancelBetButton.get());
    EXPECT_EQ(myBet(3), "");
    // 300 confirmed and 2,000 on its way: cancel drops just what has not been sent.
    EXPECT_EQ(myBet(1), "2,300");

    bet("an", "1;2;3", "2000;2000;700");
    tapGate(5);
    EXPECT_TRUE(bench.shows("You don't have enough chips"));
}

TEST_F(BauCuaBets, AreMineAlsoWhenATableOfMineWritesMyLoginInCapitals) {
    openGame(8803);
    say("ctable", "'M': 100, 'Id': 7, 'ArrP': " + seats({"AN"}));
    openBetting();
    bet("AN", "1", "300");
    bet("an", "2", "100");
    // Both spellings are mine: 5,000 - 300 - 100 = 4,600.
    EXPECT_EQ(table->me->money, 4600);
    EXPECT_EQ(myBet(1) + " " + myBet(2), "300 100");
    EXPECT_TRUE(bench.shows("4,600"));
    say("{'evt': 'unbet', 'N': 'AN'}");
    EXPECT_EQ(table->me->money, 5000);
    EXPECT_EQ(myBet(1) + myBet(2), "");
    // A login that looks like an amount must be matched in the name alone, not in 'M'.
    session.user->name = "300";  // my new login: amounts stay amounts
    bet("AN", "1", "300");
    EXPECT_EQ(myBet(1), "300");
}

TEST_F(BauCuaBets, OfOthersShowOnlyInTheTotals) {
    // Gates 22 and 0 do not exist, and gate 7 gets 1,000 + 200. With 300 from chi that is 1.5K by
    // two players; gate 8 has no amount, and "nobody" has no seat.
    bet("binh", "7;22;0;7", "1000;50;50;200");
    bet("chi", "7;8", "300");
    bet("nobody", "7", "100");
    EXPECT_EQ(gate(7).lbTotalBet->text(), "1.5K/2");
    EXPECT_EQ(gate(8).lbTotalBet->text(), "");
    EXPECT_TRUE(view().allChips.empty());
    EXPECT_EQ(table->me->money, 5000);
}

TEST_F(BauCuaBets, TakenBackLeaveTheBoardAndLetMeGo) {
    bet("binh", "2", "50");
    bet("an", "2;9", "100;200");
    say("{'evt': 'unbet', 'N': 'an'}");
    EXPECT_EQ(table->me->money, 5000);
    // The 50 of binh stays, with one player left on the gate.
    EXPECT_EQ(gate(2).lbTotalBet->text(), "50/1");
    EXPECT_EQ(myBet(9), "");
    EXPECT_TRUE(view().allChips.empty());
    bench.tap(table->btnBack.get());
    EXPECT_EQ(sent.count("autoExit"), 1);
}

TEST_F(BauCuaBets, KeepMeUntilTheResultHasBeenShown) {
    tapGate(2);
    tapDeal();
    // The wish to leave is kept while a bet is out. It is sent between 14.3 and 14.8 seconds after
    // the result, once the settlement is over.
    bench.tap(table->btnBack.get());
    bet("an", "2", "100");
    finish({1, 1, 1}, result("an", 4900, -100));
    bench.run(14.3);
    EXPECT_EQ(sent.count("autoExit"), 0);
    bench.run(0.5);
    EXPECT_EQ(sent.count("autoExit"), 1);
}
