// What the server tells outside the tables.
#include "network/events/events.h"
#include "core/ConfigLoader.h"
#include "core/bounded.h"
#include "core/managers.h"
#include "network/HandleServicePacket.h"
#include "network/guest.h"
#include "tests/network/network_fixture.h"

namespace json = engine::json;

// Feeds server events to the client and checks what they leave in the shared user, list, config
// and session state, on the screens and in the requests sent back. The fixture signs in first and
// then clears the server's record, so a count covers only what came after. tell() hands an event
// straight to the handlers, while server.tell() sends raw text through the link, which is needed
// for text that is no JSON object. State builds up within a test, so the order of the events
// matters.
class Events : public NetworkTest {
protected:
    Events() {
        enter();
        server.forget();
    }
    void tell(const std::string& event) {
        const json::Document document = json::parse(event);
        ASSERT_TRUE(document.IsObject()) << event;
        // Both handlers get each event, whether it is named by "evt" or numbered by "idevt", so
        // each must pass over events that lack its own key.
        HandleServicePacket::handle(document);
        HandleServicePacket::handleId(document);
        bench.step();
    }
    // With members whose JSON travels as a text.
    void tellData(const std::string& name, const std::string& data) {
        // The builder escapes the quotes in the data, which arrives as a string and has to be
        // parsed a second time.
        tell(json::Object().add("evt", name).add("data", data).text());
    }
};

TEST_F(Events, ThatAreBrokenChangeNothing) {
    // A cut-off object, values that are no objects, a number as "evt", a name in the wrong case
    // and a text as "idevt". Names are thus matched by case and ids must be numbers.
    for (const char* text : {R"({"evt": "uag", "ag": 5)", "[]", "5", "\"uag\"", R"({"evt": 11, "ag": 5})",
                             R"({"evt": "UAG", "ag": 5})", R"({"idevt": "200", "status": "x"})"}) {
        server.tell(text);
        bench.run(0.15);
        EXPECT_EQ(user().ag, 5000) << text;
        EXPECT_EQ(user().status, "") << text;
    }
}

