// Nothing secret leaves the game but to the game server: from the start to the sign-out, all that was logged,
// reported, stored and told to the Java side is searched.
#include <regex>

#include "core/managers.h"
#include "engine/files.h"
#include "network/SocketSend.h"
#include "tests/support/tracking_fixture.h"
#include "tracking/privacy.h"

// Runs in three stages: marked secrets are planted and sent or received on many paths, the session
// is signed out, and then each output is gathered under the name of its place and searched for the
// marks. A secret sent on a new path is covered if its text ends in one of the marks.
TEST_F(ChannelTest, NoSecretIsLoggedReportedOrStored) {
    // The planted passwords, phone numbers and codes share the ending "word-4711", so one search
    // finds them all. The account names carry no mark, because a name may be logged.
    servers.accounts.open("dara", "old-word-4711").mobile = "phone-word-4711";
    servers.accounts.open("sokha", "his-word-4711");
    start();
    connect();
    // Naming all packets in both lists makes the channel say as much as it can, so that the search
    // below has something to go through.
    hear(R"({"event":"filter","packetDetail":["all_sio"],"packet":["all_sio"]})");

    bench.run(1);
    bench.tap("img/login/btn_login.png");
    bench.run(1.1);
    bench.tap(screens().loginView->accountBox.get());
    bench.type("dara");
    bench.tap(screens().loginView->passwordBox.get());
    bench.type("old-word-4711");
    bench.tap("img/login/btn_confirm.png");
    ASSERT_TRUE(bench.runUntil([] { return screens().gameListView; }));
    // The key exists only after the login, so it is read here and not planted. It must not be
    // empty: an empty text is found at position 0 of any string, and the search would then fail
    // everywhere.
    const std::string key = user().auth;
    ASSERT_FALSE(key.empty());

    session().newPassword = "new-word-4711";
    SocketSend::sendChangePass("old-word-4711", "new-word-4711");
    EXPECT_TRUE(bench.runUntil([] { return session().password == "new-word-4711"; }));

    const std::string friendId = std::to_string(servers.accounts.find("sokha")->id);
    SocketSend::sendMessToFriend(friendId, "sokha", "meet me by the river");
    bench.run(0.5);
    SocketSend::sendGetMessList();
    SocketSend::sendReadMessList(friendId);
    server.tell(R"({"evt":"message","data":"{\"msg\":\"not by the river\"}"})");
    SocketSend::sendIAPResult("proof-of-payment", "seal-of-payment");
    // The confirmation that follows names id 1 and the same account, so a payout with that id has
    // to be there first.
    me().payouts.push_back({.id = 1, .account = "account-word-4711"});
    SocketSend::sendDTConfirm(1, "account-word-4711");
    SocketSend::sendDTHistory();
    SocketSend::sendCreateTable(100, "", "table-word-4711");
    bench.run(0.5);
    SocketSend::sendJoinTable(5, "table-word-4711");
    SocketSend::sendRegPlayNow("dara", "guest-word-4711");
    bench.run(0.5);
    activity::say(6954, "phone-word-4711");
    SocketSend::sendGiftCode("gift-word-4711");
    SocketSend::sendGiftCodeInvite(47114711);
    SocketSend::sendFeedBack("title", "down by the river");
    AppDelegate::HandleReceivedNotification("Use gift-word-4711", "gift-word-4711", false);
    server.tell(R"({"evt":"22","data":"[{\"Msg\":\"gift-word-4711\"}]"})");
    // Text that breaks off cannot be parsed, so no field can be picked out of it. It must not be
    // logged raw either.
    server.tell(R"({"evt":"message","data":"cut short by the river)");
    // The first event hides the field in JSON that is itself a string value, the second breaks off
    // after it. The two cover the parsed and the unparsed way through the table's connection.
    for (const char* event : {R"({"evt":"unknown","data":"{\"N\":\"ly\",\"sIP\":\"ip-word-4711\"}"})",
                              R"({"evt":"unknown","sIP":"ip-word-4711", cut short)"}) {
        server.tellTable(event);
    }
    bench.run(2);
    // Without these counts the test could pass because the requests were never sent. Each sum adds
    // three kinds of request, so a failure here does not tell which of them is missing.
    EXPECT_EQ(server.count("mobile") + server.count("GiftCode") + server.count("102"), 3);
    EXPECT_EQ(server.count("message") + server.count("changepass") + server.count("iap"), 3);

    session().logout(true);
    bench.run(1);
    activity::say(0, "token-4711");  // signing in elsewhere
    bench.run(1);

    std::map<std::string, std::string> places;
    for (auto& text : told()) places["the channel"] += text + "\n";
    for (auto& line : bench.log()) places["the log"] += line + "\n";
    for (auto& call : activity::calls()) {
        for (auto& text : call) places["the Java side"] += text + "\n";
    }
    for (auto& file : engine::files::list(bench.writableFolder())) {
        places[file] = engine::files::readText(file);
    }
    // These checks keep the search from passing on empty texts. The field name sIP must still be
    // in the channel, which shows that the event got there and only its value was taken out.
    EXPECT_NE(places["the channel"].find("\"LoginPacket\""), std::string::npos);
    EXPECT_NE(places["the log"].find("dara"), std::string::npos);
    EXPECT_NE(places["the channel"].find("sIP"), std::string::npos);
    // Three places have fixed names, so more than four means that at least two files were read.
    EXPECT_GT(places.size(), 4u);
    for (auto& [place, text] : places) {
        for (const std::string& secret :
             {std::string("word-4711"), std::string("token-4711"), std::string("the river"),
              std::string("47114711"), std::string("-of-payment"), key, Deployment::get().clientSignature}) {
            // A proof is kept until the server has it.
            if (secret == "-of-payment" && place.find("settings.db") != std::string::npos) continue;
            // A failure shows 200 characters around the find, beginning 80 before it: a find at
            // 500 shows 420 to 619, one at 30 starts at 0.
            const size_t at = text.find(secret);
            EXPECT_EQ(at, std::string::npos)
                << secret << " in " << place << ": " << text.substr(at < 80 ? 0 : at - 80, 200);
        }
    }
}

