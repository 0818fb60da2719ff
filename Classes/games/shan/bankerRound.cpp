// A round at the table with a banker, from the bets to the last chip.
#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/SoundManager.h"
#include "engine/random.h"
#include "games/shan/ShanPlusGameView.h"
#include "games/shan/layout.h"
#include "network/SocketSend.h"
#include "table/Player.h"
#include "table/bets/flights.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr float shanRevealDelay = 3;  // after the deal
// The losers' chips reach the bank's side first, and a tenth of a second later the winners' chips
// leave the pot.
constexpr float potToBankTime = 3.32f, potToWinnersTime = 3.42f, bankerRoundEnd = 5;
constexpr Point potFraction{0.5f, 0.46f};
constexpr Size potSpread{30, 12};
constexpr float chipElasticity = 1.3f;

// Later chips start later but fly faster. Without the delay, chip 0 lands after 1 s, chip 1 after
// 0.05 + 0.85 = 0.9 s and chip 2 after 0.1 + 0.7 = 0.8 s. The number must stay below 7, or the
// flight time turns negative.
Ref<Action> throwChip(int number, float delay, Point to) {
    return after(delay + 0.05f * float(number),
                 elasticIn(moveTo(1 - 0.15f * float(number), to), chipElasticity));
}

}  // namespace

// The banker doesn't bet.
void ShanPlusGameView::beforeStartGame(const Document& event) {
    // The base class comes first: it resets the round, sets betSeconds and starts everybody's
    // clock, which the lines below build on.
    ShanTable::beforeStartGame(event);
    createListBetBtn();
    setDealerName(json::text(event, "Dealer"));
    // Null when no seated player bears the name. The house then holds the bank, and everybody may
    // bet.
    Player* const banker = getPlayer(dealerName);
    // The base class has started his clock like the others', but he has nothing to decide.
    if (banker) banker->endTurn();
    if (me && me != banker && betSeconds > 0) showBetPanel();
    autoBetAmount = 0;
    // An amount chosen in advance goes out 0.1 s before the betting closes, unless the server has
    // confirmed a bet by then. With less time left than that the step is due at once, not at a
    // negative time.
    roundSteps->at(std::max(betSeconds - lastMoment, 0.f), [this] {
        if (autoBetAmount > 0 && !hasBet) sendBet(autoBetAmount, nullptr);
    });
}

void ShanPlusGameView::startGame(const std::vector<int>& myCodes, int rate, int score) {
    hasPok = false;
    // Otherwise the first setTurnReceiveCard would end the turn of whoever drew last in the round
    // before.
    turnPlayerName.clear();
    const Player* const banker = getPlayer(dealerName);
    // Dealing starts with the player after the banker. For the last in the list this is one past
    // the end, which dealCards wraps round to the first.
    const size_t first = banker ? size_t(getIndexOriginal(banker)) + 1 : firstRightOfHouse();
    dealCards(myCodes, first, !banker, [=, this](Card* card, size_t number) {
        card->setTextureWithCodeWithFlip(myCodes[number]);
        // The result waits for the second card, number 1, so that it isn't shown before the whole
        // hand is.
        if (number == 1 && me) myHand()->setValueResult(score, rate, 2);
    });
    // Two cards for each player, 0.1 s apart, and the flight of the last: with 5 players 1 s plus
    // one flight. Those who sit out are counted too.
    dealDuration = 0.2f * float(listPlayer.size()) + ShanHand::flightSeconds;
}

// A Shan of the house ends the round for all.
void ShanPlusGameView::pokDeng(const PlayerShan& hand) {
    // This must follow startGame, which clears hasPok and, through dealCards, cancels the steps on
    // roundSteps. The flag is set at once so that startDrawTurn offers me nothing, while the cards
    // themselves open after the delay.
    if (isMyName(hand.name)) {
        hasPok = true;
        showToggles(false);
    }
    roundSteps->at(dealDuration + shanRevealDelay, [this, hand] {
        showHand(hand);
        if (handOf(hand.name) != dealerHand) return;
        showDrawButtons(false);
        showToggles(false);
    });
}

// --- Draw turns

void ShanPlusGameView::setTurnReceiveCard(const std::string& name, int seconds) {
    if (Player* const before = getPlayer(turnPlayerName)) before->endTurn();
    turnPlayerName = name;
    showDrawButtons(false);
    turnSteps->cancel();
    // The turn waits until the cards have landed. The name is kept instead of the player, who may
    // leave in the meantime.
    turnSteps->at(dealDuration, [=, this] {
        if (Player* const player = getPlayer(name)) startDrawTurn(*player, seconds);
    });
}

