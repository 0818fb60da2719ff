// The table, its hand boxes, and who sits at which.
#include "games/blackjack/BlackJackGameView.h"

#include <algorithm>

#include "engine/application.h"
#include "games/blackjack/NodeToggle.h"
#include "games/blackjack/layout.h"
#include "table/Player.h"
#include "table/PlayerView.h"
#include "table/view/parts.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

// In fractions of the screen.
constexpr Point boxPlaces[] = {{0.5f, 0.4f}, {0.166f, 0.55f}, {0.823f, 0.55f}, {0.5f, 0.778f}};
constexpr Point feltRulesPlace{0.5f, 0.665f};
constexpr Point spareSeat{0.92f, 0.88f};  // for one more than there are seats: a viewer at a full table
constexpr float trayX = 0.5f, leftDeckX = 0.297f, rightDeckX = 0.719f;

constexpr int dimmedRulesOpacity = 50;
constexpr float rulesFadeSeconds = 0.4f;

constexpr float middleSplitShift = 130, sideSplitShift = 100, splitBoxMargin = 140;

}  // namespace

// The countdown comes first, because isRoundOnTable and giveBox use it without a check.
void BlackJackGameView::initView() {
    countdown = TableCountdown::addTo(this, TableCountdown::Last::zero);
    handEffects = Timeline::addTo(this);
    initTable();
    initHandBoxes();
    initCountdownBox();
    initCasinoCoins();
    initButton();
    setAnimationWinLose(getViewPos());
}

void BlackJackGameView::initTable() {
    setBackground(packResourcePath(IMG_GAME_BLACKJACK_BG_JPG));
    spTableLeft->setSize(screenSize());
    spTableLeft->setPlace(ui::at(0.5f, 0.5f));
    spTableRight->setVisible(false);

    const float scale = narrowing();
    const auto rules = packSprite(blackjack::feltRulesPicture, scale);
    add(rules, ui::at(feltRulesPlace));
    feltRules = rules;

    // Puts a picture's upper side on the screen's edge by lowering its middle by half the scaled
    // height: 200 high at a scale of 0.8 goes down by 80.
    const auto atUpperEdge = [&](const char* picture, float x) {
        const auto sprite = packSprite(picture, scale);
        add(sprite, ui::at(x, 1) - Point{0, scale * sprite->height() / 2});
        return sprite;
    };
    chipTableSprite = atUpperEdge(IMG_GAME_BLACKJACK_CHIP_TABLE_PNG, trayX);
    leftDeckSprite = atUpperEdge(IMG_GAME_BLACKJACK_CARD_DECK_LEFT_PNG, leftDeckX);
    rightDeckSprite = atUpperEdge(IMG_GAME_BLACKJACK_CARD_DECK_RIGHT_PNG, rightDeckX);
    lbTableInfo->setZ(1);

    const auto addGroup = [this](int z, bool isVisible) {
        Node* const group = ui::addGroup(this, z);
        group->setVisible(isVisible);
        return group;
    };
    betControlsNode = addGroup(blackjack::controlsZ, false);
    decisionControlsNode = addGroup(blackjack::controlsZ, false);
    chipSelectorNode = addGroup(blackjack::chipSelectorZ, false);
    insuranceNode = addGroup(blackjack::insuranceZ, true);
    const auto panel = NodeToggle::create();
    add(panel, blackjack::controlsZ);
    actionPanel = panel;
}

void BlackJackGameView::initHandBoxes() {
    // The dealer's box comes last and has no frame; dealerHand relies on its being the last of
    // handBoxes. The places are remembered, because a split moves a box and emptyBoxes has to
    // bring it back.
    for (int seat = 0; seat <= BoxCardBlackJack::dealerSeat; ++seat) {
        const bool hasFrame = seat != BoxCardBlackJack::dealerSeat;
        const auto box =
            BoxCardBlackJack::create(hasFrame ? packResourcePath(IMG_GAME_BLACKJACK_BOX_CARD_PNG) : "");
        box->setInfo(seat);
        boxPositions[seat] = ui::at(boxPlaces[seat]);
        add(box, boxPositions[seat], blackjack::boxZ);
        handBoxes[seat] = box;
    }
}

// Cards and scores reach over the print.
void BlackJackGameView::dimFeltRules(bool isDimmed) {
    // An earlier fade is stopped, or the two would work against each other.
    feltRules->stopActions();
    feltRules->run(fadeTo(rulesFadeSeconds, isDimmed ? dimmedRulesOpacity : 255));
}

void BlackJackGameView::left() {
    closeInsuranceQuestion();
    GameView::left();
}

// --- Hands

BlackJackGameView::Hand BlackJackGameView::handOf(Player* player, int index) {
    // An index outside his boxes gives an empty Hand, so callers may ask for hand 1 without
    // knowing whether he has split.
    if (!player || index < 0 || index >= std::ssize(player->handBoxes)) return {};
    return {player, player->handBoxes[index], index == 0 ? &player->cards : &player->splitCards};
}

BlackJackGameView::Hand BlackJackGameView::handOf(int64_t playerId, int index) const {
    return handOf(getPlayerByID(playerId), index);
}

BlackJackGameView::Hand BlackJackGameView::dealerHand() {
    return {nullptr, handBoxes.back(), &dealerCards};
}

