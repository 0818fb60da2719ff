// Registers a guest, renames a player, changes a password.
#pragma once

#include "ui/BasePopup.h"

class RegisterView : public BasePopup {
public:
    static RegisterView* getInstance();
};
