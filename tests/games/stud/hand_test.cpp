// The swap, the showdown, and players who come and go.
#include <map>
#include <random>
#include <set>

#include "games/stud/ShowGuideView.h"
#include "tests/games/stud/table_fixture.h"

namespace {

struct StudHand : testing::Test, StudTable {
    // All three have paid 100, and hold three cards.
    void reachThirdCard() {
        beginHand();
        for (const char* name : {"an", "binh", "chi"}) move(name, "Call", 100, "");
        addCard("an", "Kh");
        addCard("binh", "9d");
        addCard("chi", "Qs");
        bench.run(3);
    }
    bool chatSays(const std::string& part) { return bench.tree().find(part) != std::string::npos; }
    std::string stackShown(const std::string& name) { return player(name).view->moneyLabel->text(); }
};

}  // namespace

TEST_F(StudHand, ISwapMyFourthCardAndTheOthersTurnTheirs) {
    reachThirdCard();
    EXPECT_EQ(panel().potBet, 300);
    join("dung");
    addCard("an", "2d");
    EXPECT_FALSE(bench.shows("Swap"));
    bench.run(1.1);
    EXPECT_TRUE(bench.shows("07"));
    EXPECT_EQ(faces("binh").size(), 4u);
    EXPECT_EQ(faces("binh").back(), 0);
    EXPECT_TRUE(faces("dung").empty());

    bench.tap("Swap");
    EXPECT_EQ(sent.toTable, Names{R"({"evt":"cs","isChange":"true"})"});
    EXPECT_EQ(faces("an"), codesOf("2d Kd Kh As"));
    EXPECT_FALSE(bench.shows("Swap Time"));
    addCard("binh", "5c");
    EXPECT_EQ(view().listAnimSwap[1]->animation(), "ready");
    addCard("chi", "6c");
    EXPECT_FALSE(view().listAnimSwap[1]->isVisible());
    addCard("binh", "7c");
    bench.run(1);
    EXPECT_EQ(faces("binh"), closedAnd("9h 9d 5c 7c"));
}

TEST_F(StudHand, MyCardsStayOnARefusalWithoutAnAnswerAndWithoutALink) {
    for (const std::string way : {"Cancel", "", "Swap"}) {
        sent.forget();
        reachThirdCard();
        addCard("an", "2d");
        bench.run(1);
        Socket::getInstance()->connected = way != "Swap";
        way.empty() ? bench.run(7) : bench.tap(way);
        EXPECT_FALSE(bench.shows("Swap"));
        EXPECT_EQ(faces("an"), codesOf("As Kd Kh 2d")) << way;
        EXPECT_EQ(sent.last("cs"), way == "Cancel" ? R"({"evt":"cs","isChange":"false"})" : "");
    }
}

TEST_F(StudHand, AfterMyFoldTheFourthCardsTurnByThemselves) {
    reachThirdCard();
    move("an", "Fold", 0, "");
    addCard("binh", "5c");
    bench.run(2.6);
    EXPECT_EQ(faces("binh").back(), 0);
    EXPECT_TRUE(bench.shows("Swap Time"));
    EXPECT_FALSE(bench.shows("Swap"));
    bench.run(1.5);
    EXPECT_EQ(faces("binh"), closedAnd("9h 9d 5c"));
    EXPECT_FALSE(bench.shows("Swap Time"));
}

