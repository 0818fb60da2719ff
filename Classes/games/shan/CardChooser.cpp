/*
 * Lets the player uncover his large cards by dragging, then draw or stand, against a countdown.
 * init lays one card open with peekCard over it; dragging that card past its bounds calls reveal,
 * which sets the cards side by side. After a draw the owner brings the third card through
 * addCardForSlide, and the same peek starts again. peekPending decides whether a drag may begin,
 * and the number of chooserCards, two or three, selects the covering place and the bounds. The
 * answer leaves through chosen, the request to be removed through closed.
 */
#include "games/shan/CardChooser.h"

#include "core/ConfigLoader.h"
#include "core/SoundManager.h"
#include "engine/application.h"
#include "engine/progress.h"
#include "games/shan/layout.h"
#include "table/view/GameView.h"
#include "table/view/TableCountdown.h"
#include "table/view/parts.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

// Fractions of the screen.
constexpr float largeCardsY = 0.61f, largeCardStep = 0.3f, hintY = 0.4f, chooserButtonsY = 0.11f;
constexpr Point chooserTimerFraction{0.08f, 0.125f};

constexpr float largeCardScale = 2.4f, slideSeconds = 0.5f, slideEasing = 1.5f, thirdCardStartY = 1000;
constexpr Point coverOffset{-10, -10};
constexpr Size chooserButtonSize{250, 86};
constexpr ColorA backdropColor{5, 6, 20, 228};

// The covering card has uncovered the other when it leaves this box; x is for a screen 1280 wide.
struct PeekBounds {
    float left, right, bottom, top;
};
// The box lies further right with three cards, because the covering card then starts from the
// right one of two slots, at 0.65 of the width instead of 0.5.
constexpr PeekBounds twoCardBounds{250, 1014, 253, 743}, threeCardBounds{421, 1200, 253, 743};

// Of cards that lie side by side around the middle.
Point slotPlace(size_t slot, size_t count) {
    // One card stands at 0.5, two at 0.35 and 0.65, three at 0.2, 0.5 and 0.8 of the width.
    return ui::at(0.5f + largeCardStep * (float(slot) - float(count - 1) / 2), largeCardsY);
}

Ref<Action> slideTo(Point place) {
    return easeIn(moveTo(slideSeconds, place), slideEasing);
}

}  // namespace

bool CardChooser::init(const std::vector<int>& codes, int seconds) {
    add(ColorLayer::create(backdropColor), -1);
    listenToDrags();
    addTimer(seconds);
    addButtons();

    // codes must hold at least two cards. The second lies open underneath and becomes the left
    // one; the first covers it and goes to the right.
    addLargeCard(codes[1], slotPlace(0, 1), 0)->setCardSlideNormal();
    peekCard = addLargeCard(codes[0], coverPlace(), 1);
    peekCard->setCardSlideTop();
    const auto hint = loopingAnimation(ANIMATION_SHANKOEMEE_HAND_HAND_JSON);
    hint->setScale(1.4f);
    add(hint, ui::at(0.5f, hintY), 2);
    handHint = hint;
    return true;
}

Card* CardChooser::addLargeCard(int code, Point place, int z) {
    const auto card = Card::create(0.67f);
    card->setScale(largeCardScale * narrowing());
    card->setTextureWithCode(code);
    add(card, place, z);
    chooserCards.push_back(card);
    return card;
}

void CardChooser::addTimer(int seconds) {
    const auto box = packSprite(IMG_GAME_SHAN2_BG_TIME_SELECT_PNG);
    add(box, ui::at(chooserTimerFraction));
    const auto ring = Progress::create(packSprite(IMG_GAME_SHAN2_BORD_SELECT_PNG));
    ring->setRadial();
    ring->setReversed(true);
    ring->setPercent(100);
    ring->run(progressFromTo(float(seconds), 100, 0));
    box->add(ring, box->centre());
    const auto count = clockDigits(58);
    box->add(count, box->centre());

    const auto show = [this, count = count.get()](int left) {
        chooserSeconds = left;
        count->setText(std::to_string(left));
    };
    // When time runs out only closed is called, so the owner hears of no choice.
    TableCountdown::addTo(this, TableCountdown::Last::one)->start(seconds, show, [this] {
        chooserSeconds = 0;
        close();
    });
}

