// The bars above and below the strip of games: shop and gifts at the top, the player at the bottom.
#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "core/Util.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/format.h"
#include "lobby/gamelist/GameListView.h"
#include "ui/Avatar.h"
#include "ui/layers.h"
#include "ui/widgets.h"

namespace {

constexpr float gap = 20, plateGap = 35;  // between buttons; beside the shop's plate
constexpr float avatarScale = 0.8f, avatarGap = 5;
// Widths of the chip plate before its scale of 0.6, so it takes 120 to 144 on the bar.
constexpr float chipPlateWidth = 200, widestChipPlate = 240, chipTextSize = 30, chipMargin = 8;

// Where the buttons of the bottom bar stand, as shares of its width.
struct BottomLayout {
    float chat, mail, cashOut, reward, top, mission;
    float scale;
};
constexpr BottomLayout wideLayout{0.26f, 0.34f, 0.5f, 0.66f, 0.745f, 0.835f, 1};
constexpr BottomLayout narrowLayout{0.302f, 0.373f, 0.517f, 0.66f, 0.746f, 0.829f, 0.86f};
// At 1136, for example, the chat button stands at 0.302 * 1136 = 343 instead of 295, and
// everything placed by the layout shrinks to 0.86.
constexpr float wideLayoutFrom = 1160;  // on a narrower screen its first button would reach the player's name

using Handler = void (GameListView::*)(engine::Node* sender);

// Also hears of being pressed when only its children show.
engine::Ref<engine::Button> button(GameListView* view, const char* picture, Handler click) {
    // The handler gets the view as its sender, not the button, so it can't tell from it what was
    // clicked.
    auto made = ui::button(
        picture, [view, click] { (view->*click)(view); }, "", nullptr);
    made->passColor();
    return made;
}

engine::Ref<engine::Skeleton> skeleton(const char* json, const char* atlas, const char* animation) {
    auto made = engine::Skeleton::create(json, atlas);
    made->play(animation, true);
    return made;
}

// The text is fitted to the width before it is added. It lies one layer above the button's other
// children, so an icon doesn't cover it.
engine::Ref<engine::Label> caption(engine::Node* button, const std::string& text, float size,
                                   engine::Point place, float width) {
    auto label = ui::boldLabel(text, size);
    ui::fit(label, width);
    button->add(label, place, 1);
    return label;
}

// An icon with its name below, as high as the bar.
engine::Ref<engine::Button> barButton(GameListView* view, const char* picture, const std::string& text,
                                      engine::Size size, Handler click) {
    auto made = button(view, picture, click);
    ui::stretch(made, size);
    // Stretching would distort the button's own picture, so that is made transparent and the icon
    // is added again in its natural size. The icon has to stay the first child, because
    // initBotGameList finds it that way to hang a badge on it.
    made->setOpacity(0);
    made->add(engine::Sprite::create(picture), made->centre());
    caption(made, text, 20, {size.width / 2, 15}, size.width);
    return made;
}

// A plate with an icon at the left and text beside it.
engine::Ref<engine::Button> plateButton(GameListView* view, const char* icon, const std::string& text,
                                        Handler click) {
    auto made = button(view, IMG_GAMELIST_BTN_CULIN_PNG, click);
    const auto sprite = engine::Sprite::create(icon);
    // The icon's centre is 0.75 of its width from the left, which leaves a quarter of its width
    // free. The text is centred at 60% and at most 55% wide, so it stays between 32.5% and 87.5%
    // of the plate.
    made->add(sprite, {sprite->width() * 0.75f, made->height() / 2});
    caption(made, text, 20, ui::at(made, 0.6f, 0.52f), made->width() * 0.55f);
    return made;
}

// A red circle at the upper right corner with an empty label in it. It starts hidden; the caller
// keeps both parts, to fill and show them later.
std::pair<engine::Weak<engine::Sprite>, engine::Weak<engine::Label>> badgeOn(engine::Node* icon) {
    const auto badge = ui::sprite(IMG_POPUP_PROFILE_RED_CIRCLE_PNG, 0.9f);
    badge->setVisible(false);
    icon->add(badge, ui::at(icon, 0.95f, 0.95f), 10);
    return {badge, Util::addButtonName(badge, "", 30, getLanguageFont())};
}

}  // namespace

