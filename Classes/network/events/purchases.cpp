// What became of payments and cash-outs.
#include "network/purchases.h"

#include <algorithm>

#include "core/bounded.h"
#include "core/managers.h"
#include "engine/format.h"
#include "engine/log.h"
#include "engine/random.h"
#include "engine/store.h"
#include "network/SocketSend.h"
#include "network/events/events.h"
#include "popups/cashout/DTView.h"
#include "tracking/TrackingManager.h"
#include "tracking/VUQSocketIO.h"

namespace json = engine::json;

namespace events {
namespace {

// A negative number, a fraction or text counts as 0, since GetUint64 may only be called on what
// passes IsUint64.
uint64_t unsignedNumber(const json::Value& object, const char* name) {
    const json::Value& value = json::member(object, name);
    return value.IsUint64() ? value.GetUint64() : 0;
}

// Each special offer draws a pair of numbers from 1 to 3 once, and keeps it.
void drawPair(OfferData& offer) {
    // The times are part of the key, so an offer that runs again under the same id but in another
    // period draws a new pair.
    const std::string key = engine::format("%d_%llu_%llu", offer.id, offer.startTime, offer.endTime);
    const int kept = engine::store::getInt(key);
    // 0 can stand for "nothing drawn yet" because no pair is ever stored as 0: the smallest, 1 and
    // 1, makes 4, the largest, 3 and 3, makes 12.
    if (kept == 0) {
        offer.x = engine::random(1, 3);
        offer.y = engine::random(1, 3);
        engine::trace("============luu x = %d, y = %d", offer.x, offer.y);
        engine::store::set(key, offer.x * 3 + offer.y);
        return;
    }
    offer.x = kept / 3;
    offer.y = kept % 3;
    engine::trace("======= x = %d, y = %d", offer.x, offer.y);
    // The remainder is 0 just when y was 3, and then the quotient is one too high. The pair 2 and
    // 3 is stored as 9, which divides into 3 and 0 and is put right here to 2 and 3. The pair 2
    // and 1 is stored as 7 and needs no correction.
    if (offer.y == 0) {
        offer.y = 3;
        --offer.x;
    }
}

void takeOffers(Event event) {
    constexpr int special = 2;
    // The event replaces the whole list, so an offer that it no longer names is gone.
    config().listOfferData.clear();
    for (auto& item : bounded::list(event, "list", mostRows)) {
        OfferData offer;
        offer.id = json::integer(item, "id");
        offer.payType = json::integer(item, "payType");
        offer.pkgChip = bounded::amount(item, "pkgChip");
        offer.pkgXValue = bounded::amount(item, "pkgXValue");
        offer.subcriptionDay = json::integer(item, "subcriptionDay");
        offer.subcriptionChip = bounded::amount(item, "subcriptionChip");
        offer.endTime = unsignedNumber(item, "endTime");
        offer.startTime = unsignedNumber(item, "startTime");
        // The draw has to wait until the id and both times are read, as its key is made of them.
        if (offer.payType == special) drawPair(offer);
        config().listOfferData.push_back(offer);
    }
}

void takePiggyBank(Event event) {
    engine::trace("pig = %s", json::write(event).c_str());
    const json::Value& pig = json::member(event, "pig");
    // Each of the two is tested by itself, so an event that names only one leaves the other as it
    // was.
    if (!json::member(pig, "current").IsNull()) config().chipPigBanh = bounded::amount(pig, "current");
    if (!json::member(pig, "max").IsNull()) config().chipTotalPig = bounded::amount(pig, "max");
    engine::trace("%s", engine::format("GCManager->chipPigBanh = %lld, GCManager->chipTotalPig = %lld",
                                       config().chipPigBanh, config().chipTotalPig)
                            .c_str());
}

void confirmSignedPurchase(Event event) {
    user().vip = json::integer(event, "vip", user().vip);
    const int64_t chips = bounded::amount(event, "goldPlus");
    // With 0 chips neither the balance nor the tracking is touched, but the message is still shown
    // and the signature still confirmed.
    if (chips > 0) {
        // "goldPlus" is a gain, not a total: 1000 and 500 more make 1500.
        user().ag = bounded::sum(user().ag, chips);
        screens().updateMoney(chips);  // the shop also opens over a table
        TrackingManager::SendTracking(TRACKING_TYPE::IAP_Success);
    }
    screens().showConfirmDialog(json::text(event, "msg"));
    // This removes the proof that was kept for the purchase. An empty signature removes nothing.
    purchases::confirmSignature(json::text(event, "signature"));
}

void confirmReceiptPurchase(Event event) {
    TrackingManager::SendTracking(TRACKING_TYPE::IAP_Success);
    // Here the event tells the new total, which replaces the balance instead of being added to it.
    // The old balance is the fallback.
    user().ag = bounded::amount(event, "chip", user().ag);
    user().vip = json::integer(event, "vip", user().vip);
    screens().showConfirmDialog(json::text(event, "msg"));
    screens().updateMoney(0);
    purchases::confirmReceipt(json::text(event, "receipt"));
    VUQSocketIO::getInstance()->emitUpdateInfo();
}

void answerCashOut(Event event) {
    const bool isAccepted = json::boolean(event, "status");
    if (isAccepted) SocketSend::sendUAG();
    DTView* const popup = DTView::getInstance();
    if (popup && isAccepted) popup->saveLastWingId(json::integer(event, "type"));
    // Called on the class and not through the popup, so the request ends after a refusal too, and
    // also when the popup has been closed meanwhile.
    DTView::endRequest(isAccepted);
    screens().showConfirmDialog(json::text(event, "data"));
}

void takeCashOuts(Event event) {
    config().listHistoryDT.clear();
    for (auto& row : bounded::list(event, "data", mostRows)) {
        config().listHistoryDT.push_back(std::make_shared<HistoryDT>(HistoryDT{
            json::integer(row, "id"), json::text(row, "CashValueNew"), unsignedNumber(row, "CreateTime"),
            json::text(row, "WingId"), json::integer(row, "status")}));
    }
    // The rows stay in config() even if no popup is open to show them.
    if (auto* popup = DTView::getInstance()) popup->reloadHistory();
}

// The two statuses have different scales: 0 in the event means that a row is to be marked, and the
// row is then marked with 2. An id that isn't in the list marks nothing, and the message is shown
// in either case.
void takeRefusedCashOut(Event event) {
    constexpr int isRefused = 2;
    if (json::integer(event, "status") == 0) {
        auto& rows = config().listHistoryDT;
        const int id = json::integer(event, "id");
        const auto row = std::find_if(rows.begin(), rows.end(), [&](auto& row) { return row->id == id; });
        if (row != rows.end()) (*row)->status = isRefused;
        if (auto* popup = DTView::getInstance()) popup->reloadHistory();
    }
    screens().showConfirmDialog(json::text(event, "msg"));
}

}  // namespace

std::span<const Handler> purchaseEvents() {
    // Static because the returned span only points to the array, which must outlive the call.
    static constexpr Handler handlers[] = {
        {"payPkg", takeOffers},
        {"pigBank", takePiggyBank},
        {"iapResult", confirmSignedPurchase},
        {"iap_ios", confirmReceiptPurchase},
        {"getgift", answerCashOut},
        {"cashOutHistory", takeCashOuts},
        {"rejectCashout", takeRefusedCashOut},
    };
    return handlers;
}

}  // namespace events
