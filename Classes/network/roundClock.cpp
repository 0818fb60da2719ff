/*
 * Remembers when the event now being handled arrived, and takes the time gone since then off the
 * seconds that the event told. With no arrival set nothing is taken off.
 */
#include "network/roundClock.h"

#include <algorithm>

#include "engine/clock.h"

namespace {

constexpr int64_t mostSecondsGone = 3600;
std::optional<int64_t> shownArrival;
bool isShownFromBefore = false;

float secondsGone() {
    return shownArrival ? roundClock::secondsSince(*shownArrival) : 0;
}

}  // namespace

void roundClock::showing(std::optional<int64_t> arrival, bool isFromBefore) {
    shownArrival = arrival;
    isShownFromBefore = isFromBefore;
}

// Somebody may have set the clock back.
float roundClock::secondsSince(int64_t arrival) {
    return float(std::clamp<int64_t>(engine::milliseconds() - arrival, 0, 1000 * mostSecondsGone)) / 1000;
}

int roundClock::secondsLeft(int secondsTold) {
    // The part of a second is dropped before subtracting: 10 told and 2.9 gone leave 8.
    return std::max(secondsTold - int(secondsGone()), 0);
}

bool roundClock::isFromBefore() {
    return isShownFromBefore;
}

float roundClock::exactlyLeft(float secondsTold) {
    return std::max(secondsTold - secondsGone(), 0.f);
}
