// Skeletons and particles: what plays, what stays, and files that are broken or replaced.
#include <gtest/gtest.h>

#include <random>

#include "engine/files.h"
#include "engine/host.h"
#include "engine/particles.h"
#include "engine/skeleton.h"
#include "tests/support/bench.h"

using namespace engine;

namespace {

// A white square of 40 that slides 100 to the right within a second.
const std::string slider = R"({"width": 300, "height": 200,
    "parts": [{"name": "root"}, {"name": "arm", "parent": "root", "picture": "square", "at": [20, 30]}],
    "animations": {
        "slide": {"length": 1, "keys": {"arm": {"x": [[0, 20], [1, 120]]}}},
        "jump": {"length": 1, "keys": {"arm": {"x": [[0, 20], [0.5, 220, "hold"]]}}},
        "turn": {"length": 1, "keys": {"root": {"turn": [[0, 0], [1, 90]]}}},
        "fade": {"length": 1, "keys": {"root": {"opacity": [[0, 0]]}}}}})";
// The frame takes up the whole page of 40 by 40, so the colour that savePage writes is the colour
// of the square.
const std::string atlas = R"({"picture": "page.png", "frames": {"square": [0, 0, 40, 40]}})";
const std::string sparks = R"({"picture": "page.png", "rate": 200, "life": [0.5, 0.2], "speed": [50, 10],
    "area": [5, 5], "gravity": [0, -100], "size": [8, 2], "glow": true})";

// The files are written anew for each test, so a test may break, replace or remove them without
// touching the next one. The folder comes from the bench and must therefore be declared after it.
struct Animations : testing::Test {
    Bench bench{{.isDrawing = true}};
    std::string folder = bench.writableFolder();

    Animations() {
        savePage(colors::white);
        files::write(folder + "a.json", slider);
        files::write(folder + "a.atlas", atlas);
        files::write(folder + "a.plist", sparks);
    }
    // A function of its own that returns nothing, because ASSERT_TRUE can't be used in a
    // constructor.
    void savePage(Color color) {
        Image page;
        page.columns = page.rows = 40;
        for (int i = 0; i < 40 * 40; ++i) {
            page.pixels.insert(page.pixels.end(), {color.r, color.g, color.b, 255});
        }
        ASSERT_TRUE(page.save(folder + "page.png"));
    }
    Ref<Skeleton> skeleton() { return Skeleton::create(folder + "a.json", folder + "a.atlas"); }

    // The screen as it stands now.
    struct Screen {
        // Taken when the Screen is made, so it keeps showing that moment. Make a new one after
        // each step.
        Ref<Image> picture = host::picture();
        Color at(int x, int y) const {
            // Counts y from the bottom and expects a picture of 1280 by 720 that begins with its
            // top row.
            const uint8_t* found = &picture->pixels[(size_t(719 - y) * 1280 + x) * 4];
            return {found[0], found[1], found[2]};
        }
    };
    // The middle of the white square, on one line of the screen; -1 if there is none.
    int squareOn(int y) {
        const Screen screen;
        int first = -1, last = -1;
        // Looks at every fifth pixel, so the answer may lie a few pixels low: a square over 100 to
        // 139 is met at 100 to 135 and gives 117, not 120. The tests allow 5 or 6. Only pure white
        // counts, so a faded square is not found.
        for (int x = 0; x < 1280; x += 5) {
            if (screen.at(x, y) != colors::white) continue;
            last = x;
            if (first < 0) first = x;
        }
        return first < 0 ? -1 : (first + last) / 2;
    }
};

}  // namespace

TEST_F(Animations, ShowTheirPoses) {
    const auto skeleton = this->skeleton();
    EXPECT_EQ(skeleton->size(), (Size{300, 200}));
    bench.add(skeleton, {100, 100});
    bench.step();
    // Before an animation plays, the arm stands where the file puts it: 100 + 20 across and 100 +
    // 30 up.
    EXPECT_NEAR(squareOn(130), 120, 5);

    const struct {
        const char* animation;
        // Halfway, x has gone from 20 to 70, which gives 170. Half of the 90 degrees takes the arm
        // from (20, 30) to about (35, 7) around the root, so the line to look at lies lower. With
        // an opacity of 0 there is no square to find.
        int line, middle;
    } afterHalfASecond[] = {{"slide", 130, 170}, {"turn", 130 - 21, 135}, {"fade", 130, -1}};
    for (auto& [animation, line, middle] : afterHalfASecond) {
        skeleton->play(animation, false);
        bench.run(0.5);
        EXPECT_NEAR(squareOn(line), middle, 6) << animation;
    }
    // Brings back the pose from before the first animation, not the last one played.
    skeleton->clear();
    bench.step();
    EXPECT_NEAR(squareOn(130), 120, 5);
    EXPECT_EQ(skeleton->animation(), "");
}

