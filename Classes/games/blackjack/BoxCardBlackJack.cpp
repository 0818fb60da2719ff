/*
 * Shows one hand as a frame with layers for cards, chips, score and rising words, so that each can
 * be tilted, raised or cleared by itself. initBoxCard builds the layers, and setInfo then tilts
 * the box for its seat. During a round, cards enter cardLayer and the score badge is placed from
 * their number, from isSplit and from isForward, so whoever changes one of these has to call
 * setPosScore afterwards. bringForward and putBack enlarge and shrink the cards through actions on
 * cardLayer, which a later call can stop. onFinishBox takes the box back to its resting state but
 * leaves the cards.
 */
#include "games/blackjack/BoxCardBlackJack.h"

#include <algorithm>

#include "core/StringUtil.h"
#include "games/blackjack/layout.h"
#include "games/blackjack/rules.h"
#include "table/view/GameView.h"
#include "table/view/parts.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

// Order within the box: resting cards lie under the chips, forward cards (250) above the chips and
// the bet plate (101), yet still under the score and the marks.
enum BoxLayer { cardsZ = 10, betZ = 100, forwardZ = 250, scoreZ = 300, marksZ = 1000 };
// A card's z in cardLayer is this plus its index, so the index can be read back from z. The shadow
// shares that layer at -1.
constexpr int firstCardZ = 50;

// Heights in the box, in fractions of it.
constexpr float cardsHeight = 0.9f, chipsHeight = 0.4f, lightHeight = 1.5f, splitLightHeight = 1.8f;
constexpr float lowResultHeight = 0.32f;  // between the marks on the cards and the bet
// From the middle of the cards: below their numbers.
constexpr Point wayToMark{0, -18}, wayToRibbon{0, -34};

constexpr float forwardScale = 1.8f, smallResultScale = 0.8f, zoomSeconds = 0.3f, slideSeconds = 0.3f;
constexpr Size shadowSize{950, 580};  // it is drawn at a small part of this

// On the lower edge of the frame.
constexpr float betPlateY = 6, betPlateHeight = 36, betPlateMargin = 18;

constexpr float softBadgeWidth = 110, badgeWidth = 90, badgeSeconds = 0.2f;
// From the middle of the last card to the badge, and how much further while the cards are large.
constexpr Point wayToBadge{50, 36};
constexpr float playerBadgeShift = 50, dealerBadgeShift = 30;
// Beside a split hand it would lie on the other one: there it stands above the cards.
constexpr float halfCard = 53, gapAboveCards = 20;

struct BoxPose {
    Node::Rotation3D rotation;
    float scale, cardSkew;
};
// Indexed by seat, so it needs an entry for each one up to dealerSeat. Seats 1 and 2 mirror each
// other, turned by 27 degrees either way.
constexpr BoxPose boxPoses[] = {
    {{-15, 0, 1}, 1.05f, 1}, {{-20, 0, 27}, 1, 0}, {{-20, 0, -27}, 1, 0}, {{-15, 0, 0}, 1, 1}};

Ref<Sprite> hiddenSprite(const char* picture) {
    const auto sprite = packSprite(picture);
    sprite->setVisible(false);
    return sprite;
}

}  // namespace

Ref<BoxCardBlackJack> BoxCardBlackJack::create(const std::string& picture) {
    return make<BoxCardBlackJack>(picture);
}

bool BoxCardBlackJack::init(const std::string& picture) {
    if (!picture.empty()) setPicture(picture);
    initBoxCard();
    return true;
}

