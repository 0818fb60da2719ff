// A turn lasts until its hand stands, doubles, or has 21 or more.
#include <algorithm>

#include "practice/games/blackjack/dealer.h"

namespace json = engine::json;

namespace practice {

using namespace blackjack;

namespace {

// Seconds.
constexpr double leastForMove = 6;  // also when the turn's own time has run out
// In seconds, as wait takes them; deadline and the server's clock count milliseconds.
constexpr double pauseAfterStand = 0.8, pauseAfterCard = 2, pauseAfterBlackJack = 3;
constexpr double quickestBot = 1.3, slowestBot = 2.4;

}  // namespace

bool BlackJack::hasSplit(const Person& person) const {
    // split adds a second hand with the same person, so a count above one means that he has split.
    return std::ranges::count(hands, &person, &Hand::person) > 1;
}

bool BlackJack::hasBlackJack(const Hand& hand) const {
    return isBlackJack(hand.cards) && !hasSplit(*hand.person);
}

bool BlackJack::canDouble() const {
    // Doubling lays the same bet again, so his remaining chips must cover the whole of it.
    return hands[turn].cards.size() == 2 && hands[turn].person->chips >= hands[turn].bet;
}

bool BlackJack::canSplit() const {
    // canDouble already asks for two cards and chips for a second bet, which is what a split costs
    // as well.
    return canDouble() && isPair(hands[turn].cards) && !hasSplit(*hands[turn].person);
}

json::Object BlackJack::turnEvent() const {
    const Hand& hand = hands[turn];
    json::Object data = timeLeft();
    data.add("pid", hand.person->id).add("hand", hand.index);
    return event("decisionTurn", data.add("blackjack", hasBlackJack(hand)).add("AG", hand.person->chips));
}

// A blackjack is paid at once.
void BlackJack::beginTurn(size_t next) {
    // endTurn passes turn + 1 here, so the step past the last hand ends the round.
    if (next == hands.size()) return finish();
    turn = next;
    Hand& hand = hands[turn];
    if (hasBlackJack(hand)) {
        settle(hand, blackJackWin(hand.bet));
        table.takeBack(*hand.person);
    }
    deadline = table.server.now() + 1000 * table.rules.turnSeconds;
    table.tellAll(turnEvent());
    // A blackjack has its result by now and is only shown; the other hands wait for a move.
    hand.result ? endTurn(pauseAfterBlackJack) : awaitMove();
}

// Who lets his time run out stands.
void BlackJack::awaitMove() {
    const Hand& hand = hands[turn];
    // This stops a hand of 21 or a busted one before a move is asked for, after a hit as well as
    // after a split.
    if (totalOf(hand.cards) >= best) return endTurn(pauseAfterCard);
    phase = Phase::turn;
    const int64_t now = table.server.now();
    // A hit doesn't renew the turn's time, but leaves at least 6 seconds: with 20 for the turn and
    // 17 used, the 3 that remain become 6.
    deadline = std::max(deadline, now + int64_t(leastForMove * 1000));
    if (hand.person->isHuman) return wait(double(deadline - now) / 1000, [this] { play(Move::stand); });
    // The move is chosen when the timer fires, from the cards as they are then. After a hit, draw
    // calls awaitMove again, so a bot goes on until its hand ends.
    wait(table.anyTime(quickestBot, slowestBot),
         [this] { play(bestMove(hands[turn].cards, dealersCards[0], canDouble(), canSplit())); });
}

void BlackJack::endTurn(double pause) {
    // The turn index stays on this hand during the pause, and beginTurn moves it on.
    phase = Phase::showing;
    wait(pause, [this] { beginTurn(turn + 1); });
}

void BlackJack::play(Move move) {
    const Hand& hand = hands[turn];
    if (move == Move::stand) {
        table.tellAll(
            event("playerStood", json::Object().add("pid", hand.person->id).add("hand", hand.index)));
        return endTurn(pauseAfterStand);
    }
    if (move == Move::hit) return draw(false);
    if (move == Move::doubleDown && canDouble()) return draw(true);
    // A double or split that isn't allowed falls through to the message and leaves the turn and
    // its time as they were.
    if (move == Move::split && canSplit()) return split();
    table.say(*hand.person,
              hand.person->chips < hand.bet ? "You don't have enough chips." : "That isn't possible now.");
}

// A busted hand loses its bet at once.
void BlackJack::draw(bool isDoubling) {
    Hand& hand = hands[turn];
    // The bet is raised before the card comes, so a bust loses the raised one: 100 with 100 more
    // put in loses 200.
    if (isDoubling) hand.bet += table.put(*hand.person, hand.bet);
    hand.cards.push_back(takeCard(shoe));
    const int total = totalOf(hand.cards);
    if (total > best) settle(hand, -hand.bet);

    json::Object data;
    data.add("pid", hand.person->id).add("hand", hand.index).add("cardsCode", hand.cards.back());
    // The result is still empty unless the hand has just busted, so agAdd is 0 or the lost bet
    // below 0.
    data.add("busted", total > best).add("agAdd", hand.result.value_or(0));
    if (isDoubling) {
        table.tellAll(event("playerDoubled", data.add("agBet", hand.bet).add("score", total)));
        return endTurn(pauseAfterCard);
    }
    table.tellAll(event("playerHit", data.add("score", scoreOf(hand.cards))));
    awaitMove();
}

void BlackJack::split() {
    Hand& first = hands[turn];
    // The second hand takes its card from the first before the next line overwrites that slot.
    Hand second = {first.person, {first.cards[1]}, table.put(*first.person, first.bet), 1};
    first.cards[1] = takeCard(shoe);
    second.cards.push_back(takeCard(shoe));
    deadline = table.server.now() + 1000 * table.rules.turnSeconds;

    const auto describe = [](const Hand& hand) {
        json::Object told;
        return std::move(
            told.add("cardsCode", hand.cards).add("score", scoreOf(hand.cards)).add("chip", hand.bet));
    };
    json::Object data = timeLeft();
    data.add("pid", first.person->id).add("firstHand", describe(first)).add("secondHand", describe(second));
    table.tellAll(event("playerSplit", data));
    // The insertion may move the hands in memory, so the reference first must not be used after
    // it, and the event is built above. The new hand goes right behind the current one, so that
    // the next beginTurn reaches it.
    hands.insert(hands.begin() + std::ptrdiff_t(turn) + 1, second);
    awaitMove();
}

}  // namespace practice
