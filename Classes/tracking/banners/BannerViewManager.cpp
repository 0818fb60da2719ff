/*
 * Shows the loaded banners as a carousel, with one page visible at a time. init() takes the pages
 * from the screen manager's list and builds the panel around them; arrows, swipes and buttons then
 * act on the page at `index`. The shared `openCarousel` is also the state of the layer: init()
 * sets it, onRelease() clears it, and a carousel that it does not point to counts as closing.
 * Closing therefore begins with the release, goes on with the shrinking of the page and ends with
 * the removal of the layer.
 */
#include "tracking/banners/BannerViewManager.h"

#include <cmath>

#include "core/managers.h"
#include "engine/application.h"
#include "tracking/banners/actions.h"
#include "ui/widgets.h"

namespace {

constexpr float pageBottom = 30;  // above the panel's lower edge, on which the dots lie
constexpr float dotScale = 1.3f, dotSpacing = 1.5f, dotSeconds = 0.1f, dotsMargin = 16, dotsHeight = 44;
constexpr float arrowOutside = 50;
constexpr float slideWay = 100, slideRate = 0.4f;
constexpr float longestTap = 50;  // a touch that goes further is a swipe

// Weak, so it doesn't keep the layer alive. It is cleared when closing starts, not when it ends,
// so create() can build a new carousel while the old one still shrinks.
engine::Weak<BannerViewManager> openCarousel;

engine::Point panelOrigin() {
    return ui::at(0.5f, 0.5f) - banners::panelSize.centre();
}

// Gives the middle of the page, such that its lower edge lies pageBottom above the panel's. A page
// 600 high gets y = 30 + 300 = 330, and x is 937 / 2 = 468.5.
engine::Point pagePlace(const BannerView* page) {
    return {banners::panelSize.width / 2, pageBottom + page->height() / 2};
}

}  // namespace

engine::Ref<BannerViewManager> BannerViewManager::create() {
    return openCarousel ? engine::Ref<BannerViewManager>(openCarousel) : engine::make<BannerViewManager>();
}

BannerViewManager* BannerViewManager::getInstance() {
    return openCarousel;
}

bool BannerViewManager::init() {
    Layer::init();
    // Must be set before a click can come in, since isClosing() compares it with `this`.
    openCarousel = this;
    config().isBannerManagerOpen = true;
    add(banners::backdrop([this](engine::Node*) { onClose(); }), centre(), -1);
    setTouchable(true);  // between the buttons and the backdrop

    const auto content = engine::Node::create();
    content->setSize(banners::panelSize);
    content->setAnchor({0.5f, 0.5f});
    content->setScale(0);
    content->run(engine::backOut(engine::scaleTo(banners::effectSeconds, 1)));
    add(content, centre());
    panel = content;

    listBannerView = screens().listBannerViewFull;
    for (auto& page : listBannerView) addPage(page);
    addDots();
    if (listBannerView.size() > 1) addArrows();
    showOnlyCurrent();
    checkSendTracking(Report::view);
    return true;
}

// A page comes as the last opening has left it.
void BannerViewManager::addPage(BannerView* page) {
    // The pages outlive a carousel, so this one may still hang in a panel that is closing. A close
    // leaves its scale at 0, and a turn that was cut short leaves its opacity below 255.
    page->remove();
    page->setScale(1);
    page->setOpacity(255);
    panel->add(page, pagePlace(page));
    // The handlers capture this carousel, so they have to be given anew at each opening.
    for (auto& button : page->buttons)
        button->onClick([this](engine::Node* sender) { onClickButton(sender); });
    page->closeButton->onClick([this](engine::Node*) {
        ui::clicked();
        onClose();
    });
    banners::keepOnScreen(page->closeButton, panelOrigin() + page->place());
}

// On a plate, since the game list's bar shows through behind them.
void BannerViewManager::addDots() {
    const float count = float(listBannerView.size());
    const float spacing = engine::Sprite::create(IMG_BANNER_DOT_BANNER_ACTIVE_PNG)->width() * dotSpacing;
    const auto bar = ui::notice({count * spacing + 2 * dotsMargin, dotsHeight});
    // A single page gets its dot too, though on a hidden bar, because showOnlyCurrent() reads
    // dots[i] for every page.
    bar->setVisible(count > 1);
    panel->add(bar, {panel->width() / 2, 0});
    for (int i = 0; i < count; ++i) {
        const auto dot = ui::sprite(IMG_BANNER_DOT_BANNER_ACTIVE_PNG, dotScale);
        // Spreads the dots evenly about the middle of the bar: with three of them and a spacing of
        // 30, they lie at -30, 0 and 30.
        bar->add(dot, bar->centre() + engine::Point{(float(i) - (count - 1) / 2) * spacing, 0});
        dots.push_back(dot);
    }
}

