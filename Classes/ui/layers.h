// What lies over what on the scene, from bottom to top, and the tags by which it is found.
#pragma once

namespace layers {

inline constexpr int screens = 10;
inline constexpr int toast = 111113, dialog = 111114, progress = 111115;
inline constexpr int codeInput = 999999, networkIcon = 1000000;
inline constexpr int ticker = 2147483645;
inline constexpr int news = 2147483646;  // and banners
inline constexpr int top = 2147483647;
inline constexpr int highDialog = top;  // over whatever has asked for it: the shop, the question for a number

inline constexpr int toastTag = 8, networkTag = 31, lostWarningTag = 32, bannerTag = 111114, newsTag = 111115;

}  // namespace layers
