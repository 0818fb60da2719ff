// What the lists of the popups share.
#pragma once

#include <string>
#include <string_view>

#include "engine/label.h"
#include "engine/list.h"

class Avatar;

namespace ui {

// Letters on a light sheet.
inline constexpr engine::Color ink{20, 23, 58}, faintInk{84, 92, 150};

// A vertical list in the middle of `area`, so much smaller than it.
engine::ListView* addList(engine::Node* area, engine::Size less);

// A picture over a line of text, in the middle of a light area whose list has no rows.
engine::Node* addEmptyNotice(engine::Node* area, std::string_view picture, const std::string& text);

// The built-in picture with that id, or else the one at the address.
void showAvatar(Avatar* avatar, int id, const std::string& url);

// A built-in avatar that takes no touches; its place is its middle.
engine::Ref<Avatar> rowAvatar(int id, float scale);

// Makes one line of it, and ends it with ".." at that width on a screen of any width.
void cutToLine(engine::Label* label, float width);
// The same, after making it a little smaller.
void fitOrCut(engine::Label* label, float width);

}  // namespace ui
