// The time for bets: what a tap asks for, and what the server's answers show.
#include "tests/games/baccarat/table_fixture.h"

namespace {

// Joins the table fixture with a record of the bets asked for. Requests and accepted bets are
// checked apart, because chips and money change only with the server's answer.
struct BaccaratBets : testing::Test, BaccaratTable {
    // Those since the last call.
    std::string requests() {
        std::string all;
        // The exchange empties the list of sent messages while reading it. A second call without
        // new taps returns an empty string, which is how the tests show that a tap asked for
        // nothing.
        for (auto& text : std::exchange(sent.toTable, {})) {
            const auto request = engine::json::parse(text);
            all += engine::format("%s %lld; ", engine::json::text(request, "side"),
                                  engine::json::int64(request, "betAG"));
        }
        return all;
    }
    int heard(const char* sound) { return int(std::ranges::count(bench.playedSounds, sound)); }
};

}  // namespace

TEST_F(BaccaratBets, AreAskedForByTapsWhileTheWindowIsOpen) {
    // The stake is 100 and each player has 1200 chips. No round has started, so the first tap asks
    // for nothing.
    sitDown({"an", "binh"}, "", 100, 1200);
    tapGate(baccarat::player);
    EXPECT_EQ(requests(), "");

    start();
    tapGate(baccarat::playerPair);
    EXPECT_EQ(sent.last("bet"), R"({"evt":"bet","betAG":100,"side":"PlayerPair"})");
    bench.tap(view().chipButtons[2].get());
    // The tap is aimed at the spot on the screen, and the chip chosen before, 1000, must stay
    // chosen.
    bench.tap(view().chipButtons[3]->worldPlace());  // more than I have
    for (const auto gate : {baccarat::tie, baccarat::bankerPair, baccarat::player, baccarat::banker})
        tapGate(gate);
    // Together these exceed 1200 chips, yet they go out, because a request takes no money by
    // itself.
    EXPECT_EQ(requests(), "PlayerPair 100; Tie 1000; BankerPair 1000; Player 1000; Banker 1000; ");
    EXPECT_EQ(amounts(), "");

    // The gate's name is matched without regard to case. The unknown gate and the unknown player
    // below must change nothing.
    accept("an", "TIE", 1000);
    accept("binh", "Tie", 560);
    accept("binh", "Dragon", 100);
    accept("zora", "Player", 100);
    // Mine comes first and then the sum of the gate: 1000 of 1000 + 560. My money falls from 1200
    // to 200.
    EXPECT_EQ(amounts(), "Tie 1K of 1.56K; ");
    EXPECT_EQ(chipsOnTable(), 1560);
    EXPECT_EQ(table->me->money, 200);
    EXPECT_TRUE(table->mustStay());

    bench.run(20);
    tapGate(baccarat::banker);
    EXPECT_EQ(requests(), "") << "on a silent link it would be a bet in the next round";
    hearPings(1);  // the countdown itself closes nothing
    tapGate(baccarat::banker);
    // The tap before this asked for the 200 that were left instead of the chosen 1000. Once they
    // are accepted nothing remains, so the tap after it adds no request.
    accept("an", "Banker", 200);
    tapGate(baccarat::banker);
    EXPECT_EQ(requests(), "Banker 200; ");
}

// The end of this round may be among them.
TEST_F(BaccaratBets, WaitForEventsThatComeBehindASilence) {
    sitDown({"an"});
    start();
    hearPings(1);
    bench.run(3);
    hearPings(1);
    // The hold keeps the start event waiting in the queue for a second. While it waits a tap must
    // send nothing, since the bet could land in the wrong round; after 1.5 seconds it has been
    // handled.
    GameView::holdEvents(1);
    receive(eventOf("start", "'finishAfter': 15000"));
    tapGate(baccarat::player);
    EXPECT_EQ(requests(), "");
    bench.run(1.5);
    tapGate(baccarat::player);
    EXPECT_EQ(requests(), "Player 100; ");
}

TEST_F(BaccaratBets, LastAsLongAsTheServerTellsWhoComesDuringThem) {
    // 5.9 seconds are left at arrival and 6.5 pass. The countdown is then over, but no event has
    // ended the betting, so the tap still counts.
    sitDown({"an"}, ", 'gameStatus': 'BET_TIME', 'timeLeft': 5900");
    bench.run(6.5);
    tapGate(baccarat::player);
    EXPECT_EQ(requests(), "Player 100; ");
}

