/*
 * A text field for one or several lines, with a caret, a placeholder and keyboard focus. The text
 * is kept as UTF-8 and the cursor as a byte index that must stand where a character starts.
 * Typing, pasting and erasing meet in changeText, which stores the text, shows it and tells the
 * handler. At most one box has the focus, and the caret is placed just for that one. A label shows
 * the text inside a clipped panel and is shifted there to keep the caret in view.
 */
#include "engine/editbox.h"

#include <SDL.h>

#include <algorithm>
#include <utility>
#include <vector>

#include "engine/src/render/renderer.h"
#include "engine/src/scene/tree.h"
#include "engine/src/text/text.h"
#include "engine/src/text/unicode.h"

namespace engine {

namespace {

constexpr float margin = 18, caretWidth = 2;

Weak<EditBox>& focusedBox() {
    // Never destroyed, so it can still be asked while other static objects are being taken down.
    static auto& box = *new Weak<EditBox>;
    return box;
}

size_t characterCount(std::string_view text) {
    // Counts the bytes that start a character, so a letter of two bytes counts once.
    return std::count_if(text.begin(), text.end(), startsCharacter);
}

size_t before(const std::string& text, size_t place) {
    // Steps over the inner bytes of a character: with one letter of one byte and one of two, 3
    // leads to 1. At 0 it stays where it is.
    if (place > 0) --place;
    while (place > 0 && !startsCharacter(text[place])) --place;
    return place;
}

size_t behind(const std::string& text, size_t place) {
    // The counterpart of before: in the same text 1 leads to 3, and the end stays the end.
    if (place < text.size()) ++place;
    while (place < text.size() && !startsCharacter(text[place])) ++place;
    return place;
}

struct PlaceInLines {
    size_t line = 0;
    float x = 0;
};

// Where a character begins when the text is broken into lines as a label of that width does it.
PlaceInLines placeInLines(std::u32string_view text, size_t character, Typeface& face, float fontSize,
                          float width) {
    std::vector<Letter> letters;
    std::vector<TextLine> lines;
    for (size_t start = 0; start <= character;) {
        const size_t end = std::min(text.find(U'\n', start), text.size()), first = letters.size();
        face.shape(text.substr(start, end - start), int(start), {.size = fontSize}, letters);
        breakLines(text, letters, first, width, lines);
        start = end + 1;
    }
    // Finds the first letter that belongs to this character or a later one.
    size_t next = letters.size();
    while (next > 0 && letters[next - 1].character >= int(character)) --next;
    // Searching from the last line puts a place at a line break at the start of the lower line.
    // The first line begins at letter 0, so the search ends there at the latest.
    PlaceInLines place{lines.size() - 1};
    while (lines[place.line].first > next) --place.line;
    for (size_t i = lines[place.line].first; i < next; ++i) place.x += letters[i].advance;
    return place;
}

std::string clipboard() {
    if (!SDL_WasInit(SDL_INIT_VIDEO)) return "";
    char* text = SDL_GetClipboardText();
    // SDL's text is copied before it is freed, and a null pointer must not reach the string.
    const std::string copy = text ? text : "";
    SDL_free(text);
    return copy;
}

void showKeyboard(bool isShown) {
    if (SDL_WasInit(SDL_INIT_VIDEO)) isShown ? SDL_StartTextInput() : SDL_StopTextInput();
}

// The boxes that a tap would reach, so none under a popup: from the top down, then from the left.
std::vector<EditBox*> boxesInReach() {
    std::vector<EditBox*> boxes;
    std::vector<Widget*> above;
    Tree::visitFromTop([&](Node* node) {
        auto* widget = as<Widget>(node);
        if (!widget || !widget->isVisible() || !widget->isEnabled() || !widget->isTouchable()) return false;
        const Point middle = widget->toWorld(widget->centre());
        auto* box = as<EditBox>(widget);
        // Holds the swallowing widgets visited so far, which lie above this one.
        if (box && std::ranges::none_of(above, [&](Widget* other) { return other->isHit(middle); }))
            boxes.push_back(box);
        // Comes after the test, or a swallowing box would count as covering itself.
        if (widget->isSwallowing()) above.push_back(widget);
        return false;
    });
    std::ranges::sort(boxes, {}, [](EditBox* box) {
        const Point middle = box->toWorld(box->centre());
        // The y axis points up, so the negated value puts the highest box first.
        return std::pair(-middle.y, middle.x);
    });
    return boxes;
}

// After the last one comes the first.
void focusNeighbour(EditBox* box, bool isBackwards) {
    std::vector<EditBox*> boxes = boxesInReach();
    if (isBackwards) std::ranges::reverse(boxes);
    // A box that isn't in the list gets the list's size as index, and the focus then goes to the
    // first entry. Reversing the list makes that the last box.
    const size_t index = std::ranges::find(boxes, box) - boxes.begin();
    // The Ref holds the box while focus runs handlers, which may remove it from the scene.
    if (!boxes.empty()) Ref(boxes[index + 1 < boxes.size() ? index + 1 : 0])->focus();
}

}  // namespace

Ref<EditBox> EditBox::create(Size size, std::string_view background) {
    return make<EditBox>(size, background);
}

EditBox::EditBox() {
    setAnchor({0.5f, 0.5f});
    area = Panel::create();
    area->setClipping(true);
    label = Label::create("", "", fontSize);
    placeholder = Label::create("", "", fontSize);
    placeholder->setTextColor(colors::gray);
    caret = ColorLayer::create(colors::white, Size{caretWidth, fontSize});
    caret->setVisible(false);
    add(area);
    for (Node* node : {static_cast<Node*>(label), static_cast<Node*>(placeholder), caret.get()})
        area->add(node);
}

bool EditBox::init(Size size, std::string_view background) {
    this->background = part(background, true);
    setSize(size);
    return true;
}

// --- Look

void EditBox::setSize(Size size) {
    Widget::setSize(size);
    layOut();
}

void EditBox::setFont(std::string_view font, float size) {
    // Font and size are kept here too, since caretPlace measures the text with them apart from the
    // label.
    this->font = font;
    fontSize = size;
    label->setFont(font);
    label->setFontSize(size);
    showText();
}

void EditBox::setTextColor(Color color) {
    label->setTextColor(color);
    caret->setColor(color);
}

void EditBox::setPlaceholder(std::string_view text) {
    placeholder->setText(text);
    layOut();
}

void EditBox::setPlaceholderFont(std::string_view font, float size) {
    placeholder->setFont(font);
    placeholder->setFontSize(size);
    layOut();
}

void EditBox::setPlaceholderColor(Color color) {
    placeholder->setTextColor(color);
}

void EditBox::setMaxLength(int characters) {
    // Limits what is typed or pasted from now on. A longer text already in the box isn't cut, nor
    // is one given to setText.
    maxLength = characters;
}

void EditBox::setMode(InputMode mode) {
    this->mode = mode;
    layOut();
}

void EditBox::setMasked(bool masked) {
    isMasked = masked;
    showText();
}

void EditBox::draw(Renderer& renderer) {
    drawPart(renderer, background, {{}, size_});
}

// --- Text

void EditBox::setText(std::string_view text) {
    text_ = text;
    // The cursor goes to the end, and the changed handler isn't told, unlike after typing.
    cursor = text_.size();
    showText();
}

std::string EditBox::asShown(size_t bytes) const {
    // The length is in bytes, but a masked text shows one star for a character, so the caret
    // stands right after letters of several bytes too.
    return isMasked ? std::string(characterCount(std::string_view(text_).substr(0, bytes)), '*')
                    : text_.substr(0, bytes);
}

// Several lines hang from the top and break at the area's width. A single line is centred in
// height and never broken, as its width is 0. The label goes back to its unshifted place, and
// showText at the end shifts it again if the box has the focus.
void EditBox::layOut() {
    area->setSize({std::max(0.f, size_.width - 2 * margin), size_.height});
    area->setPlace({margin, 0});
    const bool hasLines = mode == InputMode::anyLines;
    for (Label* text : {label.get(), placeholder.get()}) {
        text->setWidth(hasLines ? area->width() : 0);
        text->setAnchor({0, hasLines ? 1.f : 0.5f});
        text->setPlace({0, hasLines ? size_.height - margin / 2 : size_.height / 2});
    }
    showText();
}

void EditBox::showText() {
    // Must come before showCaret, which reads the label's text, height and line count.
    label->setText(asShown(text_.size()));
    placeholder->setVisible(text_.empty());
    showCaret();
}

// Where the text up to the caret ends, from the label's upper left corner.
Point EditBox::caretPlace(const std::string& shown) const {
    if (mode != InputMode::anyLines) return {Label::create(shown, font, fontSize)->width(), 0};
    // Breaks the whole text, not just the part before the caret, because the rest of a word
    // decides where its line breaks.
    const PlaceInLines place = placeInLines(decode(label->text()), decode(shown).size(), *Typeface::of(font),
                                            fontSize, area->width());
    // An empty text has no lines, hence the division by at least 1.
    const float lineHeight = label->height() / float(std::max(1, label->lineCount()));
    // Blanks may hang beyond the line, so x is held inside the area. Lower lines have a negative
    // y.
    return {std::min(place.x, area->width() - caretWidth), -lineHeight * float(place.line)};
}

// In an area 200 wide, a single line with 230 before the caret moves left by 230 + 2 - 200 = 32,
// which puts the caret at 198, just inside. Without the focus nothing moves, and the label stays
// where layOut put it.
void EditBox::showCaret() {
    if (!isFocused()) return;
    const Point end = caretPlace(asShown(cursor));
    const bool hasLines = mode == InputMode::anyLines;
    caret->setSize({caretWidth, fontSize * 1.1f});
    caret->setAnchor({0, hasLines ? 1.f : 0.5f});

    // What is too long moves, so that the caret is always in view.
    const float left = hasLines ? 0 : std::max(0.f, end.x + caretWidth - area->width());
    const float top = hasLines ? size_.height - margin / 2 : size_.height / 2;
    // In a box 100 high with font size 20, a caret line at -72 gives 26 + 72 - 100 + 18, so the
    // text moves up by 16.
    const float up = hasLines ? std::max(0.f, fontSize * 1.3f - end.y - size_.height + margin) : 0;
    label->setPlace({-left, top + up});
    caret->setPlace({end.x - left, top + up + end.y});
}

// --- Keyboard

EditBox* EditBox::focused() {
    return focusedBox();
}

void EditBox::tell(const std::function<void(EditBox*)>& handler) {
    // The copy lives until the call returns, even if the handler replaces the one stored in the
    // box.
    const auto copy = handler;
    if (copy) copy(this);
}

void EditBox::focus() {
    if (isFocused() || !isEnabled()) return;
    // The other box has to leave first, since its unfocus clears focusedBox and stops the
    // keyboard, both of which are set below.
    if (EditBox* other = focused()) other->unfocus();
    focusedBox() = this;
    cursor = text_.size();
    showKeyboard(true);
    caret->setVisible(true);
    caret->run(forever(sequence(wait(0.5f), hide(), wait(0.5f), show())));
    // Needs focusedBox to be set already, as it does nothing for a box without the focus.
    showCaret();
    tell(began);
}

void EditBox::unfocus() {
    if (!isFocused()) return;
    // Cleared before layOut, whose showCaret would otherwise shift a long text to the caret again.
    focusedBox() = nullptr;
    showKeyboard(false);
    // The blinking would otherwise go on and show the caret again.
    caret->stopActions();
    caret->setVisible(false);
    layOut();  // back to the start of the text
    tell(ended);
}

void EditBox::touched(const Touch& touch, TouchPhase phase) {
    if (phase == TouchPhase::ended) focus();
    Widget::touched(touch, phase);
}

void EditBox::enabledChanged() {
    if (!isEnabled()) unfocus();
}

void EditBox::left() {
    unfocus();
    Widget::left();
}

void EditBox::changeText(std::string text, size_t cursor) {
    // Erasing at either end of the text changes nothing, so it ends here and no handler is told.
    if (text == text_) return;
    text_ = std::move(text);
    this->cursor = cursor;
    showText();
    // A change that comes from within the handler is stored and shown, but not told again, which
    // would never end if the handler changed the text each time.
    if (isTelling || !changed) return;
    isTelling = true;
    const auto handler = changed;
    // Handler and text are both copies, so the handler may set a new text or another handler while
    // it runs.
    handler(this, std::string(text_));
    isTelling = false;
}

void EditBox::typed(std::string_view text) {
    const size_t all = characterCount(text_);
    // Room counts characters: a limit of 5 with 3 in the box leaves 2. Without a limit the number
    // of bytes is enough, as there are never more characters than that.
    size_t room = maxLength <= 0 ? text.size() : all < size_t(maxLength) ? maxLength - all : 0;
    std::string taken;
    for (size_t i = 0; i < text.size();) {
        const size_t start = i++;
        while (i < text.size() && !startsCharacter(text[i])) ++i;
        const std::string_view character = text.substr(start, i - start);
        const bool isDigit = character[0] >= '0' && character[0] <= '9';
        // Without the cast, the bytes of letters beyond ASCII would be negative where char is
        // signed, and would pass for control characters.
        const bool isControl = static_cast<unsigned char>(character[0]) < ' ' || character[0] == 127;
        const bool isWanted = mode == InputMode::numeric    ? isDigit
                              : mode == InputMode::anyLines ? !isControl || character[0] == '\n'
                                                            : !isControl;
        // Skips one character and not the rest, so pasting "1a2" into a numeric box gives "12".
        if (!isWanted || room == 0) continue;
        taken += character;
        --room;
    }
    changeText(text_.substr(0, cursor) + taken + text_.substr(cursor), cursor + taken.size());
}

// Cases that return have shown the caret through changeText or need no update. Those that merely
// move the cursor break out to showCaret at the end.
void EditBox::pressed(Key key) {
    const auto erase = [this](size_t from, size_t to) {
        changeText(text_.substr(0, from) + text_.substr(to), from);
    };
    switch (key) {
        case Key::back:
            return unfocus();
        case Key::backspace:
            return erase(before(text_, cursor), cursor);
        case Key::erase:
            return erase(cursor, behind(text_, cursor));
        case Key::paste:
            // Pasted text goes through typed, so the mode and the length limit apply to it as
            // well.
            return typed(clipboard());
        case Key::tab:
        case Key::shiftTab:
            return focusNeighbour(this, key == Key::shiftTab);
        case Key::left:
            cursor = before(text_, cursor);
            break;
        case Key::right:
            cursor = behind(text_, cursor);
            break;
        case Key::home:
            cursor = 0;
            break;
        case Key::end:
            cursor = text_.size();
            break;
        case Key::other:
            return;
        case Key::enter:
            if (mode == InputMode::anyLines) return typed("\n");
            // Without a handler for it, Enter gives up the focus. With one, the box keeps the
            // focus unless the handler takes it away.
            return returned ? tell(returned) : unfocus();
    }
    showCaret();
}

}  // namespace engine
