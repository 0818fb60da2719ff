// A hand from its first two cards through its streets: the betting between two cards.
#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/SoundManager.h"
#include "core/bounded.h"
#include "engine/log.h"
#include "games/stud/NodeBet.h"
#include "games/stud/ShowView.h"
#include "games/stud/layout.h"
#include "network/SocketSend.h"
#include "table/Player.h"
#include "table/PlayerView.h"
#include "table/bets/BoxBetMoney.h"
#include "table/bets/flights.h"
#include "ui/widgets.h"

using namespace engine;
using namespace stud;

namespace {

constexpr float firstCardDelay = 0.3f, cardGap = 0.17f, turnGap = 0.1f;
constexpr float cardFlight = 0.5f, cardRest = 0.2f;
// Before the server's clock runs out: my ring is empty, and an open raise panel bets the stake.
constexpr float myRingMargin = 1.9f, lastRaiseMargin = 1.3f;

struct KnownStatus {
    const char *english, *key;
    Move move;
    const char* sound;
};
// All-in has no entry: showMove finds it from an empty stack, not from the server's word.
constexpr KnownStatus knownStatuses[] = {{"Raise", "show_lb_raise", Move::raise, SOUNDS_BET_MP3},
                                         {"Check", "show_lb_check", Move::check, SOUNDS_SHOW_CHECK_MP3},
                                         {"Call", "show_lb_call", Move::call, SOUNDS_SHOW_CALL_MP3},
                                         {"Fold", "show_lb_fold", Move::fold, SOUNDS_SHOW_FOLD_MP3}};

// The server may say it in English or in the player's language.
const KnownStatus* findStatus(const std::string& status) {
    for (auto& known : knownStatuses) {
        if (status == known.english || status == CFS(known.key)) return &known;
    }
    // With an unknown word showMove plays no sound for it and shows no move, unless the stack is
    // empty.
    return nullptr;
}

// By its code of that moment, which a later event may have changed.
Step turnUp(Card* card) {
    return [card] { card->setTextureWithCode(card->code); };
}

// Takes chips off without going below zero, and a negative charge takes nothing: 100 less 150
// gives 0, and 100 less -50 stays 100.
void charge(int64_t& balance, int64_t chips) {
    balance = std::max<int64_t>(balance - std::max<int64_t>(chips, 0), 0);
}

}  // namespace

// --- Dealing

void ShowView::handleBeforeStartGame() {
    resetRound();
    GameView::handleBeforeStartGame();
}

void ShowView::startGame(const std::vector<int>& codes) {
    SoundManager::playSFX(SOUNDS_START_GAME_MP3);
    stateGame = PLAYING;
    // These flags are set after handleBeforeStartGame has run, since its resetRound clears them.
    isHandOnTable = isFirstTurn = true;
    isHandFinished = isWatching = false;
    nodeNotiJoin->run(after(1, hide()));
    offerMyStack();
    // Before the first bet the panel reckons with a pot of one stake, although totalPot is still
    // 0.
    nodeBet->potBet = betMoney;
    nodeBet->updatePotValue(betMoney);

    for (auto& player : listPlayer) player->setReady(true);
    const std::vector<Player*> players = seatedPlayers();
    // With nobody seated both numbers are 0, so the loop is skipped and its division by `count`
    // never happens.
    const int count = int(players.size()), cards = count * int(codes.size());
    // Cards go round the table. With three players and two codes, number 4 belongs to player 4 % 3
    // = 1 and is his card 4 / 3 = 1, the second. It leaves the dealer after 0.3 + 4 * 0.17 = 0.98
    // seconds.
    for (int number = 0; number < cards; ++number) {
        Player* const player = players[size_t(number % count)];
        // The card joins the player's list at once, long before it lands. flightOf counts on that,
        // as it takes the place of the last card in the list.
        Card* const card = addClosedCard(player);
        Steps steps = {
            after(firstCardDelay + cardGap * float(number), flightOf(card, player, SOUNDS_DEAL_CARD_MP3))};
        if (player == me) {
            // Only my own codes are known here. The others' cards stay closed until setIdFirstCard
            // notes their open one.
            card->code = codes[size_t(number / count)];
            // Earlier cards wait longer after landing, which keeps the turning in order. Of six
            // cards, number 1 waits 0.4 seconds and number 4 waits 0.1.
            steps.push_back(after(turnGap * float(cards - number - 1), turnUp(card)));
            if (number < count) steps.push_back([card] { card->setDark(true); });  // only I can see it
        }
        card->run(sequence(std::move(steps)));
    }
    every(0, "updateShowCard", [this](float) { updateShowCard(); });
}

