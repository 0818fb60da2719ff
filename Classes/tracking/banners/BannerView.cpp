/*
 * Builds a banner from its data, loads its pictures and carries it through clicks and closing, as
 * a popup or, with inList, as a page. init lays out empty nodes and starts the loads; the arrival
 * of the main picture sets scale and places, enters the banner in the list of its kind and asks
 * the screen manager for the next one. Button pictures may come before or after that. A popup ends
 * in leave, which removes it and lets the next one show, while left clears the shared flag that a
 * popup is up.
 */
#include "tracking/banners/BannerView.h"

#include <algorithm>

#include "core/SoundManager.h"
#include "core/StringUtil.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/log.h"
#include "lobby/gamelist/GameListView.h"
#include "table/view/GameView.h"
#include "tracking/banners/actions.h"
#include "ui/widgets.h"

namespace {

constexpr float scaleMargin = 0.1f;  // a picture that fills the panel is shown so much smaller

// For a room of 800, a length of 1000 gives 0.8 - 0.1 = 0.7, and a length of exactly 800 gives
// 0.9. Anything shorter keeps its size.
float scaleToFit(float length, float room) {
    return length < room ? 1 : room / length - scaleMargin;
}

// Also those that are still loading or not yet made, since they are reported as not shown.
void dropWaitingPopups() {
    screens().listFBannerView.clear();
    // An index equal to the size of the list marks all its popups as used up. Pages that are
    // loading stay.
    screens().indexBanner = config().listBannerViewData.size();
    std::erase_if(screens().listBannerViewLoading, [](auto& view) { return !view->inList; });
}

}  // namespace

engine::Ref<BannerView> BannerView::create(std::shared_ptr<const BannerViewData> data, bool inList) {
    return engine::make<BannerView>(std::move(data), inList);
}

bool BannerView::init(std::shared_ptr<const BannerViewData> banner, bool isPage) {
    data = std::move(banner);
    inList = isPage;
    setSize(banners::panelSize);
    setAnchor({0.5f, 0.5f});
    setPlace(ui::at(0.5f, 0.5f));

    const auto content = engine::Node::create();
    add(content);
    frame = content;
    const auto picture = engine::Sprite::create();
    frame->add(picture);
    background = picture;
    const auto close =
        ui::silentButton(IMG_POPUP_BASE_BTN_CLOSE_PNG, [this](engine::Node* sender) { onClose(sender); });
    frame->add(close);
    closeButton = close;
    passOpacity();
    frame->passOpacity();
    background->passOpacity();

    // A popup grows from nothing; a page is at full scale from the start.
    if (!inList) {
        frame->setScale(0);
        frame->run(engine::backOut(engine::scaleTo(banners::effectSeconds, 1)));
    }
    // Buttons come before the main picture is requested, since its handler places those it finds
    // in the list.
    addButtons();
    loadPicture(data->urlImg, data->urlImg, Kind::main);
    return true;
}

// Until its picture is there, a button is an unseen area of the usual size.
void BannerView::addButtons() {
    for (int i = 0; i < int(data->arrButton.size()); ++i) {
        const auto button = ui::silentButton("", [this](engine::Node* sender) { onClickButton(sender); });
        button->setSize(engine::Sprite::create(IMG_POPUP_BASE_BTN_BLUE_PNG)->size());
        button->passOpacity();
        button->passColor();
        // The index serves as tag and, as text, as the key of the picture, so both a click and a
        // finished load find their way back to the same entry of arrButton.
        button->setTag(i);
        background->add(button);
        buttons.push_back(button);
        loadPicture(data->arrButton[i].urlBtn, std::to_string(i), Kind::button);
    }
}

// The tag must be an index into arrButton; at() throws for any other.
const BannerButtonData& BannerView::buttonData(const engine::Node* button) const {
    return data->arrButton.at(button->tag());
}

// --- Pictures

void BannerView::onPictureLoaded(AsyncData* picture, Kind kind) {
    kind == Kind::main ? onFinishLoadBackground(picture) : onFinishLoadButton(picture);
}

// A banner without its picture is never entered in a list, but the chain has to go on, so the next
// one is requested here as well.
void BannerView::onMainPictureFailed() {
    if (!inList) return screens().showBanner(false);
    ++screens().countBannerFullFail;
    screens().createBannerFull();
}

