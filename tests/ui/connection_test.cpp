// What the player sees when the server falls silent, and while an answer is awaited.
#include <gtest/gtest.h>

#include "core/managers.h"
#include "lobby/LoginView.h"
#include "table/view/GameView.h"
#include "tests/core/launch_fixture.h"
#include "tests/support/screens_fixture.h"
#include "ui/ProgressLayer.h"
#include "ui/layers.h"

namespace {

// The game after a login, with some screen in place of the login's.
class Silence : public testing::Test, public Launch {
protected:
    // Waits for the login screen before replacing it, since it would otherwise appear later, over
    // the test's own screen. Open dialogs and the running wait are removed as well, because
    // silence is not counted while an answer is awaited.
    Silence() {
        start();
        bench.runUntil([this] { return bool(screens.loginView); });
        screens.loginView->remove();
        screens.loginView = nullptr;
        screens.clearAllSysPop();
        screens.closeProgressLayer();
        screen->setName("some screen");
        screens.rootNode->add(screen);
        // The count and the test's clock start together, so the seconds in the tests are seconds
        // of silence.
        session().timeWithoutPacket = 0;
        session().isLogout = false;
        begin = bench.now();
    }
    bool hasIcon() { return bench.scene()->child(layers::networkTag); }
    // Takes a moment counted from the start of the silence, not a length of time, so the steps of
    // a test do not add up.
    void silentUntil(double second) { bench.runTo(begin + second); }

    GameUIManager& screens = *GameUIManager::getInstance();
    engine::Ref<engine::Node> screen = engine::Node::create();
    double begin = 0;
};

class Waiting : public testing::Test, public ScreensFixture {
protected:
    Waiting() { session().isLogout = true; }  // nothing to reconnect to
};

}  // namespace

TEST_F(Silence, IsShownThenToldThenEnded) {
    // Each of the three limits is checked a tenth of a second before and after: the icon at 15
    // seconds, the message at 20, and the return to the login at 25.
    silentUntil(14.9);
    EXPECT_FALSE(hasIcon());
    silentUntil(15.1);
    EXPECT_TRUE(hasIcon());
    silentUntil(19.9);
    EXPECT_FALSE(bench.shows(CFS("reconnecting")));
    silentUntil(20.1);
    EXPECT_TRUE(bench.shows(CFS("reconnecting")));
    silentUntil(24.9);
    EXPECT_TRUE(screen->parent());
    EXPECT_FALSE(screens.loginView);
    silentUntil(25.1);
    EXPECT_FALSE(screen->parent());
    EXPECT_TRUE(screens.loginView);
    EXPECT_FALSE(hasIcon());
    EXPECT_EQ(session().timeWithoutPacket, -1);
    EXPECT_TRUE(session().isReconnected);
}

TEST_F(Silence, DoesNotCountWhileAnAnswerIsAwaitedOrAnotherServerIsSought) {
    // The wait lasts 30 seconds and so is still running at 29. The count must stand at 0 by then,
    // not merely be below a limit.
    screens.showProgressLayer(true, 30);
    silentUntil(29);
    EXPECT_EQ(session().timeWithoutPacket, 0);
    screens.closeProgressLayer();
    session().isChangingServer = true;
    // This is far beyond the 25 seconds that would otherwise end the game, so only the change of
    // server can have kept the screen.
    silentUntil(60);
    EXPECT_TRUE(screen->parent());
}

TEST_F(Silence, WhoIsThrownOutAtATableIsAtTheLogin) {
    // The session is given a game and an open table, since the scene's name must follow the forced
    // sign-out and not what was open before it.
    session().curGameId = 9009;
    const engine::Ref<GameView> table = new GameView;
    screens.gameView = table;
    screens.rootNode->add(table);
    session().forceLogout();
    EXPECT_EQ(session().getCurrentSceneName(), "LOGINVIEW");
}

