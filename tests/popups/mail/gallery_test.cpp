// Mails and chats as pictures.
#include "tests/support/gallery.h"
#include "tests/popups/mail/mail_fixture.h"

namespace {

// A row of the widest letter shows whether names are cut or run over their neighbours.
const std::string longName(30, 'W');
// The text has line breaks, Khmer with invisible places to break, and sixty letters without any
// such place, to try each way of wrapping.
const std::string longText =
    "The tables close for an hour tonight.\nYour chips are safe, and every player finds a small gift in the "
    "morning. សូម​ស្វាគមន៍! "
    "សំណាង​ល្អ​នៅ​តុ​លេង។ " +
    std::string(60, 'W');

class Gallery : public GalleryOf<MailFixture> {
protected:
    Gallery() : GalleryOf("mail", screen(20), GetParam().language) {
        // The base class has already signed in here, so the long name is set on the server's
        // account and reaches the game with later answers.
        linh.name = linh.displayName = longName;
        config().is_bl_fb = false;
    }
};

}  // namespace

INSTANTIATE_TEST_SUITE_P(Mail, Gallery, editions(), editionName);
INSTANTIATE_TEST_SUITE_P(Narrow, Gallery, testing::Values(Edition{"KH", 960}), editionName);

TEST_P(Gallery, Mailbox) {
    openMail();
    picture("empty");
    giveMail(longText + "\n" + longText + "\n" + longText);
    // The first mail is unread and the other six are read, so the picture has both kinds of row.
    for (int i = 0; i < 7; ++i) giveMail("Welcome, and good luck at the tables!", i > 0);
    // Odd ids write to the player and even ids are written to by him, so the rows show threads in
    // both directions; 1003 sends the long text.
    for (int id = 1001; id < 1009; ++id)
        giveMessage(id % 2 ? id : me().id, id % 2 ? me().id : id, id == 1003 ? longText : "Good luck today!");
    // The mailbox is already open and empty, so both lists have to be asked for by hand.
    SocketSend::sendGetMessList();
    SocketSend::getMails(11);
    bench.run(1.5);
    bench.tap(partOfRow(1, "cbItem"));
    picture("system");
    tap(partOfRow(0), 1.5);
    picture("reading");
    tap(CFS("reply"));
    write("friend_message", longText);
    picture("feedback");
    // The feedback form and the mail under it are closed one after the other.
    for (int i = 0; i < 2; ++i) tap(IMG_POPUP_BASE_BTN_CLOSE_PNG);
    tap(CFS("txt_player"), 1.5);
    picture("players");
    tap(IMG_POPUP_MAIL_EDIT_PNG);
    write("enter_id", "99999999999999");
    tap(IMG_POPUP_GIFTCODE_MAGNIFYING_GLASS_PNG, 0.4);
    picture("search");
    tap(IMG_POPUP_BASE_BTN_CLOSE_PNG);
    // A copy of the first friend makes sure that there is a second one to change. Being an object
    // of its own, it leaves the first as he was.
    lists().listFriend.push_back(std::make_shared<FriendData>(*lists().listFriend[0]));
    lists().listFriend[1]->userName = longName;
    lists().listFriend[1]->chips = 999'990'000'000'000;
    tap(IMG_POPUP_SETTING_GROUP_PNG);
    picture("friends");
}

TEST_P(Gallery, Chats) {
    openChat(sokha);
    picture("chat_empty");
    // This message is a day older than the next ones, so the chat shows two day headers.
    giveMessage(linh.id, me().id, longText, server.now() - 86'400'000);
    giveMessage(me().id, linh.id, "Hi! Shall we play a round?");
    giveMessage(linh.id, me().id, "k");
    openChat(linh);
    picture("chat");
    tap(IMG_POPUP_BASE_BTN_CLOSE_PNG);

    servers.accounts.worldChat = {{sokha.id, "Who plays a round?", server.now()},
                                  {linh.id, longText, server.now()},
                                  {me().id, "សួស្តី​បងប្អូន", server.now()},
                                  {1002, "Good evening everybody", server.now()}};
    SocketSend::getChatWorld();
    bench.run(0.5);
    tap(IMG_GAMELIST_BTN_CHAT_PNG);
    picture("world");
    tap(IMG_POPUP_BASE_ICON_BACK_PNG);

    const auto mail = std::make_shared<MailData>();
    mail->fromName = "admin";
    mail->title = longText;
    mail->chips = 1'000'000'000'000;
    bench.add(MailChipView::create(mail, 6, EFFECT_TYPE::ZOOM), 100);
    bench.run(1);
    picture("chips");
}
