/*
 * Builds the panel and keeps the slider's percent, the chosen amount and the stack of chips with
 * its handle in step. A finger on the slider runs slideTo(), which turns the percent through the
 * RaiseScale into a count of visible chips and an amount, and then `moved` is called. setRange()
 * stores the limits on which both the amount's text and slideTo() depend, so a new range has to be
 * set before the player slides.
 */
#include "table/bets/RaiseSlider.h"

#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "engine/application.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr const char* handlePicture = "img/game/shan2/slide_handle.png";

constexpr float widePanelWidth = 384, narrowPanelWidth = 180, sideButtonsX = 112;
constexpr Rect wideAmountBox{{27, 622}, {335, 72}}, narrowAmountBox{{12, 622}, {160, 72}};
constexpr float amountMargin = 10;
// These count from the panel's right edge.
constexpr Rect sliderWell{{-168, 116}, {104, 484}};
constexpr float handleX = -44;
constexpr float sliderTravel = 468, touchWidth = 190;  // the finger may be on the well or on the handle
constexpr float lowestMark = 144, markStep = 15.6f;
constexpr int scaleLines = 10;

}  // namespace

Ref<RaiseSlider> RaiseSlider::create(RaiseScale scale, Form form) {
    return make<RaiseSlider>(scale, form);
}

bool RaiseSlider::init(RaiseScale scale, Form form) {
    travel = scale;
    Panel::init({form == Form::wide ? widePanelWidth : narrowPanelWidth, screenSize().height});
    setAnchor({1, 0});
    setTouchable(true);
    add(ui::plate(IMG_GAME_SHAN2_BG_SLIDE_SHAN2_PNG, size()), centre());

    const Rect amountBox = form == Form::wide ? wideAmountBox : narrowAmountBox;
    const auto box = ui::plate(IMG_GAME_SHAN2_BG_CHIP_PNG, amountBox.size);
    box->setColor({30, 32, 70});
    add(box, amountBox.centre());
    const auto label = ui::label("", 40, ui::gold);
    box->add(label, box->centre());
    amountLabel = label;

    addBar();
    // Needs the label and the bar, so it comes last. It also lifts the handle from y 0, where
    // addBar() left it.
    setRange(0, 0);
    return true;
}

// The pictures of well and chips lie on their side.
void RaiseSlider::addBar() {
    const auto addUpright = [this](Node* node, Point place) {
        node->setRotation(-90);
        add(node, place);
    };
    const Point middle = sliderWell.centre() + Point{width(), 0};
    addUpright(ui::plate(IMG_GAME_SHAN2_BG_SLIDE_PNG, {sliderWell.size.height, sliderWell.size.width}),
               middle);
    for (int i = 1; i <= scaleLines; ++i) {
        // Dividing by 11 keeps both ends of the well free: the lines stand 44 apart, from 160 to
        // 556.
        const float y = sliderWell.bottom() + sliderWell.size.height * float(i) / (scaleLines + 1);
        add(Sprite::create(IMG_GAME_SHAN2_LINE_PNG), {middle.x, y});
    }
    for (int i = 0; i < RaiseScale::mostMarks; ++i) {
        const auto mark = Sprite::create(IMG_GAME_SHAN2_CHIP_SLIDE_PNG);
        addUpright(mark, {middle.x, lowestMark + markStep * float(i)});
        marks.push_back(mark);
    }
    const auto knob = Sprite::create(handlePicture);
    add(knob, {width() + handleX, 0});
    handle = knob;

    const auto slider = Slider::create("", "", "");
    slider->setSize({sliderTravel, touchWidth});
    slider->setAnchor({0.5f, 0.5f});
    slider->onChange([this](Slider*, SliderEvent event) {
        if (event == SliderEvent::changed) slideTo(bar->percent());
        if (moved) moved();
    });
    // The touch strip reaches from 180 points left of the panel's right edge to 10 beyond it, and
    // so covers both well and handle.
    addUpright(slider, {width() - touchWidth / 2 + 10, middle.y});
    bar = slider;
}

void RaiseSlider::setSideButtons(const std::vector<Ref<Button>>& fromBelow) {
    const float lowest = sliderWell.bottom() + sideButtonSize.height / 2;
    const float span = sliderWell.size.height - sideButtonSize.height;
    // Three buttons stand at 149, 358 and 567, the outer ones flush with the ends of the well. One
    // button alone would divide by 0, so the divisor is at least 1.
    const float step = span / std::max(float(fromBelow.size()) - 1, 1.f);
    for (size_t i = 0; i < fromBelow.size(); ++i) add(fromBelow[i], {sideButtonsX, lowest + step * float(i)});
}

void RaiseSlider::setRange(int64_t least, int64_t most) {
    // The limits go first, since setAmount() compares with `mostAmount`.
    leastAmount = least;
    mostAmount = most;
    setAmount(least);
    setPercent(RaiseScale::bottom);
    // Replaces the count that setPercent() has just set, so that one chip lies there at the
    // bottom.
    showMarks(1);
}

void RaiseSlider::setAmount(int64_t chips) {
    chosen = chips;
    amountLabel->setText(chips >= mostAmount ? CFS("show_lb_allin") : StringUtil::formatMoneyNumber(chips));
    // An earlier long text may have left the label shrunk, so fitting starts from full size. The
    // wide form leaves 335 - 20 = 315 points.
    amountLabel->setScale(1);
    ui::fit(amountLabel, amountLabel->parent()->width() - 2 * amountMargin);
}

void RaiseSlider::setPercent(int percent) {
    showMarks(travel.marksAt(percent));
    bar->setPercent(std::clamp(percent, RaiseScale::bottom, RaiseScale::top));
    // Read back from the bar after clamping, so the handle stays between the lowest and the
    // highest chip even if `percent` is out of range.
    const float share = float(bar->percent() - RaiseScale::bottom) / (RaiseScale::top - RaiseScale::bottom);
    handle->setY(lowestMark + share * markStep * (RaiseScale::mostMarks - 1));
}

void RaiseSlider::slideTo(int percent) {
    setPercent(percent);
    setAmount(travel.amountAt(percent, leastAmount, mostAmount));
}

void RaiseSlider::showMarks(int count) {
    for (int i = 0; i < std::ssize(marks); ++i) marks[size_t(i)]->setVisible(i < count);
}
