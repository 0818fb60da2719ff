/*
 * Chooses a pile of chips to draw for an amount, and reads amounts back out of written text.
 */
#include "popups/rewards/piles.h"

#include <algorithm>
#include <cmath>
#include <set>

int pileSize(int64_t amount, std::span<const int64_t> amounts) {
    // Equal amounts share a rank: among 100, 200, 200 and 500, 200 ranks halfway. An amount not in
    // the list is ranked as well.
    std::set<int64_t> distinct(amounts.begin(), amounts.end());
    const auto place = distinct.insert(amount).first;
    // A single amount has no rank, and the division below would be by zero.
    if (distinct.size() == 1) return (largestPile + 1) / 2;
    const double rank = double(std::distance(distinct.begin(), place)) / double(distinct.size() - 1);
    return 1 + int(std::lround(rank * (largestPile - 1)));
}

int64_t amountIn(std::string_view text) {
    constexpr double largest = 1e18;
    constexpr std::string_view units = "KMB";
    // Text without a digit is dropped whole and gives 0.
    text.remove_prefix(std::min(text.find_first_of("0123456789"), text.size()));
    const std::string_view number = text.substr(0, text.find_first_not_of("0123456789,."));
    double amount = 0;
    for (const char letter : number) {
        // Points and commas sort before '0' and are skipped, so "1.500" reads as 1500.
        if (letter >= '0') amount = std::min(amount * 10 + (letter - '0'), largest);
    }
    const size_t unit = number.size() < text.size() ? units.find(text[number.size()]) : units.npos;
    if (unit == units.npos) return int64_t(amount);

    // Only before a unit does a point start decimals.
    const size_t point = number.rfind('.');
    const double decimals = point == number.npos ? 0 : double(number.size() - point - 1);
    // "1.5M" gives 15 with one decimal: 15 * 10^(6 - 1) = 1500000. The cap keeps the result within
    // int64_t.
    return std::llround(std::min(amount * std::pow(10, 3 * double(unit + 1) - decimals), largest));
}
