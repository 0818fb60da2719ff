// The way from a game's icon to its lobby or to a table.
#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/HotUpdate.h"
#include "core/SoundManager.h"
#include "core/StringUtil.h"
#include "core/managers.h"
#include "engine/format.h"
#include "engine/log.h"
#include "engine/store.h"
#include "lobby/LobbyView.h"
#include "lobby/choice.h"
#include "lobby/gamelist/GameListView.h"
#include "network/LoginManager.h"
#include "network/SocketSend.h"
#include "network/seatRequests.h"
#include "popups/social/SystemMessage.h"
#include "table/GameRow.h"
#include "table/view/GameView.h"
#include "tracking/TrackingManager.h"
#include "tracking/VUQSocketIO.h"
#include "ui/widgets.h"

namespace {

constexpr int lobbyTag = 123432, changingServer = 1;  // tags
constexpr float secondsToChangeServer = 10;

std::string serverOf(int gameId) {
    const auto& servers = config().listServerIP;
    const auto server =
        std::find_if(servers.begin(), servers.end(), [&](auto& server) { return server->id == gameId; });
    return server == servers.end() ? "" : (*server)->ip;
}

// True if the game's pack has to be fetched first. The game opens by itself when that is done.
bool fetchPack(int gameId) {
    if (!hasContentPack(gameId)) return false;
    endPackUpdate();
    if (session().mapGameUpdated[gameId]) return false;
    screens().hotUpdate = HotUpdate::create(gameId);
    screens().rootNode->add(screens().hotUpdate);
    return true;
}

}  // namespace

void GameListView::onGameItemClick(int gameId) {
    ui::clicked("ClickSelectGame_%s", SOUNDS_CLICK_FEATURE_MP3);
    session().isPlayNowAfterLtv = false;  // left by a banner whose game didn't open
    onSelectGame(nullptr, gameId);
}

void GameListView::onSelectGame(engine::Node*, int gameId) {
    if (screens().gameView) return;  // a seat has come while this game's pack was fetched
    if (fetchPack(gameId)) return;
    if (user().ag <= 0) {
        screens().closeProgressLayer();
        return offerChips();
    }
    TrackingManager::SendTracking(TRACKING_TYPE::ClickPlayGame_);
    const std::string server = serverOf(gameId);
    engine::trace("Touch game %d %s", gameId, server.c_str());
    if (server.empty()) return screens().showConfirmDialog(CFS("show_join_error"), false);

    if (server != session().curGameIp) {
        if (session().miniGameCount > 0)
            return screens().showConfirmDialog(CFS("dang_choi_mini_game_ko_duoc_chon_game"), false);
        changeServer(server);
    }
    SocketSend::sendSelectGame(gameId);
    session().curGameId = gameId;
    engine::trace("click selectgame ok");
    screens().waitFor(Answer::game, true, 10);

    // Without a lobby the answer to the choice asks for a seat.
    gameSelected = !gameRow(gameId).hasLobby || user().vip == 0 || session().isPlayNowAfterLtv;
    if (!gameSelected) return openLobby(gameId);
    VUQSocketIO::getInstance()->emitSIOCCC("test", engine::format("ActionPlayNow_%d", gameId));
    lobbyHolder->setVisible(false);
    gameStrip->setVisible(true);
}

// The answer to the logout signs the player in on the other server.
void GameListView::changeServer(const std::string& server) {
    if (!session().isChangingServer) {
        formerServer = session().curGameIp;
        formerGame = session().curGameId;
    }
    session().isChangingServer = true;
    seatRequests::standUp();  // the other server may have a table of the same number
    stopActions(changingServer);
    run(engine::after(secondsToChangeServer, [this] { giveServerUp(CFS("show_join_error")); }),
        changingServer);
    session().curGameIp = server;
    SocketSend::sendLogout();
}

void GameListView::giveServerUp(const std::string& message) {
    if (!session().isChangingServer) return;
    session().isChangingServer = gameSelected = false;
    session().curGameIp = formerServer;
    session().curGameId = formerGame;
    onGameList();
    session().setCurView(views::gameList);
    LoginManager::loginGame(formerServer);
    screens().showConfirmDialog(message, false);
}

void GameListView::openLobby(int gameId) {
    if (screens().lobbyView) {
        screens().lobbyView->setVisible(true);
    } else {
        const auto lobby = LobbyView::create();
        lobby->setTag(lobbyTag);
        lobbyHolder->add(lobby);
        screens().lobbyView = lobby;
    }
    screens().lobbyView->rest(ui::glance);
    onLobby();
    screens().lobbyView->titleLabel->setText(StringUtil::upperStr(CFS(std::to_string(gameId))));

    // The levels of the last time show until the server answers.
    const std::string key = engine::format("ltv_%d", gameId), levels = engine::store::getText(key);
    if (levels.empty()) {
        config().listLtvData.clear();
    } else {
        engine::trace("ltv: %s %s", key.c_str(), levels.c_str());
        // The server that he leaves would hear his taps.
        if (!session().isChangingServer) screens().closeProgressLayer();
        config().handleLtvData(levels);
    }
    updateListBet();
    session().setCurView(views::lobby);
}

void GameListView::onPlayNow(engine::Node* sender) {
    engine::trace("on play now");
    ui::clicked("ClickPlayNow_%s", sender ? SOUNDS_CLICK_MP3 : nullptr);
    screens().waitFor(Answer::seat, true, 10);
    SocketSend::sendPlayNow(session().curGameId);
}

void GameListView::onLobby() {
    session().isInLobby = true;
    SoundManager::playSoundMusinLobby();
    lobbyHolder->setVisible(true);
    gameStrip->setVisible(false);
    lists().listPrivateData.clear();
    if (LobbyView* const lobby = screens().lobbyView) lobby->onUpdateTabWithConfig();
}

void GameListView::onGameList() {
    session().isInLobby = false;
    SoundManager::playSoundMusinGameList();
    lobbyHolder->setVisible(false);
    gameStrip->setVisible(true);
    updateUIWithConfig();
}

void GameListView::updateListBet() {
    SystemMessage::getInstance()->setYPosition(0, true);
    if (session().isChangeTable && !screens().gameView) {  // he has left the old table
        session().isChangeTable = false;
        screens().waitFor(Answer::seat, true, 10);
        SocketSend::sendChangeTable(session().stake, session().tableId);
        engine::trace("on change table ok");
    } else if (session().isInLobby) {
        if (LobbyView* const lobby = screens().lobbyView) lobby->reloadListBet();
    } else if (config().isLeaveTable || !screens().pendingLeaveReport.empty()) {
        session().setCurView(views::gameList);
        config().isLeaveTable = false;
    }
}
