// The player's own profile: picture, name, chips and status line, and the ways to change them.
#pragma once

#include <string>

#include "ui/BasePopup.h"

class Avatar;
namespace engine {
class EditBox;
}
namespace ui {
class ChipPlate;
}

class ProfileView : public PopupOf<ProfileView> {
public:
    void initView();
    void updateMoney() override;
    // Registers, renames or changes the password; without a sender it is one of the first two.
    void onClickChangeName(engine::Node* sender = nullptr);
    void removeNodeChange();                    // the password has been changed
    void showNewName(const std::string& name);  // the name has been changed

    engine::Weak<engine::Label> moneyLabel, fullNameLabel;
    engine::Weak<Avatar> avatar;
    engine::Weak<engine::EditBox> statusBox;
    engine::Weak<engine::Button> accountButton;

private:
    void addIdentity();
    void addStatusBox();
    void addAvatarChooser();
    void addButtons();

    engine::Weak<ui::ChipPlate> chipPlate;
};
