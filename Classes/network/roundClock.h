// The seconds that an event tells count from when it came over the link. It may be shown much later: after
// the app was in the background, or behind the last round's result. For the event's handler; in a step that
// runs later nothing has gone.
#pragma once

#include <cstdint>
#include <optional>

namespace roundClock {

// The event that is handled now: when it came, and whether the app has stood still since. None: it is done.
void showing(std::optional<int64_t> arrival, bool isFromBefore = false);
float secondsSince(int64_t arrival);   // never less than 0
int secondsLeft(int secondsTold);      // whole ones, never less than 0
float exactlyLeft(float secondsTold);  // never less than 0
bool isFromBefore();                   // then what it opens is open already

}  // namespace roundClock
