/*
 * Checks news entries from the message to the tap: which are kept, what fills their gaps, when
 * they show and what their buttons do. entry() builds one entry as JSON, pushNews() hands a list
 * to the parser, and kept() reads the ids that passed into the config. Display comes later, once
 * the pictures are settled and the player is not at a table, so tests of the view wait with
 * awaitNews().
 */
#include "tests/popups/banners/banner_fixture.h"

class News : public BannerTest {
protected:
    // The two texts are members that go before the usual ones.
    std::string entry(const std::string& id, const std::string& members = "",
                      const std::string& button = "") {
        return engine::format(R"({%s"type":20,"_id":"%s","url":"%s","arrButton":[)"
                              R"({%s"type":"ok","btn":"%s","pos":[0.25,-0.25]}]})",
                              members, id, servePicture(id + ".png"), button,
                              servePicture("button.png", 200, 100));
    }
    static Texts kept() {
        Texts ids;
        for (auto& view : config().listNotiViewData) ids.push_back(view._id);
        return ids;
    }
    void press(const std::string& button) {
        pushNews({entry("a", "", button)});
        ASSERT_TRUE(awaitNews("a"));
        // The button sits a quarter of the 600 by 400 picture right of and below the middle, which
        // is 150 and 100 units. With the view's scale of 0.95 the tap lands at 782.5, 265.
        bench.tap(engine::Point{640 + 150 * 0.95f, 360 - 100 * 0.95f});
    }
};

TEST_F(News, AreKeptOnlyIfTheyAreMeantForThePlayer) {
    config().simProv2 = 5;
    config().isFilterLQ = true;
    user().lq = 50;
    // With provider 5 and an LQ of 50, an empty prov list fits everyone and [4,5] fits by its
    // second value. The LQ range includes both ends, so [50,50] passes and [51,99] does not.
    pushNews({entry("other type", R"("type":10,)"), entry("anywhere", R"("prov":[],"CE":[1,2],)"),
              entry("here", R"("prov":[4,5],"LQ":[50,50],)"), entry("elsewhere", R"("prov":[6],)"),
              entry("richer", R"("LQ":[51,99],)")});
    EXPECT_EQ(kept(), (Texts{"anywhere", "here"}));

    config().gamenotification = false;
    pushNews({});
    // With notifications off the message is ignored, so even an empty list does not clear the two
    // entries kept before.
    EXPECT_EQ(kept().size(), 2u);

    config().gamenotification = true;
    // Reading stops at the entry that has only a type: a, before it, is kept but not shown, and b,
    // after it, is not kept.
    pushNews({entry("a"), R"({"type":20})", entry("b")});
    EXPECT_EQ(kept(), Texts{"a"});
    bench.run(4);
    EXPECT_FALSE(news()) << "a broken entry ends the message";
}

TEST_F(News, HaveDefaultsForWhatAnEntryLacks) {
    // A close position with one number falls back to the default, and the sms button is dropped.
    // Amounts may be numbers or texts; 500 and "5k" are both kept as text and join to "5005k".
    pushNews(
        {R"({"type":20,"posButtonClose":[3],"arrButton":[{"type":"sms"},{"amount":500},{"amount":"5k"}]})"});
    const NotiViewData& view = config().listNotiViewData.at(0);
    EXPECT_EQ(view.posButtonClose, (engine::Point{-10, -10}));
    ASSERT_EQ(view.arrButton.size(), 2u);
    EXPECT_EQ(view.arrButton[0].amount + view.arrButton[1].amount, "5005k");
    EXPECT_TRUE(view.arrButton[0].styleButton == 1 && view.arrButton[0].showTextButton);
}

TEST_F(News, ShowOneAfterTheOtherOnceAllHaveLoadedOrFailed) {
    pushNews({entry("replaced")});
    // This message takes the place of the one before, whose entry is never shown. Of its four
    // entries only a and b appear, so one is left waiting while a is open.
    pushNews({entry("a"), entry("failed", R"("url":"",)"), entry("text message", "", R"("type":"SMS",)"),
              entry("b")});
    ASSERT_TRUE(awaitNews("a"));
    EXPECT_EQ(screens().listNotiView.size(), 1u);
    bench.tap(screens().gameListView->menuButton.get());
    EXPECT_FALSE(BasePopup::isAnyOpen()) << "no touch gets through";
    // Enter must not dismiss the entry, whereas the back key does.
    bench.key(engine::Key::enter);
    EXPECT_EQ(news()->view_data._id, "a");
    bench.back();
    ASSERT_TRUE(awaitNews("b"));
    bench.tap(IMG_POPUP_BASE_BTN_CLOSE_PNG);
    bench.run(2);
    EXPECT_FALSE(news());
    EXPECT_TRUE(screens().listNotiViewAll.empty());
}

