// The bets of the three-dice game, and what they pay. There are three numberings: a face is 1 to 6; a bet id,
// which the server speaks, is a face or 7 to 21 for a pair; a gate index is a place on the board, 0 to 20.
#pragma once

#include <algorithm>
#include <array>

namespace baucua {

inline constexpr int faceCount = 6, gateCount = 21, pairFactor = 5;
using Dice = std::array<int, 3>;

constexpr bool isFace(int number) {
    return number >= 1 && number <= faceCount;
}

// The faces that a bet needs. A bet on one face names it twice; what is no bet id gives zeros.
constexpr std::array<int, 2> facesOf(int betId) {
    if (isFace(betId)) return {betId, betId};
    int id = faceCount;
    for (int low = 1; low < faceCount; ++low) {
        for (int high = low + 1; high <= faceCount; ++high) {
            if (++id == betId) return {low, high};
        }
    }
    return {};
}

// How many times its amount a bet wins, beside coming back. 0: it is lost.
constexpr int winFactor(int betId, const Dice& dice) {
    const auto [first, second] = facesOf(betId);
    if (!isFace(first)) return 0;
    const int shown = int(std::count(dice.begin(), dice.end(), first));
    if (first == second) return shown;
    return shown > 0 && std::count(dice.begin(), dice.end(), second) > 0 ? pairFactor : 0;
}

// The bet id of each gate.
inline constexpr std::array<int, gateCount> gateTags = {4,  1,  2,  5, 6, 3,  13, 8,  15, 17, 14,
                                                        20, 10, 16, 9, 7, 21, 18, 19, 11, 12};

// -1 for what is no bet id.
constexpr int getIdGateByTag(int betId) {
    const auto found = std::find(gateTags.begin(), gateTags.end(), betId);
    return found == gateTags.end() ? -1 : int(found - gateTags.begin());
}

}  // namespace baucua
