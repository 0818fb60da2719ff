// Steps at given seconds, written top to bottom. Every table has one, `timeline`, for the show of its round:
//
//   timeline->at(1.5f, [this] { chiabai(); });
//   timeline->at(7, [this] { thuTienCuaThua(); });
//   timeline->then(1.5f, [this] { timeline->keep(showAnimation(...)); });
//   timeline->then(3.5f, [this] { resetRound(); handleFinishGame(1); });
//
// A node of its own, so nothing that stops the view's actions or ticks stops it. Steps run in the order of
// their seconds, also within one frame; they may add steps, cancel the rest, or close the table.
//
// Change balances in steps, not when a chip lands: a table that is behind runs the steps at once (`finish`)
// and takes the chips away.
#pragma once

#include <functional>
#include <map>
#include <optional>
#include <vector>

#include "engine/node.h"

class Timeline : public engine::Node {
public:
    using Step = std::function<void()>;

    static engine::Ref<Timeline> addTo(engine::Node* parent);

    void at(float seconds, Step step);    // from now; within a step, from that step's second
    void then(float seconds, Step step);  // after the last step so far
    void keep(engine::Node* shown);       // it belongs to the show: `cancel` removes it, if it is still there

    void cancel();
    void finish();  // all steps that are left, now

    bool hasSteps() const { return !steps.empty(); }
    float secondsLeft() const;  // until the last step

protected:
    void left() override;

private:
    double now() const;
    void schedule(double due, Step step);
    void runNext();

    std::multimap<double, Step> steps;  // by the engine's time at which they are due
    std::optional<double> runningStep;  // when it was due
    std::vector<engine::Weak<engine::Node>> kept;
};
