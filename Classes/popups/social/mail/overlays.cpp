// What opens over the mailbox: a mail's text, the search for a player, the friends.
#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "core/V2Utils.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/editbox.h"
#include "network/SocketSend.h"
#include "popups/social/chatWidgets.h"
#include "popups/social/mail/MailView.h"
#include "popups/social/senders.h"
#include "ui/Avatar.h"
#include "ui/Sheet.h"
#include "ui/layers.h"
#include "ui/lists.h"
#include "ui/widgets.h"

namespace {

constexpr int mailOverlayZ = 40;
constexpr float readingMargin = 20, readingTop = 92;
constexpr engine::Color searchErrorRed{208, 32, 48};
constexpr float searchFieldHeight = 80;
constexpr int longestPlayerId = 14;
constexpr engine::Size friendSheetSize{760, 620};
constexpr float friendRowHeight = 112, friendAvatarX = 66, friendNameX = 130, friendChipsWidth = 190;

// Dims the screen and takes every touch.
engine::Ref<engine::Button> addMailShade(engine::Node* frame, int z) {
    const auto shade = ui::shade(engine::screenSize());
    shade->rest(ui::glance);
    frame->add(shade, frame->centre(), z);
    return shade;
}

// A popup's frame, with title bar and close button.
engine::Node* addMailSheet(engine::Node* shade, engine::Size size, const std::string& title,
                           ui::Action close) {
    const auto sheet = Sheet::create(size);
    shade->add(sheet, shade->centre());
    // Keeps taps on the sheet from reaching the shade, which may close on a tap. It is added
    // first, so that the bar, the button and the content lie above it.
    const auto catcher = engine::Panel::create(size);
    catcher->setTouchable(true);
    sheet->add(catcher);
    const auto bar = ui::plate(IMG_POPUP_BASE_TITLE_PNG, {size.width, 0});
    sheet->add(bar, {size.width / 2, size.height - bar->height() / 2});
    const auto text = ui::leftLabel(StringUtil::upperStr(title), 35);
    text->setBold(true);
    bar->add(text, {50, bar->height() * 0.53f});
    const auto button = ui::button(IMG_POPUP_BASE_BTN_CLOSE_PNG, std::move(close), "", nullptr);
    // The centre lies a fifth of the button's size inside the corner, so the button sticks out:
    // one 50 wide reaches 15 beyond the edge.
    sheet->add(button, {size.width - button->width() * 0.2f, size.height - button->height() * 0.2f});
    return sheet;
}

void writeToSupport() {
    config().is_bl_fb ? V2Utils::openMessageFacebookSupport() : screens().addPopupFeedback();
}

void searchPlayer(const std::string& id) {
    if (id.empty()) return screens().showConfirmDialog(CFS("error_empty"));
    // My own id is passed over without a message. The ids are compared as numbers, not as text.
    if (StringUtil::stringtoLong(id) == user().userId) return;
    // The same wait and request as for a tap on a conversation, so both end in the same answer.
    screens().waitFor(Answer::player, true, 2);
    SocketSend::sendSearchFriendRequest(id);
}

engine::Ref<engine::Node> friendRow(const FriendData& player, float width, ui::Action chosen) {
    const auto row = engine::Panel::create({width, friendRowHeight});
    const auto button = ui::button(IMG_POPUP_MAIL_BG_DARK_PNG, std::move(chosen), "ClickFriend_%s", nullptr);
    // The button is 6 lower than its row, which leaves a gap between neighbours.
    ui::stretch(button, {width, friendRowHeight - 6});
    row->add(button, row->centre());
    const float height = button->height(), chipsLeft = width - friendChipsWidth;
    button->add(ui::rowAvatar(player.avatar, 0.7f), {friendAvatarX, height / 2});

    const auto name = ui::leftLabel(playerName(player.userName), 28);
    // In a row 700 wide the chips start at 510, so the name has 510 - 130 - 40 = 340.
    ui::cutToLine(name, chipsLeft - friendNameX - 40);
    button->add(name, {friendNameX, height * 0.7f});
    const auto badge = ui::plate(IMG_GAMELIST_BG_VIP_PNG, {70, 0});
    ui::addCaption(badge, CFS("txt_v") + std::to_string(player.vip), 23)->setTextColor(ui::ink);
    // Placed by its centre, so half its width is added to line its left edge up with the name.
    button->add(badge, {friendNameX + badge->width() / 2, height * 0.3f});

    button->add(engine::Sprite::create(IMG_GAMELIST_IC_CHIP_PNG), {chipsLeft, height / 2});
    const auto chips = ui::leftLabel(StringUtil::formatMoneyNumber(double(player.chips)), 28, ui::gold);
    // A long number is made to fit the 140 that remain beside the chip.
    ui::fit(chips, friendChipsWidth - 50);
    button->add(chips, {chipsLeft + 34, height / 2});
    return row;
}

}  // namespace

// --- A mail's text

