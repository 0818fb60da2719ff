/*
 * Plays private chats and the world chat through the real popups against the practice server, then
 * lets bare protocol clients talk to that server without any screen. In the chat tests giveMessage
 * only stores a message on the server, while tellData only sends an event to the game, so a
 * message that arrives live needs both. What a chat should show from the start has to be stored
 * before openChat, which loads the conversation. The tests then compare the texts on the screen,
 * the requests the server received and the count of unread messages.
 */
#include "tests/popups/mail/mail_fixture.h"
#include "tests/support/protocol_client.h"

namespace {

struct Chats : testing::Test, MailFixture {
    // As the server tells it.
    std::string message(int from, int to, const std::string& text) {
        return json::Object()
            .add("fromid", from)
            .add("toid", to)
            .add("msg", text)
            .add("timemsg", server.now())
            .text();
    }
    // The screen's centre is at x = 640. A player's own messages stand to the right of it and
    // those of others to the left.
    bool isOnTheRight(const char* text) { return bench.find(text)->worldPlace().x > 640; }
};

}  // namespace

TEST_F(Chats, AFriendAnswersAndTheLogKnowsNothingOfIt) {
    server.isLively = true;
    openChat(sokha);
    EXPECT_EQ(server.last("messagedetail"), R"({"evt":"messagedetail","Id":"1001"})");
    // A text of blanks alone is not sent.
    write("txt_tap_to_type", "  ");
    tap("Send", 0.3);
    EXPECT_EQ(server.count("message"), 0);
    bench.tap(engine::Point{400, 90});
    // The blank at the end is cut off before sending, while the two blanks in the middle stay.
    bench.type("by  the river ");
    tap("Send");
    EXPECT_EQ(server.last("message"),
              R"({"evt":"message","Id":"1001","AG":"0","I":"0","N":"Sokha","Msg":"by  the river"})");
    EXPECT_TRUE(isOnTheRight("by  the river"));

    openChat(sokha);  // his answer is on its way, and shows once
    bench.run(8);
    const std::string answer = servers.accounts.messages.back().text;
    EXPECT_EQ(bench.all(answer).size(), 1u);
    EXPECT_FALSE(isOnTheRight(answer.c_str()));
    EXPECT_FALSE(bench.hasLogged("the river") || bench.hasLogged(answer));

    // A tap beside the chat must leave it open. The requests are forgotten after it, so the one
    // messagelist counted below comes from closing the chat.
    bench.tap(engine::Point{20, 20});
    bench.run(1);
    server.forget();
    tap(IMG_POPUP_BASE_BTN_CLOSE_PNG);
    EXPECT_EQ(server.count("messagelist"), 1);
}

TEST_F(Chats, WhatArrivesInAnOpenChatCountsAsRead) {
    openChat(sokha);
    for (const int from : {sokha.id, linh.id}) {
        giveMessage(from, me().id, "Now");
        tellData("message", message(from, me().id, "Now"));
    }
    bench.run(0.5);
    tap(IMG_POPUP_BASE_BTN_CLOSE_PNG);
    // Both messages arrived while Sokha's chat was open, so hers is read and only Linh's is left
    // as unread.
    ASSERT_EQ(screens().unreadPlayerMail, 1);
    EXPECT_EQ(lists().listMessage.front()->fromId, linh.id);
}

TEST_F(Chats, EachDayHasOneHeaderAlsoAfterARefill) {
    // The first time is 14 February 2018, 09:20:00 UTC, in milliseconds. Adding 999 stays within
    // the same second, and 28 days later is again a Wednesday, so three messages show one time
    // under two headers.
    constexpr int64_t wednesday = 1'518'600'000'000, day = 86'400'000;
    giveMessage(sokha.id, me().id, "one", wednesday);
    giveMessage(me().id, sokha.id, "two", wednesday + 999);
    giveMessage(sokha.id, me().id, "three", wednesday + 28 * day);
    openChat(sokha);
    EXPECT_EQ(bench.all("Wednesday, 14-02-2018").size(), 1u);
    EXPECT_EQ(bench.all("Wednesday, 14-03-2018").size(), 1u);
    EXPECT_EQ(bench.all("09:20:00").size(), 3u);

    // Only the last message is left on the server. The refill must end with two rows, its header
    // and itself, and no header of the earlier day.
    servers.accounts.messages.erase(servers.accounts.messages.begin(), servers.accounts.messages.end() - 1);
    SocketSend::sendReadMessList("1001");
    bench.run(0.5);
    EXPECT_EQ(ChatFriendView::getInstance()->listMess->rowCount(), 2);
    EXPECT_TRUE(bench.shows("Wednesday, 14-03-2018"));
}

TEST_F(Chats, ALongConversationShowsItsEnd) {
    giveMessage(sokha.id, me().id, "The first");
    // With the first and the last two this makes 1 + 498 + 2 = 501 messages, and the oldest of
    // them must not even have a node.
    for (int i = 2; i < 500; ++i) giveMessage(sokha.id, me().id, "...");
    for (const char* text : {"The last but one", "The last"}) giveMessage(me().id, sokha.id, text);
    openChat(sokha);
    EXPECT_TRUE(bench.shows("The last"));
    EXPECT_TRUE(bench.find("The last but one"));
    EXPECT_EQ(bench.tree(true).find("The first"), std::string::npos);
}

