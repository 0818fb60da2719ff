/*
 * Checks how popups open, replace each other, take touches and close, using a small popup class
 * that counts its living objects. The fixture fills the popup table with rows for that class and
 * gives the screens a game list, which becomes the popups' parent. Tests open a popup through the
 * screens, let bench time pass so that opening or closing can finish, then look at the current
 * instance, the count or the list's children.
 */
#include "ui/manager/popups.h"

#include <gtest/gtest.h>

#include "core/User.h"
#include "lobby/gamelist/GameListView.h"
#include "tests/support/screens_fixture.h"
#include "ui/widgets.h"

namespace {

class Gift : public PopupOf<Gift> {
public:
    Gift() { ++living; }
    ~Gift() override { --living; }
    void initView(const std::string& code) {
        setTitle(code);
        bgPopup->add(ui::button(IMG_POPUP_BASE_BTN_BLUE_PNG, [this] { onBack(); }), {200, 200});
    }
    // Counts objects rather than the current instance, so a replaced popup that was never freed
    // still shows.
    static inline int living = 0;
};

class Popups : public testing::Test, public ScreensFixture {
protected:
    Popups() {
        // Assignment replaces the whole table, so a kind without a row here, such as
        // POPUP_TYPE(4), has nothing to open.
        popupRows() = {popup<Gift, &PopupSubject::text>({.kind = POPUP_TYPE::GIFT_CODE, .view = 26}),
                       popup<Gift, &PopupSubject::text>({.kind = POPUP_TYPE::REGISTER, .view = 33})};
        games->setName("games");
        bench.add(games);
        screens.gameListView = games;
    }
    int view() { return GamePlayManager::getInstance()->curView; }
    const engine::Ref<GameListView> games = new GameListView;
};

}  // namespace

TEST_F(Popups, OpenFromTheTableAndLeaveNothingBehind) {
    for (int i = 0; i < 100; ++i) {
        screens.addPopupGiftCode(i % 2 ? "odd" : "even");
        EXPECT_TRUE(bench.shows(i % 2 ? "odd" : "even"));
        if (i % 3 == 0) continue;  // the next one takes its place
        Gift::getInstance()->onBack();
        bench.run(0.5);
        EXPECT_FALSE(Gift::getInstance());
    }
    // Pass 99 is divisible by 3, so its popup stays open and the count should be 1.
    bench.run(0.5);
    EXPECT_EQ(Gift::living, Gift::getInstance() ? 1 : 0);
    EXPECT_EQ(games->children().size(), size_t(Gift::living));
}

TEST_F(Popups, AKindSetsTheViewAndAnUnknownNumberOpensNothing) {
    const int before = view();
    screens.addRunningPopup(POPUP_TYPE(4));
    EXPECT_EQ(screens.runningPopup, POPUP_TYPE(4));
    EXPECT_EQ(view(), before);
    EXPECT_TRUE(games->children().empty());

    screens.addRunningPopup(POPUP_TYPE::GIFT_CODE);
    EXPECT_EQ(view(), 26);
    Gift::getInstance()->onBack();
    // No time has passed since onBack: the view changes at once, before the popup has finished
    // closing.
    EXPECT_EQ(view(), 7);
    screens.clearAllPopup();
    EXPECT_FALSE(Gift::getInstance());
}

TEST_F(Popups, TouchesGoToButtonsThenTheFrameThenTheScreenAround) {
    int below = 0;
    const auto button = ui::button(IMG_POPUP_BASE_BTN_BLUE_PNG, [&] { ++below; });
    // Centred at {640, 360}, the button covers 1280 by 720, so each tap below would reach it if
    // the popup let touches through.
    button->setSize({1280, 720});
    games->add(button, {640, 360});
    const auto isOpenAfter = [&](engine::Point tap) {
        screens.addPopupGiftCode("code");
        bench.run(0.5);
        bench.tap(tap);
        bench.run(0.5);
        return bool(Gift::getInstance());
    };
    EXPECT_TRUE(isOpenAfter({640, 200}));   // the frame
    EXPECT_FALSE(isOpenAfter({20, 20}));    // around it
    EXPECT_FALSE(isOpenAfter({328, 290}));  // its button
    EXPECT_EQ(below, 0);
}

TEST_F(Popups, StayOpenWhenADoubleTapOpensThem) {
    const auto button = ui::button(IMG_POPUP_BASE_BTN_BLUE_PNG, [this] { screens.addPopupGiftCode("code"); });
    games->add(button, {20, 20});
    bench.tap(button);
    bench.run(0.1);
    // This point now lies around the popup's frame, where a tap normally closes it. So soon after
    // opening it must be ignored; the third tap, 0.6 seconds after the first, counts.
    bench.tap(engine::Point{20, 20});
    bench.run(0.5);
    EXPECT_TRUE(Gift::getInstance());
    bench.tap(engine::Point{20, 20});
    bench.run(0.5);
    EXPECT_FALSE(Gift::getInstance());
}

// Whoever asks to be told, is, however often and from wherever the popup is closed.
TEST_F(Popups, CloseOnce) {
    std::string told;
    screens.addPopupGiftCode("code");
    Gift::getInstance()->onBack([&] { told += "a"; });
    // Closing is already under way, so this callback must join the first. It also removes the
    // popup's parent meanwhile; the fixture's reference keeps the list alive.
    Gift::getInstance()->onBack([&] {
        told += "b";
        games->remove();
    });
    bench.clearLog();
    bench.run(1);
    EXPECT_EQ(told, "ab");
    EXPECT_EQ(Gift::living, 0);
}

TEST_F(Popups, APlayerWithoutChipsGetsANameOfHisOwn) {
    auto& session = *GamePlayManager::getInstance();
    // A prompt takes at most 20 chips and a name that fits the login: te.12 for a guest, fb.12 for
    // Facebook. The last row has such a name but neither login.
    const struct {
        const char* name;
        int chips;
        bool isGuest, isFacebook;
        const char* asked;
    } cases[] = {{"te.12", 20, true, false, "REGISTER"},
                 {"te.12", 21, true, false, ""},
                 {"fb.12", 0, false, true, "RENAME"},
                 {"sokha", 0, true, false, ""},
                 {"fb.12", 0, false, false, ""}};
    for (auto& player : cases) {
        session.user->name = player.name;
        session.user->ag = player.chips;
        session.isLoginPlayNow = player.isGuest;
        session.isLoginFace = player.isFacebook;
        // Without this, a prompt left by the previous row could pass for this row's answer.
        screens.clearAllPopup();
        games->removeAll();
        screens.showConfirmEnoughMoney();
        const Gift* const prompt = Gift::getInstance();
        EXPECT_EQ(prompt ? prompt->lbTitle->text() : "", player.asked) << player.name << player.chips;
    }
}
