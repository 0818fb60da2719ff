// The whole system as a newcomer meets it, by taps and in one process: the first start, every game for a
// round, every popup, and the way out.
#include <gtest/gtest.h>

#include <set>

#include "core/ConfigLoader.h"
#include "core/HotUpdate.h"
#include "engine/host.h"
#include "engine/log.h"
#include "lobby/LobbyView.h"
#include "popups/social/profile/FriendsProfileView.h"
#include "popups/social/profile/ProfileView.h"
#include "practice/table.h"
#include "table/Player.h"
#include "table/PlayerView.h"
#include "tests/support/gallery.h"
#include "tests/support/memory.h"
#include "tests/system/touch_targets.h"
#include "tests/system/way_back.h"
#include "ui/Avatar.h"
#include "ui/manager/popups.h"

namespace {

// The games that have popups of their own at the table; the first is also the one whose lobby is
// visited.
constexpr int tienLenId = 9009, mauBinhId = 8044, shanId = 8802;
// In the bench's time, not the machine's. The 900 s hold for each single wait in `actUntil`, so
// the lobby, the seat and the round's end each get the full span.
constexpr double secondsOfEffect = 1, secondsBetweenDrawings = 10, secondsForAGame = 900;
// Measured above what the blank screen needs, not as the size of the whole process.
constexpr int mostMegabytesOfGame = 52;

// The test's end checks this list both ways: a kind that is missing here must have been visited,
// and a kind that stands here must not have been.
const std::set<POPUP_TYPE> popupsWithoutButton = {
    POPUP_TYPE::RANK,           // only the number of a view
    POPUP_TYPE::RANK_GAME,      // the same
    POPUP_TYPE::INVITE_FRIEND,  // no screen offers it
};

// Has the graphics driver take what it needs for any picture.
class BlankScreen : public engine::Application {
public:
    // An opaque black layer is enough to make the driver draw a full frame, and what is allocated
    // after it serves as the zero point for the games.
    bool launchFinished() override {
        engine::setView(engine::View::create("Blank"));
        engine::runScene(engine::ColorLayer::create({0, 0, 0, 255}));
        return true;
    }
    void toBackground() override {}
    void toForeground() override {}
};

// The sanitizers' own memory would hide the game's, so nothing is drawn or measured under them.
class Newcomer : public testing::Test, protected PlayFixture {
protected:
    // The callback runs along with the bench. It draws before it measures, so what a drawing
    // allocates counts towards the peak. Under sanitizers `megabytes` stays 0, and the limit in
    // `playGame` can't be exceeded.
    Newcomer() : PlayFixture({.isDrawing = !isSanitized, .framesPerSecond = 30}) {
        useHeapAsDesktopProgram();
        setenv("LP_NUM_THREADS", "0", 1);  // the software rasteriser's threads free memory when they like
        engine::setTracing(false);         // so the log has only what went wrong
        bench.alongside([this] {
            if (bench.now() >= lastDrawing + secondsBetweenDrawings) draw();
            if (!isSanitized) megabytes = std::max(megabytes, allocatedMegabytes());
        });
    }

    // --- The story

    void startForTheFirstTime() {
        // The blank application has to be started, drawn and measured before the real one.
        // Otherwise the driver's share would be charged to every game.
        bench.start<BlankScreen>();
        draw();
        megabytesWithoutGame = allocatedMegabytes();
        bench.start<AppDelegate>();
        await("the language question", [this] { return bench.shows("EN"); });
        bench.run(2 * secondsOfEffect);
        tap("EN");  // which also signs him in, as a new guest
        await("the game list", [] { return screens().gameListView; });
        returnToGameList();
    }

    // The daily bonus is for those who come back.
    void playNowAgain() {
        // Kept from before the tap, since signing in again must lead to the same guest and not
        // create another.
        const int64_t guest = user().userId;
        tap(IMG_LOGIN_BTN_PLAYNOW_PNG);
        await("the daily bonus", [] { return screens().livePopup(POPUP_TYPE::DAILY_BONUS); });
        EXPECT_EQ(user().userId, guest);
        bench.run(secondsOfEffect);
        draw();
        // This popup is closed by taking the bonus, so the button is given here instead of leaving
        // it to the usual close button.
        close(POPUP_TYPE::DAILY_BONUS, CFS("receive"));
        returnToGameList();
    }

