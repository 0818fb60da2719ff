/*
 * Checks how the table takes bets, shows a result and pays it, by sending it server messages and
 * moving the test clock. A round goes from startgame or stable through bet messages to finish, and
 * the payout then runs for some seconds, so most checks depend on the exact moment they are made.
 * Taps are checked by the requests they send, since a bet counts for the view once the server's
 * bet message comes back.
 */
#include "table/bets/AreaChips.h"
#include "tests/games/xocdia/table_fixture.h"

namespace {

// I have 5,000; the chips are 100, 500, 1K, 5K and 10K.
struct XocDiaRounds : testing::Test, XocDiaTable {
    XocDiaRounds() { sitDown({"an", "binh"}); }

    // "" while it is hidden.
    std::string clock() { return view().countdownLabel->isShown() ? view().countdownLabel->text() : ""; }
    // Adds up the chips whose place lies on the door's button, whoever staked them. A chip still
    // on its way isn't counted, so let the clock run before asking.
    int64_t chipsOn(int number) {
        int64_t sum = 0;
        for (auto& node : view().chipLayer->children()) {
            if (door(number).button->isHit(node->worldPlace())) sum += engine::as<Chip>(node)->getValue();
        }
        return sum;
    }
    int whiteCoins() {
        return int(std::ranges::count_if(
            view().coinSprites, [](auto& coin) { return coin->pictureName().ends_with("white.png"); }));
    }
    // Even results first, then odd ones, so "3:1" means three even and one odd.
    std::string counts() {
        return view().history->evenCountLabel->text() + ":" + view().history->oddCountLabel->text();
    }
    // The newest dot of the history.
    engine::Sprite& lastDot() {
        return *engine::as<engine::Sprite>(view().history->historyList->rows()[0]->children().back());
    }
};

}  // namespace

TEST_F(XocDiaRounds, EachTapIsABetFromTheClocksFirstTickUntilTheResult) {
    say("{'evt': 'startgame', 'time': 15}");
    bench.run(4.7);
    // At 4.7 s the round takes no bets yet. At 5.1 s the clock reads 9, as 9.9 of the 15 seconds
    // are left, and taps count.
    tapDoor(1);
    EXPECT_EQ(sent.count("bet"), 0);
    bench.run(0.4);
    EXPECT_EQ(clock(), "9");
    tapDoor(4);
    EXPECT_EQ(sent.last("bet"), R"({"evt":"bet","M":"100","N":"4"})");

    bench.run(10);
    EXPECT_EQ(clock(), "");
    bet("an", "4", "100");
    chooseChip(4);
    tapDoor(2);
    EXPECT_EQ(sent.last("bet"), R"({"evt":"bet","M":"4900","N":"2"})");
    bet("an", "2", "4900");
    tapDoor(2);
    finish(1);
    tapDoor(2);
    EXPECT_EQ(sent.count("bet"), 2);
}

TEST_F(XocDiaRounds, OnASilentLinkBetsEndWithTheServersTime) {
    const std::string openings[] = {
        "{'evt': 'startgame', 'time': 15}",
        "{'evt': 'stable', 'data': {'M': 100, 'Id': 7, 'T': 15, 'ArrP': " + seats({"an"}) + "}}"};
    for (auto& opening : openings) {
        sent.forget();
        say(opening);
        bench.run(15.5);
        tapDoor(1);
        EXPECT_EQ(sent.count("bet"), 1) << opening;
        // At 15.5 s a tap still bets, at 16.5 s it doesn't, because nothing has been heard from
        // the server since the round opened. A ping shows that the link is alive and the round
        // still on, so taps count again.
        bench.run(1);
        tapDoor(1);
        EXPECT_EQ(sent.count("bet"), 1) << "it would be a bet in the next round";
        hearPings(1);
        tapDoor(1);
        EXPECT_EQ(sent.count("bet"), 2) << opening;
    }
}

TEST_F(XocDiaRounds, BetsLieOnTheirDoorsAndOthersAreIgnored) {
    openBetting();
    // There is no door 7 or x, and the fifth door has no amount, so 150 on door 3 and 10 on door 1
    // are left: 5,000 - 160 = 4,840. With my 1,000 door 3 holds 1,150. The bet of a name that
    // isn't seated changes nothing.
    bet("binh", "3;1;7;x;1", "150;10;500;500");
    bet("an", "3", "1000");
    bet("nobody", "3", "1000");
    bench.run(0.6);
    EXPECT_EQ(chipsOn(3), 1150);
    EXPECT_EQ(chipsOn(1), 10);
    EXPECT_EQ(door(3).lblTotalBet->text(), "1.15K");
    EXPECT_EQ(door(3).lblMyBet->text(), "1K");
    EXPECT_FALSE(door(1).bgMyBet->isVisible());
    EXPECT_EQ(table->getPlayer("binh")->money, 4840);
}

