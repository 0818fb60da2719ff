/*
 * Builds the settings popup: five rows, two optional links below them, and the buttons for logging
 * out and quitting. initSetting makes each row with addRow, which returns it so that a switch, the
 * language button or the version's state can be hung on it. The rows and buttons are placed on
 * bgContent, so initView creates that first. A switch changes SoundManager and is then redrawn
 * from its state. A new language takes effect only after a dialog, and ends in a reconnection.
 */
#include "popups/social/SettingView.h"

#include <limits>

#include "core/ConfigLoader.h"
#include "core/SoundManager.h"
#include "core/StringUtil.h"
#include "core/Util.h"
#include "core/V2Utils.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/format.h"
#include "engine/http.h"
#include "engine/log.h"
#include "engine/store.h"
#include "tracking/TrackingManager.h"
#include "ui/widgets.h"

namespace {

constexpr int rowCount = 5, onTop = std::numeric_limits<int>::max();
constexpr float rowsShare = 0.65f, linksShare = 0.15f;  // of the content's height
// Centres 0.7 of a width from the middle leave 0.4 of a width between two buttons, which is 80 for
// a width of 200.
constexpr float buttonWidth = 200, buttonPlace = 0.7f;  // the four at the bottom; from the middle, in widths
constexpr float margin = 20, rowGap = 6;
constexpr engine::Color quietText{205, 212, 245}, goodNews{140, 235, 165};

// Only the width follows the screen; the height is taken as given.
engine::Size onScreen(float width, float height) {
    return {width * ui::widthScale(), height};
}

// The label stands on the free side of the knob.
void showSwitch(engine::Label* label, bool isOn) {
    // The label must already hang on a button, as the cast isn't checked. addSwitch adds it before
    // calling this.
    auto* const button = static_cast<engine::Button*>(label->parent());
    button->setNormal(isOn ? IMG_POPUP_SETTING_SWITCH_ON_PNG : IMG_POPUP_SETTING_SWITCH_OFF_PNG);
    label->setText(CFS(isOn ? "txt_on" : "txt_off"));
    label->setPlace(ui::at(button, isOn ? 0.38f : 0.62f, 0.5f));
}

// Returns the label, not the button: showSwitch reaches the button as its parent, so the label is
// enough to redraw the switch later.
engine::Ref<engine::Label> addSwitch(engine::Node* row, bool isOn, engine::Widget::Click click) {
    const auto button = ui::silentButton(IMG_POPUP_SETTING_SWITCH_ON_PNG, std::move(click));
    ui::stretch(button, onScreen(135, button->height()));
    button->setAnchor({1, 0.5f});
    row->add(button, {row->width() - margin, row->height() / 2});
    const auto label = ui::label("", 24, engine::colors::black);
    button->add(label);
    showSwitch(label, isOn);
    return label;
}

}  // namespace

void SettingView::initView() {
    TrackingManager::SendTracking(TRACKING_TYPE::ClickSetting_Button);
    btnClose->setScale(0.8f);
    setSizeBg(ui::at(0.5f, 0.9f));
    setTitle(StringUtil::upperStr(CFS("setting")));

    const auto content = ui::plate(IMG_POPUP_BASE_BKG_POPUP_PNG,
                                   {bgPopup->width() - 4, bgPopup->height() - bgTitle->height()});
    // The plate itself isn't seen; it serves as the frame in which the rows and buttons are laid
    // out.
    content->setOpacity(0);
    bgPopup->add(content, {bgPopup->width() / 2, content->height() / 2});
    bgContent = content;
    initSetting();
}

void SettingView::initSetting() {
    // Comes before the switches are made, because they take their first state from SoundManager.
    SoundManager::loadSetting();
    lbSound = addSwitch(addRow(0, IMG_POPUP_SETTING_SOUND_PNG, CFS("sound")), SoundManager::isSoundTurnOn(),
                        [this](engine::Node* sender) { onClickSound(sender); });
    lbMusic =
        addSwitch(addRow(1, IMG_POPUP_SETTING_MUSIC_PNG, CFS("txt_music")), SoundManager::isMusicTurnOn(),
                  [this](engine::Node* sender) { onClickMusic(sender); });
    addLanguage(addRow(2, IMG_POPUP_SETTING_LANGUAGE_PNG, CFS("txt_language")));
    addUpdate(addRow(3, nullptr, engine::format("%s %s", CFS("txt_version"), config().versionGame)));
    addRow(4, nullptr, engine::format("%s %i", CFS("txt_disid"), config().disID));
    addLinks();
    addWaysOut();
}