TEST_F(BaccaratBets, AreRepeatedAndDoubledWhileTheChipsLast) {
    sitDown({"an"});
    start();
    EXPECT_FALSE(view().rebetButton->isShown());
    EXPECT_FALSE(view().doubleButton->isEnabled());
    accept("an", "Banker", 1500);
    accept("an", "Tie", 100);
    bench.run(0.6);
    bench.tap("Double");
    EXPECT_FALSE(view().doubleButton->isEnabled());
    EXPECT_EQ(requests(), "Tie 100; Banker 1500; ");
    accept("an", "Banker", 1500);
    bench.run(0.6);
    bench.tap("Double");
    // 3100 chips lie on the table and only 1900 of the 5000 are left.
    EXPECT_TRUE(bench.shows("You don't have enough chips to double the bets"));

    finish("9s Ks", "8s Ks", "'player': true", result("an", 3000, 0));
    tapGate(baccarat::player);
    start();
    bench.tap("Rebet");
    EXPECT_TRUE(bench.shows("You don't have enough chips to repeat the bets"));
    EXPECT_EQ(requests(), "");
    // Exactly the sum of the last round, 100 + 3000. At 3000 chips the button explained itself and
    // sent nothing, not even a part.
    table->me->money = 3100;
    hearPings(1);
    bench.tap("Rebet");
    EXPECT_EQ(requests(), "Tie 100; Banker 3000; ");
    EXPECT_FALSE(view().rebetButton->isShown());

    finish("9s Ks", "8s Ks", "'player': true");
    start();
    EXPECT_FALSE(view().rebetButton->isShown()) << "None of those was accepted.";
}

TEST_F(BaccaratBets, LieThereWhenIComeBackAndLockAFullGate) {
    const std::string running =
        ", 'gameStatus': 'BET_TIME', 'timeLeft': 9999, 'playerBet': ["
        "{'pid': 97, 'banker': 10000, 'tie': 100}, {'pid': 98, 'tie': 1234}, "
        "{'pid': 5, 'playerPair': 500}]";
    sitDown({"binh", "an"}, running, 100, 50'000);
    // The same snapshot again must replace the bets and not add to them.
    sitDown({"binh", "an"}, running, 100, 50'000);
    // Player 97 is me. Bets of a player who does not sit here, 5, count as well: 500 + 100 + 1234
    // + 10000 = 11834. The Banker gate is full at 100 times the stake.
    EXPECT_EQ(amounts(), "PlayerPair 500; Tie 100 of 1.34K; Banker Max Bet of 10K; ");
    EXPECT_EQ(chipsOnTable(), 11'834);
    EXPECT_EQ(view().countdownLabel->text(), "9");
    EXPECT_TRUE(table->mustStay());

    tapGate(baccarat::banker);
    EXPECT_EQ(requests(), "");
    // Doubling asks for the full gate too and leaves the refusal to the server, whose error is
    // then shown as text.
    bench.tap("Double");
    EXPECT_EQ(requests(), "Tie 100; Banker 10000; ");
    say("betError", "'actionResult': 'MAX_BET'");
    EXPECT_TRUE(bench.shows("You can bet at most 100 times the stake on one field"));

    finish("9s Ks", "8s Ks", "'player': true");
    start();
    tapGate(baccarat::banker);
    EXPECT_EQ(requests(), "Banker 100; ");
}

TEST_F(BaccaratBets, OfTheLastFinishedRoundAreRepeatedAfterASnapshot) {
    const auto comeBack = [this](const std::string& myBets) {
        sitDown({"an"},
                ", 'gameStatus': 'BET_TIME', 'timeLeft': 9000, 'playerBet': [{'pid': 97, " + myBets + "}]");
    };
    sitDown({"an"});
    start();
    accept("an", "Banker", 500);
    finish("9s Ks", "8s Ks", "'player': true");
    start();
    accept("an", "Tie", 100);
    // The snapshot still holds my Tie bet, so that round is running and the last finished one is
    // the round with Banker.
    comeBack("'tie': 100");
    bench.tap("Rebet");
    EXPECT_EQ(requests(), "Banker 500; ");

    // Without my Tie bet the snapshot must belong to a later round, which makes the Tie round the
    // last finished one.
    comeBack("'tie': 0");  // that round has ended without me
    bench.run(1);
    bench.tap("Rebet");
    EXPECT_EQ(requests(), "Tie 100; ");
}

TEST_F(BaccaratBets, WaitForTheNextCountdownAtARunningRound) {
    const char* const waiting = "Game is playing ! Please wait a moment";
    sitDown({"an"}, ", 'gameStatus': 'ACT_TIME'");
    EXPECT_TRUE(bench.shows(waiting));
    EXPECT_FALSE(view().chipSelectorNode->isShown());

    start(6999);
    EXPECT_FALSE(view().waitingLabel);
    EXPECT_TRUE(view().chipSelectorNode->isShown());
    // The label rounds down, so with half a second left it reads 0. From 6 to 0 one second ticks
    // and five hurry.
    bench.run(6.5);
    EXPECT_EQ(view().countdownLabel->text(), "0");
    EXPECT_EQ(heard(SOUNDS_CLOCK_TICK_MP3), 1);
    EXPECT_EQ(heard(SOUNDS_CLOCK_HURRY_MP3), 5);

    bench.run(0.6);
    // The first countdown ended 0.1 seconds ago. The new one must bring the box back to its place,
    // not let the old movement carry it away.
    start();  // while the box is on its way out
    bench.run(2);
    EXPECT_TRUE(bench.shows("13"));
    EXPECT_FLOAT_EQ(view().countdownBox->place().y, 504);
}
