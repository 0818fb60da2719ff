// The cards on which rewards are shown.
#pragma once

namespace engine {
class NineSlice;
class Node;
}  // namespace engine

// The popup behind them. Its rays run through: only the corners keep their shape.
void setCardFrame(engine::NineSlice* popup);

// Darkens a card and ticks it off; the shade has the card's own shape.
void markAsTaken(engine::Node* card, const char* picture);

// Lets the cards of an opening popup jump up one after the other, to that scale.
void popUp(engine::Node* card, int index, float scale);
