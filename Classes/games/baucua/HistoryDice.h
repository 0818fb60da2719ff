// A widget with the latest sums in a grid and the latest sets of dice in a drop-down list. No screen shows
// it.
#pragma once

#include "table/view/DropDownHistory.h"

class HistoryDice : public DropDownHistory {
public:
    static engine::Ref<HistoryDice> create();

    void addResult(int sum);
    void addHistory(int a, int b, int c);
    static engine::Ref<engine::Node> createSetDice(int a, int b, int c);

private:
    std::deque<engine::Ref<engine::Label>> sumLabels;
};
