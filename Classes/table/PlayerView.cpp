/*
 * Draws one seat: the picture, the plate with name and money, amounts that fly up, the turn
 * countdown and the badges. init builds picture and plate, so the setters can rely on them. The
 * ring, card count, score box and pass mark are made at first need, and their pointers tell
 * whether they exist. A countdown that runs out calls endTurn(true), which tells the owner through
 * the callback before clearing the seat. moneyTarget links setMoney and rollMoney, so that showing
 * the same amount again doesn't break off a roll.
 */
#include "table/PlayerView.h"

#include <algorithm>

#include "core/StringUtil.h"
#include "core/Util.h"
#include "core/managers.h"
#include "engine/application.h"
#include "table/cards/Card.h"
#include "table/view/GameView.h"
#include "table/view/aboveTable.h"
#include "table/view/parts.h"
#include "ui/TextRunningHandler.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr float nameMargin = 20, nameSpeed = 100, namePause = 0.5f;
constexpr float nameSize = 20, smallestName = 0.85f;  // a name that needs a smaller scale scrolls
constexpr float nameHeight = 30;                      // lines of Khmer are higher than that
constexpr float nameY = 0.73f, moneyY = 0.28f;        // of the plate's height
constexpr float amountScale = 0.6f, amountMargin = 24, amountSeconds = 2.5f;

// A turn's colour tells how much of it is left.
constexpr Color green{86, 232, 122}, amber{255, 196, 46}, red{255, 84, 72};
constexpr const char *glowName = "turnGlow", *amountName = "amount";

// The shares add up to 0.85, and the rest stays red. In a turn of 20 seconds it is green for 10,
// amber from 12 to 15, and fully red from 17 on.
Step turnColors(float seconds) {
    return sequence(tintTo(0, green), wait(0.5 * seconds), tintTo(0.1f * seconds, amber),
                    wait(0.15 * seconds), tintTo(0.1f * seconds, red));
}

}  // namespace

Ref<PlayerView> PlayerView::create() {
    return make<PlayerView>();
}

bool PlayerView::init() {
    const auto picture = Avatar::createWithClip();
    picture->setAvtSwallowTouches(true);
    picture->setCallBack([this] {
        // Runs a copy, so the callback may replace touchCallback while it is running.
        if (const auto act = touchCallback) act();
    });
    add(picture);
    avatar = picture;
    setSize(picture->size());

    const auto bar = NineSlice::create(IMG_GAME_COMMON_BAR_PLAYER_PNG);
    bar->setSize({1.2f * width(), bar->height()});
    bar->setAnchor({0.5f, 1});
    picture->add(bar, {0, -0.35f * height()}, 100);
    nameBar = bar;

    const auto chip = ui::sprite(IMG_GAMELIST_IC_CHIP_PNG, 0.42f);
    bar->add(chip, ui::at(bar, 0.14f, moneyY));
    const auto money = ui::label("", 20, ui::gold);
    bar->add(money, ui::at(bar, 0.58f, moneyY));
    moneyLabel = money;

    initView();
    return true;
}

bool PlayerView::isMe(const std::string& login) {
    const GameView* const table = screens().gameView;
    // Without an open table nobody counts as me, and the picture gets the others' scale.
    return table && table->isMyName(login);
}

void PlayerView::updatePlayerAvata(const std::string& login) {
    avatar->setScale(isMe(login) ? currentGame().myPicture : currentGame().theirPictures);
}

// --- Name and money

