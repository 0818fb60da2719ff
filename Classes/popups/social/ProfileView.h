// The player's own profile. Not built yet: it never opens.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/label.h"
#include "engine/list.h"
#include "ui/BasePopup.h"

class Avatar;

class ProfileView : public BasePopup {
public:
    static ProfileView* getInstance() { return nullptr; }
    void removeNodeChange() {}

    engine::Weak<engine::Label> moneyLabel, bankLabel, fullNameLabel;
    engine::Weak<Avatar> avatar;
    engine::Weak<engine::Button> accountButton;
};
