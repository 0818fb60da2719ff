// A signed-in player on a quiet game list, and a web server with pictures of any size.
#pragma once

#include <gtest/gtest.h>

#include "core/ConfigLoader.h"
#include "tests/support/game_fixture.h"
#include "tracking/banners/BannerViewManager.h"
#include "tracking/news/HandleParseNoti.h"
#include "tracking/news/NotiView.h"
#include "ui/BasePopup.h"
#include "ui/layers.h"

namespace json = engine::json;

// Builds banner and news messages as JSON text, feeds them to the game's own handlers and reads
// the outcome back from the scene. The builders store their pictures on the fixture's web server
// while the text is put together, so the addresses answer before push() hands the message over.
// The lookups for popup, carousel and news ask afresh on each call and may give null, so don't
// keep their results across a close. The base is a parameter so that the same helpers also work
// over other game fixtures.
template <class Game = GameFixture>
struct BannerFixture : Game {
    using Game::bench;
    using Game::Game;
    using Game::servers;

    void enterQuietly() {
        // The settings follow the sign-in but precede the run, so the 1.1 seconds already pass
        // under them.
        this->signIn();
        config().vip_rename = 99;
        config().isShowMailReminder = true;
        bench.run(1.1);
    }

    // The address of a plain blue picture.
    std::string servePicture(const std::string& name, int width = 600, int height = 400) {
        const engine::Ref<engine::Image> image(new engine::Image);
        image->columns = width;
        image->rows = height;
        // The cast makes the whole product a size_t; the default size takes 600 * 400 * 4 =
        // 960,000 bytes.
        image->pixels.assign(size_t(width) * height * 4, 255);
        // A pixel is four bytes, all 255 so far. Lowering the first two, red and green, leaves
        // full blue and full opacity.
        for (size_t i = 0; i < image->pixels.size(); i += 4) image->pixels[i] = image->pixels[i + 1] = 60;
        // Each call overwrites this one scratch file. Earlier pictures survive because the server
        // is given the bytes, not the file name.
        image->save("served.png");
        servers.web.answers["/" + name] = {engine::files::readText(bench.writableFolder() + "served.png")};
        return servers.web.url() + "/" + name;
    }

    // A banner with one button in its middle. The two texts are members that go before the usual ones.
    std::string banner(const std::string& id, const std::string& members = "",
                       const std::string& button = "") {
        // Callers override a usual member by passing one of the same name in front, which relies
        // on the reader taking the first of two. Each text passed in must end with a comma.
        return engine::format(R"({%s"id":"%s","urlImg":"%s","isClose":true,"arrButton":[)"
                              R"({%s"type":"ok","urlBtn":"%s","pos":[0.5,0.5]}]})",
                              members, id, servePicture(id + ".png"), button,
                              servePicture("button.png", 200, 80));
    }
    std::string page(const std::string& id, const std::string& members = "", const std::string& button = "") {
        return banner(id, members + R"("isOnList":true,)", button);
    }

    static std::string listOf(const std::vector<std::string>& entries) {
        std::string list;
        for (auto& entry : entries) list += (list.empty() ? "" : ",") + entry;
        return "[" + list + "]";
    }
    void push(const std::vector<std::string>& banners) {
        screens().handleBannerSIO(json::parse(listOf(banners)));
    }
    void pushNews(const std::vector<std::string>& entries) {
        HandleParseNoti::handle(R"({"event":"news","data":)" + listOf(entries) + "}");
    }

    BannerView* popup() { return bench.scene()->template child<BannerView>(layers::bannerTag); }
    // The empty text means that no popup is open, which tests use to check that none follows.
    std::string shown() { return popup() ? popup()->data->id : ""; }
    // Until it stands still.
    bool awaitPopup(const std::string& id) {
        const bool isShown = bench.runUntil([&] { return shown() == id; });
        bench.run(0.5);
        return isShown;
    }
    void closePopup() {
        bench.tap(popup()->closeButton.get());
        bench.run(0.5);
    }

    static BannerViewManager* carousel() { return BannerViewManager::getInstance(); }
    std::string shownPage() { return carousel() ? carousel()->currentBanner()->data->id : ""; }
    void openCarousel() {
        engine::Button* const button = screens().gameListView->bannerButton;
        // The button appears only once the pages are settled. A failed assertion leaves just this
        // helper, and the test goes on.
        ASSERT_TRUE(bench.runUntil([&] { return button->isVisible(); }));
        bench.tap(button);
        bench.run(0.5);
    }
    void turn(const char* arrow) {
        bench.tap(arrow);
        bench.run(0.5);
    }

    NotiView* news() { return bench.scene()->template child<NotiView>(layers::newsTag); }
    bool awaitNews(const std::string& id) {
        const bool isShown = bench.runUntil([&] { return news() && news()->view_data._id == id; });
        bench.run(0.5);
        return isShown;
    }
};

class BannerTest : public testing::Test, public BannerFixture<> {
protected:
    using Texts = std::vector<std::string>;
    BannerTest() { enterQuietly(); }
};
