/*
 * Holds the basic widgets and the way a touch becomes a click. The touched() of a button, menu
 * item, check box or slider first updates its own look or value and then passes on to
 * Widget::touched(), which calls the touch handler and, when the touch has ended, the click
 * handler. Buttons, check boxes and the slider's bar draw sprites that aren't in the tree, made by
 * part() and drawn by drawPart(); the states of a menu item and the slider's knob are child nodes
 * instead.
 */
#include "engine/widget.h"

#include <algorithm>
#include <cmath>

#include "engine/src/render/renderer.h"
#include "engine/touch.h"

namespace engine {

namespace {

constexpr Color greyed{110, 110, 110}, darkened = colors::gray;

}  // namespace

// --- Widget

void Widget::setEnabled(bool enabled) {
    if (isEnabled_ == enabled) return;
    isEnabled_ = enabled;
    enabledChanged();
}

void Widget::click(Node* sender) {
    const Click handler = clickHandler;  // it may set another one
    if (handler) handler(sender);
}

// The touch handler runs before the click. Only the ended phase clicks, so a subclass can hold the
// click back by passing cancelled, as ListView does after a drag.
void Widget::touched(const Touch&, TouchPhase phase) {
    const TouchHandler handler = touchHandler;
    if (handler) handler(this, phase);
    if (phase == TouchPhase::ended) click(this);
}

// An empty name gives null, which drawPart() skips, so an absent picture needs no check when
// drawing. A known frame goes before a picture of the same name.
Ref<Sprite> Widget::part(std::string_view name, bool sliced) {
    if (name.empty()) return nullptr;
    const Ref<Sprite> part = sliced ? Ref<Sprite>(NineSlice::create()) : Sprite::create();
    hasFrame(name) ? part->setFrame(name) : part->setPicture(name);
    return part;
}

// The sprite has no place in the tree, so the transform puts it there and is then set back for
// whatever is drawn next. The sprite takes the given size at each draw, so it follows the widget's
// size.
void Widget::drawPart(Renderer& renderer, Sprite* part, Rect place) {
    if (!part || !part->hasPicture()) return;
    const Transform own = renderer.currentTransform();
    renderer.setTransform(own * Transform{.tx = place.left(), .ty = place.bottom()});
    part->setSize(place.size);
    part->draw(renderer);
    renderer.setTransform(own);
}

// --- Button

Ref<Button> Button::create(std::string_view normal, std::string_view pressed, std::string_view disabled) {
    return make<Button>(normal, pressed, disabled);
}

Ref<Button> Button::create(std::string_view normal, Click click) {
    const Ref<Button> button = create(normal);
    button->onClick(std::move(click));
    return button;
}

Button::Button() {
    setAnchor({0.5f, 0.5f});
}

bool Button::init(std::string_view normal, std::string_view pressed, std::string_view disabled) {
    setPicture(normal, pressed, disabled);
    return true;
}

bool Button::hasPicture() const {
    return pictures[normal] && pictures[normal]->hasPicture();
}

void Button::setPicture(std::string_view normal, std::string_view pressed, std::string_view disabled) {
    setNormal(normal);
    setPressed(pressed);
    setDisabled(disabled);
}

void Button::setNormal(std::string_view file) {
    show(normal, file);
    // Written to size_ directly: setSize() would mark the size as the button's own, and later
    // pictures would no longer change it.
    if (!hasOwnSize) size_ = pictures[normal] ? pictures[normal]->size() : Size{};
}

void Button::setPressed(std::string_view file) {
    show(pressed, file);
}
void Button::setDisabled(std::string_view file) {
    show(disabled, file);
}

void Button::show(State state, std::string_view file) {
    pictures[state] = part(file, isSliced);
}

std::string Button::pictureName() const {
    return pictures[normal] ? pictures[normal]->pictureName() : "";
}

// The kind of sprite is fixed when part() makes it, so the pictures present are made again from
// their names.
void Button::setNineSlice(bool slices) {
    if (isSliced == slices) return;
    isSliced = slices;
    for (const State state : {normal, pressed, disabled})
        if (pictures[state]) show(state, std::string(pictures[state]->pictureName()));
}

// Only noted here and applied in draw(), so pictures set later are flipped too.
void Button::setFlipX(bool flip) {
    flipX = flip;
}
void Button::setFlipY(bool flip) {
    flipY = flip;
}

void Button::setSize(Size size) {
    hasOwnSize = true;
    Widget::setSize(size);
}

// A state without a picture of its own falls back to the normal one. Greying is for a button that
// isn't bright and has no disabled picture; one that is only disabled then looks normal. The
// tint's alpha stays, so a faded button stays faded.
void Button::draw(Renderer& renderer) {
    const bool isOff = !isEnabled_ || !isBright;
    Sprite* picture = isOff ? pictures[disabled] : isPressed ? pictures[pressed] : nullptr;
    if (!picture) picture = pictures[normal];
    if (!picture) return;
    picture->setFlipX(flipX);
    picture->setFlipY(flipY);
    const ColorA tint = renderer.currentTint();
    if (!isBright && picture != pictures[disabled])
        renderer.setTint({product({tint.r, tint.g, tint.b}, greyed), tint.a});
    drawPart(renderer, picture, {{}, size_});
    renderer.setTint(tint);
}

void Button::touched(const Touch& touch, TouchPhase phase) {
    // Set before the handlers run. A finger that slides off lets the button up, and one that comes
    // back presses it again.
    isPressed = phase == TouchPhase::began || (phase == TouchPhase::moved && isHit(touch.place));
    Widget::touched(touch, phase);
}

// Removed under the finger, it hears nothing more.
void Button::left() {
    isPressed = false;
    Widget::left();
}

// --- Panel

Ref<Panel> Panel::create(Size size) {
    return make<Panel>(size);
}

Panel::Panel() {
    setTouchable(false);
}

bool Panel::init(Size size) {
    setSize(size);
    return true;
}

// --- Menu

Ref<MenuItem> MenuItem::create(Node* normal, Node* pressed, Node* disabled, Click click) {
    return make<MenuItem>(normal, pressed, disabled, std::move(click));
}

Ref<MenuItem> MenuItem::create(Node* normal, Click click) {
    return create(normal, nullptr, nullptr, std::move(click));
}

MenuItem::MenuItem() {
    setAnchor({0.5f, 0.5f});
}

// The nodes lie on one another at the item's origin, and showState() lets one of them be seen. The
// size comes from the normal one alone.
bool MenuItem::init(Node* normal, Node* pressed, Node* disabled, Click click) {
    passOpacity();
    passColor();
    onClick(std::move(click));
    this->normal = normal;
    this->pressed = pressed;
    this->disabled = disabled;
    if (normal) setSize(normal->size());
    for (Node* state : {normal, pressed, disabled}) {
        if (!state) continue;
        state->setAnchor({});
        add(state, Point{});
    }
    showState(false);
    return true;
}

void MenuItem::showState(bool isPressed) {
    Node* shown = !isEnabled_ ? disabled : isPressed ? pressed : nullptr;
    if (!shown) shown = normal;
    for (Node* state : {normal.get(), pressed.get(), disabled.get()})
        if (state) state->setVisible(state == shown);

    // Normal stands in for a missing pressed node and is darkened to show the press.
    const bool isDark = isPressed && shown == normal && normal;
    // This runs at each move of the finger. Without the check, a second call would save the
    // darkened colour as the real one, and the item would stay dark after release.
    if (isDark == isDarkened || !normal) return;
    isDarkened = isDark;
    if (isDark) color = normal->color();
    normal->setColor(isDark ? darkened : color);
}

void MenuItem::touched(const Touch& touch, TouchPhase phase) {
    // When the touch has ended, this brings back the normal look before the click handler runs.
    showState(phase == TouchPhase::began || (phase == TouchPhase::moved && isHit(touch.place)));
    Widget::touched(touch, phase);
}

void MenuItem::enabledChanged() {
    showState(false);
}

void MenuItem::left() {
    showState(false);
    Widget::left();
}

Ref<Menu> Menu::create(std::vector<Ref<MenuItem>> items) {
    return make<Menu>(std::move(items));
}

bool Menu::init(std::vector<Ref<MenuItem>> items) {
    for (MenuItem* item : items) add(item);
    return true;
}

void Menu::entered() {
    Node::entered();
    // A place of exactly {0, 0} counts as not set, so such a menu is centred in its parent.
    if (place() == Point{} && parent()) setPlace(parent()->centre());
}

// --- Check box

Ref<CheckBox> CheckBox::create(std::string_view background, std::string_view tick) {
    return make<CheckBox>(background, tick);
}

CheckBox::CheckBox() {
    setAnchor({0.5f, 0.5f});
}

bool CheckBox::init(std::string_view background, std::string_view tick) {
    this->background = part(background);
    this->tick = part(tick);
    if (this->background) setSize(this->background->size());
    // Without a background, the tick decides the size.
    if (size() == Size{} && this->tick) setSize(this->tick->size());
    return true;
}

void CheckBox::draw(Renderer& renderer) {
    drawPart(renderer, background, {{}, size_});
    if (!isTicked_ || !tick) return;
    const Size size = tick->size();
    // The tick keeps its own size in the middle: one 24 wide in a box of 40 starts at 8.
    drawPart(renderer, tick, {centre() - size.centre(), size});
}

void CheckBox::touched(const Touch& touch, TouchPhase phase) {
    if (phase == TouchPhase::ended) {
        // Turned over before any handler is called, so the change, touch and click handlers all
        // find the new state.
        isTicked_ = !isTicked_;
        const auto handler = changeHandler;
        if (handler) handler(this, isTicked_);
    }
    Widget::touched(touch, phase);
}

// --- Slider

Ref<Slider> Slider::create(std::string_view bar, std::string_view filled, std::string_view knob) {
    return make<Slider>(bar, filled, knob);
}

Slider::Slider() {
    setAnchor({0.5f, 0.5f});
}

bool Slider::init(std::string_view bar, std::string_view filled, std::string_view knob) {
    this->bar = part(bar, true);
    this->filled = part(filled, true);
    // Without a picture the knob is an empty node, so the lines below need no check for null.
    knob_ = knob.empty() ? Ref<Node>(Node::create()) : Ref<Node>(part(knob));
    knob_->setAnchor({0.5f, 0.5f});
    add(knob_);
    Sprite* widest = this->bar ? this->bar : this->filled;
    // Comes after the knob is made, as setSize() also places it.
    setSize(widest ? widest->size() : Size{});
    return true;
}

void Slider::setSize(Size size) {
    Widget::setSize(size);
    placeKnob();
}

// The value is kept as given and only share() clamps it: 150 with a maximum of 100 draws a full
// bar, and raising the maximum to 300 then draws half.
void Slider::setPercent(int percent) {
    percent_ = percent;
    placeKnob();
}

void Slider::setMaximum(int maximum) {
    maximum_ = maximum;
    placeKnob();
}

float Slider::share() const {
    return maximum_ > 0 ? std::clamp(static_cast<float>(percent_) / maximum_, 0.f, 1.f) : 0;
}

void Slider::placeKnob() {
    // knob_ is null until init() makes it.
    if (knob_) knob_->setPlace({size_.width * share(), size_.height / 2});
}

void Slider::draw(Renderer& renderer) {
    drawPart(renderer, bar, {{}, size_});
    // The filled picture is squeezed to the share rather than cut off; init() makes it
    // nine-sliced.
    if (share() > 0) drawPart(renderer, filled, {{}, {size_.width * share(), size_.height}});
}

// At either end of the bar half the knob lies outside it, and that half can be held too.
bool Slider::isHeldAt(Point world) const {
    return isHit(world) || (knob_ && knob_->isVisible() && knob_->isHit(world));
}

void Slider::tell(SliderEvent event) {
    const auto handler = changeHandler;
    if (handler) handler(this, event);
}

void Slider::touched(const Touch& touch, TouchPhase phase) {
    // Told before the value moves, so the handler can still read the old one.
    if (phase == TouchPhase::began) tell(SliderEvent::down);
    if (phase == TouchPhase::began || phase == TouchPhase::moved) {
        const float way = size_.width > 0 ? std::clamp(fromWorld(touch.place).x / size_.width, 0.f, 1.f) : 0;
        // A width of 200, a touch at 50 and a maximum of 10 give 2.5, rounded to 3. In double, a
        // maximum above 2^24 keeps its exact value, which float couldn't promise.
        const int percent = static_cast<int>(std::lround(static_cast<double>(way) * std::max(0, maximum_)));
        const bool isNew = percent != percent_;
        setPercent(percent);
        if (isNew) tell(SliderEvent::changed);  // its own value wins
    }
    if (phase == TouchPhase::ended) tell(SliderEvent::up);
    if (phase == TouchPhase::cancelled) tell(SliderEvent::cancelled);
    Widget::touched(touch, phase);
}

}  // namespace engine
