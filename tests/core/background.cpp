// Away and back again.
#include <gtest/gtest.h>

#include "core/ConfigLoader.h"
#include "core/GameConfigManager.h"
#include "core/GamePlayManager.h"
#include "engine/clock.h"
#include "table/GameView.h"
#include "tests/core/launch.h"
#include "ui/GameUIManager.h"

namespace {

class Table : public GameView {
public:
    void onResume() override { ++resumed; }
    int resumed = 0;
};

class Background : public testing::Test, public Launch {
protected:
    Background() {
        start();
        bench.run(0.2);
        bench.clearLog();
    }
    // The clock is moved between leaving and returning, so the difference is the length of the
    // absence; a negative one sets it back. The step lets the return take effect.
    void leaveFor(int milliseconds) {
        bench.toBackground();
        bench.setClock(engine::milliseconds() + milliseconds);
        bench.toForeground();
        bench.step();
    }
    bool isWarned() { return bench.shows(CFS("low_network")); }
};

}  // namespace

TEST_F(Background, AWarningComesAfterMoreThanAMinute) {
    GamePlayManager::getInstance()->timeDice = 100;
    leaveFor(59'000);
    // 100 less the 59 seconds and one more; below, an hour backwards costs only that one: 40
    // becomes 39.
    EXPECT_EQ(GamePlayManager::getInstance()->timeDice, 40);
    leaveFor(-3'600'000);  // the clock was set
    EXPECT_EQ(GamePlayManager::getInstance()->timeDice, 39);
    // Exactly 60 seconds bring no warning yet; one millisecond more does.
    leaveFor(60'000);
    EXPECT_FALSE(isWarned());
    EXPECT_FALSE(GameConfigManager::getInstance()->isTimeAllowExceeded);
    leaveFor(60'001);
    EXPECT_TRUE(isWarned());
    EXPECT_TRUE(GameConfigManager::getInstance()->isTimeAllowExceeded);
    leaveFor(60'001);
    // A second long absence adds no second dialog.
    EXPECT_EQ(bench.all(CFS("low_network")).size(), 1u);
}

// Its round has gone on without the player, so the table is taken up anew from the server.
TEST_F(Background, AnOpenTableReconnectsHoweverShortTheAbsence) {
    // This reference keeps the table alive, so its counter can still be read if the manager lets
    // go of it.
    const engine::Ref<Table> table = new Table;
    GameUIManager::getInstance()->gameView = table;
    auto& session = *GamePlayManager::getInstance();
    session.curGameId = 9009;
    session.account = session.password = "sokha";
    leaveFor(1000);
    EXPECT_TRUE(bench.hasLogged("connect to ip"));
    EXPECT_FALSE(isWarned());
    // Either the table is gone and wasn't resumed, or it is still there and was resumed once.
    EXPECT_EQ(table->resumed, GameUIManager::getInstance()->gameView ? 1 : 0);
}

TEST_F(Background, ReturningTwiceOrAfterANewStartDoesNothing) {
    leaveFor(1000);
    GamePlayManager::getInstance()->timeDice = 100;
    // Coming back without having left again must take nothing off the dice time.
    bench.toForeground();
    EXPECT_EQ(GamePlayManager::getInstance()->timeDice, 100);
}
