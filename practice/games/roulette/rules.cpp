/*
 * Treats a bet as a set of bits, so joining and testing pockets are plain integer operations.
 * allBets builds the list of places once, from the inside and the outside bets, whose sets come
 * from pocketsOf and series. betTypeOf and changeOf go by the size of a set, so a new kind of bet
 * needs a size that divides 36 and stands in sizesOfBetTypes.
 */
#include "practice/games/roulette/rules.h"

#include <algorithm>
#include <array>
#include <bit>

namespace practice::roulette {

namespace {

// The position in this list is the code that betTypeOf returns, so the order must stay. A size
// that isn't listed gives 7.
constexpr std::array sizesOfBetTypes = {1, 2, 3, 4, 6, 12, 18};

int sizeOf(Pockets pockets) {
    return std::popcount(static_cast<uint64_t>(pockets));
}

Pockets series(int first, int last, int step = 1) {
    Pockets pockets = 0;
    for (int number = first; number <= last; number += step) pockets |= Pockets{1} << number;
    return pockets;
}

// The numbers lie in twelve streets of three.
void addInsideBets(std::vector<Pockets>& bets) {
    for (int number = 1; number <= highestNumber; ++number) {
        const bool hasNextStreet = number + 3 <= highestNumber, beginsStreet = number % 3 == 1;
        const bool endsStreet = number % 3 == 0;
        bets.push_back(pocketsOf({number}));
        if (!endsStreet) bets.push_back(series(number, number + 1));
        if (hasNextStreet) bets.push_back(pocketsOf({number, number + 3}));
        // A corner needs a next number in the street and a next street: 1 gives 1, 2, 4, 5, while
        // 3 and 34 give none.
        if (hasNextStreet && !endsStreet)
            bets.push_back(pocketsOf({number, number + 1, number + 3, number + 4}));
        if (beginsStreet) bets.push_back(series(number, number + 2));
        if (beginsStreet && hasNextStreet) bets.push_back(series(number, number + 5));
    }
    const std::vector<int> withZero[] = {{0}, {0, 1}, {0, 2}, {0, 3}, {0, 1, 2}, {0, 2, 3}, {0, 1, 2, 3}};
    for (auto& numbers : withZero) bets.push_back(pocketsOf(numbers));
}

void addOutsideBets(std::vector<Pockets>& bets) {
    for (int i = 0; i < 3; ++i) {
        bets.push_back(series(i + 1, highestNumber, 3));
        bets.push_back(series(12 * i + 1, 12 * i + 12));
    }
    const Pockets red = series(1, 9, 2) | series(12, 18, 2) | series(19, 27, 2) | series(30, 36, 2);
    for (const Pockets half : {series(1, 18), series(2, highestNumber, 2), red}) {
        bets.push_back(half);
        // The mask keeps zero out of the other half as well, so zero loses on both.
        bets.push_back(series(1, highestNumber) & ~half);
    }
}

}  // namespace

const std::vector<Pockets>& allBets() {
    static const std::vector<Pockets> all = [] {
        std::vector<Pockets> bets;
        addInsideBets(bets);
        addOutsideBets(bets);
        return bets;
    }();
    return all;
}

Pockets pocketsOf(const std::vector<int>& numbers) {
    Pockets pockets = 0;
    for (const int number : numbers) {
        // The range is tested before the shift, as shifting by a negative number is undefined. An
        // empty list gives 0 too.
        if (number < 0 || number > highestNumber || (pockets >> number & 1)) return 0;
        pockets |= Pockets{1} << number;
    }
    return pockets;
}

std::vector<int> numbersIn(Pockets pockets) {
    std::vector<int> numbers;
    for (int number = 0; number <= highestNumber; ++number) {
        if (pockets >> number & 1) numbers.push_back(number);
    }
    return numbers;
}

int betTypeOf(Pockets pockets) {
    return static_cast<int>(std::ranges::find(sizesOfBetTypes, sizeOf(pockets)) - sizesOfBetTypes.begin());
}

int64_t changeOf(Pockets pockets, int64_t chips, int number) {
    // One number pays 35 for each chip, a dozen 2, a half 1. An empty set holds no number, so it
    // never gets to the division.
    return pockets >> number & 1 ? chips * (highestNumber / sizeOf(pockets) - 1) : -chips;
}

}  // namespace practice::roulette
