/*
 * Brings the picture pack of one game up to date behind a full-screen progress view, then opens
 * the game. init prepares the folders and starts a version check, and from there the events of the
 * PackUpdater drive everything through onAssetsEvent. A new version leads to startDownload, while
 * an unchanged or finished pack leads to onUpdateEnd and, two seconds later, to openGame. update()
 * only watches the time of the version check. The folder paths and isUpdating lie in the session,
 * and screens().hotUpdate holds the running node until endPackUpdate lets it go.
 */
#include "core/HotUpdate.h"

#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/files.h"
#include "engine/format.h"
#include "engine/log.h"
#include "engine/progress.h"
#include "engine/store.h"
#include "engine/widget.h"
#include "lobby/gamelist/GameListView.h"
#include "lobby/gamelist/NodeGameList.h"
#include "resources/ResourceCatalogue.h"
#include "table/GameRow.h"

namespace files = engine::files;

namespace {

constexpr float longestCheck = 10;     // seconds until the player is told
constexpr float betweenChecks = 0.5f;  // seconds after a failed one
constexpr float barHeight = 0.12f;     // of the screen
// With a tag the pending wait can be stopped by itself, without touching the other actions of the
// node.
constexpr int checking = 1;            // tag of the wait for the next check
constexpr engine::ColorA outline{129, 0, 0, 255};

void removeTempFolder() {
    const std::string& folder = session().updateTempPath;
    // init and onUpdateEnd empty the path, and then there is nothing to remove.
    if (folder.empty()) return;
    engine::trace("---------------> hot update 2 %s", folder.c_str());
    if (!files::folderExists(folder)) return;
    engine::trace("---------------> hot update 3 %s", folder.c_str());
    files::removeFolder(folder);
}

// Of all games that share the pack.
void removeDownloadSigns(int gameId) {
    for (const int other : session().listGameHotUpdate) {
        // Games with the same folder are brought up to date by one download, so the sign of each
        // has to go, not just that of gameId.
        if (packFolder(other) != packFolder(gameId)) continue;
        engine::store::set(engine::format("update_game_%d", other), false);
    }
}

}  // namespace

bool hasContentPack(int gameId) {
    const auto& games = session().listGameHotUpdate;
    return std::find(games.begin(), games.end(), gameId) != games.end();
}

void endPackUpdate() {
    // Takes the pointer out first, so a nested or second call finds null and returns. The local
    // reference keeps the node alive until it is detached.
    const engine::Ref<HotUpdate> update = std::exchange(screens().hotUpdate, nullptr);
    if (!update) return;
    update->removeListenerAsset(true);
    update->remove();
}

engine::Ref<HotUpdate> HotUpdate::create(int gameId) {
    return engine::make<HotUpdate>(gameId);
}

bool HotUpdate::init(int id) {
    gameId = id;
    buildView();
    // Cleared before the pack test, so a game without a pack doesn't inherit the folders of the
    // previous update.
    session().updateStoragePath = session().updateTempPath = "";
    if (!hasContentPack(gameId)) {
        // No updater is created on this way. The view just fills its bar and opens the game after
        // the usual two seconds.
        onUpdateEnd();
        return true;
    }
    storageFolder = packFolder(gameId);
    session().updateStoragePath = storageFolder;
    session().updateTempPath = storageFolder + "_temp";
    // Drops what an interrupted download left behind, before the new check begins. It needs
    // updateTempPath from the line above.
    removeTempFolder();
    InitDownLoadDirEx();
    session().isUpdating = true;
    percentLabel->setText(CFS("txt_check_version"));
    getAssetManager()->check();
    setUpdating(true);
    return true;
}

HotUpdate::~HotUpdate() {
    // The updater's callback holds a bare pointer to this node and must not outlive it.
    removeListenerAsset(true);
}

