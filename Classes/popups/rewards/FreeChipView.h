// All chips that wait to be taken: rewards, the next timed one, and mails with chips.
#pragma once

#include <string>

#include "engine/list.h"
#include "ui/BasePopup.h"

class FreeChipView : public PopupOf<FreeChipView> {
public:
    void initView();

    void updateDataFreeChip();  // works out the rewards anew
    void updateUIFreeChip();    // shows rewards, the timed one and mails

private:
    void onFreeChipsClick(engine::Node* sender = nullptr);
    void onAdminClick(engine::Node* sender = nullptr);
    engine::Ref<engine::Node> addRow(int icon, const std::string& title, int64_t amount);
    void pushTolist(int icon, const std::string& title, int64_t amount, int id);
    void onReceive(int icon, int id, int64_t amount, long index);
    void setTimeLeft(int seconds);
    void countDownTime(float = 0);

    engine::Weak<engine::Label> noChipsLabel, countdownLabel;
    engine::Weak<engine::ListView> list;
};
