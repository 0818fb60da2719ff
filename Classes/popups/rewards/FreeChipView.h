// All ways to free chips.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/label.h"
#include "engine/list.h"
#include "ui/BasePopup.h"

class FreeChipView : public BasePopup {
public:
    static FreeChipView* getInstance();
    void updateDataFreeChip();
    void updateUIFreeChip();
};
