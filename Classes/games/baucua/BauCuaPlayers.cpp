/*
 * Shows the number of other players on a badge and lists them in a panel. The panel is built at
 * the first tap and afterwards only shown and hidden, so until then the reload methods change
 * nothing but the badge. Rows carry the player's login as their name: `reloadPlayer` finds a row
 * by it, and a tap on a row looks the player up by it.
 */
#include "games/baucua/BauCuaPlayers.h"

#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "core/managers.h"
#include "engine/format.h"
#include "games/baucua/panels.h"
#include "table/Player.h"
#include "table/view/GameView.h"
#include "table/view/layers.h"
#include "ui/Avatar.h"
#include "ui/lists.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr Point badgePlace{0.255f, 0.875f};  // in fractions of the screen
constexpr Point badgeCountPlace{0.66f, 0.52f};
constexpr Size listPanelSize{820, 590}, listMargin{28, 18};
constexpr float playerRowHeight = 96, playerRowGap = 8, playerTextSize = 30;
constexpr float rowAvatarX = 60, rowNameX = 120, rowNameWidth = 300, rowChipX = 470, rowMoneyX = 502;
constexpr Color playerRowTint{104, 108, 150};  // dark enough for gold letters
constexpr float rowAvatarScale = 0.62f, rowChipScale = 0.8f;

}  // namespace

Ref<BauCuaPlayers> BauCuaPlayers::addTo(GameView* table) {
    const auto badge = make<BauCuaPlayers>(table);
    table->add(badge, ui::at(badgePlace));
    return badge;
}

bool BauCuaPlayers::init(GameView* view) {
    Button::init(packResourcePath(IMG_GAME_TAVREK_MORE_USER_PNG), "", "");
    table = view;
    // Stays hidden until `showCount` finds somebody besides me.
    setVisible(false);
    onClick([this](Node*) { onMoreBadgeClick(); });
    const auto count = ui::label("", 26);
    add(count, ui::at(this, badgeCountPlace.x, badgeCountPlace.y));
    moreBadgeLabel = count;
    return true;
}

void BauCuaPlayers::onMoreBadgeClick() {
    ui::clicked("ClickShowNodeMorePlayer_%s", SOUNDS_CLICK_FEATURE_MP3);
    // Built once; later taps reuse the overlay, whose rows are kept up to date while it is hidden.
    if (!morePlayersPanel) initNodeMorePlayer();
    morePlayersPanel->setVisible(true);
}

void BauCuaPlayers::initNodeMorePlayer() {
    const auto panel = baucua::addPanel(table, CFS("txt_player"), listPanelSize, layers::menu, [this] {
        ui::clicked("ClickCloseNodeMorePlayer_%s", SOUNDS_CLOSE_POPUP_MP3);
        morePlayersPanel->setVisible(false);
    });
    const auto list = ListView::create(
        {listPanelSize.width - 2 * listMargin.width, panel.contentHeight - 2 * listMargin.height});
    list->setBounce(false);
    list->setScrollBar(true);
    list->setMargin(playerRowGap);
    panel.sheet->add(list, {listMargin.width, listMargin.height});
    morePlayersPanel = panel.overlay;
    morePlayersList = list;
    // Has to come after `morePlayersList` is set, since without a list the reload returns before
    // adding rows.
    reloadListMorePlayer();
}

// --- The rows. Each is named after its player's login, and shows his chips as they were when he came.

void BauCuaPlayers::showCount() {
    const size_t players = table->listPlayer.size();
    setVisible(players > 1);
    if (players <= 1) return;
    // The table's list counts me as well, so 5 players show as "+4".
    moreBadgeLabel->setText(format("+%d", players - 1));
    ui::fit(moreBadgeLabel, 0.44f * width());
}

void BauCuaPlayers::reloadListMorePlayer() {
    showCount();
    if (!morePlayersList) return;
    morePlayersList->removeRows();
    for (auto& player : table->listPlayer) addRow(*player);
}

// Serves arrivals and departures alike: the old row goes, and a new one is added only if the
// player is still at the table. Someone who comes again therefore gets one row, at the end, with
// his present chips.
void BauCuaPlayers::reloadPlayer(const std::string& name) {
    showCount();
    if (!morePlayersList) return;
    // Goes over a copy, because `removeRow` changes the list's own rows during the loop.
    for (auto& row : std::vector(morePlayersList->rows())) {
        if (row->name() == name) morePlayersList->removeRow(row);
    }
    if (const Player* const player = table->getPlayer(name)) addRow(*player);
}

void BauCuaPlayers::addRow(const Player& player) {
    if (&player == table->me) return;
    // The tap keeps the name and not the player, who may be gone by the time it is used.
    const auto row = ui::button(
        IMG_POPUP_MAIL_TYPE_PNG, [this, name = player.name] { onPlayerRowClick(name); },
        "ClickShowProfilePlayer_%s");
    // Must be the login and not the displayed name, or `reloadPlayer` won't find the row.
    row->setName(player.name);
    row->setNineSlice(true);
    row->setColor(playerRowTint);
    row->setSize({morePlayersList->width(), playerRowHeight});
    const float y = playerRowHeight / 2 + 2;

    const auto avatar = Avatar::createWithClip(IMG_GAMELIST_DEFAULT_AVATAR_PNG);
    avatar->setScale(rowAvatarScale);
    avatar->setAvtTouchEnabled(false);
    row->add(avatar, {rowAvatarX, y});
    ui::showAvatar(avatar, player.avatarId, player.avatarUrl);

    const auto name = ui::leftLabel(player.getDisplayName(), playerTextSize);
    StringUtil::cutLabel(name, rowNameWidth);
    // Leaves 30 before the chip picture: 470 - 120 - 30 = 320 for the name.
    ui::fit(name, rowChipX - rowNameX - 30);
    row->add(name, {rowNameX, y});
    const auto chip = ui::sprite(IMG_GAMELIST_IC_CHIP_PNG, rowChipScale);
    row->add(chip, {rowChipX, y});
    const auto money = ui::leftLabel(StringUtil::formatNumber(player.money), playerTextSize, ui::gold);
    // Takes what is left of the row but for 20. The list is 820 - 2 * 28 = 764 wide, which leaves
    // 242.
    ui::fit(money, row->width() - rowMoneyX - 20);
    row->add(money, {rowMoneyX, y});
    morePlayersList->append(row);
}

void BauCuaPlayers::onPlayerRowClick(const std::string& name) {
    // Does nothing if the player has left in the meantime.
    if (Player* const player = table->getPlayer(name)) player->infoUser();
}
