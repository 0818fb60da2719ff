/*
 * Opens the mission popup and follows its cards into the actions they start: messages, sharing,
 * support and the reward. The configuration's switches decide which cards are listed, and pressing
 * a card opens its details and closes those of another. Most tests run with drawing on, because
 * shared pictures and text colours come from rendered pixels. The last one follows a shared
 * picture through the server's mail to the player's chips.
 */
#include "engine/capture.h"
#include "tests/popups/shop/shop_fixture.h"
#include "ui/widgets.h"

namespace {

struct Missions : testing::Test, ShopFixture {
    Missions() : ShopFixture({.isDrawing = true, .framesPerSecond = 10}) { arrive(); }
    static engine::ListView* list() { return MissionView::getInstance()->list; }
};

}  // namespace

TEST_F(Missions, AreListedByTheirSwitches) {
    const struct {
        bool contact, network;
        // One card is always there and each switch adds one. They share the width of 1280 evenly:
        // one card has 1280, two have 640 each and three about 426.7.
        int cards;
    } cases[] = {{false, false, 1}, {false, true, 2}, {true, false, 2}, {true, true, 3}};
    for (auto& [contact, network, cards] : cases) {
        config().isContactAdmin = contact;
        config().is_bl_fb = network;
        screens().addPopupMission();
        ASSERT_EQ(list()->rowCount(), cards);
        EXPECT_FLOAT_EQ(list()->rows()[0]->width(), 1280.f / cards);
        EXPECT_EQ(bench.shows(IMG_POPUP_MISSION_BKG_SHARE_PHOTO_PNG), network);
    }
}

TEST_F(Missions, OpenOneAtATimeAndStartTheirActions) {
    config().is_bl_fb = true;
    config().sharePrefix = "Join ";
    activity::answer(402, -1);  // the network's dialog stays open
    openMissions();
    press(IMG_POPUP_MISSION_BKG_SHARE_CODE_PNG);
    press("Messages");
    EXPECT_EQ(javaCalls(502), Texts{engine::format("Join %d\n%s/newest", me().id, servers.web.url())});
    bench.tap("Share");
    // The call isn't there right after the tap, so the test waits for it instead of counting at
    // once.
    EXPECT_TRUE(bench.runUntil([] { return javaCalls(402).size() == 1; }));

    press(IMG_POPUP_MISSION_BKG_CONTACT_ADMIN_PNG);
    EXPECT_FALSE(bench.shows(IMG_POPUP_MISSION_BKG_INFO_SHARE_CODE_PNG));
    press("Write to us");
    EXPECT_EQ(bench.openedUrls, Texts{servers.web.url() + "/support"});
    // A second press on the open card closes its details again.
    press(IMG_POPUP_MISSION_BKG_CONTACT_ADMIN_PNG);
    EXPECT_FALSE(bench.shows("Write to us"));

    press(IMG_POPUP_MISSION_BKG_SHARE_PHOTO_PNG);
    bench.tap("Share");
    // The calls add up over the test, so the second share makes two.
    EXPECT_TRUE(bench.runUntil([] { return javaCalls(402).size() == 2; }));

    user().ag = 777'000;
    // The open popup shows the new amount only through this call; setting the player's chips alone
    // doesn't redraw the label.
    screens().updateMoney(0);
    EXPECT_EQ(MissionView::getInstance()->lbMoney->text(), "777,000");
    press(MissionView::getInstance()->btnClose.get());
    bench.run(0.2);
    EXPECT_FALSE(MissionView::getInstance());
}

// In any language, although a letter there takes more than one byte.
TEST(KhmerMissions, ColourTheirAmounts) {
    ShopFixture game({.isDrawing = true, .framesPerSecond = 10});
    engine::store::set("language_client", "KH");
    game.arrive();
    const auto goldPixels = [](engine::Node* node) {
        const auto target = engine::RenderTarget::create(500, 500);
        target->draw(node);
        const auto image = target->image();
        int count = 0;
        // A pixel takes four bytes. The first three are compared with the exact gold and the
        // fourth is skipped, so pixels blended at the edges of letters don't count.
        for (size_t i = 0; i < image->pixels.size(); i += 4) {
            count += engine::Color{image->pixels[i], image->pixels[i + 1], image->pixels[i + 2]} == ui::gold;
        }
        return count;
    };
    game.openMissions();
    game.press(IMG_POPUP_MISSION_BKG_SHARE_CODE_PNG);
    const auto line =
        game.bench.find<engine::Label>(engine::format(CFS("txt_your_chips"), "500,000", "10,000"));
    // The amounts alone, in the same size and wholly gold, give the number of pixels to expect in
    // the line.
    const auto amounts = ui::label("500,000\n10,000", line->fontSize(), ui::gold);
    amounts->setPlace({250, 250});
    const int expected = goldPixels(amounts);
    // Without this, two empty pictures would agree with each other and the test would pass.
    ASSERT_GT(expected, 100);
    // A colour range counted in bytes instead of letters would fall on the wrong part of the line.
    // A tenth is allowed for differences in drawing: 900 expected pixels accept 810 to 990.
    EXPECT_NEAR(goldPixels(line), expected, expected / 10);
}

TEST(PictureMission, IsListedForARegisteredPlayerAndPaysWhatItPromisesOnce) {
    ShopFixture game({.isDrawing = true, .framesPerSecond = 5});
    const practice::Person& player = game.createAccount(1, 50'000);
    game.enter();
    game.openMissions();
    game.press(IMG_POPUP_MISSION_BKG_SHARE_PHOTO_PNG);
    EXPECT_TRUE(game.bench.shows("Share this picture and get 2,000 chips."));
    // Both shares reach the server, yet only one mail with a reward may come of them.
    for (int shares = 1; shares <= 2; ++shares) {
        game.bench.tap("Share");
        ASSERT_TRUE(game.bench.runUntil([&] { return game.server.count("shareImageFb") == shares; }));
        game.bench.run(0.6);
        screens().clearAllSysPop();
    }
    ASSERT_EQ(lists().listMailGold.size(), 1u);
    SocketSend::getArrGold({lists().listMailGold[0]->id});
    game.bench.run(0.4);
    // The mail has to be collected before it pays: 50,000 + 2,000 = 52,000.
    EXPECT_EQ(player.chips, 52'000);
}
