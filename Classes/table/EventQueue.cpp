/*
 * Keeps table events in order and lets them out one a tick. push adds to the last batch, while
 * tick counts down and empties the first, so a pause set now takes effect when its batch comes to
 * the front. Events left in the first batch move ahead of those in the next.
 */
#include "table/EventQueue.h"

#include <algorithm>

#include "engine/log.h"

bool EventQueue::isIdle() const {
    return batches.size() == 1 && !isHeld() && batches.front().events.empty();
}

bool EventQueue::isAnyWaiting(const std::function<bool(const ReceivedEvent&)>& isWanted) const {
    return std::any_of(batches.begin(), batches.end(), [&](auto& batch) {
        return std::any_of(batch.events.begin(), batch.events.end(), isWanted);
    });
}

void EventQueue::push(ReceivedEvent event) {
    const bool hasNextBatch = batches.size() > 1;
    if (isHeld()) engine::trace("size = %zd ------------------time = %f", batches.size(), secondsHeld());
    // Traces the case: held gives 1 or 2, not held 4 or 3; the middle two mean that another batch
    // waits.
    engine::trace("No vao cai nay %d", isHeld() ? 1 + hasNextBatch : 4 - hasNextBatch);
    batches.back().events.push_back(std::move(event));
    if (hasNextBatch && !isHeld()) startNextBatch();
}

std::optional<ReceivedEvent> EventQueue::tick(float seconds) {
    extend(-seconds);
    if (isHeld()) return std::nullopt;
    auto& events = batches.front().events;
    if (batches.size() > 1 && isAnyWaiting([](auto&) { return true; })) {
        // Gives out nothing this time, since the batch that has just become the first may bring a
        // wait of its own.
        startNextBatch();
        return std::nullopt;
    }
    if (events.empty()) return std::nullopt;
    ReceivedEvent event = std::move(events.front());
    events.erase(events.begin());
    return event;
}

void EventQueue::hold(float seconds) {
    // The floor keeps an overshooting tick from leaving a debt: 0.05 s less 0.1 s gives 0, so a
    // later extend(1) waits the whole second.
    batches.front().time = std::max(seconds, 0.f);
}

void EventQueue::pause(float seconds) {
    batches.push_back({{}, seconds});
}

void EventQueue::clear() {
    // One empty batch stays, because front and back are called without a check.
    batches.assign(1, {});
}

// The next batch's time starts now. What still waits in this one goes with it.
void EventQueue::startNextBatch() {
    auto &left = batches[0].events, &next = batches[1].events;
    next.insert(next.begin(), left.begin(), left.end());
    batches.erase(batches.begin());
}
