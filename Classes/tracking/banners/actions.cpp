/*
 * Carries out what the buttons of a banner ask for and holds the layout helpers that banner views
 * share. follow() picks the action by the button's type: links, shop and quitting work from
 * anywhere, the others need the game list. A type that it doesn't know does nothing.
 */
#include "tracking/banners/actions.h"

#include <algorithm>

#include "core/LoadingConfig.h"
#include "core/V2Utils.h"
#include "core/managers.h"
#include "engine/application.h"
#include "lobby/gamelist/GameListView.h"
#include "popups/social/leaderboard/TopgameView.h"
#include "resources/ResourceCatalogue.h"
#include "table/view/GameView.h"
#include "tracking/VUQSocketIO.h"

namespace banners {
namespace {

// The group is stored before the shop's data is asked for, so it is in place when the answer
// arrives.
void openShop(const std::string& group) {
    config().shopItemKey = group;
    screens().waitFor(Answer::shop, false, 10);
    LoadingConfig::getInstance()->loadConfig_PM(config().infoChip);
}

void playNow(GameListView& games, int gameId) {
    // A game that is not among those shown is passed over without a message.
    if (std::ranges::count(config().listGameShown, gameId) == 0) return;
    session().isPlayNowAfterLtv = true;
    games.onSelectGame(nullptr, gameId);
}

void openLeaderboard(GameListView& games, int gameId) {
    // Comes first, because the leaderboard is looked up only afterwards. Without a tab for the
    // game, or with id 0, no tab is chosen.
    games.onTop();
    const bool hasTab = gameId != 0 && std::ranges::count(config().list_topgamer, gameId, &ItemTop::id_game);
    if (hasTab && TopgameView::getInstance()) TopgameView::getInstance()->onClickTab(gameId);
}

}  // namespace

engine::Ref<engine::Button> backdrop(engine::Widget::Click click) {
    const auto button = engine::Button::create(IMG_COMMON_BKG_BLACK_PNG, std::move(click));
    // Twice the screen's size and centred, it reaches half a screen past every edge.
    button->setSize(engine::screenSize() * 2);
    const auto shade = engine::Sprite::create(IMG_COMMON_BKG_BLACK_PNG);
    shade->setSize(button->size());
    button->add(shade, button->centre());
    return button;
}

void keepOnScreen(engine::Node* node, engine::Point origin) {
    const engine::Point place = origin + node->place(), half = node->centre();
    const engine::Size screen = engine::screenSize();
    // Clamps the node's middle in screen coordinates and then turns it back into the parent's. On
    // a screen 1280 wide, a node 80 wide at x = 1300 moves to 1240. The node must not be larger
    // than the screen, as std::clamp needs a lower bound that doesn't exceed the upper one.
    node->setPlace(engine::Point{std::clamp(place.x, half.x, screen.width - half.x),
                                 std::clamp(place.y, half.y, screen.height - half.y)} -
                   origin);
}

void follow(const BannerButtonData& button) {
    const std::string& type = button.type;
    if (type == "openlink") V2Utils::openWebLink(button.urlLink);
    if (type == "showwebview") screens().openWebViewNew(button.urlLink);
    if (type == "pm") openShop(button.titlePM);
    if (type == "force") engine::quit();

    // The rest happens on the game list, which is hidden while the player sits at a table.
    GameListView* const games = screens().gameListView;
    if (!games || screens().gameView) return;
    if (type == "playnow") playNow(*games, button.gameID);
    if (type == "topgame") openLeaderboard(*games, button.gameID);
    if (type == "cashout" && config().is_dt) games->onDt();
}

void report(const char* action, const BannerViewData& banner) {
    VUQSocketIO::getInstance()->emitSIOWithMapData(
        "actionBanner", {{"action", action}, {"id", banner.id}, {"urlImg", banner.urlImg}});
}

}  // namespace banners
