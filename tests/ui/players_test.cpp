// Names, stars and money as many screens show them.
#include <gtest/gtest.h>

#include "tests/support/screens_fixture.h"
#include "ui/TextRunningHandler.h"

namespace {

class Players : public testing::Test, public ScreensFixture {
protected:
    engine::Ref<engine::Label> label(const char* text = "") {
        auto label = engine::Label::create(text, "", 30);
        bench.add(label);
        return label;
    }
};

}  // namespace

// Outside the slot row, a frame adds a thirtieth of the distance, rounded down but at least 1, and
// the last step is cut to land on the target. From 0 to 100 that is 3 a frame: frame 33 shows 99
// and frame 34 shows 100.
TEST_F(Players, MoneyRollsToItsNewAmount) {
    const struct {
        int from, to;
        bool isSlot;
        int frames;
        const char* first;
    } rolls[] = {{0, 20, false, 20, "1"},
                 {0, 31, false, 31, "1"},
                 {0, 90, false, 30, "3"},
                 {0, 100, false, 34, "3"},
                 {100, 0, false, 34, "97"},
                 {250, 100, true, 10, "235"},
                 {5, 1'000'005, false, 31, "33,338"}};
    for (auto& roll : rolls) {
        const auto money = label("before");
        const auto handler = TextRunningHandler::create();
        ASSERT_TRUE(roll.isSlot ? handler->handleTextRunningSlot(money, roll.from, roll.to)
                                : handler->handleTextRunning(money, roll.from, roll.to));
        bench.step();
        EXPECT_EQ(money->text(), roll.first);
        int frames = 1;
        // Stops at the first frame that leaves the text unchanged. That idle frame is counted too,
        // hence the minus 1 below, and the limit of 100 ends a roll that never settles.
        for (std::string before; before != money->text() && frames < 100; ++frames) {
            before = money->text();
            bench.step();
        }
        EXPECT_EQ(frames - 1, roll.frames) << roll.from << " to " << roll.to;
    }
    EXPECT_FALSE(TextRunningHandler::create()->handleTextRunning(label(), 7, 7));
}

TEST_F(Players, TheNewestRollWinsAndNoneOutlivesItsLabel) {
    const auto money = label();
    TextRunningHandler::create()->handleTextRunning(money, 0, 1000, "ChangeMoney1000");
    bench.step();
    // The first roll needs 31 frames, so it is still under way here. If both kept writing, the
    // longer one would finish last and leave 1,000.
    TextRunningHandler::create()->handleTextRunning(money, 1000, 1001, "ChangeMoney1001");
    bench.run(2);
    EXPECT_EQ(money->text(), "1,001");

    const engine::Ref<TextRunningHandler> endless = TextRunningHandler::create();
    endless->handleTextRunning2(money, 0, 30, "", 0);  // a step of 0 would never arrive
    bench.run(3.1);
    EXPECT_EQ(money->text(), "30");
    endless->handleTextRunning2(money, 0, 1'000'000);
    bench.step();
    // The local reference keeps the label alive, so leaving the scene must be enough to end the
    // roll and release the handler.
    money->remove();
    bench.steps(2);
    EXPECT_EQ(endless->references(), 1);
}

TEST_F(Players, LongNamesScrollInTheirWindow) {
    engine::Label* const name = screens.addShowFullName("", bench.scene(), {200, 40}, {100, 100}, 30, 0);
    name->setText("a name that is wider than its window");
    // For a name 300 wide the reach is 50: centred at 50 it shows its start, at -50 its end.
    const float width = name->width(), reach = (width - 200) / 2;
    ASSERT_GT(reach, 0);
    engine::Label* const longName =
        screens.addShowFullName(name->text(), bench.scene(), {200, 40}, {100, 100}, 30, 1);
    EXPECT_FLOAT_EQ(longName->place().x, reach);
    bench.run(1 + width / 80 + 0.5);
    EXPECT_FLOAT_EQ(longName->place().x, -reach);
    engine::Label* const shortName = screens.addShowFullName("An", bench.scene(), {200, 40}, {}, 30, 2);
    bench.run(2);
    EXPECT_FLOAT_EQ(shortName->place().x, 100 - shortName->width() / 2);
}

TEST_F(Players, StarsCountHalves) {
    const auto pictures = [this](int vip) {
        screens.updateStarVip(vip, bench.scene(), {}, 2);
        std::string kinds;
        for (auto& star : bench.scene()->children()) {
            const std::string picture = dynamic_cast<engine::Sprite*>(star.get())->pictureName();
            // Takes the character before a four-character ending, such as the 2 in star2.png. The
            // scene may hold only sprites here.
            kinds += picture[picture.size() - 5];
        }
        return kinds;
    };
    EXPECT_EQ(pictures(0), "00000");
    // Stars fill from the left, two halves each: 3 gives a full star and a half one, while 15 is
    // more than five stars can show.
    EXPECT_EQ(pictures(3), "21000");
    EXPECT_EQ(pictures(5), "22100");
    EXPECT_EQ(pictures(15), "22222");
}
