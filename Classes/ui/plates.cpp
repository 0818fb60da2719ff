/*
 * Builds buttons and balance plates that keep a fixed room at the left for an icon and shrink
 * their text to the rest. The places are worked out from the given size, so text has to be fitted
 * again when it changes, as setChips does.
 */
#include "ui/plates.h"

#include <algorithm>

#include "core/StringUtil.h"
#include "core/Util.h"
#include "ui/widgets.h"

namespace ui {
namespace {

constexpr float iconRoom = 76, captionMargin = 16;  // of a button
constexpr float chipRoom = 58, amountMargin = 12;   // of a plate

}  // namespace

engine::Ref<engine::Button> iconButton(std::string_view picture, std::string_view icon,
                                       const std::string& text, engine::Size size,
                                       engine::Widget::Click click) {
    const auto made = silentButton(picture, std::move(click));
    stretch(made, size);
    const auto caption = Util::addButtonNameSprite(made, std::string(icon), text, 30);
    made->children().front()->setPlace({iconRoom * 0.58f, size.height * 0.54f});
    // Needs a real width, not the 0 that `stretch` accepts. A width of 218 leaves 218 - 76 - 16 =
    // 126 for the caption, centred at 139.
    const float room = size.width - iconRoom - captionMargin;
    caption->setAnchor({0.5f, 0.5f});
    caption->setX(iconRoom + room / 2);
    fit(caption, room);
    return made;
}

bool ChipPlate::init(engine::Size size, float fontSize, int64_t chips) {
    NineSlice::init(IMG_POPUP_PROFILE_BTN_CHIP_PNG, size);
    setAnchor({0, 0.5f});
    add(engine::Sprite::create(IMG_GAMELIST_IC_CHIP_PNG), {chipRoom / 2, size.height / 2});
    const auto amount = ui::boldLabel("", fontSize);
    add(amount, {(chipRoom + size.width - amountMargin) / 2, size.height * 0.52f});
    // Must be set before setChips, which writes through it.
    label = amount;
    setChips(chips);
    return true;
}

void ChipPlate::setChips(int64_t chips) {
    label->setText(StringUtil::formatNumber(chips));
    fit(label, width() - chipRoom - amountMargin);
}

void fitBesideChip(engine::Label* amount, float x) {
    const engine::Node* const box = amount->parent();
    const float left = box->children().front()->box().right() + 3, right = box->width() - amountMargin;
    fit(amount, right - left);
    const float half = amount->box().size.width / 2;
    // In a box 200 wide with the chip ending at 50, the amount may lie between 53 and 188. One 120
    // wide, wanted at 100, moves to 113 so that its left edge stays at 53.
    amount->setX(std::max(std::min(x * box->width(), right - half), left + half));
}

}  // namespace ui