void CardChooser::addButtons() {
    const auto addButton = [this](const char* picture, const char* caption, float x, ui::Action act) {
        const Size size{chooserButtonSize.width * ui::widthScale(), chooserButtonSize.height};
        const auto button = ui::textButton(picture, CFS(caption), size, std::move(act), "", 35);
        add(button, ui::at(x, chooserButtonsY), 3);
        return button;
    };
    // Drawing leaves the chooser open for the third card, while standing closes it at once.
    drawButton = addButton(IMG_POPUP_BASE_BTN_GREEN_PNG, "txt_draw", 0.37f, [this] {
        chosen(true);
        endChoice();
    });
    noDrawButton = addButton(IMG_POPUP_BASE_BTN_ORANGE_PNG, "txt_not_draw", 0.63f, [this] {
        chosen(false);
        close();
    });
    finishButton = addButton(IMG_POPUP_BASE_BTN_PURPLE_PNG, "txt_finish", 0.5f, [this] { close(); });
    finishButton->setVisible(false);
    for (Button* const button : {drawButton.get(), noDrawButton.get()}) button->rest(ui::glance);
}

void CardChooser::endChoice() {
    drawButton->setVisible(false);
    noDrawButton->setVisible(false);
    // endChoice can run twice in one draw, from the button and from addCardForSlide; the second
    // call must not make the button rest again.
    if (!finishButton->isVisible()) finishButton->rest(ui::glance);
    finishButton->setVisible(true);
}

void CardChooser::close() {
    // closed is there to remove this node, which could destroy it while its own code still runs;
    // the reference keeps it until the end of this method.
    const Ref<CardChooser> alive(this);
    closed();
}

void CardChooser::addCardForSlide(int code) {
    endChoice();
    peekPending = false;  // until there is something under it
    handHint->setVisible(false);
    for (size_t i = 0; i < chooserCards.size(); ++i) {
        chooserCards[i]->setPlace(slotPlace(i, 2));
        chooserCards[i]->setCardSlideTop();
    }
    const Point place = slotPlace(1, 2);
    // Comes in from above with code 0 and gets its real code on arrival. Its z of 0 keeps it
    // beneath peekCard, which has 1.
    Card* const third = addLargeCard(0, {place.x, thirdCardStartY}, 0);
    // The new card was appended last. After the swap it is the middle one and peekCard the right
    // one, which is the order reveal lays them out in.
    std::swap(chooserCards[1], chooserCards[2]);
    third->run(sequence(slideTo(place), [=, this] {
        third->setTextureWithCode(code);
        third->setCardSlideNormal();
        peekCard->setPlace(coverPlace());
        // Only now may a drag begin. Until the card has arrived, uncovering would show an empty
        // place.
        peekPending = true;
        handHint->setX(place.x);
        handHint->setVisible(true);
    }));
}

// --- The peek

Point CardChooser::coverPlace() const {
    return (chooserCards.size() < 3 ? slotPlace(0, 1) : slotPlace(1, 2)) + coverOffset;
}

// The listener goes with the chooser, so a finger that is down when it is replaced drags nothing of the next.
void CardChooser::listenToDrags() {
    const auto touches = TouchListener::create();
    touches->began = [this](const Touch& touch) {
        // The touch is converted to the card's own coordinates, so the test allows for its place
        // and scale.
        isDragging = peekPending && peekCard->isTouched(peekCard->fromWorld(touch.place));
        if (!isDragging) return true;
        // The card may still be sliding back from an earlier drag, and that slide would work
        // against the finger.
        peekCard->stopActions();
        handHint->setVisible(false);
        return true;
    };
    touches->moved = [this](const Touch& touch) {
        if (isDragging) drag(touch.delta);
    };
    touches->ended = touches->cancelled = [this](const Touch&) {
        // reveal clears isDragging, so lifting the finger after it does not pull the card back
        // over the others.
        if (std::exchange(isDragging, false)) peekCard->run(slideTo(coverPlace()));
    };
    listen(touches);
}

void CardChooser::drag(Point way) {
    peekCard->setPlace(peekCard->place() + way);
    const PeekBounds bounds = chooserCards.size() < 3 ? twoCardBounds : threeCardBounds;
    // Brings x back to a screen 1280 wide, for which the bounds are given; y is compared as it is.
    const float x = peekCard->place().x / ui::widthScale(), y = peekCard->place().y;
    if (x <= bounds.left || x >= bounds.right || y <= bounds.bottom || y >= bounds.top) reveal();
}

void CardChooser::reveal() {
    SoundManager::playSFX(SOUNDS_DEAL_CARD_MP3);
    // Cleared at once, so the rest of the same touch moves nothing and reveal does not run again
    // for this peek.
    peekPending = isDragging = false;
    for (size_t i = 0; i < chooserCards.size(); ++i) {
        Card* const card = chooserCards[i];
        card->run(sequence(slideTo(slotPlace(i, chooserCards.size())), [card] { card->setCardSlideTop(); }));
    }
}