// Nobody tells me that a hand begins into which I'm not dealt: whatever happens first begins it.
void ShowView::beginIfWatching() {
    // Callers may run this on every event: within a running hand it does nothing, and after a
    // finished one it clears the table and begins the next.
    if (isHandOnTable && !isHandFinished) return;
    stateGame = VIEWING;
    isWatching = true;
    resetRound();
    // Set after resetRound, which would clear both again.
    isHandOnTable = isFirstTurn = true;
    isHandFinished = false;
}

void ShowView::setIdFirstCard(const std::string& name, int code) {
    trace("===> show: Name la %s", name.c_str());
    beginIfWatching();
    Player* const player = seatedPlayer(name);
    if (!player) return;
    listIdFirstCard[seatNumber(player)] = code;
    // A player in the hand already sees two closed cards there, so the stored code is enough. Only
    // a watcher, who has seen no dealing, needs the cards dealt.
    if (stateGame != VIEWING || !player->cards.empty()) return;
    // The first card is closed, with code 0, and the second is the open one.
    for (const int card : {0, code}) dealCard(player, card, true);
}

void ShowView::updateShowCard() {
    for (size_t seat = 0; seat < seatCount; ++seat) {
        const Player* const player = seats[seat];
        const int code = listIdFirstCard[seat];
        // The stored code concerns the second of the first two cards, so a player with a third
        // card is left alone. My own cards are turned by startGame.
        if (!player || player == me || player->cards.size() != 2 || code == 0) continue;
        if (player->cards[1]->code != code) player->cards[1]->setTextureWithCode(code);
    }
}

// His next card, unseen in the dealer's hands.
Card* ShowView::addClosedCard(Player* player) {
    const auto card = Card::create(cardBaseScale);
    card->setTextureWithCode(0);
    card->setScale(0);
    card->setVisible(false);
    // The number of cards is read before the new one is added, so it is the new card's own index.
    // The push_back below must stay after this.
    nodeCard->add(card, animDealer->place(),
                  cardSpot(seatNumber(player), player->cards.size(), player == me).z);
    player->cards.push_back(card);
    return card;
}

Point ShowView::cardPlace(const Player* player, size_t index) const {
    const size_t seat = seatNumber(player);
    return getViewPos()[seat] + cardSpot(seat, index, player == me).offset;
}

// Of his last card. The sound is for mine.
Step ShowView::flightOf(const Card* card, const Player* player, const char* sound) {
    // The card must already be in the player's list, which addClosedCard sees to.
    const size_t index = player->cards.size() - 1;
    const float scale = card->baseScale * cardSpot(seatNumber(player), index, player == me).scale;
    Steps steps = {show()};
    if (player == me) steps.push_back([sound] { SoundManager::playSFX(sound); });
    steps.push_back(
        easeIn(together(moveTo(cardFlight, cardPlace(player, index)), scaleTo(cardFlight, scale)), 0.3f));
    return sequence(std::move(steps));
}

void ShowView::dealCard(Player* player, int code, bool animate) {
    const size_t index = player->cards.size();
    if (index >= fullHand || (player == me && stateGame != PLAYING)) return;
    // An open card that he already holds is ignored, so a repeated event adds nothing. Code 0 is
    // let through, since a hand may have more than one closed card.
    if (code != 0 && Player::getCardByCode(player->cards, code)) return;
    isHandOnTable = true;
    Card* const card = addClosedCard(player);
    // The code is stored before the flight, although the face shows only after it, so the test for
    // repeated cards already finds it.
    card->code = code;
    if (animate) {
        card->run(sequence(flightOf(card, player, SOUNDS_DEAL_ONECARD_MP3), after(cardRest, turnUp(card))));
        return;
    }
    card->setTextureWithCode(code);
    card->setPlace(cardPlace(player, index));
    card->setScale(cardSpot(seatNumber(player), index, player == me).scale, false);
    card->setVisible(true);
}

// --- Moves

