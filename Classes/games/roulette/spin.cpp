// The wheel's show. The server has drawn the number; only the ball's way to it is left to chance.
#include "core/SoundManager.h"
#include "core/managers.h"
#include "engine/log.h"
#include "engine/random.h"
#include "games/roulette/RoultteView.h"
#include "games/roulette/layout.h"
#include "games/roulette/rules.h"
#include "ui/widgets.h"

using namespace engine;
using roulette::degreesPerPocket;
using roulette::onCircle;

namespace {

constexpr float slideSeconds = 0.5f, slideRate = 0.6f, pauseBeforeSpin = 1.5f;
constexpr float idleTurnSeconds = 2, restingTurnSeconds = 5;

// The ball's run: it appears, goes round, falls towards the middle and from there into its pocket.
constexpr float appearSeconds = 1, fallSeconds = 1, settleSeconds = 0.5f;
// Seconds for each full lap; the growing times slow the ball down.
constexpr float lapSeconds[] = {1, 1, 1, 1.5f, 1.5f, 2};
constexpr int lapSteps = 36;
constexpr float degreesPerStep = 360.f / lapSteps;
constexpr Point ballShake = {10, 0};
constexpr float shakeSeconds = 0.1f;

constexpr float numberSize = 200, numberZoomSeconds = 0.2f, numberRest = 1.5f;

// Against the clock, from step `first` down to step `last`.
std::vector<Point> arcAround(Point centre, float radius, float stepDegrees, int first, int last,
                             float offset = 0) {
    std::vector<Point> points;
    // Both ends are included, so steps 36 to 0 give 37 points, the last one back where the first
    // was. With first below last the list is empty.
    for (int step = first; step >= last; --step) {
        points.push_back(centre + onCircle(step * stepDegrees + offset, radius));
    }
    return points;
}

Step bounceTo(float seconds, Point place, int mostJumps) {
    return jumpTo(seconds, place, engine::random(20.f, 30.f), engine::random(1, mostJumps));
}

const char* resultAnimationOf(int number) {
    // In the order of PocketColor, whose value is the index; the two must change together.
    constexpr const char* names[] = {"green", "red", "black"};
    return names[int(roulette::colorOf(number))];
}

}  // namespace

// --- Coming and going

// It ends as far from the screen's left edge as it waited beside the table.
void RoultteView::bringWheelIn() {
    resultMask->setVisible(true);
    wheelFrame->setVisible(true);
    wheelSprite->run(forever(rotateBy(idleTurnSeconds, 360)));
    // With the frame at x = -400 and a scale of 1, the table goes to 800 and the wheel stands at
    // 400.
    slideTable(-2 * wheelFrame->place().x * tableNode->scale());
    timeline->at(slideSeconds, [] { SoundManager::playSFX(SOUNDS_ALERT_MP3); });
    timeline->then(pauseBeforeSpin, [this] { onRoultte(resultNumber); });
}

void RoultteView::slideTable(float x) {
    // An earlier slide would otherwise go on pulling the table towards its own target.
    tableNode->stopActions();
    tableNode->run(easeIn(moveTo(slideSeconds, {x, 0}), slideRate));
}

void RoultteView::putWheelAway() {
    // Undoes the whole show from whatever point it has reached, since a new round or result can
    // come in the middle of it. Stopping the actions matters as much as hiding: a slide left
    // running would move the table away from its place again.
    resultMask->setVisible(false);
    tableNode->stopActions();
    tableNode->setPlace({0, 0});
    wheelSprite->stopActions();
    wheelSprite->setRotation(0);
    for (Node* const node : {wheelFrame.get(), ballSprite.get(), pocketBall.get()}) {
        node->stopActions();
        node->setVisible(false);
    }
    // It can be unset here: showResult removes the medal itself, and a round without a number has
    // none.
    if (resultAnimation) resultAnimation->remove();
}

// --- The spin

// The wheel makes two whole turns in the ball's time, so each pocket is where its picture has it when the
// ball lands.
void RoultteView::onRoultte(int result) {
    if (!roulette::isNumber(result)) return;
    // pocket counts from the wheel's centre. The ball's path adds the frame's centre to it, while
    // restBall adds the wheel's own.
    const Point centre = wheelFrame->centre(), pocket = roulette::pocketPlace(result, ballRadius);
    const int lastStep = engine::random(2, 34);
    // The last lap is cut short, and its time with it, so the ball roughly keeps the pace of the 2
    // second lap before it: lastStep 18 leaves half a circle and 2 * 19 / 37, about 1.03 seconds.
    const float lastLapSeconds = 2.f * (roulette::pocketCount - lastStep) / roulette::pocketCount;
    // A point at 10 to 30 percent of the track's radius, near the middle, from where the ball goes
    // out to its pocket.
    const Point drop =
        centre + onCircle(lastStep * degreesPerPocket, ballRadius * engine::random(0.1f, 0.3f));
    const auto lapTo = [&](int step) {
        return arcAround(centre, ballRadius, degreesPerStep, lapSteps, step);
    };

    Steps steps = {together(fadeIn(appearSeconds), scaleTo(appearSeconds, 1))};
    for (const float seconds : lapSeconds) steps.push_back(splineTo(seconds, lapTo(0)));
    steps.push_back(splineTo(lastLapSeconds, lapTo(lastStep)));
    steps.push_back(bounceTo(fallSeconds, drop, 3));
    // Straight or bouncing, the ball settles in the same time, so the choice does not alter the
    // length of the way.
    steps.push_back(engine::random(0, 1) ? Step(moveTo(settleSeconds, centre + pocket))
                                         : bounceTo(settleSeconds, centre + pocket, 2));
    const auto way = sequence(std::move(steps));
    // The fixed parts make 1 + 8 + 1 + 0.5 = 10.5 seconds, and the last lap comes on top. The
    // wheel's turn and the timeline both use this sum; a time of their own would part the ball
    // from its pocket.
    const float seconds = float(way->duration());
    trace("---> RO: timeWheel %f", seconds);

    ballSprite->stopActions();
    ballSprite->setVisible(true);
    // The start for the first step, which fades in to full and shrinks from 2 to 1 on the spot.
    ballSprite->setOpacity(0);
    ballSprite->setScale(2);
    ballSprite->setPlace(centre + onCircle(0, ballRadius));
    ballSprite->run(way);
    // Runs beside the way, so the sound begins as the first lap does.
    ballSprite->run(after(appearSeconds, [] { SoundManager::playSFX(SOUNDS_ROULETTE_WHEEL_SPIN_MP3); }));
    wheelSprite->stopActions();
    // The idle turn may have stopped at any angle. From 0, whole turns bring the pocket back to
    // where pocketPlace has it.
    wheelSprite->setRotation(0);
    wheelSprite->run(rotateBy(seconds, -2 * 360));

    timeline->at(seconds, [this, pocket] { restBall(pocket); });
    timeline->then(1, [this, result] { showResult(result); });
}

