// The panels that open beside the missions' cards, each filled with its explanation and its buttons.
#pragma once

#include "engine/node.h"

namespace missions {

void fillShareCode(engine::Node* panel);
void fillContactAdmin(engine::Node* panel);
void fillSharePhoto(engine::Node* panel);

// "Your code" with the player's id, on a white box.
engine::Ref<engine::Node> codeBox(float width, float fontSize);

}  // namespace missions
