// The rules of Shan: a page for each kind of hand, with examples and what they pay.
#pragma once

#include "table/view/RulesBoard.h"
#include "ui/BasePopup.h"

class ShanPlusRuleView : public PopupOf<ShanPlusRuleView> {
public:
    void initView();
    engine::Weak<RulesBoard> board;
};

// The same pages with other examples. No screen opens it.
class ShanPlusRuleView2 : public PopupOf<ShanPlusRuleView2> {
public:
    void initView();
    engine::Weak<RulesBoard> board;
};
