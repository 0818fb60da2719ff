/*
 * Draws a card from a background and four child sprites, of which either the back or the number
 * and two suits show. A new code goes through setTextureWithCode(), which decodes the value, picks
 * and places the pictures and switches the sides; the flip and the drop from above use it too. The
 * slide methods then rearrange that face into a large one with extra pictures. Touches become
 * calls to the delegate.
 */
#include "table/cards/Card.h"

#include "engine/format.h"
#include "engine/log.h"
#include "resources/ResourceCatalogue.h"
#include "table/GameRow.h"

using namespace engine;

namespace {

constexpr Color redInk{237, 28, 36};

bool isCourt(int number) {
    return number >= 11 && number <= 13;
}

Color inkOf(const CardValue& card) {
    return card.isRed() ? redInk : colors::black;
}

struct Pip {
    float x, y;
    bool isFlipped;
};

// Where the suits stand on a number card, in fractions of its size.
std::vector<Pip> pipsOf(int number) {
    std::vector<Pip> pips;
    if (number == 2 || number == 3) {
        const float step = number == 2 ? 0.675f : 0.337f;
        for (int i = 0; i < number; ++i) pips.push_back({0.5f, 0.84f - i * step, i == number - 1});
        return pips;
    }
    // From 4 up, two columns of 2, 3 or 4 rows carry most pips and the lines below add the rest: 7
    // is three rows of two and one more at 0.65. Aces and court cards must be sorted out before,
    // as a 1 would get four pips here.
    const int rows = number < 6 ? 2 : number < 9 ? 3 : 4;
    const float step = 0.6f / (rows - 1);
    // Pips in the lower half stand on their heads; of three rows the middle one stays upright.
    const int firstFlipped = rows == 2 ? 1 : 2;
    for (int row = 0; row < rows; ++row) {
        for (const float x : {0.3f, 0.7f}) pips.push_back({x, 0.8f - row * step, row >= firstFlipped});
    }
    if (number == 5 || number == 9) pips.push_back({0.5f, 0.5f, false});
    if (number == 7 || number == 8) pips.push_back({0.5f, 0.65f, false});
    if (number == 8) pips.push_back({0.5f, 0.35f, true});
    if (number == 10) pips.insert(pips.end(), {{0.5f, 0.728f, false}, {0.5f, 0.279f, true}});
    return pips;
}

}  // namespace

CardValues valuesOf(const CardList& cards) {
    CardValues values;
    // Copies only the CardValue part, so later changes to the card do not reach the list.
    for (auto& card : cards) values.push_back(*card);
    return values;
}

Ref<Card> Card::create(float scale) {
    return make<Card>(scale);
}

Ref<Card> Card::createBase() {
    const Ref<Card> card(new Card);
    card->initBase();
    return card;
}

void Card::build() {
    Sprite::init();
    setFrame(CARD_BG_PNG);
    passOpacity();
    passColor();
    for (auto* part : {&numberSprite, &backSprite, &bigSuitSprite, &smallSuitSprite}) {
        const auto sprite = Sprite::create();
        add(sprite);
        *part = sprite;
    }
    backSprite->setFrame(CARD_BACK_RED1_PNG);
}

bool Card::init(float scale) {
    build();
    backSprite->setPlace(centre() + Point{2, 0});
    baseScale = scale;
    setScale(scale, false);
    return true;
}

bool Card::initBase() {
    build();
    backSprite->setPlace(centre());
    baseScale = 1;
    isUp = true;
    return true;
}

// --- The value

void Card::decodeCard(int newCode) {
    // What a code means depends on the current game's reading, so that game has to be set before.
    const CardValue read = readCard(newCode, currentGame().cardReading);
    suit = read.suit;
    number = read.number;
    reading = read.reading;
    code = newCode;
}

int Card::encodeCard() {
    return cardCode(*this);
}

std::string Card::getSuitInVietnamese() const {
    return suitWord();
}

std::string Card::getResourceName() {
    if (getNumber() < 1) return backSprite->pictureName();
    return format("img/card/a_%d%s.png", getNumber(), getSuitInVietnamese());
}