TEST_F(Silence, TheNextLoginIsAwaitedToo) {
    // With an account and password at hand, OK can sign in again. By 21 seconds the wait has
    // turned into a question, and the answer must bring both the login screen and a new wait.
    session().account = session().password = "sokha";
    screens.showProgressLayer(false, 0);
    silentUntil(21);
    bench.tap(CFS("ok"));
    EXPECT_TRUE(screens.loginView);
    EXPECT_TRUE(screens.progressLayer);
}

TEST_F(Waiting, EndsByItselfOrWithAQuestion) {
    // With true the wait closes by itself when its seconds are over. With false it stays and asks
    // the player, and not before about 20 seconds, even if only 1 was given.
    screens.showProgressLayer(true, 5);
    screens.showProgressLayer(false, 1);  // changes nothing
    bench.run(4.9);
    EXPECT_TRUE(screens.progressLayer);
    bench.run(0.2);
    EXPECT_FALSE(screens.progressLayer);

    for (const char* answer : {"ok", "label_cancel"}) {
        session().isLoggingIn = true;
        screens.showProgressLayer(false, 1);
        bench.run(19.9);
        EXPECT_FALSE(bench.shows(CFS("low_network")));
        bench.run(1);
        // A second after the limit there is still just one question, and the wait lies beneath it
        // until the player answers.
        EXPECT_EQ(bench.all(CFS("low_network")).size(), 1u);
        EXPECT_TRUE(screens.progressLayer);
        bench.tap(CFS(answer));
        EXPECT_FALSE(screens.progressLayer);
        EXPECT_FALSE(bench.shows(CFS("low_network")));
        // OK gives up the login that was under way, while cancel leaves the flag set. The
        // std::string makes this a comparison of texts; two plain literals would be compared by
        // address.
        EXPECT_EQ(session().isLoggingIn, answer == std::string("label_cancel"));
    }
}

TEST_F(Waiting, OnlyItsOwnAnswerEndsIt) {
    screens.waitFor(Answer::shop, false, 10);
    EXPECT_FALSE(screens.takeAnswer(Answer::player));
    EXPECT_TRUE(screens.progressLayer);
    // A new wait takes the place of the old one, so the shop's answer comes too late now. An
    // answer that is taken is used up, which is why a second one is refused.
    screens.waitFor(Answer::login, false, 10);
    EXPECT_FALSE(screens.takeAnswer(Answer::shop));
    EXPECT_TRUE(screens.takeAnswer(Answer::login));
    EXPECT_FALSE(screens.progressLayer);
    EXPECT_FALSE(screens.takeAnswer(Answer::login)) << "a second one";

    // A wait that closed by itself still takes its late answer. Only a goOn() after that makes the
    // answer unwelcome; the one during the wait changes nothing.
    for (const bool goesOn : {false, true}) {
        screens.waitFor(Answer::player, true, 2);
        screens.goOn();
        bench.run(2.1);
        EXPECT_FALSE(screens.progressLayer);
        if (goesOn) screens.goOn();
        EXPECT_EQ(screens.takeAnswer(Answer::player), !goesOn);
    }

    screens.waitFor(Answer::shop, false, 10);
    bench.run(21);
    screens.closeLostWarnings();  // as after a minute in the background
    // The question must come back by itself in this half second, as the tap on cancel needs it.
    bench.run(0.5);
    bench.tap(CFS("label_cancel"));
    EXPECT_FALSE(screens.takeAnswer(Answer::shop)) << "he has given it up";
}

TEST_F(Waiting, AQuestionThatTheAnswerOvertookDoesNothing) {
    for (const char* answer : {"ok", "label_cancel"}) {
        screens.showProgressLayer(false, 1);
        bench.run(21);
        // The first wait ends after its question has come up, and a second one starts. A button of
        // the old question must neither close the new wait nor touch the login.
        screens.closeProgressLayer();
        session().isLoggingIn = true;
        screens.showProgressLayer(true, 5);
        bench.tap(CFS(answer));
        EXPECT_TRUE(session().isLoggingIn);
        EXPECT_TRUE(screens.progressLayer);
        screens.closeProgressLayer();
    }
}
