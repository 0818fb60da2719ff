/*
 * Drives the carousel through turning, reopening, failed pictures and lists that arrive while it
 * is open. The tests push pages, open them by the button on the game list, turn and compare the id
 * of the current page. The helpers let half a second pass after each step, so checks see a page at
 * rest unless a test taps directly. The last test builds its own fixture because it needs a
 * narrower screen.
 */
#include "tests/popups/banners/banner_fixture.h"

class Carousel : public BannerTest {};

TEST_F(Carousel, TurnsByArrowsAndSwipes) {
    push({page("a"), page("b"), page("c")});
    openCarousel();
    // Going back from the first page wraps round to the last, from a to c.
    turn("previous");
    EXPECT_EQ(shownPage(), "c");
    // This tap lets no time pass, so the one in turn() arrives in mid-movement. One step from c
    // gives a, two would give b, and the ignored tap must be silent as well.
    bench.tap("next");
    bench.playedSounds.clear();
    turn("next");
    EXPECT_EQ(shownPage(), "a") << "the second tap came while the page moved";
    EXPECT_EQ(bench.playedSounds, Texts());

    const engine::Point leftEdge{345, 400};
    // Drags of 50 either way are too short. 51 to the right turns a to b, like the next arrow, and
    // 300 to the left goes back by a single page.
    for (const auto& [way, id] : {std::pair{50.f, "a"}, {-50.f, "a"}, {51.f, "b"}, {-300.f, "a"}}) {
        bench.press(leftEdge);
        bench.move(leftEdge + engine::Point{way, 0});
        bench.lift();
        bench.run(0.5);
        EXPECT_EQ(shownPage(), id) << way;
    }
    // Ten units further left lies outside the page, and a tap there closes the carousel.
    bench.tap(leftEdge - engine::Point{10, 0});
    EXPECT_FALSE(carousel());
}

TEST_F(Carousel, OpensAgainWithWholePages) {
    push({page("a"), page("b")});
    for (int opening = 0; opening < 2; ++opening) {
        openCarousel();
        turn("next");
        ASSERT_EQ(shownPage(), "b");
        EXPECT_EQ(carousel()->currentBanner()->scale(), 1);
        EXPECT_EQ(bench.all(IMG_POPUP_BASE_BTN_CLOSE_PNG).size(), 1u);
        turn(IMG_POPUP_BASE_BTN_CLOSE_PNG);
        EXPECT_FALSE(bench.scene()->child(layers::bannerTag));
    }
}

TEST_F(Carousel, IsOfferedOnceItsPagesHaveLoadedOrFailed) {
    // The text starts by closing a member name, so it can complete either "urlImg or "urlBtn.
    const std::string none = R"(":")" + servers.web.url() + R"(/none.png",)";
    push({page("failed", R"("urlImg)" + none)});
    ASSERT_TRUE(bench.runUntil([] { return screens().countBannerFullFail == 1; }));
    // Gives a button that wrongly appears the time to do so.
    bench.run(1.1);
    EXPECT_FALSE(screens().gameListView->bannerButton->isVisible()) << "there is nothing to show";

    push({page("empty", R"("urlImg":"",)"), page("a", "", R"("urlBtn)" + none),
          page("failed", R"("urlImg)" + none)});
    openCarousel();
    // Pages with an empty or failing picture drop out, but a stays although its button's picture
    // fails. A single page has neither arrows nor dots.
    EXPECT_EQ(carousel()->listBannerView.size(), 1u);
    EXPECT_FALSE(bench.shows("next"));
    EXPECT_FALSE(bench.shows(IMG_BANNER_DOT_BANNER_ACTIVE_PNG));
}

TEST_F(Carousel, KeepsItsPagesWhenANewListComesAndLetsItsPopupWait) {
    push({page("a"), page("b")});
    openCarousel();
    // The new list has no b, yet the open carousel can still turn to it. The popup comes after
    // closing, and only the next opening shows c.
    push({page("c"), banner("popup")});
    bench.run(2);
    turn("next");
    EXPECT_EQ(shownPage(), "b");
    EXPECT_EQ(bench.all(layers::bannerTag).size(), 1u);
    turn(IMG_POPUP_BASE_BTN_CLOSE_PNG);
    ASSERT_TRUE(awaitPopup("popup"));
    closePopup();
    openCarousel();
    EXPECT_EQ(shownPage(), "c");
}

TEST(NarrowCarousel, HasItsButtonsOnTheScreen) {
    BannerFixture<> fixture({.width = 960});
    fixture.enterQuietly();
    const std::string largest = R"("urlImg":")" + fixture.servePicture("large.png", 936, 651) + R"(",)";
    fixture.push({fixture.page("a", largest), fixture.page("b")});
    fixture.openCarousel();
    for (const char* name : {"previous", "next", IMG_POPUP_BASE_BTN_CLOSE_PNG}) {
        const engine::Node* const button = fixture.bench.find(name);
        // The screen is 960 by 720 with one unit of slack on each side. Testing the origin and
        // twice the centre covers two opposite corners of each button.
        const engine::Rect screen{{-1, -1}, {962, 722}};
        EXPECT_TRUE(screen.contains(button->toWorld({})) &&
                    screen.contains(button->toWorld(button->centre() * 2)))
            << name;
    }
}