// Whatever the members hold, nobody falls over it.
TEST_F(Events, MayLackEverything) {
    const char* names[] = {"ltv",
                           "pctable",
                           "10",
                           "13",
                           "16",
                           "uag",
                           "payment_success",
                           "salert",
                           "uvip",
                           "promotion_info",
                           "promotion_online",
                           "promotion_video",
                           "promotion_video_start",
                           "promotion",
                           "dp",
                           "payPkg",
                           "pigBank",
                           "iapResult",
                           "20",
                           "22",
                           "31",
                           "ivp",
                           "shareImageFb",
                           "changepass",
                           "changea",
                           "iap_ios",
                           "SAON",
                           "RUF",
                           "GiftCode",
                           "jackpot",
                           "jackpotwin",
                           "jackpothistory",
                           "topgamer_new",
                           "toprich",
                           "topfamous",
                           "getChatWorld",
                           "roomVip",
                           "privateRoom",
                           "messagelist",
                           "followlist",
                           "message",
                           "followfind",
                           "messagedetail",
                           "getgift",
                           "cashOutHistory",
                           "rejectCashout",
                           "checkPass"};
    // Nothing at all, members of the wrong type, a broken inner text, an inner array of odd
    // elements, and inner lists of the wrong type with a "T" too large for 32 bits.
    const char* members[] = {"", R"(, "data": 5, "list": {}, "status": 1, "Cmd": [])",
                             R"(, "data": "{", "list": [5, null, {}], "status": true)",
                             R"(, "data": "[null, 5, {}, []]", "T": -1, "OnlinePolicy": "x")",
                             R"(, "data": "{\"lswin\": {}, \"lsMessage\": 4}", "T": 99999999999)"};
    for (auto* name : names) {
        for (auto* more : members) tell(std::string(R"({"evt": ")") + name + '"' + more + "}");
    }
    // Runs through 0 and then 100 to 999: the first step adds 100, each later one adds 1. There is
    // nothing to expect afterwards; the test passes if no handler falls over.
    for (int id = 0; id < 1000; id += id == 0 ? 100 : 1) {
        tell(R"({"idevt": )" + std::to_string(id) + R"(, "data": "[5]", "tables": "[5]", "msg": 5})");
    }
}

TEST_F(Events, NoAmountOverflows) {
    const char* const gifts[] = {
        R"({"evt": "uvip", "AG": %lld})",
        R"({"idevt": 100, "G": %lld})",
        R"({"evt": "promotion", "G": %lld})",
        R"({"evt": "dp", "AG": %lld})",
        R"({"evt": "iapResult", "goldPlus": %lld})",
    };
    for (const char* gift : gifts) {
        // Brings the balance to its upper bound before each kind of gift, where a plain addition
        // of INT64_MAX would overflow. The smaller INT32_MAX is tried too, as it fits 64 bits
        // easily and must still not lift the balance above the bound.
        tell(engine::format(R"({"evt": "uag", "ag": %lld})", INT64_MAX));
        EXPECT_EQ(user().ag, bounded::mostChips);
        tell(engine::format(gift, INT64_MAX));
        tell(engine::format(gift, INT32_MAX));
        EXPECT_EQ(user().ag, bounded::mostChips) << gift;
    }
    // The amount comes with this event and the next one names none, so a bound is needed on this
    // detour as well.
    tell(engine::format(R"({"evt": "promotion_online", "G": %lld})", INT64_MAX));
    tell(R"({"evt": "promotion", "T": 3})");
    EXPECT_EQ(user().ag, bounded::mostChips);
    // INT64_MIN has no positive counterpart in 64 bits. The balance starts at the upper bound, has
    // to come down to the lower one and must stay there.
    for (int i = 0; i < 3; ++i) tell(engine::format(R"({"idevt": 100, "G": %lld})", INT64_MIN));
    EXPECT_EQ(user().ag, -bounded::mostChips);
}

TEST_F(Events, NoCountOrListSizesAScreen) {
    tell(R"({"evt": "promotion_info", "OnlinePolicy": "{\"numberP\": 2000000000}"})");
    // Two billion is cut to 100, so that a number from the server can't decide how much a screen
    // builds.
    EXPECT_EQ(rewards().onlinePolicy.numberP, 100);

    // Makes 2001 rows, the first of them empty. Each list is cut to the common limit, except the
    // bet levels, which have a bound of their own at 99.
    std::string list = "[{}";
    for (int i = 0; i < 2000; ++i) list += R"(,{"mark":1})";
    list += "]";
    for (const char* name : {"roomVip", "22", "messagelist", "followlist", "toprich", "ltv"})
        tellData(name, list);
    for (const size_t size :
         {lists().listPrivateData.size(), lists().listMailGold.size(), lists().listMessage.size(),
          lists().listFriend.size(), lists().listTopRich.size()}) {
        EXPECT_EQ(size, events::mostRows);
    }
    EXPECT_EQ(config().listLtvData.size(), 99u);

    tell(json::Object().add("evt", "16").add("N", "ly").add("D", std::string(30'000, 'm')).text());
    EXPECT_LE(lists().listChatWorld.back()->text.size(), 1001u);
}

TEST_F(Events, MailsAndThreadsStandUnreadAndNewestFirst) {
    // Two of three mails remain: the sender must be "admin" in any case of letters, and "xadmin1"
    // is dropped. Mail 3 stands before mail 1 although it is older, because mail 1 carries "S":
    // true.
    tellData("20", R"([{"Id": 1, "From": "Admin", "S": true, "Time": 100}, {"Id": 2, "From": "xadmin1"},
                       {"Id": 3, "From": "ADMIN", "Time": 50}])");
    ASSERT_EQ(lists().listMail.size(), 2u);
    EXPECT_EQ(lists().listMail[0]->id, 3);
    EXPECT_EQ(lists().listMail[0]->peerName, CFS("admin"));

    // Threads with a count come first, newest leading: 3 (time 9), then 2 (time 1), then 1, which
    // has time 5 but count 0. The unread figure is 2 because it counts threads, not the sum of
    // their counts.
    tellData("messagelist", R"([{"id": 1, "count": 0, "msgtime": 5, "fromid": 7, "toname": "ly"},
                                {"id": 2, "count": 2, "msgtime": 1, "fromname": "mi"},
                                {"id": 3, "count": 1, "msgtime": 9}])");
    ASSERT_EQ(lists().listMessage.size(), 3u);
    EXPECT_EQ(lists().listMessage[0]->id, 3);
    EXPECT_EQ(lists().listMessage[1]->peerName, "mi");
    EXPECT_EQ(lists().listMessage[2]->peerName, "ly");
    EXPECT_EQ(screens().unreadPlayerMail, 2);
}

TEST_F(Events, TheNewestMailsStandFirstHoweverManyThereAre) {
    std::string mails, threads;
    const int count = int(events::mostRows) + 1;
    // The newest row is sent last and is one more than the limit allows. Cutting the list before
    // sorting it would lose exactly this row.
    for (int time = 1; time <= count; ++time) {
        const char* const comma = time > 1 ? "," : "";
        mails += engine::format(R"(%s{"From": "Admin", "Time": %d})", comma, time);
        threads += engine::format(R"(%s{"msgtime": %d})", comma, time);
    }
    tellData("20", "[" + mails + "]");
    tellData("messagelist", "[" + threads + "]");
    EXPECT_EQ(lists().listMail.front()->time, count);
    EXPECT_EQ(lists().listMessage.front()->time, count);
}

TEST_F(Events, LongListsKeepTheirEnd) {
    std::string chat, wins;
    // 51 lines for a list of 50, so "1" falls out and "2" leads. The single line told afterwards
    // pushes out "2" in turn, and its sender "Lan#1234" is kept as "Lan".
    for (int i = 1; i <= 51; ++i) chat += (i > 1 ? "," : "") + (R"({"Name": ")" + std::to_string(i) + "\"}");
    for (int i = 1; i <= 25; ++i) wins += (i > 1 ? "," : "") + (R"({"userid": )" + std::to_string(i) + "}");
    tellData("getChatWorld", "[" + chat + "]");
    ASSERT_EQ(lists().listChatWorld.size(), 50u);
    EXPECT_EQ(lists().listChatWorld[0]->name, "2");
    tell(R"({"evt": "16", "T": 4, "N": "Lan#1234", "D": "Hello, world"})");
    ASSERT_EQ(lists().listChatWorld.size(), 50u);
    EXPECT_EQ(lists().listChatWorld[0]->name, "3");
    EXPECT_EQ(lists().listChatWorld[49]->name, "Lan");
    EXPECT_TRUE(bench.shows("Hello, world"));

    tellData("jackpothistory", R"({"lswin": [)" + wins + "]}");
    ASSERT_EQ(lists().listHistoryJackpot.size(), 20u);
    // Of 25 wins the last 20 remain, which are 6 to 25. Empty data after that must leave them
    // standing.
    EXPECT_EQ(lists().listHistoryJackpot[0]->userid, 6);
    tellData("jackpothistory", "");
    EXPECT_EQ(lists().listHistoryJackpot.size(), 20u);
}

TEST_F(Events, ALeaderboardReplacesThatOfItsGame) {
    const std::string board = R"({"evt": "topgamer_new", "list": [{"Gameid": 9009, "R": 3, "Id": 1},
        {"Gameid": 9009, "R": 1, "Id": 2}, {"Gameid": 9009, "R": 2, "Id": 7}]})";
    tell(board);
    tell(R"({"evt": "topgamer_new", "list": [{"Gameid": 8044, "R": 1, "Id": 7, "timeEnd": 5}]})");
    // The second telling removes the old board of 9009 and puts the new one at the end, so 8044
    // moves to index 0. Of the three rows sent two are left, led by Id 2 with R 1, though Id 1 was
    // sent first.
    tell(board);
    ASSERT_EQ(lists().listTopGame.size(), 2u);
    EXPECT_EQ(lists().listTopGame[0].size(), 1u);
    ASSERT_EQ(lists().listTopGame[1].size(), 2u);
    EXPECT_EQ(lists().listTopGame[1][0]->id, 2);
}

TEST_F(Events, RewardsAreOfferedAndPaid) {
    tell(R"({"evt": "promotion_info", "A": 5, "OC": 2,)"
         R"("OnlinePolicy": "{\"numberP\": 3, \"timeWaiting\": [60, 90]}"})");
    EXPECT_TRUE(config().isHaveGold);
    EXPECT_EQ(config().promotionInfo->onlinePolicy.timeWaiting, (std::vector{60, 90}));
    // Without amounts there is no gold to fetch, but the policy told earlier has to survive an
    // event that doesn't mention it.
    tell(R"({"evt": "promotion_info"})");
    EXPECT_FALSE(config().isHaveGold);
    EXPECT_EQ(config().promotionInfo->onlinePolicy.numberP, 3);

    server.forget();
    tell(R"({"evt": "promotion", "T": 0, "G": 500})");
    tell(R"({"evt": "promotion", "T": 2, "G": 70})");
    tell(R"({"evt": "promotion", "T": 7, "G": 9})");
    // 5000 and the 500 of T 0. The 70 of T 2 goes to upVip and the 9 of T 7 isn't added either.
    // All three make the client ask for the promotion info again.
    EXPECT_EQ(user().ag, 5500);
    EXPECT_EQ(config().promotionInfo->notEnoughMoney, 500);
    EXPECT_EQ(config().promotionInfo->upVip, 70);
    EXPECT_EQ(count(R"({"evt":"promotion_info"})"), 3);
    tell(R"({"evt": "GiftCode", "Msg": "Lucky you", "G": 30})");
    // The gift code is answered with a request of T 6 that carries its amount.
    EXPECT_EQ(count(R"({"evt":"promotion","T":6,"G":30})"), 1);
    EXPECT_TRUE(bench.shows("Lucky you"));
}

TEST_F(Events, ASpecialOfferKeepsItsNumbers) {
    const std::string offers =
        R"({"evt": "payPkg", "list": [{"id": 1, "payType": 2, "startTime": 5, "endTime": 9},
        {"id": 2, "payType": 1}]})";
    // The key is made of the offer's id, start and end time. A stored 6 is read back as x 1 and y
    // 3, while the second offer, with payType 1, has x 0.
    engine::store::set("1_5_9", 6);
    tell(offers);
    ASSERT_EQ(config().listOfferData.size(), 2u);
    EXPECT_EQ(config().listOfferData[0].x, 1);
    EXPECT_EQ(config().listOfferData[0].y, 3);
    EXPECT_EQ(config().listOfferData[1].x, 0);
    engine::store::remove("1_5_9");
    tell(offers);
    // A copy, since the next telling fills the list anew. With the key removed, the first telling
    // has to choose numbers and store them, or the second could not repeat them.
    const OfferData first = config().listOfferData[0];
    tell(offers);
    EXPECT_EQ(config().listOfferData[0].x, first.x);
    EXPECT_EQ(config().listOfferData[0].y, first.y);
}

