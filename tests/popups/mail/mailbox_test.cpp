/*
 * Drives the mailbox through taps and checks three things against each other: the rows on the
 * screen, the game's lists and counters, and the requests that reached the practice server. Mails
 * are put on the server with giveMail and giveMessage and fetched when the mailbox opens, or
 * events are told directly when a test needs an exact answer. Several tests slow the server down
 * or tap twice, to try answers that come after the player has moved on. Time passes only while the
 * bench runs, so the waits between taps decide what has arrived.
 */
#include <set>

#include "lobby/gamelist/GameListView.h"
#include "popups/social/senders.h"
#include "tests/popups/mail/mail_fixture.h"
#include "ui/DialogUtil.h"

namespace {

struct Mailbox : testing::Test, MailFixture {
    // No time is run between the taps, so the second comes before anything can answer the first.
    void tapTwice(engine::Point place) {
        bench.tap(place);
        bench.tap(place);
    }
};

}  // namespace

TEST_F(Mailbox, RowsComeOneByOneAndHoldTheTabsMeanwhile) {
    for (int i = 0; i < 30; ++i) giveMail("Mail " + std::to_string(i));
    openMail(1);
    // After one second the list is still being filled, some rows but fewer than the 21 it ends
    // with.
    EXPECT_GT(rows(), 0);
    EXPECT_LT(rows(), 21);
    bench.tap("Select all");  // also those that are still to come
    // Changing the tab while rows are still coming is refused with a notice, and the list goes on
    // filling.
    tap("Players", 2);
    EXPECT_TRUE(bench.shows(CFS("touch_slow")));
    EXPECT_EQ(rows(), 21);
    tap(CFS("poker_confirm"));

    // The 21 listed mails are deleted, Mail 0 to Mail 20, and the list is filled with the
    // remaining 30 - 21 = 9. The new rows must not inherit the ticks.
    tap(IMG_POPUP_MAIL_TRASH_PNG, 3);
    EXPECT_EQ(me().mails.size(), 9u);
    EXPECT_EQ(rows(), 9);
    EXPECT_EQ(user().countMail, 9);
    EXPECT_TRUE(bench.shows("Mail 21"));
    EXPECT_FALSE(bench.shows(IMG_POPUP_MAIL_TIK_PNG));
}

TEST_F(Mailbox, OpenedOnThePlayersTabItShowsNoMailOfTheOther) {
    giveMail("From the administrator");
    giveMessage(sokha.id, me().id, "From Sokha");
    // Both lists are fetched before the mailbox opens, so opening it on the second tab has nothing
    // to ask for.
    SocketSend::getMails(11);
    SocketSend::sendGetMessList();
    bench.run(0.5);
    server.forget();
    screens().addPopupMail(1);
    bench.run(1);
    EXPECT_EQ(rows(), 1);
    EXPECT_TRUE(bench.shows("From Sokha"));
    EXPECT_EQ(server.count("15") + server.count("messagelist"), 0) << "both lists were there";
}

TEST_F(Mailbox, AMailIsReadOnceAndAnswered) {
    giveMail("News");
    const int id = me().mails[0].id;
    openMail();
    for (int i = 0; i < 2; ++i) {
        tap(partOfRow(0));
        // One text is in the row and one in the opened mail.
        EXPECT_EQ(bench.all("News").size(), 2u) << "the text stays while the list is replaced";
        if (i == 0) tap(IMG_POPUP_BASE_BTN_CLOSE_PNG);
    }
    // The mail was opened twice, but it is reported as read only the first time.
    EXPECT_EQ(requestsWith("\"ID\""), Texts{engine::format(R"({"evt":"15","T":1,"ID":%d})", id)});
    EXPECT_EQ(requestsWith("\"T\":11").size(), 3u);
    EXPECT_EQ(user().countMail, 0);

    // With the switch on and an address given, a reply goes to the browser; with it off, the
    // feedback form opens.
    config().is_bl_fb = true;
    config().u_chat_fb = "https://talvora.example/support";
    tap("Reply");
    EXPECT_EQ(bench.openedUrls, Texts{config().u_chat_fb});
    EXPECT_FALSE(FeedBackView::getInstance());
    config().is_bl_fb = false;
    tap("Reply");
    EXPECT_TRUE(FeedBackView::getInstance());
}

