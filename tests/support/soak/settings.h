// SOAK_SEED and SOAK_LENGTH of the environment, for long runs by hand. Both are 1 unless they are set.
#pragma once

#include <algorithm>
#include <cstdlib>

namespace soak {

inline int setting(const char* name) {
    const char* const value = std::getenv(name);
    return value ? std::max(std::atoi(value), 1) : 1;
}
inline unsigned seed() {
    return unsigned(setting("SOAK_SEED"));
}
inline int times(int usual) {
    return usual * setting("SOAK_LENGTH");
}

}  // namespace soak
