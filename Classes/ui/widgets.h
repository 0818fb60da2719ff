// The small things that every screen is made of, a line each:
//
//   panel->add(ui::label(CFS("bet"), 30, colors::yellow), ui::at(panel, 0.5f, 0.8f));
//   panel->add(ui::textButton(IMG_POPUP_BASE_BTN_ORANGE_PNG, CFS("ok"), {218, 0}, [this] { accept(); },
//                             "ClickAccept_%s"), ui::at(panel, 0.5f, 0.2f));
#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/label.h"
#include "engine/picture.h"
#include "engine/widget.h"
#include "resources/ResourceCatalogue.h"

namespace engine {
class EditBox;
}

namespace ui {

using Action = std::function<void()>;

inline constexpr engine::Color gold{255, 221, 87};  // for money, and for what matters now

// Nobody sees in less what has come or changed under his finger: such a control rests for so many seconds.
inline constexpr float glance = 0.4f;

// Fractions of the screen, or of a node's size, as a point.
engine::Point at(float x, float y);
engine::Point at(engine::Point fractions);
engine::Point at(const engine::Node* node, float x, float y);

// Screens are laid out for a width of 1280. This is by how much the real one is wider, or narrower.
float widthScale();

// An empty node that carries others.
engine::Node* addGroup(engine::Node* parent, int z = 0);

engine::Ref<engine::Sprite> sprite(std::string_view picture, float scale);

// Text in the language's font.
engine::Ref<engine::Label> label(std::string_view text, float size, engine::Color color = {});
engine::Ref<engine::Label> boldLabel(std::string_view text, float size, engine::Color color = {});
// The same, beginning or ending at its place.
engine::Ref<engine::Label> leftLabel(std::string_view text, float size, engine::Color color = {});
engine::Ref<engine::Label> rightLabel(std::string_view text, float size, engine::Color color = {});

// Makes it smaller if it is wider than that.
void fit(engine::Label* label, float width);

// Breaks a text into as few lines as fit the width, all about as long.
void balance(engine::Label* label, float width);
// The same with a text that may be long: in the largest size between both in which it isn't higher than the
// area, or in the smallest, without its end.
void fitLines(engine::Label* label, engine::Size area, float largest, float smallest);

// Colours these words wherever they stand in the text.
void highlight(engine::Label* label, std::string_view words, engine::Color color);

// What a tap on any button does first: its sound, and the report of the click. `report` is a name such as
// "ClickShop_%s", filled with the scene's. Most clicks are of the category "behavior". Without a sound it
// only reports.
void clicked(std::string_view report = "", const char* sound = SOUNDS_CLICK_MP3,
             const std::string& category = "behavior");

// Calls `clicked`, then acts. The action may remove the button, or its whole screen.
engine::Ref<engine::Button> button(std::string_view picture, Action act, std::string_view report = "",
                                   const char* sound = SOUNDS_CLICK_MP3);
// Leaves sound and report to its handler.
engine::Ref<engine::Button> silentButton(std::string_view picture, engine::Widget::Click click);
// Text in the middle of a button, made smaller if it is too long.
engine::Label* addCaption(engine::Node* button, std::string_view text, float size = 30);
// By slices; a side of 0 keeps the picture's.
void stretch(engine::Button* button, engine::Size size);
// Stretched, and with a caption.
engine::Ref<engine::Button> textButton(std::string_view picture, const std::string& text, engine::Size size,
                                       Action act, std::string_view report = "", float fontSize = 30);
engine::Ref<engine::Button> silentTextButton(std::string_view picture, const std::string& text,
                                             engine::Size size, Action act, float fontSize = 30);
// A disabled one is grey.
void enable(engine::Button* button, bool isEnabled);

// For typed text, with a hint until there is some. A side of 0 keeps the picture's.
engine::Ref<engine::EditBox> editBox(engine::Size size, std::string_view picture, std::string_view hint,
                                     float fontSize, int maxLength);

// A plate, stretched by slices; a side of 0 keeps the picture's.
engine::Ref<engine::NineSlice> plate(std::string_view picture, engine::Size size);

// The dark plate of small notices.
engine::Ref<engine::NineSlice> notice(engine::Size size);

// As large as the screen; takes every touch.
engine::Ref<engine::Panel> touchCatcher();
// Darkens what lies behind it, and takes its touches.
engine::Ref<engine::Button> shade(engine::Size size, engine::Widget::Click click = nullptr);

// Places a label whose parent's origin is the middle of a window: 0 left, 1 middle, 2 right. One that is too
// long goes to and fro, at so many points a second.
void scrollText(engine::Label* label, float window, int align, float speed = 80, float pause = 1);

}  // namespace ui
