/*
 * Sends chips by the form and follows them to both ends. The fixture class opens the popup, fill()
 * types into its two boxes as a player would, and the tests check the one message that may leave,
 * the reasons for which none does, and the balance in whatever page is open. The last test leaves
 * the form out and has two clients talk to the practice server, which is then replaced by a second
 * one on the same file.
 */
#include "tests/popups/profiles/fixture.h"
#include "tests/support/protocol_client.h"
#include "tests/support/temporary_folder.h"

namespace {

class Transfers : public testing::Test, public ProfilesFixture {
protected:
    Transfers() { tapAndWait(CFS("friend_send_gift")); }
    static SendGift& popup() { return *SendGift::getInstance(); }

    // Each box is emptied first, so the cases of a loop do not run together. Typing an amount may
    // open the suggestions, which could lie over the send button; the tap near the corner closes
    // them.
    void fill(const std::string& recipient, const std::string& amount) {
        for (auto [box, text] : {std::pair{popup().recipientBox, recipient}, {popup().amountBox, amount}}) {
            box->setText("");
            bench.tap(box.get());
            bench.type(text);
        }
        if (bench.shows("Btn_0")) bench.tap(engine::Point{20, 20});
    }
};

}  // namespace

TEST_F(Transfers, GoToTheTypedIdInFullAndOnce) {
    // 4,294,968,297 is 2^32 + 1001, so an id cut to 32 bits would pay player 1001.
    fill("4294968297", "25000");  // its lower half is the id of a bot
    // The place is kept from before the first tap, so the second tap hits the same point whatever
    // the first one has changed.
    const engine::Point send = bench.find(CFS("txt_send"))->worldPlace();
    bench.tap(send);
    bench.tap(send);
    bench.run(0.6);
    EXPECT_EQ(server.count("800"), 1);
    EXPECT_EQ(server.last("800"), R"({"idevt":800,"toid":4294968297,"toname":"","chip":25000})");
    EXPECT_TRUE(wasTold("There is no player with this number."));
    EXPECT_EQ(me().chips, startChips);
    EXPECT_FALSE(SendGift::getInstance());
}

TEST_F(Transfers, AreRefusedWithAReasonAndNothingIsSent) {
    // An empty amount and a typed 0 have different messages. The long number is 2^64 + 1001, which
    // must not wrap round to a real player.
    const std::string cases[][3] = {
        {"1001", "", "transfer_gold_note"},
        {"1001", "0", "txt_transfer_no_amount"},
        {"", "500", "txt_transfer_no_recipient"},
        {"0", "500", "txt_transfer_no_recipient"},
        {"18446744073709552617", "500", "txt_transfer_no_recipient"},
        {std::to_string(user().userId), "500", "not_allow_self_gold_trans"},
    };
    for (auto& [recipient, amount, reason] : cases) {
        fill(recipient, amount);
        bench.tap(CFS("txt_send"));
        EXPECT_TRUE(wasTold(CFS(reason))) << recipient << " " << amount;
    }
    EXPECT_EQ(server.count("800"), 0);
}

TEST_F(Transfers, TheAmountIsFormattedCappedAndSuggested) {
    // An empty amount still taps the box last, so it has the focus for typeOn().
    fill("1001", "");
    const auto typeOn = [&](const char* digit) {
        bench.type(digit);
        return popup().amountBox->text();
    };
    EXPECT_EQ(typeOn("5"), "5");
    EXPECT_TRUE(bench.shows("Btn_3/500,000"));
    EXPECT_EQ(typeOn("000"), "5,000");
    EXPECT_TRUE(bench.shows("Btn_2/5,000,000"));
    EXPECT_FALSE(bench.shows("Btn_3"));
    EXPECT_EQ(typeOn("0"), "50,000");
    EXPECT_FALSE(bench.shows("Btn_0"));
    // Another zero would make 500,000, so the box falls to the balance of 100,000. Three
    // backspaces then take digits and not the comma: 100 is left.
    EXPECT_EQ(typeOn("0"), "100,000");
    for (int i = 0; i < 3; ++i) bench.key(engine::Key::backspace);
    EXPECT_EQ(popup().amountBox->text(), "100");

    bench.type("0");
    // A suggestion is not held to the balance as typing is: 1,000 with three more zeros stands in
    // the box, and it is the sending that is refused.
    bench.tap("Btn_2");
    EXPECT_EQ(popup().amountBox->text(), "1,000,000");
    bench.tap(CFS("txt_send"));
    EXPECT_TRUE(wasTold(CFS("msg_warrning_send")));
    EXPECT_EQ(server.count("800"), 0);
}

