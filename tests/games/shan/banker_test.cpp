// The table with a banker, and what it shares with the timed one.
#include "games/shan/ShanPlusRuleView.h"
#include "games/shan/layout.h"
#include "practice/games/shan/rules.h"
#include "table/chat/QuickChat.h"
#include "tests/games/shan/table_fixture.h"

namespace {

struct ShanWithBanker : testing::Test, ShanFixture {
    ShanWithBanker() { sitDown(withBanker, {"an", "binh", "chi"}); }
    ShanPlusGameView& view() { return bankerTable(); }

    // Stops after the deal and before anybody's turn, with 2 and 3 of one suit in my hand: five
    // points at rate 2. The caller decides whose turn comes next.
    void playUntilDraws(const std::string& banker = "binh") {
        openBets(banker);
        bet("an", 500);
        bet("chi", 200);
        deal({2, 3}, 5, 2);
        bench.run(1.2);
    }
    // Opens the game afresh, so that the given event is the first thing this table hears. The
    // members are bare JSON fields without braces, which are added here.
    void comeIn(const char* event, const std::string& members) {
        openGame(withBanker);
        sendData(event, R"({"M": 100, "Id": 7, )" + members + "}");
    }
};

}  // namespace

// Buttons appear where something else was a moment ago, so a tap meant for that must not bet or
// draw. They take taps half a second later.
TEST_F(ShanWithBanker, WhatComesUnderTheFingerTakesNoTapAtOnce) {
    const engine::Point lowestBet = view().betButtons[0]->worldPlace();
    openBets("binh");
    bench.tap(lowestBet);
    EXPECT_EQ(sent.count("bm"), 0) << "the chat was there";
    bench.run(0.5);
    // The second tap must find the panel gone, otherwise two bets would be sent.
    for (int i = 0; i < 2; ++i) bench.tap(lowestBet);
    EXPECT_EQ(sent.count("bm"), 1);
    bench.run(0.3);
    // The early tap must not have opened the chat either.
    EXPECT_EQ(table->quickChat->scale(), 0);

    // The place is read while the button is still hidden, so that the tap can follow in the moment
    // it appears.
    const engine::Point draws = view().drawButton->worldPlace();
    bet("an", 500);
    deal({2, 3}, 5, 2);
    bench.run(1.2);
    turnOf("an");
    ASSERT_TRUE(bench.runUntil([this] { return view().drawButton->isShown(); }));
    bench.tap(draws);
    EXPECT_EQ(sent.count("ac"), 0);
    bench.run(0.5);
    bench.tap(draws);
    EXPECT_EQ(sent.count("ac"), 1);
}

// Time runs from when the server spoke, not from when the table got round to the event. Betting
// takes ten seconds, so after four held seconds it ends at told + 10 and not at told + 14.
TEST_F(ShanWithBanker, WhatWaitedEndsWithTheServersClock) {
    double told = bench.now();
    GameView::holdEvents(4);
    openBets("binh");
    EXPECT_TRUE(view().betPanel->isShown());
    EXPECT_NEAR(endOfTurn("an"), told + 10, 0.2);
    // Eleven held seconds outlast the ten of the betting, so the panel must not open at all.
    GameView::holdEvents(11);
    openBets("binh");
    EXPECT_FALSE(view().betPanel->isShown());
    bet("an", 500);
    deal({2, 3}, 5, 2);
    bench.run(2);
    told = bench.now();
    GameView::holdEvents(4);
    turnOf("an");
    ASSERT_TRUE(bench.runUntil([this] { return view().drawButton->isShown(); }));
    // The late start may cost a little, but the four held seconds must not be added to the turn.
    EXPECT_LT(endOfTurn("an"), told + 12);  // each turn begins a little late, as if cards were on their way
}

