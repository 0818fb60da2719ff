// Rounds, their end, and the ways off the table in each of their states.
#include "lobby/LoginView.h"
#include "lobby/gamelist/GameListView.h"
#include "table/bets/Chip.h"
#include "tests/support/table_fixture.h"
#include "ui/BasePopup.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

// Adds shorthands to the shared table fixture. Game 9009 and its neighbours are opened on a bench
// whose time moves only when a test runs it, so a test can look just before and just after a
// moment that the table has scheduled.
class Rounds : public testing::Test, public TableFixture {
protected:
    float hold() const { return session.listDelayEvt.secondsHeld(); }
    // Looks at the whole record of sent messages, which is why tests call sent.forget() before the
    // part they judge.
    bool hasAskedToLeave() { return sent.count("autoExit") > 0; }
    void back() { bench.tap(table->btnBack.get()); }
};

}  // namespace

TEST_F(Rounds, HoldLaterEventsUntilTheirEndIsShown) {
    open(9009);
    sit({"an", "binh"}, "rjtable");
    // Much longer than the test runs, so a hold that drops to 0 was released by the end of the
    // round and did not simply run out.
    GameView::holdEvents(100);
    table->handleFinishGame(5);
    // Both stops come after the end has been scheduled, so that end has to survive them.
    table->stopActions();  // as games do between rounds
    table->stopTicks();
    // 4.9 and then 0.2 seconds put the two looks on either side of the end at 5. At the first one
    // about 95 of the 100 seconds are still held.
    bench.run(4.9);
    EXPECT_GT(hold(), 90);
    EXPECT_EQ(table->stateGame, GameView::PLAYING);
    bench.run(0.2);
    EXPECT_EQ(hold(), 0);
    EXPECT_EQ(table->stateGame, GameView::WAITING);
    EXPECT_TRUE(table->me->ready);  // Tien Len keeps the marks, a plain table doesn't

    open(4711);
    sit({"an", "binh"}, "rjtable");
    table->handleFinishGame(0);
    bench.steps(2);
    EXPECT_FALSE(table->me->ready);
}

TEST_F(Rounds, AShowThatOutlastsTheRoundHoldsTheEventsToo) {
    // Opens up the timeline, so that the test can put a step of its own on it.
    struct LongShow : GameView {
        using GameView::timeline;
    };
    clear(8802);
    const auto view = make<LongShow>();
    put(view);
    float holdAtLastStep = 0;
    // 5.95 lies after the round's five seconds and inside the 6.2 that are run. The variable
    // starts at 0, so a step that never runs fails the test as well.
    view->timeline->at(5.95f, [&] { holdAtLastStep = hold(); });
    view->handleFinishGame(5);
    bench.run(6.2);
    EXPECT_GT(holdAtLastStep, 0);
    EXPECT_EQ(hold(), 0);
}

TEST_F(Rounds, BrokenDataStopsNothing) {
    open(9009);
    sit({"an", "binh"}, "rjtable");
    GameView::holdEvents(100);
    // The text breaks off inside a key. The players seated before have to stay as they were.
    tell("stable", R"({"M": 5, "Id")");
    EXPECT_EQ(seated(), "an binh");
    table->flyChipToTable({}, {500, 500}, 100, true);
    // The Ref keeps the chip alive once the table lets go of it, so its parent can still be asked
    // for.
    const Ref<Chip> chip = table->listChip[0];
    // Even a result that can't be read ends the round: the chip leaves the table, and two steps
    // later the hold of 100 seconds is gone.
    tell("finish", R"([{"N": "an",)");
    EXPECT_FALSE(chip->parent());
    bench.steps(2);
    EXPECT_EQ(hold(), 0);
    EXPECT_EQ(table->stateGame, GameView::WAITING);
}

TEST_F(Rounds, ATurnRunsOutOnce) {
    open(9009);
    sit({"an", "binh"}, "rjtable");
    int ends = 0;
    table->setTurn(
        "binh", [&] { ++ends; }, 3);
    EXPECT_TRUE(table->getPlayer("binh")->inTurn);
    bench.run(1);
    // A turn for a name that nobody at the table has ends binh's turn without calling his
    // callback: after 1 + 3 seconds his 3 are over and the count is still 0.
    table->setTurn("nobody", nullptr, 3);
    bench.run(3);
    EXPECT_EQ(ends, 0);
    table->setTurn(
        "binh", [&] { ++ends; }, 3);
    // Two seconds more than the turn lasts, so a callback that fired again would be counted.
    bench.run(5);
    EXPECT_EQ(ends, 1);
    EXPECT_FALSE(table->getPlayer("binh")->view->turnRing->isVisible());
}

TEST_F(Rounds, LeavingWaitsForTheEndAndCanBeTakenBack) {
    open(9009);
    sit({"an", "binh"}, "rjtable");
    sent.forget();
    back();
    back();  // the second tap of a double one
    EXPECT_EQ(table->btnBack->opacity(), 150);
    EXPECT_TRUE(bench.shows(CFS("minidice_sign_leave_table")));
    // The pause sets the next tap apart from the double one, so it counts as a new wish and takes
    // the leaving back. The opacity tells the two states apart: 150 while leaving is pending, 255
    // otherwise.
    bench.run(0.5);
    back();
    EXPECT_EQ(table->btnBack->opacity(), 255);
    bench.run(0.5);
    back();
    // The third wish stands, but nothing is sent while the round runs. The request goes out with
    // the end one second later.
    EXPECT_FALSE(hasAskedToLeave());
    table->handleFinishGame(1);
    bench.run(1.1);
    EXPECT_TRUE(hasAskedToLeave());
}

