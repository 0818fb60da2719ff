// What a finger can reach on the screen at this moment.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/widget.h"

struct TouchTarget {
    engine::Widget* widget;  // valid until the next frame
    engine::Point place;     // where nothing covers it
};

struct TouchTargets {
    static TouchTargets onScreen();

    // From the topmost down to the first widget that covers the whole screen.
    std::vector<TouchTarget> widgets;
    std::vector<engine::Point> pictures;  // for what has a touch listener, such as cards

    std::optional<engine::Point> placeOf(const engine::Node* widget) const;
};

bool coversScreen(const engine::Node* node);
// The class of the nearest screen, popup, dialog or banner that holds the node.
std::string viewOf(const engine::Node* node);
