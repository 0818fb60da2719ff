// What the buttons of banners lead to, from a popup and from the carousel.
#include "engine/host.h"
#include "lobby/LobbyView.h"
#include "popups/social/leaderboard/TopgameView.h"
#include "tests/popups/banners/banner_fixture.h"

// Presses one kind of banner button per test and checks where it leads, once from a popup and once
// from a carousel page. The bool parameter picks the way in: press() pushes a banner with the
// wanted members, opens it by that route and taps its only button. The tests then look at opened
// addresses, live popups or the current screen. Popup and carousel share one tag, so isOpen()
// serves both.
class BannerButtons : public BannerTest, public testing::WithParamInterface<bool> {
protected:
    bool isPage() const { return GetParam(); }
    bool isOpen() { return bench.scene()->child(layers::bannerTag); }

    void press(const std::string& button, const std::string& members = "") {
        // Some buttons leave their banner open, and a test may press several times, so the
        // previous one has to go before the next is opened.
        bench.scene()->removeChild(layers::bannerTag);
        push({isPage() ? page("a", members, button) : banner("a", members, button)});
        // Both arms of the conditional must have one type, so the bool of awaitPopup() is cast to
        // void like the result of openCarousel().
        isPage() ? openCarousel() : void(awaitPopup("a"));
        bench.tap((isPage() ? carousel()->currentBanner() : popup())->buttons.at(0).get());
        bench.run(0.5);
    }
    bool opens(POPUP_TYPE kind) {
        // Where nothing is expected to open, this waits out the whole limit of 5 before it answers
        // false.
        return bench.runUntil([&] { return GameUIManager::livePopup(kind); }, 5);
    }
};
INSTANTIATE_TEST_SUITE_P(, BannerButtons, testing::Bool(),
                         [](auto& info) { return info.param ? "Carousel" : "Popup"; });

TEST_P(BannerButtons, OpenLinksOnceAndGiveTheSessionOnlyToTheGamesOwnHosts) {
    engine::store::set("sesstionID", "ZGsecret");
    config().infoBNF = "https://own.test/benefits";
    for (const char* link : {"https://own.test/%sessionid%", "http://own.test/%sessionid%",
                             "https://other.test/%sessionid%", "market://details", "file:///etc/passwd"}) {
        press(engine::format(R"("type":"openlink","urlLink":"%s",)", link));
        // A link closes the popup it was pressed in, while the carousel stays.
        EXPECT_EQ(isOpen(), isPage());
    }
    // Five links are pressed but four addresses open, as the file link is refused. Only https to
    // the own host receives the session id; plain http to that host and the foreign host get an
    // empty text for the placeholder.
    EXPECT_EQ(bench.openedUrls, (Texts{"https://own.test/ZGsecret", "http://own.test/", "https://other.test/",
                                       "market://details"}));

    // The links above may have left calls behind, and the count below must see the web view alone.
    activity::forgetCalls();
    press(R"("type":"showwebview","urlLink":"https://other.test/%uid%",)");
    EXPECT_EQ(isOpen(), isPage());
    ASSERT_EQ(activity::calls().size(), 1u);
    // Unlike the session id, the user id is filled in for a foreign host too.
    EXPECT_NE(activity::calls()[0].back().find("other.test/" + std::to_string(user().userId)),
              std::string::npos);
}

TEST_P(BannerButtons, AnUpdateLeavesOpenWhatHasACloseButton) {
    const std::string update = R"("type":"update","urlLink":"https://own.test/new",)";
    press(update);
    EXPECT_TRUE(isOpen());
    press(update, R"("isClose":false,)");
    EXPECT_FALSE(isOpen());
    // Both presses open an address, whether or not the banner closes. A page uses the link of its
    // button, a popup the configured address of the newest version.
    EXPECT_EQ(bench.openedUrls, Texts(2, isPage() ? "https://own.test/new" : config().newest_versionUrl));
}

TEST_P(BannerButtons, PlayNowLeadsPastTheLobbyToATable) {
    user().vip = me().vip = 1;
    press(R"("type":"playnow","gameID":4242,)");
    EXPECT_FALSE(isOpen());
    EXPECT_FALSE(session().isPlayNowAfterLtv) << "there is no such game";
    press(R"("type":"playnow","gameID":9009,)");
    EXPECT_TRUE(bench.runUntil([] { return screens().gameView; }, 30));
    EXPECT_FALSE(screens().lobbyView);
}

TEST_P(BannerButtons, APlayNowThatCameToNothingLeavesTheNextTapItsLobby) {
    user().vip = me().vip = 1;
    // Opens a game by an ordinary tap and expects its lobby. The extra second gives a leftover
    // wish to play at once time to send its table search, which the count would show. It ends back
    // on the game list, ready for the next press.
    const auto expectLobby = [this](int gameId) {
        screens().clearAllSysPop();
        screens().gameListView->onGameItemClick(gameId);
        EXPECT_TRUE(bench.runUntil([] { return session().isInLobby; }, 30));
        bench.run(1);
        EXPECT_EQ(server.count("searchT"), 0);
        screens().gameListView->onGameList();
    };
    const std::string manifest = "/packs/tienlen/project.manifest";
    // The missing manifest makes the game's download fail. It is erased again below so that the
    // ordinary tap can load the same game.
    servers.web.answers[manifest] = {"", 404};
    press(R"("type":"playnow","gameID":9009,)");
    ASSERT_TRUE(bench.runUntil([this] { return bench.shows("OK"); }, 40));
    bench.run(0.5);
    bench.tap("OK");
    EXPECT_FALSE(screens().hotUpdate);
    servers.web.answers.erase(manifest);
    expectLobby(9009);

    // Empties the purse and keeps the old amount, which must be back before expectLobby() enters a
    // game.
    const int64_t chips = std::exchange(user().ag, 0);
    press(R"("type":"playnow","gameID":9009,)");
    ASSERT_TRUE(bench.shows(CFS("txt_not_enough_money_gl")));
    user().ag = chips;
    expectLobby(9500);
}

TEST_P(BannerButtons, LeadToTheShop) {
    press(R"("type":"pm","titlePM":"Store",)");
    EXPECT_TRUE(opens(POPUP_TYPE::SHOP));
    EXPECT_FALSE(isOpen());
}

TEST_P(BannerButtons, LeadToTheCashOutOnlyIfThePlayerHasIt) {
    // The refused case goes first, since a popup opened by the allowed one could still be alive
    // and be found by opens().
    for (const bool isAllowed : {false, true}) {
        config().is_dt = isAllowed;
        press(R"("type":"cashout",)");
        EXPECT_EQ(opens(POPUP_TYPE::CASH_OUT), isAllowed);
    }
}

TEST_P(BannerButtons, LeadToAGamesLeaderboard) {
    // An entry from the configured list is certain to be known there; taking the last one also
    // shows up a view that merely stays on its first tab, if there are several.
    const int game = config().list_topgamer.back().id_game;
    press(engine::format(R"("type":"topgame","gameID":%d,)", game));
    ASSERT_TRUE(opens(POPUP_TYPE::TOP));
    EXPECT_EQ(TopgameView::getInstance()->tabGameId, game);
}

TEST_P(BannerButtons, ForceEndsTheGame) {
    press(R"("type":"force",)");
    EXPECT_FALSE(engine::host::isRunning());
}