    // Plays one round from the game list and back. The count of rounds is read before he sits
    // down, so the wait for the end can't be met by rounds of earlier games.
    void playGame(const TapPlayer& game) {
        player = game;
        const int rounds = me().rounds;
        // Without a VIP level the lobby step is skipped, and `actUntil` finds its own way to a
        // seat.
        if (gameRow(game.gameId).hasLobby && me().vip > 0) enterLobby();
        actUntil("a seat", [this] { return screens().gameView && myTable(); });
        // A game with a content pack must have been marked as updated by the time he sits, and one
        // without a pack must not be.
        EXPECT_EQ(session().mapGameUpdated[game.gameId], hasContentPack(game.gameId));
        // Reset only once he is seated, so the peak belongs to this table and not to the list, the
        // lobby or the game before. It is compared after the table's popups, which therefore count
        // too.
        megabytes = 0;
        EXPECT_EQ(screens().gameView->game.id, game.gameId);
        actUntil("the end of a round", [&] { return me().rounds > rounds; });
        EXPECT_EQ(watchResult(), "");
        visitPopupsOfTable();
        EXPECT_LT(megabytes - megabytesWithoutGame, mostMegabytesOfGame);
        std::printf("Game %d: at most %d MB\n", game.gameId, megabytes - megabytesWithoutGame);
        returnToGameList();
    }

    // Lobbies ask for the VIP level that his first round gives him.
    void enterLobby() {
        actUntil("the lobby", [] { return screens().lobbyView && screens().lobbyView->isShown(); });
        bench.run(secondsOfEffect);
    }

    // Games other than these three have nothing to visit here and fall through.
    void visitPopupsOfTable() {
        if (player.gameId == tienLenId) {
            visit(POPUP_TYPE::PLAYER_PROFILE, screens().gameView->me->view.get());
        } else if (player.gameId == mauBinhId) {
            visit(POPUP_TYPE::BINH_JACKPOT, IMG_GAME_COMMON_JACKPOT_PNG);
            visitRules(POPUP_TYPE::BINH_RULE);
        } else if (player.gameId == shanId) {
            visitRules(POPUP_TYPE::SHAN_RULE);
        }
    }

    // The rules' button is part of the table's menu, so the menu has to be opened first.
    void visitRules(POPUP_TYPE kind) {
        tap(screens().gameView->btnMenu.get());
        visit(kind, IMG_GAME_MENU_GROUP_MENU_RULE_PNG);
    }

    // The reference is held through two returns to the list, so this relies on the same list view
    // staying alive until the last line.
    void visitPopupsOfGameList() {
        const GameListView& games = *screens().gameListView;
        visit(POPUP_TYPE::SHOP, games.shopButton.get());
        visit(POPUP_TYPE::SEND_GIFT, games.sendGiftButton.get());
        visit(POPUP_TYPE::FREE_CHIP, games.freeChipButton.get());
        visit(POPUP_TYPE::GIFT_CODE, games.giftCodeButton.get());
        visit(POPUP_TYPE::SETTING, games.menuButton.get());
        visit(POPUP_TYPE::CHAT_WORLD, games.chatButton.get());
        visit(POPUP_TYPE::MAIL, games.mailButton.get());
        visit(POPUP_TYPE::CASH_OUT, games.cashOutButton.get());
        visit(POPUP_TYPE::MISSION, games.missionButton.get());
        visit(POPUP_TYPE::FEEDBACK, games.supportButton.get());

        // While a reward is due, a tap on this button collects it. Only with the countdown running
        // does the same button open the popup, so the reward is taken first.
        if (!games.countdownRunning) tap(games.onlineRewardButton.get());  // collects what is due
        returnToGameList();
        visit(POPUP_TYPE::COUNT_DOWN, games.onlineRewardButton.get());

        // The registration opens on top of the profile, whose instance provides the button, so the
        // profile is closed last.
        open(POPUP_TYPE::PROFILE, games.avatarNode.get());
        visit(POPUP_TYPE::REGISTER, ProfileView::getInstance()->accountButton.get());
        close(POPUP_TYPE::PROFILE);

        // Three popups deep: the ranking, a friend's profile from one of its rows, and the chat
        // from there. They are closed in the reverse order, because each needs the one beneath it.
        open(POPUP_TYPE::TOP, games.topButton.get());
        tap(reachable(IMG_POPUP_TOP_GAME_BTN_SHOW_RANK_PNG));
        open(POPUP_TYPE::FRIEND_PROFILE, reachable(IMG_POPUP_MAIL_BG_DARK_PNG));
        visit(POPUP_TYPE::CHAT_FRIEND, FriendsProfileView::getInstance()->btnChat.get());
        close(POPUP_TYPE::FRIEND_PROFILE);
        close(POPUP_TYPE::TOP);
        returnToGameList();
    }

