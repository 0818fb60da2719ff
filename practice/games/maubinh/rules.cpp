/*
 * Compares, arranges and scores Mau Binh hands. strengthOf packs a row into one integer, so that
 * rows compare as plain numbers; arranging and scoring both rest on it. bestArrangement judges the
 * possible rows once and then tries the ways to combine them, by an estimate of the points they
 * bring. score lets play compare the players in ordered pairs, then adds up rows, scoops and
 * sweeps so that a round's totals cancel out.
 */
#include "practice/games/maubinh/rules.h"

#include <algorithm>
#include <bit>

#include "table/rules/LogicManager.h"

namespace practice::binh {

using namespace maubinh;

namespace {

// Five numbers of 4 bits fill the low 20 bits, so a higher rank outweighs whatever the numbers
// are. A card's number must stay below 16.
constexpr int numberBits = 4, rankShift = 5 * numberBits;  // of a strength: the rank, then five numbers
constexpr unsigned wholeHand = (1 << handSize) - 1;

MauBinhRank rankOf(int strength) {
    return MauBinhRank(strength >> rankShift);
}

int bonusOf(Row row, int strength) {
    const int index = bonusIndex(row, rankOf(strength));
    return index < 0 ? 0 : bonusScores[index];
}

// --- Arranging

// How often a row wins, at the low end of each rank.
constexpr double winRates[3][STRAIGHT_FLUSH + 1] = {
    {0, 0.42, 0.98, 0.98, 1, 1, 1, 1, 1, 1},
    {0, 0.05, 0.45, 0.68, 0.76, 0.9, 0.98, 1, 1, 1},
    {0, 0, 0.03, 0.16, 0.18, 0.36, 0.64, 0.96, 0.99, 1},
};

double worthOf(Row row, int strength) {
    // The five numbers as a fraction from 0 to below 1, which places the row between its rank's
    // win rate and the next one's. With rates of 0.05 and 0.45, a height of 0.5 gives 0.05 + 0.4 *
    // 0.25 = 0.15, and so 0.3 before the bonus.
    const double height = double(strength % (1 << rankShift)) / (1 << rankShift);
    const double* const rates = &winRates[row][rankOf(strength) - HIGH_CARD];
    return 2 * (rates[0] + (rates[1] - rates[0]) * height * height) + bonusOf(row, strength);
}

// Three or five cards of a hand, which a mask of its slots picks.
struct Choice {
    int strength = 0;
    bool isStraight = false, isFlush = false;
    std::array<double, 3> worth{};  // in each row
};

Cards picked(const Cards& cards, unsigned mask) {
    Cards some;
    for (size_t i = 0; i < cards.size(); ++i) {
        if (mask >> i & 1) some.push_back(cards[i]);
    }
    return some;
}

Choice judge(const Cards& cards) {
    const CardValues row = valuesOf(cards);
    const int size = int(row.size());
    Choice choice = {strengthOf(row), LogicManager::checkSanh(row, size),
                     LogicManager::checkThung(row, size)};
    for (const Row place : allRows) choice.worth[place] = worthOf(place, choice.strength);
    return choice;
}

// Below 0 for a foul.
double worthOf(const Choice& front, const Choice& middle, const Choice& back) {
    // Ordinary rows reach 2 points and a bonus of 10 each, 36 together, so 100 puts three
    // straights or three flushes above them.
    constexpr double special = 100;
    // The foul comes first, so three straights or flushes in the wrong order are turned down too.
    if (front.strength > middle.strength || middle.strength > back.strength) return -1;
    if (front.isStraight && middle.isStraight && back.isStraight) return special + 1;
    if (front.isFlush && middle.isFlush && back.isFlush) return special;
    return front.worth[FRONT] + middle.worth[MIDDLE] + back.worth[BACK];
}

// --- Scoring

using Strengths = std::array<int, 3>;

// What the first wins from the second beside his rows' points; those are added to his result.
int play(Result& result, const Strengths& rows, const Result& other, const Strengths& otherRows) {
    // The list begins with the highest kind, so GRAND_DRAGON takes index 0 and 52 points. Two
    // equal special hands win nothing from each other, as the next line returns 0.
    if (result.special > other.special) return instantWins[GRAND_DRAGON - result.special];
    // A fouled hand or one facing a special hand gets 0 here; the loss reaches it when score
    // handles the winner.
    if (!result.isNormal() || other.special) return 0;
    int won = 0, wonFromFoul = 0;
    for (const Row row : allRows) {
        const int sign = other.isFouled ? 1 : (rows[row] > otherRows[row]) - (rows[row] < otherRows[row]);
        // The winning row's bonus counts for both sides, with opposite signs, so the two calls for
        // a pair of players cancel out.
        const int bonus = sign * bonusOf(row, sign > 0 ? rows[row] : otherRows[row]);
        won += sign;
        if (other.isFouled) {  // the client shows no rows of his
            wonFromFoul += 1 + bonus;
        } else {
            result.rowPoints[row] += sign;
            result.rowBonuses[row] += bonus;
        }
    }
    // A foul loses three rows by definition: without bonuses, the other player gets 3 for the rows
    // and 3 for the scoop, 6 in all.
    return won == std::ssize(allRows) ? scoopPoints + wonFromFoul : 0;
}

}  // namespace

CardValues valuesOf(const Cards& cards) {
    return readCards(cards, CardReading::standard);
}

int strengthOf(const CardValues& row) {
    const MauBinhRank rank = getMauBinhRank(row);
    std::array<int, LogicManager::ace + 1> counts{};
    std::array<int, 5> numbers{};
    for (size_t i = 0; i < row.size(); ++i) ++counts[numbers[i] = row[i].number];
    // Groups come before single cards, then the higher number: 13, 5, 5 becomes 5, 5, 13, 0, 0. A
    // front row keeps two zeros at the end, which lets it be compared with a row of five.
    std::ranges::sort(numbers, std::greater(), [&](int number) { return std::pair(counts[number], number); });
    // Both get 6 in front, below the 7 of the next straight. The ace adds a 1 behind it, so ace to
    // five beats two to six, where the ace left as it is would make it one of the highest.
    if (rank == STRAIGHT && counts[2]) numbers = {6, counts[LogicManager::ace]};  // the two lowest straights
    int strength = rank;
    for (const int number : numbers) strength = strength << numberBits | number;
    return strength;
}

Cards bestArrangement(const Cards& cards) {
    Cards sorted = cards;
    std::ranges::stable_sort(sorted, {},
                             [](int code) { return readCard(code, CardReading::standard).number; });
    // Indexed by the mask of slots. The 286 rows of three and 1,287 rows of five are judged once
    // here, and the 72,072 ways to combine them then only look them up.
    std::vector<Choice> choices(wholeHand);
    std::vector<unsigned> fronts, longRows;
    for (unsigned mask = 0; mask < wholeHand; ++mask) {
        const int size = std::popcount(mask);
        if (size != rowSize(FRONT) && size != rowSize(BACK)) continue;
        choices[mask] = judge(picked(sorted, mask));
        (size == rowSize(FRONT) ? fronts : longRows).push_back(mask);
    }
    std::array<unsigned, 3> best{};
    double bestWorth = -1;
    for (const unsigned back : longRows) {
        for (const unsigned front : fronts) {
            if (front & back) continue;
            // The ten cards outside the front, less the five of the back, leave five, so this mask
            // has been judged as well.
            const unsigned middle = wholeHand & ~(front | back);
            const double worth = worthOf(choices[front], choices[middle], choices[back]);
            // A foul is worth -1, no more than the starting value, so it can't be chosen. Among
            // equals the first one found stays.
            if (worth <= bestWorth) continue;
            bestWorth = worth;
            best = {front, middle, back};
        }
    }
    Cards hand;
    for (const unsigned mask : best) std::ranges::copy(picked(sorted, mask), std::back_inserter(hand));
    return hand;
}

bool winsJackpot(const Cards& hand) {
    const CardValues values = valuesOf(hand), back = cardsOfRow(values, BACK);
    // A fouled hand doesn't win, however good its back row is. The 10 at the front of the values
    // tells the royal flush from lower ones.
    return !isFoul(values) && getMauBinhRank(back) == STRAIGHT_FLUSH && getListCardValue(back).front() == 10;
}

bool isSweep(const Result& result, size_t players) {
    // With two players, winning all rows from the only opponent remains a scoop. The wins must be
    // complete before this is asked.
    return result.isNormal() && players > 2 && result.wins.size() == players - 1;
}

std::vector<Result> score(const std::vector<Hand>& hands) {
    std::vector<Result> results(hands.size());
    std::vector<Strengths> rows(hands.size());
    for (size_t i = 0; i < hands.size(); ++i) {
        const CardValues values = valuesOf(hands[i].cards);
        // A special hand that wasn't declared is scored by its rows, and can be a foul like
        // another.
        results[i].special = hands[i].isDeclared ? checkMauBinh(values) : NO_SPECIAL;
        results[i].isFouled = !results[i].special && isFoul(values);
        for (const Row row : allRows) rows[i][row] = strengthOf(cardsOfRow(values, row));
    }
    for (size_t i = 0; i < hands.size(); ++i) {
        Result& result = results[i];
        for (size_t other = 0; other < hands.size(); ++other) {
            const int points = other == i ? 0 : play(result, rows[i], results[other], rows[other]);
            if (points) result.wins.push_back({other, points});
        }
        for (const Row row : allRows) result.total += result.rowPoints[row] + result.rowBonuses[row];
        for (auto& win : result.wins) {
            // The sweep raises the scoop from 3 to 6. Against three others, without bonuses, that
            // makes 9 from each with the rows, 27 in all.
            if (isSweep(result, hands.size())) win.points += sweepPoints - scoopPoints;
            result.total += win.points;
            // The loser may stand before or after the winner in this loop, so totals are added to
            // and not assigned.
            results[win.loser].total -= win.points;
        }
    }
    return results;
}

}  // namespace practice::binh
