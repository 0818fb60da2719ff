// What the files of the slot screen share: its layers, how the three machines differ, their pictures.
#pragma once

#include <limits>
#include <string>
#include <string_view>

#include "engine/geometry.h"

namespace slot {

namespace layer {
inline constexpr int footer = 2, reels = 3, symbolEffects = 11, lines = 12, highlights = 13, header = 30,
                     rules = std::numeric_limits<int>::max() - 1, celebration = rules + 1;
}

inline constexpr engine::Color gold{254, 217, 133}, brown{74, 17, 12};
inline constexpr engine::Size cell{200, 186};  // of a symbol on its reel
inline constexpr float reelScale = 0.85f;
inline constexpr float lineTime = 2.5f;  // seconds that a winning line is shown alone

struct Machine {
    int id;
    bool hasAnimatedShop;
    const char* spinSkeleton;
    float spinScale;
    float betBoxWidth;             // 0: as its picture
    float reelsHeight, reelsDrop;  // their middle, as a fraction of the panel's height less some points
    engine::Color lineCountColor;
    float lineCountHeight, lineCountMargin;  // a fraction of the panel's height; points from its sides
};
const Machine& machine(int gameId);

// Of the current game, from its pack if that has them.
std::string picture(std::string_view name);
std::string symbolPicture(int symbol);

}  // namespace slot
