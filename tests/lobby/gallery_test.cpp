// The screens from the first start to a chair at a table as pictures.
#include "tests/support/gallery.h"
#include "core/DataPopupManager.h"
#include "table/chat/ChatText.h"
#include "tests/support/lobby_fixture.h"
#include "ui/manager/popups.h"

namespace {

class Gallery : public GalleryOf<LobbyFixture> {
protected:
    Gallery() : GalleryOf("lobby", screen(20)) {}

    // Stores the language before the app starts, so that it doesn't have to be chosen on the
    // screen first. Call it before openForm or enter.
    void speak() { engine::store::set("language_client", GetParam().language); }
    // Builds the popup from its table row and adds it straight to the game list, without the
    // button that would normally open it. It is closed again after the picture, because the next
    // one would otherwise show both. The kind must have a row.
    void show(const char* name, POPUP_TYPE kind, const char* mode = "") {
        const PopupRow& row = *popupRow(kind);
        screens().gameListView->add(row.create({.text = mode}, row.effect), row.z);
        bench.run(0.6);
        picture(name);
        GameUIManager::livePopup(kind)->onBack();
        bench.run(0.6);
    }
};

}  // namespace

INSTANTIATE_TEST_SUITE_P(Lobby, Gallery, editions(), editionName);

TEST_P(Gallery, FirstStart) {
    bench.start<AppDelegate>();
    bench.runUntil([] { return screens().loginView; });
    bench.run(2);
    picture("language");
    bench.tap(GetParam().language);
    bench.runUntil([] { return screens().gameListView; });
    // The icons slide in and hear no taps until they stand still, so choose has to wait for them.
    bench.run(2.1);
    picture("gameList");
    choose(9009);
    bench.run(0.1);
    picture("pack");
    // The pack is loaded on the way to the table, hence the longer limit.
    ASSERT_TRUE(bench.runUntil([] { return screens().gameView; }, 30));
    bench.run(1);
    picture("table");
}

TEST_P(Gallery, Login) {
    speak();
    openForm();
    picture("form");
    bench.tap("img/login/btn_close.png");
    bench.run(1.1);
    picture("login");
}

TEST_P(Gallery, Lobby) {
    speak();
    createAccount(3, 1'234'567);
    enter();
    // Set by hand, so that the badges show both a plain number and a count above nine.
    screens().unreadPlayerMail = 3;
    screens().worldChatCount = 12;
    config().isHavePromotion = config().isHaveGold = true;
    screens().gameListView->updateDotRed(1);
    screens().gameListView->updateDotRed(2);
    bench.run(2.1);
    // Popups that came up after the login would cover the list.
    screens().clearAllSysPop();
    picture("gameListFull");
    ChatText::create()->showChatWorld("Sokha", "Who plays Tien Len with me tonight?");
    ChatText::create()->showChatWorld("Dara", "សួស្តី! Good luck");
    bench.run(0.5);
    picture("worldChat");

    // Counts the game's pack as loaded, so that the lobby opens at once.
    session().mapGameUpdated[9009] = true;
    openLobby(9009);
    bench.run(1);
    picture("lobbyRooms");
    bench.tap(StringUtil::upperStr(CFS("txt_select_table")));
    bench.run(0.5);
    picture("lobby");
    show("create", POPUP_TYPE::CREATE_TABLE);
    show("join", POPUP_TYPE::JOIN_TABLE);
    show("invite", POPUP_TYPE::INVITE_FRIEND);
    show("register", POPUP_TYPE::REGISTER, "REGISTER");
    show("rename", POPUP_TYPE::REGISTER, "RENAME");
    show("password", POPUP_TYPE::REGISTER, "CHANGEPASS");
    screens().lobbyView->showInvite("Sopheap", 1000, 7, 88'000'027);
    bench.run(0.5);
    picture("invitation");
}
