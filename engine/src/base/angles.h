// Degrees to radians. For the engine's own files.
#pragma once

#include <numbers>

namespace engine {

inline constexpr float radians = std::numbers::pi_v<float> / 180;  // in a degree

}  // namespace engine
