// The second page of TopgameView: all rows of one game, and the picture of its rewards.
#include <algorithm>
#include <limits>

#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "core/managers.h"
#include "engine/files.h"
#include "engine/format.h"
#include "engine/store.h"
#include "popups/social/leaderboard/TopgameView.h"
#include "popups/social/profile/parts.h"
#include "ui/AsyncData.h"
#include "ui/Avatar.h"
#include "ui/fetch.h"
#include "ui/lists.h"
#include "ui/widgets.h"

namespace {
namespace topPage {

constexpr float pageMargin = 12, rowHeight = 96;
constexpr float pinnedDrop = 4;                          // no row shows under the pinned one's lower edge
constexpr float rewardWidth = 300, rewardShare = 0.28f;  // at most; the second of the page

// Fractions of a row's width.
constexpr float rankX = 0.07f, rankWidth = 0.11f, avatarX = 0.2f, nameWidth = 0.33f, chipsWidth = 0.3f;
constexpr float avatarScale = 0.6f, nameGap = 52, chipRoom = 62, chipScale = 0.7f;
constexpr int stripeOpacity = 36, medalRanks = 3;
constexpr engine::Color leaderColor{205, 25, 45};
constexpr const char* savedPictureCount = "count_rank_new";

// What callers still need once fillRow has laid out a row: the avatar has no picture yet, and the
// two labels are kept for the pinned row.
struct RowParts {
    Avatar* avatar;
    engine::Label *rank, *chips;
};

// `rank` is what stands there unless the row has a medal.
RowParts fillRow(engine::Node* row, const TopGameData& data, const std::string& name,
                 const std::string& rank) {
    // Ranks 1 to 3 get a medal. A rank of 0 or less gets none and shows the caller's text.
    const bool isMine = data.id == user().userId, hasMedal = data.rank >= 1 && data.rank <= medalRanks;
    const engine::Color color = isMine ? engine::colors::white : engine::colors::black;
    const float width = row->width();

    // The label is added even when a medal hides it, since the medal is then set at the label's
    // place.
    const auto number = ui::label(rank, 30, color);
    ui::fit(number, width * rankWidth);
    number->setVisible(!hasMedal);
    row->add(number, ui::at(row, rankX, 0.5f));
    if (hasMedal)
        row->add(engine::Sprite::create(engine::format(IMG_POPUP_TOP_GAME_ICON_TOP_D_PNG, data.rank)),
                 number->place());

    const auto avatar = Avatar::createWithClip();
    avatar->setScale(avatarScale);
    avatar->setAvtTouchEnabled(false);
    row->add(avatar, ui::at(row, avatarX, 0.5f));
    // The name starts 52 to the right of the avatar's centre, in the upper part of the row, which
    // leaves the lower part to the stars.
    const auto label = ui::leftLabel(name, 30, color);
    ui::cutToLine(label, width * nameWidth);
    row->add(label, {avatar->place().x + nameGap, rowHeight * 0.68f});
    screens().updateStarVip(data.vip, row, {label->place().x + 11, rowHeight * 0.29f}, 0);

    // First place is red, except in my own row, where the text stays white like the rest of it.
    const auto chips = ui::rightLabel(StringUtil::formatNumber(data.money), 35,
                                      data.rank == 1 && !isMine ? leaderColor : color);
    ui::fit(chips, width * chipsWidth);
    // The number ends 62 short of the right edge, and the chip's centre lies 35 from that edge, so
    // the chip fits in the gap.
    row->add(chips, {width - chipRoom, rowHeight / 2});
    const auto chip = ui::sprite(IMG_GAMELIST_IC_CHIP_PNG, chipScale);
    row->add(chip, {width - chipRoom / 2 - 4, rowHeight / 2});
    return {avatar, number, chips};
}

// The list and the picture both measure with this, so they can't overlap. A page 1000 wide gives
// 280, which leaves 1000 - 280 - 3 * 12 = 684 for the list; a page 1200 wide gives 300, because
// 336 is over the limit.
float rewardRoom(const engine::Node* page) {
    return std::min(rewardWidth, page->width() * rewardShare);
}

// Where GameUIManager::getFileExist finds it.
void savePicture(const std::string& url, const engine::Image& image) {
    // A running number from the store names the file, so that a new picture doesn't overwrite an
    // earlier one.
    const int number = engine::store::getInt(savedPictureCount);
    const std::string name = engine::format("name_rank_new_%d.png", number);
    // If the file can't be written, neither the counter nor the URL is stored, so no entry points
    // to a picture that isn't there.
    if (!image.save(engine::files::writableFolder() + name)) return;
    // Adding 1 to the largest int would overflow, so the count starts again at 0.
    engine::store::set(savedPictureCount, number == std::numeric_limits<int>::max() ? 0 : number + 1);
    // The URL is the key and the bare file name the value, without the folder.
    engine::store::set(url, name);
}

// The key carries the game for which the picture was requested; onFinishLoading compares it with
// the tab that is open by then.
engine::Ref<AsyncData> loaded(int gameId, engine::Texture* texture) {
    const engine::Ref<AsyncData> data(new AsyncData);
    data->key = std::to_string(gameId);
    data->texture = texture;
    return data;
}

}  // namespace topPage
}  // namespace

