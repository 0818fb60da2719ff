// What a tap on a price starts, by the kind of its payment group.
#include "core/ConfigLoader.h"
#include "core/Deployment.h"
#include "core/V2Utils.h"
#include "core/managers.h"
#include "popups/shop/NTView.h"
#include "popups/shop/addresses.h"
#include "ui/widgets.h"

namespace {

constexpr float paymentFormShare = 0.6f;
constexpr int longestPaymentEntry = 200;

void openInWebView(const std::string& url) {
    screens().openWebViewNew(url);
}

// What can't be opened would be logged, entries and all.
void openInBrowser(const std::string& url) {
    if (isWebAddress(url)) session().openUrl(url);
}

// With hasForm the address goes through createPopup first, and start gets it filled in; without
// it, start gets the item's address as it is.
struct PurchaseKind {
    std::string_view type;
    void (*start)(const std::string& url);
    bool hasForm;
};
constexpr PurchaseKind purchaseKinds[] = {
    {"w_default", openInWebView, false},    {"w_replace", openInWebView, true},
    {"u_default", openInBrowser, false},    {"u_replace", openInBrowser, true},
    {"iap", V2Utils::onPurchaseIAP, false},
};

// Compares the whole type, and gives null for one that isn't in the table; onClickPrice then does
// nothing. The result points into the constant table, so it can be kept.
const PurchaseKind* purchaseKind(const std::string& type) {
    for (auto& kind : purchaseKinds) {
        if (kind.type == type) return &kind;
    }
    return nullptr;
}

}  // namespace

void NTView::onClickPrice(const ItemPM& item) {
    const ItemDataPM& group = chosenGroup();
    const PurchaseKind* const kind = purchaseKind(group.type);
    if (!kind) return;
    kind->hasForm ? createPopup(group.type, item.url, group.textBox) : kind->start(item.url);
}

void NTView::createPopup(const std::string& kind, const std::string& url,
                         const std::vector<TextBoxPM>& fields) {
    std::vector<EntryForm::Field> boxes;
    for (auto& field : fields) boxes.push_back({"", field.placeHolder});
    // The form is confirmed after this call has ended, so the address and the fields are captured
    // by value. The kind is known to exist here, because onClickPrice looked it up before calling.
    const auto confirm = [start = purchaseKind(kind)->start, url, fields](EntryForm& form) {
        // A form that isn't filled stays open, and nothing is started.
        if (!form.checkFilled()) return;
        const EntryForm::Entries texts = form.entries();
        std::vector<AddressEntry> entries;
        // The boxes were made from the same fields in the same order, so text i belongs to key i.
        // Both loops must keep that order.
        for (size_t i = 0; i < fields.size(); ++i) entries.push_back({fields[i].key, texts[i]});
        start(filledAddress(url, entries));
        form.remove();
    };
    const auto made = EntryForm::create({.title = chosenGroup().title,
                                         .fields = boxes,
                                         .maxLength = longestPaymentEntry,
                                         .widthShare = paymentFormShare,
                                         .buttonPicture = IMG_POPUP_BASE_BTN_BLUE_PNG,
                                         .buttonText = CFS("ok"),
                                         .closeSound = SOUNDS_CLICK_MP3,
                                         .confirm = confirm});
    bgPopup->add(made, bgPopup->centre());
    form = made;
}
