// Where the doors lie on the table's picture. The asset generator paints them by the same numbers. Even and
// odd leave room for the bowl between them; the four side doors form a row below.
#pragma once

#include "engine/geometry.h"
#include "games/xocdia/rules.h"

namespace xocdia {

inline constexpr engine::Size boardSize{920, 322};
inline constexpr engine::Size largeDoor{344, 160}, sideDoor{224, 154};
// A door has its name and odds at the top, the amounts at the bottom, and the chips between.
inline constexpr float doorHead = 44, doorFoot = 34, doorPadding = 14;

inline constexpr float bowlScale = 0.65f, clockScale = 1.5f;  // the clock stands on the bowl

// From the picture's lower left corner.
constexpr engine::Rect doorBox(int door) {
    if (door == even) return {{0, boardSize.height - largeDoor.height}, largeDoor};
    if (door == odd)
        return {{boardSize.width - largeDoor.width, boardSize.height - largeDoor.height}, largeDoor};
    return {{(boardSize.width - sideDoor.width) / 3 * float(door - fourBlack), 0}, sideDoor};
}

}  // namespace xocdia
