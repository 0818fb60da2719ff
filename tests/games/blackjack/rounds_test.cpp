// The table, told its events one by one.
#include <random>
#include <set>

#include "table/chat/QuickChat.h"
#include "tests/games/blackjack/table_fixture.h"
#include "ui/DialogUtil.h"

namespace {

// Being both the test and the table, it gives each test a freshly opened game and lets it call the
// event helpers directly. Times in the tests are in seconds of the bench's own clock.
struct BlackJackRound : testing::Test, BlackJackTable {
    BlackJackRound() : BlackJackTable({.framesPerSecond = 20}) {}

    void tapChip(size_t index) { bench.tap(view().chipButtons[index].get()); }
    // The exact text of a request. The amount is the whole bet for the round, not what was added
    // last.
    static std::string betOf(int amount) { return engine::format(R"({"evt":"bet","amount":%d})", amount); }
    // The x places in the order of the cards, so that the spacing and centring of a fan can be
    // compared in one go.
    static std::vector<float> placesOf(const CardList& cards) {
        std::vector<float> places;
        for (auto& card : cards) places.push_back(card->place().x);
        return places;
    }
    int chipsOnTable() { return int(bench.all("chip").size()); }
    // The predicate accepts whatever is in the list, so this is false only when nothing is held
    // back.
    bool isAnyEventWaiting() {
        return session.listDelayEvt.isAnyWaiting([](auto&) { return true; });
    }
};

}  // namespace

// --- Betting

