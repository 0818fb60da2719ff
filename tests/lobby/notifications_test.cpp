// A tap on a notification signs the player in once, and not again after he has signed out.
#include "tests/support/lobby_fixture.h"

namespace {

struct NotificationClick : testing::Test, LobbyFixture {
    NotificationClick() {
        signIn();
        engine::store::set("LAST_LOGIN_TYPE", 1);
        bench.run(2);
        config().allowPushOffline = true;
    }
    void comeBack(const std::function<void()>& meanwhile = [] {}) {
        bench.toBackground();
        meanwhile();
        bench.toForeground();
        bench.run(2);
    }
    static void tapGiftCode() { activity::say(117, "GIFT"); }
};

}  // namespace

TEST_F(NotificationClick, DoesNotUndoSigningOut) {
    comeBack(tapGiftCode);
    EXPECT_EQ(engine::store::getInt("idClickNotification", -1), -1);
    activity::say(143, R"({"TypeAction": "GIFTCODE", "Data": "GIFT"})");  // nothing acts on this one
    session().logout();
    comeBack();
    screens().loginView->autoLoginNoti();  // as each new configuration does
    bench.run(2);
    EXPECT_FALSE(session().isLogin);
}

TEST_F(NotificationClick, SignsInOnceFromTheLoginScreen) {
    comeBack();
    session().logout();
    comeBack(tapGiftCode);
    ASSERT_TRUE(session().isLogin);
    bench.run(2);
    EXPECT_EQ(engine::store::getInt("idClickNotification", -1), -1);
    EXPECT_EQ(engine::store::getInt("idClickNotificationInApp", -1), -1);
}
