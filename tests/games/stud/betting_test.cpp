// The first cards, the turns, and what my buttons send.
#include "core/ConfigLoader.h"
#include "engine/store.h"
#include "tests/games/stud/table_fixture.h"

namespace {

// Plays hands from the seat of "an", whose buttons are on the screen, against binh and chi. The
// tests speak for the server with openingBet, turn and move, then read the row of buttons and the
// requests that taps have caused. A choice tapped before the turn is held and sent when the turn
// comes; one tapped during the turn is sent at once and blocks further moves until the server
// reacts or is seen to go on waiting. Many steps depend on time, as a button that has just changed
// ignores taps for a moment.
struct StudBetting : testing::Test, StudTable {
    StudBetting() { beginHand(); }

    // Binh has completed his opening bet.
    void open(const std::string& next) {
        // The opening bet is 50 and the move brings it to 100. That figure is what he has in for
        // the street, not what he adds.
        openingBet("binh");
        turn("binh");
        move("binh", "Call", 100, next);
    }
    std::string sentNow() {
        std::string all;
        // The exchange empties the list, so each call returns just the requests since the last
        // one, joined without a gap.
        for (auto& request : std::exchange(sent.toTable, {})) all += request;
        return StringUtil::replaceAll(all, "\"", "'");
    }
    void tap(const char* caption) {
        // Without this pause the tap could fall on a button that has just changed and be ignored.
        // Tests of that rule call bench.tap directly.
        bench.run(0.5);  // he looks first
        bench.tap(caption);
    }
};

}  // namespace

TEST_F(StudBetting, TheOthersShowOneCardAndNeverThatOfTheLastHand) {
    EXPECT_EQ(faces("an"), codesOf("As Kd"));
    EXPECT_EQ(player("an").cards[0]->color(), engine::colors::gray);
    EXPECT_EQ(faces("binh"), closedAnd("9h"));
    // The new hand shows backs, code 0, at 1.25 seconds and my cards by 1.6. Binh's 9h from the
    // last hand must be gone from the start.
    deal("2c 3c");
    bench.run(1.25);
    EXPECT_EQ(faces("an"), (std::vector{0, 0}));
    bench.run(0.35);
    EXPECT_EQ(faces("an"), codesOf("2c 3c"));
    EXPECT_EQ(faces("binh"), (std::vector{0, 0}));
}