TEST_F(BlackJackRound, ChipsAddUpAndDealSendsTheWholeBet) {
    // With a stake of 100 the chips from index 0 to 3 are worth 100, 500, 1,000 and 5,000.
    sitDown({"an"});
    EXPECT_TRUE(view().waitingLabel);
    start();
    EXPECT_FALSE(view().waitingLabel);
    EXPECT_FALSE(view().rebetButton->isEnabled());
    // 1,000 + 500 + 500 = 2,000 are picked but not yet sent.
    for (const size_t chip : {2, 1, 1}) tapChip(chip);
    EXPECT_EQ(view().dealAmountLabel->text(), "2,000");
    EXPECT_FALSE(view().chipButtons[3]->isEnabled());  // 5,000 of the 3,000 that are left
    bench.tap("Clear");
    EXPECT_TRUE(view().chipButtons[3]->isEnabled());

    tapChip(2);
    bench.tap("Deal");
    EXPECT_EQ(sent.last("bet"), betOf(1'000));
    // A request moves no money; the balance changes when the server accepts the bet.
    EXPECT_EQ(moneyOf("an"), 5'000);
    bet("an", 1'000);
    tapChip(1);
    bench.tap("Deal");
    // 1,000 are placed and 500 picked, so the request says 1,500. The accepted amount is a total
    // too: 5,000 - 1,500 leaves 3,500, not 2,500.
    EXPECT_EQ(sent.last("bet"), betOf(1'500));
    bet("an", 1'500);
    EXPECT_EQ(moneyOf("an"), 3'500);
    EXPECT_EQ(boxOf("an").chipBetLabel->text(), "$1.5K");
    EXPECT_EQ(boxOf("an").betChips.size(), 2);

    // 1,500 placed and 3,500 in hand make 5,000. The controls go with the request, before any
    // answer.
    bench.tap("Max Bet");
    EXPECT_EQ(sent.last("bet"), betOf(5'000));
    EXPECT_FALSE(bench.shows("Deal"));
}

TEST_F(BlackJackRound, AfterARefusedBetChipsCanBePickedAgain) {
    sitDown({"an"});
    start();
    tapChip(3);  // all my money
    EXPECT_FALSE(view().chipButtons[0]->isEnabled());
    bench.tap("Deal");  // a refusal has no event
    // The chips sent before no longer count as picked, so the next request is for 100 and not for
    // 5,100.
    tapChip(0);
    bench.tap("Deal");
    EXPECT_EQ(sent.last("bet"), betOf(100));
}

// Chips that were picked while an answer was on its way may be too many by then.
TEST_F(BlackJackRound, NoControlAsksForMoreThanIHave) {
    sitDown({"an"});
    start();
    for (int i = 0; i < 3; ++i) tapChip(2);
    bench.tap("Deal");
    // Three more chips are picked while all 5,000 still seem to be there.
    for (int i = 0; i < 3; ++i) tapChip(2);
    bet("an", 3'000);
    // Once 3,000 are accepted only 2,000 remain, so the picked 3,000 are cut down to that and no
    // further chip fits.
    EXPECT_EQ(view().dealAmountLabel->text(), "2,000");
    for (auto& chip : view().chipButtons) EXPECT_FALSE(chip->isEnabled());
    bench.tap("Deal");
    EXPECT_EQ(sent.last("bet"), betOf(5'000));

    tapChip(2);  // refused: my balance was another
    // 3,000 stay placed from before. The new balance of 700 cuts the picked 1,000 down to 700,
    // which makes 3,700 in the next request.
    say("{'evt': 'uag', 'data': [{'N': 'an', 'AG': 700}]}");
    bench.tap("Deal");
    EXPECT_EQ(sent.last("bet"), betOf(3'700));
    bet("an", 3'700);
    const int asked = sent.count("bet");
    // The balance is now 0, so the chip isn't picked, and Deal with nothing picked must stay
    // silent.
    tapChip(0);
    bench.tap("Deal");
    EXPECT_EQ(sent.count("bet"), asked);
}

TEST_F(BlackJackRound, RebetRepeatsTheLastRoundAndLeavesNoHiddenChips) {
    playUntilDealt("9d", {{"an", "Ks Qd", "20"}});
    finish("9d Kc", "9, 19", {packet("an", 5'100, 100)});
    bench.run(12);
    start();
    // This chip must be dropped by Rebet. If it stayed picked, a later request would carry 500
    // that the player no longer expects.
    tapChip(1);
    // A button that has just appeared ignores taps for a moment, hence the wait.
    bench.run(0.5);
    bench.tap("Rebet");
    EXPECT_EQ(sent.last("bet"), betOf(100));
    EXPECT_EQ(view().pendingBet, 0);

    // The first request is still unanswered, so a second tap sends nothing. The refusal opens the
    // way for another one.
    bench.tap("Rebet");
    EXPECT_EQ(sent.count("bet"), 1);
    refuse();
    bench.run(0.5);
    bench.tap("Rebet");
    EXPECT_EQ(sent.count("bet"), 2);
}

TEST_F(BlackJackRound, WhatComesUnderTheFingerTakesNoTapAtOnce) {
    playUntilDealt("9d", {{"an", "Ks Qd", "20"}});
    finish("9d Kc", "9, 19", {packet("an", 5'100, 100)});
    bench.run(12);
    // The point is kept because the quick chat and the Rebet button take turns at this place.
    // Tapping the point hits whichever is there, as a resting finger would.
    const engine::Point rebet = view().rebetButton->worldPlace();
    start();
    bench.tap(rebet);
    EXPECT_EQ(sent.count("bet"), 0) << "the chat was there";
    bench.run(0.5);
    // A double tap asks once.
    for (int i = 0; i < 2; ++i) bench.tap(rebet);
    EXPECT_EQ(sent.count("bet"), 1);
    // After this the same button means a raise, so it counts as new under the finger and rests
    // again for a moment.
    bet("an", 100);
    bench.tap(rebet);
    EXPECT_EQ(sent.count("bet"), 1) << "it would add as much again";
    bench.run(0.5);
    bench.tap(rebet);
    // 100 are placed and 100 are repeated on top.
    EXPECT_EQ(sent.last("bet"), betOf(200));

    // The betting runs out and the chat takes the place back. It too ignores the first tap; its
    // scale is 0 while closed.
    ASSERT_TRUE(bench.runUntil([this] { return !view().rebetButton->isShown(); }, 20));
    bench.tap(rebet);
    bench.run(0.3);
    EXPECT_EQ(table->quickChat->scale(), 0) << "the chat lies there";
    bench.tap(rebet);
    bench.run(0.3);
    EXPECT_GT(table->quickChat->scale(), 0);
}

TEST_F(BlackJackRound, TheCountdownEndsEarlyAndALateBetStillPlays) {
    sitDown({"an"});
    start();
    // The server gives 12 seconds and the table shows two fewer, so that a last tap still has time
    // to arrive.
    EXPECT_EQ(view().countdownLabel->text(), "10");
    bench.run(10.5);
    EXPECT_EQ(view().countdownLabel->text(), "0");
    EXPECT_TRUE(bench.shows("Deal"));
    // The controls outlive the 0 by a moment, but at 11.1 seconds they are gone, ahead of the
    // server's 12.
    bench.run(0.6);
    EXPECT_FALSE(bench.shows("Deal"));
    EXPECT_EQ(table->stateGame, GameView::VIEWING);

    // The table's own clock has closed the betting, yet the server's word counts: an accepted bet
    // brings me back into the round.
    bet("an", 100);
    deal("9d", {{"an", "Ks 5d", "15"}});
    turn("an");  // before any card has left the shoe
    EXPECT_TRUE(bench.shows("Hit"));
    // The turn cuts the dealing short, so the dealer's two cards are there with no time having
    // passed.
    EXPECT_EQ(view().dealerCards.size(), 2);
}

// --- Turns

TEST_F(BlackJackRound, CardsGoRoundTwiceAndTheHoleCardStaysHidden) {
    sitDown({"an", "binh"});
    start();
    deal("9d", {{"an", "As 6d", "7/17"}, {"binh", "Ks 5d", "15"}});
    // By now the first round of cards is out: one for me and one for the dealer. No score shows
    // until a hand has both cards.
    bench.run(1.2);
    EXPECT_EQ(table->me->cards.size(), 1);
    EXPECT_EQ(view().dealerCards.size(), 1);
    EXPECT_EQ(scoreIn(boxOf("an")), "");
    bench.run(2);
    EXPECT_EQ(scoreIn(boxOf("an")), "7/17");
    EXPECT_EQ(scoreIn(boxOf("binh")), "15");
    // The first card lies open and the second is the hole card. The dealer's score stays empty as
    // well, since it would say something about the hidden card.
    EXPECT_FALSE(view().dealerCards[0]->backSprite->isVisible());
    EXPECT_TRUE(view().dealerCards[1]->backSprite->isVisible());
    EXPECT_EQ(scoreIn(dealersBox()), "");
}

TEST_F(BlackJackRound, MyTurnSendsMyMovesAndShowsTheirCards) {
    playUntilDealt("9d", {{"an", "As 2d", "3/13"}});
    EXPECT_FALSE(bench.shows("Hit"));
    turn("an");
    bench.run(0.5);
    // An ace and a two are no pair.
    EXPECT_FALSE(view().splitButton->isEnabled());
    // Two quick taps must give one request; the list of all requests further down proves it.
    bench.tap("Hit");
    bench.tap("Hit");
    hit("an", "2h", "5/15");
    bench.run(1);
    // The hand whose turn it is grows to 1.8 and goes back to 1 once it has stood.
    EXPECT_FLOAT_EQ(boxOf("an").cardLayer->scale(), 1.8f);
    // Doubling is for the first two cards only, and this is the third.
    EXPECT_FALSE(view().doubleButton->isEnabled());
    bench.tap("Hit");
    hit("an", "3h", "8/18");
    bench.run(1);
    // Four cards lie 30 apart around the middle of the hand: -45, -15, 15, 45.
    EXPECT_EQ(placesOf(table->me->cards), (std::vector<float>{-45, -15, 15, 45}));
    bench.tap("Stand");
    EXPECT_EQ(sent.toTable,
              (std::vector<std::string>{R"({"evt":"hit"})", R"({"evt":"hit"})", R"({"evt":"stand"})"}));
    sayOf("an", "playerStood", "'hand': 0");
    bench.run(0.5);
    // While the hand is played an ace shows both counts, 8/18; a hand that stands keeps the better
    // one.
    EXPECT_EQ(scoreIn(boxOf("an")), "18");
    EXPECT_FLOAT_EQ(boxOf("an").cardLayer->scale(), 1);
}

// On a slow link, and for the hand that he has seen.
TEST_F(BlackJackRound, ADecisionCountsOnce) {
    sitDown({"an"});
    start();
    bet("an", 100);
    deal("9d", {{"an", "8s 8d", "16"}});
    // Taking the list out empties it, so each check sees just what was sent since the one before.
    const auto requests = [this] {
        std::string all;
        for (auto& text : std::exchange(sent.toTable, {}))
            all += engine::json::text(engine::json::parse(text), "evt") + " ";
        return all;
    };
    // Fixed points, taken before the turn, stand for a finger that doesn't move while the controls
    // change beneath it.
    const engine::Point hitPlace = view().hitButton->worldPlace(), stand = view().standButton->worldPlace();
    turn("an");  // while the cards are on their way
    bench.tap(hitPlace);
    EXPECT_EQ(requests(), "") << "it has just come";
    bench.run(0.3);
    bench.tap(hitPlace);
    bench.run(0.5);  // they land
    // The hit is unanswered, so no second decision of whatever kind may follow it.
    for (const char* const button : {"Hit", "Stand", "Double", "Split"}) bench.tap(button);
    EXPECT_EQ(requests(), "hit ");
    hit("an", "2h", "18");
    bench.tap(hitPlace);
    EXPECT_EQ(requests(), "") << "the card isn't seen yet";
    bench.run(0.7);
    bench.tap(hitPlace);
    EXPECT_EQ(requests(), "hit ");
    // Pings without an answer show that the link works and the request led to nothing, so the
    // player may decide again.
    hearPings(6);
    bench.tap(hitPlace);
    EXPECT_EQ(requests(), "hit ") << "the server has ignored the last one";

    // A fresh table for the same question with two hands, where the first hand's stand must not
    // count for the second.
    openGame(9501);
    playUntilDealt("9d", {{"an", "8s 8d", "16"}});
    turn("an");
    bench.run(0.5);
    bench.tap("Split");
    split({"an", "8s 3h", "11"}, {"an", "8d Kc", "18"});
    bench.run(1.4);
    // Called for its side effect: it throws the split request away.
    requests();
    bench.tap(stand);
    sayOf("an", "playerStood", "'hand': 0");
    turn("an", 1);
    bench.tap(stand);
    EXPECT_EQ(requests(), "stand ") << "the second hand has just come";
    bench.run(0.5);
    bench.tap(stand);
    EXPECT_EQ(requests(), "stand ");
}

TEST_F(BlackJackRound, AfterARefusedMoveHeDecidesAnew) {
    sitDown({"binh", "an"});
    start();
    // 3,000 of the 5,000 are bet, so the 2,000 left can't cover a double and the server has a
    // reason to refuse.
    bet("an", 3'000);
    bet("binh", 100);
    deal("9d", {{"binh", "Ks 5d", "15"}, {"an", "6s 5d", "11"}});
    bench.run(4);
    turn("binh");
    // Tapped in binh's turn, this is a ticked move that goes out when mine begins.
    bench.tap("Double");
    turn("an");
    EXPECT_EQ(sent.toTable.back(), R"({"evt":"double"})") << "it was held for his turn";
    bench.run(0.5);
    // Until the double is answered neither button may send anything.
    for (const char* const button : {"Hit", "Stand"}) {
        bench.tap(button);
        EXPECT_EQ(sent.toTable.back(), R"({"evt":"double"})");
    }
    refuse();
    bench.tap("Hit");
    EXPECT_EQ(sent.toTable.back(), R"({"evt":"double"})") << "the words may be about something else";
    // The refusal frees the controls only after a short pause, so a tap made just as the words
    // appear is lost on purpose.
    bench.run(0.5);
    bench.tap("Hit");
    EXPECT_EQ(sent.toTable.back(), R"({"evt":"hit"})");
}

TEST_F(BlackJackRound, DoubleNeedsTheChips) {
    playUntilDealt("9d", {{"an", "6s 5d", "11"}});
    turn("an");
    bench.run(0.5);
    // A double costs the bet once more. 99 is one short of it, and 100 is just enough.
    table->me->updateMoney(99, false);
    bench.tap("Double");
    EXPECT_TRUE(bench.shows("You do not have enough chips !..."));
    EXPECT_EQ(sent.count("double"), 0);

    table->me->updateMoney(100, false);
    bench.tap("Double");
    EXPECT_EQ(sent.last("double"), R"({"evt":"double"})");
    // The bet is told as the new total of 200, which takes the last 100. A score of 21 gets its
    // own box picture, even with three cards.
    sayOf("an", "playerDoubled", "'hand': 0, 'agBet': 200, 'cardsCode': 9, 'score': 21, 'busted': false");
    bench.run(1.1);
    EXPECT_EQ(moneyOf("an"), 0);
    EXPECT_EQ(boxOf("an").scoreBox->pictureName(), IMG_GAME_BLACKJACK_BOX_BLACKJACK_PNG);
}

TEST_F(BlackJackRound, ATickedMoveIsSentOnceWhenMyTurnComes) {
    playUntilDealt("9d", {{"binh", "Ks 5d", "15"}, {"an", "8s 8d", "16"}, {"chi", "Ks 9s", "19"}});
    turn("binh");
    EXPECT_TRUE(boxOf("binh").turnLight->isVisible());
    // Choices tapped before the turn replace one another: one tick remains, and the last choice,
    // Split, is the one sent.
    for (const char* choice : {"Hit", "Hit", "Stand", "Split"}) bench.tap(choice);
    EXPECT_EQ(bench.all(IMG_GAME_SHAN2_TICK_IC_PNG).size(), 1);
    EXPECT_TRUE(sent.toTable.empty());
    turn("an");
    // A repeated turn event must not send the ticked move again.
    turn("an");
    turn("chi");
    EXPECT_EQ(sent.toTable, std::vector<std::string>{R"({"evt":"split"})"});
    EXPECT_FALSE(bench.shows("Hit"));
}

TEST_F(BlackJackRound, ASplitMakesTwoHandsAndTheSecondGetsItsCardOnce) {
    playUntilDealt("9d", {{"an", "As Ad", "2/12"}});
    turn("an");
    bench.run(0.5);
    bench.tap("Split");
    split({"an", "As Kh", "11/21"}, {"an", "Ad 4c", "5/15"});
    bench.run(2);
    EXPECT_EQ(sent.count("split"), 1);
    // The second hand takes a bet of its own: 5,000 - 100 - 100 = 4,800.
    EXPECT_EQ(moneyOf("an"), 4'800);
    // The two boxes stand 130 to either side of 640, where the single box was and where it returns
    // in the next round.
    EXPECT_EQ(boxOf("an").place().x, 510);
    EXPECT_EQ(boxOf("an", 1).place().x, 770);
    EXPECT_EQ(scoreIn(boxOf("an")), "21");
    // The second hand holds just its ace for now; the 4c follows when its turn comes.
    EXPECT_EQ(table->me->splitCards.size(), 1);
    EXPECT_FALSE(view().splitButton->isEnabled());

    turn("an", 1);
    // The same event twice must leave two cards in the second hand, not three.
    turn("an", 1);
    bench.run(1);
    EXPECT_EQ(table->me->splitCards.size(), 2);
    EXPECT_EQ(scoreIn(boxOf("an", 1)), "5/15");
    EXPECT_FLOAT_EQ(boxOf("an", 1).cardLayer->scale(), 1.8f);
    EXPECT_FLOAT_EQ(boxOf("an").cardLayer->scale(), 1);

    // One hand wins 100 and the other loses 100. The winning hand brings back 200, so 4,800
    // becomes 5,000 and the seat shows a draw.
    finish("9d Kc", "9, 19", {packet("an", 5'000, 100, "'-100'")});
    bench.run(8);
    EXPECT_TRUE(table->listAnimDraw[0]->isVisible());
    start();
    EXPECT_EQ(table->me->handBoxes.size(), 1);
    EXPECT_EQ(boxOf("an").place().x, 640);
}

TEST_F(BlackJackRound, MyBlackJackIsPaidAtOnceAndNotAgain) {
    playUntilDealt("9d", {{"binh", "Ks 5d", "15"}, {"an", "As Kd", "11/21"}});
    turn("binh");
    EXPECT_FALSE(view().actionPanel->isVisible());
    // The balance in the event includes the win: 5,000 - 100 + 250 = 5,150.
    turn("an", 0, ", 'blackjack': true, 'AG': 5150");
    EXPECT_EQ(moneyOf("an"), 5'150);
    EXPECT_FALSE(bench.shows("Hit"));
    bench.run(1);
    // My bet and its winnings lie together briefly. After they have gone, the one chip left on the
    // table is binh's.
    EXPECT_EQ(boxOf("an").betChips.size(), 2);
    bench.run(1.5);
    EXPECT_EQ(chipsOnTable(), 1);
    // The result names the 150 again, but it must neither lay new chips nor change the balance.
    finish("9d Kc", "9, 19", {packet("an", 5'150, 150)});
    bench.run(5.5);
    EXPECT_EQ(chipsOnTable(), 1);
    EXPECT_EQ(moneyOf("an"), 5'150);
}

// --- The end of a round

TEST_F(BlackJackRound, TheEndRunsByTheClockAndHoldsTheNextRound) {
    playUntilDealt("9d", {{"an", "Ks Qd", "20"}, {"binh", "Ks 5d", "15"}});
    turn("binh");
    hit("binh", "9c", "24");
    finish("9d 4c 5h", "9, 13, 18", {packet("an", 5'100, 100), packet("binh", 4'900, -100)});
    // The times below are counted from here, so that small delays don't add up from step to step.
    const double begun = bench.now();
    // The next start is only handed over, not waited for. It has to stay in the queue until the
    // results have been shown.
    receive(eventOf("start", "'time': 22000"));

    bench.runTo(begun + 2.4);
    EXPECT_TRUE(view().dealerCards[1]->backSprite->isVisible());
    EXPECT_TRUE(boxOf("binh").bustMark->isVisible());
    bench.runTo(begun + 3.2);
    EXPECT_EQ(scoreIn(dealersBox()), "13");
    // The busted hand has lost its chip before the dealer's cards are all out, so mine is the one
    // left.
    EXPECT_EQ(chipsOnTable(), 1);
    bench.runTo(begun + 5.7);
    EXPECT_EQ(scoreIn(dealersBox()), "18");
    // The word must not cover the chips it speaks of.
    EXPECT_GT(bench.find(IMG_GAME_BLACKJACK_TEXT_WIN_PNG)->place().y, boxOf("an").chipLayer->place().y);
    bench.runTo(begun + 7.4);
    // 100 bet and 100 won fly back as 200, and the balance follows when they arrive.
    EXPECT_TRUE(bench.shows("+200"));
    EXPECT_EQ(moneyOf("an"), 4'900);
    bench.runTo(begun + 7.8);
    // The word for a loss hangs below the bust mark, so both can be read.
    EXPECT_LE(bench.find(IMG_GAME_BLACKJACK_TEXT_LOSE_PNG)->box().top(),
              boxOf("binh").bustMark->box().bottom());
    bench.runTo(begun + 10.7);
    EXPECT_EQ(moneyOf("an"), 5'100);
    EXPECT_TRUE(table->listAnimWin[0]->isVisible());
    EXPECT_TRUE(table->listAnimLose[1]->isVisible());
    // The cards are gone but the start still waits; about half a second later the betting opens.
    bench.runTo(begun + 14.3);
    EXPECT_TRUE(view().dealerCards.empty());
    EXPECT_TRUE(isAnyEventWaiting());
    bench.runTo(begun + 14.9);
    EXPECT_TRUE(bench.shows("Deal"));
}

TEST(NarrowBlackJackTable, ShowsWhatTheOthersInsureAboveMyQuestion) {
    // The width has to be known when the table is built, so this test makes its own instead of
    // using the fixture's.
    BlackJackTable narrow({.width = 960, .framesPerSecond = 20});
    narrow.playUntilDealt("As", {{"an", "Ks 5d", "15"}, {"binh", "Ks 5d", "15"}, {"chi", "Ks 9s", "19"}});
    narrow.say("insuranceTime", "'time': 8000");
    narrow.bench.run(1);
    const float question = narrow.screens.listDialog.back()->bgDialog->box().top();
    for (const char* name : {"binh", "chi"}) {
        narrow.sayOf(name, "playerInsured", "'chip': 50");
        // The others' insurance has to lie wholly above the top edge of my open question.
        EXPECT_GT(narrow.view().insuranceNode->child(name)->box().bottom(), question) << name;
    }
}

TEST_F(BlackJackRound, ALostInsuranceGoesToTheDealer) {
    playUntilDealt("Ad", {{"an", "Ks Qd", "20"}});
    say("insuranceTime", "'time': 9999");
    bench.run(0.5);
    // 9,999 milliseconds show as 9, in whole seconds rounded down.
    EXPECT_TRUE(bench.shows("Close (9)"));
    bench.tap("ConFirm");
    EXPECT_EQ(sent.last("insure"), R"({"evt":"insure"})");
    sayOf("an", "playerInsured", "'chip': 50");
    // 5,000 less the bet of 100 and the insurance of 50.
    EXPECT_EQ(moneyOf("an"), 4'850);
    // 97 is the id of "an". Without a dealer's blackjack the insurance is lost: its chip still
    // lies there after 1.9 seconds and is gone after 3.
    say("insuranceResult", "'results': [{'pid': 97, 'blackjack': false}]");
    bench.run(1.9);
    EXPECT_TRUE(bench.shows(IMG_GAME_BLACKJACK_CHIP_INSURANCE_PNG));
    bench.run(1.1);
    EXPECT_FALSE(bench.shows(IMG_GAME_BLACKJACK_CHIP_INSURANCE_PNG));
}

TEST_F(BlackJackRound, TheDealersBlackJackHoldsTheNextRoundUntilTheTableIsClear) {
    playUntilDealt("Ad", {{"an", "Ks Qd", "20"}});
    say("insuranceTime", "'time': 9999");
    // This event ends the round straight from the insurance, with no turns. The second card it
    // names replaces the hidden one.
    say("irFinish", "'dealersSecondCard': {'code': 12}, 'results': [{'pid': 97, 'AG': 4999, 'agAdd': -1}]");
    receive(eventOf("start", "'time': 12000"));
    // Both events wait in their order. Were the bet played before the start, it would belong to
    // the round that is ending.
    receive(eventOf("betAccepted", "'pid': 97, 'agBet': 500"));
    EXPECT_FALSE(bench.shows("ConFirm"));
    EXPECT_EQ(view().dealerCards[1]->code, 12);
    // The balance is up to date while the table is still being shown, and the queue opens shortly
    // after.
    bench.run(7.8);
    EXPECT_TRUE(isAnyEventWaiting());
    EXPECT_EQ(moneyOf("an"), 4'999);
    bench.run(4);
    EXPECT_EQ(boxOf("an").betAmount, 500);
    EXPECT_EQ(table->stateGame, GameView::PLAYING);
}

TEST_F(BlackJackRound, WhatWaitedForTheEndOfARoundEndsWithTheServersClock) {
    // Showing the end holds the start for about 8 seconds. Of 12 seconds 4 remain, less the margin
    // of two: the clock begins at 2. With 10 it begins at 0, and with 9 or 5 the betting never
    // opens.
    const std::pair<int, std::string> clocks[] = {{12, "2"}, {10, "0"}, {9, "closed"}, {5, "closed"}};
    for (auto& [seconds, clock] : clocks) {
        SCOPED_TRACE(seconds);
        openGame(9501);
        playUntilDealt("Ad", {{"an", "Ks Qd", "20"}});
        say("irFinish", "'dealersSecondCard': {'code': 12}, 'results': [{'pid': 97, 'AG': 4900}]");
        const double told = bench.now();
        start(seconds);
        EXPECT_EQ(bench.shows("Deal") ? view().countdownLabel->text() : "closed", clock);
        bench.runTo(told + seconds);
        EXPECT_FALSE(bench.shows("Deal"));
    }
}

TEST_F(BlackJackRound, AQuestionAndATurnThatWaitedEndWithTheServersClock) {
    playUntilDealt("Ad", {{"an", "Ks Qd", "20"}});
    // The question lives for 5 seconds and is held for 5, so it is over before it could be shown.
    GameView::holdEvents(5);
    say("insuranceTime", "'time': 5000");
    EXPECT_FALSE(bench.shows("ConFirm"));

    const double told = bench.now();
    GameView::holdEvents(5);
    turn("an");
    EXPECT_TRUE(bench.shows("Hit"));
    // A turn lasts 15 seconds from when the server told it. The 5 seconds of holding are taken
    // off, not added at the end.
    EXPECT_NEAR(endOfTurn("an"), told + 15, 0.2);
    // Held for its whole length, the turn brings no buttons at all.
    GameView::holdEvents(15);
    turn("an");
    EXPECT_FALSE(bench.shows("Hit"));
}

// --- Coming and going

TEST_F(BlackJackRound, WithoutABetILeaveAtOnceAndWithOneAfterTheRound) {
    sitDown({"an"});
    start();
    bench.tap(table->btnBack.get());
    EXPECT_EQ(sent.count("autoExit"), 1);

    openGame(9501);
    playUntilDealt("9d", {{"an", "Ks Qd", "20"}});
    // With a bet on the table the exit has to wait until the round is over and its results have
    // been shown.
    table->leave();  // the server has confirmed it
    bench.run(3);
    finish("9d Kc", "9, 19", {packet("an", 5'100, 100)});
    bench.run(9);
    EXPECT_TRUE(screens.gameView);
    bench.run(4);
    EXPECT_FALSE(screens.gameView);
    // The last balance must reach the user's account data before the table is gone.
    EXPECT_EQ(session.user->ag, 5'100);
}

TEST_F(BlackJackRound, SeatsStayAtTheirBoxesWhileOthersComeAndGo) {
    sitDown({"an", "binh", "chi"});
    start();
    bet("chi", 100);
    const engine::Point left = placeOf("binh"), right = placeOf("chi");
    // Binh's place on the left becomes free; chi on the right must not move up into it.
    say("ltable", "'Name': 'binh'");
    tellGame(engine::json::Object().add("evt", "jtable").add("data", seat("dung")).text());
    bet("dung", 200);
    bench.run(1);
    EXPECT_EQ(seated(), "an chi dung");
    EXPECT_EQ(placeOf("chi"), right);
    EXPECT_EQ(placeOf("dung"), left);
    // The list of players and the boxes differ in order: dung is last in the list but sits at box
    // 1.
    EXPECT_EQ(view().handBoxes[1]->betAmount, 200);
    EXPECT_EQ(view().handBoxes[2]->betAmount, 100);
}

TEST_F(BlackJackRound, ARejoinedRoundShowsItsHandsAndIsPlayedOn) {
    // The snapshot may come again after another break in the link. It must replace the hands and
    // chips, not add to them.
    for (int twice = 0; twice < 2; ++twice) {
        // A record with nothing but an id, and a hand that is null, have to be passed over without
        // harm.
        snapshot("rjtable", {"{'id': 5}", playing("binh", {handRecord(0, "Ks 6d 9c", 25), "null"}),
                             playing("an", {handRecord(0, "8s Kd", 18), handRecord(1, "8d 2s 3s", 13)})});
    }
    turn("an", 1);
    bench.run(2);
    EXPECT_EQ(view().dealerCards.size(), 2);
    // Two hands of 100 each are taken off the 5,000. Their chips are the two on the table, as
    // binh's busted hand has none.
    EXPECT_EQ(moneyOf("an"), 4'800);
    EXPECT_EQ(placesOf(table->me->splitCards), (std::vector<float>{-30, 0, 30}));
    EXPECT_EQ(scoreIn(boxOf("an", 1)), "13");
    EXPECT_TRUE(boxOf("binh").bustMark->isVisible());
    EXPECT_EQ(chipsOnTable(), 2);
    EXPECT_TRUE(bench.shows("Hit"));
    EXPECT_FALSE(view().doubleButton->isEnabled());
}

TEST_F(BlackJackRound, ASnapshotDuringTheBettingShowsBetsWithoutCardsAndTheDealFollows) {
    // A bet whose cards don't exist yet: the card list is null, not empty.
    const std::string betOnly = "{'hand': 0, 'cardsCode': null, 'score': 0, 'chip': 600}";
    for (const bool isMine : {false, true}) {
        const std::string name = isMine ? "an" : "chi";
        SCOPED_TRACE(name);
        openGame(9501);
        snapshot(isMine ? "rjtable" : "vtable", {playing(name, {betOnly}), playing("binh", {"null"})},
                 "BET_TIME");
        bet("binh", 100);
        bench.run(1);
        // The snapshot names a dealer's card even now, but during the betting none may be laid.
        EXPECT_TRUE(view().dealerCards.empty());
        EXPECT_TRUE(bench.shows("$600"));
        // 600 lie as two chips, and binh's 100 are the third.
        EXPECT_EQ(chipsOnTable(), 3);
        EXPECT_EQ(moneyOf(name), 4'400);
        EXPECT_FALSE(bench.shows("Deal"));

        deal("9d", {{name, "Ks 5d", "15"}, {"binh", "Ks 9s", "19"}});
        bench.run(4);
        turn(name);
        EXPECT_EQ(view().dealerCards.size(), 2);
        EXPECT_EQ(scoreIn(boxOf(name)), "15");
        EXPECT_EQ(bench.shows("Hit"), isMine);
    }
}

TEST_F(BlackJackRound, APlayerWhoLeavesInMidSplitTakesHisCardsAndChipsAlong) {
    playUntilDealt("9d", {{"an", "Ks Qd", "20"}, {"binh", "8s 8d", "16"}});
    turn("binh");
    split({"binh", "8s 3h", "11"}, {"binh", "8d Kc", "18"});
    hit("binh", "Kh", "21");
    say("ltable", "'Name': 'binh'");
    // A turn for somebody who has left must do nothing.
    turn("binh", 1);
    bench.run(3);
    EXPECT_EQ(chipsOnTable(), 1);
    // The box is reached by its index, since the player it belonged to can no longer be looked up.
    EXPECT_EQ(view().handBoxes[1]->cardLayer->children().size(), 1);  // the shadow
    EXPECT_EQ(scoreIn(*view().handBoxes[1].get()), "");
}

// Each of whom has a box, a seat, his bet and two cards of his own, also when he sits down during a round.
TEST_F(BlackJackRound, IWatchRoundAfterRoundWhilePlayersComeAndGo) {
    // A fixed seed and a plain remainder give the same evenings in every run, so a failure can be
    // repeated.
    std::mt19937 random(7);
    const auto oneOf = [&](int count) { return int(random() % unsigned(count)); };
    for (int evening = 0; evening < 20; ++evening) {
        SCOPED_TRACE(evening);
        openGame(9501);
        std::vector<std::string> players = {"binh", "chi", "dung"}, away = {"em", "phuc"};
        while (oneOf(2) && players.size() > 1) {
            away.push_back(players.back());
            players.pop_back();
        }
        std::vector<std::string> records;
        for (auto& name : players) records.push_back(playing(name, {handRecord(0, "Ks 9d", 19)}));
        snapshot("vtable", records);

        // At most one player goes, and never the last one; then others may come until three sit
        // beside me. Five names exist, so while fewer than three are seated somebody is always
        // away.
        const auto comeAndGo = [&] {
            if (oneOf(2) && players.size() > 1) {
                const auto who = players.begin() + oneOf(int(players.size()));
                say("ltable", "'Name': '" + *who + "'");
                // The name is copied before the erase, which ends the iterator's life.
                away.push_back(*who);
                players.erase(who);
            }
            while (oneOf(2) && players.size() < 3) {
                tellGame(engine::json::Object().add("evt", "jtable").add("data", seat(away.front())).text());
                players.push_back(away.front());
                away.erase(away.begin());
            }
        };
        for (int round = 0; round < 4; ++round) {
            SCOPED_TRACE(round);
            // People change at three moments: during a round, between rounds and during the
            // betting.
            if (oneOf(2)) comeAndGo();
            std::vector<std::string> packets;
            // Newcomers get a packet too, though they had no cards in this round.
            for (auto& name : players) packets.push_back(packet(name, 5'000, 0));
            finish("9d Kc", "9, 19", packets);
            bench.run(15);
            comeAndGo();
            start();
            if (oneOf(2)) comeAndGo();
            std::vector<Dealt> hands;
            for (auto& name : players) {
                bet(name, 100);
                hands.push_back({name, "Ks 9d", "19"});
            }
            deal("9d", hands);
            bench.run(5);
            // A set keeps equal places once, so its size shows whether two people share a seat. My
            // own place counts too, hence the + 1.
            std::set<std::pair<float, float>> seats = {{placeOf("an").x, placeOf("an").y}};
            for (auto& name : players) {
                seats.insert({placeOf(name).x, placeOf(name).y});
                // It asserts because the next line reaches for the first box, which would throw if
                // there were none.
                ASSERT_EQ(table->getPlayer(name)->handBoxes.size(), 1) << name;
                EXPECT_EQ(boxOf(name).betAmount, 100) << name;
                EXPECT_EQ(table->getPlayer(name)->cards.size(), 2) << name;
                EXPECT_EQ(moneyOf(name), 4'900) << name;
            }
            EXPECT_EQ(seats.size(), players.size() + 1);
        }
    }
}

TEST_F(BlackJackRound, ICantBetWhenAnotherHasTakenMySeat) {
    snapshot("vtable", {playing("binh", {}), playing("chi", {})});
    start();
    EXPECT_TRUE(view().betControlsNode->isVisible());
    tellGame(engine::json::Object().add("evt", "jtable").add("data", seat("dung")).text());
    EXPECT_FALSE(view().betControlsNode->isVisible());
}

TEST_F(BlackJackRound, AViewerOfAFullTableSeesAllThreeHands) {
    const std::vector<std::string> hands = {handRecord(0, "Ks 9d", 19)};
    snapshot("vtable", {playing("binh", hands), playing("chi", hands), playing("dung", hands)});
    say("insuranceTime", "'time': 9000");
    EXPECT_FALSE(bench.shows("ConFirm"));
    turn("dung");
    bench.run(1);
    EXPECT_EQ(scoreIn(boxOf("dung")), "19");
    EXPECT_NE(placeOf("dung"), placeOf("an"));
    EXPECT_NE(placeOf("dung"), placeOf("chi"));
    EXPECT_FALSE(bench.shows("Hit"));
    finish("9d 9c", "9, 18", {packet("dung", 5'100, 100)});
    start();
    bet("dung", 100);
    EXPECT_EQ(boxOf("dung").betAmount, 100) << "He keeps my box in the next round too.";
    EXPECT_FALSE(view().chipSelectorNode->isShown());

    bench.run(12);
    say("ltable", "'Name': 'chi'");
    start();
    EXPECT_EQ(&boxOf("an"), view().handBoxes[0].get());
    EXPECT_TRUE(view().chipSelectorNode->isShown());
}
