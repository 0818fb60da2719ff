/*
 * Builds the sliding row of game icons from the configured game ids and marks those whose content
 * pack is still to be fetched. The strip filters the ids, creates one icon for each and puts them
 * all in a single row inside a horizontal list. A tap passes from the button through the icon to
 * its delegate, which the owner has to set after creation. The download marks come from stored
 * flags and change only when the owner asks for an update.
 */
#include "lobby/gamelist/NodeGameList.h"

#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/HotUpdate.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/files.h"
#include "engine/format.h"
#include "engine/list.h"
#include "engine/log.h"
#include "engine/store.h"
#include "ui/layers.h"
#include "ui/widgets.h"

namespace files = engine::files;

namespace {

constexpr float itemGap = 10, stripY = 0.51f, slideSeconds = 0.2f, slideRate = 0.6f;
constexpr float secondsUntilTouchable = 2;
// On the scale to 255, so a waiting game's animation shows at a little under half strength.
constexpr int dimmed = 120;

std::string logoOf(int gameId) {
    return engine::format(IMG_LOGO_D_PNG, gameId);
}

}  // namespace

// --- An icon

engine::Ref<GameItem> GameItem::create(int gameId) {
    const engine::Ref<GameItem> item(new GameItem);
    item->initWithId(gameId);
    return item;
}

bool GameItem::initWithId(int id) {
    Panel::init();
    // Comes first, since the download mark and the taps both go by gameId.
    setGameId(id);
    const auto button =
        engine::Button::create(logoOf(id), [this](engine::Node* sender) { onSelectGame(sender); });
    button->setTag(id);
    add(button, button->centre());
    iconButton = button;
    // The icon ignores taps for two seconds, well beyond the 0.2 seconds of the slide. The action
    // runs on the button itself and holds a plain pointer; a counted reference there would let the
    // button keep itself alive.
    button->setTouchable(false);
    button->run(
        engine::after(secondsUntilTouchable, [button = button.get()] { button->setTouchable(true); }));

    const bool isEnglish = chosenLanguage() == "EN";
    const std::string name = engine::format(isEnglish ? IMG_LOGO_TEXT_D_EN_PNG : IMG_LOGO_TEXT_D_CAM_PNG, id);
    if (files::exists(name)) {
        const auto sprite = engine::Sprite::create(name);
        button->add(sprite, ui::at(button, 0.5f, 0.88f), layers::top);
        title = sprite;
    }

    const std::string skeleton = engine::format(ANIMATION_GAMELIST_D_SKELETON_JSON, id),
                      atlas = engine::format(ANIMATION_GAMELIST_D_SKELETON_ATLAS, id);
    // Both files are needed. The still picture then turns transparent, while its button goes on
    // taking the taps and giving the item its size.
    if (files::exists(skeleton) && files::exists(atlas)) {
        const auto moving = engine::Skeleton::create(skeleton, atlas);
        moving->play("animation", true);
        button->setOpacity(0);
        button->add(moving, button->centre());
        animation = moving;
    }
    setSize(button->size());
    // Has to follow the button, because the mark is placed by the item's width.
    setShowHideIconDownload();
    return true;
}

engine::Size GameItem::size() const {
    return iconButton ? iconButton->size() * scale() : Panel::size();
}

void GameItem::onSelectGame(engine::Node*) {
    if (delegate) delegate->onGameItemClick(gameId);
}

void GameItem::setShowHideIconDownload() {
    if (!hasContentPack(gameId)) return;
    // A game without a stored flag counts as pending, so its mark shows until the flag is set to
    // false.
    const bool isPending = engine::store::getBool(engine::format("update_game_%d", gameId), true);
    if (!isPending && !badge) return;
    if (!badge) {
        const auto sprite = engine::Sprite::create(IMG_LOAD_UPDATE_ICON_DOWNLOAD_PNG);
        // Near the lower right corner: an item 200 wide with a mark of 50 by 40 puts its centre at
        // 170, 30.
        add(sprite, {width() - sprite->width() * 0.6f, sprite->height() * 0.75f});
        badge = sprite;
    }
    badge->setVisible(isPending);
    if (!animation) return;  // a still picture stays bright, and its name readable
    const int opacity = isPending ? dimmed : 255;
    animation->setOpacity(opacity);
    if (title) title->setOpacity(opacity);
}

// --- The strip

engine::Ref<NodeGameList> NodeGameList::create() {
    return engine::make<NodeGameList>();
}

bool NodeGameList::init() {
    auto& shown = config().listGameShown;
    // The list belongs to config() and outlives this strip; without clearing it, a second visit
    // would add the same games again.
    shown.clear();
    std::copy_if(config().listGameId.begin(), config().listGameId.end(), std::back_inserter(shown),
                 [](int id) { return !config().isDisableGame(id) && files::exists(logoOf(id)); });

    const auto row = engine::Node::create();
    float end = 0, height = 0;
    for (const int id : shown) {
        const auto item = GameItem::create(id);
        item->setAnchor({0.5f, 0.5f});
        // The anchor is the centre, hence the half width: two icons of 100 sit at 50 and 160, and
        // end reaches 220 with the last gap included.
        row->add(item, {end + item->width() / 2, item->height() / 2});
        listGameItem.push_back(item);
        end += item->width() + itemGap;
        height = item->height();
    }
    row->setSize({end, height + 15});

    const engine::Size screen = engine::screenSize();
    // A row narrower than the screen gets a list of its own width and is centred; a wider one is
    // cut to the screen and scrolls.
    const auto list = engine::ListView::create({std::min(screen.width, end), row->height()}, true);
    list->append(row);
    list->setAnchor({0.5f, 0.5f});
    // Starts wholly outside on the right: on a screen of 800 the centre is at 1215, so even a
    // full-width list begins at 815.
    add(list, {screen.width * 1.5f + 15, screen.height * stripY});
    list->run(
        engine::easeIn(engine::moveTo(slideSeconds, {screen.width / 2, screen.height * stripY}), slideRate));
    return true;
}

void NodeGameList::updateStateGameItems() {
    for (auto& item : listGameItem) item->setShowHideIconDownload();
}
