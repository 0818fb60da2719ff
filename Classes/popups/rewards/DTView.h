// Cash-out. Not built yet: it never opens.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/label.h"
#include "engine/list.h"
#include "ui/BasePopup.h"

class DTView : public BasePopup {
public:
    static DTView* getInstance() { return nullptr; }
    void reloadHistory() {}
    void saveLastWingId(int) {}
};