// The list has to exist first: reloadListView returns without one, and showReward measures the
// picture against its height.
void TopgameView::onClickTab(int gameId) {
    ui::clicked("ClickTab_%s");
    if (!listView) initListView();
    showPage(gameId);
    reloadListView(storedRows(gameId));
    loadReward();
}

void TopgameView::initListView() {
    using namespace topPage;
    const auto list = engine::ListView::create(
        {nodeList->width() - rewardRoom(nodeList) - 3 * pageMargin, nodeList->height() - 2 * pageMargin});
    list->setName("listView");
    list->onScroll([this](engine::ListView*, engine::ScrollEvent) { onScrollListCustom(); });
    nodeList->add(list, {pageMargin, pageMargin});
    listView = list;
    noRowsNotice = ui::addEmptyNotice(nodeList, IMG_POPUP_TOP_GAME_ICON_RANK_PNG, CFS("txt_no_ranking"));
    // Centred over the list and not over the whole page, as the reward takes the right side.
    noRowsNotice->setX(list->box().centre().x);
}

// --- The list

void TopgameView::reloadListView(const Rows& rows) {
    // Rebuilds all rows, then the pinned one.
    if (!listView) return;
    listView->removeRows();
    for (auto& row : rows) {
        const auto item = createLayoutItem(*row);
        // Set before the row is appended, so the tags count from 0.
        item->setTag(listView->rowCount());
        listView->append(item);
    }
    const auto mine = std::ranges::find(rows, user().userId, &TopGameData::id);
    const TopGameData* const me = mine == rows.end() ? nullptr : mine->get();
    indexMe = me ? int(mine - rows.begin()) : -1;
    if (me) calculator_time(me->timeEnd);
    // Must come before the spacer, which takes its size from bgMe.
    pinMyRow(me);
    // Room to scroll the last row out from under mine.
    if (indexMe + 1 < std::ssize(rows)) listView->append(engine::Panel::create(bgMe->size()));

    noRowsNotice->setVisible(rows.empty());
    listView->jumpToTop();
    // The pinned panel is new, so whether it shows is settled here without waiting for a scroll.
    onScrollListCustom();
}

// The tap handler holds its own copy of the row, so it doesn't depend on the stored rows staying
// as they are.
engine::Ref<engine::Node> TopgameView::createLayoutItem(const TopGameData& row) {
    using namespace topPage;
    const bool isMine = row.id == user().userId;
    const auto item =
        engine::Button::create(isMine ? IMG_POPUP_TOP_GAME_BKG_RANK_ME_PNG : IMG_POPUP_MAIL_BG_DARK_PNG,
                               [this, row](engine::Node*) { onClickInfo(row); });
    ui::stretch(item, {listView->width(), rowHeight});
    item->setName(row.name);
    // Odd ranks have a clear background and even ones a faint stripe; my own row keeps its picture
    // at full strength.
    if (!isMine) item->setOpacity(row.rank % 2 ? 0 : stripeOpacity);
    const RowParts parts = fillRow(item, row, shownName(row), row.rank >= 1 ? std::to_string(row.rank) : "-");
    profile::showPicture(parts.avatar, row.fid, row.avatar);
    return item;
}

