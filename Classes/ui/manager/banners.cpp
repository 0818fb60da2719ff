// Banners and news. Their views load their own pictures, and say when they have loaded, failed or closed.
#include "core/ConfigRecords.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/files.h"
#include "engine/format.h"
#include "engine/log.h"
#include "lobby/gamelist/GameListView.h"
#include "table/view/GameView.h"
#include "ui/fetch.h"
#include "ui/layers.h"

namespace json = engine::json;

namespace {

constexpr int waitForNews = 1;  // tag of an action

BannerButtonData readButton(const json::Value& button) {
    const json::Value& place = json::array(button, "pos");
    return {.type = json::text(button, "type"),
            .urlBtn = json::text(button, "urlBtn"),
            .urlLink = json::text(button, "urlLink"),
            .gameID = json::integer(button, "gameID"),
            .pos = {json::asLength(json::at(place, 0)), json::asLength(json::at(place, 1))},
            .titlePM = json::text(button, "titlePM")};
}

std::shared_ptr<BannerViewData> readBanner(const json::Value& value) {
    auto banner = std::make_shared<BannerViewData>();
    banner->urlImg = json::text(value, "urlImg");
    banner->_id = json::text(value, "_id");
    banner->id = json::text(value, "id");
    banner->title = json::text(value, "title");
    banner->isClose = json::boolean(value, "isClose");
    banner->isViewAgain = json::boolean(value, "isViewAgain");
    banner->isOnList = json::boolean(value, "isOnList");
    banner->hasShowGameView = !json::member(value, "isShowGameView").IsNull();
    banner->isShowGameView = json::boolean(value, "isShowGameView");
    for (auto& button : json::array(value, "arrButton")) banner->arrButton.push_back(readButton(button));
    return banner;
}

// The next one with a picture, and the index behind it.
std::shared_ptr<BannerViewData> next(const Records<BannerViewData>& banners, size_t& index) {
    while (index < banners.size()) {
        const auto& banner = banners[index++];
        if (!banner->urlImg.empty()) return banner;
    }
    return nullptr;
}

}  // namespace

// The server sends all of them again after every connection.
void GameUIManager::handleBannerSIO(const json::Value& banners) {
    session().clearDataBanner();
    config().listBannerViewData.clear();
    if (gameListView && gameListView->bannerButton) gameListView->bannerButton->setVisible(false);
    listBannerViewed.clear();
    listBannerClicked.clear();
    indexBanner = 0;
    for (auto& value : json::elements(banners)) {
        if (!value.IsObject()) continue;
        const auto banner = readBanner(value);
        if (!banner->isOnList) {
            config().listBannerViewData.push_back(banner);
            continue;
        }
        config().listBannerManagerData.push_back(banner);
        if (gameListView) gameListView->checkBtnBanner();
    }
    engine::trace("banners: %zu, on the list: %zu", config().listBannerViewData.size(),
                  config().listBannerManagerData.size());
    showBanner();
    createBannerFull();
}

void GameUIManager::showBanner(bool stop) {
    if (stop || !createBannerView) return;
    if (const auto banner = next(config().listBannerViewData, indexBanner))
        listBannerViewLoading.push_back(createBannerView(banner, false));
}

void GameUIManager::createBannerFull() {
    if (!createBannerView) return;
    engine::trace("indexBannerFull la %zu", indexBannerFull);
    const auto banner = next(config().listBannerManagerData, indexBannerFull);
    if (!banner) return;
    ++countBannerFull;
    listBannerViewLoading.push_back(createBannerView(banner, true));
}

bool GameUIManager::areBannersFullReady() const {
    return int(listBannerViewFull.size()) == countBannerFull - countBannerFullFail;
}

void GameUIManager::showAllBannerView() {
    if (isShowBannerFull ? listBannerViewFull.empty() : listFBannerView.empty()) {
        if (listBannerViewFull.empty()) createBannerFull();
        return;
    }
    if (isShowBanner) return;
    isShowBanner = true;
    if (isShowBannerFull) {
        if (gameListView && gameListView->bannerButton)
            gameListView->bannerButton->setVisible(areBannersFullReady());
        return;
    }
    const engine::Ref<engine::Node> banner = listFBannerView.front();
    listFBannerView.erase(listFBannerView.begin());
    std::erase(listBannerViewLoading, banner);
    banner->setTag(layers::bannerTag);
    engine::scene()->add(banner, layers::news);
}

void GameUIManager::clearBanners() {
    listBannerViewFull.clear();
    listFBannerView.clear();
    listBannerViewLoading.clear();
    listBannerIdSent.clear();
    indexBannerFull = 0;
    countBannerFull = 0;
    countBannerFullFail = 0;
}

void GameUIManager::showAllNotiView() {
    engine::trace("news: size: %zd", listNotiView.size());
    if (listNotiView.empty()) return;
    if (gameView || isShowNotiView) {
        stopActions(waitForNews);
        run(engine::after(1, [this] { showAllNotiView(); }), waitForNews);
        return;
    }
    const engine::Ref<engine::Node> news = listNotiView.front();
    listNotiView.erase(listNotiView.begin());
    news->setTag(layers::newsTag);
    engine::scene()->add(news, layers::news);
    isShowNotiView = true;
}

bool GameUIManager::checkBannerExist(const std::string& name) {
    return engine::files::exists(engine::files::writableFolder() + name + ".jpg");
}

void GameUIManager::downloadBannerSaveClient(const std::string& name, int a, int b, Action saved) {
    fetch(engine::format(config().urlBanner, a, b),
          [name, saved = std::move(saved)](const engine::HttpResponse& response) {
              const auto image = pictureIn(response);
              if (!image || !image->save(engine::files::writableFolder() + name + ".jpg", false)) return;
              if (saved) saved();
          });
}
