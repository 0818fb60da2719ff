/*
 * Builds the scene, swaps login, game list and table on its root node, and does the manager's work
 * of each frame. init() prepares the scene; start(), a moment later, begins loading and adds the
 * manager itself to the scene, where update() counts the time without a packet and looks after
 * tracking, clicked notifications and share results. Screens are held weakly: the node tree keeps
 * them, and a null pointer tells the other functions that a screen isn't open.
 */
#include "ui/manager/GameUIManager.h"

#include "core/ConfigLoader.h"
#include "core/HotUpdate.h"
#include "core/JavaCall.h"
#include "core/LoadingConfig.h"
#include "core/Util.h"
#include "core/bounded.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/log.h"
#include "engine/store.h"
#include "lobby/LobbyView.h"
#include "lobby/LoginView.h"
#include "lobby/gamelist/GameListView.h"
#include "network/SocketSend.h"
#include "resources/ResourceCatalogue.h"
#include "table/GameRow.h"
#include "table/Player.h"
#include "table/view/GameView.h"
#include "tracking/TrackingManager.h"
#include "tracking/VUQSocketIO.h"
#include "tracking/banners/BannerView.h"
#include "ui/BasePopup.h"
#include "ui/ProgressLayer.h"
#include "ui/layers.h"
#include "ui/manager/notifications.h"
#include "ui/widgets.h"

namespace store = engine::store;

namespace {

constexpr const char* gameListName = "gameListView";

// What ends with a screen finds it forgotten already.
template <class Screen>
void close(engine::Weak<Screen>& screen) {
    // Holds the screen until remove() has returned, even if the tree had the last other reference.
    const engine::Ref<Screen> closing = screen.get();
    screen = nullptr;
    if (closing) closing->remove();
}

void loadSheets() {
    for (const char* sheet :
         {ANIMATION_NETWORK_NETWORK_PLIST, ANIMATION_LOAD_IC_PLIST, IMG_CARD_SPRITES_PLIST})
        engine::loadSheet(sheet);
}

}  // namespace

GameUIManager* GameUIManager::getInstance() {
    // The Ref is allocated and never deleted, so the manager lasts as long as the process and
    // isn't destroyed at exit. Callbacks here may therefore capture `this`.
    static const auto& instance = *new engine::Ref<GameUIManager>(new GameUIManager);
    return instance;
}

GameUIManager::GameUIManager() {
    loadSheets();
}

// --- Start

bool GameUIManager::init() {
    Layer::init();
    // Has to come before the new scene is built, so that nothing left from an earlier run works on
    // it.
    forgetFormerRun();
    const auto scene = engine::Node::create();
    engine::runScene(scene);
    GamePlayManager::getInstance();
    config().getInfoGame();

    const auto root = engine::Node::create();
    scene->add(root, layers::screens);
    rootNode = root;

    // Two launches in a row without a login: the stored configuration may be to blame.
    const int launches = bounded::next(store::getInt("count_load_config"));
    // A count above 1 goes back to 0 and sets "loadconfig", which makes start() leave out
    // startLoading(true). The next launch then counts afresh.
    store::set("count_load_config", launches > 1 ? 0 : launches);
    if (launches > 1) store::set("loadconfig", true);

    loadingConfig = LoadingConfig::getInstance();
    root->add(loadingConfig);
    listNotiView.clear();
    // The manager isn't in the scene until this has run.
    scene->run(engine::after(0.1f, [this] { start(); }));
    timeStartApp = Util::getMillisecondTimestamp();
    return true;
}

// This process may have run the game before. The end of a run forgets all sheets, and whatever the network
// still had to tell.
void GameUIManager::forgetFormerRun() {
    loadSheets();
    listRequestDownload.clear();
    avatarDownloads.clear();
    VUQSocketIO::getInstance()->stopSIO();
}

void GameUIManager::start() {
    if (!store::getBool("loadconfig")) loadingConfig->startLoading(true);
    loadingConfig->startLoading(false);
    engine::scene()->add(this);
    setUpdating(true);
    every(0.1f, "scheduleUpdateTime", [](float seconds) { session().scheduleUpdateTime(seconds); });
    // Every 20 minutes.
    every(1200, "getDataTopGamer", [this](float) { getDataTopGamer(); });
}

// --- Each frame

void GameUIManager::update(float seconds) {
    // These two come before the return below, so tracking is restarted and clicks are handled on
    // the login screen too.
    restartTracking(seconds);
    actOnNotification();
    const bool isLinkLost = session().timeWithoutPacket >= GamePlayManager::linkLost;
    // A negative time switches the count off. A waiting layer makes it stand still, unless the
    // limit has been reached already: then checkReconnect must still get its turn. A share result
    // waits along with it.
    if (session().timeWithoutPacket < 0 || (progressLayer && !isLinkLost) || loginView) return;
    session().timeWithoutPacket = session().timeWithoutPacket + seconds;
    checkReconnect();
    tellShareResult(seconds);
}

