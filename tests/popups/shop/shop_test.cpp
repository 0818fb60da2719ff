/*
 * Drives the shop popup through the whole game against the practice servers, from the tap on a
 * price to the chips in the account. Each Shop test starts signed in at the game list with 15,000
 * chips and with the earlier requests and calls forgotten. What a purchase does is read in several
 * places: the server's account, the game's own balance, the calls to the Java side and the
 * addresses given to the browser. The bench moves time on, so a test has to run it before it looks
 * at anything that slides in or is answered.
 */
#include <regex>

#include "network/purchases.h"
#include "table/Player.h"
#include "tests/popups/shop/shop_fixture.h"
#include "ui/layers.h"

namespace {

// The function of the Java side that is given a payment address; javaCalls(webView) lists those
// addresses in the order they were opened.
constexpr int webView = 6957;

struct Shop : testing::Test, ShopFixture {
    Shop() {
        activity::answer(webView, -1);
        arrive();
    }
    static NTView* shop() { return NTView::getInstance(); }
};

}  // namespace

// The offer adds 1,100,000 to the 15,000 he arrived with, and the account and the label must both
// show the sum.
TEST_F(Shop, APurchaseInTheStorePaysItsChipsAndClosingAsksForTheBalance) {
    openShop();
    press("$1.99");
    EXPECT_EQ(javaCalls(8), Texts{"chips_2"});
    expectDialog("Thank you! Your chips have arrived.");
    EXPECT_EQ(me().chips, 1'115'000);
    EXPECT_EQ(screens().gameListView->chipLabel->text(), "1,115,000");
    // A purchase is kept until the server has confirmed it, so an empty list means that nothing is
    // left to send again.
    EXPECT_TRUE(purchases::kept().empty());

    server.answers["uag"] = {};
    press(shop()->btnClose.get());
    EXPECT_FALSE(shop());
    EXPECT_EQ(server.count("uag"), 1);
    EXPECT_TRUE(config().isSkipConfirmMoney);
}

TEST_F(Shop, APurchaseAtATableReachesTheSeat) {
    sitDown(9009);
    screens().gameListView->onAddGold();
    ASSERT_TRUE(bench.runUntil(shop));
    bench.run(1);
    press("$1.99");
    expectDialog("Thank you! Your chips have arrived.");
    ASSERT_TRUE(screens().gameView->me);
    // The seat has its own copy of the money, which must follow the account while he sits there.
    EXPECT_EQ(screens().gameView->me->money, 1'115'000);
}

TEST_F(Shop, OpenedByNewsShowsTheStoredOffers) {
    session().gotoNapGold();
    bench.run(1);
    EXPECT_TRUE(bench.shows("$0.99"));
}