void BannerView::onFinishLoadBackground(AsyncData* picture) {
    background->setTexture(picture->texture);
    // The smaller of the two factors is used for both directions, which keeps the proportions and
    // fits the longer side.
    const float factor = std::min(scaleToFit(background->width(), banners::panelSize.width),
                                  scaleToFit(background->height(), banners::panelSize.height));
    engine::trace("gia tri scale banner la %f", factor);
    background->setScale(factor);
    // The size has to be set before the children are placed, because centre() depends on it.
    setSize(background->size() * factor);
    frame->setPlace(centre());
    closeButton->setPlace(centre());
    for (auto& button : buttons) {
        // pos is a share of the background's width and height, not a distance in pixels.
        const engine::Point share = buttonData(button).pos;
        button->setPlace(ui::at(background, share.x, share.y));
    }

    if (inList) {
        screens().listBannerViewFull.push_back(this);
        screens().createBannerFull();
        if (screens().gameListView) screens().gameListView->checkBtnBanner();
    } else {
        add(banners::backdrop(nullptr), centre(), -1);
        banners::keepOnScreen(closeButton, place());
        updateCloseButton();
        // Only a popup that isn't meant for the table is updated, since update takes it away as
        // soon as a table is open.
        setUpdating(!data->isShowGameView);
        screens().listFBannerView.push_back(this);
        screens().showBanner(false);
    }
    showBanner();
}

// It is scaled together with the banner, whichever of the two came first.
void BannerView::onFinishLoadButton(AsyncData* picture) {
    engine::Button* const button = buttons.at(StringUtil::stringToInt(picture->key));
    const auto face = engine::Sprite::create(picture->texture);
    button->setSize(face->size());
    // The face is added as a child, and updateCloseButton takes a button without children for one
    // that can't be seen yet.
    button->add(face, button->centre());
    updateCloseButton();
}

// A popup that is meant to have no close button loses it only when the player can see another way out.
void BannerView::updateCloseButton() {
    const auto isSeen = [this](engine::Button* button) {
        // Button places are in the background's own measure, so they are scaled first: 200 from
        // the centre at a scale of 0.7 is 140 on the screen. Only the button's centre is tested.
        const engine::Point offset = (button->place() - background->centre()) * background->scale();
        return !button->children().empty() &&
               engine::Rect({}, engine::screenSize()).contains(place() + offset);
    };
    // Pages, and popups that may be closed, keep their button. Both picture handlers ask again,
    // because the answer changes with each picture.
    if (!inList && !data->isClose) closeButton->setVisible(std::ranges::none_of(buttons, isSeen));
}

void BannerView::showBanner() {
    screens().showAllBannerView();
}

// --- A popup on the screen

void BannerView::update(float) {
    if (screens().gameView) leave();
}

void BannerView::onClickButton(engine::Node* sender) {
    if (isClosing) return;
    ui::clicked();
    const BannerButtonData& button = buttonData(sender);
    if (button.type == "update") {
        session().openUrl(config().newest_versionUrl);
        // A popup that can be closed stays open after the update page was called up; one that
        // can't goes on like any other click.
        if (data->isClose) return logEventSuggestBanner(Report::click);
    }
    const bool isLast = !config().isBannerManagerOpen;
    if (isLast) {
        remove();
        dropWaitingPopups();
    }
    banners::follow(button);
    logEventSuggestBanner(isLast ? Report::lastClick : Report::click);
}

void BannerView::onClose(engine::Node* sender) {
    // A second tap during the closing animation ends here, so the popup is reported and removed
    // only once.
    if (std::exchange(isClosing, true)) return;
    // A null sender means that code closed the popup and not the player, so no close is reported.
    if (sender) logEventSuggestBanner(Report::close);
    closeButton->setVisible(false);
    // The opening animation may still be running and would work against the closing one.
    frame->stopActions();
    frame->run(
        engine::sequence(engine::backIn(engine::scaleTo(banners::effectSeconds, 0)), [this] { leave(); }));
}

void BannerView::onCloseNextShow(engine::Node* sender) {
    if (sender) SoundManager::playSFX(SOUNDS_CLOSE_POPUP_MP3, false);
    onClose(sender);
}

void BannerView::leave() {
    // This one goes first, so that it is off the screen when the next is asked for.
    remove();
    showBanner();
}

// Here, because the login screen takes a popup away without asking it.
void BannerView::left() {
    Node::left();
    // A page must not clear the flag, which belongs to popups.
    if (inList) return;
    onRelease();
    screens().isShowBanner = false;
}

void BannerView::logEventSuggestBanner(Report report) {
    if (inList) return;
    auto& reported = screens().listBannerIdSent;
    const auto isReported = [&](const std::string& id) { return std::ranges::count(reported, id) > 0; };
    // Noted before the loop below, so that the clicked banner isn't also reported as not shown.
    // With a, b and c in the list, a closed earlier and b clicked last, only c gets "notshow".
    if (!isReported(data->id)) reported.push_back(data->id);
    banners::report(report == Report::close ? "close" : "click", *data);
    if (report != Report::lastClick) return;
    for (auto& other : config().listBannerViewData) {
        if (!isReported(other->id)) banners::report("notshow", *other);
    }
}
