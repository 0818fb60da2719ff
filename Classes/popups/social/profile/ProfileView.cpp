/*
 * Shows the user's own profile and lets him change his status line, picture, name or password and
 * open the form for sending chips. initView sizes the frame and then adds identity, status box,
 * picture list and buttons, all of them measured against bgPopup, so the size has to be set first.
 * Status and picture go straight to the server from their callbacks, while name and password go
 * through the register popup in a mode that onClickChangeName chooses. updateMoney and showNewName
 * refresh widgets that initView has made and must not run before it.
 */
#include "popups/social/profile/ProfileView.h"

#include <algorithm>
#include <cmath>

#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/editbox.h"
#include "engine/list.h"
#include "engine/store.h"
#include "network/SocketSend.h"
#include "popups/social/profile/accountKind.h"
#include "popups/social/profile/parts.h"
#include "tracking/TrackingManager.h"
#include "ui/Avatar.h"
#include "ui/lists.h"
#include "ui/plates.h"
#include "ui/widgets.h"

namespace {
namespace ownProfile {

constexpr engine::Size frame{0.74f, 0.92f};  // of the screen

// Fractions of the frame.
constexpr float portraitX = 0.14f, portraitY = 0.73f;
constexpr float columnX = 0.27f, columnWidth = 0.66f;
constexpr float nameY = 0.81f, chipsY = 0.705f, chipsWidth = 0.4f, statusY = 0.57f;
constexpr float upperLineY = 0.47f, headingY = 0.425f, chooserY = 0.295f, chooserWidth = 0.95f;
constexpr float lowerLineY = 0.2f;
constexpr float accountX = 0.3f, giftX = 0.7f, buttonShare = 0.3f;

constexpr float portraitScale = 1.2f, chipsHeight = 57, statusHeight = 70, newNameWidth = 200;
constexpr engine::Size chooserCell{122, 116};
constexpr float chooserScale = 0.8f;
constexpr float buttonHeight = 73, buttonY = 64;
constexpr float badgeScale = 0.72f;
constexpr engine::Color headingColor{97, 120, 144};

constexpr int longestStatus = 50, mostAvatars = 100;
constexpr int registered = 2;  // the stored state of a guest who has taken a name
// Set on the account button by addButtons and read back by onClickChangeName, so that one button
// can serve both actions.
enum ButtonTag { nameTag, passwordTag };

}  // namespace ownProfile

// A play-now login counts as unregistered for every stored state except registered, so also while
// nothing has been stored yet.
AccountKind myAccountKind() {
    const bool isUnregistered = session().isLoginPlayNow &&
                                engine::store::getInt(REG_LOGIN_PLAY_NOW_MYANMAR) != ownProfile::registered;
    return accountKindOf(user().name, session().isLoginApple, isUnregistered);
}

// A tap on it asks for that picture.
engine::Ref<engine::Node> avatarChoice(int id, float width) {
    // The cell may be wider or narrower than the picture, which stands in its middle and keeps its
    // own scale.
    const auto cell = engine::Panel::create({width, ownProfile::chooserCell.height});
    const auto avatar = Avatar::createWithClip();
    avatar->setScale(ownProfile::chooserScale);
    avatar->setTag(id);
    cell->add(avatar, cell->centre());
    ui::showAvatar(avatar, id, user().avatarUrl);
    // The id is captured by value, because the callback runs long after this function has
    // returned.
    avatar->setCallBack([id] {
        ui::clicked();
        config().isRandomAvatar = false;  // this change is the player's, and its answer is shown
        SocketSend::sendAvatar(id);
    });
    return cell;
}

}  // namespace

void ProfileView::initView() {
    TrackingManager::SendTracking(TRACKING_TYPE::ClickProfile);
    const engine::Point size = ui::at(ownProfile::frame.width, ownProfile::frame.height);
    setSizeBg(size);
    setTitle(StringUtil::upperStr(CFS("profile")));
    // On a screen 1000 high the frame is 920 high and moves by -(1000 - 920) / 4 = -20.
    bgPopup->setY(-(engine::screenSize().height - size.y) / 4);  // room for the close button

    addIdentity();
    addStatusBox();
    addAvatarChooser();
    addButtons();
}

void ProfileView::addIdentity() {
    using namespace ownProfile;
    // The portrait comes back empty; showAvatar below fills it.
    avatar = profile::addPortrait(bgPopup, ui::at(bgPopup, portraitX, portraitY), portraitScale,
                                  std::to_string(user().userId), user().vip);
    ui::showAvatar(avatar, user().avatarId, user().avatarUrl);

    fullNameLabel = profile::addNameRow(bgPopup, ui::at(bgPopup, columnX, nameY),
                                        bgPopup->width() * columnWidth, user().getDisplayName());
    const auto chips = engine::make<ui::ChipPlate>(engine::Size{bgPopup->width() * chipsWidth, chipsHeight},
                                                   30.f, user().ag);
    bgPopup->add(chips, ui::at(bgPopup, columnX, chipsY));
    chipPlate = chips;
    moneyLabel = chips->label;
}

void ProfileView::addStatusBox() {
    using namespace ownProfile;
    const auto box = ui::editBox({bgPopup->width() * columnWidth, statusHeight}, IMG_LOGIN_EDIT_LOGIN_PNG,
                                 CFS("txt_ban_dang_nghi_gi"), 27, longestStatus);
    box->setSuggestions(false);
    box->setText(user().status);
    // Each return sends the text as it stands, even if it is empty or unchanged.
    box->returned = [](engine::EditBox* edited) {
        SocketSend::sendUpdateStatus(edited->text());
        edited->unfocus();
    };
    bgPopup->add(box, ui::at(bgPopup, columnX + columnWidth / 2, statusY));
    statusBox = box;
}

