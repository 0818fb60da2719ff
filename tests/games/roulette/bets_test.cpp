// Laying chips, sending them, and what the server's answer does.
#include "tests/games/roulette/table_fixture.h"

struct RouletteBets : testing::Test, RouletteTable {
    RouletteBets() { sitDown(); }
};

TEST_F(RouletteBets, TapsAreSentInTheirOrderAndChargedWhenConfirmed) {
    // Every tap lays 100. Two taps on the same cell are sent as one bet of 200, which stands where
    // the first of them was made.
    for (const int cell : {122, 17, 122}) bench.tap(placeOfCell(cell));
    EXPECT_EQ(view().dealTotalLabel->text(), "300");
    EXPECT_EQ(sent.count("make_bet"), 0);
    deal();
    EXPECT_EQ(sentBets(), R"([{"betType":3,"betAmount":200,"numArr":[2,3,5,6]},)"
                          R"({"betType":0,"betAmount":100,"numArr":[17]}])");
    // The same bets confirmed for another player, 98, must not touch my balance.
    confirm(sentBets(), 98);
    EXPECT_EQ(user().ag, 12'345);

    // The server may list the numbers in another order, and 6, 2, 5, 3 must still be found as cell
    // 122. Only now are the 300 charged: 12,345 - 300 = 12,045.
    confirm(R"([{"betAmount":200,"numArr":[6,2,5,3]},{"betAmount":100,"numArr":[17]}])");
    EXPECT_EQ(chips(), "122:100 122:100 17:100");
    EXPECT_EQ(table->me->money, 12'045);
    EXPECT_EQ(view().roundBetLabel->text(), "300");
    EXPECT_EQ(view().dealTotalLabel->text(), "0");
    EXPECT_FALSE(view().dealButton->isEnabled());
    bench.tap(view().spinButton.get());
    EXPECT_EQ(sent.last("spin"), R"({"evt":"spin"})");
}

TEST_F(RouletteBets, ADragShowsWhatItCoversAndBetsWhereItEnds) {
    bench.press(placeOfCell(1));
    bench.move(placeOfCell(50));
    for (int cell = 0; cell < roulette::cellCount; ++cell) {
        const auto& border = view().gates[cell]->clickBorder;
        // A border may not exist yet, so it is tested before it is asked. Cell 50 lies between 3
        // and 6, and only those two may light up.
        EXPECT_EQ(border && border->isVisible(), cell == 3 || cell == 6) << cell;
    }
    bench.lift();
    bench.press(placeOfCell(1));
    // This point is off the board, so letting go here lays nothing.
    bench.move({640, 700});
    bench.lift();
    EXPECT_EQ(chips(), "50:100");
}

TEST_F(RouletteBets, NothingIsTakenWhileTheBettingIsClosed) {
    sitDown(false);
    bench.tap(view().spinButton.get());
    // The press falls before the round starts and the lift after it. Such a touch must not become
    // a bet.
    bench.press(placeOfCell(5));
    startRound();
    bench.lift();
    EXPECT_EQ(chips(), "");
    EXPECT_EQ(sent.count("spin"), 0);
}

TEST_F(RouletteBets, ACellTakes200StakesInAll) {
    sitDown(true, 50'000);
    // At a stake of 100 the limit is 20,000. The confirmed 15,000 and the pending 5,000 count
    // together and just reach it, so even one chip more is refused and the pending sum stays.
    lay(red, 15'000);
    dealAndConfirm();
    lay(red, 4'000);
    lay(red, 1'000);
    EXPECT_FALSE(bench.shows("This field takes no higher bet"));
    lay(red, 1);
    bench.run(0.5);
    EXPECT_TRUE(bench.shows("This field takes no higher bet"));
    EXPECT_EQ(view().clearTotalLabel->text(), "5,000");
}

TEST_F(RouletteBets, BetsAreCutToTheBalance) {
    sitDown(true, 1'000);
    // Of 1,000 the first bet takes 600, the second gets the 400 that are left and the third
    // nothing. The chips follow the cut amounts: 500 and 100, then four of 100.
    for (const int cell : {5, 17, 20}) lay(cell, 600);
    deal();
    EXPECT_EQ(sentBets(),
              R"([{"betType":0,"betAmount":600,"numArr":[5]},{"betType":0,"betAmount":400,"numArr":[17]}])");
    EXPECT_EQ(view().dealTotalLabel->text(), "1,000");
    EXPECT_EQ(chips(), "5:500 5:100 17:100 17:100 17:100 17:100");
}

TEST_F(RouletteBets, WhatIsOnItsWayIsNeitherSentAgainNorCleared) {
    lay(5, 100);
    deal();
    const std::string first = sentBets();
    lay(6, 100);
    deal();
    EXPECT_EQ(sent.count("make_bet"), 1);
    // A second sending has to wait about two seconds after the first. It then carries only cell 6,
    // since cell 5 is still on its way.
    bench.run(2.1);
    deal();
    EXPECT_EQ(sentBets(), R"([{"betType":0,"betAmount":100,"numArr":[6]}])");

    lay(7, 100);
    // Clearing removes only cell 7. Cells 5 and 6 are with the server, and a chip laid afterwards
    // is kept as well.
    bench.tap(view().clearButton.get());
    lay(8, 100);
    confirm(first);
    bench.run(0.5);
    EXPECT_EQ(chips(), "5:100 6:100 8:100");
    // Cell 5 is confirmed and no longer pending, which leaves 6 and 8.
    EXPECT_EQ(view().dealTotalLabel->text(), "200");
}

TEST_F(RouletteBets, LeftUnansweredTheyCanBeSentAgainUnlessTheAnswerComes) {
    lay(5, 100);
    deal();
    bench.run(30);
    EXPECT_FALSE(view().dealButton->isEnabled()) << "on a link that stands still nothing is lost";
    // Pings prove that the link is alive, so an answer that still hasn't come counts as lost and
    // the bet can be sent once more.
    hearPings(7);
    EXPECT_TRUE(view().dealButton->isEnabled());
    // A late answer must settle the same bet, not lay a second chip beside it.
    confirm(sentBets());
    EXPECT_FALSE(view().dealButton->isEnabled());
    EXPECT_EQ(chips(), "5:100");
}

TEST_F(RouletteBets, ThatAreRefusedCanBeClearedOrSentAgain) {
    lay(5, 100);
    deal();
    EXPECT_FALSE(view().dealButton->isEnabled());
    refuse();
    bench.run(1);
    deal();
    EXPECT_EQ(sent.count("make_bet"), 1)
        << "the words may be about Spin, and the bet is still to be confirmed";
    // Together with the second above, this passes the pause between two sendings.
    bench.run(1.1);
    deal();
    EXPECT_EQ(sent.count("make_bet"), 2);
    refuse();
    bench.tap(view().clearButton.get());
    bench.run(0.5);
    EXPECT_EQ(chips(), "");
}

TEST_F(RouletteBets, EndWithTheServersTimeOnASilentLink) {
    startRound();
    // The round was announced with 30 seconds, and nothing has been heard since.
    bench.run(31);
    lay(5, 100);
    deal();
    bench.tap(view().spinButton.get());
    EXPECT_EQ(sent.toTable.size(), 0u) << "they would count in the next round";
    // A sign of life from the server shows that the round is still open, so the held bet and the
    // spin may both go out.
    hearPings(1);
    deal();
    bench.tap(view().spinButton.get());
    EXPECT_EQ(sent.toTable.size(), 2u);

    sitDown();  // a state doesn't tell the time
    bench.run(100);
    bench.tap(view().spinButton.get());
    EXPECT_EQ(sent.toTable.size(), 3u);
}

TEST_F(RouletteBets, DoubleAndRepeatReplaceWhatIsPending) {
    lay(red, 500);
    lay(17, 100);
    dealAndConfirm();
    lay(3, 100);
    // Doubling copies the confirmed bets, red with 500 and 17 with 100, and drops the pending chip
    // on 3. Red is cell 45 in the texts.
    bench.tap(view().doubleButton.get());
    EXPECT_EQ(chips(), "45:500 17:100 17:100 45:500");
    EXPECT_FALSE(view().doubleButton->isEnabled());

    // The balance becomes 600, exactly enough to repeat the last round's bets once.
    finish(0, 0, 600, 600);  // what was only laid doesn't count
    startRound();
    // Nothing is confirmed yet in the new round, so there is nothing to double.
    EXPECT_FALSE(view().doubleButton->isEnabled());
    bench.tap(view().rebetButton.get());
    EXPECT_EQ(chips(), "17:100 45:500");
    EXPECT_FALSE(view().rebetButton->isEnabled());

    dealAndConfirm();
    // The repeated bets have used up the balance, and a double that can't be paid must leave the
    // chips as they are.
    bench.tap(view().doubleButton.get());
    bench.run(0.5);
    EXPECT_TRUE(bench.shows("You don't have enough chips"));
    EXPECT_EQ(chips(), "17:100 45:500");
}
