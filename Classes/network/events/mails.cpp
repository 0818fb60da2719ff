// Mails, the server's own messages, and the world chat.
#include "network/events/mails.h"

#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "core/bounded.h"
#include "core/managers.h"
#include "lobby/gamelist/GameListView.h"
#include "network/HandleServicePacket.h"
#include "network/events/events.h"
#include "network/seatRequests.h"
#include "popups/rewards/FreeChipView.h"
#include "popups/social/ChatWorldView.h"
#include "popups/social/mail/MailView.h"
#include "popups/social/senders.h"
#include "table/chat/ChatText.h"
#include "table/view/GameView.h"

namespace json = engine::json;

namespace {

// Holds for the history and for live messages alike, so the list stays within it whichever way it
// is filled.
constexpr size_t longestChat = 50;
constexpr int longestChatLine = 1000;  // bytes

// Reads one row for takeMails and takeChipMails. Private messages have other keys and are read by
// `thread` in messages.cpp. peerName is left for the caller.
std::shared_ptr<MailData> mail(const json::Value& row) {
    auto data = std::make_shared<MailData>();
    data->id = json::integer(row, "Id");
    data->type = json::integer(row, "T");
    data->vip = json::integer(row, "Vip");
    data->fromName = json::text(row, "From");
    data->toName = json::text(row, "To");
    data->chips = bounded::amount(row, "AG");
    data->valueI = json::integer(row, "I");
    data->title = json::text(row, "Msg");
    data->time = json::int64(row, "Time");
    data->isRead = json::boolean(row, "S");
    data->flagD = json::boolean(row, "D");
    data->valueDT = json::integer(row, "DT");
    return data;
}

// "20" and "21": what the administrators wrote.
void takeMails(const json::Value& rows) {
    lists().listMail.clear();
    for (auto& row : json::elements(rows)) {
        auto data = mail(row);
        if (!isAdministrator(data->fromName) || lists().isRemoved(lists().listMail, *data)) continue;
        data->peerName = CFS("admin");
        lists().listMail.push_back(std::move(data));
    }
    // Has to come before the count, because sorting also cuts the list. Of 600 mails with 20
    // unread, 500 stay and all 20 are still counted, since unread ones are in front.
    events::sortMails(lists().listMail);
    // The number from the sign-in doesn't know of later mails, and counts those that are dropped here.
    user().countMail = static_cast<int>(std::ranges::count(lists().listMail, false, &MailData::isRead));
    if (GameListView* const games = screens().gameListView) games->updateDotRed(1);
}

// "22": mails with chips.
void takeChipMails(const json::Value& rows) {
    lists().clearGodlMailData();
    for (auto& row : rows) {
        auto data = mail(row);
        if (!lists().isRemoved(lists().listMailGold, *data)) lists().addMailGold(std::move(data));
    }
    // The size alone gives the number here: chip mails count whether they have been read or not.
    user().countMailGold = static_cast<int>(lists().listMailGold.size());
    // The flag can only be cleared here, and only if there is no promotion either. It is raised by
    // tellOfChipMail in numbered.cpp.
    if (user().countMailGold == 0 && !config().isHavePromotion) config().isHaveGold = false;
}

// Live messages and those of the history name some members in their own way.
struct ChatKeys {
    const char *type, *name, *text;
};
// The members are filled by position, so their order here must match MsgChat. The text is cut here
// so that the limit holds for both sources.
std::shared_ptr<MsgChat> chatMessage(const json::Value& row, const ChatKeys& keys) {
    return std::make_shared<MsgChat>(
        MsgChat{json::integer(row, keys.type), json::text(row, keys.name), json::integer(row, "Vip"),
                json::integer(row, "Avatar"), bounded::amount(row, "Ag"), json::int64(row, "FaceID"),
                StringUtil::cutString(json::text(row, keys.text), longestChatLine),
                std::to_string(json::int64(row, "ID")), json::int64(row, "time"), json::text(row, "Status"),
                json::text(row, "displayName")});
}

void takeChatHistory(const json::Value& event) {
    // An event without "data" leaves the chat as it is, while an empty list clears it.
    if (json::member(event, "data").IsNull()) return;
    const json::Document rows = events::nested(event);
    auto& chat = lists().listChatWorld;
    chat.clear();
    // `rows` would keep the beginning of a long history, but here the end is wanted, so the text
    // is unpacked with `nested` and limited by lastOf.
    for (auto& row : bounded::lastOf(rows, longestChat)) {
        chat.push_back(chatMessage(row, {"Type", "Name", "Data"}));
    }
}

void takeChatMessage(const json::Value& event) {
    constexpr int alsoAsDialog = 4;
    auto message = chatMessage(event, {"T", "N", "D"});
    // A live message has the level under "V", while chatMessage reads "Vip" as in the history, so
    // it is set again.
    message->vip = json::integer(event, "V");
    // Cuts the name at the first '#': "abc#12" becomes "abc". Without a '#', find gives npos and
    // substr keeps the whole name.
    message->name = message->name.substr(0, message->name.find('#'));
    auto& chat = lists().listChatWorld;
    // Makes room before adding: a full list of 50 drops to 49 and is back at 50 afterwards.
    if (chat.size() >= longestChat) chat.erase(chat.begin());
    chat.push_back(message);

    // With the chat open the message goes straight into it and isn't counted as unread. Otherwise
    // it is shown and counted only in the game list; in other views it just joins the list.
    if (auto* popup = ChatWorldView::getInstance()) {
        popup->updateChatWord(message, false);
    } else if (session().curView == views::gameList) {
        ChatText::create()->showChatWorld(playerName(message->name), message->text);
        ++screens().worldChatCount;
        if (GameListView* const games = screens().gameListView) games->updateDotRed(2);
    }
    if (message->type == alsoAsDialog) screens().showConfirmDialog(message->text);
}

}  // namespace

