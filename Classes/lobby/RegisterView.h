// Gives a guest a name and a password, renames a player, or changes a password.
#pragma once

#include <string>

#include "engine/editbox.h"
#include "ui/BasePopup.h"

class RegisterView : public PopupOf<RegisterView> {
public:
    void initView(const std::string& mode);  // "REGISTER", "RENAME" or "CHANGEPASS"

    engine::Weak<engine::Label> infoLabel, sendLabel;
    engine::Weak<engine::NineSlice> rewardTag, chipIcon;
    engine::Weak<engine::EditBox> firstBox, secondBox, thirdBox;
    engine::Weak<engine::Button> sendButton;

private:
    void addBoxes();
    void addSendButton(std::function<void()> act);
    void initRegister();
    void initRename();
    void initChangePass();
    void registerAccount();
    void rename();
    void changePassword();
    bool isFilled();
};

// Asks a guest to register, and a player from a social network for another name.
void offerOwnName();
