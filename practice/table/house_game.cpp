/*
 * Runs the betting part of a round against the house. `deal` opens the window and schedules its
 * end and the bots' bets; bets then go through `placeBets`, which lets `judge` check them before
 * chips move and `placed` records them. The window is open exactly while `closingTime` is above 0,
 * so `closeBetting` only sets it to 0 and hands over to the game's `bettingClosed`. `settleBets`
 * later reads `placed`, which therefore keeps its entries until the next `deal`.
 */
#include "practice/table/house_game.h"

#include <algorithm>

namespace practice {

namespace {

constexpr double botsStopBefore = 2;  // seconds

// Keeps one entry for each area, in the order of first use: 100 on area 1 and then 50 on area 1
// become a single bet of 150.
void addBet(HouseGame::Bets& bets, const HouseGame::Bet& bet) {
    const auto same = std::ranges::find(bets, bet.area, &HouseGame::Bet::area);
    if (same == bets.end()) return bets.push_back(bet);
    same->chips += bet.chips;
}

int64_t totalOf(const HouseGame::Bets& bets) {
    int64_t total = 0;
    for (auto& bet : bets) total += bet.chips;
    return total;
}

}  // namespace

// --- The betting window

void HouseGame::deal() {
    placed.clear();
    closingTime = table.server.now() + static_cast<int64_t>(terms.bettingSeconds * 1000);
    // If the game closes the window early, this call still comes, unless `Table::finish` has
    // dropped it with the round's other tasks.
    table.after(terms.bettingSeconds, [this] { closeBetting(); });
    for (auto& seat : table.seats) {
        if (!seat.person->isHuman) planBets(*seat.person);
    }
    bettingOpened();
}

void HouseGame::closeBetting() {
    // Makes a second call harmless, so an early close and the timer from `deal` don't run
    // `bettingClosed` twice.
    if (!isBetting()) return;
    closingTime = 0;
    bettingClosed();
}

int HouseGame::millisecondsLeft() const {
    // A closed window has a `closingTime` of 0, which makes the difference negative and the answer
    // 0.
    return static_cast<int>(std::max<int64_t>(closingTime - table.server.now(), 0));
}

// --- Bets

HouseGame::Bets HouseGame::betsOf(const Person& person) const {
    const auto found = placed.find(&person);
    // After the round the old bets are still in `placed`, so a table that isn't running has to
    // count as no bets.
    return found == placed.end() || !table.isRunning ? Bets() : found->second;
}

std::optional<HouseGame::Refusal> HouseGame::judge(const Person& person, const Bets& bets) const {
    if (!isBetting()) return Refusal::closed;
    if (bets.empty()) return Refusal::invalid;
    const int64_t mostOnArea = terms.mostOnArea * table.stake;
    Bets all = betsOf(person);
    for (auto& bet : bets) {
        if (bet.chips <= 0 || std::ranges::count(terms.areas, bet.area) == 0) return Refusal::invalid;
        if (bet.chips > mostOnArea) return Refusal::overLimit;  // before any sum can overflow
        addBet(all, bet);
    }
    // Limits hold for old and new bets together. At a stake of 100 and 100 stakes on an area, 8000
    // already there and 3000 more make 11000, over the limit of 10000.
    for (auto& bet : all) {
        if (bet.chips < terms.leastOnArea * table.stake) return Refusal::belowLimit;
        if (bet.chips > mostOnArea) return Refusal::overLimit;
    }
    if (totalOf(all) > terms.mostInRound * table.stake) return Refusal::overLimit;
    // Only the new bets are compared with the purse, since the earlier ones have been paid from
    // it.
    if (totalOf(bets) > person.chips) return Refusal::tooPoor;
    return std::nullopt;
}

bool HouseGame::placeBets(Person& person, const Bets& bets) {
    if (const auto refusal = judge(person, bets)) {
        betsRefused(person, *refusal);
        return false;
    }
    table.put(person, totalOf(bets));
    for (auto& bet : bets) addBet(placed[&person], bet);
    betsPlaced(person, bets);
    return true;
}

void HouseGame::betsRefused(const Person& person, Refusal reason) {
    if (reason == Refusal::tooPoor) return table.say(person, "You don't have enough chips.");
    if (reason == Refusal::belowLimit) return table.say(person, "This bet is below the table's minimum.");
    if (reason == Refusal::overLimit) return table.say(person, "This bet is over the table's limit.");
}

bool HouseGame::cancelBets(Person& person) {
    if (!isBetting() || !placed.erase(&person)) return false;
    table.takeBack(person);
    // He no longer counts as a player: `settleBets` has no result for him, and he can leave
    // without waiting for the end of the round.
    table.seatOf(person)->isPlaying = false;
    return true;
}

std::vector<HouseGame::Result> HouseGame::settleBets(const std::function<int64_t(const Bet&)>& changeOf) {
    std::vector<Result> results;
    for (Person* const person : table.players()) {
        const Bets bets = betsOf(*person);
        int64_t change = 0;
        // With 100 on a winning area that pays even money and 50 on a losing one, the change is
        // 100 - 50 = 50 on a stake of 150.
        for (auto& bet : bets) change += changeOf(bet);
        results.push_back({person, totalOf(bets), table.settle(*person, change)});
        table.takeBack(*person);
    }
    return results;
}

engine::json::Object HouseGame::describeResult(const Result& result) {
    engine::json::Object record;
    record.add("N", result.person->name).add("AG", result.person->chips).add("M", result.change);
    return record;
}

// --- Bots

void HouseGame::planBets(Person& bot) {
    Accounts& accounts = table.server.accounts;
    const double until = std::min(terms.bettingSeconds - botsStopBefore, terms.botsUntil);
    // By default 20 seconds give 18 - 3 = 15, so a draw of 50 bets after 3 + 7.5 = 10.5 seconds. A
    // window too short for that gives 0, and all bets fall on `botsFrom`.
    const double span = std::max(until - terms.botsFrom, 0.0);
    for (int count = accounts.random(1, terms.betsOfBot); count > 0; --count) {
        table.after(terms.botsFrom + span * accounts.random(0, 100) / 100, [this, &bot] {
            // By then the window may have closed early or the bot may have left.
            if (isBetting() && table.seatOf(bot)) placeBets(bot, chooseBets(bot));
        });
    }
}

HouseGame::Bets HouseGame::chooseBets(const Person& bot) {
    static const std::vector<int> sizes = {1, 1, 2, 2, 5, 10};  // in stakes
    Accounts& accounts = table.server.accounts;
    // Sizes that stand twice in the list are drawn more often; the terms then bound them, so a 1
    // becomes 3 where 3 stakes are the least.
    const int stakes = std::clamp(accounts.any(sizes), terms.leastOnArea, terms.mostOnArea);
    return {{accounts.any(terms.areas), std::min(stakes * table.stake, bot.chips)}};
}

}  // namespace practice
