// The first page of TopgameView: for each game its three leaders, and where I stand.
#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "core/managers.h"
#include "engine/files.h"
#include "engine/format.h"
#include "popups/social/leaderboard/TopgameView.h"
#include "popups/social/profile/parts.h"
#include "ui/Avatar.h"
#include "ui/lists.h"
#include "ui/widgets.h"

namespace {
namespace topOverview {

constexpr float listMargin = 8, entryGap = 8;
constexpr float entryHeight = 250, panelHeight = 178, panelMargin = 6;
constexpr float headingY = 215, cupX = 40, headingX = 72, showRankMargin = 14;
constexpr engine::Color entryColor{96, 66, 186};
constexpr float myPanelShare = 0.27f, myRankX = 0.2f, mySlotX = 0.6f;  // the last two of my panel

// A slot, from its lower middle.
constexpr float avatarY = 125, avatarScale = 0.72f, plateY = 67, chipsY = 27;
constexpr engine::Size plateSize{164, 38};
constexpr engine::Point medalPlace{-80, 130};
constexpr float chipScale = 0.6f, chipRoom = 34;
constexpr engine::Color leaderColor{205, 25, 45};

constexpr int podiumRanks = 3;
constexpr const char* unknown = "???";

// Makes the nodes only: the texts come from fillSlot, and the podium's pictures from updateList.
TopData::Slot addSlot(engine::Node* panel, float x, engine::Color chipsColor) {
    const auto node = engine::Node::create();
    panel->add(node, {x, 0});
    const auto avatar = Avatar::createWithClip();
    avatar->setScale(avatarScale);
    node->add(avatar, {0, avatarY});
    const auto plate = ui::plate(IMG_POPUP_PROFILE_NAME_PNG, plateSize);
    node->add(plate, {0, plateY});
    const auto name = ui::label("", 24, engine::colors::black);
    plate->add(name, plate->centre());
    const auto chips = ui::boldLabel("", 30, chipsColor);
    // Shifted left by 17 to leave the chip icon its room beside the number.
    node->add(chips, {-chipRoom / 2, chipsY});
    const auto chip = ui::sprite(IMG_GAMELIST_IC_CHIP_PNG, chipScale);
    node->add(chip, {0, chipsY});
    // Has to follow the order of the fields in TopData::Slot: name and chips are both labels, so
    // swapped ones would still compile.
    return {node, avatar, name, chips, chip};
}

void fillSlot(const TopData::Slot& slot, const std::string& name, const std::string& chips) {
    slot.name->setText(name);
    ui::cutToLine(slot.name, plateSize.width - 16);
    slot.chips->setText(chips);
    // Needs the width of the new text: a number 100 wide, centred at -17, ends at 33, and the
    // icon's centre goes to 52.
    slot.chipIcon->setX(slot.chips->width() / 2 + 2);
}

std::string shortChips(const TopGameData& row) {
    return StringUtil::formatMoneyNumber(double(row.money));
}

void addPodium(engine::Node* panel, float width, TopData& data) {
    for (int rank = 1; rank <= podiumRanks; ++rank) {
        // In a podium 730 wide the slots stand near 134, 377 and 621, a little right of the middle
        // of each third, while the medal hangs out 80 to the left.
        const float x = width * (float(rank) - 0.45f) / podiumRanks;
        const TopData::Slot slot = addSlot(panel, x, rank == 1 ? leaderColor : engine::colors::black);
        slot.node->add(engine::Sprite::create(engine::format(IMG_POPUP_TOP_GAME_ICON_TOP_D_PNG, rank)),
                       medalPlace);
        // Pushed in order of rank, so rank r is at index r - 1; updateList counts on it.
        data.podium.push_back(slot);
    }
    const auto none = ui::label(CFS("txt_no_ranking"), 30, ui::faintInk);
    panel->add(none, {width / 2, panelHeight / 2});
    data.emptyNotice = none;
}

void addMyStanding(engine::Node* panel, float width, TopData& data) {
    const auto back = ui::plate(IMG_POPUP_TOP_GAME_BKG_RANK_ME_PNG, {width, panelHeight});
    // Flush with the right edge: 270 wide in a panel of 1000, its centre is at 865.
    panel->add(back, {panel->width() - width / 2, panelHeight / 2});
    data.mine = addSlot(back, width * mySlotX, engine::colors::white);
    screens().buildMyAvatar(data.mine.avatar);
    const auto rank = ui::boldLabel("", 38, ui::gold);
    back->add(rank, {width * myRankX, avatarY});
    data.myRank = rank;
}

}  // namespace topOverview
}  // namespace

