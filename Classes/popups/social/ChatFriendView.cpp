/*
 * Shows a private conversation as bubbles under day headers, with a box to type in. Opening it
 * asks the server for the messages, and loadListMess appends those it is given. friendData says
 * whom the chat is with: the requests, the title and isPartOfChat rely on it, so initView sets it
 * first.
 */
#include "popups/social/ChatFriendView.h"

#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "core/managers.h"
#include "engine/clock.h"
#include "engine/log.h"
#include "network/SocketSend.h"
#include "popups/social/senders.h"
#include "ui/lists.h"
#include "ui/widgets.h"

namespace {

constexpr float friendChatMargin = 20, friendChatTitleWidth = 400;

// "Tuesday, 14-11-2023"
std::string chatDayText(int64_t milliseconds) {
    const int64_t seconds = milliseconds / 1000;
    // %u counts from Monday as 1, so the Tuesday above gives 2 and its name is looked up as
    // txt_weekday_2.
    const std::string weekday = engine::formatTime(seconds, "%u");
    if (weekday.empty()) return "";  // no date of any calendar
    return CFS("txt_weekday_" + weekday) + engine::formatTime(seconds, ", %d-%m-%Y");
}

engine::Ref<engine::Node> chatDayRow(const std::string& day, float width) {
    const auto text = ui::label(day, 24, ui::faintInk);
    const auto row = engine::Panel::create({width, text->height() + 20});
    row->add(text, row->centre());
    return row;
}

}  // namespace

void ChatFriendView::initView(const std::shared_ptr<FriendData>& player) {
    setSizeBg(ui::at(0.75f, 0.9f));
    if (player) friendData = *player;
    initTitle();
    btnOutside->onClick([](engine::Node*) { engine::trace("Click "); });
    SocketSend::sendReadMessList(friendData.userId);
    initMess();
}

// Names can be alike; the id says who it is.
void ChatFriendView::initTitle() {
    const auto id = ui::rightLabel("ID: " + friendData.userId, 24, ui::gold);
    bgTitle->add(id, {bgTitle->width() - btnClose->width(), lbTitle->place().y});
    lbTitle->setText(playerName(friendData.getDisplayName()));
    // The name may take 400, or less if the id is near: with the name at 150 and the id starting
    // at 500, it gets 330.
    ui::cutToLine(lbTitle, std::min(friendChatTitleWidth, id->box().left() - lbTitle->place().x - 20));
}

void ChatFriendView::initMess() {
    const engine::Size size{bgPopup->width() - 2 * friendChatMargin,
                            bgPopup->height() - bgTitle->height() - 1.5f * friendChatMargin};
    panel.build(bgPopup, {{friendChatMargin, friendChatMargin}, size}, CFS("txt_tap_to_type"),
                [this] { send(); });
    listMess = panel.list;
    editMess = panel.input;
    editMess->setReturnKey(engine::ReturnKey::send);
}

// The mailbox shows the last line of each conversation. The server counts as read only what was asked for.
void ChatFriendView::onRelease() {
    if (getInstance() == this && session().isLogin) {
        if (hasNewMessages) SocketSend::sendReadMessList(friendData.userId);
        SocketSend::sendGetMessList();
    }
    PopupOf::onRelease();
}

// The bubble comes when the server sends the message back.
void ChatFriendView::send() {
    ui::clicked("ClickSendMess_%s", nullptr);
    const std::string text = StringUtil::trim(editMess->text(), " \t\r\n");
    // Text of blanks alone leaves here, before the box is cleared.
    if (text.empty()) return;
    SocketSend::sendMessToFriend(friendData.userId, friendData.getDisplayName(), text);
    editMess->setText("");
}

// One matching end is enough: the friend is the receiver of the player's lines and the sender of
// the others. The numbers are turned into text, as friendData holds its id that way.
bool ChatFriendView::isPartOfChat(const messDetailData& message) const {
    return friendData.userId == std::to_string(message.toId) ||
           friendData.userId == std::to_string(message.fromId);
}

void ChatFriendView::loadListMess(const Records<messDetailData>& messages) {
    // An empty list has no header yet, so the first message must not be compared with the day of
    // rows that are gone.
    if (listMess->rowCount() == 0) lastDay.clear();
    for (auto& message : messages) {
        const std::string day = chatDayText(message->timeMsg);
        // Stores the new day and compares the one before it: messages of the 14th, 14th and 15th
        // get two headers. As lastDay outlives the call, a later message of the 15th adds none.
        if (std::exchange(lastDay, day) != day) panel.append(chatDayRow(day, listMess->width()));
        panel.append(
            bubbleRow(message->msg, message->timeMsg, message->fromId == user().userId, listMess->width()));
    }
}
