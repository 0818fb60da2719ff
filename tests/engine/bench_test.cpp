// The bench itself: what other tests rely on.
#include "tests/support/bench.h"

#include <gtest/gtest.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include "engine/random.h"
#include "engine/store.h"
#include "engine/widget.h"

using namespace engine;

namespace {

TEST(BenchTest, FindsWhatThePlayerSees) {
    Bench bench;
    std::string heard;
    const auto popup = [&](const std::string& name, int z) {
        const Ref<Panel> popup = Panel::create({400, 300});
        popup->setName(name);
        const Ref<Button> close = Button::create("", [&heard, name](Node*) { heard += name; });
        close->setSize({100, 40});
        close->setTag(7);
        close->add(Label::create("Close", "", 20), Point{50, 20});
        popup->add(close, Point{z * 200.f, 20});
        bench.add(popup, {300, 200}, z);
        return popup;
    };
    popup("shop", 1);
    const Ref<Panel> mail = popup("mail", 0);
    // Both popups have the same caption and tag. The plain name and the tag reach shop, which lies
    // in front with its z of 1 though it was added first; "mail/Close" picks the button inside
    // mail.
    bench.tap("Close");
    bench.tap("mail/Close");
    bench.tap(7);
    EXPECT_EQ(heard, "shopmailshop");
    EXPECT_EQ(bench.all("Close").size(), 2u);
    EXPECT_EQ(bench.texts(), (std::vector<std::string>{"Close", "Close"}));
    mail->setVisible(false);
    EXPECT_FALSE(bench.shows("mail/Close"));
    EXPECT_EQ(bench.treeOf(mail), "");
    // The popup's place plus the button's: 300 + 200 and 200 + 20.
    EXPECT_NE(bench.tree().find("Button #7 at 500, 220 100 x 40\n"), std::string::npos) << bench.tree();
    try {
        bench.tap("Buy");
        FAIL();
    } catch (const std::exception& missing) {
        // The error for a missing node names what is there instead.
        EXPECT_NE(std::string(missing.what()).find("Panel 'shop'"), std::string::npos) << missing.what();
    }
}

TEST(BenchTest, RemovesWhatAKilledRunHasLeft) {
    int told[2];
    ASSERT_EQ(pipe(told), 0);
    const pid_t child = fork();
    if (child == 0) {
        setpgid(0, 0);  // a run of its own
        const Bench bench;
        const std::string& folder = bench.writableFolder();
        if (!files::folderExists(folder)) _exit(1);
        // The parent gets the folder's name through the pipe; then the kill keeps the destructor
        // of bench from running, so the folder stays behind. Leaving by _exit above would fail the
        // parent's check for a signal.
        if (write(told[1], folder.data(), folder.size()) > 0) raise(SIGKILL);
    }
    int status = 0;
    waitpid(child, &status, 0);  // from here on any other test may remove the folder
    ASSERT_TRUE(WIFSIGNALED(status));
    std::string folder(1000, '\0');
    folder.resize(size_t(read(told[0], folder.data(), folder.size())));
    // Setting up this bench is what clears away the folder of the dead run.
    const Bench bench;
    EXPECT_FALSE(files::folderExists(folder));
}

// The language is static so that a test can read it without holding the game. Each launch takes
// the saved value and leaves "seen" for the launch after it.
struct Game : Application {
    inline static std::string language;
    bool launchFinished() override {
        language = store::getText("language_client", "EN");
        store::set("language_client", "seen");
        runScene(Node::create());
        return true;
    }
    void toBackground() override { language = "behind"; }
    void toForeground() override {}
};

TEST(BenchTest, StartsGamesOnWhatWasSavedBefore) {
    Bench bench(Bench::off);
    store::set("language_client", "KH");
    int steps = 0;
    bench.alongside([&] { ++steps; });
    ASSERT_TRUE(bench.start<Game>());
    EXPECT_EQ(Game::language, "KH");
    bench.runTo(0.5);
    // Half a second at 60 steps a second.
    EXPECT_EQ(steps, 30);
    // A second start keeps the store, hence "seen", but sets the clock back to 0.
    ASSERT_TRUE(bench.start<Game>());
    EXPECT_EQ(Game::language, "seen");
    EXPECT_EQ(bench.now(), 0);
    bench.toBackground();
    EXPECT_EQ(Game::language, "behind");
}

TEST(BenchTest, StartsAfreshEachTime) {
    std::vector<int> numbers;
    for (int i = 0; i < 2; ++i) {
        Bench bench;
        // The second round is the one that counts: what the first saved must be gone, and the
        // random numbers must begin alike.
        EXPECT_EQ(store::getInt("left behind", -1), -1);
        store::set("left behind", 5);
        numbers.push_back(engine::random());
    }
    EXPECT_EQ(numbers[0], numbers[1]);
}

}  // namespace
