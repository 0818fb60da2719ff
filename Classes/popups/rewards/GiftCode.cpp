/*
 * Puts a field for the code and a button side by side. A code that came with a notification is
 * filled in, but it is sent only when the player taps the button. sendCode then sends what the
 * field holds and closes the popup without waiting for the answer.
 */
#include "popups/rewards/GiftCode.h"

#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/store.h"
#include "network/SocketSend.h"
#include "ui/manager/notifications.h"
#include "ui/widgets.h"

namespace {

constexpr float codeSide = 45, codeGap = 20;  // beside the field and the button; between them
constexpr engine::Size codeButtonSize{170, 80};
constexpr engine::Color codeHintColor{128, 128, 128};

}  // namespace

void GiftCode::initView(const std::string& code) {
    setSizeBg(ui::at(0.7f, 0.4f));
    setTitle(StringUtil::upperStr(CFS("txt_gift_code")));
    const float y = (bgPopup->height() - bgTitle->height()) / 2 + 5;

    // What the margins, the gap and the button leave: of 1000, 720. The field then runs from 45 to
    // 765 and the button from 785 to 955.
    const float width = bgPopup->width() - 2 * codeSide - codeGap - codeButtonSize.width;
    const auto box = ui::editBox({width, codeButtonSize.height}, IMG_POPUP_PROFILE_BKG_WHITE_PNG,
                                 CFS("txt_enter_code"), 30, int(width * 0.9f));
    box->setTextColor(engine::colors::black);
    box->setPlaceholderColor(codeHintColor);
    box->setSuggestions(false);
    bgPopup->add(box, {codeSide + width / 2, y});
    codeBox = box;

    const auto get = ui::silentTextButton(IMG_POPUP_BASE_BTN_GREEN_PNG, CFS("txt_get"), codeButtonSize,
                                          [this] { sendCode(); });
    bgPopup->add(get, {bgPopup->width() - codeSide - codeButtonSize.width / 2, y});

    const std::string given = StringUtil::trim(code, " \t\r\n");
    // Nothing but spaces counts as no code, and the stored one is then left alone.
    if (given.empty()) return;
    box->setText(given);
    engine::store::remove("giftcodenoti");
    forgetNotificationClick();
}

void GiftCode::sendCode() {
    ui::clicked("ClickSendGiftcode_%s", nullptr);
    // The popup stays open behind the message, so the player can go on typing.
    if (codeBox->text().empty()) return screens().showConfirmDialog(CFS("error_empty"));
    SocketSend::sendGiftCode(codeBox->text());
    onBack();
}
