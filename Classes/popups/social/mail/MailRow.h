// A line of the mailbox: a tick, who wrote, what and when. It keeps its record when the list is replaced.
#pragma once

#include <functional>
#include <memory>

#include "engine/widget.h"

struct MailData;

class MailRow : public engine::Panel {
public:
    bool init(std::shared_ptr<MailData> data, bool isFromAdministrator, float width);

    bool isTicked() const { return cbItem->isTicked(); }
    void setTicked(bool isOn);

    std::shared_ptr<MailData> mail;
    std::function<void()> opened, tickChanged;

private:
    void addCheckBox();
    void addSender(bool isFromAdministrator);
    void addTextAndTime(float left);

    engine::Weak<engine::Button> btnItem;
    engine::Weak<engine::CheckBox> cbItem;
    engine::Weak<engine::Sprite> spCheck;
};
