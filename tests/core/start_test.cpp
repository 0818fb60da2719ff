// From the first picture to the login screen, whatever the configuration host does.
#include <gtest/gtest.h>

#include "core/JavaCall.h"
#include "core/LoadingConfig.h"
#include "core/SoundManager.h"
#include "core/managers.h"
#include "engine/host.h"
#include "engine/store.h"
#include "lobby/LoginView.h"
#include "table/cards/Card.h"
#include "tests/core/launch_fixture.h"

namespace store = engine::store;

namespace {

bool isLoginShown() {
    return screens().loginView;
}

// Unlike a fixture that starts the game in its constructor, this one leaves that to the test,
// which can first set the server's answers and the stored values.
class Start : public testing::Test, public Launch {
protected:
    // Makes the coming start a later launch: the defaults are written as a first run would have
    // left them, and then loadconfig is switched off. Both must happen before start(), which reads
    // them.
    void startAgain() {
        AppDelegate::writeFirstRunDefaults();
        store::set("loadconfig", false);
        start();
    }
};

}  // namespace

TEST_F(Start, SoundsThatWereSwitchedOffAreOffAtTheLoginScreen) {
    // Stored before startAgain(), so neither writing the defaults nor the start itself may switch
    // the sound on again.
    store::set("sound", false);
    startAgain();
    EXPECT_FALSE(SoundManager::isSoundTurnOn());
}

TEST_F(Start, TheFirstLaunchWaitsForTheConfiguration) {
    // The second game comes without an address or v_tb. The 11 expected for it below is therefore
    // filled in while the answer is read.
    web.answers["/info"] = {R"({"disID": 77, "listGame": [{"id": 9009, "ip": "1.2.3.4"}, {"id": 8044}],
                                "infoUser": "http://u"})"};
    start();
    bench.runTo(0.05);
    EXPECT_FALSE(isLoginShown());
    // The answer travels over a real connection, so this wait counts real seconds and not those of
    // the bench.
    ASSERT_TRUE(waitsForLogin(5));
    EXPECT_EQ(config().disID, 77);
    EXPECT_EQ(config().listGameId, (std::vector<int>{9009, 8044}));
    EXPECT_EQ(config().listServerIP[1]->v_tb, 11);
    EXPECT_EQ(session().curGameId, 9009);
    EXPECT_EQ(session().curGameIp, "1.2.3.4");
    ASSERT_EQ(web.count("/info"), 1);
    // Compares the text of the JSON, so the order of the keys matters too. Just the head is
    // checked, and a failure prints the whole body.
    EXPECT_TRUE(
        web.requests[0].body.starts_with(R"({"bundleID":"morbrook.qyx.tienlen.dravenik","version":"1.00",)"))
        << web.requests[0].body;
}

TEST_F(Start, LaterLaunchesShowTheLoginAtOnce) {
    // The host never answers here, so the login and the nine games can't come from it.
    web.silentPaths = {"/info"};
    startAgain();
    bench.runTo(0.2);
    EXPECT_TRUE(isLoginShown());
    EXPECT_EQ(config().listGameId.size(), 9u);
}

TEST_F(Start, WithoutNetworkTheLoginComesAsSoonAsThereIsOne) {
    // The answer is set before the start, so the game finds no network from its first question on.
    // After the change to "1" the login has 1.1 seconds to appear, so the state must be asked for
    // again within that time.
    activity::answer(9, 5, "0");
    startAgain();
    bench.runTo(30);
    EXPECT_FALSE(isLoginShown());
    activity::answer(9, 5, "1");
    bench.run(1.1);
    EXPECT_TRUE(isLoginShown());
}

// As when a phone's app is left and opened again soon.
TEST_F(Start, ASecondOneInTheSameProcessLacksNothing) {
    startAgain();
    bench.runTo(0.2);
    // Used before and after the restart, so that both runs ask for the same two files.
    const auto download = [this] {
        screens().downloadAndSave(web.url() + "/picture.png", nullptr);
        screens().downloadAvatarSaveClient(3);
    };
    download();  // the end comes before the answers

    engine::host::stop();
    // These calls from the Java side arrive between the end of one run and the start of the next,
    // when no game is there to take them. They must neither crash nor spoil the second start.
    JavaCall::handlerCallC(0, "token");
    JavaCall::handlerCallC(6954, "error");
    start();
    bench.runTo(0.2);
    EXPECT_TRUE(isLoginShown());
    // Drawing a card after the restart shows that its pictures can be loaded again; a file that
    // was not found would be in the list.
    Card::create(1)->setTextureWithCode(5);
    EXPECT_EQ(bench.missingFiles(), std::vector<std::string>());
    // Without this, requests left from the first run could satisfy the wait below.
    web.requests.clear();
    download();
    EXPECT_TRUE(bench.runUntil([this] { return web.count("/picture.png") && web.count("/ava/qyx/3.png"); }));
}