std::string Card::logResourceName() const {
    static constexpr const char* letters[] = {"J", "Q", "K"};
    const int shown = getNumber();
    if (shown <= 0) return "card_back.png";
    const std::string rank = shown == 1 ? "A" : isCourt(shown) ? letters[shown - 11] : std::to_string(shown);
    return rank + " " + getSuitInVietnamese();
}

// --- The look

void Card::showFace(bool shown) {
    backSprite->setVisible(!shown);
    for (auto* part : {&numberSprite, &smallSuitSprite, &bigSuitSprite}) (*part)->setVisible(shown);
}

void Card::setToDefault() {
    showFace(false);
}

void Card::setDefault(const std::string& back, float scale) {
    backFrameName = back;
    baseScale = scale;
}

void Card::setTextureWithCode(int newCode) {
    // Stored first, because hasFace() asks the card itself. Without a face decodeCard() is
    // skipped, and `suit` and `number` keep their former values.
    code = newCode;
    if (!hasFace()) return setToDefault();
    decodeCard(newCode);

    // Children are placed in the card's own unscaled space, hence the raw size.
    const Size size = getContentSize(true);
    const auto at = [&](float x, float y) { return Point{x * size.width, y * size.height}; };
    const std::string word = getSuitInVietnamese();
    numberSprite->setFrame(format(CARD_D_PNG, getNumber()));
    numberSprite->setPlace(at(0.2f, 0.81f));
    // The number's picture is chosen without regard to the suit, so the tint has to make it red or
    // black.
    numberSprite->setColor(inkOf(*this));
    smallSuitSprite->setFrame(format(CARD_S_SMALL_PNG, word));
    smallSuitSprite->setPlace(at(0.2f, 0.56f));
    const bool hasPicture = isCourt(number);
    bigSuitSprite->setFrame(hasPicture ? format(CARD_D_S_PNG, getNumber(), word) : format(CARD_S_PNG, word));
    bigSuitSprite->setPlace(at(0.65f, hasPicture ? 0.35f : 0.25f));
    showFace(true);
}

void Card::setTextureWithCodeWithFlip(int newCode, std::function<void()> turned) {
    const float y = scaleY();  // also the width to come back to: an earlier flip may have narrowed it
    setTextureWithCode(0);
    // The face changes when the card has no width, after 0.05 s. `turned` is called at that
    // moment, before the card has widened again.
    run(sequence(
        easeOut(scaleTo(0.05f, 0, y), 1),
        [this, newCode, turned = std::move(turned)] {
            setTextureWithCode(newCode);
            if (turned) turned();
        },
        scaleTo(0.2f, y)));
}

void Card::setTextureWithCodeWithTopMove(int newCode, float y) {
    // A code of 0 or less keeps what the card shows and only makes the move.
    if (newCode > 0) setTextureWithCode(newCode);
    setY(y + 0.2f * getContentSize(false).height);
    run(moveTo(0.2f, {place().x, y}));
}

void Card::setScale(float scale, bool absolute) {
    // With a base scale of 0.5, setScale(2, false) gives 1, and getScale(true) reads 2 again.
    setScale(absolute ? scale : scale * baseScale);
}

float Card::getScale(bool relative) {
    return relative ? scale() / baseScale : scale();
}

Size Card::getContentSize(bool raw) {
    // Counts with the base scale and not the present one, so the size stays the same while a card
    // grows or flips.
    return raw ? size() : size() * baseScale;
}

void Card::setVisibleBorder(bool visible) {
    if (visible && !borderSprite) {
        const auto border = NineSlice::create(IMG_CARD_CARD_BORDER_YELLOW_PNG, size());
        add(border, centre());
        borderSprite = border;
    }
    isBorderVisible = visible;
    if (borderSprite) borderSprite->setVisible(visible);
}

void Card::setDark(bool dark) {
    setColor(dark ? colors::gray : colors::white);
}

bool Card::isTouched(Point inside) const {
    return Rect{{}, size()}.contains(inside);
}

// --- Touches

