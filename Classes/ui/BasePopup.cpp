/*
 * Builds a popup's frame, brings it in with an effect and takes it away again. init enters the
 * popup in a shared list of weak references, builds the frame, sizes it and starts the effect.
 * Each way out leads through onBack, which acts once and ends in close, where the waiting
 * callbacks run before the popup is released and removed. The static functions walk the shared
 * list to release popups, refresh their money or tell whether one is open.
 */
#include "ui/BasePopup.h"

#include <algorithm>

#include "core/SoundManager.h"
#include "core/StringUtil.h"
#include "core/managers.h"
#include "engine/application.h"
#include "lobby/gamelist/GameListView.h"
#include "network/SocketSend.h"
#include "table/view/GameView.h"
#include "ui/Sheet.h"
#include "ui/layers.h"
#include "ui/widgets.h"

namespace {

constexpr float openWidth = 0.8f, openHeight = 0.75f;  // of the screen, until the popup says otherwise
constexpr float effectSeconds = 0.4f, fadeSeconds = 0.3f, fadeRate = 0.6f;
constexpr engine::Color tabText{8, 25, 55};

// Those that may still be open.
std::vector<engine::Weak<BasePopup>>& openPopups() {
    // Allocated and never freed, so the list is still valid for whatever runs while the program
    // exits.
    static auto& popups = *new std::vector<engine::Weak<BasePopup>>;
    return popups;
}

engine::Step fadeAway() {
    return engine::easeOut(engine::fadeOut(fadeSeconds), fadeRate);
}

// No text or card stays behind when the frame fades: all below it follows, also in a see-through box.
void fadeContent(engine::Node* node) {
    // A solid node can hand its opacity down, and its children fade along. With a see-through one,
    // say at 100, that would dim the children at once, so each of them runs its own fade instead.
    const bool isSolid = node->opacity() == 255;
    if (isSolid) node->passOpacity();
    for (auto& child : node->children()) {
        fadeContent(child);
        if (!isSolid) child->run(fadeAway());
    }
}

std::string chips() {
    return StringUtil::formatNumber(user().ag);
}

}  // namespace

bool BasePopup::init(EFFECT_TYPE effect) {
    // Popups leave no notice when they are destroyed, so dead entries are dropped whenever a new
    // one opens.
    std::erase_if(openPopups(), [](auto& popup) { return !popup.get(); });
    openPopups().push_back(this);
    SoundManager::playSFX(SOUNDS_OPEN_POPUP_MP3, false);
    effectType = effect;
    // The frame comes first: setSizeBg and open use its nodes without testing them.
    buildFrame();
    setPlace(ui::at(0.5f, 0.5f));
    setSizeBg(ui::at(openWidth, openHeight));
    open();
    return true;
}

void BasePopup::buildFrame() {
    const engine::Size screen = engine::screenSize();
    const auto dim = engine::ColorLayer::create({0, 0, 0, 100});
    // The popup's origin is the middle of the screen, so the layer is moved back by half a screen
    // to cover it.
    add(dim, -screen.centre());
    layerDim = dim;

    const auto close = [this](engine::Node*) { onBack(); };
    const auto outside = ui::shade(screen * 2, close);
    add(outside, -1);
    btnOutside = outside;

    const auto frame = Sheet::create();
    add(frame);
    bgPopup = frame;
    const auto title = engine::NineSlice::create(IMG_POPUP_BASE_TITLE_PNG);
    frame->add(title);
    bgTitle = title;
    // Silent because onBack plays the closing sound.
    const auto closeButton = ui::silentButton(IMG_POPUP_BASE_BTN_CLOSE_PNG, close);
    frame->add(closeButton);
    btnClose = closeButton;

    const auto text = ui::leftLabel("", 35);
    text->setBold(true);
    title->add(text, {50, title->height() * 0.53f});
    lbTitle = text;

    const auto touches = engine::TouchListener::create();
    touches->began = [this](const engine::Touch& touch) {
        // Returning true claims the touch. The frame's box counts in the popup's coordinates, so
        // the touch is converted first.
        return bgPopup && bgPopup->box().contains(fromWorld(touch.place));
    };
    frame->listen(touches);
    touchListener = touches;
}

void BasePopup::setTitle(const std::string& text) {
    lbTitle->setText(text);
    fitTitle();
}

void BasePopup::fitTitle() {
    // Room left between the text's start and the close button: a bar 700 wide with a button 60
    // wide leaves 700 - 50 - 60 = 590.
    ui::fit(lbTitle, bgTitle->width() - lbTitle->place().x - btnClose->width());
}

