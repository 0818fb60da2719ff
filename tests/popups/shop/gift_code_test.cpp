/*
 * Checks gift codes from the box to the chips they pay. A typed code goes to the server exactly as
 * it stands, while one from a notification is trimmed, stored, and forgotten once the box is
 * filled with it. A friend's id is a code too and pays both players. The codes themselves must not
 * appear in the log.
 */
#include "tests/popups/shop/shop_fixture.h"

namespace {

struct GiftCodes : testing::Test, ShopFixture {
    void send(const std::string& code) {
        openGiftCode();
        bench.tap(GiftCode::getInstance()->codeBox.get());
        bench.type(code);
        // Collect is hit twice in a row, and a test that counts one request shows that the second
        // tap is ignored.
        bench.tap("Collect");
        press("Collect");
    }
};

}  // namespace

TEST_F(GiftCodes, AreSentOnceAsTypedAndPayOnce) {
    arrive();
    send("WELCOME");
    EXPECT_EQ(server.count("GiftCode"), 1);
    EXPECT_FALSE(GiftCode::getInstance());
    screens().clearAllSysPop();
    // The player arrives with 15,000, so the code has paid 5,000 once.
    EXPECT_EQ(user().ag, 20'000);
    EXPECT_FALSE(bench.hasLogged("WELCOME"));

    send(" WELCOME");
    EXPECT_EQ(server.last("GiftCode"), R"({"evt":"GiftCode","C":" WELCOME"})");
    screens().clearAllSysPop();

    openGiftCode();
    press("Collect");
    expectDialog(CFS("error_empty"));
    EXPECT_TRUE(GiftCode::getInstance());
    EXPECT_EQ(server.count("GiftCode"), 2);
}

TEST_F(GiftCodes, AFriendsIdPaysBothWhatTheMissionPromises) {
    const practice::Person& inviter = createAccount(0, 0);
    arrive();
    // His own id pays nothing, the inviter's pays once, and its repetition pays nothing more.
    for (const int id : {me().id, inviter.id, inviter.id}) {
        SocketSend::sendGiftCode(std::to_string(id));
        bench.run(0.3);
    }
    EXPECT_EQ(user().ag, 15'000 + config().agInviteFriend2);
    EXPECT_EQ(inviter.gift, config().agInviteFriend);
}

TEST_F(GiftCodes, OfANotificationAreFilledInAndThenForgotten) {
    arrive();
    screens().onClickNotification("GIFTCODE", " \tSPRING\r\n", false);
    // A code of nothing but blanks leaves the box empty and doesn't use up the stored one.
    screens().addPopupGiftCode(" \n");
    EXPECT_EQ(GiftCode::getInstance()->codeBox->text(), "");
    EXPECT_EQ(screens().idClickNotification, 2);

    screens().addPopupGiftCode(engine::store::getText("giftcodenoti"));
    EXPECT_EQ(GiftCode::getInstance()->codeBox->text(), "SPRING");
    EXPECT_EQ(engine::store::getText("giftcodenoti"), "");
    EXPECT_EQ(engine::store::getInt("idClickNotification", -1), -1);
    EXPECT_EQ(screens().idClickNotification, -1);

    // The same must work while the game is running, where the code arrives as a message from the
    // activity.
    activity::say(117, "SUMMER");
    screens().idClickNotificationInApp = 2;
    bench.run(0.5);
    EXPECT_EQ(GiftCode::getInstance()->codeBox->text(), "SUMMER");
    EXPECT_FALSE(bench.hasLogged("SPRING") || bench.hasLogged("SUMMER"));
}
