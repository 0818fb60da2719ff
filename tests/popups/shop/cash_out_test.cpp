/*
 * Plays the cash-out popup against the practice server, from choosing an amount to cancelling the
 * request. Pressing an amount that the player can pay opens a form, and confirming the form sends
 * getgift once its entries are valid. The history tab then lists the request, and cancelling there
 * returns the chips. Answers are delayed or withheld to show that a late or absent one neither
 * repeats a request nor disturbs another tab.
 */
#include "tests/popups/shop/shop_fixture.h"

namespace {

struct CashOut : testing::Test, ShopFixture {
    CashOut() { arrive(5'000'000); }
    static DTView* popup() { return DTView::getInstance(); }
    // The second child of a row is its button. at() throws if the row or the child doesn't exist,
    // so a changed layout fails here instead of pressing something else.
    void pressAmount(int row) { press(popup()->list->rows().at(row)->children().at(1)); }
    void confirm() { press(popup()->form->confirmButton.get()); }
};

}  // namespace

TEST_F(CashOut, IsCheckedSentListedAndCancelled) {
    openCashOut();
    // The third amount is above his 5,000,000 chips, so he gets a dialog and no form.
    pressAmount(2);
    expectDialog(CFS("txt_koduchip"));
    EXPECT_FALSE(popup()->form);

    pressAmount(1);  // all that he has
    // The number is asked for twice. An empty second box and a differing one have dialogs of their
    // own, and neither may send anything.
    fill(popup()->form, {"0987654"});
    confirm();
    expectDialog(CFS("txt_WingnotEm"));
    fill(popup()->form, {"0987654", "987654"});
    confirm();
    expectDialog(CFS("txt_WingnotSame"));
    EXPECT_EQ(server.count("getgift"), 0);

    fill(popup()->form, {"0987654", "0987654"});
    confirm();
    EXPECT_EQ(server.last("getgift"),
              engine::format(R"({"evt":"getgift","Id":%d,"CashValue":5.0,"WingId":"0987654"})", me().id));
    expectDialog("Your request is with us.");
    EXPECT_EQ(user().ag, 0);
    EXPECT_EQ(engine::store::getText("lastAsiaIdCO"), "0987654");

    press(IMG_POPUP_BASE_BTN_CLOSE_PNG);
    press("history");
    for (const char* cell : {"14-11-2023\n22:13", "5,000,000", "5.0", "0987654"})
        EXPECT_TRUE(bench.shows(cell)) << cell;
    press("Cancel");
    expectDialog("Your chips are back.");
    // A cancelled request keeps its row and only changes its state.
    EXPECT_EQ(popup()->list->rowCount(), 1);
    EXPECT_TRUE(bench.shows("Cancelled"));
    EXPECT_EQ(user().ag, 5'000'000);
    // These digits are part of the full number too, so this one search covers both entries.
    EXPECT_FALSE(bench.hasLogged("987654"));
}

TEST_F(CashOut, ADoubleTapCashesOutOnceHoweverFastTheAnswer) {
    openCashOut();
    pressAmount(0);
    fill(popup()->form, {"1", "1"});
    // The request is left without an answer, so the second tap meets one that is still open.
    server.answers["getgift"] = {};
    confirm();
    confirm();
    EXPECT_EQ(server.count("getgift"), 1);

    server.delay = 12;
    bench.run(11);
    // The block on a second request must outlive the popup: a new popup with a new form still
    // sends none.
    close(popup());
    openCashOut();
    pressAmount(0);
    fill(popup()->form, {"1", "1"});
    confirm();
    EXPECT_EQ(server.count("getgift"), 1) << "on a link that stands still nothing is lost";
    server.delay = 0;
    bench.run(30);  // the server has spoken since, and said nothing of it
    // A refusal allows another try and doesn't store the number. The next try is accepted, and the
    // tap after it sends nothing, which makes three requests in all.
    server.answers["getgift"] = {R"({"evt": "getgift", "status": false})"};
    confirm();
    EXPECT_EQ(engine::store::getText("lastWingIdCO"), "");
    server.answers["getgift"] = {R"({"evt": "getgift", "status": true})"};
    confirm();
    confirm();
    EXPECT_EQ(server.count("getgift"), 3);
    EXPECT_EQ(engine::store::getText("lastWingIdCO"), "1");
}

TEST_F(CashOut, ALateHistoryLeavesAnotherTabAlone) {
    me().payouts.push_back({1, "555", 1, 1'000'000});
    openCashOut();
    // The answer takes a second, by which time the player is back on the first tab. It is kept in
    // the configuration, but the three rows on screen stay.
    server.delay = 1;
    press("history");
    press("wing");
    bench.run(1);
    ASSERT_EQ(config().listHistoryDT.size(), 1u);
    EXPECT_FALSE(bench.shows("555"));
    EXPECT_EQ(popup()->list->rowCount(), 3);

    screens().addPopupDt(1);
    bench.run(0.5);
    EXPECT_EQ(popup()->list->rowCount(), 0);
    bench.run(1);
    EXPECT_TRUE(bench.shows("555"));
}

TEST_F(CashOut, TheGroupedProviderOnlyShowsItsAmounts) {
    openCashOut(everyProvider);
    press("card");
    EXPECT_TRUE(bench.shows("0.5$"));
    press("OWN");
    EXPECT_TRUE(bench.shows("0.7$"));
    // An amount of this provider is there to be read only: pressing it opens no form.
    pressAmount(0);
    EXPECT_FALSE(popup()->form);
    press("wing");
    EXPECT_FALSE(popup()->subTabs);
}

TEST_F(CashOut, AgenciesHaveTheButtonsThatTheyCanAnswer) {
    openCashOut(everyProvider);
    press("agency");
    const auto calls = bench.all(IMG_POPUP_EXCHANGE_ICON_CALL_PNG);
    ASSERT_EQ(calls.size(), 1u);
    EXPECT_EQ(bench.all(IMG_POPUP_EXCHANGE_ICON_MESSAGE_PNG).size(), 2u);
    press(calls[0]);
    EXPECT_EQ(javaCalls(69), Texts{"21012 345"});
    // The height is that of the agency without a telephone, and the x is that of the other's call
    // button. Its message button has moved into that place.
    bench.tap(engine::Point{calls[0]->worldPlace().x, bench.find("Messages only")->worldPlace().y});
    EXPECT_EQ(bench.openedUrls, Texts{"http://chat.test/2"});
}
