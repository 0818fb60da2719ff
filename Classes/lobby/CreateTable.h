// Makes a table of the current game, with a password if the player likes.
#pragma once

#include "engine/editbox.h"
#include "network/records.h"
#include "ui/BasePopup.h"

struct LtvData;

class CreateTable : public PopupOf<CreateTable> {
public:
    void initView();
    void updateInfo();
    void updateSlider(engine::SliderEvent event);
    void onClickSubAdd(engine::Node* sender);

    engine::Weak<engine::Label> stakeLabel;
    engine::Weak<engine::Button> minusButton, plusButton, createButton;
    engine::Weak<engine::Slider> stakeSlider;
    engine::Weak<engine::EditBox> passwordBox;
    int levelIndex = 0;
    Records<LtvData> levels;
    bool isPrivate = false;

private:
    void initStake();
    void initPassword();
    void sendCreate();
};
