// One mail or reward with chips. Collecting them is the only way out.
#pragma once

#include <memory>

#include "network/records.h"
#include "ui/BasePopup.h"

class MailChipView : public PopupOf<MailChipView> {
public:
    struct Reward {
        MailData mail;
        int kind;  // below 6 that of a promotion; else it is a mail
    };

    static engine::Ref<MailChipView> create(const std::shared_ptr<MailData>& mail, int kind,
                                            EFFECT_TYPE effect) {
        return PopupOf::create(Reward{*mail, kind}, effect);
    }
    void initView(const Reward& reward);

private:
    void onReceive(const MailData& mail, int kind);

    engine::Weak<engine::Label> lbMessage, lbChips;
};
