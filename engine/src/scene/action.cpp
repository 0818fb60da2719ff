// The kinds of actions, but for those of easing.cpp. Who runs when: run.cpp.
#include "engine/action.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/node.h"
#include "engine/picture.h"
#include "engine/progress.h"
#include "engine/src/scene/run.h"

namespace engine {

namespace {

// Copied along with the action it belongs to.
struct Part {
    Ref<Action> action;
    Part(Ref<Action> action) : action(std::move(action)) {}
    // Cloning here is what lets Sequence and Together use their default copy constructors: a
    // copied chain gets steps of its own, so two runs never share progress.
    Part(const Part& other) : action(other.action->clone()) {}
    Part(Part&&) = default;
    Action* operator->() const { return action.get(); }
};

// Drops empty steps, so the result can be shorter than the list or empty. The actions themselves
// are taken over, not cloned.
std::vector<Part> parts(const Steps& steps) {
    std::vector<Part> parts;
    parts.reserve(steps.size());
    for (const Step& step : steps) {
        if (step.get()) parts.emplace_back(Ref<Action>(step.get()));
    }
    return parts;
}

// --- At once ---

class Call : public Action {
public:
    explicit Call(std::function<void(Node*)> function) : function(std::move(function)) {}
    double duration() const override { return 0; }
    Ref<Action> clone() const override { return new Call(*this); }
    void start(Node* on) override {
        node = on;
        isDone = false;
    }
    // What advance returns is the furthest time the caller may go on to, counted from this
    // action's start. Endless sets no bound, and a negative number says the run was stopped, on
    // which Sequence and Together return at once without touching their other parts.
    double advance(double) override {
        // A last step can be advanced again after it is over, so the function runs once for each
        // start, not for each advance.
        if (isDone) return endless;
        // Set before the call, so that the function can't be entered a second time from within
        // itself.
        isDone = true;
        if (function) function(node);
        return isRunStopped() ? -endless : endless;
    }

private:
    std::function<void(Node*)> function;
    Node* node = nullptr;
    bool isDone = false;
};

class Remove : public Action {
public:
    double duration() const override { return 0; }
    Ref<Action> clone() const override { return new Remove(*this); }
    void start(Node* on) override { node = on; }
    // Forgets the node before removing it, so a second advance does nothing. Returning 0 holds the
    // caller's time at this moment, so what follows gets no further in this advance.
    double advance(double) override {
        if (node) removeWithinRun(std::exchange(node, nullptr));
        return 0;
    }

private:
    Node* node = nullptr;
};

// --- Over time ---

class Timed : public Action {
public:
    // Negative lengths, and those that are not a number, become 0.
    explicit Timed(float seconds) : length(seconds > 0 ? seconds : 0) {}
    double duration() const override { return length; }
    void start(Node* on) override {
        node = on;
        begin();
    }
    // Turns seconds into a share t of the length. Close to the end t is exactly 1, which the show
    // methods compare against to land on the exact target. A length near 0 counts as ended, which
    // also avoids dividing by it. Time beyond the length is not clamped: an easing that asks for
    // 2.2 of 2 seconds gives t = 1.1, and a Tween then runs past its aim.
    double advance(double seconds) override {
        const bool isAtEnd = length <= tiny || std::abs(seconds - length) <= tiny;
        show(isAtEnd ? 1 : static_cast<float>(seconds / length));
        return endless;
    }

protected:
    virtual void begin() {}
    virtual void show(float) {}
    Node* node = nullptr;
    const double length;
};

class Wait : public Timed {
public:
    using Timed::Timed;
    Ref<Action> clone() const override { return new Wait(*this); }
    // Nothing happens before the end, so Together can pass over this part until then.
    double wakes() const override { return length; }
};

using Values = std::array<float, 3>;
// Reads and writes one property as three floats, so that Tween needs no knowledge of its type.
// Properties with fewer numbers leave the rest at 0 and ignore them when writing.
struct Property {
    Values (*read)(const Node* node);
    void (*write)(Node* node, Values values);
};

int toByte(float value) {
    // Clamped before rounding, because an easing may overshoot: 280.5 becomes 255 and -12 becomes
    // 0, where a plain cast to a byte would wrap around.
    return static_cast<int>(std::lround(std::clamp(value, 0.f, 255.f)));
}

const Property place{[](const Node* node) {
                         return Values{node->place().x, node->place().y};
                     },
                     [](Node* node, Values v) {
                         node->setPlace({v[0], v[1]});
                     }};
const Property scale{[](const Node* node) {
                         return Values{node->scaleX(), node->scaleY()};
                     },
                     [](Node* node, Values v) { node->setScale(v[0], v[1]); }};
const Property rotation{[](const Node* node) { return Values{node->rotation()}; },
                        [](Node* node, Values v) { node->setRotation(v[0]); }};
const Property skew{[](const Node* node) {
                        return Values{node->skew().x, node->skew().y};
                    },
                    [](Node* node, Values v) {
                        node->setSkew({v[0], v[1]});
                    }};
const Property size{[](const Node* node) {
                        return Values{node->size().width, node->size().height};
                    },
                    [](Node* node, Values v) {
                        node->setSize({v[0], v[1]});
                    }};
const Property opacity{[](const Node* node) { return Values{static_cast<float>(node->opacity())}; },
                       [](Node* node, Values v) { node->setOpacity(toByte(v[0])); }};
const Property color{
    [](const Node* node) {
        const Color c = node->color();
        return Values{static_cast<float>(c.r), static_cast<float>(c.g), static_cast<float>(c.b)};
    },
    [](Node* node, Values v) {
        node->setColor({static_cast<uint8_t>(toByte(v[0])), static_cast<uint8_t>(toByte(v[1])),
                        static_cast<uint8_t>(toByte(v[2]))});
    }};
const Property percent{[](const Node* node) {
                           // On a node that is no Progress this reads 0 and writes nothing, so the
                           // tween just takes its time.
                           auto* progress = as<const Progress>(node);
                           return Values{progress ? progress->percent() : 0};
                       },
                       [](Node* node, Values v) {
                           if (auto* progress = as<Progress>(node)) progress->setPercent(v[0]);
                       }};

// Leads one property in a straight line to a value, or by a delta.
class Tween : public Timed {
public:
    Tween(float seconds, const Property& property, Values aim, bool isDelta = false)
        : Timed(seconds), property(property), aim(aim), isDelta(isDelta) {}
    Ref<Action> clone() const override { return new Tween(*this); }

protected:
    // Reads the start value when the tween begins, not when it is made, so in a sequence it goes
    // on from where the step before left the node. A delta is added to that value once, here.
    void begin() override {
        from = property.read(node);
        to = aim;
        for (size_t i = 0; isDelta && i < to.size(); ++i) to[i] += from[i];
    }
    // Writes whole values, not increments: from 10 to 30, t = 0.25 gives 15. Frames of uneven
    // length therefore add no error, but two tweens of the same property side by side don't add
    // up; the later write wins. At t = 1 the target is written as it is, free of rounding.
    void show(float t) override {
        if (t == 1) return property.write(node, to);
        Values now;
        for (size_t i = 0; i < now.size(); ++i) now[i] = from[i] + (to[i] - from[i]) * t;
        property.write(node, now);
    }

private:
    // Held by reference, so a property must outlive its tweens, as the constants above do.
    const Property& property;
    const Values aim;
    const bool isDelta;
    Values from{}, to{};
};

// Whatever else follows from t, and perhaps from where the node stood.
class Drawn : public Timed {
public:
    using Function = std::function<void(Node* node, Point start, float t)>;
    Drawn(float seconds, Function function) : Timed(seconds), function(std::move(function)) {}
    Ref<Action> clone() const override { return new Drawn(*this); }

protected:
    void begin() override { from = node->place(); }
    void show(float t) override { function(node, from, t); }

private:
    const Function function;
    Point from;
};

// --- Order ---

// One part after the other, the whole chain once or more often.
class Sequence : public Action {
public:
    // Needs at least one step, since advance reads steps[index] unchecked. The ends are running
    // totals: steps of 1, 2 and 0.5 seconds give 1, 3 and 3.5, and length is the last of them. The
    // loop uses this->steps because the parameter of that name has been moved from.
    Sequence(std::vector<Part> steps, double times) : steps(std::move(steps)), times(times) {
        ends.reserve(this->steps.size());
        for (const Part& step : this->steps) length = ends.emplace_back(length + step->duration());
    }
    double duration() const override {
        // Handled apart because a chain of length 0 times endless would not be a number.
        if (times == endless) return endless;
        return length * times;
    }
    Ref<Action> clone() const override { return new Sequence(*this); }
    void start(Node* on) override {
        node = on;
        index = begun = 0;
        pass = 0;
    }
    // Finds the step that the time falls in, and on the way finishes each one it passes, so a long
    // frame skips no step and can run through several passes. With steps of 1 and 2 seconds,
    // advance(1.5) gives the first step 1 and the second 0.5.
    double advance(double seconds) override {
        // Under an easing, time can also run backwards. The loop below then puts each step that
        // now lies ahead back to its beginning and returns to the one before, though not into an
        // earlier pass.
        double limit = endless;
        while (index > 0 && seconds + tiny < begins(index)) steps[index--]->advance(0);
        while (true) {
            Action* step = steps[index].action;
            // begun counts the steps started in this pass. A step reached again after time ran
            // back is not started anew, so it keeps the start value it read the first time.
            if (index == begun) step->start(node);
            begun = std::max(begun, index + 1);

            const double begin = begins(index), end = begin + step->duration();
            // Never true for endless times, as no pass count reaches them.
            const bool isLast = index + 1 == steps.size() && pass + 1 >= times;
            const bool isOver = seconds + tiny >= end;
            const bool isFirst = index == 0 && pass == 0;
            // Only the very first step may see time below 0, and only the very last may see time
            // beyond its end. That way an easing around the whole chain can overshoot at both
            // ends, but not at the joints.
            const double inside = isFirst ? seconds : std::max(0., seconds - begin);
            // A step that is over gets exactly its own duration, so it ends on its target before
            // the next one starts. Its answer is moved into the chain's time, and the smallest
            // answer so far also caps the time the next steps get.
            limit = std::min(limit, begin + step->advance(isOver && !isLast ? step->duration() : inside));
            seconds = std::min(seconds, limit);
            if (isLast || seconds + tiny < end) return limit;
            if (++index < steps.size()) continue;

            // With begun back at 0 each step is started again in the next pass. A repeated moveBy
            // so reads a new start each time: three passes of 10 to the right end 30 to the right.
            index = begun = 0;
            if (times == endless && length <= tiny) return limit;  // takes no time: once a frame
            ++pass;
        }
    }
    // A step not yet started wakes the chain at its own beginning.
    double wakes() const override { return begins(index) + (index < begun ? steps[index]->wakes() : 0); }

private:
    double begins(size_t index) const {
        // In the third pass (pass = 2) of a chain 3 seconds long, the step after a first one of 1
        // second begins at 2 * 3 + 1 = 7. The test for pass > 0 keeps 0 * endless out when a step
        // never ends.
        return (pass > 0 ? pass * length : 0) + (index ? ends[index - 1] : 0);
    }

