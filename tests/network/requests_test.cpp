// What the game sends, byte for byte, wherever a request isn't plain: order, a name twice, nested text,
// fractions, and what is remembered besides.
#include "core/managers.h"
#include "network/SocketSend.h"
#include "tests/network/network_fixture.h"

namespace {

// A call and the exact text it has to produce. The lambdas capture nothing, which lets them
// convert to plain function pointers.
struct Request {
    const char* json;
    void (*send)();
};
// One row for each request, in the order of sending. The player comes from the fixture: the name
// An and level 3 give An#03, and his id needs more than 32 bits. A whole CashValue still goes out
// as 10.0. In the gc rows 1203 splits into 12 and 3, where C is 3 and T is 12 unless another value
// than -1 is given. The setting row has T twice, which a map with unique names couldn't hold. The
// last row loses its spaces but keeps b before a.
const Request requests[] = {
    {R"({"gameid":9009,"evt":"searchT"})", [] { SocketSend::sendPlayNow(9009); }},
    {R"({"evt":"playnow","D":0,"M":500,"S":4})", [] { SocketSend::sendPlayBet(500, 4); }},
    {R"({"idevt":"4","M":9000000000,"Type":2})", [] { SocketSend::sendCreatePTTeenPatti(9'000'000'000, 2); }},
    {R"({"idevt":1,"M":100,"N":"a\"\\\n","P":""})", [] { SocketSend::sendCreateTable(100, "a\"\\\n", ""); }},
    {R"({"idevt":1,"noLimited":true,"M":100})", [] { SocketSend::sendCreatTableShan2(100, true); }},
    {R"({"evt":"pf","G":1,"N":"លី","Id":"","M":"1","J":"","A":"","E":"","D":"11/11/1989"})",
     [] { SocketSend::sendUpdateInfoAcc("លី", "1"); }},
    {R"({"idevt":202,"name":"n","pass":"p","oldpass":""})", [] { SocketSend::sendRegPlayNow("n", "p"); }},
    {R"({"evt":"message","AG":"0","I":"0","N":"ly","Msg":"hi"})",
     [] { SocketSend::sendMessToFriend("", "ly", "hi"); }},
    {R"({"evt":"message","Id":"12","AG":"0","I":"0","N":"ly","Msg":"hi"})",
     [] { SocketSend::sendMessToFriend("12", "ly", "hi"); }},
    {R"({"evt":"15","T":2,"Arr":[]})", [] { SocketSend::getArrGold({}); }},
    {R"({"evt":"15","T":2,"Arr":[3,1]})",
     [] {
         // The ids keep the order they were given in, so they mustn't be sorted.
         SocketSend::getArrGold({3, 1});
     }},
    {R"({"evt":"16","T":1,"N":"An#03","D":"hi"})", [] { SocketSend::sendChatWorld("hi", 1); }},
    {R"({"evt":"16","T":2,"N":"An#03","D":"hi","GameId":9009})", [] { SocketSend::sendChatWorld("hi", 2); }},
    {R"({"evt":"getgift","Id":5000000000,"CashValue":2.5,"WingId":"w"})",
     [] { SocketSend::sendDTConfirm(2.5f, "w"); }},
    {R"({"evt":"getgift","Id":5000000000,"CashValue":10.0,"WingId":"w"})",
     [] { SocketSend::sendDTConfirm(10, "w"); }},
    {R"({"evt":"bethighlow1","N":1,"M":50})", [] { SocketSend::betTaiXiu(50, 1); }},
    {R"({"M":500,"evt":"bm"})", [] { SocketSend::sendRaise(500); }},
    {R"({"evt":"cs","isChange":"true"})", [] { SocketSend::sendSwapRequestShow("true"); }},
    {R"({"evt":"spin","singleLineBet":25,"isFreeSpin":false})", [] { SocketSend::sendSpinSlot(25, false); }},
    {R"({"evt":"make_bet","data":"[]"})", [] { SocketSend::sendBetRoultte({}, {}); }},
    {R"({"evt":"make_bet","data":"[{\"betType\":0,\"betAmount\":100,\"numArr\":[17]},)"
     R"({\"betType\":4,\"betAmount\":5,\"numArr\":[1,2,3,4,5,6]}]"})",
     [] {
         // Each list of numbers goes with the stake at the same place. A single number gives
         // betType 0 and six give 4. The bets are sent as a text inside the JSON, hence the
         // escaped quotes; without bets that text is [].
         SocketSend::sendBetRoultte({{17}, {1, 2, 3, 4, 5, 6}}, {100, 5});
     }},
    {R"({"evt":"hc","Arr":[[1,2],[3]]})",
     [] {
         // The groups stay separate lists. Without groups another event goes out, autod instead of
         // hc.
         SocketSend::sendHaBai_TaLa({{1, 2}, {3}});
     }},
    {R"({"evt":"autod"})", [] { SocketSend::sendHaBai_TaLa({}); }},
    {R"({"evt":"autoa"})", [] { SocketSend::sendGuiBai_TaLa({}); }},
    {R"({"C":3,"evt":"gc","T":12})", [] { SocketSend::sendGuiBai_Dummy(1203, -1); }},
    {R"({"C":3,"evt":"gc","T":5})", [] { SocketSend::sendGuiBai_Dummy(1203, 5); }},
    {R"({"evt":"setting","M":1000,"AG":10000,"Vip":0,"T":0,"G":1,"F":0,"T":1})",
     [] { SocketSend::sendSettingChanRequest(1000, true, false, true); }},
    {R"({"b":[1],"a":null})", [] { SocketSend::sendChiu(R"({"b": [1], "a": null})"); }},
};

}  // namespace

class Requests : public NetworkTest {
protected:
    Requests() {
        // Comes first because the login fills the player and would overwrite what is set below.
        // What it sent is forgotten at the end, so that the tests see just their own requests.
        enter();
        user().userId = 5'000'000'000;
        user().displayName = "An";
        user().vip = 3;
        server.forget();
    }
};

TEST_F(Requests, KeepTheirOrderTypesAndNames) {
    for (auto& request : requests) request.send();
    bench.step();
    const auto sent = server.requests;
    // Each row has to send exactly one request. With another number the texts would be compared
    // with the wrong rows, or the loop would read past the end.
    ASSERT_EQ(sent.size(), std::size(requests));
    for (size_t i = 0; i < sent.size(); ++i) EXPECT_EQ(sent[i], requests[i].json);
}

TEST_F(Requests, AreRememberedWhereTheGameNeedsIt) {
    SocketSend::sendSelectGame(8044);
    SocketSend::sendAvatar(6);
    SocketSend::upVip();
    SocketSend::getArrGold({1, 2, 3});
    SocketSend::getSubriceRoom(12);
    SocketSend::subcribeRoom();
    bench.step();
    EXPECT_EQ(engine::store::getInt("curGameId"), 8044);
    EXPECT_EQ(user().avatarId, 6);
    // upVip() sets the count of rounds back to -100, not to 0.
    EXPECT_EQ(session().roundsPlayed, -100);
    // Three ids were passed to getArrGold(), so three mails are being collected.
    EXPECT_EQ(lists().countMailCollecting, 3);
    // The two calls about the room lead to a single subscription, whose address ends in the 12 of
    // the first.
    ASSERT_EQ(all<io_protocol::LobbySubscribePacket>().size(), 1u);
    EXPECT_EQ(all<io_protocol::LobbySubscribePacket>()[0].address, "0/12");
}

TEST_F(Requests, TravelInTheRightPackets) {
    // The table id expected in the GameTransportPacket below.
    session().joinedTableId = 31;
    SocketSend::sendUAG();
    SocketSend::sendTipDealer();
    SocketSend::sendJoinTable(5, "");
    SocketSend::sendCreateGame(3'000'000'000, 4);
    bench.step();

    const std::string uag = R"({"evt":"uag"})", tip = R"({"evt":"tip"})";
    using namespace io_protocol;
    EXPECT_EQ(all<ServiceTransportPacket>()[0],
              wire::make<ServiceTransportPacket>(11111, 1, "com.orvane.services.api.ServiceContract",
                                                 int8_t{1}, wire::WireBuffer(uag.begin(), uag.end()), 0));
    // The packet has room for 32 bits of the player's id, so 5,000,000,000 arrives as 705,032,704.
    EXPECT_EQ(all<GameTransportPacket>()[0],
              wire::make<GameTransportPacket>(31, static_cast<int32_t>(5'000'000'000),
                                              wire::WireBuffer(tip.begin(), tip.end()), 0));
    const auto join = all<JoinRequestPacket>()[0];
    EXPECT_EQ(join.tableId, 5);
    // No seat was asked for, which is sent as -1. The empty password still takes up two zero
    // bytes.
    EXPECT_EQ(join.seat, -1);
    EXPECT_EQ(join.params, (std::vector{Param("Pass", 0, {0, 0})}));
    const auto create = all<CreateTableRequestPacket>()[0];
    // Both amounts keep only their low 32 bits: the mark of 3,000,000,000 becomes -1,294,967,296.
    // AG is ten times the mark and is cut in the same way.
    EXPECT_EQ(create.params[2], Param("Mark", 1, wire::IntToByteArray(static_cast<int32_t>(3'000'000'000))));
    EXPECT_EQ(create.params[3], Param("AG", 1, wire::IntToByteArray(static_cast<int32_t>(30'000'000'000))));
}

TEST_F(Requests, WithSecretsLeaveNoTrace) {
    session().isLogin = true;
    bench.clearLog();
    SocketSend::sendChangePass("old-word", "new-word");
    SocketSend::sendRegPlayNow("an", "new-word");
    SocketSend::sendCreateTable(100, "table", "table-word");
    SocketSend::sendMessToFriend("3", "ly", "our secret");
    SocketSend::sendIAPResult("signed-data", "the-signature");
    // Secrets that arrive have to stay out of the log as well as those that are sent.
    server.tell(R"({"evt": "messagedetail", "data": "{\"lsMessage\": [{\"msg\": \"our secret\"}]}"})");
    bench.run(0.3);
    // Proves that all five requests really went out; otherwise an empty log would say nothing.
    EXPECT_EQ(all<io_protocol::ServiceTransportPacket>().size(), 5u);
    // The part -word finds the old, the new and the table's password at once.
    for (const char* secret : {"-word", "our secret", "signed-data", "the-signature"}) {
        EXPECT_FALSE(bench.hasLogged(secret)) << secret;
    }
}
