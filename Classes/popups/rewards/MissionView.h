// Missions. Not built yet: it never opens.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/label.h"
#include "engine/list.h"
#include "ui/BasePopup.h"

class MissionView : public BasePopup {
public:
    static MissionView* getInstance() { return nullptr; }
};
