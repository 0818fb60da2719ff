/*
 * Holds the values of one seated player and passes their changes on to his seat widget. read fills
 * the fields from an event record without drawing; updatePlayerView then shows them and sets the
 * picture's resting scale. Later setters store the value first and forward it if there is a
 * widget. A turn can end from either side: Player::endTurn stops the widget, and the widget's
 * countdown calls back here.
 */
#include "table/Player.h"

#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "core/Util.h"
#include "core/bounded.h"
#include "core/managers.h"
#include "engine/format.h"
#include "table/PlayerView.h"
#include "table/cards/Card.h"
#include "table/view/GameView.h"
#include "table/view/aboveTable.h"
#include "ui/widgets.h"

namespace json = engine::json;
using namespace engine;

namespace {

constexpr int longestName = 200;  // bytes; players choose it themselves

// The events of a table tell of Facebook players by their id there.
std::string pictureAddress(int64_t facebookId, int avatar) {
    // Both conditions must hold: with a Facebook id of 0 the avatar number decides, whatever it
    // is.
    const bool isFacebook = facebookId >= 1 && (avatar == 0 || avatar == ownPicture);
    return isFacebook ? Util::buildFBAvatar(std::to_string(facebookId)) : Util::buildAvatar(avatar);
}

void takeOff(CardList& cards) {
    // Clearing the list drops references but takes nothing off the screen, so each card is removed
    // first.
    for (auto& card : cards) card->remove();
    cards.clear();
}

}  // namespace

Player::Player() = default;
Player::~Player() = default;

Ref<Player> Player::create() {
    return make<Player>();
}

Ref<Player> Player::createHaveInit(bool hasSeat) {
    // Without a seat init is skipped and view stays null, which is why the methods below test it.
    return hasSeat ? create() : Ref<Player>(new Player);
}

bool Player::init() {
    const GameRow& game = currentGame();
    view = game.createSeat ? game.createSeat() : PlayerView::create();
    // The player owns the view and the view keeps these callbacks. A strong reference here would
    // close a circle that frees neither; the weak one also covers a view that outlives its player.
    const Weak<Player> self(this);
    view->setEndTurnCallBack([self] {
        if (self) self->endTurn();
    });
    if (!game.hasProfiles) return true;
    view->setTochCallBack([self] {
        if (self) self->infoUser();
    });
    return true;
}

void Player::read(const json::Value& seat) {
    avatarId = json::integer(seat, "Av");
    avatarUrl = pictureAddress(json::int64(seat, "FId"), avatarId);
    readMoney(seat);
    vip = json::integer(seat, "VIP");
    ready = json::boolean(seat, "isStart");
    ip = json::text(seat, "sIP");
    name = json::text(seat, "N");
    displayName = StringUtil::cutString(json::text(seat, "displayName"), longestName);
    userId = json::int64(seat, "id");
}

// Some tables have chips of their own. A record that tells no balance changes none.
void Player::readMoney(const json::Value& seat) {
    offTableMoney = bounded::balance(seat, "AG", offTableMoney);
    // Falls back in two steps: chipStack, then AG, then the old value. With AG 500 and chipStack
    // 200, money is 200 and offTableMoney 500; with AG 500 alone both are 500.
    money = bounded::balance(seat, "chipStack", bounded::balance(seat, "AG", money));
}

// --- Cards

int Player::getIndexCardByCode(const CardList& list, int code) {
    for (size_t i = 0; i < list.size(); ++i) {
        // Of cards with the same code, the first one is found.
        if (list[i]->code == code) return int(i);
    }
    return -1;
}

Card* Player::getCardByCode(const CardList& list, int code) {
    const int index = getIndexCardByCode(list, code);
    return index < 0 ? nullptr : list[index].get();
}

Point Player::getPosCardLastVector(const CardList& list) {
    // An empty list gives a default Point, so a caller who must tell it from a real place has to
    // test the list.
    return list.empty() ? Point() : list.back()->place();
}

void Player::clearAllCard() {
    takeOff(cards);
    takeOff(playedCards);
    takeOff(splitCards);
    for (auto& row : rowCards) takeOff(row);
}

// Leaves ready, passed, inTurn and dealer as they are; they have setters of their own.
void Player::clearState() {
    specialKind = 0;
    arranged = sweptAll = false;
    shuffleCountdown = 0;
    roundBet = 0;
    if (view) view->setPoint(0);
    folded = false;
    clearAllCard();
    setTrangThai(0);
}

