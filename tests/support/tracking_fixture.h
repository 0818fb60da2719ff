// A game whose tracking channel leads to a real socket.io server.
#pragma once

#include <gtest/gtest.h>

#include "core/GameConfigManager.h"
#include "engine/clock.h"
#include "engine/json.h"
#include "tests/servers/node_server.h"
#include "tests/support/game_fixture.h"
#include "tracking/VUQSocketIO.h"

namespace json = engine::json;

template <class Fixture>
class ChannelTestOf : public testing::Test, public Fixture {
protected:
    using Texts = std::vector<std::string>;

    // The server says who came, then hears of the device.
    void connect() {
        config().u_SIO = tracker.at("https");
        channel.startSIO();
        EXPECT_TRUE(stepUntil([this] { return channel.getIsConnected(); }));
        EXPECT_EQ(tracker.nextLine(), R"({"joined":"websocket"})");
    }
    // Has the server say something, and then name a banner, so that the end is known.
    void hear(const std::string& message) {
        config().listBannerViewData.clear();
        for (const std::string& each : {message, std::string(R"({"event":"banner","data":[{}]})")}) {
            channel.emitSIO("", R"({"event":"order","answer":)" + each + "}");
        }
        EXPECT_TRUE(stepUntil([] { return !config().listBannerViewData.empty(); }));
    }

    // What the server has heard since the last time.
    Texts told() {
        const std::string last = R"({"event":"no more"})";
        channel.emitSIO("", last);
        Texts texts;
        while (true) {
            const std::string line = tracker.nextLine();
            const std::string text = json::text(json::parse(line), "data");
            if (line.empty() || text == last) return texts;
            if (!text.starts_with(R"({"event":"order")")) texts.push_back(text);
        }
    }

    NodeServer tracker;
    VUQSocketIO& channel = *VUQSocketIO::getInstance();
};

using ChannelTest = ChannelTestOf<GameFixture>;
