// Chips between seats, hand boxes and the dealer's tray.
#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/SoundManager.h"
#include "core/managers.h"
#include "games/blackjack/BlackJackGameView.h"
#include "table/Player.h"
#include "table/PlayerView.h"
#include "table/bets/flights.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

// The bet's own chips get the higher z, so the chips paid beside them by traBoxWin lie behind them
// where the two overlap.
constexpr int betChipZ = 310, wonChipZ = 300;
constexpr float chipTurns[] = {0, 30, -30};  // by seat

// Where a stack begins above the chip layer, in fractions of the box's height, and how far a chip lies above
// the one before.
constexpr float betStackHeight = 0, wonStackHeight = 0.3f, chipThickness = 2.88f;
// From the seventh chip on the stack stops growing: inStack puts the rest at the same height, 6 *
// 2.88 = 17.28 above the stack's foot.
constexpr float highestStack = 6;                      // chips; more would hide the cards
constexpr float betChipGap = 0.2f, wonChipGap = 0.1f;  // seconds

constexpr ChipFlight chipsToSeat = {.seconds = 0.4f, .delay = 0.1f, .end = ChipFlight::End::fade};

// The chip starts where `from` stands on the screen, converted to the chip layer's own
// coordinates, and the caller then moves it. Being listed in betChips is what lets thuChip and
// traPlayerWin find it later. The box's seatIndex must be within chipTurns, 0 to 2.
Ref<Chip> addBetChip(BoxCardBlackJack* box, int64_t amount, const Player* owner, const Node* from, int z) {
    const auto chip = Chip::createWithValue(amount, Chip::getType(amount, false), owner->name);
    chip->setName("chip");
    chip->setRotation(chipTurns[box->seatIndex]);
    box->chipLayer->add(chip, box->chipLayer->fromWorld(from->worldPlace()), z);
    box->betChips.push_back(chip);
    return chip;
}

Point inStack(const BoxCardBlackJack* box, float height, float chipsBelow) {
    return {0, height * box->height() + chipThickness * std::min(chipsBelow, highestStack)};
}

}  // namespace

// Sets the hand's whole bet; the player pays the difference.
void BlackJackGameView::cutChip(int64_t playerId, int64_t amount, int index) {
    // `amount` is the new total, not what is added, so the old chips go and the whole bet is laid
    // again.
    SoundManager::playSFX(SOUNDS_BET_MP3);
    const Hand hand = handOf(playerId, index);
    if (!hand) return;
    hand.box->clearChips();
    // This has to come before betAmount is overwritten. With 900 in hand, 100 already bet and a
    // new total of 300, he is left with 900 + 100 - 300 = 700.
    hand.player->updateMoney(hand.player->money + hand.box->betAmount - amount, true);
    hand.box->betAmount = amount;
    if (hand.player == me && amount == blackjack::mostStakes * betMoney) {
        screens().showToast(CFS("blackjack_at_max_bet"));
        showBetControls(false);
    }
    float delay = 0;
    // The delay does two jobs: it spaces the chips in time, and playerBet works out each one's
    // place in the stack from it.
    for (const CHIP_TYPE type : chips::split(amount)) {
        playerBet(hand.player, Chip::getMoney(type), delay, index);
        delay += betChipGap;
    }
}

// The hand must exist, since its box is used unchecked; cutChip has looked it up before calling.
void BlackJackGameView::playerBet(Player* player, int64_t amount, float delay, int index) {
    BoxCardBlackJack* const box = handOf(player, index).box;
    box->showAnimLoading(false);
    box->setChipBet();
    const auto chip = addBetChip(box, amount, player, player->view, betChipZ);
    chip->setVisible(false);  // it would wait on his face
    // The third chip comes with a delay of 0.4, so 0.4 / 0.2 = 2 chips lie below it and it lands
    // 5.76 above the foot.
    const Point target = inStack(box, betStackHeight, delay / betChipGap);
    chip->run(sequence(wait(delay), show(), easeIn(moveTo(0.2f, target), 0.2f)));
    SoundManager::playSFX(SOUNDS_BET_MP3);
}

void BlackJackGameView::thuChip(Player* player, int index) {
    const Hand hand = handOf(player, index);
    if (!hand) return;
    const Point tray = hand.box->chipLayer->fromWorld(chipTableSprite->worldPlace());
    // The list is emptied before the chips have left, so a new bet starts from nothing while the
    // old chips fly off and remove themselves.
    for (auto& chip : std::exchange(hand.box->betChips, {})) {
        chip->run(sequence(wait(1), together(moveTo(0.4f, tray), rotateBy(0.4f, 360)), fadeOut(0.05f),
                           removeSelf()));
    }
}

// A chip for each that lies there.
void BlackJackGameView::traBoxWin(Player* player, int index) {
    const Hand hand = handOf(player, index);
    if (!hand) return;
    // Counted beforehand because addBetChip appends to the same list; a loop up to the live size
    // would never end. Three chips become six.
    const size_t count = hand.box->betChips.size();
    for (size_t i = 0; i < count; ++i) {
        const auto chip =
            addBetChip(hand.box, hand.box->betChips[i]->value, player, chipTableSprite, wonChipZ);
        const Point target = inStack(hand.box, wonStackHeight, float(i));
        chip->run(after(wonChipGap * float(i), easeIn(moveTo(0.4f, target), 0.4f)));
    }
}

void BlackJackGameView::traPlayerWin(Player* player, int index, int64_t newMoney) {
    const Hand hand = handOf(player, index);
    if (!hand) return;
    // Both the stake and the winnings are in betChips by now, so one flight takes them together.
    const auto chips = std::exchange(hand.box->betChips, {});
    flyChips({chips.begin(), chips.end()}, hand.box->chipLayer->fromWorld(player->view->worldPlace()),
             chipsToSeat);
    // The balance changes after 0.1 + 0.4 = 0.5 seconds, as the chips reach the seat.
    setMoneyLater(handEffects, chipsToSeat.delay + chipsToSeat.seconds, player->userId, newMoney);
}

void BlackJackGameView::setMoneyLater(Timeline* steps, float seconds, int64_t playerId, int64_t money) {
    // The player is looked up when the step runs, so one who has left by then is passed over and
    // no stale pointer is kept.
    steps->at(seconds, [=, this] {
        if (Player* const player = getPlayerByID(playerId)) player->updateMoney(money, false);
    });
}
