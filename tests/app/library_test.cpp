// The built shared library, from the outside: what it exports, and a session in plain `java`.
#include <dlfcn.h>
#include <gtest/gtest.h>

#include <chrono>
#include <filesystem>
#include <fstream>
#include <set>

#include "cmake/build_paths.h"
#include "engine/clock.h"
#include "engine/editbox.h"
#include "tests/app/child_process.h"
#include "tests/support/lobby_fixture.h"

namespace fs = std::filesystem;

namespace {

// Half the design size, so that touches must be converted.
constexpr int screenWidth = 640, screenHeight = 360;
constexpr float pixelsPerPoint = 0.5f;

// A library that was built with a sanitizer needs its runtime first in the process.
std::string sanitizerSettings() {
    // Finds the runtime through one of its functions: dlsym looks in this test's own process, and
    // dladdr names the file that holds the address. So the test has to be built with the same
    // sanitizer as the library. The settings end in a space because the command follows them
    // directly.
    for (const char* entry : {"__asan_init", "__tsan_init"}) {
        Dl_info runtime{};
        if (void* address = dlsym(RTLD_DEFAULT, entry); address && dladdr(address, &runtime))
            return engine::format(
                "LD_PRELOAD='%s' ASAN_OPTIONS=handle_segv=0:detect_leaks=0 "
                "TSAN_OPTIONS=handle_segv=0:report_bugs=0 ",
                runtime.dli_fname);
    }
    return "";
}

// Two games run side by side. The one in this process is tapped through to the login form to learn
// where its buttons and boxes are; the one in `java` is then driven by text commands and talks to
// the servers that live here. Those servers move on only when call() steps them, so the tests have
// to keep calling for answers to arrive.
class PlainJava : public testing::Test, public LobbyFixture {
protected:
    // The game in this process only shows where things stand; the one in `java` gets the taps.
    PlainJava() {
        start();
        bench.run(1);
        // Taken before the tap, while the first screen with this button is still showing; the
        // other three positions exist once the form is open.
        loginButton = pixelsOf(bench.find("img/login/btn_login.png"));
        bench.tap("img/login/btn_login.png");
        bench.run(1.1);
        accountBox = pixelsOf(screens().loginView->accountBox);
        passwordBox = pixelsOf(screens().loginView->passwordBox);
        confirmButton = pixelsOf(bench.find("img/login/btn_confirm.png"));
    }

    void startJava() {
        const std::string assets = bench.writableFolder() + "assets", data = bench.writableFolder() + "data/";
        // With the settings of the first start, so that nobody is asked for a language.
        engine::store::flush();
        // The copy goes into a subfolder of the folder it reads from; taking regular files only
        // leaves out that subfolder itself.
        fs::create_directory(data);
        for (const auto& entry : fs::directory_iterator(bench.writableFolder()))
            if (entry.is_regular_file()) fs::copy(entry, data);
        linkAssets(fs::path(assets) / fs::path(build_paths::gameAssets).filename());
        // With exec, `java` takes the place of the shell, so the wait status that finish() gives
        // back is its own.
        java.emplace(
            sanitizerSettings() +
            engine::format("SDL_VIDEODRIVER=offscreen SDL_AUDIODRIVER=dummy PRACTICE_TABLES=1 exec java "
                           "-cp '%s:%s-test' -Dgame.library='%s' "
                           "morbrook.qyx.tienlen.dravenik.LibraryDriver '%s' '%s' %d %d",
                           build_paths::activityClasses, build_paths::activityClasses,
                           build_paths::gameLibrary, assets, data, screenWidth, screenHeight));
    }

    // One call and one frame there, one step of the servers here.
    void call(const std::string& command) {
        java->writeLine(command);
        // Each command is answered by any number of log lines and then "[running]". Reading up to
        // that mark keeps both sides in step. "[ended]" or the end of the output means that the
        // game is gone, and the exception shows the log so far.
        for (auto line = java->readLine(); line != "[running]"; line = java->readLine()) {
            if (!line || line == "[ended]") throw std::runtime_error("The game has ended:\n" + log);
            log += *line + "\n";
        }
        servers.step(engine::milliseconds());
    }
    void frames(int count) {
        while (count-- > 0) call("frame");
    }
    // Two calls, so a frame passes between the finger going down and coming up.
    void tap(const std::string& pixels) {
        call("down " + pixels);
        call("up " + pixels);
    }
    // The limit is real time, as the other game runs in a process of its own. The condition is
    // asked once more at the end, so a success in the last frame still counts.
    bool runUntil(const std::function<bool()>& isSo) {
        const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(60);
        while (!isSo() && std::chrono::steady_clock::now() < end) call("frame");
        return isSo();
    }
    bool hasLogged(const char* part) const { return log.find(part) != log.npos; }

