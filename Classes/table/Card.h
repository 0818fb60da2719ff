// A playing card.
#pragma once

#include "engine/picture.h"

class Card : public engine::Sprite {
public:
    virtual int encodeCard();
};