void HotUpdate::buildView() {
    const engine::Size screen = engine::screenSize();
    std::string picture = engine::format(IMG_LOAD_UPDATE_S_JPG, getGameName());
    // A game without a loading picture of its own gets the login background.
    if (!files::exists(picture)) picture = IMG_LOGIN_BG_JPG;
    auto background = engine::Button::create(picture, picture, picture);
    background->setSize(screen);
    add(background, screen.centre(), -1);

    const engine::Point place{screen.width / 2, screen.height * barHeight};
    add(engine::NineSlice::create(IMG_LOAD_UPDATE_BAR_OFF_PNG), place, 0);
    auto bar = engine::Progress::create(engine::Sprite::create(IMG_LOAD_UPDATE_BAR_FULL_PNG));
    // The bar is fixed at its left edge and grows in width only.
    bar->setBar({0, 0.5f}, {1, 0});
    add(bar, place, 2);
    progressBar = bar;

    auto label = engine::Label::create("0%", FONTS_FONT_CAMPUCHIA_TTF, 32);
    label->setOutline(outline, 2);
    // The label is a child of the bar, so it is placed in the bar's own coordinates.
    bar->add(label, bar->centre());
    percentLabel = label;
}

void HotUpdate::InitDownLoadDirEx() {
    if (!files::folderExists(storageFolder)) {
        // A failure is only logged, as 3 instead of 2, and the check goes on.
        const bool isCreated = files::createFolder(storageFolder);
        engine::trace("----->InitDownLoadDirEx %d  %s", isCreated ? 2 : 3, storageFolder.c_str());
    }
    engine::trace("-->InitDownLoadDirEx end");
}

std::string HotUpdate::getGameName() const {
    return gameRow(gameId).pack;
}

engine::PackUpdater* HotUpdate::getAssetManager() {
    // Created on first use. After removeListenerAsset(true) the next call makes a new updater with
    // a listener, while an existing one is returned as it is.
    if (assets) return assets;
    assets = engine::PackUpdater::create(engine::format(MANIFEST_S_PROJECT_MANIFEST, getGameName()),
                                         storageFolder);
    assets->heard = [this](const engine::PackEvent& event) { onAssetsEvent(event); };
    return assets;
}

void HotUpdate::removeListenerAsset(bool release) {
    if (!assets) return;
    engine::trace("---> removeListenerAsset");
    assets->heard = nullptr;
    if (release) assets = nullptr;
}

// --- Until the version is known

void HotUpdate::update(float seconds) {
    timeUpdate += seconds;
    timeUpdateOut += seconds;
    if (timeUpdate >= 1) {
        timeUpdate = 0;
        // Runs through 0, 1, 2 and 3 dots, one step a second, then starts again.
        countDot = (countDot + 1) % 4;
        percentLabel->setText(CFS("txt_check_version") + std::string(countDot, '.'));
    }
    // The time runs on through repeated checks, so all of them together get ten seconds.
    if (timeUpdateOut >= longestCheck) showCheckError();
}

void HotUpdate::checkAgainSoon() {
    // Several failures in a row leave only one check waiting.
    stopActions(checking);
    run(engine::after(betweenChecks, [this] { getAssetManager()->check(); }), checking);
}

void HotUpdate::showCheckError() {
    timeUpdateOut = 0;
    // Stops update() first, so the error can't be shown again while the dialog is open.
    setUpdating(false);
    stopActions(checking);
    // Without its updater the node hears no late answer that could start a download behind the
    // dialog.
    removeListenerAsset(true);
    session().isUpdating = false;
    screens().showWarningDialog(
        CFS("txt_update_error"), CFS("ok"),
        [updater = engine::Weak<HotUpdate>(this)] {
            // The dialog can outlive the node, hence the weak reference. If the node is gone, the
            // folder isn't touched either, as it may belong to another update by then.
            if (!updater) return;
            endPackUpdate();
            removeTempFolder();
        },
        DIALOG_TYPE::ONE_BUTTON, "", nullptr, "", nullptr, 0);
}

// --- The download

