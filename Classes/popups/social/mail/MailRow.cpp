/*
 * Builds one line of the mailbox from a mail record: a wide button that carries the tick, the
 * sender, the title and the time. init stores the record and makes the button first, because the
 * helpers read the one and add their parts to the other. Taps leave the row through the callbacks
 * `opened` and `tickChanged`, which the owner sets after creating it.
 */
#include "popups/social/mail/MailRow.h"

#include "core/managers.h"
#include "engine/clock.h"
#include "popups/social/senders.h"
#include "ui/Avatar.h"
#include "ui/lists.h"
#include "ui/widgets.h"

namespace {

constexpr float mailRowHeight = 95;
constexpr engine::Size mailRowMargins{24, 8};  // around the button
// From the button's left edge.
constexpr float mailTickX = 40, mailAvatarX = 112, mailNameX = 160, mailNameWidth = 200;
// A thread's name may reach 160 + 200 = 360, so its text starts beyond that.
constexpr float mailTextX = 290, threadTextX = 380;
constexpr float mailTimeMargin = 20, mailTimeWidth = 150;
constexpr int mailUnreadOpacity = 110;
constexpr float mailTickReach = 1.9f;  // a finger needs more than the box that it sees

}  // namespace

bool MailRow::init(std::shared_ptr<MailData> data, bool isFromAdministrator, float width) {
    Panel::init({width, mailRowHeight});
    mail = std::move(data);

    // `opened` is looked up at the tap, so it may be set after init, but it must be set before the
    // first tap: calling an empty std::function throws.
    const auto button = ui::button(
        mail->isRead ? "" : IMG_POPUP_MAIL_TYPE_PNG, [this] { opened(); }, "ClickReadMail_%s");
    ui::stretch(button, {width - mailRowMargins.width, mailRowHeight - mailRowMargins.height});
    button->setOpacity(mailUnreadOpacity);
    button->setName("btnItem");
    add(button, centre());
    btnItem = button;

    const auto line = ui::plate(IMG_CHATHISTORY_LINE_PNG, {button->width(), 2});
    line->setColor(engine::colors::black);
    line->setOpacity(45);
    add(line, {width / 2, 0});

    addCheckBox();
    addSender(isFromAdministrator);
    addTextAndTime(isFromAdministrator ? mailTextX : threadTextX);
    return true;
}

void MailRow::addCheckBox() {
    const auto box = engine::CheckBox::create(IMG_POPUP_MAIL_TK2_PNG, IMG_POPUP_MAIL_TIK_PNG);
    box->setName("cbItem");
    // The box is enlarged to catch the finger and is itself invisible. What one sees is spCheck,
    // whose scale of 1 / 1.9 undoes the box's, so it appears at its natural size.
    box->setScale(mailTickReach);
    box->setOpacity(0);
    box->onChange([this](engine::CheckBox*, bool isOn) {
        // The picture is brought in step before the owner is told, since the owner then asks the
        // rows for their ticks.
        setTicked(isOn);
        tickChanged();
    });
    btnItem->add(box, {mailTickX, btnItem->height() / 2});
    cbItem = box;

    const auto tick = engine::Sprite::create(IMG_POPUP_MAIL_TK2_PNG);
    tick->setName("spCheck");
    tick->setScale(1 / mailTickReach);
    box->add(tick, box->centre());
    spCheck = tick;
}

void MailRow::setTicked(bool isOn) {
    cbItem->setTicked(isOn);
    spCheck->setPicture(isOn ? IMG_POPUP_MAIL_TIK_PNG : IMG_POPUP_MAIL_TK2_PNG);
}

// Only the administrator has the envelope; a player has his face and his stars, whatever his name.
void MailRow::addSender(bool isFromAdministrator) {
    const float height = btnItem->height();
    const auto name =
        ui::leftLabel(isFromAdministrator ? mail->peerName : playerName(mail->peerName), 28, ui::ink);
    name->setBold(!mail->isRead);
    ui::cutToLine(name, mailNameWidth);
    // A player's name sits higher to leave room for the stars below it.
    btnItem->add(name, {mailNameX, height * (isFromAdministrator ? 0.52f : 0.68f)});
    if (isFromAdministrator) {
        return btnItem->add(engine::Sprite::create(IMG_GAMELIST_BTN_MAIL_PNG), {mailAvatarX, height / 2});
    }
    btnItem->add(ui::rowAvatar(mail->avatar, 0.56f), {mailAvatarX, height / 2});
    screens().updateStarVip(mail->vip, btnItem, {mailNameX + 11, height * 0.28f}, 0);
}

void MailRow::addTextAndTime(float left) {
    const float height = btnItem->height(), right = btnItem->width() - mailTimeMargin;
    const auto text = ui::leftLabel(mail->title, 28, mail->isRead ? ui::faintInk : ui::ink);
    // The title gets what lies between its start and the time. On a button 1000 wide, a mail from
    // the administrator has 980 - 150 - 290 = 540.
    ui::cutToLine(text, right - mailTimeWidth - left);
    btnItem->add(text, {left, height * 0.52f});

    // The record counts in milliseconds, the formatter in seconds.
    const int64_t seconds = mail->time / 1000;
    btnItem->add(ui::rightLabel(engine::formatTime(seconds, "%d.%m.%Y"), 24, ui::ink),
                 {right, height * 0.68f});
    btnItem->add(ui::rightLabel(engine::formatTime(seconds, "%H:%M:%S"), 20, ui::faintInk),
                 {right, height * 0.32f});
}
