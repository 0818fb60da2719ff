/*
 * Moves a label's number towards a target by a tick that hangs on the label. Each start stores the
 * label, the amounts and the pace; schedule() then hangs up one of three ticks, which changes
 * currentValue, shows it and takes itself off once it equals targetValue. updateText and
 * updateText2 go by a fixed step, updateTextForTX by random ones. The fields describe a single
 * roll, so a handler serves one label at a time.
 */
#include "ui/TextRunningHandler.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>

#include "core/StringUtil.h"
#include "engine/random.h"

namespace {

// One for all, so that the newest roll replaces the one before.
constexpr const char* tickName = "TextRunningHandler";
constexpr float stepsPerSecond = 60;

}  // namespace

engine::Ref<TextRunningHandler> TextRunningHandler::create() {
    return engine::make<TextRunningHandler>();
}

bool TextRunningHandler::handleTextRunning(engine::Label* label, int64_t from, int64_t to, const std::string&,
                                           bool) {
    return roll(label, from, to, 30);
}

bool TextRunningHandler::handleTextRunningSlot(engine::Label* label, int64_t from, int64_t to,
                                               const std::string&, bool) {
    return roll(label, from, to, 10);
}

bool TextRunningHandler::roll(engine::Label* rolled, int64_t from, int64_t to, int steps) {
    const int64_t way = to - from;
    // A way that doesn't divide evenly takes more steps than asked: 0 to 100 in 30 gives a step of
    // 3, so 33 steps reach 99 and the 34th is cut to 100. A short way goes by ones, as the
    // division would give 0 and the roll would never arrive.
    step = std::abs(way) > steps ? way / steps : way > 0 ? 1 : -1;
    return start(rolled, from, to, 0, &TextRunningHandler::updateText);
}

// The default step is a part of the target, not of the way: for 1000 it is 20, so a roll from 900
// takes 5 ticks.
bool TextRunningHandler::handleTextRunning2(engine::Label* rolled, int64_t from, int64_t to,
                                            const std::string&, int64_t givenStep) {
    // It only counts up; a lower amount is there with the first step.
    step = to < from ? to - from : std::max<int64_t>(1, std::abs(givenStep ? givenStep : to / 50));
    return start(rolled, from, to, 0.1f, &TextRunningHandler::updateText2);
}

bool TextRunningHandler::start(engine::Label* rolled, int64_t from, int64_t to, float interval, Tick tick) {
    if (from == to || !rolled) return false;
    label = rolled;
    currentValue = from;
    targetValue = to;
    label->stopActions();
    schedule(interval, tick);
    return true;
}

// The tick keeps the handler alive, and ends with the label. A frame in which no time passes takes no step.
void TextRunningHandler::schedule(float interval, Tick tick) {
    label->every(interval, tickName, [self = engine::Ref<TextRunningHandler>(this), tick](float seconds) {
        if (seconds > 0) (self->*tick)(seconds);
    });
}

// The label is held weakly and may be gone by now. The ticks need no such test, as they run on the
// label itself.
void TextRunningHandler::stopScheduleThis() {
    if (label) label->stopTick(tickName);
}

void TextRunningHandler::showValue() {
    label->setText(StringUtil::formatNumber(currentValue));
}

void TextRunningHandler::updateText2(float) {
    const int64_t next = currentValue + step;
    // Cutting at the target makes both amounts exactly equal in the end, which is what stops the
    // roll.
    currentValue = step > 0 ? std::min(next, targetValue) : std::max(next, targetValue);
    showValue();
    if (currentValue == targetValue) stopScheduleThis();
}

// A step each frame, and more in a long one: a slow screen shows the true amount no later.
void TextRunningHandler::updateText(float seconds) {
    // 0.05 s makes 3 steps; 0.005 s rounds to 0 and still makes one.
    const long steps = std::max(std::lround(seconds * stepsPerSecond), 1L);
    for (long i = 0; i < steps && currentValue != targetValue; ++i) updateText2(seconds);
    if (currentValue == targetValue) label->stopActions();
}

// --- Timed, by random steps

bool TextRunningHandler::handleTextRunningForTX(engine::Label* rolled, int64_t from, int64_t to, int steps,
                                                float seconds, const std::string&, bool thousands,
                                                int64_t extra) {
    if (from == to || !rolled) return false;
    label = rolled;
    if (from != -1) currentValue = from;
    currentValue += extra;
    targetValue = to;
    isThousand = thousands;
    showValue();
    // 2.5 s in 10 steps gives 2 s of rolling, 0.2 s a step. With -100 the pace and curStep stay as
    // they are.
    if (seconds != -100) {
        duration = seconds - 0.5f;
        totalStep = std::max(1, steps);
        stepTime = duration / float(totalStep);
        curStep = 0;
    }
    schedule(0, &TextRunningHandler::updateTextForTX);
    return true;
}

void TextRunningHandler::updateTextForTX(float seconds) {
    elapsed += seconds;
    if (elapsed >= stepTime) {
        elapsed = 0;
        stepAtRandom();
    }
    showValue();
    label->setTag(int(currentValue));
    if (currentValue != targetValue) return;
    label->stopActions();
    stopScheduleThis();
    // Comes last, so that a new roll started by the callback keeps its tick.
    if (finishCallback) finishCallback();
}

// With 1000 to go in 10 steps, the first draws from 1 to 1000 / 10 = 100. Draws may fall short of
// their share, so the last step sets the target itself. A lower target makes the share negative,
// thus 1, and the min below goes straight to the target.
void TextRunningHandler::stepAtRandom() {
    if (++curStep >= totalStep) {
        currentValue = targetValue;
        return;
    }
    const int64_t unit = isThousand ? 1000 : 1;
    const int64_t share = (targetValue - currentValue) / unit / (totalStep - curStep + 1);
    // The upper bound lets the share fit into an int.
    const int64_t most = std::clamp<int64_t>(share, 1, 1'000'000'000);
    currentValue = std::min(targetValue, currentValue + engine::random(1, int(most)) * unit);
}
