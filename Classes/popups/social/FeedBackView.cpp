/*
 * Builds a dialog with a text field and a send button, and passes what was typed to the server.
 * The button is placed first; the field then fills the height between it and the title.
 */
#include "popups/social/FeedBackView.h"

#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "core/managers.h"
#include "network/SocketSend.h"
#include "popups/social/chatWidgets.h"
#include "tracking/TrackingManager.h"
#include "ui/lists.h"
#include "ui/widgets.h"

namespace {

constexpr float feedbackMargin = 20, feedbackButtonWidth = 220;

}  // namespace

void FeedBackView::initView() {
    TrackingManager::SendTracking(TRACKING_TYPE::ClickFeedback);
    setSizeBg(ui::at(0.6f, 0.6f));
    setTitle(StringUtil::upperStr(CFS("gop_y")));
    btnOutside->onClick(nullptr);  // a stray tap would lose the text

    const auto send = ui::textButton(
        IMG_POPUP_BASE_BTN_GREEN_PNG, CFS("txt_send"), {feedbackButtonWidth, 0}, [this] { onSend(); },
        "ClickSendFeedback_%s");
    bgPopup->add(send, {bgPopup->width() / 2, feedbackMargin + send->height() / 2});

    // Heights count upwards. With the button's top at 100 and the title's lower edge at 400, the
    // field runs from 114 to 388 and is centred at 251.
    const float bottom = send->box().top() + 14, top = bgTitle->box().bottom() - 12;
    const auto field =
        ui::editBox({bgPopup->width() - 2 * feedbackMargin, top - bottom}, IMG_POPUP_PROFILE_BKG_WHITE_PNG,
                    CFS("friend_message"), 30, longestTypedMessage);
    field->setMode(engine::InputMode::anyLines);
    field->setSuggestions(false);
    field->setTextColor(ui::ink);
    field->setPlaceholderColor({128, 132, 156});
    bgPopup->add(field, {bgPopup->width() / 2, (top + bottom) / 2});
    editFeedback = field;
}

void FeedBackView::onSend() {
    const std::string text = editFeedback->text();
    text.empty() ? screens().showConfirmDialog(CFS("error_empty")) : SocketSend::sendFeedBack("Admin", text);
    // Reached with or without a text, so an empty one closes the popup too, after asking for the
    // dialog.
    editFeedback->setText("");
    onBack();
}