void BoxCardBlackJack::initBoxCard() {
    // Hands the node back so that it can be stored at once. The members are weak: it is the parent
    // that keeps the node alive.
    const auto put = [](Node* parent, auto node, Point place, int z) {
        parent->add(node, place, z);
        return node;
    };
    turnLight = put(this, hiddenSprite(IMG_GAME_BLACKJACK_LIGHT_PNG), ui::at(this, 0.5f, lightHeight), 0);
    betPlate = put(this, NineSlice::create(packResourcePath(IMG_GAME_BLACKJACK_BOX_INSURANCE_BET_PNG)),
                   {width() / 2, betPlateY}, betZ + 1);
    betPlate->setVisible(false);
    chipBetLabel = put(betPlate, ui::label("$0", 25, ui::gold), {}, 0);
    chipBetLabel->setBold(true);
    chipLayer = put(this, Node::create(), ui::at(this, 0.5f, chipsHeight), betZ);

    // Has to exist before markPlace is asked for below, since that place is counted from this
    // layer. In the same way loadingAnim needs chipLayer.
    cardLayer = put(this, Node::create(), ui::at(this, 0.5f, cardsHeight), cardsZ);
    cardShadow = put(cardLayer, hiddenSprite(IMG_GAME_BLACKJACK_PIC_SHADOW_PNG), {-7, -7}, -1);
    cardShadow->setSize(shadowSize);
    cardShadow->setOpacity(150);

    // Lies at the box's origin, so scorePlace can be worked out in the box's own coordinates.
    scoreLayer = put(this, Node::create(), {}, scoreZ);
    scoreBox = put(scoreLayer, NineSlice::create(packResourcePath(IMG_GAME_BLACKJACK_BOX_NORMAL_PNG)), {}, 0);
    scoreLabel = put(scoreBox, ui::label("", 30), {}, 0);
    clearScore();

    effectLayer = put(this, Node::create(), markPlace(), marksZ);
    loadingAnim = play(ANIMATION_BLACKJACK_LOAD_LOAD_JSON, chipLayer->place(), marksZ, true);
    showAnimLoading(false);
    bustMark = put(this, hiddenSprite(IMG_GAME_BLACKJACK_TEXT_BUST_PNG), markPlace(), marksZ + 1);
}

// Chips and rising words stay upright.
void BoxCardBlackJack::setInfo(int seat) {
    // Any other seat leaves the box as it was, and keeps the lookup in boxPoses within its bounds.
    if (seat < 0 || seat > dealerSeat) return;
    seatIndex = seat;
    const BoxPose& pose = boxPoses[seat];
    // The opposite of the box's own turn: seat 1 has {-20, 0, 27}, so its chips get {20, 0, -27}.
    const Rotation3D upright = {-pose.rotation.x, 0, -pose.rotation.z};
    setRotation3D(pose.rotation);
    setScale(pose.scale * narrowing());
    cardLayer->setSkew({pose.cardSkew, 0});
    chipLayer->setRotation3D(upright);
    effectLayer->setRotation3D(upright);
    if (seat == dealerSeat) scoreLayer->setRotation3D(upright);
}

void BoxCardBlackJack::setSplit(bool isOneOfTwo) {
    isSplit = isOneOfTwo;
    turnLight->setPlace(ui::at(this, 0.5f, isSplit ? splitLightHeight : lightHeight));
    setPosScore();
}

void BoxCardBlackJack::onFinishBox() {
    // The score goes first: setSplit calls setPosScore, which does nothing once the text is empty.
    // The other way round the badge would set off and show itself again.
    clearScore();
    setSplit(false);
    clearChips();
    betAmount = 0;
    betPlate->setVisible(false);
    showAnimLoading(false);
    if (blackjackAnim) blackjackAnim->remove();
    // Without this showAnimBlackJack would take the ribbon as still there in the next round.
    blackjackAnim = nullptr;
    bustMark->setVisible(false);
    turnLight->setVisible(false);
    setForward(false);
    // Stops a zoom or a delayed putBack that is still under way, which would otherwise change the
    // scale after it is reset here.
    cardLayer->stopActions();
    cardLayer->setScale(1);
}

// --- Cards

int BoxCardBlackJack::cardCount() const {
    // The shadow is a child of this layer too, so only real cards are counted.
    return int(std::ranges::count_if(cardLayer->children(), [](auto& child) { return as<Card>(child); }));
}

void BoxCardBlackJack::addCard(Card* card, int index) {
    if (card->parent()) return card->changeParent(cardLayer, firstCardZ + index);
    cardLayer->add(card, firstCardZ + index);
}

// Moves cards 0 to index - 1 to their places in a row of index + 1. For index 2, the first two
// cards slide to where they lie in a row of three.
void BoxCardBlackJack::makeRoomFor(int index) {
    for (auto& card : cardLayer->children()) {
        const int earlier = card->z() - firstCardZ;
        // Skips the shadow, whose z of -1 gives -51, and cards at or after the new one.
        if (earlier < 0 || earlier >= index) continue;
        card->run(moveTo(slideSeconds, blackjack::cardPlace(earlier, index + 1)));
    }
    fitShadow(index + 1);
}

