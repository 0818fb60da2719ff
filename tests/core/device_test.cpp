// The conversation with the Java side, and what the device is asked for.
#include <gtest/gtest.h>

#include <thread>

#include "core/ConfigLoader.h"
#include "core/JavaCall.h"
#include "core/SoundManager.h"
#include "core/V2Utils.h"
#include "core/WebViewUtil.h"
#include "core/managers.h"
#include "engine/store.h"
#include "engine/webview.h"
#include "tests/core/launch_fixture.h"

namespace store = engine::store;

namespace {

class Device : public testing::Test, public Launch {
protected:
    Device() {
        start();
        activity::forgetCalls();
    }
    // Gives the JSON of the calls since the last look and forgets them, so that each check sees
    // only its own. The constructor likewise drops what the launch has asked for.
    std::vector<std::string> said() {
        std::vector<std::string> texts;
        for (auto& call : activity::calls()) texts.push_back(call.at(1));
        activity::forgetCalls();
        return texts;
    }
};

using Texts = std::vector<std::string>;

}  // namespace

TEST_F(Device, RequestsAreNumberedJson) {
    V2Utils::removeAllHandleNoti();
    V2Utils::onCall("1\"\\");
    V2Utils::onPushNotiLocal("t", "x", "FREECHIP", "id", "", 3600, false);
    V2Utils::getFriendInfo("ignored");
    V2Utils::openURL("http://ignored");
    // Each parameter goes over as a string: 3600 as "3600", false as "0", with quotes and
    // backslashes escaped. What getFriendInfo() and openURL() were given isn't passed on.
    EXPECT_EQ(said(),
              (Texts{R"({"functionName":567,"params":[]})", R"({"functionName":69,"params":["1\"\\"]})",
                     R"({"functionName":678,"params":["t","x","FREECHIP","id","","3600","0"]})",
                     R"({"functionName":131,"params":[""]})", R"({"functionName":5,"params":[]})"}));
    config().osVersion = "13";
    config().getInfoGame();
    EXPECT_EQ(said().size(), 4u);
}

TEST_F(Device, AnswersFillTheSession) {
    JavaCall::handlerCallC(2, "123");
    // The first digit goes to simProv1, the rest to simProv2: "123" gives 1 and 23. "4" has no
    // rest, so 23 stays.
    EXPECT_EQ(config().simProv1, 1);
    EXPECT_EQ(config().simProv2, 23);
    JavaCall::handlerCallC(2, "4");
    EXPECT_EQ(config().simProv1, 4);
    EXPECT_EQ(config().simProv2, 23);
    JavaCall::handlerCallC(22, "456_6");
    // An empty answer must not undo the "456_6" before it.
    JavaCall::handlerCallC(22, "");
    EXPECT_EQ(config().mcc, 456);
    EXPECT_EQ(config().mnc, 6);
    JavaCall::handlerCallC(6636, "en;Phone");
    EXPECT_EQ(config().deviceInfo2, "en");
    EXPECT_EQ(config().deviceInfo1, "Phone");
    JavaCall::handlerCallC(117, "GIFT");
    EXPECT_EQ(store::getText("giftcodenoti"), "GIFT");
    EXPECT_EQ(store::getInt("idClickNotificationInApp"), 2);
    JavaCall::handlerCallC(401, "-1");
    EXPECT_EQ(screens().resultShareFB, -1);
    // There is nothing to compare here: these answers must just be borne without a crash.
    JavaCall::handlerCallC(143, "not json");
    JavaCall::handlerCallC(66, "not json");
    JavaCall::handlerCallC(7, "unknown");
}

TEST_F(Device, OtherThreadsWaitForTheNextFrameButNotForTheNetwork) {
    session().isInternet = false;
    // Joined before the checks, so both calls are over. The network's state is set at once, while
    // the device's id waits until step() runs a frame.
    std::thread([] {
        JavaCall::handlerCallC(1, "device");
        JavaCall::handlerCallC(5, "1");
    }).join();
    EXPECT_TRUE(session().isInternet);
    EXPECT_NE(config().deviceId, "device");
    bench.step();
    EXPECT_EQ(config().deviceId, "device");
}

// A session's token opens the player's account: it goes to our own hosts only, and only encrypted.
TEST_F(Device, SessionsGoOnlyWhereTheyBelong) {
    store::set("sesstionID", "FB123");
    store::set("accestoken", "T");
    config().url_rule = "https://rules.example/%gameid%";
    const std::string query = "/?%sessionid%&%logintype%&%userid%&%userid%";
    // With an "FB" session the token is the stored "accestoken" and the type is "FB"; with "X"
    // both are the id itself. %userid% is replaced once, so the second one stays as it is.
    EXPECT_EQ(fillSession("https://rules.example" + query, "42"), "https://rules.example/?T&FB&42&%userid%");
    store::set("sesstionID", "X");
    EXPECT_EQ(fillSession("https://rules.example" + query, "42"), "https://rules.example/?X&X&42&%userid%");
    // The same host without https, a longer name, another host, and names placed around an @ or a
    // backslash: for each the token is left empty, while type and user are still filled in.
    for (const std::string host : {"http://rules.example", "https://rules.example.evil", "https://evil",
                                   "https://evil\\@rules.example", "https://rules.example@evil"}) {
        EXPECT_EQ(fillSession(host + query, "42"), host + "/?&X&42&%userid%");
    }
    // Neither scheme gets through: no address is opened and Java is told nothing.
    V2Utils::openWebLink("file:///etc/passwd");
    V2Utils::openWebViewNative("javascript:alert(1)");
    EXPECT_TRUE(bench.openedUrls.empty());
    EXPECT_TRUE(said().empty());
}

