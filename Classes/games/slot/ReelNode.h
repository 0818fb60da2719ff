// A strip of three symbols on a reel. Its anchor is the middle of its top.
#pragma once

#include <vector>

#include "engine/picture.h"

class ReelNode : public engine::Node {
public:
    static engine::Ref<ReelNode> create(const std::vector<int>& ids);  // from the top
    bool init(const std::vector<int>& ids);

    void setSlot(const std::vector<int>& ids);
    void setGhost(bool isOn);  // faint trails below each symbol

    std::vector<engine::Ref<engine::Sprite>> symbols;  // the tag of each is its id
    bool isGhost = false;

private:
    std::vector<std::vector<engine::Ref<engine::Sprite>>> ghosts;  // by symbol
};
