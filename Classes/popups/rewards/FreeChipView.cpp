/*
 * Lists the chips that can be claimed and sends the claims. initView builds an empty list and asks
 * for the mails; updateUIFreeChip then fills it, first with the rewards and the timed one, then
 * with the mails. Rewards are gathered in config().listDataFreeChip, while mails are read straight
 * from lists(). A claim takes its row away at once, without waiting for the server's answer.
 */
#include "popups/rewards/FreeChipView.h"

#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/format.h"
#include "engine/log.h"
#include "network/SocketSend.h"
#include "tracking/TrackingManager.h"
#include "ui/ProgressLayer.h"
#include "ui/manager/notifications.h"
#include "ui/widgets.h"

namespace {

// The mail picture also tells onReceive that a row is a mail, so no kind of reward may use it.
constexpr int onlinePicture = 3, mailPicture = 7;
constexpr float textSize = 30, gap = 20;
constexpr engine::Size buttonSize{150, 62};

// In the order of the list.
struct Reward {
    // A pointer to a member lets a single loop read a different amount from rewards() for each
    // kind.
    int64_t PromotionInfo::*amount;
    int icon;
    const char* text;
    int type;  // the server's
};
// Picture and type are separate numbers: the video reward shows picture 4 but is claimed as type
// 5.
constexpr Reward kinds[] = {
    {&PromotionInfo::adminMoney, 0, "txt_chip_receive", 1},
    {&PromotionInfo::online, onlinePicture, "txt_chip_login_receive", 3},
    {&PromotionInfo::upVip, 2, "txt_chip_up_vip", 2},
    {&PromotionInfo::notEnoughMoney, 1, "txt_chip_not_enough_money", 0},
    {&PromotionInfo::video, 4, "txt_chip_view_video", 5},
};

// Nothing is put between text and number, so a space has to come from the translated text.
std::string titled(const char* key, int64_t amount) {
    return CFS(key) + StringUtil::formatNumber(amount);
}

engine::Ref<engine::Label> systemText(const std::string& text, engine::Color color = {}) {
    const auto label = engine::Label::create(text, "", textSize);
    label->setTextColor(color);
    return label;
}

}  // namespace

void FreeChipView::initView() {
    TrackingManager::SendTracking(TRACKING_TYPE::ClickFreeChip);
    screens().mailCheckOnClose = true;
    setSizeBg(ui::at(0.75f, 0.75f));
    setTitle(CFS("txt_free_chips"));

    const auto panel = ui::plate(IMG_LOGIN_EDIT_LOGIN_PNG, {bgPopup->width() - 40, bgPopup->height() * 0.8f});
    bgPopup->add(panel, {bgPopup->width() / 2, 20 + panel->height() / 2});
    const auto rows = engine::ListView::create({panel->width() - 30, panel->height() - 20});
    rows->setAnchor({0.5f, 0.5f});
    rows->setScrollBar(true);
    panel->add(rows, panel->centre(), 10);
    list = rows;
    const auto none = systemText(CFS("txt_not_has_chip"));
    none->setAlign(engine::Align::centre);
    ui::balance(none, rows->width());
    none->setVisible(false);
    panel->add(none, panel->centre());
    noChipsLabel = none;

    forgetNotificationClick();
    // Asked for last, when the list and the label that the answer will need are in place.
    SocketSend::getMails(12);
}

void FreeChipView::updateDataFreeChip() {
    auto& waiting = config().listDataFreeChip;
    waiting.clear();
    for (auto& [amount, icon, text, type] : kinds) {
        const int64_t chips = rewards().*amount;
        // A kind with nothing to give gets no row.
        if (chips > 0)
            waiting.push_back(
                std::make_shared<DataFreeChip>(DataFreeChip{icon, titled(text, chips), chips, type}));
    }
    // Rows already on show, such as mails, are not touched here, so they count too before the
    // popup says that there is nothing.
    noChipsLabel->setVisible(waiting.empty() && list->rowCount() == 0);
}

void FreeChipView::updateUIFreeChip() {
    updateDataFreeChip();  // a timed reward may be ready since
    // The order matters: this call empties the list and the next one only appends. onAdminClick
    // alone would add the mails a second time.
    onFreeChipsClick();
    onAdminClick();
}

