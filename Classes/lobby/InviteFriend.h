// The player's code, to be shared with friends.
#pragma once

#include <vector>

#include "ui/BasePopup.h"

// Tabs and pages match by position: a button's tag is the index of its page in contentPages, so
// both vectors must be filled in the same order.
class InviteFriend : public PopupOf<InviteFriend> {
public:
    void initView();
    void onClickTab(engine::Node* tab);

    engine::Weak<engine::Node> tabBar;
    std::vector<engine::Weak<engine::Node>> contentPages;
    std::vector<engine::Weak<engine::Button>> tabButtons;

private:
    void initTab();
    void initContent();
    engine::Ref<engine::Node> page() const;
    engine::Ref<engine::Node> invitePage() const;
    engine::Ref<engine::Node> codePage() const;
};
