// The timed table: its clock, its bets, the chooser, and coming back.
#include "games/shan/layout.h"
#include "table/chat/QuickChat.h"
#include "tests/games/shan/table_fixture.h"

namespace {

struct TimedShanTable : testing::Test, ShanFixture {
    // The 7 at the end divides by neither 2, 4 nor 8, so the bets that are parts of the chips show
    // how they are rounded.
    TimedShanTable() { sitDown(timed, {"an", "binh", "chi"}, 1'000'007, 1000); }
    ShanPlusGameView2& view() { return timedTable(); }
    CardChooser& chooser() { return *view().chooserNode; }

    int64_t lastBet() { return engine::json::int64(engine::json::parse(sent.last("bm")), "M"); }
    // Bets for all three seats come before the deal. The chooser is not there as soon as the cards
    // are sent, so the bench runs until the node exists.
    void openChooser() {
        openBets();
        for (auto* name : {"an", "binh", "chi"}) bet(name, 1000);
        // 25 is the queen of diamonds and counts 0, with the three of clubs that makes 3 points.
        deal({25, 3}, 3);
        ASSERT_TRUE(bench.runUntil([this] { return view().chooserNode; }));
    }
    // Opens the table afresh and gives it a round in progress. The text of mine is put straight
    // behind binh's entry in the array, so it is either empty or begins with a comma.
    void comeIn(const char* event, const std::string& mine, const std::string& house = "[0, 0]") {
        openGame(timed);
        sendData(event, R"({"M": 100, "waitTime": 12000, "scoreDealer": 1, "ArrDealer": )" + house +
                            R"(, "ArrP": [{"N": "binh", "AG": 900, "AGC": 100, "Arr": [9, 26], "score": 9})" +
                            mine + "]}");
    }
};

}  // namespace

