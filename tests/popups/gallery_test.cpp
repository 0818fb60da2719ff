// The popups around the tables as pictures.
#include "tests/support/gallery.h"
#include "core/DataPopupManager.h"
#include "core/GameConfigManager.h"
#include "popups/rewards/CountDown.h"
#include "popups/rewards/DailyBonus.h"
#include "popups/rewards/FreeChipView.h"
#include "popups/social/SettingView.h"
#include "popups/social/SystemMessage.h"
#include "tests/support/game_fixture.h"

namespace {

class Gallery : public GalleryOf<GameFixture> {
protected:
    // The language is stored before the sign-in, so that the game list is already built with it.
    // Whatever the sign-in opens is then cleared away, to leave the pictures with nothing but the
    // popup under test.
    Gallery() : GalleryOf("popups", screen()) {
        engine::store::set("language_client", GetParam().language);
        server.isLively = false;
        signIn();
        bench.run(2.1);
        screens().clearAllPopup();
        screens().clearAllSysPop();
        // Popups are taken off from the end of the list's children until the last child is
        // something else. Each remove has to take the popup out at once, or the loop would not
        // end.
        while (auto* popup = engine::as<BasePopup>(screens().gameListView->children().back()))
            popup->remove();
        user().ag = 1'234'567;
    }
};

}  // namespace

INSTANTIATE_TEST_SUITE_P(Popups, Gallery, editions(), editionName);

// The narrow screen is drawn in two languages only, to keep the number of pictures small.
INSTANTIATE_TEST_SUITE_P(PopupsNarrow, Gallery, testing::Values(Edition{"EN", 960}, Edition{"KH", 960}),
                         editionName);

TEST_P(Gallery, DailyBonus) {
    user().od = 3;
    user().listDP = {1000, 1500, 1500, 500, 2500, 2500, 500, 4000, 5000, 5000};
    screens().addPopupDailyBonus();
    // The first picture catches the popup in the middle of its opening, the second after it has
    // come to rest.
    bench.run(0.45);
    picture("daily_opens");
    bench.run(1);
    picture("daily");
}

TEST_P(Gallery, TimedRewards) {
    rewards().oc = 2;
    rewards().t = 3725;
    screens().addPopupCountDown();
    bench.run(1.5);
    picture("timed");
    // The finished state is set on the view by hand, since waiting for the countdown to run out
    // would take too long.
    CountDown::getInstance()->receiveButton->setVisible(true);
    CountDown::getInstance()->countdownPlate->setVisible(false);
    bench.run(0.1);
    picture("timed_ready");
}

TEST_P(Gallery, FreeChips) {
    rewards().adminMoney = 50'000;
    rewards().upVip = 1'000'000;
    rewards().t = 125;
    screens().addPopupFreeChip();
    bench.run(1);
    picture("chips");
    bench.drag(FreeChipView::getInstance()->bgPopup.get(), {0, 200});
    bench.run(0.3);
    picture("chips_end");
    // The popup stays open while its data is emptied, so it must be told to rebuild itself before
    // the picture is taken.
    rewards() = {};
    lists().listMailGold.clear();
    FreeChipView::getInstance()->updateUIFreeChip();
    picture("chips_none");
}

TEST_P(Gallery, Settings) {
    config().is_bl_fb = false;
    screens().addRunningPopup(POPUP_TYPE::SETTING);
    bench.run(1);
    bench.tap(IMG_POPUP_SETTING_SWITCH_ON_PNG);
    bench.run(0.3);
    picture("settings_plain");
    SettingView::getInstance()->onBack();
    bench.run(1);
    // These values are set before the popup is opened again, so that the second picture shows the
    // settings with them and the first without.
    config().is_bl_fb = true;
    config().newest_version = "1.01";
    config().newest_versionUrl = "https://talvora.example/app";
    screens().addRunningPopup(POPUP_TYPE::SETTING);
    bench.run(1);
    picture("settings");
    bench.tap("img/popup/setting/bg_off.png");
    bench.run(0.3);
    picture("settings_languages");
}

TEST_P(Gallery, Ticker) {
    config().is_bl_salert = true;
    // Latin and Khmer letters and digits share one line, to show both scripts side by side.
    SystemMessage::getInstance()->addNoti("Sokha has won 1,000,000 chips! សុខា ឈ្នះ ១០០០០០០ ឈីប!");
    bench.run(3);
    picture("ticker");
    // Nothing new is announced here: the second picture shows the ticker after the move to a
    // table.
    sitDown(9009);
    bench.run(3);
    picture("ticker_table");
}