TEST_F(Chats, WhatAnotherPlayerWroteStaysOut) {
    giveMessage(sokha.id, me().id, "From Sokha");
    openChat(sokha);
    // Linh's text comes once as a new message and once as the answer to a request for a
    // conversation. Both ways have to compare the sender with the partner of the open chat.
    tellData("message", message(linh.id, me().id, "From Linh"));
    tellData("messagedetail", R"({"lsMessage":[)" + message(linh.id, me().id, "From Linh") + "]}");
    bench.run(1);
    EXPECT_TRUE(bench.shows("From Sokha"));
    EXPECT_FALSE(bench.shows("From Linh"));
}

TEST_F(Chats, ANewMessageLeadsFromTheGameListToItsChat) {
    giveMessage(linh.id, me().id, "Are you there?");
    tellData("message", message(linh.id, me().id, "Are you there?"));
    bench.run(1);
    EXPECT_EQ(screens().unreadPlayerMail, 1);
    // Confirming the notice leads to the list of conversations, where the row with the message
    // opens the chat. After the chat is closed, that row must show the reply as its latest text.
    tap(CFS("txt_ok"), 1.5);
    tap("Are you there?");
    write("txt_tap_to_type", "Yes");
    tap("Send");
    tap(IMG_POPUP_BASE_BTN_CLOSE_PNG, 1.5);
    EXPECT_TRUE(bench.shows("Yes"));
    EXPECT_EQ(screens().unreadPlayerMail, 0);
}

TEST_F(Chats, MyOwnMessageIsNoNews) {
    openChat(sokha);
    write("txt_tap_to_type", "Good night");
    // With this delay the chat is already closed when the server answers, and the late answer must
    // not be announced as new mail.
    server.delay = 1;
    bench.tap("Send");
    ChatFriendView::getInstance()->onBack();
    bench.run(2);
    EXPECT_EQ(servers.accounts.messages.back().text, "Good night");
    EXPECT_FALSE(bench.shows(CFS("has_mail")));
}

TEST_F(Chats, TheWorldChatShowsWhatWasSaidAndWhoSaidIt) {
    server.tell(R"({"evt":"16","T":1,"N":"linh3#05","ID":1003,"D":"Earlier"})");
    bench.run(0.5);
    tap(IMG_GAMELIST_BTN_CHAT_PNG);
    write("enter_chat", " Hello ");
    // Two taps in a row may send only one message; the second brings up a note. Unlike in a
    // private chat, the blanks around the text are kept.
    bench.tap("Send");
    tap("Send");
    EXPECT_EQ(requestsWith("\"16\""),
              Texts{R"({"evt":"16","T":1,"N":")" + user().getDisplayName() + R"(#00","D":" Hello "})"});
    EXPECT_TRUE(bench.shows(CFS("transfer_gold_note")));
    tap(CFS("poker_confirm"));
    EXPECT_TRUE(isOnTheRight(" Hello "));
    EXPECT_FALSE(isOnTheRight("Earlier"));

    server.answers["followfind"] = {R"({"evt":"followfind","status":false,"data":"Gone"})"};
    // The name is shown without the "#05" that came with it, and the tap asks for the player by
    // the ID of the message. If the lookup fails, its text is shown.
    tap("linh3");
    EXPECT_EQ(server.last("followfind"), R"({"evt":"followfind","id":"1003"})");
    EXPECT_TRUE(bench.shows("Gone"));
}

TEST(TwoPlayers, WriteToEachOtherAndEachKeepsHisOwnCopy) {
    ServerFixture room;
    ProtocolClient an(room), bo(room), forger(room);
    an.signIn("an", "word", true);
    bo.signIn("bo", "word", true);
    const auto about = [](const char* name, const ProtocolClient& other) {
        return json::Object()
            .add("evt", name)
            .add("Id", std::to_string(other.playerId))
            .add("Msg", "Hello")
            .text();
    };
    an.ask(about("message", bo));
    bo.run(0.1);
    EXPECT_EQ(json::text(bo.lastData("message"), "msg"), "Hello");
    EXPECT_EQ(json::integer(bo.lastData("message"), "fromid"), an.playerId);

    // Deleting a conversation clears the copy of the one who asks, so his list is empty while the
    // other still has the message.
    an.ask(about("messagedeleteall", bo));
    for (ProtocolClient* player : {&an, &bo}) player->ask(R"({"evt":"messagelist"})");
    EXPECT_EQ(json::size(an.lastData("messagelist")), 0u);
    EXPECT_EQ(json::integer(json::at(bo.lastData("messagelist"), 0), "count"), 1);

    // Cut down to 32 bits this id would be the other player's: for 1002 it is 4294968298. The
    // server has to compare the whole number and find nobody.
    an.ask(engine::format(R"({"evt":"followfind","id":"%lld"})", (1LL << 32) + bo.playerId));
    EXPECT_FALSE(json::boolean(an.last("followfind"), "status"));

    // Neither a sign-in nor a change of name may create an account called admin, whatever the
    // capitals.
    forger.signIn("aDmin", "word", true);
    an.ask(R"({"evt":"RUF","U":"Admin"})");
    EXPECT_FALSE(room.servers.accounts.find("admin"));
}

TEST(PracticeMails, AMailWithChipsComesAtTheFourthVisitAndPaysOnce) {
    ServerFixture room;
    ProtocolClient an(room);
    for (int visit = 1; visit <= 4; ++visit) an.signIn("an", "word", true);
    an.ask(R"({"evt":"15","T":12})");
    const int id = json::integer(json::at(an.lastData("22"), 0), "Id");
    const int64_t before = an.person().chips;
    // The same mail is claimed twice, and the balance may grow by 3000 once.
    for (int i = 0; i < 2; ++i) an.ask(engine::format(R"({"evt":"15","T":2,"Arr":[%d]})", id));
    EXPECT_EQ(an.person().chips, before + 3000);
}
