/*
 * Plain arithmetic on stakes, bets and scores, without any state of its own.
 */
#include "games/blackjack/rules.h"

#include <algorithm>

#include "core/StringUtil.h"

namespace blackjack {

// A stake of 50 gives 50, 100, 500, 1000, 5000 by its first digit, but 50, 250, 500, 2500, 5000 by
// its last.
ChipValues chipLadder(int64_t stake, Ladder ladder) {
    if (stake == 2) return {2, 10, 50, 100, 500};
    const bool goesByFives =
        ladder == Ladder::byFirstDigit ? std::to_string(stake).front() == '1' : stake == 1 || stake % 10 == 0;
    if (goesByFives) return {stake, 5 * stake, 10 * stake, 50 * stake, 100 * stake};
    return {stake, 2 * stake, 10 * stake, 20 * stake, 100 * stake};
}

bool canAddChip(const Funds& funds, int64_t pending, int64_t chip) {
    return chip >= funds.stake && funds.placed + pending + chip <= highestBet(funds);
}

// Money excludes the accepted bet, so that is added back. With stake 100, money 5000 and 1000
// placed, the limit is 6000, not 20000.
int64_t highestBet(const Funds& funds) {
    return std::min(mostStakes * funds.stake, funds.money + funds.placed);
}

int64_t repeatedBet(const Funds& funds, int64_t lastBet) {
    return std::min(funds.placed + lastBet, highestBet(funds));
}

// A bet of 100 with change 100 shows 200, with change -100 shows -100, and with change 0 shows 0.
int64_t shownResult(int64_t bet, int64_t change) {
    return change != 0 && bet + change != 0 ? bet + change : change;
}

bool isTwentyOne(const std::string& score) {
    return score == "11/21" || StringUtil::stringToInt(score) == bestTotal;
}

std::string highTotal(const std::string& score) {
    const size_t slash = score.find('/');
    return slash == std::string::npos ? score : score.substr(slash + 1);
}

bool isPair(int first, int second) {
    return first == second || (first > 9 && second > 9);
}

}  // namespace blackjack
