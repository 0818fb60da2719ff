// What a player taps, drags and types into.
//
//   auto play = Button::create(res, [this](Node*) { playCards(); });
//   panel->add(play, {640, 80});
//
// Setting a widget's value from code never calls its handler. A handler may remove its own widget, or the
// screen.
#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/label.h"
#include "engine/picture.h"

namespace engine {

enum class TouchPhase { began, moved, ended, cancelled };  // cancelled: released outside

// What all widgets share. A hidden or disabled one lets touches through; one of opacity 0 takes them.
class Widget : public Node {
public:
    using Click = std::function<void(Node* sender)>;
    using TouchHandler = std::function<void(Node* sender, TouchPhase phase)>;

    void setTouchable(bool touchable) { isTouchable_ = touchable; }
    bool isTouchable() const { return isTouchable_; }
    void setEnabled(bool enabled);
    bool isEnabled() const { return isEnabled_; }
    void setSwallow(bool swallow) { isSwallowing_ = swallow; }
    bool isSwallowing() const { return isSwallowing_; }
    void setClipping(bool clip) { isClipping_ = clip; }  // cuts children, and their touches, to its rectangle
    bool isClipping() const { return isClipping_; }

    // A touch that began and ends on it. Set anew, not added.
    void onClick(Click handler) { clickHandler = std::move(handler); }
    void click(Node* sender = nullptr);  // as if tapped; without a sender the handler gets null
    void onTouch(TouchHandler handler) { touchHandler = std::move(handler); }

protected:
    friend class Tree;
    // The base calls the handlers.
    virtual void touched(const Touch& touch, TouchPhase phase);
    virtual void enabledChanged() {}
    virtual bool isHeldAt(Point world) const { return isHit(world); }
    // A drag stays its own, also inside a list, and wherever the finger ends.
    virtual bool keepsDrags() const { return false; }

    // Pictures that belong to the widget itself, so that its opacity and colour reach them.
    static Ref<Sprite> part(std::string_view pictureOrFrame, bool sliced = false);  // null without a name
    static void drawPart(Renderer& renderer, Sprite* part, Rect place);

    Click clickHandler;
    TouchHandler touchHandler;
    bool isTouchable_ = true, isEnabled_ = true, isSwallowing_ = true;
};

// Shows a picture for normal, pressed and disabled; an empty one keeps the normal picture. Without any it is
// a plain area of its size.
class Button : public Widget {
public:
    static Ref<Button> create(std::string_view normal = "", std::string_view pressed = "",
                              std::string_view disabled = "");
    static Ref<Button> create(std::string_view normal, Click click);
    Button();
    bool init(std::string_view normal, std::string_view pressed, std::string_view disabled);

    bool hasPicture() const;
    void setPicture(std::string_view normal, std::string_view pressed = "", std::string_view disabled = "");
    void setNormal(std::string_view file);
    void setPressed(std::string_view file);
    void setDisabled(std::string_view file);
    std::string pictureName() const;
    void setNineSlice(bool slices);  // stretches by slices, or plainly
    void setFlipX(bool flip);
    void setFlipY(bool flip);
    bool isFlipX() const { return flipX; }
    bool isFlipY() const { return flipY; }
    void setBright(bool bright) { isBright = bright; }  // off: greyed, still tappable
    void setSize(Size size) override;

protected:
    void draw(Renderer& renderer) override;
    void touched(const Touch& touch, TouchPhase phase) override;
    void left() override;

private:
    enum State { normal, pressed, disabled };
    void show(State state, std::string_view file);

    Ref<Sprite> pictures[3];
    bool isPressed = false, isBright = true, isSliced = false, flipX = false, flipY = false,
         hasOwnSize = false;
};

// A rectangle without a picture. Touch is off; switched on, it blocks.
class Panel : public Widget {
public:
    static Ref<Panel> create(Size size = {});
    Panel();
    bool init(Size size = {});
};

// A button of a Menu: sprites for its states. Without a pressed one it darkens its normal one.
class MenuItem : public Widget {
public:
    static Ref<MenuItem> create(Node* normal, Node* pressed, Node* disabled, Click click);
    static Ref<MenuItem> create(Node* normal, Click click);
    MenuItem();
    bool init(Node* normal, Node* pressed, Node* disabled, Click click);

protected:
    void touched(const Touch& touch, TouchPhase phase) override;
    void enabledChanged() override;
    void left() override;

private:
    void showState(bool isPressed);
    Ref<Node> normal, pressed, disabled;
    Color color;  // of the normal one while it is darkened
    bool isDarkened = false;
};

// Its origin is the centre of its parent; items stand at offsets from it.
class Menu : public Node {
public:
    static Ref<Menu> create(std::vector<Ref<MenuItem>> items = {});
    bool init(std::vector<Ref<MenuItem>> items);

protected:
    void entered() override;
};

class CheckBox : public Widget {
public:
    static Ref<CheckBox> create(std::string_view background, std::string_view tick);
    CheckBox();
    bool init(std::string_view background, std::string_view tick);
    bool isTicked() const { return isTicked_; }
    void setTicked(bool ticked) { isTicked_ = ticked; }
    void onChange(std::function<void(CheckBox* box, bool ticked)> handler) {
        changeHandler = std::move(handler);
    }

protected:
    void draw(Renderer& renderer) override;
    void touched(const Touch& touch, TouchPhase phase) override;

private:
    Ref<Sprite> background, tick;
    bool isTicked_ = false;
    std::function<void(CheckBox*, bool)> changeHandler;
};

enum class SliderEvent { changed, down, up, cancelled };

// A bar, its filled part and a knob; each may be missing. A drag anywhere on it sets the value, in whole
// steps, counted in its own turned space.
class Slider : public Widget {
public:
    static Ref<Slider> create(std::string_view bar, std::string_view filled, std::string_view knob);
    Slider();
    bool init(std::string_view bar, std::string_view filled, std::string_view knob);
    int percent() const { return percent_; }
    void setPercent(int percent);
    int maximum() const { return maximum_; }
    void setMaximum(int maximum);
    Node* knob() const { return knob_; }  // its children move with it
    void onChange(std::function<void(Slider* slider, SliderEvent event)> handler) {
        changeHandler = std::move(handler);
    }
    void setSize(Size size) override;

protected:
    void draw(Renderer& renderer) override;
    void touched(const Touch& touch, TouchPhase phase) override;
    bool isHeldAt(Point world) const override;
    bool keepsDrags() const override { return true; }

private:
    float share() const;  // of the way, 0 to 1
    void placeKnob();
    void tell(SliderEvent event);

    Ref<Sprite> bar, filled;
    Ref<Node> knob_;
    int percent_ = 0, maximum_ = 100;
    std::function<void(Slider*, SliderEvent)> changeHandler;
};

}  // namespace engine