void BoxCardBlackJack::layCards(const CardList& cards) {
    const int count = int(cards.size());
    for (int i = 0; i < count; ++i) {
        Card* const card = cards[i];
        // A card still in flight would go on to its old goal after being placed. It also has to
        // join the layer before setPlace, because places are relative to the parent.
        card->stopActions();
        addCard(card, i);
        card->setTextureWithCode(card->code);
        card->setPlace(blackjack::cardPlace(i, count));
        card->setScale(blackjack::restingScale);
        card->setRotation(0);
        card->setSkew({});
    }
    fitShadow(count);
}

void BoxCardBlackJack::fitShadow(int cards) {
    cardShadow->stopActions();
    // The width grows with the hand, the height does not: two cards give 0.12 of 950, or 114, by
    // 0.2 of 580, or 116.
    cardShadow->run(scaleTo(slideSeconds, 0.04f * float(cards + 1), 0.2f));
}

// Its cards then lie above its chips, and above the other boxes.
void BoxCardBlackJack::setForward(bool forward) {
    isForward = forward;
    cardShadow->setVisible(forward);
    cardLayer->setZ(forward ? forwardZ : cardsZ);
    setZ(forward ? blackjack::forwardBoxZ : blackjack::boxZ);
}

void BoxCardBlackJack::bringForward() {
    // The shadow grows from nothing only when the hand comes forward. If it is there already, it
    // goes on from its present size.
    if (!isForward) cardShadow->setScale(0);
    setForward(true);
    fitShadow(cardCount());
    // Also cancels a putBack that is still waiting, which would shrink the hand while it is being
    // played.
    cardLayer->stopActions();
    turnLight->setVisible(false);  // the cards would cover most of it
    cardLayer->run(scaleTo(zoomSeconds, forwardScale));
    setPosScore();
}

// The hand counts as forward until the delay is over. Only then do the layers and the badge
// change, just before the cards shrink.
void BoxCardBlackJack::putBack(float delay) {
    if (!isForward) return;
    const auto shrink = [this] {
        setForward(false);
        setPosScore();
    };
    cardLayer->run(sequence(wait(delay), shrink, scaleTo(zoomSeconds, 1)));
}

// --- Score

Point BoxCardBlackJack::aboveCards() const {
    return cardLayer->place() + Point{0, halfCard * (isForward ? forwardScale : 1) + gapAboveCards};
}

Point BoxCardBlackJack::scorePlace() const {
    if (isSplit) return aboveCards();
    // Large cards reach further, so the badge moves out along both axes: by 30 for the dealer, by
    // 50 for the others, not at all at rest.
    const float shift = !isForward ? 0 : seatIndex == dealerSeat ? dealerBadgeShift : playerBadgeShift;
    const int count = cardCount();
    return cardLayer->place() + blackjack::cardPlace(count - 1, count) + wayToBadge + Point{shift, shift};
}

void BoxCardBlackJack::centreScore() {
    scoreLabel->setPlace(scoreBox->centre() + Point{0, 2});  // above the badge's shadow
}

void BoxCardBlackJack::setScoreInGame(const std::string& score) {
    // Hidden until it arrives: setPosScore ends its move with show().
    scoreBox->setVisible(false);
    scoreLabel->setText(blackjack::isTwentyOne(score) ? blackjack::highTotal(score) : score);
    setPosScore();
}

void BoxCardBlackJack::setPosScore() {
    const std::string& score = scoreLabel->text();
    if (score.empty()) return;
    // A slash means two totals, which need the wider badge. The label is centred again because the
    // box has a new width.
    const bool isSoft = score.find('/') != std::string::npos;
    scoreBox->setSize({isSoft ? softBadgeWidth : badgeWidth, scoreBox->height()});
    centreScore();
    scoreBox->stopActions();
    scoreBox->run(sequence(moveTo(badgeSeconds, scorePlace()), show()));
}

void BoxCardBlackJack::splitStr() {
    scoreLabel->setText(blackjack::highTotal(scoreLabel->text()));
    scoreBox->setSize({badgeWidth, scoreBox->height()});
    centreScore();
}

void BoxCardBlackJack::clearScore() {
    // A move that is still running would end in show() and bring the empty badge back.
    scoreBox->stopActions();
    scoreBox->setVisible(false);
    scoreLabel->setText("");
    setBadge(IMG_GAME_BLACKJACK_BOX_NORMAL_PNG);
}

void BoxCardBlackJack::setBadge(const char* picture) {
    scoreBox->setPicture(packResourcePath(picture));
    centreScore();
}

// --- Bet

