/*
 * Builds a message box over a dimmed layer that catches touches: init makes the panel and its
 * label, setMessage fills the label, and setType makes the buttons and starts the entrance. A tap
 * or the end of the countdown goes through the handler of that button to press, which runs the
 * stored callback and then closes the dialog. The message is kept apart from the label, so that
 * setType can see whether some of it was cut. Set the message before the type, and the type before
 * the countdown, as each step reads what the one before it left.
 */
#include "ui/DialogUtil.h"

#include <algorithm>

#include "core/SoundManager.h"
#include "core/StringUtil.h"
#include "engine/application.h"
#include "engine/format.h"
#include "ui/Sheet.h"
#include "ui/widgets.h"

namespace {

constexpr float messageSize = 30, smallestMessage = 18;
constexpr float messageMargin = 25;
constexpr engine::Point largestPanel{0.9f, 0.85f};  // of the screen, for a message that needs it
constexpr int longestMessage = 2000;                // bytes; it may be another player's
constexpr float buttonWidth = 0.17f;                // of the screen

struct ButtonLook {
    const char* picture;
    float place;  // of its middle, in steps from the panel's
};
// By type. Steps are a button and a gap wide.
const std::vector<ButtonLook> layouts[] = {
    {{IMG_POPUP_BASE_BTN_ORANGE_PNG, 0}},
    {{IMG_POPUP_BASE_BTN_BLUE_PNG, -0.5f}, {IMG_POPUP_BASE_BTN_ORANGE_PNG, 0.5f}},
    {{IMG_POPUP_BASE_BTN_BLUE_PNG, -1},
     {IMG_POPUP_BASE_BTN_GREEN_PNG, 0},
     {IMG_POPUP_BASE_BTN_ORANGE_PNG, 1}},
};
// By type as well: the free space between neighbours. It needs as many entries as layouts, whose
// length alone guards the index.
constexpr float gaps[] = {0, 20, 10};

}  // namespace

engine::Ref<DialogUtil> DialogUtil::create() {
    return engine::make<DialogUtil>();
}

bool DialogUtil::init() {
    add(ui::touchCatcher());
    const auto dim = engine::ColorLayer::create({0, 0, 0, 255});
    dim->setOpacity(0);
    dim->run(engine::fadeTo(0.3f, 120));
    add(dim);

    const engine::Point size = ui::at(0.55f, 0.5f);
    const auto panel = Sheet::withCrest({size.x, size.y});
    add(panel, ui::at(0.5f, 0.5f));
    bgDialog = panel;
    // Here the default of 580 can only shrink: a panel 700 wide has room for 650 and keeps 580,
    // while one 600 wide gives 550.
    messageWidth = std::min(messageWidth, size.x - 2 * messageMargin);

    const auto message = engine::Label::create("", "", messageSize);
    message->setTextColor(engine::colors::black);
    message->setAlign(engine::Align::centre);
    panel->add(message);
    lbMessage = message;
    fitMessage();
    return true;
}

void DialogUtil::setMessage(const std::string& text) {
    // Cut before it is stored, so that setType compares the label with the shortened text.
    message = StringUtil::cutString(text, longestMessage);
    fitMessage();
}

// It ends above the buttons.
void DialogUtil::fitMessage() {
    lbMessage->setPlace(ui::at(bgDialog, 0.5f, 0.65f));
    // Starts from the whole message each time, as an earlier fit may have left less of it in the
    // label and a larger panel can show more.
    lbMessage->setText(message);
    ui::fitLines(lbMessage, {messageWidth, bgDialog->height() * 0.58f}, messageSize, smallestMessage);
}

// Takes the full width of the new panel, without the cap of 580: 800 gives 750 for the text. Only
// the message is laid out again here; buttons get their places from the panel's size when they are
// added.
void DialogUtil::setBgContenSize(engine::Size size) {
    bgDialog->setSize(size);
    messageWidth = size.width - 2 * messageMargin;
    fitMessage();
}