// It lies over the list's lower end, and keeps taps from the row under it.
void TopgameView::pinMyRow(const TopGameData* row) {
    using namespace topPage;
    // A new panel is made on each reload, so the old one has to go first or the two would lie on
    // each other.
    if (bgMe) bgMe->remove();
    const auto panel = engine::Panel::create({listView->width(), rowHeight});
    panel->setTouchable(true);
    panel->add(ui::plate(IMG_POPUP_TOP_GAME_BKG_RANK_ME_PNG, panel->size()), panel->centre());
    nodeList->add(panel, listView->place() - engine::Point{0, pinnedDrop}, 1);
    bgMe = panel;

    TopGameData me = row ? *row : TopGameData();
    me.id = user().userId;
    me.vip = user().vip;
    const RowParts parts = fillRow(panel, me, user().getDisplayName(), row ? std::to_string(me.rank) : "??");
    screens().buildMyAvatar(parts.avatar);
    // The labels belong to the panel, so after each reload these must point to the new ones.
    lbRankMe = parts.rank;
    lbMoneyMe = parts.chips;
}

// My row counts as in sight from where it takes the pinned one's place until half of it has left at the top.
void TopgameView::onScrollListCustom() {
    using namespace topPage;
    // The distance from the list's upper edge down to my row. At index 6, unscrolled, it is 576;
    // in a list 600 high 576 + 96 = 672 exceeds 612, so the pinned row shows. Scrolled by 60 it is
    // 516, and 612 is just in sight.
    const float top = float(indexMe) * rowHeight - listView->scrolled();
    const bool isInSight =
        indexMe >= 0 && top > -rowHeight / 2 && top + rowHeight <= listView->height() + pageMargin;
    bgMe->setVisible(listView->rowCount() > 0 && !isInSight);
}

void TopgameView::onClickInfo(const TopGameData& row) {
    ui::clicked("ClickInfo_%s");
    // My own row opens no profile.
    if (row.id == user().userId) return;
    const auto player = std::make_shared<FriendData>();
    player->userId = std::to_string(row.id);
    player->userName = row.name;
    player->nameLq = row.nameLQ;
    player->status = row.extra;
    player->vip = row.vip;
    player->chips = row.money;
    player->fid = row.fid;
    player->avatar = row.avatar;
    screens().addPopupFriendProfileView(player);
}

// --- The picture of the rewards

void TopgameView::loadReward() {
    // The stock picture goes up first and stays if the game has no entry, its URL is empty or the
    // download brings no picture.
    showReward(engine::Sprite::create(IMG_POPUP_TOP_GAME_BKG_REWARDED_PNG));
    const auto& games = config().list_topgamer;
    const auto game = std::ranges::find(games, tabGameId, &ItemTop::id_game);
    if (game == games.end() || game->url_img.empty()) return;
    if (const auto saved = screens().getFileExist(game->url_img))
        return onFinishLoading(topPage::loaded(tabGameId, saved));
    downloadAndSaveClient(game->url_img);
}

// The picture is saved also if the popup has closed by then.
void TopgameView::downloadAndSaveClient(const std::string& url) {
    // The game is noted when the request starts, since tabGameId may have changed by the time the
    // answer comes. The weak pointer lets the answer outlive the popup.
    fetch(url, [popup = engine::Weak<TopgameView>(this), gameId = tabGameId,
                url](const engine::HttpResponse& response) {
        const engine::Ref<engine::Image> image = pictureIn(response);
        if (!image) return;
        // Looked up again, because another download of the same URL may have saved it in the
        // meantime.
        if (!screens().getFileExist(url)) topPage::savePicture(url, *image);
        if (popup) popup->onFinishLoading(topPage::loaded(gameId, engine::Texture::of(image)));
    });
}

void TopgameView::onFinishLoading(const AsyncData* data) {
    // An answer for a tab that has since been left is dropped, so it can't replace the open game's
    // picture.
    if (data->key == std::to_string(tabGameId)) showReward(engine::Sprite::create(data->texture.get()));
}

void TopgameView::showReward(engine::Sprite* picture) {
    using namespace topPage;
    if (spReward) spReward->remove();
    const float room = rewardRoom(nodeList);
    // Only ever shrinks. With 280 of room and a list 600 high, a picture of 560 by 400 gets min(1,
    // 0.5, 1.5) = 0.5.
    picture->setScale(std::min({1.f, room / picture->width(), listView->height() / picture->height()}));
    nodeList->add(picture, {nodeList->width() - pageMargin - room / 2, nodeList->height() / 2});
    spReward = picture;
}