TEST_F(Device, AScreenshotOverwritesNoStore) {
    engine::secrets::set("userPass", "word");
    // Both names end up as files in "screenshots", even the one that leads out of it. The
    // password, still readable, shows that its store wasn't written over.
    for (const char* name : {"secrets", "../secrets.key"}) JavaCall::handlerCallC(401, name);
    EXPECT_TRUE(bench.runUntil([] { return engine::files::list("screenshots").size() == 2; }));
    EXPECT_EQ(engine::secrets::get("userPass"), "word");
}

TEST_F(Device, OneWebPageAtATime) {
    const auto page = [&] { return bench.find<engine::WebView>(WebViewUtil::TAG); };
    const std::string rules = web.url() + "/rule/9009", missing = web.url() + "/missing";
    WebViewUtil::openWebView(rules, 400, 300, false, 640, 200);
    // A page is open already, so this call is ignored: the address and the place stay those of the
    // first.
    WebViewUtil::openWebView(missing, 400, 300, true, 640, 360);
    bench.step();
    ASSERT_TRUE(page());
    EXPECT_EQ(page()->url(), rules);
    EXPECT_TRUE(bench.runUntil([&] { return bench.shows("Tien Len"); }, 600));
    EXPECT_EQ(page()->place(), (engine::Point{640, 200}));
    bench.tap("btn_close_web");
    EXPECT_FALSE(page());
    EXPECT_EQ(said().back(), R"({"functionName":124,"params":[""]})");
    WebViewUtil::openWebView(missing, 1280, 720, true, 640, 360);
    bench.step();
    ASSERT_TRUE(page());
    // A page that can't be loaded says so and can still be closed.
    EXPECT_TRUE(bench.runUntil([&] { return bench.shows(CFS("txt_page_failed")); }, 600));
    bench.tap("btn_close");
    EXPECT_FALSE(page());
}

TEST_F(Device, MusicFollowsTheSwitchAndTheScreen) {
    bench.playedSounds.clear();
    SoundManager::setTurnOffMusic();
    SoundManager::playSoundMusinLobby();
    EXPECT_TRUE(bench.playedSounds.empty());
    session().isInLobby = true;
    // With isInLobby set, switching on twice in a row starts the lobby's music just once.
    SoundManager::setTurnOnMusic(true);
    SoundManager::setTurnOnMusic(false);
    EXPECT_EQ(bench.playedSounds, Texts{"sounds/background/lobby.mp3"});
    SoundManager::setTurnOffSFX();
    SoundManager::playSFX("sounds/new_mail.mp3");
    // Loading the settings must give back the same switches, and neither this nor the silenced
    // effect adds a sound to the one played.
    SoundManager::loadSetting();
    EXPECT_TRUE(SoundManager::isMusicTurnOn());
    EXPECT_FALSE(SoundManager::isSoundTurnOn());
    EXPECT_EQ(bench.playedSounds.size(), 1u);
}

TEST_F(Device, InvitedFriendsAreCountedByDay) {
    auto& popups = *DataPopupManager::getInstance();
    popups.updateFriendInvited(R"({"data": [1, 2, 3]})");
    EXPECT_EQ(store::getInt("invitedToday"), 3);
    popups.listFriendInvited = {"ann", "bob"};
    // The names are stored with the day, here 14-11. Read back on that day they return; with 13-11
    // both the names and the count are dropped.
    popups.setFriendInvted();
    const std::string today = store::getText("friend_invited");
    EXPECT_EQ(today, R"({"time":"14-11","friend_invited":["ann","bob"]})");
    popups.listFriendInvited.clear();
    popups.handlerFriendInvited(today);
    EXPECT_EQ(popups.listFriendInvited, (Texts{"ann", "bob"}));
    popups.handlerFriendInvited(R"({"time":"13-11","friend_invited":["ann"]})");
    EXPECT_EQ(popups.countInvitedToday, 0);
    EXPECT_TRUE(popups.listFriendInvited.empty());
}

TEST_F(Device, ScenesHaveNames) {
    session().curGameId = 9009;
    // The view 9009, which is also the current game, is named with its number; 10 has no name.
    const std::pair<int, const char*> views[] = {
        {0, "LOGINVIEW"}, {7, "GAMELISTVIEW"}, {9009, "GAMEVIEW_9009"}, {10, ""}};
    for (auto [view, name] : views) {
        session().curView = view;
        EXPECT_EQ(session().getCurrentSceneName(), name);
    }
}
