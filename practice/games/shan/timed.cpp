// The table at which all play the house at once.
#include <algorithm>

#include "practice/games/shan/dealer.h"

namespace practice {

namespace {

constexpr int limitInStakes = 100;
constexpr double uncounted = 5, bannerSeconds = 1;  // of the time before a round
constexpr double peekSeconds = 6;                   // for a third card
constexpr double bankSeconds = 4, timedResultSeconds = 7.2;

engine::json::Object startEvent(double seconds) {
    // With 10 seconds to go it tells 14000 milliseconds.
    return std::move(event("timeToStart").add("time", int((seconds - bannerSeconds + uncounted) * 1000)));
}

}  // namespace

void TimedShan::roundPlanned(double seconds) {
    table.tellAll(startEvent(seconds));
}

void TimedShan::arrived(Person& person) {
    ShanDealer::arrived(person);
    if (table.secondsToStart() > bannerSeconds) table.tell(person, startEvent(table.secondsToStart()));
    if (phase == Phase::drawing) table.tell(person, event("timeout"));
}

void TimedShan::describeTable(engine::json::Object& facts, const Person& viewer) const {
    ShanDealer::describeTable(facts, viewer);
    facts.add("waitTime", 1000 * table.rules.turnSeconds);
}

int64_t TimedShan::highestBet(const Person& player) const {
    return table.hasBetLimit ? std::min(player.chips, limitInStakes * table.stake) : player.chips;
}

// Each player gets his own timer from the same start, so they may decide in any order. The house
// is left out, as playBank decides for it.
void TimedShan::startDrawing() {
    table.after(dealingTime(), [this] { table.tellAll(event("timeout")); });
    for (Hand& hand : hands) {
        if (!hand.person) continue;
        const double thinking =
            hand.person->isHuman ? table.rules.turnSeconds + latency : table.anyTime(1.5, 5);
        table.after(dealingTime() + thinking, [this, &hand] { decideByRule(hand); });
    }
}

void TimedShan::decided(const Hand& hand) {
    // The house's hand is still undecided while players draw, so a count of 1 means that all of
    // them are done. The house's own decision comes here too and is stopped by the first test, or
    // playBank would run again.
    if (!hand.person || std::ranges::count(hands, false, &Hand::hasDecided) > 1) return;
    phase = Phase::closing;
    // The longer pause is for people who have drawn; the cards of bots don't count.
    const bool isPeeking = std::ranges::any_of(
        hands, [](const Hand& one) { return one.person && one.person->isHuman && one.cards.size() > 2; });
    table.after(isPeeking ? peekSeconds : 1, [this] { playBank(); });
}

// Only now is a Shan told to the others.
void TimedShan::playBank() {
    openShans();
    table.tellAll(event("bankerTakeCard").add("time", int(bankSeconds * 1000)));
    // The house decides after 2 seconds and the payout follows at 4. If it has a Shan, openShans
    // has already set hasDecided, and this call does nothing.
    table.after(bankSeconds / 2, [this] { decideByRule(bank()); });
    finishIn(bankSeconds, timedResultSeconds);
}

}  // namespace practice