// --- To the seat widget

void Player::showPicture() {
    // With an avatar_count of 20, ids 1 to 19 are built in, except ownPicture, which is loaded
    // from avatarUrl like the ids outside that range.
    const bool isBuiltIn = avatarId >= 1 && avatarId < config().avatar_count;
    if (isBuiltIn && avatarId != ownPicture) {
        screens().buildAvatarWithID(view->avatar, avatarId);
    } else {
        screens().buildAvatar(view->avatar, avatarUrl);
    }
}

PlayerView* Player::initPlayerView() {
    if (!view) return nullptr;
    view->setName(getDisplayName());
    view->setMoney(money);
    view->updateVip(vip);
    view->setReady(ready);
    showPicture();
    return view;
}

void Player::updatePlayerView() {
    if (!initPlayerView()) return;
    view->avatar->stopActions();  // it may be pulsing
    view->updatePlayerAvata(name);
    // Read after updatePlayerAvata has set the scale and with no pulse running, because startTurn
    // returns the picture to this value. A scale caught in mid-pulse would stay as the new resting
    // size.
    view->avatarBaseScale = view->avatar->scale();
}

void Player::updateMoney() {
    if (view) view->setMoney(money);
}

void Player::updateMoney(int64_t amount, bool effect) {
    if (!view) return;
    amount = bounded::amount(amount);
    // Comes before the assignment below, as the widget needs the old money to roll from and to
    // work out the difference.
    view->updateMoney(amount, money, effect);
    money = std::max<int64_t>(amount, 0);
    if (!currentGame().countsMoneyItself) updateMoney();
}

// Doesn't change money itself: it shows the stored value and lets delta fly, so money must be up
// to date before the call.
void Player::updateMoneyAmForBinh(int64_t delta) {
    if (!view) return;
    view->setMoney(money);
    view->effectChangeMoney(delta);
}

void Player::startTurn(float seconds) {
    inTurn = true;
    if (view) view->startTurn(seconds);
}

void Player::endTurn() {
    inTurn = false;
    // Passes false because the widget's callback leads back to this method; with true the two
    // would call each other without end.
    if (view) view->endTurn(false);
}

void Player::setReady(bool isReady) {
    ready = isReady;
    if (view) view->setReady(isReady);
    setTrangThai(isReady ? 1 : 0);
}

void Player::setBoLuot(bool hasPassed) {
    passed = hasPassed;
    if (view) view->setBoLuot(hasPassed);
}

void Player::setTrangThai(int state) {
    if (view) view->setTrangThai(state);
}

void Player::setTypePlayer(bool type) {
    typePlayer = type;
    if (view) view->setTypePlayer(type);
}

void Player::setDealer(bool isDealer, bool effect) {
    dealer = isDealer;
    if (view) view->setDealer(isDealer, effect);
}

// --- Effects

void Player::effectChangeMoney(int64_t delta) {
    // The minus comes with the number, so just a gain needs a sign: 500 gives "+500", -500 gives
    // "-500", and 0 shows nothing.
    if (delta != 0) effectTextFly(format(delta > 0 ? "+%lld" : "%lld", delta), delta < 0);
}

void Player::effectTextFly(const std::string& text, bool negative) {
    if (view) view->effectTextFly(text, negative);
}

void Player::effectTextScale(const std::string& text, bool positive) {
    if (!view) return;
    const auto label =
        Label::withBitmapFont(text, positive ? FONTS_POSITIVE_FONT_FNT : FONTS_NEGATIVE_FONT_FNT);
    aboveTable(view)->add(label);
    // Five steps of half a second keep the label for 2.5 seconds before it goes.
    label->run(sequence(repeat(5, scaleTo(0.5f, 1)), removeSelf()));
}

void Player::showResult(int, bool) {
    if (!view) return;
    const auto plate = Sprite::create(IMG_GAME_BKG_WINNER_PNG);
    plate->passOpacity();
    const auto label = ui::label(CFS("txt_lost"), 40);
    label->setScale(0.603f);
    plate->add(label, plate->centre() + Point{0, 3});
    view->add(plate, {0, -25});
    plate->run(sequence(wait(4), fadeOut(1), removeSelf()));
}

void Player::infoUser() {
    const GameView* const table = screens().gameView;
    // Watching a round blocks the profile; having no table open doesn't.
    if (table && table->stateGame == GameView::VIEWING) return;
    screens().addPopupProfileUser(this);
}
