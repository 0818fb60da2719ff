// Whole seconds that count down: to a round's start, the end of the betting, a choice. It shows nothing
// itself; looks and sounds are the game's, in `tick`.
//
//   countdown = TableCountdown::addTo(this, TableCountdown::Last::zero);
//   countdown->start(seconds, [=, this](int left) {
//       countdownLabel->setText(std::to_string(left));
//       if (left < seconds) SoundManager::playSFX(left > 4 ? tick : hurry);    // not with the first number
//   }, [this] { stopCountDownStart(); });
//
// A node of its own, so nothing that stops the view's actions or ticks stops it. (`CountDown` is the popup of
// the timed reward.)
#pragma once

#include <functional>

#include "engine/node.h"

class TableCountdown : public engine::Node {
public:
    enum class Last { zero = 0, one = 1 };  // the last number that is shown; a second later it has ended

    static engine::Ref<TableCountdown> addTo(engine::Node* parent, Last last);
    // Counts in a number that others may lower, and that outlives the table: the dice tables' `timeDice`.
    void countIn(int& number) { seconds = &number; }

    // Replaces the running count. `tick` is called at once and then every second, never with less than 0.
    void start(int from, std::function<void(int left)> tick, std::function<void()> ended = nullptr);
    void stop();  // without `ended`

    bool isCounting() const { return counting; }
    int secondsLeft() const;

private:
    Last last = Last::zero;
    int ownSeconds = 0;
    int* seconds = &ownSeconds;
    bool counting = false;
};