TEST_F(Events, ANewPasswordHoldsOnceTheServerTookIt) {
    session().newPassword = "new";
    // Here 0 means refused and 1 means accepted; until then the new password waits in newPassword.
    tell(R"({"evt": "changepass", "error": 0})");
    EXPECT_EQ(session().password, "word");
    tell(R"({"evt": "changepass", "error": 1})");
    EXPECT_EQ(session().password, "new");
    EXPECT_EQ(engine::secrets::get("userPass"), "new");
    EXPECT_EQ(guest::password(), "");
    guest::keep("Te.1", "made up");
    // From here on the player counts as a guest, so the accepted password goes to the guest's
    // store and the saved one of the named account stays "new".
    session().isLoginPlayNow = true;
    session().newPassword = "guest's";
    tell(R"({"evt": "changepass", "error": 1})");
    EXPECT_EQ(guest::password(), "guest's");
    EXPECT_EQ(engine::secrets::get("userPass"), "new");
}

// A repeated notice must not pile up on the screen, yet the question to the bank is sent again.
// The three events lead to one visible text and two requests.
TEST_F(Events, TheBankTellsOnceAndIsAskedEachTime) {
    tell(R"({"idevt": 304})");
    tell(R"({"idevt": 304, "msg": "Your bank is full"})");
    tell(R"({"idevt": 304, "msg": "Your bank is full"})");
    EXPECT_EQ(bench.all("Your bank is full").size(), 1u);
    EXPECT_EQ(count(R"({"idevt":300})"), 2);
    tell(R"({"idevt": 301, "status": true, "chipuser": 100, "chipbank": 4900})");
    // With a false status the chip figure of 1 is ignored and only the message is shown, so the
    // balance stays at the 100 taken from the event before.
    tell(R"({"idevt": 302, "status": false, "msg": "Not now", "chipuser": 1})");
    EXPECT_EQ(user().ag, 100);
    EXPECT_EQ(user().chipBank, 4900);
    EXPECT_TRUE(bench.shows("Not now"));
}