TEST_F(StudBetting, TheOpeningBetShowsWithTheFirstTurnAndIsCompleted) {
    // The message alone changes no stack; the 50 chips leave it with the first turn.
    openingBet("an");
    EXPECT_EQ(player("an").money, 5'000);
    turn("an");
    EXPECT_EQ(player("an").money, 4'950);
    // The button names the 50 still missing from a full stake of 100. Completing it is sent as a
    // call, not as a raise.
    EXPECT_EQ(buttons(), "Fold, Bet (50), Raise");
    tap("Bet (50)");
    EXPECT_EQ(sentNow(), "{'evt':'pCall'}");
    move("an", "Call", 100, "binh");
    move("binh", "Raise", 300, "an");
    move("an", "Call", 300, "chi");
    EXPECT_EQ(player("an").offTableMoney, 49'700);
}

TEST_F(StudBetting, TheRowOffersWhatIMayDo) {
    open("chi");
    EXPECT_EQ(buttons(), "Fold, Call (100), Call any");
    move("chi", "Call", 100, "an");
    EXPECT_EQ(buttons(), "Fold, Call (100), Raise");
    move("an", "Call", 100, "");
    EXPECT_EQ(buttons(), "");
    turn("chi");
    EXPECT_EQ(buttons(), "Check/Fold, Check, Call any");
    move("chi", "Call", 0, "an");
    EXPECT_EQ(moveAt(3), "Check");
    EXPECT_EQ(buttons(), "Fold, Check, Bet");
    move("binh", "Raise", 4'900, "an");
    EXPECT_EQ(moveAt(2), "All in");
    EXPECT_EQ(buttons(), "Fold, All in");
    move("an", "Fold", 0, "chi");
    EXPECT_EQ(buttons(), "");
}

TEST_F(StudBetting, AHeldChoiceNeverPaysMoreThanItWasHeldFor) {
    // The bet when the choice is made, the caption tapped, the bet when my turn comes, and the
    // request expected then. An empty request means that the choice has lapsed and the turn is
    // still mine to play.
    const struct {
        int64_t bet;
        const char* held;
        int64_t thenBet;
        const char* sent;
    } cases[] = {
        {1'000, "Call (1K)", 1'000, "{'evt':'pCall'}"},
        {100, "Call (100)", 900, ""},  // although an earlier street cost more
        {100, "Call any", 900, "{'evt':'pCall'}"},
        {100, "Fold", 100, "{'evt':'pFold'}"},
        {0, "Check", 0, "{'evt':'pCheck'}"},
        {0, "Check", 100, ""},
        {0, "Check/Fold", 0, "{'evt':'pCheck'}"},
        {0, "Check/Fold", 100, "{'evt':'pFold'}"},
    };
    open("");
    for (auto& c : cases) {
        move("binh", "Raise", c.bet, "chi");
        tap(c.held);
        EXPECT_EQ(sentNow(), "");
        move("chi", "Raise", c.thenBet, "an");
        EXPECT_EQ(sentNow(), c.sent) << c.held << " against " << c.thenBet;
        // My move ends the street, so that the next case starts again from no bet.
        move("an", "Check", 0, "");
        bench.run(0.6);
    }
}

TEST_F(StudBetting, ACallHeldForTheOpeningBetDoesNotCompleteIt) {
    openingBet("binh");
    turn("binh");
    tap("Call (50)");
    // Binh leaves with his 50 in, and it now falls to me to bring the bet to 100. The choice was
    // held for 50 and must not pay that.
    move("binh", "Fold", 50, "an");
    EXPECT_EQ(sentNow(), "");
    EXPECT_EQ(buttons(), "Fold, Bet (100), Raise");
}

TEST_F(StudBetting, RaisesSendTheirAmounts) {
    open("an");
    // An odd pot shows that the parts are rounded down: half is 500 and a quarter 250.
    panel().potBet = 1'001;
    const struct {
        int percent;
        const char *button, *sent;
    } cases[] = {
        {2, "Confirm", "{'evt':'pRaise','chip':100}"}, {51, "Confirm", "{'evt':'pRaise','chip':2500}"},
        {98, "Confirm", "{'evt':'pAllin'}"},           {2, "All in", "{'evt':'pRaise','chip':5000}"},
        {2, "1/2 Pot", "{'evt':'pRaise','chip':500}"}, {2, "1/4 Pot", "{'evt':'pRaise','chip':250}"}};
    for (auto& c : cases) {
        // A fresh turn for each case, because the move sent in the last one would block the next.
        turn("an");
        tap("Raise");
        panel().nodeRaise->slideTo(c.percent);
        tap(c.button);
        EXPECT_EQ(sentNow(), c.sent);
        EXPECT_FALSE(panel().nodeRaise->isShown());
    }
    // Of 5,000 chips 60 remain, less than the stake of 100, so confirming the least bet puts in
    // everything.
    move("an", "Call", 4'940, "");
    turn("an");
    tap("Bet");
    tap("Confirm");
    EXPECT_EQ(sentNow(), "{'evt':'pAllin'}") << "with less than a stake";
}

TEST_F(StudBetting, ATapCountsForWhatTheButtonHasSaid) {
    const struct {
        int64_t bet;
        const char* button;
        int64_t thenBet;
        const char *atOnce, *later;
    } cases[] = {
        {0, "Check/Fold", 900, "", "{'evt':'pFold'}"},
        {0, "Check", 900, "", "{'evt':'pCall'}"},
        {100, "Call (100)", 900, "", "{'evt':'pCall'}"},
        {100, "Call (100)", 100, "{'evt':'pCall'}", ""},
    };
    open("");
    for (auto& c : cases) {
        move("binh", "Raise", c.bet, "chi");
        // The place is kept, not the button: when chi moves, another button may stand under the
        // same finger.
        const engine::Point finger = bench.find(c.button)->worldPlace();
        bench.run(0.5);
        move("chi", "Raise", c.thenBet, "an");
        bench.tap(finger);
        // A tap right after the change counts only if the button still says the same. "Check" that
        // has become a call of 900 sends nothing at once and pCall half a second later, while an
        // unchanged "Call (100)" is sent immediately.
        EXPECT_EQ(sentNow(), c.atOnce) << c.button << " against " << c.thenBet;
        bench.run(0.5);
        bench.tap(finger);
        EXPECT_EQ(sentNow(), c.later) << c.button << " against " << c.thenBet;
        move("an", "Call", c.thenBet, "");
    }
}

TEST_F(StudBetting, ASecondTapIsNoSecondMove) {
    open("an");
    tap("Raise");
    // "Confirm" has only just appeared, so the second tap of a quick pair must not bet.
    bench.tap(panel().btnConfirm->worldPlace());
    EXPECT_EQ(sentNow(), "");
    tap("Confirm");
    EXPECT_EQ(sentNow(), "{'evt':'pRaise','chip':100}");

    bench.run(8);  // the link stands still
    for (const char* const button : {"Confirm", "Call (100)", "Fold"}) tap(button);
    EXPECT_EQ(sentNow(), "");
    const engine::Point finger = panel().btnConfirm->worldPlace();
    // My raise comes back from the server, which frees the row for a choice to be held.
    move("an", "Raise", 200, "binh");
    bench.tap(finger);
    EXPECT_FALSE(panel().held.held()) << "\"Call any\" has come there";
    bench.run(0.5);
    bench.tap(finger);
    EXPECT_TRUE(panel().held.held());

    turn("an");  // and it is sent
    // Throws away the call that was held, so the next check sees just what follows.
    sentNow();
    // The server is heard again and has not taken the move, so he may choose anew.
    hearPings(6);
    tap("Fold");
    EXPECT_EQ(sentNow(), "{'evt':'pFold'}") << "the server has ignored the first move";

    turn("an");
    tap("Raise");
    tap("Confirm");
    EXPECT_EQ(sentNow(), "{'evt':'pRaise','chip':100}");
    // A refusal opens the row again, but after the usual pause and with the raise panel still
    // open.
    refuse();
    bench.tap("Fold");
    EXPECT_EQ(sentNow(), "") << "the words may be about something else";
    EXPECT_TRUE(panel().nodeRaise->isVisible()) << "he can change the amount";
    tap("Fold");
    EXPECT_EQ(sentNow(), "{'evt':'pFold'}");
}

TEST_F(StudBetting, AnOpenRaisePanelBetsAtTheEndOfItsOwnTurnOnly) {
    open("an");
    // Two seconds of an earlier turn. Were they counted, the bet below would come too soon.
    bench.run(2);
    move("an", "Call", 100, "chi");
    bench.run(6);
    move("chi", "Raise", 300, "an");
    const double start = bench.now();
    tap("Raise");
    // Measured from the start of this turn, so the half second inside tap is taken off. The bet
    // falls between 13.5 and 13.9 seconds.
    bench.run(start + 13.5 - bench.now());
    EXPECT_EQ(sentNow(), "");
    bench.run(0.4);
    EXPECT_EQ(sentNow(), "{'evt':'pRaise','chip':100}");

    turn("an");
    tap("Raise");
    // The end of the hand has to cancel the open panel, or it would bet for a turn that is over.
    finish({});
    bench.run(15);
    EXPECT_EQ(sentNow(), "");
}

TEST_F(StudBetting, MovesShowInEitherLanguage) {
    engine::store::set("language_client", "KH");
    ConfigLoader::getInstance()->loadLookupData();
    open("chi");
    // If both languages had the same word, the checks below would prove nothing.
    ASSERT_NE(CFS("show_lb_call"), "Call");
    EXPECT_EQ(moveAt(2), CFS("show_lb_call"));
    // The word arrives in his own language here, after an English "Call" above; both must be
    // understood.
    move("chi", CFS("show_lb_raise").c_str(), 200, "an");
    EXPECT_EQ(moveAt(3), CFS("show_lb_raise"));
}

TEST_F(StudBetting, TipsAndGifts) {
    for (int i = 0; i < 2; ++i) bench.tap(table->btnShowExtra.get());
    EXPECT_EQ(sent.count("tip"), 1);
    say("tip", Object().add("N", "an").add("AGTip", 100));
    EXPECT_EQ(panel().maxBet, 4'900);
    // With a text the message is a refusal and must not take another 100 from the stack.
    say("tip", Object().add("N", "an").add("AGTip", 100).add("data", "Not now"));
    say("am", Object().add("N", "an").add("M", 1'000'000));
    bench.run(3);
    EXPECT_EQ(player("an").money, 4'900);
    EXPECT_EQ(session.user->ag, 12'345);
}

TEST_F(StudBetting, WhatAPlayerSaysHidesNoneOfHisRanks) {
    say("chattable", Object().add("Name", "binh").add("Data", "Good luck"));
    const engine::Node* const bubble = bench.all("Good luck").at(0)->parent();
    // His second card is the open one. The bubble may pass its place by no more than 1.
    EXPECT_LE(bubble->box().top(), player("binh").cards[1]->place().y + 1);
}

TEST(StudOnANarrowScreen, TheRaisePanelAndTheBetsHideNeitherCardsNorPot) {
    StudTable stud({.width = 960, .framesPerSecond = 20});
    StudTable::Names records;
    for (const char* name : {"an", "b", "c", "d", "e"})
        records.push_back(stud.playing(name, "As Kd 2c 3c 4c", 100));
    stud.snapshot("rjtable", records, 500);
    // Each of the four has a bet on the table, so the boxes compared below are in use.
    for (const char* name : {"b", "c", "d", "e"}) stud.move(name, "Call", 100, "an");
    stud.bench.tap(stud.panel().btnRaise.get());

    const float edge = stud.panel().nodeRaise->box().left();
    for (auto& card : stud.view().nodeCard->children()) EXPECT_LT(card->box().right(), edge + 5);
    const engine::Rect pot = stud.table->spPot->box();
    EXPECT_LT(stud.view().listBoxBet[2]->place().x, pot.left());
    EXPECT_GT(stud.view().listBoxBet[3]->place().x, pot.right());
}