TEST_F(Transfers, ChangeTheBalanceEverywhereAndEnterTheHistory) {
    open(POPUP_TYPE::PROFILE);
    tapAndWait(CFS("friend_send_gift"));
    tapAndWait(CFS("history"));
    EXPECT_TRUE(bench.shows(CFS("txt_no_transfers")));
    bench.run(1);
    bench.tap(popup().listTabButton[0].get());
    fill("1001", "25000");
    tapAndWait(CFS("txt_send"));
    // A tenth is kept back: 25,000 leave my balance and 22,500 arrive. My own history below shows
    // the full 25,000.
    EXPECT_TRUE(wasTold("Sokha has received 22,500 chips."));
    EXPECT_EQ(user().ag, 75'000);
    EXPECT_EQ(ProfileView::getInstance()->moneyLabel->text(), "75,000");

    tapAndWait(CFS("friend_send_gift"));
    // The event names just the 900 that were added, so the server's account is raised by hand to
    // agree with the client at 75,900.
    me().chips += 900;
    tell(R"({"evt": "31", "AG": 900})");
    EXPECT_TRUE(wasTold("You have received 900 chips"));
    bench.run(0.3);
    EXPECT_NE(bench.treeOf(&popup()).find("75,900"), std::string::npos);
    tapAndWait(CFS("history"));
    EXPECT_EQ(popup().historyList->rowCount(), 1);
    EXPECT_TRUE(bench.shows("To Sokha (1001)"));
    EXPECT_TRUE(bench.shows("-25,000"));
}

TEST_F(Transfers, AnyRewardIsSeenAtOnceInAnOpenPage) {
    int64_t chips = user().ag;
    for (const POPUP_TYPE page : {POPUP_TYPE::PROFILE, POPUP_TYPE::SEND_GIFT, POPUP_TYPE::MISSION}) {
        open(page);
        BasePopup* const popup = GameUIManager::livePopup(page);
        // The first event carries the 700 won, the second the new total. The first has no place
        // for a number, so the argument passed to format() goes unused there.
        for (const char* event :
             {R"({"evt": "promotion", "T": 1, "G": 700})", R"({"evt": "13", "Ag": %lld})"}) {
            chips += 700;
            tell(engine::format(event, chips));
            EXPECT_NE(bench.treeOf(popup).find(StringUtil::formatNumber(chips)), std::string::npos)
                << int(page) << event;
        }
        popup->onBack();
        bench.run(0.5);
    }
}

TEST(PracticeTransfers, ArriveLessTheFeeAndOutlastTheServers) {
    // Declared before both servers, so the folder is removed after they have let go of the file.
    const TemporaryFolder folder;
    const std::string file = folder.path + "practice.db";
    int anId = 0, boId = 0;
    {
        ServerFixture room;
        room.servers.accounts.useFile(file);
        ProtocolClient an(room), bo(room);
        an.signIn("anna", "word", true);
        bo.signIn("boran", "word", true);
        anId = an.playerId, boId = bo.playerId;
        const int64_t total = room.servers.accounts.totalChips();
        an.ask(engine::format(R"({"idevt": 800, "toid": %d, "chip": 10000})", boId));
        bo.ask(R"({"evt": "uag"})");
        // Both began with 15,000. Anna is left with 5000, while boran gets 9000 and has 24,000.
        // The total stays equal, so the fee of 1000 is still counted somewhere in the accounts.
        EXPECT_EQ(json::int64(an.last("800"), "AG"), 5000);
        EXPECT_EQ(json::int64(bo.last("31"), "AG"), 9000);
        EXPECT_EQ(json::int64(bo.last("uag"), "ag"), 24'000);
        EXPECT_EQ(room.servers.accounts.totalChips(), total);
    }
    // The first server ended with the block above, so what this one knows of anna and boran has
    // come from the file.
    ServerFixture room;
    room.servers.accounts.useFile(file);
    ProtocolClient bo(room);
    bo.signIn("boran", "word", false);
    bo.ask(R"({"idevt": 500})");
    const auto history = bo.lastData("500");
    ASSERT_EQ(history.Size(), 1u);
    EXPECT_EQ(json::int64(history[0], "chipchange"), 9000);
    EXPECT_EQ(json::text(history[0], "msg"), engine::format("From anna (%d)", anId));
    EXPECT_EQ(room.servers.accounts.find(anId)->chips, 5000);
}
