/*
 * Shows one reward with its sender, text and amount, and sends the request that collects it. The
 * box is placed first, as the sender's line is fitted between it and the title, and the text and
 * the amount go inside it. The reward's kind travels with the button's handler and decides there
 * which request is sent.
 */
#include "popups/social/MailChipView.h"

#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "network/SocketSend.h"
#include "popups/social/chatWidgets.h"
#include "popups/social/senders.h"
#include "tracking/TrackingManager.h"
#include "ui/lists.h"
#include "ui/widgets.h"

namespace {

constexpr int firstChipMailKind = 6;
constexpr float chipMailAmountHeight = 90;  // at the foot of the box

}  // namespace

void MailChipView::initView(const Reward& reward) {
    TrackingManager::SendTracking(TRACKING_TYPE::ClickFeedback);
    setSizeBg(ui::at(0.75f, 0.8f));
    setTitle(StringUtil::upperStr(CFS("txt_new_mail")));
    btnClose->setVisible(false);
    layerDim->setOpacity(0);
    btnOutside->setOpacity(50);
    btnOutside->onClick(nullptr);

    const MailData& mail = reward.mail;
    const auto box =
        ui::plate(IMG_POPUP_JACKPOT_BG_PNG, {bgPopup->width() * 0.95f, bgPopup->height() * 0.54f});
    bgPopup->add(box, ui::at(bgPopup, 0.5f, 0.46f));
    const auto sender =
        ui::leftLabel(isAdministrator(mail.fromName) ? CFS("admin") : playerName(mail.fromName), 35, ui::ink);
    sender->setBold(true);
    ui::cutToLine(sender, box->width());
    bgPopup->add(sender, {box->box().left() + 10, (box->box().top() + bgTitle->box().bottom()) / 2});

    // A long text scrolls; a short one stands in the middle.
    engine::ListView* const list = ui::addList(box, {50, chipMailAmountHeight + 16});
    // The lowest 90 belong to the amount. The list is placed by its middle, hence the half of its
    // height.
    list->setY(chipMailAmountHeight + list->height() / 2);
    const auto text = messageText(mail.title, longestMailText, list->width());
    text->setTextColor(ui::ink);
    text->setAlign(engine::Align::centre, engine::VerticalAlign::centre);
    // In a list 200 high, a text of 40 gets a box of 200 and is centred in it, while one of 500
    // keeps its 500.
    text->setBox({list->width(), std::max(text->height(), list->height())});
    list->append(text);
    lbMessage = text;

    const auto chips = ui::boldLabel(StringUtil::formatNumber(mail.chips), 35, ui::ink);
    // Moved 25 to the left to make room for the chip picture, which is placed from the label's
    // right edge.
    box->add(chips, {box->width() / 2 - 25, chipMailAmountHeight / 2 + 5});
    lbChips = chips;
    const auto chip = ui::sprite(IMG_GAMELIST_IC_CHIP_PNG, 0.8f);
    box->add(chip, {chips->box().right() + 10 + chip->box().size.width / 2, chips->place().y});

    // The reward is captured by value, because create passes in a temporary one.
    const auto receive = ui::button(
        IMG_POPUP_BASE_BTN_GREEN_PNG, [this, reward] { onReceive(reward.mail, reward.kind); },
        "ClickReceive_%s", SOUNDS_CHIP_LOBBY_MP3);
    ui::stretch(receive, {bgPopup->width() * 0.25f, receive->height() * 1.1f});
    ui::addCaption(receive, CFS("receive"));
    bgPopup->add(receive, {bgPopup->width() / 2, 20 + receive->height() / 2});
}

void MailChipView::onReceive(const MailData& mail, int kind) {
    // Kind 5 is still claimed by its kind and amount; from 6 on the mail's id is sent instead. The
    // popup closes without waiting for an answer.
    kind < firstChipMailKind ? SocketSend::sendPromotionGold(kind, mail.chips)
                             : SocketSend::getArrGold({mail.id});
    onBack();
}
