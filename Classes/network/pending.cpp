#include "network/pending.h"

#include <algorithm>
#include <cstdlib>

#include "core/managers.h"
#include "engine/clock.h"
#include "network/Socket.h"

namespace {

constexpr int64_t answerPatience = 5000;              // milliseconds
constexpr int64_t longestPause = answerPatience / 2;  // that counts in full: a longer one may be the link's

constexpr int64_t noticeableSilence = 2000, together = 500;

int64_t lastArrival = 0, spoken = 0, silenceStart = 0, silenceEnd = 0;

int64_t speechUntil(int64_t time) {
    return spoken + std::clamp<int64_t>(time - lastArrival, 0, longestPause);
}

// The answer may be among the events that the table hasn't shown yet.
bool isAnyEventWaiting() {
    return session().listDelayEvt.isAnyWaiting([](auto&) { return true; });
}

}  // namespace

void Pending::hear(int64_t arrival) {
    if (lastArrival > 0 && arrival - lastArrival >= noticeableSilence) {
        silenceStart = lastArrival;
        silenceEnd = arrival;
    }
    spoken = speechUntil(arrival);
    lastArrival = arrival;  // earlier than the last one if somebody has set the clock back
}

int64_t Pending::lastHeard() {
    return lastArrival;
}

double Pending::silenceBefore() {
    return std::abs(lastArrival - silenceEnd) < together ? double(silenceEnd - silenceStart) / 1000 : 0;
}

void Pending::sent() {
    isSent = true;
    link = Socket::getInstance()->links();
    spokenBefore = speechUntil(engine::milliseconds());
}

bool Pending::isOpen() const {
    if (!isSent || link != Socket::getInstance()->links()) return false;
    return spoken - spokenBefore < answerPatience || isAnyEventWaiting();
}
