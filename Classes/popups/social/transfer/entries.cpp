/*
 * Turns what is typed in the form into numbers. An amount is reduced to its digits before it is
 * parsed and then held to the balance, while a recipient must parse exactly as typed; both use the
 * same strict parser.
 */
#include "popups/social/transfer/entries.h"

#include <algorithm>
#include <charconv>
#include <span>
#include <string>

namespace transfer {
namespace {

constexpr int listRate[] = {10, 100, 1000, 10'000, 100'000};
constexpr int64_t largestWithSuggestions = 9999;

std::optional<int64_t> wholeNumber(std::string_view text) {
    int64_t number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // The end check refuses a number with anything behind it: "12a" gives none, not 12.
    if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
    return number;
}

}  // namespace

std::optional<int64_t> typedAmount(std::string_view text, int64_t balance) {
    std::string digits(text);
    std::erase_if(digits, [](char letter) { return letter < '0' || letter > '9'; });
    if (digits.empty()) return std::nullopt;
    // Only digits are left here, so parsing can fail by overflow alone; INT64_MAX then stands in
    // and the balance cuts it down. A negative balance counts as 0.
    return std::min(wholeNumber(digits).value_or(INT64_MAX), std::max<int64_t>(balance, 0));
}

std::vector<int64_t> suggestedAmounts(int64_t amount) {
    if (amount < 1 || amount > largestWithSuggestions) return {};
    std::vector<int64_t> amounts;
    // Skips the factor 10 for one digit and takes fewer factors from 100 up: 5 gives 500 to
    // 500,000, 25 gives 250 to 250,000, 300 gives 3,000 to 300,000.
    for (const int rate : std::span(listRate).subspan(amount < 10 ? 1 : 0, amount < 100 ? 4 : 3))
        amounts.push_back(amount * rate);
    return amounts;
}

std::optional<int64_t> recipientId(std::string_view text) {
    const auto id = wholeNumber(text);
    // An empty optional compares as less than 0, so unreadable text fails this test just as "0"
    // and "-3" do.
    return id > 0 ? id : std::nullopt;
}

}  // namespace transfer
