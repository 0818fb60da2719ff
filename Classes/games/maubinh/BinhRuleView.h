// The guide to Mau Binh: the ranks of rows, the special hands, and the bonus points of the open table.
#pragma once

#include "table/view/RulesBoard.h"
#include "ui/BasePopup.h"

class BinhRuleView : public PopupOf<BinhRuleView> {
public:
    enum Tab { NONE = -1, NORMAL, SPECIAL, BONUS };

    void initView();
    void onNomalClick() { showTab(NORMAL); }
    void onSpecialClick() { showTab(SPECIAL); }
    void onBonusPointClick() { showTab(BONUS); }

    Tab selectedTab = NONE;
    engine::Weak<RulesBoard> board;  // its own tabs are the entries of the selected one

private:
    void showTab(Tab tab);
    void reloadButtonLeft(Tab tab);
    void onClickTab(int entry);  // counted through all three tabs
    void showSpecialHand(int entry);
    void reloadListBonus(int row);
};
