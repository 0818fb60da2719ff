/*
 * Adds two joker codes to the ordinary cards, and marks that lie over a card's face. Decoding,
 * encoding and drawing each test for a joker code first and leave other codes to the base class.
 * An ordinary card can also be declared a joker, which shows as a small mark on it. Marks are made
 * when first needed, then only shown or hidden.
 */
#include "table/cards/Card_India.h"

#include "resources/ResourceCatalogue.h"

using namespace engine;

namespace {

constexpr int blackJoker = 60, redJoker = 61;

bool isJokerCode(int code) {
    return code == blackJoker || code == redJoker;
}

}  // namespace

Ref<Card_India> Card_India::create(float scale) {
    return make<Card_India>(scale);
}

void Card_India::decodeCard(int newCode) {
    if (!isJokerCode(newCode)) return Card::decodeCard(newCode);
    // With the code stored as the number too, encodeCard and getResourceName know a joker by its
    // number: 61 decodes to number 61 and encodes back to 61.
    suit = number = code = newCode;
    isJoker = true;
}

int Card_India::encodeCard() {
    return isJokerCode(number) ? number : Card::encodeCard();
}

std::string Card_India::getResourceName() {
    return isJokerCode(number) ? CARD_JOKER_TEXT_PNG : Card::getResourceName();
}

void Card_India::setTextureWithCode(int newCode) {
    // Set before setJoker is called, since that returns early while `code` is a joker's.
    code = newCode;
    if (!isJokerCode(newCode)) {
        if (!hasFace()) setJoker(false);
        // A joker tints both sprites, so a card that was one needs its plain colours back.
        smallSuitSprite->setColor(colors::white);
        bigSuitSprite->setColor(colors::white);
        return Card::setTextureWithCode(newCode);
    }
    decodeCard(newCode);
    smallSuitSprite->setFrame(CARD_JOKER_TEXT_PNG);
    smallSuitSprite->setPlace({0.13f * width(), 0.61f * height()});
    smallSuitSprite->setColor(newCode == redJoker ? colors::red : colors::black);
    bigSuitSprite->setFrame(CARD_JOKER_PNG);
    bigSuitSprite->setPlace({0.62f * width(), 0.38f * height()});
    bigSuitSprite->setColor(newCode == redJoker ? colors::white : colors::gray);
    showFace(true);
    numberSprite->setVisible(false);
}

void Card_India::setTextureWithCodeWithFlip(int newCode, std::function<void()> turned, bool bounces) {
    const float x = scaleX(), y = scaleY();
    // The picture changes while the card is scaled to no width, so the swap isn't seen. With the
    // bounce the whole takes 0.45 s, and `turned` comes after it.
    Steps steps = {easeOut(scaleTo(0.05f, 0, y), 1), [this, newCode] { setTextureWithCode(newCode); },
                   scaleTo(0.2f, x, y)};
    if (bounces) steps.insert(steps.end(), {scaleTo(0.1f, 0.9f * x, y), scaleTo(0.1f, x, y)});
    if (turned) steps.push_back(std::move(turned));
    run(sequence(std::move(steps)));
}

void Card_India::setJoker(bool joker) {
    isJoker = joker;
    // A joker by code shows that on its face: the flag changes, but no mark is made.
    if (isJokerCode(code)) return;
    if (joker && !jokerMarkSprite) {
        const auto mark = Sprite::fromFrame(CARD_JOKER_PNG);
        mark->setScale(0.6f);
        const float suitBottom = smallSuitSprite->place().y - 0.5f * smallSuitSprite->height();
        add(mark, {0.3f * mark->width(), suitBottom - 0.3f * mark->height()});
        jokerMarkSprite = mark;
    }
    if (jokerMarkSprite) jokerMarkSprite->setVisible(joker);
}

void Card_India::showMark(Weak<Sprite>& mark, const char* picture, bool shown) {
    // `mark` refers to the caller's field, so the sprite made here is found again next time.
    // Hiding a mark that was never shown makes nothing.
    if (shown && !mark) {
        const auto sprite = NineSlice::create(picture);
        add(sprite, {0.5f * sprite->width(), 1.25f * sprite->height()});
        mark = sprite;
    }
    if (mark) mark->setVisible(shown);
}

void Card_India::setIsEat(bool eaten) {
    isEat = eaten;
    showMark(eatMarkSprite, IMG_GAME_RUMMY_SP_CARD_EAT_PNG, eaten);
}

void Card_India::setIsLockCard(bool locked) {
    isLockCard = locked;
    showMark(lockMarkSprite, IMG_GAME_RUMMY_SP_CARD_LOCK_PNG, locked);
}
