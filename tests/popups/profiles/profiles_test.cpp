/*
 * Drives the three kinds of profile: the player's own, a friend's and that of someone at the
 * table. A test opens one by a tap or a direct call, acts in it, and then compares what the server
 * received with what the screen shows. Several tests change the ground under an open popup, with a
 * new config, a refused answer or a player who leaves, and expect it to follow. Tests at a table
 * go through sitWithOthers(), which returns once the client has listed the others.
 */
#include "lobby/RegisterView.h"
#include "table/Player.h"
#include "table/PlayerView.h"
#include "tests/popups/profiles/fixture.h"
#include "ui/Avatar.h"

namespace {

class Profiles : public testing::Test, public ProfilesFixture {
protected:
    static ProfileView& own() { return *ProfileView::getInstance(); }
    // Avatar ids start at 1 and rows at 0. at() throws if the list is shorter than the id asks
    // for.
    void chooseAvatar(int id) { bench.tap(bench.find<engine::ListView>("avatars")->rows().at(id - 1)); }

    // Filling the table happens on the server, so the client is given time to list three players,
    // and then a second more to settle before anything is tapped.
    GameView& sitWithOthers(int gameId = 9009) {
        sitDown(gameId);
        myTable()->fill(3);
        bench.runUntil([] { return screens().gameView->listPlayer.size() >= 3; });
        bench.run(1);
        return *screens().gameView;
    }
    // Needs at least two players in the list. While the list stays the same, repeated calls give
    // the same player.
    static Player* anyOther(const GameView& table) {
        return table.listPlayer[table.listPlayer[0] == table.me ? 1 : 0];
    }
};

}  // namespace

TEST_F(Profiles, MineSendsStatusAndPicture) {
    tapAndWait(screens().gameListView->avatarNode->worldPlace());
    ASSERT_TRUE(ProfileView::getInstance());
    bench.tap(own().statusBox.get());
    bench.type("Feeling lucky");
    bench.key(engine::Key::enter);
    chooseAvatar(4);
    EXPECT_TRUE(wasTold(CFS("success_change_ava")));
    EXPECT_EQ(server.last("201"), R"({"idevt":201,"status":"Feeling lucky"})");
    EXPECT_EQ(me().avatar, 4);
    EXPECT_TRUE(
        bench.runUntil([] { return own().avatar->getTexture() == screens().getTextureAvatarWithId(4); }));
    open(POPUP_TYPE::PROFILE);
    EXPECT_EQ(own().statusBox->text(), "Feeling lucky");
}

TEST_F(Profiles, ARefusedPictureGivesWayToTheLastAcceptedOne) {
    open(POPUP_TYPE::PROFILE);
    // Without replies from the server all three choices stay open together. The answers told next
    // are taken in the order of the requests: 2 is accepted, 3 and 5 are refused, and so the
    // picture falls back to 2 and not to the one chosen just before.
    server.answers["changea"] = {};
    for (const int id : {2, 3, 5}) chooseAvatar(id);
    for (const int error : {0, 2, 2}) tell(engine::format(R"({"evt": "changea", "error": %d})", error));
    EXPECT_EQ(user().avatarId, 2);
    EXPECT_TRUE(wasTold(CFS("avatar_used")));
}

TEST_F(Profiles, TheAccountButtonFitsTheAccount) {
    struct Case {
        const char* name;
        bool isGuest, isFacebook;
        const char *caption, *mode;
    };
    const Case cases[] = {{"kate.smith", false, false, "txt_change_pass", "CHANGEPASS"},
                          {"Te.12", true, false, "register", "REGISTER"},
                          {"fb.12", false, true, "change_name", "RENAME"}};
    // The form is first opened by its mode and kept as text, then opened again through the button
    // in the profile. Equal texts show that the button chose the right mode without naming the
    // parts of each form.
    for (auto& each : cases) {
        user().name = each.name;
        session().isLoginPlayNow = each.isGuest;
        session().isLoginFace = each.isFacebook;
        screens().addPopupRegister(each.mode);
        bench.run(0.5);
        const std::string form = bench.treeOf(RegisterView::getInstance());
        RegisterView::getInstance()->onBack();
        open(POPUP_TYPE::PROFILE);
        tapAndWait(CFS(each.caption));
        ASSERT_TRUE(RegisterView::getInstance()) << each.name;
        EXPECT_EQ(bench.treeOf(RegisterView::getInstance()), form) << each.name;
    }
    // A new name makes the button disappear, as this change can be made just once.
    tell(R"({"evt": "RUF", "U": "kanha"})");
    EXPECT_EQ(own().fullNameLabel->text(), "kanha");
    EXPECT_FALSE(own().accountButton->isVisible());

    screens().addPopupAvatar(0);
    EXPECT_FALSE(own().accountButton->isVisible()) << "a network's player has no password here";
    // One row more than the config counts, since a network's player also has his picture from
    // there to choose.
    EXPECT_EQ(bench.find<engine::ListView>("avatars")->rowCount(), config().avatar_count + 1);
}