void PlayerView::setName(const std::string& text) {
    const float window = nameBar->width() - nameMargin;
    // The label is made once; later names reuse it and just go through the fitting below.
    if (!nameLabel) {
        nameLabel = screens().addShowFullName(text, nameBar, {window, 2 * nameSize},
                                              ui::at(nameBar, 0.5f, nameY), int(nameSize), 1, false);
        nameLabel->setTextColor(colors::black);
    }
    nameLabel->setText(text);
    const float fitting = (window - 1) / std::max(nameLabel->width(), 1.0f);
    // With a window of 201, a name 220 wide shrinks to 0.91 and fits. One 400 wide would need 0.5,
    // below smallestName, so it keeps scale 1 and scrolls.
    nameLabel->setScale(fitting < smallestName ? 1 : std::min(fitting, 1.0f));
    nameLabel->setScale(std::min(nameLabel->scale(), nameHeight / std::max(nameLabel->height(), 1.0f)));
    ui::scrollText(nameLabel, window, 1, nameSpeed, namePause);
}

void PlayerView::fitMoney() {
    ui::fit(moneyLabel, 0.68f * nameBar->width());
}

void PlayerView::setMoney(int64_t amount) {
    // Stores the new target and compares the old one in one step. Another amount stops a running
    // roll, which would otherwise write over the text set here.
    if (std::exchange(moneyTarget, amount) != amount) moneyLabel->stopTicks();
    moneyLabel->setText(StringUtil::formatNumber(amount));
    fitMoney();
}

void PlayerView::rollMoney(int64_t from, int64_t to) {
    moneyLabel->stopTicks();
    moneyTarget = to;
    // If no roll starts, the final amount is shown at once.
    if (!TextRunningHandler::create()->handleTextRunning(moneyLabel, from, to)) return setMoney(to);
    // The text changes width as it rolls, so it is fitted again at each tick until it reads as the
    // final amount; then this tick ends itself.
    moneyLabel->every(0, "fit", [this, last = StringUtil::formatNumber(to)](float) {
        fitMoney();
        if (moneyLabel->text() == last) moneyLabel->stopTick("fit");
    });
}

void PlayerView::updateMoney(int64_t newAmount, int64_t oldAmount, bool effect) {
    if (newAmount == oldAmount) return;
    if (effect) effectChangeMoney(newAmount - oldAmount);
    // The roll stops at 0 but the flying text shows the full change: from 100 to -20 it says -120
    // while the plate ends at 0.
    rollMoney(oldAmount, std::max<int64_t>(newAmount, 0));
}

void PlayerView::effectChangeMoney(int64_t delta) {
    if (delta == 0) return;
    effectTextFly((delta > 0 ? "+" : "") + StringUtil::formatNumber(delta), delta < 0);
}

// It takes the name's place for a moment. There it hides no face, no cards and no neighbour, at any seat.
void PlayerView::effectTextFly(const std::string& text, bool negative) {
    // Removes an amount that is still showing, found by its name, so two quick changes don't
    // overlap.
    hideAmount();
    Node* const layer = aboveTable(nameBar);
    const auto plate = Sprite::create(IMG_GAME_COMMON_BAR_AMOUNT_PNG);
    plate->setName(amountName);
    plate->passOpacity();
    // This places the centre, so the plate's top edge ends 8 above the bar's: with a bar 60 high
    // and a plate 40 high, the centre is at 48 and the top at 68.
    layer->add(plate, {nameBar->width() / 2, nameBar->height() + 8 - plate->height() / 2});

    const auto label =
        Label::withBitmapFont(text, negative ? FONTS_NEGATIVE_FONT_FNT : FONTS_POSITIVE_FONT_FNT);
    // On a plate 224 wide, 200 are left for the text: a label 500 wide gets 0.4, while one 300
    // wide would fit at 0.67 but is held to amountScale.
    label->setScale(std::min(amountScale, (plate->width() - amountMargin) / std::max(label->width(), 1.0f)));
    plate->add(label, plate->centre());

    plate->setScale(0.5f);
    plate->run(backOut(scaleTo(0.25f, 1)));
    // Runs beside the scaling above; the wait and the fade together make amountSeconds.
    plate->run(sequence(wait(amountSeconds - 0.2), fadeOut(0.2f), removeSelf()));
}

