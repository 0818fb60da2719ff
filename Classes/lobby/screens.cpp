/*
 * Gives the login, game list and lobby screens their factories and start-up, and leaves the other
 * handlers and refresh methods empty, so a call to one of those changes nothing. The game list
 * alone adds children here: the strip of games and a holder node. A click on a game enters through
 * `onGameItemClick`, goes on to `onSelectGame` and ends there.
 */
#include "lobby/GameListView.h"
#include "lobby/LobbyView.h"
#include "lobby/LoginView.h"
#include "ui/GameUIManager.h"

engine::Ref<LoginView> LoginView::create() {
    return engine::make<LoginView>();
}
bool LoginView::init() {
    return Layer::init();
}
void LoginView::onPlayNow(engine::Node*) {}
void LoginView::onLogin(engine::Node*) {}
void LoginView::autoLoginNoti() {}

engine::Ref<NodeGameList> NodeGameList::create() {
    return engine::make<NodeGameList>();
}
// Adds no items, so `listGameItem` is still empty afterwards and whoever walks it must cope with
// that.
bool NodeGameList::init() {
    return true;
}
void NodeGameList::updateStateGameItems() {}

engine::Ref<GameListView> GameListView::create() {
    return engine::make<GameListView>();
}
bool GameListView::init() {
    Layer::init();
    const auto strip = NodeGameList::create();
    add(strip);
    gameStrip = strip;
    const auto holder = engine::Node::create();
    // Hidden before it is added, so the layer doesn't hold it in a visible state at any moment.
    holder->setVisible(false);
    add(holder);
    lobbyHolder = holder;
    return true;
}
// The strip reports a game's number and no node, so `onSelectGame` gets null as its sender.
void GameListView::onGameItemClick(int gameId) {
    onSelectGame(nullptr, gameId);
}
void GameListView::onSelectGame(engine::Node*, int) {}
void GameListView::onPlayNow(engine::Node*) {}
void GameListView::onGameList() {}
void GameListView::updateListBet() {}
void GameListView::updateUIWithConfig() {}
void GameListView::updateStateGameItems() {}
void GameListView::updateMoney(int) {}
void GameListView::updateDotRed(int) {}
void GameListView::updatePromotionInfo() {}
void GameListView::setTimeGetMoney() {}
void GameListView::effectPromotionDay() {}
void GameListView::checkBtnBanner() {}
void GameListView::onAddGold(engine::Node*) {}
void GameListView::onDt(engine::Node*) {}
void GameListView::onTop(engine::Node*) {}
void GameListView::onMoneyOnline(engine::Node*) {}

engine::Ref<LobbyView> LobbyView::create() {
    return engine::make<LobbyView>();
}
bool LobbyView::init() {
    return Layer::init();
}
void LobbyView::update(float) {}
void LobbyView::reloadListBet() {}
void LobbyView::reloadListRoomVip() {}
void LobbyView::getupdateRoomVip() {}
void LobbyView::updateMoney() {}
void LobbyView::showInvite(const std::string&, int64_t, int, int64_t) {}
