/*
 * Shows the missions as a full-screen row of cards that scrolls sideways, between a title bar and
 * a bar with the player's own data. The two bars are built first, because the list gets the height
 * that they leave. A card is then added for each entry of a constant table that the config doesn't
 * switch off. A tap opens a card's detail beside it and closes any other. Cards are known by their
 * index in cards, which is also their row in the list.
 */
#include "popups/missions/MissionView.h"

#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "core/Util.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/format.h"
#include "popups/missions/details.h"
#include "ui/Avatar.h"
#include "ui/widgets.h"

// One card as plain data. The member pointers name fields of the config without reading them, so
// the table can be constant while flags and rewards are taken when the popup is built. It stands
// outside the unnamed namespace because addCard, a member of MissionView, takes it.
struct Mission {
    const char *header, *detail, *text;
    void (*fill)(engine::Node* panel);
    bool GameConfigManager::*isListed;  // null: always
    int64_t GameConfigManager::*badge;  // the reward that its card shows, or null
    bool showsCode = false;
};

namespace {

// The cards appear in this order, and an entry that isn't listed leaves no gap.
constexpr Mission allMissions[] = {
    {IMG_POPUP_MISSION_BKG_SHARE_CODE_PNG, IMG_POPUP_MISSION_BKG_INFO_SHARE_CODE_PNG, "txt_info_share_code",
     missions::fillShareCode, nullptr, &GameConfigManager::agInviteFriend, true},
    {IMG_POPUP_MISSION_BKG_CONTACT_ADMIN_PNG, IMG_POPUP_MISSION_BKG_INFO_CONTACT_ADMIN_PNG,
     "txt_info_contact_admin", missions::fillContactAdmin, &GameConfigManager::isContactAdmin,
     &GameConfigManager::agContactAd},
    {IMG_POPUP_MISSION_BKG_SHARE_PHOTO_PNG, IMG_POPUP_MISSION_BKG_INFO_SHARE_PHOTO_PNG,
     "txt_info_share_photo", missions::fillSharePhoto, &GameConfigManager::is_bl_fb, nullptr},
};

constexpr float backWidth = 130;
constexpr float detailWidth = 500, detailInset = 40;
// On a card, from its lower edge.
constexpr float cardCodeY = 245, cardTextY = 195, cardTextUnderCodeY = 153, badgeY = 61;
constexpr float cardMargin = 40, badgeWidth = 290;
// In the player's box, from its left edge.
constexpr float avatarX = 50, nameX = 98, nameWidth = 215, chipsWidth = 220;

void addBadge(engine::Node* header, int64_t reward) {
    const auto chip = ui::sprite(IMG_GAMELIST_IC_CHIP_PNG, 0.8f);
    const auto text = ui::leftLabel(
        engine::format("%s %s", StringUtil::formatNumber(reward), CFS("_chipLbl")), 36, ui::gold);
    const float chipRoom = chip->box().size.width + 10;
    // The text is fitted before it is measured, or else a long amount would be centred by its old
    // width. Chip and text are centred as one: with a header of 400, 60 for the chip and a text of
    // 140, they start at 100 and the text at 160.
    ui::fit(text, badgeWidth - chipRoom);
    const float left = (header->width() - chipRoom - text->box().size.width) / 2;
    header->add(chip, {left + chip->box().size.width / 2, badgeY});
    header->add(text, {left + chipRoom, badgeY + 1});
}

void fillHeader(engine::Node* header, const Mission& mission) {
    const float middle = header->width() / 2, width = header->width() - 2 * cardMargin;
    const auto text = ui::boldLabel(CFS(mission.text), 30);
    text->setShadow({0, 0, 0, 130}, {0, -2});
    ui::balance(text, width);
    // With a code box above it the text moves down, from 195 to 153.
    header->add(text, {middle, mission.showsCode ? cardTextUnderCodeY : cardTextY});
    if (mission.showsCode) header->add(missions::codeBox(width, 28), {middle, cardCodeY});
    // The reward is read once, here: a later change in the config doesn't reach a card that is
    // built already.
    if (mission.badge) addBadge(header, config().*mission.badge);
}

}  // namespace

void MissionView::initView() {
    const engine::Size screen = engine::screenSize();
    bgPopup->setPicture(IMG_LOBBY_BKG_LOBBY_JPG);
    bgPopup->setInsets(0, 0, 0, 0);
    const float top = initTopBar(), bottom = initBottomBar();

    const auto rows = engine::ListView::create({screen.width, screen.height - top - bottom}, true);
    rows->setAnchor({0, 0});
    bgPopup->add(rows, {0, bottom});
    list = rows;
    for (auto& mission : allMissions) {
        if (!mission.isListed || config().*mission.isListed) addCard(mission);
    }
    // Only after all cards are added, because layOut divides the list's width by their number.
    for (auto& card : cards) layOut(card, false);
    rows->layOut();
}

