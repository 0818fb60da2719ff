// My win or loss over the whole table: my picture and the amount, with a shower of chips or a rain cloud. It
// takes every touch while it shows.
//
//   resultOverlay = ResultOverlay::addTo(this);
//   timeline->at(6, [this] { resultOverlay->show(amount); });
//   timeline->then(3, [this] { resultOverlay->setVisible(false); });
#pragma once

#include <cstdint>

#include "engine/skeleton.h"
#include "engine/widget.h"

class Avatar;

class ResultOverlay : public engine::Panel {
public:
    static engine::Ref<ResultOverlay> addTo(engine::Node* table);  // hidden
    bool init();

    void show(int64_t amount);  // with its sound; below 0 is a loss, and 0 shows nothing

    engine::Weak<Avatar> resultAvatar;
    engine::Weak<engine::Label> winLabel, loseLabel;
    engine::Weak<engine::Skeleton> winSkeleton, loseSkeleton, chipFallSkeleton;

private:
    void write(bool isWin, int64_t amount);

    engine::Weak<engine::Label> wordLabel;  // in the languages whose letters the amounts' fonts lack
};
