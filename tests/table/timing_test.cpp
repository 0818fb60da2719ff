// The timeline, the countdown and the event queue that the rounds of all games run on.
#include <gtest/gtest.h>

#include "table/EventQueue.h"
#include "table/view/TableCountdown.h"
#include "table/view/Timeline.h"
#include "tests/support/bench.h"

namespace {

// The tests let each step append to one string, so a wrong order, a lost step and a step that ran
// twice all show in a single comparison. The view has to be on the bench for its time to pass, and
// the timeline hangs on the view.
class Timing : public testing::Test {
protected:
    Timing() { bench.add(view); }
    // Keeps the pointer and not a copy, so the text has to outlive the step, as literals do.
    Timeline::Step note(const char* step) {
        return [this, step] { happened += step; };
    }
    void count(TableCountdown* countdown, int from) {
        countdown->start(
            from, [this](int left) { happened += std::to_string(left); }, note("."));
    }

    // Declared first and so destroyed after the view and the timeline.
    Bench bench;
    const engine::Ref<engine::Node> view = engine::Node::create();
    const engine::Ref<Timeline> timeline = Timeline::addTo(view);
    std::string happened;
};

}  // namespace

TEST_F(Timing, StepsRunInTheOrderOfTheirSeconds) {
    timeline->at(1.008f, note("c"));  // in one frame with the next two
    timeline->at(1.002f, note("a"));
    // Steps of the same second keep the order in which they were added, so b follows a. The step
    // it adds is due at about 1.5, ahead of the e that was added earlier.
    timeline->at(1.002f, [this] {
        happened += "b";
        timeline->at(0.5f, note("d"));
    });
    // Counts from the last step so far: 1.008 + 1 = 2.008.
    timeline->then(1, note("e"));
    EXPECT_NEAR(timeline->secondsLeft(), 2.008, 0.001);
    // Stopping the view must not stop the timeline that hangs on it.
    view->stopActions();
    view->stopTicks();
    bench.run(1);
    EXPECT_EQ(happened, "");
    bench.run(0.45);
    EXPECT_EQ(happened, "abc");
    bench.run(0.1);
    EXPECT_EQ(happened, "abcd");
    bench.run(0.5);
    EXPECT_EQ(happened, "abcde");
    EXPECT_FALSE(timeline->hasSteps());
}

TEST_F(Timing, AStepMayCancelTheRestOrCloseTheTable) {
    const auto banner = engine::Node::create();
    view->add(banner);
    timeline->keep(banner);
    // The old step is due in the same second, but cancel() drops it along with the kept banner.
    // What is added after cancel() still runs, at 2 seconds.
    timeline->at(1, [this] {
        timeline->cancel();
        timeline->at(1, note("new"));
    });
    timeline->at(1, note("old"));
    bench.run(2.1);
    EXPECT_EQ(happened, "new");
    EXPECT_FALSE(banner->parent());

    // Removing the view silences the step due in the same second.
    timeline->at(1, [this] { view->remove(); });
    timeline->at(1, note("closed"));
    bench.run(2);
    EXPECT_EQ(happened, "new");
}

TEST_F(Timing, FinishingRunsWhatIsLeftOnceAndAlwaysEnds) {
    timeline->at(9, note("c"));
    // The added step falls due at 2 + 1, so finishing has to run it before the one at 9.
    timeline->at(2, [this] { timeline->at(1, note("b")); });
    timeline->at(1, note("a"));
    timeline->finish();
    EXPECT_EQ(happened, "abc");

    // Adds itself again on each run, so a finish() that ran until nothing was left would never
    // return.
    Timeline::Step again = [&] { timeline->at(1, again); };
    again();
    timeline->finish();
    EXPECT_FALSE(timeline->hasSteps());
    bench.run(10);
    EXPECT_EQ(happened, "abc");
}

TEST_F(Timing, ACountdownEndsASecondAfterItsLastNumber) {
    using Last = TableCountdown::Last;
    const struct {
        Last last;
        int from;
        const char* shown;
    } cases[] = {
        {Last::zero, 3, "3210."}, {Last::one, 3, "321."}, {Last::zero, -2, "0."}, {Last::one, 0, "0."}};
    for (auto& one : cases) {
        happened.clear();
        const auto countdown = TableCountdown::addTo(view, one.last);
        count(countdown, one.from);
        view->stopTicks();
        // The first number shows at once and each later character a second after, so the dot of
        // "3210." falls at 4 seconds. The looks come at 3.9 and 4.1.
        bench.run(double(std::string(one.shown).size()) - 1.1);
        EXPECT_TRUE(countdown->isCounting()) << one.shown;
        bench.run(0.2);
        EXPECT_FALSE(countdown->isCounting()) << one.shown;
        bench.run(2);
        EXPECT_EQ(happened, one.shown);
    }
}

TEST_F(Timing, ACountdownIsReplacedStoppedOrLoweredFromOutside) {
    int timeDice = 0;
    const auto countdown = TableCountdown::addTo(view, TableCountdown::Last::zero);
    // The countdown writes its number here and also reads it back, so lowering the variable
    // shortens the count.
    countdown->countIn(timeDice);
    count(countdown, 5);
    bench.run(1.5);
    count(countdown, 9);
    bench.run(1.1);
    EXPECT_EQ(timeDice, 8);
    // From 8 to 4, so the next second shows 3.
    timeDice -= 4;
    bench.run(1);
    countdown->stop();
    bench.run(5);
    EXPECT_EQ(happened, "54983");

    count(countdown, 7);
    // Far below zero: the next second ends the count and sets the variable to 0.
    timeDice -= 60;
    bench.run(3);
    EXPECT_EQ(happened, "549837.");
    EXPECT_EQ(timeDice, 0);
}

TEST(EventPauses, AnEventBehindSeveralOfThemNeedsNoOtherToMoveOn) {
    EventQueue queue;
    queue.hold(1);
    queue.pause(1);
    queue.pause(1);
    queue.push({"event"});
    int ticks = 1;
    while (ticks < 100 && !queue.tick(0.25f)) ++ticks;
    // The hold and the two pauses add up: 3 seconds in ticks of 0.25 are 12. The limit of 100
    // keeps a stuck queue from looping forever.
    EXPECT_EQ(ticks, 12);
    EXPECT_TRUE(queue.isIdle());
}
