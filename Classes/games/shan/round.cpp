// Bets and cards, as far as both tables agree.
#include <algorithm>

#include "core/SoundManager.h"
#include "core/bounded.h"
#include "games/shan/ShanTable.h"
#include "games/shan/rules.h"
#include "network/SocketSend.h"
#include "network/roundClock.h"
#include "resources/ResourceCatalogue.h"
#include "table/Player.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr float cardGap = 0.1f;  // seconds from one card to the next
// Seats 1 to 4 lie on the left of the house and those from 5 on its right.
constexpr int lastSeatOnTheLeft = 4;

}  // namespace

// --- Bets

// Who comes back during the betting is told of it once more. Whoever sits out this round still does.
void ShanTable::beforeStartGame(const Document& event) {
    std::vector<ShanHand*> sittingOut;
    // resetRound clears the marks, so they are collected first. Outside a running round they are
    // left to be cleared, and everybody takes part in the new one.
    if (stateGame == PLAYING)
        std::ranges::copy_if(allHands(), std::back_inserter(sittingOut), &ShanHand::sitsOut);
    resetRound();
    for (ShanHand* const hand : sittingOut) hand->sitsOut = true;
    // The order of the list decides who sits where, so the hands are placed after the sorting.
    sortVectorPlayers();
    updateViewPostions();
    stateGame = PLAYING;
    btnStart->setVisible(false);
    tipButton->setEnabled(true);
    // The message gives milliseconds. What counts from here on is the time still left, which
    // drives both the clocks and the closing of the bets.
    betSeconds = roundClock::exactlyLeft(float(bounded::secondsFromMilliseconds(event, "T")));
    for (auto& player : listPlayer) {
        if (isDealtTo(*player)) player->startTurn(betSeconds);
        player->setReady(true);
    }
    // Set after resetRound, which cancels all earlier steps.
    roundSteps->at(betSeconds, [this] { resetBkgBet(); });
}

// The chat lies under it.
void ShanTable::showBetPanel() {
    betPanel->rest(ui::glance);
    betPanel->setVisible(true);
    btnChatBox->setVisible(false);
}

void ShanTable::resetBkgBet(bool) {
    // Asked before the panel is hidden, so that a call with the panel already closed doesn't hold
    // up the chat button.
    if (betPanel->isVisible()) btnChatBox->rest(ui::glance);
    betPanel->setVisible(false);
    btnChatBox->setVisible(true);
}

void ShanTable::sendBet(int64_t amount, const char* sound) {
    if (sound) SoundManager::playSFX(sound);
    if (me) SocketSend::sendRaise(std::min(amount, myMoney()));
    resetBkgBet();
}

void ShanTable::onClickDatCuoc(int64_t amount) {
    sendBet(amount, amount >= myMoney() ? SOUNDS_BET_ALLIN_MP3 : SOUNDS_BET_MP3);
}

void ShanTable::datCuoc(const std::string& name, int64_t amount) {
    Player* const player = getPlayer(name);
    // Bets of unknown players and empty bets are ignored, which lets reconnectGame pass on
    // whatever the server lists.
    if (!player || amount <= 0) return;
    SoundManager::playSFX(SOUNDS_BET_MP3);
    player->handBet = amount;
    // Each call takes the amount off the shown balance, so a bet must come here once.
    player->updateMoney(player->money - amount, false);
    player->endTurn();
    ShanHand* const hand = handOf(name);
    // Who has bet is in the round, even if he joined late, and dealCards will give him cards.
    hand->sitsOut = false;
    hand->betBox->setValue(amount);
    hand->betWaitAnimation->setVisible(false);
    if (player == me) hasBet = true;
    betShown(*player);
}

// --- Cards

bool ShanTable::isDealtTo(const Player& player) const {
    // The player must already have a hand, which updateViewPostions gives him.
    return !handOf(player.name)->sitsOut;
}

size_t ShanTable::firstRightOfHouse() const {
    const auto first = std::ranges::find_if(
        listPlayer, [this](auto& player) { return getDynamicIndexOf(player) > lastSeatOnTheLeft; });
    // With nobody on that side the dealing starts at the top of the list.
    return first == listPlayer.end() ? 0 : size_t(first - listPlayer.begin());
}

// Who watches is told no face, and goes on watching.
void ShanTable::dealCards(const std::vector<int>& myCodes, size_t first, bool withHouse,
                          std::function<void(Card*, size_t number)> myCardLanded) {
    // An empty list of codes counts as watching too, since none of its codes shows a face.
    const bool isWatching = stateGame == VIEWING && std::ranges::count(myCodes, 0) == std::ssize(myCodes);
    if (!isWatching) stateGame = PLAYING;
    handleBeforeStartGame();
    if (!isWatching && me) myHand()->sitsOut = false;
    resetBkgBet();
    // This drops what is left of the betting, including a bet chosen in advance that is still
    // waiting to be sent.
    roundSteps->cancel();

    std::vector<ShanHand*> order;
    for (size_t i = 0; i < listPlayer.size(); ++i) {
        // The remainder wraps round the list: with 4 players and first = 3 the order is 3, 0, 1,
        // 2.
        Player& player = *listPlayer[(first + i) % listPlayer.size()];
        player.pok = false;
        player.endTurn();
        if (isDealtTo(player)) order.push_back(handOf(player.name));
    }
    // Counted before the house joins, so its card leaves together with the first player's next
    // one: with 3 players both start at 0.3 s.
    const size_t players = order.size();
    if (withHouse) order.push_back(dealerHand);
    for (ShanHand* const hand : allHands()) {
        hand->lay({});
        hand->hideResult();
        hand->betWaitAnimation->setVisible(false);
    }

    animDealer->play("chiabai", true);
    for (size_t number = 0; number < myCodes.size(); ++number) {
        SoundManager::playSFX(SOUNDS_DEAL_CARD_MP3);
        for (size_t i = 0; i < order.size(); ++i) {
            const bool isMine = order[i] == myHand();
            // The copies matter: the callback runs when the card lands, long after this method has
            // returned. Only my cards report back, the others stay closed.
            order[i]->deal(cardGap * float(number * players + i), [=](Card* card) {
                if (isMine) myCardLanded(card, number);
            });
        }
    }
    // For two cards and 3 players she rests after 0.6 s and one flight, when the last card is
    // down.
    roundSteps->at(cardGap * float(myCodes.size() * players) + ShanHand::flightSeconds,
                   [this] { restDealer(); });
}

void ShanTable::dealThirdCard(const std::string& name, int code, std::function<void(Card*)> mineLanded) {
    constexpr float dealerMove = 0.35f;
    SoundManager::playSFX(SOUNDS_DEAL_ONECARD_MP3);
    if (Player* const player = getPlayer(name)) player->endTurn();
    ShanHand* const hand = handOf(name);
    if (hand) hand->drawWaitAnimation->setVisible(false);
    // Standing has ended his turn and his waiting sign above, but brings no card. A full hand
    // takes no more, so a repeated message adds nothing.
    if (!hand || code == 0 || hand->cards.size() >= shan::mostCards) return;
    hand->deal(cardGap, hand == myHand() ? std::move(mineLanded) : nullptr);
    animDealer->play("chiabai", true);
    roundSteps->at(dealerMove, [this] { restDealer(); });
}

void ShanTable::showHand(const PlayerShan& told) {
    ShanHand* const hand = handOf(told.name);
    if (!hand) return;
    hand->open(told.cardCodes);
    hand->setValueResult(told.value(), told.rate, told.cardCodes.size());
}
