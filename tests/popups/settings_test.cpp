// The settings popup: what its switches, its language list and its buttons do.
#include "core/SoundManager.h"
#include "popups/social/SettingView.h"
#include "tests/support/lobby_fixture.h"

namespace {

// The popup is opened by each test itself, after the 2.1 seconds that the lobby gets to settle.
struct Settings : testing::Test, LobbyFixture {
    Settings() {
        signIn();
        bench.run(2.1);
    }
    void open() {
        screens().addRunningPopup(POPUP_TYPE::SETTING);
        bench.run(0.5);
    }
    // The sounds of one tap.
    std::vector<std::string> tap(const Bench::What& what) {
        bench.playedSounds.clear();
        bench.tap(what);
        return bench.playedSounds;
    }
};

using Sounds = std::vector<std::string>;
constexpr const char* languageButton = "img/popup/setting/bg_off.png";

}  // namespace

TEST_F(Settings, SwitchesAreHeardAtOnceAndRemembered) {
    open();
    EXPECT_EQ(session().getCurrentSceneName(), "SETTINGVIEW");
    EXPECT_EQ(bench.all("On").size(), 2u);
    // The switch is found as the last child of the row that holds its label. A node added behind
    // it would be tapped instead.
    const auto sound = bench.find("Sound")->parent()->children().back();
    const auto music = bench.find("Music")->parent()->children().back();
    // The tap that turns the sound off is still heard. The next one, on the music, is silent
    // because the sound is off by then.
    EXPECT_EQ(tap(sound), Sounds{SOUNDS_CLICK_MP3});
    EXPECT_EQ(tap(music), Sounds());
    EXPECT_EQ(bench.all("Off").size(), 2u);
    // The default is true, so a false can only come from a stored value.
    EXPECT_FALSE(engine::store::getBool("sound", true));
    EXPECT_FALSE(engine::store::getBool("music", true));

    open();
    EXPECT_EQ(bench.all("Off").size(), 2u);
    tap(bench.find("Music")->parent()->children().back());
    EXPECT_EQ(bench.playedSounds.size(), 1u) << "the game list's music";
    EXPECT_TRUE(SoundManager::isMusicTurnOn());
}

TEST_F(Settings, TheLanguageChangesOnlyAfterAQuestion) {
    open();
    bench.tap(languageButton);
    bench.run(0.3);
    EXPECT_TRUE(bench.shows("ខ្មែរ"));
    bench.tap("English");
    EXPECT_TRUE(bench.shows("ខ្មែរ")) << "it is English already";
    // With the list open, a tap on the close button reaches the list and not the button beneath
    // it.
    bench.tap("img/popup/base/btn_close.png");
    bench.run(0.5);
    EXPECT_FALSE(bench.shows("ខ្មែរ"));
    EXPECT_TRUE(SettingView::getInstance()) << "a tap beside the list only closes the list";

    bench.tap(languageButton);
    bench.run(0.3);
    bench.tap("ខ្មែរ");
    bench.run(0.5);
    bench.tap("Cancel");
    bench.run(0.5);
    EXPECT_FALSE(bench.shows("ខ្មែរ"));
    // The default is "EN" as well, so this holds whether nothing was stored or English was. It
    // only excludes the refused language.
    EXPECT_EQ(engine::store::getText("language_client", "EN"), "EN");
    EXPECT_TRUE(SettingView::getInstance());

    bench.tap(languageButton);
    bench.run(0.3);
    bench.tap("ខ្មែរ");
    bench.run(0.5);
    // Without answers the reconnection can't go on to rebuild the screens, and the waiting layer
    // is closed so that it doesn't catch the tap on OK.
    server.isSilent = true;
    screens().reconnectGame();  // the link was lost, and the question is still there
    screens().closeProgressLayer();
    bench.run(0.1);
    bench.tap("OK");
    // The texts change with the tap itself, as no time runs between it and this check.
    EXPECT_EQ(CFS("sound"), "សំឡេង");
}

TEST_F(Settings, OffersAnUpdateOnlyIfThereIsOne) {
    struct Case {
        const char *newest, *address;
        bool isOffered;
    };
    // An update needs both a newer version and an address. The case that offers one must stay
    // last, because its popup is tapped after the loop.
    for (const Case& each : {Case{"1.00", "https://talvora.example/app", false}, Case{"1.01", "", false},
                             Case{"1.01", "https://talvora.example/app", true}}) {
        config().newest_version = each.newest;
        config().newest_versionUrl = each.address;
        open();
        EXPECT_EQ(bench.shows("Update"), each.isOffered);
        EXPECT_EQ(bench.shows("Up to date"), !each.isOffered);
    }
    bench.tap("Update");
    EXPECT_EQ(bench.openedUrls, std::vector<std::string>{"https://talvora.example/app"});
    EXPECT_FALSE(bench.shows("Fan page"));
}
