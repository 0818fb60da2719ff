// What is typed into the forms goes to the game server or to the payment page, and nowhere else.
#include "tests/popups/shop/shop_fixture.h"
#include "tests/support/tracking_fixture.h"

using Forms = ChannelTestOf<ShopFixture>;

TEST_F(Forms, KeepTheirEntriesOutOfTheLogAndTheTrackingChannel) {
    // All forms get the same digits, so one search at the end covers every entry.
    const std::string secret = "47114711";
    activity::answer(6957, -1);  // the web view stays open
    arrive(1'000'000);
    connect();
    // The filter is set before any form is opened, so that the channel mirrors the requests of the
    // whole test.
    hear(R"({"event":"filter","packetDetail":["all_sio"],"packet":["all_sio"]})");

    openShop(everyPayment);
    press("CARDS");
    press("$2");
    fill(NTView::getInstance()->form, {secret, secret});
    press("OK");
    press("PHONE");
    press("OWN");
    press("$3");
    fill(NTView::getInstance()->form, {secret});
    press("OK");
    // A payment page opens either in the browser or in the web view. Two payments make two pages,
    // whichever way each one went.
    EXPECT_EQ(bench.openedUrls.size() + javaCalls(6957).size(), 2u);
    close(NTView::getInstance());

    openCashOut();
    press(DTView::getInstance()->list->rows().at(0)->children().at(1));
    fill(DTView::getInstance()->form, {secret, secret});
    press(DTView::getInstance()->form->confirmButton.get());
    expectDialog("Your request is with us.");
    press(IMG_POPUP_BASE_BTN_CLOSE_PNG);
    press("history");
    // The player himself may see the number, in his history.
    EXPECT_TRUE(bench.shows(secret));
    press("Cancel");
    expectDialog("Your chips are back.");
    close(DTView::getInstance());

    openGiftCode();
    bench.tap(GiftCode::getInstance()->codeBox.get());
    bench.type(secret);
    press("Collect");
    // A code that is refused has been sent as well, and it must stay just as hidden.
    expectDialog("This code doesn't work.");

    std::string reported;
    for (auto& text : told()) reported += text + "\n";
    // Finding another request proves that the channel was reporting at all; otherwise the absence
    // of the digits would mean nothing. The log is checked in the same way below.
    EXPECT_NE(reported.find("cashOutHistory"), std::string::npos) << "the channel mirrors other requests";
    EXPECT_EQ(reported.find(secret), std::string::npos) << reported;
    EXPECT_TRUE(bench.hasLogged("cashOutHistory"));
    EXPECT_FALSE(bench.hasLogged(secret));
}
