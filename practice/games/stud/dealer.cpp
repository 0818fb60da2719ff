/*
 * Runs a hand of stud as a chain of timed steps. `deal` leads to `openBetting`, `passTurn` then
 * moves the turn until nobody has to act, and `dealStreet` brings the next card or ends in
 * `showdown`. The fourth card goes through `chooseSwap` and `showFourthCards` before `startStreet`
 * opens the betting again. `phase` says which requests count at the moment, and bets are only
 * noted in `hands` until the showdown settles them.
 */
#include "practice/games/stud/dealer.h"

#include <algorithm>

namespace json = engine::json;

namespace practice {

using namespace stud;

namespace {

// Seconds that the client needs to show things.
constexpr double firstCardsTime = 1.3, firstCardsTimeEach = 0.3, lastMoveTime = 0.8, cardTime = 1.8;
constexpr double swapTime = 8.5, finalCardsTime = 1.5, finalCardsTimeIfFolded = 4;
constexpr double resultTime = 5.5, resultTimeEach = 2;

constexpr size_t swapStreet = 4, lastStreet = 5;  // by the number of cards

// The closed card is always at the front, also after a swap, so everything behind it is open.
Cards openCards(const Cards& cards) {
    return {cards.begin() + 1, cards.end()};
}

json::Object cardEvent(const Person& person, int code) {
    return std::move(event("bc").add("N", person.name).add("C", code));
}

}  // namespace

// Once `showdown` has emptied `hands` there is no bet to subtract, and this gives the settled
// chips. The person must have a seat.
int64_t Stud::stackOf(const Person& person) const {
    const Hand* const hand = handOf(person);
    return table.seatOf(person)->chips - (hand ? hand->bet : 0);
}

int64_t Stud::pot() const {
    int64_t chips = 0;
    for (auto& hand : hands) chips += hand.bet;
    return chips;
}

// The pointers lead into `hands` and hold only until that vector grows or is emptied.
std::vector<Stud::Hand*> Stud::liveHands() {
    std::vector<Hand*> live;
    for (auto& hand : hands) {
        if (!hand.hasFolded) live.push_back(&hand);
    }
    return live;
}

// With a stake of 100 the opener's half makes a pot of 50. As soon as he completes it or another
// calls, the pot is at least 100.
bool Stud::isOpening() const {
    return phase == Phase::betting && pot() < table.stake;
}

// --- The first two cards

void Stud::deal() {
    deck = table.shuffledCards();
    phase = Phase::dealing;
    for (Person* const person : table.players()) {
        // The first card taken becomes the closed one. Only its owner is told both; the others
        // hear of the second in `openBetting`.
        hands.push_back({person, {takeCard(deck), takeCard(deck)}});
        table.tell(*person, event("lc").add("arr", hands.back().cards).add("cardType", ""));
    }
    table.after(firstCardsTime + firstCardsTimeEach * double(hands.size()), [this] { openBetting(); });
}

void Stud::openBetting() {
    for (auto& hand : hands) {
        table.tellAll(event("show_card").add("userName", hand.person->name).add("idCard", hand.cards[1]));
    }
    const auto shown = [](const Hand& hand) { return strengthOf(openCards(hand.cards)); };
    // Equal ranks are told apart by suit, so there is one lowest card.
    opener = size_t(std::ranges::min_element(hands, {}, shown) - hands.begin());
    pay(hands[opener], table.stake / 2);
    table.tellAll(openingEvent());
    // The level is a whole stake although only half is paid, so the opener still owes the other
    // half and is asked first.
    level = table.stake;
    raises = 0;
    passTurn(nullptr, opener);
}

json::Object Stud::openingEvent() const {
    return std::move(event("bm").add("userName", hands[opener].person->name).add("m", table.stake / 2));
}

// --- Betting

void Stud::startStreet() {
    // The choice about the swap has set this flag too. Without the reset nobody would be asked to
    // bet after the fourth card.
    for (auto& hand : hands) hand.hasDecided = false;
    const auto shown = [](const Hand* hand) { return strengthOf(openCards(hand->cards)); };
    const Hand* const best = std::ranges::max(liveHands(), {}, shown);
    passTurn(nullptr, size_t(best - hands.data()));
}

// The only one with chips left has nobody to bet against.
bool Stud::mustAct(const Hand& hand) const {
    const auto canBet = [this](const Hand& one) { return !one.hasFolded && stackOf(*one.person) > 0; };
    if (!canBet(hand)) return false;
    return hand.streetBet < level || (!hand.hasDecided && std::ranges::count_if(hands, canBet) > 1);
}

// Tells the move, if there was one, and gives the turn to the first from that seat on who has to act.
void Stud::passTurn(const Hand* mover, size_t from) {
    // A new number makes the timers of earlier turns void: one that fires after its player has
    // moved finds another number and does nothing.
    const int number = ++turnNumber;
    const Hand* next = nullptr;
    // The search is skipped when one player is left, and `from` may be one past the last seat,
    // hence the remainder.
    for (size_t i = 0; i < hands.size() && !next && liveHands().size() > 1; ++i) {
        turn = (from + i) % hands.size();
        if (mustAct(hands[turn])) next = &hands[turn];
    }
    phase = next ? Phase::betting : Phase::dealing;
    turnEnd = table.server.now() + 1000 * table.rules.turnSeconds;
    if (mover || next) table.tellAll(betEvent(mover, next));
    // Nobody has to act, so the street is over. `dealStreet` finds out whether that ends the hand.
    if (!next) return table.after(mover ? lastMoveTime : 0, [this] { dealStreet(); });

    const double thinking = table.anyTime(0.9, 2.4);
    table.after(next->person->isHuman ? table.rules.turnSeconds : thinking, [this, number] {
        if (number == turnNumber) playForCurrent();
    });
}

json::Object Stud::betEvent(const Hand* mover, const Hand* next) const {
    json::Object told = event("cab");
    told.add("userName", mover ? mover->person->name : "").add("status", mover ? mover->status : "");
    told.add("chipBet", mover ? mover->streetBet : 0).add("totalChipBet", mover ? mover->bet : 0);
    told.add("chipStack", mover ? stackOf(*mover->person) : 0).add("pot", pot());
    told.add("nextName", next ? next->person->name : "").add("timeAction", turnEnd - table.server.now());
    told.add("chipForCall", next ? level - next->streetBet : 0);
    return told;
}

// A player whose time has run out checks if he can.
void Stud::playForCurrent() {
    const Hand& hand = hands[turn];
    const int64_t toCall = std::min(level - hand.streetBet, stackOf(*hand.person));
    if (hand.person->isHuman) return toCall > 0 ? fold() : stay(0);
    // A bot gets its own cards and the open ones of the others, folded or not, but no closed card
    // of theirs.
    BotView view = {hand.cards, {}, {}, table.stake, pot(), toCall, raises};
    for (auto& other : hands) {
        const Cards open = openCards(other.cards);
        if (other.hasFolded) view.folded.insert(view.folded.end(), open.begin(), open.end());
        if (!other.hasFolded && &other != &hand) view.rivals.push_back(open);
    }
    const Decision decision = decide(view, table.server.accounts.generator);
    decision.folds ? fold() : stay(decision.raise);
}

void Stud::act(Person& person, const json::Value& request) {
    const std::string name = json::text(request, "evt");
    // The person must have a hand in this round, as the result is used without a test for null.
    Hand& hand = *findHand(hands, person);
    if (phase == Phase::swapping && name == "cs") {
        return chooseSwap(hand, json::text(request, "isChange") == "true");
    }
    if (phase != Phase::betting || &hand != &hands[turn]) return;
    if (name == "pFold") return fold();
    if (name == "pCall" || (name == "pCheck" && hand.streetBet == level)) return stay(0);
    if (name == "pAllin") return stay(stackOf(person));
    if (name != "pRaise") return;
    // `chip` is what comes on top of the call. At a stake of 100 a wish for 30 becomes 100, and
    // `pay` then cuts the sum to the stack, so a short stack goes all in.
    stay(std::max(std::min(json::int64(request, "chip"), stackOf(person)), table.stake));
}

void Stud::fold() {
    Hand& hand = hands[turn];
    hand.hasFolded = true;
    hand.status = "Fold";
    const std::vector<Hand*> live = liveHands();
    if (live.size() > 1 || live.front()->bet > 0) return passTurn(&hand, turn + 1);
    // The last one left matches the opening bet in order to win it.
    table.tellAll(betEvent(&hand, nullptr));
    // `payoutsOf` gives a pot only to those who paid into it. Had he bet nothing, the opener's
    // half stake would go back to the opener. With 50 from each, he wins 100 and is up by 50.
    pay(*live.front(), pot());
    live.front()->status = "Call";
    passTurn(live.front(), turn);
}

// At a level of 200 with 100 already in, a raise of 300 pays 400 and lifts the level to 500. The
// status follows from what was really paid, so an all-in that falls short of the level is a call.
void Stud::stay(int64_t raise) {
    Hand& hand = hands[turn];
    const int64_t toCall = level - hand.streetBet;
    pay(hand, toCall + raise);
    hand.status = hand.streetBet > level ? "Raise" : toCall > 0 ? "Call" : "Check";
    if (hand.streetBet > level) {
        level = hand.streetBet;
        ++raises;
    }
    hand.hasDecided = true;
    passTurn(&hand, turn + 1);
}

// No chips leave the seat here: the higher bet lowers `stackOf`. The cap keeps that from falling
// below 0.
void Stud::pay(Hand& hand, int64_t chips) {
    chips = std::min(chips, stackOf(*hand.person));
    hand.streetBet += chips;
    hand.bet += chips;
}

// --- Later cards

// Of the fourth cards everybody hears only his own, until all have chosen which card stays closed.
void Stud::dealStreet() {
    const std::vector<Hand*> live = liveHands();
    // Those still in hold equally many cards, so the first speaks for all.
    if (live.size() == 1 || live.front()->cards.size() == lastStreet) return showdown();
    level = raises = 0;
    for (auto& hand : hands) {
        hand.streetBet = 0;
        hand.hasDecided = false;
        hand.status = "";
    }
    for (Hand* const hand : live) {
        hand->cards.push_back(takeCard(deck));
        const json::Object told = cardEvent(*hand->person, hand->cards.back());
        hand->cards.size() == swapStreet ? table.tell(*hand->person, told) : table.tellAll(told);
    }
    if (live.front()->cards.size() != swapStreet) return table.after(cardTime, [this] { startStreet(); });

    phase = Phase::swapping;
    for (Hand* const hand : live) {
        const bool isBot = !hand->person->isHuman;
        // Bots choose after a second. A human who lets his time pass keeps his closed card; if he
        // chose earlier, the timer still fires but changes nothing.
        table.after(isBot ? 1 : swapTime,
                    [=, this] { chooseSwap(*hand, isBot && wantsToSwap(hand->cards)); });
    }
}

void Stud::chooseSwap(Hand& hand, bool swaps) {
    // The first choice is final, since `exchange` sets the flag and returns what it was before.
    if (phase != Phase::swapping || hand.hasFolded || std::exchange(hand.hasDecided, true)) return;
    if (swaps) std::swap(hand.cards.front(), hand.cards.back());
    if (std::ranges::all_of(liveHands(), &Hand::hasDecided)) showFourthCards();
}

void Stud::showFourthCards() {
    phase = Phase::dealing;
    for (const Hand* const hand : liveHands()) {
        // The owner knows this card already. After a swap, the one shown here is his former closed
        // card.
        for (auto& seat : table.seats) {
            if (seat.person == hand->person) continue;
            table.tell(*seat.person, cardEvent(*hand->person, hand->cards.back()));
        }
    }
    const bool hasHumanFolded =
        std::ranges::any_of(hands, [](const Hand& hand) { return hand.hasFolded && hand.person->isHuman; });
    table.after(hasHumanFolded ? finalCardsTimeIfFolded : finalCardsTime, [this] { startStreet(); });
}

// --- The end

// The best hand is listed first. Who has folded, or was left alone, shows nothing.
void Stud::showdown() {
    const bool isContested = liveHands().size() > 1;
    // Emptying `hands` first makes `stackOf` count the settled chips in full, and leaves no hands
    // over for the next `deal`.
    std::vector<Hand> played = std::exchange(hands, {});
    std::ranges::sort(played, std::greater(),
                      [](const Hand& hand) { return std::pair(!hand.hasFolded, strengthOf(hand.cards)); });
    std::vector<Contender> contenders;
    // Same order as `played`, so that one index serves hands, contenders, payouts and records.
    for (auto& hand : played) contenders.push_back({hand.bet, hand.hasFolded, strengthOf(hand.cards)});
    const std::vector<stud::Payout> payouts = payoutsOf(contenders);

    std::vector<json::Object> records(played.size());
    int shares = 0;
    for (size_t i = 0; i < played.size(); ++i) {
        const Hand& hand = played[i];
        const int64_t chips = payouts[i].won + payouts[i].returned;
        // The stake is still on the seat, so only the difference is booked: a bet of 300 that gets
        // 600 adds 300.
        table.settle(*hand.person, chips - hand.bet);
        shares += chips > 0;
        json::Object& record = records[i];
        record.add("userName", hand.person->name).add("chipWin", payouts[i].won);
        record.add("chipStack", stackOf(*hand.person));
        if (chips > 0) record.add("listChipReturn", std::vector<int64_t>{chips});
        if (!isContested || hand.hasFolded) continue;
        record.add("cardType", nameOf(contenders[i].strength.kind)).add("arr", hand.cards);
    }
    const auto itself = [](const json::Object& record) -> auto& {
        return record;
    };
    table.tellAll(event("finish").add("declarePacketsTrans", arrayOf(records, itself)));
    table.finish(resultTime + resultTimeEach * shares);
}

}  // namespace practice