void MailView::showContentMail(const MailData& mail) {
    // Only one mail is open at a time.
    if (contentPanel) contentPanel->remove();
    contentPanel = addMailShade(bgPopup, layers::top);
    const engine::Size size = bgPopup->size() * 0.8f;
    engine::Node* const sheet = addMailSheet(contentPanel, size, mail.peerName, [this] {
        ui::clicked("ClickCloseMailAdmin_%s", nullptr);
        // The sheet hangs on the shade, so removing the shade takes both away.
        contentPanel->remove();
    });

    const auto reply = ui::textButton(
        IMG_POPUP_BASE_BTN_BLUE_PNG, CFS("reply"), {200, 0}, [this] { onClickReplyMail(); },
        "ClickReplyMail_%s");
    sheet->add(reply, {size.width / 2, readingMargin + reply->height() / 2});

    // The text fills what the button and the title leave. In a sheet 600 high with a button 60
    // high, the button's top is at 80, so the body runs from 94 to 508 and is 414 high.
    const float bottom = reply->box().top() + 14, top = size.height - readingTop;
    const auto body = ui::plate(IMG_LOGIN_EDIT_LOGIN_PNG, {size.width - 2 * readingMargin, top - bottom});
    sheet->add(body, {size.width / 2, (top + bottom) / 2});
    engine::ListView* const list = ui::addList(body, {60, 36});
    list->setScrollBar(true);
    // The row shows this same title cut to one line; here it wraps, up to longestMailText.
    list->append(messageText(mail.title, longestMailText, list->width() - 12));
}

void MailView::onClickReplyMail() {
    if (curTab == SYSTEM) writeToSupport();
}

void MailView::onClickFeedback() {
    // Players are written to by id, so on their tab this opens the search, which initFindFriend
    // and initMail have prepared.
    curTab == SYSTEM ? writeToSupport() : findFriendLayer->setVisible(true);
}

// --- The search for a player

void MailView::initFindFriend() {
    // Built once and then only shown and hidden. initMail fills this layer, so it has to run
    // afterwards.
    findFriendLayer = addMailShade(bgPopup, mailOverlayZ);
    findFriendLayer->setVisible(false);
}

void MailView::initMail() {
    const engine::Size size{bgPopup->width() * 0.75f, bgPopup->height() * 0.43f};
    const auto field = ui::editBox({size.width * 0.8f, searchFieldHeight}, IMG_LOGIN_EDIT_LOGIN_PNG,
                                   CFS("enter_id"), 30, longestPlayerId);
    field->setMode(engine::InputMode::numeric);
    field->setSuggestions(false);
    // A plain pointer is enough for the handlers: the field and their buttons hang on the same
    // layer and go together.
    engine::EditBox* const id = field;
    engine::Node* const sheet = addMailSheet(findFriendLayer, size, CFS("friend_message"), [this, id] {
        ui::clicked("ClickCloseFindFriend_%s");
        // Gives up the focus before the layer is hidden, so that the keyboard doesn't stay open
        // for a field out of sight.
        id->unfocus();
        findFriendLayer->setVisible(false);
    });
    sheet->add(field, ui::at(sheet, 0.5f, 0.42f));

    const auto error = ui::leftLabel(CFS("enter_not_valid"), 24, searchErrorRed);
    // Laid out but transparent; lbFindError is public so that it can be shown from outside the
    // class.
    error->setOpacity(0);
    sheet->add(error, {field->box().left() + 16, field->box().bottom() - 28});
    lbFindError = error;

    const auto search = ui::button(
        IMG_POPUP_PROFILE_BTN_GRAY_PNG, [id] { searchPlayer(id->text()); }, "ClickSearchFriend_%s");
    ui::stretch(search, {field->width() / 8, searchFieldHeight * 0.8f});
    search->add(engine::Sprite::create(IMG_POPUP_GIFTCODE_MAGNIFYING_GLASS_PNG), ui::at(search, 0.5f, 0.53f));
    // Lies inside the field's right end: in a field 800 wide the button is 100 wide and its centre
    // 60 from the edge.
    sheet->add(search, {field->box().right() - search->width() / 2 - 10, field->place().y});
}

// --- Friends

void MailView::showListFriends() {
    // Unlike the search, this layer is made anew each time, so it shows the friends stored at that
    // moment.
    engine::Button* const shade = addMailShade(bgPopup, mailOverlayZ);
    const auto close = [shade] {
        ui::clicked("ClickCloseListFriend_%s", nullptr);
        shade->remove();
    };
    // A tap beside the sheet closes it just as the close button does.
    shade->onClick([close](engine::Node*) { close(); });
    engine::Node* const sheet = addMailSheet(shade, friendSheetSize, CFS("txt_friends"), close);
    engine::ListView* const list = ui::addList(sheet, {40, 108});
    // Placed by its centre, so the list's lower edge is 16 above the sheet's. With 620 - 108 = 512
    // of height it ends at 528, which leaves 92 for the title.
    list->setY(16 + list->height() / 2);
    for (auto& player : lists().listFriend) {
        list->append(friendRow(*player, list->width(), [shade, player] {
            shade->remove();
            screens().addPopupChatFriend(player);
        }));
    }
}
