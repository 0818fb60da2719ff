// A playing card. It starts with its back up; `setTextureWithCode` shows a face, and any code that is no
// face the back again.
//
//   auto card = Card::create(0.67f);
//   card->setTextureWithCodeWithFlip(code);
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/picture.h"
#include "engine/touch.h"
#include "table/rules/cards.h"

// Hears of touches on cards that had `addEvents`.
class CardDelegate {
public:
    virtual ~CardDelegate() = default;
    virtual void onCardTouched(int code) = 0;
    virtual void onCardMoved(int code, engine::Point place) = 0;
    virtual void onCardDropped(int code, engine::Point place) = 0;
    virtual void onCardTouchBegan() = 0;
};

class Card : public engine::Sprite, public CardValue {
public:
    static engine::Ref<Card> create(float scale);
    static engine::Ref<Card> createBase();  // at full size, ready to be touched
    virtual bool init(float scale);
    virtual bool initBase();

    virtual void decodeCard(int code);  // the value only, not the picture
    virtual int encodeCard();
    int getNumber() const { return shownNumber(); }
    std::string getSuitInVietnamese() const;
    virtual std::string getResourceName();
    std::string logResourceName() const;

    virtual void setTextureWithCode(int code);
    void setToDefault();  // the back
    void setDefault(const std::string& back, float scale);
    // Turns it over, then calls.
    virtual void setTextureWithCodeWithFlip(int code, std::function<void()> turned = nullptr);
    virtual void setTextureWithCodeWithTopMove(int code, float y);  // drops in from above

    // Scales count from the card's base scale, unless absolute. Sizes are those at the base scale, unless
    // raw.
    using Sprite::setScale;
    virtual void setScale(float scale, bool absolute);
    virtual float getScale(bool relative);
    virtual engine::Size getContentSize(bool raw);

    void setVisibleBorder(bool visible);
    void setDark(bool dark);
    bool isTouched(engine::Point inside) const;

    void addEvents();
    void touchEvent(const engine::Touch& touch, engine::Point place);
    void touchEventMove(const engine::Touch& touch, engine::Point place);
    void setStateCardUp();
    void setStateCardDown();
    void setDelegate(CardDelegate* hears) { delegate = hears; }

    // The large faces that a player peels open.
    void setCardSlideNormal();
    void setCardSlideTop();
    Card* initCardShanKoeMee() { return this; }

    CardDelegate* delegate = nullptr;
    float baseScale = 0.67f;
    bool isSelected = false, isChosen = false;  // marks that the tables set
    bool isBorderVisible = false;
    bool isUp = false, isTouchEnable = false;
    engine::Point touchStartPosition;
    float restingY = 0;  // before it was raised; 0: never was
    std::string backFrameName = "card_back_red1.png";
    engine::Weak<engine::Sprite> numberSprite, smallSuitSprite, bigSuitSprite, backSprite;
    engine::Weak<engine::NineSlice> borderSprite;

protected:
    void build();
    void showFace(bool shown);

private:
    engine::Ref<engine::Sprite> pip(std::string_view frame, engine::Point place, float scale, bool isFlipped);
    std::vector<engine::Weak<engine::Node>> slidePictures;
};

using CardList = std::vector<engine::Ref<Card>>;

// For the rules, see LogicManager.h.
CardValues valuesOf(const CardList& cards);
