// My cards, large, over the timed table. One covers the other until the player drags it aside; then he draws
// or stands. No touch gets past it.
#pragma once

#include <functional>
#include <vector>

#include "engine/skeleton.h"
#include "engine/widget.h"
#include "table/cards/Card.h"

class CardChooser : public engine::Node {
public:
    // With two cards. `closed` is to remove it.
    bool init(const std::vector<int>& codes, int seconds);
    std::function<void(bool draws)> chosen;
    std::function<void()> closed;

    void addCardForSlide(int code);  // the third one comes in under the covering card
    void endChoice();                // only the way out is left
    int secondsLeft() const { return chooserSeconds; }

    CardList chooserCards;  // from the left, once they lie side by side
    engine::Weak<Card> peekCard;
    engine::Weak<engine::Skeleton> handHint;
    engine::Weak<engine::Button> drawButton, noDrawButton, finishButton;
    bool peekPending = true;  // the covering card still covers, and can be dragged

private:
    Card* addLargeCard(int code, engine::Point place, int z);
    void addTimer(int seconds);
    void addButtons();
    void listenToDrags();
    void close();

    engine::Point coverPlace() const;
    void drag(engine::Point way);
    void reveal();

    int chooserSeconds = 0;
    bool isDragging = false;
};