void BasePopup::setSizeBg(float width, float height) {
    bgPopup->setSize({width, height});
    bgTitle->setSize({width, bgTitle->height()});
    bgTitle->setPlace({width / 2, height - bgTitle->height() / 2});
    // The button's middle lies a fifth of its size inside the corner: one 60 wide sticks out by
    // 18.
    btnClose->setPlace({width - btnClose->width() * 0.2f, height - btnClose->height() * 0.2f});
    fitTitle();
}

void BasePopup::setPopupFull(const std::string& title, bool showsMoney) {
    // The title label sits in the hidden bar, so a later setTitle changes nothing that is seen
    // here.
    bgTitle->setVisible(false);
    btnClose->setVisible(false);
    const engine::Size size = engine::screenSize();
    bgPopup->setPicture(IMG_POPUP_MAIL_BG_LEFT_PNG);
    bgPopup->setInsets(0, 0, 0, 0);  // slices would show as seams on a narrow screen
    bgPopup->setSize(size);

    const auto text = ui::leftLabel(title, 35);
    text->setBold(true);
    const auto back =
        ui::silentButton(IMG_POPUP_BASE_BKG_TITLE_POPUP_FULL_PNG, [this](engine::Node*) { onBack(); });
    ui::stretch(back, {text->width() + size.width * 0.15f, 0});
    back->setAnchor({0, 1});
    bgPopup->add(back, {0, size.height});
    const auto arrow = engine::Sprite::create(IMG_POPUP_BASE_ICON_BACK_PNG);
    back->add(arrow, ui::at(back, 0.15f, 0.5f));
    back->add(text, arrow->place() + engine::Point{40, 0});
    if (!showsMoney) return;

    const auto box =
        ui::plate(IMG_POPUP_BASE_BKG_TITLE_POPUP_FULL_PNG, {300 * ui::widthScale(), back->height()});
    // The box reaches 20 past the right edge of the screen.
    bgPopup->add(box, {size.width - box->width() / 2 + 20, size.height - box->height() / 2});
    const auto chip = engine::Sprite::create(IMG_GAMELIST_IC_CHIP_PNG);
    box->add(chip, {chip->width() / 2, box->height() / 2});
    // Set only when money is shown; updateMoney tests for that.
    lbMoney = ui::addCaption(box, chips());
}

void BasePopup::showAsBackButton(engine::Size touchArea, float y) {
    btnClose->setNormal(IMG_COMMON_BKG_BLACK_PNG);
    ui::stretch(btnClose, touchArea);
    btnClose->setOpacity(0);
    btnClose->passColor();
    // setSizeBg would move the button back to the corner, so size the frame before calling
    // showAsBackButton.
    btnClose->setPlace({touchArea.width / 2, y});
    const auto arrow = engine::Sprite::create(IMG_LOBBY_BTN_BACK_PNG);
    btnClose->add(arrow, {15 + arrow->width() / 2, touchArea.height / 2});
}

void BasePopup::updateMoney() {
    if (lbMoney) lbMoney->setText(chips());
}

engine::Ref<engine::Button> BasePopup::addTab(const std::string& text, engine::Point place,
                                              std::function<void()> chosen, engine::Size size) {
    // The tab's position in both lists, which grow together; the tap handler keeps it.
    const int index = int(listTabButton.size());
    const auto tab =
        ui::textButton(IMG_POPUP_BASE_BTN_TAB_OFF_PNG, text, size, [this, index, chosen = std::move(chosen)] {
            setButtonHighlight(index);
            if (chosen) chosen();
        });
    bgPopup->add(tab, place);
    listTabButton.push_back(tab);
    listTabLabel.push_back(engine::as<engine::Label>(tab->children().front()));
    // Each new tab lights the first one again, without calling its `chosen`. To start with another
    // tab, call setButtonHighlight after the last addTab, and fill in the first content yourself.
    setButtonHighlight(0);
    return tab;
}

// An index that no tab has, such as -1, leaves all tabs unlit.
void BasePopup::setButtonHighlight(int index) {
    for (int i = 0; i < int(listTabButton.size()); ++i) {
        if (!listTabButton[i]) continue;
        listTabButton[i]->setNormal(i == index ? IMG_POPUP_BASE_BTN_TAB_ON_PNG
                                               : IMG_POPUP_BASE_BTN_TAB_OFF_PNG);
        if (i < int(listTabLabel.size()) && listTabLabel[i])
            listTabLabel[i]->setTextColor(i == index ? engine::colors::white : tabText);
    }
}

