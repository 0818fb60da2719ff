// Another player's profile outside the tables, with the ways to write to him and to send him chips.
#pragma once

#include <memory>
#include <string>

#include "ui/BasePopup.h"

struct FriendData;

class FriendsProfileView : public PopupOf<FriendsProfileView> {
public:
    void initView(const std::shared_ptr<FriendData>& player);
    void updateUIWithConfig() override;
    void onChatFriend(const FriendData* player);
    void onSendGift(const std::string& userId);

    engine::Weak<engine::Button> btnChat, btnSendGift;

private:
    void addStatus(const std::string& status);
};
