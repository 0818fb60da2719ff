// What the game list and its popups show and send. Answers come as the server would give them.
#include "core/managers.h"
#include "lobby/CreateTable.h"
#include "lobby/RegisterView.h"
#include "tests/support/lobby_fixture.h"
#include "ui/ProgressLayer.h"
#include "ui/widgets.h"

namespace {

struct GameList : testing::Test, LobbyFixture {
    GameList() {
        createAccount(1, 45'000);
        enter();
    }
    GameListView& games() { return *screens().gameListView; }
    // Empties the box first, so that what an earlier step typed isn't left in it.
    void write(engine::EditBox* box, const char* text) {
        box->setText("");
        bench.tap(box);
        bench.type(text);
    }
    // Opens the form afresh in the given mode and forgets the requests sent so far, so that counts
    // start with this form.
    void openRegister(const char* mode) {
        screens().clearAllSysPop();
        screens().addPopupRegister(mode);
        bench.run(0.5);
        server.forget();
    }
};

}  // namespace

TEST_F(GameList, CountsUpToNineOnItsBadges) {
    struct {
        int unread;
        bool isShown;
        const char* text;
        // Nine is the last number written out. Ten becomes "9+", drawn smaller so that it fits the
        // badge.
        float scale;
    } const cases[] = {{0, false, "0", 1}, {1, true, "1", 1}, {9, true, "9", 1}, {10, true, "9+", 0.85f}};
    user().countMail = 0;
    for (auto& [unread, isShown, text, scale] : cases) {
        screens().unreadPlayerMail = unread;
        games().updateDotRed(1);
        EXPECT_EQ(games().mailBadge->isVisible(), isShown) << unread;
        EXPECT_EQ(games().mailBadgeLabel->text(), text);
        EXPECT_EQ(games().mailBadgeLabel->scale(), scale);
    }
    screens().worldChatCount = 4;
    // The argument names the badge to refresh: 3 leaves the chat badge as it was, though four
    // messages wait, and 2 brings it up.
    games().updateDotRed(3);
    EXPECT_FALSE(games().chatBadge->isVisible());
    games().updateDotRed(2);
    EXPECT_TRUE(games().chatBadge->isVisible());
}

TEST_F(GameList, OpensTheSupportPageOnceForADoubleTap) {
    config().is_bl_fb = true;
    config().u_chat_fb = "https://example.com/support";
    // Both taps fall in the same moment, with no time on the clock between them.
    for (int taps = 2; taps > 0; --taps) bench.tap(games().supportButton->worldPlace());
    EXPECT_EQ(bench.openedUrls.size(), 1u);
}

TEST_F(GameList, CountsDownToTheTimedRewardAndPaysItOnce) {
    // The server keeps silent on this request, so the countdown runs on the values set here alone.
    server.answers["promotion_info"] = {};
    rewards() = {.t = 2, .no = 500, .onlinePolicy = {.numberP = 6, .timeWaiting = {}, .chipBonus = {}}};
    games().setTimeGetMoney();
    EXPECT_EQ(games().onlineRewardLabel->text(), "00:00:02");
    bench.run(1.05);
    EXPECT_EQ(games().onlineRewardLabel->text(), "00:00:01");
    const int asked = server.count("promotion_info");
    bench.run(1);
    EXPECT_EQ(games().onlineRewardLabel->text(), "00:00:00");
    // Reaching zero doesn't ask at once. The request follows within the next three seconds, and
    // just one of them.
    EXPECT_EQ(server.count("promotion_info"), asked);
    bench.run(3);
    EXPECT_EQ(server.count("promotion_info"), asked + 1);

    // A reward is waiting now. The place of the button is noted beforehand, so that the second tap
    // lands on the same spot although the button is already disabled.
    rewards().online = 500;
    games().setTimeGetMoney();
    const engine::Point gift = games().onlineRewardButton->toWorld(games().onlineRewardButton->centre());
    server.answers["promotion"] = {R"({"evt":"promotion","G":1000,"TO":60,"T":3})"};
    server.forget();
    bench.tap(gift);
    EXPECT_FALSE(games().onlineRewardButton->isEnabled());
    bench.tap(gift);
    bench.run(4);
    EXPECT_EQ(server.count("promotion"), 1);
    EXPECT_EQ(server.last("promotion"), R"({"evt":"promotion","T":3,"G":500})");
    // The 500 that were asked for are added to the 45,000, not the 1,000 in the answer. The
    // answer's TO starts the next countdown.
    EXPECT_EQ(user().ag, 45'500);
    EXPECT_EQ(games().chipLabel->text(), "45,500");
    EXPECT_TRUE(games().countdownRunning);
}

TEST_F(GameList, AsksAGuestForANameOnceHeComesBack) {
    // A guest's name together with a "play now" login. The list has been open once since the
    // setup, so showing it again counts as coming back.
    user().name = "te.5678";
    session().isLoginPlayNow = true;
    screens().showGameList();
    bench.run(1.6);
    EXPECT_TRUE(bench.shows(CFS("txt_protect_account")));
}

TEST_F(GameList, MakesPrivateTablesOnlyWithAPassword) {
    session().curGameId = 9009;
    screens().addPopupCreateTable();
    bench.run(0.5);
    CreateTable& popup = *CreateTable::getInstance();
    // The popup starts at the lowest stake, so there is nothing below it; one step up is 500.
    EXPECT_FALSE(popup.minusButton->isEnabled());
    bench.tap(popup.plusButton.get());
    EXPECT_EQ(popup.stakeLabel->text(), "500");
    // Ticking the box makes the table private. Without a password the button then brings a warning
    // and no request, and the popup stays open for a second try.
    for (auto& child : popup.bgPopup->children()) {
        if (auto* box = engine::as<engine::CheckBox>(child)) bench.tap(box);
    }
    bench.tap(popup.createButton.get());
    bench.run(0.4);
    EXPECT_TRUE(bench.shows(CFS("txt_pass_create_private")));
    bench.tap("OK");
    bench.run(0.4);
    bench.tap(popup.passwordBox.get());
    bench.type("1234");
    bench.tap(popup.createButton.get());
    ASSERT_TRUE(bench.runUntil([] { return screens().gameView; }));
    EXPECT_EQ(server.last("1"), R"({"idevt":1,"M":500,"N":"","P":"1234"})");
    bench.run(0.5);
    EXPECT_FALSE(CreateTable::getInstance());
}

TEST_F(GameList, OffersOnlyStakesThatThePlayerCanPay) {
    screens().addPopupCreateTable();
    bench.run(0.5);
    CreateTable& popup = *CreateTable::getInstance();
    // Steps through the levels until plus is disabled at the highest. The create button has to
    // follow the 45,000 chips on each of them; the top level costs more than that and is checked
    // after the loop.
    while (popup.plusButton->isEnabled()) {
        EXPECT_EQ(popup.createButton->isEnabled(), popup.levels[popup.levelIndex]->minAgCon <= 45'000);
        popup.plusButton->click(popup.plusButton);
    }
    EXPECT_EQ(popup.levelIndex, int(popup.levels.size()) - 1);
    EXPECT_FALSE(popup.createButton->isEnabled());

    // With no levels there is no stake to create a table with, but the popup must still open.
    config().listLtvData.clear();
    screens().addPopupCreateTable();
    EXPECT_FALSE(CreateTable::getInstance()->createButton->isEnabled());
}

TEST_F(GameList, SendsNamesAndPasswordsAsTyped) {
    openRegister("REGISTER");
    RegisterView& popup = *RegisterView::getInstance();
    bench.tap(popup.sendButton.get());
    bench.run(0.4);
    EXPECT_TRUE(bench.shows(CFS("login_empty")));
    bench.tap("OK");
    bench.run(0.4);
    write(popup.firstBox, "Dara7");
    write(popup.secondBox, "Secret1");
    // Differs from the second box in one capital letter, which is enough to be refused. Nothing
    // may be sent until both boxes agree.
    write(popup.thirdBox, "secret1");
    bench.tap(popup.sendButton.get());
    bench.run(0.4);
    EXPECT_TRUE(bench.shows(CFS("reg_not_pass")));
    bench.tap("OK");
    bench.run(0.4);
    EXPECT_EQ(server.count("202"), 0);
    write(popup.thirdBox, "Secret1");
    bench.tap(popup.sendButton.get());
    bench.run(0.4);
    EXPECT_EQ(json::text(json::parse(server.last("202")), "name"), "Dara7");
    EXPECT_EQ(json::text(json::parse(server.last("202")), "pass"), "Secret1");

    openRegister("CHANGEPASS");
    RegisterView& next = *RegisterView::getInstance();
    write(next.firstBox, "word");
    write(next.secondBox, "New1");
    write(next.thirdBox, "New1");
    // The place is noted before the first tap, so that the second one hits the same spot whatever
    // the popup does meanwhile. The password may still be sent only once.
    const engine::Point send = next.sendButton->toWorld(next.sendButton->centre());
    bench.tap(send);
    bench.tap(send);
    bench.run(0.4);
    EXPECT_EQ(server.last("changepass"), R"({"evt":"changepass","OP":"word","NP":"New1"})");
    EXPECT_EQ(server.count("changepass"), 1);
    EXPECT_FALSE(screens().progressLayer);
}
