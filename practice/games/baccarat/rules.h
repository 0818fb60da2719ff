// How a hand of Baccarat is dealt, and what its bets pay.
#pragma once

#include <cstdint>
#include <functional>
#include <vector>

#include "games/baccarat/rules.h"

namespace practice::tableau {

struct Hand {
    std::vector<int> playerCards, bankerCards;

    baccarat::Winner winner() const;
    bool wins(baccarat::Gate gate) const;
    int resultCode() const;
    // What a bet wins; 0 if it only comes back, and `-chips` if it is lost.
    int64_t changeOf(baccarat::Gate gate, int64_t chips) const;
};

// By the standard tableau: nobody has a choice.
Hand dealHand(const std::function<int()>& nextCard);

}  // namespace practice::tableau
