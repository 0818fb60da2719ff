// The rules of five-card stud: how it is played, and a page for each kind of hand.
#pragma once

#include <functional>

#include "table/view/RulesBoard.h"
#include "ui/BasePopup.h"

class ShowGuideView : public PopupOf<ShowGuideView> {
public:
    static constexpr size_t firstHandTab = 1;

    void initView();
    void onClickGuideBtn(size_t tab);
    void onBack(std::function<void()> done = nullptr) override;

    std::function<void(size_t tab)> turned;  // to another page
    engine::Weak<RulesBoard> board;

private:
    void writeHowToPlay();
    void writeHand(size_t index);
};
