// Games whose pictures come in packs. HotUpdate fetches one and shows how far it is; then the game opens.
#pragma once

#include <string>

#include "engine/node.h"
#include "engine/packs.h"

namespace engine {
class Label;
class Progress;
}  // namespace engine

bool hasContentPack(int gameId);
void endPackUpdate();  // the one that runs, if one does

class HotUpdate : public engine::Node {
public:
    static engine::Ref<HotUpdate> create(int gameId);
    bool init(int gameId);
    ~HotUpdate() override;
    void update(float seconds) override;

    // Ends listening to the pack's updater; true also lets go of the updater.
    void removeListenerAsset(bool release);
    engine::PackUpdater* getAssetManager();
    void InitDownLoadDirEx();
    void onAssetsEvent(const engine::PackEvent& event);
    void onUpdateEnd();
    std::string getGameName() const;

private:
    void buildView();
    void checkAgainSoon();
    void startDownload();
    void showProgress(float percent);
    void showCheckError();
    void openGame();

    engine::Ref<engine::PackUpdater> assets;
    engine::Weak<engine::Label> percentLabel;
    engine::Weak<engine::Progress> progressBar;
    std::string storageFolder;
    int gameId = 0;
    bool hasError = false;
    bool isStarted = false;  // the version is known
    float timeUpdate = 0, timeUpdateOut = 0;
    int countDot = 0;
};
