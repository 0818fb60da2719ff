// What waits for the player, what he takes, and the clocks in between.
#include "core/managers.h"
#include "popups/rewards/CountDown.h"
#include "popups/rewards/DailyBonus.h"
#include "popups/rewards/FreeChipView.h"
#include "tests/support/lobby_fixture.h"
#include "ui/ProgressLayer.h"

namespace {

// Each test starts signed in, with the lobby's popups cleared and the server's record of requests
// emptied. Nothing sent during the sign-in can therefore satisfy a later last() or count().
struct Rewards : testing::Test, LobbyFixture {
    explicit Rewards(const Bench::Options& options = {}) : LobbyFixture(options) {
        signIn();
        bench.run(2.1);
        screens().clearAllSysPop();
        server.isScripted = true;
        server.forget();
    }
    // From the server, and until it is there.
    void hear(const std::string& event) {
        server.tell(event);
        bench.run(0.1);
    }
    // All texts of the popup, without those of its frame.
    std::vector<std::string> texts(const engine::Node* node) {
        std::vector<std::string> all;
        // The walk goes depth first: a label's own text comes before those of its children. A
        // hidden or empty label adds nothing, but its children are still visited. The expected
        // lists rely on this order.
        for (auto& child : node->children()) {
            const auto label = engine::as<engine::Label>(child);
            if (label && label->isShown() && !label->text().empty()) all.push_back(label->text());
            for (auto& text : texts(child)) all.push_back(text);
        }
        return all;
    }
    std::vector<std::string> rows() {
        auto all = texts(FreeChipView::getInstance()->bgPopup);
        // The first text belongs to the frame and not to a row. The popup must be open and hold at
        // least that one text, since erasing begin() of an empty vector is undefined.
        all.erase(all.begin());
        return all;
    }
};

struct NarrowRewards : Rewards {
    NarrowRewards() : Rewards({.width = 960}) {}
};

using Texts = std::vector<std::string>;

}  // namespace