TEST_F(Animations, KeepTheirLastPoseOrGoRound) {
    const auto skeleton = this->skeleton();
    bench.add(skeleton, {100, 100});
    std::vector<std::string> ends;
    skeleton->onEnd([&](Skeleton* ended) {
        ends.emplace_back(ended->animation());
        // Removing the skeleton and giving up the handler from within the handler itself must both
        // work. The test's own reference keeps the skeleton alive, and the handler is given up
        // last, after the captured list was used.
        ended->remove();
        ended->onEnd({});
    });
    skeleton->play("jump", true);
    skeleton->setVisible(false);
    // Time goes on while the skeleton is hidden: 2.4 seconds are two rounds and 0.4 of the third.
    // The x holds at 20 until 0.5, so the square is still at 120; sliding towards 220 would have
    // brought it to 280. After 0.2 more it has jumped to 320.
    bench.run(2.4);
    skeleton->setVisible(true);
    bench.step();
    EXPECT_NEAR(squareOn(130), 120, 5);
    bench.run(0.2);
    EXPECT_NEAR(squareOn(130), 320, 5);

    skeleton->play("no such", false);
    EXPECT_TRUE(bench.hasLogged("no such"));
    skeleton->play("slide", false);
    skeleton->play("jump", false);
    bench.run(1.5);
    // The slide was replaced before it could end and is not reported. The jump ran out after its
    // one second and is reported once.
    EXPECT_EQ(ends, std::vector<std::string>{"jump"});
    EXPECT_FALSE(skeleton->parent());
    bench.add(skeleton, {100, 100});
    bench.run(0.1);
    // Back in the scene after its end, the skeleton still stands in the jump's last pose, at 100 +
    // 220.
    EXPECT_NEAR(squareOn(130), 320, 5);
}

TEST_F(Animations, TakeReplacedFiles) {
    const auto old = skeleton();
    savePage(colors::red);
    // Loaded after the page changed under the same name, so it must not get the picture that the
    // first one still uses. The old skeleton keeps its white.
    const auto fresh = skeleton();
    bench.add(old, {100, 100});
    bench.add(fresh, {100, 300});
    bench.step();
    const Screen screen;
    EXPECT_EQ(screen.at(120, 130), colors::white);
    EXPECT_EQ(screen.at(120, 330), colors::red);

    files::remove(folder + "a.json");
    bench.clearLog();
    EXPECT_FALSE(skeleton()->hasData());
    // One missing file gives one line in the log. The next load comes after this count, so that it
    // can't add to it.
    EXPECT_EQ(bench.log().size(), 1u);
    EXPECT_EQ(skeleton()->size(), Size());
}

TEST_F(Animations, SurviveBrokenFiles) {
    // A fixed seed, so that a failure comes again in the next run.
    std::mt19937 chance(3);
    const std::pair<const char*, std::string> kinds[] = {
        {"a.json", slider}, {"a.atlas", atlas}, {"a.plist", sparks}};
    for (int round = 0; round < 90; ++round) {
        const auto& [file, sound] = kinds[round % 3];
        std::string text = sound;
        // One to four cuts, each taking out at most 5 characters and putting in a piece of JSON.
        // The texts are far longer than the 20 this can remove, so the remainder by their size
        // never divides by zero.
        for (int i = 0; i < 1 + round % 4; ++i) {
            static const std::string parts[] = {"-",    "9",  "e99", "[", "]",   "{}",
                                                "null", "\"", "0",   ",", "arm", "root"};
            text.replace(chance() % text.size(), chance() % 6, parts[chance() % std::size(parts)]);
        }
        files::write(folder + file, text);
        const auto skeleton = this->skeleton();
        const auto emitter = Emitter::create(folder + "a.plist");
        bench.add(skeleton, {100, 100});
        bench.add(emitter, {600, 300});
        for (const char* animation : {"slide", "turn", "jump"}) {
            skeleton->play(animation, true);
            // Nothing is expected of the poses: the test passes if loading and playing get
            // through. Steps of 0.7 take the one-second animations past their end and into the
            // next round.
            bench.step(0.7f);
        }
        skeleton->remove();
        emitter->remove();
        // Puts the sound file back, so that a round has one broken file and not those of former
        // rounds as well.
        files::write(folder + file, sound);
    }
}

TEST_F(Animations, SparksStayBehindTheirEmitter) {
    const auto emitter = Emitter::create(folder + "a.plist");
    EXPECT_TRUE(emitter->texture());
    bench.add(emitter, {200, 300});
    bench.run(0.2);
    // Sparks already in flight must stay near 200 and only new ones appear near 900. After 0.2
    // seconds against a single step, the left half has to hold more of them; if they moved along
    // with the emitter it would be empty.
    emitter->setPlace({900, 300});
    bench.step();
    const Screen screen;
    int left = 0, right = 0;
    for (int x = 0; x < 1280; x += 2) {
        for (int y = 250; y < 350; y += 2) (x < 640 ? left : right) += screen.at(x, y) != colors::black;
    }
    EXPECT_GT(left, right);
    EXPECT_GT(right, 0);
    emitter->setDuration(0);
    // With no new sparks, those in flight have died out within a second, and no white is left on
    // the emitter's line.
    bench.run(1);
    EXPECT_EQ(squareOn(300), -1);
}
