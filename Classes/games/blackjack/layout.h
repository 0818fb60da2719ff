// Places and sizes that several files of the table share.
#pragma once

#include "engine/geometry.h"
#include "table/view/narrowing.h"

namespace blackjack {

// What lies above what, among the layers of all tables.
inline constexpr int boxZ = 10, forwardBoxZ = 20, flyingCardZ = 50, controlsZ = 60, insuranceZ = 350,
                     chipSelectorZ = 260, celebrationZ = 290;

// A card's scales: what its sizes count in, on its way, while it turns over, and in a hand.
inline constexpr float cardBaseScale = 0.67f, dealtScale = 0.8f * cardBaseScale, turningScale = 0.7f,
                       restingScale = 0.5f;
inline constexpr float cardSpacing = 30;

// In a hand box's card layer: a row round its origin.
constexpr engine::Point cardPlace(int index, int count) {
    return {cardSpacing * (float(index) - float(count - 1) / 2), 0};
}

// The picture of the rules that are printed on the felt.
inline constexpr const char* feltRulesPicture = "img/game/blackjack/felt_rules.png";

}  // namespace blackjack
