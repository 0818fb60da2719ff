// From a tap on an amount to the server's answer.
#include "core/ConfigLoader.h"
#include "core/managers.h"
#include "engine/store.h"
#include "network/SocketSend.h"
#include "network/pending.h"
#include "popups/cashout/DTView.h"
#include "ui/widgets.h"

namespace {

constexpr float accountFormShare = 0.5f, formGrowSeconds = 0.2f;
constexpr int longestAccountId = 200;

Pending cashOut;  // one at a time, also when the popup is opened anew

// The provider's own text for the box at this index, else the usual one. A provider with a single
// text box gives its own text to the first field, and the second falls back to txt_reID.
EntryForm::Field accountField(const ItemDataDT& provider, size_t index, const char* usualKey) {
    const std::string text =
        CFS(index < provider.textBox.size() ? provider.textBox[index].key_placeHolder : usualKey);
    return {text, text};
}

}  // namespace

void DTView::onCashOutClick(const ItemDT& item) {
    if (isGrouped()) return;
    // Having exactly the price is enough.
    if (user().ag < item.ag) return screens().showConfirmDialog(CFS("txt_koduchip"));
    const auto made = EntryForm::create({.title = CFS("txt_maketrans"),
                                         .fields = {accountField(chosenProvider(), 0, "enter_id"),
                                                    accountField(chosenProvider(), 1, "txt_reID")},
                                         .mode = engine::InputMode::numeric,
                                         .maxLength = longestAccountId,
                                         .widthShare = accountFormShare,
                                         .buttonPicture = IMG_POPUP_BASE_BTN_ORANGE_PNG,
                                         .buttonText = CFS("txt_ok"),
                                         .closeSound = SOUNDS_CLOSE_POPUP_MP3,
                                         .confirm = [this, item](EntryForm&) { confirm(item); }});
    add(made);
    form = made;
    made->confirmButton->setBright(!cashOut.isOpen());
    // A request sent from an earlier form may still be open. Asking twice a second brightens the
    // button soon after that ends, whichever form is shown by then.
    made->every(0.5f, "answer",
                [button = made->confirmButton](float) { button->setBright(!cashOut.isOpen()); });
    made->panel->setScale(0);
    made->panel->run(engine::backOut(engine::scaleTo(formGrowSeconds, 1)));
}

void DTView::confirm(const ItemDT& item) {
    ui::clicked();
    // Comes before the clearing: a tap while a request is open must not lose the account that
    // saveLastWingId is to store for it.
    if (cashOut.isOpen()) return;
    lastWingId.clear();
    if (!form->checkFilled()) return;
    const EntryForm::Entries entries = form->entries();
    // The account is typed twice, and a difference stops the request. lastWingId is still empty
    // then, so nothing can be stored for it.
    if (entries[0] != entries[1]) return screens().showConfirmDialog(CFS("txt_WingnotSame"));

    lastWingId = entries[0];
    SocketSend::sendDTConfirm(item.m, lastWingId);
    cashOut.sent();
    form->confirmButton->setBright(false);
}

// The answer can be faster than the second tap, which then finds empty boxes.
void DTView::endRequest(bool isAccepted) {
    // Done even if the popup is closed or has no form, or else the next form would find the
    // request still open.
    cashOut.answered();
    EntryForm* const form = getInstance() ? getInstance()->form.get() : nullptr;
    if (!form) return;
    form->confirmButton->setBright(true);
    // After a refusal the entries stay, so that he can correct them.
    if (isAccepted) form->clear();
}

void DTView::saveLastWingId(int kind) {
    // Kind 0 has one key and any other kind the second. An empty account leaves the stored one as
    // it was.
    if (!lastWingId.empty()) engine::store::set(kind != 0 ? "lastAsiaIdCO" : "lastWingIdCO", lastWingId);
}