TEST_F(Profiles, AFriendsLeadsToATransferWhileThatIsAllowed) {
    // The request is sent directly and not from a popup, so the client is told first that it is to
    // expect a player.
    screens().waitFor(Answer::player, true, 2);
    SocketSend::sendSearchFriendRequest("1003");
    bench.run(0.8);
    ASSERT_TRUE(FriendsProfileView::getInstance());
    EXPECT_TRUE(bench.shows("Linh"));
    tapAndWait(FriendsProfileView::getInstance()->btnSendGift.get());
    EXPECT_EQ(SendGift::getInstance()->recipientBox->text(), "1003");

    config().ketT = false;
    // The profile is already open, so it has to lose the button on the spot, and the chat button
    // moves to the middle of the row.
    screens().updateUIWithConfig();
    EXPECT_FALSE(FriendsProfileView::getInstance()->btnSendGift->isVisible());
    EXPECT_FLOAT_EQ(FriendsProfileView::getInstance()->btnChat->worldPlace().x, 640);
}

TEST_F(Profiles, AnItemGoesToThatPlayerOrFromMySeatToAllOthers) {
    GameView& table = sitWithOthers();
    Player* const other = anyOther(table);
    tapAndWait(other->view->avatar->worldPlace());
    bench.tap(IMG_POPUP_PROFILEUSER_NUOC_PNG);
    EXPECT_FALSE(ProfileUserView::getInstance());
    bench.run(0.2);
    EXPECT_EQ(server.last("chattable"),
              R"({"evt":"chattable","Name":"dara","NName":")" + other->name + R"(","Data":"","T":"*f6"})");

    // Forgets the first throw, so that the count below holds the throws from my own seat alone,
    // one message for each other player.
    server.forget();
    table.me->infoUser();
    bench.run(0.5);
    EXPECT_FALSE(bench.shows(CFS("friend_message")));
    const int others = int(table.listPlayer.size()) - 1;
    tapAndWait(IMG_POPUP_PROFILEUSER_BIA_PNG);
    EXPECT_EQ(server.count("chattable"), others);
}

TEST_F(Profiles, NothingIsThrownAtAPlayerWhoHasLeft) {
    GameView& table = sitWithOthers();
    // A copy of the name, because the Player it comes from may be gone once the client has heard
    // of the leaving.
    const std::string name = anyOther(table)->name;
    anyOther(table)->infoUser();
    myTable()->leave(*servers.accounts.find(name));
    ASSERT_TRUE(bench.runUntil([&] { return !table.getPlayer(name); }));
    bench.run(0.5);
    tapAndWait(IMG_POPUP_PROFILEUSER_BOM_PNG);
    EXPECT_EQ(server.count("chattable"), 0);
    EXPECT_FALSE(ProfileUserView::getInstance());
}

TEST_F(Profiles, TheMessageButtonOpensTheChatOnTheTable) {
    GameView& table = sitWithOthers();
    const std::string id = std::to_string(anyOther(table)->userId);
    anyOther(table)->infoUser();
    bench.run(0.5);
    tapAndWait(CFS("friend_message"));
    EXPECT_FALSE(ProfileUserView::getInstance());
    const BasePopup* const chat = GameUIManager::livePopup(POPUP_TYPE::CHAT_FRIEND);
    ASSERT_TRUE(chat);
    // The chat hangs on the table and not on the screen, which is why it closes together with the
    // table at the end of this test.
    EXPECT_EQ(chat->parent(), &table);
    EXPECT_EQ(json::text(json::parse(server.last("messagedetail")), "Id"), id);

    bench.tap(CFS("txt_tap_to_type"));
    bench.type("Well played");
    tapAndWait(CFS("txt_send"));
    EXPECT_TRUE(bench.shows("Well played"));
    EXPECT_EQ(std::to_string(servers.accounts.messages.back().to), id);

    myTable()->leave(me());
    ASSERT_TRUE(bench.runUntil([] { return !screens().gameView; }));
    EXPECT_FALSE(GameUIManager::livePopup(POPUP_TYPE::CHAT_FRIEND));
    // The chat's text box had the focus. If it kept it after the table has gone, typing would go
    // to a box that no longer exists.
    EXPECT_FALSE(engine::EditBox::focused());
}

TEST_F(Profiles, AtTheThreeDiceTableTheListOfPlayersLeadsToAProfileWithoutItems) {
    // The name is copied out, since the tap on the list needs it as text.
    const std::string name = anyOther(sitWithOthers(8803))->name;
    tapAndWait(packResourcePath(IMG_GAME_TAVREK_MORE_USER_PNG));
    tapAndWait(name);
    ASSERT_TRUE(ProfileUserView::getInstance());
    EXPECT_FALSE(bench.shows(IMG_POPUP_PROFILEUSER_BIA_PNG));
    tapAndWait(CFS("friend_message"));
    EXPECT_TRUE(GameUIManager::livePopup(POPUP_TYPE::CHAT_FRIEND));
}

TEST_F(Profiles, MineFollowsTheBankAndCanOpenWithTheAccountForm) {
    open(POPUP_TYPE::PROFILE);
    // Two different events report the bank, and both carry the new balance: 301 gives "301,000"
    // and 302 gives "302,000".
    for (const int answer : {301, 302}) {
        tell(engine::format(R"({"idevt": %d, "status": true, "chipuser": %d000})", answer, answer));
        EXPECT_EQ(own().moneyLabel->text(), engine::format("%d,000", answer));
    }
    screens().addPopupAvatar(1);
    EXPECT_TRUE(RegisterView::getInstance());
}
