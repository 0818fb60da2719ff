// Private messages and friends.
#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/SoundManager.h"
#include "core/bounded.h"
#include "core/managers.h"
#include "engine/log.h"
#include "lobby/gamelist/GameListView.h"
#include "network/SocketSend.h"
#include "network/events/events.h"
#include "network/events/mails.h"
#include "popups/social/ChatFriendView.h"
#include "popups/social/mail/MailView.h"
#include "resources/ResourceCatalogue.h"
#include "table/view/GameView.h"
#include "ui/DialogUtil.h"

namespace json = engine::json;

namespace events {
namespace {

// Reads one conversation as a mail, so that it can be sorted and counted by the same code as the
// mails.
std::shared_ptr<MailData> thread(const json::Value& row) {
    auto data = std::make_shared<MailData>();
    data->id = json::integer(row, "id");
    data->vip = json::integer(row, "vip");
    data->fromName = json::text(row, "fromname");
    data->toName = json::text(row, "toname");
    data->title = json::text(row, "title");
    data->time = json::int64(row, "msgtime");
    // There is no read flag in the row; it follows from the number of unread messages. A count of
    // 3 gives an unread conversation, a count of 0 a read one.
    data->isRead = json::integer(row, "count") <= 0;
    data->toDisplayName = json::text(row, "toDisplayname");
    data->fromDisplayName = json::text(row, "fromDisplayname");
    data->fromId = json::int64(row, "fromid");
    data->toId = json::int64(row, "toid");
    data->avatar = json::integer(row, "avatar");
    data->fid = json::int64(row, "fid");
    // The peer is the side that isn't this user. For user 7, a row from 7 to 9 takes the names of
    // the receiver, and a row from 9 to 7 those of the sender.
    const bool isMine = data->fromId == user().userId;
    data->peerName = isMine ? data->toName : data->fromName;
    data->peerDisplayName = isMine ? data->toDisplayName : data->fromDisplayName;
    return data;
}

void takeThreads(Event event) {
    lists().listMessage.clear();
    // Kept in a variable so that the document outlives the loop over its elements.
    const json::Document threads = nested(event);
    for (auto& row : json::elements(threads)) {
        auto data = thread(row);
        if (!lists().isRemoved(lists().listMessage, *data)) lists().listMessage.push_back(std::move(data));
    }
    sortMails(lists().listMessage);
    // Counted after sortMails has cut the list, so the number matches the conversations that can
    // be shown.
    screens().unreadPlayerMail = int(std::ranges::count(lists().listMessage, false, &MailData::isRead));
    if (auto* popup = MailView::getInstance()) popup->updateListMail();
    if (GameListView* const games = screens().gameListView) games->updateDotRed(1);
}

// Filled by position, so the order here must match the members of messDetailData. Used for a
// single new message as well as for the rows of a conversation.
std::shared_ptr<messDetailData> message(const json::Value& row) {
    return std::make_shared<messDetailData>(
        messDetailData{json::integer(row, "id"), json::int64(row, "timemsg"), json::int64(row, "fromid"),
                       json::int64(row, "toid"), json::integer(row, "statusmsg"), json::text(row, "fromname"),
                       json::text(row, "toname"), json::text(row, "msg")});
}

void addToChat(ChatFriendView* chat, const std::shared_ptr<messDetailData>& data) {
    Records<messDetailData> news;
    // A message for another conversation makes no sound and isn't added; loadListMess is then
    // called with an empty list.
    if (chat->isPartOfChat(*data)) {
        engine::trace("co push back?");
        SoundManager::playSFX(SOUNDS_NEW_MAIL_MP3, false);
        news.push_back(data);
        // Stays set once a message of the other side has come. The user's own messages also pass
        // through here and don't set it.
        chat->hasNewMessages |= data->fromId != user().userId;
    }
    engine::trace("Size cua list la %d", static_cast<int>(news.size()));
    chat->loadListMess(news);
}

// At a table each message gives a toast. Elsewhere a dialog opens, but only in the game list,
// without the mail popup, and not while an earlier notice is still open.
void announceMessage() {
    if (screens().gameView) return screens().showToast(CFS("have_new_mess"));
    static auto& notice = *new engine::Weak<DialogUtil>;  // one at a time
    if (notice || MailView::getInstance() || session().curView != views::gameList) return;
    notice = screens().showWarningDialog(
        CFS("has_mail"), CFS("txt_ok"), [] { screens().addPopupMail(1); }, DIALOG_TYPE::TWO_BUTTONS,
        CFS("txt_cancel"), nullptr, "", nullptr, 0);
}

// An open chat takes the message itself. Without one, only messages from others are announced,
// since the user's own come back through here as well.
void takeMessage(Event event) {
    if (json::text(event, "data").empty()) return;
    const auto data = message(nested(event));
    if (auto* chat = ChatFriendView::getInstance()) {
        addToChat(chat, data);
    } else if (data->fromId != user().userId) {
        announceMessage();
    }
    // The new message isn't put into listMessage here. A "messagelist" event rebuilds the list in
    // takeThreads, along with the unread count.
    SocketSend::sendGetMessList();
}

void takeConversation(Event event) {
    const json::Document data = nested(event);
    auto* const chat = ChatFriendView::getInstance();
    if (!chat || json::member(data, "lsMessage").IsNull()) return;
    Records<messDetailData> messages;
    for (auto& row : bounded::lastOf(json::member(data, "lsMessage"), mostRows)) {
        messages.push_back(message(row));
    }
    // It may be the late answer for the chat before this one.
    if (std::ranges::none_of(messages, [&](auto& each) { return chat->isPartOfChat(*each); })) return;
    // The old rows go only when at least one message belongs to the open chat. An answer without
    // messages returns above too, because none_of is true for an empty list, and what is shown
    // stays.
    chat->listMess->removeRows();
    chat->loadListMess(messages);
}

void takeFriends(Event event) {
    engine::trace("vao lay data");
    lists().listFriend.clear();
    for (auto& row : rows(event)) {
        auto data = std::make_shared<FriendData>();
        // Two different numbers: "id" belongs to the entry in the list, while "friendid" is the
        // player and is kept as a text.
        data->entryId = json::integer(row, "id");
        data->userName = json::text(row, "friendname");
        data->vip = json::integer(row, "vip");
        data->userId = std::to_string(json::int64(row, "friendid"));
        data->isOnline = json::integer(row, "isonline") != 0;
        data->chips = bounded::amount(row, "currentgold");
        data->avatar = json::integer(row, "avatar");
        data->tableId = json::integer(row, "tableid");
        data->status = json::text(row, "status");
        data->fid = json::int64(row, "fid");
        data->gameId = json::integer(row, "gameid");
        lists().listFriend.push_back(std::move(data));
    }
}

// Fills the same record as takeFriends, but from other keys: "uid" for "friendid", "ag" for
// "currentgold". entryId, fid and gameId aren't set here, so the popups can't count on them.
void showFoundPlayer(const json::Value& row) {
    auto data = std::make_shared<FriendData>();
    data->userName = json::text(row, "name");
    data->displayName = json::text(row, "displayName");
    data->nameLq = json::text(row, "namelq");
    data->userId = std::to_string(json::int64(row, "uid"));
    data->avatar = json::integer(row, "avatar");
    data->chips = bounded::amount(row, "ag");
    data->vip = json::integer(row, "vip");
    data->isOnline = json::integer(row, "online") != 0;
    data->tableId = json::integer(row, "idtable");
    data->status = json::text(row, "status");
    // The same result leads to a chat if the search began in the mail popup, and to the profile
    // otherwise.
    if (MailView::getInstance()) {
        screens().addPopupChatFriend(data);
    } else {
        screens().addPopupFriendProfileView(data);
    }
}

// The check for a late answer comes before takeAnswer, so the wait for the newer search stays
// open. After searches for 12 and then 34, the answer for 12 is dropped and that for 34 is still
// awaited. It covers only found players, since a failure has a message in "data" in place of a
// player.
void answerSearch(Event event) {
    const bool isFound = json::boolean(event, "status");
    const json::Document player = nested(event);
    // He has looked for another one since.
    if (isFound && json::int64(player, "uid") != session().searchedPlayerId) return;
    if (!screens().takeAnswer(Answer::player)) return;
    if (isFound) return showFoundPlayer(player);
    auto* const popup = MailView::getInstance();
    if (!popup || !popup->lbFindError->isShown())
        return screens().showConfirmDialog(json::text(event, "data"));
    // An earlier fade may still be running and would go on dimming the text. Stopping it and
    // restoring full opacity lets a repeated failure be seen anew for the next 2.5 seconds.
    popup->lbFindError->stopActions();
    popup->lbFindError->setOpacity(255);
    popup->lbFindError->run(engine::fadeOut(2.5f));
}

}  // namespace

// Names must match as a whole, so "message" doesn't catch "messagelist" or "messagedetail", and
// the order of the entries doesn't matter.
std::span<const Handler> messageEvents() {
    static constexpr Handler handlers[] = {
        {"messagelist", takeThreads}, {"message", takeMessage},     {"messagedetail", takeConversation},
        {"followlist", takeFriends},  {"followfind", answerSearch},
    };
    return handlers;
}

}  // namespace events
