// The profile of a player at the table, with things to throw at him.
#pragma once

#include <cstdint>
#include <string>

#include "ui/BasePopup.h"

class Player;

class ProfileUserView : public PopupOf<ProfileUserView> {
public:
    void initView(const Player* player);
    // The sender's tag is the item. From my own profile it is thrown at everybody else.
    void onClickIcon(engine::Node* sender);
    void onClickMess(engine::Node* sender = nullptr);
    void onClose(engine::Node* sender = nullptr);  // at once, without effect or sound

private:
    void addItems();
    bool isMe() const;

    // Copies: he may leave while this is open.
    int64_t userId = 0;
    std::string loginName, displayName;
};
