// The cards of a round and their points. Who draws and who wins is the server's word.
#include "core/SoundManager.h"
#include "games/baccarat/BaccaratGameView.h"
#include "games/baccarat/layout.h"
#include "resources/ResourceCatalogue.h"

using namespace engine;

namespace {

// A first deal of four cards lasts 3 * 0.8 + 0.5 + 2 * 0.1 = 3.1 seconds, just inside the 3.2 that
// handleFinish leaves before the points. Change these together with its waits.
constexpr float betweenCards = 0.8f, cardFlight = 0.5f, halfFlip = 0.1f, gatherGap = 0.1f;  // seconds
constexpr float spinSeconds = 3, glowScale = 1.1f;
constexpr const char* glowName = "cardVang";

// In a deal this runs between the two halves of the flip, when the card has no width and the
// change of picture can't be seen. gatherCards runs it with 0 before the cards leave.
Step showCode(Card* card, int code) {
    return [card, code] {
        card->setTextureWithCode(code);
        SoundManager::playSFX(SOUNDS_DEAL_ONECARD_MP3);
    };
}

}  // namespace

// Player at 0, banker at 0.8, player at 1.6, banker at 2.4 seconds. The cards join their sides at
// once; only their showing waits.
void BaccaratGameView::chiabai() {
    for (int i = 0; i < 2 * int(baccarat::firstCards); ++i)
        effChiaBai(i % 2 ? bankerSide : playerSide, betweenCards * float(i));
}

void BaccaratGameView::chialathu3() {
    hideScores();
    effChiaBai(playerSide, 0);
    // A side with only two codes gets no card from effChiaBai, so the banker waits only when the
    // player's side draws.
    effChiaBai(bankerSide, playerSide.codes.size() == baccarat::mostCards ? betweenCards : 0);
}

// The side's next card, if it gets one.
void BaccaratGameView::effChiaBai(Side& side, float delay) {
    using baccarat::layout::cardScale;
    const size_t index = side.cards.size();
    if (index >= side.codes.size()) return;
    const auto card = Card::create(0.67f);
    card->setVisible(false);
    // The flight turns the card by a full 360, so it lands at the 90 degrees it starts from and
    // the third card lies sideways.
    if (index == baccarat::firstCards) card->setRotation(90);
    add(card, rightDeckSprite->place(), baccarat::layout::cardsZ + int(index));
    timeline->keep(card);
    side.cards.push_back(card);
    dealtCards.push_back(card);

    const Point target = baccarat::layout::cardPlace(side.direction, index);
    card->run(sequence(wait(delay), show(), together(moveTo(cardFlight, target), rotateBy(cardFlight, 360)),
                       together(skewBy(halfFlip, {0, 15}), scaleTo(halfFlip, 0, cardScale)),
                       showCode(card, side.codes[index]),
                       together(skewTo(halfFlip, {}), scaleTo(halfFlip, cardScale))));
}

void BaccaratGameView::tinhdiem() {
    for (Side* const side : {&playerSide, &bankerSide}) {
        if (side->cards.empty()) continue;
        // The codes of the whole round are known before the deal, so only as many count as there
        // are cards on the table: with three codes and two cards, the third stays out. effChiaBai
        // adds no card without a code, which keeps this within range.
        const int points = baccarat::pointsOf(std::span(side->codes).first(side->cards.size()));
        side->scoreLabel->setText(std::to_string(points));
        side->scoreBadge->setPlace(baccarat::layout::scorePlace(side->direction, side->cards.size()));
        side->scoreBadge->run(fadeIn(0.3f));
    }
}

void BaccaratGameView::hideScores() {
    for (Side* const side : {&playerSide, &bankerSide}) {
        // A fade-in still running would bring the badge back.
        side->scoreBadge->stopActions();
        side->scoreBadge->setOpacity(0);
    }
}

// Plays a result's animation in place of the one before, and marks the winner's cards.
void BaccaratGameView::initAnim(const std::string& name) {
    spinAnimation->play(name, true);
    showSpin(true);
    timeline->at(spinSeconds, [this] { showSpin(false); });
    if (winSide == baccarat::tie) return;

    const bool isPlayers = winSide == baccarat::player;
    for (auto& card : (isPlayers ? bankerSide : playerSide).cards) card->setDark(true);
    for (auto& card : (isPlayers ? playerSide : bankerSide).cards) {
        // A round can light several gates, each with its own call, so a pair beside the winner
        // finds the glow already there.
        if (card->child(glowName)) continue;
        const auto glow = animation(ANIMATION_BACCARAT_EFFECT_SKELETON_JSON);
        glow->setName(glowName);
        glow->setScale(glowScale);
        glow->play("animation", true);
        card->add(glow, card->centre(), 1);
    }
}

// It takes the place of the two plaques.
void BaccaratGameView::showSpin(bool isShown) {
    spinAnimation->setVisible(isShown);
    for (Side* const side : {&playerSide, &bankerSide}) side->plaque->setVisible(!isShown);
}

// Must come before forgetRound empties dealtCards. Each card sets off 0.1 seconds after the one
// before, and takes itself off the table at the end.
void BaccaratGameView::gatherCards() {
    float delay = 0;
    for (auto& card : dealtCards) {
        if (Node* const glow = card->child(glowName)) glow->remove();
        card->setDark(false);
        const auto way = together(moveTo(cardFlight, leftDeckSprite->place()), rotateTo(cardFlight, 270));
        card->run(sequence(wait(delay), showCode(card, 0), easeIn(way, 0.5f), fadeOut(0.2f), removeSelf()));
        delay += gatherGap;
    }
}