void ShowView::setOption(const BetAction& action) {
    // Must come before the opening bet is shown: when it begins a hand, its reset would wipe that
    // bet and clear isFirstBetShown.
    beginIfWatching();
    // The exchange lets the noted opening bet through once in a hand, ahead of the first action,
    // so that the action's amounts are laid on top of it.
    if (!std::exchange(isFirstBetShown, true)) playerBet(std::exchange(firstBetName, ""), firstBetChip);
    if (Player* const player = seatedPlayer(action.userName)) {
        player->handBet = action.totalChipBet;
        if (action.status == "Fold") {
            player->view->setDark(true);
            player->folded = true;
            showFolded(player);
        } else {
            // Comes before showMove, which reads the stack that is updated here to tell an all-in.
            showBet(player, action);
        }
        showMove(player, action);
        if (action.userName != action.nextName) isFirstTurn = false;
    }
    setTurnSelectOption(action.nextName, action.seconds, action.chipForCall);
    // No next name means that the street is over. The amounts of the street then go back to zero,
    // while each handBet stays, because it counts towards the pot of the whole hand.
    if (!action.nextName.empty()) return;
    maxChipBet = myChipBet = nodeBet->lastCallValue = 0;
    for (auto& player : listPlayer) player->roundBet = 0;
    nodeBet->setVisibleAllButtonBet(false);  // a choice is held for one street
}

void ShowView::playerBet(const std::string& name, int64_t amount) {
    trace("on firtsbet ok, name bet : %s", name.c_str());
    Player* const player = seatedPlayer(name);
    if (!player) return;
    SoundManager::playSFX(SOUNDS_BET_MP3);
    // An amount already known for this street is kept.
    if (player->roundBet == 0) player->roundBet = amount;
    player->handBet = bounded::sum(player->handBet, amount);
    player->updateMoney(player->money - amount, false);
    charge(player->offTableMoney, amount);
    listBoxBet[seatNumber(player)]->setValue(amount);
    maxChipBet = std::max(maxChipBet, player->roundBet);
    if (player != me) return;
    myChipBet = me->roundBet;
    nodeBet->setValue(betMoney, me->money + myChipBet - maxChipBet);
}

void ShowView::showBet(Player* player, const BetAction& action) {
    // Folding does not come through here, so this marks the first check, call or bet. offerTurn
    // then stops treating a later turn as the opening, once the turn has also moved on.
    hasActionInHand = true;
    // With nothing bet, as in a check, the box keeps what it shows and no chips are heard.
    if (action.chipBet > 0) {
        listBoxBet[seatNumber(player)]->setValue(action.chipBet);
        SoundManager::playSFX(SOUNDS_BET_MP3);
    }
    player->updateMoney(action.chipStack, false);
    // chipBet is his whole bet on this street, so only the new part is charged: after 100, a bet
    // of 300 costs 200 more. It must be done before roundBet is overwritten.
    charge(player->offTableMoney, action.chipBet - player->roundBet);
    player->roundBet = action.chipBet;
    maxChipBet = std::max(maxChipBet, action.chipBet);
    if (player != me) return;
    isMeAllIn = me->money == 0;
    if (isMeAllIn) nodeBet->setVisibleAllButtonBet(false);
    myChipBet = action.chipBet;
    nodeBet->allInValue = me->money;
    // What is left for a raise after calling. With 900 in the stack, 100 bet and a highest bet of
    // 300, the call takes 200 and 700 remain.
    nodeBet->setValue(betMoney, me->money + myChipBet - maxChipBet);
}

void ShowView::showMove(Player* player, const BetAction& action) {
    const KnownStatus* const known = findStatus(action.status);
    Move move = known ? known->move : Move::none;
    if (known) SoundManager::playSFX(known->sound);
    // A call that puts nothing in is shown as a check.
    if (move == Move::call && action.chipBet == 0) move = Move::check;
    // An empty stack outranks the word from the server, and its sound is played as well as that of
    // the word.
    if (player->money == 0) {
        move = Move::allIn;
        SoundManager::playSFX(SOUNDS_BET_ALLIN_MP3);
    }
    setState(move, seatNumber(player));
}

// Changes the look only and leaves player->folded alone, so markFoldedByCardCount can use it for
// players whose fold was not seen.
void ShowView::showFolded(Player* player) {
    for (auto& card : player->cards) card->setDark(true);
    setState(Move::fold, seatNumber(player));
}

// --- Turns

bool ShowView::amInHand() const {
    return stateGame == PLAYING && me && !me->folded;
}