// The list stands between the two separators and scrolls sideways.
void ProfileView::addAvatarChooser() {
    using namespace ownProfile;
    for (const float y : {upperLineY, lowerLineY}) profile::addSeparator(bgPopup, bgPopup->height() * y);
    const auto heading = ui::boldLabel(CFS("txt_choose_avatar"), 28, headingColor);
    bgPopup->add(heading, ui::at(bgPopup, 0.5f, headingY));

    const auto list = engine::ListView::create({bgPopup->width() * chooserWidth, chooserCell.height}, true);
    list->setName("avatars");
    list->setAnchor({0.5f, 0.5f});
    bgPopup->add(list, ui::at(bgPopup, 0.5f, chooserY));
    // Half a picture at the end tells that the list goes on.
    const float cell = list->width() / (std::floor(list->width() / chooserCell.width) + 0.5f);
    // A list 1000 wide has room for 8 whole cells of 122, so each becomes 1000 / 8.5, about 117.6
    // wide, and the ninth shows by half. Built-in ids begin at 1, and the configured count is
    // capped at 100; with a count of 0 none are added.
    for (int id = 1; id <= std::min(config().avatar_count, mostAvatars); ++id)
        list->append(avatarChoice(id, cell));
    // A network login adds one more choice at the end, ownPicture, the same id for which
    // profile::showPicture turns to the network's picture.
    if (session().isLoginFace) list->append(avatarChoice(ownPicture, cell));
}

void ProfileView::addButtons() {
    using namespace ownProfile;
    const engine::Size size{bgPopup->width() * buttonShare, buttonHeight};
    const AccountKind kind = myAccountKind();
    const bool isNamed = kind == AccountKind::named;
    // Only a named account on a network login has nothing to do here. A named one otherwise may
    // change its password, and the other kinds may register or take a name.
    const bool hasAccountAction = !isNamed || !session().isLoginFace;

    const auto gift = ui::textButton(
        IMG_POPUP_BASE_BTN_BLUE_PNG, CFS("friend_send_gift"), size,
        [] { screens().addPopupSendGiftFriend(); }, "ClickSendGift_%s");
    gift->setVisible(config().ketT);
    // With both buttons shown they stand at 0.3 and 0.7 of the width; when either is hidden the
    // other takes the middle. Hidden ones are still created, so accountButton is set in every case
    // and showNewName can use it.
    bgPopup->add(gift, {bgPopup->width() * (hasAccountAction ? giftX : 0.5f), buttonY});

    const auto account = ui::silentButton(IMG_POPUP_BASE_BTN_GREEN_PNG,
                                          [this](engine::Node* sender) { onClickChangeName(sender); });
    ui::stretch(account, size);
    account->setTag(isNamed ? passwordTag : nameTag);
    account->setVisible(hasAccountAction);
    ui::addCaption(account, CFS(isNamed                      ? "txt_change_pass"
                                : kind == AccountKind::guest ? "register"
                                                             : "change_name"));
    bgPopup->add(account, {bgPopup->width() * (config().ketT ? accountX : 0.5f), buttonY});
    accountButton = account;
    // The badge with the agRename amount belongs to registering and renaming, so the password
    // button ends here without one.
    if (isNamed) return;

    const auto badge = ui::sprite(IMG_LOGIN_TAG_PNG, badgeScale);
    account->add(badge, ui::at(account, 0.95f, 0.99f));
    ui::addCaption(badge, "+" + StringUtil::formatMoneyNumber(double(config().agRename)), 36)->setBold(true);
}

void ProfileView::onClickChangeName(engine::Node* sender) {
    // Returns nothing, which lets the caller write it after return and in both arms of the choice
    // below.
    const auto open = [](const char* mode, const char* report) {
        ui::clicked(report);
        screens().addPopupRegister(mode);
    };
    // The tag is read only if there is a sender; a call without one goes on to the choice below.
    if (sender && sender->tag() == ownProfile::passwordTag) return open("CHANGEPASS", "ClickChangePass_%s");
    TrackingManager::SendTracking(TRACKING_TYPE::ClickRename);
    const bool isGuest = session().isLoginPlayNow && !session().isLoginFace;
    isGuest ? open("REGISTER", "ClickRegister_%s") : open("RENAME", "ClickRename_%s");
}

// Reads the balance from user(), which therefore has to be up to date before the call.
void ProfileView::updateMoney() {
    chipPlate->setChips(user().ag);
}

void ProfileView::removeNodeChange() {
    screens().takeAnswer(Answer::account);
}

void ProfileView::showNewName(const std::string& name) {
    fullNameLabel->setText(name);
    StringUtil::cutLabel(fullNameLabel, ownProfile::newNameWidth);
    // The label lies two levels below the window it rolls in. This relies on the nesting that
    // addShowFullName has built for profile::addNameRow; if that changes, the width read here is
    // wrong.
    const engine::Node* const window = fullNameLabel->parent()->parent();
    ui::scrollText(fullNameLabel, window->width(), 0);
    // After the change the account button goes away, and the gift button keeps its place.
    accountButton->setVisible(false);
}