// Serves three events, so it reads the name again to tell chip mails from the rest. Chip mails are
// limited by `rows`. The others are passed whole, because takeMails drops some senders: a cut
// before that could lose mails that should stay.
void HandleServicePacket::handlerMailData(Event event) {
    if (json::text(event, "evt") == "22") {
        takeChipMails(events::rows(event));
    } else {
        takeMails(events::nested(event));
    }
    if (auto* popup = MailView::getInstance()) popup->updateListMail();
    if (auto* popup = FreeChipView::getInstance()) popup->updateUIFreeChip();
}

// "Cmd" takes precedence over "data". Only a "Cmd" at a table becomes a toast; a text from "data"
// opens a dialog even there.
void HandleServicePacket::handlerMessageCmd(Event event) {
    const bool isCommand = !json::member(event, "Cmd").IsNull();
    const std::string text = json::text(event, isCommand ? "Cmd" : "data");
    if (isCommand && screens().gameView) {
        screens().showToast(text);
    } else {
        screens().showConfirmDialog(text);
    }
}

void HandleServicePacket::handlerDataChatWorld(Event event, bool isHistory) {
    if (isHistory) {
        takeChatHistory(event);
    } else {
        takeChatMessage(event);
    }
}

namespace events {
namespace {

// The message doesn't say which request it answers, so it ends the waits for a seat and for the
// account and tells an open table as well. If a seat was awaited, this is noted for
// askForPassword, which checks it through takeRefusal.
void showServerMessage(Event event) {
    // It may refuse what he has asked for.
    if (screens().takeAnswer(Answer::seat)) seatRequests::mayBeRefused();
    screens().takeAnswer(Answer::account);
    if (GameView* const table = screens().gameView) table->takeRefusal();
    HandleServicePacket::handlerMessageCmd(event);
}

void showMessageAndPurse(Event event) {
    showServerMessage(event);
    // "Ag" is the new total and replaces the purse, so no gain is passed on below.
    user().ag = bounded::amount(event, "Ag");
    screens().updateMoney(0);
}

void addChatMessage(Event event) {
    HandleServicePacket::handlerDataChatWorld(event, false);
}
void replaceChat(Event event) {
    HandleServicePacket::handlerDataChatWorld(event, true);
}

}  // namespace

void sortMails(Records<MailData>& mails) {
    // Equal read states are ordered by time, otherwise the unread one wins: an unread mail of time
    // 5 comes before a read one of time 9. Equal elements must compare false both ways, as
    // std::sort demands, so the `>` can't become `>=`.
    std::sort(mails.begin(), mails.end(),
              [](auto& a, auto& b) { return a->isRead == b->isRead ? a->time > b->time : b->isRead; });
    // Only after sorting, so that the cut takes the oldest read mails first.
    if (mails.size() > mostRows) mails.resize(mostRows);
}

// These numbers are texts in "evt". Those in numbered.cpp come in "idevt" and have a table of
// their own, so the two can't collide.
std::span<const Handler> mailEvents() {
    static constexpr Handler handlers[] = {
        {"10", showServerMessage},
        {"13", showMessageAndPurse},
        {"16", addChatMessage},
        {"getChatWorld", replaceChat},
        {"20", HandleServicePacket::handlerMailData},
        {"21", HandleServicePacket::handlerMailData},
        {"22", HandleServicePacket::handlerMailData},
    };
    return handlers;
}

}  // namespace events
