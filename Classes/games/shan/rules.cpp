/*
 * Holds the arithmetic of Shan without any screen: the value of a hand, the chips for an amount,
 * and the bets to offer. BetMemory carries my bets and results from one round to the next.
 */
#include "games/shan/rules.h"

#include <algorithm>

#include "table/rules/chips.h"

namespace shan {

int tinhDiem(int scoreCode) {
    // Codes below 1000 are the value itself. 1000 to 4999 give the special hands, so 3000 becomes
    // straight + 2; from 5000 the last digit counts, so 5009 becomes 9.
    if (scoreCode < 1000) return scoreCode;
    return scoreCode < 5000 ? straight - 1 + scoreCode / 1000 : scoreCode % 10;
}

bool isShan(int value, size_t cardCount) {
    return cardCount == 2 && (value == 8 || value == 9);
}

std::vector<int> tinhTien(int64_t amount) {
    std::vector<int> counts;
    // The loop ends at the first chip below 100, so the table must hold one. A remainder under 100
    // is dropped.
    for (auto chip = chips::amounts.rbegin(); *chip >= 100; ++chip) {
        counts.push_back(int(amount / *chip));
        amount %= *chip;
    }
    return counts;
}

std::array<int64_t, 5> betLevelsFor(int64_t stake) {
    const auto& all = chips::amounts;
    // Starting at the second amount keeps the result inside the table, even for a stake below them
    // all.
    auto level = std::upper_bound(all.begin() + 1, all.end(), stake) - 1;
    std::array<int64_t, 5> levels;
    for (int64_t& amount : levels) {
        amount = *level;
        // At the top the highest amount repeats.
        if (level + 1 != all.end()) ++level;
    }
    return levels;
}

std::vector<int64_t> betOptionsFor(int64_t stake) {
    std::vector<int64_t> options;
    for (const int times : {1, 2, 5, 10, 20, 50, 100}) options.push_back(times * stake);
    return options;
}

// After a draw the amounts stay as they were, if there were any: I may have come back into that round.
void BetMemory::openRound(const std::vector<int64_t>& betOptions, int64_t money) {
    if (firstRound || quickBetAmounts[0] == 0) {
        baseBet = betOptions[0];
        quickBetAmounts = {betOptions[0], betOptions[1], betOptions[2]};
    } else if (!lastRoundNotLost || !lastRoundDrawn) {
        // With options from 100 and a base of 100, the base rises to 200. After a loss this offers
        // 200, 300 and 400, otherwise 200, 200 and 400.
        const auto higher = std::lower_bound(betOptions.begin() + 1, betOptions.end(), baseBet);
        if (higher != betOptions.end()) baseBet = *higher;
        quickBetAmounts = {betOptions[1], lastRoundNotLost ? baseBet : baseBet * 3 / 2, baseBet * 2};
        std::ranges::sort(quickBetAmounts);
    }
    for (int64_t& amount : quickBetAmounts) amount = std::min(amount, money);
}

void BetMemory::noteBet(int64_t amount, bool isMine) {
    if (isMine) lastBet = amount;
    lastRoundDrawn = false;
    baseBet = lastBet;
}

void BetMemory::noteFinish(bool wasPlaying) {
    // Assumes no loss, so noteMyResult must come after this.
    lastRoundNotLost = true;
    if (wasPlaying) firstRound = false;
}

void BetMemory::noteMyResult(int64_t change) {
    if (change == 0) lastRoundDrawn = true;
    if (change < 0) lastRoundNotLost = false;
}

}  // namespace shan
