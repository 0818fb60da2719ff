// Baccarat as plain values: the bet gates, the points of cards, and the road maps of a shoe's results.
#pragma once

#include <array>
#include <optional>
#include <span>
#include <string>
#include <vector>

#include "table/rules/RoadGrid.h"

namespace baccarat {

// --- Gates
enum Gate { playerPair, tie, bankerPair, player, banker };
inline constexpr int gateCount = 5;
// As the "side" of a bet, and as the members of a snapshot's "playerBet".
inline constexpr std::array gateNames = {"PlayerPair", "Tie", "BankerPair", "Player", "Banker"};
inline constexpr std::array gateKeys = {"playerPair", "tie", "bankerPair", "player", "banker"};
std::optional<Gate> getNumGate(const std::string& side);  // whatever its case

// In stakes. The last is also the most that a player may have on one gate.
inline constexpr std::array chipStakes = {1, 5, 10, 50, 100};

// --- Cards
inline constexpr size_t firstCards = 2, mostCards = 3;  // of a side
int pointsOf(int code);                                 // a card back counts nothing
int pointsOf(std::span<const int> codes);

// --- Results. A result's code is its winner, plus a mark for each pair.
enum Winner { bankerWins = 1, playerWins = 2, tied = 3 };
inline constexpr int bankerPairMark = 10, playerPairMark = 100;
inline constexpr size_t longestHistory = 1000;

// The big road has the winners, without ties. The others tell whether it repeats what it did one, two and
// three runs before, or breaks that pattern.
enum Pattern { repeats = 1, chops = 2 };
struct Roads {
    RoadGrid bigRoadGrid, bigEyeGrid, smallRoadGrid, cockroachGrid;
};
Roads convertRsToMatrix(std::span<const int> history);

}  // namespace baccarat
