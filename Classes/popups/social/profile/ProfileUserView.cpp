/*
 * Shows the profile of a player at the table, with a strip of items to throw and a button to write
 * to him. initView first copies his ids and names out of the Player, and later taps work from
 * these copies alone. One game, the one isAtThreeDice tests for, gets a smaller frame without the
 * strip. A tapped item goes to onClickIcon, which looks for its targets in the table's present
 * list, sends to each of them and closes the popup.
 */
#include "popups/social/profile/ProfileUserView.h"

#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/managers.h"
#include "engine/format.h"
#include "engine/list.h"
#include "network/SocketSend.h"
#include "popups/social/profile/parts.h"
#include "popups/social/senders.h"
#include "table/Player.h"
#include "table/view/GameView.h"
#include "ui/Avatar.h"
#include "ui/plates.h"
#include "ui/widgets.h"

namespace {
namespace seatProfile {

// The frame in fractions of the screen, all else in fractions of the frame.
struct Layout {
    engine::Size frame;
    engine::Point portrait, chips, name, message;
    float chipsWidth, nameWidth, messageWidth;
};
// Chips and message button share a row: the chips end at 0.275 + 0.37 = 0.645 of the width, and
// the button, placed by its middle, begins at 0.82 - 0.27 / 2 = 0.685.
constexpr Layout withItems{.frame = {0.74f, 0.72f},
                           .portrait = {0.14f, 0.69f},
                           .chips = {0.275f, 0.715f},
                           .name = {0.275f, 0.55f},
                           .message = {0.82f, 0.715f},
                           .chipsWidth = 0.37f,
                           .nameWidth = 0.68f,
                           .messageWidth = 0.27f};
// Without the strip its place at the bottom is free for the message button, which begins at 0.6 -
// 0.46 / 2 = 0.37, in line with chips and name.
constexpr Layout withoutItems{.frame = {0.6f, 0.6f},
                              .portrait = {0.19f, 0.6f},
                              .chips = {0.37f, 0.66f},
                              .name = {0.37f, 0.48f},
                              .message = {0.6f, 0.21f},
                              .chipsWidth = 0.46f,
                              .nameWidth = 0.58f,
                              .messageWidth = 0.46f};
constexpr float lineY = 0.39f, stripY = 0.205f, stripWidth = 0.94f;

constexpr float chipsHeight = 57, messageHeight = 79;
constexpr engine::Size itemTile{116, 132};
constexpr float narrowestCell = 124, itemScale = 0.88f;

constexpr int threeDice = 8803, lastDiceSeat = 8;

// An item's place here is the number in its code.
constexpr const char* items[] = {
    IMG_POPUP_PROFILEUSER_BIA_PNG,  IMG_POPUP_PROFILEUSER_BOM_PNG,  IMG_POPUP_PROFILEUSER_HAND_PNG,
    IMG_POPUP_PROFILEUSER_KISS_PNG, IMG_POPUP_PROFILEUSER_ROSE_PNG, IMG_POPUP_PROFILEUSER_TOMATO_PNG,
    IMG_POPUP_PROFILEUSER_NUOC_PNG,
};

bool isAtThreeDice() {
    return session().curGameId == threeDice;
}

}  // namespace seatProfile
}  // namespace

