// Plates with an icon: a button, and a balance.
#pragma once

#include <cstdint>
#include <string_view>

#include "ui/widgets.h"

namespace ui {

// A button with an icon and a caption; sound and report are left to `click`.
engine::Ref<engine::Button> iconButton(std::string_view picture, std::string_view icon,
                                       const std::string& text, engine::Size size,
                                       engine::Widget::Click click);

// A balance on a plate with a chip at its left end, where its anchor is.
class ChipPlate : public engine::NineSlice {
public:
    bool init(engine::Size size, float fontSize, int64_t chips);
    void setChips(int64_t chips);

    engine::Weak<engine::Label> label;
};

// Keeps an amount in its box and clear of the chip, the box's first child: smaller if it is too long, and
// beside its place `x`, a share of the box's width, if it must.
void fitBesideChip(engine::Label* amount, float x = 0.5f);

}  // namespace ui
