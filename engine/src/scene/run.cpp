// Which actions run in a frame, and in what order. Those that only wait lie sorted by the moment they are
// due, so a frame costs what runs.
#include "engine/src/scene/run.h"

#include <algorithm>
#include <set>
#include <vector>

#include "engine/action.h"
#include "engine/clock.h"
#include "engine/node.h"
#include "engine/src/scene/tree.h"

namespace engine {

struct Run {
    enum class State { held, awake, asleep };  // held: its node isn't in the running scene

    Ref<Action> action;  // null once it ended
    Node* node = nullptr;
    Run *previous = nullptr, *next = nullptr;  // of the same node
    uint64_t number = 0;                       // the order of starting
    int tag = -1;
    State state = State::held;
    bool isListed = false, isBegun = false;
    unsigned frame = 0;  // in which it was started or went on
    double start = 0, elapsed = 0, due = 0;
};

namespace {

struct Earlier {
    bool operator()(const Run* a, const Run* b) const {
        return a->due != b->due ? a->due < b->due : a->number < b->number;
    }
};

// Never destroyed: nodes in static variables end their actions while the program ends.
std::vector<Run*>& awake = *new std::vector<Run*>;
std::set<Run*, Earlier>& asleep = *new std::set<Run*, Earlier>;
uint64_t lastNumber = 0;
bool isUnsorted = false;
Run* current = nullptr;
bool isRemoving = false;

// They lie all over the memory: the next ones are on their way while this one runs.
void fetch(const Run* next, const Run* afterNext) {
    __builtin_prefetch(afterNext);
    if (!next->action) return;
    const char* action = reinterpret_cast<const char*>(next->action.get());
    __builtin_prefetch(action);
    __builtin_prefetch(action + 64);
}

void wake(Run* run) {
    run->state = Run::State::awake;
    if (run->isListed) return;
    run->isListed = true;
    isUnsorted |= !awake.empty() && awake.back()->number > run->number;
    awake.push_back(run);
}

void goOn(Run* run) {
    run->start = frameTime() - run->elapsed;
    run->frame = frameNumber();
    wake(run);
}

void hold(Run* run) {
    if (run->state == Run::State::held) return;
    if (run->state == Run::State::asleep) asleep.erase(run);
    run->elapsed = run->frame == frameNumber() ? run->elapsed : frameTime() - run->start;
    run->state = Run::State::held;
}

void end(Run* run, Run*& first) {
    if (run->previous) run->previous->next = run->next;
    if (run->next) run->next->previous = run->previous;
    if (first == run) first = run->next;
    if (run->state == Run::State::asleep) asleep.erase(run);
    run->state = Run::State::held;
    run->action = nullptr;
    if (!run->isListed) delete run;
}

}  // namespace

bool isRunStopped() {
    return current && !current->action;
}

void removeWithinRun(Node* node) {
    isRemoving = true;
    node->remove();
    isRemoving = false;
}

Weak<Action> Node::run(const Step& action, int tag) {
    if (!action.get()) return nullptr;
    auto* run = new Run;
    run->action = action.get()->clone();
    run->node = this;
    run->number = ++lastNumber;
    run->tag = tag;
    run->next = runs_;
    if (runs_) runs_->previous = run;
    runs_ = run;
    if (isRunning_) goOn(run);
    return run->action.get();
}

void Node::stopActions() {
    while (runs_) end(runs_, runs_);
}

void Node::stopActions(int tag) {
    for (Run* run = runs_; run;) {
        Run* next = run->next;
        if (run->tag == tag) end(run, runs_);
        run = next;
    }
}

void Node::stop(Action* action) {
    if (!action) return;
    Run* run = runs_;
    while (run && run->action != action) run = run->next;
    if (run) end(run, runs_);
}

int Node::actionCount() const {
    int count = 0;
    for (Run* run = runs_; run; run = run->next) ++count;
    return count;
}

// An action that removes its own node still takes the steps that are due at that moment, and ends then.
void Tree::endActions(Node* node) {
    for (Run* run = node->runs_; run;) {
        Run* next = run->next;
        if (run != current || !isRemoving) end(run, node->runs_);
        run = next;
    }
}

void Tree::startTime(Node* node) {
    for (Run* run = node->runs_; run; run = run->next) goOn(run);
    resumeTicks(node);
}

void Tree::holdTime(Node* node) {
    for (Run* run = node->runs_; run; run = run->next) hold(run);
    holdTicks(node);
}

void Tree::runActions(float seconds) {
    const double now = frameTime();
    while (!asleep.empty() && (*asleep.begin())->due <= now + tiny) {
        Run* run = *asleep.begin();
        asleep.erase(asleep.begin());
        wake(run);
    }
    if (isUnsorted)
        std::sort(awake.begin(), awake.end(), [](Run* a, Run* b) { return a->number < b->number; });
    isUnsorted = false;

    const size_t count = awake.size();
    for (size_t i = 0; i < count; ++i) {
        Run* run = awake[i];
        if (i + 2 < count) fetch(awake[i + 1], awake[i + 2]);
        if (run->state != Run::State::awake) continue;
        if (run->frame == frameNumber()) {
            run->start = now - run->elapsed;
            continue;
        }
        current = run;
        if (!run->isBegun) run->action->start(run->node);
        run->isBegun = true;
        const double length = run->action->duration();
        const double gone = std::min(now - run->start, length);
        const bool isCut = run->action->advance(gone) < endless;
        current = nullptr;

        if (!run->action) continue;
        if (isCut || gone + tiny >= length) {
            end(run, run->node->runs_);
            continue;
        }
        run->due = run->start + run->action->wakes();
        if (run->state != Run::State::awake || run->due <= now + tiny) continue;
        run->state = Run::State::asleep;
        asleep.insert(run);
    }

    size_t kept = 0;
    for (Run* run : awake) {
        run->isListed = run->state == Run::State::awake;
        if (run->isListed)
            awake[kept++] = run;
        else if (!run->action)
            delete run;
    }
    awake.resize(kept);
    stepLists(seconds);
}

}  // namespace engine
