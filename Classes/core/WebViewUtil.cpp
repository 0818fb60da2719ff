#include "core/WebViewUtil.h"

#include <limits>

#include "core/ConfigLoader.h"
#include "core/Deployment.h"
#include "core/GamePlayManager.h"
#include "core/JavaCall.h"
#include "core/V2Utils.h"
#include "engine/application.h"
#include "engine/log.h"
#include "engine/webview.h"
#include "network/SocketSend.h"
#include "resources/ResourceCatalogue.h"

namespace {

constexpr int aboveAll = std::numeric_limits<int>::max();
constexpr float pageDesignWidth = 1280;
constexpr float margin = 5;
constexpr engine::ColorA frameColor{85, 108, 184, 255};

void close(engine::WebView* page) {
    SocketSend::sendUAG();
    page->remove();
    JavaCall::CallAndroid(124, {""});
}

engine::Ref<engine::Button> addCloseButton(engine::WebView* page, const char* picture, int z) {
    auto button = engine::Button::create(picture, [page](engine::Node*) { close(page); });
    page->add(button, z);
    return button;
}

void addTitle(engine::WebView* page, float y) {
    page->add(engine::Label::create("", getLanguageFont(), 30), {page->width() * 0.5f, y});
}

void fillScreen(engine::WebView* page) {
    const engine::Size screen = engine::screenSize();
    page->add(engine::ColorLayer::create(frameColor, screen * 1.5f), {-300, -300});
    auto button = addCloseButton(page, IMG_POPUP_BASE_BTN_CLOSE_PNG, 1);
    page->setSize({screen.width - 2 * margin, screen.height - margin - button->height()});
    page->setPlace({screen.width * 0.5f, page->height() * 0.5f + margin});
    button->setPlace(
        {page->width() - button->width() * 0.5f + margin, page->height() + button->height() * 0.5f});
    addTitle(page, button->place().y);
}

void standInWindow(engine::WebView* page, engine::Size size, engine::Point place) {
    page->add(engine::ColorLayer::create(frameColor, size));
    page->setSize(size);
    page->setPlace({place.x / (engine::screenSize().width / pageDesignWidth), place.y});
    auto button = addCloseButton(page, IMG_COMMON_BTN_CLOSE_WEB_PNG, 2);
    button->setAnchor({1, 0});
    button->setFlipX(true);
    button->setPlace({0, size.height});
    addTitle(page, size.height);
}

// Takes the touches that the page doesn't, all over the screen.
void blockTouches(engine::WebView* page) {
    auto blocker = engine::Button::create(IMG_LOBBY_BKG_LOBBY_JPG);
    blocker->setScale(10);
    blocker->setOpacity(0);
    page->add(blocker, page->fromWorld(engine::screenSize().centre()));
}

}  // namespace

void WebViewUtil::openWebView(const std::string& url, int width, int height, bool full, int x, int y) {
    if (engine::scene()->child(TAG) || !isWebAddress(url)) return;

    auto page = engine::WebView::create({});
    page->setAnchor({0.5f, 0.5f});
    page->setBounce(false);
    page->setScalesToFit(true);
    page->setTag(TAG);
    // The address as it was before it held the session.
    page->starts = [url](engine::WebView*, const std::string&) {
        engine::trace("url webView Start Loading: %s", url.c_str());
        return true;
    };
    page->finished = [url](engine::WebView*, const std::string&) {
        engine::trace("url webView: Finish Loading%s", url.c_str());
    };
    page->failed = [url](engine::WebView* view, const std::string&) {
        engine::log("url webView Fail Loading: %s", url.c_str());
        view->showText(CFS("txt_page_failed"));
    };
    engine::scene()->add(page, aboveAll);

    if (full) {
        fillScreen(page);
    } else {
        standInWindow(page, {static_cast<float>(width), static_cast<float>(height)},
                      {static_cast<float>(x), static_cast<float>(y)});
    }
    blockTouches(page);
    page->load(fillSession(url, std::to_string(GamePlayManager::getInstance()->user->userId)));
}