// When my time is up nothing is sent: the server decides.
void ShanPlusGameView::startDrawTurn(Player& player, int seconds) {
    setTurn(player.name, nullptr, float(seconds));
    if (hasPok) return;
    if (&player != me) return showToggles(!drawAsked && stateGame == PLAYING);
    drawAsked = true;
    showToggles(false);
    // A choice made in advance is sent at once, and the buttons don't appear.
    if (const auto choice = heldChoice.take()) return choose(*choice);
    showDrawButtons(true);
    turnSteps->at(float(seconds), [this] { showDrawButtons(false); });
}

void ShanPlusGameView::choose(Choice choice) {
    SocketSend::sendRecieveCard(std::to_string(choice));
    showDrawButtons(false);
    if (me) me->endTurn();
}

void ShanPlusGameView::bocBai(const std::string& name, int rate, int code, int value) {
    // Only the draw of the player in turn stops the turn's steps. A message about somebody else
    // must not take away my buttons.
    if (name == turnPlayerName) {
        turnSteps->cancel();
        showDrawButtons(false);
    }
    // When he stands, code 0, no card lands and this doesn't run, so the result of two cards
    // stays.
    dealThirdCard(name, code, [=, this](Card* card) {
        card->setTextureWithCodeWithFlip(code);
        if (me) myHand()->setValueResult(value, rate, 3);
    });
}

// --- Results

void ShanPlusGameView::onFinish(const Document& list) {
    turnSteps->cancel();
    showDrawButtons(false);
    showToggles(false);
    dealerPot.clear();
    for (const Result& result : beginSettlement(list)) {
        const Player* const player = getPlayer(result.name);
        const bool isBank = result.name == dealerName;
        if (handOf(result.name) == dealerHand) {
            showHouseChange(result.change);
            onFinishSystem(result);
        } else if (isBank && !(me && player == me)) {
            sayAsDealer(CFS("shan2_card_ofbank"), result.cardCodes, true);
        }
        // A house without a seat ends here, as what follows needs a player.
        if (!player) continue;
        // Losers' chips gather in dealerPot and winners' chips in each winner's own list, so the
        // two steps below can send them to different places. A draw moves none.
        if (!isBank && result.change < 0) payMoreChipForDealer(result.name);
        if (!isBank && result.change > 0) payMoreChipForPlayer(result.name);
        if (result.change != 0) showEffectWhenFinish(getViewPositionOfPlayer(player), result.change);
        showResult(result);
    }
    timeline->at(potToBankTime, [this] { emptyPot(dealerPot, bankPlace(), 0.025f); });
    timeline->at(potToWinnersTime, [this] {
        for (auto& player : listPlayer) emptyPot(player->chipSprites, getViewPositionOfPlayer(player), 0.15f);
    });
    timeline->at(resetTime, [this] {
        endSettlement();
        updatePosDealer();
    });
    handleFinishGame(bankerRoundEnd);
}

Point ShanPlusGameView::bankPlace() const {
    // Looked up at each call, so the chips go to where the banker sits at that moment.
    const Player* const banker = getPlayer(dealerName);
    return banker ? getViewPositionOfPlayer(banker) : shan::trayPlace();
}

void ShanPlusGameView::payIntoPot(Point from, Chips& chips, const char* sound) {
    SoundManager::playSFX(sound);
    const Point pot = ui::at(potFraction);
    for (int i = 0; i < 3; ++i) {
        const auto chip = addChip(from, i);
        chip->run(throwChip(i, 0.1f, somewhereAround(pot, potSpread)));
        // Kept so that emptyPot can find the chips again later.
        chips.push_back(chip);
    }
}

void ShanPlusGameView::payMoreChipForDealer(const std::string& name) {
    handOf(name)->betBox->setValue(0);
    payIntoPot(getViewPositionOfPlayer(getPlayer(name)), dealerPot, SOUNDS_CHIP_LOSER_MP3);
}

void ShanPlusGameView::payMoreChipForPlayer(const std::string& name) {
    payIntoPot(bankPlace(), getPlayer(name)->chipSprites, SOUNDS_CHIP_WINNER_MP3);
}

// Each chip takes longer than the one before.
void ShanPlusGameView::emptyPot(const Chips& chips, Point to, float secondsApart) {
    for (size_t i = 0; i < chips.size(); ++i) {
        // A chip may have been removed since it was thrown.
        if (!chips[i]) continue;
        // With 0.15 s apart, three chips take 0, 0.15 and 0.3 s. Each removes itself on arrival.
        chips[i]->run(sequence(elasticIn(moveTo(secondsApart * float(i), to), chipElasticity), removeSelf()));
    }
}

void ShanPlusGameView::nemChipCuoc(const std::string& name, int64_t) {
    const Player* const player = getPlayer(name);
    for (int i = 0; player && i < 3; ++i) {
        addChip(getViewPositionOfPlayer(player), i)
            ->run(sequence(throwChip(i, 0.2f, shan::betPlace(getDynamicIndexOf(player))), removeSelf()));
    }
}
