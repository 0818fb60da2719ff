/*
 * Moves chips between the house, the one jackpot in the server's accounts and its winners, and
 * answers players who ask about it. Feeding and paying both go through `growJackpot` and end with
 * news to everyone seated at that table; the two answers only read the accounts.
 */
#include "practice/table/jackpot.h"

#include <algorithm>

namespace json = engine::json;

namespace practice {

namespace {

constexpr int64_t smallestJackpot = 1'000'000;
constexpr size_t listedWins = 20;

// These are service events: they don't wait behind the table's.
void announce(Table& table, const json::Object& news) {
    for (auto& seat : table.seats) table.server.tell(*seat.person, news.text());
}

// The house loses exactly what the jackpot gains, so the two together stay the same.
void growJackpot(Accounts& accounts, int64_t chips) {
    accounts.house -= chips;
    accounts.jackpot += chips;
}

}  // namespace

void feedJackpot(Table& table, int64_t chips) {
    growJackpot(table.server.accounts, chips);
    announce(table, event("jackpot").add("G", table.server.accounts.jackpot));
}

void payJackpot(Table& table, Person& winner, int64_t chips) {
    Accounts& accounts = table.server.accounts;
    // Has to come before the payment. For a prize of 5,000,000 from a jackpot of 5,200,000 the
    // house adds 800,000, which leaves 1,000,000 afterwards; from 9,000,000 it adds nothing.
    growJackpot(accounts, std::max<int64_t>(smallestJackpot + chips - accounts.jackpot, 0));
    winner.winnings[table.rules.id] += Accounts::move(accounts.jackpot, winner.chips, chips);
    accounts.jackpotWins.push_back({winner.id, table.stake, chips, table.server.now()});
    announce(table, event("jackpotwin").add("N", winner.name).add("M", chips).add("G", accounts.jackpot));
}

void tellJackpot(const Request& request) {
    request.answer(event("updatejackpot").add("M", request.server.accounts.jackpot));
}

void listJackpotWins(const Request& request) {
    const Accounts& accounts = request.server.accounts;
    // `last` may not ask for more than there is, so the count is capped by the size of the list.
    const auto latest =
        std::span(accounts.jackpotWins).last(std::min(accounts.jackpotWins.size(), listedWins));
    const auto wins = arrayOf(latest, [&](const JackpotWin& win) {
        const Person& winner = *accounts.find(win.person);
        json::Object record;
        record.add("userid", winner.id).add("username", winner.name).add("displayName", winner.displayName);
        record.add("avatar", winner.avatar).add("vip", winner.vip);
        record.add("markUnit", win.stake).add("markWin", win.chips).add("timeWin", win.time);
        return record;
    });
    request.answer(event("jackpothistory", json::Object().add("lswin", wins)));
}

}  // namespace practice