TEST_F(XocDiaRounds, EachResultShowsItsCoinsAndPaysItsDoors) {
    struct Case {
        int code, whites;
        std::array<int64_t, xocdia::doorCount> lying;  // of 10 on each door, after the dealer has paid
    };
    // Door 1 wins on an even number of white coins, door 2 on an odd one, and doors 3, 4, 5 and 6
    // on exactly 0, 3, 1 and 4. A stake of 10 becomes 20 on doors 1 and 2, 45 on 4 and 5, and 150
    // on 3 and 6. Codes 2 and 5 both show one white coin.
    const Case cases[] = {{1, 2, {20, 0, 0, 0, 0, 0}},   {2, 1, {0, 20, 0, 0, 45, 0}},
                          {3, 0, {20, 0, 150, 0, 0, 0}}, {4, 3, {0, 20, 0, 45, 0, 0}},
                          {5, 1, {0, 20, 0, 0, 45, 0}},  {6, 4, {20, 0, 0, 0, 0, 150}}};
    for (auto& [code, whites, lying] : cases) {
        openBetting();
        bet("an", "1;2;3;4;5;6", "10;10;10;10;10;10");
        finish(code);
        // Late enough for the dealer to have paid and early enough that the chips haven't left for
        // the players.
        bench.run(4.95);
        EXPECT_EQ(whiteCoins(), whites) << code;
        EXPECT_EQ(lastDot().pictureName().ends_with("white.png"), whites % 2 == 1) << code;
        for (int number = 1; number <= xocdia::doorCount; ++number) {
            EXPECT_EQ(chipsOn(number), lying[size_t(number - 1)]) << code << " on " << number;
            EXPECT_EQ(door(number).button->opacity() > 0, lying[size_t(number - 1)] > 0)
                << code << " on " << number;
        }
    }
    EXPECT_EQ(counts(), "3:3");
}

TEST_F(XocDiaRounds, TheNextRoundAndMyLeaveWaitForTheBalancesAndMyResult) {
    openBetting();
    bet("an", "1", "500");
    bet("binh", "2", "100");
    bench.tap(table->btnBack.get());
    finish(1, result("an", 5500, 500) + "," + result("binh", 4900, -100) + "," + result("gone", 1, 1));
    const double end = bench.now();
    // The next round's start comes right behind the result and is held back. The balance changes
    // around 6 s, the leave goes out by 9.4 s with my 500 still on the door, and by 10 s the doors
    // are cleared for the new round.
    receive(quoted("{'evt': 'startgame'}"));
    bench.runTo(end + 5.9);
    EXPECT_EQ(table->me->money, 4500);
    bench.runTo(end + 6.2);
    EXPECT_EQ(table->me->money, 5500);
    EXPECT_EQ(overlayText(), "WIN\n+500");
    bench.tap(table->btnBack->worldPlace());  // under my result, so the leave stays registered
    EXPECT_TRUE(bench.shows("-100"));
    EXPECT_TRUE(view().chipLayer->children().empty());
    EXPECT_EQ(sent.count("autoExit"), 0);
    bench.runTo(end + 9.4);
    EXPECT_EQ(sent.count("autoExit"), 1);
    EXPECT_EQ(door(1).lblMyBet->text(), "500");
    EXPECT_EQ(overlayText(), "WIN\n+500");
    bench.runTo(end + 10);
    EXPECT_EQ(overlayText(), "");
    EXPECT_EQ(door(1).lblTotalBet->text(), "0");
    EXPECT_EQ(door(1).button->opacity(), 0);
}

TEST_F(XocDiaRounds, TheTablesStateRebuildsTheRoundHoweverOftenItComes) {
    // Each player gets a bet of 7 on door 2, so 14 lie there and 7 are mine.
    const std::string players =
        StringUtil::replaceAll(seats({"binh", "an"}), "}", ", 'Arr': [{'N': 2, 'M': 7}]}");
    // The second pass must replace the first, not add to it. The x in the history is skipped,
    // which leaves three even results and one odd, and my bet isn't taken off the 5,000 again.
    for (int twice = 0; twice < 2; ++twice) {
        say("{'evt': 'stable', 'data': {'M': 100, 'T': 9, 'Time': 25, 'H': '22x21', 'ArrP': " + players +
            "}}");
        bench.run(1.1);
    }
    EXPECT_EQ(clock(), "7");
    EXPECT_EQ(counts(), "3:1");
    EXPECT_EQ(chipsOn(2), 14);
    EXPECT_EQ(door(2).lblMyBet->text(), "7");
    EXPECT_EQ(table->me->money, 5000);
    EXPECT_TRUE(table->mustStay());

    // This state has no bets in it, so nothing keeps me at the table any longer.
    sitDown({"an"}, "'T': 1");
    bench.run(1.1);
    EXPECT_FALSE(view().bettingOpen);
    EXPECT_FALSE(table->mustStay());
}

TEST_F(XocDiaRounds, TheNewestResultStaysInSightOfALongHistory) {
    std::string digits;
    // 1,400 results are far more than the list can show at once, so it has to stand at its newest
    // end.
    for (int i = 0; i < 700; ++i) digits += "12";
    sitDown({"an"}, "'H': '" + digits + "'");
    EXPECT_EQ(counts(), "700:700");
    EXPECT_TRUE(view().history->historyList->isHit(lastDot().worldPlace()));
}

TEST_F(XocDiaRounds, AHugeBetIsPaidInABoundedNumberOfChips) {
    openBetting();
    // The stake is far above the balance the result names. The number of chips must not grow with
    // it, and the balance is taken from the result.
    bet("binh", "6", "999999999999999999");
    finish(6, result("binh", 15'000'000'000'000, 14'000'000'000'000));
    bench.run(4.5);
    EXPECT_LE(view().chipLayer->children().size(), 150u);
    bench.run(2);
    EXPECT_EQ(table->getPlayer("binh")->money, 15'000'000'000'000);
}

TEST_F(XocDiaRounds, AnUnknownResultOpensNoBowlButSetsTheBalances) {
    openBetting();
    // Code 9 has no coins to show, so the bowl stays closed and the history empty, but the money
    // still has to be right.
    finish(9, result("an", 4000, -1000));
    bench.run(6.2);
    EXPECT_EQ(view().bowlSprite->opacity(), 255);
    EXPECT_EQ(counts(), "0:0");
    EXPECT_EQ(table->me->view->moneyLabel->text(), "4,000");
}
