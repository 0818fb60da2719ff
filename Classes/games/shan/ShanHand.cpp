/*
 * Draws what lies at one place of the table: a fan of cards, a result, a bet box and two waiting
 * animations, all children of one node. init creates the widgets hidden and must run first, since
 * the other methods only fill, place and show them. Two values decide the size of the cards: the
 * seat, where 0 is mine, and isOpen. When a change to either calls for it, rest ends running
 * flights and puts the cards at their final size and place, then showCards turns them into the
 * fan. Only deal brings a card in with a flight.
 */
#include "games/shan/ShanHand.h"

#include "core/ConfigLoader.h"
#include "engine/format.h"
#include "games/shan/layout.h"
#include "games/shan/rules.h"
#include "table/view/GameView.h"
#include "table/view/parts.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr float cardHeight = 210, fanSeconds = 0.1f, fadeInSeconds = 0.2f, flightEasing = 0.3f;
// Lies outside the card, half its height beyond the edge, so that turning a card swings it along
// an arc instead of spinning it on its middle. pivot makes up for the shift.
constexpr Point fanAnchor{0.5f, -0.5f};
constexpr int zAboveCards = 10;

// From the middle of another player's hand. Mine is larger by `myLabels`, and they lie further out.
constexpr Point resultOffset{0, -40}, drawWaitOffset{0, -26};
constexpr Point bonusOffsets[] = {{42, 20}, {58, 16}};  // with two cards, with three
constexpr float myLabels = 1.3f, myOffsets = 1.7f, bonusScale = 0.62f, betBoxScale = 0.88f;
constexpr Size resultSize{128, 40};
constexpr float resultTextSize = 23, tallScriptSize = 19, bonusTextSize = 32;
constexpr float resultTextY = 0.56f;
constexpr Color bonusInk{125, 0, 0};

// Values without a case here are written as points: 1 gives "1" with the text of shan_point, while
// 0 or 7 takes the text of diem.
std::string nameOfValue(int value) {
    switch (value) {
        case shan::straight:
            return CFS("txt_pok_sanh");
        case shan::straightFlush:
            return CFS("txt_pok_tpsanh");
        case shan::faceCards:
            return CFS("txt_pok_3daunguoi");
        case shan::threeOfAKind:
            return CFS("txt_pok_xam");
        default:
            return format("%d %s", value, CFS(value == 1 ? "shan_point" : "diem"));
    }
}

}  // namespace

bool ShanHand::init() {
    // Cards use their index in the hand as z-order, so 10 keeps these widgets above them.
    const auto addHidden = [this](auto node) {
        node->setVisible(false);
        add(node, zAboveCards);
        return node;
    };
    const auto waiting = [](const char* file, const char* name) {
        const auto skeleton = loopingAnimation(file, name);
        skeleton->setScale(0.7f);
        return skeleton;
    };
    setScale(narrowing());
    betBox = addHidden(BoxBetMoney::create());
    betBox->setScale(betBoxScale);
    betWaitAnimation = addHidden(waiting(ANIMATION_SHANKOEMEE_READY_BET_SLAP_JSON, "waiting"));
    drawWaitAnimation = addHidden(waiting(ANIMATION_SHANKOEMEE_READY_CARD_SKELETON_JSON, "animation"));
    drawWaitAnimation->setPlace(drawWaitOffset);

    resultBox = addHidden(ui::plate(packResourcePath(IMG_GAME_SHAN2_BG_RESULT_POS_PNG), resultSize));
    resultLabel = ui::addCaption(resultBox, "", chosenLanguage() == "EN" ? resultTextSize : tallScriptSize);
    resultLabel->setY(resultTextY * resultSize.height);
    resultLabel->setTextColor(colors::black);
    shanBadge = addHidden(Sprite::create());
    bonusBadge = addHidden(packSprite(IMG_GAME_POKDENG_BONUS_PNG));
    bonusLabel = ui::addCaption(bonusBadge, "", bonusTextSize);
    bonusLabel->setTextColor(bonusInk);
    return true;
}

void ShanHand::placeAt(int seatIndex) {
    // Compares the old seat with the new one. Going from 3 to 0 or back changes the card size and
    // calls rest, which also cuts flights short; going from 3 to 4 leaves them running.
    const bool wasMine = std::exchange(seat, seatIndex) == 0;
    if (wasMine != (seat == 0)) rest();  // cards at my place are larger
    setPlace(shan::handPlace(seat));
    if (seat == shan::houseSeat) return;
    // The bet box is a child of this node, but its place is known in table coordinates. fromTable
    // reads the node's own place, so setPlace has to come first.
    betBox->setPlace(fromTable(shan::betPlace(seat)));
    betWaitAnimation->setPlace(betBox->place());
}

// Undoes this node's shift and scale. With the hand at (100, 100) and scale 0.5, the table point
// (300, 200) becomes (400, 200).
Point ShanHand::fromTable(Point point) const {
    return (point - place()) * (1 / scale());
}