TEST_F(News, WaitUntilTheTableIsLeft) {
    sitDown(9009);
    pushNews({entry("a")});
    bench.run(4);
    EXPECT_FALSE(news());
    SocketSend::sendBackGame();
    ASSERT_TRUE(bench.runUntil([] { return !screens().gameView; }, 300));
    // The entry was held back, not dropped, and shows up within 1.1 seconds of leaving the table.
    EXPECT_TRUE(bench.runUntil([&] { return news(); }, 1.1));
}

TEST_F(News, ButtonsActAndAreCounted) {
    press(R"("type":"OpenLink","urllink":"https://own.test/link",)");
    EXPECT_FALSE(news());
    press(R"("type":"Update","urllink":"https://own.test/new",)");
    EXPECT_TRUE(news());
    EXPECT_EQ(bench.openedUrls, (Texts{"https://own.test/link", "https://own.test/new"}));
    // An update leaves its entry open, so it is closed by hand before the next press.
    bench.back();

    // With empty answers the game gets no reply to either request and stays where the next press
    // needs it.
    server.answers["playnow"] = server.answers["searchT"] = {};
    press(R"("type":"suggestBet","suggestBet":500,)");
    press(R"("type":"capsa",)");
    bench.run(0.5);
    EXPECT_EQ(json::integer(json::parse(server.last("playnow")), "M"), 500);
    EXPECT_EQ(server.count("searchT"), 1);

    // All four messages carry the id a and share one record, which counts four showings but only
    // three clicks.
    ASSERT_EQ(config().listViewBanner.size(), 1u);
    EXPECT_EQ(config().listViewBanner[0].showCount, 4);
    EXPECT_EQ(config().listViewBanner[0].clickCount, 3);
    EXPECT_EQ(config().lastNotiId, "a");
}

TEST_F(News, LeadToTheShopOnlyFromTheGameListOrTheLobby) {
    constexpr int mailView = 3;
    // Only the session's view number changes, not the screen. The mail view goes first, because a
    // shop opened from the game list could still be alive in the next round.
    for (const int view : {mailView, int(views::gameList)}) {
        session().setCurView(view);
        press(R"("type":"",)");
        EXPECT_FALSE(news());
        EXPECT_EQ(GameUIManager::livePopup(POPUP_TYPE::SHOP) != nullptr, view != mailView);
    }
}

TEST_F(News, ButtonsShowTheirOffer) {
    // The expected texts stand in the order of the node tree. The second style drops the plus sign
    // and adds a line of underscores, a bonus of zero is left out, and the final "2" is the ccost.
    const std::pair<const char*, Texts> cases[] = {
        {R"("bonus":"+50 Chip",)", {"1,000 Chip", "+50 Chip", "2"}},
        {R"("bonus":"+50 Chip","styleButton":2,)", {"1,000 Chip", "____", "50 Chip", "2"}},
        {R"("bonus":"+0 Chip",)", {"1,000 Chip", "2"}},
        {R"("showTextButton":false,)", {}},
        {R"("type":"video",)", {}},
    };
    for (auto& [members, expected] : cases) {
        pushNews({entry("a", "", members + std::string(R"("value":"1,000 Chip","ccost":2,)"))});
        ASSERT_TRUE(awaitNews("a"));
        Texts texts;
        // A std::function can be named inside its own lambda, which the recursion needs. A node's
        // own text is taken before those of its children.
        const std::function<void(engine::Node*)> collect = [&](engine::Node* node) {
            if (auto* label = engine::as<engine::Label>(node)) texts.push_back(label->text());
            for (auto& child : node->children()) collect(child);
        };
        collect(news());
        EXPECT_EQ(texts, expected) << members;
        bench.back();
    }
}
