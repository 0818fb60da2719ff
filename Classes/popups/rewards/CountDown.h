// The timed rewards of today: what was taken, what comes next and when.
#pragma once

#include "ui/BasePopup.h"

class CountDown : public PopupOf<CountDown> {
public:
    void initView();

    // Of the reward that comes next. One of the two shows.
    engine::Weak<engine::Button> receiveButton;
    engine::Weak<engine::Node> countdownPlate;

private:
    engine::Ref<engine::Node> createItem(int step);
    void addClock(engine::Node* card);
    void countDownTime(float = 0);
    void receive();

    engine::Weak<engine::Label> countdownLabel;
};
