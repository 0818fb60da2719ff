// A private chat with one player.
#pragma once

#include <memory>
#include <string>

#include "network/records.h"
#include "popups/social/chatWidgets.h"
#include "ui/BasePopup.h"

class ChatFriendView : public PopupOf<ChatFriendView> {
public:
    void initView(const std::shared_ptr<FriendData>& player);
    void onRelease() override;

    bool isPartOfChat(const messDetailData& message) const;
    void loadListMess(const Records<messDetailData>& messages);  // below those that it shows

    engine::Weak<engine::ListView> listMess;
    FriendData friendData;
    bool hasNewMessages = false;  // he has written since the conversation was asked for

private:
    void initTitle();
    void initMess();
    void send();

    ChatPanel panel;
    engine::Weak<engine::EditBox> editMess;
    std::string lastDay;  // of the last header
};
