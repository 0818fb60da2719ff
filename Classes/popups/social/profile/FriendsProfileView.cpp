/*
 * Shows another player's picture, name, chips and status, with one button to write to him and one
 * to send him chips. initView copies the given data once and lays everything out from that copy in
 * fractions of the frame. Its last step is updateUIWithConfig, which decides by ketT whether the
 * gift button shows, so both buttons must exist before that call. The two handlers hand over to
 * other popups and leave this one open.
 */
#include "popups/social/profile/FriendsProfileView.h"

#include "core/ConfigLoader.h"
#include "core/managers.h"
#include "popups/social/profile/parts.h"
#include "popups/social/senders.h"
#include "ui/Avatar.h"
#include "ui/lists.h"
#include "ui/plates.h"
#include "ui/widgets.h"

namespace {
namespace friendProfile {

constexpr engine::Size frame{0.74f, 0.72f};  // of the screen

// Fractions of the frame.
constexpr float portraitX = 0.15f, portraitY = 0.655f;
constexpr float columnX = 0.3f, columnWidth = 0.65f;
constexpr float nameY = 0.745f, chipsY = 0.61f, chipsWidth = 0.4f, statusY = 0.445f, lineY = 0.31f;
constexpr float chatX = 0.3f, giftX = 0.7f, buttonY = 0.17f, buttonShare = 0.3f;

constexpr float portraitScale = 1.25f, chipsHeight = 54, statusHeight = 76, statusMargin = 24,
                buttonHeight = 79;

}  // namespace friendProfile
}  // namespace

void FriendsProfileView::initView(const std::shared_ptr<FriendData>& given) {
    using namespace friendProfile;
    // A null pointer gives a default FriendData, so the popup still opens.
    const FriendData player = given ? *given : FriendData();
    const engine::Point size = ui::at(frame.width, frame.height);
    setSizeBg(size);
    setTitle(CFS("profile"));

    Avatar* const avatar = profile::addPortrait(bgPopup, ui::at(bgPopup, portraitX, portraitY), portraitScale,
                                                player.userId, player.vip);
    profile::showPicture(avatar, player.fid, player.avatar);
    profile::addNameRow(bgPopup, ui::at(bgPopup, columnX, nameY), size.x * columnWidth,
                        playerName(player.getDisplayName()));
    bgPopup->add(
        engine::make<ui::ChipPlate>(engine::Size{size.x * chipsWidth, chipsHeight}, 32.f, player.chips),
        ui::at(bgPopup, columnX, chipsY));
    addStatus(player.status);
    profile::addSeparator(bgPopup, size.y * lineY);

    const engine::Size buttonSize{size.x * buttonShare, buttonHeight};
    // The callback holds its own copy of player, so the address it hands to onChatFriend is valid
    // whenever the button is tapped, long after initView has returned.
    const auto chat =
        ui::iconButton(IMG_POPUP_BASE_BTN_GREEN_PNG, IMG_GAMELIST_BTN_MAIL_PNG, CFS("friend_message"),
                       buttonSize, [this, player](engine::Node*) { onChatFriend(&player); });
    bgPopup->add(chat, ui::at(bgPopup, chatX, buttonY));
    btnChat = chat;
    const auto gift =
        ui::iconButton(IMG_POPUP_BASE_BTN_BLUE_PNG, IMG_GAMELIST_BTN_GIFT_PNG, CFS("friend_send_gift"),
                       buttonSize, [this, id = player.userId](engine::Node*) { onSendGift(id); });
    bgPopup->add(gift, ui::at(bgPopup, giftX, buttonY));
    btnSendGift = gift;
    updateUIWithConfig();
}

void FriendsProfileView::addStatus(const std::string& status) {
    using namespace friendProfile;
    const auto box =
        ui::plate(IMG_POPUP_PROFILE_BKG_WHITE_PNG, {bgPopup->width() * columnWidth, statusHeight});
    // The plate is placed by its middle: 0.3 + 0.65 / 2 = 0.625 of the frame's width, which puts
    // its left edge at columnX like the rows above.
    bgPopup->add(box, ui::at(bgPopup, columnX + columnWidth / 2, statusY));
    const auto line = ui::leftLabel(status, 25, ui::faintInk);
    ui::cutToLine(line, box->width() - 2 * statusMargin);
    box->add(line, {statusMargin, statusHeight / 2});
}

// Sets both buttons outright from the current setting, so it can run again at any time after
// initView. Without the gift button the chat button moves from 0.3 to the middle of the frame.
void FriendsProfileView::updateUIWithConfig() {
    btnSendGift->setVisible(config().ketT);
    btnChat->setX(bgPopup->width() * (config().ketT ? friendProfile::chatX : 0.5f));
}

void FriendsProfileView::onChatFriend(const FriendData* player) {
    ui::clicked("ClickChat_%s");
    // The chat popup gets a copy of its own, because player points into the callback of a button
    // that belongs to this popup.
    screens().addPopupChatFriend(std::make_shared<FriendData>(*player));
}

void FriendsProfileView::onSendGift(const std::string& userId) {
    ui::clicked("ClickSendGift_%s");
    screens().addPopupSendGiftFriend(userId);
}