// --- Coming and going

void BasePopup::open() {
    rest(ui::glance);
    if (effectType == EFFECT_TYPE::NONE) return;
    // What initView adds to the frame afterwards fades in with it.
    bgPopup->passOpacity();
    bgPopup->setOpacity(0);
    if (effectType == EFFECT_TYPE::ZOOM) {
        bgPopup->setScale(0);
        bgPopup->run(engine::together(engine::backOut(engine::scaleTo(effectSeconds, 1)),
                                      engine::easeIn(engine::fadeIn(fadeSeconds), fadeRate)));
        return;
    }
    // Starts one screen width to the left and slides to the popup's origin, the middle.
    bgPopup->setPlace({-engine::screenSize().width, 0});
    bgPopup->run(engine::easeIn(
        engine::together(engine::moveTo(effectSeconds, {}), engine::fadeIn(fadeSeconds)), fadeRate));
}

void BasePopup::onBack(std::function<void()> done) {
    // Kept even if the popup is already closing, so a second call made during the effect still
    // gets its callback, while the steps below run once.
    if (done) whenClosed.push_back(std::move(done));
    if (isClosing) return;
    isClosing = true;
    add(ui::touchCatcher(), -engine::screenSize().centre(), layers::top);  // no button acts twice

    remindOfMails();
    screens().invitePlayersOpen = false;
    restoreView();
    SoundManager::playSFX(SOUNDS_CLOSE_POPUP_MP3, false);

    const auto finish = [this] { close(); };
    // Actions advance only on a running node; elsewhere the effect would never reach `finish`.
    if (effectType == EFFECT_TYPE::NONE || !isRunning()) return finish();
    // Stops an opening effect that is still under way, which would pull against the closing one.
    bgPopup->stopActions();
    fadeContent(bgPopup);
    if (effectType == EFFECT_TYPE::ZOOM) {
        bgPopup->run(engine::sequence(
            engine::together(engine::backIn(engine::scaleTo(effectSeconds, 0)), fadeAway()), finish));
        return;
    }
    const engine::Point away{-engine::screenSize().width, 0};
    bgPopup->run(engine::sequence(
        engine::easeOut(engine::together(engine::moveTo(effectSeconds, away), engine::fadeOut(fadeSeconds)),
                        fadeRate),
        finish));
}

void BasePopup::close() {
    const engine::Ref<BasePopup> alive = this;  // whoever is told may remove the whole screen
    // The list is emptied before the calls, so a callback that reaches onBack again cannot change
    // the list being walked. The popup is not released yet: for a PopupOf, getInstance may still
    // return it in here.
    for (auto& done : std::exchange(whenClosed, {})) done();
    onRelease();
    remove();
}

void BasePopup::releaseAll(const engine::Node* keptScreen) {
    // Takes the whole list, so that those to keep can be entered anew during the walk. Null for
    // `keptScreen` keeps none. Neither the closing callbacks nor remove is called here.
    for (auto& popup : std::exchange(openPopups(), {})) {
        if (!popup) continue;
        if (keptScreen && popup->parent() == keptScreen) {
            openPopups().push_back(popup);
        } else {
            popup->onRelease();
        }
    }
}

void BasePopup::updateAllMoney() {
    // An updateMoney must not open a popup: init changes this list and would invalidate the walk.
    for (auto& popup : openPopups()) {
        if (popup) popup->updateMoney();
    }
}

bool BasePopup::isAnyOpen() {
    // A popup counts until it is destroyed, so one in its closing effect still does.
    return std::ranges::any_of(openPopups(), [](auto& popup) { return popup.get(); });
}

void BasePopup::restoreView() {
    if (screens().gameListView && screens().gameListView->lobbyHolder &&
        screens().gameListView->lobbyHolder->isVisible()) {
        // While the popup for creating a table lives, the current view stays as it is.
        if (!GameUIManager::livePopup(POPUP_TYPE::CREATE_TABLE)) session().setCurView(views::lobby);
    } else {
        session().setCurView(screens().gameView ? session().curGameId : views::gameList);
    }
}

void BasePopup::remindOfMails() {
    // Resets the flag as it reads it, so one request for a check is answered by one closing popup.
    if (!std::exchange(screens().mailCheckOnClose, false)) return;
    SocketSend::getMails(12);
    if (!screens().mailReminderAnswered) screens().askForMails([] { screens().mailReminderAnswered = true; });
}
