// The bridge to the Java side, tried with a real Java machine.
#include <gtest/gtest.h>

#include "app/java/activity.h"
#include "engine/device.h"

using namespace engine;

static constexpr const char* activityClass = "morbrook/qyx/tienlen/dravenik/GameActivity";

TEST(Java, TextsCrossTheBorderWhole) {
    // No machine runs before `activity::start()`, so this call has to come first and must simply
    // return false.
    EXPECT_FALSE(java::callStatic(activityClass, "callOut", "no machine yet"));
    ASSERT_TRUE(activity::start());
    EXPECT_TRUE(java::callStatic(activityClass, "showInformDialog", "ភាសាខ្មែរ\n\"\\", "🂡 ace"));
    EXPECT_TRUE(java::callStatic(activityClass, "openVideo", "cut \xF0\x9F, lone \xED\xA0\x80, end \xE1"));
    // Two texts where one is taken, then an unknown class: both calls return false and add nothing
    // to the two recorded below.
    EXPECT_FALSE(java::callStatic(activityClass, "callOut", "one", "two"));
    EXPECT_FALSE(java::callStatic("no/such/Activity", "callOut", "text"));

    const auto calls = activity::calls();
    ASSERT_EQ(calls.size(), 2u);
    EXPECT_EQ(calls[0], (std::vector<std::string>{"showInformDialog", "ភាសាខ្មែរ\n\"\\", "🂡 ace"}));
    const std::string lost = "\uFFFD";
    // One replacement mark stands for each lost byte: two, three, then one.
    EXPECT_EQ(calls[1][1], "cut " + lost + lost + ", lone " + lost + lost + lost + ", end " + lost);
}