void HotUpdate::onAssetsEvent(const engine::PackEvent& event) {
    using engine::PackCode;
    switch (event.code) {
        case PackCode::noLocalManifest:
            engine::log("-->no local manifest");
            // This may free the node, so nothing after it in this case uses a member.
            endPackUpdate();
            screens().showConfirmDialog(CFS("show_join_error"), false);
            break;
        case PackCode::manifestNotLoaded:
        case PackCode::manifestBroken: {
            const char* const what = event.code == PackCode::manifestNotLoaded ? "-->manifest not loaded"
                                                                               : "-->manifest not readable";
            engine::log("%s", what);
            engine::trace("%s 1 %d", what, assets->state());
            engine::trace("%s 2 %s", what, storageFolder.c_str());
            checkAgainSoon();
            break;
        }
        case PackCode::newVersion:
            engine::trace("-->new version");
            startDownload();
            break;
        case PackCode::upToDate:
            engine::trace("-->up to date");
            onUpdateEnd();
            break;
        case PackCode::progress:
            engine::trace("-->progress");
            engine::trace("-->file: %s, mess: %s, update: %f%%", event.asset.c_str(), event.message.c_str(),
                          event.percent);
            showProgress(event.percent);
            session().isUpdating = true;
            break;
        case PackCode::fileDone:
            engine::trace("-->file done");
            break;
        case PackCode::fileFailed:
            engine::log("-->file failed");
            // Only remembered here. onUpdateEnd reads hasError and then has the updater retry.
            hasError = session().isUpdating = true;
            break;
        case PackCode::finished:
            engine::trace("-->update done");
            onUpdateEnd();
            break;
        case PackCode::failed:
            engine::log("-->update failed");
            screens().showWarningDialog(
                CFS("txt_update_error"), CFS("ok"), [] { screens().reconnectGame(); },
                DIALOG_TYPE::ONE_BUTTON, "", nullptr, "", nullptr, 0);
            hasError = session().isUpdating = true;
            break;
        case PackCode::unpackFailed:
            engine::log("-->unpacking failed");
            break;
    }
}

void HotUpdate::startDownload() {
    // Later reports of a new version don't start a second download.
    if (isStarted) return;
    isStarted = true;
    // The ten seconds are for the check alone, so a long download isn't cut off.
    setUpdating(false);
    timeUpdateOut = 0;
    assets->update();
}

void HotUpdate::showProgress(float percent) {
    // The text drops the fraction: 57.8 shows "57%", while the bar gets 57.8.
    percentLabel->setText(engine::format("%d%%", static_cast<int>(percent)));
    progressBar->setPercent(percent);
}

// --- The end

void HotUpdate::onUpdateEnd() {
    // Some files failed, so the game isn't opened yet. The flag is cleared before the retry, and a
    // retry without new failures passes here the next time. Only events of the updater set it, so
    // assets exists.
    if (hasError) {
        hasError = false;
        assets->retry();
        return;
    }
    isStarted = true;
    setUpdating(false);
    timeUpdateOut = 0;
    // Set before the game strip refreshes its items below, so that they see the new state.
    session().mapGameUpdated[gameId] = true;
    removeDownloadSigns(gameId);
    session().updateStoragePath = session().updateTempPath = "";
    session().isUpdating = false;
    GameListView* const games = screens().gameListView;
    if (games && games->gameStrip) games->gameStrip->updateStateGameItems();

    progressBar->run(engine::progressTo(0.5f, 100));
    // Waits half a second, until the bar has filled.
    run(engine::after(0.5f, [this] { percentLabel->setText("100%"); }));
    run(engine::after(2, [this] { openGame(); }));
}

void HotUpdate::openGame() {
    // endPackUpdate drops the reference held by the screens, but gameId is still read afterwards.
    const engine::Ref<HotUpdate> keep = this;
    endPackUpdate();
    engine::trace("------>HOT UPDATE GAME ID:  %d", gameId);
    // Looked up only now, since the list may have closed during the two seconds.
    if (GameListView* games = screens().gameListView) games->onSelectGame(nullptr, gameId);
}
