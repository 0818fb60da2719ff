// A widget with the latest sets of coins in a drop-down list. No screen shows it.
#pragma once

#include "table/view/DropDownHistory.h"

class XocDiaHistory : public DropDownHistory {
public:
    static engine::Ref<XocDiaHistory> create();

    void addResult(int) {}  // coins have no sums
    void addHistory(int resultCode);
    static engine::Ref<engine::Node> createSetDice(int resultCode);
};
