/*
 * Builds the shop and cash-out lists as JSON text in the player's language, and turns purchases
 * into chips. The templates serve twice: they are shown to the game, and chipsOf and cashOutPrice
 * parse them again to find amounts. A card's web address carries product, player and card number,
 * which payByCard takes apart and passes to deliver. There the chips are credited, and the
 * person's list of used proofs decides whether a payment counts.
 */
#include "practice/shop.h"

#include <algorithm>

#include "core/StringUtil.h"
#include "engine/format.h"
#include "engine/json.h"
#include "popups/rewards/piles.h"
#include "practice/accounts.h"
#include "practice/rule_pages.h"
#include "practice/words.h"
#include "resources/ResourceCatalogue.h"

namespace json = engine::json;

namespace practice {

namespace {

// Paid for a product that matches no url in the first group of the shop list, so an unknown name
// still brings chips.
constexpr int64_t chipsOfUnlistedProduct = 100'000;

// The amounts here are for display. chipsOf looks products up in DEFAULT_SHOP_LIST, so a change
// here alone doesn't change what is paid.
constexpr const char* cardGroup = R"(
{"type": "w_replace", "title": "%title%", "textBox": [{"placeHolder": "%hint%", "key": "%card%"}],
 "items": [
  {"url": "%web%/pay/chips_1/%uid%/%card%", "txtChip": "500,000", "txtBuy": "$1"},
  {"url": "%web%/pay/chips_5/%uid%/%card%", "txtChip": "3,000,000", "txtBuy": "$5", "txtBonus": "+20%"},
  {"url": "%web%/pay/chips_10/%uid%/%card%", "txtChip": "6,500,000", "txtBuy": "$10", "txtBonus": "+30%"}]})";

// The provider with the amounts must stay first, since cashOutPrice reads the entry at index 0.
constexpr const char* cashOutText = R"([
{"type": "wing", "title": "Wing", "title_img": "", "telco": 1,
 "items": [{"ag": 1000000, "m": 1}, {"ag": 5000000, "m": 5}, {"ag": 10000000, "m": 10}]},
{"type": "agency",
 "items": [{"id": "1", "name": "%agency%", "tel": "012345678", "msg_fb": "%web%/support"}]}
])";

// Parses the list before shopList has put any words in, so the raw template must itself be valid
// JSON.
int64_t chipsOf(const std::string& product) {
    const json::Document store = json::parse(DEFAULT_SHOP_LIST);
    for (auto& item : json::array(json::at(store, 0), "items")) {
        if (json::text(item, "url") == product) return amountIn(json::text(item, "txtChip"));
    }
    return chipsOfUnlistedProduct;
}

}  // namespace

std::string shopList(bool isKhmer) {
    const auto text = [isKhmer](const char* english) { return words(isKhmer, english); };
    std::string list = engine::format(DEFAULT_SHOP_LIST, text("Store"), text("Starter"), text("Popular"),
                                      text("Best value"));
    const std::string cards = StringUtil::replace(cardGroup, "%title%", text("Top-up card"));
    // The last bracket closes the outer array, so the card group becomes its final entry: [a]
    // turns into [a,b]. The group is filled by replace and joined after format has run, as its own
    // percent signs would be taken for placeholders.
    return list.insert(list.rfind(']'), "," + StringUtil::replace(cards, "%hint%", text("Card number")));
}

std::string cashOutList(bool isKhmer) {
    return StringUtil::replace(cashOutText, "%agency%", words(isKhmer, "Practice agency"));
}

int64_t cashOutPrice(double money) {
    const json::Document providers = json::parse(cashOutText);
    for (auto& item : json::array(json::at(providers, 0), "items")) {
        // Comparing doubles exactly works because the offered amounts are small whole numbers: 5
        // gives 5000000, 7 falls through to 0.
        if (json::number(item, "m") == money) return json::asInt64(json::member(item, "ag"));
    }
    return 0;
}

int64_t deliver(Person& person, const std::string& product, const std::string& proof) {
    auto& used = person.usedPurchases;
    // The digest covers the proof alone, so the same proof with another product pays nothing
    // either.
    if (proof.empty() || std::ranges::find(used, digest(proof)) != used.end()) return 0;
    used.push_back(digest(proof));
    const int64_t chips = chipsOf(product);
    person.chips += chips;
    return chips;
}

std::string payByCard(Accounts& accounts, const std::string& order) {
    auto parts = StringUtil::split(order, '/');
    // Fills a short order up with empty parts, so that the indexes below exist. "chips_1/7" gets
    // an empty proof, which deliver turns down; parts after the third are dropped.
    parts.resize(3);
    Person* const person = accounts.find(StringUtil::stringToInt(parts[1]));
    const int64_t chips = person ? deliver(*person, parts[0], parts[2]) : 0;
    if (!chips) return webPage("<h1>This card doesn't work</h1><h1>កាតនេះប្រើមិនបានទេ</h1>");
    const std::string amount = StringUtil::formatNumber(chips);
    return webPage(engine::format(
        "<h1>%s play chips have arrived</h1><p>You see them when you close the shop. No money was taken.</p>"
        "<h1>ឈីប %s បានមកដល់ហើយ</h1><p>អ្នកនឹងឃើញវា ពេលបិទហាង។ មិនបានកាត់ប្រាក់ទេ។</p>",
        amount, amount));
}

std::string supportPage() {
    return webPage(
        "<h1>Hello!</h1><p>Nobody reads messages at the practice tables. Your reward for coming by is the "
        "gift code <b>HELLO</b>.</p><h1>សួស្តី!</h1><p>រង្វាន់របស់អ្នកគឺកូដកាដូ <b>HELLO</b>។</p>");
}

}  // namespace practice
