// At 960 x 720 everything is still in reach.
#include "tests/support/lobby_fixture.h"

namespace {

struct NarrowScreen : testing::Test, LobbyFixture {
    NarrowScreen() : LobbyFixture({.width = 960}) {}
};

}  // namespace

TEST_F(NarrowScreen, TheAccountFormCanBeClosed) {
    openForm();
    const engine::Node* const close = bench.find("img/login/btn_close.png");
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
    EXPECT_LE(lobby.createTableButton->box().right(), lobby.playNowButton->box().left());
    EXPECT_LE(lobby.playNowButton->box().right(), lobby.findTableBox->box().left());
}

TEST_F(NarrowScreen, ADialogsTextStaysOnItsPanel) {
    start();
    std::string text;
    for (int words = 1; words < 40; ++words) {
        text += "word ";
        const DialogUtil* const dialog = screens().showWarningDialog(text, "OK");
        EXPECT_LE(dialog->lbMessage->width(), dialog->bgDialog->width() - 40) << words;
    }
}
