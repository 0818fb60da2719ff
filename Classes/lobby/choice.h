// Which tables a player can afford, and what he is offered when he can't.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "network/records.h"

struct LtvData;

bool isAffordable(const LtvData& level, int64_t chips);
bool isAffordable(const PrivateData& room, int64_t chips);
// The highest level that suits a player with so many chips, or -1.
int goodChoice(const Records<LtvData>& levels, int64_t chips);

std::string stakeText(int64_t stake);
std::string chipRange(const LtvData& level);  // who may play there: "10K+", "1K-5K"
// Which of the three pictures each room has, by its stake.
std::vector<int> roomPictures(const Records<PrivateData>& rooms);

// Tells that the chips don't suffice, and how to get some.
void offerChips();
