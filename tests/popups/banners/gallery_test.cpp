// The practice banners, and news made of their pictures.
#include "tests/support/gallery.h"

#include "cmake/build_paths.h"
#include "tests/popups/banners/banner_fixture.h"

// Takes pictures of the practice banners as popup and carousel pages, and of a news entry, once
// for each edition. The constructor stores the edition's language before it signs in, and filled()
// puts the web server's address and the language's picture ending into the texts. Each picture is
// taken after a helper has let the scene come to rest.
class Gallery : public GalleryOf<BannerFixture<>> {
protected:
    Gallery() : GalleryOf("banners", screen(10)) {
        engine::store::set("language_client", GetParam().language);
        enterQuietly();
    }
    std::string filled(const std::string& text) {
        // For KH, shop%twin%.png becomes shop_cam.png, otherwise shop.png. The std::string makes
        // this a comparison of text even if the language is a char pointer.
        return StringUtil::replaceAll(StringUtil::replaceAll(text, "%web%", servers.web.url()), "%twin%",
                                      GetParam().language == std::string("KH") ? "_cam" : "");
    }
};
INSTANTIATE_TEST_SUITE_P(Banners, Gallery, editions(), editionName);

TEST_P(Gallery, PopupCarouselAndNews) {
    const std::string list = std::string(build_paths::sources) + "/practice/tracking/banners.json";
    screens().handleBannerSIO(json::parse(filled(engine::files::readText(list))));
    ASSERT_TRUE(awaitPopup("blackjack"));
    picture("popup");
    closePopup();
    openCarousel();
    ASSERT_EQ(carousel()->listBannerView.size(), config().listBannerManagerData.size());
    // The loop relies on the carousel starting at the first page and turning in list order, so
    // that each picture gets the id of the page it shows.
    for (auto& each : carousel()->listBannerView) {
        EXPECT_FALSE(each->buttons.at(0)->children().empty()) << "a button has its picture";
        picture(each->data->id);
        turn("next");
    }
    turn(IMG_POPUP_BASE_BTN_CLOSE_PNG);

    servePicture("plain.png", 240, 100);
    // The three buttons cover an offer without a bonus, one with a bonus and one with very long
    // amounts in the second style. The last ccost still fits a signed 32-bit integer, whose limit
    // is 2,147,483,647.
    pushNews({filled(R"({"type": 20, "_id": "a", "url": "%web%/banners/shop%twin%.png", "arrButton": [
        {"btn": "%web%/plain.png", "pos": [-0.32, -0.38], "value": "500,000 Chip", "ccost": 1},
        {"btn": "%web%/plain.png", "pos": [0, -0.38], "value": "1,000,000 Chip", "bonus": "+100,000 Chip", "ccost": 2},
        {"btn": "%web%/plain.png", "pos": [0.32, -0.38], "value": "999,000,000,000 Chip",
         "bonus": "+1,998,000,000,000 Chip", "styleButton": 2, "ccost": 2000000000}]})")});
    ASSERT_TRUE(awaitNews("a"));
    picture("news");
}
