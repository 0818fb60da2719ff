/*
 * Leads a round of Shan through its phases with timers. deal asks for the banker, lines up the
 * hands and opens the betting; the last missing bet leads to dealCards, which hands over to the
 * table's own startDrawing. Decisions go through decide to decided, until finishIn plans payOut,
 * which clears the hands for the next round. The phase tells which requests still count, and the
 * bank's hand must stay last, as the bets, the payout and the descriptions rely on it.
 */
#include "practice/games/shan/dealer.h"

#include <algorithm>

namespace json = engine::json;

namespace practice {

namespace {

constexpr double bettingSeconds = 12, pauseAfterBets = 1;
constexpr int hiddenCard = -1;                               // 0 would say that he stands
const std::vector<int> botBets = {1, 1, 1, 2, 2, 5, 5, 10};  // in stakes

json::Object& addValue(json::Object& object, const shan::Cards& cards, const char* score, const char* rate) {
    const shan::Value value = shan::valueOf(cards);
    return object.add(score, value.scoreCode()).add(rate, value.rate);
}

}  // namespace

double ShanDealer::dealingTime() const {
    return 0.2 * double(table.seats.size()) + 0.5;
}

int ShanDealer::millisecondsLeft() const {
    return int(std::max<int64_t>(deadline - table.server.now(), 0));
}

// Needs a person who has a hand in this round. A bet is passed on in any phase, since placeBet
// itself turns down late ones.
void ShanDealer::act(Person& person, const json::Value& request) {
    Hand& hand = *findHand(hands, person);
    const std::string name = json::text(request, "evt");
    if (name == "bm") placeBet(hand, json::int64(request, "M"));
    if (name == "ac" && phase == Phase::drawing && mayDecide(hand)) {
        decide(hand, json::text(request, "A") == "1");
    }
}

// --- Bets

void ShanDealer::deal() {
    Person* const banker = chooseBanker();
    std::vector<Person*> players = table.players();
    // Puts the banker last and the player after him first: A, B, C, D with banker B become C, D,
    // A, B.
    if (banker) std::ranges::rotate(players, std::ranges::find(players, banker) + 1);
    // All hands must be in place before the timers below take references to them, as a growing
    // vector may move its elements.
    for (Person* const player : players) hands.push_back({player});
    if (!banker) hands.emplace_back();

    phase = Phase::betting;
    setDeadline(bettingSeconds);
    table.tellAll(bettingEvent());
    for (Hand& hand : hands) {
        if (!hand.person) continue;
        if (hand.person->isHuman) {
            // Bets the stake for a person who hasn't bet by then. placeBet ignores the call for
            // one who has, and for the banker.
            table.after(bettingSeconds + latency, [this, &hand] { placeBet(hand, table.stake); });
            continue;
        }
        // The wish is fixed now, but the twentieth of his chips is worked out when the timer
        // fires: wanting 500 with 6000 chips, he asks for 300.
        const int64_t wanted = table.stake * table.server.accounts.any(botBets);
        table.after(table.anyTime(1, 4),
                    [=, this, &hand] { placeBet(hand, std::min(wanted, hand.person->chips / 20)); });
    }
}

json::Object ShanDealer::bettingEvent() const {
    return std::move(event("startdealer").add("Dealer", hands.back().name()).add("T", millisecondsLeft()));
}

json::Object ShanDealer::betEvent(const Hand& hand) {
    return std::move(event("bm").add("N", hand.name()).add("AG", hand.bet));
}

// A bet outside the limits is taken at the nearest one. All that it may lose goes on the table.
void ShanDealer::placeBet(Hand& hand, int64_t chips) {
    if (phase != Phase::betting || hand.bet > 0 || &hand == &bank()) return;
    // The stake is applied last, so it holds even where highestBet is lower: with a stake of 100,
    // a limit of 0 still gives 100.
    hand.bet = std::max(std::min(chips, highestBet(*hand.person)), table.stake);
    hand.cover = table.put(*hand.person, shan::highestRate * hand.bet);
    table.tellAll(betEvent(hand));
    // The bank's hand never bets, so one hand without a bet means that all others have theirs.
    if (std::ranges::count(hands, 0, &Hand::bet) == 1) table.after(pauseAfterBets, [this] { dealCards(); });
}

// --- Cards

void ShanDealer::dealCards() {
    phase = Phase::drawing;
    pack = table.shuffledCards();
    for (Hand& hand : hands) hand.cards = {takeCard(pack), takeCard(pack)};
    for (const Seat& seat : table.seats) {
        const Hand* const own = handOf(*seat.person);
        json::Object dealt = event("lc");
        dealt.add("arr", own ? own->cards : shan::Cards(2)).add("T", 0);
        table.tell(*seat.person, own ? addValue(dealt, own->cards, "score", "rate") : dealt);
    }
    startDrawing();
}

// A Shan takes no card.
void ShanDealer::decide(Hand& hand, bool draws) {
    // The first decision counts: the timer that decides by rule finds the flag set if the player
    // was faster.
    if (std::exchange(hand.hasDecided, true)) return;
    draws = draws && !hand.isShan();
    if (draws) hand.cards.push_back(takeCard(pack));
    for (const Seat& seat : table.seats) {
        const bool isOwn = seat.person == hand.person;
        json::Object drawn = event("bc");
        drawn.add("N", hand.name()).add("C", !draws ? 0 : isOwn ? hand.cards.back() : hiddenCard);
        table.tell(*seat.person, isOwn ? addValue(drawn, hand.cards, "score", "rate") : drawn);
    }
    decided(hand);
}

void ShanDealer::openShans() {
    std::vector<Hand> shans;
    for (Hand& hand : hands) {
        if (!hand.isShan()) continue;
        hand.isOpen = hand.hasDecided = true;
        shans.push_back(hand);
    }
    if (shans.empty()) return;
    const auto list = arrayOf(shans, [](const Hand& hand) {
        json::Object entry;
        return std::move(
            addValue(entry.add("N", hand.name()).add("arr", hand.cards), hand.cards, "score", "rate"));
    });
    table.tellAll(event("pokpok", list));
}

// --- The payout

void ShanDealer::finishIn(double seconds, double shownFor) {
    // Set now and not when the timer fires, so that act takes no draw during the pause.
    phase = Phase::closing;
    table.after(seconds, [=, this] { payOut(shownFor); });
}

// Nobody wins more than he could have lost, or betting everything would beat the bank. The banker comes last,
// and gets or pays the sum.
void ShanDealer::payOut(double shownFor) {
    int64_t sum = 0;
    const auto results = arrayOf(hands, [&](const Hand& hand) {
        const int64_t due = hand.bet * shan::outcome(hand.cards, bank().cards);
        // With a bet of 100 and a cover of 300, a win at rate 5 brings 300, not 500. The bank's
        // change is complete only because all other hands have been added to sum before it.
        int64_t change = &hand == &bank() ? -sum : std::clamp(due, -hand.cover, hand.cover);
        json::Object result;
        if (hand.person) {
            // The sum takes what settle returns, not what was asked of it. AG is read after
            // takeBack, so it tells the balance after both steps.
            change = table.settle(*hand.person, change);
            table.takeBack(*hand.person);
            result.add("AG", hand.person->chips);
        }
        sum += change;
        result.add("N", hand.name()).add("M", change).add("ArrCard", hand.cards);
        return std::move(addValue(result, hand.cards, "S", "rate"));
    });
    table.tellAll(event("finish", results));
    table.finish(shownFor);
    hands.clear();
    phase = Phase::waiting;
}

// --- Who comes into a round

// Snapshots can't open the betting, so it is told again, with the bets so far.
void ShanDealer::arrived(Person& person) {
    if (phase != Phase::betting) return;
    const Hand* const own = handOf(person);
    if (own && own->bet == 0) table.tell(person, bettingEvent());
    for (const Hand& hand : hands) {
        if (hand.bet > 0) table.tell(person, betEvent(hand));
    }
}

void ShanDealer::describeTable(json::Object& facts, const Person&) const {
    if (hands.empty()) return;
    const Hand& banker = hands.back();
    facts.add("Dealer", banker.name());
    if (banker.person) return;
    facts.add("ArrDealer", banker.isOpen ? banker.cards : shan::Cards(banker.cards.size()));
    if (banker.isOpen) addValue(facts, banker.cards, "scoreDealer", "rateDealer");
}

// The client takes the bet from the balance itself.
void ShanDealer::describeSeat(json::Object& record, const Seat& seat, const Person& viewer) const {
    record.add("AG", seat.person->chips + seat.chips);
    const Hand* const hand = handOf(*seat.person);
    // Bets are left out while the betting goes on, because arrived tells them one by one.
    if (!hand || phase == Phase::betting) return;
    const bool isSeen = hand->isOpen || seat.person == &viewer;
    record.add("AGC", hand->bet).add("Arr", isSeen ? hand->cards : shan::Cards(hand->cards.size()));
    if (isSeen) addValue(record, hand->cards, "score", "rate");
}

}  // namespace practice