void TopgameView::initMain() {
    using namespace topOverview;
    const auto list = engine::ListView::create({nodeMain->width() - 2 * listMargin, nodeMain->height()});
    list->setMargin(entryGap);
    list->setPadding(listMargin);
    nodeMain->add(list, {listMargin, 0});
    for (auto& game : config().list_topgamer) {
        // A game without a logo file gets no entry, and a later updateList finds none and ignores
        // its rows.
        if (!engine::files::exists(engine::format(IMG_LOGO_D_PNG, game.id_game))) continue;
        list->append(createEntry(game.id_game, list->width()));
        // createEntry has to come first: it adds the record that updateList looks up by game id.
        updateList(game.id_game, storedRows(game.id_game));
    }
}

engine::Ref<engine::Node> TopgameView::createEntry(int gameId, float width) {
    using namespace topOverview;
    const auto entry = ui::plate(IMG_POPUP_TOP_GAME_BKG_RANK_PNG, {width, entryHeight});
    entry->setColor(entryColor);
    entry->add(engine::Sprite::create(IMG_POPUP_TOP_GAME_ICON_RANK_TITLE_PNG), {cupX, headingY});
    const auto heading = ui::leftLabel(headingOf(gameId), 30, ui::gold);
    heading->setShadow({0, 0, 0, 120});
    entry->add(heading, {headingX, headingY});
    const auto showRank = ui::silentButton(IMG_POPUP_TOP_GAME_BTN_SHOW_RANK_PNG,
                                           [this, gameId](engine::Node*) { onClickTab(gameId); });
    showRank->setTag(gameId);
    entry->add(showRank, {width - showRankMargin - showRank->width() / 2, headingY});

    const auto panel = ui::plate(IMG_POPUP_TOP_GAME_BKG_RANK_PNG, {width - 2 * panelMargin, panelHeight});
    entry->add(panel, {width / 2, panelMargin + panelHeight / 2});
    // The reference holds only until the next entry grows the vector, so it is used within this
    // call; the click handler captures the id instead.
    TopData& data = listTopData.emplace_back();
    data.gameId = gameId;
    addPodium(panel, panel->width() * (1 - myPanelShare), data);
    addMyStanding(panel, panel->width() * myPanelShare, data);
    return entry;
}

void TopgameView::updateList(int gameId, const Rows& rows) {
    using namespace topOverview;
    const auto data = std::ranges::find(listTopData, gameId, &TopData::gameId);
    if (data == listTopData.end()) return;

    const auto mine = std::ranges::find(rows, user().userId, &TopGameData::id);
    const TopGameData* const me = mine == rows.end() ? nullptr : mine->get();
    fillSlot(data->mine, me ? shownName(*me) : unknown, me ? shortChips(*me) : unknown);
    data->myRank->setText(me ? std::to_string(me->rank) : unknown);
    // In a panel 270 wide the label stands at 54 and gets 86.4 of width.
    ui::fit(data->myRank, data->myRank->place().x * 1.6f);
    // The entries share one clock, so the last answer with an end sets it. The end is read from my
    // own row alone; without that row the clock stays as it is.
    if (me && me->timeEnd != 0) calculator_time(me->timeEnd);

    data->emptyNotice->setVisible(rows.empty());
    // Hidden first, as the new rows may lack a rank that showed before.
    for (auto& slot : data->podium) slot.node->setVisible(false);
    for (auto& row : rows) {
        // The podium has three slots, so rank 4 would index past its end. If two rows share a
        // rank, the later one shows.
        if (row->rank < 1 || row->rank > podiumRanks) continue;
        const TopData::Slot& slot = data->podium[row->rank - 1];
        slot.node->setVisible(true);
        profile::showPicture(slot.avatar, row->fid, row->avatar);
        fillSlot(slot, shownName(*row), shortChips(*row));
    }
}
