// From the start of a round to the next, and off the table.
#include "core/ConfigLoader.h"
#include "engine/picture.h"
#include "games/roulette/HistoryPanel.h"
#include "table/view/GuideView.h"
#include "tests/games/roulette/table_fixture.h"

struct RouletteRounds : testing::Test, RouletteTable {
    RouletteRounds() { sitDown(); }

    // Lists the numbers of the matching cells in board order. Each is followed by a space, so the
    // expected texts end with one too.
    std::string cellsWhere(bool (*isSo)(const Gate&)) {
        std::string cells;
        for (auto& gate : view().gates) {
            if (isSo(*gate)) cells += std::to_string(gate->getNumGate()) + " ";
        }
        return cells;
    }
};

// The colours alternate, so only the right place of zero and the right direction fit all 37.
TEST_F(RouletteRounds, TheBallRestsInThePocketThatThePictureHasForTheNumber) {
    const auto picture = engine::Image::create(IMG_GAME_ROULETTE_BKG_ROULLTE_PNG);
    for (int number = 0; number <= 36; ++number) {
        view().onFinishGame(number, {});
        // Skips most of the spin. The loop below then looks at each step for the change from the
        // flying ball to the one in the pocket.
        bench.run(12.5);
        engine::Point landing;
        ASSERT_TRUE(bench.runUntil([&] {
            // The flying ball is gone once the other appears, so its last visible place has to be
            // kept along the way.
            if (view().ballSprite->isVisible()) landing = view().ballSprite->worldPlace();
            return view().pocketBall->isVisible();
        }));
        EXPECT_LT(distance(landing, view().pocketBall->worldPlace()), 45) << number;  // a frame's way
        bench.run(1.5);
        EXPECT_TRUE(bench.shows(std::to_string(number)));

        const engine::Point rest = view().pocketBall->place();
        // The ball's place is counted from the bottom of the picture and the pixel rows from the
        // top, so the height is turned round: y = 0 is the last row. Each pixel takes four bytes.
        const uint8_t* const pixel =
            &picture->pixels[4 * ((picture->height() - 1 - int(rest.y)) * picture->width() + int(rest.x))];
        // Green is tested first by its own channel, then red; whatever is dark in both is black.
        const auto color = pixel[1] > 70   ? roulette::PocketColor::green
                           : pixel[0] > 70 ? roulette::PocketColor::red
                                           : roulette::PocketColor::black;
        EXPECT_EQ(color, roulette::colorOf(number)) << number;
    }
}

