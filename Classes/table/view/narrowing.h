#pragma once

#include <algorithm>

#include "ui/widgets.h"

// The scale of what lies on a table: below 1 on a screen that is narrower than the tables were laid out for.
inline float narrowing() {
    return std::min(ui::widthScale(), 1.f);
}