// Another spin: the ball falls early and rolls along the pockets, and the wheel stops at any angle.
void RoultteView::onRoultte2(int result) {
    if (!roulette::isNumber(result)) return;
    const Point centre = wheelFrame->centre();
    // Splits the roll along the pockets into two nearly equal parts that meet at half: index 10
    // gives 60 - 25 = 35, so the ball rolls from 60 to 35 and then, more slowly, from 35 to 10.
    // Steps above 36 merely go round once more.
    const int index = roulette::wheelIndexOf(result), half = 60 - (60 - index) / 2;
    // The same offset turns the ring here and the wheel's final angle below; if they differed, the
    // ball would stop at another number.
    const float offset = engine::random(0.f, 360.f), ringRadius = 0.475f * ballRadius;
    const auto ring = [&](int first, int last) {
        return arcAround(centre, ringRadius, degreesPerPocket, first, last, 2.5f + offset);
    };
    const auto lap = arcAround(centre, ballRadius, 6, 59, 0);
    const auto lastLap = arcAround(centre, ballRadius, 6, 59, engine::random(0, 50));
    const auto firstRing = ring(60, half);
    // The jump covers 300 units a second, whatever the distance: 150 units take half a second.
    const float jumpSeconds = distance(lastLap.back(), firstRing.front()) / 300;
    const auto way = sequence(moveBy(0.25f, {0, -40}), splineTo(0.75f, lap), splineTo(1, lap),
                              splineTo(lastLap.size() / 60.f, lastLap),
                              jumpTo(jumpSeconds, firstRing.front(), 20, engine::random(2, 5)),
                              splineTo(2.5f, firstRing), splineTo(4, ring(half, index)));
    ballSprite->stopActions();
    ballSprite->setVisible(true);
    // Starts 40 above the track; the first step of the way brings it down onto it.
    ballSprite->setPlace(centre + onCircle(0, ballRadius + 40));
    ballSprite->run(way);
    wheelSprite->stopActions();
    wheelSprite->setRotation(0);
    // Comes to rest at offset, as the two full turns cancel out.
    wheelSprite->run(sequence(rotateBy(3, 360), rotateBy(7, offset + 360)));
    timeline->at(float(way->duration()) + 1, [this, result] {
        restBall(roulette::pocketPlace(result, ballRadius));
        showResult(result);
    });
}

// From now on the wheel carries the ball.
void RoultteView::restBall(Point placeOnWheel) {
    // Swaps the ball that ran over the frame for the one that turns with the wheel. The place is
    // that on an unturned wheel, so the wheel's present angle must not be added.
    ballSprite->setVisible(false);
    pocketBall->setVisible(true);
    pocketBall->setPlace(wheelSprite->centre() + placeOnWheel);
    // Each shake goes out and back by the same amount, so the ball ends exactly in its pocket.
    pocketBall->run(repeat(3, sequence(moveBy(shakeSeconds, ballShake), moveBy(shakeSeconds, -ballShake))));
    wheelSprite->stopActions();
    wheelSprite->run(forever(rotateBy(restingTurnSeconds, -360)));
}

// --- The number

void RoultteView::showResult(int result) {
    // Has to come first: it sets resultAnimation, which the next step removes without a test.
    showNumber(result);
    timeline->at(2, [this] { resultAnimation->remove(); });
    timeline->then(1.5f, [this] { slideTable(0); });
    timeline->then(1.5f, [this] { onEffectFinish(); });
}

void RoultteView::showNumber(int result) {
    const auto medal = animation(ANIMATION_ROULETTE_SHOW_RESULT_SKELETON_JSON);
    wheelFrame->add(medal, wheelFrame->centre());
    medal->play(resultAnimationOf(result), false);
    resultAnimation = medal;

    const auto number = Label::create(std::to_string(result), FONTS_UVNHUONGQUE_N_0_TTF, numberSize);
    // As a child of the medal, the number disappears with it.
    medal->add(number);
    number->setScale(0);
    // Growing, resting and shrinking take 0.2 + 1.5 + 0.2 = 1.9 seconds, just within the 2 that
    // the medal stays. A longer rest would be cut off.
    number->run(sequence(
        backIn(scaleTo(numberZoomSeconds, 1)), [] { SoundManager::playSFX(SOUNDS_COMPARE_WIN_MP3); },
        after(numberRest, backOut(scaleTo(numberZoomSeconds, 0)))));
}