void PlayerView::hideAmount() {
    if (Node* const amount = aboveTable(nameBar)->child(amountName)) amount->remove();
}

void PlayerView::setDark(bool dark) {
    avatar->setColorAvatar(dark ? colors::gray : colors::white);
}

// --- Turns

void PlayerView::initProgressTimer() {
    // startTurn calls this once, when turnRing is still null. Ring, glow and marker are made
    // together, so turnRing stands for all three in later checks.
    const auto circle = Sprite::create(IMG_GAME_CDTIME_BIG_PNG);
    circle->setColor(green);
    const auto ring = Progress::create(circle);
    ring->setRadial();
    ring->setReversed(true);
    avatar->add(ring, 10);
    turnRing = ring;

    const auto glow = Sprite::create(IMG_GAME_COMMON_TURN_GLOW_PNG);
    glow->setName(glowName);
    avatar->add(glow, -1);

    const auto marker = Node::create();
    const auto spark = Emitter::create(PARTICLES_TEST1_PLIST);
    spark->setDuration(-1);
    // Set off from the marker's centre by half the picture's height, so turning the marker carries
    // the spark round in a circle.
    marker->add(spark, {0, avatar->height() / 2}, 10);
    avatar->add(marker, 10);
    turnMarker = marker;
    turnSpark = spark;
}

void PlayerView::startTurn(float seconds) {
    // Returns to the stored scale, not the current one, so a turn that starts in mid-pulse doesn't
    // make the picture grow for good.
    avatar->run(sequence(scaleTo(0.25f, avatarBaseScale + 0.1f), scaleTo(0.25f, avatarBaseScale)));
    if (!turnRing) initProgressTimer();
    // A countdown left from an earlier turn would otherwise go on and call endTurn(true) in the
    // middle of this one.
    turnRing->stopActions();
    turnRing->setVisible(true);
    turnRing->run(sequence(progressFromTo(seconds, 100, 0), [this] { endTurn(true); }));
    turnRing->run(turnColors(seconds));
    Node* const glow = avatar->child(glowName);
    glow->stopActions();
    glow->setVisible(true);
    glow->run(turnColors(seconds));
    glow->run(forever(sequence(fadeTo(0.6f, 150), fadeTo(0.6f, 255))));
    nameBar->stopActions();
    nameBar->run(turnColors(seconds));
    turnMarker->stopActions();
    turnMarker->setRotation(0);
    turnMarker->setVisible(true);
    // One full circle in the time the ring takes to empty, so both keep step: 36 degrees a second
    // for a turn of 10 seconds.
    turnMarker->run(rotateBy(seconds, 360));
}

void PlayerView::endTurn(bool runCallback) {
    const Ref<PlayerView> self(this);  // the callback may take the seat off the table
    // Through the callback Player::endTurn calls this method again with false. That inner call
    // clears the seat, and the steps below then repeat it without effect.
    if (const auto act = endTurnCallback; runCallback && act) act();
    // A seat that has had no turn yet has no ring, glow or marker to reset.
    if (!turnRing) return;
    turnRing->stopActions();
    turnRing->setPercent(0);
    turnRing->setVisible(false);
    Node* const glow = avatar->child(glowName);
    glow->stopActions();
    glow->setVisible(false);
    nameBar->stopActions();
    // Stopping the tint leaves the bar in the colour it had reached, so white has to be put back.
    nameBar->setColor(colors::white);
    turnMarker->stopActions();
    turnMarker->setRotation(0);
    turnMarker->setVisible(false);
}

// --- Badges

