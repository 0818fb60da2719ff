// The easings of engine/action.h.
#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/action.h"
#include "engine/src/scene/run.h"

namespace engine {

namespace {

// Turns the course of time for the action inside.
class Eased : public Action {
public:
    using Curve = std::function<double(double t)>;
    Eased(Ref<Action> action, Curve curve) : part(std::move(action)), curve(std::move(curve)) {}
    // The action inside is cloned, or two copies would advance the same one.
    Eased(const Eased& other) : Eased(other.part->clone(), other.curve) {}
    double duration() const override { return part->duration(); }
    Ref<Action> clone() const override { return new Eased(*this); }
    void start(Node* node) override { part->start(node); }
    // Hands the inner action a bent time: over 2 seconds, at 1 second with a curve value of 0.25,
    // it is advanced to 0.5. Curves may leave 0 to 1, so the inner time can run backwards or past
    // the end. The end itself skips the curve, so the action finishes exactly even where a curve
    // only comes near 1.
    double advance(double seconds) override {
        const double length = duration();
        // Without a length there is nothing to divide by, and an endless one has no share to bend.
        if (length <= tiny || length == endless) return part->advance(seconds);
        const double t = seconds / length;
        const bool isAtEnd = seconds + tiny >= length;
        const double limit = part->advance(isAtEnd ? length : t <= 0 ? 0 : curve(t) * length);
        // An inner limit counts in bent time and means nothing to the caller, so a finite one
        // becomes the caller's own time. Endless and the negative sign of a stopped run pass
        // through.
        return limit < 0 || limit == endless ? limit : std::min(seconds, length);
    }

private:
    const Ref<Action> part;
    const Curve curve;
};

Ref<Action> eased(const Step& action, Eased::Curve curve) {
    if (!action.get()) return wait(0);
    return new Eased(Ref<Action>(action.get()), std::move(curve));
}

constexpr double overshoot = 1.70158;
constexpr double turn = 2 * std::numbers::pi;

// Four parabolas of the same steepness, each narrower and closer to 1. For x = 0.5 the second
// applies: y = 0.5 - 1.5 / 2.75 = -0.045, which gives 0.016 + 0.75 = 0.766. The huge last bound
// ends the search.
double bounce(double x) {
    struct Arc {
        double until, centre, floor;
    };
    static constexpr Arc arcs[] = {{1, 0, 0}, {2, 1.5, 0.75}, {2.5, 2.25, 0.9375}, {1e9, 2.625, 0.984375}};
    const Arc* arc = arcs;
    while (x >= arc->until / 2.75) ++arc;
    const double y = x - arc->centre / 2.75;
    return 7.5625 * y * y + arc->floor;
}

}  // namespace

// A rate above 1 starts slowly: rate 2 gives 0.25 at half time. easeOut takes the root instead,
// about 0.71.
Ref<Action> easeIn(Step action, float rate) {
    return eased(action, [rate](double t) { return std::pow(t, rate); });
}
Ref<Action> easeOut(Step action, float rate) {
    return eased(action, [rate](double t) { return std::pow(t, 1 / rate); });
}
// Draws back first: at half time the value is about -0.088. backOut mirrors this and passes the
// target, with 1.088 at half time.
Ref<Action> backIn(Step action) {
    return eased(action, [](double t) { return t * t * ((overshoot + 1) * t - overshoot); });
}
Ref<Action> backOut(Step action) {
    return eased(action, [](double t) {
        const double u = t - 1;
        return u * u * ((overshoot + 1) * u + overshoot) + 1;
    });
}
Ref<Action> backInOut(Step action) {
    return eased(action, [](double t) {
        constexpr double q = overshoot * 1.525;
        const double v = 2 * t, w = v - 2;
        // Both halves give 0.5 at t = 0.5, so they join without a jump.
        return v < 1 ? v * v * ((q + 1) * v - q) / 2 : w * w * ((q + 1) * w + q) / 2 + 1;
    });
}
// The period is the length of one swing as a share of the whole time. The shift by a quarter of it
// makes the sine reach exactly 1 at t = 1.
Ref<Action> elasticIn(Step action, float period) {
    return eased(action, [period](double t) {
        const double u = t - 1;
        return -std::pow(2, 10 * u) * std::sin((u - period / 4) * turn / period);
    });
}
Ref<Action> elasticOut(Step action, float period) {
    return eased(action, [period](double t) {
        return std::pow(2, -10 * t) * std::sin((t - period / 4) * turn / period) + 1;
    });
}
Ref<Action> bounceIn(Step action) {
    return eased(action, [](double t) { return 1 - bounce(1 - t); });
}
Ref<Action> cubicInOut(Step action) {
    return eased(action, [](double t) { return t < 0.5 ? 4 * t * t * t : 1 - 4 * std::pow(1 - t, 3); });
}

}  // namespace engine
