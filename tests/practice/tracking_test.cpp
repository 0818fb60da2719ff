// The tracking server behind ./run, found through the configuration.
#include <gtest/gtest.h>

#include <fstream>

#include "core/GameConfigManager.h"
#include "engine/files.h"
#include "practice/tracking/tracking_server.h"
#include "tests/servers/node_server.h"
#include "tests/support/game_fixture.h"
#include "tracking/VUQSocketIO.h"

TEST(TrackingServer, PushesThePlayersBannersWhenHeSignsIn) {
    GameFixture fixture;
    const std::string banners = engine::files::writableFolder() + "banners.json";
    // The signed-in player must not receive a, which asks for a minVip of 1, so one banner is
    // expected. In b's title, %web% gives way to the webUrl below.
    std::ofstream(banners) << R"([{"id": "a", "minVip": 1}, {"id": "b", "title": "%web%/b.png"}])";
    const practice::TrackingServer tracking({.port = 0, .webUrl = "http://web", .bannersFile = banners});
    // Set before signIn(), so that u_SIO already holds the address when startSIO() runs.
    fixture.servers.web.trackingAddress = tracking.url();
    fixture.signIn();
    ASSERT_EQ(config().u_SIO, tracking.url());
    VUQSocketIO::getInstance()->startSIO();

    // A reference, since the list fills only while stepUntil() runs the services.
    const auto& pushed = config().listBannerViewData;
    ASSERT_TRUE(stepUntil([&] { return !pushed.empty(); }));
    ASSERT_EQ(pushed.size(), 1u);
    EXPECT_EQ(pushed[0]->title, "http://web/b.png");
}
