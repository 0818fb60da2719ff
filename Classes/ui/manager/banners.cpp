// Banners and news. Their views load their own pictures, and say when they have loaded, failed or closed.
#include "core/ConfigRecords.h"
#include "core/bounded.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/files.h"
#include "engine/format.h"
#include "engine/log.h"
#include "lobby/LoginView.h"
#include "lobby/gamelist/GameListView.h"
#include "table/view/GameView.h"
#include "tracking/banners/BannerView.h"
#include "ui/ProgressLayer.h"
#include "ui/fetch.h"
#include "ui/layers.h"
#include "ui/manager/popups.h"
#include "ui/widgets.h"

namespace json = engine::json;

namespace {

// Each wait has its own tag, so that renewing one doesn't stop the other.
constexpr int waitForNews = 1, waitForBanner = 2;  // tags of actions
constexpr size_t mostBanners = 20;                 // of each kind
constexpr size_t mostBannerButtons = 16;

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
    // Keeps apart a field that is missing or null and one that says false; the boolean alone would
    // be false for both.
    banner->hasShowGameView = !json::member(value, "isShowGameView").IsNull();
    banner->isShowGameView = json::boolean(value, "isShowGameView");
    for (auto& button : bounded::list(value, "arrButton", mostBannerButtons))
        banner->arrButton.push_back(readButton(button));
    return banner;
}

// The next one with a picture, and the index behind it.
std::shared_ptr<BannerViewData> next(const Records<BannerViewData>& banners, size_t& index) {
    // The index outlives the call, so each call goes on where the last one ended. With no picture
    // in the first entry, the second is returned and the index is 2. At the end it stays at the
    // size, and further calls give null.
    while (index < banners.size()) {
        const auto& banner = banners[index++];
        if (!banner->urlImg.empty()) return banner;
    }
    return nullptr;
}

// A list that is sent again names the popup that the player is looking at, too.
bool isOnScreen(const BannerViewData& banner) {
    const auto shown = engine::scene()->child<BannerView>(layers::bannerTag);
    // Both must match: the same id with a new picture counts as a new banner.
    return shown && shown->data->id == banner.id && shown->data->urlImg == banner.urlImg;
}

// A popup banner lies over everything, so it waits for what the player is busy with, and for his greeting.
bool mustBannerWait() {
    if (isAnythingOpen() || screens().progressLayer || screens().loginView) return true;
    // The greeting matters only in the game list. At a table a banner doesn't wait for it.
    return !screens().gameView && screens().gameListView && !screens().gameListView->hasGreeted;
}

}  // namespace

// The server sends all of them again after every connection.
void GameUIManager::handleBannerSIO(const json::Value& banners) {
    session().clearDataBanner();
    config().listBannerViewData.clear();
    if (gameListView && gameListView->bannerButton) gameListView->bannerButton->setVisible(false);
    // The popup list is filled anew from its start. With the old index, next() would pass over the
    // first new entries.
    indexBanner = 0;
    for (auto& value : json::elements(banners)) {
        if (!value.IsObject()) continue;
        const auto banner = readBanner(value);
        auto& list = banner->isOnList ? config().listBannerManagerData : config().listBannerViewData;
        // The limit holds for each list by itself, and further entries are dropped. Only popups
        // are compared with the one on the screen; pages of the carousel are taken even if it is
        // the same banner.
        if (list.size() < mostBanners && (banner->isOnList || !isOnScreen(*banner))) list.push_back(banner);
    }
    engine::trace("banners: %zu, on the list: %zu", config().listBannerViewData.size(),
                  config().listBannerManagerData.size());
    // Starts just one popup and one page. Each further call of these functions makes the next.
    showBanner();
    createBannerFull();
    if (gameListView) gameListView->checkBtnBanner();
}

void GameUIManager::showBanner(bool stop) {
    if (stop) return;
    if (const auto banner = next(config().listBannerViewData, indexBanner))
        listBannerViewLoading.push_back(BannerView::create(banner, false));
}

void GameUIManager::createBannerFull() {
    engine::trace("indexBannerFull la %zu", indexBannerFull);
    const auto banner = next(config().listBannerManagerData, indexBannerFull);
    if (!banner) return;
    // Counted when made, not when loaded, for areBannersFullReady to compare with.
    ++countBannerFull;
    listBannerViewLoading.push_back(BannerView::create(banner, true));
}

// With 5 pages made and 1 failed, it is true once 4 have loaded. It is also true if none was made.
bool GameUIManager::areBannersFullReady() const {
    return int(listBannerViewFull.size()) == countBannerFull - countBannerFullFail;
}

void GameUIManager::showAllBannerView() {
    // At a table, popups that aren't meant for it are thrown away, not kept for later. This comes
    // before the test for an empty list, so that no timer goes on for them.
    if (gameView) std::erase_if(listFBannerView, [](auto& view) { return !view->data->isShowGameView; });
    if (listFBannerView.empty()) return;
    if (mustBannerWait()) {
        // Tries again each second. The former timer is stopped first, or each call from elsewhere
        // would add one more chain of timers.
        stopActions(waitForBanner);
        run(engine::after(1, [this] { showAllBannerView(); }), waitForBanner);
        return;
    }
    // Makes the news wait too; see showAllNotiView.
    isShowBanner = true;
    // A reference of its own, since erasing the entry would otherwise take the view away from
    // under the lines below.
    const engine::Ref<BannerView> banner = listFBannerView.front();
    listFBannerView.erase(listFBannerView.begin());
    // isOnScreen finds the open popup by this tag.
    banner->setTag(layers::bannerTag);
    banner->rest(ui::glance);
    engine::scene()->add(banner, layers::news);
}

// Lists and counters have to be cleared together: areBannersFullReady compares the loaded pages
// with the counts, and old counts would keep it false. indexBanner isn't touched here;
// handleBannerSIO sets it back.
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
    // News never opens over a table, other news or a popup banner. It stays in the list and is
    // tried again each second, so none is lost by waiting.
    if (gameView || isShowNotiView || isShowBanner) {
        stopActions(waitForNews);
        run(engine::after(1, [this] { showAllNotiView(); }), waitForNews);
        return;
    }
    const engine::Ref<engine::Node> news = listNotiView.front();
    listNotiView.erase(listNotiView.begin());
    news->setTag(layers::newsTag);
    news->rest(ui::glance);
    engine::scene()->add(news, layers::news);
    // Holds back the next piece of news until the flag is cleared.
    isShowNotiView = true;
}

// The path must be built just as in downloadBannerSaveClient, or saved banners won't be found.
bool GameUIManager::checkBannerExist(const std::string& name) {
    return engine::files::exists(engine::files::writableFolder() + name + ".jpg");
}

// The two numbers are filled into the configured address. `saved` is called only when the file has
// been written; after a failed request, an unreadable picture or a failed save the caller hears
// nothing.
void GameUIManager::downloadBannerSaveClient(const std::string& name, int a, int b, Action saved) {
    fetch(engine::format(config().urlBanner, a, b),
          [name, saved = std::move(saved)](const engine::HttpResponse& response) {
              const auto image = pictureIn(response);
              if (!image || !image->save(engine::files::writableFolder() + name + ".jpg", false)) return;
              if (saved) saved();
          });
}