// Seat and sitsOut are kept; laying no cards also resets isOpen.
void ShanHand::clear() {
    lay({});
    hideResult();
    betBox->setValue(0);
    betWaitAnimation->setVisible(false);
    drawWaitAnimation->setVisible(false);
}

// --- Cards

float ShanHand::cardScale() const {
    // The seat is tested first, so opening my own hand doesn't change the size of its cards.
    return seat == 0 ? shan::cardScaleMine : isOpen ? shan::cardScaleOpen : shan::cardScaleOthers;
}

// Where the anchor of a card must be for its middle to fall on the node's origin. The factor is
// -0.5 - 0.5 = -1, so at a card scale of 0.5 this is (0, -105).
Point ShanHand::pivot() const {
    return {0, (fanAnchor.y - 0.5f) * cardHeight * cardScale()};
}

// The z-order is the index before the card is appended, so later cards lie over earlier ones. Size
// and place are left to the caller.
Card* ShanHand::addCard() {
    const auto card = Card::create(0.67f);
    card->setAnchor(fanAnchor);
    card->setToDefault();
    add(card, int(cards.size()));
    cards.push_back(card);
    return card;
}

void ShanHand::deal(float delay, std::function<void(Card*)> landed) {
    const size_t number = cards.size();
    Card* const card = addCard();
    card->setPlace(fromTable(shan::deckPlace()));
    card->setScale(0);
    card->setOpacity(10);
    // The card flies in at half the angle it would have in a fan of three. From the second card
    // on, showCards then gives the cards the angles for their real number.
    const auto flight =
        together(moveTo(flightSeconds, pivot()), fadeIn(fadeInSeconds), scaleTo(flightSeconds, cardScale()),
                 rotateTo(flightSeconds, shan::fanAngle(number, 3) / 2));
    card->run(sequence(after(delay, easeIn(flight, flightEasing)), [=, this] {
        if (number > 0) showCards();
        if (landed) landed(card);
    }));
}

void ShanHand::lay(const std::vector<int>& codes) {
    // The member is emptied before the old cards are removed, so addCard counts from 0 again.
    for (auto& card : std::exchange(cards, {})) card->remove();
    isOpen = false;
    for (const int code : codes) {
        Card* const card = addCard();
        card->setTextureWithCode(code);
        // A single card with a face is enough to make the whole hand open, and so larger at
        // another player's seat.
        isOpen = isOpen || card->hasFace();
    }
    rest();
}

void ShanHand::showFaces(const std::vector<int>& codes) {
    // Stops at the shorter of the two lists, so no card is added, and isOpen and the size stay as
    // they were.
    for (size_t i = 0; i < cards.size() && i < codes.size(); ++i) cards[i]->setTextureWithCode(codes[i]);
}

void ShanHand::open(const std::vector<int>& codes) {
    showFaces(codes);
    // Must be set before rest, which reads it through cardScale.
    isOpen = true;
    rest();
}

void ShanHand::rest() {
    for (auto& card : cards) {
        // A flight still running would go on changing the values set below. They are all needed,
        // because deal starts a card at scale 0 and opacity 10. The fan comes after the stop, or
        // its turning would be stopped too.
        card->stopActions();
        card->setOpacity(255);
        card->setScale(cardScale());
        card->setPlace(pivot());
    }
    showCards();
}

void ShanHand::showCards() {
    for (size_t i = 0; i < cards.size(); ++i) {
        cards[i]->run(rotateTo(fanSeconds, shan::fanAngle(i, cards.size())));
    }
}

// --- Result

void ShanHand::setValueResult(int value, int multiplier, size_t cardCount) {
    // An earlier result may have used the other plate or a bonus, which this one would not cover.
    hideResult();
    const auto show = [this](Node* label, Point offset, float scale) {
        // The seat counts at the time of the call: at mine, the bonus offset (42, 20) becomes
        // (71.4, 34).
        label->setPlace(offset * (seat == 0 ? myOffsets : 1));
        label->setScale(scale * (seat == 0 ? myLabels : 1));
        label->setVisible(true);
    };
    if (shan::isShan(value, cardCount)) {
        shanBadge->setPicture(packResourcePath(format(IMG_GAME_SHAN2_SHAN_D_EN_PNG, value)));
        show(shanBadge, resultOffset, 0.9f);
    } else {
        resultLabel->setText(nameOfValue(value));
        ui::fit(resultLabel, resultSize.width - 16);
        show(resultBox, resultOffset, 1);
    }
    if (multiplier <= 1) return;
    bonusLabel->setText(format("X%d", multiplier));
    ui::fit(bonusLabel, 0.7f * bonusBadge->width());
    // The comparison serves as index: two cards give 0, three give 1.
    show(bonusBadge, bonusOffsets[cardCount > 2], bonusScale);
}

void ShanHand::hideResult() {
    for (auto* label : {&resultBox, &shanBadge, &bonusBadge}) (*label)->setVisible(false);
}
