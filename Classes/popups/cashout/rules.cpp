/*
 * Finds the chip price of a cash value among the providers, and strips a telephone number down to
 * what may be dialled.
 */
#include "popups/cashout/rules.h"

#include <algorithm>
#include <cmath>

#include "core/ConfigRecords.h"
#include "core/StringUtil.h"

int64_t chipsForCash(const std::string& value, const std::vector<std::shared_ptr<ItemDataDT>>& providers) {
    // Both sides are compared as whole tenths, so that small differences between decimal fractions
    // don't matter: 4.99 and 5.0 both become 50.
    const double tenths = std::round(StringUtil::stringToDouble(value) * 10);
    int64_t chips = 0;
    for (auto& provider : providers) {
        const auto match = std::ranges::find(provider->items, tenths,
                                             [](const ItemDT& item) { return std::round(item.m * 10.0); });
        if (match != provider->items.end()) chips = match->ag;
    }
    return chips;
}

std::string dialable(std::string number) {
    const auto isDigit = [](char letter) { return letter >= '0' && letter <= '9'; };
    std::erase_if(number, [&](char letter) { return !isDigit(letter) && letter != '+' && letter != ' '; });
    return std::ranges::any_of(number, isDigit) ? number : "";
}
