// The moments of a round, what the table sends, and coming into a round that runs.
#include "core/ConfigLoader.h"
#include "core/managers.h"
#include "games/maubinh/BinhJackPotView.h"
#include "resources/ResourceCatalogue.h"
#include "table/view/layers.h"
#include "tests/games/maubinh/table_fixture.h"

namespace {

// Plays rounds second by second on the client and checks what it shows and what it sends. Tests
// feed the messages of a table, let the clock run to set moments, then read totals, purses, open
// cards and the recorded requests. They cover the arranging time, the showdown, special hands,
// leaving, watching, snapshots taken in mid-round and the jackpot list. Timed checks depend on the
// order of mark, message and at, since the seconds count from the mark.
struct MauBinhRound : testing::Test, BinhTable {
    // A frame lasts 0.05 seconds, so checks 0.2 seconds apart, as around the sweep, are four
    // frames apart.
    MauBinhRound() : BinhTable({.framesPerSecond = 20}) {}

    static std::string request(const char* name, const std::string& cards, bool isAuto) {
        // Requests are compared as text, so the order of the keys counts as well.
        return engine::format(R"({"evt":"%s","Arr":%s,"Auto":%s})", name, listed(codesOf(cards)),
                              isAuto ? "true" : "false");
    }
    // Seconds count from the last `mark`.
    void mark() { start = bench.now(); }
    // Runs to a moment, not for a duration, so an added check in between does not shift the later
    // ones.
    void at(double second) { bench.runTo(start + second); }
    std::string purse(const std::string& name) { return table->getPlayer(name)->view->moneyLabel->text(); }
    int openCards(const std::string& name) {
        return int(std::ranges::count_if(table->getPlayer(name)->cards,
                                         [](auto& card) { return !card->backSprite->isVisible(); }));
    }
    // With their cards, from my seat on.
    void expectSeated(const std::vector<std::string>& names) {
        for (size_t i = 0; i < names.size(); ++i) {
            const Player* const player = table->getPlayer(names[i]);
            EXPECT_TRUE(player->view->isVisible()) << names[i];
            EXPECT_EQ(player->view->place(), table->getViewPos()[i]) << names[i];
            if (player == table->me && view().sortEnabled) continue;
            EXPECT_LT(distance(player->cards[5]->place(), table->cardPlaces[i]), 0.01f) << names[i];
        }
    }

    double start = 0;
};

}  // namespace

TEST_F(MauBinhRound, TheClockSendsAnUntouchedHandAtItsEnd) {
    sitDown({"an", "binh"});
    deal(strongHand);
    mark();
    at(3.4);
    // My cards are open before they can be moved: the panel waits for the end of the deal.
    EXPECT_FALSE(view().sortEnabled);
    EXPECT_EQ(openCards("an"), 13);
    EXPECT_EQ(openCards("binh"), 0);
    at(3.7);
    EXPECT_TRUE(view().sortEnabled);
    EXPECT_EQ(view().clockLabel->text(), "54");
    // About 54.8 of 60 seconds are left, which is 91.4 percent.
    EXPECT_NEAR(view().clockTimer->percent(), 91.4, 0.3);
    at(57.3);
    EXPECT_EQ(std::ranges::count(bench.playedSounds, SOUNDS_CLOCK_HURRY_MP3), 9);
    EXPECT_EQ(sent.toTable.size(), 0u);
    at(60);
    // One request, with Auto true because no card was touched.
    EXPECT_EQ(sent.toTable, std::vector{request("fsc", strongHand, true)});
    EXPECT_FALSE(view().clockTimer->isVisible());
}

TEST_F(MauBinhRound, ARoundThatWaitedEndsWithTheServersClock) {
    sitDown({"an", "binh"});
    mark();
    GameView::holdEvents(3);
    say("{'evt': 'countdowntostart', 'data': 9}");
    // Held for 3 seconds, a countdown of 9 has 6 left.
    EXPECT_EQ(view().startCountdownLabel->text(), "6");
    // Marked before the hold, so the 20 held seconds count as part of the round. A clock started
    // at the late deal would send about 20 seconds after the server's end.
    mark();
    GameView::holdEvents(20);
    deal(strongHand);
    at(57);
    EXPECT_EQ(sent.count("fsc"), 0);
    at(60);
    EXPECT_EQ(sent.count("fsc"), 1);
}

