// The past results of the four-coin table: how many were even and odd, and a strip of dots, black for even
// and white for odd, in which equal results run down a column.
#pragma once

#include <deque>
#include <string>

#include "engine/list.h"
#include "games/xocdia/rules.h"

class XocDiaRoad : public engine::Node {
public:
    static engine::Ref<XocDiaRoad> addTo(engine::Node* table);
    bool init();

    void addCurHistory(const std::string& digits);  // in place of those so far; oldest first
    void addHistory(xocdia::Parity result);

    engine::Weak<engine::Label> evenCountLabel, oddCountLabel;
    engine::Weak<engine::ListView> historyList;

private:
    void keep(xocdia::Parity result);
    void updateHistory();
    void reloadListHistory();

    std::deque<xocdia::Parity> historyResults;  // the newest ones; the counts are of all
    int evenCount = 0, oddCount = 0;
};
