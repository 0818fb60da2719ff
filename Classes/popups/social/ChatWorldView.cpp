/*
 * Shows the public chat: first the lines already kept in the shared lists, then each new one that
 * updateChatWord is given. Both go through createLayoutChat, which puts a name button on other
 * players' rows. initChatBox has to run before loadDataChat, which fills the list it makes.
 */
#include "popups/social/ChatWorldView.h"

#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "core/managers.h"
#include "network/SocketSend.h"
#include "popups/social/senders.h"
#include "tracking/TrackingManager.h"
#include "ui/lists.h"

namespace {

constexpr float worldChatWidth = 0.9f, worldChatNameWidth = 0.3f;  // of the screen; of the list
constexpr float worldChatTop = 94, worldChatBottom = 16;           // from the screen's edges
constexpr float worldChatNameHeight = 42, worldChatNameInset = 14;
constexpr engine::Color worldChatNameBlue{36, 84, 214};
constexpr int everybodysRoom = 1;

// The answer opens his profile.
engine::Ref<engine::Button> worldChatName(const MsgChat& message, float width) {
    const auto name = ui::leftLabel(playerName(message.getDisplayName()), 26, worldChatNameBlue);
    ui::cutToLine(name, width);
    // The id is copied, since the message may be gone by the time of the tap.
    const auto lookUp = [id = message.id] {
        // The wait is set up before the request goes out, so that the answer finds it in place.
        screens().waitFor(Answer::player, true, 2);
        SocketSend::sendSearchFriendRequest(id);
    };
    auto button = ui::button("", lookUp, "ClickUser_%s");
    // The name is already cut, so the button fits it with 14 to spare on each side: a name 100
    // wide gives 128.
    button->setSize({name->width() + 2 * worldChatNameInset, worldChatNameHeight});
    button->setAnchor({0, 1});
    button->add(name, {worldChatNameInset, worldChatNameHeight / 2 - 3});
    return button;
}

}  // namespace

void ChatWorldView::initView() {
    TrackingManager::SendTracking(TRACKING_TYPE::ClickChatWorld);
    setPopupFull(StringUtil::upperStr(CFS("chat")), false);
    initChatBox();
    loadDataChat();
}

void ChatWorldView::initChatBox() {
    const engine::Size size{bgPopup->width() * worldChatWidth,
                            bgPopup->height() - worldChatTop - worldChatBottom};
    panel.build(bgPopup, {{(bgPopup->width() - size.width) / 2, worldChatBottom}, size}, CFS("enter_chat"),
                [this] { onClickSend(); });
    listChat = panel.list;
    editChat = panel.input;
}

void ChatWorldView::loadDataChat() {
    // Emptied first, so that a repeated call shows no line twice.
    listChat->removeRows();
    for (auto& message : lists().listChatWorld) panel.append(createLayoutChat(*message));
}

void ChatWorldView::updateChatWord(const std::shared_ptr<MsgChat>& message, bool isVip) {
    if (!isVip) panel.append(createLayoutChat(*message));
}

engine::Ref<engine::Node> ChatWorldView::createLayoutChat(const MsgChat& message) {
    const bool isMine = message.id == StringUtil::longToString(user().userId);
    const float width = listChat->width();
    // Other players' rows ask for 42 - 6 = 36, a little less than the name button's height; the
    // player's own rows carry no name and ask for 0.
    auto row = bubbleRow(message.text, message.time, isMine, width, isMine ? 0 : worldChatNameHeight - 6);
    // The button's anchor is its top left corner, so it hangs from that corner of the row.
    if (!isMine) row->add(worldChatName(message, width * worldChatNameWidth), {0, row->height()});
    return row;
}

// The row comes when the server sends the line back.
void ChatWorldView::onClickSend() {
    ui::clicked("ClickSendChat_%s");
    const std::string text = editChat->text();
    editChat->setText("");
    if (text.empty()) return screens().showConfirmDialog(CFS("transfer_gold_note"));
    SocketSend::sendChatWorld(text, everybodysRoom);
}
