// Buttons with a tick, by which a player chooses before his turn. At most one choice is held; what a tap does
// and what a held choice sends is the game's.
//
//   HeldChoices<Move> held;
//   const auto hit = ui::textButton(picture, CFS("hit"), size, [this] { held.toggle(Move::hit); });
//   held.add(Move::hit, hit);
//   if (const auto move = held.take()) send(*move);          // when his turn has come
#pragma once

#include <optional>
#include <utility>
#include <vector>

#include "engine/picture.h"

// Puts an empty tick box on the left of a button, and centres the button's caption in the rest. Gives back
// the tick, hidden; the box is its parent.
engine::Sprite* addTickBox(engine::Node* button, float scale);

template <class Choice>
class HeldChoices {
public:
    // The button has its size and its caption.
    void add(Choice choice, engine::Node* button, float boxScale = 1) {
        ticks.emplace_back(choice, addTickBox(button, boxScale));
    }

    std::optional<Choice> held() const { return chosen; }
    bool isHeld(Choice choice) const { return chosen == choice; }

    void hold(std::optional<Choice> choice) {
        chosen = choice;
        for (auto& [own, tick] : ticks) {
            if (tick) tick->setVisible(own == choice);
        }
    }
    void clear() { hold(std::nullopt); }
    void toggle(Choice choice) { isHeld(choice) ? clear() : hold(choice); }
    void drop(Choice choice) {  // if it is the held one
        if (isHeld(choice)) clear();
    }
    std::optional<Choice> take() {
        const std::optional<Choice> choice = chosen;
        clear();
        return choice;
    }

    // Where the same buttons act at once in the player's own turn.
    void showBoxes(bool shown) {
        for (auto& entry : ticks) {
            if (entry.second) entry.second->parent()->setVisible(shown);
        }
    }

private:
    std::vector<std::pair<Choice, engine::Weak<engine::Sprite>>> ticks;
    std::optional<Choice> chosen;
};