    // Returns nothing because ASSERT_TRUE leaves the function with a plain return. The frames
    // before and after the tap give the screens time to move into place.
    void openForm() {
        ASSERT_TRUE(runUntil([this] { return hasLogged("The login screen is open"); })) << log;
        frames(60);
        tap(loginButton);
        frames(70);
    }
    void sendForm() {
        tap(confirmButton);
        ASSERT_TRUE(runUntil([this] { return hasLogged("The game list is open"); })) << log;
    }

    std::optional<ChildProcess> java;
    std::string log;
    std::string loginButton, accountBox, passwordBox, confirmButton;

private:
    // From the middle of a node to the text of a touch. Points are halved, and y is turned round
    // because touches count from the top: (640, 180) becomes (320, 90) and then "320.000000
    // 270.000000".
    static std::string pixelsOf(const engine::Node* node) {
        const engine::Point middle = node->toWorld(node->centre()) * pixelsPerPoint;
        return engine::format("%f %f", middle.x, screenHeight - middle.y);
    }

    // The built assets, with settings that name this test's servers.
    void linkAssets(const fs::path& folder) {
        // The settings must not be linked like the rest: writing to them below would then go
        // through the link and change the built assets.
        fs::create_directories(folder);
        for (const fs::path& entry : fs::directory_iterator(build_paths::gameAssets))
            if (entry.filename() != "settings.json") fs::create_symlink(entry, folder / entry.filename());
        std::ofstream(folder / "settings.json")
            << withTestAddresses(engine::files::readText("settings.json"));
    }
};

}  // namespace

// Comparing whole sets finds a missing entry as well as one too many. An error message from nm
// would fail the test too, since it arrives among the names.
TEST(Library, ExportsOnlyItsJavaEntries) {
    std::set<std::string> expected{"JNI_OnLoad"}, exported;
    for (const std::string method :
         {"androidCallC", "start", "frame", "stop", "touch", "key", "type", "toBackground", "toForeground"})
        expected.insert("Java_morbrook_qyx_tienlen_dravenik_GameActivity_" + method);
    ChildProcess symbols(engine::format("nm -D --defined-only -j '%s'", build_paths::gameLibrary));
    while (const auto name = symbols.readLine()) exported.insert(*name);
    EXPECT_EQ(exported, expected);
}

TEST_F(PlainJava, LoadsTheLibraryAndSignsIn) {
    createAccount(1, 1000);
    startJava();
    ASSERT_TRUE(runUntil([this] { return hasLogged("The login screen is open"); })) << log;

    call("background");
    EXPECT_TRUE(hasLogged("did_enter_bg"));
    call("foreground");
    EXPECT_TRUE(hasLogged("foreground time"));

    frames(60);
    tap(loginButton);
    frames(70);
    tap(accountBox);
    call("type dara");
    tap(passwordBox);
    // One letter too many, so the sign-in works only if backspace takes it away and leaves "word",
    // as the next test types it.
    call("type words");
    call("backspace");
    tap(confirmButton);
    EXPECT_TRUE(runUntil([this] { return hasLogged("The game list is open"); })) << log;
    EXPECT_EQ(java->finish(), 0);
}

TEST_F(PlainJava, RunsTheGameAgainInTheSameProcess) {
    createAccount(1, 1000);
    startJava();
    openForm();
    tap(accountBox);
    call("type dara");
    tap(passwordBox);
    call("type word");
    sendForm();

    call("background");
    // Otherwise openForm() and sendForm() would be content with the messages of the first run and
    // not wait for the second.
    log.clear();
    call("restart");
    openForm();  // it still knows him
    sendForm();
    frames(30);
    EXPECT_FALSE(hasLogged("There is no frame")) << log;
    EXPECT_EQ(java->finish(), 0);
}
