// Chips on their way, at any table. A game names its flights at the top of its file:
//
//   constexpr ChipFlight toWinner = {.seconds = 0.1f, .gap = 0.02f, .spread = {20, 20}, .easeIn = 0.6f};
//   flyChips(addChips(this, picture, 10, loserSeat, layers::chips), winnerSeat, toWinner, [] { ... });
//
// Chips that lie on bet areas between their flights: see AreaChips.h.
#pragma once

#include <functional>
#include <string_view>
#include <vector>

#include "engine/node.h"

struct ChipFlight {
    enum class End { vanish, fade, stay };

    float seconds = 0.3f;
    float delay = 0, gap = 0;  // before the first chip leaves; from chip to chip
    float scatter = 0;         // each chip leaves up to so many seconds later, by chance
    engine::Size spread{};     // how far from the target it may land, either way
    float easeIn = 1, easeOut = 1;
    bool spins = false;  // half a turn to one and a half
    float rest = 0;      // at the target, before its end
    End end = End::vanish;
};

using ChipList = std::vector<engine::Ref<engine::Node>>;

// So many plain chips of one picture.
ChipList addChips(engine::Node* parent, std::string_view picture, int count, engine::Point place, int z);

// From wherever they are; an earlier flight ends. `to` counts in their parent. `landed` is called when the
// last of them is there, at once if there are none, and never if that one is removed on its way.
void flyChips(const ChipList& chips, engine::Point to, const ChipFlight& flight,
              std::function<void()> landed = nullptr);

// Three chips jump up where they lie, hang for a moment and dart to the target, in 2.5 s.
ChipList tossChips(engine::Node* parent, std::string_view picture, engine::Point from, engine::Point to,
                   int z, std::function<void()> firstLanded = nullptr);

engine::Point somewhereAround(engine::Point middle, engine::Size spread);