// Needs gameStrip. Creates the buttons of the upper bar but gives places only to the shop and its
// plate: the others wait for arrangeTopBar, which depends on which of them are visible.
void GameListView::initTopGameList() {
    const engine::Size screen = engine::screenSize();
    const auto bar = ui::plate(IMG_GAMELIST_BKG_TOP_PNG, {screen.width, 0});
    gameStrip->add(bar, {screen.width / 2, screen.height - bar->height() / 2});
    topBar = bar;

    const auto plate = engine::NineSlice::create(IMG_GAMELIST_BG_SHOP_PNG);
    bar->add(plate, {bar->width() / 2, bar->height() - plate->height() / 2});
    const auto shop = button(this, IMG_GAMELIST_BTN_SHOP_PNG, &GameListView::onAddGold);
    // The button only takes the clicks. What is seen is the skeleton, which is added to the plate
    // at the same place.
    shop->setOpacity(0);
    plate->add(shop, {plate->width() / 2, plate->height() - shop->height() / 2 - 5});
    shopButton = shop;
    const auto shopSign =
        skeleton(ANIMATION_GAMELIST_SHOP_SKELETON_JSON, ANIMATION_GAMELIST_SHOP_SKELETON_ATLAS, "animation");
    plate->add(shopSign, shop->place());
    shopSkeleton = shopSign;

    // Adds the button to the bar before the weak member refers to it, so the bar keeps it alive
    // after the call.
    const auto keep = [&](engine::Weak<engine::Button>& member, const engine::Ref<engine::Button>& made) {
        bar->add(made);
        member = made;
    };
    keep(bannerButton, ui::button(IMG_GAMELIST_BTN_NEWS_PNG, [this] { openBanners(); }));
    // This button doesn't come from the helper above, so it has to pass its colour on to the
    // skeleton by its own call.
    bannerButton->passColor();
    bannerButton->setOpacity(0);
    bannerButton->setVisible(false);
    bannerButton->add(
        skeleton(ANIMATION_BANNERNEW_SKELETON_JSON, ANIMATION_BANNERNEW_SKELETON_ATLAS, "animation"),
        bannerButton->centre());
    keep(sendGiftButton,
         plateButton(this, IMG_GAMELIST_BTN_GIFT_PNG, CFS("friend_send_gift"), &GameListView::onSendGift));

    keep(freeChipButton, button(this, IMG_GAMELIST_BTN_FREECHIP_PNG, &GameListView::onFreeChip));
    freeChipButton->setOpacity(0);
    const auto chips = skeleton(ANIMATION_GAMELIST_FREECHIP_SKELETON_JSON,
                                ANIMATION_GAMELIST_FREECHIP_SKELETON_ATLAS, "stay");
    freeChipButton->add(chips, freeChipButton->centre());
    freeChipSkeleton = chips;
    keep(giftCodeButton,
         plateButton(this, IMG_GAMELIST_BTN_GIFTCODE_PNG, CFS("txt_gift_code"), &GameListView::onGiftCode));
    keep(menuButton, button(this, IMG_GAMELIST_BTN_MENU_PNG, &GameListView::onSetting));
}

// Side by side from the shop outwards, without gaps for those that are off, and smaller on a narrow screen.
void GameListView::arrangeTopBar() {
    const engine::Node* const plate = shopButton->parent();
    // All buttons share one centre line, set by the height of the banner button.
    const float y = topBar->height() - bannerButton->height() / 2 - 5;
    // side is -1 for the left and 1 for the right. The first button of a list stands next to the
    // shop.
    const auto arrange = [&](float side, std::vector<engine::Button*> buttons) {
        std::erase_if(buttons, [this](const engine::Button* button) {
            return !button->isVisible() && button != bannerButton;  // that one comes late
        });
        float wanted = plateGap;
        for (const engine::Button* button : buttons) wanted += button->width() + gap;
        // Each half of the bar has its own scale, 1 at most. With a bar of 1200 and a plate of 300
        // there is room for 450; three buttons of 150 want 35 + 3 * 170 = 545, so they get 0.826.
        // plateGap keeps the divisor above zero when no button is left.
        const float scale = std::min(1.f, (topBar->width() - plate->width()) / 2 / wanted);
        float way = plate->width() / 2 + plateGap * scale;
        for (engine::Button* button : buttons) {
            // Scale and place are set afresh, not changed step by step, so the arrangement can be
            // repeated.
            button->setScale(scale);
            button->setPlace({plate->place().x + side * (way + button->width() * scale / 2), y});
            // A gap follows the last button too, so a shrunken row ends one scaled gap before the
            // edge of the bar.
            way += (button->width() + gap) * scale;
        }
    };
    arrange(-1, {bannerButton, sendGiftButton});
    arrange(1, {freeChipButton, giftCodeButton, menuButton});
}

