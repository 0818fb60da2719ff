// BlackJack as it is dealt here: six packs, the dealer stands on every 17, a blackjack pays 3 to 2, any two
// cards may be doubled, and a pair may be split once. Cards are codes from 1 to 52.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace practice::blackjack {

using Cards = std::vector<int>;

inline constexpr int packs = 6, best = 21, ace = 11;

int valueOf(int card);                   // the ace counts 11
int totalOf(const Cards& hand);          // the best one
bool isSoft(const Cards& hand);          // an ace counts 11 in it
std::string scoreOf(const Cards& hand);  // "17", or both totals of a soft hand: "7/17"
bool isBlackJack(const Cards& hand);     // if it doesn't come from a split
bool isPair(const Cards& hand);

bool dealerDraws(const Cards& hand);
// What a played hand wins from the dealer's finished one; below 0 it loses.
int64_t resultOf(const Cards& hand, const Cards& dealer, int64_t bet);
int64_t blackJackWin(int64_t bet);

// Basic strategy.
enum class Move { hit, stand, doubleDown, split };
Move bestMove(const Cards& hand, int dealersCard, bool canDouble, bool canSplit);

}  // namespace practice::blackjack
