// From the table's state to the moment when the reels stand: bets, buttons, requests.
#include "core/ConfigLoader.h"
#include "resources/ResourceCatalogue.h"
#include "tests/games/slot/table_fixture.h"

namespace {

// Plays a slot machine by tapping its buttons, speaking for the server and letting the bench's
// time run, then compares the requests, chips, captions and reels. A typical test seats the player
// with sitDown, taps, and gives the result with answer; several tests act in the gap between tap
// and answer, while the spin is pending. The chips live in session.user->ag, which the tests set
// and the answers build on. The last suite repeats spins at several frame rates.
struct SlotSpin : testing::Test, SlotTable {
    std::string bet() { return view().lbTotalBetTitle->text() + " " + view().lbTotalBet->text(); }
    std::string money() { return view().lbMoney->text(); }
    // The half second afterwards makes two calls in a row two separate taps. For a double tap use
    // bench.tap for the first one.
    void tap(const engine::Weak<engine::Button>& button) {
        bench.tap(button.get());
        bench.run(0.5);
    }
    void holdSpin() {
        pressSpin();
        bench.run(1.1);
        bench.lift();
    }
};

class SlotReels : public testing::TestWithParam<int> {};  // of frames a second

}  // namespace

TEST_F(SlotSpin, TheFirstBetIsATwentiethOfTheChips) {
    // A twentieth of 4,000 is 200, which over twenty lines is 10 a line, one of the levels 5, 10
    // and 20.
    sitDown(4000);
    EXPECT_EQ(bet(), "Total bet 200");
    EXPECT_EQ(view().lbLineLeft->text(), "20");
    EXPECT_EQ(shownReels(), blank);
    sitDown(4000, "'MarkBet': []");
    EXPECT_EQ(bet(), "Max bet 100");
}

TEST_F(SlotSpin, ChargesAtOnceAndOnlyOnce) {
    openGame(9008);
    holdSpin();
    EXPECT_EQ(sent.count("spin"), 0) << "before the table's state";
    sitDown(4000);
    tap(view().btnSpin);
    tap(view().btnSpin);
    tap(view().btnTable);
    // With a spin pending, the second tap, the menu and the plus button must leave both the
    // request and the bet alone. One charge of 20 x 10 takes 4,000 to 3,800.
    tap(view().btnPlus);
    EXPECT_EQ(sent.toTable,
              std::vector<std::string>{R"({"evt":"spin","singleLineBet":10,"isFreeSpin":false})"});
    EXPECT_EQ(money(), "3,800");
    EXPECT_EQ(bet(), "Total bet 200");
    EXPECT_TRUE(bench.shows("Playing 20 lines"));
}

TEST_F(SlotSpin, TheBetFallsToWhatHeCanPayThenTheShopIsOffered) {
    sitDown(8000);
    // The bet chosen for 8,000 chips is 400, or 20 a line. With 250 left the next level down, 200,
    // can still be paid, and 50 remain, less than the lowest bet of 100.
    session.user->ag = 250;
    spinTo({});
    EXPECT_EQ(sent.last("spin"), R"({"evt":"spin","singleLineBet":10,"isFreeSpin":false})");
    bench.run(0.1);
    tap(view().btnSpin);
    EXPECT_EQ(sent.count("spin"), 1);
    EXPECT_EQ(money(), "50");
    EXPECT_TRUE(bench.shows(CFS("not_enought_gold")));
    // The chips change without any message to the table, so the view has to notice the new balance
    // by itself within one step.
    session.user->ag = 500'050;
    bench.step();
    EXPECT_EQ(money(), "500,050") << "bought chips show without a spin";
}