void ShowView::setTurnSelectOption(const std::string& name, float seconds, int64_t chipForCall) {
    // Cancelling comes before the name is looked up, so an empty name at the end of a street also
    // drops my waiting raise and ends every turn.
    turnSteps->cancel();
    for (auto& player : listPlayer) player->endTurn();
    Player* const player = seatedPlayer(name);
    if (!player) return;
    endSwapTime();
    // With 15 seconds left my ring runs for 13.1 and another player's for 15. Below 1.9 seconds
    // mine gets 0, not a negative time.
    player->startTurn(std::max(seconds - (player == me ? myRingMargin : 0), 0.f));
    offerTurn(player == me, seconds, chipForCall);
    if (stateGame == VIEWING) markFoldedByCardCount();
}

void ShowView::offerTurn(bool isMine, float seconds, int64_t chipForCall) {
    if (isMeAllIn || (isMine && seconds == 0)) return nodeBet->setVisibleAllButtonBet(false);
    // The first to stay in the hand completes the opening bet to a whole stake.
    const bool isOpening = isMine && amInHand() && (!hasActionInHand || isFirstTurn);
    const int64_t bigBet = std::max(maxChipBet ? maxChipBet : chipForCall, isOpening ? betMoney : 0);
    trace("on Call Update status + time = %d", int(seconds));
    // Must be read before the buttons change, since restWhatChanged compares the new captions with
    // these.
    const std::vector<std::string> before = nodeBet->captions();
    nodeBet->updateStatusButton(amInHand(), bigBet, myChipBet, isMine);
    if (isOpening) {
        trace("on first turn is me1");
        // `me` is there, because isOpening includes amInHand. With 50 already bet of a stake of
        // 100, 50 are offered.
        nodeBet->offerOpeningBet(betMoney - me->roundBet);
    }
    nodeBet->restWhatChanged(before);
    if (!isMine || stateGame != PLAYING) return;
    // With 15 seconds on the clock this runs after 13.7. The next turn or a new round cancels it.
    turnSteps->at(seconds - lastRaiseMargin, [this] {
        trace("is_click_btn_bet = %s", nodeBet->isClick ? "true" : "false");
        if (!nodeBet->isClick || nodeBet->move.isOpen()) return;
        SocketSend::sendRaiseShow(betMoney);
        nodeBet->move.sent();
    });
}

void ShowView::takeRefusal() {
    nodeBet->takeRefusal();
}

// Who has missed a card has folded. Who has none came later.
void ShowView::markFoldedByCardCount() {
    size_t most = 0;
    for (auto& player : listPlayer) most = std::max(most, player->cards.size());
    for (Player* const player : seatedPlayers()) {
        // With 3, 3, 2 and 0 cards, the third player is shown as folded and the fourth is passed
        // over.
        if (!player->cards.empty() && player->cards.size() < most) showFolded(player);
    }
}

void ShowView::offerMyStack() {
    if (!me) return;
    nodeBet->allInValue = me->money;
    // The whole stack is on offer, as nothing is bet yet.
    nodeBet->setValue(betMoney, me->money);
}

void ShowView::setScaleBetCallButton() {
    constexpr size_t longCaption = 11;
    for (Label* const caption : {nodeBet->lbBet.get(), nodeBet->lbCall.get()}) {
        const bool isLong = caption->text().size() >= longCaption;
        // A long caption is scaled to 0.6 of the bet button's width: 240 wide on a button of 200,
        // it gets 0.6 * 200 / 240 = 0.5. The caption for calling is measured against the same
        // button.
        caption->setScale(isLong ? 0.6f * nodeBet->btnBet->width() / caption->width() : 1);
    }
}

// --- The pot

int64_t ShowView::allBets() const {
    // Starting from the bets of those who left keeps the pot from shrinking when a player goes.
    int64_t sum = betsOfGone;
    for (auto& player : listPlayer) sum = bounded::sum(sum, player->handBet);
    return sum;
}

void ShowView::collectChips(Player* player) {
    BoxBetMoney* const box = listBoxBet[seatNumber(player)];
    // A hidden box has nothing to collect. As it is hidden before the chips fly, a second call
    // does not toss them again.
    if (!box->isVisible()) return;
    box->setVisible(false);
    tossChips(nodeChip, IMG_GAME_COMMON_BOXBET_CHIP_PNG, box->place(), spPot->place(), 0, [this] {
        // showPot runs in the callback and reads totalPot at that moment, so the new total must be
        // set by then.
        showPot();
        SoundManager::playSFX(SOUNDS_BET_MP3);
    });
}
