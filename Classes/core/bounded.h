// Numbers and lists from a server, read within bounds: whatever it sends, no sum overflows and no loop runs
// long. As lenient as engine/json.h; what lies beyond a bound is cut to it.
//
//   player->updateMoney(bounded::balance(result, "AG", player->money), true);   // absent: as it was
//   countdown->start(bounded::secondsFromMilliseconds(data, "timeLeft"), ...);
//   deal(bounded::cards(data, "arr", 13));
//   for (auto& result : bounded::list(data, "results", 9)) ...
#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "engine/json.h"

namespace bounded {

using Value = engine::json::Value;

inline constexpr int64_t mostChips = 1'000'000'000'000'000;  // leaves room for 9,000 times as much
inline constexpr int mostSeconds = 600;

// --- Chips
int64_t amount(int64_t chips);  // for those that came as a text, or from elsewhere
int64_t amount(const Value& object, const char* name, int64_t otherwise = 0);   // a win or a loss
int64_t balance(const Value& object, const char* name, int64_t otherwise = 0);  // never below 0; also a bet
int64_t sum(int64_t chips, int64_t more);

// --- Stored counters
int next(int count);  // the highest number stays

// --- From 0 on
int count(const Value& object, const char* name, int most, int otherwise = 0);
int seconds(const Value& object, const char* name, int otherwise = 0);  // of a turn or a countdown
int secondsFromMilliseconds(const Value& object, const char* name);     // whole ones
int face(const Value& object, const char* name);  // of a card; what is none is 0, a back

// --- The first so many of a list; none of what is no list
std::span<const Value> list(const Value& array, size_t most);
std::span<const Value> list(const Value& object, const char* name, size_t most);
std::span<const Value> lastOf(const Value& array, size_t most);  // for what is listed from the oldest on
std::vector<int> ints(const Value& object, const char* name, size_t most);
std::vector<int> cards(const Value& object, const char* name, size_t most);  // what is no card is 0, a back

}  // namespace bounded
