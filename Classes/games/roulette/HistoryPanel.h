// The latest numbers, ten a row, and the shares of red and black among all that the table has seen.
#pragma once

#include <vector>

#include "ui/BasePopup.h"

namespace roulette {

class HistoryPanel : public PopupOf<HistoryPanel> {
public:
    void initView(const std::vector<int>& results);  // the newest first

    std::vector<engine::Weak<engine::Label>> historyPanelLabels;
    engine::Weak<engine::Label> redPercentLabel, blackPercentLabel;
};

}  // namespace roulette
