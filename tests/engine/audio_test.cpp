// Sound, on a device that swallows it.
#include "engine/audio.h"

#include <gtest/gtest.h>

#include "engine/application.h"
#include "engine/device.h"
#include "engine/log.h"
#include "engine/src/platform/services.h"
#include "tests/support/gallery.h"
#include "tests/support/memory.h"
#include "tests/support/temporary_folder.h"

using namespace engine;

namespace {

// Each test calls start itself, because one of them starts the services twice, with a device and
// without.
class Audio : public testing::Test {
protected:
    void start(bool hasDevice) {
        // Must be set before the services start, so that SDL finds its dummy driver, which
        // discards the sound, when it looks for one.
        setenv("SDL_AUDIODRIVER", "dummy", 1);
        services::start(folder.path + "assets", folder.path + "data", hasDevice);
        files::createFolder(folder.path + "assets/sounds");
        files::write(folder.path + "assets/sounds/click.mp3", wave(44100));
        files::write(folder.path + "assets/sounds/broken.mp3", "nonsense");
    }
    void TearDown() override {
        // A watcher would otherwise stay set for the next test. One test has stopped the services
        // itself, so stop() can come here a second time.
        audio::watch(nullptr);
        services::stop();
    }

    // A second of silence. The name's ending says otherwise, and counts for nothing.
    static std::string wave(uint32_t samples) {
        std::string file = "RIFF....WAVEfmt ";
        // Writes the low byte first, as WAV wants it: 44100 is 0xAC44 and becomes 44 AC 00 00.
        const auto add = [&](uint32_t value, int bytes) {
            for (; bytes-- > 0; value >>= 8) file += char(value);
        };
        add(16, 4), add(1, 2), add(1, 2), add(44100, 4), add(88200, 4), add(2, 2), add(16, 2);
        file += "data";
        add(samples * 2, 4);
        return file + std::string(samples * 2, '\0');
    }

    TemporaryFolder folder;
    // Static, so that the watcher can reach it without a capture. It outlives the test and is
    // cleared before use.
    static inline std::vector<std::string> heard;
};

}  // namespace

TEST_F(Audio, PlaysAlikeWithAndWithoutADevice) {
    for (const bool hasDevice : {true, false}) {
        start(hasDevice);
        heard.clear();
        audio::watch([](std::string_view file, bool isMusic) {
            heard.push_back((isMusic ? "music " : "") + std::string(file));
        });
        std::vector<unsigned> ids;
        for (int i = 0; i < 50; ++i)
            ids.push_back(audio::play("sounds/click.mp3", i % 2, i % 3 ? 1 : 1.5f, -1, 0.5f));
        for (size_t i = 1; i < ids.size(); ++i) EXPECT_GT(ids[i], ids[i - 1]);
        audio::stop(ids.back());
        audio::stop(12345678);
        audio::stopAll();
        EXPECT_EQ(audio::play("sounds/missing.mp3"), 0u);
        // 50 clicks and the missing file: the watcher is told what was asked for, even when the
        // file can't be played and the id is 0.
        EXPECT_EQ(heard.size(), 51u);

        audio::playMusic("sounds/missing.mp3");
        EXPECT_FALSE(audio::isMusicPlaying());
        audio::playMusic("sounds/click.mp3");
        EXPECT_TRUE(audio::isMusicPlaying());
        EXPECT_EQ(heard.back(), "music sounds/click.mp3");
        audio::pauseMusic();
        EXPECT_FALSE(audio::isMusicPlaying());

        // The engine's own pause doesn't start what the game has stopped.
        engine::pause();
        services::step();
        engine::resume();
        services::step();
        EXPECT_FALSE(audio::isMusicPlaying());
        audio::resumeMusic();
        EXPECT_TRUE(audio::isMusicPlaying());
        audio::stopMusic();
        EXPECT_FALSE(audio::isMusicPlaying());
        services::stop();
    }
}

TEST_F(Audio, BrokenAndReplacedFilesAreReadAnew) {
    start(true);
    EXPECT_EQ(audio::play("sounds/broken.mp3"), 0u);
    // The failure must not be remembered under this name once the file has changed.
    files::write(folder.path + "assets/sounds/broken.mp3", wave(10));
    EXPECT_NE(audio::play("sounds/broken.mp3"), 0u);
    // The header takes 44 bytes, so the cuts leave nothing, part of the first word, a format block
    // that ends after its length, a data block without its length, a header without samples, and 8
    // of 100 samples. The results aren't checked; the engine just has to survive.
    for (size_t length : {0, 3, 20, 40, 44, 60}) {
        files::write(folder.path + "assets/sounds/broken.mp3", wave(100).substr(0, length));
        audio::play("sounds/broken.mp3");
        audio::playMusic("sounds/broken.mp3");
    }
}

TEST_F(Audio, FreesEffectsThatHaveEnded) {
    if (isSanitized) GTEST_SKIP() << "The sanitizers keep freed memory.";
    useHeapAsDesktopProgram();
    start(true);
    const int before = residentMegabytes();
    for (int i = 0; i < 40; ++i) {  // 35 MB when decoded
        // 39 names for 40 rounds: the last round plays effect0 again, which has to work even if
        // its sound was freed meanwhile.
        const std::string file = folder.path + "effect" + std::to_string(i % 39);
        if (!files::exists(file)) files::write(file, wave(5 * 44100));
        EXPECT_NE(audio::play(file), 0u);
        audio::stopAll();
    }
    EXPECT_LT(residentMegabytes() - before, 15);
}

TEST(Device, OpensOnlyPagesOfTheWebAndTheAppStore) {
    std::vector<std::string> opened;
    // The comma stores the address and then answers true, like an opener that succeeded. It refers
    // to a local list, so it is taken out again below.
    device::setUrlOpener([&](const std::string& url) { return opened.push_back(url), true; });
    EXPECT_TRUE(device::openUrl("https://host/page?a=1"));
    EXPECT_TRUE(device::openUrl("market://details?id=a"));
    // These must be refused before the opener is asked: the list at the end holds just the two
    // good addresses.
    for (const char* url : {"", "file:///etc/passwd", "--help", "javascript:alert(1)", "/bin/sh"}) {
        EXPECT_FALSE(device::openUrl(url)) << url;
    }
    device::setUrlOpener({});
    EXPECT_EQ(opened, (std::vector<std::string>{"https://host/page?a=1", "market://details?id=a"}));
}

TEST(Device, LogsEachPageThatFindsNoBrowser) {
    // With no program to be found on the PATH, opening fails, and two pages must give two lines.
    setenv("PATH", "/nowhere", 1);
    std::vector<std::string> lines;
    readLog([&](std::string_view line) { lines.emplace_back(line); });
    EXPECT_FALSE(device::openUrl("https://host/first"));
    EXPECT_FALSE(device::openUrl("https://host/second"));
    readLog({});
    EXPECT_EQ(lines.size(), 2u);
}
