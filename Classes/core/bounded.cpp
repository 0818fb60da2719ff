/*
 * Reads numbers and lists out of JSON and cuts each to a range before a caller sees it. The chip
 * readers all end in the one-argument amount, the counts and times in count, and ints and cards in
 * list. The spans point into the caller's JSON instead of copying it, so they must not outlive it.
 */
#include "core/bounded.h"

#include <algorithm>
#include <limits>

namespace json = engine::json;

namespace bounded {

int64_t amount(int64_t chips) {
    return std::clamp(chips, -mostChips, mostChips);
}

int64_t amount(const Value& object, const char* name, int64_t otherwise) {
    return amount(json::int64(object, name, otherwise));
}

int64_t balance(const Value& object, const char* name, int64_t otherwise) {
    return std::max<int64_t>(amount(object, name, otherwise), 0);
}

// Both are cut before adding, so the raw sum stays within twice mostChips and can't overflow; then
// it is cut again.
int64_t sum(int64_t chips, int64_t more) {
    return amount(amount(chips) + amount(more));
}

int next(int count) {
    return count < std::numeric_limits<int>::max() ? count + 1 : count;
}

// Cut while still 64 bits wide: 5,000,000,000 becomes most instead of wrapping in the cast. The
// fallback is cut too.
int count(const Value& object, const char* name, int most, int otherwise) {
    return int(std::clamp<int64_t>(json::int64(object, name, otherwise), 0, most));
}

int seconds(const Value& object, const char* name, int otherwise) {
    return count(object, name, mostSeconds, otherwise);
}

// The bound applies to milliseconds, before the division: 12,999 gives 12.
int secondsFromMilliseconds(const Value& object, const char* name) {
    return count(object, name, mostSeconds * 1000) / 1000;
}

int face(const Value& object, const char* name) {
    constexpr int lastFace = 52;
    const int code = json::integer(object, name);
    return code >= 1 && code <= lastFace ? code : 0;
}

std::span<const Value> list(const Value& array, size_t most) {
    return {json::begin(array), std::min(json::size(array), most)};
}

std::span<const Value> list(const Value& object, const char* name, size_t most) {
    return list(json::member(object, name), most);
}

// Of 30 elements with most at 20, the span starts at index 10.
std::span<const Value> lastOf(const Value& array, size_t most) {
    const size_t count = std::min(json::size(array), most);
    return {json::end(array) - count, count};
}

std::vector<int> ints(const Value& object, const char* name, size_t most) {
    std::vector<int> numbers;
    for (auto& number : list(object, name, most)) numbers.push_back(json::asInt(number));
    return numbers;
}

std::vector<int> cards(const Value& object, const char* name, size_t most) {
    constexpr int lastCode = 61;  // the second joker
    // Bad codes are replaced, not removed, so the other cards keep their positions.
    std::vector<int> codes = ints(object, name, most);
    std::replace_if(
        codes.begin(), codes.end(), [](int code) { return code < 0 || code > lastCode; }, 0);
    return codes;
}

}  // namespace bounded
