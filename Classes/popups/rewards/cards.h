// The cards on which rewards are shown.
#pragma once

#include "engine/geometry.h"

namespace engine {
class Node;
}

constexpr engine::Color chipsText{255, 221, 87};

// Darkens a card and ticks it off; the shade has the card's own shape.
void markAsTaken(engine::Node* card, const char* picture);

// Lets the cards of an opening popup jump up one after the other, to that scale.
void popUp(engine::Node* card, int index, float scale);