TEST_F(MauBinhRound, ASpecialHandIsDeclaredByButtonOrByTheClock) {
    sitDown({"an", "binh"});
    arrange(dragonHand);
    bench.run(56);
    bench.tap("Declare");
    // The clock declares first, with Auto true. No answer has come yet, so the button still works
    // and sends a second request with Auto false.
    EXPECT_EQ(sent.toTable,
              (std::vector{request("declare", dragonHand, true), request("declare", dragonHand, false)}));
    sayOf("binh", "declare");
    // Another player's declaration leaves my panel open; the table's answer to my own closes it.
    EXPECT_TRUE(view().sortEnabled);
    sayOf("an", "declare");
    EXPECT_FALSE(view().sortEnabled);
}

TEST_F(MauBinhRound, ASubmittedHandCanBeTakenBackAndIsNotSentTwice) {
    sitDown({"an", "binh"});
    arrange(strongHand);
    EXPECT_FALSE(bench.shows("Declare"));
    bench.tap("Submit");
    bench.press(slot(4));  // the answer finds a card in his hand
    bench.move(slot(9));
    sayOf("an", "fsc");
    // The card in his hand must not drop into a hand that is already submitted.
    bench.lift();
    bench.tap(view().submitButton->worldPlace());
    EXPECT_EQ(sent.count("ufsc"), 0) << "Rearrange has just come there";
    bench.run(0.5);
    sayOf("binh", "fsc");
    // At a table of two the opponent sits at place 2, opposite me, not at place 1.
    EXPECT_TRUE(view().seatReadySprites[2]->isVisible());
    bench.tap("Rearrange");
    sayOf("an", "ufsc");
    sayOf("binh", "ufsc");
    EXPECT_TRUE(view().sortEnabled && view().seatArrangingSprites[2]->isVisible());
    EXPECT_EQ(myHand(), strongHand);
    sayOf("an", "fsc");
    bench.run(60);
    // The hand is in again, so a full minute brings no request from the clock.
    EXPECT_EQ(sent.toTable,
              (std::vector<std::string>{request("fsc", strongHand, false), R"({"evt":"ufsc"})"}));
}