TEST_F(Start, AFirstStartThatWasCutShortIsMadeUpFor) {
    // Calls start() and not startAgain(), so the test writes no defaults. The two values checked
    // below must come from the start itself.
    store::set("loadconfig", true);
    store::set("count_load_config", 0);
    start();
    EXPECT_TRUE(store::getBool("firstOpenApp"));
    EXPECT_NE(store::getText("RPconfig_1"), "");
    EXPECT_TRUE(waitsForLogin(5));
}

// The tracking server may ask for the configuration again at any time.
TEST_F(Start, AFailedRefreshKeepsWhatTheHostSaidBefore) {
    web.answers["/info"] = {R"({"disID": 77, "listGame": [{"id": 9009}], "infoChip": "http://shop"})"};
    start();
    ASSERT_TRUE(waitsForLogin(5));
    web.answers["/info"] = {"", 500};
    LoadingConfig::getInstance()->startLoading(false);
    // The expected values already hold before the refresh, so checking them proves something only
    // once the failure has been logged.
    ASSERT_TRUE(bench.runUntil([&] { return bench.hasLogged("Response code = 500"); }));
    EXPECT_EQ(config().disID, 77);
    EXPECT_EQ(config().infoChip, "http://shop");
}

TEST_F(Start, AMaintenanceNeedsNoGamesAndTheLogGetsNoGiftCode) {
    // The answer has no listGame, yet the login must come and show the message. The code is in the
    // same answer, so logging the answer as it came would give it away.
    web.answers["/info"] = {R"({"umode": 4, "umsg": "Back soon", "everyDayNoti": [{"data": "GIFT-4711"}]})"};
    start();
    ASSERT_TRUE(waitsForLogin(5));
    bench.run(0.5);
    EXPECT_TRUE(bench.shows("Back soon"));
    EXPECT_FALSE(bench.hasLogged("GIFT-4711"));
}

// One way in which the host can fail. The name becomes part of the test's name, so it must be
// unique and made of letters, digits or underscores.
struct Trouble {
    const char* name;
    practice::WebAnswer answer;
    bool isSilent = false;
};
// GoogleTest finds this by the type's namespace, so it has to stay beside Trouble. Without it a
// failure would print the bytes of the struct.
void PrintTo(const Trouble& trouble, std::ostream* out) {
    *out << trouble.name;
}

// Start already brings testing::Test, so only the parameter interface is added; TestWithParam
// would bring a second Test base.
class StartInTrouble : public Start, public testing::WithParamInterface<Trouble> {};

TEST_P(StartInTrouble, TakesTheDefaults) {
    web.answers["/info"] = GetParam().answer;
    if (GetParam().isSilent) web.silentPaths = {"/info"};
    start();
    // Longer than the five seconds elsewhere, since with the silent host nothing but a time-out
    // ends the wait.
    EXPECT_TRUE(waitsForLogin(8));
    // The answers "NotFound" and "Broken" carry a disID of 5, so 1001 proves that nothing was
    // taken from them.
    EXPECT_EQ(config().disID, 1001);
    EXPECT_EQ(config().listGameId.size(), 9u);
    EXPECT_TRUE(config().is_login_guest);
}

// "Broken" lacks its closing brace, while "List" and "Error" are valid JSON without a
// configuration. "Silent" has an answer too, but it is never sent.
INSTANTIATE_TEST_SUITE_P(Hosts, StartInTrouble,
                         testing::Values(Trouble{"NotFound", {R"({"disID": 5})", 404}},
                                         Trouble{"Broken", {R"({"disID": 5)"}}, Trouble{"Empty", {""}},
                                         Trouble{"EmptyObject", {"{}"}}, Trouble{"List", {"[]"}},
                                         Trouble{"Error", {R"({"error": "busy"})"}},
                                         Trouble{"Silent", {""}, true}),
                         [](auto& test) { return test.param.name; });
