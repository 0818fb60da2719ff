// While others decide, I may tick my move; it is sent when my turn comes.
#pragma once

#include "engine/widget.h"
#include "table/bets/HeldChoices.h"

class NodeToggle : public engine::Node {
public:
    static engine::Ref<NodeToggle> create();
    bool init();

    bool updateStatusButton(bool isOwnTurn, bool isPlaying);  // at every turn; true: it has sent my move
    void allowSplit(bool isAllowed);
    void onFinish();

    bool closedThisRound = false;  // my turn has been, or there is nothing to decide
    engine::Weak<engine::Button> toggleDoubleButton, toggleSplitButton, toggleHitButton, toggleStandButton;

private:
    using Request = void (*)();
    engine::Ref<engine::Button> addChoice(const char* text, Request request, float x);

    HeldChoices<Request> choices;
};
