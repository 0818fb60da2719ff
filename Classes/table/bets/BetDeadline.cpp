#include "table/bets/BetDeadline.h"

#include "engine/clock.h"
#include "network/SocketReceive.h"
#include "network/pending.h"
#include "network/roundClock.h"

namespace {

constexpr int64_t lastMoment = 1000;  // milliseconds in which the server waits for bets on their way

}  // namespace

void BetDeadline::tell(float seconds) {
    const auto left = int64_t(1000 * roundClock::exactlyLeft(seconds));
    end = seconds > 0 ? engine::milliseconds() + left + lastMoment : 0;
}

bool BetDeadline::isOver() const {
    if (SocketReceive::isNextRoundWaiting()) return true;
    return end > 0 && engine::milliseconds() > end && Pending::lastHeard() < end;
}
