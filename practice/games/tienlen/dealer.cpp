/*
 * Runs a round of Tien Len at a table, with the card rules taken from elsewhere. deal sets up all
 * the state of a round except `winner`, which lasts from one round to the next and decides who
 * leads. Messages come in through `act`, expired clocks through playForCurrent, and both end in
 * play or pass, which hand the turn on through startTurn. Chips for chops and losses go through
 * pay, and finish adds what a careless player owes the others.
 */
#include "practice/games/tienlen/dealer.h"

#include <algorithm>

namespace json = engine::json;

namespace practice {

using namespace tienlen;

namespace {

// The game needs so long to deal, and to show how a round has ended.
double dealingTime(size_t players) {
    return 13 * 0.075 * static_cast<double>(players) + 1.2;
}
constexpr double endTime = 8.5, extraTime = 3;
constexpr int specialWinWorth = 26;

}  // namespace

void TienLen::deal() {
    const Cards deck = table.shuffledCards();
    hands.clear();
    for (Person* const person : table.players()) {
        // Each player gets the next 13 cards, counted by the hands already made, so 52 cards serve
        // four players at most.
        const auto start = deck.begin() + static_cast<std::ptrdiff_t>(13 * hands.size());
        hands.push_back({person, Cards(start, start + 13)});
        sort(hands.back().cards);
    }
    onTable.clear();
    trick = choppedInTrick = 0;
    careless = {};

    // The last winner starts; else whoever holds the lowest card, and the three of spades has to be played.
    auto first = std::find_if(hands.begin(), hands.end(), [&](auto& hand) { return hand.person == winner; });
    // A winner who isn't in this deal counts as none: the lowest card leads, and the wins kept for
    // a first round are possible.
    const bool isFirstRound = first == hands.end();
    if (isFirstRound) {
        first = std::min_element(hands.begin(), hands.end(), [](auto& a, auto& b) {
            return strengthOf(a.cards.front()) < strengthOf(b.cards.front());
        });
    }
    turn = lastPlayer = static_cast<size_t>(first - hands.begin());
    // Hands are sorted, so the front card is the starter's lowest. If nobody was dealt the three
    // of spades, nothing is required.
    mustHold = isFirstRound && first->cards.front() == threeOfSpades ? threeOfSpades : 0;

    for (auto& hand : hands) {
        table.tell(*hand.person, event("lc")
                                     .add("arr", hand.cards)
                                     .add("nameturn", first->person->name)
                                     .add("T", table.rules.turnSeconds)
                                     .add("firstRound", mustHold > 0));
    }
    const auto lucky = std::find_if(hands.begin(), hands.end(),
                                    [&](auto& hand) { return winAtOnce(hand.cards, isFirstRound) > 0; });
    // Set before any clock runs, so that `act` takes no plays while a hand that wins at once waits
    // for its result. If several have one, the first in `hands` wins.
    isOver = lucky != hands.end();
    if (!isOver) return startTurn(dealingTime(hands.size()));
    const int specialWin = winAtOnce(lucky->cards, isFirstRound);
    table.after(dealingTime(hands.size()), [=, this] { finish(*lucky, specialWin); });
}

TienLen::Hand& TienLen::next() {
    size_t number = turn;
    // Looks at the others in order and ends at `turn` itself if they have all passed.
    do {
        number = (number + 1) % hands.size();
    } while (hands[number].hasPassed && number != turn);
    return hands[number];
}

// Bots think for a moment. Whoever has lost his link isn't waited for long.
void TienLen::startTurn(double delay) {
    // The number is raised once per turn and kept in the callback. Once the next turn has begun,
    // the old clock finds a different number and does nothing.
    const auto act = [this, number = ++turnNumber](bool isTimeUp) {
        return [=, this] {
            if (number == turnNumber) playForCurrent(isTimeUp);
        };
    };
    const Person& person = *current().person;
    if (person.isHuman) {
        const double patience = table.isHere(person) ? table.rules.turnSeconds + latency : 3;
        table.after(delay + patience, act(true));
    } else {
        table.after(delay + table.anyTime(0.9, 3.2), act(false));
    }
}

void TienLen::playForCurrent(bool isTimeUp) {
    const Cards& hand = current().cards;
    // Out of time means the lowest card for a leader and a pass for the rest. The lowest card also
    // meets mustHold, since no card is below the three of spades.
    const Cards cards = !isTimeUp         ? choose(hand, onTable, next().cards.size() == 1, mustHold)
                        : onTable.empty() ? Cards{hand.front()}
                                          : Cards();
    if (cards.empty() || !play(cards)) pass();
}

void TienLen::act(Person& person, const json::Value& request) {
    if (isOver || current().person != &person) return;
    const std::string name = json::text(request, "evt");
    const bool isForThisTrick = json::integer(request, "roundCount") == trick;  // or a pass came late
    // A pass for an earlier trick, or from a leader, is dropped without an answer by the next
    // line; only a refused play gets a message.
    if (name == "cc" && !onTable.empty() && isForThisTrick) return pass();
    if (name != "dc" || play(json::ints(json::array(request, "arr")))) return;
    if (mustHold) {
        table.say(person, "Your first play needs the three of spades.");
    } else {
        table.say(person, "These cards can't be played now.");
    }
}

bool TienLen::play(const Cards& cards) {
    Hand& player = current();
    const Cards left = without(player.cards, cards);
    // `without` takes out each held card once, so a foreign or repeated code makes the sum too
    // large. All refusals come before the first change, and the hand stays whole.
    if (left.size() + cards.size() != player.cards.size() || !beats(cards, onTable)) return false;
    if (mustHold && std::find(cards.begin(), cards.end(), mustHold) == cards.end()) return false;
    mustHold = 0;
    player.cards = left;
    player.hasPlayed = true;
    const Hand& follower = next();
    table.tellAll(event("dc")
                      .add("arr", cards)
                      .add("roundCount", trick)
                      .add("nameturn", player.person->name)
                      .add("nextturn", follower.person->name));
    // Uses the table as it was before this play: onTable sets the price, and lastPlayer is the one
    // who pays.
    if (isBomb(cards) && worthOf(onTable)) chop(player, hands[lastPlayer], worthOf(onTable));
    watchLastCard(player, follower, cards);
    onTable = cards;
    lastPlayer = turn;
    isOver = left.empty();
    if (isOver) {
        // The reference stays valid because only deal rebuilds `hands`. `turn` isn't moved on, as
        // nobody follows.
        table.after(0.8, [this, &player] { finish(player, 0); });
    } else {
        turn = static_cast<size_t>(&follower - hands.data());
        startTurn();
    }
    return true;
}

void TienLen::pass() {
    Hand& player = current();
    player.hasPassed = true;
    // Only the player right after the careless one can make him pay, and he has just passed.
    careless = {};
    const Hand& follower = next();
    table.tellAll(event("cc")
                      .add("roundCount", trick)
                      .add("nameturn", player.person->name)
                      .add("nextturn", follower.person->name));
    turn = static_cast<size_t>(&follower - hands.data());
    // Everyone after the last play has passed, so its player leads a new trick with all passes
    // lifted.
    if (turn == lastPlayer) {
        for (auto& hand : hands) hand.hasPassed = false;
        onTable.clear();
        choppedInTrick = 0;
        ++trick;
    }
    startTurn();
}

int64_t TienLen::pay(Person& from, Person& to, int64_t stakes) {
    // settle reports the change to the payer, negative for a loss. The receiver gets exactly that
    // amount, so both sides match.
    const int64_t chips = -table.settle(from, -stakes * table.stake);
    table.settle(to, chips);
    table.takeBack(to);
    return chips;
}

void TienLen::chop(Hand& chopper, Hand& chopped, int worth) {
    // Adds up over the trick: a red two chopped by three pairs costs 6 stakes, and those pairs
    // chopped by four of a kind then cost 6 + 6 = 12.
    choppedInTrick += worth;
    const int64_t chips = pay(*chopped.person, *chopper.person, choppedInTrick);
    table.tellAll(event("cutCard")
                      .add("userCut", chopper.person->name)
                      .add("user", chopped.person->name)
                      .add("agUserCut", chopper.person->chips)
                      .add("agUser", chopped.person->chips)
                      .add("ag", chips));
}

// Whoever plays a low single card before someone's last one is careless, and pays if that one gets through.
void TienLen::watchLastCard(const Hand& player, const Hand& follower, const Cards& cards) {
    // The last card has to be lower than the best one held back. With 56 kept for a king of
    // hearts, a queen gets through at his expense, an ace doesn't.
    const bool isLetThrough =
        player.cards.empty() && cards.size() == 1 && strengthOf(cards[0]) < careless.kept;
    if (isLetThrough) return;
    careless = {};
    if (cards.size() != 1 || player.cards.empty() || follower.cards.size() != 1) return;
    const int highest = strengthOf(player.cards.back());
    if (strengthOf(cards[0]) < highest) careless = {player.person, highest};
}

void TienLen::finish(const Hand& best, int specialWin) {
    winner = best.person;
    std::vector<int64_t> paid;
    int64_t won = 0;
    for (auto& hand : hands) {
        const int loss = specialWin ? specialWinWorth : lossOf(hand.cards, hand.hasPlayed);
        // Entry i belongs to hands[i] in the loops below too, and the winner's is 0. After a win
        // at once all the others pay the same, whatever they hold.
        paid.push_back(&hand == &best ? 0 : pay(*hand.person, *winner, loss));
        won += paid.back();
    }
    std::string repaid;
    // The careless player refunds the others' losses and still bears his own.
    for (size_t i = 0; careless.person && i < hands.size(); ++i) {
        Person& person = *hands[i].person;
        if (&person == careless.person) continue;
        const int64_t chips = Accounts::move(careless.person->chips, person.chips, paid[i]);
        if (!chips) continue;
        repaid +=
            (repaid.empty() ? "" : ",") + json::Object().add("name", person.name).add("ag", chips).text();
    }
    std::string results;
    for (size_t i = 0; i < hands.size(); ++i) {
        const Hand& hand = hands[i];
        const bool isBest = &hand == &best;
        json::Object result;
        result.add("N", hand.person->name).add("TypeWin", isBest ? specialWin : -1);
        result.add("diem", isBest && specialWin ? specialWinWorth : 0);
        result.add("point", isBest ? 0 : specialWin ? specialWinWorth : lossOf(hand.cards, hand.hasPlayed));
        result.add("ArrCard", hand.cards).add("AG", hand.person->chips).add("M", isBest ? won : -paid[i]);
        if (hand.person == careless.person) result.add("lstDenLang", json::parse("[" + repaid + "]"));
        results += (results.empty() ? "" : ",") + result.text();
    }
    table.tellAll(event("finish").add("data", "[" + results + "]"));
    const double extras = specialWin && !repaid.empty() ? 5 : specialWin || !repaid.empty() ? extraTime : 0;
    table.finish(endTime + extras);
}

void TienLen::describeSeat(json::Object& record, const Seat& seat, const Person& viewer) const {
    if (!seat.isPlaying) return;
    const auto hand = std::ranges::find(hands, seat.person, &Hand::person);
    // A player who is in the round has a hand here. Anyone but himself sees only how many cards it
    // has, as zeros.
    record.add("Arr", seat.person == &viewer ? hand->cards : Cards(hand->cards.size(), 0));
}

void TienLen::describeTable(json::Object& facts, const Person&) const {
    if (!table.isRunning) return;
    facts.add("CN", hands[turn].person->name).add("CardsInTurn", onTable).add("roundCount", trick);
    // lastPlayer keeps its old value when a new trick begins, so the empty table decides that no
    // name is sent.
    facts.add("lp", onTable.empty() ? "" : hands[lastPlayer].person->name);
}

}  // namespace practice
