// Topping up by phone, with a code that confirms it, and the check of a phone number.
#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/editbox.h"
#include "engine/http.h"
#include "network/SocketSend.h"
#include "ui/BasePopup.h"
#include "ui/Sheet.h"
#include "ui/fetch.h"
#include "ui/layers.h"
#include "ui/widgets.h"

namespace json = engine::json;

namespace {

// Each value is encoded before it goes in, so a typed & becomes %26 and can't start another
// parameter. As % is encoded too, a typed "%otp%" isn't mistaken for a mark in a later round. The
// address is a copy, which leaves the template in the config as it was.
std::string filled(std::string address, std::initializer_list<std::pair<const char*, std::string>> values) {
    for (auto& [mark, value] : values)
        address = StringUtil::replace(address, mark, engine::http::encode(value));
    return address;
}

// Asks for a line of text over everything else.
engine::Ref<engine::Node> askForText(
    const char* placeholder, engine::InputMode mode, int z,
    std::function<void(engine::Node* overlay, const std::string& text)> send) {
    const auto overlay = engine::Node::create();
    overlay->rest(ui::glance);
    // Added before the panel, so that it lies beneath: the panel's buttons get their touches, and
    // the screen below gets none.
    overlay->add(ui::touchCatcher());
    const auto dim = engine::ColorLayer::create({0, 0, 0, 150});
    overlay->add(dim);
    const engine::Point size = ui::at(0.5f, 0.4f);
    const auto panel = Sheet::withCrest({size.x, size.y});
    overlay->add(panel, ui::at(0.5f, 0.5f));
    // A plain pointer is enough, since the button lives inside the overlay and can't be tapped
    // without it. A Ref here would let the overlay keep itself alive through its own child. The
    // same holds for the two pointers of the send button.
    panel->add(ui::button(
                   IMG_POPUP_BASE_BTN_CLOSE_PNG, [over = overlay.get()] { over->remove(); }, "",
                   SOUNDS_CLOSE_POPUP_MP3),
               {size.x, size.y});

    const auto box =
        ui::editBox({size.x * 0.9f, 80}, IMG_POPUP_PROFILE_BTN_CHIP_PNG, CFS(placeholder), 35, 500);
    box->setPlaceholderColor({205, 210, 245});
    box->setMode(mode);
    panel->add(box, ui::at(panel, 0.5f, 0.65f));

    const auto button = ui::textButton(IMG_POPUP_BASE_BTN_BLUE_PNG, CFS("txt_send"), {200, 0},
                                       [over = overlay.get(), typed = box.get(), send] {
                                           // Sending doesn't close the overlay; that is left to
                                           // the callback, so that a refused text can be corrected
                                           // and sent again.
                                           if (!typed->text().empty()) send(over, typed->text());
                                       });
    panel->add(button, ui::at(panel, 0.5f, 0.22f));
    engine::scene()->add(overlay, z);
    return overlay;
}

// These addresses carry phone numbers and codes: they are never logged, and go out encrypted or not at all.
void ask(const std::string& address,
         std::function<void(const json::Value& answer, bool isAccepted)> answered) {
    if (!address.starts_with("https://")) return;
    fetch(address, [answered](const engine::HttpResponse& response) {
        // From here on a failure ends without a call of answered, so the overlay that asked stays
        // open.
        if (!hasSucceeded(response)) return;
        const json::Document answer = json::parse(response.body);
        if (!answer.IsObject()) return screens().showConfirmDialog("Error!");
        // The status inside the answer decides, beyond the check of the response above. The
        // document dies with this function, so answered must copy what it wants to keep, as its
        // callers do with json::text.
        answered(answer, json::text(answer, "status") == "200");
    });
}

}  // namespace

void GameUIManager::showInputText(const std::string& price) {
    // First of two steps: the number goes out with the player's id and the price, and an accepted
    // answer brings the txid with which showOTP asks for the code.
    askForText(
        "txt_phone", engine::InputMode::numeric, layers::top,
        [this, price](engine::Node* overlay, const std::string& number) {
            ask(filled(config().urlTopup,
                       {{"%uid%", std::to_string(user().userId)}, {"%price%", price}, {"%tel%", number}}),
                [this, overlay = engine::Weak<engine::Node>(overlay)](auto& answer, bool isAccepted) {
                    if (!isAccepted) return showConfirmDialog(json::text(answer, "detail"));
                    // The player may have closed the overlay while the answer was on its way; the
                    // weak reference is then empty, but the next step still follows.
                    if (overlay) overlay->remove();
                    showOTP(json::text(answer, "txid"));
                });
        });
}

void GameUIManager::showOTP(const std::string& txid) {
    // The txid ties the typed code to the request made in showInputText, so it travels along until
    // the code is sent.
    askForText("txt_otp", engine::InputMode::singleLine, layers::codeInput,
               [this, txid](engine::Node* overlay, const std::string& code) {
                   ask(filled(config().urlOtp, {{"%txid%", txid}, {"%otp%", code}}),
                       [this, overlay = engine::Weak<engine::Node>(overlay)](auto& answer, bool isAccepted) {
                           if (isAccepted) {
                               if (overlay) overlay->remove();
                               SocketSend::sendUAG();
                           }
                           // The detail is shown for both outcomes. After a refusal the overlay is
                           // still there for another code.
                           showConfirmDialog(json::text(answer, "detail"));
                       });
               });
}

void GameUIManager::showResultVerifyNumber(const std::string& result) {
    // Apart from these two cases the result is taken as the verified number itself, which is sent
    // on and kept below.
    if (result.empty() || result == "error") return showConfirmDialog(CFS("txt_verify_error"));
    if (BasePopup* missions = livePopup(POPUP_TYPE::MISSION)) missions->onBack();
    SocketSend::sendVerifyNumber(result, "");
    config().mobile = result;
}