TEST_F(TimedShanTable, TheClockCountsDownToTheStart) {
    send("timeToStart", Json().add("time", 15'000));
    // Of the 15 seconds announced, the clock shows 10, five fewer. After 9.5 of them the half
    // second left still reads 01, and at 10.2 the clock gives way to the banner. An announcement
    // of 2 seconds stops at 00 instead of going below it.
    EXPECT_TRUE(bench.shows("10"));
    bench.run(9.5);
    EXPECT_TRUE(bench.shows("01"));
    bench.run(0.7);
    EXPECT_FALSE(bench.shows(CFS("shan2_starttime")));
    EXPECT_TRUE(view().startBanner->isShown());
    send("timeToStart", Json().add("time", 2000));
    EXPECT_TRUE(bench.shows("00"));
}

TEST_F(TimedShanTable, WhatWaitedEndsWithTheServersClock) {
    // The events that follow count as having waited 4 seconds, so of the 10 for betting 6 are
    // left. After 11 seconds the time is already over and the panel must not open at all.
    GameView::holdEvents(4);
    openBets();
    EXPECT_TRUE(bench.shows("06"));
    EXPECT_TRUE(view().betPanel->isShown());
    GameView::holdEvents(11);
    openBets();
    EXPECT_FALSE(view().betPanel->isShown());
    for (auto* name : {"an", "binh", "chi"}) bet(name, 1000);
    GameView::holdEvents(4);
    deal({25, 3}, 3);
    ASSERT_TRUE(bench.runUntil([this] { return view().chooserNode; }));
    EXPECT_EQ(chooser().secondsLeft(), 15 - 4);
}

TEST_F(TimedShanTable, EveryBetControlSendsItsAmount) {
    // 1,000,007 / 8 is 125,000.875 and is cut to 125,000; the quarter and the half are cut
    // likewise. Confirm on an untouched slider bets the stake. No "bm" answers these bets, so the
    // chips stay whole from one pass to the next.
    const std::pair<const char*, int64_t> onSlider[] = {
        {"1/8", 125'000}, {"1/4", 250'001}, {"1/2", 500'003}, {"All in", 1'000'007}, {"Confirm", 1000}};
    for (auto& [caption, amount] : onSlider) {
        openBets();
        // A panel that has just opened takes no taps at first; without the wait the tap would be
        // lost.
        bench.run(0.5);
        bench.tap("Raise");
        bench.run(0.5);
        bench.tap(caption);
        EXPECT_EQ(lastBet(), amount) << caption;
        EXPECT_FALSE(view().betPanel->isShown());
    }
    openBets();
    bench.run(0.5);
    // The third quick bet is five times the stake of 1000.
    bench.tap(view().quickBetButtons[2].get());
    EXPECT_EQ(lastBet(), 5000);
    // This is the server's confirmation, and it takes the chips: 1,000,007 - 600,000 leaves
    // 400,007.
    bet("an", 600'000);
    openBets();  // with the 400,007 that are left
    bench.run(0.5);
    bench.tap("All in");
    EXPECT_EQ(lastBet(), 400'007);
}

TEST_F(TimedShanTable, WhatComesUnderTheFingerTakesNoTapAtOnce) {
    // The second tap follows the first at once and must not send a second tip.
    for (int i = 0; i < 2; ++i) bench.tap(view().tipButton.get());
    EXPECT_EQ(sent.count("tip"), 1);

    // The place is taken while the panel is still closed, because taps there reach the chat as
    // long as no button covers it.
    const engine::Point quickBet = view().quickBetButtons[0]->worldPlace();
    // The chat needs time to grow from scale 0, so asking also moves the clock on by 0.3 seconds.
    const auto isChatOpen = [this] {
        bench.run(0.3);
        return table->quickChat->scale() > 0;
    };
    openBets();
    bench.tap(quickBet);
    EXPECT_EQ(sent.count("bm"), 0) << "the chat was there";
    bench.run(0.5);
    bench.tap("Raise");
    bench.tap(view().sliderConfirmButton->worldPlace());
    EXPECT_EQ(sent.count("bm"), 0) << "Confirm has come in place of Raise";
    // The first tap bets and closes the panel, so the second falls on what lies beneath and must
    // do nothing there.
    for (int i = 0; i < 2; ++i) bench.tap(quickBet);
    EXPECT_EQ(sent.count("bm"), 1);
    EXPECT_FALSE(isChatOpen());
    // With the 0.3 seconds spent in isChatOpen, half a second has passed since the bet, and the
    // place takes taps again.
    bench.run(0.2);
    bench.tap(quickBet);
    EXPECT_TRUE(isChatOpen());

    openChooser();
    const engine::Point draws = chooser().drawButton->worldPlace();
    bench.tap(draws);
    EXPECT_EQ(sent.count("ac"), 0);
    bench.run(0.5);
    bench.tap(draws);
    EXPECT_EQ(sent.count("ac"), 1);
}

TEST_F(TimedShanTable, TheSlidersMarksFollowItsTravel) {
    // The pairs fit one mark plus one more for each full thirtieth of the travel: 7 percent is 2.1
    // thirtieths, so 3 marks; 50 percent is 15, so 16.
    for (auto [percent, marks] : {std::pair{0, 1}, {7, 3}, {50, 16}, {93, 28}}) {
        view().sliderPanel->slideTo(percent);
        EXPECT_EQ(std::ranges::count_if(view().sliderPanel->marks, [](auto& m) { return m->isVisible(); }),
                  marks);
    }
}

TEST_F(TimedShanTable, AnOpenSliderBetsOnceWhenTheTimeIsUp) {
    openBets();
    bench.run(0.5);
    bench.tap("Raise");
    engine::Node* const bar = view().sliderPanel->bar;
    // The middle of the bar stands for 50,000 here, not for half of the chips, which would be
    // 500,003.
    bench.tap(bar->toWorld(bar->centre()));
    // With the half second before, 9.7 of the 10 seconds are over and nothing is sent yet. The
    // next 0.3 bring the end, and the slider's amount goes out by itself.
    bench.run(9.2);
    EXPECT_EQ(sent.count("bm"), 0);
    bench.run(0.3);
    EXPECT_EQ(lastBet(), 50'000);

    openBets();
    bench.run(0.5);
    bench.tap("Raise");
    bench.tap("1/8");  // whose confirmation is late
    // The bet was sent but not confirmed when the time ends. The count of 2 is the bet of the
    // round before and this one, so the clock has not sent it again.
    bench.run(11);
    EXPECT_EQ(sent.count("bm"), 2);

    // With fewer chips than the stake, the bet at the end is all 500 of them.
    sitDown(timed, {"an"}, 500, 1000);
    openBets();
    bench.run(0.5);
    bench.tap("Raise");
    bench.run(10);
    EXPECT_EQ(lastBet(), 500);
}

TEST_F(TimedShanTable, ACardDraggedFarEnoughUncoversTheOther) {
    openChooser();
    EXPECT_EQ(facesOf("an"), (Codes{0, 0}));
    Card* const cover = chooser().peekCard;
    const engine::Point start = cover->place();
    EXPECT_EQ(cover->code, 25);
    // The limit lies between 380 and 390: after the shorter drag the card returns to its start,
    // after the longer one the two cards move apart to 0.35 and 0.65 of the width of 1280.
    bench.drag(cover, {380, 0});
    bench.run(0.6);
    EXPECT_EQ(cover->place(), start);
    bench.drag(cover, {390, 0});
    bench.run(0.6);
    // Once the cards lie open, dragging no longer moves them.
    bench.drag(cover, {-100, 0});
    EXPECT_NEAR(cover->place().x, 0.65 * 1280, 1);
    EXPECT_NEAR(chooser().chooserCards[0]->place().x, 0.35 * 1280, 1);

    // The tip button lies under the open chooser and must not get the tap.
    bench.tap(view().tipButton->worldPlace());
    EXPECT_EQ(sent.count("tip"), 0);
    bench.tap("Stand");
    EXPECT_EQ(sent.last("ac"), R"({"evt":"ac","A":"0"})");
    EXPECT_FALSE(view().chooserNode);
    // The hand at the table keeps its backs until the chooser closes; then faces and points appear
    // together.
    EXPECT_EQ(facesOf("an"), (Codes{25, 3}));
    EXPECT_EQ(resultOf("an"), "3 points");
}

TEST_F(TimedShanTable, TheThirdCardComesIntoANewChooserAlsoUnderAFinger) {
    openChooser();
    bench.run(4.2);
    bench.tap("Draw");
    EXPECT_EQ(sent.last("ac"), R"({"evt":"ac","A":"1"})");
    // The finger holds the old cover while the third card arrives. Its later move and lift belong
    // to a card that is gone and must not uncover the new one, so peekPending stays true.
    bench.press(chooser().peekCard->place());
    // 31 is the five of hearts: 0 + 3 + 5 makes 8.
    draw("an", 31, 8);
    bench.run(1.3);
    bench.move({640, 100});
    bench.lift();
    EXPECT_TRUE(chooser().peekPending);
    EXPECT_EQ(chooser().secondsLeft(), 11);
    // The third card is the last, so there is nothing left to choose.
    EXPECT_FALSE(bench.shows("Draw"));
    bench.drag(chooser().peekCard.get(), {0, -220});
    bench.run(0.6);
    EXPECT_EQ(chooser().chooserCards[1]->code, 31);
    // Of three cards the middle one lies at half of 1280.
    EXPECT_NEAR(chooser().chooserCards[1]->place().x, 640, 1);
    bench.tap("Done");
    EXPECT_EQ(facesOf("an"), (Codes{25, 3, 31}));
    EXPECT_EQ(resultOf("an"), "8 points");
}

TEST_F(TimedShanTable, TheChooserClosesSilentlyWhenItsTimeIsUp) {
    openChooser();
    bench.run(15.1);
    EXPECT_FALSE(view().chooserNode);
    EXPECT_EQ(sent.count("ac"), 0);
    // The card goes straight to the hand, without a second chooser.
    draw("an", 31, 8);  // the server has decided
    bench.run(0.7);
    EXPECT_FALSE(view().chooserNode);
    EXPECT_EQ(facesOf("an"), (Codes{25, 3, 31}));
}

TEST_F(TimedShanTable, ResultsEndTheChooserEvenWithACardInTheAir) {
    openChooser();
    declareShan("binh", {9, 26}, 9);
    // binh's cards stay covered although his Shan is declared; "bankerTakeCard" is what shows it.
    EXPECT_EQ(facesOf("binh"), (Codes{0, 0}));
    send("bankerTakeCard", Json().add("time", 4000));
    EXPECT_EQ(resultOf("binh"), "shan9en");
    draw("SystemDealer", 7);
    draw("an", 31, 8);
    // The results follow my draw with no time between, so the card is still flying. The banker's 1
    // + 2 + 7 is 10, which counts as 0 points.
    finish({{"an", {25, 3, 31}, 8, 1, 1000, 1'001'007}, {"SystemDealer", {1, 2, 7}, 0, 3, -1000}});
    // This event waits behind the results: at 6.8 seconds the banker's cards are cleared but the
    // start clock is still absent, half a second later it is there.
    receive(R"({"evt": "timeToStart", "time": 10000})");
    bench.run(5.8);
    EXPECT_FALSE(view().chooserNode);
    EXPECT_EQ(facesOf("an"), (Codes{25, 3, 31}));
    EXPECT_EQ(resultOf("SystemDealer"), "0 points X3");
    EXPECT_EQ(table->me->money, 1'001'007);
    bench.run(1);
    EXPECT_EQ(facesOf("SystemDealer"), Codes());
    EXPECT_FALSE(bench.shows(CFS("shan2_starttime")));
    bench.run(0.5);
    EXPECT_TRUE(bench.shows(CFS("shan2_starttime")));

    openChooser();
    send("timeout");
    EXPECT_TRUE(handOf("binh").drawWaitAnimation->isShown());  // his Shan was of the last round
}

TEST_F(TimedShanTable, WhoComesBackWithTwoCardsCanStillDraw) {
    comeIn("rjtable", R"(, {"N": "an", "AG": 900, "AGC": 100, "Arr": [5, 18], "score": 0, "rate": 2})");
    EXPECT_EQ(table->stateGame, GameView::PLAYING);
    // AG still includes the bet, so the table shows 900 - 100.
    EXPECT_EQ(table->me->money, 800);
    EXPECT_EQ(facesOf("binh"), (Codes{0, 0}));
    bench.tap("Draw");
    // 5, 18 and 31 are the fives of clubs, diamonds and hearts, so the pair of 0 points becomes
    // three of a kind.
    draw("an", 31, 4005, 5);
    bench.run(1.5);
    bench.tap("Done");
    EXPECT_EQ(resultOf("an"), "Three of a kind X5");

    comeIn("rjtable", R"(, {"N": "an", "AG": 900, "AGC": 100, "Arr": [5, 18, 1], "score": 1})");
    // With three cards there is no choice left, so they show at once: 5 + 5 + 1 is 11, which
    // counts 1.
    EXPECT_FALSE(view().chooserNode);
    EXPECT_EQ(facesOf("an"), (Codes{5, 18, 1}));
}

TEST_F(TimedShanTable, ADrawIntoWhichICameBackLeavesMeQuickBets) {
    comeIn("rjtable", R"(, {"N": "an", "AG": 900, "AGC": 300, "Arr": [5, 18], "score": 0})");
    // A change of 0 is a tied round and gives back the 300 that were bet. The next round must
    // offer the quick bets again, the second of them at twice the stake of 100.
    finish({{"an", {5, 18}, 0, 1, 0, 900}});
    openBets();
    bench.run(0.5);
    bench.tap(view().quickBetButtons[1].get());
    EXPECT_EQ(lastBet(), 200);
}

TEST_F(TimedShanTable, WhoWatchesSeesTheTablesOwnTimeAndNoResultOfHisOwn) {
    comeIn("vtable", "", "[12, 40]");
    // waitTime is 12,000, and the clock takes it as it is. The banker's queen and ace, 12 and 40,
    // make 1 point.
    EXPECT_TRUE(bench.shows("12"));
    EXPECT_EQ(resultOf("SystemDealer"), "1 point");
    send("timeToStart", Json().add("time", 10'000));
    // The start clock must not push aside the time that the table came with.
    EXPECT_FALSE(bench.shows(CFS("shan2_starttime")));
    send("bankerTakeCard", Json().add("time", 4000));
    EXPECT_EQ(facesOf("binh"), (Codes{9, 26}));
    finish({{"binh", {9, 26}, 9, 1, 100}});
    EXPECT_EQ(resultOf("an"), "");
    EXPECT_FALSE(view().tipButton->isEnabled());
    EXPECT_TRUE(view().bets.firstRound);
}

TEST(NarrowShanTables, HideNeitherTheClockNorTheStake) {
    ShanFixture fixture({.width = 960});
    fixture.sitDown(ShanFixture::timed, {"an", "binh"});
    fixture.openBets();
    fixture.bench.run(0.5);
    fixture.bench.tap("Raise");
    const ShanPlusGameView2& view = fixture.timedTable();
    // The clock's edge is in its own coordinates and has to be turned into those of the screen
    // before it can be compared with the slider panel.
    const float clockRight = view.timerNode->toWorld({view.timerNode->children()[0]->box().right(), 0}).x;
    EXPECT_LT(clockRight, view.sliderPanel->box().left());
    EXPECT_GT(view.lbTableInfo->box().left(), view.btnMenu->box().right());
    EXPECT_LT(distance(fixture.handOf("binh").betBox->worldPlace(), shan::betPlace(4)), 1);
}

TEST(NarrowShanTables, KeepTheirBetButtonsApartAndOnTheScreen) {
    ShanFixture fixture({.width = 960});
    for (const int game : {ShanFixture::withBanker, ShanFixture::timed}) {
        fixture.sitDown(game, {"an", "binh"});
        fixture.openBets();
        // Left edges map to right edges, so the buttons come out from left to right whatever their
        // order in the panel. Two with the same left edge would fall into one entry, which the
        // count below notices.
        std::map<float, float> edges;
        for (auto& child : fixture.shanTable().betPanel->children()) {
            if (child->isShown()) edges[child->box().left()] = child->box().right();
        }
        ASSERT_EQ(edges.size(), game == ShanFixture::timed ? 5u : 6u);
        float taken = 0;
        // exchange returns the right edge of the button before and stores this one. The first is
        // compared with 0, so it also has to lie inside the left edge of the screen.
        for (auto [left, right] : edges) EXPECT_GT(left, std::exchange(taken, right));
        EXPECT_LT(taken, 960);
    }
}
