// Random numbers, from one source that a test can seed.
#pragma once

#include <algorithm>
#include <cstdint>
#include <random>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

std::mt19937& randomSource();
void seedRandom(uint32_t seed);

int random();                  // 0 or more; C has one of this name too, so call it `engine::random()`
int random(int from, int to);  // both included
float random(float from, float to);

template <class T>
void shuffle(std::vector<T>& items) {
    std::shuffle(items.begin(), items.end(), randomSource());
}

// For passwords; never from the seeded source.
std::string secretText(int length, std::string_view letters);

}  // namespace engine
