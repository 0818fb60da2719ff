// The ways off a table. The player asks, at once or for the end of the round; the server confirms; then
// `leave` closes the table.
#include "core/ConfigLoader.h"
#include "core/SoundManager.h"
#include "core/managers.h"
#include "engine/json.h"
#include "engine/log.h"
#include "lobby/LobbyView.h"
#include "lobby/choice.h"
#include "lobby/gamelist/GameListView.h"
#include "network/SocketSend.h"
#include "table/Player.h"
#include "table/view/GameView.h"
#include "tracking/Tracking.h"
#include "tracking/TrackingManager.h"
#include "tracking/VUQSocketIO.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr int longestWait = 20;  // seconds for a round whose end doesn't come

void offerChipsIfPoor() {
    const auto& levels = config().listLtvData;
    const int64_t needed = levels.empty() ? 0 : levels[0]->minAgCon;
    if (user().ag < std::max<int64_t>(needed, 1)) offerChips();
}

}  // namespace

void GameView::onBackClick(Node*) {
    ui::clicked("ClickBackGame_%s", SOUNDS_CLICK_FEATURE_MP3);
    TrackingManager::SendTracking(TRACKING_TYPE::ClickBack_);
    isRegisterLeave = !isRegisterLeave;
    btnBack->setFlipX(isRegisterLeave);
    btnBack->setOpacity(isRegisterLeave ? 150 : 255);
    hideGroupMenu();
    if (!mustStay()) return SocketSend::sendBackGame();
    screens().showToast(CFS(isRegisterLeave ? "minidice_sign_leave_table" : "minidice_unsign_leave_table"));
}

void GameView::onDoiBanClick(Node*) {
    ui::clicked("ClickChangeTable_%s", nullptr);
    if (mustStay()) {
        ui::clicked("", SOUNDS_CLICK_FEATURE_MP3);
        hideGroupMenu();
        screens().showToast(CFS("txt_intable"));
        session().isChangeTable = false;
        return;
    }
    session().isChangeTable = true;
    onBackClick(nullptr);
}

// The server has let me go. What the round still shows is seen to its end; a round whose end will never be
// told is not waited for.
void GameView::leave() {
    const Ref<GameView> self(this);  // it has more to say when it is off the screen
    const bool isEndOfRoundShown = session().listDelayEvt.isHeld();
    if (mustStay() && (isEndOfRoundShown || ++leaveTries < longestWait)) {
        ownTicks->every(1, "leave", [this](float) { leave(); });
    } else {
        close();
    }
    tellIfKicked();
}

void GameView::close() {
    ownTicks->stopTick("leave");
    if (me) Tracking::sendLeaveTable(me->money, int(betMoney));
    remove();
    screens().gameView = nullptr;
    config().isLeaveTable = true;
    if (!screens().gameListView) {
        screens().showGameList();
    } else {
        screens().gameListView->setVisible(true);
        screens().gameListView->rest(ui::glance);
    }
    if (screens().lobbyView) screens().lobbyView->getupdateRoomVip();
    SoundManager::isMusicTurnOn() ? SoundManager::setTurnOnMusic(false) : SoundManager::setTurnOffMusic();
    sendLeaveTracking();
    session().setCurView(views::lobby);
    SocketSend::sendPromotionInfo();
    if (screens().gameListView) screens().gameListView->updateListBet();
    offerChipsIfPoor();
}

void GameView::tellIfKicked() const {
    if (!TrackingManager::isTracking(TRACKING_TYPE::KickNotEnoughChip_)) return;
    for (auto& level : config().listLtvData) {
        if (level->mark != betMoney || level->ag <= user().ag) continue;
        return TrackingManager::SendTracking(TRACKING_TYPE::KickNotEnoughChip_);
    }
}

void GameView::sendLeaveTracking() {
    std::string& report = screens().pendingLeaveReport;
    trace("leave report: %s", report.c_str());
    if (report.empty()) return;
    VUQSocketIO::getInstance()->emitSIOWithValue(json::parse(report), "LeavePacket", false);
    report.clear();
}
