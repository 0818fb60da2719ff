/*
 * Gives the reward popups their common frame, the shade for what was taken and the staggered
 * entrance of the cards.
 */
#include "popups/rewards/cards.h"

#include "ui/widgets.h"

void setCardFrame(engine::NineSlice* popup) {
    constexpr float corner = 22;
    popup->setPicture(IMG_POPUP_DAILYBONUS_BG_PNG);
    popup->setInsets(corner, corner, corner, corner);
}

void markAsTaken(engine::Node* card, const char* picture) {
    constexpr int aboveTheCard = 10;
    const auto shade = ui::plate(picture, card->size());
    shade->setColor(engine::colors::black);
    shade->setOpacity(160);
    card->add(shade, card->centre(), aboveTheCard);
    shade->add(engine::Sprite::create(IMG_POPUP_DAILYBONUS_TIK_PNG), shade->centre());
}

// Card 1 starts after 0.2 seconds and card 7 after 0.5; each overshoots its scale slightly before
// it settles.
void popUp(engine::Node* card, int index, float scale) {
    card->setScale(0);
    card->run(engine::after(0.15f + 0.05f * index, engine::backOut(engine::scaleTo(0.3f, scale))));
}