void PlayerView::setNumCard(int count, Point place, float scale) {
    // No badge is made just to show zero; one that exists goes on and is hidden below.
    if (!cardCountBadge && count == 0) return;
    if (!cardCountBadge) {
        const auto badge = Sprite::fromFrame(CARD_BG_PNG);
        badge->setScale(scale);
        add(badge);
        const auto back = Sprite::fromFrame(CARD_BACK_RED2_PNG);
        badge->add(back, badge->centre());
        const auto disc = Sprite::create(IMG_GAME_COMMON_CARD_COUNT_PNG);
        badge->add(disc, badge->centre());
        const auto number = ui::boldLabel("0", 68);
        disc->add(number, disc->centre());
        cardCountBadge = badge;
        cardCountLabel = number;
    }
    // A default Point means that the badge stays where it is. scale, too, counts just when the
    // badge is made.
    if (place != Point()) placeNumCard(place);
    cardCountBadge->setVisible(count > 0);
    cardCountLabel->setText(std::to_string(count));
    const GameView* const table = screens().gameView;
    cardCountLabel->setVisible(!table || table->betMoney < session().minBetShowNumCard);
    // The parent is the disc, which would look empty without its number.
    cardCountLabel->parent()->setVisible(cardCountLabel->isVisible());
}

// The seat itself may be small for a moment, on its way to another place.
void PlayerView::placeNumCard(Point place) {
    // Takes the distance in world units and adds it unscaled to the seat's own point. With the
    // seat at half size, a distance of 100 stays 100, where converting place directly would give
    // 200 and put the badge too far out once the seat is full size.
    if (cardCountBadge) cardCountBadge->setPlace(fromWorld(worldPlace()) + place - worldPlace());
}

void PlayerView::setPoint(int points, bool isMe) {
    // Zero or less hides the box but keeps it for the next score; Player::clearState relies on
    // this.
    if (scoreBox) scoreBox->setVisible(points > 0);
    if (points <= 0) return;
    if (!scoreBox) {
        const auto box = NineSlice::create(packResourcePath(IMG_GAME_TIENLEN_BKG_SCORE_PNG));
        add(box);
        scoreBox = box;
        scoreLabel = Util::addButtonName(box, "", 40, getLanguageFont());
    }
    scoreLabel->setText(std::to_string(points));
    if (isMe) {
        scoreBox->setPicture(IMG_GAME_SHAN2_BG_CHIP_PNG);
        scoreBox->setColor(colors::black);
        scoreLabel->setPlace(scoreBox->centre());
        const float cardHeight = Card::createBase()->getContentSize(false).height;
        // Puts the box right on top of a card's height in the middle of the screen: with cards 160
        // high and a box of 40, its centre is at 180.
        scoreBox->setPlace(fromWorld({ui::at(0.5f, 0).x, cardHeight + scoreBox->height() / 2}));
        return;
    }
    // Seats in the right half and below 0.6 of the height get the box on their left, mirrored; the
    // others get it on their right.
    const bool isLowerRight = place().x > ui::at(0.5f, 0).x && place().y < ui::at(0, 0.6f).y;
    // Half of each width and a gap of 10: a seat 100 wide and a box 60 wide give 90.
    const float way = width() / 2 + scoreBox->width() / 2 + 10;
    scoreBox->setFlipX(isLowerRight);
    scoreBox->setX(isLowerRight ? -way : way);
}

void PlayerView::passTurn(bool show, Point place, float seconds) {
    if (!passMark && !show) return;
    if (!passMark) {
        const auto mark = packSprite(IMG_GAME_TIENLEN_SP_PASS_PNG);
        add(mark, 200);
        passMark = mark;
    }
    passMark->setVisible(show);
    if (!show) return;
    passMark->setPlace(fromWorld(place));
    // Must come before the resets below: a waiting hide from an earlier pass could otherwise take
    // this mark away too soon.
    passMark->stopActions();
    passMark->setOpacity(0);
    passMark->setScale(0);
    passMark->run(easeIn(fadeIn(0.3f), 0.6f));
    // With 2 seconds the mark hides itself after 2.2; with 0 or less it stays until a call with
    // show false.
    passMark->run(seconds > 0 ? sequence(backOut(scaleTo(0.2f, 1)), wait(seconds), hide())
                              : backOut(scaleTo(0.2f, 1)));
}