    // Goes through the lobby of one game, which needs the VIP level from a round played earlier.
    void visitPopupsOfLobby() {
        player = tapPlayer(tienLenId);
        enterLobby();
        visit(POPUP_TYPE::CREATE_TABLE, screens().lobbyView->createTableButton.get());

        // The table is set up directly on the server, with a password and an end 60'000 ahead on
        // the server's clock. Searching for its id then has to bring up the question for the
        // password.
        practice::Table& locked = server.open(tienLenId, 100);
        locked.password = "secret";
        locked.openUntil = server.now() + 60'000;
        tap(screens().lobbyView->findTableBox.get());
        bench.type(std::to_string(locked.id));
        bench.key(engine::Key::enter);
        visit(POPUP_TYPE::JOIN_TABLE, IMG_LOBBY_BTN_SEARCH_PNG);
        returnToGameList();
    }

    // Leaving is complete only when the login screen shows, the list view is gone and the server
    // has lost the link. The last may take some frames, so it is awaited.
    void signOut() {
        open(POPUP_TYPE::SETTING, screens().gameListView->menuButton.get());
        tap(CFS("txt_logout"));
        EXPECT_TRUE(bench.shows(IMG_LOGIN_BTN_PLAYNOW_PNG));
        EXPECT_FALSE(screens().gameListView);
        await("the end of the link", [this] { return !currentServer().hasLink(); });
    }

    // Every return is also a checkpoint: the balance has to agree, and the log and the sounds
    // since the last checkpoint have to be clean.
    void returnToGameList() {
        require(findWayBack(*this, chance), "the game list");
        EXPECT_EQ(balanceDifference(*this), "");
        expectNothingMissing();
    }

    // Without a sound device no sound is read, so none would be logged.
    void expectNothingMissing() {
        // The log and the list of sounds are emptied after the check, so a fault is reported once,
        // at the first checkpoint after it, and not again at each later one.
        EXPECT_EQ(bench.log(), std::vector<std::string>());
        bench.clearLog();
        for (auto& sound : std::exchange(bench.playedSounds, {}))
            EXPECT_TRUE(engine::files::exists(sound)) << sound;
    }

    // Filled by `close` and not by `open`, so a popup counts only when it has also gone away
    // again.
    std::set<POPUP_TYPE> visited;

private:
    // --- Its verbs. What doesn't come about ends the test, with the screen as it stands.

    void require(bool isSo, const std::string& what) const {
        // Throws instead of using an expectation, because an expectation in a helper would let the
        // story go on from a screen that it doesn't know.
        if (!isSo) throw std::runtime_error("Waited in vain for " + what + ":\n" + bench.tree());
    }
    void await(const std::string& what, const std::function<bool()>& isSo) {
        require(bench.runUntil(isSo), what);
    }
    // The condition is tested before each action, so nothing is done if it already holds. Begun at
    // 100 s, the wait fails at 1000 s. Popups are cleared before acting, and failing to clear them
    // ends the test as well.
    void actUntil(const std::string& what, const std::function<bool()>& isSo) {
        for (const double end = bench.now() + secondsForAGame; !isSo(); act()) {
            require(bench.now() < end, what);
            if (isAnythingOpen())
                require(closePopups(bench, chance), "a free screen");  // by taps, unlike `act`
        }
    }
    // The pause lets the effects of a tap play out before the next verb looks at the screen.
    void tap(const Bench::What& button) {
        bench.tap(button);
        bench.run(secondsOfEffect);
    }