TEST_F(SlotSpin, BetButtonsStepWrapAndMaxBetSpinsAtTheTop) {
    // A twentieth of 500 is 25, below the lowest bet, so the start is 5 a line or 100. Minus wraps
    // to 400, because level 50 would cost 1,000, and plus wraps back to 100.
    sitDown(500, "'MarkBet': [5, 10, 20, 50]");
    tap(view().btnMinus);
    EXPECT_EQ(bet(), "Max bet 400");
    tap(view().btnPlus);
    EXPECT_EQ(bet(), "Total bet 100");
    // No time passes between this tap and the next, so the pair counts as a double tap. The later
    // one, half a second on, does spin.
    bench.tap(view().btnMaxBet.get());
    tap(view().btnMaxBet);
    EXPECT_EQ(bet(), "Max bet 400");
    EXPECT_EQ(sent.count("spin"), 0) << "a double tap only chooses it";
    tap(view().btnMaxBet);
    EXPECT_EQ(sent.last("spin"), R"({"evt":"spin","singleLineBet":20,"isFreeSpin":false})");
}

// With 10,000 chips the start is 20 a line. Each new list keeps the highest level that is not
// above the present bet: [2, 15, 30] turns 20 into 15, although 30 could be paid.
TEST_F(SlotSpin, NewLevelsNeverRaiseTheBetAndTheChargeIsWhatIsSent) {
    sitDown(10'000);
    const std::pair<const char*, int> cases[] = {
        {"[]", 20}, {"[20, 50, 100]", 20}, {"[2, 15, 30]", 15}, {"[10]", 10}};
    // This spin is pending when the loop begins, so that each answer there can bring the levels
    // for the spin after it.
    tapSpin();
    for (const auto& [levels, lineBet] : cases) {
        answer({.levels = levels});
        bench.run(4);
        const int64_t before = session.user->ag;
        tapSpin();
        EXPECT_EQ(engine::json::integer(engine::json::parse(sent.last("spin")), "singleLineBet"), lineBet);
        EXPECT_EQ(before - session.user->ag, 20 * lineBet);
    }
}

TEST_F(SlotSpin, HoldingStartsAutoSpinAndATapEndsIt) {
    sitDown(4000);
    holdSpin();
    EXPECT_EQ(view().animSpin->animation(), "autospin");
    answer({});
    // Together with the next run this pins the pause of auto-spin: the second request goes out
    // between 1.9 and 2.1 seconds after a result without a win.
    bench.run(1.9);
    EXPECT_EQ(sent.count("spin"), 1);
    bench.run(0.2);
    EXPECT_EQ(sent.count("spin"), 2);
    // Tapped while the second spin is pending: it sends nothing itself, but no third spin follows
    // the answer.
    tapSpin();
    answer({});
    bench.run(10);
    EXPECT_EQ(sent.count("spin"), 2);
    EXPECT_EQ(view().animSpin->animation(), "spin");
}

TEST_F(SlotSpin, AFingerThatSlidesOffStartsNothing) {
    sitDown(4000);
    tapSpin();
    // The finger goes down during a pending spin and lifts elsewhere, so it must count neither as
    // a tap nor as a hold.
    pressSpin();
    bench.move({640, 10});
    bench.lift();
    answer({});
    bench.run(10);
    EXPECT_EQ(sent.count("spin"), 1);
}

TEST_F(SlotSpin, WithoutALinkNothingIsCharged) {
    sitDown(4000);
    holdSpin();
    // The link breaks after the request has gone. The 200 chips already taken come back and the
    // old symbols return.
    Socket::getInstance()->connected = false;
    bench.run(1);
    EXPECT_EQ(money(), "4,000");
    EXPECT_EQ(shownReels(), blank);
    tap(view().btnSpin);
    EXPECT_TRUE(bench.shows(CFS("err_network")));
    EXPECT_EQ(money(), "4,000");

    tap(view().btnMinus);
    Socket::getInstance()->connected = true;
    configure();
    bench.run(5);
    EXPECT_EQ(sent.count("spin"), 1) << "auto-spin has ended";
    // A fresh seat with 4,000 chips would begin at 200, so 100 proves that the state sent after
    // the reconnection keeps his own choice.
    EXPECT_EQ(bet(), "Total bet 100");
}

TEST_F(SlotSpin, AnUnreadableResultStopsTheReelsAndAsksForTheBalance) {
    sitDown(4000);
    // Too few reels, a last reel of two symbols, and a letter that no strip has. Each must bring
    // back the earlier symbols.
    for (const char* reels : {"KJA Qhd", "KJA Qhd sc1 23K JA", "KJA Qhd sc1 23K JA?"}) {
        sent.forget();
        tapSpin();
        answer({.reels = reels});
        bench.run(1);
        EXPECT_EQ(shownReels(), blank);
        EXPECT_EQ(sent.count("uag"), 1);
    }
}

TEST_F(SlotSpin, FreeSpinsWaitForATapCostNothingAndBringAQuestionOnLeaving) {
    // He has no chips at all; the line bet of 10 comes from the server with the free spins.
    sitDown(0, "'MarkBet': [5, 10, 20], 'freeSpinCount': 3, 'singleLineBet': 10");
    EXPECT_TRUE(bench.shows("3 free spins left"));
    EXPECT_EQ(view().animSpin->animation(), "freespin");
    tap(view().btnTable);
    tap(view().btnBack);
    EXPECT_TRUE(bench.shows("You still have 3 free spins. Leave anyway?"));
    bench.tap("Keep playing");
    bench.run(1);
    EXPECT_EQ(sent.toTable.size(), 0u);

    tap(view().btnSpin);
    EXPECT_EQ(sent.last("spin"), R"({"evt":"spin","singleLineBet":10,"isFreeSpin":true})");
    // The count falls with the request, before any answer has come.
    EXPECT_TRUE(bench.shows("2 free spins left"));
    tap(view().btnBack);
    bench.tap("Leave");
    EXPECT_EQ(sent.count("autoExit"), 1);
}

TEST_F(SlotSpin, RulePagesWrapAndKeepTheirPlace) {
    sitDown(4000);
    tap(view().btnRule);
    EXPECT_TRUE(bench.shows("img/game/slot/9008/rule3.png"));
    // Page 3 is followed by page 1, and that page is still there when the rules are opened again.
    bench.tap("next");
    bench.tap(IMG_POPUP_BASE_BTN_CLOSE_PNG);
    bench.run(0.5);
    EXPECT_FALSE(bench.shows("next"));
    tap(view().btnRule);
    EXPECT_TRUE(bench.shows("img/game/slot/9008/rule1.png"));
    // While the rules are open, a tap at the spin button must not reach it.
    tap(view().btnSpin);
    EXPECT_EQ(sent.count("spin"), 0);
}

TEST(SlotScreen, KeepsItsButtonsApartOnANarrowPhone) {
    SlotTable machine({.width = 960});
    machine.sitDown(4000);
    const SlotView& view = machine.view();
    const std::vector<std::vector<engine::Node*>> rows = {
        {view.btnBack, view.btnMenu, view.lbMoney->parent(), view.btnShop, view.btnRule},
        {view.listReelCol[0], view.listReelCol[4]},
        {view.btnMinus, view.btnPlus, view.lbWin->parent(), view.btnMaxBet, view.btnSpin}};
    for (auto& row : rows) {
        // Starting at 0 also keeps the first node of a row from leaving the screen on the left.
        float right = 0;
        for (engine::Node* const node : row) {
            EXPECT_GE(node->toWorld({0, 0}).x, right) << machine.bench.treeOf(node);
            right = node->toWorld({node->width(), 0}).x;
        }
        EXPECT_LE(right, 960);
    }
}

INSTANTIATE_TEST_SUITE_P(Slot, SlotReels, testing::Values(1, 3, 7, 60, 144),
                         testing::PrintToStringParamName());

TEST_P(SlotReels, ShowExactlyTheServersSymbols) {
    SlotTable machine({.framesPerSecond = GetParam()});
    machine.sitDown(4000);
    // The wait grows from 0.07 to 0.14 and 0.21 seconds, so the answers find the turning reels at
    // different moments.
    double wait = 0;
    for (const char* reels : {"123 KJA Qhd scW 3K1", "KJA SQh dSc 123 SWK", "ccs dhQ AJK W32 1cs"}) {
        machine.view().onSpin();
        machine.bench.run(wait += 0.07);
        machine.answer({.reels = reels});
        machine.untilReelsStand();
        EXPECT_EQ(machine.shownReels(), reels);
        machine.bench.run(4);
    }
}
