// At 960 x 720 everything is still in reach.
#include "tests/support/lobby_fixture.h"
#include "ui/layers.h"

namespace {

struct NarrowScreen : testing::Test, LobbyFixture {
    NarrowScreen() : LobbyFixture({.width = 960}) {}

    // And clear of the chip at its left end.
    static void expectInItsBox(const engine::Label* amount) {
        // The label lies in the amount's box next to the chip, which is the box's first child. All
        // three are compared in the box's own coordinates, so the position of the box on the
        // screen doesn't matter.
        const engine::Node* const box = amount->parent();
        EXPECT_GE(amount->box().left(), box->children().front()->box().right());
        EXPECT_LE(amount->box().right(), box->width());
    }
};

}  // namespace

TEST_F(NarrowScreen, TheAccountFormCanBeClosed) {
    openForm();
    const engine::Node* const close = bench.find("img/login/btn_close.png");
    // The place is the middle of the button, so half its width is added to get the right edge.
    EXPECT_LE(close->worldPlace().x + close->width() / 2, 960);
    bench.tap("img/login/btn_close.png");
    bench.run(1.1);
    EXPECT_TRUE(screens().loginView->mainPanel->isVisible());
}

TEST_F(NarrowScreen, TheLobbysButtonsStandSideBySide) {
    createAccount(3, 50'000);
    enter();
    session().mapGameUpdated[9009] = true;
    openLobby(9009);
    const LobbyView& lobby = *screens().lobbyView;
    // From left to right: create, play now, find. Each may touch the next but not overlap it.
    EXPECT_LE(lobby.createTableButton->box().right(), lobby.playNowButton->box().left());
    EXPECT_LE(lobby.playNowButton->box().right(), lobby.findTableBox->box().left());
}

TEST_F(NarrowScreen, TheLargestBalanceStaysInItsBox) {
    createAccount(3, 8'888'888'888'888);
    enter();
    expectInItsBox(screens().gameListView->chipLabel);
    session().mapGameUpdated[9009] = true;
    openLobby(9009);
    expectInItsBox(screens().lobbyView->moneyLabel);
    // Two digits more than the balance he signed in with. Both screens must fit the label again
    // when the amount changes, not just when they open.
    user().ag *= 100;
    screens().updateMoney(0);
    bench.run(1);
    expectInItsBox(screens().gameListView->chipLabel);
    expectInItsBox(screens().lobbyView->moneyLabel);
}

TEST_F(NarrowScreen, ADialogsTextStaysOnItsPanel) {
    start();
    std::string text;
    // Grows the text word by word, so that widths just before and just after a line break are
    // tried, with 40 units of the panel left free.
    for (int words = 1; words < 40; ++words) {
        text += "word ";
        const DialogUtil* const dialog = screens().showWarningDialog(text, "OK");
        EXPECT_LE(dialog->lbMessage->width(), dialog->bgDialog->width() - 40) << words;
    }
}

TEST_F(NarrowScreen, LongMessagesCanBeRead) {
    start();
    std::string text;
    // 1,000 characters, which the dialog has to show in full between its buttons and its upper
    // edge.
    for (int words = 0; words < 200; ++words) text += "word ";
    const DialogUtil* const dialog =
        screens().showWarningDialog(text, "A", nullptr, DIALOG_TYPE::THREE_BUTTONS, "B", nullptr, "C");
    EXPECT_EQ(dialog->lbMessage->text(), text);
    EXPECT_GE(dialog->lbMessage->box().bottom(), dialog->btn1->box().top());
    EXPECT_LE(dialog->lbMessage->box().top(), dialog->bgDialog->height());

    // A toast may drop the end of a long text but not its beginning, and its top must stay below
    // the upper edge of the screen at 720.
    for (const size_t length : {250, 1000}) {
        const std::string toast = "First " + text.substr(0, length);
        screens().showToast(toast);
        bench.run(1.4);
        const engine::Node* const box = bench.find(layers::toastTag);
        const engine::Label* const label = engine::as<engine::Label>(box->children().back().get());
        EXPECT_TRUE(label->text().starts_with("First")) << label->text();
        EXPECT_LE(box->toWorld(label->box().origin).y + label->height(), 720) << length;
    }
}
