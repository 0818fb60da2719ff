/*
 * Keeps a round's bets as amounts per area and moves mine from pending to sent to confirmed. send
 * shifts what the money covers, confirm takes it off again when the answer comes, and returnSent
 * undoes a send without forgetting that it happened. All changes to amounts go through Bets::add,
 * which keeps entries above zero.
 */
#include "table/rules/BetBook.h"

#include <algorithm>
#include <utility>

#include "core/bounded.h"

// --- Bets

int64_t Bets::on(int area) const {
    const auto bet = std::ranges::find(bets, area, &Bet::area);
    return bet == bets.end() ? 0 : bet->amount;
}

int64_t Bets::total() const {
    int64_t sum = 0;
    for (auto& bet : bets) sum = bounded::sum(sum, bet.amount);
    return sum;
}

Bets Bets::byArea() const {
    Bets sorted = *this;
    std::ranges::sort(sorted.bets, {}, &Bet::area);
    return sorted;
}

void Bets::add(int area, int64_t amount) {
    auto bet = std::ranges::find(bets, area, &Bet::area);
    // A new area goes to the end, which keeps the order of arrival.
    if (bet == bets.end()) bet = bets.insert(bet, {area, 0});
    bet->amount = bounded::sum(bet->amount, amount);
    // Taking away too much leaves no entry, not a debt: 50 with -80 added is simply gone.
    if (bet->amount <= 0) bets.erase(bet);
}

// --- Confirmed

bool BetBook::confirm(const std::string& owner, int area, int64_t amount) {
    if (!isBet(area, amount)) return false;
    confirmed[owner].add(area, amount);
    if (owner != me) return true;
    // The part of an answer that arrives after returnSent. With 100 sent and returned, then 40
    // chosen, 140 are pending; a confirmation of 100 finds nothing sent, so late is 100 and 40
    // stay pending.
    const int64_t late = std::clamp<int64_t>(amount - sentBets.on(area), 0, returnedBets.on(area));
    sentBets.add(area, -amount);
    returnedBets.add(area, -late);
    pendingBets.add(area, -late);
    return true;
}

Bets BetBook::takeBack(const std::string& owner) {
    const auto bets = confirmed.extract(owner);
    return bets ? bets.mapped() : Bets();
}

void BetBook::clearArea(int area) {
    for (auto& [owner, bets] : confirmed) bets.add(area, -bets.on(area));
}

const Bets& BetBook::of(const std::string& owner) const {
    static const Bets none;
    const auto bets = confirmed.find(owner);
    return bets == confirmed.end() ? none : bets->second;
}

std::map<std::string, int64_t> BetBook::bettors(int area) const {
    std::map<std::string, int64_t> amounts;
    for (auto& [owner, bets] : confirmed) {
        if (const int64_t amount = bets.on(area)) amounts[owner] = amount;
    }
    return amounts;
}

int64_t BetBook::total(int area) const {
    int64_t sum = 0;
    for (auto& [owner, bets] : confirmed) sum = bounded::sum(sum, bets.on(area));
    return sum;
}

// --- Mine

bool BetBook::choose(int area, int64_t amount) {
    if (!isBet(area, amount)) return false;
    pendingBets.add(area, amount);
    return true;
}

Bets BetBook::send(int64_t money) {
    Bets request;
    for (auto& [area, amount] : pendingBets) {
        // sentBets grows inside the loop, so each area gets what the earlier ones left. With money
        // 100, 30 already sent and 50 and 40 pending, 50 and then 20 are covered.
        const int64_t covered = std::min(amount, bounded::sum(money, -sentBets.total()));
        if (covered <= 0) break;
        request.add(area, covered);
        sentBets.add(area, covered);
    }
    clearPending();
    return request;
}

void BetBook::returnSent() {
    for (auto& [area, amount] : sentBets) returnedBets.add(area, amount);
    // Newer choices are added behind the returned ones, so the next send covers the returned ones
    // first.
    for (auto& [area, amount] : pendingBets) sentBets.add(area, amount);
    pendingBets = std::exchange(sentBets, {});
}

int64_t BetBook::allMine(int area) const {
    return pendingBets.on(area) + sentBets.on(area) + mine().on(area);
}

int64_t BetBook::unconfirmed() const {
    return pendingBets.total() + sentBets.total();
}

// --- Rounds

void BetBook::endRound() {
    lastBets = mine().byArea();
    clear();
}

void BetBook::clear() {
    confirmed.clear();
    pendingBets = sentBets = returnedBets = {};
}
