/*
 * Makes room for a tick box inside a finished button, moving and fitting its captions.
 */
#include "table/bets/HeldChoices.h"

#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr float tickBoxMargin = 12;

}  // namespace

Sprite* addTickBox(Node* button, float scale) {
    const auto box = ui::sprite(IMG_GAME_SHAN2_TICK_BG_PNG, scale);
    // Example: a button 200 wide with a box 40 wide gives boxRight 52 and room 136, so the caption
    // is centred at 120.
    const float boxRight = tickBoxMargin + scale * box->width();
    const float room = button->width() - boxRight - tickBoxMargin;
    for (auto& child : button->children()) {
        Label* const caption = as<Label>(child);
        if (!caption) continue;
        caption->setX(boxRight + room / 2);
        ui::fit(caption, room - 4);
    }
    button->add(box, {(tickBoxMargin + boxRight) / 2, 0.52f * button->height()});

    const auto tick = Sprite::create(IMG_GAME_SHAN2_TICK_IC_PNG);
    tick->setVisible(false);
    box->add(tick, box->centre());
    return tick;
}