void GameListView::initBotGameList() {
    const auto bar = ui::plate(IMG_GAMELIST_BKG_BOT_PNG, {engine::screenSize().width, 0});
    gameStrip->add(bar, bar->centre());
    bottomBar = bar;
    // Needs bottomBar, which is set just above.
    initPlayer();

    const BottomLayout& layout = bar->width() < wideLayoutFrom ? narrowLayout : wideLayout;
    // Puts a node at shares of the bar and scales it with the layout. The support button below
    // doesn't go through it: it keeps its size and sits in the lower right corner.
    const auto place = [&](engine::Node* node, float x, float y = 0.5f, int z = 0) {
        node->setScale(layout.scale);
        bar->add(node, ui::at(bar, x, y), z);
    };
    // One size for all, half as wide again as the chat icon and as high as the bar, so a click
    // beside the icon counts too.
    const engine::Size size{engine::Sprite::create(IMG_GAMELIST_BTN_CHAT_PNG)->width() * 1.5f, bar->height()};
    const auto chat = barButton(this, IMG_GAMELIST_BTN_CHAT_PNG, CFS("chat"), size, &GameListView::onChat);
    place(chat, layout.chat);
    chatButton = chat;
    // The first child is the icon that barButton has added, so the badge sits on its corner and
    // not on that of the wider button.
    std::tie(chatBadge, chatBadgeLabel) = badgeOn(chat->children().front());
    const auto mail =
        barButton(this, IMG_GAMELIST_BTN_MAIL_PNG, CFS("friend_message"), size, &GameListView::onMail);
    place(mail, layout.mail);
    mailButton = mail;
    std::tie(mailBadge, mailBadgeLabel) = badgeOn(mail->children().front());
    const auto top =
        barButton(this, IMG_GAMELIST_BTN_TOPGAME_PNG, CFS("txt_top_game"), size, &GameListView::onTop);
    place(top, layout.top);
    topButton = top;
    const auto mission =
        barButton(this, IMG_GAMELIST_BTN_MISSION_PNG, CFS("txt_mission"), size, &GameListView::onMission);
    place(mission, layout.mission);
    missionButton = mission;

    const auto reward = button(this, IMG_GAMELIST_BTN_GIFT_PNG, &GameListView::onGift);
    ui::stretch(reward, size);
    reward->setOpacity(0);
    // Layer 1 keeps the button and its time above the clock, which is added later at the same
    // place on layer 0.
    place(reward, layout.reward, 0.55f, 1);
    onlineRewardButton = reward;
    onlineRewardLabel = caption(reward, "00:00:00", 20, {size.width / 2, 10}, size.width);
    const auto clock = skeleton(ANIMATION_GAMELIST_COUNTDOWN_SKELETON_JSON,
                                ANIMATION_GAMELIST_COUNTDOWN_SKELETON_ATLAS, "none");
    place(clock, layout.reward, 0.55f);
    onlineRewardSkeleton = clock;

    const auto support = button(this, IMG_GAMELIST_BTN_SUPPORT_PNG, &GameListView::onMessenger);
    bar->add(support, {bar->width() - support->width() / 2, support->height() / 2});
    supportButton = support;
    const auto logo = engine::Sprite::create(IMG_GAMELIST_ICON_LOGO_GAME_PNG);
    place(logo, layout.cashOut);
    logoSprite = logo;
    const auto cashOut = button(this, IMG_GAMELIST_BTN_EXCHANGE_PNG, &GameListView::onDt);
    cashOut->setOpacity(0);
    cashOut->add(skeleton(ANIMATION_GAMELIST_EXCHANGE_SKELETON_JSON,
                          ANIMATION_GAMELIST_EXCHANGE_SKELETON_ATLAS, "animation"),
                 cashOut->centre());
    // Stands exactly where the logo does, and above it because it is added later.
    place(cashOut, layout.cashOut);
    cashOutButton = cashOut;
}