float MissionView::initTopBar() {
    const engine::Size screen = engine::screenSize();
    bgTitle->setPicture(IMG_POPUP_MISSION_BKG_TOP_PNG);
    // The sprite is made only to learn the picture's own size.
    bgTitle->setSize(engine::Sprite::create(IMG_POPUP_MISSION_BKG_TOP_PNG)->size());
    setSizeBg(screen.width, screen.height);
    lbTitle->setText(StringUtil::upperStr(CFS("txt_mission")));
    lbTitle->setAnchor({0.5f, 0.5f});
    lbTitle->setPlace(ui::at(bgTitle, 0.5f, 0.53f));
    showAsBackButton({backWidth, bgTitle->height()}, bgTitle->place().y + 2);
    btnClose->onClick([this](engine::Node*) {
        ui::clicked("ClickClose_%s", nullptr);
        onBack();
    });
    return bgTitle->height();
}

float MissionView::initBottomBar() {
    const auto bar = ui::plate(IMG_POPUP_MISSION_BKG_BOT_PNG, {bgPopup->width(), 0});
    bgPopup->add(bar, bar->centre());
    const auto box = engine::Sprite::create(IMG_GAMELIST_BG_INFO_PNG);
    bar->add(box, box->centre() + engine::Point{8, 1});

    const auto avatar = Avatar::createWithClip(IMG_GAMELIST_DEFAULT_AVATAR_PNG);
    avatar->setScale(0.6f);
    box->add(avatar, {avatarX, box->height() / 2});
    // This goes into the shared user record, not just into this popup.
    user().avatarUrl = Util::buildAvatar(user().tinyurl, user().avatarId);
    screens().buildMyAvatar(avatar);

    const float upper = box->height() * 0.7f, lower = box->height() * 0.33f;
    screens().addShowFullName(user().getDisplayName(), box, {nameWidth, 36}, {nameX + nameWidth / 2, upper},
                              23, 0);
    const auto id = engine::Sprite::create(IMG_GAMELIST_BG_ID_PNG);
    box->add(id, {nameX + id->width() / 2, lower});
    ui::addCaption(id, engine::format("ID: %lld", user().userId), 20);

    const float chipsLeft = box->width() - chipsWidth - 14;
    screens().updateStarVip(user().vip, box, {chipsLeft + 48, box->height() * 0.78f}, 6);
    const auto plate = ui::plate(IMG_GAMELIST_BG_ID_PNG, {chipsWidth, 44});
    box->add(plate, {chipsLeft + chipsWidth / 2, lower + 3});
    const auto chip = ui::sprite(IMG_GAMELIST_IC_CHIP_PNG, 0.8f);
    plate->add(chip, {22, plate->height() / 2});
    const auto chips = ui::leftLabel("", 30, ui::gold);
    plate->add(chips, {48, plate->height() * 0.53f});
    // The label starts empty, and must be known as lbMoney before updateMoney works on it.
    lbMoney = chips;
    updateMoney();
    return bar->height();
}

void MissionView::updateMoney() {
    BasePopup::updateMoney();
    // Fitted again after each change, as a new amount can be wider. The label starts at 48 in a
    // plate of 220, so 160 remain for it with the margin of 12.
    ui::fit(lbMoney, chipsWidth - lbMoney->place().x - 12);
}

void MissionView::addCard(const Mission& mission) {
    const auto row = engine::Panel::create();
    // The index is taken before the card is pushed below, so it is this card's own.
    const auto header = ui::button(mission.header, [this, index = cards.size()] { toggle(index); });
    fillHeader(header, mission);
    const auto detail = ui::plate(mission.detail, {detailWidth, header->height() - detailInset});
    // The detail is filled right away and not at the first opening; toggling merely shows or hides
    // it.
    mission.fill(detail);
    row->add(detail);
    row->add(header);
    list->append(row);
    cards.push_back({row, header, detail});
}

void MissionView::toggle(size_t index) {
    // Asked before the loop, since layOut changes the visibility. A tap on the open card finds it
    // visible, so that all cards end up closed.
    const bool opens = !cards[index].detail->isVisible();
    for (size_t i = 0; i < cards.size(); ++i) layOut(cards[i], opens && i == index);
    // The rows have new widths now, so they are put in place before the list jumps to the tapped
    // one.
    list->layOut();
    list->jumpToRow(int(index));
}

// The cards share the list's width evenly, as far as that leaves each room for what it shows.
void MissionView::layOut(const Card& card, bool isOpen) const {
    // With three headers of 400 in a list of 1500, a closed card gets its share of 500 and starts
    // 50 from the left. Open, it shows 900 and takes 940, which is more than the share: the
    // header's middle is then at 220 and the detail's at 670. There must be at least one card,
    // which holds as the callers go through cards.
    const float shown = card.header->width() + (isOpen ? detailWidth : 0);
    const float width = std::max(shown + (isOpen ? cardMargin : 0), list->width() / float(cards.size()));
    card.row->setSize({width, list->height()});
    const float left = (width - shown) / 2, y = list->height() / 2;
    card.header->setPlace({left + card.header->width() / 2, y});
    card.detail->setPlace({left + card.header->width() + detailWidth / 2, y});
    card.detail->setVisible(isOpen);
}
