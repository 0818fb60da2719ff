// The daily bonus.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/label.h"
#include "engine/list.h"
#include "ui/BasePopup.h"

class DailyBonus : public BasePopup {
public:
    static DailyBonus* getInstance();
};
