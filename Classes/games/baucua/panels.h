// The frame of the three-dice table's panels.
#pragma once

#include <functional>
#include <string>

#include "engine/node.h"

namespace baucua {

struct PanelParts {
    engine::Ref<engine::Node> overlay;  // covers the table and takes its touches; hidden
    engine::Ref<engine::Node> sheet;    // for the content
    float contentHeight;                // below the title bar
};
PanelParts addPanel(engine::Node* table, const std::string& title, engine::Size size, int z,
                    std::function<void()> close);

}  // namespace baucua
