/*
 * Takes a round from betting through the deal, insurance and the look at the hole card to the
 * payments. Each stage tells the table what happened and then calls wait with the next stage, so
 * the client has time to show it. A dealer's blackjack leads to finishEarly, anything else to the
 * first turn, and finish settles what is still open. The hands, the dealer's cards and the phase
 * are shared by all stages; endRound clears the cards before the table starts its next round.
 */
#include "practice/games/blackjack/dealer.h"

#include <algorithm>

namespace json = engine::json;

namespace practice {

using namespace blackjack;

namespace {

constexpr int64_t handArea = 0;  // there is only one thing to bet on
constexpr int mostStakes = 200;

// Seconds.
constexpr double bettingSeconds = 17, firstBotBet = 1, lastBotBet = 4, pauseAfterBets = 2;
// The full insurance time runs only while some human hasn't insured; otherwise the short pause
// takes its place.
constexpr double insuranceSeconds = 8, pauseAfterInsuring = 1, peekSeconds = 3;

// How long the client shows things.
constexpr double secondsPerCard = 0.5, dealerLead = 2.5, secondsPerDealersCard = 1;
constexpr double secondsPerPlayer = 2, clearingSeconds = 6;

json::Object ofPlayer(const Person& person) {
    // Moved out of the temporary, since add refers to it and it ends with this line.
    return std::move(json::Object().add("pid", person.id));
}

}  // namespace

BlackJack::BlackJack(Table& table)
    : HouseGame(table, {.areas = {handArea},
                        .bettingSeconds = bettingSeconds,
                        .leastOnArea = 1,
                        .mostOnArea = mostStakes,
                        .botsFrom = firstBotBet,
                        .betsOfBot = 1,
                        .botsUntil = lastBotBet}) {}

void BlackJack::act(Person& person, const json::Value& request) {
    static const std::map<std::string, Move> moves = {
        {"hit", Move::hit}, {"stand", Move::stand}, {"double", Move::doubleDown}, {"split", Move::split}};
    const std::string name = json::text(request, "evt");
    if (name == "bet") {  // it names the whole bet, which can only be raised
        const int64_t amount = json::int64(request, "amount");
        // Only the difference is placed: with 50 on the table, a request for 80 puts down 30 more,
        // and one for 50 or less does nothing.
        if (amount > betOf(person)) placeBets(person, {{handArea, amount - betOf(person)}});
    } else if (name == "insure") {
        insure(person);
    } else if (moves.contains(name) && phase == Phase::turn && hands[turn].person == &person) {
        play(moves.at(name));
    }
}

void BlackJack::wait(double seconds, std::function<void()> step) {
    // Each wait takes a new number, and a step runs only if its number is still the latest. If
    // step 4 is pending and step 5 is set, 4 does nothing when its time comes. So at most one step
    // is ever pending, and a new wait serves to cancel the old one.
    table.after(seconds, [this, mine = ++waits, step = std::move(step)] {
        if (waits == mine) step();
    });
}

json::Object BlackJack::timeLeft() const {
    // In milliseconds, and 0 once the deadline has passed.
    return std::move(json::Object().add("time", std::max<int64_t>(deadline - table.server.now(), 0)));
}

// --- Betting

int64_t BlackJack::betOf(const Person& person) const {
    const Bets bets = betsOf(person);
    // With a single area, the first bet is the whole bet.
    return bets.empty() ? 0 : bets[0].chips;
}

json::Object BlackJack::betEvent(const Person& person) const {
    return event("betAccepted", ofPlayer(person).add("agBet", betOf(person)));
}

void BlackJack::bettingOpened() {
    table.tellAll(event("start", json::Object().add("time", millisecondsLeft())));
}

void BlackJack::betsPlaced(const Person& person, const Bets&) {
    table.tellAll(betEvent(person));
    closeBettingSoon();
}

// When all have bet, nobody waits for the clock.
void BlackJack::closeBettingSoon() {
    // Each further bet starts the pause again. The seats are looked at only when it ends, so
    // someone who sat down meanwhile without betting keeps the betting open. If the clock closes
    // it first, the wait after the deal replaces this one.
    wait(pauseAfterBets, [this] {
        if (std::ranges::all_of(table.seats, &Seat::isPlaying)) closeBetting();
    });
}

void BlackJack::seated(Person& person) {
    if (person.isHuman || !isBetting()) return;
    // Goes to table.after directly, because wait would cancel the step that is pending. The bot
    // may have left or the betting closed within the second, so both are checked again.
    table.after(firstBotBet, [this, &person] {
        if (isBetting() && table.seatOf(person)) placeBets(person, chooseBets(person));
    });
}

// --- Dealing

void BlackJack::bettingClosed() {
    for (Person* const person : table.players()) hands.push_back({person, {}, betOf(*person)});
    // Without bets there is nothing to deal, and the round ends at once.
    if (hands.empty()) return endRound(0);
    shoe = table.shuffledCards(packs);
    for (int round = 0; round < 2; ++round) {
        // One card to each hand and then one to the dealer, twice over. The shoe is new in each
        // round, so no card carries over.
        for (Hand& hand : hands) hand.cards.push_back(takeCard(shoe));
        dealersCards.push_back(takeCard(shoe));
    }
    json::Object deal;
    // Only the open card is told; the second stays hidden until the round ends.
    deal.add("dealersOpenCardCode", dealersCards[0]).add("dealerScore", valueOf(dealersCards[0]));
    deal.add("playerCard", arrayOf(hands, [](const Hand& hand) {
                 return std::move(
                     ofPlayer(*hand.person).add("score", scoreOf(hand.cards)).add("cardsCode", hand.cards));
             }));
    table.tellAll(event("cards", deal));
    // The pause grows with the cards shown: three hands take 0.5 * (6 + 3) = 4.5 seconds.
    wait(secondsPerCard * double(2 * hands.size() + 3),
         [this] { valueOf(dealersCards[0]) == ace ? offerInsurance() : peek(); });
}

// --- Insurance: half the bet, paid 2 to 1. Bots never take it.

void BlackJack::offerInsurance() {
    // Since bots don't insure, a table of bots skips the offer.
    if (std::ranges::none_of(hands, [](const Hand& hand) { return hand.person->isHuman; })) return peek();
    phase = Phase::insurance;
    // Has to be set before timeLeft reads it for the event.
    deadline = table.server.now() + int64_t(insuranceSeconds * 1000);
    table.tellAll(event("insuranceTime", timeLeft()));
    wait(insuranceSeconds, [this] { closeInsurance(); });
}

void BlackJack::insure(Person& person) {
    Hand* const hand = findHand(hands, person);
    // A late request, one from somebody without a hand, or a second one is ignored without an
    // answer.
    if (phase != Phase::insurance || !hand || hand->insurance > 0) return;
    const int64_t price = hand->bet / 2;
    // Half the bet is rounded down, so a bet of 25 costs 12 to insure, and a bet of 1 can't be
    // insured.
    if (price == 0 || price > person.chips) return table.tell(person, event("insureErr"));
    hand->insurance = table.put(person, price);
    table.tellAll(event("playerInsured", ofPlayer(person).add("chip", price)));
    const auto isUndecided = [](const Hand& other) { return other.person->isHuman && other.insurance == 0; };
    // Nobody can decline, so a single human who doesn't insure keeps the whole time running. Once
    // all humans have insured, this shorter wait replaces the long one.
    if (std::ranges::none_of(hands, isUndecided)) wait(pauseAfterInsuring, [this] { closeInsurance(); });
}

void BlackJack::closeInsurance() {
    // Changed first, so that insure turns down whatever comes from now on.
    phase = Phase::showing;
    const bool isWon = isBlackJack(dealersCards);
    std::vector<const Person*> insured;
    for (const Hand& hand : hands) {
        if (hand.insurance == 0) continue;
        insured.push_back(hand.person);
        // A lost insurance is settled here. A won one is left for finishEarly, which pays it
        // together with the hand; paying it here too would count it twice.
        if (!isWon) table.settle(*hand.person, -hand.insurance);
    }
    const auto results = arrayOf(
        insured, [&](const Person* person) { return std::move(ofPlayer(*person).add("blackjack", isWon)); });
    table.tellAll(event("insuranceResult", json::Object().add("results", results)));
    wait(insured.empty() ? 0 : peekSeconds, [this] { peek(); });
}

// Nobody doubles or splits against a blackjack.
void BlackJack::peek() {
    isBlackJack(dealersCards) ? finishEarly() : beginTurn(0);
}

// --- The end of the round

void BlackJack::settle(Hand& hand, int64_t result) {
    // Having a result is what marks a hand as closed, so finish won't settle it again.
    hand.result = table.settle(*hand.person, result);
}

void BlackJack::finishEarly() {
    for (Hand& hand : hands) {
        // A bet of 100 insured with 50 gives -100 + 100 = 0. If the player has a blackjack too,
        // the bet comes back and the insurance still brings 100.
        settle(hand, (isBlackJack(hand.cards) ? 0 : -hand.bet) + 2 * hand.insurance);
        // Comes before the packets are built, since they tell the balance.
        table.takeBack(*hand.person);
    }
    json::Object result;
    result.add("dealersSecondCard", json::Object().add("code", dealersCards[1]));
    result.add(
        "results", arrayOf(hands, [](const Hand& hand) {
            return std::move(ofPlayer(*hand.person).add("AG", hand.person->chips).add("agAdd", *hand.result));
        }));
    table.tellAll(event("irFinish", result));
    endRound(secondsPerPlayer * double(hands.size()) + clearingSeconds);
}

// The dealer draws only against a hand that is still open.
void BlackJack::finish() {
    // A hand that already has its result doesn't depend on the dealer's cards, so without an open
    // one the dealer keeps two.
    const bool isAnyOpen = std::ranges::any_of(hands, [](const Hand& hand) { return !hand.result; });
    while (isAnyOpen && dealerDraws(dealersCards)) dealersCards.push_back(takeCard(shoe));
    std::vector<int> totals;
    for (auto last = dealersCards.begin(); last != dealersCards.end(); ++last) {
        // One total for each card as it is turned: cards worth 10, 6 and 5 give 10, 16 and 21.
        totals.push_back(totalOf({dealersCards.begin(), last + 1}));
    }
    for (Hand& hand : hands) {
        if (!hand.result) settle(hand, resultOf(hand.cards, dealersCards, hand.bet));
    }
    const std::vector<Person*> players = table.players();
    // Goes through the players and not the hands, because someone who split has two hands but must
    // be handled once.
    for (Person* const person : players) table.takeBack(*person);
    const auto packets = arrayOf(players, [this](const Person* person) {
        json::Object packet = ofPlayer(*person);
        packet.add("AG", person->chips);
        for (const Hand& hand : hands) {
            if (hand.person == person)
                packet.add(hand.index ? "hand1" : "hand0", std::to_string(*hand.result));
        }
        // Without a split there is no second result, but the key is sent all the same, with an
        // empty value.
        if (!hasSplit(*person)) packet.add("hand1", json::Value());
        return packet;
    });
    table.tellAll(
        event("finish",
              json::Object().add("cardsCode", dealersCards).add("score", totals).add("packets", packets)));
    // Three dealer's cards and two players give 2.5 + 2 + 4 + 6 = 14.5 seconds.
    endRound(dealerLead + secondsPerDealersCard * double(dealersCards.size() - 1) +
             secondsPerPlayer * double(players.size()) + clearingSeconds);
}

void BlackJack::endRound(double seconds) {
    // Callers must have built their events by now, because the results go with the hands.
    hands.clear();
    dealersCards.clear();
    table.finish(seconds);
}

// --- Coming and going

// Who comes during the betting finds a waiting table, and is then told the betting from its start.
std::string BlackJack::arrivalEvent(const Seat& seat) const {
    return isBetting() ? "stable" : TableGame::arrivalEvent(seat);
}

void BlackJack::arrived(Person& person) {
    if (isBetting()) {
        // The time told is what is left, not the full betting time, and each player's bet follows
        // it.
        table.tell(person, event("start", json::Object().add("time", millisecondsLeft())));
        for (const Person* const player : table.players()) table.tell(person, betEvent(*player));
    }
    if (phase == Phase::turn) table.tell(person, turnEvent());
    Hand* const hand = findHand(hands, person);
    // The offer is repeated only to someone who has a hand and hasn't insured it.
    if (phase == Phase::insurance && hand && hand->insurance == 0) {
        table.tell(person, event("insuranceTime", timeLeft()));
    }
}

void BlackJack::describeTable(json::Object& facts, const Person&) const {
    facts.add("status", !table.isRunning ? "STOPPED" : isBetting() ? "BET_TIME" : "PLAYING");
    // 0 stands for no card, before the deal and after the round.
    facts.add("dealersOpenCard", dealersCards.empty() ? 0 : dealersCards[0]);
}

// The client takes the bets off the balance that it is told. It shows a blackjack's payment with the others,
// so that one isn't in the balance yet.
void BlackJack::describeSeat(json::Object& record, const Seat& seat, const Person&) const {
    // A filtered copy, because the method is const and the others' hands must stay as they are.
    std::vector<Hand> own = hands;
    std::erase_if(own, [&](const Hand& hand) { return hand.person != seat.person; });
    int64_t balance = seat.person->chips + (isBetting() ? betOf(*seat.person) : 0);
    // An empty result compares as less than any number, so an open hand adds its bet, as a lost or
    // returned one does. Only a hand settled with a win has its result taken off.
    for (const Hand& hand : own) balance += hand.result > 0 ? -*hand.result : hand.bet;
    // Arr carries only the first hand; a second one after a split appears in playerHands.
    record.add("AG", balance).add("Arr", own.empty() ? Cards() : own[0].cards);
    record.add("playerHands", arrayOf(own, [](const Hand& hand) {
                   json::Object told;
                   told.add("hand", hand.index).add("cardsCode", hand.cards);
                   return std::move(told.add("score", totalOf(hand.cards)).add("chip", hand.bet));
               }));
}

json::Object BlackJack::leaveEvent(const Person& person, int errorCode, const std::string& message) const {
    json::Object who;
    who.add("Name", person.name).add("message", message);
    // The error code sits beside the event's data, not inside it.
    return std::move(event("ltable", who).add("errorCode", errorCode));
}

}  // namespace practice
