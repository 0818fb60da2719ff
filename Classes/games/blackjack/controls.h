// The buttons of this table: their taps make no sound by themselves, and are not reported.
#pragma once

#include <functional>
#include <string>

#include "engine/widget.h"

namespace blackjack {

engine::Ref<engine::Button> control(const char* picture, const std::string& caption, engine::Size size,
                                    std::function<void()> act);
void enable(engine::Button* button, bool isEnabled);  // a disabled one is grey

}  // namespace blackjack