TEST_F(RouletteRounds, AWinIsShownOnTheBoardThenPaidThenTheNextRoundMayStart) {
    for (const int cell : {17, 67, red, 41}) lay(cell, 100);
    dealAndConfirm();
    finish(17, 5'700, 400, 17'645);
    // The next round is announced while the wheel is still to turn. It must wait in the queue
    // until the win has been shown and paid.
    receive(R"({"evt": "timeToStart", "data": "30"})");
    const double start = bench.now();
    bench.run(1);
    EXPECT_EQ(view().wheelFrame->worldPlace().x, 410);
    ASSERT_TRUE(runToSettlement());
    EXPECT_GT(bench.now() - start, 18.6);

    EXPECT_EQ(cellsWhere([](auto& gate) { return gate.getNumGate() < 49 && gate.opacity() == 0; }),
              "17 38 41 43 46 47 ");
    EXPECT_EQ(cellsWhere([](auto& gate) { return gate.winFrame && gate.winFrame->isVisible(); }), "17 41 ");
    EXPECT_EQ(view().allChips->children().size(), 7u);
    // The bets are charged, 12,345 - 400, but the win isn't added until the chips have moved.
    EXPECT_EQ(table->me->money, 11'945);
    bench.run(1.3);
    // The chips are numbered in the order they were laid: the third is red, which lost, and the
    // second is 67, which won. One goes to the bank and the other to me.
    const engine::Point lost = view().listChipsBeted[2]->place(), won = view().listChipsBeted[1]->place();
    EXPECT_LT(distance(lost, view().bankButton->place()), 200);
    EXPECT_LT(distance(won, placeOf("an")), 200);
    bench.run(0.3);
    EXPECT_TRUE(bench.shows("+5,700"));
    // Now the 5,700 are added to the 11,945.
    EXPECT_EQ(table->me->money, 17'645);
    bench.run(1.2);
    EXPECT_FALSE(view().startAnimation);
    // Only now may the waiting start take effect, with the covers gone and the round's bets back
    // at zero.
    bench.run(1.8);
    EXPECT_TRUE(view().isBetTime);
    EXPECT_EQ(cellsWhere([](auto& gate) { return gate.opacity() > 0; }), "");
    EXPECT_EQ(view().roundBetLabel->text(), "0");
}

TEST_F(RouletteRounds, EveryEndReleasesTheEvents) {
    // Results with empty, missing or broken parts. Each must free the event queue in the given
    // time, or the table would stand still for good. A valid number plays the whole wheel; 37 or
    // no number ends quickly and adds nothing to the history. The history runs on across the
    // cases, which is why its size grows.
    const struct {
        const char* members;
        double seconds;
        int64_t balance;
        size_t results;
    } cases[] = {{"'result': 5, 'data': '[]'", 24, 900, 1},
                 {"'result': 5, 'data': ''", 24, 900, 2},
                 {"'result': 5, 'data': [{'playerId': 97, 'agBet': 100}]", 24, 900, 3},
                 {"'result': 37, 'data': [{'playerId': 97, 'agWin': 200, 'ag': 1100}]", 3.5, 1100, 3},
                 {"'data': '[{'", 3.5, 900, 3}};
    for (auto& [members, seconds, balance, results] : cases) {
        SCOPED_TRACE(members);
        // Sitting down again restores the 1,000, so each case ends at 900 after the bet unless the
        // message brings a new balance.
        sitDown(true, 1'000);
        lay(red, 100);
        dealAndConfirm();
        say(engine::format("{'evt': 'finish', %s}", members));
        EXPECT_TRUE(bench.runUntil([this] { return session.listDelayEvt.isIdle(); }, seconds));
        EXPECT_EQ(table->me->money, balance);
        EXPECT_EQ(view().historyResults.size(), results);
        EXPECT_EQ(view().tableNode->place().x, 0);
        EXPECT_FALSE(view().resultMask->isVisible());
        EXPECT_EQ(chips(), "");
    }
}

TEST_F(RouletteRounds, ATableThatIsBehindSkipsToTheLatestResult) {
    finish(5, 0, 0, 700);
    bench.run(4);
    receive(R"({"evt": "timeToStart", "data": "30"})");
    // The second result arrives while the first is still playing. The table has to pay the first
    // at once, never open the betting between them, and go on with the second.
    receive(R"({"evt": "finish", "result": 6, "data": []})");
    bench.run(3);
    EXPECT_FALSE(view().isBetTime);
    EXPECT_EQ(table->me->money, 700);
    ASSERT_TRUE(runToSettlement());
    // Both results are kept, the latest first.
    EXPECT_EQ(view().historyResults, (std::vector{6, 5}));
}

TEST_F(RouletteRounds, WhoComesToWatchBetsFromTheNextRoundOn) {
    openGame(1111);
    for (int i = 0; i < 2; ++i) say("{'evt': 'vtable', 'data': {'M': 100, 'ArrP': " + seats({"binh"}) + "}}");
    EXPECT_EQ(seated(), "binh an");
    EXPECT_TRUE(bench.shows("The next game starts soon"));
    startRound();
    bench.tap(placeOfCell(0));
    EXPECT_EQ(chips(), "0:100");
}

TEST_F(RouletteRounds, ATableOfMinePaysMeWhateverItCallsMe) {
    for (const char* name : {"AN", "binh", ""}) {
        // The table's only seat is taken to be mine, even when its name is written differently,
        // belongs to somebody else or is empty.
        openGame(1111);
        say("ctable", "'M': 100, 'Id': 7, 'ArrP': " + seats({name}));
        startRound();
        lay(red, 100);
        dealAndConfirm();
        finish(5, 200, 100, 7'777);
        ASSERT_TRUE(runToSettlement()) << name;
        bench.run(2);
        EXPECT_EQ(table->me->money, 7'777) << name;
    }
}

TEST_F(RouletteRounds, WithoutAChipInPlayILeaveAtOnce) {
    // The chip is laid but never sent, so it holds nobody at the table.
    lay(red, 100);
    bench.tap(table->btnBack.get());
    EXPECT_EQ(sent.count("autoExit"), 1);
    table->leave();
    EXPECT_FALSE(screens.gameView);
}

TEST_F(RouletteRounds, WithOneIStayUntilTheResultIsShown) {
    lay(red, 100);
    dealAndConfirm();
    // With a confirmed bet the request to leave is only remembered, and no "autoExit" goes out.
    bench.tap(table->btnBack.get());
    finish(0, 0, 100, 12'245);
    // The server takes me off the table during the wheel, but the view must stay until the loss
    // has been shown.
    table->leave();
    ASSERT_TRUE(runToSettlement());
    bench.run(2);
    EXPECT_TRUE(bench.shows("-100"));
    EXPECT_EQ(sent.count("autoExit"), 0);
    bench.run(2.2);
    EXPECT_FALSE(screens.gameView);
    EXPECT_EQ(user().ag, 12'245);
}

TEST_F(RouletteRounds, TheHistoryShowsTheLatestAndCountsAll) {
    bench.tap(IMG_GAME_ROULETTE_ICON_HIS_PNG);
    // Without any result there is nothing to show, and the button opens no panel.
    EXPECT_FALSE(roulette::HistoryPanel::getInstance());
    for (int i = 0; i < 60; ++i) {
        // 30 times 32, then 29 times 6 and a single 0. Red has 30 of 60, or 50%, and black 29 of
        // 60, cut to 48%. The panel lists only 50 results, so these shares show that it counts all
        // of them.
        view().resultNumber = i < 30 ? 32 : i < 59 ? 6 : 0;
        view().updateHistory();
    }
    EXPECT_EQ(view().historyLabels[0]->text() + " " + view().historyLabels[1]->text(), "0 6");
    bench.tap(IMG_GAME_ROULETTE_ICON_HIS_PNG);
    const auto* const panel = roulette::HistoryPanel::getInstance();
    ASSERT_TRUE(panel);
    EXPECT_EQ(panel->historyPanelLabels.size(), 50u);
    EXPECT_EQ(panel->redPercentLabel->text() + panel->blackPercentLabel->text(), "50%48%");
    // A new result closes the panel, so that it doesn't hide the wheel.
    finish(1, 0, 0, 12'345);
    bench.run(1);
    EXPECT_FALSE(roulette::HistoryPanel::getInstance());
}

TEST_F(RouletteRounds, TheGuideShieldsTheBoardAndMakesWayForTheWheel) {
    // Asking twice must not open two guides; a second one would still show after the first has
    // closed.
    for (int i = 0; i < 2; ++i) view().showRule();
    bench.run(0.5);
    bench.tap(placeOfCell(17));
    // Taps on the window and beside it must both stop at the guide and lay no chip on the board
    // beneath.
    bench.tap(placeOfCell(38) + engine::Point{30, 0});  // beside its window
    bench.run(0.5);
    EXPECT_EQ(chips(), "");
    ASSERT_TRUE(GuideView::getInstance());

    finish(17, 0, 0, 12'345);
    bench.run(0.5);
    EXPECT_FALSE(bench.shows(CFS("txt_guide")));
}

TEST_F(RouletteRounds, WhatUnseenPlayersSayDoesNotCoverTheBoard) {
    // The speaker has no seat on the screen, so his words have no place to appear.
    say("{'evt': 'chattable', 'Name': 'binh', 'Data': 'Hi all!', 'T': ''}");
    EXPECT_FALSE(bench.shows("Hi all!"));
}

TEST(RouletteOnANarrowScreen, EveryCellAndButtonIsReached) {
    // The usual fixture has the usual width, so this test builds its own table on a screen 960
    // wide.
    RouletteTable fixture({.width = 960});
    fixture.sitDown();
    // Zero, an outside field and the last of the combined cells stand for the far ends of the
    // board.
    for (const int cell : {0, 37, 156}) fixture.bench.tap(fixture.placeOfCell(cell));
    EXPECT_EQ(fixture.chips(), "0:100 37:100 156:100");
    for (auto& button : {fixture.view().spinButton, fixture.view().rebetButton}) {
        // The right edge of the button, taken into screen coordinates, must not pass the edge of
        // the screen.
        EXPECT_LE(button->toWorld({button->width(), 0}).x, 960);
    }
}
