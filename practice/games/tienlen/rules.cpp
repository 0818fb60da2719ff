/*
 * Judges Tien Len hands and picks plays from them, without keeping any state between calls.
 * Comparisons rest on rankOf and strengthOf, which turn a card code into numbers. combine finds
 * out what some cards form, and beats, isBomb and worthOf work from its answer. choose takes the
 * candidates of allPlays, drops those that beats refuses and returns the cheapest of the rest,
 * with playsNeeded telling how far a play breaks up the hand. The hand has to be sorted for this,
 * since allPlays picks the lowest and highest cards of a rank by their position.
 */
#include "practice/games/tienlen/rules.h"

#include <algorithm>
#include <numeric>

namespace practice::tienlen {

namespace {

constexpr int two = 15;

// Codes go suit by suit, 13 at a time: 1 to 13 give 1 for spades, 40 to 52 give 4 for hearts.
int suitOf(int card) {
    return (card - 1) / 13 + 1;
}

// How many cards of each rank, at its number.
std::vector<int> countRanks(const Cards& cards) {
    std::vector<int> counts(two + 1);
    for (const int card : cards) ++counts[rankOf(card)];
    return counts;
}

// The longest run of ranks below the two that are there so often.
int longestRun(const std::vector<int>& counts, int times) {
    int longest = 0, run = 0;
    for (int rank = 3; rank < two; ++rank) {
        run = counts[rank] >= times ? run + 1 : 0;
        longest = std::max(longest, run);
    }
    return longest;
}

// Everything that can be played from a sorted hand. Of equal rows only the one of the lowest cards, once with
// the lowest and once with the highest top.
std::vector<Cards> allPlays(const Cards& hand) {
    std::vector<Cards> plays;
    std::vector<Cards> ranks(two + 1);
    for (const int card : hand) ranks[rankOf(card)].push_back(card);
    for (auto& cards : ranks) {
        const size_t count = cards.size();
        for (size_t size = 1; size <= count; ++size) {
            plays.emplace_back(cards.begin(), cards.begin() + static_cast<std::ptrdiff_t>(size));
            if (size < count)
                plays.emplace_back(cards.end() - static_cast<std::ptrdiff_t>(size), cards.end());
        }
    }
    for (const size_t times : {size_t{1}, size_t{2}}) {
        for (int first = 3; first < two; ++first) {
            Cards row;
            // Each pass adds a rank, so every length from three ranks up is offered. `highest`
            // differs from `row` in the last rank only: 3 4 5 5 gives a row with the lower 5 and
            // one with the higher.
            for (int rank = first; rank < two && ranks[rank].size() >= times; ++rank) {
                const Cards& cards = ranks[rank];
                Cards highest = row;
                highest.insert(highest.end(), cards.end() - static_cast<std::ptrdiff_t>(times), cards.end());
                row.insert(row.end(), cards.begin(), cards.begin() + static_cast<std::ptrdiff_t>(times));
                if (rank - first < 2) continue;
                plays.push_back(row);
                if (highest != row) plays.push_back(highest);
            }
        }
    }
    return plays;
}

// How many plays a hand takes, about: rows first, or sets first.
int playsNeeded(const Cards& hand) {
    auto counts = countRanks(hand);
    const int sets =
        static_cast<int>(std::count_if(counts.begin(), counts.end(), [](int n) { return n > 0; }));
    int rows = 0;
    // Takes out the longest row until none of three is left. Ranks 3 4 5 5 6 are four sets, but
    // the row from 3 to 6 and the other 5 are two plays, so the result is 2.
    for (int length; (length = longestRun(counts, 1)) >= 3; ++rows) {
        for (int rank = 3, run = 0; rank < two; ++rank) {
            run = counts[rank] ? run + 1 : 0;
            if (run < length) continue;
            for (int i = 0; i < length; ++i) --counts[rank - i];
            break;
        }
    }
    const int rest =
        static_cast<int>(std::count_if(counts.begin(), counts.end(), [](int n) { return n > 0; }));
    return std::min(sets, rows + rest);
}

}  // namespace

int rankOf(int card) {
    // Each suit starts with its two: code 1 gives 2 and so becomes 15, code 2 gives 3, and code 13
    // gives 14, the ace.
    const int number = (card - 1) % 13 + 2;
    return number == 2 ? two : number;
}

int strengthOf(int card) {
    // Suits add 1 to 4 and ranks are 4 apart, so no two cards tie: the 3 of hearts is 16, the 4 of
    // spades 17.
    return rankOf(card) * 4 + suitOf(card);
}

void sort(Cards& cards) {
    std::sort(cards.begin(), cards.end(), [](int a, int b) { return strengthOf(a) < strengthOf(b); });
}

Cards without(Cards cards, const Cards& played) {
    std::erase_if(cards,
                  [&](int card) { return std::find(played.begin(), played.end(), card) != played.end(); });
    return cards;
}

Combination combine(Cards cards) {
    if (cards.empty()) return {};
    sort(cards);
    const size_t count = cards.size();
    const int lowest = rankOf(cards.front()), top = cards.back(), highest = rankOf(top);
    if (lowest == highest) {
        constexpr Kind kinds[] = {Kind::none, Kind::single, Kind::pair, Kind::triple, Kind::four};
        return count <= 4 ? Combination{kinds[count], count, top} : Combination{};
    }
    // After sorting a two comes last, so a look at the highest card is enough to keep twos out of
    // rows.
    if (highest == two) return {};
    const auto isRow = [&](size_t times) {
        for (size_t i = 0; i < count; ++i) {
            // With `times` at 2, the division gives 0 0 1 1 2 2, which fits ranks like 7 7 8 8 9
            // 9.
            if (rankOf(cards[i]) != lowest + static_cast<int>(i / times)) return false;
        }
        return count % times == 0 && count / times >= 3;
    };
    if (isRow(1)) return {Kind::row, count, top};
    if (isRow(2)) return {Kind::pairs, count, top};
    return {};
}

bool beats(const Cards& cards, const Cards& table) {
    const Combination mine = combine(cards), other = combine(table);
    if (mine.kind == Kind::none) return false;
    if (table.empty()) return true;
    if (mine.kind == other.kind && mine.length == other.length) {
        const bool isSet = mine.kind <= Kind::four;
        // Suits don't count here: the 3 of spades may follow the 3 of hearts. From 6 up the
        // strength decides.
        if (isSet && rankOf(mine.top) == rankOf(other.top) && rankOf(mine.top) <= 5) return true;
        return strengthOf(mine.top) > strengthOf(other.top);
    }
    // The three that chop, from the weakest.
    const auto force = [](const Combination& combination) {
        if (combination.kind == Kind::four) return 2;
        return combination.kind == Kind::pairs ? combination.length == 6 ? 1 : 3 : 0;
    };
    // Two fours of a kind were compared above. What is left needs a stronger kind, or more pairs
    // if both have at least four: ten cards beat eight.
    if (force(other)) return force(mine) > force(other) || (force(mine) == 3 && mine.length > other.length);
    if (rankOf(other.top) != two) return false;
    return other.kind == Kind::single ? force(mine) >= 1 : other.kind == Kind::pair && force(mine) >= 2;
}

bool isBomb(const Cards& cards) {
    const Kind kind = combine(cards).kind;
    return kind == Kind::four || kind == Kind::pairs;
}

int worthOf(const Cards& cards) {
    const Combination chopped = combine(cards);
    if (chopped.kind == Kind::pairs) return chopped.length == 6 ? 6 : 12;
    if (chopped.kind == Kind::four) return 8;
    int worth = 0;
    // A black and a red two together are worth 3 + 6 = 9. Lower cards add 0, which tells choose
    // that there is nothing to chop.
    for (const int card : cards) worth += rankOf(card) < two ? 0 : suitOf(card) <= 2 ? 3 : 6;
    return worth;
}

int winAtOnce(const Cards& hand, bool isFirstRound) {
    const auto counts = countRanks(hand);
    const auto countOf = [&](int times) {
        return std::accumulate(counts.begin(), counts.end(), 0,
                               [=](int sum, int count) { return sum + count / times; });
    };
    if (counts[two] == 4) return 1;
    if (longestRun(counts, 1) == two - 3) return 2;
    // The order decides for hands that fit twice: five pairs in a row and a sixth elsewhere return
    // 5, not 3.
    if (longestRun(counts, 2) >= 5) return 5;
    if (countOf(2) == 6) return 3;
    if (countOf(3) == 4) return 4;
    return isFirstRound && counts[3] == 4 ? 6 : 0;
}

int lossOf(const Cards& hand, bool hasPlayed) {
    // Five cards left after a first play, with a red two among them, cost 5 + 2 = 7.
    int loss = static_cast<int>(hand.size()) * (hasPlayed ? 1 : 2);
    for (const int card : hand) loss += rankOf(card) < two ? 0 : suitOf(card) <= 2 ? 1 : 2;
    return loss;
}

Cards choose(const Cards& hand, const Cards& table, bool isClose, int mustHold) {
    const int before = playsNeeded(hand);
    const bool isEarly = hand.size() > 6;
    const bool isChop = worthOf(table) > 0;
    Cards best;
    // Passing costs 0, so a play on top of other cards has to come below that. An empty table must
    // be opened, so any cost will do there.
    double bestCost = table.empty() ? 1e9 : 0;
    for (const Cards& play : allPlays(hand)) {
        if (!beats(play, table)) continue;
        if (mustHold && std::find(play.begin(), play.end(), mustHold) == play.end()) continue;
        if (play.size() == hand.size()) return play;
        const Combination combination = combine(play);
        const int rank = rankOf(combination.top);
        // Fewer plays left, low cards first, bombs and twos kept for later.
        double cost =
            4 * (playsNeeded(without(hand, play)) - before + 1) + strengthOf(combination.top) / 20.0;
        if (table.empty()) cost -= static_cast<double>(play.size()) / 2;
        // Take a lone 2 of hearts on a lower single, with the next player not close. Its strength
        // costs 64 / 20 = 3.2. With more than six cards in hand the sum is 3.2 + 6 - 7 = 2.2, so
        // he passes; with fewer it is 3.2 + 2 - 9 = -3.8, so he plays it.
        if (rank == two && !isClose) cost += isEarly ? 6 : 2;
        if (isBomb(play)) cost += isChop ? -20 : 8;
        // A single could let the last card through, so it costs extra, but less the stronger it
        // is.
        if (isClose) cost += play.size() == 1 ? 30 - strengthOf(combination.top) / 3.0 : -10;
        if (!table.empty()) cost -= isClose ? 60 : isEarly ? 7 : 9;  // better than passing, as a rule
        if (cost < bestCost) {
            bestCost = cost;
            best = play;
        }
    }
    return best;
}

}  // namespace practice::tienlen