TEST_F(Events, TheBankGoesOnTellingHoweverItsLastNoticeEnded) {
    // An empty notice and one interrupted by a logout must not block those that follow, as they
    // might if the client still took them to be on the screen.
    tell(R"({"idevt": 304, "msg": ""})");
    tell(R"({"idevt": 304, "msg": "First"})");
    bench.run(0.3);
    EXPECT_TRUE(bench.shows("First"));
    session().forceLogout();
    enter();
    tell(R"({"idevt": 304, "msg": "Second"})");
    bench.run(0.3);
    EXPECT_TRUE(bench.shows("Second"));
}

TEST_F(Events, AGuestBecomesAPlayerWithAName) {
    session().regAccount = "lan";
    session().regPassword = "own word";
    // A refusal leaves the old account in place. Only the accepted event moves the waiting name
    // and password on, and it also files them in the guest's store, where the next guest login
    // finds them.
    tell(R"({"idevt": 202, "status": false, "msg": "Taken"})");
    EXPECT_EQ(session().account, "an");
    tell(R"({"idevt": 202, "status": true, "msg": "Welcome, Lan"})");
    EXPECT_EQ(session().account, "lan");
    EXPECT_EQ(guest::name(), "lan");
    EXPECT_EQ(guest::password(), "own word");
}