// Picture, name, id and chips.
void GameListView::initPlayer() {
    const auto avatar = Avatar::createWithClip(IMG_GAMELIST_DEFAULT_AVATAR_PNG);
    avatar->setScale(avatarScale);
    // The size as seen. Places refer to the centre, so half of it puts the avatar 5 from the left
    // edge and level with the top of the bar.
    const engine::Size shown = avatar->size() * avatarScale;
    bottomBar->add(avatar, {shown.width / 2 + avatarGap, bottomBar->height() - shown.height / 2},
                   layers::top);
    avatarNode = avatar;
    avatar->setCallBack([this] {
        ui::clicked("ClickShowMyProfile_%s", nullptr);
        onClickAvata();
    });
    // Built anew from tinyurl and avatarId, so that user() has it by the time buildMyAvatar runs.
    user().avatarUrl = Util::buildAvatar(user().tinyurl, user().avatarId);
    screens().buildMyAvatar(avatar);
    const auto star = engine::Sprite::create(IMG_GAMELIST_ICON_STAR_PNG);
    avatar->add(star, ui::at(avatar, 0.45f, 0.45f));
    vipLabel =
        Util::addButtonName(star, std::to_string(user().vip), 30, getLanguageFont(), engine::colors::black);

    // The avatar's right edge: at a scale of 0.8 half its width is 0.4 of the full one. A change
    // of avatarScale has to change this factor too. Name, id and chips are all placed from here.
    const engine::Point edge = avatar->place() + engine::Point{avatar->width() * 0.4f, 0};
    nameLabel = screens().addShowFullName(user().getDisplayName(), bottomBar, {150, 30},
                                          edge + engine::Point{90, 25}, 23, 0);
    const auto id =
        engine::Label::create(engine::format("ID: %lld", user().userId), FONTS_FONT_CAMPUCHIA_TTF, 20);
    id->setAnchor({0, 0.5f});
    bottomBar->add(id, edge + engine::Point{15, -5});

    const auto plate = ui::plate(IMG_POPUP_PROFILE_BTN_CHIP_PNG, {chipPlateWidth, 0});
    plate->setScale(0.6f);
    // Anchored at the left, so showChips can widen it to the right without moving it.
    plate->setAnchor({0, 0.5f});
    // 0.3 of the height is half of it at a scale of 0.6, so the plate's upper edge lies 20 below
    // the avatar's middle.
    bottomBar->add(plate, edge + engine::Point{15, plate->height() * -0.3f - 20});
    const auto chip = engine::Sprite::create(IMG_GAMELIST_IC_CHIP_PNG);
    plate->add(chip, {10, plate->height() / 2 - 5});
    const auto chips = ui::leftLabel("", chipTextSize);
    plate->add(chips, {chip->place().x + chip->width() / 2 + 4, plate->height() * 0.45f});
    chipLabel = chips;
    // Comes last, since it writes to chipLabel and resizes the plate that is its parent.
    showChips();
}

// The plate grows towards the buttons as far as it can; a longer amount is written smaller.
void GameListView::showChips() {
    // Back to full size first, because the width below is measured from the text. After a long
    // amount the label would otherwise stay small.
    chipLabel->setFontSize(chipTextSize);  // its scale is for the pulse
    chipLabel->setText(StringUtil::formatNumber(user().ag));
    const float other = chipLabel->place().x + chipMargin, wanted = chipLabel->width();
    engine::Node* const plate = chipLabel->parent();
    // With the label starting at 40, other is 48. An amount 100 wide keeps the plate at 200, and
    // one of 180 widens it to 228.
    plate->setSize({std::clamp(other + wanted, chipPlateWidth, widestChipPlate), plate->height()});
    if (wanted > plate->width() - other) {
        // Shrinks in proportion to the room left: an amount 300 wide on the widest plate has 240 -
        // 48 = 192, so its size becomes 30 * 192 / 300 = 19.2.
        chipLabel->setFontSize(chipTextSize * (plate->width() - other) / wanted);
    }
}
