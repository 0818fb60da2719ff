#include "table/PlayerView.h"

#include <algorithm>

#include "core/StringUtil.h"
#include "core/Util.h"
#include "core/managers.h"
#include "engine/application.h"
#include "table/cards/Card.h"
#include "table/view/GameView.h"
#include "ui/TextRunningHandler.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr float aboveAll = 500;  // global z of the texts that rise from a seat
constexpr Color green{86, 232, 122};
constexpr float nameMargin = 10, nameSpeed = 100, namePause = 0.5f;

}  // namespace

Ref<PlayerView> PlayerView::create() {
    return make<PlayerView>();
}

bool PlayerView::init() {
    const auto picture = Avatar::createWithClip();
    picture->setAvtSwallowTouches(true);
    picture->setCallBack([this] {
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

    const auto chip = Sprite::create(IMG_GAMELIST_IC_CHIP_PNG);
    chip->setScale(0.5f);
    bar->add(chip, ui::at(bar, 0.15f, 0.29f));
    const auto money = ui::label("", 22, ui::gold);
    bar->add(money, ui::at(bar, 0.6f, 0.31f));
    moneyLabel = money;

    initView();
    return true;
}

void PlayerView::updatePlayerAvata(const std::string& login) {
    const bool isMe = login == user().name;
    avatar->setScale(isMe ? currentGame().myPicture : currentGame().theirPictures);
}

// --- Name and money

void PlayerView::setName(const std::string& text) {
    const float window = nameBar->width() - nameMargin;
    if (!nameLabel) {
        nameLabel = screens().addShowFullName(text, nameBar, {window, 26}, ui::at(nameBar, 0.5f, 0.75f), 22,
                                              1, false);
        nameLabel->setTextColor(colors::black);
    }
    nameLabel->setText(text);
    ui::scrollText(nameLabel, window, 1, nameSpeed, namePause);
}

void PlayerView::fitMoney() {
    ui::fit(moneyLabel, 0.68f * nameBar->width());
}

void PlayerView::setMoney(int64_t amount) {
    if (std::exchange(moneyTarget, amount) != amount) moneyLabel->stopTicks();
    moneyLabel->setText(StringUtil::formatNumber(amount));
    fitMoney();
}

void PlayerView::rollMoney(int64_t from, int64_t to) {
    moneyLabel->stopTicks();
    moneyTarget = to;
    if (!TextRunningHandler::create()->handleTextRunning(moneyLabel, from, to)) return setMoney(to);
    moneyLabel->every(0, "fit", [this, last = StringUtil::formatNumber(to)](float) {
        fitMoney();
        if (moneyLabel->text() == last) moneyLabel->stopTick("fit");
    });
}

void PlayerView::updateMoney(int64_t newAmount, int64_t oldAmount, bool effect) {
    if (newAmount == oldAmount) return;
    if (effect) effectChangeMoney(newAmount - oldAmount);
    rollMoney(oldAmount, std::max<int64_t>(newAmount, 0));
}

void PlayerView::effectChangeMoney(int64_t delta) {
    if (delta == 0) return;
    effectTextFly((delta > 0 ? "+" : "") + StringUtil::formatNumber(delta), delta < 0);
}

void PlayerView::effectTextFly(const std::string& text, bool negative) {
    const auto label =
        Label::withBitmapFont(text, negative ? FONTS_NEGATIVE_FONT_FNT : FONTS_POSITIVE_FONT_FNT);
    label->setScale(0.6f);
    label->setGlobalZ(aboveAll);
    const float half = label->width() * label->scale() / 2 + 5, x = place().x;
    add(label, {std::max(std::min(x, screenSize().width - half), half) - x, 0});  // wholly on the screen
    label->run(sequence(moveBy(2.5f, {0, 100}), removeSelf()));
    label->run(sequence(wait(2), fadeOut(0.5f)));
}

void PlayerView::setDark(bool dark) {
    avatar->setColorAvatar(dark ? colors::gray : colors::white);
}

// --- Turns

void PlayerView::initProgressTimer() {
    const auto circle = Sprite::create(IMG_GAME_CDTIME_BIG_PNG);
    circle->setColor(green);
    circle->setSize(avatar->size());
    const auto ring = Progress::create(circle);
    ring->setRadial();
    ring->setReversed(true);
    avatar->add(ring, 10);
    turnRing = ring;

    const auto marker = Node::create();
    const auto spark = Emitter::create(PARTICLES_TEST1_PLIST);
    spark->setDuration(-1);
    marker->add(spark, {0, avatar->height() / 2 + 5}, 10);
    avatar->add(marker, 10);
    turnMarker = marker;
    turnSpark = spark;
}

void PlayerView::startTurn(float seconds) {
    avatar->run(sequence(scaleTo(0.25f, avatarBaseScale + 0.1f), scaleTo(0.25f, avatarBaseScale)));
    if (!turnRing) initProgressTimer();
    turnRing->stopActions();
    turnRing->setVisible(true);
    turnRing->run(sequence(progressFromTo(seconds, 100, 0), [this] { endTurn(true); }));
    turnMarker->stopActions();
    turnMarker->setRotation(0);
    turnMarker->setVisible(true);
    turnMarker->run(rotateBy(seconds, 360));
}

void PlayerView::endTurn(bool runCallback) {
    const Ref<PlayerView> self(this);  // the callback may take the seat off the table
    if (const auto act = endTurnCallback; runCallback && act) act();
    if (!turnRing) return;
    turnRing->stopActions();
    turnRing->setPercent(0);
    turnRing->setVisible(false);
    turnMarker->stopActions();
    turnMarker->setRotation(0);
    turnMarker->setVisible(false);
}

// --- Badges

void PlayerView::setNumCard(int count, Point place, float scale) {
    if (!cardCountBadge && count == 0) return;
    if (!cardCountBadge) {
        const auto badge = Sprite::fromFrame(CARD_BG_PNG);
        badge->setScale(scale);
        add(badge);
        const auto back = Sprite::fromFrame(CARD_BACK_RED2_PNG);
        back->setColor({165, 165, 165});
        badge->add(back, badge->centre() + Point{2, 2});
        const auto number = ui::label("0", 100);
        number->setOutline(colors::black, 4);
        badge->add(number, badge->centre());
        cardCountBadge = badge;
        cardCountLabel = number;
    }
    if (place != Point()) placeNumCard(place);
    cardCountBadge->setVisible(count > 0);
    cardCountLabel->setText(std::to_string(count));
    const GameView* const table = screens().gameView;
    cardCountLabel->setVisible(!table || table->betMoney < session().minBetShowNumCard);
}

// The seat itself may be small for a moment, on its way to another place.
void PlayerView::placeNumCard(Point place) {
    if (cardCountBadge) cardCountBadge->setPlace(fromWorld(worldPlace()) + place - worldPlace());
}

void PlayerView::setPoint(int points, bool isMe) {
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
        scoreBox->setPlace(fromWorld({ui::at(0.5f, 0).x, cardHeight + scoreBox->height() / 2}));
        return;
    }
    const bool isLowerRight = place().x > ui::at(0.5f, 0).x && place().y < ui::at(0, 0.6f).y;
    const float way = width() / 2 + scoreBox->width() / 2 + 10;
    scoreBox->setFlipX(isLowerRight);
    scoreBox->setX(isLowerRight ? -way : way);
}

void PlayerView::passTurn(bool show, Point place, float seconds) {
    if (!passMark && !show) return;
    if (!passMark) {
        const auto mark = Sprite::create(packResourcePath(IMG_GAME_TIENLEN_SP_PASS_PNG));
        add(mark, 200);
        passMark = mark;
    }
    passMark->setVisible(show);
    if (!show) return;
    passMark->setPlace(fromWorld(place));
    passMark->stopActions();
    passMark->setOpacity(0);
    passMark->setScale(0);
    passMark->run(easeIn(fadeIn(0.3f), 0.6f));
    passMark->run(seconds > 0 ? sequence(backOut(scaleTo(0.2f, 1)), wait(seconds), hide())
                              : backOut(scaleTo(0.2f, 1)));
}
