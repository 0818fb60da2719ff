// Arranging a hand: by the button that does it for the player, and by cards that he drops on other slots.
#pragma once

#include <optional>
#include <vector>

#include "games/maubinh/rules.h"

namespace maubinh {

// --- Each takes the highest combination of its kind out of thirteen cards, filled up to five with low cards,
// and leaves the rest sorted. Without such a combination it takes nothing and changes nothing.
CardValues getDoi(CardValues& cards);
CardValues getThu(CardValues& cards);
CardValues getSamCo(CardValues& cards);
CardValues getSanh(CardValues& cards);
CardValues getThung(CardValues& cards);  // of the first suit that has five
CardValues getCuLu(CardValues& cards);
CardValues getTuQuy(CardValues& cards);
CardValues getMauThau(CardValues& cards);  // three low cards of a sorted list

inline constexpr int extractorCount = 7;  // numbered as they stand above, from getDoi to getTuQuy

// The hand in valid order, its back row from the first of these extractors that leads to one.
std::optional<CardValues> autoArrange(const CardValues& hand, const std::vector<int>& extractors);

// --- Dragging. A selection is a list of slots.
using Slots = std::vector<int>;

// The slots in the row of `drop` that the selection would take, the touched card on `drop` if there is room.
// None if the row is too short.
Slots getListPickCard(const Slots& selection, int touched, int drop);

// For each slot, the slot from which its card comes when the selection lands on the targets, in its order.
// The cards that make room take the slots that became free.
Slots slotsAfterDrop(const Slots& selection, const Slots& targets);

}  // namespace maubinh
