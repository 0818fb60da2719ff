// Where the gates lie on the board, and what lies where in a gate. The asset generator paints the board by
// the same numbers. Six faces stand in two rows; a pair of neighbours lies across their border, the other
// pairs at the left and the right edge.
#pragma once

#include "engine/geometry.h"

namespace baucua {

inline constexpr engine::Size boardSize{940, 520};
inline constexpr int firstEdgeGate = 6, firstUprightGate = 14, firstFlatGate = 18;

// Places within a gate count from its middle. My chips lie beside my bet, clear of dice, odds and total.
struct GateContent {
    engine::Point chips, myBet;
    float oddsY, totalY;
    float chipWidth, myBetWidth, totalWidth, textSize;
};
inline constexpr GateContent faceContent{{-45, 66}, {14, 66}, -38, -66, 38, 72, 116, 24},
    edgeContent{{-46, 34}, {14, 34}, 0, -35, 32, 76, 120, 22},
    uprightContent{{-27, 1}, {0, 28}, 1, -27, 26, 54, 84, 20},
    flatContent{{-46, 31}, {8, 28}, 1, -28, 28, 66, 110, 20};
inline constexpr float faceDieY = 12;
inline constexpr engine::Size chipSpread{3, 2};

struct GateLayout {
    engine::Point place;  // its middle, from the board's lower left corner
    engine::Size size;
    GateContent content;
    float contentY = 0;  // a face's content keeps away from the flat gate
};

constexpr GateLayout gateLayout(int gate) {
    if (gate < firstEdgeGate) {
        const float outwards = gate < 3 ? 1 : -1;
        return {{270 + 200 * float(gate % 3), 260 + 105 * outwards}, {191, 205}, faceContent, 18 * outwards};
    }
    if (gate < firstUprightGate) {
        const int i = gate - firstEdgeGate;
        return {{i < 4 ? 95.f : 845.f, 417.5f - 105 * float(i % 4)}, {141, 100}, edgeContent};
    }
    if (gate < firstFlatGate) {
        const int i = gate - firstUprightGate;
        return {{370 + 200 * float(i % 2), i < 2 ? 377.f : 143.f}, {66, 164}, uprightContent};
    }
    return {{270 + 200 * float(gate - firstFlatGate), 260}, {144, 80}, flatContent};
}

}  // namespace baucua
