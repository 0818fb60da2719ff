// The panel at the right edge on which a player picks an amount: a stack of chips that follows his finger,
// the amount above it, and room on its left for the game's own buttons. It is as high as the screen, takes
// every touch, and leaves its lowest 100 points free for a row of buttons that lies above it.
//
//   slider = RaiseSlider::create(scale);
//   slider->setSideButtons({quarterPot, halfPot, allIn});
//   add(slider, ui::at(1, 0));  // its lower right corner
//   slider->setRange(stake, money);
//   send(slider->amount());
#pragma once

#include <functional>
#include <vector>

#include "engine/widget.h"
#include "table/rules/raises.h"

class RaiseSlider : public engine::Panel {
public:
    static constexpr engine::Size sideButtonSize{170, 66};

    enum class Form { wide, narrow };  // narrow: without the room for side buttons

    static engine::Ref<RaiseSlider> create(RaiseScale scale, Form form = Form::wide);
    bool init(RaiseScale scale, Form form);
    void setSideButtons(const std::vector<engine::Ref<engine::Button>>& fromBelow);

    void setRange(int64_t least, int64_t most);  // and back to the bottom, at `least`
    void setAmount(int64_t chips);               // the text only; from `most` on it reads "all in"
    void setPercent(int percent);                // stack and handle only
    void slideTo(int percent);                   // both, as a finger does

    int64_t amount() const { return chosen; }
    int64_t least() const { return leastAmount; }
    int64_t most() const { return mostAmount; }
    bool isAtTop() const { return bar->percent() >= RaiseScale::top; }

    std::function<void()> moved;  // by the player, after the amount has changed; also for a mere touch

    engine::Weak<engine::Slider> bar;
    engine::Weak<engine::Label> amountLabel;
    std::vector<engine::Weak<engine::Sprite>> marks;  // from below

private:
    void addBar();
    void showMarks(int count);

    RaiseScale travel;
    engine::Weak<engine::Sprite> handle;
    int64_t leastAmount = 0, mostAmount = 0, chosen = 0;
};