TEST_F(MauBinhRound, TheShowdownGoesFromBackToFrontAndEndsWithTheMoney) {
    sitDown({"an", "binh", "chi", "dung"});
    arrange(fairHand);
    say(result({{"an", fairHand}, {"binh", strongHand}, {"chi", weakHand}, {"dung", fouledHand}}));
    mark();
    // The next countdown comes during the showdown and has to wait: its panel shows at 35.2
    // seconds, when the money is done.
    receive(R"({"evt": "countdowntostart", "data": "5"})");
    at(2.4);
    EXPECT_EQ(openCards("an") + openCards("dung"), 0);
    at(4.4);
    // A fouled hand opens whole before the comparison, while the others open row by row.
    EXPECT_EQ(openCards("dung"), 13);
    EXPECT_TRUE(view().seatFoulSprites[3]->isVisible());
    at(5.9);
    EXPECT_EQ(openCards("binh"), 5);
    EXPECT_EQ(view().seatBackRankSprites[1]->pictureName(), "img/game/maubinh/text/straight_flush_1.png");
    EXPECT_EQ(view().seatBackRankSprites[0]->pictureName(), "img/game/maubinh/text/flush_2.png");
    EXPECT_EQ(totals(), "- - - -");
    at(6.1);
    EXPECT_EQ(totals(), "-5 +12 -7 -");
    // One row lost and one won make 0; the 5 bonus points to binh remain.
    EXPECT_EQ(view().backPointLabel->text(), "0(-5)");
    at(19.4);
    EXPECT_EQ(totals(), "-7 +20 -13 -");
    at(19.6);  // binh sweeps
    // The sweep costs me and chi 6 more each and dung 16: 20 + 6 + 6 + 16 = 48.
    EXPECT_EQ(totals(), "-13 +48 -19 -16");
    at(24.6);  // my first shot
    EXPECT_EQ(totals(), "-10 +48 -22 -16");
    at(30.7);  // my second, and chi's
    // dung pays 6 to me and 6 to chi: -10 + 6 = -4, -22 + 6 = -16 and -16 - 12 = -28. The four
    // totals still sum to 0.
    EXPECT_EQ(totals(), "-4 +48 -16 -28");
    EXPECT_EQ(table->me->money, 5'000);
    at(33);
    // Four points at 100 chips: 5,000 - 400 = 4,600. The winner's purse follows later, when the
    // chips have reached him.
    EXPECT_EQ(session.user->ag, 4'600);
    EXPECT_EQ(purse("an") + " " + purse("binh"), "4,600 5,000");
    EXPECT_EQ(sent.count("updatejackpot"), 2);
    const engine::Node* chip = bench.find(IMG_GAME_MAUBINH_CHIP_PNG);
    ASSERT_TRUE(chip);
    // Climbs to the ancestor directly under the table, since z compares siblings. A global z on
    // the way would lift the chips out of that order.
    for (; chip->parent() != table.get(); chip = chip->parent()) EXPECT_EQ(chip->globalZ(), 0);
    EXPECT_GT(chip->z(), table->me->cards.back()->z());
    EXPECT_LT(chip->z(), layers::menu) << "the heap flies below menu and popups";
    at(34.7);
    EXPECT_FALSE(view().startPanel->isVisible());
    at(35.2);
    EXPECT_TRUE(view().startPanel->isVisible());
    EXPECT_EQ(totals(), "- - - -");
    EXPECT_TRUE(table->me->cards.empty());
    at(36);
    // 48 points at 100 chips: 5,000 + 4,800.
    EXPECT_EQ(purse("binh"), "9,800");
}

TEST_F(MauBinhRound, ChipsLeaveTheFacesFree) {
    sitDown({"an", "binh", "chi", "dung"});
    for (auto& player : table->listPlayer) player->updateMoney(player->money + 500, true);
    bench.run(2.65);  // they have just arrived
    const auto chips = bench.all(IMG_GAME_MAUBINH_CHIP_PNG);
    // Ten chips for each of the four players.
    EXPECT_EQ(chips.size(), 40u);
    for (const engine::Node* const chip : chips) {
        for (auto& player : table->listPlayer) {
            const engine::Node& face = *player->view->avatar;
            EXPECT_GT(engine::distance(chip->worldPlace(), face.worldPlace()), face.width() / 2);
        }
    }
}

TEST_F(MauBinhRound, TheStrongestSpecialHandIsAnnouncedAndNoRowsAreCompared) {
    const std::string sixPairs = "2s 2c 3d 3c 6c 6d 8s 8c 10s 10c Qs Qc As";
    sitDown({"an", "binh", "chi"});
    deal(sixPairs);  // and the result comes before the cards have landed
    say(result({{"an", sixPairs}, {"binh", dragonHand}, {"chi", strongHand}}));
    mark();
    at(3);
    // The dragon takes 26 from each of the others, 52 in all. My six pairs take 8 from chi: 8 - 26
    // = -18 for me and -8 - 26 = -34 for chi.
    EXPECT_EQ(totals(), "-18 +52 -34 -");
    EXPECT_EQ(bench.all("img/game/maubinh/text/special/dragon.png").size(), 2u);
    // An ordinary hand opens after the special ones have been announced.
    EXPECT_EQ(openCards("chi"), 0);
    at(5);
    EXPECT_EQ(openCards("chi"), 13);
    EXPECT_FALSE(view().specialOverlay || view().sortEnabled);
    at(12.8);
    EXPECT_EQ(table->stateGame, GameView::WAITING);
}

TEST_F(MauBinhRound, WhoComesToWatchMovesTheOthersCardsAndTakesNoPart) {
    sitDown({"an", "binh", "chi"});
    arrange(strongHand);
    say(result({{"an", strongHand}, {"binh", fairHand}, {"chi", weakHand}}));
    sayOf("chi", "ltable");
    arrange(weakHand);
    say("{'evt': 'jtable', 'data': " + seat("dung") + "}");
    // The watcher takes a seat too, so the table is laid out for three and binh moves from
    // opposite me to place 1.
    EXPECT_EQ(table->getPlayer("binh")->cards[5]->place(), table->cardPlaces[1]);
    EXPECT_TRUE(view().seatArrangingSprites[1]->isVisible());
    EXPECT_FALSE(view().seatArrangingSprites[2]->isVisible());
    const int64_t before = table->me->money;
    say(result({{"an", weakHand}, {"binh", fairHand}}));
    bench.run(22);
    EXPECT_EQ(totals(), "-6 +6 - -");
    bench.run(6);
    EXPECT_EQ(table->me->money, before - 600);
    // dung came after the deal, so the result must leave his purse alone.
    EXPECT_EQ(purse("dung"), "5,000");
}

TEST_F(MauBinhRound, TheOthersSeemToArrangeFromTheStartOfEveryRound) {
    sitDown({"an", "binh"});
    arrange(weakHand);
    bench.run(50);
    // The first round ends without a result; whatever it left behind must not keep the others
    // still in the second.
    arrange(weakHand);
    const CardList& cards = table->getPlayer("binh")->cards;
    EXPECT_TRUE(bench.runUntil([&] { return std::ranges::any_of(cards, &Card::actionCount); }, 6));
}

TEST_F(MauBinhRound, ParkedAmountsAddUpAndComeWithTheDeal) {
    sitDown({"an", "binh"});
    for (int i = 0; i < 2; ++i) say("{'evt': 'am', 'N': 'binh', 'M': 300}");
    bench.run(3);
    EXPECT_EQ(purse("binh"), "5,000");
    // The first deal pays 300 + 300 in; the second must not pay them again.
    for (int i = 0; i < 2; ++i) deal(weakHand);
    EXPECT_EQ(purse("binh"), "5,600");
}

TEST_F(MauBinhRound, ALeaveGoesOutWithTheNextCountdownOrWhenNobodyIsLeft) {
    sitDown({"an", "binh"});
    for (const bool isAlone : {false, true}) {
        sent.forget();
        arrange(weakHand);
        bench.tap(table->btnBack.get());
        say(result({{"an", weakHand}, {"binh", fairHand}}));
        bench.run(30);
        // A finished showdown alone does not send the leave.
        EXPECT_EQ(sent.count("autoExit"), 0);
        isAlone ? sayOf("binh", "ltable") : say("{'evt': 'countdowntostart', 'data': '3'}");
        bench.run(5);
        EXPECT_EQ(sent.count("autoExit"), 1) << isAlone;
        // The wish is used up, so the second pass starts without one and has to press the button
        // anew.
        EXPECT_FALSE(table->isRegisterLeave);
    }
}

// Whether the others go before the result, after it, or one before and one after.
TEST_F(MauBinhRound, ALeaveGoesOutOnceWhenTheLastOpponentIsGone) {
    const std::pair<std::vector<std::string>, std::vector<std::string>> cases[] = {
        {{"binh"}, {}}, {{}, {"binh"}}, {{"binh", "chi"}, {}}, {{"chi"}, {"binh"}}, {{}, {"binh", "chi"}}};
    for (auto& [before, after] : cases) {
        // A fresh table for each case, or players and a leave from the previous one would carry
        // over.
        openGame(8044);
        const bool isForThree = before.size() + after.size() == 2;
        sitDown(isForThree ? std::vector<std::string>{"an", "binh", "chi"}
                           : std::vector<std::string>{"an", "binh"});
        arrange(weakHand);
        bench.tap(table->btnBack.get());
        sent.forget();
        for (auto& name : before) sayOf(name, "ltable");
        say(isForThree ? result({{"an", weakHand}, {"binh", fairHand}, {"chi", strongHand}})
                       : result({{"an", weakHand}, {"binh", fairHand}}));
        for (auto& name : after) receive(engine::format(R"({"evt": "ltable", "Name": "%s"})", name));
        bench.run(40);
        // The result and the last departure could each trigger the exit, so sending it twice is as
        // wrong as not sending it.
        EXPECT_EQ(sent.count("autoExit"), 1) << before.size() << " " << after.size();
    }
}

TEST_F(MauBinhRound, BackInARoundIAskForMyCardsWithFiveSecondsLess) {
    snapshot("rjtable", "[" + holding("binh", false) + "," + holding("an", true, fairHand) + "]",
             "'T': 30, 'result': null, ");
    bench.run(0.2);
    // 30 - 5 = 25 seconds, less the 0.2 that ran, shows as 24.
    EXPECT_EQ(view().clockLabel->text(), "24");
    EXPECT_EQ(sent.toTable, std::vector<std::string>{R"({"evt":"ufsc"})"});
    EXPECT_TRUE(view().seatReadySprites[2]->isVisible());
    sayOf("an", "ufsc");
    bench.run(25);
    // Auto is false although no card was moved: the client cannot tell whether this hand is still
    // as dealt.
    EXPECT_EQ(sent.last("fsc"), request("fsc", fairHand, false));
}

TEST_F(MauBinhRound, AWatcherSeesTheRoundAndPaysNothing) {
    snapshot("vtable", "[" + holding("binh", true) + "," + holding("chi", false) + "]", "'T': 30, ");
    bench.run(0.2);
    // Without a hand to send, the five seconds are not taken off: 30 - 0.2 shows as 29.
    EXPECT_EQ(view().clockLabel->text(), "29");
    EXPECT_TRUE(view().seatArrangingSprites[1]->isVisible() && view().seatReadySprites[2]->isVisible());
    say(result({{"binh", fairHand}, {"chi", weakHand}}));
    bench.run(22);
    // My place stays first and empty, so the players' totals begin at the second.
    EXPECT_EQ(totals(), "- +6 -6 -");
    EXPECT_FALSE(view().pointsPanel->isVisible() || view().rearrangeButton->isVisible());
    bench.run(6);
    EXPECT_EQ(purse("an") + " " + purse("binh"), "12,345 5,600");
    EXPECT_TRUE(sent.toTable.empty());
}

TEST_F(MauBinhRound, WatchingAFullTableIGiveMySeatToAPlayer) {
    snapshot("vtable", fullTable(), "'T': 30, ");
    bench.run(0.5);
    expectSeated({"binh", "chi", "dung", "em"});
    EXPECT_FALSE(table->me->view->isVisible());
    say(result({{"binh", fairHand}, {"chi", strongHand}, {"dung", weakHand}, {"em", fouledHand}}));
    bench.run(31);
    // The same four strengths as in the long showdown, so the same final totals, now with binh in
    // the first place.
    EXPECT_EQ(totals(), "-4 +48 -16 -28");
    bench.run(5);
    sayOf("chi", "ltable");
    arrange(weakHand);
    expectSeated({"an", "binh", "dung", "em"});
}

TEST_F(MauBinhRound, WhoComesToWatchAFullTableMovesNobody) {
    sitDown({"dung", "an", "binh", "chi"});
    arrange(weakHand);
    say("{'evt': 'jtable', 'data': " + seat("em") + "}");
    sayOf("an", "fsc");
    bench.run(1);
    // Seats are counted from mine, so dung, who sat down before me, comes last.
    expectSeated({"an", "binh", "chi", "dung"});
    EXPECT_FALSE(table->getPlayer("em")->view->isVisible());
}

TEST_F(MauBinhRound, ASnapshotAfterTheShowdownShowsItsResultOnce) {
    snapshot("rjtable",
             "[" + holding("an", false) + "," + holding("binh", false) + "," + holding("chi", false) + "]",
             "'result': " + result({{"an", dragonHand}, {"binh", fouledHand}, {"chi", weakHand}}) + ", ");
    bench.run(4.2);
    // 26 from each of two makes 52. The fouled hand also pays 6 to chi: -26 - 6 = -32 and -26 + 6
    // = -20.
    EXPECT_EQ(totals(), "+52 -32 -20 -");
    // At 100 chips a point: 5,000 + 5,200 and 5,000 - 3,200.
    EXPECT_EQ(purse("an") + " " + purse("binh"), "10,200 1,800");
    EXPECT_EQ(openCards("chi"), 13);
    EXPECT_TRUE(view().seatSpecialSprites[0]->isVisible() && view().seatFoulSprites[1]->isVisible());
    EXPECT_TRUE(bench.shows(CFS("txt_waiting_game")));
    EXPECT_TRUE(sent.toTable.empty());
    say("{'evt': 'countdowntostart', 'data': '5'}");
    bench.run(3);
    EXPECT_FALSE(bench.shows(CFS("txt_waiting_game")));
    // The next countdown wipes the result away, so it is not played again.
    EXPECT_EQ(totals(), "- - - -");
}

TEST_F(MauBinhRound, TheJackpotListsPrizesFromTheTopAndTheWinnersThatCameMeanwhile) {
    // The first entry belongs to another game and must be passed over. The second has two marks
    // but one prize, so the mark of 5,000 shows a dash.
    config().listJackPot = {std::make_shared<JackPotItem>(JackPotItem{9009, {7}, {7}}),
                            std::make_shared<JackPotItem>(JackPotItem{8044, {1'000, 5'000}, {100'000}})};
    bench.tap(view().spJackpot->place());
    bench.run(0.5);
    EXPECT_EQ(sent.last("jackpothistory"), R"({"evt":"jackpothistory","gameId":8044})");
    const auto textsOf = [](const engine::ListView* list) {
        std::string texts;
        for (auto& row : list->rows()) {
            for (auto& cell : row->children()) {
                if (auto* const label = engine::as<engine::Label>(cell)) texts += label->text() + ";";
            }
        }
        return texts;
    };
    EXPECT_EQ(textsOf(BinhJackPotView::getInstance()->ruleList), "5,000 +;-;1,000 +;100,000;");
    for (const char* shown : {"", "Dara"}) {
        // Added while the popup is open: the history must be read when its tab is tapped, with the
        // latest entry on top.
        lists().listHistoryJackpot.push_back(std::make_shared<HistoryJackpot>(
            HistoryJackpot{1, "login", 1, 100, 50'000, 1'700'000'000'000, 0, shown}));
    }
    bench.tap("History");
    EXPECT_EQ(textsOf(BinhJackPotView::getInstance()->historyList),
              "22:13 14/11;Dara;50,000;22:13 14/11;login;50,000;");
}
