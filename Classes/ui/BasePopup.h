// The frame of every popup. It stands in the middle of the screen, so that a child at (0, 0) is in its
// centre.
#pragma once

#include <functional>

#include "engine/node.h"
#include "ui/types.h"

class BasePopup : public engine::Layer {
public:
    virtual void onBack(std::function<void()> done = nullptr);
};