TEST_F(Rewards, TheListIsBuiltByMailsAndByWhatBecomesReady) {
    // Rewards left from the sign-in would add rows of their own, so the test begins with none.
    rewards() = {};
    screens().addPopupFreeChip();
    bench.run(0.5);
    EXPECT_EQ(server.last("15"), R"({"evt":"15","T":12,"P":0})");
    EXPECT_EQ(rows(), Texts()) << "nothing is said before the answer";
    // The data is a list written as JSON inside a JSON string, which is why the quotes of its
    // entries are escaped further down. An empty list is still an answer, and only now may the
    // popup say that there is nothing.
    hear(R"({"evt":"22","data":"[]"})");
    EXPECT_EQ(rows(), Texts{CFS("txt_not_has_chip")});

    // 3725 seconds are 1 hour, 2 minutes and 5 seconds, shown as 01:02:05.
    rewards().t = 3725;
    rewards().no = 500;
    hear(R"({"evt":"22","data":"[]"})");
    EXPECT_EQ(rows(), (Texts{"Chips to play on: 500", "500 chips", "01:02:05"}))
        << "a reward on its way is one";

    rewards().adminMoney = 1000;
    hear(
        R"({"evt":"22","data":"[{\"Id\":3,\"AG\":7,\"Msg\":\"One\"},{\"Id\":4,\"AG\":8,\"Msg\":\"Two\"}]"})");
    EXPECT_EQ(rows(),
              (Texts{"A gift from us: 1,000", "1,000 chips", "Collect", "Chips to play on: 500", "500 chips",
                     "01:02:05", "One", "7 chips", "Collect", "Two", "8 chips", "Collect"}));
    // 90,000 seconds are 25 hours: the hours go on past 24 instead of starting again or becoming a
    // day. Index 5 is the clock, after three texts of the gift and two of the timed reward.
    rewards().t = 90'000;
    bench.run(1);
    EXPECT_EQ(rows()[5], "25:00:00");

    user().countMailGold = 2;
    bench.tap("Collect");  // the topmost is the last
    // The row of "Two" takes its three texts with it, 12 - 3 = 9, although no answer has been told
    // yet.
    EXPECT_EQ(rows().size(), 9u);
    EXPECT_TRUE(screens().progressLayer);
    // The waiting layer goes by itself: it is still there after 0.7 seconds and gone after 0.9,
    // with no answer from the server.
    bench.run(0.7);
    EXPECT_TRUE(screens().progressLayer);
    bench.run(0.2);
    EXPECT_FALSE(screens().progressLayer);
    // Only the id of the tapped mail is sent. "One", with id 3, stays in the list.
    EXPECT_EQ(server.last("15"), R"({"evt":"15","T":2,"Arr":[4]})");
    EXPECT_EQ(server.count("uag"), 1);
    EXPECT_EQ(user().countMailGold, 1);

    // G is the amount that is shown, not NO, and it doesn't fit into 32 bits. The event also
    // replaces the running clock of that row with a button.
    hear(R"({"evt":"promotion_online","G":5000000000,"NO":600})");
    EXPECT_EQ(rows(),
              (Texts{"A gift from us: 1,000", "1,000 chips", "Collect", "Your timed reward: 5,000,000,000",
                     "5,000,000,000 chips", "Collect", "One", "7 chips", "Collect"}));
    FreeChipView::getInstance()->onBack();
    bench.run(1);
    EXPECT_FALSE(FreeChipView::getInstance());
    EXPECT_EQ(server.last("15"), R"({"evt":"15","T":12,"P":0})");
}

TEST_F(Rewards, AClaimNamesItsKindAndWholeAmount) {
    rewards() = {};
    rewards().video = 5'000'000'000;
    screens().addPopupFreeChip();
    hear(R"({"evt":"22","data":"[]"})");
    bench.run(0.5);
    bench.tap("Collect");
    bench.run(0.1);
    // The claim carries the amount unshortened, so it must stay a 64-bit number all the way from
    // the reward to the request.
    EXPECT_EQ(server.last("promotion"), R"({"evt":"promotion","T":5,"G":5000000000})");
    EXPECT_EQ(rows(), Texts{CFS("txt_not_has_chip")});
    // The claimed row has gone without an answer, and a new amount from the server brings it back
    // in the open popup.
    hear(R"({"evt":"promotion_info","V":7})");
    EXPECT_EQ(rows(), (Texts{"For watching a video: 7", "7 chips", "Collect"}));
    screens().showLogin();  // the popup goes, and the waiting layer with it or by itself
    bench.run(1);
    EXPECT_FALSE(screens().progressLayer);
}

TEST_F(Rewards, TheTimedRewardHasAClockAndThenAButton) {
    rewards() = {};
    // Six of the seven rewards are taken, so six cards are ticked and the amount still to come is
    // the seventh, 7,000.
    rewards().oc = 6;
    rewards().t = 2;
    rewards().onlinePolicy = {7, {}, {1, 2, 3, 4, 5, 6, 7'000}};
    screens().gameListView->setTimeGetMoney();
    screens().addPopupCountDown();
    EXPECT_EQ(session().getCurrentSceneName(), "COUNTDOWNVIEW");
    bench.run(1);
    CountDown* const popup = CountDown::getInstance();
    EXPECT_EQ(bench.all("img/popup/dailybonus/tik.png").size(), 6u);
    EXPECT_TRUE(popup->countdownPlate->isVisible());
    EXPECT_EQ(texts(popup->countdownPlate), Texts{"00:00:01"});
    // This point lies at the edge of the screen, beside the popup. The tap must not close it, as
    // the same instance is used below.
    bench.tap(engine::Point{5, 360});
    bench.run(1);
    // The clock stops at zero instead of going below it, and the button stays hidden until
    // promotion_online arrives.
    EXPECT_EQ(texts(popup->countdownPlate), Texts{"00:00:00"});
    EXPECT_FALSE(popup->receiveButton->isVisible()) << "the server says when";
    hear(R"({"evt":"promotion_online","G":7000,"NO":7000})");
    EXPECT_FALSE(popup->countdownPlate->isVisible());
    popup->receiveButton->click();
    bench.run(1);
    EXPECT_FALSE(CountDown::getInstance());
    EXPECT_EQ(server.last("promotion"), R"({"evt":"promotion","T":3,"G":7000})");

    rewards().t = 60;
    screens().addPopupCountDown();
    // With most of the 60 seconds left on the local clock, the event alone is enough to show the
    // button.
    hear(R"({"evt":"promotion_online","G":7000,"NO":7000})");  // the server's clock is faster
    bench.run(1.5);
    EXPECT_TRUE(CountDown::getInstance()->receiveButton->isVisible());

    rewards().oc = 7;
    screens().addPopupCountDown();
    bench.run(1);
    // When all seven are taken the button isn't merely hidden: the pointer is null, so code that
    // uses it has to check first.
    EXPECT_FALSE(CountDown::getInstance()->receiveButton);
    EXPECT_EQ(bench.all("img/popup/dailybonus/tik.png").size(), 7u);
}

TEST_F(Rewards, TheDailyBonusAddsUpItsDays) {
    user().od = 7;
    // The third and the fifth day have an extra amount after their own: 300 + 50 = 350 and 500 +
    // 60 = 560. The seventh day would have one too. Without it the day counts as its plain 800,
    // and nothing may be read beyond the end.
    user().listDP = {100, 200, 300, 50, 400, 500, 60, 700, 800};  // the last entry is missing
    screens().addPopupDailyBonus();
    bench.run(1);
    for (const char* amount : {"100", "200", "350", "400", "560", "700", "800"}) {
        EXPECT_TRUE(bench.shows(amount)) << amount;
    }
    // On day 7 the six days before it are ticked, and no day is left to be called tomorrow.
    EXPECT_EQ(bench.all("img/popup/dailybonus/tik.png").size(), 6u);
    EXPECT_FALSE(bench.shows(CFS("txt_tomorrow")));
    bench.tap(engine::Point{5, 360});
    bench.run(1);
    EXPECT_TRUE(DailyBonus::getInstance());
    bench.tap("Collect");
    bench.run(1);
    EXPECT_FALSE(DailyBonus::getInstance());
    EXPECT_EQ(server.last("dp"), R"({"evt":"dp","day":7})");
}

// A claim has a sound of its own, or none, beside that of the closing popup.
TEST_F(Rewards, CollectMakesNoClick) {
    using Sounds = std::vector<std::string>;
    const auto soundsOf = [this](const engine::Node* popup) {
        bench.run(1);
        EXPECT_TRUE(popup);
        // The sounds of the opening popup are dropped here, after it has had its second to appear,
        // so only those of the tap are returned.
        bench.playedSounds.clear();
        bench.tap("Collect");
        return bench.playedSounds;
    };
    user().od = 1;
    screens().addPopupDailyBonus();
    EXPECT_EQ(soundsOf(DailyBonus::getInstance()), Sounds{SOUNDS_CLOSE_POPUP_MP3});
    bench.run(1);
    // A popup that opens with no time left offers its button at once, unlike one whose clock
    // reaches zero while it is open.
    rewards().t = rewards().oc = 0;
    rewards().onlinePolicy = {1, {}, {100}};
    screens().addPopupCountDown();
    EXPECT_EQ(soundsOf(CountDown::getInstance()), (Sounds{SOUNDS_CHIP_ONLINE_MP3, SOUNDS_CLOSE_POPUP_MP3}));
}

TEST_F(NarrowRewards, NothingTouchesItsNeighbour) {
    rewards() = {};
    screens().addPopupFreeChip();
    const std::string title = "A gift for all who have played with us in this long and happy year";
    hear(R"({"evt":"22","data":"[{\"Id\":3,\"AG\":7,\"Msg\":\")" + title + R"(\"}]"})");
    bench.run(0.5);
    const auto *const text = bench.find(title), *const button = bench.find(IMG_POPUP_BASE_BTN_ORANGE_PNG);
    // The text's place is its left edge and the button's place is its centre, so the text must end
    // before the centre less half the button's width.
    EXPECT_LT(text->worldPlace().x + text->width(), button->worldPlace().x - button->width() / 2);
    FreeChipView::getInstance()->onBack();

    rewards().oc = 1;
    rewards().t = 60;
    // One of three is taken, so the active card is the middle one and has a neighbour on both
    // sides.
    rewards().onlinePolicy = {3, {}, {1, 2, 3}};
    screens().addPopupCountDown();
    bench.run(1.5);
    const engine::Node* const mark = bench.find(IMG_POPUP_COUNT_DOWN_CARD_ACTIVE_PNG);
    const engine::Node* const next = mark->parent();
    for (const engine::Node* const card : next->parent()->children()) {
        if (card == next) continue;
        // The mark is a child of the scaled card, so its own width has to be multiplied by that
        // scale. Cards placed by their centres are apart if the distance exceeds half of both
        // widths: for 200 and 160 it must be more than 180.
        const float widths = mark->width() * next->scale() + card->box().size.width;
        EXPECT_GT(std::abs(card->place().x - next->place().x), widths / 2);
    }
}
