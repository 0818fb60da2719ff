// Chip transfers. Not built yet: it never opens.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/label.h"
#include "engine/list.h"
#include "ui/BasePopup.h"

class SendGift : public BasePopup {
public:
    static SendGift* getInstance() { return nullptr; }
    void updateMoney() {}
    void reloadSendGifttHistory() {}
};