void BannerViewManager::addArrows() {
    for (const bool isLeft : {true, false}) {
        const auto arrow = ui::silentButton(IMG_BANNER_ARROW_BANNER_PNG,
                                            [this, isLeft](engine::Node*) { onClickArrow(isLeft); });
        arrow->setFlipX(!isLeft);
        arrow->setName(isLeft ? "previous" : "next");
        // With a panel 937 wide the arrows go to x = -50 and x = 987. Where the screen is too
        // narrow for that, keepOnScreen() pulls them back over the panel.
        panel->add(arrow, {isLeft ? -arrowOutside : panel->width() + arrowOutside, panel->height() / 2});
        banners::keepOnScreen(arrow, panelOrigin());
    }
}

// --- Turning pages

BannerView* BannerViewManager::currentBanner() const {
    return listBannerView.empty() ? nullptr : listBannerView[index].get();
}

void BannerViewManager::showOnlyCurrent() {
    for (size_t i = 0; i < listBannerView.size(); ++i) {
        listBannerView[i]->setVisible(i == index);
        dots[i]->setPicture(i == index ? IMG_BANNER_DOT_BANNER_ACTIVE_PNG : IMG_BANNER_DOT_BANNER_NORMAL_PNG);
        // The current dot keeps the colour it has. After a turn that is still gray, from which
        // onClickArrow() tints it to white.
        if (i != index) dots[i]->setColor(engine::colors::gray);
    }
}

void BannerViewManager::onClickArrow(bool isLeft) {
    const size_t count = listBannerView.size();
    // A page that still slides or shrinks has an action running, and no turn starts until it is
    // done.
    if (count < 2 || currentBanner()->actionCount() > 0) return;
    ui::clicked();
    // Going left adds count - 1 instead of taking 1 away, since `index` is unsigned. With three
    // pages, left from 0 gives (0 + 2) % 3 = 2.
    index = (index + (isLeft ? count - 1 : 1)) % count;
    showOnlyCurrent();
    dots[index]->run(engine::tintTo(dotSeconds, engine::colors::white));

    BannerView* const page = currentBanner();
    page->setOpacity(0);
    // Left starts 100 to the right of the final place and moves leftwards, so after a swipe the
    // page follows the finger's direction.
    page->setPlace(pagePlace(page) + engine::Point{isLeft ? slideWay : -slideWay, 0});
    page->run(engine::easeIn(engine::together(engine::fadeIn(banners::effectSeconds),
                                              engine::moveTo(banners::effectSeconds, pagePlace(page))),
                             slideRate));
    checkSendTracking(Report::view);
}

bool BannerViewManager::touchBegan(const engine::Touch& touch) {
    // A touch beside the page, or without any page, is not claimed here.
    return currentBanner() && currentBanner()->isHit(touch.place);
}

void BannerViewManager::touchEnded(const engine::Touch& touch) {
    const float way = touch.place.x - touch.start.x;
    // A drag to the left does the same as the left arrow. A way of exactly 50 is still a tap.
    if (std::abs(way) > longestTap) onClickArrow(way < 0);
}

// --- Buttons

void BannerViewManager::onClickButton(engine::Node* sender) {
    if (isClosing()) return;
    ui::clicked();
    checkSendTracking(Report::click);
    const BannerButtonData& button = currentBanner()->buttonData(sender);
    const std::string& type = button.type;
    if (type == "update") {
        session().openUrl(button.urlLink);
        // Leaves the carousel open, and it can be clicked again.
        if (currentBanner()->data->isClose) return;
    }
    // Closing only starts here and the page lives on in the list, so `button` can still be read in
    // the next step.
    if (type != "ok" && type != "openlink" && type != "showwebview") onClose();
    banners::follow(button);
}

// Every list has pages of its own, so each is reported once for a list.
void BannerViewManager::checkSendTracking(Report report) {
    BannerView* const page = currentBanner();
    if (!page) return;
    const bool isView = report == Report::view;
    // The exchange sets the flag and returns its former value, so a second report of the same kind
    // stops here.
    if (std::exchange(isView ? page->isViewReported : page->isClickReported, true)) return;
    banners::report(isView ? "view" : "click", *page->data);
}

// --- Closing

void BannerViewManager::onClose() {
    if (isClosing()) return;
    onRelease();
    BannerView* const page = currentBanner();
    // Without a page there is nothing to shrink, and the layer goes at once.
    if (!page) return remove();
    // Dots, arrows and the other pages vanish immediately, while the backdrop, which is no child
    // of the panel, stays until the layer is removed.
    for (auto& part : panel->children()) part->setVisible(part.get() == page);
    page->run(engine::backIn(engine::scaleTo(banners::effectSeconds, 0)));
    run(engine::after(banners::effectSeconds, engine::removeSelf()));
}

void BannerViewManager::onRelease() {
    // Also keeps an old carousel, removed after a new one has opened, from clearing the pointer
    // and the flags of the new one.
    if (isClosing()) return;
    openCarousel = nullptr;
    config().isBannerManagerOpen = screens().isShowBannerFull = screens().isShowBanner = false;
}

// The login screen takes it away without asking.
void BannerViewManager::left() {
    Layer::left();
    onRelease();
}
