/*
 * Plays the leaderboards from both ends. The fixture class opens the popup once the answers for
 * its three games are in; the tests then send further "topgamer_new" events or tap, and read the
 * overview, the clock, the pinned row and the page of a single game. Much of it is about order: an
 * answer or a picture may arrive after the player has moved on, or replace rows that another popup
 * was made from. The last test has no client screen and asks the practice server itself how it
 * ranks a week and pays for it.
 */
#include "tests/popups/profiles/fixture.h"
#include "tests/support/protocol_client.h"

namespace {

class Leaderboards : public testing::Test, public ProfilesFixture {
protected:
    Leaderboards() {
        bench.run(1.5);  // the last of the three has come
        tapAndWait(CFS("txt_top_game"));
    }
    static TopgameView& popup() { return *TopgameView::getInstance(); }
    void goBack() { tapAndWait(IMG_LOBBY_BTN_BACK_PNG); }
    static bool showsPlaceholder() {
        return popup().spReward->pictureName() == IMG_POPUP_TOP_GAME_BKG_REWARDED_PNG;
    }
};

}  // namespace

TEST_F(Leaderboards, TheOverviewFollowsTheAnswersAndKnowsMeByMyId) {
    ASSERT_EQ(popup().listTopData.size(), 3u);
    const TopData& entry = popup().listTopData[0];
    EXPECT_EQ(entry.mine.name->text(), "dara");
    // Rank 0 belongs to no place on the podium. Rank 1 bears my name under another id, so a match
    // by name would take it for mine. "NLQ" goes before "N" where both are given, and the missing
    // rank 3 leaves its place hidden.
    tell(engine::format(R"({"evt": "topgamer_new", "list": [
        {"Gameid": 9009, "R": 0, "Id": 4, "N": "odd"}, {"Gameid": 9009, "R": 1, "Id": 5, "N": "dara", "M": 2500},
        {"Gameid": 9009, "R": 2, "Id": 6, "N": "x", "NLQ": "Mai"},
        {"Gameid": 9009, "R": 7, "Id": %d, "N": "me", "M": 40, "timeEnd": 5}]})",
                        user().userId));
    EXPECT_EQ(entry.podium[0].chips->text(), "2.5K");
    EXPECT_EQ(entry.podium[1].name->text(), "Mai");
    EXPECT_FALSE(entry.podium[2].node->isVisible());
    EXPECT_EQ(entry.myRank->text(), "7");
    tellLeaderboard(9009, 3, 0);
    EXPECT_EQ(entry.myRank->text(), "???");
}

TEST_F(Leaderboards, TheClockCountsDownToZero) {
    // 90,061 seconds are 86,400 + 3600 + 60 + 1, one of each unit. The two-second case comes last
    // because the clock then runs on for four seconds and must stop at zero.
    const std::pair<int, const char*> cases[] = {
        {172'800, "2 days 00:00:00"}, {90'061, "1 day 01:01:01"}, {2, "00:00:02"}};
    for (auto [seconds, text] : cases) {
        popup().calculator_time((engine::seconds() + seconds) * 1000);
        EXPECT_EQ(popup().lbTime->text(), text);
    }
    bench.run(4);
    EXPECT_EQ(popup().lbTime->text(), "00:00:00");
}

TEST_F(Leaderboards, MyRowIsPinnedWhileItIsOutOfSight) {
    tapAndWait(9009);
    tellLeaderboard(9009, 30, 13);
    EXPECT_TRUE(popup().bgMe->isVisible());
    EXPECT_EQ(popup().lbRankMe->text(), "13");
    EXPECT_EQ(popup().lbMoneyMe->text(), "18,000");
    tapAndWait(popup().bgMe.get());
    EXPECT_FALSE(FriendsProfileView::getInstance()) << "the row under mine took the tap";

    const auto scroll = [&](int drags) {
        for (int i = 0; i < drags; ++i) bench.drag(popup().listView.get(), {0, 250});
        bench.run(0.6);
    };
    // Four drags bring row 13 into view, where it needs no pinned copy, and a tap on it opens no
    // profile since it is mine. Seven more push it out at the top, and the copy returns.
    scroll(4);
    EXPECT_FALSE(popup().bgMe->isVisible());
    tapAndWait("P13");
    EXPECT_FALSE(FriendsProfileView::getInstance());
    scroll(7);
    EXPECT_TRUE(popup().bgMe->isVisible());

    // Rows for 8044 must leave the open page of 9009 alone: P30 can still be tapped afterwards.
    tellLeaderboard(8044, 2, 0);
    tapAndWait("P30");
    tellLeaderboard(9009, 2, 0);  // replaces the record that the profile was made from
    tapAndWait(FriendsProfileView::getInstance()->btnSendGift.get());
    // The profile keeps the id it was opened with, 500 + 30, although its row no longer exists.
    EXPECT_EQ(SendGift::getInstance()->recipientBox->text(), "530");
    EXPECT_EQ(popup().lbRankMe->text(), "??");
}

TEST_F(Leaderboards, APageShowsNothingOfAnotherGame) {
    // The second tab is chosen before the picture of the first has come. Once the counter reads 1
    // that picture is stored, and it must not appear on the page of 1111.
    popup().onClickTab(9009);
    popup().onClickTab(1111);  // has neither rows nor a picture
    ASSERT_TRUE(bench.runUntil([] { return engine::store::getInt("count_rank_new") == 1; }));
    bench.run(0.5);
    EXPECT_TRUE(showsPlaceholder());
    EXPECT_EQ(popup().listView->rowCount(), 0);
    EXPECT_TRUE(bench.shows(CFS("txt_no_ranking")));

    goBack();
    EXPECT_EQ(popup().tabGameId, -1);
    tapAndWait(9009);
    EXPECT_FALSE(showsPlaceholder());
    // One request in all: coming back to 9009 uses the stored picture, whose file name has
    // replaced the address in the config.
    EXPECT_EQ(servers.web.count("/top/9009.png"), 1);
    EXPECT_EQ(engine::store::getText(config().list_topgamer[0].url_img), "name_rank_new_0.png");
}

TEST(PracticeLeaderboards, CountAWeeksWinningsAndPayItsPrizes) {
    ServerFixture room;
    ProtocolClient an(room);
    an.signIn("anna", "word", true);
    // Asks afresh on each call, as the ranks change in between. It gives {0, 0} if she is not in
    // the list, so the checks for a rank above 20 also prove that she is.
    const auto myRow = [&](int gameId) {
        an.ask(engine::format(R"({"evt": "topgamer_new", "Gameid": %d})", gameId));
        const auto answer = an.last("topgamer_new");
        for (auto& row : json::array(answer, "list")) {
            if (json::integer(row, "Id") == an.playerId)
                return std::pair{json::integer(row, "R"), json::int64(row, "timeEnd")};
        }
        return std::pair<int, int64_t>();
    };
    practice::Table& table = room.openTable(*practice::gameRules(9009));
    an.join(table);
    table.settle(an.person(), 900'000);
    EXPECT_EQ(myRow(9009).first, 1);
    const auto [rank, weekEnd] = myRow(8044);
    EXPECT_GT(rank, 20);

    // Half a second before the end of the week. After 0.2 seconds nothing is paid yet; the next
    // second crosses the end, brings the prize for her first place and starts the count anew,
    // which takes that place from her.
    room.now = weekEnd - 500;
    room.run(0.2);
    EXPECT_EQ(an.person().gift, 0);
    room.run(1);
    EXPECT_EQ(an.person().gift, 100'000);
    EXPECT_GT(myRow(9009).first, 20);
}