engine::Ref<engine::Node> SettingView::addRow(int index, const char* icon, const std::string& text) {
    const engine::Size area = bgContent->size();
    // Without the links the rows take over their share. In a content 1000 high a row's step is
    // then 160 instead of 130, and the row itself 154 instead of 124.
    const float share = rowsShare + (config().is_bl_fb ? 0 : linksShare);
    const float step = share * area.height / rowCount, height = step - rowGap;
    const auto row = ui::plate(IMG_POPUP_SETTING_BG_ITEM_PNG, {area.width - margin, height});
    // Heights count from the bottom, so row 0 is the highest. With a height of 1000 and a step of
    // 130, its centre is at 929 and that of row 4 at 409.
    bgContent->add(row, {area.width / 2, area.height - (index + 0.5f) * step - rowGap});

    // The text starts at 40, or with an icon at 40 plus its width, which leaves 20 before and
    // after the icon.
    float left = 2 * margin;
    if (icon) {
        const auto picture = engine::Sprite::create(icon);
        row->add(picture, {margin + picture->width() / 2, height / 2});
        left += picture->width();
    }
    const auto label = ui::leftLabel(text, 30, icon ? engine::colors::white : quietText);
    row->add(label, {left, height / 2});
    return row;
}

void SettingView::addLanguage(engine::Node* row) {
    row->setZ(onTop);  // its list hangs over the rows below
    const auto button = ui::button(
        IMG_POPUP_SETTING_BG_OFF_PNG, [this] { onClickChangeLanguage(); }, "ClickChangeLanguage_%s");
    ui::stretch(button, onScreen(200, button->height() + 10));
    button->setAnchor({1, 0.5f});
    row->add(button, {row->width() - margin, row->height() / 2});

    const auto name = ui::leftLabel(CFS(chosenLanguage()), 25, engine::colors::black);
    button->add(name, ui::at(button, 0.1f, 0.5f));
    lbLanguage = name;
    const auto end = ui::plate(IMG_POPUP_SETTING_BTN_GREY_PNG, onScreen(60, button->height()));
    end->setFlipX(true);
    button->add(end, {button->width() - end->width() / 2, button->height() / 2});
    end->add(engine::Sprite::create(IMG_POPUP_SETTING_ARROWWHITE_PNG), end->centre());
}

void SettingView::addUpdate(engine::Node* row) {
    const std::string& newest = config().newest_version;
    engine::trace("GCManager->newest_version %s", newest.c_str());
    engine::trace("GCManager->versionGame %s", config().versionGame.c_str());
    const engine::Point end{row->width() - margin, row->height() / 2};
    // Versions are compared for being equal, not for which is higher, so a different
    // newest_version brings the button. Without an address the button would have nothing to open,
    // and the row shows the plain text instead.
    if (newest == config().versionGame || config().newest_versionUrl.empty()) {
        row->add(ui::rightLabel(CFS("txt_lastest"), 30, goodNews), end);
        return;
    }
    const auto button = ui::textButton(
        IMG_POPUP_BASE_BTN_GREEN_PNG, CFS("update"), onScreen(140, 56), [this] { onClickUpdate(); },
        "ClickUpdate_%s", 28);
    button->setAnchor({1, 0.5f});
    row->add(button, end);
}

void SettingView::addLinks() {
    const engine::Size area = bgContent->size();
    if (!config().is_bl_fb) return;

    const auto addLink = [&](const char* picture, const char* icon, const char* text, const char* report,
                             void (*open)(), float side) {
        const auto link = ui::button(picture, open, report);
        ui::stretch(link, onScreen(buttonWidth, 70));
        // The strip for the links runs from 35% of the height down to 20%. Going 0.7 of the way
        // down puts their centres at 24.5%.
        bgContent->add(
            link, {area.width / 2 + side * link->width(), (1 - rowsShare - 0.7f * linksShare) * area.height});
        const auto name = Util::addButtonNameSprite(link, icon, CFS(text), 28);
        name->setBold(true);
        ui::fit(name, link->width() * 0.62f);
    };
    addLink(IMG_POPUP_BASE_BTN_GREEN_PNG, IMG_POPUP_SETTING_GROUP_PNG, "txt_group", "ClickGroup_%s",
            V2Utils::onFacebookGroup, -buttonPlace);
    addLink(IMG_POPUP_BASE_BTN_BLUE_PNG, IMG_POPUP_SETTING_FANPAGE_PNG, "fanpage", "ClickFanpage_%s",
            V2Utils::onFacebookFanpage, buttonPlace);
}

void SettingView::addWaysOut() {
    const auto addWay = [&](const char* picture, const char* text, engine::Widget::Click click, float side) {
        const auto way = ui::silentButton(picture, std::move(click));
        ui::stretch(way, onScreen(buttonWidth, 70));
        // In a content 1000 high the centre is at 100, so a button 70 high ends at 135, below the
        // links' strip.
        bgContent->add(way, {bgContent->width() / 2 + side * way->width(), 0.095f * bgContent->height() + 5});
        ui::addCaption(way, CFS(text), 28)->setBold(true);
    };
    addWay(
        IMG_POPUP_BASE_BTN_BLUE_PNG, "txt_logout", [this](engine::Node* node) { onClickLogOut(node); },
        -buttonPlace);
    addWay(
        IMG_POPUP_BASE_BTN_GRAY_PNG, "txt_quit_game", [this](engine::Node* node) { onClickQuitGame(node); },
        buttonPlace);
}

