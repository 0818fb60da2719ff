/*
 * Draws everyday numbers from one shared generator, which a seed makes repeatable, and secrets
 * from libsodium, which no seed here touches.
 */
#include "engine/random.h"

#include <sodium.h>

#include <cmath>

namespace engine {

std::mt19937& randomSource() {
    static std::mt19937 source(std::random_device{}());
    return source;
}

void seedRandom(uint32_t seed) {
    randomSource().seed(seed);
}

int random() {
    // Dropping one of 32 bits keeps it from being negative.
    return static_cast<int>(randomSource()() >> 1);
}

int random(int from, int to) {
    // Both ends can come up, in either order.
    return std::uniform_int_distribution<int>(std::min(from, to), std::max(from, to))(randomSource());
}

float random(float from, float to) {
    return std::lerp(from, to, static_cast<float>(randomSource()() / 4294967295.0));
}

std::string secretText(int length, std::string_view letters) {
    static const bool isReady = sodium_init() >= 0;
    std::string text;
    // Empty if libsodium can't start.
    if (!isReady || letters.empty()) return text;
    for (int i = 0; i < length; ++i)
        text += letters[randombytes_uniform(static_cast<uint32_t>(letters.size()))];
    return text;
}

}  // namespace engine
