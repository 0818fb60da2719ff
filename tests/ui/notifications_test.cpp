// Notifications of the device.
#include <gtest/gtest.h>

#include "app/java/activity.h"
#include "core/ConfigRecords.h"
#include "core/JavaCall.h"
#include "engine/format.h"
#include "tests/support/screens_fixture.h"

TEST(Notifications, AreLeftWhenThePlayerGoesAway) {
    activity::start();
    ScreensFixture game;
    JavaCall::start();
    auto& config = *GameConfigManager::getInstance();
    auto& session = *GamePlayManager::getInstance();
    // Each call plays one departure and returns the parameters of its notifications in the order
    // they were handed over. Clearing the recorded calls first keeps two departures apart.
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
    // The entry with time 0 must never be left; its title would show up in the lists below if it
    // were.
    config.listEveryDayNoti = {{.time = 0, .title = "never", .text = "", .data = ""},
                               {.time = 90, .title = "Gift", .text = "%user%", .data = "code", .type = 1}};
    session.user->name = "an";
    config.allowPushOffline = true;
    // Permission to push is not enough: nothing is left until the player is signed in.
    EXPECT_EQ(left(), Params());
    session.isLogin = true;
    EXPECT_EQ(left(), Params{R"(["Hi","an, %user%","FREECHIP","FREECHIP_1","","60","0"])"});
    config.promotionInfo->t = 30;
    session.user->vip = 1;
    // With these two values set, the delayed "Hi" gives way to the free chip notice after 30, and
    // the daily gift joins it. The gift's text keeps its %user% unreplaced.
    EXPECT_EQ(left(), (Params{engine::format(R"(["Talvora","%s","FREECHIP","FREECHIP_2","","30","0"])",
                                             CFS("txt_noti_free_chip")),
                              R"(["Gift","%user%","GIFTCODE","GIFTCODE_3","code","90","1"])"}));
}
