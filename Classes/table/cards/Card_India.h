// A card for games with jokers, and with cards that were taken from the table or are locked.
#pragma once

#include "table/cards/Card.h"

// The state setters for taken and locked cards keep a flag and its mark in step, so change those
// through them rather than by writing the fields.
class Card_India : public Card {
public:
    static engine::Ref<Card_India> create(float scale);

    void decodeCard(int code) override;
    int encodeCard() override;
    std::string getResourceName() override;
    void setTextureWithCode(int code) override;
    using Card::setTextureWithCodeWithFlip;
    void setTextureWithCodeWithFlip(int code, std::function<void()> turned, bool bounces);

    void setJoker(bool joker);
    virtual bool getIsEat() const { return isEat; }
    virtual void setIsEat(bool eaten);
    virtual bool getIsLockCard() const { return isLockCard; }
    virtual void setIsLockCard(bool locked);
    // Unlike the other two states, this one is a flag without a mark.
    virtual bool getIsFire() const { return isFire; }
    virtual void setIsFire(bool fire) { isFire = fire; }

    bool isLockCard = false, isFire = false;
    // Each is null until its mark is first shown; the card holds the sprites as children.
    engine::Weak<engine::Sprite> jokerMarkSprite, eatMarkSprite, lockMarkSprite;

private:
    void showMark(engine::Weak<engine::Sprite>& mark, const char* picture, bool shown);
};
