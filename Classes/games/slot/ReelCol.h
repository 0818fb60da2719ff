// A reel: a window through which three strips move down, a strip's height in each step. The strip that has
// left it comes back on top with new symbols.
#pragma once

#include <vector>

#include "games/slot/ReelNode.h"

class ReelCol : public engine::Node {
public:
    static engine::Ref<ReelCol> create(const std::vector<int>& symbols);  // that it shows, from the top
    bool init(const std::vector<int>& symbols);

    void spin();              // step after step, until one ends with `isStop`
    void stopAllActionCol();  // wherever the strips are
    void land();              // on `stopSlots` at once, however far it has come

    bool isStop = false;
    std::vector<int> stopSlots;
    float speed = 0.2f;  // seconds a step

    // From the lowest on. After a stop the second is in the window.
    std::vector<engine::Ref<ReelNode>> reelNodes;
    engine::Point worldPlaceOf(int row) const;  // of a symbol at rest

private:
    void endStep();
    void spinback();
    engine::Point restPlace(size_t strip) const;
};
