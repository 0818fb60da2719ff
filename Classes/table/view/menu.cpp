// The buttons around a table: its menu, invitations, sharing, chat.
#include "core/ConfigLoader.h"
#include "core/GamePlayManager.h"
#include "core/SoundManager.h"
#include "core/Util.h"
#include "core/V2Utils.h"
#include "engine/application.h"
#include "network/SocketSend.h"
#include "table/chat/QuickChat.h"
#include "table/view/GameView.h"
#include "table/view/GuideView.h"
#include "table/view/InvitePlayerView.h"
#include "table/view/layers.h"
#include "tracking/TrackingManager.h"
#include "ui/manager/GameUIManager.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr float slideTime = 0.2f;
constexpr float shareRest = 5;  // seconds between two shared pictures

Size rowSize() {
    return {ui::at(0.22f, 0).x, ui::at(0, 0.1f).y};
}

// The caption comes from a text key and its length depends on the language, so it is fitted to two
// thirds of the row's width instead of relying on the font size of 30.
Ref<Button> menuRow(const char* icon, const char* text, std::function<void(Node*)> chosen) {
    const auto row = Button::create(IMG_POPUP_SETTING_BG_ITEM_PNG, std::move(chosen));
    ui::stretch(row, rowSize());
    row->setOpacity(220);
    const auto label = Util::addButtonNameSprite(row, icon, CFS(text), 30);
    ui::fit(label, 0.66f * row->width());
    return row;
}

// A switch that shows what it is set to. `flip` changes the setting and tells what it is now.
Ref<Node> switchRow(const char* icon, bool isOn, const char* report, bool (*flip)()) {
    // `isOn` counts only while the row is built; after that the picture follows what `flip`
    // returns, so the setting is changed first and drawn second. The click handler keeps `report`
    // as a bare pointer, so it has to be a string that outlives the button, such as a literal.
    const auto row = ui::plate(IMG_POPUP_SETTING_BG_ITEM_PNG, rowSize());
    row->setOpacity(220);
    row->add(Sprite::create(icon), ui::at(row, 0.15f, 0.5f));
    const auto picture = [](bool on) {
        return on ? IMG_POPUP_SETTING_SWITCH_ON_PNG : IMG_POPUP_SETTING_SWITCH_OFF_PNG;
    };
    const auto button = Button::create(picture(isOn), [=](Node* button) {
        ui::clicked(report, SOUNDS_CLICK_FEATURE_MP3);
        dynamic_cast<Button*>(button)->setPicture(picture(flip()));
    });
    row->add(button, ui::at(row, 0.6f, 0.5f));
    return row;
}

bool flipSound() {
    const bool isOn = !SoundManager::isSoundTurnOn();
    isOn ? SoundManager::setTurnOnSFX() : SoundManager::setTurnOffSFX();
    return isOn;
}

bool flipMusic() {
    const bool isOn = !SoundManager::isMusicTurnOn();
    if (isOn) {
        SoundManager::setTurnOnMusic(true);
        SoundManager::setTurnOnMusicInGame();
    } else {
        SoundManager::setTurnOffMusic();
    }
    return isOn;
}

// Places are those of the panel's centre. A panel 300 wide lies at x = 150 when open, flush with
// the left edge, and at x = -300 when closed, where it covers -450 to -150 and can't be seen. The
// height is the same for both, with the upper edge at the top of the screen, so the panel only
// slides sideways.
Point menuPlace(const Node* panel, bool isOpen) {
    return {isOpen ? panel->width() / 2 : -panel->width(), screenSize().height - panel->height() / 2};
}

}  // namespace

// --- The menu

void GameView::showGroupMenu() {
    ui::clicked("ClickShowGroupMenu_%s", SOUNDS_CLICK_FEATURE_MP3);
    // Built at the first opening and then kept, so the game's menu flags are read once for each
    // table.
    if (!nodeGroupMenu) buildGroupMenu();
    // A closing slide may still be running, and its last step would hide the menu that is being
    // opened.
    nodeGroupMenu->stopActions();
    nodeGroupMenu->setVisible(true);
    nodeGroupMenu->rest(ui::glance);
    nodeGroupMenu->run(moveTo(slideTime, menuPlace(nodeGroupMenu, true)));
}

