// The end of a round, second by second, and the road maps that it leaves.
#include "tests/games/baccarat/table_fixture.h"

namespace {

// Starts with two seated players and an open betting window. A test places bets, sends the finish
// and then steps through the show with runTo, whose seconds count from the latest finish.
struct BaccaratRound : testing::Test, BaccaratTable {
    BaccaratRound() {
        sitDown({"an", "binh"});
        start();
    }

    std::string litGates() {
        std::string names;
        for (int gate = 0; gate < baccarat::gateCount; ++gate) {
            // Only full opacity counts as lit, so a gate that is still fading is left out.
            if (view().gates[gate].button->opacity() == 255)
                names += baccarat::gateNames[gate] + std::string("; ");
        }
        return names;
    }
    // Face up, and the points if they show.
    static std::string shown(const BaccaratGameView::Side& side) {
        std::string text;
        // A face-down card adds nothing, so the text grows as cards are turned: "9 | 4 " becomes
        // "9 13 = 9| 4 4 = 8".
        for (auto& card : side.cards) text += card->hasFace() ? std::to_string(card->getNumber()) + " " : "";
        return text + (side.scoreBadge->opacity() > 0 ? "= " + side.scoreLabel->text() : "");
    }
    std::string cards() { return shown(view().playerSide) + "| " + shown(view().bankerSide); }
    int cardsOnTable() {
        return int(
            std::ranges::count_if(table->children(), [](auto& node) { return engine::as<Card>(node); }));
    }

    static int marksIn(const engine::ListView* list) {
        // The marks are the children of the list's first row with a z of 1; children at other
        // depths are not counted.
        return int(std::ranges::count(list->rows().at(0)->children(), 1, &engine::Node::z));
    }
    void tellHistory(const std::vector<int>& codes) {
        // The codes are wrapped in an object and taken out again to get the bare JSON array, which
        // is then sent as part of a snapshot.
        sitDown({"an"}, ", 'history': " + engine::json::write(engine::json::member(
                                              engine::json::Object().add("codes", codes).value(), "codes")));
    }
};

}  // namespace

TEST_F(BaccaratRound, WithoutThirdCardsTakesFifteenSeconds) {
    accept("an", "Player", 500);
    accept("an", "Tie", 100);
    accept("binh", "Banker", 1000);
    finish("9s Kd", "4s 4h", "'player': true, 'bankerPair': true, 'playerWinCount': 8",
           result("an", 5400, 500) + ", " + result("binh", 4000, 0));
    // The next start arrives at once but waits in the queue until the result has been shown, so
    // betting opens again only after 15 seconds.
    receive(eventOf("start", "'finishAfter': 15000"));

    runTo(3.1);
    EXPECT_EQ(cards(), "9 | 4 ");
    runTo(4.9);
    EXPECT_EQ(cards(), "9 13 = 9| 4 4 = 8");
    EXPECT_EQ(litGates(), "");
    runTo(5.1);
    EXPECT_EQ(litGates(), "BankerPair; Player; ");
    EXPECT_EQ(view().spinAnimation->animation(), "BankerPair");
    EXPECT_TRUE(view().playerSide.cards[0]->child("cardVang"));
    EXPECT_EQ(view().bankerSide.cards[0]->color(), engine::colors::gray);
    runTo(8.4);
    // The lost chips on Tie and Banker have been collected, and only the winning 500 still lie
    // there.
    EXPECT_EQ(amounts(), "Player 500 of 500; ");
    EXPECT_EQ(chipsOnTable(), 500);
    EXPECT_TRUE(bench.shows("-100") && bench.shows("-1K"));
    EXPECT_FALSE(view().spinAnimation->isVisible());
    runTo(10.4);
    // The win has been laid beside the stake: 500 + 500.
    EXPECT_EQ(chipsOnTable(), 1000);
    runTo(11.4);
    EXPECT_EQ(chipsOnTable(), 0);
    EXPECT_TRUE(bench.shows("+500"));
    // The chips have left the table, but the money follows later: 5000 - 600 = 4400, and then
    // 5400.
    EXPECT_EQ(table->me->money, 4400);
    runTo(13.9);
    EXPECT_EQ(table->me->money, 5400);
    EXPECT_EQ(view().playerWinCountLabel->text(), "0");
    runTo(14.9);
    EXPECT_EQ(view().playerWinCountLabel->text(), "8");
    EXPECT_FALSE(view().betOpen);
    runTo(15.3);
    EXPECT_TRUE(view().betOpen);
    EXPECT_EQ(cardsOnTable(), 0);
    EXPECT_EQ(litGates(), "");
}

TEST_F(BaccaratRound, ThatEndsInATieOnThirdCardsReturnsTheSideBets) {
    accept("an", "Banker", 500);
    accept("an", "PlayerPair", 100);
    // Both flags are set, and the tie must prevail: only its gate lights up and no card is marked
    // as a winner.
    finish("As 2d 3h", "Ks 4h 2c", "'tie': true, 'player': true", result("an", 4900, 0));
    runTo(5.6);
    EXPECT_EQ(cards(), "1 2 = 3| 13 4 = 4");
    runTo(6.6);
    // The points are hidden while the third cards are dealt and return with the new sum.
    EXPECT_EQ(cards(), "1 2 3 | 13 4 ");
    runTo(7.7);
    EXPECT_EQ(cards(), "1 2 3 = 6| 13 4 2 = 6");
    EXPECT_EQ(view().playerSide.cards[2]->place(), (engine::Point{396, 504}));
    EXPECT_EQ(litGates(), "Tie; ");
    EXPECT_FALSE(view().bankerSide.cards[0]->child("cardVang"));
    runTo(11);
    EXPECT_TRUE(bench.shows("-100"));
    runTo(12.5);
    // The pair bet is lost, while the 500 on Banker stay and go back to me: 5000 - 100 = 4900.
    EXPECT_EQ(chipsOnTable(), 500);
    runTo(16);
    EXPECT_TRUE(table->mustStay());
    runTo(16.2);
    EXPECT_FALSE(table->mustStay());
    EXPECT_EQ(table->me->money, 4900);
}

