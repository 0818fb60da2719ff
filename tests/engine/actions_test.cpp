/*
 * Drives actions and ticks through the bench's simulated frames and checks where nodes end up,
 * which callbacks ran and in what order. The fixture puts one node into the scene, and callbacks
 * made by say() append their words to a shared string, so that string shows order and number at
 * once. Tests start something on the node, move time on with the bench, then compare. The tests of
 * ticks build on the same fixture and also note the seconds passed to a callback.
 */
#include <gtest/gtest.h>

#include <cmath>

#include "engine/clock.h"
#include "engine/picture.h"
#include "engine/progress.h"
#include "tests/support/bench.h"

using namespace engine;

namespace {

// The bench is declared first, so it exists before the node is created and is destroyed after the
// fixture's reference to it.
struct Actions : testing::Test {
    Bench bench;
    Ref<Node> node = Node::create();
    std::string heard;

    Actions() { bench.add(node); }
    // The word is copied into the callback, which runs long after say() has returned. The callback
    // also points to the fixture, so it must not outlive the test.
    std::function<void()> say(std::string word) {
        return [this, word] { heard += word; };
    }
};

TEST_F(Actions, TakeTheirFirstStepInTheNextFrame) {
    const Ref<Node> button = Node::create();
    auto touches = TouchListener::create();
    // All three are started in the middle of handling a touch, and none may run before the next
    // frame.
    touches->began = [this](const Touch&) {
        node->run(sequence(wait(0), say("a")));
        node->run(say("b"));
        node->every(0, "tick", [this](float) { heard += "t"; });
        return true;
    };
    node->listen(touches);
    bench.press({10, 10});
    EXPECT_EQ(heard, "");
    bench.step();
    // Ticks come before actions in a frame, and wait(0) costs no extra frame, so "a" keeps its
    // place before "b".
    EXPECT_EQ(heard, "tab");
}

TEST_F(Actions, WaitOutsideTheScene) {
    const Ref<Node> card = Node::create();
    // Outside the scene no time passes for the card: the five seconds count for nothing, and both
    // full seconds begin when it is added. Being invisible does not stop it.
    card->run(after(1, say("now")));
    card->every(1, "tick", [this](float) { heard += "tick "; });
    bench.run(5);
    EXPECT_EQ(heard, "");
    bench.add(card);
    card->setVisible(false);
    bench.run(0.9);
    EXPECT_EQ(heard, "");
    bench.run(0.1);
    EXPECT_EQ(heard, "tick now");
}

// Chains of many short steps end on the frame where their time is up, however long the frames are.
TEST(Timing, HundredsOfStepsEndOnTheRightFrame) {
    // At 7 frames a second a frame lasts 0.143 seconds, longer than one step of 0.1, so some
    // frames have to finish two steps. The time left over must carry into the next step, or the
    // error would grow over 300 of them.
    for (const int rate : {60, 30, 7}) {
        Bench bench({.framesPerSecond = rate});
        const Ref<Node> node = Node::create();
        bench.add(node);
        std::vector<double> ends, alone(1);
        Steps steps;
        for (int i = 0; i < 300; ++i) {
            steps.push_back(i % 2 ? wait(0.1f) : moveBy(0.1f, {1, 0}));
            steps.push_back([&] { ends.push_back(bench.now()); });
        }
        node->run(sequence(steps));
        // A single long wait beside the chain: both have to end at 30 seconds.
        node->run(after(30, [&] { alone[0] = bench.now(); }));
        // Rounds a time up to the end of its frame. At rate 7, 0.2 seconds is 1.4 frames and so
        // ends with the second, at 0.286. The small amount taken off keeps a time that lies on a
        // frame's edge from slipping to the next one through rounding.
        const auto frameOf = [rate](double second) { return std::ceil(second * rate - 1e-3) / rate; };
        bench.run(31);

        ASSERT_EQ(ends.size(), 300u);
        for (int i = 0; i < 300; ++i)
            EXPECT_NEAR(ends[i], frameOf((i + 1) * 0.1), 1e-3) << i << " at " << rate;
        EXPECT_NEAR(alone[0], 30, 1e-3);
        // Half of the 300 steps move by 1, so no part of a move may be lost where steps meet
        // within a frame.
        EXPECT_NEAR(node->place().x, 150, 1e-3);
    }
}

TEST_F(Actions, ThatEndTogetherEndInTheOrderOfStarting) {
    const Ref<Node> other = Node::create();
    bench.add(other);
    // "a", "b", "c" and "d" fall due in the same frame. They are heard in the order of starting,
    // across both nodes, even though the 0.99 seconds of "c" are over first.
    other->run(after(0.999f, say("a")));
    node->run(sequence(wait(0.5f), wait(0.5f), say("b")));
    other->run(sequence(moveBy(0.99f, {1, 1}), say("c")));
    node->run(after(0.2f, say("0")));
    node->run(after(1, say("d")));
    bench.run(1.1);
    EXPECT_EQ(heard, "0abcd");
}

TEST_F(Actions, GoOnAfterRemoveSelfUntilTheNextWait) {
    const Weak<Node> weak = node;
    node->run(
        sequence(moveTo(0.1f, {5, 5}), removeSelf(), say("a"), together(say("b"), wait(0.01f)), say("c")));
    node->run(after(0.1f, say("never")));
    // Now just the scene holds the node, so removeSelf() in the chain destroys it and the weak
    // reference becomes empty.
    node = nullptr;
    // One long frame in which every step would be due. After the removal the chain still runs what
    // needs no time, "a" and "b", but the wait of 0.01 seconds ends it, and the other action never
    // comes.
    bench.step(0.5f);
    EXPECT_EQ(heard, "ab");
    EXPECT_FALSE(weak);
}

TEST_F(Actions, StopFromInsideACallback) {
    Weak<Action> later = node->run(after(0.2f, say("later")));
    node->run(sequence(
        wait(0.1f),
        [&] {
            // Stops the sequence that is running this very callback. The callback still runs to
            // its end and may start something new, while the rest of its sequence is dropped. Weak
            // references to stopped actions are empty at once.
            node->stopActions();
            EXPECT_FALSE(later);
            EXPECT_EQ(node->actionCount(), 0);
            node->run(after(0.1f, say("new")));
        },
        say("never")));
    // Ticks are apart from actions, so stopActions() leaves such a tick alone.
    node->every(1, "tick", [this](float) { heard += " tick"; });
    bench.run(1);
    EXPECT_EQ(heard, "new tick");

    node->run(wait(5), 1995);
    Weak<Action> one = node->run(wait(5));
    const Weak<Action> two = node->run(wait(0.1f));
    // Stops just the action started with this number; the two without one go on.
    node->stopActions(1995);
    node->stop(one);
    EXPECT_EQ(node->actionCount(), 1);
    EXPECT_FALSE(one);
    bench.run(0.2);
    EXPECT_FALSE(two);
    EXPECT_EQ(node->actionCount(), 0);
}

TEST_F(Actions, EndExactlyOnTheirTarget) {
    node->setPlace({3, 3});
    // Durations of zero or less must end on the target too. The comparison is exact, so the last
    // step has to set the target itself and not a value computed from the curve, which would be
    // off by rounding.
    for (const float seconds : {-1.f, 0.f, 0.001f, 0.3f}) {
        node->run(elasticOut(moveTo(seconds, {0.1f, 1234.567f})));
        bench.run(0.4);
        EXPECT_EQ(node->place(), (Point{0.1f, 1234.567f})) << seconds;
        node->setPlace({3, 3});
    }
    // Turns through both full circles: halfway it stands at 360, not at the equal angle 0.
    node->run(rotateTo(1, 720));
    bench.run(0.5);
    EXPECT_NEAR(node->rotation(), 360, 0.1);
    node->run(
        together(fadeTo(0.1f, 7), tintTo(0.1f, {1, 2, 3}), resizeTo(0.1f, {8, 9}), skewTo(0.1f, {4, 5})));
    // Runs beside the rotation and the group above, so different properties of one node must not
    // disturb each other.
    node->run(scaleTo(0.1f, 2, -1));
    bench.run(0.6);
    EXPECT_EQ(node->opacity(), 7);
    EXPECT_EQ(node->color(), (Color{1, 2, 3}));
    EXPECT_EQ(node->size(), (Size{8, 9}));
    EXPECT_EQ(node->skew(), (Point{4, 5}));
    EXPECT_EQ(node->scaleY(), -1);
    EXPECT_EQ(node->rotation(), 720);
}

TEST_F(Actions, FollowTheirCurves) {
    // Gives x after one step of an action that lasts a second, so share is also the part of its
    // time that has passed. Stopping it afterwards keeps it from moving the node during the next
    // check.
    const auto middle = [&](Ref<Action> action, float share) {
        node->setPlace({});
        node->run(action);
        bench.step(share);
        const float x = node->place().x;
        node->stopActions();
        return x;
    };
    const auto move = [] { return moveTo(1, {100, 0}); };
    // The share to the power of 2: 0.5 gives 0.25, so 25 of 100. easeOut takes the root instead:
    // 0.25 gives 0.5.
    EXPECT_NEAR(middle(easeIn(move(), 2), 0.5f), 25, 0.01);
    EXPECT_NEAR(middle(easeOut(move(), 2), 0.25f), 50, 0.01);
    // The back and elastic curves leave the range from 0 to 100. The Out form mirrors the In form:
    // 100 + 8.77 = 108.77.
    EXPECT_NEAR(middle(backIn(move()), 0.5f), -8.77, 0.01);
    EXPECT_NEAR(middle(backOut(move()), 0.5f), 108.77, 0.01);
    EXPECT_NEAR(middle(backInOut(move()), 0.25f), -9.97, 0.01);
    EXPECT_NEAR(middle(elasticOut(move()), 0.5f), 101.56, 0.01);
    EXPECT_NEAR(middle(elasticIn(move()), 0.5f), -1.56, 0.01);
    EXPECT_NEAR(middle(bounceIn(move()), 0.5f), 23.44, 0.01);
    EXPECT_NEAR(middle(cubicInOut(move()), 0.25f), 6.25, 0.01);
    // The group lasts as long as its longest part, so the short wait does not change the curve.
    EXPECT_NEAR(middle(easeIn(together(move(), wait(0.5f)), 2), 0.5f), 25, 0.01);
    EXPECT_NEAR(middle(splineTo(1, {{10, 0}, {20, 0}, {40, 0}}), 0.5f), 20, 0.01);
    // The curve starts at its first point, not at the node's place, and passes through the middle
    // one at half time. In between it is bent: 13.75 and not 15.
    EXPECT_NEAR(middle(splineTo(1, {{10, 0}, {20, 0}, {40, 0}}), 0.25f), 13.75, 0.01);

    node->setPlace({});
    // Two jumps in one second last half a second each, so after 0.25 the first is at its full
    // height of 50 with a quarter of the way done.
    node->run(jumpTo(1, {100, 0}, 50, 2));
    bench.step(0.25f);
    EXPECT_EQ(node->place(), (Point{25, 50}));
}

TEST_F(Actions, CallOnceUnderAnEasing) {
    // These curves run backwards in places. A callback whose moment has passed must not be called
    // again when the progress falls back.
    node->run(elasticOut(together(say("a"), moveBy(0.5f, {9, 9}))));
    node->run(bounceIn(sequence(moveBy(0.5f, {9, 9}), say("b"), moveBy(0.5f, {9, 9}))));
    bench.step();
    EXPECT_EQ(heard, "a");
    bench.run(1.1);
    EXPECT_EQ(heard, "ab");
}

TEST_F(Actions, RepeatAlsoWithinAFrame) {
    node->run(repeat(3, sequence(wait(0.2f), say("3"))));
    // Takes no time at all, so it has to be held to one round a frame; otherwise it would never
    // leave the first.
    node->run(forever(say("f")));
    bench.steps(3);
    EXPECT_EQ(heard, "fff");
    node->stopActions();
    heard.clear();
    // Shorter than a frame, so several rounds must fit into one for all 100 to be heard in a
    // second.
    node->run(forever(sequence(wait(0.01f), say("."))));
    node->run(repeat(3, sequence(wait(0.2f), say("3"))));
    bench.run(1);
    EXPECT_EQ(std::count(heard.begin(), heard.end(), '.'), 100);
    EXPECT_EQ(std::count(heard.begin(), heard.end(), '3'), 3);
}

TEST_F(Actions, BlinkAndHide) {
    int hidden = 0;
    bool wasVisible = true;
    node->run(blink(1, 3));
    for (int i = 0; i < 70; ++i) {
        bench.step();
        // Adds one when the node goes from visible to hidden, so a long hidden stretch counts
        // once.
        hidden += wasVisible && !node->isVisible();
        wasVisible = node->isVisible();
    }
    EXPECT_EQ(hidden, 3);
    EXPECT_TRUE(node->isVisible());
}

TEST_F(Actions, ShowFramesAndProgress) {
    const Ref<Progress> ring = Progress::create(Sprite::create());
    ring->setPercent(50);
    // The second part starts from its own 30 and not from the 100 reached before. At 1.5 seconds
    // it is halfway to 10, at 20.
    ring->run(sequence(progressTo(1, 100), progressFromTo(1, 30, 10)));
    const Ref<Sprite> signal = Sprite::create();
    // Each picture stays for 0.8 seconds: at 1.5 the second one shows, and at 2.5 the round of 2.4
    // seconds has begun again.
    signal->run(forever(frames({"0.png", "1.png", "2.png"}, 0.8f)));
    bench.add(ring);
    bench.add(signal);
    bench.run(0.5);
    EXPECT_NEAR(ring->percent(), 75, 0.01);
    EXPECT_EQ(signal->pictureName(), "0.png");
    bench.run(1);
    EXPECT_NEAR(ring->percent(), 20, 0.01);
    EXPECT_EQ(signal->pictureName(), "1.png");
    bench.run(1);
    EXPECT_EQ(ring->percent(), 10);
    EXPECT_EQ(signal->pictureName(), "0.png");
}

TEST_F(Actions, ServeManyNodes) {
    // One action is started on two nodes while its first run is still going. Each run must keep
    // its own time and starting place.
    const Ref<Action> action = moveBy(0.5f, {10, 0});
    const Ref<Node> other = Node::create();
    bench.add(other, {100, 0});
    node->run(action);
    bench.run(0.25);
    other->run(action);
    bench.run(0.5);
    EXPECT_EQ(node->place(), (Point{10, 0}));
    EXPECT_EQ(other->place(), (Point{110, 0}));
}

TEST_F(Actions, KeepRunningWhenTheParentChanges) {
    const Ref<Node> first = Node::create(), second = Node::create(), outside = Node::create();
    bench.add(first);
    bench.add(second);
    first->add(node);
    node->run(after(1, say("a")));
    bench.run(0.5);
    // A change of parent keeps the action and its time, 0.5 + 0.3 seconds in the scene. The 5
    // seconds outside don't count, so it is due 0.2 seconds after coming back.
    node->changeParent(second);
    bench.run(0.3);
    node->changeParent(outside);
    bench.run(5);
    node->changeParent(first);
    bench.run(0.15);
    EXPECT_EQ(heard, "");
    bench.run(0.1);
    EXPECT_EQ(heard, "a");
    node->run(after(1, say("never")));
    // Unlike changeParent(), remove() ends the node's actions, and adding it again does not bring
    // them back.
    node->remove();
    bench.add(node);
    bench.run(2);
    EXPECT_EQ(heard, "a");
}

// --- Ticks

struct Ticks : Actions {
    // One entry for a call, so its size is the number of calls.
    std::vector<float> calls;
    std::function<void(float)> note = [this](float seconds) { calls.push_back(seconds); };
};

TEST_F(Ticks, PassWholeIntervals) {
    node->every(1, "countdown", note);
    for (int i = 0; i < 40; ++i) bench.step(0.25f);
    EXPECT_EQ(calls, std::vector<float>(10, 1.f));
    calls.clear();
    // A long frame gives one call with 2 whole intervals and keeps the 0.3 left over. With 0.6
    // that makes 0.9, still too little, and the last 0.1 completes the next interval.
    bench.step(2.3f);
    bench.step(0.6f);
    bench.step(0.1f);
    EXPECT_EQ(calls, (std::vector<float>{2, 1}));
}

TEST_F(Ticks, KeepRealTimeAtOddIntervals) {
    // A little longer than a sixtieth of a second. If the time left over in a frame were dropped,
    // the calls would add up to less than the ten seconds.
    node->every(0.01667f, "counter", note);
    bench.run(10);
    float sum = 0;
    for (const float call : calls) sum += call;
    EXPECT_NEAR(sum, 10, 0.02);
}

TEST_F(Ticks, StartedAgainKeepOneClock) {
    // The first callback holds a copy of this pointer, so a use count of 1 later proves that it
    // was destroyed when the second took its place.
    const auto held = std::make_shared<int>();
    node->every(1, "money", [held](float) { FAIL(); });
    bench.run(0.6);
    // The same name replaces the callback and begins a new interval: 0.6 seconds later nothing has
    // come, although 1.2 have passed since the first start.
    node->every(1, "money", note);
    EXPECT_EQ(held.use_count(), 1);
    bench.run(0.6);
    EXPECT_TRUE(calls.empty());
    bench.run(2);
    EXPECT_EQ(calls.size(), 2u);
    node->setUpdating(true);
    node->setUpdating(true);
    node->stopTicks();
    // Stopping a name that is not known has no effect.
    node->stopTick("nothing");
    bench.run(2);
    EXPECT_EQ(calls.size(), 2u);
}

TEST_F(Ticks, ServeObjectsOutsideTheSceneUntilTheyDie) {
    // A tick's owner need not be a node. It is not kept alive by its tick, so dropping this
    // reference below ends the calls.
    Ref<Object> sockets = new Object;
    every(0, sockets, "read", note);
    every(0.1f, node, "stopsItself", [&](float) {
        heard += "x";
        stopTick(node, "stopsItself");
    });
    node->remove();
    bench.steps(3);
    EXPECT_EQ(calls.size(), 3u);
    sockets = nullptr;
    bench.steps(3);
    EXPECT_EQ(calls.size(), 3u);

    every(0.1f, node, "again", [&](float) {
        heard += "x";
        stopTicks(node);
    });
    bench.run(1);
    EXPECT_EQ(heard, "x");
}

TEST_F(Ticks, StandStillWhilePaused) {
    node->every(1, "tick", note);
    node->run(after(1, say("a")));
    bench.run(0.5);
    // The ten seconds of pause count neither for the tick nor for the action: 0.5 + 0.4 is not yet
    // a second, and 0.2 more is.
    engine::pause();
    bench.run(10);
    engine::resume();
    bench.run(0.4);
    EXPECT_TRUE(calls.empty());
    bench.run(0.2);
    EXPECT_EQ(calls.size(), 1u);
    EXPECT_EQ(heard, "a");
}

TEST(WallClock, FormatsLocalTime) {
    // In this form of time zone the sign is turned round: -7 means seven hours ahead of UTC. The
    // clock's 22:13:20 UTC is therefore 05:13:20 on the next day.
    Bench bench({.clock = 1'700'000'000'000, .timeZone = "ICT-7"});
    EXPECT_EQ(seconds(), 1'700'000'000);
    EXPECT_EQ(formatTime(seconds(), "%A, %d-%m-%Y  %H:%M:%S"), "Wednesday, 15-11-2023  05:13:20");
    EXPECT_EQ(formatTime(0, "%d-%m-%Y\n%H:%M"), "01-01-1970\n07:00");
    // The wall clock moves with the bench's time, here by 2000 milliseconds.
    bench.run(2);
    EXPECT_EQ(milliseconds(), 1'700'000'002'000);
}

}  // namespace