void ProfileUserView::initView(const Player* player) {
    using namespace seatProfile;
    // This must come first: isMe() compares userId, and the portrait and the message button below
    // depend on its answer.
    userId = player->userId;
    loginName = player->name;
    displayName = player->getDisplayName();

    const Layout& layout = isAtThreeDice() ? withoutItems : withItems;
    const engine::Point size = ui::at(layout.frame.width, layout.frame.height);
    setSizeBg(size);
    setTitle(CFS("profile_user"));
    const auto inFrame = [this](engine::Point place) { return ui::at(bgPopup, place.x, place.y); };

    // On my own profile the VIP level comes from user() and not from the table's record of me.
    Avatar* const avatar = profile::addPortrait(bgPopup, inFrame(layout.portrait), 1, std::to_string(userId),
                                                isMe() ? user().vip : player->vip);
    screens().buildAvatar(avatar, player->avatarUrl);
    profile::addNameRow(bgPopup, inFrame(layout.name), size.x * layout.nameWidth, playerName(displayName));
    const engine::Size chipsSize{size.x * layout.chipsWidth, chipsHeight};
    bgPopup->add(engine::make<ui::ChipPlate>(chipsSize, 30.f, player->money), inFrame(layout.chips));

    const auto message = ui::iconButton(IMG_POPUP_BASE_BTN_GREEN_PNG, IMG_GAMELIST_BTN_MAIL_PNG,
                                        CFS("friend_message"), {size.x * layout.messageWidth, messageHeight},
                                        [this](engine::Node* sender) { onClickMess(sender); });
    message->setVisible(!isMe());
    bgPopup->add(message, inFrame(layout.message));
    if (!isAtThreeDice()) addItems();
}

// All show at once where they fit; on a narrow screen the strip scrolls.
void ProfileUserView::addItems() {
    using namespace seatProfile;
    profile::addSeparator(bgPopup, bgPopup->height() * lineY);
    const auto strip = engine::ListView::create({bgPopup->width() * stripWidth, itemTile.height}, true);
    strip->setAnchor({0.5f, 0.5f});
    bgPopup->add(strip, ui::at(bgPopup, 0.5f, stripY));

    const int count = int(std::size(items));
    for (int index = 0; index < count; ++index) {
        // Seven items need 7 * 124 = 868 units. A strip 1050 wide gives each cell 150 and shows
        // them all; one 700 wide keeps cells of 124, and the rest is reached by scrolling.
        const auto cell =
            engine::Panel::create({std::max(narrowestCell, strip->width() / count), itemTile.height});
        const auto tile = ui::silentButton(IMG_POPUP_PROFILE_NAME_PNG,
                                           [this](engine::Node* sender) { onClickIcon(sender); });
        ui::stretch(tile, itemTile);
        // onClickIcon builds the code from this tag, so the third picture, with tag 2, sends
        // "*f2". Changing the order of items changes what each picture sends.
        tile->setTag(index);
        cell->add(tile, cell->centre());
        const auto item = ui::sprite(items[index], itemScale);
        tile->add(item, tile->centre());
        strip->append(cell);
    }
}

bool ProfileUserView::isMe() const {
    return userId == user().userId;
}

void ProfileUserView::onClickIcon(engine::Node* sender) {
    using namespace seatProfile;
    ui::clicked("ClickIcon_%s", nullptr);
    const GameView* const table = screens().gameView;
    // Without a login name, a sender or a table nothing is sent and the popup stays open.
    if (loginName.empty() || !sender || !table) return;
    ui::clicked();

    const std::string code = engine::format("*f%d", sender->tag());
    // From another's profile only the player with the copied login name is hit. From mine it is
    // everybody with a different id, and at three dice only those whose index is at most 8.
    const auto isTarget = [&](const Player* player) {
        if (!isMe()) return player->name == loginName;
        return player->userId != userId && (!isAtThreeDice() || table->getIndexOf(player) <= lastDiceSeat);
    };
    // If he has left the list in the meantime nobody matches: nothing is sent, and the popup
    // closes all the same.
    for (auto& player : table->listPlayer) {
        if (isTarget(player)) SocketSend::sendChatEmo(user().name, player->name, code);
    }
    onClose();
}

void ProfileUserView::onClickMess(engine::Node*) {
    ui::clicked("ClickMess_%s", nullptr);
    // Built from the copies, so it needs no Player any more. Fields not set here keep their
    // defaults.
    const auto partner = std::make_shared<FriendData>();
    partner->userId = std::to_string(userId);
    partner->userName = loginName;
    partner->displayName = displayName;
    screens().addPopupChatFriend(partner);
    onClose();
}

// Both handlers call this as their last step, when they are done with the copied names, since
// remove() takes the popup away.
void ProfileUserView::onClose(engine::Node*) {
    ui::clicked("ClickClose_%s", nullptr);
    onRelease();
    remove();
}
