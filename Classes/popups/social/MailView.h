// Mails and private messages. Not built yet: it never opens.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/label.h"
#include "engine/list.h"
#include "ui/BasePopup.h"

class MailView : public BasePopup {
public:
    static MailView* getInstance() { return nullptr; }
    void updateListMail() {}

    engine::Weak<engine::Label> lbFindError;
};