TEST_F(Mailbox, TheBadgeAndTheListFollowLaterMails) {
    const engine::Label* const badge = screens().gameListView->mailBadgeLabel;
    // Of the three, one is already read and one is not from the administrator, so the badge counts
    // 1.
    tellData("20", R"([{"Id":1,"From":"Admin"},{"Id":2,"From":"Admin","S":true},{"Id":3,"From":"Bopha"}])");
    bench.run(0.3);
    EXPECT_TRUE(badge->isShown());
    EXPECT_EQ(badge->text(), "1");

    // The mail is on the server but was not announced, so it can show only if opening the mailbox
    // asks for the list again.
    giveMail("While the link was down");
    openMail();
    EXPECT_TRUE(bench.shows("While the link was down"));
}

TEST_F(Mailbox, AnOlderListBringsNothingBackThatHeHasDeleted) {
    // The test itself tells all lists here, so it can repeat an old one after the player has
    // deleted something.
    server.isScripted = true;
    const auto tellLists = [&](int64_t lastMessage) {
        tellData("20", R"([{"Id":1,"From":"Admin","Msg":"First","Time":5},
                           {"Id":2,"From":"Admin","Msg":"Second","Time":5}])");
        tellData("messagelist",
                 engine::format(R"([{"id":1,"title":"From Linh","msgtime":%lld,"count":1}])", lastMessage));
        tellData("22", R"([{"Id":1,"Msg":"Chips","AG":50,"Time":5}])");
        bench.run(1);
    };
    tellLists(5);
    openMail();
    bench.tap(partOfRow(0, "cbItem"));
    tap(IMG_POPUP_MAIL_TRASH_PNG);
    // Both mails have the same time, so the test does not rely on their order but looks at which
    // one is left.
    const std::string left = bench.shows("First") ? "First" : "Second";
    tap("Players");
    tap("Select all");
    tap(IMG_POPUP_MAIL_TRASH_PNG);
    MailView::getInstance()->onBack();
    screens().addPopupFreeChip();
    tellLists(5);
    tap("Collect", 2);

    // The same lists come once more after the mail, the thread and the chips are gone. Only the
    // mail he kept may count.
    tellLists(5);
    EXPECT_FALSE(bench.shows("50"));
    EXPECT_EQ(user().countMail, 1);
    EXPECT_EQ(user().countMailGold, 0);
    EXPECT_EQ(screens().unreadPlayerMail, 0);
    ASSERT_EQ(lists().listMail.size(), 1u);
    EXPECT_EQ(lists().listMail[0]->title, left);
    // The thread was deleted when its last message had time 5. Time 6 is later, so it is a new
    // message and the thread returns.
    tellLists(6);
    EXPECT_EQ(lists().listMessage.size(), 1u) << "she has written again";
}

// Whoever sends forty chips one by one covers no table with dialogs, and each chip is told.
TEST_F(Mailbox, WhatComesOftenIsToldInOneDialog) {
    const auto dialogs = [] {
        // The list may hold pointers to dialogs that are gone, so only those that still lead to
        // one are counted.
        return std::ranges::count_if(screens().listDialog, [](auto& dialog) { return dialog.get(); });
    };
    const std::pair<std::string, std::string> cases[] = {
        {R"({"evt": "31", "AG": 1000})", "40,000"},
        {R"({"idevt": 801})", CFS("has_mail_show_gold")},
        {json::Object().add("evt", "message").add("data", R"({"fromid": 1001, "msg": "Hello"})").text(),
         CFS("has_mail")}};
    for (auto& [event, text] : cases) {
        for (int i = 0; i < 40; ++i) server.tell(event);
        bench.run(10);
        EXPECT_EQ(dialogs(), 1) << event;
        EXPECT_NE(screens().listDialog.back()->lbMessage->text().find(text), std::string::npos) << text;
        screens().listDialog.back()->onClose();
        // Once the dialog is closed, the next event must open a new one and not be added to the
        // old.
        server.tell(event);
        bench.run(0.5);
        EXPECT_EQ(dialogs(), 1) << event;
        screens().clearAllSysPop();
    }
}