    std::vector<Part> steps;
    std::vector<double> ends;
    double length = 0, times, pass = 0;
    size_t index = 0, begun = 0;
    Node* node = nullptr;
};

// Runs its parts side by side for as long as the longest takes; without parts the length is 0.
class Together : public Action {
public:
    explicit Together(std::vector<Part> parts) {
        members.reserve(parts.size());
        for (Part& part : parts) members.push_back({std::move(part)});
        for (const Member& member : members) length = std::max(length, member.part->duration());
    }
    double duration() const override { return length; }
    Ref<Action> clone() const override { return new Together(*this); }
    void start(Node* on) override {
        node = on;
        for (Member& member : members) member.isBegun = false;
    }
    // Each part gets the same time, held at its own end if it is shorter than the whole. With
    // parts of 1 and 3 seconds, time 2 gives them 1 and 2. A part of full length gets the time
    // unclamped, so an easing can overshoot through it.
    double advance(double seconds) override {
        double limit = endless;
        nextWake = endless;
        for (Member& member : members) {
            const double end = member.part->duration();
            const double inside = end < length ? std::min(seconds, end) : seconds;
            if (!member.isBegun) {
                member.part->start(node);
            } else if (inside == member.reached || inside + tiny < member.wakes) {
                // A part is passed over if its time has not changed since, or if it said it won't
                // wake yet. Its wake time must still count while it is unfinished, or the whole
                // could sleep past it.
                if (inside < end) nextWake = std::min(nextWake, member.wakes);
                continue;
            }
            member.isBegun = true;
            member.reached = inside;
            limit = std::min(limit, member.part->advance(inside));
            // The run has been stopped, so neither this part nor the others are asked anything
            // more.
            if (limit < 0) return limit;
            // A part that holds time back holds it for the parts after it in the list too, not for
            // those already advanced.
            seconds = std::min(seconds, limit);
            member.wakes = member.part->wakes();
            if (inside + tiny < end) nextWake = std::min(nextWake, member.wakes);
        }
        return limit;
    }
    double wakes() const override { return nextWake; }

private:
    struct Member {
        Part part;
        bool isBegun = false;
        double reached = 0, wakes = 0;
    };
    std::vector<Member> members;
    double length = 0, nextWake = 0;
    Node* node = nullptr;
};

Ref<Action> tween(float seconds, const Property& property, Values aim) {
    return new Tween(seconds, property, aim);
}
Ref<Action> tweenBy(float seconds, const Property& property, Values delta) {
    return new Tween(seconds, property, delta, true);
}

}  // namespace

Step::Step(std::function<void()> function) : action(call(std::move(function))) {}

Ref<Action> wait(double seconds) {
    return new Wait(static_cast<float>(seconds));
}
Ref<Action> wait(int seconds) {
    return wait(static_cast<double>(seconds));
}
Ref<Action> call(std::function<void()> function) {
    // Tested here because the lambda below is never empty itself, so Call could not tell and would
    // invoke an empty function.
    if (!function) return wait(0);
    return new Call([function = std::move(function)](Node*) { function(); });
}
Ref<Action> callWith(std::function<void(Node* node)> function) {
    return new Call(std::move(function));
}
Ref<Action> sequence(Steps steps) {
    auto chain = parts(steps);
    // Sequence can't do without a step, whereas Together can.
    if (chain.empty()) return wait(0);
    return new Sequence(std::move(chain), 1);
}
Ref<Action> together(Steps steps) {
    return new Together(parts(steps));
}
Ref<Action> after(float seconds, Step step) {
    return sequence(wait(seconds), std::move(step));
}
// Zero or fewer times gives an action that is over at once.
Ref<Action> repeat(int times, Step step) {
    if (times <= 0 || !step.get()) return wait(0);
    return new Sequence(parts({std::move(step)}), times);
}
Ref<Action> forever(Step step) {
    if (!step.get()) return wait(0);
    return new Sequence(parts({std::move(step)}), endless);
}

Ref<Action> moveTo(float seconds, Point to) {
    return tween(seconds, place, {to.x, to.y});
}
Ref<Action> moveBy(float seconds, Point delta) {
    return tweenBy(seconds, place, {delta.x, delta.y});
}
Ref<Action> scaleTo(float seconds, float to) {
    return tween(seconds, scale, {to, to});
}
Ref<Action> scaleTo(float seconds, float x, float y) {
    return tween(seconds, scale, {x, y});
}
// Goes straight through the numbers, not the shorter way round: from 350 to 10 degrees it turns
// back by 340.
Ref<Action> rotateTo(float seconds, float degrees) {
    return tween(seconds, rotation, {degrees});
}
Ref<Action> rotateBy(float seconds, float degrees) {
    return tweenBy(seconds, rotation, {degrees});
}
Ref<Action> skewTo(float seconds, Point degrees) {
    return tween(seconds, skew, {degrees.x, degrees.y});
}
Ref<Action> skewBy(float seconds, Point degrees) {
    return tweenBy(seconds, skew, {degrees.x, degrees.y});
}
Ref<Action> resizeTo(float seconds, Size to) {
    return tween(seconds, size, {to.width, to.height});
}

Ref<Action> jumpTo(float seconds, Point to, float height, int jumps) {
    return new Drawn(seconds, [=](Node* node, Point start, float t) {
        if (t == 1) return node->setPlace(to);
        // f runs from 0 to 1 within each jump, and 4 * f * (1 - f) is 0 at both ends and 1 in the
        // middle. With 2 jumps of height 50, t = 0.25 gives f = 0.5: a quarter of the way along
        // and 50 up.
        const float f = t * jumps - std::floor(t * jumps);
        node->setPlace(start + (to - start) * t + Point{0, 4 * height * f * (1 - f)});
    });
}

// Leads the node through all points, with equal time between neighbours. It begins at the first
// point, wherever the node stood. Without points only the time passes.
Ref<Action> splineTo(float seconds, std::vector<Point> points, float tension) {
    if (points.empty()) return wait(seconds);
    return new Drawn(seconds, [points = std::move(points), tension](Node* node, Point, float t) {
        const int last = static_cast<int>(points.size()) - 1;
        if (t == 1 || last == 0) return node->setPlace(points.back());
        const auto point = [&](int i) { return points[std::clamp(i, 0, last)]; };
        // The direction at a point comes from its two neighbours; at the ends the point stands in
        // for the missing one. Tension 0 gives half the distance between the neighbours, and 1
        // gives no slope, so the node comes to rest at each point.
        const auto slope = [&](int i) { return (1 - tension) / 2 * (point(i + 1) - point(i - 1)); };
        // With 4 points, t = 0.5 gives 1.5: halfway (s = 0.5) from points[1] to points[2]. The
        // clamp keeps i on a real segment when an easing takes t outside 0 to 1; s then runs on
        // beyond the segment.
        const int i = std::clamp(static_cast<int>(std::floor(t * last)), 0, last - 1);
        const float s = t * last - i, s2 = s * s, s3 = s2 * s;
        node->setPlace((2 * s3 - 3 * s2 + 1) * point(i) + (s3 - 2 * s2 + s) * slope(i) +
                       (3 * s2 - 2 * s3) * point(i + 1) + (s3 - s2) * slope(i + 1));
    });
}

Ref<Action> fadeIn(float seconds) {
    return fadeTo(seconds, 255);
}
Ref<Action> fadeOut(float seconds) {
    return fadeTo(seconds, 0);
}
Ref<Action> fadeTo(float seconds, int to) {
    return tween(seconds, opacity, {static_cast<float>(to)});
}
Ref<Action> tintTo(float seconds, Color to) {
    return tween(seconds, color,
                 {static_cast<float>(to.r), static_cast<float>(to.g), static_cast<float>(to.b)});
}
Ref<Action> blink(float seconds, int times) {
    return new Drawn(seconds, [times](Node* node, Point, float t) {
        // Each blink hides the node in its first half and shows it in the second: with 2 blinks, t
        // = 0.1 gives 0.2, hidden, and t = 0.3 gives 0.6, shown. At the end it is visible,
        // whatever it was before.
        const float part = t * times - std::floor(t * times);
        node->setVisible(t == 1 || part >= 0.5f);
    });
}
Ref<Action> progressTo(float seconds, float to) {
    return tween(seconds, percent, {to});
}
Ref<Action> progressFromTo(float seconds, float from, float to) {
    // A tween of no length writes its value at once, and the second one reads its start only after
    // that, so it sets out from the given value.
    return sequence(tween(0, percent, {from}), progressTo(seconds, to));
}
Ref<Action> frames(std::vector<std::string> names, float secondsEach) {
    // Worked out before the names are moved into the lambda.
    const float seconds = secondsEach * names.size();
    if (names.empty()) return wait(0);
    return new Drawn(seconds, [names = std::move(names)](Node* node, Point, float t) {
        auto* sprite = as<Sprite>(node);
        // Ends on the first picture again. The 0.001 makes up for a product that falls just short
        // of a whole number; close to the end it can reach names.size(), which the remainder below
        // turns into 0. Time below 0 is cut off, as it can't be cast to an unsigned index.
        const size_t index = t >= 1 ? 0 : static_cast<size_t>(std::max(0.f, t) * names.size() + 0.001f);
        const std::string& name = names[index % names.size()];
        // Sets the picture only when it changes; a node that is no Sprite is left alone.
        if (!sprite || sprite->pictureName() == name) return;
        hasFrame(name) ? sprite->setFrame(name) : sprite->setPicture(name);
    });
}
Ref<Action> show() {
    return setVisible(true);
}
Ref<Action> hide() {
    return setVisible(false);
}
Ref<Action> setVisible(bool visible) {
    return callWith([visible](Node* node) { node->setVisible(visible); });
}
Ref<Action> removeSelf() {
    return new Remove;
}

}  // namespace engine