void FreeChipView::onFreeChipsClick(engine::Node*) {
    engine::trace("on free chip click ok");
    list->setVisible(true);
    list->removeRows();
    for (auto& waiting : config().listDataFreeChip) {
        pushTolist(waiting->icon, waiting->text, waiting->amount, waiting->type);
    }
    // A timed reward that is ready already stands among the kinds above, with a button. This row,
    // which has a clock instead, is for one still running.
    if (rewards().online != 0 || rewards().t <= 0) return;
    const auto row = addRow(onlinePicture, titled("txt_chip_not_enough_money", rewards().no), rewards().no);
    const auto left = ui::rightLabel("", textSize);
    row->add(left, {row->width() - 30, row->height() / 2});
    countdownLabel = left;
    setTimeLeft(rewards().t);
}

void FreeChipView::onAdminClick(engine::Node*) {
    const auto& mails = lists().listMailGold;
    for (auto& mail : mails) pushTolist(mailPicture, mail->title, mail->chips, mail->id);
    noChipsLabel->setVisible(list->rowCount() == 0);
}

engine::Ref<engine::Node> FreeChipView::addRow(int icon, const std::string& title, int64_t amount) {
    // Builds the row without a button, so that the timed reward can put its clock there and
    // pushTolist its button.
    const auto picture = engine::Sprite::create(engine::format(IMG_POPUP_FREECHIP_D_PNG, icon));
    const float left = picture->width() + 2 * gap;
    const auto name = systemText(title);
    name->setAnchor({0, 1});
    // The title ends one gap before the button. In a list 800 wide with a picture of 80, it starts
    // at 120 and may be 490 wide, up to 610; the button starts at 630.
    name->setMaxWidth(list->width() - left - buttonSize.width - 2 * gap);
    const auto chips = systemText(StringUtil::formatNumber(amount) + CFS("txt_chips"), ui::gold);
    chips->setAnchor({0, 0});

    // A mail may have no text.
    const float content = std::max(name->height() + chips->height(), picture->height());
    const auto row = engine::Panel::create({list->width(), content + gap});
    const auto back = ui::plate(IMG_POPUP_MAIL_BG_DARK_PNG, {row->width(), row->height() - 5});
    row->add(back, row->centre());
    row->passOpacity();  // the answer to closing brings new rows while the popup fades
    back->passOpacity();
    back->add(picture, {gap + picture->width() / 2, back->height() / 2});
    back->add(name, {left, back->height() - 10});
    back->add(chips, {left, 10});
    list->append(row);
    noChipsLabel->setVisible(false);
    return row;
}

// The id is a mail's id or a reward's type; onReceive tells them apart by the icon.
void FreeChipView::pushTolist(int icon, const std::string& title, int64_t amount, int id) {
    const auto row = addRow(icon, title, amount);
    // The row's index is looked up at the tap, because rows removed above it will have moved it.
    // The reference is weak, since the row owns the button and the button owns this handler; a
    // strong one would keep them all alive.
    const engine::Weak<engine::Node> claimed = row;
    const auto receive = ui::textButton(
        IMG_POPUP_BASE_BTN_ORANGE_PNG, CFS("receive"), buttonSize,
        [=, this] { onReceive(icon, id, amount, list->indexOf(claimed)); }, "ClickReceive_%s");
    receive->passOpacity();
    row->add(receive, {row->width() - gap - buttonSize.width / 2, row->height() / 2});
}

void FreeChipView::onReceive(int icon, int id, int64_t amount, long index) {
    if (icon == mailPicture) {
        SocketSend::getArrGold({id});
        // onAdminClick reads this list, so a mail left in it would come back with the next
        // refresh.
        lists().removeMail(lists().listMailGold, id);
        --user().countMailGold;
    } else {
        SocketSend::sendPromotionGold(id, amount);
    }
    SocketSend::sendUAG();
    list->removeRow(int(index));
    noChipsLabel->setVisible(list->rowCount() == 0);
    screens().showProgressLayer(false, 10);
    // The spinner goes after 0.8 seconds, whatever the server does. The action runs on the spinner
    // and uses nothing of this popup, which may be closed by then.
    if (engine::Node* const spinner = screens().progressLayer)
        spinner->run(engine::after(0.8f, [] { screens().closeProgressLayer(); }));
}

// The argument only decides whether to start; the time shown comes from rewards().t. The first
// call fills the label without a second's delay.
void FreeChipView::setTimeLeft(int seconds) {
    if (seconds <= 0) return;
    countDownTime();
    every(1, "countDownTime", [this](float) { countDownTime(); });
}

// The game list counts.
void FreeChipView::countDownTime(float) {
    if (countdownLabel) countdownLabel->setText(StringUtil::intToTimerHourString(rewards().t));
    // The row stays, showing zero, until updateUIFreeChip builds the list anew.
    if (rewards().t == 0) stopTick("countDownTime");
}
