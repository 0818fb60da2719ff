/*
 * Keeps the frame time and the list of timed calls bound to objects. Tree::tick moves the time on
 * and makes the calls that are due, while beginFrame only counts. Calls may start and end ticks,
 * so an ended one is first marked and leaves the list in a sweep after the walk. A tick holds its
 * target through a WeakCell and doesn't keep it alive. The wall clock is separate and has its own
 * lock.
 */
#include "engine/clock.h"

#include <algorithm>
#include <chrono>
#include <clocale>
#include <cmath>
#include <ctime>
#include <memory>
#include <mutex>
#include <vector>

#include "engine/node.h"
#include "engine/src/scene/run.h"
#include "engine/src/scene/tree.h"

namespace engine {

namespace {

std::mutex wallClockMutex;  // any thread may ask for the time
// While it is empty, the system clock is used.
std::function<int64_t()> wallClock;
double now = 0;
unsigned frame = 0;

// A node's own step of each frame; no other tick has this name.
constexpr std::string_view ownStep("\0step", 5);

struct Tick {
    // Gives back the hold on the cell that `start` took.
    ~Tick() { target->release(); }

    WeakCell* target;
    // Only ticks that wait for the scene are reached by holdTicks and resumeTicks.
    bool waitsForScene, isHeld, isOver;
    std::string name;
    double interval;
    std::function<void(float)> function;
    double last, elapsed;  // the moment up to which calls were made; what had gone by when it was held
    unsigned frame;        // in which it was started or went on
};

// Never destroyed: objects in static variables end their ticks while the program ends.
auto& ticks = *new std::vector<std::shared_ptr<Tick>>;
// While this is set, `end` only marks: a sweep would shift the entries that Tree::tick walks by
// index.
bool isTicking = false;

// Lets go of what is over; functions may do so much when they die that the list must be in order before.
void sweep() {
    std::vector<std::shared_ptr<Tick>> over;
    size_t kept = 0;
    for (auto& tick : ticks) {
        // Of A, B and C with B over, B moves to `over`, C to place 1, and two stay. A tick already
        // in its place isn't moved onto itself.
        if (tick->isOver)
            over.push_back(std::move(tick));
        else if (&ticks[kept++] != &tick)
            ticks[kept - 1] = std::move(tick);
    }
    ticks.resize(kept);
}

template <class Which>
void end(Object* target, Which which) {
    bool isAnyOver = false;
    for (auto& tick : ticks) {
        if (tick->isOver || tick->target->object != target || !which(*tick)) continue;
        tick->isOver = isAnyOver = true;
    }
    if (isAnyOver && !isTicking) sweep();
}

// Keeps the part of the interval that had gone by: held with 0.5 of 2 seconds gone and resumed at
// 10, it counts from 9.5 and is due at 11.5.
void goOn(Tick& tick) {
    tick.isHeld = false;
    tick.last = now - tick.elapsed;
    tick.frame = frame;
}

void start(Object* target, bool waitsForScene, bool isHeld, float interval, std::string_view name,
           std::function<void(float)> function) {
    // A target has at most one live tick of a name; the new one replaces the old.
    stopTick(target, name);
    WeakCell* cell = WeakCell::of(target);
    cell->retain();
    // Zero, negative and NaN intervals all come to 0, which means each frame.
    const double seconds = interval > 0 ? interval : 0;
    // A tick without a function is over from the start and goes with a later sweep. Braces are
    // evaluated from left to right, so `!function` is read before the move.
    ticks.push_back(std::shared_ptr<Tick>(new Tick{cell, waitsForScene, isHeld, !function, std::string(name),
                                                   seconds, std::move(function), now, 0, frame}));
}

void call(Tick& tick, float frameSeconds) {
    // A tick started or resumed in this frame isn't called yet. It counts from the frame's new
    // time, so these seconds, partly gone before it began, don't count for it.
    if (tick.frame == frame) {
        tick.last = now - tick.elapsed;
        return;
    }
    if (tick.interval == 0) {
        tick.last = now;
        return tick.function(frameSeconds);
    }
    // Several missed intervals make one call: with 0.5 as the interval and 1.2 seconds gone, the
    // function gets 1.0 and 0.2 stays for the next time. `tiny` makes up for rounding just short
    // of an interval.
    const double gone = std::floor((now - tick.last + tiny) / tick.interval) * tick.interval;
    if (gone <= 0) return;
    // Moved on before the call, since the function may hold this very tick and holdTicks then
    // reads `last`.
    tick.last += gone;
    tick.function(static_cast<float>(gone));
}

}  // namespace

int64_t milliseconds() {
    const std::lock_guard lock(wallClockMutex);
    // Runs under the lock, so the function must not itself call milliseconds or setWallClock.
    if (wallClock) return wallClock();
    using namespace std::chrono;
    return duration_cast<std::chrono::milliseconds>(system_clock::now().time_since_epoch()).count();
}

int64_t seconds() {
    const int64_t ms = milliseconds();
    // Rounds down before 1970 too, where division alone rounds towards zero: -1500 ms gives -1 - 1
    // = -2.
    return ms / 1000 - (ms % 1000 < 0);
}

double frameTime() {
    return now;
}

void setWallClock(std::function<int64_t()> milliseconds) {
    const std::lock_guard lock(wallClockMutex);
    wallClock = std::move(milliseconds);
}

std::string formatTime(int64_t seconds, std::string_view pattern) {
    // Made once from the environment's settings and kept; if that fails, plain strftime takes
    // over.
    static const locale_t platform = newlocale(LC_TIME_MASK, "", nullptr);
    const std::time_t time = seconds;
    std::tm local{};
    if (pattern.empty() || !localtime_r(&time, &local)) return "";
    const std::string format(pattern);
    std::string text(pattern.size() * 8 + 64, '\0');
    // The result is 0 if the text doesn't fit, which gives an empty string.
    text.resize(platform ? strftime_l(text.data(), text.size(), format.c_str(), &local, platform)
                         : std::strftime(text.data(), text.size(), format.c_str(), &local));
    return text;
}

unsigned frameNumber() {
    return frame;
}
void beginFrame() {
    ++frame;
}

void every(float interval, Object* target, std::string_view name, std::function<void(float seconds)> tick) {
    if (target) start(target, false, false, interval, name, std::move(tick));
}

void stopTick(Object* target, std::string_view name) {
    end(target, [name](const Tick& tick) { return tick.name == name; });
}

void stopTicks(Object* target) {
    end(target, [](const Tick&) { return true; });
}

void Node::every(float interval, std::string_view name, std::function<void(float seconds)> tick) {
    // Held from the start unless the node is running; resumeTicks then sets it going.
    start(this, true, !isRunning_, interval, name, std::move(tick));
}

void Node::stopTick(std::string_view name) {
    engine::stopTick(this, name);
}
void Node::stopTicks() {
    engine::stopTicks(this);
}

void Node::setUpdating(bool updating) {
    if (!updating) return stopTick(ownStep);
    const auto isOwnStep = [this](const auto& tick) {
        return !tick->isOver && tick->target->object == this && tick->name == ownStep;
    };
    // An update that is already running stays, as starting it anew would skip a frame.
    if (std::any_of(ticks.begin(), ticks.end(), isOwnStep)) return;
    every(0, ownStep, [this](float seconds) { update(seconds); });
}

void Node::update(float) {}

void Tree::endTicks(Object* target) {
    stopTicks(target);
}

void holdTicks(Object* target) {
    for (auto& tick : ticks) {
        if (tick->target->object != target || !tick->waitsForScene || tick->isHeld) continue;
        tick->isHeld = true;
        // One started or resumed in this frame keeps its `elapsed`: `now` may have moved on
        // already while its `last` has not, which would add this frame's seconds.
        if (tick->frame != frame) tick->elapsed = now - tick->last;
    }
}

void resumeTicks(Object* target) {
    for (auto& tick : ticks) {
        if (tick->target->object == target && tick->waitsForScene && tick->isHeld) goOn(*tick);
    }
}

void Tree::tick(float seconds) {
    now += seconds;
    isTicking = true;
    bool isAnyOver = false;
    // Ticks added by the calls wait for the next frame.
    const size_t count = ticks.size();
    for (size_t i = 0; i < count; ++i) {
        // A copy, because a call may add ticks and so move the list's memory.
        const std::shared_ptr<Tick> tick = ticks[i];
        Object* target = tick->target->object;
        if (!target || target->isEnding()) tick->isOver = true;
        if (!tick->isOver && !tick->isHeld) call(*tick, seconds);
        isAnyOver |= tick->isOver;
    }
    isTicking = false;
    if (isAnyOver) sweep();
}

}  // namespace engine
