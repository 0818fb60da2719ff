// What the table works out by itself. Cards, totals and payouts come from the server.
#pragma once

#include <array>
#include <cstdint>
#include <string>

namespace blackjack {

inline constexpr int mostStakes = 200;  // of a bet
inline constexpr int bestTotal = 21;
inline constexpr int seatCount = 3;
inline constexpr size_t mostCards = 22;  // of a hand: 21 aces and the card that busts it

// --- Bets

// The five chips of a table. "stable" chooses them by the stake's first digit, the other snapshots by its
// last.
using ChipValues = std::array<int64_t, 5>;
enum class Ladder { byLastDigit, byFirstDigit };
ChipValues chipLadder(int64_t stake, Ladder ladder);

struct Funds {
    int64_t stake = 0;
    int64_t money = 0;   // beside the bet
    int64_t placed = 0;  // the bet that the server has accepted
};
bool canAddChip(const Funds& funds, int64_t pending, int64_t chip);
// Requests name the whole bet, never what is added to it.
int64_t highestBet(const Funds& funds);
int64_t repeatedBet(const Funds& funds, int64_t lastBet);

// What is shown of a hand's result: all that comes back, or else the loss.
int64_t shownResult(int64_t bet, int64_t change);

// --- Hands

// A score is one total, or the low and the high total of a soft hand: "17", "7/17".
bool isTwentyOne(const std::string& score);
std::string highTotal(const std::string& score);

// By the cards' numbers, the ace 14. The server has the last word.
bool isPair(int first, int second);

}  // namespace blackjack