int64_t BlackJackGameView::myBet() const {
    const Hand hand = handOf(me.get(), 0);
    // Without a box the bet is 0, so mustStay lets me go even while others play.
    return hand ? hand.box->betAmount : 0;
}

bool BlackJackGameView::mustStay() const {
    return stateGame == PLAYING && myBet() > 0;
}

// --- Seats

bool BlackJackGameView::isRoundOnTable() const {
    return countdown->isCounting() || !dealerCards.empty() ||
           std::ranges::any_of(handBoxes, [](auto& box) { return box->betAmount > 0; });
}

// Between rounds the boxes are dealt out anew and the common code places the players. During a
// round, or with more players than seats, the boxes decide: whoever has none gets a free one, and
// each player goes to the seat of his box.
void BlackJackGameView::updateViewPostions() {
    if (!isRoundOnTable()) {
        assignBoxes();
        if (std::ssize(listPlayer) <= blackjack::seatCount) return GameView::updateViewPostions();
    }
    for (auto& player : listPlayer) {
        if (player->handBoxes.empty()) giveFreeBox(player);
    }
    // A loop of its own, because giveFreeBox may take my box for another player; only after it has
    // run for all is it settled who sits where.
    for (auto& player : listPlayer) {
        const Hand hand = handOf(player.get(), 0);
        player->view->stopActions();  // it may be on its way to another seat
        player->view->setScale(1);
        player->view->setPlace(hand ? getViewPos()[hand.box->seatIndex] : ui::at(spareSeat));
    }
}

void BlackJackGameView::handleVtable(const Document& table) {
    isWatching = true;
    GameView::handleVtable(table);
}

// In the order of the players, from me on. If all seats are taken while I watch, the last of them has my box.
void BlackJackGameView::assignBoxes() {
    const bool isWithoutSeat = isWatching && std::ssize(listPlayer) > blackjack::seatCount;
    for (auto& player : listPlayer) {
        emptyBoxes(player);
        player->handBoxes.clear();
    }
    for (auto& player : listPlayer) {
        const int index = getIndexOf(player);
        if (isWithoutSeat ? index >= 1 && index <= blackjack::seatCount : index < blackjack::seatCount) {
            giveBox(player, index % blackjack::seatCount);
        }
    }
}

void BlackJackGameView::giveBox(Player* player, int seat) {
    // Replaces whatever boxes he had, so a split must be cleared away before. The seat has to be
    // below seatCount, as the dealer's box isn't given to players.
    player->handBoxes = {handBoxes[seat]};
    seatMoneyAtStart[seat] = player->money;
    handBoxes[seat]->showAnimLoading(countdown->isCounting());
}

void BlackJackGameView::giveFreeBox(Player* player) {
    for (int seat = 0; seat < blackjack::seatCount; ++seat) {
        // Only first boxes are compared, since a split's second box is no seat.
        const auto hasIt = [&](auto& other) { return handOf(other.get(), 0).box == handBoxes[seat].get(); };
        if (std::ranges::none_of(listPlayer, hasIt)) return giveBox(player, seat);
    }
    if (!isWatching || !me || player == me || me->handBoxes.empty()) return;
    me->handBoxes.clear();
    showBetControls(false);
    giveFreeBox(player);
}

// The two boxes lie left and right of the first one's place, and both on the screen.
void BlackJackGameView::addSplitBox(Player* player) {
    // The player must already have a box. Once the second one is in his list, handOf finds hand 1.
    BoxCardBlackJack* const first = player->handBoxes[0];
    const auto second = BoxCardBlackJack::create(packResourcePath(IMG_GAME_BLACKJACK_BOX_CARD_PNG));
    second->setInfo(first->seatIndex);
    const Point shift = {narrowing() * (first->seatIndex == 0 ? middleSplitShift : sideSplitShift), 0};
    // Keeps the outer box's middle at least 140 from the screen's side. At a scale of 1 a side
    // seat has an edge of 100 + 140 = 240: a first box at 212 gives a middle of 240, with boxes at
    // 140 and 340. The clamp needs a screen at least twice the edge wide.
    const float edge = shift.x + narrowing() * splitBoxMargin;
    const Point middle = {std::clamp(first->place().x, edge, screenSize().width - edge), first->place().y};
    add(second, middle + shift, blackjack::boxZ);
    first->setPlace(middle - shift);
    for (BoxCardBlackJack* const box : {first, second.get()}) box->setSplit(true);
    player->handBoxes.push_back(second);
}

// He keeps his first box, back at its place.
void BlackJackGameView::emptyBoxes(Player* player) {
    // The second box leaves the table before the list is cut to one, as handOf couldn't find it
    // afterwards.
    if (const Hand second = handOf(player, 1)) second.box->remove();
    const Hand first = handOf(player, 0);
    if (!first) return;
    player->handBoxes.resize(1);
    first.box->onFinishBox();
    first.box->setPlace(boxPositions[first.box->seatIndex]);
}

void BlackJackGameView::handleLtable(const std::string& name, int errorCode, const std::string& message) {
    Player* const player = getPlayer(name);
    // Done before the common handler, after which the name may no longer lead to him. My own boxes
    // are left alone. In the middle of play the others keep their places; otherwise the seats are
    // settled again at once.
    if (player && player != me) emptyBoxes(player);
    GameView::handleLtable(name, errorCode, message);
    if (stateGame != PLAYING) updateViewPostions();
}