void BoxCardBlackJack::setChipBet() {
    chipBetLabel->setText("$" + StringUtil::formatMoneyNumber(betAmount));
    // The plate takes its width from the label, so the text must be set first and centred last. A
    // label 60 wide gives a plate of 96.
    betPlate->setSize({chipBetLabel->width() + 2 * betPlateMargin, betPlateHeight});
    betPlate->setVisible(true);
    chipBetLabel->setPlace(betPlate->centre());
}

void BoxCardBlackJack::clearChips() {
    chipLayer->removeAll();
    // The list holds strong references, so chips taken off the layer would live on without this.
    betChips.clear();
}

// --- Marks

Point BoxCardBlackJack::markPlace() const {
    return cardLayer->place() + wayToMark;
}

Point BoxCardBlackJack::amountPlace() const {
    // Given in the coordinates of the box's parent. On a split hand the badge already stands above
    // the cards, so the amount starts one badge height further up.
    return parent()->fromWorld(toWorld(aboveCards() + Point{0, isSplit ? scoreBox->height() : 0}));
}

Ref<Skeleton> BoxCardBlackJack::play(const char* skeleton, Point place, int z, bool loop) {
    const auto shown = GameView::animation(skeleton);
    shown->play("animation", loop);
    add(shown, place, z);
    return shown;
}

void BoxCardBlackJack::showAnimLoading(bool isShown) {
    loadingAnim->setVisible(isShown);
    // Hiding also clears the animation, so each showing starts it anew.
    isShown ? loadingAnim->play("animation", true) : loadingAnim->clear();
}

void BoxCardBlackJack::showRisingWord(const char* picture) {
    const auto word = packSprite(picture);
    effectLayer->add(word);
    word->run(sequence(together(moveBy(0.7f, {0, 100}), sequence(rotateBy(0.25f, 20), rotateBy(0.25f, -20))),
                       fadeOut(0.2f), removeSelf()));
}

void BoxCardBlackJack::playerHitHitHit() {
    showRisingWord(IMG_GAME_BLACKJACK_TEXT_HIT_PNG);
}

void BoxCardBlackJack::showAnimStand() {
    showRisingWord(IMG_GAME_BLACKJACK_TEXT_STAND_PNG);
}

// The burst goes after a second, but the word stays until onFinishBox. It blinks three times in
// 1.8 seconds, then returns from 1.5 to its normal size.
void BoxCardBlackJack::showAnimBust() {
    play(ANIMATION_BLACKJACK_NOBOBAI_SKELETON_JSON, markPlace(), marksZ, false)->run(after(1, removeSelf()));
    bustMark->setVisible(true);
    bustMark->stopActions();
    bustMark->run(sequence(together(scaleTo(0.3f, 1.5f), repeat(3, sequence(fadeOut(0.3f), fadeIn(0.3f)))),
                           scaleTo(0.3f, 1)));
}

void BoxCardBlackJack::showAnimWow() {
    // This one loops and has no end of its own, so a timer removes it.
    play(ANIMATION_BLACKJACK_WOW_SKELETON_JSON, markPlace(), marksZ + 2, true)
        ->run(after(2.5f, removeSelf()));
}

void BoxCardBlackJack::showAnimBlackJack() {
    if (blackjackAnim) return;
    blackjackAnim =
        play(ANIMATION_BLACKJACK_ANIBACKJACK2_SKELETON_JSON, cardLayer->place() + wayToRibbon, marksZ, false);
}

void BoxCardBlackJack::showAnimFinish(Result result) {
    // In the order of Result, whose value is the index: push, win, lose.
    static constexpr const char* words[] = {IMG_GAME_BLACKJACK_TEXT_PUSH_PNG, IMG_GAME_BLACKJACK_TEXT_WIN_PNG,
                                            IMG_GAME_BLACKJACK_TEXT_LOSE_PNG};
    // With a bust word or a ribbon on the cards, the result is drawn smaller and comes to rest
    // lower, at 0.32 of the height instead of 0.5.
    const bool isMarked = bustMark->isVisible() || blackjackAnim;
    const auto word = packSprite(words[int(result)], isMarked ? smallResultScale : 1);
    const Point place = ui::at(this, 0.5f, isMarked ? lowResultHeight : 0.5f);
    add(word, ui::at(this, 0.5f, 1), marksZ - 1);  // it falls behind the mark
    word->run(sequence(bounceIn(moveTo(0.2f, place)), wait(0.3), backInOut(moveTo(0.2f, {-30, place.y})),
                       removeSelf()));
}
