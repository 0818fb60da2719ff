/*
 * Passes the click on a push notification through the key-value store to the code that acts on it
 * later. The entry points raise one common click flag, some with an amount or a code beside it,
 * and takeClick() lowers it again.
 */
#include "tracking/news/HandlePushNoti.h"

#include "engine/json.h"
#include "engine/log.h"
#include "engine/store.h"
#include "network/SocketSend.h"

namespace store = engine::store;

namespace {

constexpr const char *clickKey = "clicknoti", *amountKey = "agnoti", *codeKey = "giftcodenoti";

bool takeClick() {
    const bool isClicked = store::getBool(clickKey);
    engine::trace("state click: %s", isClicked ? "true" : "false");
    if (isClicked) store::set(clickKey, false);
    return isClicked;
}

}  // namespace

void HandlePushNoti::bonusGoldFromPushNoti(const std::string& amount) {
    store::set(clickKey, true);
    store::set(amountKey, amount);
}

void HandlePushNoti::giftCodeFromPushNoti(const std::string& code) {
    store::set(clickKey, true);
    store::set(codeKey, code);
}

void HandlePushNoti::brankasFromPushNoti() {
    store::set(clickKey, true);
}

void HandlePushNoti::muachipFromPushNoti() {
    store::set(clickKey, true);
}

// Just uses up the click, so a later getGold() sends nothing for it.
void HandlePushNoti::showGift() {
    takeClick();
}

void HandlePushNoti::getGold() {
    // The code is tested first: while one is stored, the click is not taken and stays for
    // showGift().
    if (!store::getText(codeKey).empty() || !takeClick()) return;
    SocketSend::sendService(
        engine::json::Object().add("evt", "getGold").add("ag", store::getText(amountKey)).value());
}
