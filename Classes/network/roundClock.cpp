#include "network/roundClock.h"

#include <algorithm>
#include <optional>

#include "engine/clock.h"

namespace {

constexpr int64_t mostSecondsGone = 3600;
std::optional<int64_t> roundToldAt;

}  // namespace

void roundClock::toldAt(int64_t milliseconds) {
    roundToldAt = milliseconds;
}

// Somebody may have set the clock back.
int roundClock::secondsGone() {
    if (!roundToldAt) return 0;
    return int(std::clamp<int64_t>((engine::milliseconds() - *roundToldAt) / 1000, 0, mostSecondsGone));
}

int roundClock::secondsLeft(int secondsTold) {
    return std::max(secondsTold - secondsGone(), 0);
}
