// Where the gates lie on the board, and what lies where in a gate. The asset generator paints the board by
// the same numbers. Six faces stand in two rows; a pair of neighbours lies across their border, the other
// pairs at the left and the right edge.
#pragma once

#include "engine/geometry.h"

namespace baucua {

inline constexpr engine::Size boardSize{940, 520};
inline constexpr int firstEdgeGate = 6, firstUprightGate = 14, firstFlatGate = 18;

struct GateLayout {
    engine::Point place;  // its middle, from the board's lower left corner
    engine::Size size;
    float myBetY, chipsY, totalY;  // from its middle
    float textWidth, textSize;
    engine::Size chipSpread;
};

constexpr GateLayout gateLayout(int gate) {
    if (gate < firstEdgeGate) {
        const float x = 270 + 200 * float(gate % 3);
        const float outwards = gate < 3 ? 1 : -1, shift = 18 * outwards;  // away from the flat gate
        return {{x, 260 + 105 * outwards}, {191, 205}, shift + 66, shift - 39, shift - 70, 124, 22, {26, 2}};
    }
    if (gate < firstUprightGate) {
        const int i = gate - firstEdgeGate;
        return {{i < 4 ? 95.f : 845.f, 417.5f - 105 * float(i % 4)}, {141, 100}, 34, 0, -35, 124, 19, {4, 2}};
    }
    if (gate < firstFlatGate) {
        const int i = gate - firstUprightGate;
        return {{370 + 200 * float(i % 2), i < 2 ? 377.f : 143.f}, {66, 164}, 31, 0, -31, 58, 17, {4, 1}};
    }
    return {{270 + 200 * float(gate - firstFlatGate), 260}, {144, 80}, 28, 0, -28, 104, 17, {5, 1}};
}

}  // namespace baucua