void GameUIManager::restartTracking(float seconds) {
    const auto channel = VUQSocketIO::getInstance();
    const bool isDown = !channel->getIsConnected() && !channel->getIsConnecting();
    // Only an unbroken time counts: a channel that is connected or connecting sets it back to 0.
    // After an attempt the count starts again, so attempts are at least 5 s apart.
    timeWithoutTracking = isDown ? timeWithoutTracking + seconds : 0;
    if (timeWithoutTracking < 5) return;
    timeWithoutTracking = 0;
    channel->startSIO();
}

// A notification that was clicked while the game ran.
void GameUIManager::actOnNotification() {
    const int clicked = idClickNotificationInApp;
    if (clicked != 1 && clicked != 2) return;
    // Forgotten before it is acted on, both here and in the store, so that the next frame doesn't
    // act on it again.
    idClickNotificationInApp = -1;
    store::remove("idClickNotificationInApp");
    if (loginView) {
        idClickNotification = clicked;  // for the game list
        loginView->autoLoginNoti();
    } else if (gameListView) {
        if (clicked == 2 && config().ismaqt) addPopupGiftCode(store::getText("giftcodenoti"));
        forgetNotificationClick();
    }
}

void GameUIManager::tellShareResult(float seconds) {
    // Any value but -1, 0 and 1 means that there is nothing to tell. A result is told after a
    // second of counted frames, then set to -2 so that it is told once.
    if (resultShareFB < -1 || resultShareFB > 1) return;
    timeResultShareFB += seconds;
    if (timeResultShareFB < 1) return;
    if (resultShareFB == 1) SocketSend::sendShareScreenshotSuccess();
    showToast(CFS(resultShareFB == 1   ? "txt_share_success"
                  : resultShareFB == 0 ? "txt_share_cancel"
                                       : "txt_share_error"));
    resultShareFB = -2;
    timeResultShareFB = 0;
}

// --- Screens

// The other screens go first: the new one becomes the current view.
void GameUIManager::showLogin() {
    clearAllPopup();
    lobbyView = nullptr;
    close(gameView);
    close(gameListView);
    // A login screen that is open already stays, with what has been typed into it.
    if (!loginView) {
        const auto login = LoginView::create();
        loginView = login;
        rootNode->add(login);
    }
    store::set("sio_fromlogin", true);
    VUQSocketIO::getInstance()->emitSIOCCC("test", "ClickLogOut");
}

void GameUIManager::showGameList() {
    lobbyView = nullptr;
    // The old list goes before a new one is made, so that only one child bears the name by which
    // showGame looks for it.
    close(gameListView);
    const auto games = GameListView::create();
    gameListView = games;
    games->setName(gameListName);
    rootNode->add(games);
    // The login goes last, when the list already stands on the root node.
    close(loginView);
}

void GameUIManager::showGame() {
    const int id = session().curGameId;
    // An id without a table returns before any screen is touched, so the player stays where he is.
    const GameRow* const game = playableGame(id);
    if (!game) {
        engine::log("There is no table for game %d", id);
        return;
    }
    // The list is only hidden, not closed: gameListView stays set while he is at the table, and
    // updateMoney goes on reaching it.
    if (engine::Node* games = rootNode->child(std::string_view(gameListName))) games->setVisible(false);
    // The old table ends before the new view is made, so the two never exist side by side in
    // gameView.
    close(gameView);
    const auto table = game->createView();
    gameView = table;
    table->rest(ui::glance);
    rootNode->add(table);
    session().setCurView(id);
    TrackingManager::SendTracking(TRACKING_TYPE::JoinTable_, "");
}

// Only the seat makes use of `delta`, as it keeps a sum of its own: 1000 and a delta of -200 make
// 800. The other views are merely told to refresh.
void GameUIManager::updateMoney(int64_t delta) {
    if (gameListView) gameListView->updateMoney(0);
    if (lobbyView) lobbyView->updateMoney();
    BasePopup::updateAllMoney();
    // At the five-card stud table the seat shows the chips on the table, not the player's.
    if (!gameView || gameView->game.hasChipsApart) return;
    if (Player* me = gameView->me) {
        me->updateMoney(me->money + delta, false);
        me->vip = user().vip;
    }
    gameView->updateVip();
}

void GameUIManager::setWakeLock(bool on) {
    JavaCall::setWakeLook(on);
}