void DialogUtil::setType(DIALOG_TYPE type, const std::string& text1, const std::string& text2,
                         const std::string& text3) {
    const size_t index = size_t(type);
    if (type == DIALOG_TYPE::THREE_BUTTONS) {
        const engine::Point size = ui::at(0.6f, 0.5f);
        setBgContenSize({size.x, size.y});
    }
    // The label differs from the message if fitting had to drop text. The wider panel for three
    // buttons is tried before this, so the largest one comes only when that was still too small.
    if (lbMessage->text() != message) {
        const engine::Point size = ui::at(largestPanel);
        setBgContenSize({size.x, size.y});
    }
    // Ties each button to its fields, text and handler by position. The references let the loop
    // fill the dialog's own members. It holds the handler and not the callback, so a callback may
    // still be set after setType: it is read at the press.
    struct Slot {
        engine::Weak<engine::Button>& button;
        engine::Weak<engine::Label>& label;
        const std::string& text;
        void (DialogUtil::*press)(engine::Node*);
    };
    const Slot slots[] = {{btn1, lbBtn1, text1, &DialogUtil::onBtn1Click},
                          {btn2, lbBtn2, text2, &DialogUtil::onBtn2Click},
                          {btn3, lbBtn3, text3, &DialogUtil::onBtn3Click}};
    const float width = ui::at(buttonWidth, 0).x;
    // The index is checked first, so a type beyond the table makes no buttons and neither layouts
    // nor gaps is read past its end.
    for (size_t i = 0; index < std::size(layouts) && i < layouts[index].size(); ++i) {
        const ButtonLook& look = layouts[index][i];
        // The silent kind, because press plays the click sound itself, for the countdown too.
        const auto button = ui::silentButton(
            look.picture, [this, press = slots[i].press](engine::Node* sender) { (this->*press)(sender); });
        ui::stretch(button, {width, 0});
        const engine::Point middle = ui::at(bgDialog, 0.5f, 0.2f);
        // Two buttons 200 wide with a gap of 20 make a step of 220, so their middles lie 110 to
        // either side and 20 stays free between them.
        bgDialog->add(button, middle + engine::Point{look.place * (width + gaps[index]), 0});
        slots[i].button = button;
        slots[i].label = ui::addCaption(button, slots[i].text);
    }

    rest(ui::glance);
    bgDialog->passOpacity();
    bgDialog->setScale(0);
    bgDialog->setOpacity(0);
    bgDialog->run(engine::together(engine::backOut(engine::scaleTo(0.2f, 1)), engine::fadeIn(0.2f)));
}

// Counts buttons from 1. Null comes back for another number or for a button that this type has not
// made. A height of 0 keeps the present one, so {260, 0} changes the width alone.
engine::Button* DialogUtil::setButtonContentSize(engine::Size size, int which) {
    if (which < 1 || which > 3) return nullptr;
    engine::Button* const button = which == 1 ? btn1 : which == 2 ? btn2 : btn3;
    engine::Label* const label = which == 1 ? lbBtn1 : which == 2 ? lbBtn2 : lbBtn3;
    if (!button) return nullptr;
    button->setSize({size.width, size.height ? size.height : button->height()});
    label->setPlace(button->centre());
    return button;
}

// Closes without running a callback. The place comes from the panel's present size, so size the
// panel first. A button 60 wide has its middle 15 inside the edge, and 15 of it stands out.
void DialogUtil::addButtonClose() {
    if (!bgDialog) return;
    const auto close = ui::button(
        IMG_POPUP_BASE_BTN_CLOSE_PNG, [this] { onClose(); }, "", SOUNDS_CLOSE_POPUP_MP3);
    bgDialog->add(close,
                  {bgDialog->width() - close->width() * 0.25f, bgDialog->height() - close->height() * 0.25f});
}

void DialogUtil::setTimeCountDown(int seconds, DIALOG_TYPE type) {
    timeCountDown = std::max(1, seconds);
    struct {
        engine::Label* label;
        void (DialogUtil::*press)(engine::Node*);
    } const lastButtons[] = {{lbBtn1, &DialogUtil::onBtn1Click},
                             {lbBtn2, &DialogUtil::onBtn2Click},
                             {lbBtn3, &DialogUtil::onBtn3Click}};
    const size_t index = size_t(type);
    if (index >= std::size(lastButtons) || !lastButtons[index].label) return;
    const auto [label, press] = lastButtons[index];
    // Keeps the plain caption, so that each second is built from it and the numbers don't pile up:
    // 3 seconds on "OK" give "OK (3)", "OK (2)", "OK (1)", and then the press.
    const auto show = [this, label, text = label->text()] {
        label->setText(engine::format("%s (%d)", text, timeCountDown));
        ui::fit(label, label->parent()->width() - 20);
    };
    show();
    label->run(engine::repeat(timeCountDown, engine::sequence(engine::wait(1), [this, show, press] {
                                  if (--timeCountDown > 0) return show();
                                  (this->*press)(nullptr);
                              })));
}

void DialogUtil::onBtn1Click(engine::Node*) {
    press(callBack1);
}
void DialogUtil::onBtn2Click(engine::Node*) {
    press(callBack2);
}
void DialogUtil::onBtn3Click(engine::Node*) {
    press(callBack3);
}

// Takes the callback by value: the copy stays whole even if the action sets other callbacks. If
// the action has already removed the dialog, onClose finds no parent and lays no guard.
void DialogUtil::press(Action action) {
    const engine::Ref<DialogUtil> alive = this;  // the action may clear the whole screen
    SoundManager::playSFX(SOUNDS_CLICK_MP3, false);
    if (action) action();
    onClose();
}

void DialogUtil::onClose() {
    if (engine::Node* const host = parent()) {
        const auto guard = ui::touchCatcher();  // for what he now sees again where he has tapped
        constexpr float rim = 50;               // the close button stands out, and a finger wanders
        guard->setSize({bgDialog->width() + rim, bgDialog->height() + rim});
        guard->setPlace(bgDialog->box().origin);
        guard->run(engine::sequence(engine::wait(ui::glance), engine::removeSelf()));
        // The guard goes to the parent, since this dialog is about to leave, and takes the same z.
        host->add(guard, z());
    }
    remove();
}
