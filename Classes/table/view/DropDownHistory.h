// The base of the dice games' history widgets: a header with the newest result, a list of the older ones that
// a tap on it pulls down, and a panel for a grid of sums.
#pragma once

#include <deque>
#include <functional>

#include "engine/label.h"
#include "engine/picture.h"

class DropDownHistory : public engine::Node {
public:
    bool init();

protected:
    using DrawSet = std::function<engine::Ref<engine::Node>()>;
    void addSet(DrawSet draw, size_t most);  // the oldest goes when there are more

    engine::Weak<engine::NineSlice> resultPanel, setsHeader, toggleArrow, resultMarker, setsPanel;

private:
    void toggleAt(engine::Point place);

    std::deque<DrawSet> diceSets;
    float listHeight = 0;
    bool collapsed = false;
};