void Card::addEvents() {
    isUp = false;
    isTouchEnable = true;
    const auto touches = TouchListener::create();
    touches->began = [this](const Touch& touch) {
        if (!isHit(touch.place)) return false;
        touchStartPosition = place();
        if (delegate) delegate->onCardTouchBegan();
        return true;
    };
    touches->moved = [this](const Touch& touch) { touchEventMove(touch, touch.place); };
    touches->ended = [this](const Touch& touch) {
        // The card counts as dropped once its box no longer covers the point where it began. It
        // then stays where it is, for the delegate to deal with; after a shorter move it goes back
        // and counts as tapped.
        if (!box().contains(touchStartPosition)) {
            if (delegate) delegate->onCardDropped(encodeCard(), touch.place);
            return;
        }
        // Comes before touchEvent(), which may take `restingY` from the present place.
        setPlace(touchStartPosition);
        touchEvent(touch, touch.place);
    };
    listen(touches);
}

void Card::touchEvent(const Touch&, Point) {
    if (!isTouchEnable) return;
    if (restingY == 0) restingY = place().y;
    // Running moves end before the delegate hears of the touch, so one that it starts is not cut
    // off.
    stopActions();
    if (delegate) delegate->onCardTouched(encodeCard());
}

void Card::touchEventMove(const Touch&, Point place) {
    if (delegate) delegate->onCardMoved(encodeCard(), place);
}

void Card::setStateCardUp() {
    // Takes the present height as the resting one, so the card must be lying down when this is
    // called.
    restingY = place().y;
    stopActions();
    setY(restingY + 0.15f * getContentSize(false).height * scaleY());
    isUp = true;
}

void Card::setStateCardDown() {
    if (restingY == 0) restingY = place().y;
    stopActions();
    setY(restingY);
    isUp = false;
}

// --- Peeled open

Ref<Sprite> Card::pip(std::string_view frame, Point place, float scale, bool isFlipped) {
    const auto sprite = Sprite::fromFrame(frame);
    sprite->setScale(scale);
    sprite->setFlipY(isFlipped);
    add(sprite, {place.x * width(), place.y * height()});
    // Remembered so that the next setCardSlideNormal() can take it away.
    slidePictures.push_back(sprite);
    return sprite;
}

void Card::setCardSlideNormal() {
    // Pictures of an earlier call go first, or faces would pile up. Some may be gone already,
    // which leaves their weak pointers empty.
    for (auto& picture : slidePictures) {
        if (picture) picture->remove();
    }
    slidePictures.clear();
    if (!hasFace()) return;

    const bool hasPicture = isCourt(getNumber());
    const float edge = hasPicture ? 0.11f : 0.13f;
    numberSprite->setScale(0.45f);
    numberSprite->setPlace({edge * width(), 0.88f * height()});
    smallSuitSprite->setScale(0.5f);
    smallSuitSprite->setPlace({edge * width(), 0.76f * height()});
    // The opposite corner mirrors the first one: 1 - 0.76 = 0.24.
    pip(smallSuitSprite->pictureName(), {1 - edge, 0.24f}, 0.5f, true);

    // An ace uses the large suit as its single pip; the other cards get pictures of their own
    // below.
    bigSuitSprite->setVisible(getNumber() == 1);
    if (getNumber() == 1) {
        bigSuitSprite->setScale(0.55f);
        bigSuitSprite->setPlace(centre());
        return;
    }
    if (hasPicture) {
        const auto court =
            NineSlice::create(format(IMG_CARD_CARD_SHAN_D_S_PNG, getNumber(), getSuitInVietnamese()));
        court->setScale(0.415f);
        add(court, centre());
        slidePictures.push_back(court);
        return;
    }
    const std::string frame = format(CARD_S_PNG, getSuitInVietnamese());
    for (auto& place : pipsOf(getNumber())) pip(frame, {place.x, place.y}, 0.33f, place.isFlipped);
}

void Card::setCardSlideTop() {
    setCardSlideNormal();
    if (!hasFace()) return;
    const float x = isCourt(getNumber()) ? 0.89f : 0.87f;
    const auto corner = pip(numberSprite->pictureName(), {x, 0.12f}, 0.45f, true);
    // The vertical flip alone would give a mirrored number; both together make half a turn.
    corner->setFlipX(true);
    corner->setColor(inkOf(*this));
}
