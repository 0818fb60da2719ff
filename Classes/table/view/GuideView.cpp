/*
 * Fills a popup with one tall picture inside a framed list, so that a picture longer than the
 * board can be scrolled.
 */
#include "table/view/GuideView.h"

#include <algorithm>

#include "core/ConfigLoader.h"
#include "engine/list.h"
#include "ui/widgets.h"

using namespace engine;

void GuideView::initView(const std::string& picture) {
    constexpr float largestScale = 1.2f, widest = 960;
    setTitle(CFS("txt_guide"));
    setSizeBg(ui::at(0.85f, 0.91f));
    btnOutside->onClick(nullptr);  // a tap beside the rules shan't lose the place

    const auto board =
        ui::plate(IMG_GAME_COMMON_HELP_BOARD_PNG, {0.9f * bgPopup->width(), 0.8f * bgPopup->height()});
    bgPopup->add(board, ui::at(bgPopup, 0.5f, 0.45f));
    const auto list = ListView::create({board->width() - 4, board->height() - 10});
    board->add(list, {2, 5});
    const auto rules = Sprite::create(picture);
    // Only the width sets the scale: in a list 800 wide a picture of 1600 gets 0.5, while one of
    // 400 would get 2 and is held at 1.2. The 1 guards against dividing by a width of zero.
    rules->setScale(std::min(largestScale, std::min(widest, list->width()) / std::max(rules->width(), 1.0f)));
    const auto row = Panel::create({list->width(), (rules->scale() + 0.02f) * rules->height()});
    row->add(rules, row->centre());
    list->append(row);
}