TEST_F(BaccaratRound, IsSkippedWhenTheNextOneHasEndedMeanwhile) {
    accept("an", "Player", 500);
    finish("9s Kd", "7s Kh", "'player': true", result("an", 5500, 500));
    runTo(5.2);
    receive(eventOf("start", "'finishAfter': 15000"));
    // A finished later round makes the rest of this show pointless. The first result is settled at
    // once, money included, and the table cleared before the second is dealt.
    receive(finishOf("6s Kd", "8s Kh", "'tie': false"));
    bench.run(0.6);
    EXPECT_EQ(table->me->money, 5500);
    EXPECT_EQ(cardsOnTable(), 0);
    EXPECT_EQ(chipsOnTable(), 0);
    EXPECT_EQ(litGates(), "");
    bench.run(5.5);
    EXPECT_EQ(cards(), "6 13 = 6| 8 13 = 8");
    // Neither a tie nor a win of the player is reported, so the banker has won.
    EXPECT_EQ(litGates(), "Banker; ");
}

// As after some seconds in the background: the result is shown late, and would use up the time for bets.
TEST_F(BaccaratRound, IsCutShortWhenTheNextOneHasLongBeenTakingBets) {
    accept("an", "Player", 500);
    finish("9s Kd", "7s Kh", "'player': true", result("an", 5500, 500));
    runTo(1);
    receive(eventOf("start", "'finishAfter': 15000"));
    runTo(6.2);
    // An accepted bet proves that the next round is being played, and it ends the show early.
    receive(eventOf("betAccepted", "'side': 'Tie', 'pid': 98, 'chipBet': 100"));
    bench.run(0.6);
    EXPECT_TRUE(view().betOpen);
    // The start has waited since second 1, so the countdown leaves out the time already gone
    // instead of beginning at 15.
    EXPECT_EQ(view().countdownLabel->text(), "10");
    EXPECT_EQ(table->me->money, 5500);
    EXPECT_EQ(amounts(), "Tie 100; ");
}

TEST_F(BaccaratRound, AGateIsNotTakenForMyNewName) {
    session.user->name = "Banker";  // while I sit here as an
    accept("binh", "Banker", 100);
    // The plain sum, without the "of" that marks a share of mine.
    EXPECT_EQ(amounts(), "Banker 100; ");
}

// The queue lets a second result in when the first one's hold has run out.
TEST_F(BaccaratRound, ThatEndsTwiceShowsTheSecondResultWhole) {
    accept("an", "Player", 500);
    finish("2s 3d 4h", "Ks 4h 2c", "'player': true", result("an", 5500, 500));
    runTo(8);
    // Ends the hold of the first result while it is still being shown, so the second one is
    // handled at once.
    GameView::holdEvents(0);
    finish("9s Kd", "7s Kh", "'player': true");
    EXPECT_EQ(table->me->money, 5500);
    runTo(5.2);
    EXPECT_EQ(cards(), "9 13 = 9| 7 13 = 7");
    // None of the six cards from the first result may remain among these.
    EXPECT_EQ(cardsOnTable(), 4);
    EXPECT_EQ(chipsOnTable(), 0);
    runTo(16);
    EXPECT_EQ(cardsOnTable(), 0);
    EXPECT_TRUE(session.listDelayEvt.isIdle());
}

TEST_F(BaccaratRound, WithoutAResultNamesNoWinner) {
    // An empty object, broken JSON and an array. Each must still close the betting, clear the
    // chips and leave the queue free for the next start.
    for (const char* data : {"{}", "{'results", "[]"}) {
        accept("an", "Banker", 500);
        tellGame(engine::json::Object().add("evt", "finish").add("data", data).text());
        EXPECT_FALSE(view().betOpen) << data;
        EXPECT_EQ(chipsOnTable(), 0);
        bench.run(0.3);
        EXPECT_TRUE(session.listDelayEvt.isIdle());
        start();
    }
}

TEST_F(BaccaratRound, LeavesRoadMapsOfAnyLength) {
    BaccaratHistoryView& roads = *view().historyView;
    std::vector<int> alternating;
    // Alternating winners never form a run, so the big road needs a new column for each result as
    // well. Both maps stop at 1000 marks, and the big road shows its end.
    for (int i = 0; i < 1200; ++i) alternating.push_back(1 + i % 2);
    tellHistory(alternating);
    EXPECT_EQ(marksIn(roads.beadRoadList), 1000);
    EXPECT_EQ(marksIn(roads.bigRoadList), 1000);
    EXPECT_EQ(roads.bigRoadList->percent(), 100);

    tellHistory({101, 13, 4, 1});  // a new shoe
    // A null history leaves the maps as they were, as the counts below show.
    sitDown({"an"}, ", 'history': null");
    EXPECT_EQ(marksIn(roads.beadRoadList), 3);
    EXPECT_EQ(marksIn(roads.bigRoadList), 2);
    EXPECT_EQ(marksIn(roads.bigEyeRoadList), 0);

    start();
    // The open road maps cover the gates, so the first tap must not become a bet. After closing
    // them the same tap does.
    bench.tap(view().miniResultBox.get());
    tapGate(baccarat::player);
    EXPECT_EQ(sent.count("bet"), 0);
    bench.tap(IMG_GAME_BACCARAT_IC_CLOSE_PNG);
    tapGate(baccarat::player);
    EXPECT_EQ(sent.count("bet"), 1);
}
