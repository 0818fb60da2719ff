// Five-card stud as the practice tables play it: standard poker hands, the suit between equal ones, side
// pots.
#pragma once

#include <compare>
#include <cstdint>
#include <random>
#include <span>
#include <vector>

namespace practice::stud {

using Cards = std::vector<int>;  // codes in the order of dealing; the first is closed

enum class Kind { highCard, pair, twoPairs, three, straight, flush, fullHouse, four, straightFlush };
const char* nameOf(Kind kind);  // as the client reads it

// No two hands from one pack are equal.
struct Strength {
    Kind kind = Kind::highCard;
    int ranks = 0;  // four bits each, the most important first
    int suit = 0;   // of the deciding card: clubs, diamonds, hearts, spades
    friend auto operator<=>(const Strength&, const Strength&) = default;
};
Strength strengthOf(std::span<const int> cards);  // of one to five; only five make a straight or a flush

// --- The pots

struct Contender {
    int64_t bet = 0;  // in the whole hand
    bool hasFolded = false;
    Strength strength{};
};
struct Payout {
    int64_t won = 0;       // pots, with his own part of them
    int64_t returned = 0;  // what nobody called
};
std::vector<Payout> payoutsOf(const std::vector<Contender>& players);

// --- Bots. They know what a player in their seat would know.

struct BotView {
    Cards own;
    std::vector<Cards> rivals;  // the open cards of those still in the hand
    Cards folded;               // open cards of the others
    int64_t stake = 0, pot = 0, toCall = 0;
    int raises = 0;  // in this street
};
double chanceToWin(const BotView& view, std::mt19937& chance);

struct Decision {
    bool folds = false;
    int64_t raise = 0;  // on top of the call
};
Decision decide(const BotView& view, std::mt19937& chance);
bool wantsToSwap(const Cards& four);

}  // namespace practice::stud
