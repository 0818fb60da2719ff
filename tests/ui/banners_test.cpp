// Banners, news, and notifications of the device.
#include <gtest/gtest.h>

#include "app/java/activity.h"
#include "core/ConfigRecords.h"
#include "core/JavaCall.h"
#include "engine/format.h"
#include "tests/support/screens_fixture.h"
#include "ui/layers.h"

namespace {

class Banners : public testing::Test, public ScreensFixture {
protected:
    Banners() {
        screens.createBannerView = [this](auto banner, bool isOnList) {
            made += banner->id;
            auto view = engine::Node::create();
            // The id goes along as the node's name, which is how shown() can tell which banner
            // lies in the scene.
            view->setName(banner->id);
            (isOnList ? pages : popups).push_back(view);
            return view;
        };
    }
    void receive(const char* banners) { screens.handleBannerSIO(engine::json::parse(banners)); }
    // What a banner's view does once its picture is there.
    void load(size_t popup) {
        // The index counts the popups built so far, not the banners received: in the first test
        // "c" is popup 1, since "b" never got a view. The view has to be in the list before the
        // two calls that show it.
        screens.listFBannerView.push_back(popups[popup]);
        screens.showBanner();
        screens.showAllBannerView();
    }
    std::string shown() {
        const auto banner = bench.scene()->child(layers::bannerTag);
        return banner ? banner->name() : "";
    }
    void close() {
        bench.scene()->removeChild(layers::bannerTag);
        // The node is taken away by hand, so the flag has to be cleared by hand too before the
        // next banner is asked for.
        screens.isShowBanner = false;
        screens.showAllBannerView();
    }
    std::vector<engine::Ref<engine::Node>> popups, pages;
    std::string made;
};

}  // namespace

TEST_F(Banners, ShowOneAfterTheOther) {
    // Only "a" and "c" can be shown: "b" has no picture and 7 is no banner at all. The button of
    // "a" has one coordinate and a null game, which must not spoil the rest; the missing
    // coordinate becomes 0.
    receive(R"([{"id": "a", "urlImg": "x", "arrButton": [{"type": "t", "pos": [0.5], "gameID": null}]},
                {"id": "b", "urlImg": ""}, {"id": "c", "urlImg": "x"}, 7])");
    const auto& first = *GameConfigManager::getInstance()->listBannerViewData.at(0);
    EXPECT_EQ(first.arrButton.at(0).pos, (engine::Point{0.5f, 0}));
    // Views are built one at a time. "c" is built only when "a" has loaded, and then waits,
    // loaded, until "a" is closed.
    EXPECT_EQ(made, "a");
    load(0);
    EXPECT_EQ(made, "ac");
    load(1);
    EXPECT_EQ(shown(), "a");
    close();
    EXPECT_EQ(shown(), "c");
    close();
    EXPECT_EQ(shown(), "");
}

// The pages of the carousel are complete once each has loaded or failed. The next list replaces them.
TEST_F(Banners, TheCarouselCountsItsPagesAnewWithEveryList) {
    // The middle round also clears the banner data, so the third list arrives after a sign-out and
    // the second after an ordinary round. Both must start counting from nothing.
    for (const bool isSignedOut : {false, true, false}) {
        receive(
            R"([{"id": "a", "urlImg": "x", "isOnList": true}, {"id": "b", "urlImg": "x", "isOnList": true}])");
        EXPECT_FALSE(screens.areBannersFullReady());
        // One of the two pages loads and the other fails, and only both together make the carousel
        // complete. A count left over from the round before would make it complete too early.
        screens.listBannerViewFull.push_back(pages.back());
        screens.createBannerFull();
        EXPECT_FALSE(screens.areBannersFullReady());
        ++screens.countBannerFullFail;
        screens.createBannerFull();
        EXPECT_TRUE(screens.areBannersFullReady());
        if (isSignedOut) GamePlayManager::getInstance()->clearDataBanner();
    }
    // Each of the three lists has both of its pages built again, even though the ids are the same.
    EXPECT_EQ(made, "ababab");
}

TEST_F(Banners, NewsWaitForEachOther) {
    screens.listNotiView = {engine::Node::create(), engine::Node::create()};
    bench.add(&screens);
    // The first call takes one notice out of the list and the second takes none, because the first
    // is still being shown.
    screens.showAllNotiView();
    screens.showAllNotiView();
    EXPECT_EQ(screens.listNotiView.size(), 1u);
    bench.run(2);
    EXPECT_EQ(screens.listNotiView.size(), 1u);
    // Two seconds alone did not bring on the second notice. Once the flag is down it follows
    // within 1.1 seconds, with no further call.
    screens.isShowNotiView = false;
    bench.run(1.1);
    EXPECT_TRUE(screens.listNotiView.empty());
}

TEST(Notifications, AreLeftWhenThePlayerGoesAway) {
    activity::start();
    ScreensFixture game;
    JavaCall::start();
    auto& config = *GameConfigManager::getInstance();
    auto& session = *GamePlayManager::getInstance();
    // Forgets the earlier calls first, so each result holds what a single departure left. Of the
    // calls to the Java side only those with function 678 are kept, as their parameters written
    // back to text.
    const auto left = [&] {
        activity::forgetCalls();
        game.screens.onPushLocalNotification();
        std::vector<std::string> params;
        for (auto& call : activity::calls()) {
            const auto request = engine::json::parse(call.at(1));
            if (engine::json::integer(request, "functionName") == 678)
                params.push_back(engine::json::write(engine::json::member(request, "params")));
        }
        return params;
    };
    using Params = std::vector<std::string>;
    config.listDelayNoti = {{.time = 60, .title = "Hi", .text = "%user%, %user%", .data = "d"}};
    config.listEveryDayNoti = {{.time = 0, .title = "never", .text = "", .data = ""},
                               {.time = 90, .title = "Gift", .text = "%user%", .data = "code", .type = 1}};
    session.user->name = "an";
    config.allowPushOffline = true;
    EXPECT_EQ(left(), Params());
    session.isLogin = true;
    // Only the first %user% is replaced by the name; the second stays as it is.
    EXPECT_EQ(left(), Params{R"(["Hi","an, %user%","FREECHIP","FREECHIP_1","","60","0"])"});
    config.promotionInfo->t = 30;
    session.user->vip = 1;
    // The number behind FREECHIP and GIFTCODE runs on from one departure to the next: the first
    // used 1, so this one has 2 and 3. The daily entry with time 0 is in neither result.
    EXPECT_EQ(left(), (Params{engine::format(R"(["Talvora","%s","FREECHIP","FREECHIP_2","","30","0"])",
                                             CFS("txt_noti_free_chip")),
                              R"(["Gift","%user%","GIFTCODE","GIFTCODE_3","code","90","1"])"}));
}
