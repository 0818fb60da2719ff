/*
 * Runs a one-second tick over a number that is either its own or the caller's; each tick lowers
 * it, never below zero, and then reports it or ends the count.
 */
#include "table/view/TableCountdown.h"

#include <algorithm>

using namespace engine;

Ref<TableCountdown> TableCountdown::addTo(Node* parent, Last last) {
    const auto countdown = make<TableCountdown>();
    countdown->last = last;
    parent->add(countdown);
    return countdown;
}

int TableCountdown::secondsLeft() const {
    return std::max(*seconds, 0);
}

void TableCountdown::start(int from, std::function<void(int)> tick, std::function<void()> ended) {
    *seconds = std::max(from, 0);
    counting = true;
    every(1, "count", [this, tick, ended = std::move(ended)](float gone) {
        const int left = secondsLeft() - int(gone);
        *seconds = std::max(left, 0);
        // From 3 with `one`, the table hears 3, 2, 1 and the count ends where 0 would come; with
        // `zero` it hears 0 too and ends one tick later, at -1.
        if (left >= int(last)) return tick(left);
        stop();
        if (ended) ended();
    });
    tick(*seconds);
}

void TableCountdown::stop() {
    counting = false;
    stopTicks();
}
