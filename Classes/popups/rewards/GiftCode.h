// Where the player types a gift code and sends it.
#pragma once

#include <string>

#include "engine/editbox.h"
#include "ui/BasePopup.h"

class GiftCode : public PopupOf<GiftCode> {
public:
    void initView(const std::string& code);  // which a notification has brought; may be empty

    engine::Weak<engine::EditBox> codeBox;

private:
    void sendCode();
};
