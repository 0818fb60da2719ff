/*
 * Keeps the steps in a map sorted by due time and runs those that are due from one tick per frame,
 * which stops itself once the map is empty. Steps may change the map while they run, so each is
 * taken out before it is called.
 */
#include "table/view/Timeline.h"

#include <algorithm>
#include <utility>

#include "engine/clock.h"

using namespace engine;

namespace {

constexpr double sameMoment = 1e-4;    // frames add up with rounding errors
constexpr int mostStepsAtOnce = 1000;  // a step may repeat itself for ever

}  // namespace

Ref<Timeline> Timeline::addTo(Node* parent) {
    const auto timeline = make<Timeline>();
    parent->add(timeline);
    return timeline;
}

double Timeline::now() const {
    // A step due at 2.0 that runs at 2.016 and calls `at(1)` gets 3.0, not 3.016, so late frames
    // don't add up over a chain.
    return runningStep.value_or(frameTime());
}

float Timeline::secondsLeft() const {
    return hasSteps() ? float(std::max(steps.rbegin()->first - now(), 0.0)) : 0;
}

void Timeline::at(float seconds, Step step) {
    schedule(now() + seconds, std::move(step));
}

void Timeline::then(float seconds, Step step) {
    schedule((hasSteps() ? steps.rbegin()->first : now()) + seconds, std::move(step));
}

void Timeline::schedule(double due, Step step) {
    // Read before the insertion, which makes `hasSteps` true; otherwise the tick would never
    // start.
    const bool isTicking = hasSteps();
    steps.emplace(due, std::move(step));
    if (isTicking) return;
    every(0, "steps", [this](float) {
        while (hasSteps() && steps.begin()->first <= frameTime() + sameMoment) runNext();
        if (!hasSteps()) stopTicks();
    });
}

void Timeline::runNext() {
    const auto next = steps.extract(steps.begin());
    const auto outer = std::exchange(runningStep, next.key());
    // The extracted handle owns the step until it returns, so `cancel` from inside it is harmless
    // to the running function.
    next.mapped()();
    runningStep = outer;
}

void Timeline::finish() {
    for (int i = 0; i < mostStepsAtOnce && hasSteps(); ++i) runNext();
    steps.clear();
}

void Timeline::keep(Node* shown) {
    std::erase_if(kept, [](auto& node) { return !node; });
    kept.push_back(shown);
}

void Timeline::cancel() {
    steps.clear();
    for (auto& node : std::exchange(kept, {})) {
        if (node) node->remove();
    }
}

void Timeline::left() {
    Node::left();
    steps.clear();
}
