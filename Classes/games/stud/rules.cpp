/*
 * Gives the table its few fixed rules: what a player brings, what each hand is called, and how
 * shares of the pot are merged. The functions work on their arguments and one constant table
 * alone, so none depends on the running hand.
 */
#include "games/stud/rules.h"

#include <algorithm>

namespace stud {

int64_t buyIn(int64_t stake, int64_t balance) {
    constexpr int64_t stakes = 200;
    // With a stake of 50 a full buy-in is 200 * 50 = 10000, but a balance of 7000 brings 7000.
    return std::min(stakes * stake, balance);
}

const std::array<HandKind, 9>& handKinds() {
    using Mark = HandKind::Mark;
    // Built on the first call and kept, so the references and captions handed out stay valid.
    static const std::array<HandKind, 9> kinds = {{
        {"TPS", "show_tps", {7, 8, 9, 10, 11}, {46, 47, 48, 49, 50}},
        {"FourOfKind", "show_tuquy", {13, 26, 39, 52, 35}, {8, 21, 34, 47, 12}, Mark::darkLast},
        {"FullHouse", "show_culu", {12, 25, 38, 7, 20}, {8, 21, 34, 11, 24}},
        {"Flush", "show_thung", {13, 12, 11, 10, 8}, {26, 25, 24, 23, 21}},
        {"Straight", "show_sanh", {21, 9, 36, 24, 12}, {34, 22, 10, 24, 38}, Mark::framedLast},
        {"ThreeOfKind", "show_xam", {10, 23, 36, 7, 25}, {8, 21, 34, 50, 33}},
        {"TwoPair", "show_2doi", {12, 25, 7, 33, 35}, {51, 38, 20, 46, 48}, Mark::framedFirst},
        {"Pair", "show_doi", {7, 46, 34, 48, 10}, {33, 20, 21, 9, 49}, Mark::framedLast},
        {"HighCard", "show_mauthau", {11, 23, 35, 7, 13}, {24, 36, 48, 46, 52}, Mark::framedLast},
    }};
    return kinds;
}

const char* captionOf(std::string_view kind) {
    for (auto& known : handKinds()) {
        if (kind == known.name) return known.caption;
    }
    // The fallback is the last row, so HighCard must stay last.
    return handKinds().back().caption;
}

std::vector<Share> sharesToShow(const std::vector<Share>& shares) {
    if (shares.size() <= seatCount) return shares;
    std::vector<Share> sums;
    for (auto& share : shares) {
        const auto own = std::ranges::find(sums, share.name, &Share::name);
        // Six shares A 100, B 50, A 30, B 20, C 10, A 5 become A 135, B 70, C 10, in order of
        // first appearance.
        if (own == sums.end()) {
            sums.push_back(share);
        } else {
            own->chips += share.chips;
        }
    }
    return sums;
}

}  // namespace stud
