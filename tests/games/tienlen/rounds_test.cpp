// Rounds as the server tells them.
#include "core/ConfigLoader.h"
#include "tests/games/tienlen/table_fixture.h"

namespace {

// Tests start with an, binh and chi seated, an being the one whose screen is read. They feed
// server events in, let the bench run, and compare what the table then shows or holds.
struct TienLenRounds : testing::Test, TienLenTable {
    TienLenRounds() { sitDown({"an", "binh", "chi"}); }

    // Five seconds let the dealing finish, since the buttons are read right afterwards. A test
    // that needs an unfinished deal calls `deal` itself.
    void start(const std::string& cards = "3s 4c 5d", const std::string& first = "an") {
        deal(cards, first);
        bench.run(5);
    }
    // Needs the turn to be at an, and brings it back to him after all three have passed.
    void passAround() {
        pass("an", "binh");
        pass("binh", "chi");
        pass("chi", "an");
    }
    // What I can do now.
    std::string buttons() {
        // The play button gives its label, "Play" or "Beat"; the others add a leading space. So
        // when it isn't my turn the text is " Sort", space included.
        std::string text;
        if (view().playButton->isShown()) text += view().playLabel->text();
        if (view().passButton->isShown()) text += " Pass";
        if (view().sortButton->isShown()) text += " Sort";
        return text;
    }
    bool hasPassed(const std::string& name) {
        // A player may have no mark at all, which counts as not having passed.
        const auto& mark = table->getPlayer(name)->view->passMark;
        return mark && mark->isVisible();
    }
    std::string onTable() {
        std::string text;
        for (auto& card : view().playedCards) {
            // Hidden cards are left out, so the text tells what can be seen and not what
            // `playedCards` holds.
            if (card->isVisible()) text += (text.empty() ? "" : " ") + card->logResourceName();
        }
        return text;
    }
    // The skeleton over the table that plays this.
    const engine::Node* playing(std::string_view animation) {
        for (auto& node : table->children()) {
            // Children that are no skeletons give null here and are passed over.
            const auto* const skeleton = engine::as<engine::Skeleton>(node);
            if (skeleton && skeleton->animation() == animation) return skeleton;
        }
        return nullptr;
    }
    int64_t moneyOf(const std::string& name) { return table->getPlayer(name)->money; }
    std::string shownMoneyOf(const std::string& name) {
        return table->getPlayer(name)->view->moneyLabel->text();
    }
    // Seconds for which later events are still held back; at 0 they go on.
    float hold() const { return session.listDelayEvt.secondsHeld(); }
    // an loses 1,000 and chi 500, which is why binh's result, added by the tests, is a win of
    // 1,500.
    std::string losers() {
        return result("an", -1, "4c", 4'000, -1'000) + ", " + result("chi", -1, "5h", 4'500, -500);
    }
};

}  // namespace

TEST_F(TienLenRounds, TheTurnShowsWhatCanBeDone) {
    start();
    EXPECT_EQ(buttons(), "Play Sort");
    play("an", "3s", "binh");
    EXPECT_EQ(buttons(), " Sort");
    play("binh", "8s", "chi");
    pass("chi", "an");
    EXPECT_EQ(buttons(), "Beat Pass Sort");
    EXPECT_TRUE(hasPassed("chi"));
    // chi has passed as well, so binh's 8s stands and he leads anew. The table and chi's mark are
    // cleared at once, while an's fresh mark stays for a moment to be seen.
    pass("an", "binh");
    EXPECT_EQ(onTable(), "") << "all have passed";
    EXPECT_FALSE(hasPassed("chi"));
    EXPECT_TRUE(hasPassed("an"));
    bench.run(2.5);
    EXPECT_FALSE(hasPassed("an"));

    play("binh", "9s", "chi");
    pass("chi", "an");
    // 4c doesn't beat 9s, yet it is laid on the table: the view shows plays as the server tells
    // them and doesn't judge them.
    play("an", "4c", "binh");
    EXPECT_EQ(onTable(), "9 bich 4 tep");
    pass("binh", "chi");
    pass("chi", "an");
    // With nothing left to beat, the label goes back to "Play" and passing is no longer offered.
    EXPECT_EQ(buttons(), "Play Sort") << "the lead is mine";
    EXPECT_TRUE(view().tableCards.empty());
}

TEST_F(TienLenRounds, ATurnIsMineAlsoWhenATableOfMineWritesMyLoginInCapitals) {
    openGame(9009);
    // The table is told with AN in place of an. Both the first turn and the one after binh's play
    // must still be recognised as mine.
    say("ctable", "'M': 100, 'Id': 7, 'Time': 15, 'ArrP': " + seats({"AN"}));
    say("{'evt': 'jtable', 'data': " + seat("binh") + "}");
    start("3s 4c 5d", "AN");
    EXPECT_EQ(buttons(), "Play Sort");
    play("AN", "3s", "binh");
    play("binh", "8s", "AN");
    EXPECT_EQ(buttons(), "Beat Pass Sort");
}

TEST_F(TienLenRounds, ChopsHitWhoPlayedLast) {
    // `word` names the animation of the combination, empty if there should be none. `isChop` tells
    // whether a second one, "animation", hits the beaten player. Three twos on three kings get
    // their word but no hit, and so do four nines that lead.
    const struct {
        const char *beaten, *played, *word;
        bool isChop;
    } cases[] = {
        {"2s", "9s 9c 9d 9h", "4ofakind", true},
        {"2s 2h", "3s 3c 4s 4c 5s 5c", "3pair", true},
        {"3s 3c 4s 4c 5s 5c", "6s 6c 7s 7c 8s 8c 9s 9c", "4pair", true},
        {"Ks Kc Kd", "2s 2c 2d", "setoftwos", false},
        {"", "9s 9c 9d 9h", "4ofakind", false},
        {"As", "2h", "", false},
    };
    for (auto& one : cases) {
        deal("3s 4c 5d 6h 7h 8h 9h 10h Jh Qh Kh Ah 3d", "binh");
        bench.run(5);
        // With nothing to beat, chi's cards are the first on the table.
        if (*one.beaten) play("binh", one.beaten, "chi");
        play("chi", one.played, "an");
        bench.step();
        EXPECT_EQ(playing(one.word) != nullptr, *one.word != 0) << one.played;
        const engine::Node* const bomb = playing("animation");
        EXPECT_EQ(bomb != nullptr, one.isChop) << one.played;
        // Without a bomb, 960 stands in for its place and passes, so the place matters only where
        // there is one.
        EXPECT_GT(bomb ? bomb->place().x : 960, 900) << "binh sits on the right";
        bench.run(1.5);
        EXPECT_FALSE(playing(one.word));
    }
    // chi, who chopped, gets the total in `agUserCut` and binh the one in `agUser`. One is checked
    // in the player's money and the other on the label.
    say("{'evt': 'cutCard', 'userCut': 'chi', 'user': 'binh', 'agUserCut': 5600, 'agUser': 4400, 'ag': "
        "-600}");
    EXPECT_EQ(moneyOf("chi"), 5'600);
    EXPECT_EQ(shownMoneyOf("binh"), "4,400");
}

TEST_F(TienLenRounds, TheEndPaysEverybodyAndLetsTheNextRoundBegin) {
    start();
    finish(losers() + ", " + result("binh", 0, "", 6'500, 1'500));
    EXPECT_EQ(buttons(), "");
    bench.run(1.5);
    EXPECT_TRUE(table->getPlayer("chi")->cards[0]->isVisible());
    // The hold is far longer than the show. It drops to 0 only 7 seconds later, so the end of the
    // show must release it; it can't have run out by itself.
    EXPECT_GT(hold(), 50);
    bench.run(7);
    EXPECT_EQ(hold(), 0);
    EXPECT_EQ(table->stateGame, GameView::WAITING);
    EXPECT_EQ(shownMoneyOf("an"), "4,000");
    EXPECT_EQ(shownMoneyOf("chi"), "4,500");
    EXPECT_EQ(shownMoneyOf("binh"), "6,500");
    EXPECT_TRUE(table->me->cards.empty());
    EXPECT_EQ(bench.all("img/game/tienlen/icon_chips.png").size(), 0u);
    EXPECT_TRUE(bench.shows("STARTING IN"));
}

TEST_F(TienLenRounds, EveryWinnerSeesHisMoney) {
    start();
    // Both have type 0 and gain money, so there is no loser from whom chips could fly.
    finish(result("an", 0, "", 5'700, 700) + ", " + result("binh", 0, "", 5'300, 300));
    bench.run(7);
    EXPECT_TRUE(playing("animation")) << "the winner's, also with no chips to collect";
    bench.run(2);
    EXPECT_EQ(shownMoneyOf("an"), "5,700");
    EXPECT_EQ(shownMoneyOf("binh"), "5,300");
}

TEST_F(TienLenRounds, WhoPaysForAllPaysAtOnce) {
    start();
    // an pays for the others: the amounts in `lstDenLang` go to the players named there, and a
    // name without a seat is skipped.
    finish(result("an", -1, "4c", 1'000, -1'000,
                  ", 'lstDenLang': [{'name': 'chi', 'ag': 1000}, {'name': 'binh', 'ag': -3000}, {'name': "
                  "'gone', 'ag': 9}]") +
           ", " + result("binh", 0, "", 6'500, 1'500));
    bench.run(2.1);
    EXPECT_EQ(moneyOf("an"), 1'000);
    EXPECT_EQ(moneyOf("chi"), 5'000);
    bench.run(0.6);
    // chi goes from 5,000 to 6,000. binh gets 3,000 on top of his 5,000, as the sign of his amount
    // doesn't count.
    EXPECT_EQ(moneyOf("chi"), 6'000);
    EXPECT_EQ(moneyOf("binh"), 8'000);
    bench.run(8.5);
    EXPECT_EQ(hold(), 0);
    // The total from binh's own result replaces the 8,000 in the end.
    EXPECT_EQ(moneyOf("binh"), 6'500);
}

TEST_F(TienLenRounds, AWinAtOnceIsAnnounced) {
    start();
    // Type 2 is a win at once, for which `result` also sends the 26 points that the banner must
    // show.
    finish(losers() + ", " + result("binh", 2, "3s 4s 5s", 6'500, 1'500));
    EXPECT_FALSE(playing("animation")) << "no other banner";
    bench.run(2.8);
    EXPECT_TRUE(bench.shows("Player binh"));
    EXPECT_TRUE(bench.shows("26 points"));
    bench.run(1.5);
    EXPECT_FALSE(bench.shows("26 points"));
    bench.run(7);
    EXPECT_EQ(hold(), 0);
}

TEST_F(TienLenRounds, AWinAtOnceEndsTheDeal) {
    deal("3s 4s 5s 6s 7s 8s 9s 10s Js Qs Ks As 2s", "an");
    // Half a second is too short for thirteen cards, so the result arrives in the middle of the
    // deal.
    bench.run(0.5);
    finish(losers() + ", " + result("binh", 2, "3c 4c 5c", 6'500, 1'500));
    bench.run(0.2);
    // Equal heights mean that the cards lie in one row already, though their dealing was cut off.
    for (auto& card : table->me->cards) EXPECT_EQ(card->place().y, table->me->cards[0]->place().y);
    bench.run(3.5);
    // By now an undisturbed deal would have brought out the buttons and card counts; here neither
    // may appear.
    EXPECT_EQ(buttons(), "");
    EXPECT_FALSE(table->getPlayer("chi")->view->cardCountBadge->isVisible());
}

TEST_F(TienLenRounds, AnEndWithoutADealSettlesTheMoney) {
    // The second pass repeats the end at the same table with another total for binh, so a leftover
    // of the first would be noticed.
    for (const int64_t money : {6'500, 7'000}) {
        finish(result("an", -1, "3s 4s 5s 6s 7s 8s 9s 10s Js Qs Ks As 2s", 4'000, -1'000) + ", " +
               result("binh", 0, "", money, 1'500) + ", {'N': 'chi', 'TypeWin': -1}");
        bench.run(8.5);
        EXPECT_EQ(hold(), 0);
        EXPECT_EQ(shownMoneyOf("an"), "4,000");
        EXPECT_EQ(moneyOf("binh"), money);
        EXPECT_EQ(moneyOf("chi"), 5'000) << "not told";
    }
}

TEST_F(TienLenRounds, WildNumbersSizeNothing) {
    // One code below any card and 3,000 more than a hand can hold.
    std::string cards = "-2147483648";
    for (int i = 0; i < 3'000; ++i) cards += ", 7";
    say("{'evt': 'jtable', 'time': 10000000, 'data': " + seat("dung") + "}");
    // A start in 10,000,000 is cut to 600.
    EXPECT_EQ(view().startCountdownLabel->text(), "600");
    say("{'evt': 'lc', 'nameturn': 'an', 'T': 15, 'arr': [" + cards + "]}");
    ASSERT_TRUE(bench.runUntil([this] { return !view().handBusy; }));
    // Of 3,001 codes a hand keeps 13. The same limit is checked below for the cards that binh
    // shows at the end.
    EXPECT_EQ(table->me->cards.size(), 13u);
    say("{'evt': 'cutCard', 'userCut': 'an', 'user': 'binh', 'ag': -9223372036854775808, 'agUserCut': "
        "9223372036854775807}");
    bench.run(1);
    // The largest 64-bit number is cut to `mostChips`. binh's total is missing, so the amount in
    // `ag` must not touch his money.
    EXPECT_EQ(moneyOf("an"), bounded::mostChips);
    EXPECT_EQ(moneyOf("binh"), 5'000) << "not told";
    finish("{'N': 'binh', 'TypeWin': -1, 'ArrCard': [" + cards + "]}");
    bench.run(2);
    EXPECT_EQ(table->getPlayer("binh")->cards.size(), 13u);
}

TEST_F(TienLenRounds, TurnsThatWaitedEndWithTheServersClock) {
    GameView::holdEvents(5);
    deal("3s 4c 5d", "an");
    ASSERT_TRUE(bench.runUntil([this] { return view().playButton->isShown(); }));
    const double begun = bench.now();
    // The deal waited 5 of its 15 seconds behind the hold, so 10 are left when the button appears.
    EXPECT_NEAR(endOfTurn("an"), begun + 15 - 5, 0.2);

    const double told = bench.now();
    GameView::holdEvents(5);
    play("an", "3s", "binh");
    // Counted from when the play was told, the full 15 seconds apply, however long the event
    // waits.
    EXPECT_NEAR(endOfTurn("binh"), told + 15, 0.2);
}

// Whatever comes in place of a result, or during the show: the events behind it go on.
TEST_F(TienLenRounds, TheHoldAlwaysEnds) {
    const std::string back = "{'evt': 'rjtable', 'data': {'M': 100, 'Id': 7, 'T': 15, 'CN': 'an', 'ArrP': " +
                             seats({"an", "binh"}) + "}}";
    // `seconds` is the time after which nothing may be held any more. What isn't a list lets go at
    // once; a list, even empty or full of junk, runs its show first.
    const struct {
        std::string event;
        double seconds;
    } cases[] = {
        {"{'evt': 'finish'}", 0.1},
        {"{'evt': 'finish', 'data': 7}", 0.1},
        {"{'evt': 'finish', 'data': '{{{'}", 0.1},
        {"{'evt': 'finish', 'data': {'N': 'an'}}", 0.1},
        {"{'evt': 'finish', 'data': [5, null, {'N': 7, 'ArrCard': 'x', 'lstDenLang': [3]}]}", 12},
        {"{'evt': 'finish', 'data': []}", 9},
        {back, 0.1},
    };
    for (auto& one : cases) {
        start();
        // The table comes back in the middle of a show. Dropping the hold by hand lets that event
        // through before the show is over.
        if (one.event == back) {
            finish(losers());
            bench.run(3);
            GameView::holdEvents(0);
        }
        say(one.event);
        bench.run(one.seconds);
        EXPECT_EQ(hold(), 0) << one.event;
    }
    bench.run(10);
    // The end of a show sets WAITING, so PLAYING proves that the interrupted one no longer acts on
    // the new round.
    EXPECT_EQ(table->stateGame, GameView::PLAYING) << "the old show is over";
}

TEST_F(TienLenRounds, BrokenEventsChangeNothing) {
    start();
    play("an", "3s", "binh");
    // The events lack a field or have one of the wrong type. Turn, cards and seats must stay as
    // the valid play left them.
    for (const char* event :
         {"{'evt': 'dc', 'nameturn': 'binh', 'nextturn': 'chi'}", "{'evt': 'dc', 'arr': 7}",
          "{'evt': 'cc', 'nextturn': 5, 'nameturn': 'binh'}", "{'evt': 'cutCard', 'ag': 5}",
          "{'evt': 'lc', 'nameturn': 'an'}", "{'evt': 'stable', 'data': '{', 'time': 3}"}) {
        say(event);
        EXPECT_EQ(view().turnName, "binh") << event;
        EXPECT_EQ(onTable(), "3 bich") << event;
        EXPECT_EQ(seated(), "an binh chi") << event;
    }
    play("binh", "60s 8s", "chi");
    // Even a play by somebody without a seat hands on the turn, to an.
    play("nobody", "9s", "an");
    EXPECT_EQ(view().turnName, "an");
}

TEST_F(TienLenRounds, WhoComesBackFindsEverythingAsItWas) {
    const auto come = [this](const char* event, const char* turn, const char* last, const char* cards) {
        // Zeros are hidden cards, of which only the number shows. The opening bracket is cut off
        // so that my own seat can go in front.
        const std::string hidden =
            StringUtil::replaceAll(seats({"binh", "chi"}), "}", ", 'Arr': [0, 0, 0, 0]}").substr(1);
        const std::string me = StringUtil::replaceAll(seat("an"), "}", ", 'Arr': " + codes("5d 3s 4c") + "}");
        // A watcher gets "vtable", which has no seat for me; "rjtable" has mine with open cards.
        say(engine::format(
            "{'evt': '%s', 'data': {'M': 100, 'Id': 7, 'T': 15, 'roundCount': 4, 'CN': '%s', "
            "'lp': '%s', 'CardsInTurn': %s, 'ArrP': [%s%s}}",
            event, turn, last, codes(cards), std::string(event) == "vtable" ? "" : me + ", ", hidden));
        bench.run(0.5);
    };
    come("rjtable", "an", "", "");
    EXPECT_EQ(buttons(), "Play Sort");
    come("rjtable", "an", "binh", "9s 9c");
    EXPECT_EQ(buttons(), "Beat Pass Sort");
    EXPECT_EQ(onTable(), "9 bich 9 tep");
    EXPECT_EQ(table->getPlayer("chi")->view->cardCountLabel->text(), "4");
    tapCard("3s");
    view().onClickBoLuot();
    // The round count is the 4 from the table's state, so it must survive the return.
    EXPECT_EQ(sent.last("cc"), R"({"evt":"cc","roundCount":4})");
    pass("an", "binh");
    EXPECT_EQ(onTable(), "") << "he played last, and not whose turn it was";

    openGame(9009);
    come("vtable", "chi", "binh", "9s 9c");
    EXPECT_EQ(buttons(), "");
    EXPECT_EQ(onTable(), "9 bich 9 tep");
}

TEST_F(TienLenRounds, TheCountdownNeedsTwo) {
    view().timeToStart(10);
    bench.run(2.5);
    // The seconds left are rounded up: 7.5 show as 8, and below 0.5 as 1.
    EXPECT_TRUE(bench.shows("8"));
    // A new start replaces the running countdown.
    view().timeToStart(5);
    bench.run(4.5);
    EXPECT_TRUE(bench.shows("1"));
    bench.run(1);
    EXPECT_FALSE(bench.shows("STARTING IN"));

    view().timeToStart(10);
    say("{'evt': 'ltable', 'Name': 'binh'}");
    EXPECT_TRUE(bench.shows("STARTING IN"));
    // an is alone now: the countdown stops, and the next one doesn't begin.
    say("{'evt': 'ltable', 'Name': 'chi'}");
    EXPECT_FALSE(bench.shows("STARTING IN"));
    view().timeToStart(10);
    EXPECT_FALSE(bench.shows("STARTING IN"));
}

TEST_F(TienLenRounds, WhoSleepsLeavesUnlessHeWakes) {
    const std::string question = CFS("txt_warning_auto_quit");
    start();
    EXPECT_FALSE(bench.shows(question));
    passAround();
    // an's second turn has begun without a touch from him. After the tap on the question it takes
    // two more such turns until it returns.
    EXPECT_TRUE(bench.shows(question));
    bench.tap(question);
    EXPECT_FALSE(bench.shows(question));
    passAround();
    EXPECT_FALSE(bench.shows(question));
    passAround();
    EXPECT_TRUE(bench.shows(question));
    // He isn't put out in the middle of a round; leaving is registered after its end.
    EXPECT_FALSE(table->isRegisterLeave);
    finish(losers());
    bench.run(9);
    EXPECT_TRUE(table->isRegisterLeave);
}

// The link was lost while he was asked, and he comes back as a watcher.
TEST_F(TienLenRounds, WhoOnlyWatchesIsNotAskedWhetherHeIsThere) {
    const std::string question = CFS("txt_warning_auto_quit");
    start();
    passAround();
    EXPECT_TRUE(bench.shows(question));
    say("{'evt': 'vtable', 'data': {'M': 100, 'Id': 7, 'T': 15, 'CN': 'an', 'ArrP': " +
        seats({"binh", "chi"}) + "}}");
    bench.run(1.5);
    // Two rounds of passes would bring the question back for somebody with a seat.
    passAround();
    passAround();
    EXPECT_FALSE(bench.shows(question));
    // Only what the back button sends from here on should count.
    sent.forget();
    bench.tap(table->btnBack.get());
    EXPECT_EQ(sent.count("autoExit"), 1);
    bench.run(0.5);
    bench.tap(table->btnBack.get());  // he stays
    finish(losers());
    bench.run(9);
    // Neither the question from before nor the withdrawn wish to leave may have an effect at the
    // end.
    EXPECT_FALSE(table->isRegisterLeave);
}