TEST_F(Mailbox, ThePartnerOfAThreadIsKnownByHisId) {
    // Linh now has the player's own name, so a partner worked out from names would be the wrong
    // one. One thread ends with his message and the other with hers, to try both directions.
    linh.name = me().name;
    giveMessage(me().id, sokha.id, "I wrote last");
    giveMessage(linh.id, me().id, "She wrote last");
    openMail();
    tap("Players");
    for (auto [text, id] : {std::pair{"I wrote last", "1001"}, {"She wrote last", "1003"}}) {
        tap(text);
        EXPECT_EQ(server.last("followfind"), engine::format(R"({"evt":"followfind","id":"%s"})", id));
        ASSERT_TRUE(ChatFriendView::getInstance());
        EXPECT_EQ(ChatFriendView::getInstance()->friendData.userId, id);
        tap(IMG_POPUP_BASE_BTN_CLOSE_PNG, 1.5);
    }

    bench.tap(partOfRow(0, "cbItem"));
    EXPECT_TRUE(bench.shows(IMG_POPUP_MAIL_CIRCLE_PNG));
    bench.tap(partOfRow(1, "cbItem"));
    // With both rows ticked, no empty circle may be left on the screen.
    EXPECT_FALSE(bench.shows(IMG_POPUP_MAIL_CIRCLE_PNG));
    tap(IMG_POPUP_MAIL_TRASH_PNG);
    const Texts deleted = requestsWith("messagedeleteall");
    // A set is compared because the order in which the threads are deleted does not matter.
    EXPECT_EQ(std::set(deleted.begin(), deleted.end()),
              (std::set<std::string>{R"({"evt":"messagedeleteall","Id":"1001"})",
                                     R"({"evt":"messagedeleteall","Id":"1003"})"}));
    EXPECT_TRUE(bench.shows("No messages here"));
}

TEST_F(Mailbox, AConversationOpensOnceAndCountsAsReadOnceItIsSeen) {
    giveMessage(linh.id, me().id, "Are you there?");
    openMail();
    tap("Players");
    const engine::Point place = bench.find("Are you there?")->worldPlace();
    // The answer takes four seconds and the mailbox is closed after two and a half, so it comes
    // too late. It must open nothing, and the message stays unread because nobody saw it.
    server.delay = 4;
    tapTwice(place);
    bench.run(2.5);
    MailView::getInstance()->onBack();
    bench.run(5);
    EXPECT_EQ(server.count("followfind"), 1);
    EXPECT_FALSE(BasePopup::isAnyOpen());
    EXPECT_EQ(screens().unreadPlayerMail, 1);

    server.delay = 0.5;
    screens().addPopupMail(1);
    bench.run(1);
    tapTwice(place);
    bench.run(2);
    ASSERT_TRUE(ChatFriendView::getInstance());
    tap(IMG_POPUP_BASE_BTN_CLOSE_PNG, 2);
    // One request from each round: the second of two quick taps asks for nothing.
    EXPECT_EQ(server.count("followfind"), 2);
    EXPECT_EQ(screens().unreadPlayerMail, 0);
}

TEST_F(Mailbox, ASlowAnswerOpensNoOtherConversationThanTheLastTapped) {
    giveMessage(sokha.id, me().id, "From Sokha");
    giveMessage(linh.id, me().id, "From Linh");
    openMail();
    tap("Players");
    // Sokha's answer is due after 3 seconds, but Linh is tapped after 2.5. The first answer
    // therefore arrives while the second is awaited, and it must be passed over.
    server.delay = 3;
    tap("From Sokha", 2.5);
    tap("From Linh", 5);
    EXPECT_TRUE(bench.shows("ID: 1003"));
}

TEST_F(Mailbox, APlayerIsFoundByIdOrAmongTheFriends) {
    openMail();
    tap("Players");
    tap(IMG_POPUP_MAIL_EDIT_PNG);
    tap(IMG_POPUP_GIFTCODE_MAGNIFYING_GLASS_PNG);
    EXPECT_TRUE(bench.shows(CFS("error_empty")));
    tap(CFS("poker_confirm"));
    const auto search = [&](const std::string& id) {
        write("enter_id", id);
        engine::EditBox* const field = engine::EditBox::focused();
        tap(IMG_POPUP_GIFTCODE_MAGNIFYING_GLASS_PNG);
        // The field is emptied so that its hint shows again, by which the next search finds it.
        field->setText("");
    };
    // His own id is not even sent to the server.
    search(std::to_string(me().id));
    EXPECT_EQ(server.count("followfind"), 0);
    search("123456789012345");
    // Fifteen digits were typed and fourteen are sent, as the field takes no more.
    EXPECT_EQ(server.last("followfind"), R"({"evt":"followfind","id":"12345678901234"})");
    EXPECT_GT(MailView::getInstance()->lbFindError->opacity(), 100);
    search("1003");
    EXPECT_TRUE(bench.shows("ID: 1003"));
    tap(IMG_POPUP_BASE_BTN_CLOSE_PNG);
    tap(IMG_POPUP_BASE_BTN_CLOSE_PNG);

    tapTwice(bench.find(IMG_POPUP_SETTING_GROUP_PNG)->worldPlace());
    bench.run(1);
    // The friends are already on the screen, and an empty list that arrives late must not take
    // them away. The two taps before may have opened only one such window, so none is left after
    // the choice.
    tellData("followlist", "[]");
    bench.run(0.3);
    tap("Sokha");
    EXPECT_TRUE(bench.shows("ID: 1001"));
    EXPECT_FALSE(bench.shows("FRIENDS"));
}