TEST_F(Shop, APurchaseWhoseConfirmationIsLostPaysOnce) {
    openShop();
    // Longer than the half second that press waits, so the chips are booked at the server while
    // the confirmation is still on its way.
    server.delay = 5;
    press("$0.99");
    ASSERT_EQ(me().chips, 515'000);
    ASSERT_EQ(purchases::kept().size(), 1u);
    // The confirmation is lost with the link. The game must send the kept purchase again, which
    // makes two "iap" requests, but the account stays at 15,000 + 500,000.
    server.cut();
    server.delay = 0;
    ASSERT_TRUE(bench.runUntil([] { return purchases::kept().empty(); }, 60));
    EXPECT_EQ(server.count("iap"), 2);
    EXPECT_EQ(me().chips, 515'000);
    EXPECT_EQ(user().ag, 515'000);
}

TEST_F(Shop, EachKindOpensItsAddress) {
    openShop(everyPayment);
    press("1K");  // the row, beside its button
    EXPECT_EQ(javaCalls(webView), Texts{engine::format("http://pay.test/a?u=%d", me().id)});

    press("CARDS");
    press("$2");
    // The first entry contains the key of the second field and a character that has a meaning in
    // addresses. The second field stays empty, so OK must refuse and keep what was typed.
    fill(shop()->form, {"PIN&x"});
    press("OK");
    expectDialog(CFS("txt_WingnotEm"));
    EXPECT_EQ(shop()->form->entries(), (Texts{"PIN&x", ""}));
    fill(shop()->form, {"PIN&x", "4711 "});
    press("OK");
    EXPECT_FALSE(shop()->form);

    press("OTHER");
    press("$5");
    // SERIAL became PIN%26x, and the PIN inside it was not taken for a key. Only the first PIN of
    // the address itself was replaced, the space after 4711 became %20, and the unknown kind
    // opened nothing.
    EXPECT_EQ(bench.openedUrls, Texts{"http://pay.test/PIN%26x?p=4711%20&again=PIN"});
    EXPECT_EQ(javaCalls(webView).size(), 1u);
    // What is typed into a payment form must not reach the log.
    EXPECT_FALSE(bench.hasLogged("4711"));
}

TEST_F(Shop, ASubGroupInheritsKindAndPricesButNoFields) {
    // Names the tab to open with. The shop empties it once used, so the next opening isn't bound
    // to it.
    config().shopItemKey = "Phone";
    openShop(everyPayment);
    EXPECT_EQ(config().shopItemKey, "");
    press("$3");
    // "Heir" is chosen first. It takes the kind and the price of "Phone" but not its field, so its
    // address goes out with NO still in it.
    EXPECT_TRUE(shop()->form->boxes.empty());
    press("OK");

    press("OWN");
    press("$3");
    fill(shop()->form, {"098765"});
    press("OK");
    EXPECT_EQ(javaCalls(webView), (Texts{"http://pay.test/NO", "http://pay.test/098765"}));
    EXPECT_FALSE(bench.hasLogged("098765"));

    press("BROWSER");
    // A weak pointer turns null when its node is destroyed, so it tells whether the rows were
    // built anew.
    const engine::Weak<engine::Node> row = shop()->priceList->rows().front();
    press("BROWSER");
    press("PHONE");
    EXPECT_TRUE(row) << "chosen tabs don't rebuild the list";
    press("$4");
    EXPECT_EQ(bench.openedUrls, Texts{"http://pay.test/b"});

    press("WEB");
    EXPECT_FALSE(shop()->subTabs);
    press("PHONE");
    EXPECT_EQ(shop()->subTabs->chosen(), 0);
}

// Uses the fixture directly instead of Shop, whose constructor signs in at once; here the language
// has to be set before that.
TEST(KhmerShop, HasNoEnglishWords) {
    ShopFixture game;
    engine::store::set("language_client", "KH");
    game.arrive(20'000'000);
    const auto expectKhmer = [&] {
        const std::string provider = "WING";
        // Three Latin letters in a row count as a word, so "$1", "1K" and "OK" pass. The
        // provider's name is the one exception.
        const std::regex word("[A-Za-z]{3,}");
        for (const std::string& text : game.bench.texts())
            EXPECT_TRUE(text == provider || !std::regex_search(text, word)) << text;
    };
    session().gotoNapGold();  // with the built-in list
    game.bench.run(1);
    ASSERT_TRUE(game.bench.shows("$0.99"));
    expectKhmer();
    game.close(NTView::getInstance());
    game.openShop();
    expectKhmer();
    game.press(NTView::getInstance()->tabs->tab(1));
    game.press("$1");
    expectKhmer();
    game.close(NTView::getInstance());

    game.openCashOut();
    const DTView& cashOut = *DTView::getInstance();
    // A tab's texts are on show only while it is chosen, so each is opened in turn.
    for (int tab = 0; tab < cashOut.tabs->rowCount(); ++tab) {
        game.press(cashOut.tabs->tab(tab));
        expectKhmer();
    }
}

TEST_F(Shop, ATopUpCardPaysOnceAtThePracticeServers) {
    openShop();
    press("TOP-UP CARD");
    press("$5");
    fill(shop()->form, {"12/34"});
    press("OK");
    // The same address is visited twice, and the second visit must not pay again: 15,000 +
    // 3,000,000 makes 3,015,000.
    for (int visits = 1; visits <= 2; ++visits) {
        screens().preLoadUrl(javaCalls(webView).at(0));
        // The web server counts by path, so its own address is cut off the front.
        const std::string path = javaCalls(webView)[0].substr(servers.web.url().size());
        ASSERT_TRUE(bench.runUntil([&] { return servers.web.count(path) == visits; }));
    }
    close(shop());
    EXPECT_EQ(user().ag, 3'015'000);
}

TEST_F(Shop, ATabShowsItsPictureFromTheSecondOpeningOn) {
    const std::string url = servers.web.url() + "/ava/qyx/1.png";
    openShop(R"([{"title": "Logo", "title_img": ")" + url + R"("}, {"title": "Plain"}])");
    EXPECT_TRUE(bench.shows("LOGO"));
    // The picture is fetched while the title stands in for it. Opening the shop again before the
    // file is there would show the title once more.
    ASSERT_TRUE(bench.runUntil([&] { return screens().getFileExistUrl(url); }));
    screens().addPopupNT();
    bench.run(0.5);
    EXPECT_FALSE(bench.shows("LOGO"));
    EXPECT_TRUE(bench.shows("PLAIN"));
}

TEST_F(Shop, OpenedByTheNewsHasTheBuiltInListUntilOneIsFetched) {
    session().gotoNapGold();
    bench.run(0.9);
    EXPECT_TRUE(bench.shows("$0.99"));
    // Opening from the news doesn't ask for a list. It shows the last one fetched, as the "1K" at
    // the end proves, or else the built-in one.
    EXPECT_EQ(servers.web.count("/infoChip"), 0);
    close(shop());

    openShop(everyPayment);
    close(shop());
    session().gotoNapGold();
    bench.run(0.9);
    EXPECT_TRUE(bench.shows("1K"));
}

TEST_F(Shop, LiesOverTheGameListATableOrTheSceneAndGoesWithThem) {
    // Without chips the choice of a game ends in the dialog that offers the shop.
    user().ag = 0;
    config().isHaveGold = false;
    screens().gameListView->onSelectGame(nullptr, 9009);
    ASSERT_TRUE(bench.runUntil([this] { return bench.shows(CFS("txt_not_enough_money_gl")); }, 20));
    bench.run(0.5);
    EXPECT_FALSE(bench.shows(CFS("txt_free_chips")));
    bench.tap(CFS("txt_shop"));
    ASSERT_TRUE(bench.runUntil(shop));
    EXPECT_EQ(shop()->parent(), screens().gameListView.get());
    EXPECT_EQ(shop()->z(), 10);
    close(shop());

    sitDown(9009);
    screens().gameListView->onAddGold();
    ASSERT_TRUE(bench.runUntil(shop));
    EXPECT_EQ(shop()->parent(), screens().gameView.get());
    EXPECT_EQ(shop()->z(), layers::top);
    screens().gameView->leave();
    ASSERT_TRUE(bench.runUntil([] { return !screens().gameView; }, 30));
    bench.run(0.5);
    EXPECT_FALSE(shop());

    session().gotoNapGold();
    // Held weakly, because signing out destroys the shop together with the scene's other popups.
    const engine::Weak<NTView> onScene = shop();
    EXPECT_EQ(onScene->parent(), bench.scene());
    session().logout(false);
    bench.run(0.1);
    EXPECT_FALSE(onScene);
}
