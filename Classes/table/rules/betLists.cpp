/*
 * Turns the two paired texts of ids and amounts into a list of bets and back, writing both texts
 * with the same separators so that positions keep matching.
 */
#include "table/rules/betLists.h"

#include <algorithm>
#include <climits>

#include "core/StringUtil.h"
#include "core/bounded.h"

BetList readBets(const BetTexts& texts) {
    constexpr size_t mostBets = 100;
    const auto number = [](const std::string& text, int64_t most) {
        // Clamping comes before the cast to int in the caller, so a huge id becomes INT_MAX
        // instead of overflowing.
        return std::clamp<int64_t>(StringUtil::stringToLongLong(text), 0, most);
    };
    const auto ids = StringUtil::split(texts.ids, ';'), amounts = StringUtil::split(texts.amounts, ';');
    BetList bets;
    for (size_t i = 0; i < std::min({ids.size(), amounts.size(), mostBets}); ++i) {
        bets.push_back({int(number(ids[i], INT_MAX)), number(amounts[i], bounded::mostChips)});
    }
    return bets;
}

BetTexts writeBets(const BetList& bets) {
    BetTexts texts;
    for (auto& [id, amount] : bets) {
        const std::string separator = texts.ids.empty() ? "" : ";";
        texts.ids += separator + std::to_string(id);
        texts.amounts += separator + std::to_string(amount);
    }
    return texts;
}