TEST_F(StudHand, TheShowdownPaysShareByShareAndTheNextHandWaitsForIt) {
    reachThirdCard();
    move("chi", "Fold", 0, "an");
    move("an", "Raise", 900, "binh");
    move("binh", "Call", 400, "");
    finish({result("binh", 1'100, {1'100}, "9s 9h 9d 5c 7c", "ThreeOfKind"),
            result("an", 0, {500}, "As Kd Kh 2d 3d", "pair"), result("chi", 5, {}, "2c 4c Qs")});
    const double start = bench.now();
    receive(R"({"evt": "lc", "arr": [1, 2]})");

    bench.runTo(start + 2.2);
    EXPECT_EQ(faces("binh"), codesOf("9s 9h 9d 5c 7c"));
    EXPECT_EQ(faces("chi"), closedAnd("4c Qs"));
    EXPECT_TRUE(bench.shows("Three of a kind"));
    EXPECT_TRUE(bench.shows("High card")) << "for a name that it doesn't know";
    bench.runTo(start + 5.5);
    EXPECT_TRUE(bench.shows("1.1K") && bench.shows("500"));
    EXPECT_EQ(stackShown("binh"), "4,500");
    bench.runTo(start + 6.7);
    EXPECT_EQ(stackShown("binh"), "5,600");
    EXPECT_EQ(stackShown("an"), "4,000");
    bench.runTo(start + 8.3);
    EXPECT_TRUE(view().listAnimWin[2]->isVisible());
    EXPECT_FALSE(view().listAnimWin[0]->isVisible()) << "what comes back uncalled is no win";
    EXPECT_TRUE(chatSays("1100"));
    EXPECT_EQ(faces("an").size(), 5u);

    bench.runTo(start + 20);  // past the time at which the old hand would be cleared
    EXPECT_EQ(stackShown("an"), "4,500");
    EXPECT_EQ(faces("an"), (std::vector{1, 2}));
    EXPECT_EQ(table->stateGame, GameView::PLAYING);
    EXPECT_FALSE(view().listAnimWin[2]->isVisible() || bench.shows("High card"));
}

TEST_F(StudHand, MoreSharesThanPilesAreAllPaidAndTheTableIsClearedLater) {
    reachThirdCard();
    finish({result("an", 200, {50, 50, 50, 50}), result("binh", 100, {25, 25, 25, 25})});
    bench.run(16.5);
    EXPECT_EQ(stackShown("an"), "5,100");
    EXPECT_EQ(stackShown("binh"), "5,000");
    EXPECT_EQ(faces("an").size(), 3u);
    bench.run(0.5);
    EXPECT_TRUE(view().nodeCard->children().empty());
}

TEST_F(StudHand, AResultToldTwiceIsPaidOnceAndHoldsNothingBack) {
    reachThirdCard();
    const Names results = {result("binh", 300, {300})};
    const std::string event =
        Object().add("evt", "finish").add("declarePacketsTrans", listOf(results)).text();
    receive(event);
    receive(event);
    receive(R"({"evt": "lc", "arr": [1, 2]})");
    bench.run(10);
    EXPECT_EQ(stackShown("binh"), "5,200");
    EXPECT_EQ(faces("an"), (std::vector{1, 2}));

    finish(results);  // of the next hand
    bench.run(8);
    EXPECT_EQ(stackShown("binh"), "5,500");
}

TEST_F(StudHand, ATurnThatWaitedForTheLastHandEndsWithTheServersClock) {
    constexpr double myMargin = 1.9;
    for (const int seconds : {20, 5}) {
        SCOPED_TRACE(seconds);
        reachThirdCard();
        finish({result("binh", 100, {100}), result("an", 100, {100}), result("chi", 100, {100})});
        const double told = bench.now();
        receive(R"({"evt": "lc", "arr": [1, 2]})");
        turnTime = 1000 * seconds;
        turn("an");
        const bool isOver = bench.now() > told + seconds;
        EXPECT_EQ(isOver, seconds == 5);
        EXPECT_EQ(buttons(), isOver ? "" : "Fold, Bet (100), Raise");
        if (isOver) continue;
        EXPECT_NEAR(endOfTurn("an"), told + seconds - myMargin, 0.2);
    }
}

