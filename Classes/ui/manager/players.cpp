// What many screens show of a player, and what an account is asked for.
#include <algorithm>

#include "core/Deployment.h"
#include "core/JavaCall.h"
#include "core/StringUtil.h"
#include "core/managers.h"
#include "engine/format.h"
#include "engine/log.h"
#include "engine/widget.h"
#include "lobby/RegisterView.h"
#include "lobby/gamelist/GameListView.h"
#include "network/SocketSend.h"
#include "ui/BasePopup.h"
#include "ui/widgets.h"

namespace {

constexpr float secondsBetweenLeaderboards = 1.5f;

// A server that the player is leaving doesn't answer any more.
void askForLeaderboard(size_t index) {
    const auto& games = config().list_topgamer;
    // Checked at each call, since the list may have become shorter during the wait.
    if (index >= games.size()) return;
    if (!session().isChangingServer) return SocketSend::getTopGameNew(games[index].id_game, 0);
    // The same index is tried again after 1.5 seconds, for as long as the change of server lasts.
    screens().run(engine::after(secondsBetweenLeaderboards, [index] { askForLeaderboard(index); }));
}

}  // namespace

engine::Label* GameUIManager::addShowFullName(const std::string& text, engine::Node* parent,
                                              engine::Size size, engine::Point place, int fontSize, int align,
                                              bool) {
    // The window cuts off what sticks out of the given size, so a long name can scroll inside it
    // without covering its neighbours. The label is returned for further changes, but it belongs
    // to this window.
    const auto window = engine::Panel::create(size);
    window->setAnchor({0.5f, 0.5f});
    window->setClipping(true);
    window->passOpacity();
    parent->add(window, place);
    // The label counts from the window's middle.
    const auto middle = engine::Node::create();
    // Opacity has to pass through both nodes between parent and label; if one of them didn't hand
    // it on, the name would stay visible while its parent fades.
    middle->passOpacity();
    window->add(middle, size.centre());
    const auto label = ui::label(text, float(fontSize));
    middle->add(label);
    ui::scrollText(label, size.width, align);
    return label;
}

void GameUIManager::updateStarVip(int vip, engine::Node* node, engine::Point place, float spacing,
                                  bool horizontal) {
    // Each vip level is worth half a star, so ten levels fill the five stars and anything above
    // shows as ten.
    const int halves = std::clamp(vip, 0, 10);
    for (int i = 0; i < 5; ++i) {
        const std::string name = engine::format("STAR_%d", i);
        // A star takes two halves, less those used by the stars before it. Level 5 leaves 5, 3, 1,
        // -1 and -3, which are clamped to the pictures 2, 2, 1, 0 and 0.
        const std::string picture =
            engine::format(IMG_GAMELIST_ICON_STAR_D_PNG, std::clamp(halves - 2 * i, 0, 2));
        // Stars from an earlier call are found by name and only change their picture. Place,
        // spacing and direction therefore count for the first call alone.
        if (auto* star = node->child<engine::Sprite>(std::string_view(name))) {
            star->setPicture(picture);
            continue;
        }
        const auto star = engine::Sprite::create(picture);
        star->setName(name);
        node->add(star, horizontal ? place + engine::Point{float(i) * (star->width() + spacing), 0}
                                   : place - engine::Point{0, float(i) * (star->height() + spacing)});
    }
}

// A guest, or a player from a social network, gets a name of his own once he has run out of chips.
bool GameUIManager::showConfirmEnoughMoney() {
    // In capitals, so that the search below also finds "fb." or "te.", at any place in the name.
    const std::string name = StringUtil::upperStr(user().name);
    engine::trace("vip_rename %d, vip %d, %s", config().vip_rename, user().vip, name.c_str());
    const bool hasAutomaticName =
        name.find("FB.") != std::string::npos || name.find("TE.") != std::string::npos;
    // All three must hold for the offer: a high enough vip level, chips no higher than the
    // configured limit, and a name that was given automatically. The result tells the caller
    // whether the offer was made.
    if (user().vip < config().vip_rename || user().ag > config().ag_rename_verify_min || !hasAutomaticName) {
        return false;
    }
    offerOwnName();
    return true;
}

void GameUIManager::updateUIWithConfig() {
    engine::trace("updateUIWithConfig");
    if (gameListView) gameListView->updateUIWithConfig();
    for (const POPUP_TYPE kind : {POPUP_TYPE::FRIEND_PROFILE, POPUP_TYPE::PROFILE}) {
        // livePopup gives null for a popup that isn't open, so only open ones are refreshed.
        if (BasePopup* popup = livePopup(kind)) popup->updateUIWithConfig();
    }
    struct {
        POPUP_TYPE kind;
        bool isOn;
    } const features[] = {{POPUP_TYPE::GIFT_CODE, config().ismaqt},
                          {POPUP_TYPE::INVITE_FRIEND, config().isInviteFriend},
                          {POPUP_TYPE::CASH_OUT, config().is_dt}};
    // A popup that was open when its feature was switched off is sent back; a feature that is on
    // leaves its popup alone.
    for (auto& feature : features) {
        BasePopup* const popup = livePopup(feature.kind);
        if (popup && !feature.isOn) popup->onBack();
    }
}

void GameUIManager::getDataTopGamer(float) {
    const size_t count = config().list_topgamer.size();
    for (size_t i = 0; i < count; ++i) {
        // The requests are spread out: the first goes at once, the second after 1.5 seconds, the
        // third after 3. Just the index is kept, and askForLeaderboard looks up the game when its
        // turn comes.
        run(engine::after(float(i) * secondsBetweenLeaderboards, [i] { askForLeaderboard(i); }));
    }
}

void GameUIManager::openWebViewNew(std::string url) {
    url = StringUtil::replace(url, "%uid%", StringUtil::longToString(user().userId));
    if (!isWebAddress(url)) return;
    // All that follows the host may hold what the player has typed.
    engine::trace("url PM = %s", url.substr(0, url.find_first_of("/?#", url.find("//") + 2)).c_str());
    JavaCall::CallAndroid(6957, {url});
}

void GameUIManager::showResultShareFB(int result) {
    engine::trace("showResultShareFB %d", result);
    resultShareFB = result;
    // Each result starts its time from 0 again, also when an earlier one is still held.
    timeResultShareFB = 0;
}

void GameUIManager::sendInviteFriendWithFacebook(int count) {
    if (count > 0) SocketSend::sendInviteFriendWithFacebook(count);
}