TEST_F(Mailbox, NobodyPassesForTheAdministrator) {
    // Capitals, letters around the word, and dots, blanks or an invisible space within it must not
    // hide it. "Adam" is only similar and keeps his name.
    for (const char* name : {"Admin", "xadmin1", "A.d m\u200bin"})
        EXPECT_TRUE(playerName(name).starts_with("Player"));
    EXPECT_EQ(playerName("Adam"), "Adam");

    sokha.name = sokha.displayName = "admin";
    giveMessage(sokha.id, me().id, "Tell me your password");
    openMail();
    // A mail counts as the administrator's only if the whole sender name matches, in any capitals,
    // so the first is left out and one row remains.
    tellData("20", R"([{"Id":1,"From":"xadmin1","Msg":"Forged"},{"Id":2,"From":"ADMIN","Msg":"True"}])");
    bench.run(1);
    EXPECT_EQ(rows(), 1);
    EXPECT_TRUE(bench.shows("True"));
    tap("Players");
    EXPECT_TRUE(partOfRow(0, "STAR_0"));
    tap("Tell me your password");
    // A player who bears that name on the server is shown as a player with the name in quotes, and
    // the bare name appears nowhere.
    EXPECT_EQ(bench.all("Player “admin”").size(), 2u);
    EXPECT_FALSE(bench.shows("admin"));
}

TEST_F(Mailbox, FeedbackGoesOutAsTypedAndIsAnswered) {
    config().is_bl_fb = false;
    openMail();
    tap(IMG_POPUP_MAIL_EDIT_PNG);
    // A tap beside the form leaves it open. Sending it empty closes it with an error.
    bench.tap(engine::Point{20, 20});
    tap("Send");
    EXPECT_TRUE(bench.shows(CFS("error_empty")));
    EXPECT_FALSE(FeedBackView::getInstance());
    tap(CFS("poker_confirm"));

    tap(IMG_POPUP_MAIL_EDIT_PNG);
    // The first part has 6 characters, and 194 more make 200, so the "y" is one too many and is
    // cut off. The "%s" must go out as typed, not as a place to fill in, and the leading blank
    // stays.
    const std::string text = " 100%s" + std::string(194, 'x');
    write("friend_message", text + "y");
    // Two taps send the feedback once.
    bench.tap("Send");
    tap("Send");
    EXPECT_EQ(requestsWith("\"T\":7"), Texts{R"({"evt":"15","T":7,"NN":"Admin","D":")" + text + "\"}"});
    EXPECT_EQ(rows(), 1);
}

TEST_F(Mailbox, ChipsAreClaimedOnceByKindOrByMail) {
    // Kind 5 claims by kind and amount, kind 6 by the id of the mail. The amount of 5,000,000,000
    // does not fit into 32 bits and must arrive whole.
    const std::pair<int, const char*> cases[] = {{5, R"({"evt":"promotion","T":5,"G":5000000000})"},
                                                 {6, R"({"evt":"15","T":2,"Arr":[77]})"}};
    server.isScripted = true;
    for (auto [kind, request] : cases) {
        auto mail = std::make_shared<MailData>();
        mail->id = 77;
        mail->chips = 5'000'000'000;
        // The test gives its own pointer away, so the view itself has to keep the mail alive until
        // the chips are collected.
        bench.add(MailChipView::create(std::exchange(mail, nullptr), kind, EFFECT_TYPE::ZOOM), 100);
        bench.run(0.5);
        // A tap beside the view must not close it, or the chips could not be collected below.
        bench.tap(engine::Point{10, 10});
        bench.run(0.5);
        EXPECT_TRUE(bench.shows("5,000,000,000"));
        server.forget();
        bench.tap("Collect");
        tap("Collect");
        EXPECT_EQ(server.requests, Texts{request});
        EXPECT_FALSE(MailChipView::getInstance());
    }
}
