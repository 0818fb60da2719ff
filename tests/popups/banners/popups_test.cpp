// Popup banners: their order, their pictures, what they wait for.
#include "popups/rewards/DailyBonus.h"
#include "tests/popups/banners/banner_fixture.h"

class PopupBanners : public BannerTest {};

TEST_F(PopupBanners, ShowOneAfterTheOtherWithoutThoseWhosePictureFails) {
    // An empty url still writes the urlImg key, so the "empty" entry below has a picture address
    // with nothing in it, whereas banner("a") names none at all.
    const auto with = [&](const char* id, const std::string& url) {
        return banner(id, R"("urlImg":")" + url + R"(",)");
    };
    servers.web.answers["/words.png"] = {"no picture"};
    // Between "a" and "b" stand entries that must be passed over: no address, no such picture,
    // text in place of a picture, a picture 7000 high, a file address, and a bare 7 that is no
    // object.
    push({banner("a"), with("empty", ""), with("missing", servers.web.url() + "/none.png"),
          with("text", servers.web.url() + "/words.png"), with("huge", servePicture("tall.png", 2, 7000)),
          with("file", "file://" + bench.writableFolder() + "served.png"), "7",
          banner("b", "", R"("urlBtn":"http://127.0.0.1:1/none.png",)")});
    ASSERT_TRUE(awaitPopup("a"));
    // The next banner has to be prepared while "a" is still open, and it must wait there without
    // taking the place of "a".
    ASSERT_TRUE(bench.runUntil([] { return !screens().listFBannerView.empty(); }));
    EXPECT_EQ(shown(), "a");
    closePopup();
    ASSERT_TRUE(awaitPopup("b"));
    bench.tap(engine::screenSize().centre());  // a button without its picture still works
    bench.run(2);
    EXPECT_EQ(shown(), "");
    // The picture that is too tall must not stay behind in the cache either.
    EXPECT_FALSE(engine::files::exists(screens().getFilePathSaveImg(servers.web.url() + "/tall.png")));
}

TEST_F(PopupBanners, FitThePanelAndTakeTheirPicturesFromTheCache) {
    const std::string wide =
        banner("a", R"("urlImg":")" + servePicture("wide.png", 1874, 652) + R"(",)", R"("pos":[0.75,0.25],)");
    for (const bool isButtonLate : {false, true}) {
        // In the second round the panel's picture is already cached but the button's has to be
        // fetched again, so the button gets its picture after the panel has its size.
        if (isButtonLate) engine::files::remove(BannerView::createPath(servers.web.url() + "/button.png"));
        push({wide});
        ASSERT_TRUE(awaitPopup("a"));
        EXPECT_NEAR(popup()->width(), 1874 * 0.4, 0.1);
        engine::Button* const button = popup()->buttons.at(0);
        ASSERT_TRUE(bench.runUntil([&] { return !button->children().empty(); }));
        // The place is a share of the panel: 1874 * 0.4 is 749.6 wide, and 0.75 lies a quarter of
        // that right of the centre, at 640 + 187.4 = 827.4. For y, 0.25 gives 360 - 65.2 = 294.8.
        EXPECT_NEAR(button->worldPlace().x, 640 + 1874 * 0.4 / 4, 0.1);
        EXPECT_NEAR(button->worldPlace().y, 360 - 652 * 0.4 / 4, 0.1);
        EXPECT_NEAR(button->toWorld({button->width(), 0}).x - button->toWorld({}).x, 200 * 0.4, 0.1);
        closePopup();
    }
    // One request for two rounds proves that the second panel came from the cache.
    EXPECT_EQ(servers.web.count("/wide.png"), 1);
}

TEST_F(PopupBanners, KeepTheirFilesInTheWritableFolderAndReplaceABrokenOne) {
    const std::string url = servePicture("a.png") + "?/../../..", file = screens().getFilePathSaveImg(url);
    // The last slash of the path must be the one that ends the writable folder, so nothing in the
    // address, not even "/../", may act as a folder.
    EXPECT_EQ(file.rfind('/') + 1, bench.writableFolder().size());
    // The unreadable file lies where the cache looks first. The popup can come only if the picture
    // is fetched anew, and the last check reads the same file to see that it was replaced.
    engine::files::write(file, "broken");
    push({banner("a", R"("urlImg":")" + url + R"(",)")});
    EXPECT_TRUE(awaitPopup("a"));
    EXPECT_TRUE(engine::Image::create(file)->hasPixels());
}

TEST_F(PopupBanners, AddressesWithOneFileNameKeepTheirOwnPictures) {
    const std::string first = servePicture("x_y.png", 500), second = servePicture("x.y.png", 300);
    // The widths 500 and 300 tell the two pictures apart. Taking turns twice shows that neither
    // overwrites the other, as the later rounds find both in the cache.
    for (auto& [url, width] : {std::pair(first, 500), {second, 300}, {first, 500}, {second, 300}}) {
        push({banner("a", R"("urlImg":")" + url + R"(",)")});
        ASSERT_TRUE(awaitPopup("a"));
        EXPECT_EQ(popup()->width(), width);
        closePopup();
    }
    EXPECT_EQ(servers.web.count("/x.y.png"), 1);
}

TEST_F(PopupBanners, LackTheCloseButtonOnlyIfAnotherButtonIsSeen) {
    const std::string forced = R"("isClose":false,)";
    const auto buttonAt = [&](const char* id, const char* x) {
        return banner(id, forced, engine::format(R"("pos":[%s,0.5],)", x));
    };
    // Measured from the panel's centre, -1 and 2 put the button one and a half widths aside, out
    // of sight, while 1 puts it on the edge, which still counts as seen.
    push({banner("none", forced + R"("arrButton":[],)"),
          banner("unseen", forced, R"("urlBtn":"http://127.0.0.1:1/none.png",)"), buttonAt("left", "-1"),
          buttonAt("right", "2"), buttonAt("seen", "1")});
    for (const char* id : {"none", "unseen", "left", "right"}) {
        ASSERT_TRUE(awaitPopup(id));
        // A second passes first, so that a close button that would be hidden late is noticed too.
        bench.run(1);
        ASSERT_TRUE(popup()->closeButton->isVisible()) << id;
        closePopup();
    }
    ASSERT_TRUE(awaitPopup("seen"));
    EXPECT_TRUE(bench.runUntil([&] { return !popup()->closeButton->isVisible(); }));
}

TEST_F(PopupBanners, ANewListDropsThoseThatWaitAndLeavesTheOneOnTheScreen) {
    // No frame runs between the two lists, so "loading" is replaced before it can open.
    push({banner("loading")});
    push({banner("a", "", R"("type":"openlink","urlLink":"https://example.test/a",)"), banner("waiting")});
    ASSERT_TRUE(awaitPopup("a"));
    push({banner("b")});
    bench.run(2);
    bench.tap(popup()->buttons.at(0).get());
    EXPECT_EQ(bench.openedUrls, Texts{"https://example.test/a"});
    bench.run(2);
    EXPECT_EQ(shown(), "") << "a press ends the row";
}

TEST_F(PopupBanners, OnlyThoseThatMayStayShowOverATable) {
    push({banner("a"), banner("b"),
          banner("stays", R"("isShowGameView":true,)", R"("type":"playnow","gameID":9500,)")});
    ASSERT_TRUE(awaitPopup("a"));
    sitDown(9009);
    EXPECT_TRUE(bench.runUntil([&] {
        // This check runs at each look of runUntil, so "b" may not flash up even for a moment on
        // the way to "stays".
        EXPECT_NE(shown(), "b");
        return shown() == "stays";
    }));
    bench.run(2);
    // The button offers game 9500 while he sits at 9009. The press closes the banner but may not
    // move him.
    bench.tap(popup()->buttons.at(0).get());
    EXPECT_EQ(shown(), "");
    EXPECT_EQ(session().curGameId, 9009) << "he keeps his seat";
}

TEST_F(PopupBanners, WaitForTheDailyBonusAndComeAgainAfterASignOut) {
    push({banner("a")});
    ASSERT_TRUE(awaitPopup("a"));
    screens().reconnectGame();
    EXPECT_EQ(shown(), "");
    ASSERT_TRUE(bench.runUntil([] { return screens().gameListView; }));
    config().isShowMailReminder = true;
    // The banner is pushed again after the return to the game list. The daily bonus is open by
    // then and holds it back until the bonus is received.
    push({banner("a")});
    bench.run(4);
    ASSERT_TRUE(DailyBonus::getInstance());
    EXPECT_EQ(shown(), "");
    bench.tap(CFS("receive"));
    EXPECT_TRUE(awaitPopup("a"));
    EXPECT_FALSE(DailyBonus::getInstance());
}
