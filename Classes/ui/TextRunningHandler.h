// Lets a money label count to its new amount:
//
//   TextRunningHandler::create()->handleTextRunning(label, before, now);
//
// A roll lives as long as its label; a newer roll on the same label takes its place. Each start gives back
// false, and does nothing, if both amounts are the same.
#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "engine/label.h"

class TextRunningHandler : public engine::Object {
public:
    static engine::Ref<TextRunningHandler> create();
    bool init() { return true; }

    // Every frame, in about 30 steps or 10.
    bool handleTextRunning(engine::Label* label, int64_t from, int64_t to, const std::string& name = "",
                           bool = false);
    bool handleTextRunningSlot(engine::Label* label, int64_t from, int64_t to, const std::string& name = "",
                               bool = false);
    // Every 0.1 s by `step`; 0 stands for a fiftieth of the target.
    bool handleTextRunning2(engine::Label* label, int64_t from, int64_t to, const std::string& name = "",
                            int64_t step = 0);
    // By random steps, at the target half a second before `duration` ends. From -1: from where it stands.
    // Duration -100: as timed before.
    bool handleTextRunningForTX(engine::Label* label, int64_t from, int64_t to, int steps, float duration,
                                const std::string& name = "", bool thousands = false, int64_t extra = 0);
    void setFinshCallBack(std::function<void()> finished) { finishCallback = std::move(finished); }
    void stopScheduleThis();

private:
    using Tick = void (TextRunningHandler::*)(float seconds);
    bool roll(engine::Label* label, int64_t from, int64_t to, int steps);
    bool start(engine::Label* label, int64_t from, int64_t to, float interval, Tick tick);
    void schedule(float interval, Tick tick);
    void showValue();
    void updateText(float seconds);
    void updateText2(float seconds);
    void updateTextForTX(float seconds);
    void stepAtRandom();

    engine::Weak<engine::Label> label;
    int64_t currentValue = 0, targetValue = 0, step = 0;
    int totalStep = 0, curStep = 0;
    float duration = 0, stepTime = 0, elapsed = 0;
    bool isThousand = false;
    std::function<void()> finishCallback;
};