// --- Sound and music

void SettingView::onClickSound(engine::Node*) {
    // Comes before the change, so the click is still handled under the old setting.
    ui::clicked("ClickSound_%s");
    SoundManager::isSoundTurnOn() ? SoundManager::setTurnOffSFX() : SoundManager::setTurnOnSFX();
    // The state is read back from SoundManager, so the switch shows what is really set.
    showSwitch(lbSound, SoundManager::isSoundTurnOn());
}

void SettingView::onClickMusic(engine::Node*) {
    ui::clicked("ClickMusic_%s");
    SoundManager::isMusicTurnOn() ? SoundManager::setTurnOffMusic() : SoundManager::setTurnOnMusic(false);
    showSwitch(lbMusic, SoundManager::isMusicTurnOn());
}

// --- Language

void SettingView::onClickChangeLanguage(engine::Node*) {
    // While the menu is open, another tap on the button adds no second one.
    if (nodeLanguage) return;
    engine::Node* const button = lbLanguage->parent();
    const auto& languages = config().listTextConfig;
    const engine::Size item{button->width() + 2, button->height()};
    // Three languages with items 60 high give a menu of 186: the items fill it from the top, and 6
    // stay free at the foot.
    const auto menu =
        ui::plate(IMG_POPUP_SETTING_BG_OFF_PNG, {item.width, languages.size() * item.height + 6});
    menu->setAnchor({0.5f, 1});
    button->add(menu, {button->width() / 2, 0});
    nodeLanguage = menu;

    // Lies under the choices, as it is added before them, and takes the taps that miss them. At
    // twice the screen's size it reaches past every edge.
    const auto around = engine::Button::create("", [this](engine::Node*) {
        closeLanguages();
        ui::clicked("ClickCloseChangeLanguage_%s", nullptr);
    });
    around->setSize(engine::screenSize() * 2);
    // Converted while the menu still has its full scale; once its height is scaled to 0 below, a
    // point on the screen could not be traced back into it.
    menu->add(around, menu->fromWorld(engine::screenSize().centre()));

    for (int i = 0; i < int(languages.size()); ++i) {
        const auto choice =
            engine::Button::create("", [this](engine::Node* sender) { onClickSelectLanguage(sender); });
        choice->setSize(item);
        // The tag carries the index to onClickSelectLanguage, which looks it up in the same list.
        choice->setTag(i);
        menu->add(choice, {menu->width() / 2, menu->height() - (i + 0.5f) * item.height});
        choice->add(ui::label(CFS(languages[i]->lang), 30, engine::colors::black), choice->centre());
    }
    // The anchor is at the top edge, so the menu unrolls downwards from the button.
    menu->setScale(1, 0);
    menu->run(engine::easeOut(engine::scaleTo(0.15f, 1, 1), 2));
}

void SettingView::onClickSelectLanguage(engine::Node* sender) {
    ui::clicked("ClickSelectLanguage_%s", nullptr);
    const auto& languages = config().listTextConfig;
    const size_t index = size_t(sender->tag());
    // A tag past the end of the list falls back to "EN"; a negative one does too, since it becomes
    // a huge size_t.
    const std::string chosen = index < languages.size() ? languages[index]->lang : "EN";
    if (chosen == chosenLanguage()) return;
    // The dialog may outlast this popup. Its callback therefore holds a weak label and a copy of
    // the language, and must not capture this.
    const engine::Weak<engine::Label> name = lbLanguage;
    const auto change = [chosen, name] {
        if (name) name->setText(CFS(chosen));
        // Stored before the lookup data is loaded and the game reconnects, so that both happen
        // with the new choice in place.
        engine::store::set("language_client", chosen);
        ConfigLoader::getInstance()->loadLookupData();  // the link may be lost, the login screen there
        screens().reconnectGame();
    };
    screens().showWarningDialog(CFS("msg_change_language"), CFS("ok"), change, DIALOG_TYPE::TWO_BUTTONS,
                                CFS("txt_cancel"), nullptr, "", nullptr, 0);
    closeLanguages();
}

// Does nothing when no menu is open. Clearing nodeLanguage is what lets onClickChangeLanguage open
// the next one.
void SettingView::closeLanguages() {
    if (nodeLanguage) nodeLanguage->remove();
    nodeLanguage = nullptr;
}

// --- Ways out

void SettingView::onClickUpdate(engine::Node*) {
    session().openUrl(config().newest_versionUrl);
}

void SettingView::onClickQuitGame(engine::Node*) {
    ui::clicked("ClickQuitGame", SOUNDS_CLICK_MP3, "test");
    // Reported first, as quitting ends the program.
    TrackingManager::SendTracking(TRACKING_TYPE::ClickSetting_Quit);
    engine::quit();
}

void SettingView::onClickLogOut(engine::Node*) {
    session().setCurView(views::login);
    // The popup may be gone after this, so the lines below use no members of it; keep it that way
    // when adding steps.
    onRelease();
    ui::clicked();
    engine::http::close();
    session().logout(true);
}
