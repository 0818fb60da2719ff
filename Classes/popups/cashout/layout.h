// What the rows of all the cash-out's tabs share.
#pragma once

namespace cashout {

inline constexpr float listMargin = 12;  // to the panel's edges
inline constexpr float rowHeight = 100, rowGap = 8, rowMargin = 20;
inline constexpr float headerHeight = 50;

}  // namespace cashout
