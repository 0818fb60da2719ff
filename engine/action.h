// Actions: what a node does over time. Build them with the functions below and hand them to Node::run:
//
//   card->run(sequence(wait(0.2f), easeOut(moveTo(0.5f, seat), 2), [this] { showCards(); }));
//
// Wherever a step is expected, a plain function will do. Nothing runs before the next frame. What ends inside
// a frame hands the rest of it to the next step, so long chains end on time. A "to" action takes its start
// when it begins and ends exactly on its target.
#pragma once

#include <functional>
#include <initializer_list>
#include <string>
#include <type_traits>
#include <vector>

#include "engine/geometry.h"
#include "engine/object.h"

namespace engine {

class Node;

// One action, ready to run. Running copies it, so one can serve many nodes. The length is known beforehand,
// and the state at any moment follows from it: that is what easings turn and what lets a frame hand on its
// rest.
class Action : public Object {
public:
    virtual double duration() const = 0;  // in seconds; 0 = at once
    virtual Ref<Action> clone() const = 0;

    // The engine's part. Begins on a node, in the frame of its first step.
    virtual void start(Node* node) = 0;
    // Brings the node to where it is `seconds` after the start; easings may pass both ends and go back. Gives
    // back the moment after which no step may follow, since one removed the node or stopped the action.
    virtual double advance(double seconds) = 0;
    // Nothing happens before this moment.
    virtual double wakes() const { return 0; }

protected:
    Action() = default;
    Action(const Action&) : Object() {}
};

// An action, or a function that is called when its turn comes.
class Step {
public:
    Step(Ref<Action> action) : action(std::move(action)) {}
    Step(Action* action) : action(action) {}
    template <class F, class = std::enable_if_t<std::is_invocable_v<F>>>
    Step(F function) : Step(std::function<void()>(std::move(function))) {}
    Step(std::function<void()> function);

    operator Ref<Action>() const { return action; }
    Action* get() const { return action; }

private:
    Ref<Action> action;
};
using Steps = std::vector<Step>;

// --- Order ---
Ref<Action> wait(double seconds);
Ref<Action> wait(int seconds);  // or the system's own wait would answer to a 0
Ref<Action> call(std::function<void()> function);
Ref<Action> callWith(std::function<void(Node* node)> function);
Ref<Action> sequence(Steps steps);
Ref<Action> together(Steps steps);
template <class... S>
Ref<Action> sequence(Step first, S&&... rest) {
    return sequence(Steps{std::move(first), Step(std::forward<S>(rest))...});
}
template <class... S>
Ref<Action> together(Step first, S&&... rest) {
    return together(Steps{std::move(first), Step(std::forward<S>(rest))...});
}
Ref<Action> after(float seconds, Step step);  // waits, then does it
Ref<Action> repeat(int times, Step step);
Ref<Action> forever(Step step);

// --- Place and shape ---
Ref<Action> moveTo(float seconds, Point place);
Ref<Action> moveBy(float seconds, Point delta);
Ref<Action> scaleTo(float seconds, float scale);
Ref<Action> scaleTo(float seconds, float x, float y);
Ref<Action> rotateTo(float seconds, float degrees);  // no shortest way: 0 to 720 is two turns
Ref<Action> rotateBy(float seconds, float degrees);
Ref<Action> skewTo(float seconds, Point degrees);
Ref<Action> skewBy(float seconds, Point degrees);
Ref<Action> resizeTo(float seconds, Size size);
Ref<Action> jumpTo(float seconds, Point place, float height, int jumps);
Ref<Action> splineTo(float seconds, std::vector<Point> points, float tension = 0);  // through absolute points

// --- Look ---
Ref<Action> fadeIn(float seconds);
Ref<Action> fadeOut(float seconds);
Ref<Action> fadeTo(float seconds, int opacity);
Ref<Action> tintTo(float seconds, Color color);
Ref<Action> blink(float seconds, int times);
Ref<Action> progressTo(float seconds, float percent);  // for a Progress
Ref<Action> progressFromTo(float seconds, float from, float to);
Ref<Action> frames(std::vector<std::string> frameNames, float secondsEach);  // for a Sprite; files or frames
Ref<Action> show();
Ref<Action> hide();
Ref<Action> setVisible(bool visible);
Ref<Action> removeSelf();  // instant steps right after it still run

// --- Easings: each wraps any timed action ---
Ref<Action> easeIn(Step action, float rate);
Ref<Action> easeOut(Step action, float rate);
Ref<Action> backIn(Step action);
Ref<Action> backOut(Step action);
Ref<Action> backInOut(Step action);
Ref<Action> elasticIn(Step action, float period = 0.3f);
Ref<Action> elasticOut(Step action, float period = 0.3f);
Ref<Action> bounceIn(Step action);
Ref<Action> cubicInOut(Step action);

}  // namespace engine
