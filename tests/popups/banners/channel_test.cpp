// Banners that come from real socket.io servers, and the reports that go back.
#include "practice/tracking/tracking_server.h"
#include "tests/popups/banners/banner_fixture.h"
#include "tests/support/tracking_fixture.h"

// Sends banners over a real socket connection and checks what the game reports back about them.
// serverPushes() orders the test server, through the game's own channel, to answer with a banner
// event, and waits until the game logs the list. reports() boils the messages the server heard
// down to an action and an id, in order. The tests combine the two with popups, pages and a cut
// connection.
class BannerChannel : public BannerFixture<ChannelTest> {
protected:
    BannerChannel() {
        enterQuietly();
        connect();
    }
    void serverPushes(const std::vector<std::string>& banners) {
        // Without this, the log line of an earlier list would end the wait below at once.
        bench.clearLog();
        channel.emitSIO("",
                        R"({"event":"order","answer":{"event":"banner","data":)" + listOf(banners) + "}}");
        ASSERT_TRUE(stepUntil([&] { return bench.hasLogged("on the list"); }));
    }
    Texts reports() {
        Texts heard;
        for (auto& text : told()) {
            const json::Document message = json::parse(text);
            if (json::text(message, "event") != "actionBanner") continue;
            const std::string id = json::text(message, "id");
            // A report must repeat the picture's address unchanged. This fits only banners that
            // keep the address banner() gave them.
            EXPECT_EQ(json::text(message, "urlImg"), servers.web.url() + "/" + id + ".png");
            heard.push_back(json::text(message, "action") + " " + id);
        }
        return heard;
    }
};

TEST_F(BannerChannel, HearsOfEachPopupOnce) {
    // The picture of c gets no answer, so c is neither loaded nor failed while a and b are
    // handled.
    servers.web.silentPaths = {"/c.png"};
    serverPushes({banner("a"), banner("b"), banner("c"), banner("d")});
    ASSERT_TRUE(awaitPopup("a"));
    bench.tap(popup()->closeButton.get());
    bench.tap(engine::screenSize().centre());  // its button, while it shrinks
    ASSERT_TRUE(awaitPopup("b"));
    bench.tap(popup()->buttons.at(0).get());
    // The late tap on a adds no click. Clicking b ends the row, so c and d are reported as not
    // shown.
    EXPECT_EQ(reports(), (Texts{"close a", "click b", "notshow c", "notshow d"}));
    // The failure of c must not bring up d, which has already been reported.
    engine::http::close();  // the picture that was on its way fails
    bench.run(2);
    EXPECT_EQ(shown(), "");
}

TEST_F(BannerChannel, HearsOfEachPageOnceForAList) {
    for (int list = 0; list < 2; ++list) {
        serverPushes({page("a"), page("b")});
        openCarousel();
        // Three turns over two pages go b, a, b, so both are seen again and the carousel rests on
        // b. Neither the second views nor the second click may be reported.
        for (int i = 0; i < 3; ++i) turn("next");
        for (int i = 0; i < 2; ++i) bench.tap(carousel()->currentBanner()->buttons.at(0).get());
        turn(IMG_POPUP_BASE_BTN_CLOSE_PNG);
        EXPECT_EQ(reports(), (Texts{"view a", "view b", "click b"}));
    }
}

TEST_F(BannerChannel, AfterAReconnectionEachBannerIsThereOnce) {
    const Texts banners = {banner("a"), banner("b"), page("c"), page("d")};
    serverPushes(banners);
    ASSERT_TRUE(awaitPopup("a"));
    channel.emitSIO("", R"({"event":"order","cut":true})");
    // The loss must have been noticed before the channel is started again, or the wait for a
    // connection could be met by the old one.
    ASSERT_TRUE(stepUntil([&] { return !channel.getIsConnected(); }));
    channel.startSIO();
    ASSERT_TRUE(stepUntil([&] { return channel.getIsConnected(); }));
    // The same list comes while a is still open and b waits. Afterwards b may follow only once,
    // and the carousel must hold two pages, not four.
    serverPushes(banners);

    closePopup();
    ASSERT_TRUE(awaitPopup("b"));
    closePopup();
    bench.run(2);
    EXPECT_EQ(shown(), "");
    openCarousel();
    EXPECT_EQ(carousel()->listBannerView.size(), 2u);
}

// The servers behind ./run.
TEST(PracticeBanners, ComeInThePlayersLanguageAndThePopupOnlyOnceToAVip) {
    BannerFixture<> fixture;
    // Port 0 lets the system pick a free one, so the address has to be asked from the server.
    const practice::TrackingServer tracking({.port = 0, .webUrl = fixture.servers.web.url()});
    fixture.servers.web.trackingAddress = tracking.url();
    engine::store::set("language_client", "KH");
    // Waits for the carousel's list, since the list of popups may rightly stay empty, and returns
    // the number of popups. The web server needs its turns inside the condition to answer
    // meanwhile.
    const auto awaitList = [&] {
        EXPECT_TRUE(stepUntil([&] {
            fixture.servers.web.step();
            return !config().listBannerManagerData.empty();
        }));
        return config().listBannerViewData.size();
    };
    fixture.enterQuietly();
    EXPECT_EQ(awaitList(), 0u);
    fixture.openCarousel();
    EXPECT_EQ(fixture.carousel()->listBannerView.size(), config().listBannerManagerData.size());
    EXPECT_TRUE(fixture.carousel()->currentBanner()->data->urlImg.ends_with("_cam.png"));

    user().vip = 1;
    // The id and the vip come as objects where plain values belong. The logins below show that the
    // server still answers.
    for (const char* const login : {R"({"event":"login","id":{"valueOf":1,"toString":1}})",
                                    R"({"event":"login","vip":{"valueOf":1,"toString":1}})"}) {
        VUQSocketIO::getInstance()->emitSIO("", login);  // what can't be read ends nothing
    }
    for (const size_t popups : {1, 0}) {
        // Empties the lists of the last login, so that awaitList() has to wait for the new ones.
        // The first login as a VIP brings one popup, the second none.
        session().clearDataBanner();
        VUQSocketIO::getInstance()->emitLogin();
        EXPECT_EQ(awaitList(), popups);
    }
}