// The rows are collected before the panel is made, because its height depends on how many the game
// has. The panel is added in its closed place, so that the first opening slides in like the later
// ones.
void GameView::buildGroupMenu() {
    std::vector<Ref<Node>> rows;
    if (game.hasRulesInMenu) {
        rows.push_back(
            menuRow(IMG_GAME_MENU_GROUP_MENU_RULE_PNG, "menu_rule", [this](Node*) { onClickRule(); }));
    }
    if (game.hasNewTableInMenu) {
        rows.push_back(menuRow(IMG_GAME_MENU_GROUP_MENU_CHANGE_TABLE_PNG, "change_table",
                               [this](Node* row) { onDoiBanClick(row); }));
    }
    rows.push_back(
        switchRow(IMG_POPUP_SETTING_SOUND_PNG, SoundManager::isSoundTurnOn(), "ClickSound_%s", flipSound));
    rows.push_back(
        switchRow(IMG_POPUP_SETTING_MUSIC_PNG, SoundManager::isMusicTurnOn(), "ClickMusic_%s", flipMusic));

    const Size row = rowSize();
    const auto panel =
        ui::plate(IMG_GAME_QUICKCHAT_POPUP_PNG, {row.width + 20, rows.size() * row.height + 20});
    // A tap beside the menu closes it. The invisible shade is a child of the panel, so it slides
    // and hides together with it, and it is far larger than the screen because its place follows
    // the panel. At -1 it lies below the rows.
    const auto outside = ui::shade(screenSize() * 3, [this](Node*) { hideGroupMenu(); });
    outside->setOpacity(0);
    panel->add(outside, -1);
    for (size_t i = 0; i < rows.size(); ++i) {
        // Rows are laid from the top down, while y counts from below. With four rows of 72 the
        // panel is 308 high: the first centre is at 308 - 36 - 7 = 265 and the last at 49, which
        // leaves 7 above the rows and 13 below them.
        panel->add(rows[i], {panel->width() / 2, panel->height() - (i + 0.5f) * row.height - 7});
    }
    add(panel, menuPlace(panel, false), layers::menu);
    nodeGroupMenu = panel;
}

void GameView::hideGroupMenu() {
    // Other buttons call this without asking whether the menu was ever opened; until then there is
    // nothing to close.
    if (!nodeGroupMenu) return;
    ui::clicked("ClickHideGroupMenu_%s", nullptr);
    nodeGroupMenu->stopActions();
    // Hiding comes after the slide, or the movement would not be seen. `showGroupMenu` has to make
    // the panel visible again for this reason.
    nodeGroupMenu->run(sequence(moveTo(slideTime, menuPlace(nodeGroupMenu, false)), hide()));
}

void GameView::showRule() {
    if (!game.guide) return;
    const auto guide = GuideView::create(packResourcePath(game.guide), EFFECT_TYPE::ZOOM);
    // A guide that already has a parent is on show and must not be added a second time.
    if (!guide->parent()) add(guide, layers::guide);
}

void GameView::onClickRule() {
    ui::clicked("ClickShowGuide_%s", SOUNDS_CLICK_FEATURE_MP3);
    showRule();
    hideGroupMenu();
}

// --- Invitations

void GameView::createInviteButton() {
    if (!game.showsOthers) return;
    // Place 0 is skipped because it is the one where `getDynamicIndexOf` puts me.
    for (size_t i = 1; i < seatPlaces.size(); ++i) {
        const auto button =
            ui::silentButton(IMG_GAMELIST_ADD_PNG, [this](Node* sender) { onInviteClick(sender); });
        button->setScale(0.8f);
        add(button, seatPlaces[i]);
        listInviteButton.push_back(button);
    }
}

void GameView::onInviteClick(Node*) {
    ui::clicked("ClickInvitePlayer_%s", SOUNDS_CLICK_FEATURE_MP3);
    TrackingManager::SendTracking(TRACKING_TYPE::ClickInvite);
    const auto popup = InvitePlayerView::create(EFFECT_TYPE::ZOOM);
    invitePopup = popup;
    if (!popup->parent()) add(popup, layers::invitations);
    // Emptied before the request goes out, so that entries from an earlier opening don't mix with
    // the new answer.
    popup->listInviteData.clear();
    SocketSend::sendInvitesListRequest(betMoney);
    hideGroupMenu();
}

// --- Sharing and chat

void GameView::onClickShareCaptureScreen(Node* sender) {
    ui::clicked("ClickShareScreenShot_%s", sender ? SOUNDS_CLICK_FEATURE_MP3 : nullptr);
    // Without a sender there is neither a sound nor a rest, and the picture is shared all the
    // same. With one, the wait runs on the button itself, which is therefore still there when the
    // bare pointer is used.
    if (Widget* const button = dynamic_cast<Widget*>(sender)) {
        button->setEnabled(false);
        button->run(after(shareRest, [this, button] {
            button->setEnabled(true);
            btnCamera->setEnabled(true);
        }));
    }
    TrackingManager::SendTracking(TRACKING_TYPE::ClickShareFB);
    V2Utils::onFacebookShare();
}

void GameView::onChatClick(Node*) {
    ui::clicked("ClickChat_%s", SOUNDS_CLICK_FEATURE_MP3);
    if (quickChat) quickChat->onShow();
}

void GameView::onChatClose(Node*) {
    ui::clicked("ClickCloseChat_%s", SOUNDS_CLOSE_POPUP_MP3);
    if (quickChat) quickChat->onClose();
}
