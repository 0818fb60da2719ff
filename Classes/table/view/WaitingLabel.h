// The line for a player who comes to a running round.
#pragma once

#include <string>

#include "engine/label.h"

// Dots come and go behind the text, which stands still: its place is the middle of the text without them.
engine::Ref<engine::Label> waitingDots(const std::string& text, float size);