TEST(Privacy, TakesOutTheSecretsAndNothingElse) {
    // Events such as "message" and 102 keep nothing but their name. Elsewhere sIP and Mobile are
    // emptied at any depth, a number to 0 and a string to "", also in JSON held inside a string,
    // whose spacing and escapes stay as they were. The words "sIP" within ordinary text are left
    // alone. Nested text that breaks off ends at the opening quote of the value, and an event that
    // cannot be parsed shows only its length, here 28.
    const std::pair<const char*, const char*> cases[] = {
        {R"({"evt":"message","data":"hello"})", R"({"evt":"message"})"},
        {R"({"idevt":102,"code":5})", R"({"idevt":102})"},
        {R"({"evt":"16","D":"my \"sIP\" is","author":"an"})",
         R"({"evt":"16","D":"my \"sIP\" is","author":"an"})"},
        {R"({"a":[{"sIP":"1.2"},{"sIP":""}],"Mobile":855})", R"({"a":[{"sIP":""},{"sIP":""}],"Mobile":0})"},
        {R"({"data":"{\"Mobile\" : \"\\u002B855\",\"A\":1}"})", R"({"data":"{\"Mobile\" : \"\",\"A\":1}"})"},
        {R"({"data":"{\"sIP\":\"1.2"})", R"({"data":"{\"sIP\":\")"},
        {R"({"evt":"message","data":"hel)", "28 bytes that are no event"},
    };
    for (auto [text, shown] : cases) EXPECT_EQ(privacy::loggable(text), shown);

    // An empty result means that nothing of the request may be shown. The event alone does not
    // decide it: "15" comes back empty in the first case and whole in the second.
    const auto request = [](const char* text) { return privacy::publicRequest(json::parse(text)); };
    EXPECT_EQ(request(R"({"evt":"15","T":7,"D":"feedback"})"), "");
    EXPECT_EQ(request(R"({"evt":"15","T":12})"), R"({"evt":"15","T":12})");
    EXPECT_EQ(request(R"({"evt":"messagelist"})"), R"({"evt":"messagelist"})");
}
