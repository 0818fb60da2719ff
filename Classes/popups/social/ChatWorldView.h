// The one chat room of all players.
#pragma once

#include <memory>

#include "popups/social/chatWidgets.h"
#include "ui/BasePopup.h"

struct MsgChat;

class ChatWorldView : public PopupOf<ChatWorldView> {
public:
    void initView();

    void updateChatWord(const std::shared_ptr<MsgChat>& message, bool isVip);  // the VIP room isn't shown

private:
    void initChatBox();
    void loadDataChat();
    engine::Ref<engine::Node> createLayoutChat(const MsgChat& message);
    void onClickSend();

    ChatPanel panel;
    engine::Weak<engine::EditBox> editChat;
    engine::Weak<engine::ListView> listChat;
};
