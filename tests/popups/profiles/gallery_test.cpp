// Profiles, the chip transfer and the leaderboards as pictures.
#include "tests/support/gallery.h"
#include "table/Player.h"
#include "tests/popups/profiles/fixture.h"

namespace {

// Extremes for the layout: wide letters, fifteen digits of chips, and an id that does not fit into
// 32 bits.
constexpr const char* longName = "Wwwwwwwwww Mmmmmmmmmm Sopheaktra Chanthavy ";
constexpr int64_t mostChips = 999'999'999'999'999, longId = 4'294'968'297'123;

class Gallery : public GalleryOf<ProfilesFixture> {
protected:
    Gallery() : GalleryOf("profiles", screen(5), GetParam().language) {}
    // Takes the popup away directly instead of through onBack(), so the next picture does not have
    // to wait for it.
    void close(BasePopup* popup) {
        popup->onRelease();
        popup->remove();
    }
};

}  // namespace

INSTANTIATE_TEST_SUITE_P(Profiles, Gallery, editions(), editionName);
INSTANTIATE_TEST_SUITE_P(Narrow, Gallery, testing::Values(Edition{"KH", 960}), editionName);

TEST_P(Gallery, Profiles) {
    // Waits for all ten avatars, since a picture taken earlier would depend on how far loading had
    // come.
    bench.runUntil([] { return screens().mapTextureAvatar.size() == 10; });
    open(POPUP_TYPE::PROFILE);
    picture("own");
    // A full copy, because four of the fields are overwritten for the next picture and the rest of
    // the test needs the real user again. The name "te.1" also makes him a guest, so the account
    // button changes with it.
    const User before = user();
    user().name = "te.1";
    user().displayName = user().status = longName;
    user().ag = mostChips;
    user().userId = longId;
    open(POPUP_TYPE::PROFILE);
    picture("own_long");
    user() = before;
    close(ProfileView::getInstance());

    screens().addPopupFriendProfileView(std::make_shared<FriendData>(FriendData{
        "1003", longName, "", std::string(longName) + longName, 0, true, 7, mostChips, 0, 4, 0, 0, ""}));
    bench.run(0.6);
    picture("friend");
    close(FriendsProfileView::getInstance());

    sitDown(9009);
    myTable()->fill(2);
    bench.runUntil([] { return screens().gameView->listPlayer.size() > 1; });
    // The table stays that of 9009 and just the session's game id changes, which is enough for the
    // profile to take its other form: at 8803 it has no items to throw.
    for (const int gameId : {9009, 8803}) {
        session().curGameId = gameId;
        for (auto& player : screens().gameView->listPlayer) {
            if (player != screens().gameView->me) screens().addPopupProfileUser(player);
        }
        bench.run(0.6);
        picture(gameId == 9009 ? "seat" : "seat_dice");
    }
}

TEST_P(Gallery, Transfer) {
    open(POPUP_TYPE::SEND_GIFT);
    picture("form");
    bench.tap(SendGift::getInstance()->amountBox.get());
    bench.type("25");
    picture("suggestions");
    bench.tap("Btn_0");
    bench.tap(CFS("history"));
    bench.run(1.4);
    picture("history_empty");
    servers.accounts.find(1002)->displayName = longName;
    // The others run from 1008 down to 1001. Every third entry swaps the two ids, so both
    // directions appear, and 1002, reached at i = 6, has the long name and the largest amount in
    // one row.
    for (int i = 0; i < 8; ++i) {
        const int other = 1008 - i;
        const int64_t chips = other == 1002 ? mostChips : 2500 * (i + 1);
        servers.accounts.transfers.push_back(
            {i % 3 ? me().id : other, i % 3 ? other : me().id, chips, chips, server.now()});
    }
    // The entries were put straight into the server's accounts, so the tab is tapped again to
    // fetch them.
    bench.tap(CFS("history"));
    bench.run(1.4);
    picture("history");
}

TEST_P(Gallery, Leaderboards) {
    bench.runUntil([] { return screens().mapTextureAvatar.size() == 10 && lists().listTopGame.size() == 3; });
    open(POPUP_TYPE::TOP);
    picture("top");
    tapAndWait(9009);
    bench.runUntil([] { return engine::store::getInt("count_rank_new") == 1; });
    picture("top_page");
    // Nine rows at a ninth of mostChips: the first has 9 * 111,111,111,111,111, which is mostChips
    // exactly.
    tellLeaderboard(9009, 9, 2, longName, mostChips / 9);
    picture("top_page_long");
    TopgameView::getInstance()->onClickTab(1009);
    bench.run(0.6);
    picture("top_page_empty");
    // Drops the rows of 8044 so that the reopened overview is drawn with two games. rows[0] relies
    // on no group being empty.
    std::erase_if(lists().listTopGame, [](auto& rows) { return rows[0]->gameId == 8044; });
    open(POPUP_TYPE::TOP);
    picture("top_long");
}