TEST_F(Events, BetLevelsLeadToTheLobbyOrToATable) {
    screens().gameListView->gameSelected = true;
    session().isPlayNowAfterLtv = true;
    tellData("ltv", R"([{"mark": 100, "ag": 1000}])");
    EXPECT_FALSE(session().isPlayNowAfterLtv);
    // Set again because the first event has used it up. Over both tellings a single search for a
    // table is sent.
    session().isPlayNowAfterLtv = true;
    tellData("ltv", R"([{"mark": 100, "ag": 1000}])");
    EXPECT_EQ(count(R"({"gameid":9009,"evt":"searchT"})"), 1);
    EXPECT_EQ(engine::store::getInt("curGameId"), 9009);
    EXPECT_NE(engine::store::getText("ltv_9009"), "");
    tellData("pctable", R"([{"M": 100, "D": 4}, {"M": 7}])");
    ASSERT_EQ(config().listPcTable.size(), 2u);
    EXPECT_EQ(config().listPcTable[0].d, 4);

    tell(R"({"evt": "checkPass", "checked": false, "tid": 3})");
    // Approved, but without a table id, so there is nothing to ask a password for and the popup
    // must stay away.
    tell(R"({"evt": "checkPass", "checked": true})");
    EXPECT_FALSE(GameUIManager::livePopup(POPUP_TYPE::JOIN_TABLE));
    EXPECT_EQ(session().passTableId, 0);
    screens().waitFor(Answer::seat, true, 5);
    tell(R"({"evt": "checkPass", "checked": true, "tid": 3})");
    EXPECT_EQ(session().passTableId, 3);
    // Joining with a password opens one attempt. The first refusal is therefore blamed on the
    // password, and the identical second one gets the general notice.
    SocketSend::sendJoinTable(3, "42");
    server.send(wire::make<io_protocol::JoinResponsePacket>(3, int8_t{0}, 1, 5));
    bench.run(0.2);
    EXPECT_TRUE(bench.shows(CFS("txt_check_table_pass")));
    EXPECT_FALSE(bench.shows(CFS("show_join_error")));
    server.send(wire::make<io_protocol::JoinResponsePacket>(3, int8_t{0}, 1, 5));
    bench.run(0.2);
    EXPECT_TRUE(bench.shows(CFS("show_join_error")));
}
