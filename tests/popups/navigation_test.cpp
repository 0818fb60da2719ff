// By taps alone: from an empty purse back to a table, and out of one language into the other.
#include "core/managers.h"
#include "table/view/InvitePlayerView.h"
#include "tests/support/lobby_fixture.h"
#include "ui/Avatar.h"

namespace {

// Each test calls arrive() itself, because the starting balance is part of its case: 0 chips in
// one, 50,000 or 1,000,000 in the others.
struct PopupNavigation : testing::Test, LobbyFixture {
    void arrive(int64_t chips) {
        createAccount(1, chips);
        enter();
        session().mapGameUpdated[9009] = true;
    }
    void openSettings() {
        bench.tap("img/gamelist/btn_menu.png");
        bench.run(0.5);
    }
    // The place is worked out before the first tap, so the second lands on the same point even if
    // the first has covered or removed the node, which is not touched again. A failed ASSERT_TRUE
    // leaves just this helper: the calling test goes on to its own checks.
    void tapTwice(const Bench::What& what) {
        const engine::Node* const node = bench.find(what);
        ASSERT_TRUE(node);
        const engine::Point place = node->toWorld(node->centre());
        bench.tap(place);
        bench.run(0.15);
        bench.tap(place);
        bench.run(0.6);
    }
};

}  // namespace

