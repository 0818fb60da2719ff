#pragma once

#include "engine/widget.h"

namespace blackjack {

void enable(engine::Button* button, bool isEnabled);  // a disabled one is grey, and what is on it pale

}  // namespace blackjack
