// The timed reward.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/label.h"
#include "engine/list.h"
#include "ui/BasePopup.h"

class CountDown : public BasePopup {
public:
    static CountDown* getInstance();

    engine::Weak<engine::Button> receiveButton;
    engine::Weak<engine::Node> countdownPlate;
};
