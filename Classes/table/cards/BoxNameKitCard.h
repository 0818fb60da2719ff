// A ribbon that names three cards, or tells their points.
#pragma once

#include "engine/label.h"
#include "engine/picture.h"
#include "table/rules/cards.h"

class BoxNameKitCard : public engine::Node {
public:
    static engine::Ref<BoxNameKitCard> create();
    bool init();
    void updateWithKitCard(const CardValues& cards);

    engine::Weak<engine::Sprite> ribbonSprite;
    engine::Weak<engine::Label> nameLabel;
};