TEST_F(PopupNavigation, APlayerWithoutChipsFindsTheWayBackToATable) {
    arrive(0);
    bench.run(0.5);
    bench.tap("OK");  // chips are waiting
    bench.run(1);
    EXPECT_TRUE(bench.shows("10,000 chips"));
    bench.tap("Collect");
    // The offer has to be gone as soon as the tap is done, whereas the balance gets a second to
    // arrive.
    EXPECT_FALSE(bench.shows("10,000 chips"));
    bench.run(1);
    EXPECT_EQ(user().ag, 10'000);
    bench.tap("img/popup/base/btn_close.png");
    bench.run(1);
    EXPECT_TRUE(bench.shows("10,000"));

    choose(9009);
    ASSERT_TRUE(bench.runUntil([] { return screens().lobbyView; }));
    bench.run(1);
    bench.tap("100");
    EXPECT_TRUE(bench.runUntil([] { return screens().gameView; }));
}

TEST_F(PopupNavigation, WhoeverLosesAllAtATableIsLedToFreeChips) {
    arrive(50'000);
    screens().clearAllSysPop();
    sitDown(9009);
    // Empties both the account on the server and the client's copy of the balance, so that neither
    // side still holds the 50,000 when he leaves.
    me().chips = user().ag = 0;
    config().isHaveGold = true;
    screens().gameView->leave();
    ASSERT_TRUE(bench.runUntil([] { return !screens().gameView; }));
    bench.run(0.5);
    bench.tap(CFS("txt_free_chips"));
    bench.run(1);
    EXPECT_TRUE(bench.shows("10,000 chips"));
}

TEST_F(PopupNavigation, SignsOutChangesTheLanguageAndComesBack) {
    arrive(50'000);
    openSettings();
    bench.tap("img/popup/setting/bg_off.png");
    bench.run(0.2);
    bench.tap("ខ្មែរ");
    bench.run(0.5);
    bench.tap("OK");
    // The list goes away with the OK and has to come back without another tap: changing the
    // language signs him in again by itself, unlike the logout further down.
    EXPECT_FALSE(screens().gameListView);
    ASSERT_TRUE(bench.runUntil([] { return screens().gameListView; }));
    bench.run(2.1);

    // His second visit begins with a bonus.
    bench.tap(CFS("receive"));
    bench.run(1);
    // 50,000 from the start and 1,000 from the bonus.
    EXPECT_EQ(user().ag, 51'000);
    EXPECT_TRUE(bench.shows("51,000"));
    while (screens().listDialog.size() && screens().listDialog.back()) bench.tap(CFS("label_cancel"));
    openSettings();
    EXPECT_TRUE(bench.shows("សំឡេង"));
    bench.tap(CFS("txt_logout"));
    bench.run(1);
    EXPECT_TRUE(screens().loginView);
    EXPECT_FALSE(screens().gameListView);
    EXPECT_FALSE(server.hasLink());
    // Twenty seconds without a tap give any automatic return time to show itself.
    bench.run(20);
    EXPECT_TRUE(screens().loginView) << "only he himself signs him in again";

    // Nothing is typed between the two taps, so the sign-in has to work with what the form already
    // holds.
    bench.tap("img/login/btn_login.png");
    bench.run(1.1);
    bench.tap("img/login/btn_confirm.png");
    ASSERT_TRUE(bench.runUntil([] { return screens().gameListView; }));
    bench.run(2.1);
    EXPECT_EQ(engine::store::getText("language_client"), "KH");
    EXPECT_TRUE(bench.shows("51,000"));
}

TEST_F(PopupNavigation, ADoubleTapOpensAndClosesNothingElse) {
    arrive(1'000'000);
    // The setting changes after the list has been built, so updateUIWithConfig() must run before
    // the buttons are tapped.
    config().ismaqt = true;
    GameListView& games = *screens().gameListView;
    games.updateUIWithConfig();
    screens().clearAllSysPop();
    const std::pair<engine::Node*, POPUP_TYPE> controls[] = {
        {games.avatarNode, POPUP_TYPE::PROFILE},
        {games.menuButton, POPUP_TYPE::SETTING},
        {games.giftCodeButton, POPUP_TYPE::GIFT_CODE},
        {games.freeChipButton, POPUP_TYPE::FREE_CHIP},
    };
    for (auto [control, kind] : controls) {
        tapTwice(control);
        BasePopup* const popup = GameUIManager::livePopup(kind);
        EXPECT_TRUE(popup) << int(kind);
        // Guards against null, so that one control that fails does not keep the remaining ones
        // from being tried. Closing the popup and waiting half a second uncovers the next control.
        if (popup) popup->onBack();
        bench.run(0.5);
    }

    screens().addPopupTop();
    bench.run(0.5);
    // The second tap falls on the page that the first one has opened, and must not pass for a
    // choice of a player there.
    tapTwice(IMG_POPUP_TOP_GAME_BTN_SHOW_RANK_PNG);
    EXPECT_FALSE(GameUIManager::livePopup(POPUP_TYPE::FRIEND_PROFILE));

    sitDown(9009);
    bench.run(0.5);
    tapTwice(IMG_GAMELIST_ADD_PNG);
    EXPECT_TRUE(InvitePlayerView::getInstance());
}

// It opens and closes by events, so the tap was meant for the screen before.
TEST_F(PopupNavigation, ATableNeitherTakesNorLeavesATapToWhatHeHasNotSeen) {
    arrive(1'000'000);
    screens().clearAllSysPop();
    sitDown(9009);
    // No time is run after sitting down, so the tap meets a table that has only just appeared and
    // must do nothing.
    bench.tap(IMG_GAMELIST_ADD_PNG);
    EXPECT_FALSE(BasePopup::isAnyOpen());
    bench.run(0.5);
    screens().gameView->leave();
    ASSERT_TRUE(bench.runUntil([] { return !screens().gameView; }));
    // The same in the other direction: the menu button is tapped in the moment the table has gone,
    // before the list has been in view for a while.
    bench.tap(screens().gameListView->menuButton.get());
    EXPECT_FALSE(BasePopup::isAnyOpen());
}

TEST_F(PopupNavigation, EachPlayerCanBeInvitedOnceHoweverOftenTheListComes) {
    arrive(1'000'000);
    // The empty entry stands in for the server's own reply, so the rows counted below come from
    // the two lists told here.
    server.answers["ivp"] = {};
    sitDown(9009);
    bench.run(0.5);
    bench.tap(IMG_GAMELIST_ADD_PNG);
    for (const char* players : {"[{'Id': 1, 'N': 'dara'}, {'Id': 2, 'N': 'linh'}]",
                                "[{'Id': 2, 'N': 'linh'}, {'Id': 3, 'N': 'sokha'}]"}) {
        server.tell(
            json::Object().add("evt", "ivp").add("data", StringUtil::replaceAll(players, "'", "\"")).text());
    }
    bench.run(1);
    // Four entries came, but id 2 was in both lists: 1, 2 and 3 make three rows.
    EXPECT_EQ(InvitePlayerView::getInstance()->listView->rowCount(), 3);
}

// Another room lies under the finger as soon as one opens or closes.
TEST_F(PopupNavigation, AVipRoomIsEnteredOnlyWhereHeHasSeenIt) {
    arrive(1'000'000);
    const auto tellRooms = [&](const char* rooms) {
        server.tell(json::Object().add("evt", "roomVip").add("data", rooms).text());
        bench.run(0.25);
    };
    server.answers["roomVip"] = server.answers["checkPass"] = {};
    openLobby(9009);
    tellRooms(R"([{"id": 1, "mark": 1000}, {"id": 2, "mark": 2000}])");
    bench.run(0.5);
    const engine::Point place = bench.find("1,000")->worldPlace();
    // With room 1 gone, room 2 moves up to the remembered place. The tap comes a quarter of a
    // second after that change and must not ask to enter room 2.
    tellRooms(R"([{"id": 2, "mark": 2000}])");
    bench.tap(place);
    bench.run(0.3);
    EXPECT_EQ(server.count("checkPass"), 0);
    // The same list once more. This tap also comes a quarter of a second after a message, yet it
    // counts, because the wait runs from the last change of the rooms and not from the last
    // message.
    tellRooms(R"([{"id": 2, "mark": 2000}])");
    bench.tap(place);
    bench.step();
    EXPECT_EQ(server.last("checkPass"), R"({"evt":"checkPass","tableId":2})") << "nothing has changed";
}
