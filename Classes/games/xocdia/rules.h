// The doors of the four-coin game, its results, and what they pay. A door's number, which the server speaks,
// is its index plus one.
#pragma once

#include <array>
#include <cstdint>
#include <optional>

namespace xocdia {

inline constexpr int coinCount = 4, doorCount = 6;
enum Door { even, odd, fourBlack, threeWhite, oneWhite, fourWhite };  // by index

struct DoorRule {
    std::array<bool, coinCount + 1> winsWith;  // so many white coins
    int halves;                                // of the bet, that it wins beside coming back
};
inline constexpr std::array<DoorRule, doorCount> doorRules = {{
    {{true, false, true, false, true}, 2},
    {{false, true, false, true, false}, 2},
    {{true, false, false, false, false}, 28},
    {{false, false, false, true, false}, 7},
    {{false, true, false, false, false}, 7},
    {{false, false, false, false, true}, 28},
}};

// The white coins of the server's result codes 1 to 6.
constexpr std::optional<int> whiteCoinsOf(int resultCode) {
    constexpr std::array whites = {2, 1, 0, 3, 1, 4};
    if (resultCode < 1 || resultCode > int(whites.size())) return std::nullopt;
    return whites[size_t(resultCode - 1)];
}

constexpr bool wins(int door, int resultCode) {
    const auto whites = whiteCoinsOf(resultCode);
    return whites && doorRules[size_t(door)].winsWith[size_t(*whites)];
}

// Half a chip is dropped.
constexpr int64_t payout(int door, int64_t bet) {
    return bet * doorRules[size_t(door)].halves / 2;
}

// As the history's text has them.
enum class Parity { odd = 1, even = 2 };

constexpr Parity parityOf(int resultCode) {
    return wins(even, resultCode) ? Parity::even : Parity::odd;
}

}  // namespace xocdia