TEST_F(Rounds, TheTableClosesInEveryState) {
    struct {
        int state;
        float hold;              // of the events, when the server lets me go
        // With atLeast at 0 the table has to be gone right after leave(). Otherwise it must still
        // be there at atLeast and gone by atMost, so the last case is looked at after 29 and after
        // 52 seconds.
        double atLeast, atMost;  // seconds until the table is gone
    } const cases[] = {{GameView::WAITING, 0, 0, 0},
                       {GameView::VIEWING, 0, 0, 0},
                       {GameView::PLAYING, 0, 5, 21},
                       {GameView::PLAYING, 30, 29, 52}};
    for (auto& one : cases) {
        open(9009);
        sit({"an", "binh"});
        table->stateGame = one.state;
        GameView::holdEvents(one.hold);
        screens.pendingLeaveReport = R"({"tableid": 7, "curGameID": 9009})";
        table->leave();
        bench.run(one.atLeast);
        EXPECT_EQ(bool(table->parent()), one.atLeast > 0);
        bench.run(one.atMost - one.atLeast);
        EXPECT_FALSE(table->parent()) << one.state;
        EXPECT_FALSE(screens.gameView);
        EXPECT_EQ(hold(), 0);
        EXPECT_EQ(screens.pendingLeaveReport, "");
        EXPECT_TRUE(screens.gameListView);
        EXPECT_EQ(session.user->ag, 5'000);
        bench.step();
    }
}

TEST_F(Rounds, ALostLinkEndsTheTableAndTheNextOneIsFresh) {
    for (const int state : {GameView::WAITING, GameView::PLAYING, GameView::VIEWING}) {
        // Cleared on each pass, so that the check after reconnectGame() can't be met by the login
        // view of the pass before.
        screens.loginView = nullptr;
        open(8802);
        sit({"an", "binh"});
        table->stateGame = state;
        table->setTurn("binh", nullptr, 5);
        table->flyChipToTable({}, {500, 500}, 100, true);
        tellMore(R"({"evt": "am", "N": "an", "M": 500})");
        back();
        table->handleFinishGame(3);
        screens.reconnectGame();
        EXPECT_FALSE(screens.gameView);
        EXPECT_TRUE(screens.loginView);
        EXPECT_EQ(hold(), 0);
        // Longer than the turn's 5 seconds and the round's 3, so anything left over from the old
        // table would go off here, before the next one opens.
        bench.run(6);

        open(8802);
        sit({"an", "binh"}, "rjtable");
        // The tap on the old table's back button must not carry over.
        EXPECT_FALSE(table->isRegisterLeave);
        EXPECT_EQ(seated(), "an binh");
    }
}

TEST_F(Rounds, ARoundThatEndsLetsMeGo) {
    open(9009);
    sit({"an", "binh"}, "rjtable");
    table->leave();
    table->handleFinishGame(2);
    table->stopTicks();
    // 1.9 is just short of the round's 2 seconds. The table is still open then, and gone by 3.1.
    bench.run(1.9);
    EXPECT_TRUE(screens.gameView);
    bench.run(1.2);
    EXPECT_FALSE(screens.gameView);
}

TEST_F(Rounds, ChangingTheTableIsRefusedWhileOneRuns) {
    open(9009);
    sit({"an", "binh"}, "rjtable");
    sent.forget();
    table->onDoiBanClick(nullptr);
    EXPECT_FALSE(session.isChangeTable);
    EXPECT_TRUE(bench.shows(CFS("txt_intable")));
    table->stateGame = GameView::WAITING;
    table->onDoiBanClick(nullptr);
    EXPECT_TRUE(session.isChangeTable);
    EXPECT_TRUE(hasAskedToLeave());
    back();  // now he only wants to leave
    EXPECT_FALSE(session.isChangeTable);
}

TEST_F(Rounds, WhoHasNoChipsLeftIsToldWhereToGetSome) {
    open(9009);
    tell("stable", R"({"M": 1, "Id": 7, "T": 1, "ArrP": [)" + seat("an", 0) + "]}");
    table->leave();
    bench.run(0.5);
    EXPECT_TRUE(bench.shows(CFS("txt_not_enough_money_gl")));
    EXPECT_TRUE(bench.shows(CFS("txt_shop")));
}

TEST_F(Rounds, TheStudTablesChipsAreNotAllThatIHave) {
    open(8808);
    sit({"an", "binh"});
    // AG is the purse and chipStack what lies on this table. The player's money follows the stack,
    // while leaving has to bring the purse back to the user.
    tell("jtable", R"({"N": "an", "AG": 12345, "chipStack": 900})");
    EXPECT_EQ(table->me->money, 900);
    table->leave();
    EXPECT_EQ(session.user->ag, 12'345);
}

// Such as the daily bonus of a player whom the server seats again at once.
TEST_F(Rounds, APopupOnTheGameListIsStillTheOpenOneAfterAVisitToATable) {
    screens.showGameList();
    screens.addPopupGiftCode("code");
    // Kept to compare addresses later: the popup has to be the very same object, not a new one of
    // the same type.
    const BasePopup* const popup = GameUIManager::livePopup(POPUP_TYPE::GIFT_CODE);
    ASSERT_TRUE(popup);
    open(9009);
    // Opened at the table, so it has to go with the table, unlike the one that belongs to the game
    // list.
    screens.addPopupBinhRule();
    table->leave();
    EXPECT_FALSE(GameUIManager::livePopup(POPUP_TYPE::BINH_RULE));
    EXPECT_EQ(GameUIManager::livePopup(POPUP_TYPE::GIFT_CODE), popup);
    EXPECT_TRUE(BasePopup::isAnyOpen());
}
