/*
 * Measures vectors and turns float colours into byte ones.
 */
#include "engine/geometry.h"

#include <algorithm>
#include <cmath>

namespace engine {

float length(Point vector) {
    return std::hypot(vector.x, vector.y);
}

float distance(Point a, Point b) {
    return length(b - a);
}

ColorF::operator ColorA() const {
    // Clamped before rounding: 0.5 gives 128, 1.7 gives 255.
    const auto byte = [](float share) { return uint8_t(std::lround(std::clamp(share, 0.0f, 1.0f) * 255)); };
    return {byte(r), byte(g), byte(b), byte(a)};
}

}  // namespace engine
