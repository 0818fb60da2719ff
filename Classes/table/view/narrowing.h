#pragma once

#include <algorithm>

#include "engine/application.h"

// The scale of what lies on a table: below 1 on a screen that is narrower than the tables were laid out for.
inline float narrowing() {
    constexpr float designWidth = 1280;
    return std::min(engine::screenSize().width / designWidth, 1.f);
}
