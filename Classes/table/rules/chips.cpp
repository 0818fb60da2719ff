/*
 * Maps chip types to amounts by their place in the sorted table, type 1 being index 0, and uses
 * that order to split sums and to choose chips.
 */
#include "table/rules/chips.h"

#include <algorithm>

namespace chips {

int64_t amountOf(CHIP_TYPE type) {
    return type >= 1 && type <= int(amounts.size()) ? amounts[type - 1] : 0;
}

CHIP_TYPE typeOf(int64_t amount) {
    const auto found = std::find(amounts.begin(), amounts.end(), amount);
    return found == amounts.end() ? 0 : int(found - amounts.begin()) + 1;
}

std::vector<CHIP_TYPE> split(int64_t amount) {
    constexpr size_t most = 100;
    std::vector<CHIP_TYPE> types;
    for (CHIP_TYPE type = int(amounts.size()); type > 0; --type) {
        // 1700 gives 1000, 500, 100, 100. Type 0 is never reached; its amount of 0 would only add
        // chips up to the limit.
        for (; amount >= amountOf(type) && types.size() < most; amount -= amountOf(type)) {
            types.push_back(type);
        }
    }
    return types;
}

// The largest is the one after the largest chip below the money.
std::array<CHIP_TYPE, 5> offeredFor(int64_t money) {
    // Money of 1000 has six smaller amounts, so types 2 to 6 are offered.
    const int below = int(std::lower_bound(amounts.begin(), amounts.end(), money) - amounts.begin());
    const int largest = std::clamp(below, 5, int(amounts.size()));
    return {largest - 4, largest - 3, largest - 2, largest - 1, largest};
}

}  // namespace chips
