// Time. Everything that runs by time reads it here, so that a test can set it.
#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>

#include "engine/object.h"

namespace engine {

int64_t milliseconds();  // since 1970
int64_t seconds();
double frameTime();  // seconds that the engine ran, paused times left out

// As strftime, in local time, weekday names in the platform's language.
std::string formatTime(int64_t seconds, std::string_view pattern);

// Replaces the wall clock; an empty function brings the real one back.
void setWallClock(std::function<int64_t()> milliseconds);

// Ticks for objects outside the scene. They run unless the engine is paused, and end when the target
// dies. Interval 0 is every frame; the same name again replaces function and clock.
void every(float interval, Object* target, std::string_view name, std::function<void(float seconds)> tick);
void stopTick(Object* target, std::string_view name);
void stopTicks(Object* target);

}  // namespace engine
