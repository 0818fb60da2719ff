// The cards on which rewards are shown.
#pragma once

namespace engine {
class Node;
}

// Darkens a card and ticks it off; the shade has the card's own shape.
void markAsTaken(engine::Node* card, const char* picture);

// Lets the cards of an opening popup jump up one after the other, to that scale.
void popUp(engine::Node* card, int index, float scale);
