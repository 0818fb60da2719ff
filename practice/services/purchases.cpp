// Chips for a proof of payment, and chips back for money that is never paid: a request waits until the player
// cancels it.
#include "engine/format.h"
#include "practice/services/services.h"
#include "practice/shop.h"

namespace json = engine::json;

namespace practice {

namespace {

// Passes the product and its proof to deliver and reports the chips that came of it. The answer
// goes out in either case; with 0 chips its message is empty.
void sell(const Request& request) {
    const std::string signature = json::text(request.json, "signature");
    // The signed data is JSON in a text inside the JSON request, so it has to be parsed once more.
    const std::string product = json::text(json::parse(json::text(request.json, "signedData")), "productId");
    const int64_t chips = deliver(request.person, product, signature);
    json::Object event;
    event.add("evt", "iapResult").add("goldPlus", chips).add("signature", signature);
    event.add("vip", request.person.vip);
    request.answer(event.add("msg", chips ? request.words("Thank you! Your chips have arrived.") : ""));
}

void sellByReceipt(const Request& request) {
    const std::string receipt = json::text(request.json, "receipt_encoded64");
    // A receipt comes without a product name. What deliver returns isn't needed, because this
    // answer shows the whole balance and not the chips added.
    deliver(request.person, "", receipt);
    json::Object event;
    event.add("evt", "iap_ios").add("chip", request.person.chips).add("vip", request.person.vip);
    request.answer(event.add("receipt", receipt));
}

void listOffers(const Request& request) {
    request.answer(json::Object().add("evt", "payPkg").add("list", std::vector<int>()));
}

void payOut(const Request& request) {
    Person& person = request.person;
    const double money = json::number(request.json, "CashValue");
    const std::string account = json::text(request.json, "WingId").substr(0, 30);
    const int64_t price = cashOutPrice(money);
    // A price of 0 or less stops the request, as do too few chips or a missing account.
    const bool isDone = price > 0 && person.chips >= price && !account.empty();
    if (isDone) {
        // The chips go at once, not when the request is settled, so they can't be played
        // meanwhile. With 50,000 chips and a price of 20,000 he keeps 30,000, and the payout
        // remembers the 20,000 for takeBack.
        person.chips -= price;
        person.payouts.push_back(
            {request.server.accounts.newId(), account, money, price, request.server.now()});
    }
    const char* const line =
        isDone ? request.words("Your request is with us.") : request.words("You don't have enough chips.");
    request.answer(
        json::Object().add("evt", "getgift").add("status", isDone).add("type", 1).add("data", line));
}

void listPayouts(const Request& request) {
    const auto& payouts = request.person.payouts;
    // Requests are appended as they come, so the reversed copy puts the newest first.
    const auto list = listOf(std::vector(payouts.rbegin(), payouts.rend()), [](const Payout& payout) {
        json::Object row;
        row.add("id", payout.id).add("CashValueNew", engine::format("%.1f", payout.money));
        row.add("CreateTime", payout.time).add("WingId", payout.account);
        // A request that was taken back shows as 2, a waiting one as 0.
        return row.add("status", payout.isRefused ? 2 : 0).text();
    });
    // The list is parsed again so that it goes out as a real array, where most listings are sent
    // as text.
    request.answer(json::Object().add("evt", "cashOutHistory").add("data", json::parse(list)));
}

// He takes his request back, and gets his chips. The game doesn't ask for its balance after that.
void takeBack(const Request& request) {
    const int id = json::integer(request.json, "id");
    for (auto& payout : request.person.payouts) {
        // Skipping refused requests keeps the chips from being paid back twice for the same id. If
        // nothing matches, there is no answer.
        if (payout.id != id || payout.isRefused) continue;
        payout.isRefused = true;
        request.person.chips += payout.chips;
        json::Object event;
        event.add("evt", "rejectCashout").add("status", 0).add("id", id);
        request.answer(event.add("msg", request.words("Your chips are back.")));
        return tellBalance(request);
    }
}

constexpr Service purchaseRows[] = {
    {"iap", sell},       {"iap_ios", sellByReceipt},      {"payPkg", listOffers},
    {"getgift", payOut}, {"cashOutHistory", listPayouts}, {"rejectCashout", takeBack},
};

}  // namespace

std::span<const Service> purchaseServices() {
    return purchaseRows;
}

}  // namespace practice
