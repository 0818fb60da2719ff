// The time that a round's start or a table's state tells counts from when the event came over the link. It
// may be shown much later: after the app was in the background, or behind the last round's result.
#pragma once

#include <cstdint>

namespace roundClock {

void toldAt(int64_t milliseconds);  // such an event came then, by the wall clock
int secondsGone();                  // whole seconds since the latest of them
int secondsLeft(int secondsTold);   // never less than 0

}  // namespace roundClock
