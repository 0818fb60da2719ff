// What actions and ticks share: the frame they run in, and what a step may ask about its own run. Only the
// engine's own files use it.
#pragma once

#include <limits>

#include "engine/object.h"

namespace engine {

class Node;

inline constexpr double endless = std::numeric_limits<double>::infinity();
// Moments closer than this are one, or rounding would push a step into the next frame.
inline constexpr double tiny = 1e-4;

// Counts up where a frame begins. What was started in a frame takes its first step in the next.
unsigned frameNumber();
void beginFrame();

// For the step that is being taken: has a callback just stopped its action?
bool isRunStopped();
// Removes the node, but lets its action take the steps that are due at the same moment.
void removeWithinRun(Node* node);

void holdTicks(Object* target);
void resumeTicks(Object* target);

}  // namespace engine