TEST_F(StudHand, NobodyMovesOrGoesDuringAHand) {
    beginHand();
    const engine::Point binh = placeOf("binh"), chi = placeOf("chi");
    join("dung");
    leave("binh");
    leave("chi");
    bench.run(3);
    EXPECT_EQ(std::pair(placeOf("binh"), placeOf("chi")), std::pair(binh, chi));
    EXPECT_EQ(placeOf("dung"), table->getViewPos()[1]);

    join("chi");  // he is back
    finish({result("binh", 100, {100})});
    bench.run(8);
    EXPECT_EQ(seated(), "an chi dung");
    leave("chi");
    EXPECT_FALSE(view().nodeCard->children().empty());
    leave("dung");
    EXPECT_TRUE(view().nodeCard->children().empty());
}

TEST_F(StudHand, IComeBackIntoAHandAlsoDuringTheSwap) {
    snapshot("rjtable",
             {playing("binh", "2c 9h 9d", 600), playing("an", "As Kd Kh 2d", 600),
              playing("chi", "2h 4c", 50, "Fold")},
             1'250);
    EXPECT_EQ(faces("an"), codesOf("As Kd Kh 2d"));
    EXPECT_EQ(moveAt(2), "Fold");
    EXPECT_EQ(panel().potBet, 1'250);
    addCard("binh", "5c");
    bench.run(1.5);
    EXPECT_EQ(faces("binh"), closedAnd("9h 9d 5c"));
    EXPECT_FALSE(bench.shows("OK"));
    turn("an");
    EXPECT_EQ(buttons(), "Fold, Check, Bet");
}

TEST_F(StudHand, IComeBackAllInAndHaveNothingToChoose) {
    const std::string binh = playing("binh", "2c 9h 9d", 600), chi = playing("chi", "2h 4c Qs", 600);
    stack = 0;
    snapshot("rjtable", {playing("an", "As Kd Kh", 400), binh, chi}, 1'600);
    turn("binh");
    EXPECT_EQ(buttons(), "");
    EXPECT_EQ(moveAt(0), "All in");
}

TEST_F(StudHand, OpenCardsShowWhenAWholeStreetComesInOneFrame) {
    sitDown({"an", "binh"});
    deal("As Kd");
    showCard("binh", "9h");
    addCard("binh", "9d");
    bench.run(3);
    EXPECT_EQ(faces("binh"), closedAnd("9h 9d"));
}

TEST_F(StudHand, IWatchAFullTable) {
    session.user->ag = 90'000;
    Names records;
    for (const char* name : {"b", "c", "d", "e", "f"}) records.push_back(playing(name, "2c 9h", 100));
    snapshot("vtable", records, 500);
    EXPECT_EQ(player("an").money, 20'000);
    for (const char* name : {"c", "d", "e", "f"}) addCard(name, "5c");
    move("f", "Raise", 200, "c");
    bench.run(1.2);
    EXPECT_EQ(faces("f"), closedAnd("9h 5c"));
    EXPECT_EQ(std::pair(moveAt(0), moveAt(1)), (std::pair<std::string, std::string>("Raise", "Fold")));
    EXPECT_EQ(buttons(), "");
    EXPECT_TRUE(bench.shows("An, this table plays for 100.\nYou sit down with 20,000 chips."));
}

// Nobody tells a watcher that a hand begins, only what happens in it.
TEST_F(StudHand, IWatchHandAfterHandWhilePlayersComeAndGo) {
    std::mt19937 random(7);
    const auto oneOf = [&](size_t count) { return random() % count; };
    for (int evening = 0; evening < 20; ++evening) {
        SCOPED_TRACE(evening);
        openGame(8808);
        Names players = {"binh", "chi", "dung", "em", "hoa"}, away = {"phuc", "quy"}, records;
        for (size_t count = oneOf(4); count > 0; --count) {
            away.push_back(players.back());
            players.pop_back();
        }
        for (auto& name : players) records.push_back(playing(name, "2c 9h", 100));
        snapshot("vtable", records, 100 * int64_t(players.size()));
        const auto expectEverybodyAtASeat = [&] {
            std::set<std::pair<float, float>> seats;
            for (auto& name : players) {
                EXPECT_TRUE(player(name).view->isVisible()) << name;
                seats.insert({placeOf(name).x, placeOf(name).y});
            }
            EXPECT_EQ(seats.size(), players.size());
        };
        for (int hand = 0; hand < 4; ++hand) {
            SCOPED_TRACE(hand);
            const std::string winner = players[oneOf(players.size())];
            const int64_t before = player(winner).money, pot = 100 * int64_t(players.size());
            finish({result(winner, pot, {pot})});
            bench.run(oneOf(2) ? 8 : 20);
            EXPECT_EQ(player(winner).money, before + pot);
            while (oneOf(2) && players.size() > 2) {
                const auto who = players.begin() + int(oneOf(players.size()));
                leave(*who);
                away.push_back(*who);
                players.erase(who);
            }
            while (oneOf(2) && players.size() < 5) {
                join(away.front());
                players.push_back(away.front());
                away.erase(away.begin());
            }
            expectEverybodyAtASeat();

            std::map<std::string, int64_t> stacks;
            for (auto& name : players) {
                stacks[name] = player(name).money;
                showCard(name, "9h");
            }
            openingBet(players[0]);
            turn(players[0]);
            for (size_t i = 0; i < players.size(); ++i) {
                move(players[i], "Call", 100, i + 1 < players.size() ? players[i + 1] : "");
            }
            for (auto& name : players) addCard(name, "5c");
            bench.run(3);
            expectEverybodyAtASeat();
            for (auto& name : players) {
                EXPECT_EQ(faces(name), closedAnd("9h 5c")) << name;
                EXPECT_EQ(stackShown(name), StringUtil::formatNumber(stacks[name] - 100)) << name;
            }
            EXPECT_EQ(panel().potBet, 100 * int64_t(players.size()));
            EXPECT_EQ(buttons(), "");
        }
    }
}

// One has left before I come, and another leaves while I watch.
TEST_F(StudHand, WhoLeavesDuringAHandLeavesHisBetsInThePot) {
    snapshot("vtable",
             {playing("binh", "2c 9h", 100), playing("chi", "2h 4c", 100), playing("dung", "2d 5c", 100)},
             400);
    leave("binh");
    for (const char* name : {"chi", "dung"}) addCard(name, "5c");
    EXPECT_EQ(view().totalPot, 400);
    move("chi", "Raise", 200, "dung");
    move("dung", "Call", 200, "");
    finish({});
    bench.run(2);
    EXPECT_EQ(view().totalPot, 800);
}

TEST_F(StudHand, EachBackPressIsSentOnceAndMyStackIsNotMyPurse) {
    beginHand();
    for (const bool isMarked : {true, false, true}) {
        bench.tap(table->btnBack.get());
        EXPECT_EQ(table->btnBack->isFlipX(), isMarked);
        bench.run(0.6);
    }
    move("an", "Raise", 5'000, "");
    finish({Object().add("userName", "an").add("chipStack", 0).text()});
    bench.run(6);
    EXPECT_EQ(sent.count("autoExit"), 3);
    table->leave();
    EXPECT_EQ(session.user->ag, 45'000);
    EXPECT_EQ(std::ranges::count(sent.toServer, R"({"idevt":300})"), 1);
}

TEST_F(StudHand, TheGuideOpensWhereItWasClosed) {
    sitDown({"an"});
    view().showRule();
    bench.run(0.6);
    EXPECT_EQ(bench.all("Straight flush").size(), 2u);  // tab and title
    view().nodeNotiJoin->setVisible(false);
    bench.tap("Full house");
    bench.tap(ShowGuideView::getInstance()->btnClose.get());
    bench.run(1);
    ASSERT_FALSE(bench.shows("Full house"));
    view().showRule();
    bench.run(0.6);
    EXPECT_EQ(bench.all("Full house").size(), 2u);
}
