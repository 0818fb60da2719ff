// Watches whether the server still speaks, and signs in again when it doesn't.
#include "core/ConfigLoader.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/format.h"
#include "engine/log.h"
#include "lobby/LoginView.h"
#include "lobby/gamelist/GameListView.h"
#include "network/LoginManager.h"
#include "table/view/GameView.h"
#include "ui/layers.h"
#include "ui/widgets.h"

namespace {

void removeNetworkIcon() {
    engine::scene()->removeChild(layers::networkTag);
}

}  // namespace

void GameUIManager::checkReconnect() {
    // While the server is being changed nothing below runs, so the silence can't start a second
    // sign-in.
    if (session().isChangingServer) return;
    const float silent = session().timeWithoutPacket;  // seconds
    // The ranges leave gaps on purpose of the count: 22 seconds tells the player, 17 shows the
    // icon, 3 only marks the network as slow, while 0.5 or 10 does nothing. Exactly 25 still
    // counts as telling.
    if (silent > 25) {
        engine::log("time wihout ping3 %f", silent);
        closeProgressLayer();  // no answer will come, nor one to a login
        session().isLoggingIn = false;
        reconnectGame();
        // Lies below every range above, so the sign-in isn't started again on the next check.
        session().timeWithoutPacket = -1;
        removeNetworkIcon();
    } else if (silent >= 20) {
        tellNetworkState();
    } else if (silent > 15) {
        showNetworkIcon();
    } else if (silent > 1 && silent < 5) {
        session().isSlowNetwork = true;
    }
}

void GameUIManager::showNetworkIcon() {
    const std::string first = engine::format(NETWORK_NETWORK_D_PNG, 0);
    // This may be called again while the icon is up; the tag keeps it to one.
    if (engine::scene()->child(layers::networkTag) || !engine::hasFrame(first)) return;
    const auto icon = engine::Sprite::fromFrame(first);
    icon->setTag(layers::networkTag);
    icon->add(ui::notice({100, 100}), icon->centre(), -1);
    std::vector<std::string> phases;
    for (int i = 0; i < 4; ++i) phases.push_back(engine::format(NETWORK_NETWORK_D_PNG, i));
    icon->run(engine::forever(engine::frames(phases, 0.8f)));
    engine::scene()->add(icon, ui::at(1, 1) - engine::Point{60, 60}, layers::networkIcon);
}

void GameUIManager::tellNetworkState() {
    if (!config().checkInternetConnection()) {
        showToast(CFS("err_network"));
        // Once this is set, a later call that finds the internet back can say that the game is
        // reconnecting.
        session().isSlowNetwork = true;
    } else if (session().isSlowNetwork) {
        showToast(CFS("reconnecting"));
    }
}

void GameUIManager::reconnectGame() {
    if (session().isLogout) return;
    if (loginView) {
        clearAllPopup();
        // The login screen stays, but a login that has failed isn't repeated unasked.
        if (isLoginFailed) return;
    } else {
        backToLogin();
    }
    LoginManager::reconnect();
}

void GameUIManager::backToLogin() {
    clearAllPopup();
    // The pointers are cleared before the nodes go, so code that tests gameView or gameListView
    // finds no screen that is being taken down.
    listDialog.clear();
    inviteDialog = nullptr;
    lobbyView = nullptr;
    gameView = nullptr;
    gameListView = nullptr;
    if (rootNode) rootNode->removeAll();
    session().isReconnected = true;
    showLogin();
}

void GameUIManager::forceLogOut(const std::string& message) {
    showConfirmDialog(message);
}
