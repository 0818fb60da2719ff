// Away and back again.
#include <gtest/gtest.h>

#include "core/ConfigLoader.h"
#include "core/managers.h"
#include "engine/clock.h"
#include "table/view/GameView.h"
#include "tests/core/launch_fixture.h"

namespace {

class Background : public testing::Test, public Launch {
protected:
    Background() {
        start();
        // ASSERT_ macros can't be used in a constructor, hence EXPECT_.
        EXPECT_TRUE(waitsForLogin(30));  // when it appears, it closes all dialogs
        bench.clearLog();
    }
    void leaveFor(int milliseconds) {
        bench.toBackground();
        // Set after leaving and before returning, so that the return finds the given time gone by;
        // a step then lets its effects show.
        bench.setClock(engine::milliseconds() + milliseconds);
        bench.toForeground();
        bench.step();
    }
    bool isWarned() { return bench.shows(CFS("low_network")); }
};

}  // namespace

TEST_F(Background, AWarningComesAfterMoreThanAMinute) {
    session().timeDice = 100;
    leaveFor(59'000);
    EXPECT_EQ(session().timeDice, 40);
    leaveFor(-3'600'000);  // the clock was set
    // A clock set back counts as no time away, and only the one that came on top of the 59 seconds
    // above is taken: 40 becomes 39.
    EXPECT_EQ(session().timeDice, 39);
    leaveFor(60'000);
    EXPECT_FALSE(isWarned());
    EXPECT_FALSE(config().isTimeAllowExceeded);
    // The limit itself is still allowed: 60,000 ms passed above, 60,001 don't.
    leaveFor(60'001);
    EXPECT_TRUE(isWarned());
    EXPECT_TRUE(config().isTimeAllowExceeded);
    leaveFor(60'001);
    EXPECT_EQ(bench.all(CFS("low_network")).size(), 1u);
}

// Its round has gone on without the player, so the table is taken up anew from the server.
TEST_F(Background, AnOpenTableReconnectsHoweverShortTheAbsence) {
    const engine::Ref<GameView> table = new GameView;
    // The first login screen goes, so that the one found at the end must be a new one.
    screens().loginView->remove();
    screens().gameView = table;
    auto& session = *GamePlayManager::getInstance();
    session.curGameId = 9009;
    session.account = session.password = "sokha";
    leaveFor(1000);
    EXPECT_TRUE(bench.hasLogged("connect to ip"));
    EXPECT_FALSE(isWarned());
    EXPECT_FALSE(screens().gameView);
    EXPECT_TRUE(screens().loginView);
}

TEST_F(Background, ReturningTwiceOrAfterANewStartDoesNothing) {
    leaveFor(1000);
    session().timeDice = 100;
    // The game is in front since leaveFor(), so there is no absence to count.
    bench.toForeground();
    EXPECT_EQ(session().timeDice, 100);
}