    // Of the rows of a list, one that is in sight.
    engine::Node* reachable(const char* picture) const {
        // A row qualifies only if the place where it can be touched is its own centre. The first
        // such row is taken, and having none ends the test.
        const TouchTargets targets = TouchTargets::onScreen();
        const std::vector<engine::Node*> rows = bench.all(picture);
        const auto row = std::ranges::find_if(
            rows, [&](engine::Node* row) { return targets.placeOf(row) == row->toWorld(row->centre()); });
        require(row != rows.end(), picture);
        return *row;
    }

    static std::string nameOf(POPUP_TYPE kind) { return "popup " + std::to_string(int(kind)); }
    void open(POPUP_TYPE kind, const Bench::What& button) {
        // If the popup were already there, the wait below would succeed at once and prove nothing
        // about the button.
        require(!screens().livePopup(kind), "a screen without " + nameOf(kind));
        tap(button);
        await(nameOf(kind), [kind] { return screens().livePopup(kind); });
        draw();
    }
    void close(POPUP_TYPE kind, const Bench::What& button) {
        // Taken before the tap, as afterwards there may be no live popup to ask for. The weak
        // pointer covers both ends: the popup is destroyed, or it still exists but has left the
        // screen.
        const engine::Weak<BasePopup> popup = screens().livePopup(kind);
        tap(button);
        await("the end of " + nameOf(kind), [&] { return !popup || !popup->parent(); });
        visited.insert(kind);
    }
    // A popup that has closed by itself since it was opened is a failure here.
    void close(POPUP_TYPE kind) {
        require(screens().livePopup(kind), nameOf(kind) + " to stay open");
        engine::Button* const button = screens().livePopup(kind)->btnClose;
        // Popups that hide their close button are left by the back arrow.
        button->isVisible() ? close(kind, button) : close(kind, IMG_POPUP_BASE_ICON_BACK_PNG);
    }
    void visit(POPUP_TYPE kind, const Bench::What& button) {
        open(kind, button);
        close(kind);
    }

    // The time is noted even when nothing is drawn, so the callback keeps to its interval under
    // sanitizers too.
    void draw() {
        lastDrawing = bench.now();
        if (!isSanitized) engine::host::rasterise();
    }

    // Default-constructed, so it has the standard's fixed seed, and each run draws the same
    // numbers.
    std::mt19937 chance;
    double lastDrawing = 0;
    int megabytes = 0;  // the most in any frame at the present table
    int megabytesWithoutGame = 0;
};

}  // namespace

// The order matters. The rounds come first because they give the VIP level for the lobby, and the
// daily bonus can be visited only after signing out and in again.
TEST_F(Newcomer, PlaysEveryGameOpensEveryPopupAndSignsOut) {
    startForTheFirstTime();
    for (const GameRow& game : gameRows()) {
        SCOPED_TRACE(engine::format("Game %d", game.id));
        if (playableGame(game.id)) playGame(tapPlayer(game.id));
    }
    visitPopupsOfLobby();
    visitPopupsOfGameList();
    signOut();
    playNowAgain();
    signOut();

    // Signing out makes no such check itself, so this covers what happened since the last game
    // list.
    expectNothingMissing();
    for (const PopupRow& row : popupRows()) {
        // Exactly one of the two must be true. An unvisited, listed kind gives false and true and
        // passes; a visited, listed one gives true twice and fails, which keeps the list from
        // going stale.
        EXPECT_NE(visited.contains(row.kind), popupsWithoutButton.contains(row.kind))
            << "Popup " << int(row.kind) << " must be either visited or listed with a reason.";
    }
}
