// Shop, gift code, cash-out and missions as pictures: usual, empty, and with the longest texts.
#include "tests/support/gallery.h"
#include "tests/popups/shop/shop_fixture.h"

namespace {

const std::string longText = "A title that is far longer than anybody has planned for, and goes on";

// The first element is there before the loop, so a count of 3 gives [e,e,e], while 1, 0 or less
// gives [e].
std::string repeated(const std::string& element, int count) {
    std::string list = element;
    while (--count > 0) list += "," + element;
    return "[" + list + "]";
}

// The long text is put in after the whole list has been built, so one call reaches every level of
// it.
std::string withLongTexts(const std::string& list) {
    return StringUtil::replaceAll(list, "LONG", longText);
}

class Gallery : public GalleryOf<ShopFixture> {
protected:
    Gallery() : GalleryOf("shop", screen(5)) {
        // The language has to be stored before arrive(), which starts the game and builds the
        // lobby's texts.
        engine::store::set("language_client", GetParam().language);
        arrive(12'345'678);
    }
};

}  // namespace

INSTANTIATE_TEST_SUITE_P(Shop, Gallery, editions(), editionName);
INSTANTIATE_TEST_SUITE_P(Narrow, Gallery, testing::Values(Edition{"EN", 960}, Edition{"KH", 960}),
                         editionName);

TEST_P(Gallery, Shop) {
    picture("bar");
    const engine::Node* const settings = screens().gameListView->menuButton;
    // The menu button must end within the width of the edition, which is only 960 in the narrow
    // ones.
    EXPECT_LE(settings->box().right(), GetParam().width);
    EXPECT_GE(screens().gameListView->chatButton->place().x, 285) << "clear of the player's name and chips";
    openShop();
    picture("store");
    // Each shop is closed before the next opens, so that a picture shows one popup and NTView's
    // instance is the new one.
    close(NTView::getInstance());
    openShop(everyPayment);
    press("CARDS");
    press("$2");
    fill(NTView::getInstance()->form, {"0123 4567"});
    picture("form");
    close(NTView::getInstance());

    const std::string items =
        R"([{"txtChip": "999,999,999,999,999", "txtPromo": "LONG", "txtBuy": "1,250,000 KHR",
        "txtBonus": "+1000% today"}, {"txtChip": "LONG", "txtBuy": "$1"}, {"txtChip": "50K ឈីប", "txtBuy": "៛4000"}])";
    const std::string children = repeated(R"({"title": "LONG"})", 8);
    // Nine groups, each with three items and eight children, are more than a usual shop holds.
    openShop(withLongTexts(
        repeated(R"({"title": "LONG", "items": )" + items + R"(, "child": )" + children + "}", 9)));
    picture("longest");
    close(NTView::getInstance());
    openShop(defaultShopList());
    // A single group leaves nothing to choose between, so the tabs are hidden.
    EXPECT_FALSE(NTView::getInstance()->tabs->isVisible());
    picture("oneGroup");
    close(NTView::getInstance());
    openShop("[]");
    picture("empty");
    close(NTView::getInstance());
    openGiftCode();
    picture("giftCode");
}

TEST_P(Gallery, CashOut) {
    openCashOut(everyProvider);
    press(CFS("ok"));
    picture("cashOutForm");
    press(IMG_POPUP_BASE_BTN_CLOSE_PNG);
    press("card");
    picture("cashOutGrouped");
    // The agency is changed before its tab is pressed, because the rows are built from these
    // records.
    config().listInfoAgency[2]->name = config().listInfoAgency[2]->id = longText;
    press("agency");
    picture("cashOutAgencies");
    press("history");
    picture("cashOutNoHistory");
    // The three rows have one status each. The last has no time and an amount and number far
    // beyond the usual, so it also shows what happens to an empty cell.
    server.tell(R"({"evt": "cashOutHistory", "data": [
        {"CashValueNew": "5.0", "CreateTime": 1700000000000, "WingId": "012345678", "status": 0},
        {"CashValueNew": "1.0", "CreateTime": 1690000000000, "WingId": "012345678", "status": 1},
        {"CashValueNew": "1000000000000.0", "WingId": "123456789012345678901234567890", "status": 2}]})");
    bench.run(0.6);
    picture("cashOutHistory");
    EXPECT_TRUE(bench.shows("1000000000000.0")) << "an amount was cut";
}

TEST_P(Gallery, Missions) {
    openMissions();
    press(IMG_POPUP_MISSION_BKG_CONTACT_ADMIN_PNG);
    picture("missionContact");
    close(MissionView::getInstance());
    // The switch and the player's data are set while the popup is closed, and the new one is built
    // from them.
    config().is_bl_fb = true;
    user().displayName = longText;
    user().ag = 999'999'999'999;
    user().vip = 7;
    openMissions();
    picture("missions");
    press(IMG_POPUP_MISSION_BKG_SHARE_CODE_PNG);
    picture("missionCode");
}
