/*
 * Makes the labels, buttons, plates and touch layers that screens are put together from, and fits
 * text into them. The button makers build on each other: silentButton adds the pressed look,
 * `button` adds sound and report through `clicked`, and textButton adds size and caption. Text is
 * fitted by measuring the label, so a label needs its final text and font size first, and a button
 * its final size before its caption. Nothing is kept between calls; what a widget needs later is
 * captured in its handlers.
 */
#include "ui/widgets.h"

#include <algorithm>

#include "core/SoundManager.h"
#include "core/StringUtil.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/editbox.h"
#include "engine/format.h"
#include "tracking/VUQSocketIO.h"

namespace ui {

engine::Point at(float x, float y) {
    const engine::Size screen = engine::screenSize();
    return {x * screen.width, y * screen.height};
}

engine::Point at(engine::Point fractions) {
    return at(fractions.x, fractions.y);
}

engine::Point at(const engine::Node* node, float x, float y) {
    return {x * node->width(), y * node->height()};
}

float widthScale() {
    constexpr float designWidth = 1280;
    return engine::screenSize().width / designWidth;
}

// The parent holds the group, so the returned pointer is good only as long as the group stays
// there.
engine::Node* addGroup(engine::Node* parent, int z) {
    const auto group = engine::Node::create();
    parent->add(group, z);
    return group;
}

engine::Ref<engine::Sprite> sprite(std::string_view picture, float scale) {
    auto made = engine::Sprite::create(picture);
    made->setScale(scale);
    return made;
}

engine::Ref<engine::Label> label(std::string_view text, float size, engine::Color color) {
    auto label = engine::Label::create(text, getLanguageFont(), size);
    label->setTextColor(color);
    label->setAlign(engine::Align::centre);
    return label;
}

engine::Ref<engine::Label> boldLabel(std::string_view text, float size, engine::Color color) {
    auto bold = label(text, size, color);
    bold->setBold(true);
    return bold;
}

// The anchor makes the label begin at its place; the alignment does the same for the lines within
// it.
engine::Ref<engine::Label> leftLabel(std::string_view text, float size, engine::Color color) {
    auto left = label(text, size, color);
    left->setAnchor({0, 0.5f});
    left->setAlign(engine::Align::left);
    return left;
}

engine::Ref<engine::Label> rightLabel(std::string_view text, float size, engine::Color color) {
    auto right = label(text, size, color);
    right->setAnchor({1, 0.5f});
    right->setAlign(engine::Align::right);
    return right;
}

void fit(engine::Label* label, float width) {
    const float wanted = label->width();
    // Set back to 1 when the text fits, so a label can be fitted again after a shorter text. A
    // label 300 wide in a room of 240 gets 0.8.
    label->setScale(wanted > width ? width / wanted : 1);
}

void balance(engine::Label* label, float width) {
    label->setMaxWidth(width);
    const int lines = label->lineCount();
    // Halves the range until it is 8 or less: `width` keeps the line count, `narrow` is too small
    // for it. From 400 with two lines it tries 200; if that takes three, it goes on between 200
    // and 400.
    for (float narrow = 0; width - narrow > 8;) {
        const float middle = (narrow + width) / 2;
        label->setMaxWidth(middle);
        (label->lineCount() > lines ? narrow : width) = middle;
    }
    // The last width tried may have been one that adds a line, so the good one is set again.
    label->setMaxWidth(width);
}

void fitLines(engine::Label* label, engine::Size area, float largest, float smallest) {
    // Trying a size also applies it, so the label is ready as soon as one fits.
    const auto fits = [&](float size) {
        label->setFontSize(size);
        balance(label, area.width);
        return label->height() <= area.height;
    };
    // From 30 down to 25 this tries 30, 28 and 26; the smallest size is left to the loop below,
    // which may also cut the text.
    for (float size = largest; size > smallest; size -= 2) {
        if (fits(size)) return;
    }
    // Each round asks for nine tenths of the bytes: 100, then 90, then 81. It gives up at 10 bytes
    // or fewer, even if the text is still too high.
    while (!fits(smallest) && label->text().size() > 10) {
        label->setText(StringUtil::cutString(label->text(), int(label->text().size()) * 9 / 10));
    }
}

// The label counts characters, the text bytes.
void highlight(engine::Label* label, std::string_view words, engine::Color color) {
    // In UTF-8 every byte of a character after its first has the form 10xxxxxx. Skipping those
    // counts "é", two bytes long, as one.
    const auto characters = [](std::string_view text) {
        return int(std::ranges::count_if(text, [](unsigned char byte) { return (byte & 0xC0) != 0x80; }));
    };
    const std::string_view text = label->text();
    // An empty search text would be found everywhere without moving on, and the loop would never
    // end.
    for (size_t found = 0; !words.empty() && (found = text.find(words, found)) != text.npos;) {
        const int first = characters(text.substr(0, found));
        for (int i = 0; i < characters(words); ++i) label->setLetterColor(first + i, color);
        found += words.size();
    }
}

void clicked(std::string_view report, const char* sound, const std::string& category) {
    if (sound) SoundManager::playSFX(sound, false);
    if (report.empty()) return;
    VUQSocketIO::getInstance()->emitSIOCCC(category, engine::format(report, session().getCurrentSceneName()));
}

engine::Ref<engine::Button> silentButton(std::string_view picture, engine::Widget::Click click) {
    auto made = engine::Button::create(picture, std::move(click));
    made->onTouch([](engine::Node* pressed, engine::TouchPhase phase) {
        // A moving finger keeps the pressed look. Any phase but `began` then restores the default
        // colour, so a tint of the button's own is lost after a touch.
        if (phase == engine::TouchPhase::moved) return;
        pressed->setColor(phase == engine::TouchPhase::began ? engine::Color{200, 200, 200}
                                                             : engine::Color{});
    });
    return made;
}

engine::Ref<engine::Button> button(std::string_view picture, Action act, std::string_view report,
                                   const char* sound) {
    // The report is copied because the view may not outlive this call; the sound is kept as a bare
    // pointer and has to. `clicked` runs first, so the report names the scene of the tap even if
    // the action changes it.
    return silentButton(picture, [act = std::move(act), report = std::string(report), sound](engine::Node*) {
        clicked(report, sound);
        if (act) act();
    });
}

engine::Label* addCaption(engine::Node* node, std::string_view text, float size) {
    const auto caption = label(text, size);
    node->add(caption, at(node, 0.5f, 0.52f));
    // Leaves 10 at each side: a button 218 wide gives its caption 198.
    fit(caption, node->width() - 20);
    return caption;
}

void stretch(engine::Button* button, engine::Size size) {
    button->setNineSlice(true);
    button->setSize(
        {size.width ? size.width : button->width(), size.height ? size.height : button->height()});
}

engine::Ref<engine::Button> textButton(std::string_view picture, const std::string& text, engine::Size size,
                                       Action act, std::string_view report, float fontSize) {
    auto made = button(picture, std::move(act), report);
    // Before the caption, which is placed and fitted by the button's size at that moment.
    stretch(made, size);
    addCaption(made, text, fontSize);
    return made;
}

engine::Ref<engine::Button> silentTextButton(std::string_view picture, const std::string& text,
                                             engine::Size size, Action act, float fontSize) {
    // With an empty report and no sound, `clicked` does nothing, and only the action is left.
    auto made = button(picture, std::move(act), "", nullptr);
    stretch(made, size);
    addCaption(made, text, fontSize);
    return made;
}

void enable(engine::Button* button, bool isEnabled) {
    button->setEnabled(isEnabled);
    button->setBright(isEnabled);
}

engine::Ref<engine::EditBox> editBox(engine::Size size, std::string_view picture, std::string_view hint,
                                     float fontSize, int maxLength) {
    // The plate is made only to learn the size, with sides of 0 taken from the picture. Without a
    // picture both sides must be given.
    auto box = engine::EditBox::create(picture.empty() ? size : plate(picture, size)->size(), picture);
    box->setFont(getLanguageFont(), fontSize);
    box->setPlaceholderFont(getLanguageFont(), fontSize);
    box->setPlaceholder(hint);
    box->setMaxLength(maxLength);
    return box;
}

engine::Ref<engine::NineSlice> plate(std::string_view picture, engine::Size size) {
    auto made = engine::NineSlice::create(picture);
    made->setSize({size.width ? size.width : made->width(), size.height ? size.height : made->height()});
    return made;
}

engine::Ref<engine::NineSlice> notice(engine::Size size) {
    auto made = plate(IMG_COMMON_TIP_BOARD_PNG, size);
    made->setColor({16, 18, 44});
    return made;
}

engine::Ref<engine::Panel> touchCatcher() {
    auto catcher = engine::Panel::create(engine::screenSize());
    catcher->setTouchable(true);
    return catcher;
}

engine::Ref<engine::Button> shade(engine::Size size, engine::Widget::Click click) {
    // Not a silentButton, so the shade doesn't change colour under a finger.
    auto made = engine::Button::create(IMG_COMMON_BKG_BLACK_PNG, std::move(click));
    made->setSize(size);
    return made;
}

void scrollText(engine::Label* label, float window, int align, float speed, float pause) {
    // For a label anchored at its middle. 500 wide in a window of 300, `end` is 100: at 100 its
    // beginning shows, at -100 its end. For a label 100 wide `end` is -100, which puts it at the
    // left edge.
    const float width = label->width() * label->scaleX(), end = (width - window) / 2;
    // Ends a run from an earlier call, which would otherwise go on moving the label; other actions
    // on it stop too.
    label->stopActions();
    if (width > window) {
        const float seconds = width / speed;
        label->setX(end);
        label->run(engine::forever(
            engine::sequence(engine::wait(pause), engine::moveTo(seconds, {-end, label->place().y}),
                             engine::wait(pause), engine::moveTo(seconds, {end, label->place().y}))));
        return;
    }
    label->setX(align == 0 ? end : align == 1 ? 0 : -end);
}

}  // namespace ui