TEST_F(ShanWithBanker, BetButtonsSendAtMostMyChips) {
    sitDown(withBanker, {"an", "binh"}, 300);
    openBets("binh");
    // The chat button gives way to the bet panel and comes back once a bet is sent.
    EXPECT_FALSE(table->btnChatBox->isShown());
    bench.run(0.5);
    bench.tap("500");
    EXPECT_EQ(sent.last("bm"), R"({"M":300,"evt":"bm"})");
    EXPECT_FALSE(view().betPanel->isShown());
    EXPECT_TRUE(table->btnChatBox->isShown());

    sitDown(withBanker, {"an", "binh"}, 1'000'000);
    openBets("binh");
    bench.run(0.5);
    bench.tap("Max Bet");
    EXPECT_EQ(sent.last("bm"), R"({"M":20000,"evt":"bm"})");
    bet("an", 20'000);
    // A bet of zero shows no box, and a bet by a name that has no seat must pass without effect.
    // My own confirmed bet leaves 1,000,000 - 20,000 = 980,000.
    bet("binh", 0);
    bet("nobody", 100);
    EXPECT_EQ(table->me->money, 980'000);
    EXPECT_EQ(handOf("an").betBox->getValue(), 20'000);
    EXPECT_FALSE(handOf("binh").betBox->isShown());
}

// The banker gets no bet panel and is not in turn, while the others are. His marker lies where his
// bet would, which for me is place 0.
TEST_F(ShanWithBanker, TheBankerIsMarkedAndDoesNotBet) {
    openBets("an");
    EXPECT_FALSE(view().betPanel->isShown());
    EXPECT_FALSE(table->me->inTurn);
    EXPECT_TRUE(table->getPlayer("binh")->inTurn);
    EXPECT_EQ(view().bankerMarker->place(), shan::betPlace(0));
    // Neither name has a seat here, so there is no place for the marker and it must disappear.
    for (const char* nobody : {"SystemDealer", "gone"}) {
        openBets(nobody);
        EXPECT_FALSE(view().bankerMarker->isShown());
    }
}

// The names are collected by first letter in the order in which their first cards set off. With
// binh as banker the deal goes to chi, an and then binh himself; the capital S is the house, which
// comes after all the players.
TEST_F(ShanWithBanker, TheDealStartsLeftOfTheBankerAndEndsWithTheHouse) {
    const auto orderOfDeal = [this](const std::string& banker) {
        openBets(banker);
        deal({2, 3}, 5);
        std::string order;
        for (int frame = 0; frame < 25; ++frame) {
            bench.step();
            for (const std::string name : {"an", "binh", "chi", "SystemDealer"}) {
                const CardList& cards = handOf(name).cards;
                // A card waits at scale 0 until it leaves, so having a card in the hand does not
                // yet mean that it was dealt.
                const bool hasLeft = !cards.empty() && cards[0]->scale() > 0;
                if (hasLeft && order.find(name[0]) == std::string::npos) order += name[0];
            }
        }
        return order;
    };
    EXPECT_EQ(orderOfDeal("binh"), "cab");
    EXPECT_EQ(orderOfDeal("an"), "bca");
    EXPECT_EQ(orderOfDeal("SystemDealer"), "cabS");
    // Code 0 is a covered card. Mine are still covered when they have just set off and open within
    // the next second, while those of chi stay covered.
    EXPECT_EQ(facesOf("an"), (Codes{0, 0}));
    bench.run(1);
    EXPECT_EQ(facesOf("an"), (Codes{2, 3}));
    EXPECT_EQ(handOf("an").cards[0]->number, 2);
    EXPECT_EQ(resultOf("an"), "5 points");
    EXPECT_EQ(facesOf("chi"), (Codes{0, 0}));
}

// Three rounds: a choice in my turn goes out at once, a choice made earlier waits for my turn, and
// with no choice the buttons go away without a request.
TEST_F(ShanWithBanker, IDrawInMyTurnOrChooseBeforeIt) {
    playUntilDraws();
    turnOf("an");
    bench.run(1.7);
    bench.tap("Draw");
    EXPECT_EQ(sent.last("ac"), R"({"evt":"ac","A":"1"})");
    // The score code 2004 with rate 5 is what makes the straight flush. The 9 that chi draws stays
    // covered although the event names it.
    draw("an", 4, 2004, 5);
    draw("chi", 9);
    turnOf("binh");
    bench.run(1.2);
    EXPECT_FALSE(bench.shows("Draw"));
    EXPECT_EQ(facesOf("an"), (Codes{2, 3, 4}));
    EXPECT_EQ(resultOf("an"), "Straight flush X5");
    EXPECT_EQ(facesOf("chi"), (Codes{0, 0, 0}));

    playUntilDraws();
    turnOf("chi");
    bench.run(1.2);
    bench.tap("Draw");
    // Before my turn the later tap replaces the earlier one. The count is still 1 from the first
    // round, and only when my turn comes does the "0" for standing go out.
    bench.tap("Stand");
    EXPECT_EQ(sent.count("ac"), 1);
    turnOf("an");
    bench.run(1.2);
    EXPECT_EQ(sent.last("ac"), R"({"evt":"ac","A":"0"})");
    EXPECT_FALSE(bench.shows("Stand"));

    playUntilDraws();
    turnOf("an");
    // Nothing was chosen this time, so the turn runs out and the count stays at 2.
    bench.run(11.3);
    EXPECT_FALSE(bench.shows("Stand"));
    EXPECT_EQ(sent.count("ac"), 2);
}

TEST_F(ShanWithBanker, AShanIsShownAfterTheDealAndIsNotAskedToDraw) {
    openBets("binh");
    deal({8, 13}, 8, 2);
    declareShan("an", {8, 13}, 8, 2);
    declareShan("chi", {9, 26}, 9);
    turnOf("an");
    bench.run(4);
    EXPECT_FALSE(bench.shows("Draw"));
    EXPECT_EQ(facesOf("chi"), (Codes{0, 0}));
    bench.run(0.2);
    EXPECT_EQ(facesOf("chi"), (Codes{9, 26}));
    EXPECT_EQ(resultOf("chi"), "shan9en");
    EXPECT_EQ(resultOf("an"), "shan8en X2");
}

// The events of the next round arrive right behind the result. My balance changes at once, but the
// new banker and the new bet must wait until the chips have moved and the results have been seen.
TEST_F(ShanWithBanker, TheNextRoundWaitsForTheWholeSettlement) {
    playUntilDraws();
    finish({{"an", {2, 3}, 5, 2, 1000, 6000},
            {"chi", {1, 26}, 1, 1, -200, 4800},
            {"binh", {4, 23}, 4, 1, -800, 4200}});
    receive(R"({"evt": "startdealer", "Dealer": "chi", "T": 10000})");
    receive(R"({"evt": "bm", "N": "binh", "AG": 700})");
    EXPECT_EQ(session.user->ag, 6000);
    EXPECT_EQ(resultOf("chi"), "1 point");
    // The loser's bet leaves at once, while the winner's stays on the table to be paid.
    EXPECT_FALSE(handOf("chi").betBox->isShown());
    EXPECT_TRUE(handOf("an").betBox->isShown());
    EXPECT_TRUE(table->listAnimWin[0]->isShown());
    EXPECT_EQ(view().chipLayer->children().size(), 6u);
    // The chips are gone by now, yet the results still stand. Only in the next 1.2 seconds does
    // the new round clear them and take in the waiting bet.
    bench.run(5.8);
    EXPECT_EQ(resultOf("binh"), "4 points");
    EXPECT_TRUE(view().chipLayer->children().empty());
    bench.run(1.2);
    EXPECT_EQ(resultOf("binh"), "");
    EXPECT_FALSE(table->listAnimWin[0]->isShown());
    EXPECT_EQ(handOf("binh").betBox->getValue(), 700);
    // The bet that waited is taken from the settled balance: 4200 - 700 = 3500.
    EXPECT_EQ(table->getPlayer("binh")->money, 3500);
}

// When dung sits down in the middle of a round, binh moves to place 2 and chi to place 4. Hand,
// bet and marker must move along, and dung stays without cards because the round began before he
// came.
TEST_F(ShanWithBanker, CardsAndBetsFollowTheirSeatAndANewcomerGetsNone) {
    openBets("chi");
    bet("binh", 200);
    sendData("jtable", seat("dung"));
    deal({2, 3}, 5);
    bench.run(2);
    EXPECT_EQ(placeOf("binh"), shan::seatPlace(2));
    EXPECT_EQ(handOf("binh").place(), shan::handPlace(2));
    EXPECT_LT(distance(handOf("binh").betBox->worldPlace(), shan::betPlace(2)), 1);
    EXPECT_EQ(view().bankerMarker->place(), shan::betPlace(4));
    EXPECT_EQ(facesOf("dung"), Codes());
}

// After rjtable the round belongs to an and binh. As chi joins later, he sits this one out,
// although the betting is told of only after he came.
TEST_F(ShanWithBanker, LikeAtTheTimedTableWhoCameDuringTheBettingGetsNoCardsAlsoAfterMyReturn) {
    for (const int game : {withBanker, timed}) {
        openGame(game);
        sendData("rjtable",
                 R"({"M": 100, "Id": 7, "Dealer": "SystemDealer", "ArrP": )" + seats({"an", "binh"}) + "}");
        sendData("jtable", seat("chi"));
        openBets();
        EXPECT_TRUE(table->getPlayer("binh")->inTurn);
        EXPECT_FALSE(table->getPlayer("chi")->inTurn);
        EXPECT_FALSE(handOf("chi").betWaitAnimation->isVisible());
        bet("an", 100);
        bet("binh", 100);
        deal({25, 3}, 3);
        bench.run(2);
        EXPECT_EQ(facesOf("binh"), (Codes{0, 0}));
        EXPECT_EQ(facesOf("chi"), Codes());

        finish({{"an", {25, 3}, 3, 1, 100}, {"binh", {1, 2}, 3, 1, -100}});
        // Eight seconds let the settlement end, so that the next betting really opens a new round.
        bench.run(8);
        openBets();
        deal({25, 3}, 3);
        bench.run(2);
        EXPECT_EQ(facesOf("chi"), (Codes{0, 0})) << "the next round is his, too";
    }
}

// The two checks close in on ten seconds: open at 9.8, closed at 10.1. Letting the time run out
// sends no bet in my name.
TEST_F(ShanWithBanker, LikeAtTheTimedTableBetsAreOfferedAsLongAsTheBettingLasts) {
    for (const int game : {withBanker, timed}) {
        sitDown(game, {"an", "binh"});
        openBets();
        bench.run(9.8);
        EXPECT_TRUE(shanTable().betPanel->isShown()) << game;
        bench.run(0.3);
        EXPECT_FALSE(shanTable().betPanel->isShown()) << game;
        EXPECT_TRUE(table->btnChatBox->isShown());
        EXPECT_EQ(sent.count("bm"), 0);
    }
}

// Whether the house holds the bank depends on the seats as well as on the name. A seated player
// called SystemDealer is the banker himself, and the hand of the house stays empty.
TEST_F(ShanWithBanker, APlayerNamedLikeTheHouseIsAPlayer) {
    sitDown(withBanker, {"an", "SystemDealer"});
    openBets("SystemDealer");
    deal({2, 3}, 5);
    EXPECT_FALSE(view().isSystemDealer);
    EXPECT_TRUE(view().dealerHand->cards.empty());
}

// A table may write it in capitals, or my id if no login answer has told it; and it may change meanwhile.
TEST_F(ShanWithBanker, LikeTheTimedTableIKeepMyHandHoweverTheServerWritesMyName) {
    for (const int game : {withBanker, timed}) {
        // Each pair holds the name in my session and the name the table uses for me.
        const std::pair<const char*, std::string> logins[] = {{"an", "AN"}, {"", "0"}};
        for (auto& [login, told] : logins) {
            session.user->name = login;
            openGame(game);
            sendData("ctable", R"({"M": 100, "Id": 7, "ArrP": )" + seats({told}) + "}");
            session.user->name = "an";
            sendData("jtable", seat("binh"));
            openBets();
            bet(told, 500);
            EXPECT_EQ(table->me->handBet, 500);
            // My name changes in the middle of the round, and the draw comes under the new one. It
            // must still reach the hand that was dealt to me, making three cards.
            session.user->name = "lina";
            deal({2, 3}, 5);
            draw("lina", 4, 9);
            bench.run(3);
            EXPECT_EQ(shanTable().myHand()->cards.size(), 3);
            sendData("rjtable", R"({"M": 100, "Id": 7, "ArrP": )" + seats({told, "binh"}) + "}");
            sendData("vtable", R"({"M": 100, "Id": 7, "ArrP": )" + seats({"binh"}) + "}");
            EXPECT_TRUE(shanTable().myHand());
            EXPECT_EQ(table->listPlayer.size(), 2);
        }
    }
}

// The round is rebuilt from one event: bets, open and covered cards, and scores. The event comes
// twice, and the second must replace what the first built, not add to it.
TEST_F(ShanWithBanker, ComingBackRebuildsTheRoundAndMyTurn) {
    const std::string round = R"("Dealer": "SystemDealer", "ArrDealer": [0, 0], "ArrP": [
        {"N": "an", "AG": 5000, "AGC": 500, "Arr": [2, 3], "score": 5, "rate": 2},
        {"N": "binh", "AG": 5000, "AGC": 100, "Arr": [1, 3, 4], "score": 8, "rate": 3},
        {"N": "chi", "AG": 5000, "AGC": 100, "Arr": [0, 0]}])";
    comeIn("rjtable", round);
    sendData("rjtable", R"({"M": 100, )" + round + "}");  // the link was lost once more
    EXPECT_EQ(table->stateGame, GameView::PLAYING);
    // My 5000 chips still include the bet of 500, so 4500 are left to show.
    EXPECT_EQ(table->me->money, 4500);
    EXPECT_EQ(facesOf("SystemDealer"), (Codes{0, 0}));
    // Covered cards show no result, neither for the house nor for chi.
    EXPECT_EQ(resultOf("SystemDealer"), "");
    EXPECT_EQ(resultOf("binh"), "8 points X3");
    EXPECT_EQ(resultOf("chi"), "");
    turnOf("an");
    bench.run(0.1);
    EXPECT_TRUE(view().drawButton->isShown());
}

TEST_F(ShanWithBanker, WhoWatchesGetsNoCardsAndTipsOnceHePlays) {
    comeIn("vtable", R"("Dealer": "binh", "ArrP": )" + seats({"binh", "chi"}));
    deal({0, 0}, 0);
    turnOf("chi");
    bench.run(2);
    EXPECT_EQ(table->stateGame, GameView::VIEWING);
    EXPECT_EQ(facesOf("an"), Codes());
    EXPECT_EQ(facesOf("chi"), (Codes{0, 0}));
    EXPECT_FALSE(bench.shows("Draw"));
    EXPECT_FALSE(view().tipButton->isEnabled());
    openBets("binh");
    bench.tap(view().tipButton.get());
    EXPECT_EQ(sent.last("tip"), R"({"evt":"tip"})");
}

// Signs and badges are read off the pages.
TEST_F(ShanWithBanker, ThePracticeDealerAgreesWithEveryExampleOfTheRules) {
    table->showRule();
    RulesBoard& board = *ShanPlusRuleView::getInstance()->board;
    int examples = 0;
    for (int tab = 0; tab < 5; ++tab) {
        board.showTab(tab);
        for (auto& row : board.page->rows()) {
            const auto& parts = row->children()[0]->children();
            // Rows with another number of parts are not examples.
            if (parts.size() != 3) continue;
            Codes hands[2];
            for (size_t side : {0, 1}) {
                for (auto& card : engine::as<CardRow>(parts[side])->cards) hands[side].push_back(card->code);
                const auto* badge = engine::as<engine::Label>(parts[side]->children().back()->children()[0]);
                EXPECT_EQ(badge->text(), "x" + std::to_string(practice::shan::valueOf(hands[side]).rate));
            }
            const int won = practice::shan::outcome(hands[0], hands[1]);
            EXPECT_EQ(engine::as<engine::Label>(parts[2])->text(), won > 0 ? ">" : won < 0 ? "<" : "=");
            ++examples;
        }
    }
    // Without this count the test would also pass if no row had been recognised.
    EXPECT_EQ(examples, 9);
}
