// What the jackpot pays at each stake, and who has won it lately.
#pragma once

#include "engine/list.h"
#include "ui/BasePopup.h"

class BinhJackPotView : public PopupOf<BinhJackPotView> {
public:
    void initView();
    void onRuleClick();
    void onHistoryClick();

    enum Tab { NONE = -1, RULE, HISTORY };
    Tab shownTab = NONE;
    engine::Weak<engine::Node> rulePage, historyPage;
    engine::Weak<engine::ListView> ruleList, historyList;

private:
    bool showTab(Tab tab);  // false: it was shown already
    engine::Ref<engine::Node> addPage();
    void initRule();
    void initHistory();
    void reloadRule();
    void reloadJackPotHistory();
};
