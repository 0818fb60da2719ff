/*
 * Opens dialogs and toasts over a test scene, taps them as a player would, and checks which
 * actions ran and what is still shown. The actions made by choose() append their name to one
 * string that is not emptied within a test, so it holds their order and shows an action that ran
 * twice. A new dialog does not take taps at once, so half a second passes before a tap that should
 * count.
 */
#include <gtest/gtest.h>

#include "tests/support/screens_fixture.h"
#include "ui/DialogUtil.h"
#include "ui/layers.h"
#include "ui/widgets.h"

namespace {

class Dialogs : public testing::Test, public ScreensFixture {
protected:
    GameUIManager::Action choose(const char* name) {
        return [this, name] { chosen += name; };
    }
    std::string chosen;
};

}  // namespace

TEST_F(Dialogs, TheLastButtonPressesItselfWhenTimeRunsOut) {
    // The label shows whole seconds: 5.9 starts as 5, stands at 1 after 4.5 seconds, and by 5.5
    // the button has pressed itself.
    screens.showWarningDialogHaveDelayTime("Insure?", "Yes", choose("yes"), DIALOG_TYPE::TWO_BUTTONS, "No",
                                           choose("no"), "", nullptr, 5.9f);
    EXPECT_TRUE(bench.shows("No (5)"));
    bench.run(4.5);
    EXPECT_TRUE(bench.shows("No (1)"));
    bench.run(1);
    EXPECT_FALSE(bench.shows("Insure?"));
    EXPECT_EQ(chosen, "no");

    screens.showWarningDialogHaveDelayTime("Insure?", "Yes", choose("yes"), DIALOG_TYPE::TWO_BUTTONS, "No",
                                           choose("no"), "", nullptr, 2);
    bench.run(0.5);
    bench.tap("Yes");
    bench.run(5);
    // The tap also ends the countdown, or a second "no" would follow "yes" during the five
    // seconds.
    EXPECT_EQ(chosen, "noyes");
}

// An action may end everything around it, its own dialog too.
TEST_F(Dialogs, CloseFromInsideTheirOwnButtons) {
    // The weak reference does not keep the dialog alive, so it shows that the dialog is really
    // gone. The one opened by the same action must survive the clearing before it.
    const engine::Weak<DialogUtil> dialog = screens.showWarningDialog("Sign out?", "Yes", [this] {
        screens.clearAllSysPop();
        screens.showConfirmDialog("Bye");
    });
    bench.run(0.5);
    bench.tap("Yes");
    bench.run(0.5);
    EXPECT_FALSE(dialog);
    EXPECT_TRUE(bench.shows("Bye"));
    EXPECT_EQ(screens.showWarningDialog(""), nullptr);
}

// The tap was meant for what lay there before the dialog came, or the second one for the dialog.
TEST_F(Dialogs, NeitherTakeNorLeaveATapToWhatHeHasNotSeen) {
    // The button fills the whole scene, so any tap that a dialog lets through is noted as "table".
    const auto table = ui::button(IMG_POPUP_BASE_BTN_BLUE_PNG, choose("table"));
    table->setSize({1280, 720});
    bench.add(table, {640, 360});
    screens.showWarningDialog("Insure?", "Yes", choose("yes"));
    bench.run(0.3);
    // After 0.3 seconds the tap reaches neither the dialog nor the table. At 0.5 the first tap
    // chooses "yes", and the second, on the same spot, is swallowed although the dialog is
    // closing.
    const engine::Point place = bench.find("Yes")->worldPlace();
    bench.tap(place);
    EXPECT_EQ(chosen, "");

    bench.run(0.2);
    bench.tap(place);
    bench.tap(place);
    EXPECT_EQ(chosen, "yes");
    bench.tap({60, 60});
    EXPECT_EQ(chosen, "yestable") << "beside the dialog he has seen it";
    bench.run(0.4);
    bench.tap(place);
    EXPECT_EQ(chosen, "yestabletable");

    screens.showWarningDialog("Insure?", "Yes")->addButtonClose();
    bench.run(0.5);
    const engine::Node* const close = bench.find(IMG_POPUP_BASE_BTN_CLOSE_PNG);
    // This is the last pixel inside the close button. The second tap lies 20 further out, beyond
    // the button, and must be kept from the table too.
    const engine::Point corner = close->toWorld({close->width() - 1, close->height() - 1});
    bench.tap(corner);
    bench.tap(corner + engine::Point{20, 20});
    EXPECT_FALSE(bench.shows("Insure?"));
    EXPECT_EQ(chosen, "yestabletable");
}

TEST_F(Dialogs, ARefusalLiesOverTheQuestionForANumberOrACode) {
    screens.showOTP("1");
    screens.showInputText("1");
    screens.showConfirmDialog("Wrong number");
    bench.run(0.5);
    bench.tap("OK");
    bench.step();
    EXPECT_FALSE(bench.shows("Wrong number"));
}

TEST_F(Dialogs, OneToastAtATime) {
    screens.showToast("first");
    screens.showToast("second");
    EXPECT_FALSE(bench.shows("first"));
    EXPECT_TRUE(bench.shows("second"));
    // Replacing the first toast must not leave the second one standing: it too is gone after 1.6
    // seconds.
    bench.run(1.6);
    EXPECT_FALSE(bench.scene()->child(layers::toastTag));
}
